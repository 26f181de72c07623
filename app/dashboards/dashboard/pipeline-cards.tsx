/*
 * Lays out three cards from the dashboard's summary: the orders by step, this month's lead sources
 * and the open complaints. The lead sources are drawn in place, while the other two cards are
 * helpers that get only their own part of the summary. A missing lead list or complaints overview
 * ends in a short message, so the other cards still show. The complaints are the one card that
 * leads elsewhere, through the link that each of them brings.
 */
import { CircleCheck, ClipboardCheck, Factory, PackageCheck, Truck } from 'lucide-react';
import { useNavigate } from 'react-router';
import { formatNumber } from '#app/foundation/text/money.ts';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import { Bar, Card, Nothing } from './card.tsx';
import { formatMoneyShort, shareOf, sourceLabel } from './figures.ts';
import type { ComplaintsOverview, DashboardSummary } from './records.ts';

/** Where the orders are, where they come from, and what customers complain about. */
export function PipelineCards({ summary }: { summary: DashboardSummary }) {
  // The first four are taken in the order in which they come; nothing here sorts them. That order
  // matters, because the bars take the first source as their measure: with revenues of 8000 and
  // 2000, both are measured against 8000.
  const sources = (summary.leadData?.thisMonth ?? []).slice(0, 4);
  return (
    <div className="grid gap-4 lg:grid-cols-3 phone:gap-3">
      <OrderPipeline stats={summary.stats} />
      <Card title="Lead Sources" note="This month">
        {sources.length > 0 ? (
          <ul className="flex flex-col gap-3">
            {sources.map(({ source, revenue }) => (
              <li key={source}>
                <span className="mb-1 flex justify-between gap-2">
                  <span className="min-w-0 break-words">{sourceLabel(source)}</span>
                  <span className="font-semibold tabular-nums">{formatMoneyShort(revenue)}</span>
                </span>
                <Bar width={shareOf(revenue, sources[0]?.revenue ?? 0)} />
              </li>
            ))}
          </ul>
        ) : (
          <Nothing>No lead source data yet</Nothing>
        )}
      </Card>
      <Complaints overview={summary.complaintsOverview} />
    </div>
  );
}

function OrderPipeline({ stats: { pending, orders } }: { stats: DashboardSummary['stats'] }) {
  // Four of the counts come from `pending` and the last one from the orders by status. `byStatus`
  // can be missing, so that count may be `undefined` when it reaches `formatNumber`.
  const steps = [
    { Glyph: ClipboardCheck, label: 'Pending Approval', count: pending.approval, look: 'text-amber-700' },
    { Glyph: Factory, label: 'In Production', count: pending.inProduction, look: 'text-violet-700' },
    { Glyph: PackageCheck, label: 'Ready for Dispatch', count: pending.readyForDispatch, look: 'text-sky-700' },
    { Glyph: CircleCheck, label: 'Dispatch Approval', count: pending.dispatchApproval, look: 'text-amber-700' },
    { Glyph: Truck, label: 'Dispatched', count: orders.byStatus?.DISPATCHED, look: 'text-green-700' },
  ];
  return (
    <Card title="Order Pipeline">
      <dl className="flex flex-col gap-2">
        {steps.map(({ Glyph, label, count, look }) => (
          <div key={label} className="flex items-center gap-2">
            <Glyph className={`size-4 shrink-0 ${look}`} aria-hidden />
            <dt className="flex-1">{label}</dt>
            <dd className="font-semibold tabular-nums">{formatNumber(count, 0)}</dd>
          </div>
        ))}
      </dl>
    </Card>
  );
}

function Complaints({ overview }: { overview: ComplaintsOverview | undefined }) {
  // Both hooks stand before the test for open complaints, because React needs the same hooks on
  // each render, even when the list isn't drawn.
  const navigate = useNavigate();
  // The props go onto the box around the recent complaints, which has a greatest height and
  // scrolls when they don't fit.
  const scrollStop = useScrollStop('Recent complaints');
  // Without an overview there are no tiles. The last tile adds two priorities, and a missing one
  // counts as zero: 2 urgent and 3 high make 5, and 3 high alone make 3.
  const tiles = overview && [
    { label: 'Overdue', count: overview.overdueCount },
    { label: 'Escalated', count: overview.escalatedCount },
    {
      label: 'High/Urgent',
      count: (overview.byPriority?.URGENT ?? 0) + (overview.byPriority?.HIGH ?? 0),
    },
  ];
  // `openCount` alone decides between the figures and the message: with none open, neither the
  // tiles nor the recent complaints are drawn, whatever the overview holds. A tile is red as soon
  // as its count isn't zero.
  return (
    <Card title="Complaints" aside={<span className="font-semibold">{overview?.openCount ?? 0} open</span>}>
      {overview?.openCount ? (
        <>
          <dl className="mb-2 grid grid-cols-3 gap-2 text-center">
            {tiles?.map(({ label, count }) => (
              <div key={label} className="flex flex-col-reverse rounded-lg bg-slate-50 px-0.5 py-1.5">
                <dt className="text-slate-600 text-[11px]">{label}</dt>
                <dd className={`font-bold text-lg tabular-nums ${count ? 'text-red-700' : 'text-slate-600'}`}>
                  {count ?? 0}
                </dd>
              </div>
            ))}
          </dl>
          <div {...scrollStop} className="-mx-2 max-h-36 overflow-y-auto">
            {(overview.recent ?? []).map(({ id, title, subtitle, link }) => (
              <button
                key={id}
                type="button"
                onClick={() => navigate(link)}
                className="block w-full rounded-lg px-2 py-1.5 text-left hover:bg-slate-50 phone:min-h-11"
              >
                <span className="block break-words font-medium">{title}</span>
                <span className="block break-words text-slate-500 text-xs">{subtitle}</span>
              </button>
            ))}
          </div>
        </>
      ) : (
        <Nothing>No open complaints ✓</Nothing>
      )}
    </Card>
  );
}
