/*
 * Pins down how the record of closed announcements and the platform's answer are read: damaged
 * input gives an empty result or null instead of throwing, and outdated ids drop out.
 */
import { expect, test } from 'vitest';
import { announcementsOf, closeAnnouncement, closedIds } from './records.ts';

const current = [1, 2, 3].map((id) => ({ id, message: `Notice ${id}`, tone: 'info' }));

test.each([
  ['[3,1]', [3, 1]],
  ['["1",2,null]', [2]],
  ['{"1":true}', []],
  ['[1,', []],
])('of the record %s these are closed: %j', (record, ids) => {
  expect(closedIds(record)).toEqual(ids);
});

test('the record keeps only what the platform still sends', () => {
  // Of 9 and 3 only 3 is among the current ids; the newly closed 1 goes to the end.
  expect(closeAnnouncement('[9,3]', current, 1)).toBe('[3,1]');
});

test('an answer without a list is none, and damaged entries are left out', () => {
  expect(announcementsOf({ error: 'down' })).toBeNull();
  expect(announcementsOf(null)).toBeNull();
  expect(announcementsOf({ announcements: [null, { id: 4, message: { text: 'no' } }, ...current] })).toEqual(current);
});
