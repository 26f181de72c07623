/*
 * Checks the rules behind editing an order: how a line is priced, what counts as a problem, what
 * is sent, and how own edits meet a colleague's. No service is called; `order` runs raw items
 * through `readOrderDetail` and `openOrder`, the way a loaded order goes. The later tests hold up
 * to three states of one order against each other: what the edit began with, what was edited or
 * sent, and what is stored by now.
 */
import { expect, test } from 'vitest';
import { layEdits } from '#app/foundation/service/save-whole.ts';
import {
  blankLine,
  changeLine,
  type EditedLine,
  editBody,
  findProblems,
  findSaved,
  holdsEdit,
  layPrices,
  lineAmount,
  openOrder,
  sellsOtherProducts,
} from './edited-order.ts';
import { type OrderDetail, type OrderDetailItem, readOrderDetail } from './records.ts';

/**
 * Has a product and quantity 1, so `findProblems` passes it unless `details` spoil it. The id is 1
 * unless given, as `nextId` of no lines is 1.
 */
const line = (details: Partial<EditedLine> = {}): EditedLine => ({ ...blankLine([]), productId: 'card', ...details });

const order = (items: Partial<OrderDetailItem>[] = []) =>
  openOrder(readOrderDetail({ orderNumber: 'QV-1', customerName: 'Lotus', items } as OrderDetail));

test('the amount follows quantity and rate until another one is typed', () => {
  // The quantity alone makes no amount, as there is no rate yet; the rate then makes 10 × 5 = 50.
  const priced = changeLine(changeLine(line(), { quantity: 10 }), { unitPrice: 5 });
  const agreed = changeLine(priced, { lineTotal: 400 });
  expect([lineAmount(priced), lineAmount(agreed), agreed.unitPrice]).toEqual([50, 400, 5]);
  expect(lineAmount(changeLine(agreed, { quantity: 12 }))).toBe(60);
  expect(lineAmount(changeLine(agreed, { lineTotal: 0 }))).toBe(50);
  expect(lineAmount(changeLine(agreed, { sizeInches: '4x5' }))).toBe(400);
  // Without a rate there is nothing to multiply, so a new quantity must not wipe out the typed
  // 400.
  expect(lineAmount(changeLine(line({ lineTotal: 400 }), { quantity: 12 }))).toBe(400);
  expect(lineAmount(line({ quantity: 3, unitPrice: 0.1 }))).toBe(0.3);
});

test('offer items stay out, and only an order without any item begins with a blank line', () => {
  // `openOrder` counts the items before it filters them, so one locked item is enough to keep the
  // blank line away.
  expect(order([{ offerLocked: true, productName: 'Pen' }]).lines).toEqual([]);
  expect(order().lines).toHaveLength(1);
  // The quantity and the sides are missing from the item; `openOrder` fills in 1, and
  // `readOrderDetail` the single side.
  expect(order([{ productId: 'card', unitPrice: 2 }, { offerLocked: true }]).lines).toMatchObject([
    { productId: 'card', quantity: 1, unitPrice: 2, sides: 'SINGLE_SIDE' },
  ]);
});

test('what is wrong is told in the order of the form', () => {
  // Begins with a blank line, whose missing product gives the second message below.
  const edited = order();
  const messages = (change: Partial<typeof edited>) =>
    findProblems({ ...edited, ...change }).map(({ message }) => message);
  expect(messages({ customer: { ...edited.customer, name: ' ' } })).toEqual([
    'Customer name required',
    'Select product for all items',
  ]);
  // An emptied box would be saved as no pieces at all.
  expect(messages({ lines: [line({ quantity: null })] })).toEqual(['Quantity must be greater than 0']);
  expect(messages({ lines: [line()] })).toEqual([]);
});

test('the order is sent whole, with the details of each line as a text for production', () => {
  const sent = editBody({
    ...order(),
    courierCharge: '1,250',
    lines: [line({ paperType: 'Art Card', sizeInches: '3.5x2', gsm: 350, quantity: 10, unitPrice: 5 }), line()],
  });
  expect(sent).toMatchObject({ customer: { name: 'Lotus' }, notes: '', advanceCourierCharge: 1250 });
  // The customer's other fields are empty here, and empty ones stay out of the body.
  expect(Object.keys(sent.customer)).toEqual(['name']);
  expect(sent.items).toMatchObject([
    { lineTotal: 50, productionNotes: 'Size: 3.5x2, GSM: 350, Paper: Art Card, Sides: SINGLE_SIDE' },
    { gsm: 0, unitPrice: 0, productionNotes: 'Size: , GSM: 0, Sides: SINGLE_SIDE' },
  ]);
  expect(editBody({ ...order(), courierCharge: '-5' }).advanceCourierCharge).toBe(0);
});

test("a colleague's quantity stays, and a rate that was changed beside it makes the amount anew", () => {
  const before = order([
    { productId: 'card', quantity: 350, unitPrice: 2, lineTotal: 700 },
    { productId: 'pad', quantity: 10, unitPrice: 5, lineTotal: 45 },
  ]);
  const latest = order([
    { productId: 'card', quantity: 420, unitPrice: 2, lineTotal: 840 },
    { productId: 'pad', quantity: 10, unitPrice: 5, lineTotal: 45 },
  ]);
  const save = (change: Partial<EditedLine>) => {
    const edited = { ...before, notes: 'Urgent', lines: before.lines.map((old) => changeLine(old, change)) };
    return layPrices(layEdits(edited, before, latest), edited, before);
  };
  expect(save({})).toEqual({ ...latest, notes: 'Urgent' });
  // The card's own 350 at 3 matches neither the old price nor the merged 420 at 3, so it is priced
  // anew: 1260. The pad's merged line equals the own one, and keeps the 30 that `changeLine` made.
  expect(save({ unitPrice: 3 }).lines).toMatchObject([
    { quantity: 420, unitPrice: 3, lineTotal: 1260 },
    { quantity: 10, unitPrice: 3, lineTotal: 30 },
  ]);
  expect(sellsOtherProducts(latest, before)).toBe(false);
  expect(sellsOtherProducts(order([{ productId: 'pad' }]), before)).toBe(true);
});

test('an edit is found in the order only once all of it stands there', () => {
  const [agreed] = order([{ productId: 'card', quantity: 3, unitPrice: 0.333, lineTotal: 1 }]).lines as [EditedLine];
  // Spreads over the line without `changeLine`, so a changed quantity leaves the amount at 1 and
  // is caught by itself.
  const holds = (stored: Partial<EditedLine>) =>
    holdsEdit({ ...order(), lines: [{ ...agreed, ...stored }] }, editBody({ ...order(), lines: [agreed] }));
  expect(holds({})).toBe(true);
  // As the service rounds it.
  expect(holds({ lineTotal: 1.004 })).toBe(true);
  expect(holds({ lineTotal: 1.2 })).toBe(false);
  expect(holds({ quantity: 4 })).toBe(false);
});

test('an earlier save is found by what it has left in the order, and the next one goes on from it', () => {
  const before = order([{ productId: 'card', quantity: 100 }, { productId: 'pad' }]);
  const [card] = before.lines as [EditedLine];
  const named = { ...before, notes: 'Urgent' };
  const exchanged = { ...named, lines: [card, line({ id: 3, productId: 'pen' })] };
  const stored = (quantity: number, other: string, notes = 'Urgent') => ({
    ...order([{ productId: 'card', quantity }, { productId: other }]),
    notes,
  });
  expect(findSaved(stored(100, 'pad'), named, before)).toBe(named);
  expect(findSaved(stored(100, 'pad', ''), named, before)).toBeNull();
  // Whatever a colleague has changed since.
  expect(findSaved(stored(420, 'pen'), exchanged, before)).toBe(exchanged);
  // The pen proves that the save arrived, but its note is gone. The notes fall back to those of
  // `before`, so "Urgent" still counts as an edit to save.
  expect(findSaved(stored(100, 'pen', 'Call first'), exchanged, before)).toEqual({ ...before, lines: exchanged.lines });
  expect(findSaved(stored(100, 'pad'), exchanged, before)).toBeNull();
});
