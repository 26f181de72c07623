/*
 * Draws a titled section whose button shows or hides its content. The children are drawn in both
 * states and merely hidden, so they stay mounted and their effects run while the section is
 * closed.
 */
import { ChevronDown, ChevronUp, type LucideIcon } from 'lucide-react';
import { type ReactNode, useState } from 'react';

type FoldingSectionProps = {
  glyph: LucideIcon;
  title: string;
  /** What there is now, in a line. */
  summary: string;
  children: ReactNode;
};

/** Something of the whole business, closed until it is needed. What was typed in it outlives its closing. */
export function FoldingSection({ glyph: Glyph, title, summary, children }: FoldingSectionProps) {
  // Lives only as long as the section is mounted; one that is drawn anew starts closed.
  const [isOpen, setIsOpen] = useState(false);
  // Points the way the content will go on a click: down while closed, up while open.
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <section className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-11 w-full items-center gap-2 px-4 py-2.5 text-left phone:px-3"
      >
        <Glyph className="size-4 shrink-0 text-slate-500" aria-hidden />
        <span className="flex min-w-0 flex-1 flex-wrap gap-x-1.5">
          <span className="font-semibold">{title}</span>
          {summary && (
            <span className="min-w-0 break-words text-slate-600">
              <span className="phone:hidden">— </span>
              {summary}
            </span>
          )}
        </span>
        <Chevron className="size-4 shrink-0 text-slate-400" aria-hidden />
      </button>
      <div hidden={!isOpen} className="flex flex-col gap-3 border-slate-100 border-t px-4 py-3 phone:px-3">
        {children}
      </div>
    </section>
  );
}
