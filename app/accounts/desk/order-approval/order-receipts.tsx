/*
 * Lists the payments of a waiting order, marks those still to be verified and offers to edit each.
 * It changes nothing itself: Edit passes the payment on to the receipt editor, and isSaving tells
 * which button has to wait.
 */
import type { ReceiptEditing } from '#app/accounts/desk/receipt-editor/use-receipt-editing.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { receiptOfOrder } from './receipt-of-order.ts';
import type { PendingApprovalOrder } from './records.ts';

type OrderReceiptsProps = {
  order: PendingApprovalOrder;
  isSaving: ReceiptEditing['isSaving'];
  onEdit: ReceiptEditing['open'];
};

/** The money that came in for a waiting order, and what of it is still to be verified. */
export function OrderReceipts({ order, isSaving, onEdit }: OrderReceiptsProps) {
  const { payments } = order;
  // Neither a missing nor an empty list leaves a heading behind.
  if (!payments?.length) return null;
  return (
    <section>
      <h3 className="mb-1 font-semibold text-slate-600 text-xs">Payments</h3>
      <ul className="flex flex-col gap-1.5">
        {payments.map((payment) => {
          const { id, date, method, accountName, referenceNumber, amount, verificationStatus } = payment;
          // Only this status gives the orange row. One that is neither this nor VERIFIED gets a
          // plain row without a badge.
          const isUnverified = verificationStatus === 'PENDING_VERIFICATION';
          // The editor is opened with what receiptOfOrder makes of the order and the payment
          // together, which is why the whole order is passed down to here. Saving is asked by
          // payment id, so the other receipts can still be edited meanwhile. Edit is offered
          // whatever the status.
          return (
            <li
              key={id}
              className={classNames(
                'flex flex-wrap items-center gap-x-3 gap-y-1 rounded-lg border px-3 py-1.5',
                isUnverified ? 'border-orange-200 bg-orange-50' : 'border-slate-200',
              )}
            >
              <span className="tabular-nums">{formatDate(date)}</span>
              <span className="font-medium">{method}</span>
              <span>{accountName}</span>
              {referenceNumber && <span className="min-w-0 break-all text-slate-500">Ref: {referenceNumber}</span>}
              {isUnverified && <Badge tone="orange">⏳ Unverified</Badge>}
              {verificationStatus === 'VERIFIED' && <Badge tone="green">✓ Verified</Badge>}
              <span className="ml-auto flex items-center gap-3">
                <span className="font-semibold text-green-700 tabular-nums">{formatMoney(amount)}</span>
                <Button small disabled={isSaving(id)} onClick={() => onEdit(receiptOfOrder(order, payment))}>
                  Edit
                </Button>
              </span>
            </li>
          );
        })}
      </ul>
    </section>
  );
}
