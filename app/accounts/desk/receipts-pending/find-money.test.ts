/*
 * Checks the pure functions that look for a receipt's money and decide whether a credit or an
 * online payment may still be used for it. The three fixtures stand for an account with its whole
 * number, one with its last digits alone and one without a number. Most tables lay a few changed
 * fields over a case that matches, so that each row shows what a single difference does to the
 * answer. Nothing is sent or mocked: what would be searched for is compared as a plain object.
 */
import { expect, test } from 'vitest';
import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import type { PaymentAccount } from '#app/business/orders/orders.ts';
import {
  accountDigits,
  bankReference,
  bankSearch,
  candidateState,
  gatewaySearch,
  linesOfAccount,
  otherReceiptOf,
  twinsOf,
} from './find-money.ts';

/**
 * The cast leaves out the fields that the tested functions don't read.
 */
const account = (name: string, accountNumber?: string) => ({ id: name, name, accountNumber }) as PaymentAccount;
/**
 * Reduced to digits these are 0338104000112277, 4417 and an empty text.
 */
const accounts = [account('Current', '0338 1040-0011 2277'), account('Shop', 'xx-4417'), account('Cash')];
const receipt = { amount: 1499.5, paymentDate: '2026-03-10T00:00:00.000Z' };

test.each([
  ['Current', { accountNumber: '0338104000112277' }],
  // Known by its last digits alone: the lines are narrowed afterwards.
  ['Shop', {}],
  ['Cash', null],
  ['Closed long ago', null],
])('the bank is asked for exactly the money of a receipt in "%s"', (paymentAccountName, account) => {
  const digits = accountDigits({ paymentAccountName }, accounts);
  const money = { crDr: 'CR', amountMin: '1499.5', amountMax: '1499.5' };
  const day = { fromDate: '2026-03-10', toDate: '2026-03-10' };
  // A null in the table expects no search at all, while {} expects one without an account number.
  expect(bankSearch(receipt, digits)).toEqual(account && { ...money, ...day, limit: '50', ...account });
});

test('only lines of the receipt’s own account are offered, however their numbers are written', () => {
  // The first two both become 0338651100004417, which ends with 4417. The third has these digits
  // at its beginning, which doesn't count.
  const lines = ['0338-6511-0000-4417', '033865110000 4417', '44170000'].map(
    (accountNumber) => ({ accountNumber }) as BankLine,
  );
  expect(linesOfAccount(lines, '4417')).toEqual(lines.slice(0, 2));
});

test('a bank line without a reference verifies with the beginning of its narration', () => {
  // A cheque number wins over the narration, and keeps its leading zeros because it stays text.
  expect(bankReference({ chequeNo: '000412', description: 'CHQ' })).toBe('000412');
  expect(bankReference({ chequeNo: '', description: 'x'.repeat(120) })).toBe('x'.repeat(50));
});

test.each<[string, Partial<ReceiptRow>, Partial<BankLine>, string]>([
  ['verified with it', {}, {}, 'the receipt of QV-1'],
  ['verified by hand with its number', { referenceNumber: ' utr400141' }, {}, 'the receipt of QV-1'],
  ['verified with another reference', { referenceNumber: 'UTR400142' }, {}, ''],
  ['verified with a word that anybody uses', { referenceNumber: 'UPI' }, {}, ''],
  ['of another day', { paymentDate: '2026-03-09T00:00:00.000Z' }, {}, ''],
  ['of another amount', { amount: 149.95 }, {}, ''],
  ['in another account', { paymentAccountName: 'Shop' }, {}, ''],
  ['rejected', { verificationStatus: 'REJECTED' }, {}, ''],
  ['marked in another credit of the same words', {}, { matchedPaymentId: 'first' }, ''],
])('a credit without a mark may be the money of a receipt %s', (_, details, twin, taken) => {
  // It bears no mark, so only the reference, amount, day and account can tell whose money it was.
  const line = {
    accountNumber: '0338104000112277',
    description: 'UPI/CR/UTR400141/PRINTING',
    chequeNo: '',
    matchedPaymentId: '',
  } as BankLine;
  const first = { ...receipt, id: 'first', orderNo: 'QV-1', paymentAccountName: 'Current' };
  const decided = [
    {
      ...first,
      verificationStatus: 'VERIFIED',
      referenceNumber: 'UPI/CR/UTR400141/PRINTING',
      ...details,
    } as ReceiptRow,
  ];
  // The second line is a copy of the first, and in the last row it is marked for the receipt
  // "first". That explains where the receipt's money went, so the unmarked credit is free.
  const known = { lines: [line, { ...line, ...twin }], decided, waiting: [], accounts };
  expect(otherReceiptOf(line, { ...first, id: 'second', orderNo: 'QV-2' } as ReceiptRow, known)).toBe(taken);
});

// Only runs of six digits or more are compared, and as whole numbers: 900001 is found in
// "IMPS/900001/RITU", but it isn't 9000012. "12/40" has no such run, so two equal texts still tell
// nothing.
test.each<[string, string, Partial<ReceiptRow>, string]>([
  ['UTR900001', 'IMPS/900001/RITU', {}, 'the receipt of QV-1 (₹1,499.50)'],
  ['UTR900001', 'UTR900001', { orderNo: 'QV-2' }, 'another receipt of QV-2 (₹1,499.50)'],
  ['UTR900001', 'UTR900001', { verificationStatus: 'REJECTED' }, ''],
  ['UTR900001', 'UTR9000012', {}, ''],
  ['Receipt book 12/40', 'Receipt book 12/40', {}, ''],
  // The number of the customer's phone, from which he pays.
  ['GPay +919820012345', '9820012345', {}, ''],
])('whether "%s" has verified a receipt of another day and amount with "%s"', (reference, used, details, told) => {
  const known = { customerPhone: '98200 12345', verificationStatus: 'VERIFIED' };
  const first = { ...receipt, ...known, id: 'first', orderNo: 'QV-1', referenceNumber: used, ...details } as ReceiptRow;
  // It stands in the list itself and must be left out by its id. Its sum and day differ from those
  // of the first, and the ₹1,499.50 in the answer is the first's sum, not its own 800.
  const second = { ...first, id: 'second', orderNo: 'QV-2', amount: 800, paymentDate: '2026-04-02T00:00:00.000Z' };
  expect(twinsOf(second, reference, [first, second])).toBe(told);
});

test('the gateway is asked for a week before the receipt and a day after it', () => {
  // Midnight UTC is 05:30 in India, still 10 March, from which the seven days and the one day are
  // counted.
  expect(gatewaySearch(receipt)).toEqual({
    amount: '1499.5',
    fromDate: '2026-03-03',
    toDate: '2026-03-11',
    limit: '50',
  });
});

// A mark for the receipt itself doesn't stand in the way, so a match that was left half done can
// be chosen again. A mark for another one goes before the status, with or without an order number.
test.each([
  [{ status: 'captured' }, true, 'CAPTURED'],
  [{ status: 'captured', matchedPaymentId: 'own', matchedOrderNo: 'QV-1' }, true, 'CAPTURED'],
  [{ status: 'captured', matchedPaymentId: 'other', matchedOrderNo: 'QV-2' }, false, 'MATCHED QV-2'],
  [{ status: 'captured', matchedPaymentId: 'other' }, false, 'MATCHED'],
  [{ status: 'failed' }, false, 'FAILED'],
])('an online payment %o can be chosen: %s', (payment, canMatch, label) => {
  expect(candidateState(payment as RazorpayPayment, 'own')).toMatchObject({ canMatch, label });
});
