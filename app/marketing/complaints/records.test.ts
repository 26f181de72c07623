/*
 * Checks when a ticket counts as overdue, by status and due time, and what a missing date reads
 * as.
 */
import { expect, test } from 'vitest';
import { fmtDate, isOverdue, type ListedTicket } from './records.ts';

const due = '2027-01-01T10:00:00Z';
/**
 * One millisecond late, the least that counts: the row with now - 1 stands exactly at the due time
 * and expects false.
 */
const now = Date.parse(due) + 1;

test.each([
  ['OPEN', due, now, true],
  ['PENDING_CUSTOMER', due, now, true],
  ['REOPENED', due, now, true],
  ['RESOLVED', due, now, false],
  ['CLOSED', due, now, false],
  ['OPEN', due, now - 1, false],
  ['OPEN', null, now, false],
])('a ticket that is %s and due %s', (status, slaResolutionDueAt, at, expected) => {
  expect(isOverdue({ status, slaResolutionDueAt } as ListedTicket, at)).toBe(expected);
});

test('no date reads as a dash', () => {
  expect(fmtDate(undefined)).toBe('—');
});
