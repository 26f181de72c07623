/*
 * Shows the items of one department as a card with a count for each priority in its head, or the
 * "All clear!" box when there are none. Sorting and counting are left to the helpers, and
 * `actions` goes untouched to each item.
 */
import type { CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { byPriority, countPriority } from './arrange-items.ts';
import { AllClear, CardFrame, CountChip } from './card-frame.tsx';
import { type CardActions, CeoItemCard } from './item-card.tsx';

type DepartmentCardProps = {
  department: 'ACCOUNTS' | 'DISPATCH';
  /**
   * The list is left as it came: `byPriority` sorts a copy, and items of equal priority keep their
   * order.
   */
  items: readonly CeoReportItem[];
  actions: CardActions;
};

/** What a department has to do, the most urgent first. */
export function DepartmentCard({ department, items, actions }: DepartmentCardProps) {
  if (items.length === 0) return <AllClear department={department} />;
  return (
    <CardFrame
      department={department}
      chips={
        <>
          <CountChip count={countPriority(items, 'HIGH')} word="urgent" />
          <CountChip count={countPriority(items, 'MEDIUM')} word="medium" />
          <CountChip count={countPriority(items, 'LOW')} word="low" />
        </>
      }
    >
      <ul className="flex flex-col gap-2">
        {byPriority(items).map((item) => (
          <CeoItemCard key={item.id} item={item} actions={actions} />
        ))}
      </ul>
    </CardFrame>
  );
}
