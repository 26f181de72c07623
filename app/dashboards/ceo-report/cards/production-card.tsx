/*
 * Draws the production items of the report as one card, split into the groups that
 * `groupProduction` makes. The chips in the card's head count over all items, while those in a
 * group's heading count over its own. `actions` goes to the rows unchanged, so tags and seen marks
 * stay in the caller's hands.
 */
import type { CeoReportItem } from '#app/dashboards/ceo-report/records.ts';
import { countPriority, groupProduction } from './arrange-items.ts';
import { AllClear, CardFrame, CountChip } from './card-frame.tsx';
import { type CardActions, CeoItemCard } from './item-card.tsx';

/** What production has to do, by the kind of work. */
export function ProductionCard({ items, actions }: { items: readonly CeoReportItem[]; actions: CardActions }) {
  // Without items there is nothing to group, so `AllClear` stands in for the whole frame, chips
  // included.
  if (items.length === 0) return <AllClear department="PRODUCTION" />;
  // Low items have no chip of their own; they show in a group's item count, which takes in all
  // priorities.
  return (
    <CardFrame
      department="PRODUCTION"
      chips={
        <>
          <CountChip count={countPriority(items, 'HIGH')} word="urgent" />
          <CountChip count={countPriority(items, 'MEDIUM')} word="medium" />
        </>
      }
    >
      <div className="flex flex-col gap-4">
        {groupProduction(items).map(({ group, items: own }) => (
          <section key={group.key} aria-label={group.label}>
            <h3
              className="mb-2 flex flex-wrap items-center gap-2 rounded-lg border-l-4 px-3 py-1.5 font-semibold text-slate-800"
              style={{ borderColor: group.color, background: `color-mix(in srgb, ${group.color} 10%, white)` }}
            >
              <span className="mr-auto">{group.label}</span>
              <CountChip count={countPriority(own, 'HIGH')} word="urgent" />
              <span className="font-normal text-slate-600 text-xs">
                {own.length} {own.length === 1 ? 'item' : 'items'}
              </span>
            </h3>
            <ul className="flex flex-col gap-2">
              {own.map((item) => (
                <CeoItemCard key={item.id} item={item} actions={actions} />
              ))}
            </ul>
          </section>
        ))}
      </div>
    </CardFrame>
  );
}
