/*
 * Checks the arithmetic, the refusals and the request body of an upsell on one order with two
 * items. The cases differ only in the edit of the cards and in the new items, and a refusal is
 * recognised by the first problem found.
 */
import { expect, test } from 'vitest';
import { blankItem, type ItemLine } from '#app/orders/item-lines/item-line.ts';
import type { UpsellEligibleOrder, UpsellItem } from './records.ts';
import { findProblems, type ItemEdit, lineAmount, type Upsell, upsellAmount, upsellBody } from './upsell.ts';

/**
 * 1000 at 1.5 would be 1500, but the service's total is 1400, so the tests can tell a kept amount
 * from a recomputed one.
 */
const cards = { id: 'cards', productName: 'Cards', quantity: 1000, unitPrice: 1.5, lineTotal: 1400 } as UpsellItem;
/**
 * Never edited here: 200 at 16 is exactly its total of 3200, so it cancels out of the added
 * amount.
 */
const bags = { id: 'bags', productName: 'Bags', quantity: 200, unitPrice: 16, lineTotal: 3200 } as UpsellItem;
const order = { orderNo: 'QV-1', grandTotal: 4750, items: [cards, bags] } as UpsellEligibleOrder;

/**
 * Without an edit the cards count as untouched. New items start as blank lines, so a case names
 * only the fields it is about.
 */
const asked = (cards?: ItemEdit, ...newItems: Partial<ItemLine>[]): Upsell => ({
  edits: cards ? { cards } : {},
  newItems: newItems.map((item, index) => ({ ...blankItem(index), ...item })),
});
/**
 * Undefined when there is no problem, which is how the accepted cases are told.
 */
const message = (upsell: Upsell) => findProblems(order, upsell)[0]?.message;

test('an amount has whole paise', () => {
  // 333 times 0.333 is 110.889, which rounds to 110.89.
  expect(lineAmount({ quantity: 333, unitPrice: 0.333 })).toBe(110.89);
});

// The service took 100 off the cards.
test.each<[quantity: number, unitPrice: number, added: number]>([
  [1000, 1.51, 110],
  [2000, 0.7, 0],
  [2000, 1.5, 1600],
])('%i cards at %f add %f to the order', (quantity, unitPrice, added) => {
  // The new amount is set against 1400: 1510 adds 110, 1400 adds 0 and 3000 adds 1600. The middle
  // case passes because an equal amount is allowed and the quantity did change.
  const upsell = asked({ quantity, unitPrice });
  expect(upsellAmount(order, upsell)).toBe(added);
  expect(message(upsell)).toBeUndefined();
});

/**
 * Either rule alone brings this message: 900 at 9 comes to 8100 but has fewer pieces, and 1000 at
 * 1.3 keeps the pieces but comes to 1300, below 1400.
 */
const DROPPED = "Quantity can't be lowered and the item amount can't go below its current amount. Check:Cards";

test.each<[what: string, upsell: Upsell, message: string]>([
  ['fewer pieces', asked({ quantity: 900, unitPrice: 9 }), DROPPED],
  ['half a piece', asked({ quantity: 1000.5, unitPrice: 2 }), DROPPED],
  ['an emptied quantity', asked({ quantity: null, unitPrice: 2 }), DROPPED],
  ['a lower amount', asked({ quantity: 1000, unitPrice: 1.3 }), DROPPED],
  ['a new item without a product', asked(undefined, {}), 'Select a product for every new item'],
  [
    'a new item without a quantity',
    asked(undefined, { productId: 'pen', quantity: null }),
    'Quantity must be greater than 0 for every new item',
  ],
  ['a rate below 0', asked(undefined, { productId: 'pen', unitPrice: -1 }), 'Enter a valid rate for every new item'],
  ['nothing new', asked(), 'Nothing to upsell — raise a quantity/rate or add an item'],
])('%s is refused', (_, upsell, expected) => {
  expect(message(upsell)).toBe(expected);
});

test('every item of the order is sent, also beside a new one alone', () => {
  const sent = upsellBody(order, asked(undefined, { productId: 'pen', quantity: 50 }));
  expect(sent.items).toEqual([
    { itemId: 'cards', quantity: 1000, unitPrice: 1.5 },
    { itemId: 'bags', quantity: 200, unitPrice: 16 },
  ]);
  // The rate and gsm that the case leaves out are sent as the number 0, not as null.
  expect(sent.newItems).toMatchObject([{ productId: 'pen', quantity: 50, unitPrice: 0, gsm: 0, artworkNotes: '' }]);
});
