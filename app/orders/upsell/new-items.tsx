/*
 * Renders the part of an upsell where items that the order doesn't have yet are written, one row a
 * line, with an amount worked out from its quantity and rate. It keeps no state: an edit, a
 * removal or an addition builds a new array for onChange, and the caller hands that back as lines.
 * The notice of a failed product load and the table appear once there is a line, while the add
 * button is there from the start.
 */
import type { useProducts } from '#app/business/products/use-products.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { AddItemButton } from '#app/orders/add-item-button.tsx';
import type { Steps } from '#app/orders/change-form/change-form.tsx';
import { blankItem, type ItemLine, itemEntry, nextId } from '#app/orders/item-lines/item-line.ts';
import { ITEM_COLUMNS, ItemLineRow } from '#app/orders/item-lines/item-line-row.tsx';
import { LineTable, LineText } from '#app/orders/item-lines/line-table.tsx';
import { lineAmount } from './upsell.ts';

type NewItemsProps = {
  lines: ItemLine[];
  products: ReturnType<typeof useProducts>;
  onChange: (lines: ItemLine[]) => void;
  steps: Steps;
};

/**
 * Edits and removals find their line by object identity among the lines of the same render, so the
 * other lines stay the same objects.
 */
export function NewItems({ lines, products, onChange, steps }: NewItemsProps) {
  return (
    <FormSection title="Add Items">
      {lines.length > 0 && (
        <>
          <FailedLoad loads={{ 'the products': products }} />
          <LineTable columns={ITEM_COLUMNS}>
            {lines.map((line, index) => (
              <ItemLineRow
                key={line.id}
                line={line}
                name={`New item ${index + 1}`}
                products={products.data}
                onChange={(change) => onChange(lines.map((other) => (other === line ? { ...line, ...change } : other)))}
                onRemove={() => onChange(lines.filter((other) => other !== line))}
                goOn={steps.goOn}
              >
                <LineText label="Amount">{formatMoney(lineAmount(line))}</LineText>
              </ItemLineRow>
            ))}
          </LineTable>
        </>
      )}
      <AddItemButton
        onAdd={() => {
          // Made once and used twice: the line put in the list and the entry to go to must carry
          // the same id.
          const added = blankItem(nextId(lines));
          onChange([...lines, added]);
          steps.goTo(itemEntry(added, 'product'));
        }}
      />
    </FormSection>
  );
}
