/*
 * Shows the lines of an order being edited, with its locked offer items above and the total of
 * both below. It keeps no state: each edit builds a new array of lines and hands it to `onChange`,
 * and the new amounts appear once that array comes back as `lines`. Changes to a line pass through
 * `changeLine`, which decides whether the amount is made anew.
 */
import type { OrderProduct } from '#app/business/products/products.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { NumberInput } from '#app/foundation/ui/boxes/number-input.tsx';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { AddItemButton } from '#app/orders/add-item-button.tsx';
import type { Steps } from '#app/orders/change-form/change-form.tsx';
import { itemEntry } from '#app/orders/item-lines/item-line.ts';
import { ITEM_COLUMNS, ItemLineRow } from '#app/orders/item-lines/item-line-row.tsx';
import { LineBox, LineTable } from '#app/orders/item-lines/line-table.tsx';
import { blankLine, changeLine, type EditedLine, lineAmount, orderTotal } from './edited-order.ts';
import { OfferItems } from './offer-items.tsx';
import type { LoadedOrder } from './records.ts';

type LineSectionProps = {
  lines: EditedLine[];
  /**
   * Shown and counted in the total, but never part of what `onChange` gets.
   */
  offerItems: LoadedOrder['items'];
  products: readonly OrderProduct[] | undefined;
  onChange: (lines: EditedLine[]) => void;
  steps: Steps;
};

export function LineSection({ lines, offerItems, products, onChange, steps }: LineSectionProps) {
  // The last line can go only where offer items remain, so removing never leaves an order without
  // any item.
  const canRemove = lines.length > 1 || offerItems.length > 0;
  // Finds the line by identity, so `line` must be an object out of the current `lines`; a copy
  // would match nothing and the edit would be lost.
  const change = (line: EditedLine, part: Partial<EditedLine>) =>
    onChange(lines.map((other) => (other === line ? changeLine(line, part) : other)));
  return (
    <FormSection title="Products / Line Items">
      <OfferItems items={offerItems} />
      {lines.length > 0 && (
        <LineTable columns={ITEM_COLUMNS}>
          {lines.map((line, index) => (
            <ItemLineRow
              key={line.id}
              line={line}
              name={`Item ${index + 1}`}
              products={products}
              productName={line.productName}
              onChange={(part) => change(line, part)}
              onRemove={canRemove ? () => onChange(lines.filter((other) => other !== line)) : undefined}
              goOn={steps.goOn}
            >
              <LineBox label="Amount">
                {(box) => (
                  <NumberInput
                    {...box}
                    className="field-box px-2 text-right tabular-nums"
                    onFocus={({ target }) => target.select()}
                    value={lineAmount(line) || line.lineTotal}
                    onChange={(lineTotal) => change(line, { lineTotal })}
                  />
                )}
              </LineBox>
            </ItemLineRow>
          ))}
        </LineTable>
      )}
      <div className="flex flex-wrap items-center justify-between gap-3">
        <AddItemButton
          onAdd={() => {
            const added = blankLine(lines);
            onChange([...lines, added]);
            steps.goTo(itemEntry(added, 'product'));
          }}
        />
        <p className="text-base">
          Order Total: <strong className="tabular-nums">{formatMoney(orderTotal(lines, offerItems))}</strong>
        </p>
      </div>
    </FormSection>
  );
}
