/*
 * Checks which account types are offered for a payment method, including the fallback to the whole
 * list.
 */
import { expect, test } from 'vitest';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import { accountsForMethod } from './payment-accounts.ts';

/**
 * Each account takes its type as its id too, so the offered ids can be compared directly with a
 * list of types.
 */
const accounts = (...types: PaymentAccount['accountType'][]): PaymentAccount[] =>
  types.map((accountType) => ({ id: accountType, name: accountType, accountType }));

test.each<[method: string, PaymentAccount['accountType'][], offered: PaymentAccount['accountType'][]]>([
  ['', ['BANK', 'CASH'], []],
  ['CASH', ['BANK', 'CASH', 'COURIER_COD'], ['CASH']],
  ['UPI', ['CASH', 'BANK', 'COURIER_COD', 'UPI'], ['BANK', 'UPI']],
  // Nothing fits.
  ['CASH', ['BANK', 'UPI'], ['BANK', 'UPI']],
  ['UPI', ['CASH', 'COURIER_COD'], ['CASH', 'COURIER_COD']],
])('"%s" with the accounts %j offers %j', (method, all, offered) => {
  expect(accountsForMethod(accounts(...all), method).map(({ id }) => id)).toEqual(offered);
});
