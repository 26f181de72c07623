/*
 * Checks the rules for attendance: which months a report covers, which days are open, how typed
 * boxes are sent and how the leftovers of an import are worded.
 */
import { expect, test } from 'vitest';
import type { AttendanceDay, AttendanceImportSession } from './records.ts';
import { isImported, isOpenDay, missingText, toDayBody, unmatchedText } from './rules.ts';

// December runs from 2026-12-01 to 2026-12-31, both included, so a report that ends on the first
// or begins on the last still counts. India is 5:30 ahead of UTC, so 18:30Z is midnight of the
// next day there: 30 December becomes the 31st and counts.
test.each([
  ['2026-11-01', '2026-12-01', true],
  ['2026-12-31', '2027-01-30', true],
  // Already the first of January in India.
  ['2026-12-31T18:30:00Z', '2027-01-31', false],
  ['2026-12-30T18:30:00Z', '2027-01-31', true],
  ['2026-10-01', '2026-11-30', false],
])('a report from %s to %s counts for December: %s', (periodStart, periodEnd, counts) => {
  const session = { periodStart, periodEnd } as AttendanceImportSession;
  expect(isImported([session], { year: 2026, month: 12 })).toBe(counts);
});

const EMPTY = { timeIn: null, timeOut: null, isAbsent: false, isPaidLeave: false, source: null, needsReview: false };

// A source alone closes a day without punches, while `needsReview` opens it even with a time and a
// source.
test.each([
  [{}, true],
  [{ timeIn: '09:30' }, false],
  [{ isAbsent: true }, false],
  [{ source: 'IMPORT' }, false],
  [{ timeIn: '09:30', source: 'IMPORT', needsReview: true }, true],
])('a day with %j is open: %s', (facts, isOpen) => {
  expect(isOpenDay({ ...EMPTY, ...facts } as AttendanceDay)).toBe(isOpen);
});

// 930 splits into 9 and 30, and the hour is padded to 09. For 2460 no split gives an hour up to 23
// with two minute digits, so it passes through unchanged.
test.each([
  ['930', '09:30'],
  ['1830', '18:30'],
  ['9.05', '09:05'],
  ['09:30', '09:30'],
  // No times: the service says so.
  ['2460', '2460'],
  ['9', '9'],
  // Odd in the record.
  [true, true],
])('a time typed as %s is sent as %s', (timeIn, sent) => {
  expect(toDayBody({ ...EMPTY, timeIn } as unknown as AttendanceDay).timeIn).toBe(sent);
});

// `hoursWorked` is passed on as it is; the `||` used for the note would turn 0 into null.
test('an emptied time is sent as none, and 0 hours as 0', () => {
  const day = { ...EMPTY, timeIn: '', timeOut: '18:00', hoursWorked: 0, note: '' } as AttendanceDay;
  expect(toDayBody(day)).toEqual({
    timeIn: null,
    timeOut: '18:00',
    hoursWorked: 0,
    isAbsent: false,
    isPaidLeave: false,
    note: null,
  });
});

test('what an import left open is named, also where the report has no name or time', () => {
  const rows = { rowsFound: 2, rowsImported: 2, rowsSkipped: 0 };
  const unmatchedIds = [{ id: '17', name: 'Trainee' }, { id: '18' }];
  const missingPunches = [{ name: 'Joseph Dsouza', date: '2026-12-07', timeIn: '09:30', timeOut: null }];
  expect(unmatchedText({ ...rows, unmatchedIds })).toBe('Trainee (#17), ? (#18)');
  expect(missingText({ ...rows, missingPunches })).toBe('Joseph Dsouza 2026-12-07 (in 09:30, out —)');
});
