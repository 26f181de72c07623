/*
 * Lays out one editable product line as a row of boxes, with the special instructions below. The
 * row holds no values itself: each box shows a field of `line` and reports only that field through
 * `onChange`, while picking a product reports several at once. The caller merges the change,
 * supplies the amount box as `children`, and decides whether the line can be removed. The boxes
 * for product, quantity and rate carry a `data-entry` made from the line's id, by which a form can
 * name them.
 */
import { Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import type { OrderProduct } from '#app/business/products/products.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { ProductPicker } from '#app/orders/product-picker/product-picker.tsx';
import { detailsOf, type ItemLine, itemEntry, SIDES_OPTIONS } from './item-line.ts';
import { type Column, Line, LineBox, LineText } from './line-table.tsx';

/**
 * In the order in which `ItemLineRow` renders its boxes, so a box moved or added there needs the
 * same here. "Amount" stands over `children`, and the empty title over the remove button.
 */
export const ITEM_COLUMNS: readonly Column[] = [
  'Product',
  'Size',
  'GSM',
  'Paper',
  'Sides',
  'Qty',
  'Rate/Unit',
  'Amount',
  '',
];

type ItemLineRowProps = {
  line: ItemLine;
  /** "Item 2". */
  name: string;
  products: readonly OrderProduct[] | undefined;
  /** What the line's product was called when it was ordered. */
  productName?: string;
  /**
   * Must hold only the fields that changed. `changeLine` looks at which keys are present: a rate
   * sent along with a new size would price the line anew, and a typed amount of 400 for 10 pieces
   * at 5 would become 50.
   */
  onChange: (change: Partial<ItemLine>) => void;
  /** Absent where the line must stay. */
  onRemove?: () => void;
  /** After a choice from a list. */
  goOn: () => void;
  /** The amount, of which each screen has its own idea. */
  children: ReactNode;
};

/** A line whose product, details and price can be changed, in a `LineTable` of `ITEM_COLUMNS`. */
export function ItemLineRow({
  line,
  name,
  products,
  productName,
  onChange,
  onRemove,
  goOn,
  children,
}: ItemLineRowProps) {
  // Serves as both label and placeholder, since this box has no `LineBox` to label it; the name
  // tells the rows apart.
  const instructions = `${name} — special instructions (optional)`;
  return (
    <Line
      name={name}
      below={
        <input
          aria-label={instructions}
          placeholder={instructions}
          autoComplete="off"
          className="field-box"
          value={line.specialInstructions}
          onChange={({ target }) => onChange({ specialInstructions: target.value })}
        />
      }
    >
      <p aria-hidden className="@4xl:hidden col-span-full min-h-7 font-semibold">
        {name}
      </p>
      <LineBox label="Product">
        {(box) => (
          <ProductPicker
            {...box}
            data-entry={itemEntry(line, 'product')}
            className="field-box px-2"
            placeholder="Search product..."
            products={products}
            productId={line.productId}
            unlisted={productName}
            onPick={(product) => {
              // Overwrites size, GSM, paper and sides, even where they were typed by hand, and
              // leaves quantity and rate alone. The paper has no box of its own, so it changes
              // only here. `goOn` comes after the change has been reported.
              onChange(detailsOf(product));
              goOn();
            }}
          />
        )}
      </LineBox>
      <LineBox label="Size">
        {(box) => (
          <input
            {...box}
            autoComplete="off"
            className="field-box px-2"
            placeholder="4x5"
            value={line.sizeInches}
            onChange={({ target }) => onChange({ sizeInches: target.value })}
          />
        )}
      </LineBox>
      <LineBox label="GSM">
        {(box) => (
          <NumberInput {...box} className="field-box px-2" value={line.gsm} onChange={(gsm) => onChange({ gsm })} />
        )}
      </LineBox>
      <LineText label="Paper">{line.paperType || '-'}</LineText>
      <LineBox label="Sides">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box px-2"
            placeholder="Sides"
            options={SIDES_OPTIONS}
            value={line.sides}
            onChange={(sides) => onChange({ sides })}
          />
        )}
      </LineBox>
      <LineBox label="Qty">
        {(box) => (
          <NumberInput
            {...box}
            data-entry={itemEntry(line, 'quantity')}
            whole
            step={1}
            className="field-box px-2 text-right tabular-nums"
            onFocus={({ target }) => target.select()}
            value={line.quantity}
            onChange={(quantity) => onChange({ quantity })}
          />
        )}
      </LineBox>
      <LineBox label="Rate/Unit">
        {(box) => (
          <NumberInput
            {...box}
            data-entry={itemEntry(line, 'rate')}
            step={0.01}
            className="field-box px-2 text-right tabular-nums"
            onFocus={({ target }) => target.select()}
            value={line.unitPrice}
            onChange={(unitPrice) => onChange({ unitPrice })}
          />
        )}
      </LineBox>
      {children}
      {onRemove && (
        <IconButton
          label={`Remove ${name}`}
          className="@4xl:static absolute -top-1 right-0 phone:-top-2"
          onClick={onRemove}
        >
          <Trash2 className="size-4" />
        </IconButton>
      )}
    </Line>
  );
}
