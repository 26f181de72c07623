/*
 * Draws a row of toggle buttons and reports a click through onChoose. It keeps no choice itself,
 * so the caller must pass the new id back as chosen before another button looks pressed.
 */
import type { ReactNode } from 'react';
import { classNames } from '#app/foundation/ui/class-names.ts';

type PanelListsProps<Id extends string> = {
  label: string;
  lists: readonly { id: Id; content: ReactNode }[];
  chosen: Id;
  onChoose: (id: Id) => void;
  className?: string;
};

/** The buttons that choose which list of a panel is in sight. */
export function PanelLists<Id extends string>({ label, lists, chosen, onChoose, className }: PanelListsProps<Id>) {
  // One attribute, aria-pressed, both tells assistive technology which button is on and drives the
  // pressed styling, so the two can't drift apart.
  return (
    <fieldset aria-label={label} className={classNames('flex flex-wrap gap-1.5', className)}>
      {lists.map(({ id, content }) => (
        <button
          key={id}
          type="button"
          aria-pressed={id === chosen}
          onClick={() => onChoose(id)}
          className="min-h-8 rounded-lg border border-slate-200 bg-white px-2.5 font-medium text-slate-700 text-xs hover:border-slate-400 aria-pressed:border-slate-700 aria-pressed:bg-slate-100 aria-pressed:text-slate-900 phone:min-h-11 touch:min-h-11"
        >
          {content}
        </button>
      ))}
    </fieldset>
  );
}
