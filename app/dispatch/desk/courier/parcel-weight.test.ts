/*
 * Checks when quotes for 7.7 kg count as old, as items are held back, a weight is typed or boxes
 * are used.
 */
import { expect, test } from 'vitest';
import { type Card, newCard } from '#app/dispatch/desk/card/card.ts';
import { readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import type { CourierForm } from './courier-form.ts';
import { defaultBoxRow } from './package-boxes.ts';
import { hasOldQuotes } from './parcel-weight.ts';

/**
 * Together they weigh the 7.7 kg of the quotes; without "light" 7.6 kg are left, which is already
 * another weight.
 */
const readyItems = [
  { id: 'light', weightKg: 0.1 },
  { id: 'heavy', weightKg: 7.6 },
];
const order = readQueueOrder({ id: '1', readyItems: readyItems as never });
const quotes = { weightKg: 7.7, rates: [], warning: '', chosen: undefined };
/**
 * Two boxes of 3.85 kg make 7.7 kg again, so a typed 15 changes nothing here.
 */
const BOXES = { isMultiBox: true, boxes: [{ ...defaultBoxRow(3.85), noOfBoxes: '2' }] };

test.each<[courier: Partial<CourierForm>, heldBack: string[], areOld: boolean]>([
  [{}, [], false],
  [{}, ['light'], true],
  [{ weight: '15' }, [], true],
  [{ weight: '-1' }, [], false],
  // What is weighed goes before what the items should weigh, and boxes before both.
  [{ weight: '7.7' }, ['heavy'], false],
  [{ ...BOXES, weight: '15' }, ['heavy'], false],
  [{ ...BOXES, quotes: { ...quotes, weightKg: 15 }, weight: '15' }, [], true],
])('%#. quotes for 7.7 kg', (courier, heldBack, areOld) => {
  const card = newCard(order);
  // The part from the table is spread last, so that a row can also replace the quotes.
  const changed: Card = {
    ...card,
    heldBack: new Map(heldBack.map((id) => [id, 1])),
    courier: { ...card.courier, quotes, ...courier },
  };
  expect(hasOldQuotes(order, changed)).toBe(areOld);
});
