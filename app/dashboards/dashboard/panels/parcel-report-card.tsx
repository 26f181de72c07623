/*
 * Loads one parcel report and shows its three lists one at a time, with switching done in the
 * browser. The card owns the load; the lists below it own the choice. Rows of returning parcels
 * also hold an editor for the reason, and a saved reason travels back up to the card, which writes
 * it into the held report. That report then feeds the editor again as its stored value.
 */
import { type ReactNode, useState } from 'react';
import { Link } from 'react-router';
import { parcelStatusLabel, parcelStatusTone } from '#app/business/parcels/parcel-status.ts';
import { Card } from '#app/dashboards/dashboard/card.tsx';
import { type ServiceLoad, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { KeptTab } from '#app/foundation/ui/lists/kept-tab.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { Notice } from '#app/foundation/ui/notice.tsx';
import { useScrollStop } from '#app/foundation/ui/page/use-scroll-stop.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import { PanelLists } from './panel-lists.tsx';
import {
  manualNote,
  PARCEL_LISTS,
  type ParcelListId,
  type ParcelReport,
  type ParcelReportRow,
  readParcelReport,
} from './parcel-report.ts';
import { RtoReasonEditor } from './rto-reason-editor.tsx';

/** The parcels that somebody should look after. */
export function ParcelReportCard() {
  const load = useServiceData<ParcelReport, ParcelReport>('/dispatch/parcel-report', {
    on401: 'refuse',
    accept: readParcelReport,
  });
  const { data, error, isLoading, isReloading, reload, change } = load;
  // Puts the saved reason into the held report without a reload. Only the rto list is touched,
  // since the editor is drawn in that list alone. The row is found by shipmentId in the report as
  // it stands at that moment, so the row passed in may come from an earlier render.
  const keepReason = (row: ParcelReportRow, rtoReason: string | null) =>
    change((report) => ({
      ...report,
      rto: report.rto.map((other) => (other.shipmentId === row.shipmentId ? { ...other, rtoReason } : other)),
    }));
  // Error and data don't exclude each other here. If a reload fails while an older report is still
  // held, the notice stands above the lists and the lists stay usable.
  return (
    <Card
      title="📦 Parcel report"
      note={data && `Parcels booked in the last ${data.lookbackDays} days`}
      aside={
        <Link to="/dispatch" className="font-medium text-sky-800 hover:underline">
          Open Dispatch →
        </Link>
      }
      className="min-h-38"
    >
      {error && (
        <RetryNotice busy={isReloading} onRetry={reload} className="mb-2">
          Couldn't load the parcel report.
        </RetryNotice>
      )}
      {data && <ParcelLists report={data} load={load} onReason={keepReason} />}
      {isLoading && <p className="text-slate-500">Loading parcel report…</p>}
    </Card>
  );
}

type ParcelListsProps = {
  report: ParcelReport;
  load: ServiceLoad<ParcelReport>;
  onReason: (row: ParcelReportRow, reason: string | null) => void;
};

function ParcelLists({ report, load, onReason }: ParcelListsProps) {
  const [chosen, setChosen] = useState<ParcelListId>('notPicked');
  const rows = report[chosen];
  // Speaks of the chosen list only, so its count changes with the choice. It is null when no row
  // in that list is booked by hand.
  const note = manualNote(rows);
  // A count of 0 is grey, any other takes the colour of its list. The title is a function because
  // one of them quotes the report: with stuckAfterDays at 7 it reads "Not delivered after 7 days".
  const lists = PARCEL_LISTS.map(({ id, title, look }) => ({
    id,
    content: (
      <span className="flex items-center gap-1.5">
        <span className={classNames('font-bold text-base tabular-nums', report[id].length ? look : 'text-slate-500')}>
          {report[id].length}
        </span>
        {title(report)}
      </span>
    ),
  }));
  const scrollStop = useScrollStop('Parcels');
  // Each row has a Boundary of its own, so one that fails to render doesn't take the list with it.
  // The fault is wrapped in a list item, because a ul may hold no other kind of child there.
  const draw = (list: ParcelListId) => (
    <ul>
      {report[list].map((row) => (
        <Boundary key={row.shipmentId} what={row.orderNo ?? undefined} around={(fault) => <li>{fault}</li>}>
          <ParcelRow row={row} showStatus={list !== 'notPicked'}>
            {list === 'rto' && <RtoReasonEditor row={row} onSaved={(reason) => onReason(row, reason)} report={load} />}
          </ParcelRow>
        </Boundary>
      ))}
    </ul>
  );
  // The rto list is drawn in its own place whatever is chosen, and the last line leaves it out so
  // that it doesn't appear twice.
  return (
    <>
      <PanelLists label="Parcels" lists={lists} chosen={chosen} onChoose={setChosen} />
      {note && (
        <Notice tone="info" className="mt-2">
          {note}
        </Notice>
      )}
      {rows.length === 0 && (
        <p className="mt-3 text-slate-600">{PARCEL_LISTS.find(({ id }) => id === chosen)?.empty}</p>
      )}
      <div {...scrollStop} className="mt-2 max-h-[420px] overflow-y-auto">
        {/* The reasons that are typed there stay while another list is in sight. */}
        <KeptTab isOpen={chosen === 'rto'}>{draw('rto')}</KeptTab>
        {chosen !== 'rto' && draw(chosen)}
      </div>
    </>
  );
}

/** From then on nobody expects that it still arrives by itself. */
const OLD_AFTER_DAYS = 10;

type ParcelRowProps = { row: ParcelReportRow; showStatus: boolean; children: ReactNode };

function ParcelRow({ row, showStatus, children }: ParcelRowProps) {
  // Missing parts are dropped before joining, so a row with only an AWB number shows just that,
  // with no stray dots.
  const details = [row.customerPhone, row.carrierName, row.awbNumber].filter(Boolean).join(' · ');
  // The age turns red above the limit, not at it: 10 days is still plain, 11 is red. The badge for
  // manual bookings asks for exactly false, so a row without courierTracked counts as tracked, as
  // it does in manualNote.
  return (
    <li className="border-slate-100 border-b py-2 last:border-b-0">
      <div className="flex justify-between gap-3">
        <div className="min-w-0">
          <p className="break-words font-medium">{[row.orderNo, row.customerName].filter(Boolean).join(' · ')}</p>
          <p className="break-words text-slate-600 text-xs">{details || 'No courier details'}</p>
        </div>
        <p className="shrink-0 text-right">
          <span className={classNames('font-semibold tabular-nums', row.ageDays > OLD_AFTER_DAYS && 'text-red-700')}>
            {row.ageDays} {row.ageDays === 1 ? 'day' : 'days'}
          </span>
          <span className="block text-slate-500 text-xs">since booked {formatDate(row.bookedAt, 'day month')}</span>
        </p>
      </div>
      <div className="mt-1 flex flex-wrap gap-1.5">
        {showStatus && (
          <Badge tone={parcelStatusTone(row.parcelStatus) ?? 'grey'}>{parcelStatusLabel(row.parcelStatus)}</Badge>
        )}
        {row.courierTracked === false && (
          <Badge title="No courier updates this parcel. Press ✅ Delivered in Dispatch when it arrives.">
            Manual booking: mark delivered by hand
          </Badge>
        )}
      </div>
      {children}
    </li>
  );
}
