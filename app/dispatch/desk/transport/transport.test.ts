/*
 * Checks the rules for a transport form and the body made from it, each time with NO_TRANSPORT as
 * the base.
 */
import { expect, test } from 'vitest';
import { findTransportProblem, NO_TRANSPORT, type TransportForm, writeTransport } from './transport.ts';

// Each row gives the changed fields, the chosen items and the expected text. For PREPAID an empty
// charge is refused while '0' passes.
test.each<[Partial<TransportForm>, string[], string]>([
  [{ transportName: 'VRL' }, [], 'Select at least one item'],
  [{ transportName: ' ' }, ['a'], 'Enter transport name'],
  [{ transportName: 'VRL', transportChargesType: 'PREPAID' }, ['a'], 'Enter total transport charges'],
  [{ transportName: 'VRL', transportChargesType: 'PREPAID', totalTransportCharges: '0' }, ['a'], ''],
  [{ transportName: 'VRL' }, ['a'], ''],
])('%o with %j', (form, itemIds, problem) => {
  expect(findTransportProblem({ ...NO_TRANSPORT, ...form }, itemIds)).toBe(problem);
});

test('without charges 0 is sent', () => {
  const form = { ...NO_TRANSPORT, transportName: 'VRL' };
  expect(writeTransport('1', ['a'], form)).toMatchObject({ totalTransportCharges: 0, lrNumber: undefined });
});
