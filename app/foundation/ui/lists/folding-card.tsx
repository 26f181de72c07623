import { ChevronDown, ChevronUp } from 'lucide-react';
import { type ReactNode, useId } from 'react';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import { openOnPress } from '#app/foundation/ui/presses/open-on-press.ts';
import type { RowMark } from '#app/foundation/ui/presses/use-decided-rows.ts';

type FoldingCardProps = {
  /** The card's line; its first part takes the room that the others leave. */
  summary: ReactNode;
  /** What can be done with the record, at the end of the line. Presses there leave the card as it is. */
  controls?: ReactNode;
  isOpen: boolean;
  onToggle: () => void;
  /** Of a list in which one decides row after row. */
  mark?: RowMark;
  /** What the open card shows. */
  children: ReactNode;
};

/** A record of a list in one line, which opens on a press. */
export function FoldingCard({ summary, controls, isOpen, onToggle, mark, children }: FoldingCardProps) {
  const summaryId = useId();
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <li {...mark} className="rounded-xl border border-slate-200 bg-white">
      <div {...openOnPress(onToggle)} className="flex cursor-pointer flex-wrap items-center gap-3 px-4 py-3 phone:px-3">
        <div id={summaryId} className="flex min-w-0 flex-1 items-center gap-3">
          {summary}
        </div>
        {controls && (
          <div data-own-press className="flex flex-wrap items-center gap-2 phone:order-last phone:basis-full">
            {controls}
          </div>
        )}
        {/* For the keyboard. A press on it is one on the line. */}
        <button type="button" aria-expanded={isOpen} aria-labelledby={summaryId} className="-m-1 shrink-0 p-1">
          <Chevron className="size-4 text-slate-400" aria-hidden />
        </button>
      </div>
      {isOpen && (
        <div className="flex flex-col gap-3 border-slate-100 border-t px-4 py-3 phone:px-3">
          <Boundary>{children}</Boundary>
        </div>
      )}
    </li>
  );
}
