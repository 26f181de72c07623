import { expect, test } from 'vitest';
import { type DispatchQueueOrder, readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { readCod } from './cod.ts';

const asked = { isCod: true, codAmount: 5050, courierChargeQuoted: 250 };
const last = { latestShipment: { notes: 'COD: ₹3,535' } };

test.each<[order: Partial<DispatchQueueOrder>, cod: string | undefined]>([
  // Paid since it was asked for, all of it or too much.
  [{ ...asked, balanceDue: 0 }, '250'],
  [{ ...asked, balanceDue: -300 }, '0'],
  // A part of an order that owes more.
  [{ ...asked, balanceDue: 9000 }, '5050'],
  // The courier was paid a part of his charge in advance, and the customer has paid a part of the goods since.
  [{ ...asked, codAmount: 4969.5, netCourierCharge: 169.5, balanceDue: 4300 }, '4469.5'],
  [{ isCod: true, balanceDue: 800.5 }, '800.5'],
  [{ isCod: true, codAmount: 90 }, '90'],
  [{ ...asked, ...last, balanceDue: 4800 }, ''],
  [{ isSample: true, samplePaymentType: 'COD', balanceDue: 0 }, ''],
  [{ isSample: true, samplePaymentType: 'PREPAID', ...asked }, undefined],
  [{ codAmount: 90, balanceDue: 90 }, undefined],
])('%#. what the courier collects of %o', (order, cod) => {
  expect(readCod(readQueueOrder(order), { cod: null })?.text).toBe(cod);
});

test('what was typed for one parcel is no sum for the next', () => {
  const cod = { text: '70', afterParcel: readCod(readQueueOrder(asked), { cod: null })?.afterParcel ?? '' };
  expect(readCod(readQueueOrder(asked), { cod })?.amount).toBe(70);
  expect(readCod(readQueueOrder({ ...asked, ...last }), { cod })?.amount).toBeNull();
});
