/*
 * Checks `fillArea` on small pictures drawn in letters, where each case shows the picture before
 * and after, and on one large picture that tests its size and alpha handling.
 */
import { expect, test } from 'vitest';
import { fillArea } from './flood-fill.ts';

const RED = [255, 0, 0] as const;
/**
 * "+" is 15 darker than ".", so a tolerance of 15 joins them and 14 keeps them apart.
 */
const GREYS: Record<string, number> = { '#': 0, '+': 240, '.': 255 };

/** Fills from the top left corner of a picture drawn in letters; what was painted comes back as "R". */
function fill(rows: string[], tolerance: number): string[] {
  const width = rows[0]?.length ?? 0;
  const greys = [...rows.join('')].map((letter) => GREYS[letter] ?? 0);
  const data = new Uint8ClampedArray(greys.flatMap((grey) => [grey, grey, grey, 255]));
  fillArea({ data, width, height: rows.length }, 0, 0, RED, tolerance);
  // Looks at the green channel, which is 0 in `RED` but 240 or 255 in the light greys. "#" is 0
  // there from the start, so it is left out.
  return rows.map((row, y) =>
    [...row].map((letter, x) => (data[(y * width + x) * 4 + 1] === 0 && letter !== '#' ? 'R' : letter)).join(''),
  );
}

test.each([
  ['areas that touch at a corner stay apart', 0, ['..#.', '..#.', '##..'], ['RR#.', 'RR#.', '##..']],
  ['it goes round corners, up again and back', 0, ['.#...', '.#.#.', '...#.'], ['R#RRR', 'R#R#R', 'RRR#R']],
  ['another shade is another area', 0, ['.+.', '.+.'], ['R+.', 'R+.']],
  ['unless the tolerance takes it in', 15, ['.+.', '.+.'], ['RRR', 'RRR']],
  ['by the difference from the first pixel', 14, ['.+.', '.+.'], ['R+.', 'R+.']],
])('%s', (_, tolerance, before, after) => {
  expect(fill(before, tolerance)).toEqual(after);
});

// A busy machine is slow, not wrong.
test('a large white picture is filled whole, and becomes opaque', { timeout: 60_000 }, () => {
  const side = 4000;
  const data = new Uint8ClampedArray(side * side * 4).fill(255);
  // The alpha of the second pixel, which the fill must raise to 255.
  data[7] = 250;
  fillArea({ data, width: side, height: side }, 2000, 2000, RED, 255);
  expect(data.subarray(0, 8)).toEqual(new Uint8ClampedArray([255, 0, 0, 255, 255, 0, 0, 255]));
  expect(data.subarray(-4)).toEqual(new Uint8ClampedArray([255, 0, 0, 255]));
});
