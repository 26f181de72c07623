/*
 * Shows the totals of a month, the bonus tiers with those reached in bold, and the lines as cards
 * or table. It owns the state of editing commissions and hands it down in one object with the
 * corrections, so whichever form is shown works on the same state. The figures come from the
 * sheet, and the words about limits from the sales target.
 */
import { useState } from 'react';
import { formatNumber } from '#app/foundation/text/money.ts';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import type { useCompactSwitch } from '#app/foundation/ui/lists/compact-switch.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import type { SheetView } from './columns.ts';
import type { CellEditing } from './commission-cell.tsx';
import { LineCards } from './line-cards.tsx';
import { money } from './line-looks.tsx';
import { LineTable } from './line-table.tsx';
import type { CommissionRow, CommissionSheet } from './records.ts';
import { BONUS_TIERS, bonusNote, thresholdNotice } from './sales-target.ts';
import type { SheetChoice } from './use-commission.ts';
import type { Corrections } from './use-corrections.ts';

type SheetLinesProps = {
  sheet: CommissionSheet;
  choice: SheetChoice;
  corrections: Corrections;
  look: ReturnType<typeof useCompactSwitch>;
  view: SheetView;
};

/** What the month comes to, and the lines that it comes from. */
export function SheetLines({ sheet, choice, corrections, look, view }: SheetLinesProps) {
  // This state sits above the lines because switching between cards and table mounts a different
  // component, which would lose anything kept inside it.
  const [edited, setEdited] = useState<CommissionRow | null>(null);
  // Refused amounts by id, so that several lines can have one at the same time.
  const [refused, setAllRefused] = useState<ReadonlyMap<string, number>>(new Map());
  // Works from the state before it rather than from the rendered map, so two calls in a row don't
  // undo each other. The result is a new map, as React wouldn't notice a change inside the old
  // one.
  const setRefused = (id: string, amount: number | null) =>
    setAllRefused((before) => {
      // The old entry of the id is dropped first, and null stops there. From a → 50, setting a to
      // 70 gives a → 70, setting b to 20 keeps both, and null for a leaves it empty.
      const others = [...before].filter(([other]) => other !== id);
      return new Map(amount === null ? others : [...others, [id, amount]]);
    });
  const { saleTotal, rows } = sheet;
  // Null unless the category has a reduced rate and sales are under the first tier: 114,999.5 in
  // category A brings the notice, in category C it doesn't.
  const threshold = thresholdNotice(sheet);
  const editing: CellEditing = { choice, corrections, edited, setEdited, refused, setRefused };
  // Both take the same props, so the choice is made once, and the capital letter lets JSX treat
  // the variable as a component.
  const Lines = look.isCompact ? LineCards : LineTable;
  return (
    <>
      <FigureCards
        className="grid-cols-2 lg:grid-cols-4"
        figures={[
          { label: 'Total Sales', value: money(saleTotal) },
          { label: `Commission (${sheet.commissionPct}%)`, value: money(sheet.commissionTotal) },
          {
            label: 'Bonus',
            value: money(sheet.bonus),
            note: bonusNote(saleTotal),
            look: sheet.bonus > 0 ? 'text-green-700' : undefined,
          },
          { label: 'TOTAL PAYABLE', value: money(sheet.totalPayable), look: 'text-indigo-800' },
        ]}
      />
      {threshold && (
        <Notice
          tone="warning"
          className="[&>div>svg]:hidden"
          actions={<span className="font-medium">{threshold.missing}</span>}
        >
          <strong className="font-semibold">⚠ Below ₹1,15,000 threshold —</strong>
          {` ${threshold.reduced}`}
        </Notice>
      )}
      <p className="flex flex-wrap gap-x-4 gap-y-1 text-slate-600">
        <span>Bonus tiers:</span>
        {BONUS_TIERS.map(({ from, label }) => (
          <span key={from} className={classNames(saleTotal >= from && 'font-semibold text-green-700')}>
            {label}
          </span>
        ))}
        <span>(+₹1,000 per ₹1L above ₹1L)</span>
      </p>
      {look.lookSwitch && (
        <div className="flex items-center justify-between gap-3">
          <span className="text-slate-600">{`${formatNumber(rows.length)} items`}</span>
          {look.lookSwitch}
        </div>
      )}
      <Lines sheet={sheet} view={view} editing={editing} />
      {rows.some(({ hasCost }) => !hasCost) && (
        <p className="text-slate-600">Some line items show no cost slab — commission excluded for those rows.</p>
      )}
    </>
  );
}
