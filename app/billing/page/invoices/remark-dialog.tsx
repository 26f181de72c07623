/*
 * Lets a person write or change the reason for which an invoice was cancelled. Saving trims the
 * text, refuses an empty one, and gives the rest to sendValue together with a way to look up the
 * remark as it stands now. There are three ends: stored and closed, failed with a message in the
 * open dialog, or no answer to show, after which the list is loaded again.
 */
import { useState } from 'react';
import type { Invoice } from '#app/business/books/invoices.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { sendValue } from '#app/foundation/ui/forms/send-value.ts';
import { useFailure } from '#app/foundation/ui/messages/use-failure.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { readAnew } from './read-anew.ts';

/**
 * The box takes no more than this, and the hint counts against it: 12 characters read 12/250.
 * Spaces at the ends count here, though saving cuts them off.
 */
const MAX_LENGTH = 250;

type RemarkDialogProps = {
  invoice: Invoice;
  onClose: () => void;
  /** Shows the remark that a colleague has written meanwhile. */
  reload: () => unknown;
  /** Gets the remark as the service has stored it. */
  onSaved: (remark: string) => void;
};

/** Why a bill was cancelled. */
export function RemarkDialog({ invoice, onClose, reload, onSaved }: RemarkDialogProps) {
  // Taken from the invoice once, on opening. A later change of the prop doesn't overwrite what is
  // being typed.
  const [text, setText] = useState(invoice.cancellationReason);
  const failure = useFailure();
  const title = `Cancellation remark — Invoice ${invoice.invoiceNumber}`;

  const save = async () => {
    const remark = text.trim();
    // Told at each try and not only when the remark is missing, so that the message of an earlier
    // try doesn't stay.
    failure.tell(title, remark ? '' : 'Enter the reason for cancelling this bill.');
    if (!remark) return;
    const path = `/billing/invoices/${encodeURIComponent(invoice.id)}/cancellation-remark`;
    // Gets both the remark seen on opening and the one to be stored, so that what a colleague
    // wrote in between can be told from either.
    const answer = await sendValue({
      load: { reload: () => readAnew(invoice) },
      // readAnew searches by invoice number, and a search can bring other invoices too, so the
      // right one is picked by its id.
      find: (invoices) => invoices.find(({ id }) => id === invoice.id)?.cancellationReason,
      seen: [invoice.cancellationReason],
      own: remark,
      what: 'the remark',
      // The options are spread last, so that what sendValue asks for wins over what is set here.
      send: (options) =>
        sendChoice<{ cancellationReason?: string } | null>(path, { json: { remark }, on401: 'refuse', ...options }),
    });
    if (answer?.ok) {
      // The wording of the service comes first, and the trimmed text stands in when the answer has
      // none.
      onSaved(answer.body?.cancellationReason ?? remark);
      onClose();
    } else if (answer) {
      // Used only when the answer brings no message of its own. A status of null means that no
      // response came.
      const otherwise =
        answer.status === null ? 'Could not reach the server. Try again.' : 'Could not save the remark.';
      failure.tell(title, answer.message || otherwise);
    } else {
      // Neither stored nor failed: the dialog stays open with the typed text while the list behind
      // it is loaded anew.
      reload();
    }
  };

  return (
    <Dialog
      title={title}
      onClose={onClose}
      onSubmit={save}
      actions={
        <>
          <Button onClick={onClose}>Cancel</Button>
          <Button type="submit" tone="primary">
            Save
          </Button>
        </>
      }
    >
      <Field
        label="Why was this bill cancelled? Printed on the Cancelled Invoice PDF."
        hint={`${text.length}/${MAX_LENGTH}`}
      >
        {(box) => (
          <textarea
            {...box}
            className="field-box"
            rows={4}
            maxLength={MAX_LENGTH}
            placeholder="e.g. Customer cancelled the order before printing"
            aria-invalid={failure.text ? true : undefined}
            value={text}
            onChange={({ target }) => setText(target.value)}
          />
        )}
      </Field>
      {failure.text && (
        <p role="alert" className="text-red-700">
          {failure.text}
        </p>
      )}
    </Dialog>
  );
}
