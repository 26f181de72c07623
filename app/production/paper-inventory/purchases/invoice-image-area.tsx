/*
 * Offers a large button for choosing the picture of an invoice and shows the chosen one in it. The
 * hidden file input and the drop handler both end in take, which passes the file to onChoose. The
 * picture and the state of its reading come back from the caller as image; the area itself
 * remembers only whether something is being dragged over it.
 */
import { ImageUp, LoaderCircle } from 'lucide-react';
import { type DragEvent, useId, useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { useIsOnItsWay } from '#app/foundation/ui/form.tsx';
import type { InvoiceImage } from './use-invoice-reading.ts';

type InvoiceImageAreaProps = {
  image: InvoiceImage | null;
  /** The order is stored already. */
  isEdit: boolean;
  onChoose: (file: File) => void;
};

/** Takes the picture of an invoice, by a press or dropped onto it. */
export function InvoiceImageArea({ image, isEdit, onChoose }: InvoiceImageAreaProps) {
  // The input is hidden, so the button opens the file picker through this ref.
  const input = useRef<HTMLInputElement>(null);
  const [isOver, setIsOver] = useState(false);
  const isSaving = useIsOnItsWay();
  // Ties the caption to the button as its description; the button's name still comes from the text
  // inside it.
  const labelId = useId();

  const take = (file: File | undefined) => {
    // The file is undefined when the list is empty, as after dragging plain text. While the form
    // is on its way a file is dropped without a word, so the picture cannot change under an order
    // that is being saved.
    if (file && !isSaving) onChoose(file);
  };
  const drop = (event: DragEvent) => {
    setIsOver(false);
    take(event.dataTransfer.files[0]);
  };

  return (
    <div className="flex flex-col gap-1">
      <span id={labelId} className="font-medium text-slate-700 text-xs phone:text-sm">
        Invoice Image (AI Auto-Fill)
      </span>
      <input
        ref={input}
        type="file"
        accept="image/*"
        hidden
        onChange={({ target }) => {
          // The file has to be taken out before the value is cleared, since clearing empties the
          // input's list. Without the clearing, choosing the same file a second time would fire no
          // change event.
          const file = target.files?.[0];
          target.value = '';
          take(file);
        }}
      />
      <button
        type="button"
        aria-describedby={labelId}
        onClick={() => input.current?.click()}
        onDragOver={() => setIsOver(true)}
        onDragLeave={() => setIsOver(false)}
        onDrop={drop}
        className={classNames(
          'flex min-h-24 items-center justify-center gap-4 rounded-xl border-2 border-dashed px-4 py-3 text-slate-600',
          isOver ? 'border-slate-500 bg-slate-100' : 'border-slate-300 bg-slate-50 hover:border-slate-400',
        )}
      >
        {image ? <ChosenImage image={image} /> : <Invitation isEdit={isEdit} />}
      </button>
    </div>
  );
}

/**
 * An order that is stored already has items, so there the text speaks of extracting them again;
 * nothing else differs.
 */
function Invitation({ isEdit }: { isEdit: boolean }) {
  return (
    <>
      <ImageUp className="size-6 shrink-0 text-slate-500" aria-hidden />
      <span className="flex flex-col text-left">
        <strong className="font-medium text-slate-900">
          {isEdit ? 'Upload new invoice to re-extract items' : 'Drop or click to upload invoice'}
        </strong>
        <span className="text-xs">JPG, PNG, WebP up to 20MB</span>
      </span>
    </>
  );
}

/**
 * Only 'reading' and 'found' have a message of their own. In any other state the picture stands
 * with just the hint to replace it. The status role lets screen readers announce the message when
 * it changes.
 */
function ChosenImage({ image: { file, url, state } }: { image: InvoiceImage }) {
  return (
    <>
      <img
        src={url}
        alt={file.name}
        className="max-h-32 min-w-0 max-w-1/2 rounded-lg border border-slate-200 bg-white"
      />
      <span className="flex flex-col text-left" role="status">
        {state === 'reading' && (
          <span className="flex items-center gap-2 font-medium text-slate-900">
            <LoaderCircle className="size-4 animate-spin" aria-hidden /> Extracting invoice data...
          </span>
        )}
        {state === 'found' && <span className="font-medium text-emerald-800">Items extracted! Review below.</span>}
        <span className="text-xs">Click to replace</span>
      </span>
    </>
  );
}
