/*
 * Draws a bordered card with an icon and a title above whatever children it is given; the icon is
 * hidden from screen readers, since the title beside it carries the meaning.
 */
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

type RecordCardProps = { glyph: LucideIcon; title: string; children: ReactNode };

/** One of the cards under the master record. */
export function RecordCard({ glyph: Glyph, title, children }: RecordCardProps) {
  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="flex items-center gap-2 font-semibold text-base">
        <Glyph className="size-4 shrink-0 text-slate-500" aria-hidden /> {title}
      </h2>
      {children}
    </section>
  );
}
