/*
 * Shows one large button that takes an image either through a hidden file input or by a drop on
 * it. Both ways end in the same check, which passes the file on to the parent. The chosen design
 * is held by the parent; the component itself remembers just whether something is being dragged
 * over it.
 */
import { useRef, useState } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Thumbnail } from './thumbnail.tsx';

type DesignBoxProps = { design: File | null; onChange: (design: File) => void };

/** Takes the design that fills the sheet, by a press or dropped. */
export function DesignBox({ design, onChange }: DesignBoxProps) {
  const picker = useRef<HTMLInputElement>(null);
  const [isOver, setIsOver] = useState(false);
  // Looks at the first file alone: when a PDF and then a PNG are dropped together, nothing
  // changes. A drop without files, such as dragged text, is ignored too.
  const take = (files: FileList | null) => {
    const file = files?.[0];
    if (file?.type.startsWith('image/')) onChange(file);
  };
  return (
    <>
      <button
        type="button"
        onClick={() => picker.current?.click()}
        onDragOver={(event) => {
          // Without this the browser does not accept the button as a drop target, and no drop
          // event follows.
          event.preventDefault();
          setIsOver(true);
        }}
        onDragLeave={() => setIsOver(false)}
        onDrop={(event) => {
          // Keeps the browser from opening the dropped file in place of the page.
          event.preventDefault();
          setIsOver(false);
          take(event.dataTransfer.files);
        }}
        className={classNames(
          'flex min-h-24 w-full items-center gap-3 rounded-xl border-2 border-dashed p-3 text-left',
          isOver ? 'border-brand bg-red-50' : 'border-slate-300 bg-white hover:border-slate-400',
        )}
      >
        {design ? (
          <>
            <span className="size-16 shrink-0">
              <Thumbnail file={design} />
            </span>
            <span className="min-w-0">
              <span className="block truncate font-medium" title={design.name}>
                {design.name}
              </span>
              <span className="text-slate-500 text-xs">Click to replace</span>
            </span>
          </>
        ) : (
          <span className="w-full text-center">
            <span className="block font-medium">Drop design image / click</span>
            <span className="text-slate-500 text-xs">PNG · JPG · WEBP</span>
          </span>
        )}
      </button>
      <input
        ref={picker}
        type="file"
        accept="image/*"
        aria-label="Design image"
        hidden
        onChange={({ target }) => {
          take(target.files);
          // An emptied picker reports the same file again.
          target.value = '';
        }}
      />
    </>
  );
}
