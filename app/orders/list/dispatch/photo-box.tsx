/*
 * Shows one file of the dispatch form: a picker while the field is empty, else a preview with a
 * button that empties it. A picked file goes through `read`: it becomes a data URL, a PDF is
 * stored at once, and a picture is decoded, shrunk and then stored under the field that `kind`
 * names. A file that can't be read or shown ends in a message and leaves the form as it was. The
 * content itself is held by the parent's form.
 */
import { Trash2, Upload } from 'lucide-react';
import type { useBusy } from '#app/foundation/service/use-busy.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { readDataUrl } from '#app/foundation/ui/files/read-file.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { ChangeForm } from './use-dispatch-form.ts';

/**
 * The keys are also the names of the form fields that `change` writes and the keys under which
 * `reading` is busy, so one can't be renamed here alone.
 */
const KINDS = {
  productPhoto: {
    title: 'Product Photo',
    use: '(receipt, label & accounts)',
    accept: 'image/*',
    upload: 'Upload product photo',
    added: '✓ Photo added',
  },
  billPhoto: {
    title: 'Bill',
    use: '(visible to accounts)',
    accept: 'image/*,application/pdf',
    upload: 'Upload bill',
    added: '✓ Bill added',
  },
} as const;

type PhotoBoxProps = {
  kind: keyof typeof KINDS;
  /** A data URL, or an empty text. */
  file: string;
  change: ChangeForm;
  /** Runs while a chosen file is read. */
  reading: ReturnType<typeof useBusy>;
};

/** A file that goes along with the request. */
export function PhotoBox({ kind, file, change, reading }: PhotoBoxProps) {
  const { title, use, accept, upload, added } = KINDS[kind];
  const read = async (chosen: File) => {
    const content = await readDataUrl(chosen);
    if (content === null) return showMessage(`Could not read ${chosen.name}. Choose it again.`);
    // A PDF skips decoding and shrinking, which are made for pictures, and is stored exactly as it
    // was read.
    if (isPdf(content)) return change({ [kind]: content });
    // The loaded image serves twice: it shows that the browser can draw the file, and
    // `shrinkPhoto` takes its natural size and its pixels from it.
    const picture = await decode(content);
    if (!picture) return showMessage(`This browser can't show ${chosen.name}. Choose the picture as a JPEG or PNG.`);
    // Where that fails, the whole photo goes out, and only takes longer.
    const smaller = await import('./shrink-photo.ts')
      .then(({ shrinkPhoto }) => shrinkPhoto(content, picture))
      .catch(() => content);
    change({ [kind]: smaller });
  };
  return (
    <section className="flex min-w-0 flex-col gap-1">
      <h3 className="text-slate-600 text-xs phone:text-sm">
        <strong className="font-medium text-slate-700">{title}</strong> {use}
      </h3>
      {file ? (
        <div className="flex min-h-16 items-center gap-3 rounded-lg border border-emerald-200 bg-emerald-50 px-3 py-2">
          {isPdf(file) ? (
            <span className="grid size-12 shrink-0 place-items-center rounded bg-white font-semibold text-red-700 text-xs">
              PDF
            </span>
          ) : (
            <img src={file} alt="" className="size-12 shrink-0 rounded object-cover" />
          )}
          <span className="min-w-0 flex-1 text-emerald-800">{added}</span>
          <Button small tone="quiet" onClick={() => change({ [kind]: '' })}>
            <Trash2 className="size-3.5" aria-hidden /> Remove
          </Button>
        </div>
      ) : (
        <UploadButton
          accept={accept}
          tone="own"
          busy={reading.isBusy(kind)}
          onPick={([chosen]) => chosen && reading.run(kind, () => read(chosen))}
          className="min-h-16 border border-slate-300 border-dashed text-slate-700 hover:bg-slate-50"
        >
          <Upload className="size-4" aria-hidden /> {upload}
        </UploadButton>
      )}
    </section>
  );
}

const isPdf = (file: string) => file.startsWith('data:application/pdf');

/** Null for what the browser can't show, such as the HEIC pictures of some phones. */
function decode(picture: string): Promise<HTMLImageElement | null> {
  return new Promise((resolve) => {
    const image = new Image();
    image.onload = () => resolve(image);
    // A failure resolves as well, so `read` can answer null with a message and needs no catch.
    image.onerror = () => resolve(null);
    image.src = picture;
  });
}
