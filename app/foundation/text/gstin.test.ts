/*
 * Each row cleans a typed number and then checks the cleaned text, not the typed one, for
 * problems, as a form field would.
 */
import { expect, test } from 'vitest';
import { cleanGstin, gstinProblem } from './gstin.ts';

/**
 * Has to match the message in gstin.ts letter for letter, because `toBe` compares exactly.
 */
const WRONG_FORM = "Doesn't match a valid GSTIN format (e.g. 27AAAAA0000A1Z5)";

test.each([
  ['', '', null],
  [' 27 aaaaa0000a1z5 ', '27AAAAA0000A1Z5', null],
  ['27AAAAA0000A1Z', '27AAAAA0000A1Z', 'GSTIN must be 15 characters'],
  ['27AAAAA0000A1Z5999', '27AAAAA0000A1Z5', null],
  ['27AAAAA0000A0Z5', '27AAAAA0000A0Z5', WRONG_FORM],
  ['27AAAAA0000A1X5', '27AAAAA0000A1X5', WRONG_FORM],
  ['2AAAAAA0000A1Z5', '2AAAAAA0000A1Z5', WRONG_FORM],
])('"%s" is kept as "%s"; what is wrong: %s', (typed, kept, problem) => {
  expect(cleanGstin(typed)).toBe(kept);
  expect(gstinProblem(kept)).toBe(problem);
});
