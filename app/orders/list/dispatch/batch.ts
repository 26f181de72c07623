import type { OrderItem, OrderListRow } from '#app/business/orders/orders.ts';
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

/** The courier charge that was taken from the customer when the orders were entered. */
export function advanceCourierCharge({ orders }: Batch): number {
  return sumOf(orders.map(({ courierChargeQuoted }) => courierChargeQuoted));
}

/** Free parcels were booked with what their courier takes, and with who pays it. */
export function bookedCourierCharge({ orders }: Batch): { charge: number; isCod: boolean } {
  const booked = orders.filter(({ parcelCourierCharge }) => (parcelCourierCharge ?? 0) > 0);
  return {
    charge: sumOf(booked.map(({ parcelCourierCharge }) => parcelCourierCharge)),
    isCod: booked.some(({ parcelPaymentType }) => parcelPaymentType === 'COD'),
  };
}

/** What stands in the box of the courier charge by itself. The courier doesn't collect what was taken in advance. */
export function presetCourierCharge(batch: Batch, isCod: boolean): string {
  const charge = sumOf([bookedCourierCharge(batch).charge, isCod ? 0 : advanceCourierCharge(batch)]);
  return charge > 0 ? String(charge) : '';
}

export type BatchSums = {
  /** What the chosen items are worth. */
  shipmentValue: number;
  paid: number;
  balance: number;
  /** Of this parcel; only a courier has one. */
  courierCharge: number;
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
  const advance = sumOf(orders.map(({ advancePaid }) => advancePaid));
  const alreadyDispatched = sumOf(orders.map(({ alreadyDispatchedValue }) => alreadyDispatchedValue));
  const advanceLeft = Math.max(0, advance - alreadyDispatched);
  return {
    shipmentValue,
    paid: sumOf([...orders.map(({ totalAmount }) => totalAmount), -balance]),
    balance,
    courierCharge,
    advanceLeft,
    suggestedCod: sumOf([Math.max(0, shipmentValue - advanceLeft), courierCharge]),
  };
}

/** To whole paise. What is missing counts as 0. */
function sumOf(amounts: readonly (number | null | undefined)[]): number {
  const sum = amounts.reduce<number>((total, amount) => total + (amount ?? 0), 0);
  return Math.round(sum * 100) / 100;
}
