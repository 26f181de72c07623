import { type ReactNode, useCallback, useRef, useState } from 'react';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { late } from '#app/foundation/ui/loading/late.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { useIsGone } from '#app/foundation/ui/page/use-is-gone.ts';
import type { PdfPreview } from './pdf-preview-dialog.tsx';
import { fetchServicePdf } from './service-pdf.ts';

const PdfPreviewDialog = late(async () => (await import('./pdf-preview-dialog.tsx')).PdfPreviewDialog);

export type PdfPreviewing = {
  /** Fetches a PDF of the service and shows it. `key` names its button. */
  openPdfPreview: (key: string, path: string, title: string, fileName: string) => void;
  isFetching: (key: string) => boolean;
  /** The open preview, for the end of the screen. */
  dialog: ReactNode;
};

export function usePdfPreview(): PdfPreviewing {
  const { run, isBusy } = useBusy();
  const [open, setOpen] = useState<{ press: number; preview: PdfPreview | null }>({ press: 0, preview: null });
  const lastPress = useRef(0);
  const isGone = useIsGone();

  const openPdfPreview: PdfPreviewing['openPdfPreview'] = useCallback(
    (key, path, title, fileName) =>
      run(key, async () => {
        const press = ++lastPress.current;
        const file = await fetchServicePdf(path);
        // Nobody waits for it any more.
        if (isGone()) return;
        if (!file) return showMessage(`Could not load ${title} preview`);
        // One that was asked for earlier never lies over a later one.
        setOpen((shown) => (shown.press > press ? shown : { press, preview: { title, fileName, file } }));
      }),
    [run, isGone],
  );

  return {
    openPdfPreview,
    isFetching: isBusy,
    dialog: open.preview && (
      <PdfPreviewDialog preview={open.preview} onClose={() => setOpen(({ press }) => ({ press, preview: null }))} />
    ),
  };
}
