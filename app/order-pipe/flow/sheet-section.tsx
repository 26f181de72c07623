/*
 * Lays out a heading, an optional hint and its children, with a dividing line above that the first
 * section in a container goes without.
 */
import type { ReactNode } from 'react';

/** A titled part of a sheet. */
export function SheetSection({ title, hint, children }: { title: string; hint?: string; children?: ReactNode }) {
  return (
    <section className="flex flex-col gap-2 border-slate-200 border-t pt-4 text-slate-700 first:border-t-0 first:pt-0">
      <div>
        <h3 className="font-semibold text-slate-900">{title}</h3>
        {hint && <p className="text-slate-600 text-xs">{hint}</p>}
      </div>
      {children}
    </section>
  );
}
