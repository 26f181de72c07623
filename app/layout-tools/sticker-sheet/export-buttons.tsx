/*
 * Offers the sheet as a PDF to print or to download, and as a cut file when the layout has a
 * shape. Both PDF buttons share one path: the design files go through `findChanged`, the PDF is
 * built in a worker, the result goes to the printing or saving step, and then the parent is told.
 * The cut file needs no worker, since its commands arrive ready in `cuts`.
 */
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { downloadBlob } from '#app/foundation/ui/files/download.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { findChanged } from '#app/layout-tools/image-kit/changed-files.ts';
import { workBeside } from '#app/layout-tools/image-kit/work-beside.ts';
import { printPdf } from './print-pdf.ts';
import { cutFileName, designsOf, findObstacle, pdfName, type StickerSettings, type StickerSheet } from './sheet.ts';
import type { StickerWork } from './sticker-worker.ts';
import { toyocutFile } from './toyocut/cut-file.ts';

/**
 * The `new URL` with `import.meta.url` stays written out inside the `Worker` call, because
 * bundlers recognise that form and build the worker file from it.
 */
const inStickerWorker = workBeside<StickerWork>(
  () => new Worker(new URL('./sticker-worker.ts', import.meta.url), { type: 'module' }),
);

type ExportButtonsProps = {
  settings: StickerSettings;
  sheet: StickerSheet;
  /** What the plotter does for the sheet; empty where it has nothing to cut. */
  cuts: string;
  /**
   * Called after the PDF has been handed on; a stop at a changed file or a failed build does not
   * reach it.
   */
  onPdf: (sheet: StickerSheet) => void;
  onCutFile: (cuts: string) => void;
};

/** The ways out of the sheet generator. */
export function ExportButtons({ settings, sheet, cuts, onPdf, onCutFile }: ExportButtonsProps) {
  const { run, isBusy } = useBusy();
  // An empty text means that nothing stands in the way. Any other text disables both PDF buttons
  // and becomes their tooltip.
  const obstacle = findObstacle(sheet);
  // `key` decides which of the two buttons shows as busy, and `use` receives the finished PDF.
  const exportPdf = (key: 'print' | 'download', use: (pdf: Blob) => void) =>
    run(key, async () => {
      // Places count from 1 in the order of `designsOf`, so the file at index 0 is reported as
      // "Design 1".
      const changed = await findChanged(
        designsOf(sheet).map((file, index) => ({ file, place: `Design ${index + 1}` })),
      );
      if (changed) return showMessage(changed);
      try {
        // As `use` is called inside the `try`, an error it throws at once ends in the same message
        // as a failed build.
        use(await inStickerWorker('buildStickerPdf', sheet));
        onPdf(sheet);
      } catch (failure) {
        const title = pdfName(settings, sheet);
        await showMessage(`Could not make the PDF. ${(failure as Error).message}`, { title });
      }
    });

  // The button is disabled while `cuts` is empty, so there is something to cut whenever a click
  // leads here.
  const downloadCutFile = () => {
    const file = new Blob([toyocutFile(cuts)], { type: 'application/octet-stream' });
    downloadBlob(cutFileName(settings, sheet.main), file);
    onCutFile(cuts);
  };

  return (
    <div className="flex flex-wrap gap-2 phone:w-full phone:*:flex-1 phone:*:px-2">
      {sheet.shape && (
        <Button
          disabled={!cuts}
          title={
            cuts ? 'Download the Toyocut cut file (.plt) for the pendrive' : 'Enter a shape size that fits the sheet'
          }
          // A double click asks for one file.
          onClick={({ detail }) => detail < 2 && downloadCutFile()}
        >
          ✂ Cut File (.plt)
        </Button>
      )}
      <Button
        disabled={obstacle !== ''}
        busy={isBusy('print')}
        busyText="⏳ Preparing..."
        title={obstacle || 'Print the sheet directly'}
        onClick={() => exportPdf('print', printPdf)}
      >
        🖨 Print
      </Button>
      <Button
        tone="primary"
        disabled={obstacle !== ''}
        busy={isBusy('download')}
        busyText="⏳ Generating..."
        title={obstacle || 'Download the sheet PDF'}
        onClick={() => exportPdf('download', (pdf) => downloadBlob(pdfName(settings, sheet), pdf))}
      >
        ⬇ Download PDF
      </Button>
    </div>
  );
}
