/*
 * Draws the shipment facts of one card: how many items are ready, their weight, the pickup, the
 * payment and the courier charge. Nothing is kept here, so all of it is worked out anew from the
 * order, the card and the pickups whenever one of them changes. The weight follows the items
 * chosen on the card, while the count of ready items comes from the order alone.
 */
import type { ReactNode } from 'react';
import { type Pickups, shownPickup } from '#app/dispatch/desk/courier/pickup.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { type Card, chosenItems, weightOf } from './card.ts';
import { COURIER_CHARGE_TITLE, formatWholeRupees, paymentOf } from './order-texts.ts';

type ShipmentBoxProps = { order: DispatchQueueOrder; card: Card; pickups: Pickups };

export function ShipmentBox({ order, card, pickups }: ShipmentBoxProps) {
  // A quoted charge of 0 still gets its row, since only null hides it; a COD amount of 0 reads "—"
  // like a missing one.
  const { readyItems, totalItems, codAmount, courierChargeQuoted } = order;
  const payment = paymentOf(order);
  const pickup = shownPickup(card.courier, pickups);
  return (
    <section className="min-w-0 rounded-lg border border-slate-200 px-3 py-2">
      <h3 className="mb-1 font-semibold text-slate-600 text-xs">Shipment</h3>
      <dl className="flex flex-col gap-0.5">
        <Fact name="Items Ready">
          {readyItems.length}/{totalItems}
        </Fact>
        <Fact name="Selected Weight">{weightOf(chosenItems(order, card)).toFixed(2)} kg</Fact>
        <Fact name="Pickup">
          {pickup.name} · {pickup.pincode || '—'}
        </Fact>
        {payment === 'COD' ? (
          <Fact name="COD Amount">{codAmount ? formatWholeRupees(codAmount) : '—'}</Fact>
        ) : (
          <Fact name="Payment">{payment}</Fact>
        )}
        {courierChargeQuoted !== null && (
          <Fact name="Courier Charge" title={COURIER_CHARGE_TITLE}>
            {formatWholeRupees(courierChargeQuoted)}
          </Fact>
        )}
      </dl>
    </section>
  );
}

/**
 * One name with its value, to be used inside a dl. A long value wraps, while the name keeps its
 * width.
 */
function Fact({ name, title, children }: { name: string; title?: string; children: ReactNode }) {
  return (
    <div title={title} className="flex justify-between gap-3">
      <dt className="shrink-0 text-slate-500">{name}</dt>
      <dd className="min-w-0 break-words text-right font-medium text-slate-900 tabular-nums">{children}</dd>
    </div>
  );
}
