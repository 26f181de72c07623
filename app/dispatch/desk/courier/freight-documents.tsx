/*
 * Collects the e-way bill number and two PDFs for a freight booking and keeps them in the card's
 * `documents`. A chosen file is checked, read and then stored by name and content. Reading runs
 * through `actions.send`, the same way a booking goes, so the two are kept in order.
 */
import { X } from 'lucide-react';
import type { FshipB2BDocs } from '#app/business/parcels/bookings.ts';
import { isFreight } from '#app/business/parcels/carriers.ts';
import type { DispatchCardProps } from '#app/dispatch/desk/card/dispatch-card.tsx';
import { DigitsInput } from '#app/foundation/ui/boxes/digits-input.tsx';
import { Field } from '#app/foundation/ui/field.tsx';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { readDataUrl } from '#app/foundation/ui/files/read-file.ts';
import { IconButton } from '#app/foundation/ui/icon-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { findPdfProblem } from './pdf.ts';

type FreightDocumentsProps = Pick<DispatchCardProps, 'order' | 'card' | 'actions' | 'isSending'>;

/** The papers that go along with freight; nothing for any other quote. */
export function FreightDocuments({ order, card, actions, isSending }: FreightDocumentsProps) {
  const { quotes, documents } = card.courier;
  // Papers already entered stay in the card when another quote is chosen. They are hidden here,
  // and `writeBooking` leaves them out for a rate that isn't freight.
  if (!quotes?.chosen || !isFreight(quotes.chosen.rateId)) return null;
  // Merges into the courier it is handed, not into the one from this render. A file is stored
  // after an await, and by then the `documents` seen here may be out of date.
  const change = (part: Partial<FshipB2BDocs>) =>
    actions.change(order.id, ({ courier }) => ({
      courier: { ...courier, documents: { ...courier.documents, ...part } },
    }));

  const choose = (key: 'invoicePdf' | 'ewayBillPdf', file: File | null) => {
    // Null comes from the remove button; clearing the key makes the box read "No PDF chosen"
    // again.
    if (!file) {
      change({ [key]: undefined });
      return;
    }
    // A refused file changes nothing, so a PDF attached earlier stays.
    const problem = findPdfProblem(file);
    if (problem) {
      showMessage(problem);
      return;
    }
    // The booking waits until the file is read, or would leave without it.
    actions.send(order.id, async () => {
      const base64 = await readDataUrl(file);
      // A failed read also leaves the earlier PDF in place.
      if (base64 === null) showMessage(`Could not read ${file.name}. Choose it again.`);
      else change({ [key]: { fileName: file.name, base64 } });
      // Reading a file books nothing, so `send` gets the same answer as when a booking never
      // started.
      return 'not sent';
    });
  };

  // Called as a plain function on purpose of identity: a component defined in here would be a new
  // type on each render, and React would mount its inputs afresh.
  const pdfBox = (key: 'invoicePdf' | 'ewayBillPdf', label: string) => {
    // Just the name and content are stored, so the chooser is given an object with the name in
    // place of a real file.
    const attached = documents[key];
    return (
      <Field label={label}>
        {({ id }) => (
          <div className="flex min-w-0 items-center gap-1">
            <FileChooser
              id={id}
              file={attached ? { name: attached.fileName } : null}
              onChange={(file) => choose(key, file)}
              accept="application/pdf,.pdf"
              buttonLabel="Choose PDF"
              emptyText="No PDF chosen"
              disabled={isSending}
            />
            {attached && (
              <IconButton label={`Remove ${label}`} disabled={isSending} onClick={() => choose(key, null)}>
                <X className="size-4" aria-hidden />
              </IconButton>
            )}
          </div>
        )}
      </Field>
    );
  };
  return (
    <section aria-label="Fship B2B documents" className="flex flex-col gap-3 rounded-lg bg-slate-50 p-3">
      <p className="text-slate-600">
        <strong className="font-semibold text-slate-900">Fship B2B documents </strong>
        (no invoice PDF chosen = a system dispatch invoice is attached automatically; an e-way bill is legally required
        for consignments over ₹50,000)
      </p>
      <div className="grid grid-cols-3 gap-3 phone:grid-cols-1">
        <Field label="E-way bill no.">
          {(box) => (
            <DigitsInput
              {...box}
              className="field-box"
              maxDigits={12}
              value={documents.ewayBillNumber}
              onChange={(ewayBillNumber) => change({ ewayBillNumber })}
            />
          )}
        </Field>
        {pdfBox('invoicePdf', 'Invoice PDF')}
        {pdfBox('ewayBillPdf', 'E-way bill PDF')}
      </div>
    </section>
  );
}
