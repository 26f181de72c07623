/*
 * Hands a PDF and an empty div to `drawPages` and turns the outcome into a loading, ready or error
 * view. Another file or an unmount aborts the running drawing, whose late outcome then changes no
 * state.
 */
import { useEffect, useRef, useState } from 'react';
import { Loading } from '#app/foundation/ui/loading/loading.tsx';
import { drawPages } from './draw-pages.ts';

/** Every page of a PDF, one below the other. Also phones show it, which have no viewer within a page. */
export function PdfPages({ file }: { file: Blob }) {
  const pages = useRef<HTMLDivElement>(null);
  const [state, setState] = useState<'loading' | 'ready' | 'error'>('loading');

  useEffect(() => {
    const container = pages.current;
    if (!container) return;
    const drawing = new AbortController();
    // The canvases are appended past React, which therefore won't remove them when the file
    // changes.
    container.replaceChildren();
    setState('loading');
    drawPages(file, container, drawing.signal).then(
      () => !drawing.signal.aborted && setState('ready'),
      (failure) => {
        // An abort destroys a document that is still opening, and that may reject too; it is no
        // failure to show.
        if (drawing.signal.aborted) return;
        console.error('PDF preview failed:', failure);
        setState('error');
      },
    );
    return () => drawing.abort();
  }, [file]);

  return (
    <>
      {state === 'loading' && <Loading />}
      {state === 'error' && (
        <p role="alert" className="py-16 text-center text-slate-600">
          Could not display the preview. Use Download instead.
        </p>
      )}
      <div ref={pages} className="flex flex-col gap-3" />
    </>
  );
}
