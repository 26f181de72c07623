/*
 * Keeps the stock of sticker sheets as a list of movements, newest first, with no separate count.
 * The balance is read from the first movement, so book must add each new one at the front with the
 * right balanceAfter. Adding, using and adjusting check their input and then all go through book.
 */
import { randomUUID } from 'node:crypto';
import type { StickerStockTransaction } from '#app/production/paper-inventory/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** The newest first; its `balanceAfter` is the balance. */
export const sampleMovements = (): StickerStockTransaction[] => {
  const movement = (
    daysAgo: number,
    transactionType: string,
    sheets: number,
    balanceAfter: number,
    referenceId: string,
    notes: string,
  ) => ({
    id: randomUUID(),
    createdAt: instant(daysAgo, 13.75),
    transactionType,
    sheets,
    balanceAfter,
    referenceId,
    notes,
  });
  // Read from the bottom, each balance follows from the one before: 200, less 50 is 150, less 2 is
  // 148, less 25 is 123.
  return [
    movement(1, 'USED', -25, 123, 'QV-2127', 'Jar labels'),
    movement(4, 'ADJUSTMENT', -2, 148, '', 'Physical count correction'),
    movement(9, 'USED', -50, 150, 'QV-2110', ''),
    movement(16, 'STOCK_IN', 200, 200, '', 'Purchased from National Paper Mart'),
  ];
};

/** The office's own 12×18 sticker sheets. */
export const stickerStock: Family = (on, store) => {
  const movements = store.use(sampleMovements);
  // A function, because the first movement changes with each booking. Without movements the stock
  // is 0.
  const balance = () => movements[0]?.balanceAfter ?? 0;

  on('GET', '/paper-inventory/inhouse-sticker/balance', () => ({ balanceSheets: balance() }));
  on('GET', '/paper-inventory/inhouse-sticker/transactions', () => movements);

  on('POST', '/paper-inventory/inhouse-sticker/add', ({ body }) => {
    book('STOCK_IN', readSheets(body?.sheets), body);
  });

  on('POST', '/paper-inventory/inhouse-sticker/use', ({ body }) => {
    const sheets = readSheets(body?.sheets);
    // Using up the whole balance is allowed.
    if (sheets > balance()) throw new Refusal(409, `Only ${balance()} sticker sheets are left.`);
    book('USED', -sheets, body);
  });

  on('POST', '/paper-inventory/inhouse-sticker/adjust', ({ body }) => {
    if (typeof body?.newBalance !== 'number' || body.newBalance < 0) {
      throw new Refusal(400, 'The new balance must be 0 or more.');
    }
    // The office gives the counted balance, and the difference is booked: from 123 to 120 is a
    // movement of -3.
    book('ADJUSTMENT', body.newBalance - balance(), body);
  });

  function book(
    transactionType: string,
    sheets: number,
    { referenceId = '', notes = '' }: Partial<StickerStockTransaction>,
  ) {
    // balance() is worked out before unshift adds the entry, so it still gives the old balance.
    movements.unshift({
      id: randomUUID(),
      createdAt: new Date().toISOString(),
      transactionType,
      sheets,
      balanceAfter: balance() + sheets,
      referenceId,
      notes,
    });
  }
};

function readSheets(sheets: unknown): number {
  if (typeof sheets !== 'number' || sheets <= 0) throw new Refusal(400, 'The sheets must be a number above 0.');
  return sheets;
}
