import { expect, test } from 'vitest';
import type { OrderItem } from '#app/business/orders/orders.ts';
import { weightToQuote } from './courier-rates.ts';

const items = (...weights: number[]) => weights.map((weightKg) => ({ weightKg }) as OrderItem);

test.each<[typed: number | null, itemsByOrder: OrderItem[][], weightKg: number | null]>([
  [null, [items(1.4), items(20, 1.4)], 22.8],
  [null, [items(0.1), items(0.1)], 0.5],
  [18, [items(1.4), items(21.4)], 18],
  // The service weighs the items of the order that it is asked about, and knows better what has no weight here.
  [null, [items(1.4, 2)], null],
  [0, [items(0), items(0)], null],
])('typed %s, with the items %j, couriers are told %s kg', (typed, itemsByOrder, weightKg) => {
  expect(weightToQuote(typed, itemsByOrder)).toBe(weightKg);
});
