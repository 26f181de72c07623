import { formatMoney } from '#app/foundation/text/money.ts';
import type { LoadedOrder } from './records.ts';

/** What an offer added to the order. The service keeps it as it is. */
export function OfferItems({ items }: { items: LoadedOrder['items'] }) {
  if (items.length === 0) return null;
  return (
    <div className="rounded-lg border border-violet-200 bg-violet-50 px-3 py-2 text-violet-900">
      <h3 className="font-semibold">🔒 Offer items — locked, cannot be edited</h3>
      <ul>
        {items.map(({ productName, quantity, lineTotal }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes.
          <li key={index} className="flex justify-between gap-3 py-1">
            <span className="min-w-0 break-words">
              {productName} × {quantity}
            </span>
            <strong className="tabular-nums">{lineTotal ? formatMoney(lineTotal, 'up-to-two') : 'FREE'}</strong>
          </li>
        ))}
      </ul>
    </div>
  );
}
