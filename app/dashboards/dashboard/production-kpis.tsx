/*
 * Draws one tile for each production metric, with the average of all time in large type and those
 * of this month and this week below it. A metric without an average of all time keeps its tile, in
 * a paler colour.
 */
import { Clock } from 'lucide-react';
import { Card, Nothing } from './card.tsx';
import { formatDays, formatHoursShort } from './figures.ts';
import type { DashboardSummary } from './records.ts';

/**
 * Both optional layers are taken off, so the caller has to deal with missing metrics before it
 * draws this card. An empty list is allowed and shows a message.
 */
type Metrics = NonNullable<NonNullable<DashboardSummary['productionKpis']>['metrics']>;

/** How long an order takes from step to step. */
export function ProductionKpis({ metrics }: { metrics: Metrics }) {
  // The large figure comes in hours and the two small ones in days, hence two formatters. The
  // colour depends on `null` exactly: an average of 0 hours is a figure and stays dark.
  return (
    <Card
      title="Production Time KPIs"
      glyph={<Clock className="size-4 text-slate-500" aria-hidden />}
      note={'all time\u00a0·\u00a0this month\u00a0·\u00a0this week'}
    >
      {metrics.length > 0 ? (
        <dl className="grid grid-cols-5 gap-3 phone:grid-cols-2 phone:gap-2">
          {metrics.map(({ key, label, avgHours, avgDaysMonth, avgDaysWeek }) => (
            <div key={key} className="min-w-0 rounded-lg bg-slate-50 px-3 py-2">
              <dt className="text-slate-600 text-xs">{label}</dt>
              <dd
                className={`font-bold text-lg tabular-nums ${avgHours === null ? 'text-slate-500' : 'text-slate-900'}`}
              >
                {formatHoursShort(avgHours)}
              </dd>
              <dd className="text-slate-500 text-xs">
                <span className="text-green-700">{formatDays(avgDaysMonth)}</span>
                {' / '}
                <span className="text-blue-700">{formatDays(avgDaysWeek)}</span> (mo/wk)
              </dd>
            </div>
          ))}
        </dl>
      ) : (
        <Nothing>No production timing data yet</Nothing>
      )}
    </Card>
  );
}
