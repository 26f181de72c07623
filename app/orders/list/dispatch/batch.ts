import type { OrderItem, OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import { dispatchStatusOf } from '#app/business/orders/vocabularies.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { latestOrder } from '#app/orders/list/latest-order.ts';
import type { DispatchForm } from './dispatch-form.ts';

/** The orders that leave together. Which they are is fixed when the dialog opens. */
export type Batch = {
  /** In the order of the list. */
  orders: readonly OrderListRow[];
  /** In the order of ticking. */
  orderIds: readonly string[];
};

/** The batch with its orders as they were last loaded, since customers pay meanwhile. */
export function followBatch({ orders, orderIds }: Batch, loaded: readonly OrderListRow[] | undefined): Batch {
  return { orders: orders.map((order) => latestOrder(order, loaded)), orderIds };
}

/** What earlier parcels are worth, also those that accounts or the dispatch desk still has. */
export function sentBefore({ alreadyDispatchedValue, itemDetails }: OrderListRow): number {
  const stillHere = (itemDetails ?? []).filter((item) => isHandedIn(item) && item.dispatchStatus !== 'DISPATCHED');
  return sumOf([alreadyDispatchedValue, ...stillHere.map(({ lineTotal }) => lineTotal)]);
}

function isHandedIn(item: OrderListItem): boolean {
  return dispatchStatusOf(item) !== null && !item.cancelledAt;
}

/** What orders were entered with for their courier. */
export type BookedCharge = {
  charge: number;
  /** The part of it that was taken in advance. */
  advance: number;
  /** The courier of a free parcel collects it. */
  isCod: boolean;
};

/** All that was for an order's first parcel: its next one is charged anew. */
export function bookedCourierCharge({ orders }: Pick<Batch, 'orders'>): BookedCharge {
  const whole = orders.filter((order) => !order.alreadyDispatchedValue && !order.itemDetails?.some(isHandedIn));
  const taken = whole.map(({ courierChargeQuoted }) => courierChargeQuoted);
  const parcels = whole.filter(({ parcelCourierCharge }) => (parcelCourierCharge ?? 0) > 0);
  return {
    charge: sumOf([...taken, ...parcels.map(({ parcelCourierCharge }) => parcelCourierCharge)]),
    advance: sumOf([...taken, ...parcels.map(prepaidParcelCharge)]),
    isCod: parcels.some(({ parcelPaymentType }) => parcelPaymentType === 'COD'),
  };
}

/** Of a free parcel. Its receipt stands among the payments of the order. */
function prepaidParcelCharge({ parcelCourierCharge, parcelPaymentType }: OrderListRow): number {
  return parcelPaymentType === 'PREPAID' ? (parcelCourierCharge ?? 0) : 0;
}

export type BatchSums = {
  /** What the chosen items are worth. */
  shipmentValue: number;
  paid: number;
  balance: number;
  /** Of this parcel; only a courier has one. */
  courierCharge: number;
  /** The part of that charge which was taken in advance. */
  courierAdvance: number;
  /** Of what was paid, the part that no earlier parcel has used up. */
  advanceLeft: number;
  suggestedCod: number;
};

/** The money of a batch. `items` are those that leave now. */
export function batchSums(
  { orders }: Batch,
  items: readonly OrderItem[],
  { dispatchType, courierCharges }: Pick<DispatchForm, 'dispatchType' | 'courierCharges'>,
): BatchSums {
  const shipmentValue = sumOf(items.map(({ lineTotal }) => lineTotal));
  const balance = sumOf(orders.map(({ balanceDue }) => balanceDue));
  const courierCharge = dispatchType === 'COURIER' ? (readNumber(courierCharges) ?? 0) : 0;
  const courierAdvance = Math.min(courierCharge, bookedCourierCharge({ orders }).advance);
  // What was paid for the courier pays for no goods.
  const advance = sumOf(orders.map((order) => Math.max(0, order.advancePaid - prepaidParcelCharge(order))));
  const advanceLeft = Math.max(0, advance - sumOf(orders.map(sentBefore)));
  return {
    shipmentValue,
    paid: sumOf([...orders.map(({ totalAmount }) => totalAmount), -balance]),
    balance,
    courierCharge,
    courierAdvance,
    advanceLeft,
    suggestedCod: sumOf([Math.max(0, shipmentValue - advanceLeft), courierCharge, -courierAdvance]),
  };
}

/** To whole paise. What is missing counts as 0. */
function sumOf(amounts: readonly (number | null | undefined)[]): number {
  const sum = amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  return Math.round(sum * 100) / 100;
}
