/*
 * Checks how the list of accounts, the first choice and the labels depend on the business's own
 * number, with one account that is the default and one that isn't.
 */
import { expect, test } from 'vitest';
import { accountLabel, firstAccount, offeredAccounts } from './accounts.ts';

const CREDIT = { accountNumber: '900012345', label: 'Cash Credit', count: 3, isDefault: false };
const OWN = { accountNumber: '111', label: 'Current', count: 9, isDefault: true };

test("the business's own account is always offered, and the page opens with it", () => {
  expect(offeredAccounts([CREDIT], '111').map(({ label }) => label)).toEqual(['GST Bank', 'Cash Credit']);
  // Once the own account is listed, its own label 'Current' stays and no second entry is added.
  expect(offeredAccounts([CREDIT, OWN], '111')).toEqual([CREDIT, OWN]);
  expect(firstAccount(undefined, '111')).toBe('111');
});

test('without a number for it, the page opens with the default account or the first, once they are known', () => {
  expect(offeredAccounts([CREDIT], '')).toEqual([CREDIT]);
  // Null means still waiting for the accounts, while an empty text means that there are none.
  expect([undefined, [CREDIT, OWN], [CREDIT], []].map((accounts) => firstAccount(accounts, ''))).toEqual([
    null,
    '111',
    '900012345',
    '',
  ]);
});

test('an account that is not listed yet is named by its last digits', () => {
  expect(accountLabel('900012345', [CREDIT], '111')).toBe('Cash Credit');
  // Its last four digits, 7890, make the name.
  expect(accountLabel('900067890', [CREDIT], '111')).toBe('CC Bank 7890');
  expect(accountLabel('111', [], '111')).toBe('GST Bank');
});
