/*
 * Tests how a placed call is found in the phone's log, which replies are refused, and what is sent
 * to the service. Fixed times stand in for the clock, so the results don't depend on when the
 * tests run.
 */
import { expect, test } from 'vitest';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { findPlacedCall } from './pending-call.ts';
import { buildResult, checkReply } from './reply.ts';

const AT = Date.parse('2027-01-01T05:00:00.000Z');

test('the placed call is the first to its number soon after the press that nobody has answered for', () => {
  const call = (seconds: number, details: Partial<CallLogEntry> = {}): CallLogEntry => ({
    number: '+91 98111 22233',
    type: 'OUTGOING',
    name: '',
    duration: 0,
    date: AT + seconds * 1000,
    ...details,
  });
  // The call two seconds after the press counts as answered for already.
  const find = (...log: CallLogEntry[]) =>
    findPlacedCall(log, { phone: '9811122233', at: AT }, [`9811122233|${AT + 2000}`])?.date;
  // The call at 2 seconds has its reply, the one at 20 is incoming and the one at 10 went to
  // another number. That leaves 30 and 90, and the earlier wins although the log lists it later.
  expect(find(call(90), call(30), call(2), call(20, { type: 'INCOMING' }), call(10, { number: '9700010001' }))).toBe(
    AT + 30_000,
  );
  // Both ends of the window count: one second before the press and 300 seconds after it are found,
  // a second further out is not.
  expect([-2, -1, 300, 301].map((seconds) => find(call(seconds)))).toEqual([
    undefined,
    AT - 1000,
    AT + 300_000,
    undefined,
  ]);
});

test.each([
  [{ name: ' ' }, true, "Enter the customer's name."],
  [{ name: ' ' }, false, ''],
  [{ outcome: 'CALLBACK' }, false, 'Pick the callback date and time.'],
  [{ outcome: 'CALLBACK', callbackAt: '2027-01-01T10:00' }, false, 'Pick a callback time later than now.'],
  [{ outcome: 'CALLBACK', callbackAt: '2027-01-01T10:02' }, false, ''],
] as const)('the reply %j, needing a name: %j, gives %j', (entries, needsName, error) => {
  const reply = { name: 'Asha', outcome: 'BUSY', callbackAt: '', note: '', ...entries } as const;
  // Now is 10:01 local time, so 10:00 is refused and 10:02 passes. Callback times carry no zone
  // and are read as local, so the case holds in any time zone.
  expect(checkReply(reply, needsName, new Date(2027, 0, 1, 10, 1).getTime())).toBe(error);
});

test('a reply names the lead before the contact, and a time only for a callback', () => {
  const call = { phone: '9811122233', startedAt: AT, durationSec: 0, name: null, leadId: null, importedContactId: 'c' };
  const reply = { name: '', outcome: 'BUSY', callbackAt: '2027-01-01T10:02', note: '  ' } as const;
  const common = { number: '9811122233', startedAt: '2027-01-01T05:00:00.000Z', durationSec: 0, answered: false };
  // A callback time left over from another outcome and a note of blanks are both dropped.
  expect(buildResult(call, reply, 'BUSY', null)).toEqual({
    ...common,
    importedContactId: 'c',
    outcome: 'BUSY',
    manual: true,
  });
  // The new lead's id takes the place of the contact's, the note is trimmed, and the local
  // callback time is sent in UTC.
  expect(buildResult(call, { ...reply, note: ' later ' }, 'CALLBACK', 'new')).toEqual({
    ...common,
    leadId: 'new',
    outcome: 'CALLBACK',
    note: 'later',
    callbackAt: new Date(2027, 0, 1, 10, 2).toISOString(),
    manual: true,
  });
});
