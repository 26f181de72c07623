/*
 * Pins down how typed changes, costs and refusals of outside work fit together. Changes are
 * replayed through changeWork one after another, the way a form sends them, starting from the
 * values that usualWork gives for one sheet.
 */
import { expect, test } from 'vitest';
import { readPrintSheet } from '#app/business/production/sheets.ts';
import { changeWork, costOf, type OutsideWork, usualWork, workProblem } from './outside-work.ts';

const sheet = readPrintSheet({ quantity: 500, actualPrintedQuantity: 520 });
/**
 * Plates begin with rate 1000 and quantity 1, printing with no rate and 520 pieces.
 */
const { PLATE_MAKING: plates, PRINTING: printing } = usualWork(sheet);

test('a rate and a whole amount never contradict each other', () => {
  const typed = (changes: Partial<OutsideWork>[]) => changes.reduce(changeWork, plates);
  expect(typed([{ quantity: '2' }, { amount: '900' }])).toMatchObject({ rate: '450', amount: '900' });
  expect(typed([{ amount: '900' }, { quantity: '3' }])).toMatchObject({ rate: '300', amount: '900' });
  expect(typed([{ amount: '900' }, { rate: '5' }])).toMatchObject({ rate: '5', amount: '' });
  // Without a quantity nothing is divided, so the rate of 900 that came from 900 / 1 stays.
  expect(typed([{ amount: '900' }, { quantity: '' }])).toMatchObject({ rate: '900' });
  // A third each: the cost is the amount again.
  expect(costOf(typed([{ quantity: '3' }, { amount: '1000' }]))).toBe(1000);
});

test.each<[rate: string, quantity: string, cost: number | null, problem: string]>([
  ['1.1', '3', 3.3, ''],
  ['1,200', '1', 1200, ''],
  ['', '520', null, 'Printing: select vendor, rate and quantity'],
  ['0', '520', 0, 'Printing: enter a valid rate and quantity'],
  ['0.001', '1', 0, 'Printing: enter a valid rate and quantity'],
])('%j times %j costs %d: %j', (rate, quantity, cost, problem) => {
  // The plates have a vendor and cost 1000, so only the printing can be refused. 0.001 times 1
  // rounds to 0.00 and is refused like a rate of 0.
  const work = { ...printing, vendorId: 'v-1', rate, quantity };
  expect(costOf(work)).toBe(cost);
  const plateWork = { name: 'Plate Making', work: { ...plates, vendorId: 'v-2' } };
  expect(workProblem([plateWork, { name: 'Printing', work }])).toBe(problem);
});

test('what was really printed is paid for', () => {
  expect(printing.quantity).toBe('520');
  expect(usualWork({ ...sheet, actualPrintedQuantity: null }).PRINTING.quantity).toBe('500');
});
