/*
 * Edits one payment of an order. `formOf` turns the payment into form values, `useEdit` holds what
 * is changed in them, and `find` and `write` tell it how to read the payment again and how to send
 * it. After a save, successful or not, the order is reloaded and the page is told.
 */
import { PaymentFields } from '#app/business/money/payment-fields.tsx';
import type { OrderListRow, Payment, PaymentAccount } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { orderPath, useReloadOrder } from '#app/orders/list/use-order-records.ts';
import { MissingAccounts } from './missing-accounts.tsx';
import { usePaymentAccounts } from './use-payment-accounts.ts';
import { readPayments, usePayments } from './use-payments.ts';

type EditPaymentDialogProps = {
  order: OrderListRow;
  payment: Payment;
  onClose: () => void;
  /** The payment has changed, or isn't as it was: reload the list. */
  onChanged: () => void;
};

/** Corrects a payment that accounts hasn't verified yet. */
export function EditPaymentDialog({ order, payment: opened, onClose, onChanged }: EditPaymentDialogProps) {
  const { load, accounts } = usePaymentAccounts();
  const reloadOrder = useReloadOrder();
  // The order's list may hold a newer copy than the one the dialog was opened with. That one
  // serves while the list isn't loaded or no longer has the payment.
  const payment = usePayments(order).data?.find(({ id }) => id === opened.id) ?? opened;
  const path = `/accounts/payments/${encodeURIComponent(payment.id)}`;
  const edit = useEdit(formOf(payment, accounts), {
    path: `${orderPath(order.id)}/payments`,
    // The list goes through the same `readPayments` and `formOf` as the payment on display, so
    // both have the same shape. A payment that is gone gives undefined.
    find: (payments: Payment[]) => {
      const latest = readPayments(payments).find(({ id }) => id === payment.id);
      return latest && formOf(latest, accounts);
    },
    // Method and account pass on in `whole`, the others are converted. A stored reference 'A1'
    // that was emptied goes out as '', but one that was never there as undefined.
    write: ({ amount, paymentDate, referenceNumber, notes, ...whole }) =>
      request(path, {
        method: 'PATCH',
        // What is left out stays as it was stored, so a text that was emptied must be sent.
        json: {
          ...whole,
          amount: readNumber(amount),
          paymentDate: paymentDate || undefined,
          referenceNumber: referenceNumber || (payment.referenceNumber ? '' : undefined),
          notes: notes || (payment.notes ? '' : undefined),
        },
        on401: 'refuse',
      }),
    on401: 'refuse',
  });
  const { form } = edit;

  const save = async () => {
    // `readNumber` giving null or 0 is refused alike. `problem` ends up false when both the amount
    // and the account are filled in.
    const problem = !readNumber(form.amount)
      ? 'Enter a valid amount'
      : !form.paymentAccountId && 'Select a payment account';
    if (problem) {
      showMessage(problem);
      return;
    }
    const answer = await edit.save();
    // Success closes the dialog before the reloads, so the person needn't wait for them. A failure
    // keeps it open, and the reloads run all the same, since the payment may no longer be as it
    // was.
    if (answer.ok) onClose();
    else showMessage(failureText(answer, 'Could not update payment'), { title: `Payment of ${order.orderNo}` });
    await reloadOrder(order.id);
    onChanged();
  };

  // Saving is barred while the first accounts are still on their way: until then `formOf` finds no
  // account and gives ''.
  return (
    <Dialog
      title="Edit Payment"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={!load.data && load.isReloading}>
            Save Changes
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {payment.paymentAccount?.name} · {formatMoney(payment.amount)}
      </p>
      <MissingAccounts />
      <PaymentFields
        payment={form}
        onChange={edit.change}
        methods={PAYMENT_METHODS}
        accounts={accounts}
        account={{ label: 'Account', placeholder: 'Account' }}
        notesRows={2}
      />
    </Dialog>
  );
}

/**
 * Amounts lose their trailing zeros: '500.00' becomes 500 and then '500', while 0 or something
 * unreadable becomes ''. An account whose name isn't found gives '', which `save` refuses until
 * one is selected.
 */
function formOf(payment: Payment, accounts: readonly PaymentAccount[]) {
  return {
    amount: String(Number(payment.amount) || ''),
    paymentDate: indiaDay(payment.paymentDate),
    method: payment.method,
    // The payment only tells the name of its account.
    paymentAccountId: accounts.find(({ name }) => name === payment.paymentAccount?.name)?.id ?? '',
    referenceNumber: payment.referenceNumber ?? '',
    notes: payment.notes ?? '',
  };
}
