/*
 * Draws one button for each kind of download. The label is also the key under which `run` and
 * `isBusy` know the press, so the labels must differ.
 */
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { missWriter } from '#app/foundation/ui/files/download.ts';
import { type SheetToSave, savePdf, saveWorkbook } from './download-sheet.ts';

const DOWNLOADS = [
  { label: 'Download PDF', save: savePdf },
  { label: 'Download Excel', save: saveWorkbook },
] as const;

/** Saves the open sheet on the device, with the columns that are on the screen. */
export function DownloadButtons(shown: SheetToSave) {
  const { run, isBusy } = useBusy();
  return DOWNLOADS.map(({ label, save }) => (
    <Button
      key={label}
      busy={isBusy(label)}
      onClick={() =>
        run(label, async () => {
          // Catches a writer that can't be loaded as well as a failure while the sheet is written;
          // both are logged and then left to `missWriter`, and neither reaches `run`.
          try {
            await save(shown);
          } catch (failure) {
            console.error(`${label} failed`, failure);
            await missWriter();
          }
        })
      }
    >
      {label}
    </Button>
  ));
}
