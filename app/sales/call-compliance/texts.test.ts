/*
 * Pins the exact wording of the notices and the fallbacks for counts and periods. The cases call
 * the functions of texts.ts directly with plain objects, so they need neither a service nor a
 * rendered page.
 */
import { expect, test } from 'vitest';
import { assignmentNotice, callCount, contactsNotice, periodText, statementNotice } from './texts.ts';

/**
 * The least that a CallLogImport needs. Its 12 imported rows are the figure that the count falls
 * back to.
 */
const STATEMENT = { id: '', fileName: '', agent: null, rowsImported: 12 };

test('a statement says whose calls it brought, or that nobody has its number', () => {
  const found = { fileName: 'dec.pdf', rowsFound: 40, rowsImported: 38, agent: { fullName: 'Ritu Sharma' } };
  expect(statementNotice({ ...found, duplicatesSkipped: 0 })).toBe(
    'Imported 38 new calls from "dec.pdf" — matched to Ritu Sharma.',
  );
  // Matches just the tail, up to the end of the sentence, since the case before has fixed the
  // start.
  expect(statementNotice({ ...found, duplicatesSkipped: 2 })).toMatch(
    /Sharma\. 2 calls were already imported previously \(overlapping period\) and were skipped\.$/,
  );
  // The agent is missing and the number is null, so the notice gives the 40 calls found, not the
  // 38 imported, and says "unknown".
  expect(statementNotice({ ...found, agent: null, needsAgentAssignment: true, ownerNumber: null })).toBe(
    `Found 40 calls in "dec.pdf" — number unknown didn't match any agent's phone. Assign it manually below.`,
  );
});

test('contacts name the tags that nobody has, and an assignment its duplicates', () => {
  expect(contactsNotice({ rowsFound: 3, created: 1, updated: 2, unmatchedTags: ['Old', 'VIP'] })).toBe(
    'Imported 3 contacts (1 new, 2 updated). Tags with no matching agent: Old, VIP.',
  );
  expect(assignmentNotice({ agent: { fullName: 'Ritu' }, rowsImported: 9, duplicatesSkipped: 1 }, '')).toBe(
    'Assigned to Ritu — 9 calls imported. 1 were already present (duplicates) and were skipped.',
  );
  // Without a readable answer the name comes from the second argument and the count is left out.
  expect(assignmentNotice(null, 'Ritu')).toBe('Assigned to Ritu.');
});

test('a statement without held calls counts those that it brought', () => {
  // A held count of 0 gives way to the 12 imported rows, while 7 in the next case wins over them.
  expect(callCount({ ...STATEMENT, _count: { records: 0 } })).toBe(12);
  expect(callCount({ ...STATEMENT, _count: { records: 7 } })).toBe(7);
  expect(periodText({ ...STATEMENT, periodStart: '2026-12-01' })).toBe('01 Dec 2026 – —');
});
