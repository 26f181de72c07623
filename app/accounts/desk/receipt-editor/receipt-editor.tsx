import { useState } from 'react';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { DESK_PAYMENT_METHODS, type ReceiptRow } from '#app/accounts/records/receipts.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { DateInput } from '#app/foundation/ui/date-input.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { MobileSelect } from '#app/foundation/ui/mobile-select.tsx';
import { NumberInput, readNumber } from '#app/foundation/ui/number-input.tsx';
import { accountOptions } from '#app/orders/records/payment-accounts.ts';
import { formOf, problemOf, type ReceiptForm } from './receipt-form.ts';
import type { ReceiptEditing } from './use-receipt-editing.ts';

type ReceiptEditorProps = { receipt: ReceiptRow; editing: ReceiptEditing; desk: Desk };

/** Corrects what a sales agent has recorded of a customer's payment. */
export function ReceiptEditor({ receipt, editing, desk }: ReceiptEditorProps) {
  const { id, orderNo, customerName } = receipt;
  const [form, setForm] = useState(() => formOf(receipt));
  const change = (part: Partial<ReceiptForm>) => setForm((before) => ({ ...before, ...part }));

  const send = async () => {
    const answer = await request(`/accounts/payments/${encodeURIComponent(id)}`, {
      method: 'PATCH',
      json: { ...form, amount: readNumber(form.amount) },
      on401: 'refuse',
    });
    if (!answer.ok) {
      showMessage(failureText(answer, 'Could not update receipt'));
      return;
    }
    editing.close();
    await Promise.all([desk.reloadOrders(), desk.reloadReceipts()]);
  };
  const save = async () => {
    const problem = problemOf(form);
    if (problem) showMessage(problem);
    else await editing.save(id, send);
  };

  return (
    <Dialog
      title="Edit Payment Receipt"
      onClose={editing.close}
      keepOpen
      busy={editing.isSaving(id)}
      onSubmit={save}
      actions={
        <>
          <Button onClick={editing.close}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save Changes
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">{`${orderNo} · ${customerName}`}</p>
      <div className="grid grid-cols-2 items-end gap-3">
        <Field label="Amount">
          {(box) => (
            <NumberInput
              {...box}
              className="field-box"
              signed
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
              value={form.paymentDate}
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
            options={DESK_PAYMENT_METHODS}
            value={form.method}
            onChange={(method) => change({ method })}
          />
        )}
      </Field>
      <Field label="Received In">
        {(box) => (
          <MobileSelect
            {...box}
            className="field-box"
            placeholder="Select account"
            options={[{ value: '', label: 'Select account' }, ...accountOptions(desk.accounts.data ?? [])]}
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
            rows={3}
            value={form.notes}
            onChange={({ target }) => change({ notes: target.value })}
          />
        )}
      </Field>
    </Dialog>
  );
}
