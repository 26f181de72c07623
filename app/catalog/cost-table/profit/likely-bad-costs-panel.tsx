/*
 * Warns about orders whose cost is out of proportion to their sale, above the month's other
 * details. `likelyBadCosts` decides which orders these are and in what order; this only draws them
 * and offers a way to the slabs.
 */
import { formatWholeAmount } from '#app/catalog/cost-table/amounts.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { likelyBadCosts } from './likely-bad-costs.ts';
import type { OrderProfit } from './records.ts';

/** Flags the orders that spoil the month's figures. Shows nothing when there are none. */
export function LikelyBadCosts({ orders, onReview }: { orders: OrderProfit[]; onReview: () => void }) {
  // An order of 1000 that cost 3001 is flagged with a gross of -2001, while a cost of 3000 isn't.
  // At most ten come back, the largest loss first, so the badge counts the rows listed below it
  // and never goes above 10.
  const flagged = likelyBadCosts(orders);
  if (flagged.length === 0) return null;
  // `onReview` isn't told which order was pressed, so the button does the same on each row. An
  // order without an agent's name, null or empty, says "No agent".
  return (
    <section className="rounded-xl border border-red-200 bg-red-50 px-4 pt-3 pb-1 text-red-900">
      <h2 className="flex items-center gap-2 font-semibold">
        Likely bad cost data — cost is 3x+ the sale price <Badge tone="red">{flagged.length}</Badge>
      </h2>
      <p className="mt-1 max-w-4xl">
        These orders are dragging this month's profit total way down. Almost always caused by a cost slab entered as a
        total/batch price instead of a per-unit price — open the order, check each product's cost slab below, and fix
        the unit price.
      </p>
      <ul className="mt-2 divide-y divide-red-200">
        {flagged.map(({ orderId, orderNo, salesAgentName, saleTotal, costTotal, grossProfit }) => (
          <li key={orderId} className="flex items-center gap-3 py-2">
            <p className="flex min-w-0 flex-1 flex-wrap gap-x-3 gap-y-1">
              <strong className="font-semibold">{orderNo}</strong>
              <span>{salesAgentName || 'No agent'}</span>
              <span className="tabular-nums">
                Sale {formatWholeAmount(saleTotal)} · Cost {formatWholeAmount(costTotal)} ·{' '}
                <span className="whitespace-nowrap">Gross {formatWholeAmount(grossProfit)}</span>
              </span>
            </p>
            <Button small onClick={onReview}>
              Review
            </Button>
          </li>
        ))}
      </ul>
    </section>
  );
}
