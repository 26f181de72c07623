import { useState } from 'react';
import { PaymentFields } from '#app/business/money/payment-fields.tsx';
import type { Payment } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { readNumber } from '#app/foundation/ui/number-input.tsx';
import { MissingAccounts } from './missing-accounts.tsx';
import { usePaymentAccounts } from './use-payment-accounts.ts';

type EditPaymentDialogProps = {
  payment: Payment;
  onClose: () => void;
  /** Closes the dialog as well. */
  onSaved: () => void;
};

/** Corrects a payment that accounts hasn't verified yet. */
export function EditPaymentDialog({ payment, onClose, onSaved }: EditPaymentDialogProps) {
  const { accounts } = usePaymentAccounts();
  const [form, setForm] = useState(() => ({
    amount: String(Number(payment.amount) || ''),
    paymentDate: '',
    method: payment.method,
    /** Null until another is chosen. */
    paymentAccountId: null as string | null,
    referenceNumber: payment.referenceNumber ?? '',
    notes: payment.notes ?? '',
  }));
  // The payment only tells the name of its account.
  const ownAccount = accounts.find(({ name }) => name === payment.paymentAccount?.name);
  const paymentAccountId = form.paymentAccountId ?? ownAccount?.id ?? '';
  const paymentDate = form.paymentDate || indiaDay(payment.paymentDate);
  const change = (part: Partial<typeof form>) => setForm((before) => ({ ...before, ...part }));

  const save = async () => {
    const amount = readNumber(form.amount);
    const problem = !amount ? 'Enter a valid amount' : !paymentAccountId && 'Select a payment account';
    if (problem) {
      showMessage(problem);
      return;
    }
    const answer = await request(`/accounts/payments/${encodeURIComponent(payment.id)}`, {
      method: 'PATCH',
      json: {
        amount,
        method: form.method,
        paymentAccountId,
        referenceNumber: changedText(form.referenceNumber, payment.referenceNumber),
        notes: changedText(form.notes, payment.notes),
        paymentDate: paymentDate || undefined,
      },
      on401: 'refuse',
    });
    if (answer.ok) onSaved();
    else showMessage(failureText(answer, 'Could not update payment'));
  };

  return (
    <Dialog
      title="Edit Payment"
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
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
        payment={{ ...form, paymentDate, paymentAccountId }}
        onChange={change}
        methods={PAYMENT_METHODS}
        accounts={accounts}
        account={{ label: 'Account', placeholder: 'Account' }}
        notesRows={2}
      />
    </Dialog>
  );
}

/** What is left out stays as it was stored, so a text that was emptied must be sent. */
function changedText(typed: string, stored: string | null | undefined): string | undefined {
  return typed.trim() || (stored ? '' : undefined);
}
