/*
 * Shows the order item as a one-line table in which product, details, quantity and rate can be
 * changed. It keeps no state: a change hands the parent a whole new item, and the boxes show what
 * comes back. The amount can't be typed, as `itemAmount` works it out from quantity and rate:
 * '1000' at '1.5' gives 1500, and an empty rate gives 0.
 */
import type { OrderProduct } from '#app/business/products/products.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { SIDES_OPTIONS } from '#app/orders/item-lines/item-line.ts';
import { Line, LineBox, LineTable, LineText } from '#app/orders/item-lines/line-table.tsx';
import { ProductPicker } from '#app/orders/product-picker/product-picker.tsx';
import { itemAmount, withProduct } from './edited-item.ts';
import type { EditedItem } from './records.ts';

type ItemSectionProps = {
  item: EditedItem;
  products: readonly OrderProduct[] | undefined;
  onChange: (item: EditedItem) => void;
  /** After a choice from a list. */
  goOn: () => void;
};

/**
 * Must keep the order of the boxes in the line below, or the headings stand over the wrong ones.
 */
const COLUMNS = ['Product', 'Size', 'GSM', 'Paper', 'Sides', 'Qty', 'Rate/Unit', 'Amount'] as const;

export function ItemSection({ item, products, onChange, goOn }: ItemSectionProps) {
  // Attributes for a plain text box bound to one field. `gsm` may arrive as a number and turns
  // into text with the first key typed.
  const textBox = (key: 'size' | 'gsm' | 'paper') => ({
    autoComplete: 'off',
    className: 'field-box px-2',
    value: item[key],
    onChange: ({ target }: { target: HTMLInputElement }) => onChange({ ...item, [key]: target.value }),
  });
  // `data-entry` carries the field's name, and `findProblems` names 'quantity' as its entry, so
  // the two must stay the same.
  const numberBox = (key: 'quantity' | 'unitPrice') => ({
    'data-entry': key,
    className: 'field-box px-2 text-right tabular-nums',
    // Selects the old figure, so that typing replaces it instead of adding digits to it.
    onFocus: ({ target }: { target: HTMLInputElement }) => target.select(),
    value: item[key],
    // Keeps the typed text and ignores the number. A half-typed "1." would otherwise lose its
    // point on the next render; the text is read as a number only for the amount, the check and
    // the sending.
    onChange: (_: number | null, typed: string) => onChange({ ...item, [key]: typed }),
  });
  return (
    <FormSection title="Product / Line Item">
      <LineTable columns={COLUMNS}>
        <Line>
          <LineBox label="Product">
            {(box) => (
              <ProductPicker
                {...box}
                withCode
                className="field-box px-2"
                placeholder="Search product or product code..."
                products={products}
                productId={item.productId}
                onPick={(product) => {
                  // Size, GSM, paper and sides follow the product where it has them, while
                  // quantity and rate stay.
                  onChange(withProduct(item, product));
                  goOn();
                }}
              />
            )}
          </LineBox>
          <LineBox label="Size">{(box) => <input {...box} {...textBox('size')} placeholder="4x5" />}</LineBox>
          <LineBox label="GSM">{(box) => <input {...box} {...textBox('gsm')} inputMode="numeric" />}</LineBox>
          <LineBox label="Paper">{(box) => <input {...box} {...textBox('paper')} />}</LineBox>
          <LineBox label="Sides">
            {(box) => (
              <MobileSelect
                {...box}
                className="field-box px-2"
                placeholder="Sides"
                options={SIDES_OPTIONS}
                value={item.sides}
                onChange={(sides) => onChange({ ...item, sides })}
              />
            )}
          </LineBox>
          <LineBox label="Qty">{(box) => <NumberInput {...box} {...numberBox('quantity')} whole step={1} />}</LineBox>
          <LineBox label="Rate/Unit">
            {(box) => <NumberInput {...box} {...numberBox('unitPrice')} step={0.01} />}
          </LineBox>
          <LineText label="Amount">{formatMoney(itemAmount(item))}</LineText>
        </Line>
      </LineTable>
    </FormSection>
  );
}
