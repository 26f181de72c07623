import { Download, Eye } from 'lucide-react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadServicePdf } from './service-pdf.ts';
import type { PdfPreviewing } from './use-pdf-preview.tsx';

type PdfButtonsProps = {
  /** Tells this document from the others that can be previewed here. */
  id: string;
  /** Where the service makes it. */
  path: string;
  /** Stands over the preview: "Invoice QV/26-27/2142". */
  title: string;
  fileName: string;
  preview: PdfPreviewing;
  previewHint: string;
  downloadHint: string;
};

/** Opens a document of the service as pages, and saves it. */
export function PdfButtons({ id, path, title, fileName, preview, previewHint, downloadHint }: PdfButtonsProps) {
  const { run, isBusy } = useBusy();
  return (
    <>
      <Button
        small
        title={previewHint}
        busy={preview.isFetching(id)}
        busyText="…"
        onClick={() => preview.openPdfPreview(id, path, title, fileName)}
      >
        <Eye className="size-3.5" aria-hidden />
        Preview
      </Button>
      <Button
        small
        title={downloadHint}
        busy={isBusy('download')}
        busyText="…"
        onClick={() => run('download', () => downloadServicePdf(path, fileName))}
      >
        <Download className="size-3.5" aria-hidden />
        PDF
      </Button>
    </>
  );
}
