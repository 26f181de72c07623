/*
 * Checks the call list's pure helpers with fixed inputs: how rows are built from the phone's log,
 * how they are filtered and searched, and which texts stand beside them. Two small builders supply
 * a complete log entry and a complete row, so that a case names just the fields it is about. Times
 * hang on one fixed instant, and the current time is handed in where a result depends on it.
 */
import { expect, test } from 'vitest';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import type { CrmMatch, PhoneCall } from '#app/foundation/native/phone-call.ts';
import type { CallRow } from '#app/sales/phone/records.ts';
import { findRows, rowsOfPhone } from './call-rows.ts';
import { dayLabel, formatDuration, otherName, recordingHint } from './call-texts.ts';

const AT = Date.parse('2027-01-01T05:00:00.000Z');

const entry = (details: Partial<CallLogEntry> = {}): CallLogEntry => ({
  number: '+91 98111 22233',
  type: 'INCOMING',
  name: '',
  duration: 60,
  date: AT,
  ...details,
});

const row = (details: Partial<CallRow> = {}): CallRow => ({
  key: 'row',
  phone: '9811122233',
  rawNumber: '+91 98111 22233',
  direction: 'INCOMING',
  at: AT,
  durationSec: 60,
  contactName: '',
  serverId: null,
  hasRecording: false,
  agentId: null,
  agentName: null,
  ...details,
});

// Five entries give four rows, because the voicemail is left out. The entry one millisecond
// earlier gets no server id, which shows that the time must match exactly.
test('the log of the phone is joined with what is stored of it, to the millisecond', () => {
  const stored = { id: 'call-1', phone: '9811122233', calledAt: new Date(AT).toISOString(), hasRecording: true };
  // The nameless contact is passed over and the first named one wins, so the name is Amma and not
  // Home. Her number is written with a leading 0 and a space, yet it meets the same ten digits.
  const contacts = [
    { id: '1', name: '', numbers: ['9811122233'] },
    { id: '2', name: 'Amma', numbers: ['098111 22233'] },
    { id: '3', name: 'Home', numbers: ['9811122233'] },
  ];
  // A filled kind outranks the type, and an empty one leaves the type standing. The rejected call
  // ends up with 0 seconds although its entry says 60.
  const log = [
    entry(),
    entry({ date: AT - 1, name: 'Own name' }),
    entry({ kind: 'REJECTED' }),
    entry({ kind: 'VOICEMAIL' }),
    entry({ number: '1909', kind: '' }),
  ];
  const rows = rowsOfPhone(log, [stored as PhoneCall], contacts);
  expect(rows.map((one) => [one.phone, one.direction, one.contactName, one.serverId, one.durationSec])).toEqual([
    ['9811122233', 'INCOMING', 'Amma', 'call-1', 60],
    ['9811122233', 'INCOMING', 'Own name', null, 60],
    ['9811122233', 'REJECTED', 'Amma', 'call-1', 0],
    ['1909', 'INCOMING', '', null, 60],
  ]);
  // Two rows share number and millisecond and differ in direction, yet their keys must differ too.
  expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length);
});

test.each([
  ['MISSED', '', ['b', 'c']],
  ['OUTGOING', '', ['d']],
  ['LEADS', '', ['a']],
  ['UNKNOWN', '', ['c', 'd']],
  ['ALL', ' RAO ', ['a']],
  ['ALL', 'amma', ['b']],
  ['ALL', '98 111', ['a', 'b', 'c']],
  ['MISSED', 'rao', []],
] as const)('the filter %s and the search %j find %j', (filter, search, found) => {
  // Rows a and b are found by "98 111" through their raw number, since their phone is just "1" or
  // "2". The blocked row b counts as missed.
  const rows = [
    row({ key: 'a', phone: '1' }),
    row({ key: 'b', phone: '2', direction: 'BLOCKED', contactName: 'Amma' }),
    row({ key: 'c', direction: 'MISSED' }),
    row({ key: 'd', phone: '1909', rawNumber: '1909', direction: 'OUTGOING' }),
  ];
  const matches = new Map<string, CrmMatch>([
    ['1', { type: 'LEAD', name: 'Asha Rao' }],
    ['2', { type: 'CUSTOMER', name: 'Boards' }],
  ]);
  expect(findRows(rows, matches, filter, search).map(({ key }) => key)).toEqual(found);
});

test.each([
  ['2027-01-01T00:05', '2026-12-31T23:59', 'Yesterday'],
  ['2027-01-01T23:59', '2027-01-01T00:00', 'Today'],
  ['2027-01-01T09:00', '2026-12-30T09:00', 'Wed, 30 Dec, 2026'],
  ['2027-03-01T09:00', '2027-01-02T09:00', 'Sat, 2 Jan'],
])('at %s a call of %s stands under %j', (now, at, label) => {
  // Calendar days decide, not hours: six minutes across midnight make "Yesterday". The year is
  // written when it differs from the current one.
  expect(dayLabel(Date.parse(at), Date.parse(now))).toBe(label);
});

test('a talk is told in minutes and seconds', () => {
  expect([0, -1, 45, 60, 125].map(formatDuration)).toEqual(['', '', '45s', '1m 00s', '2m 05s']);
});

test.each([
  ['Rao Boards', ' rao boards ', ''],
  ['Rao Boards', 'Asha', 'CRM: Rao Boards'],
  ['Rao Boards', '', ''],
])('%j in the CRM, called %j on the phone, is %j', (crmName, contactName, shown) => {
  expect(otherName(crmName, contactName)).toBe(shown);
});

const MINUTE = 60_000;

test.each([
  ['stored, 29 minutes after its end', { serverId: 'x' }, false, 30, 'Recording on its way'],
  ['stored, 31 minutes after its end', { serverId: 'x' }, false, 32, 'No recording received from the phone'],
  ['with a lead, not stored', {}, true, 32, 'No recording received from the phone'],
  ['with a stranger', {}, false, 5, 'Not in CRM · recordings are kept only for leads and customers'],
  ['placed in vain', { direction: 'OUTGOING', durationSec: 0 }, true, 5, 'Not connected · nothing to record'],
  ['not taken', { durationSec: 0 }, true, 5, 'Not answered · nothing to record'],
  ['recorded', { hasRecording: true }, true, 5, ''],
] as const)('a call that was %s says why it has no recording', (_, details, isInCrm, minutes, hint) => {
  // The minutes count from the start of the call, which lasts one minute, so 30 here is 29 after
  // its end.
  expect(recordingHint(row(details), isInCrm, AT + minutes * MINUTE)).toBe(hint);
});
