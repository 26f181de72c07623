/*
 * Checks that the size limit holds to the byte, and that either the type or the ending of the name
 * makes a PDF.
 */
import { expect, test } from 'vitest';
import { findPdfProblem } from './pdf.ts';

test.each([
  [{ name: 'bill.pdf', type: 'application/pdf', size: 1_572_864 }, ''],
  [{ name: 'bill.pdf', type: 'application/pdf', size: 1_572_865 }, 'PDF must be 1.5 MB or smaller.'],
  [{ name: 'BILL.PDF', type: '', size: 1 }, ''],
  [{ name: 'bill.png', type: 'image/png', size: 1 }, 'Please choose a PDF file.'],
])('%o', (file, problem) => {
  expect(findPdfProblem(file)).toBe(problem);
});
