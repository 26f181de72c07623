/*
 * Lists the order's lines under shared column heads, with a button to add one and the sum below.
 * The order comes from entry, and useLineView turns entry, loads and way into the one view that
 * all lines share.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FormSection } from '#app/foundation/ui/form-section.tsx';
import type { useNextBox } from '#app/foundation/ui/forms/use-next-box.ts';
import { AddItemButton } from '#app/orders/add-item-button.tsx';
import type { EntryLoads } from '#app/orders/create/use-entry-loads.ts';
import type { useOrderEntry } from '#app/orders/create/use-order-entry.ts';
import { LINE_COLUMNS, LineBlock } from './line-block.tsx';
import { orderTotal } from './order-line.ts';
import { useLineView } from './use-line-view.ts';

type LineSectionProps = {
  entry: ReturnType<typeof useOrderEntry>;
  loads: EntryLoads;
  way: ReturnType<typeof useNextBox>;
};

export function LineSection({ entry, loads, way }: LineSectionProps) {
  // Made once for the whole list and passed to each line as it is; the memo in LineBlock relies on
  // that.
  const view = useLineView(entry, loads, way);
  const { lines } = entry.order;
  // Lines are keyed by id, so removing one doesn't move another's focus or box state, while the
  // shown numbers close up. The last remaining line can't be removed. Adding a line returns where
  // to go next, which is handed straight to goTo. The sum is before loyalty points.
  return (
    <FormSection title="Products / Line Items">
      <div
        aria-hidden
        className={classNames(
          LINE_COLUMNS,
          'border-slate-200 border-b pb-2 font-semibold text-slate-600 text-xs max-lg:hidden',
        )}
      >
        <span>Product Category</span>
        <span>Variations</span>
        <span className="text-right">Qty</span>
        <span className="text-right">Rate/Unit</span>
        <span className="text-right">Amount</span>
        <span />
      </div>
      <ul className="-mt-3 flex flex-col">
        {lines.map((line, index) => (
          <LineBlock key={line.id} line={line} number={index + 1} canRemove={lines.length > 1} view={view} />
        ))}
      </ul>
      <div className="flex flex-wrap items-center justify-between gap-3">
        <AddItemButton onAdd={() => way.goTo(entry.addLine())} />
        <p className="text-base">
          Order Total: <strong className="tabular-nums">{formatMoney(orderTotal(lines))}</strong>
        </p>
      </div>
    </FormSection>
  );
}
