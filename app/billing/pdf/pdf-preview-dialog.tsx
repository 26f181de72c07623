/*
 * Shows an already fetched PDF in a large dialog, with a button that saves the same blob.
 * usePdfPreview loads this module late and owns the open state; closing goes back to it through
 * `onClose`.
 */
import { Download } from 'lucide-react';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { PdfPagesView } from './pdf-pages-view.tsx';
import { toFileName } from './service-pdf.ts';

/**
 * `fileName` is kept as given and made fit for a device only on saving.
 */
export type PdfPreview = { title: string; fileName: string; file: Blob };

/** A PDF to look at, and to save without asking the service again. */
export function PdfPreviewDialog({ preview, onClose }: { preview: PdfPreview; onClose: () => void }) {
  const { title, fileName, file } = preview;
  return (
    <Dialog
      title={title}
      titleAction={
        <Button small onClick={() => downloadBlob(toFileName(fileName), file)}>
          <Download className="size-4" aria-hidden />
          Download
        </Button>
      }
      width="large"
      onClose={onClose}
    >
      <PdfPagesView file={file} />
    </Dialog>
  );
}
