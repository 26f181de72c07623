/*
 * Draws a group of toggle buttons that count tasks by one field and report which code was pressed.
 * The chosen code lives with the caller, who also does the narrowing; the cards just compare it
 * with their own code.
 */
import { classNames } from '#app/foundation/ui/class-names.ts';
import type { Task } from './records.ts';

type FilterCardsProps<Code extends string> = {
  label: string;
  /**
   * The order of its keys is the order of the cards.
   */
  table: Record<Code, { label: string; caption: string }>;
  /** Null before they have come. */
  tasks: readonly Task[] | null;
  /** The field of a task that the cards narrow by. */
  field: 'priority' | 'goalHorizon';
  chosen: Code | 'ALL';
  onChoose: (code: Code | 'ALL') => void;
  /** The card that people are to look at. */
  tinted?: Code;
};

/** A card for each code, with its unfinished tasks. A press shows only those, another one all again. */
export function FilterCards<Code extends string>(props: FilterCardsProps<Code>) {
  const { label: name, table, tasks, field, chosen, onChoose, tinted } = props;
  // Object.keys is typed as plain strings, so the cast restores the codes that table and onChoose
  // expect.
  const codes = Object.keys(table) as Code[];
  return (
    <fieldset className="grid grid-cols-2 gap-2 xl:grid-cols-4">
      <legend className="sr-only">{name}</legend>
      {codes.map((code) => {
        const { label, caption } = table[code];
        const isChosen = code === chosen;
        // Cancelled tasks count as well, since only DONE is left out. Null tasks give a dash,
        // while a loaded list without a match gives 0, which the ?? lets through.
        const count = tasks?.filter((task) => task[field] === code && task.status !== 'DONE').length ?? '—';
        return (
          <button
            key={code}
            type="button"
            title={`Show ${label} tasks`}
            aria-pressed={isChosen}
            onClick={() => onChoose(isChosen ? 'ALL' : code)}
            className={classNames(
              'min-w-0 rounded-xl border px-3 py-2 text-left phone:px-2.5',
              isChosen && 'border-slate-900 bg-slate-900 text-white',
              !isChosen && code === tinted && 'border-green-200 bg-green-50 hover:border-green-400',
              !isChosen && code !== tinted && 'border-slate-200 bg-white hover:border-slate-400',
            )}
          >
            <span className="flex items-baseline justify-between gap-2 font-semibold">
              <span className="min-w-0 phone:text-xs">{label}</span>
              <span className="text-base tabular-nums">{count}</span>
            </span>
            <span className={classNames('block text-xs', isChosen ? 'text-slate-200' : 'text-slate-600')}>
              {caption}
            </span>
          </button>
        );
      })}
    </fieldset>
  );
}
