/*
 * Holds the two kinds of tick box: one for all listed leads and one for a single lead. Neither
 * keeps state; both show what the selection says and report a change to it.
 */
import type { ReactNode } from 'react';
import { type Lead, leadDisplayName } from '#app/business/leads/leads.ts';
import type { Selection } from './use-selection.ts';

const BOX = 'size-4 shrink-0 accent-indigo-700 phone:size-5 touch:size-5';

/** Ticks every listed lead, or takes all their ticks away. */
export function SelectAllBox({ selection, children }: { selection: Selection; children: ReactNode }) {
  const { chosen, isAllChosen, toggleAll } = selection;
  return (
    <label className="flex min-h-6 items-center gap-2 text-slate-700 phone:min-h-11 touch:min-h-11">
      <input
        type="checkbox"
        ref={(box) => {
          // The half-ticked look can be set only on the element, not as an attribute. The ref is a
          // new function on each drawing, so React runs it each time and the look keeps up: 2 of 5
          // ticked gives the dash, 5 of 5 the tick.
          if (box) box.indeterminate = chosen.length > 0 && !isAllChosen;
        }}
        checked={isAllChosen}
        onChange={toggleAll}
        className={BOX}
      />
      {children}
    </label>
  );
}

type SelectionBoxProps = { lead: Lead; isSelected: boolean; onToggle: (id: string) => void };

/**
 * The box has no visible text, so the lead's name goes into its label for screen readers. The
 * label around it widens the area that can be pressed.
 */
export function SelectionBox({ lead, isSelected, onToggle }: SelectionBoxProps) {
  return (
    <label className="flex size-6 items-center justify-center phone:size-11 touch:size-11">
      <input
        type="checkbox"
        aria-label={`Select ${leadDisplayName(lead)}`}
        checked={isSelected}
        onChange={() => onToggle(lead.id)}
        className={BOX}
      />
    </label>
  );
}
