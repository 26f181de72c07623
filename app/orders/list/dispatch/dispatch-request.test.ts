/*
 * Follows a batch from the filled form to what is said about it afterwards, without calling a
 * service. `chosen` supplies a choice that is complete, and the tests alter one or two things in
 * it before passing it to `findProblem` or `writeRequest`. Made-up answers then go through
 * `readOutcome` into the message and the receipt.
 */
import { expect, test } from 'vitest';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import type { Batch, BatchSums } from './batch.ts';
import { type DispatchForm, draftFor } from './dispatch-form.ts';
import { writeReceipt } from './dispatch-receipt.ts';
import { findProblem, outcomeMessage, readOutcome, writeRequest } from './dispatch-request.ts';

const order = (id: string) => ({ id, orderNo: `QV-${id}`, customerName: 'Sharma Sweets' }) as OrderListRow;
/**
 * The ids stand in another order than the rows, so a request that took them from `orders` would
 * fail the comparison.
 */
const BATCH: Batch = { orders: [order('1'), order('2')], orderIds: ['2', '1'] };
/**
 * Just the two sums that `writeRequest` reads. The charge that is sent comes from here and not
 * from the form's text.
 */
const SUMS = { courierCharge: 150, suggestedCod: 1450 } as BatchSums;

/**
 * `change` is spread last, so it can also take away the account or the charges that make the
 * default complete.
 */
const chosen = (change: Partial<DispatchForm> = {}, ownerRights = false) => ({
  batch: BATCH,
  itemIdsByOrder: { 2: ['c'], 1: ['a', 'b'] } as Record<string, string[]>,
  form: { ...draftFor([], BATCH).form, paymentAccountId: 'bank', courierCharges: '150', ...change },
  ownerRights,
});

test('a request carries only the terms that were chosen', () => {
  // The round trip through JSON drops keys that are undefined, which leaves what a JSON body would
  // carry.
  const written = (...choice: Parameters<typeof chosen>) =>
    JSON.parse(JSON.stringify(writeRequest(chosen(...choice), SUMS)));
  const common = {
    orderIds: ['2', '1'],
    itemIdsByOrder: { 1: ['a', 'b'], 2: ['c'] },
    courierCharges: 150,
    isCod: false,
    dispatchType: 'COURIER',
    transportChargesType: 'TOPAY',
  };
  const prepaid = { ...common, paymentMethod: 'CASH', paymentAccountId: 'bank' };
  expect(written()).toEqual(prepaid);
  // Who has lost the right in the meantime, or never had it, gives no credit.
  expect(written({ isCredit: true })).toEqual(prepaid);
  // Credit leaves out the payment method and account, although "bank" is still in the form.
  expect(written({ isCredit: true }, true)).toEqual({ ...common, isCredit: true });
  // COD wins over credit. The amount was left empty, so the suggested 1450 is sent.
  expect(written({ isCredit: true, isCod: true }, true)).toEqual({ ...common, isCod: true, codAmount: 1450 });
  // A typed zero is an amount: the suggestion replaces only what reads as null.
  expect(written({ isCod: true, codAmount: '0' })).toEqual({ ...common, isCod: true, codAmount: 0 });
  // Typed before the goods were given to a transport company.
  expect(written({ dispatchType: 'TRANSPORT', awbNumber: '77' })).toMatchObject({ awbNumber: '77' });
});

test('what is missing is said before anything is sent', () => {
  expect(findProblem(chosen())).toBeNull();
  expect(findProblem(chosen({ courierCharges: '' }))?.message).toBe('Enter courier charges');
  expect(findProblem(chosen({ courierCharges: '0' }))).toBeNull();
  expect(findProblem(chosen({ courierCharges: '', dispatchType: 'BY_HAND' }))).toBeNull();
  expect(findProblem(chosen({ paymentAccountId: '' }))?.message).toBe('Select payment account');
  expect(findProblem(chosen({ paymentAccountId: '', isCod: true }))).toBeNull();
  // Charges and account are checked first and are in order here, so the empty list of order 2 is
  // what gets reported.
  expect(findProblem({ ...chosen(), itemIdsByOrder: { 1: ['a'], 2: [] } })?.message).toMatch(
    /^At least one item must stay/,
  );
});

const SKIPPED = { orderNumber: 'QV-2', reason: 'Not ready' };

test.each([
  [null, 2, ''],
  [{ processedOrders: 1, skipped: [SKIPPED] }, 1, 'Submitted 1 order(s). Skipped:\n\n#QV-2: Not ready'],
  [{ processedOrders: 0, skipped: [SKIPPED] }, 0, '⚠️ No orders were submitted.\n\n#QV-2: Not ready'],
  [
    { processedOrders: 0 },
    0,
    '⚠️ No orders were submitted.\n\nEach order needs every item marked Ready for Dispatch before it can be submitted.',
  ],
])('the answer %j', (answer, processedOrders, message) => {
  // The 2 is how many were sent; it counts only where the answer has no number of its own, so 0
  // stays 0.
  const outcome = readOutcome(answer, 2);
  expect(outcome.processedOrders).toBe(processedOrders);
  expect(outcomeMessage(outcome, writeRequest(chosen(), SUMS))).toBe(message);
});

test('the receipt leaves out what the service left out, and says that the COD was reckoned with it', () => {
  const outcome = { processedOrders: 1, skipped: [SKIPPED] };
  const note = 'The COD of ₹1,450.00 was reckoned with the skipped order.';
  const cod = writeRequest(chosen({ isCod: true }), SUMS);
  expect(writeReceipt(BATCH, cod, outcome)).toMatchObject({ orders: [order('1')], codNote: note });
  expect(outcomeMessage(outcome, cod)).toMatch(new RegExp(`Not ready\n\n${note}$`));
  expect(writeReceipt(BATCH, cod, { processedOrders: 2, skipped: [] }).codNote).toBe('');
  // A prepaid batch gets no note, even with an order skipped.
  expect(writeReceipt(BATCH, writeRequest(chosen(), SUMS), outcome).codNote).toBe('');
});
