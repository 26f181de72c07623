/*
 * Walks a table of steps, allowed and refused, and holds three things to agree for each: the
 * refusal text, the allowed statuses and the stage of the items.
 */
import { expect, test } from 'vitest';
import type { SheetStatus } from '#app/business/production/vocabularies.ts';
import { allowedSheetStatuses, SHEET_STAGE_FOR_ITEM, stepProblem } from './sheet-chain.ts';

// The `toString` row proves that a name every plain object inherits isn't taken for a status.
test.each<[from: string, to: SheetStatus, refusal: string, items: string]>([
  ['INCOMPLETE', 'COMPLETE', '', 'NOT_PRINTED'],
  ['INCOMPLETE', 'SETTING', 'Next allowed status is COMPLETE.', 'NOT_PRINTED'],
  ['COMPLETE', 'SETTING', '', 'NOT_PRINTED'],
  ['COMPLETE', 'INCOMPLETE', 'Next allowed status is SETTING.', 'NOT_PRINTED'],
  ['SETTING', 'PRINTING', '', 'PRINTING'],
  ['PRINTING', 'PRINTING', '', 'PRINTING'],
  ['PRINTING', 'PROCESSING', '', 'PROCESSING'],
  ['PROCESSING', 'DONE', 'Next allowed status is PROCESSING.', 'READY_FOR_DISPATCH'],
  ['DONE', 'PROCESSING', 'Next allowed status is DONE.', 'PROCESSING'],
  ['toString', 'PRINTING', 'Next allowed status is toString.', 'PRINTING'],
])('from %s to %s: %j, and its items are %s', (from, to, refusal, items) => {
  // An empty refusal stays empty through `&&`, so allowed rows expect no text.
  expect(stepProblem(from, to)).toBe(refusal && `Move sheet step by step. ${refusal}`);
  expect(allowedSheetStatuses(from).includes(to)).toBe(!refusal);
  // Looked up by the target alone, also where the step is refused.
  expect(SHEET_STAGE_FOR_ITEM[to]).toBe(items);
});
