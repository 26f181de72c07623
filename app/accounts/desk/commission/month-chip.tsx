import { classNames } from '#app/foundation/ui/class-names.ts';
import type { CommissionAgent, MonthKey } from './records.ts';

type MonthChipProps = {
  agent: CommissionAgent;
  month: MonthKey;
  /** The current month among the agents, the open one above a sheet. */
  isMarked: boolean;
  onOpen: () => void;
};

/** Opens an agent's sheet of one month, and tells how far that is settled. */
export function MonthChip({ agent, month, isMarked, onOpen }: MonthChipProps) {
  return (
    <button
      type="button"
      aria-current={isMarked || undefined}
      onClick={onOpen}
      className={classNames(
        'relative inline-flex min-h-7 items-center gap-1 rounded-full border px-2.5 font-medium text-xs tabular-nums phone:min-h-11 phone:px-3.5 touch:min-h-11',
        isMarked
          ? 'border-indigo-600 bg-indigo-50 text-indigo-900'
          : 'border-slate-300 bg-white text-slate-700 hover:bg-slate-50',
      )}
    >
      {agent.verifiedMonths.includes(month) && (
        <span title="Verified" className="text-green-700">
          ✓
        </span>
      )}
      {agent.paidMonths.includes(month) && (
        <span title="Paid" className="text-green-700">
          $
        </span>
      )}
      {month}
    </button>
  );
}
