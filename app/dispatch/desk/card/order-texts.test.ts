/*
 * Tests the address line and the payment tag of an order, each with a table of partial orders that
 * `readQueueOrder` completes.
 */
import { expect, test } from 'vitest';
import { type DispatchQueueOrder, readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { paymentTag, shipToLine } from './order-texts.ts';

const place = { customerCity: 'Pune', customerState: 'Maharashtra', customerPincode: '411001' };

test.each<[Partial<DispatchQueueOrder>, string]>([
  [{ ...place, shipTo: '—', customerShippingAddress: '4, MG Road, PUNE ' }, '4, MG Road, PUNE, Maharashtra, 411001'],
  [{ ...place, shipTo: 'Gate 2, Nashik', customerShippingAddress: 'x' }, 'Gate 2, Nashik, Pune, Maharashtra, 411001'],
  [{ customerPincode: ' ' }, ''],
])('%o goes to "%s"', (order, line) => {
  // In the first row the dash gives way to the customer's address, and "Pune" isn't added, as
  // "PUNE" is already in it.
  expect(shipToLine(readQueueOrder(order))).toBe(line);
});

test.each<[Partial<DispatchQueueOrder>, string]>([
  // Who pays for a sample goes before what its order says.
  [{ isSample: true, samplePaymentType: 'PREPAID', isCod: true, codAmount: 90 }, '✅ PREPAID'],
  [{ isSample: true, isCod: true, codAmount: 1250.4 }, 'COD ₹1,250'],
  [{ isCod: true, codAmount: 0, isCredit: true }, 'COD'],
  [{ isCredit: true }, 'CREDIT'],
  [{}, 'PREPAID'],
])('%o is paid by "%s"', (order, text) => {
  // An amount of 0 leaves plain "COD", which also goes before credit.
  expect(paymentTag(readQueueOrder(order)).text).toBe(text);
});
