import { memo } from 'react';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { ProductDetails } from '#app/foundation/ui/product-details.tsx';
import { FileList } from '#app/production/board/design-files/file-list.tsx';
import { OrderHead } from '#app/production/board/items/order-head.tsx';
import { OrderNoteBox } from '#app/production/board/items/order-note-box.tsx';
import { ScheduleDate } from '#app/production/board/items/schedule-date.tsx';
import { resolveItemSpecs } from '#app/production/records/item-specs.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';
import { JobActions } from './job-actions.tsx';
import { JobFiles } from './job-files.tsx';
import type { JobRowProps } from './job-list.tsx';
import { saveJobWorkDueDate } from './job-requests.ts';
import { StageBadge } from './stage-badge.tsx';

/** An item on a phone. */
export const JobCard = memo(function JobCard(props: JobRowProps) {
  const { order, item, job } = props.listed;
  return (
    <li className="overflow-clip rounded-xl border border-slate-200 bg-white">
      <OrderHead order={order} />
      <div className="flex flex-col gap-3 p-3">
        <OrderNoteBox notes={order.notes} />
        <Product item={item} />
        <p className="flex flex-wrap items-center gap-1.5">
          <StageBadge stage={item.itemProductionStage} />
          <Badge>Qty {formatNumber(item.quantity)}</Badge>
          {!item.variations && <Specs item={item} />}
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

function Product({ item }: { item: ProductionItem }) {
  if (item.variations) return <ProductDetails item={item} showQuantity={false} />;
  return (
    <div>
      <p className="break-words font-bold text-slate-900">{item.productName}</p>
      {item.artworkNotes && (
        <p className="whitespace-pre-line break-words text-slate-600 text-xs">{item.artworkNotes}</p>
      )}
    </div>
  );
}

function Specs({ item }: { item: ProductionItem }) {
  const { size, gsm, sides } = resolveItemSpecs(item);
  return (
    <>
      <Badge>{size || '—'}</Badge>
      <Badge>{gsm || '—'} GSM</Badge>
      <Badge>{sides || '—'}</Badge>
    </>
  );
}

function Fact({ label, children }: { label: string; children: string }) {
  return (
    <p className="flex justify-between gap-3">
      <span className="text-slate-500">{label}</span>
      <span className="min-w-0 break-words text-right font-medium text-slate-900">{children}</span>
    </p>
  );
}
