/*
 * Checks the logo's limits right at the edge: 307,200 bytes, which is 300 × 1024, still pass, and
 * one byte more doesn't.
 */
import { expect, test } from 'vitest';
import { logoProblem } from './use-brand.ts';

test.each([
  ['image/png', 307_200, null],
  ['image/webp', 307_201, 'Logo must be 300 KB or smaller.'],
  ['image/gif', 10, 'Logo must be a PNG, JPG or WebP image.'],
])('a logo of type %s with %i bytes: %s', (type, size, problem) => {
  expect(logoProblem({ type, size })).toBe(problem);
});
