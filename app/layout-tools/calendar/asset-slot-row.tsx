/*
 * Shows one slot: its label and print size, the file in it, and buttons to upload, replace or
 * remove. It keeps no state and reports each wish to its parent. The file name steers most of it,
 * from the wording of the button to the line below.
 */
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import type { SlotNote } from './use-slot-notes.ts';

/**
 * The warning and the error come from the note of the slot, and each is shown only when it has
 * text.
 */
type AssetSlotRowProps = SlotNote & {
  label: string;
  /** In which the design prints. */
  sizeIn: string;
  /**
   * Missing while the slot is empty. The button then says Upload and not Replace, and there is
   * nothing to remove.
   */
  fileName?: string;
  /** Chosen, but not uploaded yet. */
  pending?: boolean;
  /**
   * Disables both buttons while other work is running.
   */
  busy: boolean;
  /**
   * Called with one file, and not at all when the picker returns none.
   */
  onPick: (file: File) => void;
  /**
   * Without it there is no Remove button, even for a slot with a file.
   */
  onRemove?: () => void;
};

/** The place of one design. */
export function AssetSlotRow(props: AssetSlotRowProps) {
  const { label, sizeIn, fileName, pending, warning, error, busy, onPick, onRemove } = props;
  return (
    <li aria-label={label} className="rounded-lg border border-slate-200 p-2">
      <div className="flex items-center gap-2">
        <div className="min-w-0 flex-1 text-xs">
          <p className="font-semibold text-slate-900">{label}</p>
          <p className="text-slate-500">{sizeIn}</p>
        </div>
        <UploadButton
          small
          accept="image/jpeg,image/png,image/webp"
          disabled={busy}
          onPick={([file]) => file && onPick(file)}
        >
          {fileName ? 'Replace' : 'Upload'}
        </UploadButton>
        {fileName && onRemove && (
          <Button small tone="quiet" disabled={busy} onClick={onRemove}>
            Remove
          </Button>
        )}
      </div>
      <p
        title={fileName}
        className={classNames('flex text-xs', fileName && !pending ? 'text-emerald-800' : 'text-slate-600')}
      >
        <span className="truncate">{fileName ? `${pending ? '⏳' : '✓'} ${fileName}` : 'Not uploaded'}</span>
        {pending && <span className="shrink-0 whitespace-pre"> (saves on Save)</span>}
      </p>
      {warning && <p className="mt-1 text-amber-800 text-xs">{warning}</p>}
      {error && (
        <p role="alert" className="mt-1 text-red-700 text-xs">
          {error}
        </p>
      )}
    </li>
  );
}
