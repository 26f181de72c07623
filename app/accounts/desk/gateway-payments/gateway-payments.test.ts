/*
 * Checks how payments are read, summed and put into words, and how failures are told.
 */
import { expect, test } from 'vitest';
import { gatewayFailure, matchText, readGatewayStatement, statusBadge, successfulOf } from './gateway-payments.ts';

/**
 * Sends the rows through the real reader, so missing fields and amounts given as text are covered
 * as well.
 */
const payments = (...list: object[]) => readGatewayStatement({ data: list as never }).payments;

test('only what came in is summed, without a hair of rounding', () => {
  // Plain addition of 0.1 and 0.2 gives 0.30000000000000004, which `toEqual` would refuse. The
  // failed 5 must not count.
  const found = payments(
    { status: 'captured', amount: 0.1 },
    { status: 'captured', amount: '0.2' },
    { status: 'failed', amount: 5 },
  );
  expect(successfulOf(found)).toEqual({ count: 2, total: 0.3 });
});

test('a payment tells whose money it is', () => {
  const texts = payments(
    { status: 'captured', matchedPaymentId: 'a', matchedOrderNo: 'QV-1' },
    { status: 'captured', matchedPaymentId: 'a' },
    { status: 'captured' },
    { status: 'failed' },
  ).map(matchText);
  // A match without an order number still names the receipt. "Not matched" is kept for money that
  // came in, so a failed payment gets a dash.
  expect(texts).toEqual(['Order QV-1', 'Order (receipt)', 'Not matched', '—']);
});

test('a state that nobody knows is a warning', () => {
  expect(['captured', 'failed', 'authorized', ''].map(statusBadge)).toEqual([
    { label: 'Successful', tone: 'green' },
    { label: 'Failed', tone: 'red' },
    { label: 'Authorized', tone: 'amber' },
    { label: '—', tone: 'amber' },
  ]);
});

test('a failure is told in the best words there are', () => {
  // With a status the service has answered: its message counts, then the code. With null, the
  // thrown error does.
  expect(gatewayFailure({ status: 502, message: 'Keys expired' }, undefined)).toBe('Keys expired');
  expect(gatewayFailure({ status: 502, message: '' }, undefined)).toBe('Server error 502');
  expect(gatewayFailure({ status: null, message: '' }, new TypeError('Failed to fetch'))).toBe('Failed to fetch');
  expect(gatewayFailure({ status: null, message: '' }, undefined)).toBe('Network error');
});
