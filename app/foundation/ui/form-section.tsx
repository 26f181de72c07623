/*
 * Draws a bordered card with a second-level heading above its children, stacked in one column.
 */
import type { ReactNode } from 'react';
import { classNames } from './class-names.ts';

type FormSectionProps = { title: ReactNode; className?: string; children: ReactNode };

/** A titled part of a long form. */
export function FormSection({ title, className, children }: FormSectionProps) {
  // `min-w-0` lets the card shrink below its content's width within a flex or grid parent.
  return (
    <section
      className={classNames(
        'flex min-w-0 flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3',
        className,
      )}
    >
      <h2 className="font-semibold text-slate-900">{title}</h2>
      {children}
    </section>
  );
}
