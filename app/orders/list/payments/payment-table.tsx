/*
 * Draws an order's payments as a table and decides for each row which buttons it gets. It holds no
 * state: the rights, the handlers and the busy check come in as props, pass through `PaymentTable`
 * untouched and are used in `PaymentButtons`.
 */
import { Trash2 } from 'lucide-react';
import type { Payment } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';

/**
 * `PaymentTable` collects these with a rest parameter and spreads them into each row, so a
 * property added here reaches the buttons without further wiring.
 */
type PaymentActions = {
  ownerRights: boolean;
  onEdit: (payment: Payment) => void;
  onDelete: (payment: Payment) => void;
  isDeleting: (payment: Payment) => boolean;
};

/** The payments of an order with all their details, and what may still be changed. */
export function PaymentTable({ payments, ...actions }: PaymentActions & { payments: readonly Payment[] }) {
  return (
    <table className="data-table">
      <thead>
        <tr>
          <th>Date</th>
          <th className="amount">Amount</th>
          <th>Method</th>
          <th>Account</th>
          <th>Reference</th>
          <th>Notes</th>
          <th>
            <span className="sr-only">Actions</span>
          </th>
        </tr>
      </thead>
      <tbody>
        {payments.map((payment) => (
          <tr key={payment.id}>
            <td className="whitespace-nowrap">{formatDate(payment.paymentDate) || '—'}</td>
            <td className="amount font-medium">{formatMoney(payment.amount)}</td>
            <td>{labelOf(PAYMENT_METHODS, payment.method)}</td>
            <td>{payment.paymentAccount?.name || '—'}</td>
            <td className="break-all">{payment.referenceNumber || '—'}</td>
            <td className="whitespace-pre-line break-words">{payment.notes || '—'}</td>
            <td>
              <span className="flex justify-end gap-2">
                <PaymentButtons payment={payment} {...actions} />
              </span>
            </td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/** What accounts has verified only leaves by the hand of the owner. */
function PaymentButtons({ payment, ownerRights, onEdit, onDelete, isDeleting }: PaymentActions & { payment: Payment }) {
  // Deleting blocks both buttons of an open payment, so it can't be edited while it is on its way
  // out.
  const isBusy = isDeleting(payment);
  // Anything but 'VERIFIED' counts as open, a missing status included, and may be edited and
  // deleted without owner rights.
  if (payment.verificationStatus !== 'VERIFIED') {
    return (
      <>
        <Button small disabled={isBusy} onClick={() => onEdit(payment)}>
          ✏️ Edit
        </Button>
        <Button
          small
          tone="own"
          busy={isBusy}
          busyText="Delete"
          onClick={() => onDelete(payment)}
          className="border border-slate-300 bg-white text-red-700 hover:bg-red-50"
        >
          <Trash2 className="size-3.5" aria-hidden /> Delete
        </Button>
      </>
    );
  }
  // A verified payment has no Edit button for anyone. Without owner rights its cell stays empty.
  if (!ownerRights) return null;
  // This calls the same `onDelete` as the plain button. The stronger warning comes from
  // `deletionQuestion`, which looks at the status itself.
  return (
    <Button
      small
      tone="own"
      busy={isBusy}
      title="Verified payment — only delete if this is a genuine mistake"
      onClick={() => onDelete(payment)}
      className="border border-amber-300 bg-amber-50 text-amber-900 hover:bg-amber-100"
    >
      Delete (verified)
    </Button>
  );
}
