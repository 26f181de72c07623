/*
 * Shows a receipt's values in a dialog, with the typed ones laid over them, and sends the
 * corrected whole to the service. Submitting runs `save`, which stops at the first problem and
 * otherwise hands `send` to `editing.save` under the receipt's id. `send` gives `saveWhole` the
 * values from before, the edited ones, a way to read the latest and a way to write. Orders and
 * receipts are reloaded afterwards, whether the answer was good or bad.
 */
import { useState } from 'react';
import { subjectOf } from '#app/accounts/desk/reason-dialog.tsx';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import { NoAccounts } from '#app/business/money/no-accounts.tsx';
import { PaymentFields, type PaymentForm } from '#app/business/money/payment-fields.tsx';
import { DESK_PAYMENT_METHODS, type ReceiptRow, readReceiptRow } from '#app/business/money/receipts.ts';
import { failureText, request } from '#app/foundation/service/request.ts';
import { saveWhole } from '#app/foundation/service/save-whole.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { formOf, problemOf } from './receipt-form.ts';
import type { ReceiptEditing } from './use-receipt-editing.ts';

type ReceiptEditorProps = { receipt: ReceiptRow; editing: ReceiptEditing; desk: Desk };

/** Corrects what a sales agent has recorded of a customer's payment. */
export function ReceiptEditor({ receipt, editing, desk }: ReceiptEditorProps) {
  const { id } = receipt;
  const { accounts } = desk;
  // Holds only the boxes that were changed. The others still follow the receipt and the accounts,
  // so an account that could not be found at first is filled in later, unless one has been chosen
  // by then.
  const [typed, setTyped] = useState<Partial<PaymentForm>>({});
  // What is known only by its name finds its account once they have come.
  const form = { ...formOf(receipt, accounts.data), ...typed };

  const send = async () => {
    // Uses the same accounts as `form`, so an account found by its name is the same in both and
    // doesn't look like an edit.
    const before = formOf(receipt, accounts.data);
    const answer = await saveWhole<ReceiptRow[], PaymentForm>({
      path: '/accounts/pending-payments',
      accept: (rows) => {
        // The path answers with the whole list, so the receipt is picked out by its id. If it is
        // no longer there, `before` stands in for the latest values.
        const latest = asList(rows).find((row) => row.id === id);
        return latest ? formOf(readReceiptRow(latest), accounts.data) : before;
      },
      before,
      edited: form,
      // The form keeps the amount as text, so it is taken out and sent as a number: "500" goes out
      // as 500.
      write: ({ amount, ...whole }) =>
        request(`/accounts/payments/${encodeURIComponent(id)}`, {
          method: 'PATCH',
          json: { ...whole, amount: readNumber(amount) },
          on401: 'refuse',
        }),
      on401: 'refuse',
    });
    // Only success closes the dialog. After a failure it stays open with what was typed, so that
    // nothing has to be entered again.
    if (answer.ok) editing.close();
    else showMessage(failureText(answer, 'Could not update receipt'), { title: `Receipt of ${receipt.orderNo}` });
    // Someone else may have verified it, and without an answer it may be saved.
    await Promise.all([desk.reloadOrders(), desk.reloadReceipts()]);
  };
  const save = async () => {
    // `send` checks nothing itself, so the form has to pass here before the write starts.
    const problem = problemOf(form);
    if (problem) showMessage(problem);
    else await editing.save(id, send);
  };

  return (
    <Dialog
      title="Edit Payment Receipt"
      onClose={editing.close}
      busy={editing.isSaving(id)}
      onSubmit={save}
      actions={
        <>
          <Button onClick={editing.close}>Cancel</Button>
          <Button type="submit" tone="primary" disabled={!accounts.data}>
            Save Changes
          </Button>
        </>
      }
    >
      <p className="break-words text-slate-600">{subjectOf(receipt)}</p>
      {!accounts.data && <FailedLoad loads={{ 'the payment accounts': accounts }} />}
      <NoAccounts accounts={accounts} />
      <PaymentFields
        payment={form}
        onChange={(part) => setTyped((before) => ({ ...before, ...part }))}
        methods={DESK_PAYMENT_METHODS}
        accounts={accounts.data ?? []}
        account={{ label: 'Received In', placeholder: 'Select account' }}
        signed
        notesRows={3}
      />
    </Dialog>
  );
}
