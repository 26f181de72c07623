import { codToCollect, owedAtDoor } from '#app/business/parcels/cod.ts';
import { formatWholeRupees, paymentOf } from '#app/dispatch/desk/card/order-texts.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { codInNotes } from '#app/dispatch/records/shipments.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import type { CourierForm } from './courier-form.ts';

/** What was typed for one parcel. It doesn't stand for the next one. */
export type TypedCod = { text: string; afterParcel: string };

/** What a COD order's next parcel collects; null for an order that is paid otherwise. */
export function readCod(order: DispatchQueueOrder, { cod: typed }: Pick<CourierForm, 'cod'>) {
  if (paymentOf(order) !== 'COD') return null;
  const { codAmount, balanceDue, netCourierCharge: courierCharge, latestShipment, isSample } = order;
  const afterParcel = latestShipment ? JSON.stringify(latestShipment) : '';
  const lastCod = Number(codInNotes(latestShipment?.notes));
  // A sample costs nothing but its courier: until somebody has named his charge, nobody knows what is owed.
  const isOwedKnown = !isSample || courierCharge !== null;
  const figures = { codAmount, balanceDue: isOwedKnown ? balanceDue : null, courierCharge };
  // What the last parcel collects isn't in the balance yet, and it may have been cancelled.
  const sum = lastCod > 0 ? null : codToCollect(figures);
  const proposed = String(sum ?? '');
  const text = typed?.afterParcel === afterParcel ? typed.text : proposed;
  const amount = readNumber(text);
  return {
    text,
    proposed,
    amount,
    /** Why it can't be sent yet, or an empty text. */
    problem: amount === null ? 'Enter the COD amount' : '',
    afterParcel,
    notes: [
      lastCod > 0 && `The last parcel was booked with COD ${formatWholeRupees(lastCod)}`,
      differenceNote(codAmount, owedAtDoor(figures)),
      amount === 0 && 'Nothing to collect: the parcel goes prepaid',
    ].filter((note) => typeof note === 'string'),
  };
}

/** What a booking collects depends on this, whatever was typed. */
export function bookingRestsOn(order: DispatchQueueOrder) {
  const { codAmount, balanceDue, courierChargeQuoted, latestShipment } = order;
  const payment = paymentOf(order);
  if (payment !== 'COD') return { payment };
  return {
    payment,
    'the COD asked for': formatWholeRupees(codAmount ?? 0),
    'the balance': formatWholeRupees(balanceDue ?? 0),
    'the courier charge': formatWholeRupees(courierChargeQuoted ?? 0),
    'the last parcel': [latestShipment?.awbNumber, latestShipment?.notes].filter(Boolean).join(', '),
  };
}

/** Less than is owed may well be asked for: a part of the order leaves, or the courier was paid in advance. */
function differenceNote(asked: number | null, owed: number | null): string | false {
  if (asked === null || owed === null || asked <= owed) return false;
  return `Asked for: ${formatWholeRupees(asked)} · Owed with courier: ${formatWholeRupees(owed)}`;
}
