import { Download, Eye, MessageSquareText, Send } from 'lucide-react';
import { downloadServicePdf } from '#app/billing/pdf/service-pdf.ts';
import type { PdfPreviewing } from '#app/billing/pdf/use-pdf-preview.tsx';
import type { Invoice } from '#app/billing/records/invoices.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { shareInvoice } from './share-invoice.ts';

type InvoiceActionsProps = {
  invoice: Invoice;
  preview: PdfPreviewing;
  onShared: () => void;
  onRemark: (invoice: Invoice) => void;
};

/** The buttons of one invoice. Each works for itself, whatever is on its way for the others. */
export function InvoiceActions({ invoice, preview, onShared, onRemark }: InvoiceActionsProps) {
  const { id, invoiceNumber, cancelled, cancellationReason } = invoice;
  const { run, isBusy } = useBusy();
  const path = `/billing/invoices/${encodeURIComponent(id)}/pdf`;
  const fileName = `Invoice_${invoiceNumber}.pdf`;
  return (
    <div className="flex flex-wrap gap-1.5">
      <Button
        small
        title="Preview invoice"
        busy={preview.isFetching(id)}
        busyText="…"
        onClick={() => preview.openPdfPreview(id, path, `Invoice ${invoiceNumber}`, fileName)}
      >
        <Eye className="size-3.5" aria-hidden />
        Preview
      </Button>
      <Button
        small
        title="Download PDF"
        busy={isBusy('download')}
        busyText="…"
        onClick={() => run('download', () => downloadServicePdf(path, fileName))}
      >
        <Download className="size-3.5" aria-hidden />
        PDF
      </Button>
      <Button
        small
        title="Share via WhatsApp"
        busy={isBusy('share')}
        busyText="…"
        onClick={() =>
          run('share', async () => {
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
