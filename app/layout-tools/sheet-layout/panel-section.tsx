/*
 * Lays out one titled block of the side panel, with its heading also given to assistive
 * technology. A count of 0, the default, shows no number.
 */
import type { ReactNode } from 'react';

type PanelSectionProps = { title: string; count?: number; children: ReactNode };

/** One of the sections beside the sheet. */
export function PanelSection({ title, count = 0, children }: PanelSectionProps) {
  return (
    <section aria-label={title} className="flex flex-col gap-1.5">
      <h2 className="font-medium text-slate-700 text-xs phone:text-sm">
        {title}
        {count > 0 && <span className="text-slate-500"> · {count}</span>}
      </h2>
      {children}
    </section>
  );
}
