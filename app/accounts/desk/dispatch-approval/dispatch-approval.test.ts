/*
 * Checks, without drawing anything, which money lines an order gets and which attached files may
 * be opened.
 */
import { expect, test } from 'vitest';
import { openableFile } from './attached-file.ts';
import { financialLines } from './dispatch-texts.ts';
import type { PendingDispatchOrder } from './records.ts';

// In the fourth row nothing is due on the order, so 250 for the courier is all that is owed. That
// is below the 5050 to be collected, and the extra line appears. In the last row the net charge of
// 100 takes the place of 140, and the credit of 40 gets its own line.
test.each([
  [{ courierCharge: 0, codAmount: 0 }, ['Courier Charges ₹0.00', 'COD Amount ₹0.00']],
  [{ courierCharge: null, codAmount: null, courierCreditApplied: 20 }, []],
  [{ courierCharge: 140, courierCreditApplied: 0 }, ['Courier Charges ₹140.00']],
  [
    { courierCharge: 250, codAmount: 5050 },
    ['Courier Charges ₹250.00', 'COD Amount ₹5,050.00', 'Still owed, with courier ₹250.00'],
  ],
  [
    { courierCharge: 140, courierCreditApplied: 40, netCourierCharge: 100, codAmount: 600 },
    ['Credit Adjusted -₹40.00', 'Courier Charges ₹100.00', 'COD Amount ₹600.00', 'Still owed, with courier ₹100.00'],
  ],
])('of the courier’s money %o shows what was given', (money, lines) => {
  const order = { totalAmount: 500, totalPaid: 500, balanceDue: 0, ...money } as PendingDispatchOrder;
  // Total, paid and balance lead the lines of every order, so they are cut off before comparing.
  expect(
    financialLines(order)
      .slice(3)
      .map(({ label, text }) => `${label} ${text}`),
  ).toEqual(lines);
});

test('only pictures of dots and PDFs open, and links into the web', async () => {
  const script = btoa('<script>alert(1)</script>');
  // The capitals test that case is ignored, the comma after png that the type ends where it
  // should, and %%% passes the pattern but makes atob throw.
  const hostile = [
    `data:text/html;base64,${script}`,
    `data:image/svg+xml;base64,${script}`,
    `DATA:IMAGE/SVG+XML;base64,${script}`,
    `data:image/png,text/html;base64,${script}`,
    'javascript:alert(1)',
    ' javascript:alert(1)//https://a.test',
    'data:image/png;base64,%%%',
  ];
  expect(hostile.map(openableFile)).toEqual(hostile.map(() => null));
  expect(openableFile('https://files.test/a.png')).toEqual({ address: 'https://files.test/a.png' });
  // A parameter before base64 must not stop a file from opening. The é is the single byte 0xe9
  // here; had the text been encoded again as UTF-8, the last byte would be 0xa9.
  const opened = openableFile(`data:application/pdf;name=bill.pdf;base64,${btoa('%PDF-1.7 é')}`);
  const blob = opened && 'blob' in opened ? opened.blob : null;
  expect(blob?.type).toBe('application/pdf');
  expect(new Uint8Array((await blob?.arrayBuffer()) ?? []).at(-1)).toBe(0xe9);
});
