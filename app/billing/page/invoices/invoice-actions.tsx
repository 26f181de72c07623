/*
 * Draws the PDF, share and remark buttons of one invoice and leaves their work to others. A
 * sending runs through the parent's `share` under the id of the invoice, and the parent answers
 * with isShared for that same id. The state of a sending thus lives above the row, and goes on
 * when the row is no longer drawn.
 */
import { MessageSquareText, Send } from 'lucide-react';
import { PdfButtons } from '#app/billing/pdf/pdf-buttons.tsx';
import type { PdfPreviewing } from '#app/billing/pdf/use-pdf-preview.tsx';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { shareInvoice } from './share-invoice.ts';

type InvoiceActionsProps = {
  invoice: Invoice;
  preview: PdfPreviewing;
  /** Runs what sends it to its customer. */
  share: ReturnType<typeof useBusy>['run'];
  /**
   * True while the sending is on its way, not once it has arrived.
   */
  isShared: boolean;
  onShared: () => void;
  /**
   * Reached only from a cancelled invoice, as the others have no Remark button.
   */
  onRemark: (invoice: Invoice) => void;
};

/** The buttons of one invoice. Each works for itself, whatever is on its way for the others. */
export function InvoiceActions({ invoice, preview, share, isShared, onShared, onRemark }: InvoiceActionsProps) {
  const { id, invoiceNumber, cancelled, cancellationReason } = invoice;
  return (
    <div className="flex flex-wrap gap-1.5">
      <PdfButtons
        id={id}
        path={`/billing/invoices/${encodeURIComponent(id)}/pdf`}
        title={`Invoice ${invoiceNumber}`}
        fileName={`Invoice_${invoiceNumber}.pdf`}
        preview={preview}
        previewHint="Preview invoice"
        downloadHint="Download PDF"
      />
      <Button
        small
        title="Share via WhatsApp"
        busy={isShared}
        busyText="…"
        onClick={() =>
          share(id, async () => {
            // A plain refusal gives false and spares the reload. A lost answer gives true, since
            // the message may have gone out all the same and the status may be new.
            if (await shareInvoice(invoice)) onShared();
          })
        }
      >
        <Send className="size-3.5" aria-hidden />
        Share
      </Button>
      {cancelled && (
        <Button
          small
          title={
            cancellationReason ? `Cancellation remark: ${cancellationReason}` : 'Add the reason this bill was cancelled'
          }
          onClick={() => onRemark(invoice)}
        >
          <MessageSquareText className="size-3.5" aria-hidden />
          Remark
        </Button>
      )}
    </div>
  );
}
