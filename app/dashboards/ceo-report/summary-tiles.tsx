/*
 * Draws a row of tiles from the report's summary: the total, two of the priorities and the three
 * departments. `SummaryTiles` fixes the order, labels, colours and signs, and `SummaryTile` gives
 * them one look. The summary may be partial, so a value can be undefined until it reaches
 * `formatNumber`.
 */
import { Clock, DollarSign, Factory, type LucideIcon, TriangleAlert, Truck, Zap } from 'lucide-react';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { CeoReport } from './records.ts';

/** How much there is to do. */
export function SummaryTiles({ summary }: { summary: Partial<CeoReport['summary']> }) {
  return (
    <dl className="flex flex-wrap gap-3 phone:gap-2">
      <SummaryTile label="Total Actions" value={summary.totalActions} color="#6366f1" Glyph={Zap} />
      <SummaryTile label="🔴 Urgent" value={summary.highPriority} color="#ef4444" Glyph={TriangleAlert} />
      <SummaryTile label="🟡 Medium" value={summary.mediumPriority} color="#f59e0b" Glyph={Clock} />
      <SummaryTile label="Accounts" value={summary.accounts} color="#6366f1" Glyph={DollarSign} />
      <SummaryTile label="Production" value={summary.production} color="#8b5cf6" Glyph={Factory} />
      <SummaryTile label="Dispatch" value={summary.dispatch} color="#f59e0b" Glyph={Truck} />
    </dl>
  );
}

type SummaryTileProps = { label: string; value: number | undefined; color: string; Glyph: LucideIcon };

/**
 * One hex colour drives the top edge, the sign and the figure. It is set by inline styles, as
 * Tailwind can't build classes from values known at run time. The figure mixes in a fifth of
 * black: `#ef4444` becomes about `#bf3636`.
 */
function SummaryTile({ label, value, color, Glyph }: SummaryTileProps) {
  return (
    <div
      className="min-w-[120px] flex-1 rounded-xl border border-slate-200 border-t-4 bg-white px-4 py-3 phone:px-3 phone:py-2"
      style={{ borderTopColor: color }}
    >
      <dt className="flex items-center gap-1.5 text-slate-600 text-xs">
        <Glyph className="size-3.5" style={{ color }} aria-hidden />
        {label}
      </dt>
      {/* A little darker, so that the lighter colours can be read on white. */}
      <dd className="font-bold text-2xl tabular-nums" style={{ color: `color-mix(in srgb, ${color} 80%, black)` }}>
        {formatNumber(value, 0)}
      </dd>
    </div>
  );
}
