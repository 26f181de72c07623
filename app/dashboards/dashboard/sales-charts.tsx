/*
 * Draws two bar charts, the sales by month and those of the last days, through one component that
 * knows only labels and values. Each chart is scaled to its own largest bar, so heights can't be
 * compared between the two. A row of bars that is wider than its box scrolls sideways and opens at
 * its right end.
 */
import { useRef } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Card, Nothing } from './card.tsx';
import { barHeight, formatMoneyShort } from './figures.ts';
import type { DashboardSummary } from './records.ts';

/** The sales of the last months, and of the last days. */
export function SalesCharts({ summary }: { summary: DashboardSummary }) {
  // The title counts the months that came, and says 6 when there are none.
  const months = summary.salesByMonth;
  const days = summary.stats.orders.last7Days ?? [];
  return (
    <div className="grid gap-4 lg:grid-cols-2 phone:gap-3">
      <Card title={`Sales — Last ${months.length || 6} Months`}>
        {months.length > 0 ? (
          <BarChart
            bars={months.map(({ month, total }) => ({ label: month, value: total }))}
            look="bg-brand"
            barWidth="phone:min-w-12"
          />
        ) : (
          <Nothing>No sales data yet</Nothing>
        )}
      </Card>
      <Card title="Sales — Last 7 Days">
        <BarChart
          bars={days.map(({ date, revenue }) => ({ label: date, value: revenue }))}
          look="bg-sky-600"
          barWidth="phone:min-w-10"
        />
      </Card>
    </div>
  );
}

type BarChartProps = { bars: { label: string; value: number }[]; look: string; barWidth: string };

function BarChart({ bars, look, barWidth }: BarChartProps) {
  // The 1 keeps the measure above zero. Without it, no bars at all would give `-Infinity` and a
  // chart of zeros would give 0; now `[0, 0]` is measured against 1 and `[500, 2000]` against
  // 2000.
  const largest = Math.max(1, ...bars.map(({ value }) => value));
  const scrollChartToEnd = useScrollToEnd();
  // A bar without sales has no amount above it and stands faint. `!(value > 0)` holds for a
  // missing value too, which `value <= 0` would let through.
  return (
    <ul ref={scrollChartToEnd} className="flex min-h-[98px] items-end gap-2 overflow-x-auto phone:min-h-[110px]">
      {bars.map(({ label, value }, index) => (
        // Two days can have the same label, and none ever moves.
        // biome-ignore lint/suspicious/noArrayIndexKey: see above.
        <li key={index} className={classNames('flex min-w-0 flex-1 flex-col items-center justify-end', barWidth)}>
          {value > 0 && (
            <span className="whitespace-nowrap font-medium text-[11px] text-slate-700 tabular-nums">
              {formatMoneyShort(value)}
            </span>
          )}
          <span
            aria-hidden
            className={classNames('mt-0.5 w-full max-w-14 rounded-t', look, !(value > 0) && 'opacity-20')}
            style={{ height: barHeight(value, largest) }}
          />
          <span className="mt-1 whitespace-nowrap text-[11px] text-slate-500">{label}</span>
        </li>
      ))}
    </ul>
  );
}

/** Shows the newest bar of a chart that doesn't fit, once: afterwards it stands where it was scrolled to. */
function useScrollToEnd() {
  // A ref and not state, since setting it must not cause another render.
  const isDone = useRef(false);
  // This is a new function on each render, so React calls the old one with `null` and the new one
  // with the element. Hence the test for `null`, and hence a chart that gets its bars later still
  // has its turn. While the bars fit, the flag stays unset.
  return (box: HTMLElement | null) => {
    if (!box || isDone.current || box.scrollWidth <= box.clientWidth) return;
    // The browser caps this at the farthest position: 600 pixels of bars in a box of 400 end at
    // 200.
    box.scrollLeft = box.scrollWidth;
    isDone.current = true;
  };
}
