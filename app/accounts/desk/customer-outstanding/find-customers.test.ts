/*
 * Checks which customers the filters let through and which choices are offered, on three customers
 * that go through `readOutstanding`, so fields left out here get its defaults.
 */
import { expect, test } from 'vitest';
import { FIRST_FILTERS, filterChoices, findCustomers } from './find-customers.ts';
import { readOutstanding } from './records.ts';

/**
 * Under the first filters Zenith passes by its reminder amount of 500 and On Credit by its credit
 * of 20; Nothing Ready has neither.
 */
const customers = [
  {
    customerName: 'Zenith',
    customerPhone: '9820012345',
    sellerNames: 'Neha Rao, Ritu',
    orderNumbers: 'QV-1, QV-2',
    orderStatuses: 'DISPATCHED, ON_HOLD',
    productStatuses: 'READY_FOR_DISPATCH',
    reminderAmount: 500,
  },
  { customerName: 'On Credit', sellerNames: 'Neha', orderStatuses: 'APPROVED', creditAmount: 20 },
  { customerName: 'Nothing Ready', orderNumbers: 'QV-3', orderStatuses: 'APPROVED', productStatuses: 'PRINTING' },
].map(readOutstanding);

test.each([
  ['only who can be asked for money now', {}, ['Zenith', 'On Credit']],
  ['everybody, once something is searched', { search: ' nothing ' }, ['Nothing Ready']],
  ['by phone', { search: '98200' }, ['Zenith']],
  ['by order', { search: 'qv-3' }, ['Nothing Ready']],
  ['everybody', { orderStatus: '' }, ['Zenith', 'On Credit', 'Nothing Ready']],
  ['by status, whatever is owed', { orderStatus: 'APPROVED' }, ['On Credit', 'Nothing Ready']],
  ['by a seller, not by a part of the name', { seller: 'Neha' }, ['On Credit']],
  ['by how far the items are', { orderStatus: '', productStatus: 'PRINTING' }, ['Nothing Ready']],
])('finds %s', (_, filters, names) => {
  // A case names only what differs, so one without `orderStatus` keeps `READY_DELIVERED`. That is
  // why 98200 must match a phone, while `{}` finds two.
  const found = findCustomers(customers, { ...FIRST_FILTERS, ...filters });
  expect(found.map(({ customerName }) => customerName)).toEqual(names);
});

test('offers what the customers have, each once and in order', () => {
  const { seller, orderStatus } = filterChoices(customers);
  expect(seller.map(({ label }) => label)).toEqual(['All Sellers', 'Neha', 'Neha Rao', 'Ritu']);
  // Two customers are APPROVED, yet it is offered once. The codes are sorted, not their labels,
  // and the two fixed choices stay in front.
  expect(orderStatus.map(({ label }) => label)).toEqual([
    'Ready / Delivered',
    'All Order Status',
    'Approved',
    'Dispatched',
    'ON HOLD',
  ]);
});
