/*
 * Sends each query through `readAddress` and back through `writeAddress`, so one row checks both:
 * which tab the role gets, and what the address becomes. The row with `%26` shows that the search
 * is decoded to `&` and encoded again.
 */
import { expect, test } from 'vitest';
import { readAddress, writeAddress } from './board-address.ts';

test.each([
  ['', 'ADMIN', '?tab=unassigned', ''],
  ['?tab=stock&subtab=history', '', '?tab=unassigned', ''],
  ['?tab=inhouse&order=SO-12%26&subtab=history', 'PRODUCTION', '?tab=inhouse&order=SO-12%26', 'SO-12&'],
  ['?tab=sheets', 'ADMIN', '?tab=sheets&subtab=unassigned', ''],
  ['?tab=sheets&subtab=history&sheet=s-1', 'ADMIN', '?tab=sheets&subtab=history&sheet=s-1', ''],
  ['?tab=all', 'INHOUSE', '?tab=inhouse', ''],
  ['?tab=inhouse&subtab=history', 'DESIGNER', '?tab=sheets&subtab=created', ''],
])('the address %j opens for %j as %j', (query, role, address, search) => {
  const view = readAddress(query, role);
  expect(writeAddress(query, view)).toBe(address);
  expect(view.search).toBe(search);
});
