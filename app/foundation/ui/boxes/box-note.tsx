import { type RefObject, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { standBeside } from './stand-beside.ts';

type BoxNoteProps = { box: RefObject<HTMLElement | null>; children: string };

/** Says under a box why it doesn't take what is typed. It lies over the page, so that nothing moves. */
export function BoxNote({ box, children }: BoxNoteProps) {
  const note = useRef<HTMLParagraphElement>(null);
  useLayoutEffect(() => (note.current && box.current ? standBeside(note.current, box.current) : undefined), [box]);
  return createPortal(
    <p
      ref={note}
      role="alert"
      className="layer-select-sheet pointer-events-none fixed rounded-lg border border-red-200 bg-red-50 px-3 py-2 text-red-800 text-sm shadow-lg"
    >
      {children}
    </p>,
    document.body,
  );
}
