/*
 * Shows the items an order already has, with quantity and rate open to change. Edits live in the
 * parent's `upsell`: `editOf` looks up the one for an item, and a change goes back up under the
 * item's id. The rules come from `upsell.ts`; a row only displays their outcome, as a note for a
 * broken rule or for an extra quantity to print.
 */
import { useId } from 'react';
import { sidesText } from '#app/business/products/records.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { Line, LineBox, LineTable, LineText } from '#app/orders/item-lines/line-table.tsx';
import { stageText } from './order-words.ts';
import type { UpsellItem } from './records.ts';
import {
  breaksRules,
  currentAmount,
  editOf,
  extraToPrint,
  type ItemEdit,
  quantityEntry,
  type Upsell,
} from './upsell.ts';

type CurrentItemsProps = {
  items: UpsellItem[];
  upsell: Upsell;
  /**
   * Takes the whole edit of the item, not just the changed field, so a row spreads its present
   * edit before setting one.
   */
  onChange: (itemId: string, edit: ItemEdit) => void;
};

export function CurrentItems({ items, upsell, onChange }: CurrentItemsProps) {
  return (
    <FormSection title="Current Items — quantity can only be increased; rate may be lowered if the amount doesn't drop">
      <LineTable columns={['Product', 'Stage', 'Qty', 'Rate/Unit', 'Amount']}>
        {items.map((item) => (
          <CurrentItem
            key={item.id}
            item={item}
            edit={editOf(upsell, item)}
            onChange={(edit) => onChange(item.id, edit)}
          />
        ))}
      </LineTable>
    </FormSection>
  );
}

type CurrentItemProps = { item: UpsellItem; edit: ItemEdit; onChange: (edit: ItemEdit) => void };

function CurrentItem({ item, edit, onChange }: CurrentItemProps) {
  const { id, productName, size, gsm, paper, sides, itemProductionStage, quantity, lineTotal } = item;
  // Makes the note's id unique to the row, so `aria-describedby` can't point at the note of
  // another item.
  const noteId = useId();
  // A wrong figure stays in its box and is marked, not corrected. The note quotes the stored
  // quantity and line total, which are the lower limits, and not the edited ones.
  const isWrong = breaksRules(item, edit);
  // At 0 there is no note; otherwise it gives the number of pieces that go to a new line because
  // the item is already in production.
  const extra = extraToPrint(item, edit);
  // Shared by both boxes, so quantity and rate are marked together: the amount follows from the
  // two, and either may be the one to change. When nothing is wrong, spreading `false` adds no
  // attributes.
  const figure = {
    className: 'field-box px-2 text-right tabular-nums',
    // Selects the figure on focus, so that typing replaces it.
    onFocus: ({ target }: { target: HTMLInputElement }) => target.select(),
    ...(isWrong && { 'aria-invalid': true, 'aria-describedby': noteId }),
  };
  // Details that are empty are filtered out before joining, so no stray dot remains: size 3.5x2
  // with 300 GSM and no paper begins "3.5x2 · 300 GSM". The boxes pass on the number that
  // `NumberInput` has read, not the typed text.
  return (
    <Line
      name={productName}
      below={
        <>
          {isWrong && (
            <p id={noteId} className="text-red-700 text-xs @4xl:text-right">
              Can't go below qty {quantity} or amount {formatMoney(lineTotal)}.
            </p>
          )}
          {extra > 0 && (
            <p className="text-amber-800 text-xs @4xl:text-right">
              Already in production — the extra {extra} will be added as a new line to print.
            </p>
          )}
        </>
      }
    >
      <LineText label="Product">
        {productName}
        <span className="block text-slate-500 text-xs">
          {[size, gsm && `${gsm} GSM`, paper, sidesText(sides)].filter(Boolean).join(' · ')}
        </span>
      </LineText>
      <LineText label="Stage">
        <Badge tone={itemProductionStage === 'NOT_PRINTED' ? 'grey' : 'amber'}>{stageText(itemProductionStage)}</Badge>
      </LineText>
      <LineBox label="Qty">
        {(box) => (
          <NumberInput
            {...box}
            {...figure}
            data-entry={quantityEntry(id)}
            whole
            step={1}
            value={edit.quantity}
            onChange={(typed) => onChange({ ...edit, quantity: typed })}
          />
        )}
      </LineBox>
      <LineBox label="Rate/Unit">
        {(box) => (
          <NumberInput
            {...box}
            {...figure}
            step={0.01}
            value={edit.unitPrice}
            onChange={(typed) => onChange({ ...edit, unitPrice: typed })}
          />
        )}
      </LineBox>
      <LineText label="Amount">{formatMoney(currentAmount(item, edit))}</LineText>
    </Line>
  );
}
