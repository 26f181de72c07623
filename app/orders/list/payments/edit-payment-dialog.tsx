import { useState } from 'react';
import { request } from '#app/foundation/service/request.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { DateInput } from '#app/foundation/ui/date-input.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/number-input.tsx';
import type { Payment, PaymentAccount } from '#app/orders/records/orders.ts';
import { accountOptions } from '#app/orders/records/payment-accounts.ts';
import { PAYMENT_METHODS } from '#app/orders/records/vocabularies.ts';

type EditPaymentDialogProps = {
  payment: Payment;
  accounts: readonly PaymentAccount[];
  onClose: () => void;
  /** Closes the dialog as well. */
  onSaved: () => void;
};

/** Corrects a payment that accounts hasn't verified yet. */
export function EditPaymentDialog({ payment, accounts, onClose, onSaved }: EditPaymentDialogProps) {
  const [form, setForm] = useState(() => ({
    amount: String(Number(payment.amount) || ''),
    paymentDate: '',
    method: payment.method,
    // The payment only tells the name of its account.
    paymentAccountId: accounts.find(({ name }) => name === payment.paymentAccount?.name)?.id ?? '',
    referenceNumber: payment.referenceNumber ?? '',
    notes: payment.notes ?? '',
  }));
  const paymentDate = form.paymentDate || indiaDay(payment.paymentDate);
  const change = (part: Partial<typeof form>) => setForm((before) => ({ ...before, ...part }));

  const save = async () => {
    const amount = readNumber(form.amount);
    const problem = !amount ? 'Enter a valid amount' : !form.paymentAccountId && 'Select a payment account';
    if (problem) {
      showMessage(problem);
      return;
    }
    const answer = await request(`/accounts/payments/${encodeURIComponent(payment.id)}`, {
      method: 'PATCH',
      json: {
        amount,
        method: form.method,
        paymentAccountId: form.paymentAccountId,
        referenceNumber: changedText(form.referenceNumber, payment.referenceNumber),
        notes: changedText(form.notes, payment.notes),
        paymentDate: paymentDate || undefined,
      },
      on401: 'refuse',
    });
    if (answer.ok) onSaved();
    else showMessage(answer.message || 'Could not update payment');
  };

  return (
    <Dialog
      title="Edit Payment"
      onClose={onClose}
      keepOpen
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
      <div className="grid grid-cols-2 items-end gap-3">
        <Field label="Amount">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              step={0.01}
              value={form.amount}
              onChange={(_, amount) => change({ amount })}
            />
          )}
        </Field>
        <Field label="Payment Date">
          {(box) => (
            <DateInput
              {...box}
              className="field-box"
              value={paymentDate}
              onChange={({ target }) => change({ paymentDate: target.value })}
            />
          )}
        </Field>
      </div>
      <Field label="Method">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Method"
            options={PAYMENT_METHODS}
            value={form.method}
            onChange={(method) => change({ method })}
          />
        )}
      </Field>
      <Field label="Account">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Account"
            options={[{ value: '', label: 'Select account' }, ...accountOptions(accounts)]}
            value={form.paymentAccountId}
            onChange={(paymentAccountId) => change({ paymentAccountId })}
          />
        )}
      </Field>
      <Field label="UTR / Reference No">
        {(box) => (
          <input
            {...box}
            className="field-box"
            autoComplete="off"
            value={form.referenceNumber}
            onChange={({ target }) => change({ referenceNumber: target.value })}
          />
        )}
      </Field>
      <Field label="Notes">
        {(box) => (
          <textarea
            {...box}
            className="field-box"
            rows={2}
            value={form.notes}
            onChange={({ target }) => change({ notes: target.value })}
          />
        )}
      </Field>
    </Dialog>
  );
}

/** What is left out stays as it was stored, so a text that was emptied must be sent. */
function changedText(typed: string, stored: string | null | undefined): string | undefined {
  return typed.trim() || (stored ? '' : undefined);
}
