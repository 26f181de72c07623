/*
 * Shows the order's total, what the upsell adds to it and the two together, worked out anew on
 * each render.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import type { UpsellEligibleOrder } from './records.ts';
import { type Upsell, upsellAmount } from './upsell.ts';

export function UpsellTotals({ order, upsell }: { order: UpsellEligibleOrder; upsell: Upsell }) {
  // A difference and not a total of its own: with an order of 4750 and an amount of 1600, the last
  // figure is 6350.
  const amount = upsellAmount(order, upsell);
  const figures = [
    ['Current order total', formatMoney(order.grandTotal)],
    ['Upsell amount', `+ ${formatMoney(amount)}`],
    ['New order total', formatMoney(order.grandTotal + amount)],
  ];
  return (
    <dl className="mr-auto flex flex-wrap gap-x-5 gap-y-1 phone:w-full phone:justify-between phone:gap-x-2">
      {figures.map(([name, value]) => (
        <div key={name} className="last:font-semibold">
          <dt className="text-slate-500 text-xs">{name}</dt>
          <dd className="tabular-nums">{value}</dd>
        </div>
      ))}
    </dl>
  );
}
