/*
 * Shows the cost and the margin of an order line, and picks the colour for a margin. Both figures
 * may be unknown, which is kept apart from 0 throughout.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { lacksCost } from './approval-check.ts';
import type { LineCost } from './records.ts';

/** What a line costs the house, or that nobody knows. */
export function Cost({ line, perPiece = true }: { line: LineCost; perPiece?: boolean }) {
  // A cost of 0 is a known cost and goes on to be shown as money.
  if (lacksCost(line)) return <Badge tone="red">No cost</Badge>;
  const hasPerPiece = perPiece && line.costPerUnit !== null && line.costPerUnit !== undefined;
  return (
    <>
      {formatMoney(line.costTotal)}
      {hasPerPiece && <span className="block text-slate-500 text-xs">{formatMoney(line.costPerUnit)}/pc</span>}
    </>
  );
}

/** The margin of a line, in the colour of how much that is. */
export function Margin({ line: { marginPct } }: { line: LineCost }) {
  return (
    <span className={classNames('font-medium', marginTone(marginPct))}>
      {isKnown(marginPct) ? `${Number(marginPct).toFixed(1)}%` : '—'}
    </span>
  );
}

/**
 * The unrounded figure decides: 14.9 is red, 15 amber, 19.96 still amber though it reads "20.0%",
 * and 20 green.
 */
export function marginTone(marginPct: number | null | undefined): string {
  if (!isKnown(marginPct)) return 'text-slate-500';
  if (marginPct < 15) return 'text-red-700';
  return marginPct < 20 ? 'text-amber-700' : 'text-green-700';
}

function isKnown(marginPct: number | null | undefined): marginPct is number {
  return marginPct !== null && marginPct !== undefined;
}
