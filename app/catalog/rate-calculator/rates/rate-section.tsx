/*
 * Folds a titled group of rates behind its heading button. Closed children aren't hidden but
 * unmounted, so anything typed and kept only in their own state is gone when the section opens
 * again.
 */
import { type ReactNode, useState } from 'react';

type RateSectionProps = { title: string; icon: string; isOpenAtFirst?: boolean; children: ReactNode };

/** A part of the rates that folds away. */
export function RateSection({ title, icon, isOpenAtFirst = false, children }: RateSectionProps) {
  // Read on the first render only; a later change of the prop neither opens nor closes it.
  const [isOpen, setIsOpen] = useState(isOpenAtFirst);
  return (
    <section className="flex flex-col gap-3">
      <h2>
        <button
          type="button"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
          className="flex min-h-11 w-full items-center justify-between rounded-xl border border-slate-200 bg-white px-4 font-semibold text-slate-800 hover:bg-slate-50"
        >
          <span>
            {icon} {title}
          </span>
          <span aria-hidden className="text-slate-400 text-xs">
            {isOpen ? '▲' : '▼'}
          </span>
        </button>
      </h2>
      {isOpen && children}
    </section>
  );
}
