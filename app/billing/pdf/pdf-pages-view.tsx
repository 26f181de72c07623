import { useEffect, useRef } from 'react';
import { PdfPages } from '#app/foundation/pdf/pdf-pages.tsx';

/** The pages of a PDF, filling a dialog. */
export function PdfPagesView({ file }: { file: Blob }) {
  const view = useRef<HTMLElement>(null);
  // The arrow keys scroll what has the focus.
  useEffect(() => view.current?.focus({ preventScroll: true }), []);
  return (
    // As high as the dialog can be, so that it doesn't grow while the pages come.
    <section
      ref={view}
      aria-label="Pages"
      // biome-ignore lint/a11y/noNoninteractiveTabindex: there is nothing else in it that could have the focus.
      tabIndex={0}
      className="-mx-5 -mb-5 min-h-[90dvh] bg-slate-100 p-4 -outline-offset-2 phone:p-2"
    >
      <PdfPages file={file} />
    </section>
  );
}
