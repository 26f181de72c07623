/*
 * Shows how many debits are ticked and a button for each decision that the person's rights allow.
 * A press hands the ticked debits to `decideMany`, with `clear` to be called at its end.
 */
import { formatNumber } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { bulkDecisions, DECISIONS, type Rights } from './decisions.ts';
import type { Decisions } from './use-decisions.ts';
import type { Selection } from './use-selection.ts';

type SelectionBarProps = { selection: Selection; rights: Rights; decisions: Decisions };

/** What can be done with the ticked debits. */
export function SelectionBar({ selection, rights, decisions }: SelectionBarProps) {
  // The count is of all that are ticked, but a decision may concern fewer: of three ticked debits
  // with one already checked, Bulk Check sends two. A question asked before many names the smaller
  // number.
  const { selected, clear } = selection;
  if (selected.length === 0) return null;
  return (
    <div className="flex items-center gap-2 rounded-xl border border-sky-200 bg-sky-50 p-1.5 pl-3 phone:w-full phone:flex-wrap desk:ml-auto desk:shrink-0">
      <span className="mr-auto font-medium tabular-nums phone:basis-full" aria-live="polite">
        {`${formatNumber(selected.length)} selected`}
      </span>
      {bulkDecisions(rights).map((decision) => (
        <Button
          key={decision}
          small
          tone={decision === 'uncheck' ? 'plain' : 'primary'}
          busy={decisions.isBulkBusy}
          busyText="..."
          onClick={() => decisions.decideMany(decision, selected, clear)}
        >
          {DECISIONS[decision].bulkLabel}
        </Button>
      ))}
      <Button boxes="unused" small tone="quiet" onClick={clear}>
        Clear selection
      </Button>
    </div>
  );
}
