import type { OrderListRow } from '#app/business/orders/orders.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { LoadingLine } from '#app/foundation/ui/loading/loading-line.tsx';
import { showOpened } from '#app/orders/list/rows/show-opened.ts';
import { useOrderRecords } from '#app/orders/list/use-order-records.ts';
import { JourneyLine } from './journey-line.tsx';
import { NextStepNote } from './next-step-note.tsx';
import { nextStep, readJourney, readLogs } from './status-log.ts';

/** What happened to an order since it was taken, and who has to act next. It opens under the order's row. */
export function OrderJourney({ order }: { order: OrderListRow }) {
  const logs = useOrderRecords(order, 'status-logs', readLogs);
  const entries = readJourney(logs.data ?? []);
  // Older entries may lack the approval that the order has got since.
  const next = logs.data && !logs.isReloading ? nextStep(order, logs.data) : null;
  return (
    <section className="flex flex-col gap-3">
      <h3 className="font-semibold text-slate-600 text-xs uppercase tracking-wide">Order Journey</h3>
      {next && <NextStepNote step={next} />}
      <FailedLoad loads={{ 'the journey': logs }} />
      {logs.isLoading && <LoadingLine>Loading...</LoadingLine>}
      {logs.data && entries.length === 0 && <p className="text-slate-600">No activity recorded yet.</p>}
      {entries.length > 0 && (
        <ol ref={showOpened} className="flex flex-col gap-3 border-slate-200 border-l-2 pl-4">
          {entries.map((entry) => (
            <JourneyLine key={entry.log.id} entry={entry} />
          ))}
        </ol>
      )}
    </section>
  );
}
