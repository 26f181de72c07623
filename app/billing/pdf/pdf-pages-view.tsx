import { useEffect, useRef, useState } from 'react';
import { Loading } from '#app/foundation/ui/loading.tsx';
import { drawPages } from './draw-pages.ts';

/** Every page of a PDF, one below the other. */
export function PdfPagesView({ file }: { file: Blob }) {
  const view = useRef<HTMLElement>(null);
  const pages = useRef<HTMLDivElement>(null);
  const [state, setState] = useState<'loading' | 'ready' | 'error'>('loading');

  // The arrow keys scroll what has the focus.
  useEffect(() => view.current?.focus({ preventScroll: true }), []);

  useEffect(() => {
    const container = pages.current;
    if (!container) return;
    const drawing = new AbortController();
    container.replaceChildren();
    setState('loading');
    drawPages(file, container, drawing.signal).then(
      () => !drawing.signal.aborted && setState('ready'),
      (failure) => {
        if (drawing.signal.aborted) return;
        console.error('PDF preview failed:', failure);
        setState('error');
      },
    );
    return () => drawing.abort();
  }, [file]);

  return (
    // As high as the dialog can be, so that it doesn't grow while the pages come.
    <section
      ref={view}
      aria-label="Pages"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: there is nothing else in it that could have the focus.
      tabIndex={0}
      className="-mx-5 -mb-5 min-h-[90dvh] bg-slate-100 p-4 -outline-offset-2 phone:p-2"
    >
      {state === 'loading' && <Loading />}
      {state === 'error' && (
        <p role="alert" className="py-16 text-center text-slate-600">
          Could not display the preview. Use Download instead.
        </p>
      )}
      <div ref={pages} className="flex flex-col gap-3" />
    </section>
  );
}
