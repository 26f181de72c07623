/*
 * Shows the payments of one order, as a table with buttons or as plain lines on a card. Editing is
 * handed to the page through `onEdit`, while deletion is carried out here: a question, a check
 * against the latest data, the request, and then a reload of the order followed by the page. The
 * payments come from the shared `usePayments`, so this list and the dialogs work on the same
 * records.
 */
import { LoaderCircle } from 'lucide-react';
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { labelOf } from '#app/foundation/text/lists.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { checkRows } from '#app/foundation/ui/forms/decide-row.ts';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { showOpened } from '#app/orders/list/rows/show-opened.ts';
import { useReloadOrder } from '#app/orders/list/use-order-records.ts';
import { PaymentTable } from './payment-table.tsx';
import { deletionQuestion } from './payment-texts.ts';
import { usePayments } from './use-payments.ts';

type PaymentHistoryProps = {
  order: OrderListRow;
  /** Lets the person delete payments that accounts has verified. */
  ownerRights: boolean;
  /** The page holds the dialog: a row is drawn anew when a tablet is turned. */
  onEdit: (payment: Payment) => void;
  /** A payment was deleted, and the order's sums have changed. */
  onChanged: () => void;
  /** Cards only list the payments. */
  layout: 'table' | 'card';
};

/** The payments of an order, with what may still be changed. They open under its row. */
export function PaymentHistory({ order, ownerRights, onEdit, onChanged, layout }: PaymentHistoryProps) {
  const payments = usePayments(order);
  const reloadOrder = useReloadOrder();
  // Keyed by payment below, so that only the row being deleted shows as busy.
  const { run, isBusy } = useBusy();

  // The order's own records are awaited first, and the page is told afterwards.
  const showChange = async () => {
    await reloadOrder(order.id);
    onChanged();
  };
  const remove = async (payment: Payment) => {
    // Declining ends it here, before anything is read or sent.
    if (!(await askQuestion(deletionQuestion(payment), { yes: 'Delete', danger: true }))) return;
    const title = `Payment of ${order.orderNo}`;
    // Accounts may have verified it since.
    if (!(await checkRows([payment], payments, paymentState, () => title)).stand) return;
    // Reached only if the payment still stands as the person saw it, judged by `paymentState`.
    const answer = await request(`/accounts/payments/${encodeURIComponent(payment.id)}`, {
      method: 'DELETE',
      on401: 'refuse',
      // Whether the deletion took effect is read from the list itself: it is loaded again, and the
      // payment's id must be missing from it.
      wasDone: async () => hasGone(await payments.reload(), payment.id),
    });
    if (!answer.ok) showMessage(failureText(answer, 'Could not delete payment'), { title });
    // After a refusal too: accounts may have verified it, or a colleague deleted it.
    await showChange();
  };

  if (payments.isLoading) {
    return <LoaderCircle className="mx-auto my-2 size-5 animate-spin text-slate-500" aria-label="Loading" />;
  }
  // After a failed load `data` is undefined and `list` is empty. The sentence about no payments
  // therefore tests `data` itself, so that a failure isn't presented as an order without payments.
  const list = payments.data ?? [];
  return (
    <div ref={showOpened} className="flex flex-col gap-2">
      <FailedLoad loads={{ 'the payments': payments }} />
      {payments.data?.length === 0 && <p className="text-slate-600">No payments recorded yet.</p>}
      {list.length > 0 && layout === 'card' && <PaymentLines payments={list} />}
      {list.length > 0 && layout === 'table' && (
        <PaymentTable
          payments={list}
          ownerRights={ownerRights}
          onEdit={onEdit}
          onDelete={(payment) => run(payment.id, () => remove(payment))}
          isDeleting={({ id }) => isBusy(id)}
        />
      )}
    </div>
  );
}

/**
 * What `checkRows` gets to compare, under names a person can read. Any status other than
 * 'VERIFIED' counts as not verified, so a move between two such statuses makes no difference here.
 */
function paymentState({ amount, verificationStatus }: Payment) {
  return { Amount: formatMoney(amount), Verified: verificationStatus === 'VERIFIED' };
}

/**
 * The short form for cards, without account, reference, notes or buttons. A date that formats to
 * nothing shows as a dash.
 */
function PaymentLines({ payments }: { payments: readonly Payment[] }) {
  return (
    <ul className="flex flex-col gap-1">
      {payments.map(({ id, paymentDate, method, amount }) => (
        <li key={id} className="flex items-baseline justify-between gap-3">
          <span className="min-w-0 text-slate-600">
            {formatDate(paymentDate) || '—'} · {labelOf(PAYMENT_METHODS, method)}
          </span>
          <span className="font-medium text-slate-900 tabular-nums">{formatMoney(amount)}</span>
        </li>
      ))}
    </ul>
  );
}
