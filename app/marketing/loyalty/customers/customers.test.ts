/*
 * Checks how typed test values become a request body, and which answers count as a wallet.
 */
import { describe, expect, it } from 'vitest';
import { FIRST_VALUES, type TestAction, type TestValues, testBody } from './test-body.ts';
import { readWallet } from './use-wallet-lookup.ts';

describe('testBody', () => {
  // The blanks around it are deliberate: each body is expected to hold the number without them.
  const phone = ' 9876543210 ';
  // The second column is laid over the first values, so a case names just what differs. An empty
  // discount becomes 0, a missing cost leaves the gross profit out, and "1,999.5" is read as
  // 1999.5.
  it.each<[TestAction, Partial<TestValues>, object]>([
    ['earn', { discount: '' }, { subtotal: 10000, discount: 0, hasMissingCost: false, grossProfit: 3000 }],
    ['earn', { hasMissingCost: true }, { subtotal: 10000, discount: 0, hasMissingCost: true }],
    ['redeem', { billValue: '1,999.5' }, { billValue: 1999.5 }],
    ['redeem', { requestedPoints: '0' }, { billValue: 10000, requestedPoints: 0 }],
    ['clear', {}, {}],
  ])('%s with %o', (action, part, body) => {
    expect(testBody(action, { ...FIRST_VALUES, phone, ...part })).toEqual({ phone: '9876543210', ...body });
  });
});

describe('readWallet', () => {
  it.each(['', ' \n', 'null', '{}', '""'])('finds none in %j', (answer) => {
    expect(readWallet(answer, '98')).toBeNull();
  });

  // Guards against testing the points for truth, which would lose an empty wallet.
  it('keeps one with 0 points', () => {
    expect(readWallet('{"points":0}', '98')).toEqual({ phone: '98', points: 0 });
  });
});
