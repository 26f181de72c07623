/*
 * Pins down the rules of the leads page that work on plain data: board columns, matching a call
 * with the call log, the note that follows a call, and the bands of the score. Leads and log
 * entries are cast from the few fields that each rule reads, so a rule that reads another field
 * needs it added here.
 */
import { expect, test } from 'vitest';
import type { Lead } from '#app/business/leads/leads.ts';
import type { CallLogEntry } from '#app/foundation/native/call-manager-plugin.ts';
import { boardColumns } from './board/columns.ts';
import { isCallJustMade, noteCall } from './calling/back-from-call.ts';
import { scoreBand } from './score.ts';

// A reason counts only with NOT_INTERESTED: the callback with RATE stays under Callback. The
// voicemail expects undefined, as that lead stands in no column at all.
test.each([
  [null, 'Not called yet'],
  [{ outcome: 'NOT_INTERESTED', notInterestedReason: 'TRUST' }, 'Trust problem'],
  [{ outcome: 'NOT_INTERESTED', notInterestedReason: null }, 'Not interested (no reason)'],
  [{ outcome: 'CALLBACK', notInterestedReason: 'RATE' }, 'Callback'],
  [{ outcome: 'VOICEMAIL', notInterestedReason: null }, undefined],
])('a lead whose last reply was %j stands under %s', (lastDialerReply, expected) => {
  const columns = boardColumns([{ lastDialerReply } as Lead], 'reply');
  // Columns without leads are returned too, so one lead still gives all eleven.
  expect(columns).toHaveLength(11);
  expect(columns.find(({ leads }) => leads.length > 0)?.label).toBe(expected);
});

test('the board by status keeps the order of the list, and leaves out what the service has recycled', () => {
  // The ids are the places in the list, so WON has 0 and 3, and the recycled lead with 1 must turn
  // up nowhere.
  const leads = ['WON', 'RECYCLED', 'NEW', 'WON'].map((status, index) => ({ id: `${index}`, status }) as Lead);
  const columns = boardColumns(leads, 'status').map(({ label, leads }) => `${label} ${leads.map(({ id }) => id)}`);
  expect(columns).toEqual(['New 2', 'Contacted ', 'Interested ', 'Quoted ', 'Won 0,3', 'Lost ']);
});

test.each([
  ['OUTGOING', 59, true],
  ['MISSED', 5, true],
  ['OUTGOING', 60, false],
  ['INCOMING', 5, false],
] as const)('a call of type %s %i seconds ago is the one just made: %s', (type, secondsAgo, expected) => {
  // One now serves both sides, so the age is exact: 59 seconds is still just made and 60 is not.
  const now = Date.now();
  expect(isCallJustMade({ type, date: now - 1000 * secondsAgo } as CallLogEntry, now)).toBe(expected);
});

// Only a duration that makes up the whole first line is replaced or removed. Followed by a comma
// and more words, it is the agent's own text and stays.
test.each([
  ['', 35, true, 'Duration: 35s'],
  ['', 0, true, ''],
  ['', 300, false, ''],
  // The first call's sheet was closed unsaved.
  ['Duration: 35s', 300, false, 'Duration: 300s'],
  ['Duration: 35s', 0, true, ''],
  ['Duration: 35s\nWants cards', 300, true, 'Duration: 300s\nWants cards'],
  ['Duration: 35s\nWants cards', 0, true, 'Wants cards'],
  ['Duration: 35s, wants cards', 300, true, 'Duration: 35s, wants cards'],
  ['Wants cards', 300, true, 'Wants cards'],
])('the note "%s" reads after a call of %i s (found in the log: %s): "%s"', (note, seconds, isJustMade, expected) => {
  expect(noteCall(note, seconds, isJustMade)).toBe(expected);
});

test('scores change colour at 40 and 70', () => {
  const [low, middle, high] = [39, 40, 70].map((score) => scoreBand(score).fill);
  // Three different fills show that 39, 40 and 70 lie in three bands. The next check puts 69 with
  // 40, so the upper band begins at 70 exactly.
  expect(new Set([low, middle, high]).size).toBe(3);
  expect(scoreBand(69).fill).toBe(middle);
});
