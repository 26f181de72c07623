/*
 * Loads the readings, the pending summary and the monthly figures, and hands each part of the page
 * its share. The three loads are joined into one, so a single reload serves the retry notice, a
 * new reading, a reading taken back and a payment. The payment dialog is drawn only while it is
 * open and there is data.
 */
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useTogether } from '#app/foundation/service/use-together.ts';
import { useStackedTables } from '#app/foundation/ui/lists/use-stacked-tables.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { useOpenDialog } from '#app/foundation/ui/windows/use-open-dialog.ts';
import { DashboardShell } from '#app/frame/shell/dashboard-shell.tsx';
import { LoadProblem } from './load-problem.tsx';
import { MonthlyProductionCard } from './monthly-production-card.tsx';
import { ReadingForm } from './reading-form.tsx';
import { ReadingsTable } from './readings-table.tsx';
import { readMonths, readReadings, readSummary } from './records.ts';
import { SummaryCard } from './summary-card.tsx';

/**
 * The dialog's code is fetched through a dynamic import, apart from the page's own.
 */
const MarkAsPaidDialog = late(async () => (await import('./mark-as-paid-dialog.tsx')).MarkAsPaidDialog);

export default function MachineReadingsPage() {
  return (
    <DashboardShell>
      <MachineReadings />
    </DashboardShell>
  );
}

function MachineReadings() {
  useStackedTables();
  // Kept under a name of its own because the payment dialog reloads the summary alone, without the
  // other two.
  const summary = useServiceData('/machine-readings/pending-summary', { on401: 'refuse', accept: readSummary });
  const machine = useTogether({
    readings: useServiceData('/machine-readings', { on401: 'refuse', accept: readReadings }),
    summary,
    months: useServiceData('/machine-readings/monthly', { on401: 'refuse', accept: readMonths }),
  });
  const { data, error, isReloading, reload } = machine;
  const payment = useOpenDialog<'latest readings'>();
  // Only the wait for a first result ends here. With an error and no data the page goes on, so the
  // retry notice and the form can still be used.
  if (!data && !error) return <Loading />;

  return (
    <>
      <div className="flex flex-col gap-4 p-4 phone:gap-3 phone:p-3">
        <header>
          <h1 className="font-semibold text-xl">Machine Readings</h1>
          <p className="text-slate-500 phone:text-xs">
            Envelope Machine — meter readings &amp; operator payments (₹50 per 1000 units).
          </p>
        </header>
        <LoadProblem error={error} onRetry={reload} />
        {data?.summary.hasReadings && (
          <SummaryCard summary={data.summary} isOld={isReloading} onPay={() => payment.open('latest readings')} />
        )}
        <ReadingForm onAdded={reload} />
        {data && <ReadingsTable readings={data.readings} onChanged={reload} />}
        {data && <MonthlyProductionCard months={data.months} />}
      </div>
      {payment.subject && data && (
        <MarkAsPaidDialog
          summary={data.summary}
          load={summary}
          onFail={reload}
          onClose={payment.close}
          onPaid={() => {
            // The dialog closes at once and doesn't wait for the new figures.
            payment.close();
            reload();
          }}
        />
      )}
    </>
  );
}
