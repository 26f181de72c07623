/*
 * Holds the message after an attach to its exact lines: three in a fixed order, and a fourth only
 * when the count of parcels not found is above 0.
 */
import { expect, test } from 'vitest';
import { attachText } from './use-attach.ts';

test('a file that lacks some parcels says how many', () => {
  const result = { deliveredRowsParsed: 1200, newlyMatched: 3, stillNeedsReview: 2, notInDeliveredFile: 0 };
  const lines = ['Parsed 1,200 rows from that file.', 'Newly matched: 3', 'Still needs review: 2'];
  expect(attachText(result).split('\n')).toEqual(lines);
  expect(attachText({ ...result, notInDeliveredFile: 1 }).split('\n')).toEqual([
    ...lines,
    'AWB not found in that file: 1',
  ]);
});
