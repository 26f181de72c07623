/*
 * Draws one line of the estimate: product, quantity, rate, amount and note. It keeps no state of
 * its own: a box reports its change together with the line's key, and the amount is worked out
 * again from the typed texts at each drawing. The search text narrows the product choice, to which
 * special entries are added when the catalogue can't show the chosen product. The boxes carry the
 * same `data-entry` names that the check before saving returns, so the box to be mended can be
 * found.
 */
import { Trash2 } from 'lucide-react';
import { memo } from 'react';
import type { OrderProduct } from '#app/business/products/products.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { MobileSelect, type SelectOption } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { type FormItem, itemAmount, itemEntry } from './estimate-form.ts';
import { offeredProducts, offeredText } from './offered-products.ts';

type ItemRowProps = {
  /**
   * To be replaced, not altered in place: the memo compares it by identity, and a line changed
   * inside the same object would not be drawn again.
   */
  item: FormItem;
  /** Counted from 1. */
  position: number;
  /** Undefined until they are loaded. */
  products: readonly OrderProduct[] | undefined;
  /** The products couldn't be loaded. */
  hasFailed: boolean;
  /** The only line stays. */
  isOnly: boolean;
  /**
   * Takes the key, so that one function can serve all lines and stay the same between renders, as
   * the memo needs.
   */
  onChange: (key: number, part: Partial<FormItem>) => void;
  onRemove: (key: number) => void;
};

/** Each line offers the whole catalogue, so it is drawn again only when something in it changes. */
export const ItemRow = memo(function ItemRow({
  item,
  position,
  products,
  hasFailed,
  isOnly,
  onChange,
  onRemove,
}: ItemRowProps) {
  // Goes by the key and not by the position: when the first of three lines is removed, the others
  // move up to 1 and 2 but keep their keys. Only the changed fields are passed; the owner has to
  // keep the rest.
  const change = (part: Partial<FormItem>) => onChange(item.key, part);
  // The labels use the position, which people see, and the `data-entry` names use the key.
  // Quantity and rate are stored as text, and an empty one counts as 0 in the amount.
  return (
    <li
      aria-label={`Item ${position}`}
      className="grid grid-cols-[minmax(0,1fr)_7rem_8rem_8rem_2rem] items-start gap-x-3 gap-y-2 border-slate-200 border-b py-3 first:pt-0 last:border-0 last:pb-0 phone:grid-cols-[1fr_1fr_2.75rem]"
    >
      <Field label="Product" required className="phone:col-span-full">
        {(box) => (
          <>
            <input
              type="search"
              autoComplete="off"
              data-entry={itemEntry(item, 'search')}
              aria-label={`Item ${position}: search product or SKU`}
              placeholder="Search product / SKU…"
              className="field-box"
              value={item.productSearch}
              onChange={({ target }) => change({ productSearch: target.value })}
            />
            <MobileSelect
              {...box}
              data-entry={itemEntry(item, 'product')}
              className="field-box"
              placeholder="Select product…"
              options={productOptions(item, products, hasFailed)}
              value={item.productId}
              onChange={(productId) => change({ productId })}
            />
          </>
        )}
      </Field>
      <Field label="Quantity" required>
        {(box) => (
          <NumberInput
            {...box}
            data-entry={itemEntry(item, 'quantity')}
            whole
            step={1}
            className="field-box text-right tabular-nums"
            value={item.quantity}
            onChange={(_, quantity) => change({ quantity })}
          />
        )}
      </Field>
      <Field label="Rate (₹)" required>
        {(box) => (
          <NumberInput
            {...box}
            data-entry={itemEntry(item, 'rate')}
            className="field-box text-right tabular-nums"
            value={item.unitPrice}
            onChange={(_, unitPrice) => change({ unitPrice })}
          />
        )}
      </Field>
      <p className="flex flex-col gap-1 text-right phone:order-1 phone:col-span-full phone:flex-row phone:items-center phone:gap-2">
        <span className="font-medium text-slate-700 text-xs phone:text-sm">Amount</span>
        <span className="desk:py-2 font-medium tabular-nums">{formatMoney(itemAmount(item))}</span>
      </p>
      <IconButton
        label={`Remove item ${position}`}
        title="Remove item"
        className="mt-5 phone:mt-6"
        disabled={isOnly}
        onClick={() => onRemove(item.key)}
      >
        <Trash2 className="size-4" aria-hidden />
      </IconButton>
      <TextField
        label="Item note (optional)"
        className="col-span-full phone:order-2"
        placeholder="e.g. Matte lamination"
        value={item.notes}
        onChange={(notes) => change({ notes })}
      />
    </li>
  );
});

/**
 * Makes sure that the chosen product has an option in each state of the catalogue: loading,
 * failed, loaded without it, or narrowed by a search.
 */
function productOptions(
  item: FormItem,
  products: readonly OrderProduct[] | undefined,
  hasFailed: boolean,
): SelectOption[] {
  // Keeps the chosen product, whose name isn't known yet.
  if (!products) return [{ value: item.productId, label: hasFailed ? 'Products not loaded' : 'Loading products…' }];
  // Looks through the whole catalogue, not the narrowed one, or a search could make a product seem
  // gone. A line without a product isn't gone either; it has the empty option.
  const isGone = item.productId !== '' && !products.some(({ id }) => id === item.productId);
  // If product 9 is chosen and the catalogue holds 1 and 2, the values are '', 9, 1, 2. No product
  // comes twice, since the extra option is added only when the catalogue lacks it.
  return [
    { value: '', label: 'Select product…' },
    ...(isGone ? [{ value: item.productId, label: 'No longer in the catalogue' }] : []),
    ...offeredProducts(products, item).map((product) => ({ value: product.id, label: offeredText(product) })),
  ];
}
