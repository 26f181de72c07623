import { ChevronDown, ChevronUp } from 'lucide-react';
import type { ReactNode } from 'react';
import { Boundary } from './boundary.tsx';
import type { RowMark } from './use-decided-rows.ts';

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
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <li {...mark} className="rounded-xl border border-slate-200 bg-white">
      <div className="relative flex flex-wrap items-center gap-3 px-4 py-3 phone:px-3">
        <button
          type="button"
          aria-expanded={isOpen}
          onClick={onToggle}
          // It answers on the whole line.
          className="flex min-w-0 flex-1 items-center gap-3 text-left after:absolute after:inset-0"
        >
          {summary}
        </button>
        {controls && (
          <div className="relative flex flex-wrap items-center gap-2 phone:order-last phone:basis-full">{controls}</div>
        )}
        <Chevron className="size-4 shrink-0 text-slate-400" aria-hidden />
      </div>
      {isOpen && (
        <div className="flex flex-col gap-3 border-slate-100 border-t px-4 py-3 phone:px-3">
          <Boundary>{children}</Boundary>
        </div>
      )}
    </li>
  );
}
