/*
 * Draws one item with its files and keeps no state: the files, the signs of work under way and the
 * actions all come from the parent. The button at the top is there at any stage, while those
 * beside each file depend on the stage of the item. Both kinds of upload button share one handler
 * and one busy flag, whereas deletion is tracked for each file.
 */
import { FileText, RefreshCw, Trash2, Upload } from 'lucide-react';
import type { DesignFile } from '#app/business/orders/orders.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import type { ItemWithFiles } from './items-of-row.ts';

/**
 * Given to both upload buttons so that their pickers offer the same. The endings are spelled out
 * because formats such as .cdr or .psd can't be relied on to count as images in a browser. The
 * line of accepted formats shown to the person is written by hand and has to be kept in step.
 */
const ACCEPTED = 'image/*,.pdf,.zip,.ai,.psd,.cdr,.eps,.svg';

type ItemFilesProps = {
  /** Its place in the order, from 1. */
  number: number;
  /**
   * May come from the list's row alone, in which case the name and the stage can be missing.
   */
  item: ItemWithFiles;
  /**
   * Holds for the whole item: during one upload the top button shows it and each Replace button is
   * disabled.
   */
  isUploading: boolean;
  onUpload: (file: File) => void;
  /**
   * A function, as the answer differs from file to file.
   */
  isDeleting: (file: DesignFile) => boolean;
  onDelete: (file: DesignFile) => void;
};

/** One item with its files. What is being printed keeps the files that it was begun with. */
export function ItemFiles({ number, item, isUploading, onUpload, isDeleting, onDelete }: ItemFilesProps) {
  // Null and missing both become an empty list, and then the heading and the list are left out
  // altogether.
  const files = item.designFiles ?? [];
  // An unknown stage counts as begun: if the row gave no stage, the buttons beside the files stay
  // away until the items are loaded.
  const canChange = item.itemProductionStage === 'NOT_PRINTED';
  // Takes the first file only, so [a.pdf, b.pdf] uploads a.pdf. An empty pick does nothing.
  const pick = ([file]: File[]) => file && onUpload(file);
  return (
    <section className="flex flex-col gap-2 rounded-lg border border-slate-200 p-3">
      <div className="flex flex-wrap items-center gap-2">
        <Badge tone="indigo">Item {number}</Badge>
        <h3 className="min-w-0 flex-1 break-words font-medium">{item.productName}</h3>
        <UploadButton small accept={ACCEPTED} onPick={pick} busy={isUploading} busyText="Uploading…">
          <Upload className="size-3.5" aria-hidden /> Upload File
        </UploadButton>
      </div>
      <p className="text-slate-500 text-xs">Accepted: PDF, AI, PSD, CDR, PNG, JPG, SVG, EPS, ZIP</p>
      {files.length > 0 && (
        <>
          <p className="font-medium text-slate-700 text-xs">Uploaded Files:</p>
          <ul className="flex flex-col divide-y divide-slate-100">
            {files.map((file) => (
              <li key={file.filename} className="flex flex-wrap items-center justify-end gap-2 py-1">
                <span className="flex min-w-0 flex-1 basis-40 items-center gap-2">
                  <FileText className="size-4 shrink-0 text-slate-500" aria-hidden />
                  <span className="truncate" title={file.originalName}>
                    {file.originalName}
                  </span>
                  <span className="shrink-0 text-slate-500 text-xs">{Math.round(file.size / 1024)}KB</span>
                </span>
                {canChange && (
                  <span className="flex gap-1">
                    <UploadButton small tone="quiet" accept={ACCEPTED} onPick={pick} disabled={isUploading}>
                      <RefreshCw className="size-3.5" aria-hidden /> Replace
                    </UploadButton>
                    <Button
                      small
                      tone="own"
                      busy={isDeleting(file)}
                      busyText="Delete"
                      onClick={() => onDelete(file)}
                      className="text-red-700 hover:bg-red-50"
                    >
                      <Trash2 className="size-3.5" aria-hidden /> Delete
                    </Button>
                  </span>
                )}
              </li>
            ))}
          </ul>
        </>
      )}
    </section>
  );
}
