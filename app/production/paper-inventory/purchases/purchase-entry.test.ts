/*
 * Pins down how a typed purchase is counted, checked and turned into what is sent. The cases build
 * entries through the same `startEntry` and `newLine` that the form uses, so the defaults of a
 * blank line are tested along with the rules. Today is passed in as a fixed day, which keeps the
 * date checks independent of the clock.
 */
import { expect, test } from 'vitest';
import type { PaperPurchaseOrder } from '#app/production/paper-inventory/records.ts';
import { sheetsOfLine, totalBill } from './bill.ts';
import { changeLine, findFault, newLine, type PurchaseLine, purchaseBody, startEntry } from './purchase-entry.ts';

const TODAY = '2027-01-10';
const LINE = { paperName: 'Maplitho', gsm: '70', quality: 'MAPLITHO', unitQuantity: '2', pressId: 'press-1' };
/**
 * Each argument is one row, laid over a line that has no fault, so `entryOf({})` can be sent as it
 * stands.
 */
const entryOf = (...lines: Partial<PurchaseLine>[]) => ({
  ...startEntry(null),
  billDate: TODAY,
  lines: lines.map((line) => newLine({ ...LINE, ...line })),
});

// A ream counts 500 sheets whatever its sheets field says; a packet counts its own number, or 500
// when that is blank. Half a packet of 125 is 62.5 and rounds to 63.
test.each<[Partial<PurchaseLine>, number]>([
  [{ unit: 'REAM', unitQuantity: '2.5' }, 1250],
  [{ unit: 'REAM', unitQuantity: '1', sheetsPerUnit: '125' }, 500],
  [{ unit: 'PACKET', unitQuantity: '4', sheetsPerUnit: '125' }, 500],
  [{ unit: 'PACKET', unitQuantity: '0.5', sheetsPerUnit: '125' }, 63],
  [{ unit: 'PACKET', unitQuantity: '2', sheetsPerUnit: '' }, 1000],
  [{ unitQuantity: '' }, 0],
])('a line with %j is %i sheets', (line, sheets) => {
  expect(sheetsOfLine(newLine(line))).toBe(sheets);
});

// All but the last case also break a later rule, which fixes the order of the checks.
test.each<[string, Partial<PurchaseLine>]>([
  ['Paper name is required', { paperName: ' ', gsm: '' }],
  ['Valid GSM is required', { gsm: '.', quality: '' }],
  ['Quality is required', { quality: '', unitQuantity: '' }],
  ['Valid quantity is required', { unitQuantity: '', pressId: '' }],
  ['Sheets per packet is required for Packet unit', { unit: 'PACKET', sheetsPerUnit: '', pressId: '' }],
  ['Please select a press', { pressId: '' }],
])('the first fault of the first faulty row is told: %s', (fault, line) => {
  // Row 1 is in order and row 3 is faulty too, so the answer must name row 2.
  expect(findFault(entryOf({}, line, { paperName: '' }), TODAY)).toBe(`Row 2: ${fault}`);
});

test('a bill can be of today, but not of tomorrow', () => {
  expect(findFault(entryOf({}), TODAY)).toBeNull();
  // The blank GSM shows that the date is checked before the rows.
  expect(findFault({ ...entryOf({ gsm: '' }), billDate: '2027-01-11' }, TODAY)).toBe(
    'Bill date cannot be in the future',
  );
});

test('what is sent has whole paise, and leaves out what nobody typed', () => {
  const entry = entryOf(
    { unitQuantity: '3', ratePerUnit: '1100.1', sizeInches: '18x23' },
    { ...changeLine(newLine({ unit: 'PACKET', sheetsPerUnit: '125' }), { unit: 'REAM' }), ...LINE },
  );
  // Proves that the raw sum of 3 × 1100.1 has a floating-point tail, so the rounding below is
  // really put to use.
  expect(totalBill(entry.lines, '').bill).not.toBe(3300.3);
  // The round trip through JSON drops undefined keys, as sending does.
  const body = JSON.parse(JSON.stringify(purchaseBody({ ...entry, billDate: '' })));
  const line = { paperName: 'Maplitho', gsm: 70, quality: 'MAPLITHO', unit: 'REAM', sheetsPerUnit: 500 };
  expect(body).toEqual({
    transportCharges: 0,
    totalBillAmount: 3300.3,
    billDate: null,
    items: [
      { ...line, unitQuantity: 3, ratePerUnit: 1100.1, sizeInches: '18x23', pressId: 'press-1' },
      { ...line, unitQuantity: 2, pressId: 'press-1' },
    ],
  });
  // No rate means a bill of 0, which is left out.
  expect(purchaseBody(entryOf({})).totalBillAmount).toBeUndefined();
});

test('an order without a bill date is edited with the day in India on which it was made', () => {
  // 20:00 UTC is 01:30 the next morning in India, hence the 6th. The empty list of items must
  // still give one blank row to type in.
  const order = { billDate: '', createdAt: '2027-01-05T20:00:00.000Z', items: [] as unknown[] } as PaperPurchaseOrder;
  const entry = startEntry(order);
  expect([entry.billDate, entry.lines.length]).toEqual(['2027-01-06', 1]);
});
