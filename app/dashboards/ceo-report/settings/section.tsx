/*
 * Frames a part of the settings: a head with the title, an optional text and an optional `aside`,
 * then the content. The title also names the section for screen readers.
 */
import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type SectionProps = {
  title: string;
  text?: string;
  /** At the right end of the head. */
  aside?: ReactNode;
  look?: string;
  children: ReactNode;
};

/** One of the parts of the settings. */
export function Section({ title, text, aside, look = 'border-slate-200 bg-white', children }: SectionProps) {
  // A given `look` replaces the default whole, so it has to bring both border and background.
  return (
    <section aria-label={title} className={classNames('rounded-xl border p-4 phone:p-3', look)}>
      <header className="mb-2 flex flex-wrap items-center gap-3">
        <div className="min-w-0 flex-1 basis-60">
          <h2 className="font-semibold text-slate-900">{title}</h2>
          {text && <p className="text-slate-600">{text}</p>}
        </div>
        {aside}
      </header>
      {children}
    </section>
  );
}
