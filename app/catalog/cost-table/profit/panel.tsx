/*
 * Gives the lists of the profit tab a common frame: a heading, an optional count and a content box
 * of limited height.
 */
import { type ReactNode, useId } from 'react';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';

type PanelProps = { title: string; count?: number; className?: string; children: ReactNode };

/** A titled card of the profit tab; its content scrolls when it grows long. */
export function Panel({ title, count, className, children }: PanelProps) {
  // Several panels stand on one page, so each needs an id of its own. It goes on the title's text
  // alone, which keeps the count out of the section's accessible name.
  const titleId = useId();
  // Testing for undefined lets a count of 0 show, which a plain truth test would not treat as a
  // badge. The heading stands outside the scrolling box and so stays in view.
  return (
    <section
      aria-labelledby={titleId}
      className={classNames('min-w-0 rounded-xl border border-slate-200 bg-white', className)}
    >
      <h2 className="flex items-center gap-2 border-slate-100 border-b px-4 py-3 font-semibold text-slate-900">
        <span id={titleId}>{title}</span>
        {count !== undefined && <Badge>{count}</Badge>}
      </h2>
      <div className="max-h-96 overflow-y-auto">
        <Boundary>{children}</Boundary>
      </div>
    </section>
  );
}
