import { ChevronDown, ChevronUp } from 'lucide-react';
import type { ReactNode } from 'react';

type FoldingCardProps = {
  /** The card's line; its first part takes the room that the others leave. */
  summary: ReactNode;
  isOpen: boolean;
  onToggle: () => void;
  /** What the open card shows. */
  children: ReactNode;
};

/** A record of a list in one line, which opens on a press. */
export function FoldingCard({ summary, isOpen, onToggle, children }: FoldingCardProps) {
  const Chevron = isOpen ? ChevronUp : ChevronDown;
  return (
    <li className="rounded-xl border border-slate-200 bg-white">
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={onToggle}
        className="flex w-full items-center gap-3 px-4 py-3 text-left phone:px-3"
      >
        {summary}
        <Chevron className="size-4 shrink-0 text-slate-400" aria-hidden />
      </button>
      {isOpen && <div className="flex flex-col gap-3 border-slate-100 border-t px-4 py-3 phone:px-3">{children}</div>}
    </li>
  );
}
