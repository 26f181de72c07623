/*
 * Turns the three totals into cards of the same shape, each with an amount, a count and a colour.
 */
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { useCompactLayout } from '#app/foundation/ui/page/use-compact-layout.ts';
import type { StatementTotals as Totals } from './sheet-groups.ts';

/** What the listed work costs. */
export function StatementTotals({ totals }: { totals: Totals }) {
  const isCompact = useCompactLayout();
  const figures = [
    { label: 'Total Work', ...totals.all, look: 'text-slate-900' },
    { label: 'Paid', ...totals.paid, look: 'text-green-700' },
    { label: 'Unpaid', ...totals.unpaid, look: 'text-red-700' },
  ].map(({ label, count, amount, look }) => {
    const entries = `${formatNumber(count)} entries`;
    const value = formatMoney(amount);
    // A compact line has no note, so the count moves into the label: "Paid · 3 entries". Otherwise
    // the label stands alone and the count is the note.
    return isCompact ? { label: `${label} · ${entries}`, value, look } : { label, value, note: entries, look };
  });
  return <FigureCards figures={figures} asLines={isCompact} className="grid-cols-3" />;
}
