import { expect, test } from 'vitest';
import { readQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { cardsAfterLoad, chosenItems, newCard } from './card.ts';

const order = readQueueOrder({ id: '1', dispatchType: 'TRANSPORT', readyItems: [{ id: 'a' }, { id: 'b' }] as never });

test('a load chooses all items again and ends the rest after sending; what was typed stays', () => {
  const used = {
    ...newCard(order),
    heldBack: new Set(['b']),
    isSent: true,
    dispatchType: 'COURIER' as const,
    transport: { ...newCard(order).transport, lrNumber: 'LR-7' },
  };
  expect(chosenItems(order, used).map(({ id }) => id)).toEqual(['a']);
  const cards = cardsAfterLoad(new Map([['1', used]]), [order, { ...order, id: '2' }]);
  const loaded = cards.get('1') ?? newCard(order);
  expect(chosenItems(order, loaded)).toHaveLength(2);
  expect(loaded).toMatchObject({ isSent: false, dispatchType: 'COURIER', transport: { lrNumber: 'LR-7' } });
  // A new order begins with what the sales agent asked for.
  expect(cards.get('2')?.dispatchType).toBe('TRANSPORT');
});
