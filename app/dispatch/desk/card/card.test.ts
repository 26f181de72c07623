/*
 * Tests how a card outlives reloads of the queue: which items are chosen again, which stay held
 * back, and which fields count as typed text. The cases build cards with `newCard` and `holdBack`,
 * pass them through `cardsAfterLoad` and look at the result.
 */
import { expect, test } from 'vitest';
import { defaultBoxRow } from '#app/dispatch/desk/courier/package-boxes.ts';
import { readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { cardsAfterLoad, chosenItems, holdBack, newCard, textsOn } from './card.ts';

/**
 * Two ready items are enough to hold one back and keep one. The cast lets items through that have
 * nothing but an id.
 */
const order = readQueueOrder({ id: '1', dispatchType: 'TRANSPORT', readyItems: [{ id: 'a' }, { id: 'b' }] as never });

const CARDS = (card: ReturnType<typeof newCard>) => new Map([['1', card]]);

test('a load chooses all items again and ends the rest after sending; what was typed stays', () => {
  const used = {
    ...newCard(order),
    ...holdBack(newCard(order), ['b'], 1),
    isSent: true,
    dispatchType: 'COURIER' as const,
    transport: { ...newCard(order).transport, lrNumber: 'LR-7' },
  };
  expect(chosenItems(order, used).map(({ id }) => id)).toEqual(['a']);
  // Item b was held back at count 1, which is below 2, so the load lets go of it.
  const cards = cardsAfterLoad(CARDS(used), [order, { ...order, id: '2' }], 2);
  const loaded = cards.get('1') ?? newCard(order);
  expect(chosenItems(order, loaded)).toHaveLength(2);
  expect(loaded).toMatchObject({ isSent: false, dispatchType: 'COURIER', transport: { lrNumber: 'LR-7' } });
  // A new order begins with what the sales agent asked for.
  expect(cards.get('2')?.dispatchType).toBe('TRANSPORT');
});

test('what is held back while a load is on its way stays so, once', () => {
  const before = { ...newCard(order), ...holdBack(newCard(order), ['a'], 1) };
  // Item a keeps its count of 1 although it is held back again, and b gets 2. From 2 on only b
  // stays, from 3 on neither, and from 0 on both.
  const card = { ...before, ...holdBack(before, ['a', 'b'], 2) };
  const after = (choiceFrom: number) =>
    chosenItems(order, cardsAfterLoad(CARDS(card), [order], choiceFrom).get('1') ?? card);
  expect(after(2).map(({ id }) => id)).toEqual(['a']);
  expect(after(3)).toHaveLength(2);
  // A look after a failed try to send them.
  expect(after(0)).toHaveLength(0);
});

test('what is only chosen is no typed text', () => {
  const card = newCard(order);
  const withCourier = (part: Partial<typeof card.courier>) =>
    textsOn({ ...card, courier: { ...card.courier, ...part } });
  // An untouched box isn't marked as typed, so it leaves the compared text as it was.
  const box = defaultBoxRow(2);
  expect(withCourier({ isMultiBox: true, carrier: 'fship-b2b', boxes: [box] })).toBe(card.sentTexts);
  expect(withCourier({ boxes: [{ ...box, length: '30', isTyped: true }] })).not.toBe(card.sentTexts);
  expect(textsOn({ ...card, transport: { ...card.transport, transportChargesType: 'PREPAID' } })).toBe(card.sentTexts);
});
