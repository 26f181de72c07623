/*
 * Draws one listed item as a phone card, from the same props that a table row gets in JobTableRow.
 * `props.listed` brings the order, the item and the job, and `props.list` decides which facts of
 * the job are shown. The props go on whole to JobActions, which adds the buttons for the next
 * step. A new due date goes straight from ScheduleDate to saveJobWorkDueDate under the id of the
 * job.
 */
import { memo } from 'react';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FileList } from '#app/production/board/design-files/file-list.tsx';
import { ItemProduct, SpecBadges } from '#app/production/board/items/item-product.tsx';
import { OrderHead } from '#app/production/board/items/order-head.tsx';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { resolveItemSpecs } from '#app/production/records/item-specs.ts';
import { JobActions } from './job-actions.tsx';
import { JobFiles } from './job-files.tsx';
import type { JobRowProps } from './job-list.tsx';
import { saveJobWorkDueDate } from './job-requests.ts';
import { StageBadge } from './stage-badge.tsx';

/** An item on a phone. */
export const JobCard = memo(function JobCard(props: JobRowProps) {
  // `job` is null in the unassigned list, and the whole vendor box is then left out.
  const { order, item, job } = props.listed;
  // A job starts with cost 0 when it is given to a vendor, so a cost of 0 is drawn as a dash and
  // not as an amount. Spec badges are drawn just for an item without `variations`.
  return (
    <li {...props.mark} className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <OrderHead order={order} />
      <div className="flex flex-col gap-3 p-3">
        <OrderNoteBox notes={order.notes} />
        <ItemProduct item={item} />
        <p className="flex flex-wrap items-center gap-1.5">
          <StageBadge stage={item.itemProductionStage} />
          <Badge>Qty {formatNumber(item.quantity)}</Badge>
          {!item.variations && <SpecBadges specs={resolveItemSpecs(item)} />}
        </p>
        {job && (
          <div className="flex flex-col gap-2 rounded-lg border border-slate-200 bg-slate-50 p-3">
            <Fact label="Vendor">{job.vendorName || '—'}</Fact>
            {props.list === 'in-progress' && (
              <>
                <Fact label="Cost">{job.cost > 0 ? formatMoney(job.cost) : '—'}</Fact>
                <ScheduleDate
                  layout="card"
                  name={item.productName}
                  date={job.dueDate}
                  save={(day) => saveJobWorkDueDate(job.id, day)}
                />
              </>
            )}
            {props.list === 'received' && <Fact label="Invoice">{job.vendorInvoiceNo || '—'}</Fact>}
          </div>
        )}
        <div className="flex flex-wrap gap-2">
          <JobFiles item={item} layout="card" />
          <span className="ml-auto flex gap-2">
            <JobActions {...props} layout="card" />
          </span>
        </div>
        <FileList item={item} />
      </div>
    </li>
  );
});

/**
 * Takes finished text, so the caller formats amounts and puts in the dash for a missing value.
 */
function Fact({ label, children }: { label: string; children: string }) {
  // `min-w-0` lets the value shrink below the width of its text; without it a long invoice number
  // would push past the card instead of breaking.
  return (
    <p className="flex justify-between gap-3">
      <span className="text-slate-500">{label}</span>
      <span className="min-w-0 break-words text-right font-medium text-slate-900">{children}</span>
    </p>
  );
}
