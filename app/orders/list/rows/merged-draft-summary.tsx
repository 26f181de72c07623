/*
 * Draws a read-only summary of a draft: a head line, then a box for each item. Number, customer
 * and date come from the order itself, while the merge target, the total and the items come from
 * its `draft` record. `OrderCard` and `OrderTableRow` show this in place of their usual content
 * when an order has such a record, and reach it through the late-loading wrapper in
 * `merged-draft.tsx`.
 */
import type { MergedDraft, OrderListRow } from '#app/business/orders/orders.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney, formatNumber } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** What a draft held before it went into another order. */
export function MergedDraftSummary({ order, draft }: { order: OrderListRow; draft: MergedDraft }) {
  // Without `mergedInto` the badge reads just "Draft".
  const { mergedInto, originalTotal, originalItems } = draft;
  // The total is compared with null and undefined, so an original total of 0 is still written.
  // Missing and empty items both lead to the note that no record was saved.
  return (
    <div className="flex flex-col gap-2 text-sm">
      <p className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <strong className="text-slate-900">{order.orderNo}</strong>
        <Badge tone="indigo">{mergedInto ? `Merged into ${mergedInto}` : 'Draft'}</Badge>
        <span className="min-w-0 break-words text-slate-600">
          {order.customerName} · {formatDate(order.date, 'day month year')}
        </span>
        {originalTotal !== null && originalTotal !== undefined && (
          <span className="text-slate-600">Original total {formatMoney(originalTotal)}</span>
        )}
      </p>
      {!originalItems?.length && <p className="text-slate-500">No item record saved.</p>}
      {originalItems?.map(({ productName, productionNotes, quantity, lineTotal }, index) => (
        <div
          // biome-ignore lint/suspicious/noArrayIndexKey: the items of a draft have no identity, and never change.
          key={index}
          className="flex items-start justify-between gap-3 rounded-lg border border-slate-200 bg-white px-3 py-2 text-xs"
        >
          <div className="min-w-0 break-words">
            <p className="font-semibold text-slate-900">{productName}</p>
            {productionNotes && <p className="text-slate-500">{productionNotes}</p>}
          </div>
          <div className="shrink-0 text-right tabular-nums">
            <p className="text-slate-600">Qty: {formatNumber(quantity)}</p>
            <p className="font-medium">{formatMoney(lineTotal)}</p>
          </div>
        </div>
      ))}
    </div>
  );
}
