/*
 * Checks how a receipt becomes the text in the boxes, and which forms `problemOf` turns down. The
 * cases share one receipt and replace only the fields they are about.
 */
import { expect, test } from 'vitest';
import { formOf, problemOf } from './receipt-form.ts';

/**
 * Leaves out the reference and the notes, which is what the test for missing texts relies on.
 */
const receipt = {
  id: 'payment-1',
  orderId: 'order-1',
  orderNo: 'QV-1',
  customerName: 'Zenith',
  amount: 500,
  method: 'UPI',
  paymentDate: '2026-03-10T00:00:00.000Z',
  paymentAccountId: 'account-1',
  paymentAccountName: 'Current Account',
  verificationStatus: 'PENDING_VERIFICATION',
  createdAt: '2026-03-10T09:00:00.000Z',
} as const;

test('an account that is known by its name is found once the accounts have come', () => {
  // Without an id, only the name can lead to the account. The first call below passes no accounts,
  // as before they are loaded.
  const nameless = { ...receipt, paymentAccountId: '' };
  const account = { id: 'account-1', name: 'Current Account', accountType: 'BANK' } as const;
  expect(formOf(nameless).paymentAccountId).toBe('');
  expect(formOf(nameless, [account]).paymentAccountId).toBe('account-1');
  expect(formOf({ ...nameless, paymentAccountName: '' }, [account]).paymentAccountId).toBe('');
});

test('opens a receipt with the day that was chosen, and empty texts for missing ones', () => {
  expect(formOf(receipt)).toMatchObject({ amount: '500', paymentDate: '2026-03-10', referenceNumber: '', notes: '' });
});

// Each row changes one field of a valid form and names the expected message, or null for none. The
// 0.5 shows that amounts below one are accepted.
test.each([
  [{ amount: '0.5' }, null],
  [{ amount: '0' }, 'Enter a valid payment amount'],
  [{ amount: '-5' }, 'Enter a valid payment amount'],
  [{ amount: '' }, 'Enter a valid payment amount'],
  [{ paymentAccountId: '' }, 'Select a payment account'],
])('%j: %s', (typed, problem) => {
  expect(problemOf({ ...formOf(receipt), ...typed })).toBe(problem);
});
