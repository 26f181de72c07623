/*
 * Checks the rule that a shipment goes to one customer, both while orders are ticked and again
 * before they are booked.
 */
import { expect, test } from 'vitest';
import type { OrderListRow } from '#app/business/orders/orders.ts';
import { findBookingProblem, NOTHING_SELECTED, selectedOrders, toggleSelection } from './selection.ts';

/**
 * Only the two fields that these functions read are filled in; the cast covers the rest.
 */
const order = (id: string, customerName: string) => ({ id, customerName }) as OrderListRow;
const sharma = order('1', 'Sharma Sweets');
const mehta = order('2', 'Mehta Textiles');
const sharmaAgain = order('3', 'Sharma Sweets');
const ready = [sharma, mehta, sharmaAgain];

const REFUSAL = 'Cannot combine orders from different customers. Selected: "Sharma Sweets".';

test('one customer at a time, in the order of ticking', () => {
  // The later row is ticked first, so that the order of ticking, 3 then 1, differs from that of
  // the list, 1 then 3.
  let selection = toggleSelection(NOTHING_SELECTED, ready, sharmaAgain);
  selection = toggleSelection(selection, ready, mehta);
  expect(selection).toMatchObject({ message: REFUSAL });
  selection = toggleSelection(selection, ready, sharma);
  expect([...selection.ticked.keys()]).toEqual(['3', '1']);
  expect(selection.message).toBe('');
  expect(selectedOrders(selection.ticked, ready)).toEqual([sharma, sharmaAgain]);

  // With both ticks gone no customer is left to compare with, and the refused one gets in.
  selection = toggleSelection(selection, ready, sharma);
  selection = toggleSelection(selection, ready, sharmaAgain);
  expect(toggleSelection(selection, ready, mehta).ticked.size).toBe(1);
});

test('a search that hides the ticked orders lets no other customer in', () => {
  // The next press gets a list without this order, so the customer must come from the name kept in
  // `ticked`.
  const selection = toggleSelection(NOTHING_SELECTED, ready, sharma);
  expect(toggleSelection(selection, [mehta], mehta)).toMatchObject({ message: REFUSAL, ticked: selection.ticked });
});

test('a ticked order that has got another customer is not booked with the others', () => {
  expect(findBookingProblem([])).toBe('Select at least one order');
  expect(findBookingProblem([sharma, sharmaAgain])).toBe('');
  expect(findBookingProblem([sharma, mehta])).toBe(REFUSAL);
});
