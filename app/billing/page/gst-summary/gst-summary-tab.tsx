/*
 * Draws the GST tab: the day fields, a button to load again, and the figures of the period. The
 * period becomes part of the address that is asked, so the request follows from the state and
 * needs no separate submit. The answer passes through readGstSummary before Summary draws it, with
 * cards for the totals and a table for the codes.
 */
import { RefreshCw } from 'lucide-react';
import { type DayRange, dayRangeQuery } from '#app/billing/day-range.ts';
import { DayRangeFields } from '#app/billing/page/day-range-fields.tsx';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { withQuery } from '#app/foundation/text/web-address.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FigureCards } from '#app/foundation/ui/figure-cards.tsx';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { HsnTable } from './hsn-table.tsx';
import { type GstSummary, readGstSummary } from './records.ts';

/** What the business owes the tax office for a period; for none the service chooses one. */
export function GstSummaryTab() {
  // The fields hand over only the part that changed, which is merged into the latest period: with
  // from at 2026-04-01, a part of { to: '2026-04-30' } leaves from as it was.
  const [period, setPeriod] = useListView<DayRange>('period', { from: '', to: '' });
  // The address is built anew from the period at each render, so Apply passes no days along and
  // only reloads.
  const summary = useServiceData<GstSummary>(withQuery('/billing/gst-summary', dayRangeQuery(period)), {
    on401: 'refuse',
    accept: readGstSummary,
  });
  // Failure, loading and data are tested one by one and not as alternatives, so figures still held
  // in data stay drawn beside a failure or a reload.
  return (
    <div className="flex flex-col gap-4">
      <div className="flex flex-wrap items-end gap-3 phone:grid phone:grid-cols-2">
        <DayRangeFields range={period} onChange={(part) => setPeriod((before) => ({ ...before, ...part }))} />
        <Button onClick={summary.reload} className="phone:col-span-2">
          <RefreshCw className={classNames('size-4', summary.isReloading && 'animate-spin')} aria-hidden />
          Apply
        </Button>
      </div>
      <FailedLoad loads={{ 'the GST summary': summary }} />
      {summary.isLoading && <Loading />}
      {summary.data && <Summary summary={summary.data} />}
    </div>
  );
}

/**
 * Gets a summary that readGstSummary has already filled in, so no figure needs a check for null.
 * The five cards match grid-cols-5, and a further card needs that class changed too.
 */
function Summary({ summary }: { summary: GstSummary }) {
  return (
    <>
      <FigureCards
        figures={[
          { label: 'Invoices', value: formatNumber(summary.invoiceCount) },
          { label: 'Taxable', value: formatMoney(summary.taxableAmount) },
          { label: 'CGST', value: formatMoney(summary.cgstAmount) },
          { label: 'SGST', value: formatMoney(summary.sgstAmount) },
          { label: 'IGST', value: formatMoney(summary.igstAmount) },
        ]}
        className="grid-cols-5 phone:grid-cols-2"
      />
      <HsnTable rows={summary.hsnWise} />
    </>
  );
}
