import { expect, test } from 'vitest';
import { tabToOpen } from './desk-tabs.ts';

test.each([
  ['razorpay_payments', 'commission', 'razorpay_payments'],
  ['nothing', 'commission', 'commission'],
  [null, null, 'pending'],
  // A tab of another version: the person chooses.
  [null, 'gone', 'gone'],
])('a link to %s, last on %s: %s', (wanted, last, opened) => {
  expect(tabToOpen(wanted, last)).toBe(opened);
});
