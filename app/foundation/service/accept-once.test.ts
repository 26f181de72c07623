/*
 * Checks by identity, not only by content, that answers and rows are reused where nothing in them
 * changed. `accept` and `readRow` copy every row, so the same reference can't come from a second
 * reading.
 */
import { expect, test, vi } from 'vitest';
import { acceptOnce, keepUnchanged, rowReader } from './accept-once.ts';

const row = (id: number, name = 'Asha') => ({ id, name, orders: [{ no: id }] });
const accept = vi.fn((rows: ReturnType<typeof row>[]) => rows.map((entry) => ({ ...entry })));

test('an answer is read once, and rows that stay as they were stay the same, wherever they stand', () => {
  const [first, second] = [
    [row(1), row(2), row(3)],
    [row(4), row(1), row(2, 'Ritu'), row(3)],
  ];
  const before = acceptOnce(first, accept);
  expect(acceptOnce(first, accept)).toBe(before);
  expect(accept).toHaveBeenCalledTimes(1);

  const now = keepUnchanged(before, acceptOnce(second, accept)) as typeof before;
  expect(now).toEqual(second);
  // Row 4 is new and row 2 has another name; rows 1 and 3 have moved down by one and are still
  // found by their id.
  expect(now.map((entry) => before.includes(entry))).toEqual([false, true, false, true]);
  expect(keepUnchanged(now, acceptOnce([...second], accept))).toBe(now);
  // What no screen shows as it came isn't looked through.
  expect(keepUnchanged(first, second)).toBe(second);
});

test('of a list in which one row was changed, only that one is read again', () => {
  const readRow = vi.fn((entry: ReturnType<typeof row>) => ({ ...entry }));
  const read = rowReader(readRow);
  const rows = [row(1), row(2)];
  const before = rows.map((entry) => read(entry));
  const now = [rows[0], row(2, 'Ritu')].map((entry) => entry && read(entry));
  expect(now).toEqual([row(1), row(2, 'Ritu')]);
  expect(now[0]).toBe(before[0]);
  // Two readings for the first list and one for the renamed row; `rows[0]` is the same object both
  // times.
  expect(readRow).toHaveBeenCalledTimes(3);
});
