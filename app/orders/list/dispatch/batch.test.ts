import { expect, test } from 'vitest';
import type { OrderItem, OrderListItem, OrderListRow } from '#app/business/orders/orders.ts';
import { batchSums } from './batch.ts';

const order = (advancePaid: number, alreadyDispatchedValue?: number, details: Partial<OrderListRow> = {}) =>
  ({
    totalAmount: 3000,
    balanceDue: 3000 - advancePaid,
    advancePaid,
    alreadyDispatchedValue,
    ...details,
  }) as OrderListRow;
const item = (lineTotal: number) => ({ lineTotal }) as OrderItem;

const COURIER_PAID = { courierChargeQuoted: 80.5 };
const atDispatch = (dispatchStatus: string) => ({
  ...COURIER_PAID,
  itemDetails: [{ lineTotal: 900, dispatchStatus } as OrderListItem],
});
/** The dispatch desk still has its first parcel. */
const HANDED_IN = atDispatch('APPROVED');
/** In the words of a newer service. */
const NOT_HANDED_IN = atDispatch('NOT_DISPATCHED');
/** Its receipt is all that was paid for it. */
const FREE_PARCEL = order(80, 0, { totalAmount: 0, parcelCourierCharge: 80, parcelPaymentType: 'PREPAID' });

test.each([
  // What an earlier parcel has used up of the advance doesn't count again.
  [[order(1000, 800), order(500)], [2000], 'COURIER', '150', { advanceLeft: 700, suggestedCod: 1450 }],
  // More was paid than leaves now: only the courier is collected.
  [[order(2500)], [600.1, 600.2], 'COURIER', '1,150.5', { shipmentValue: 1200.3, suggestedCod: 1150.5 }],
  [[order(0)], [600.1, 600.2], 'TRANSPORT', '150', { courierCharge: 0, suggestedCod: 1200.3, balance: 3000, paid: 0 }],
  [[order(100, 900)], [], 'COURIER', '', { advanceLeft: 0, suggestedCod: 0 }],
  // The courier was paid in advance: he collects what he costs beyond that, and nothing is given back at the door.
  [[order(2000, 0, COURIER_PAID)], [3000], 'COURIER', '120', { courierAdvance: 80.5, suggestedCod: 1039.5 }],
  [[order(2000, 0, COURIER_PAID)], [3000], 'COURIER', '60', { courierAdvance: 60, suggestedCod: 1000 }],
  [[order(2000, 0, COURIER_PAID)], [3000], 'BY_HAND', '120', { courierAdvance: 0, suggestedCod: 1000 }],
  // He was paid for the first parcel, not for this one.
  [[order(2000, 900, COURIER_PAID)], [2100], 'COURIER', '120', { courierAdvance: 0, suggestedCod: 1120 }],
  [[order(2000, 0, HANDED_IN)], [2100], 'COURIER', '120', { courierAdvance: 0, advanceLeft: 1100, suggestedCod: 1120 }],
  [[order(2000, 0, NOT_HANDED_IN)], [3000], 'COURIER', '120', { courierAdvance: 80.5, suggestedCod: 1039.5 }],
  // That pays for no goods of the order that goes along.
  [[FREE_PARCEL, order(2000)], [0, 3000], 'COURIER', '100', { courierAdvance: 80, suggestedCod: 1020 }],
] as const)('%# the money of a batch', (orders, lineTotals, dispatchType, courierCharges, expected) => {
  const sums = batchSums({ orders, orderIds: [] }, lineTotals.map(item), { dispatchType, courierCharges });
  expect(sums).toMatchObject(expected);
});
