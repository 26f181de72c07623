import { expect, test } from 'vitest';
import type { OrderItem, OrderListRow } from '#app/business/orders/orders.ts';
import { batchSums } from './batch.ts';

const order = (advancePaid: number, alreadyDispatchedValue?: number) =>
  ({ totalAmount: 3000, balanceDue: 3000 - advancePaid, advancePaid, alreadyDispatchedValue }) as OrderListRow;
const item = (lineTotal: number) => ({ lineTotal }) as OrderItem;

test.each([
  // What an earlier parcel has used up of the advance doesn't count again.
  [[order(1000, 800), order(500)], [2000], 'COURIER', '150', { advanceLeft: 700, suggestedCod: 1450 }],
  // More was paid than leaves now: only the courier is collected.
  [[order(2500)], [600.1, 600.2], 'COURIER', '1,150.5', { shipmentValue: 1200.3, suggestedCod: 1150.5 }],
  [[order(0)], [600.1, 600.2], 'TRANSPORT', '150', { courierCharge: 0, suggestedCod: 1200.3, balance: 3000, paid: 0 }],
  [[order(100, 900)], [], 'COURIER', '', { advanceLeft: 0, suggestedCod: 0 }],
] as const)('%# the money of a batch', (orders, lineTotals, dispatchType, courierCharges, expected) => {
  const sums = batchSums({ orders, orderIds: [] }, lineTotals.map(item), { dispatchType, courierCharges });
  expect(sums).toMatchObject(expected);
});
