/*
 * Checks where specsOf takes the details of a line from, and which source wins.
 */
import { expect, test } from 'vitest';
import { specsOf } from './order-lines.tsx';

const line = { productName: 'Cards', quantity: 100, unitPrice: 2, lineTotal: 200 };

test('reads what an old line is printed on from its text for production', () => {
  const productionNotes = 'Size: 3.5x2, GSM: 300, Paper: Art Matt, Sides: DOUBLE_SIDE';
  // The paper stays a dash though the text names one.
  expect(specsOf({ ...line, productionNotes })).toEqual({
    Size: '3.5x2',
    GSM: '300',
    Paper: '—',
    Sides: 'DOUBLE SIDE',
  });
  // The line's own fields win over the text.
  expect(specsOf({ ...line, productionNotes, sizeInches: '4x5', gsm: 170 })).toMatchObject({ Size: '4x5', GSM: 170 });
});
