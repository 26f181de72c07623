/*
 * Lays out labelled values in a grid with as many columns as fit.
 */
import type { ReactNode } from 'react';

/** Facts about a request, by their labels. */
export function DetailsBox({ details }: { details: Record<string, ReactNode> }) {
  // The labels are also the React keys, and the boxes follow the order in which the caller wrote
  // them.
  return (
    <dl className="grid grid-cols-[repeat(auto-fill,minmax(9rem,1fr))] gap-x-4 gap-y-2 rounded-lg bg-slate-50 p-3">
      {Object.entries(details).map(([label, value]) => (
        <div key={label} className="min-w-0">
          <dt className="text-slate-500 text-xs">{label}</dt>
          <dd className="break-words font-medium text-slate-900 tabular-nums">{value}</dd>
        </div>
      ))}
    </dl>
  );
}
