/*
 * Records a new payment for one order. The typed text belongs to the page and arrives through
 * `form`, while method and account are local state and start empty each time the dialog mounts.
 * Saving turns the fields into a payment and hands it to `sendNew`, which gets the order's
 * payments to tell whether an earlier try has already been booked. The order and the page are then
 * refreshed, even when the answer is in doubt, but only a successful answer empties the text and
 * closes the dialog.
 */
import { CreditCard } from 'lucide-react';
import { useState } from 'react';
import { accountOptions, accountsForMethod } from '#app/business/money/payment-accounts.ts';
import type { OrderListRow, Payment } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import { useSendNew } from '#app/foundation/service/use-send-new.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { DateInput } from '#app/foundation/ui/boxes/date-input.tsx';
import { MobileSelect } from '#app/foundation/ui/boxes/mobile-select.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { useEntryDay } from '#app/foundation/ui/forms/use-today.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { isChanged } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { orderPath, useReloadOrder } from '#app/orders/list/use-order-records.ts';
import { MissingAccounts } from './missing-accounts.tsx';
import { usePaymentAccounts } from './use-payment-accounts.ts';
import { usePayments } from './use-payments.ts';
import type { useTypedPayment } from './use-typed-payment.ts';

/**
 * The empty value comes first because `method` starts as '', and the select needs an option that
 * matches it.
 */
const METHODS = [{ value: '', label: 'Select method...' }, ...PAYMENT_METHODS];

type AddPaymentDialogProps = {
  order: OrderListRow;
  /** What the page keeps of the form from one order to the next. */
  form: ReturnType<typeof useTypedPayment>;
  onClose: () => void;
  /** The payment is recorded, or may be: the page shows those of the order under it, and reloads the list. */
  onSaved: () => void;
};

export function AddPaymentDialog({ order, form, onClose, onSaved }: AddPaymentDialogProps) {
  const { typed, change, forget } = form;
  // Frozen at mount as the baseline for `isChanged`: text carried over from another order doesn't
  // count as begun here, only what changes from now on.
  const [opened] = useState(typed);
  const { load, accounts } = usePaymentAccounts();
  const [method, setMethod] = useState('');
  const entryDay = useEntryDay(method !== '' || isChanged(opened, typed));
  // A chosen day wins over the default. The default is never written into `typed`, so an untouched
  // date stays '' there and doesn't make the kept text count as changed.
  const paymentDate = typed.paymentDate || entryDay;
  const offered = accountsForMethod(accounts, method);
  /** Null until there is one to offer for the method: the accounts may come after the person has begun. */
  const [paymentAccountId, setPaymentAccountId] = useState<string | null>(null);
  // Setting state while rendering makes React render again at once, and the null check ends it
  // after one round. Only null asks for a default: a person who picks "Select account..." sets '',
  // which is left alone.
  if (paymentAccountId === null && offered[0]) setPaymentAccountId(offered[0].id);
  const reloadOrder = useReloadOrder();
  const { run, isBusy } = useLongRuns('payments');
  const payments = usePayments(order);
  // Money whose answer got lost isn't booked twice.
  const sendNew = useSendNew<Payment, Partial<Payment> & { paymentAccountId: string }>({
    list: payments,
    kept: { tries: form.tries, id: order.id },
    // The list doesn't tell the account by its id.
    isSent: (payment, { paymentAccountId: _, ...sent }) =>
      holdsSent({ ...payment, paymentDate: indiaDay(payment.paymentDate) }, sent),
  });

  // An account of the former method may not fit the new one, so null lets the next render take the
  // first account on offer. Cash hides the reference field, and its text is emptied too, since
  // `save` would otherwise send a reference that nobody can see.
  const chooseMethod = (chosen: string) => {
    setMethod(chosen);
    setPaymentAccountId(null);
    if (chosen === 'CASH') change({ referenceNumber: '' });
  };

  const save = async () => {
    const amount = readNumber(typed.amount);
    // `??` steps in only for null, so an account that was deselected ('') still fails the check
    // below. With null, the accounts are read again if they are old, and the first that fits the
    // method is used without being shown in the select first.
    const accountId = paymentAccountId ?? accountsForMethod((await load.reloadIfOld()).data ?? [], method)[0]?.id;
    if (amount === null || !method || !accountId) {
      showMessage('Please fill amount, payment method and account');
      return;
    }
    // A text of blanks only, such as '  ', trims to '' and becomes undefined, so it counts as not
    // given. `paymentDate` is the day on display, whether chosen or default.
    const payment = {
      amount,
      method,
      referenceNumber: typed.referenceNumber.trim() || undefined,
      notes: typed.notes.trim() || undefined,
      paymentDate,
      paymentAccountId: accountId,
    };
    const answer = await sendNew(payment, () =>
      request(`${orderPath(order.id)}/payments`, { json: payment, on401: 'refuse' }),
    );
    // In these three cases the payment is, or may be, on the server, so the lists are refreshed
    // before failure is looked at. Other failures leave them as they are. The reload of the order
    // isn't awaited and doesn't hold up the dialog.
    if (answer.ok || answer.arrived || answer.isLost) {
      reloadOrder(order.id);
      onSaved();
    }
    // The dialog stays open with its text, so that the person can try again.
    if (!answer.ok) {
      showMessage(failureText(answer, 'Failed'), { title: `Payment of ${order.orderNo}` });
      return;
    }
    // `typed` is the text as it was on submitting. If '500' was saved and the person has typed
    // '700' since, the amount differs and stays; the fields that still match are emptied.
    forget(typed);
    onClose();
  };

  // The Cancel button goes through `form.cancel`, while the dialog's own `onClose` just closes and
  // leaves the typed text with the page.
  return (
    <Dialog
      title="Add Payment"
      onClose={onClose}
      keepsText
      onSubmit={() => run(order.id, save)}
      busy={isBusy(order.id)}
      actions={
        <>
          <Button onClick={form.cancel}>Cancel</Button>
          <Button type="submit" tone="primary" busyText="Save Payment">
            <CreditCard className="size-4" aria-hidden /> Save Payment
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">
        {order.orderNo} — Balance: {formatMoney(order.balanceDue)}
      </p>
      <div className="grid grid-cols-2 items-end gap-3">
        <Field label="Payment Date" required>
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={paymentDate}
              onChange={({ target }) => change({ paymentDate: target.value })}
            />
          )}
        </Field>
        <Field label="Amount (₹)" required>
          {(box) => (
            <NumberInput
              {...box}
              // The date is right as a rule.
              data-first-field
              className="field-box"
              placeholder="0.00"
              value={typed.amount}
              onChange={(_, amount) => change({ amount })}
            />
          )}
        </Field>
      </div>
      <Field label="Payment Method" required>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Payment Method"
            options={METHODS}
            value={method}
            onChange={chooseMethod}
          />
        )}
      </Field>
      <MissingAccounts />
      <Field label="Received In Account" required>
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Received In Account"
            options={[
              { value: '', label: method ? 'Select account...' : 'Select payment method first' },
              ...accountOptions(offered),
            ]}
            value={paymentAccountId ?? ''}
            onChange={setPaymentAccountId}
          />
        )}
      </Field>
      {method !== 'CASH' && (
        <TextField
          label="Reference / UTR"
          placeholder="UTR / Cheque no."
          value={typed.referenceNumber}
          onChange={(referenceNumber) => change({ referenceNumber })}
        />
      )}
      <Field label="Notes">
        {(box) => (
          <textarea
            {...box}
            className="field-box"
            rows={2}
            value={typed.notes}
            onChange={({ target }) => change({ notes: target.value })}
          />
        )}
      </Field>
    </Dialog>
  );
}
