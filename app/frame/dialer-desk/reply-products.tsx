/*
 * Draws the product rows of a reply, each with a product, a quantity and, unless the reason is
 * QUANTITY, a rate. It keeps no rows itself: every edit builds a new array for onChange, and the
 * parent hands the result back as `rows`. ProductRow knows only its own row and reports the fields
 * that changed; ReplyProducts knows the position and merges them there.
 */
import { X } from 'lucide-react';
import { EMPTY_PRODUCT_ROW, type ReplyProductRow } from '#app/business/calls/replies.ts';
import type { OrderProduct } from '#app/business/products/products.ts';
import { ChoiceInput } from '#app/foundation/ui/boxes/choice-input.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { LinkButton } from '#app/foundation/ui/link-button.tsx';
import type { DeskForm } from './desk-state.ts';

type ReplyProductsProps = {
  reason: DeskForm['reason'];
  rows: readonly ReplyProductRow[];
  products: readonly OrderProduct[] | undefined;
  onChange: (rows: ReplyProductRow[]) => void;
};

/** The products that the call was about. Who needs another quantity was asked for that, and not for a rate. */
export function ReplyProducts({ reason, rows, products, onChange }: ReplyProductsProps) {
  // Decides the grid columns, the headings and the boxes of a row. These must agree, because
  // headings and rows are cells of one grid: three cells a row for a quantity, four with a rate.
  // One cell too many would shift all that follow.
  const isAboutQuantity = reason === 'QUANTITY';
  // On a phone the headings are hidden and the product takes a line of its own, so the columns
  // there count only the number boxes and the remove button.
  const columns = isAboutQuantity
    ? 'grid-cols-[minmax(0,1fr)_6rem_auto] phone:grid-cols-[1fr_auto]'
    : 'grid-cols-[minmax(0,1fr)_5rem_5rem_auto] phone:grid-cols-[1fr_1fr_auto]';
  // Copies the row at this position and leaves the others as they are, without altering the array
  // in the desk state. With rows A and B, change(1, { quantity: '50' }) gives A and a copy of B
  // with the quantity 50.
  const change = (at: number, part: Partial<ReplyProductRow>) =>
    onChange(rows.map((row, index) => (index === at ? { ...row, ...part } : row)));
  return (
    // A form, for a number that its box refuses to stay in sight. The buttons under the reply ask whether it is valid.
    <form onSubmit={(event) => event.preventDefault()} className="flex flex-col items-start gap-2">
      <h4 className="font-medium">{titleOf(reason)}</h4>
      <div className={classNames('grid w-full items-center gap-2', columns)}>
        <div className="contents text-slate-600 text-xs phone:hidden">
          <span>Product</span>
          <span>{isAboutQuantity ? 'Required qty' : 'Quantity'}</span>
          {!isAboutQuantity && <span>{reason === 'RATE' ? 'Asking rate ₹/pc' : 'Rate ₹/pc'}</span>}
          <span />
        </div>
        {rows.map((row, index) => (
          <ProductRow
            // biome-ignore lint/suspicious/noArrayIndexKey: a row is only what stands in it.
            key={index}
            {...{ row, products, isAboutQuantity }}
            onChange={(part) => change(index, part)}
            onRemove={rows.length > 1 ? () => onChange(rows.filter((_, at) => at !== index)) : undefined}
          />
        ))}
      </div>
      <LinkButton onClick={() => onChange([...rows, EMPTY_PRODUCT_ROW])}>Add another product</LinkButton>
    </form>
  );
}

/**
 * RATE and QUANTITY get the star of a required answer. Any other reason, the empty one included,
 * makes the products optional.
 */
function titleOf(reason: DeskForm['reason']): string {
  if (reason === 'RATE') return 'Product the customer asked the rate for *';
  return reason === 'QUANTITY'
    ? 'Product and the quantity the customer needs *'
    : 'Products the customer wants (optional)';
}

type ProductRowProps = {
  row: ReplyProductRow;
  products: readonly OrderProduct[] | undefined;
  isAboutQuantity: boolean;
  onChange: (part: Partial<ReplyProductRow>) => void;
  /** Absent for the only row. */
  onRemove?: () => void;
};

/**
 * Gives a fragment, so that its boxes are cells of the parent's grid. Both number boxes pass on
 * their text without the commas, '1,200' as '1200', and the number itself is read later.
 */
function ProductRow({ row, products, isAboutQuantity, onChange, onRemove }: ProductRowProps) {
  // Undefined while the catalogue is loading or when it lacks the product. The box then looks
  // empty, but the row keeps its productId.
  const chosen = products?.find(({ id }) => id === row.productId);
  return (
    <>
      <ChoiceInput
        aria-label="Product"
        className="field-box phone:col-span-full"
        placeholder={products ? 'Search product…' : 'Loading products…'}
        items={products}
        searchIn={({ name, sku }) => [name, sku]}
        value={chosen ? nameOf(chosen) : ''}
        chosenId={row.productId}
        onPick={({ id }) => onChange({ productId: id })}
        nothingFits={(typed) => `No product matches “${typed}”`}
      >
        {nameOf}
      </ChoiceInput>
      <NumberInput
        aria-label="Quantity"
        whole
        placeholder="Qty"
        value={row.quantity}
        onChange={(_, text) => onChange({ quantity: text.replaceAll(',', '') })}
        className="field-box px-2"
      />
      {!isAboutQuantity && (
        <NumberInput
          aria-label="Rate"
          placeholder="₹"
          value={row.rate}
          onChange={(_, text) => onChange({ rate: text.replaceAll(',', '') })}
          className="field-box px-2"
        />
      )}
      <IconButton label="Remove product" disabled={!onRemove} onClick={onRemove}>
        <X className="size-4" aria-hidden />
      </IconButton>
    </>
  );
}

/**
 * Used for the list and for the chosen value, so both read alike: 'Soap' with the sku 'S1' gives
 * 'Soap (S1)'.
 */
function nameOf({ name, sku }: OrderProduct): string {
  return sku ? `${name} (${sku})` : name;
}
