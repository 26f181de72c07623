/*
 * Draws one listed item as a table row, followed by a FilesRow that is told how many columns the
 * table has. The cells stand in the order of the headings in JobHeadings, and which of them appear
 * depends on the list and on whether there is a job. A due date picked in the row is saved under
 * the id of the job, while the other steps are left to JobActions.
 */
import { memo } from 'react';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { orderAgeText, orderAgeTone } from '#app/foundation/text/order-age.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { FilesRow } from '#app/production/board/design-files/files-row.tsx';
import { ItemProduct } from '#app/production/board/items/item-product.tsx';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { JobActions } from './job-actions.tsx';
import { JobFiles } from './job-files.tsx';
import type { JobRowProps } from './job-list.tsx';
import { saveJobWorkDueDate } from './job-requests.ts';
import { COLUMNS } from './job-table.tsx';
import { StageBadge } from './stage-badge.tsx';

/** An item in the table, with its files under it while they are open. */
export const JobTableRow = memo(function JobTableRow(props: JobRowProps) {
  // `props` is kept whole beside the parts taken from it, because JobActions needs all of it.
  const { mark, list, listed } = props;
  // `job` is null just for the unassigned list, as listJobs builds it. That is why the vendor cell
  // can ask for `job` while its heading asks for the list, and both still agree.
  const { order, item, job } = listed;
  // Two table rows need a fragment around them, and `mark` goes on the first. A cell added here
  // needs a heading in JobHeadings and a higher number in `COLUMNS`, or the columns shift against
  // each other.
  return (
    <>
      <tr {...mark}>
        <td>
          <strong className="whitespace-nowrap font-bold text-slate-900">{order.orderNo}</strong>
          <span className="block whitespace-nowrap text-slate-500">{formatDate(order.orderDate, 'day month')}</span>
        </td>
        <td>
          <Badge tone={orderAgeTone(order.orderDate)}>{orderAgeText(order.orderDate, 'short')}</Badge>
        </td>
        <td className="name max-w-32">
          <span className="font-medium text-slate-900">{order.customerName}</span>
          <OrderNoteBox notes={order.notes} compact />
        </td>
        <td className="*:whitespace-normal">{order.salesAgentName ? <Badge>{order.salesAgentName}</Badge> : '—'}</td>
        <td className="max-w-36">
          <ItemProduct item={item} paper={['size', 'gsm', 'sides']} compact />
        </td>
        <td className="amount font-medium text-slate-900">{formatNumber(item.quantity)}</td>
        <td>
          <StageBadge stage={item.itemProductionStage} />
        </td>
        {job && <td className="max-w-32 break-words font-medium text-slate-900">{job.vendorName || '—'}</td>}
        {job && list === 'in-progress' && (
          <>
            <td className="amount">{job.cost > 0 ? formatMoney(job.cost) : '—'}</td>
            <td>
              <ScheduleDate
                layout="table"
                name={item.productName}
                date={job.dueDate}
                save={(day) => saveJobWorkDueDate(job.id, day)}
              />
            </td>
          </>
        )}
        {job && list === 'received' && <td className="max-w-32 break-words">{job.vendorInvoiceNo || '—'}</td>}
        <td className="py-1">
          <span className="flex gap-1">
            <JobFiles item={item} layout="table" />
          </span>
        </td>
        <td className="py-1">
          <span className="flex gap-1">
            <JobActions {...props} layout="table" />
          </span>
        </td>
      </tr>
      <FilesRow item={item} columns={COLUMNS[list]} />
    </>
  );
});
