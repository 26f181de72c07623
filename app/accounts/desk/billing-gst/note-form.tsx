/*
 * Takes in a credit or debit note and sends it off. The boxes edit plain strings that start from
 * `NOTE_DEFAULTS`; `noteOf` turns them into a note, looking up the invoice or bill in the loaded
 * books to find the party. After a note is saved, the books are reloaded.
 */
import { NOTE_PARTY_TYPES, NOTE_TYPES } from '#app/business/books/notes.ts';
import { useSendNote } from '#app/business/books/use-send-entries.ts';
import { TextField } from '#app/foundation/ui/boxes/text-field.tsx';
import { ChoiceBox, choicesOf, NumberBox } from '#app/foundation/ui/forms/entry-boxes.tsx';
import { EntryForm } from '#app/foundation/ui/forms/entry-form.tsx';
import { NOTE_DEFAULTS, noteOf } from './entries.ts';
import type { Books } from './use-books.ts';

export function NoteForm({ books: { data, loads, reload } }: { books: Books }) {
  // Finds the party's name for a note that carries only ids: the customer of its invoice, else the
  // vendor of its bill, else an empty string where it refers to neither.
  const send = useSendNote(loads.notes, ({ invoiceId, purchaseBillId }) => {
    const invoice = data?.invoices?.find(({ id }) => id === invoiceId);
    const bill = data?.bills?.find(({ id }) => id === purchaseBillId);
    return invoice?.customerName ?? bill?.vendorName ?? '';
  });
  // A change of party type has to clear both references, because `noteOf` goes by the ids and not
  // by the type: with an invoice chosen and the type then set to vendor, the note would still
  // carry that invoice and its customer. Only the box for the present type is shown, so a leftover
  // id would be out of sight. Lists that haven't loaded count as empty, and a note without a
  // reference can be read all the same.
  return (
    <EntryForm
      title="Credit / Debit Note"
      defaults={NOTE_DEFAULTS}
      read={(note) => noteOf(note, data?.invoices ?? [], data?.bills ?? [])}
      missing="Enter note reason and amount"
      send={send}
      refused="Could not issue note"
      onSaved={reload}
      action="Issue Note"
    >
      {(note, change) => (
        <>
          <ChoiceBox
            label="Note Type"
            options={NOTE_TYPES}
            value={note.noteType}
            onChange={(noteType) => change({ noteType })}
          />
          <ChoiceBox
            label="Party Type"
            options={NOTE_PARTY_TYPES}
            value={note.partyType}
            onChange={(partyType) => change({ partyType, invoiceId: '', purchaseBillId: '' })}
          />
          {note.partyType === 'CUSTOMER' ? (
            <ChoiceBox
              className="col-span-2"
              label="Invoice reference"
              options={choicesOf(
                'Invoice reference',
                data?.invoices,
                ({ invoiceNumber, customerName }) => `${invoiceNumber} · ${customerName}`,
              )}
              value={note.invoiceId}
              onChange={(invoiceId) => change({ invoiceId })}
            />
          ) : (
            <ChoiceBox
              className="col-span-2"
              label="Purchase bill reference"
              options={choicesOf(
                'Purchase bill reference',
                data?.bills,
                ({ billNumber, vendorName }) => `${billNumber} · ${vendorName}`,
              )}
              value={note.purchaseBillId}
              onChange={(purchaseBillId) => change({ purchaseBillId })}
            />
          )}
          <TextField
            className="col-span-2"
            label="Reason"
            value={note.reason}
            onChange={(reason) => change({ reason })}
          />
          <NumberBox
            label="Taxable amount"
            value={note.taxableAmount}
            onChange={(taxableAmount) => change({ taxableAmount })}
          />
          <NumberBox label="GST %" value={note.gstRatePct} onChange={(gstRatePct) => change({ gstRatePct })} />
        </>
      )}
    </EntryForm>
  );
}
