/*
 * Checks the numbers on the board's tabs for an admin, with a made-up board that has only the
 * three lists `tabsFor` reads.
 */
import { expect, test } from 'vitest';
import { readProductionOrder } from '#app/production/records/orders.ts';
import { tabsFor } from './board-tabs.ts';
import type { Board } from './use-board.ts';

/**
 * Builds an order from pairs of category and stage, through the same reader that real orders use.
 */
const order = (...items: [category: string | null, stage: string][]) =>
  readProductionOrder({
    items: items.map(([productionCategory, itemProductionStage]) => ({ productionCategory, itemProductionStage })),
  } as object);

const loaded = <Data>(data: Data) => ({ data, error: null });

test('what is ready counts no more, a stage that nobody knows does', () => {
  const board = {
    orders: loaded([
      order([null, 'NOT_PRINTED'], ['INHOUSE', 'PRINTING'], ['INHOUSE', 'READY_FOR_DISPATCH']),
      order(['INHOUSE', 'FOLDING'], ['CLUBBING', 'PRINTING']),
    ]),
    clubbing: loaded([order(['CLUBBING', 'PRINTING'], ['CLUBBING', 'READY_FOR_DISPATCH'])]),
    sheets: { data: undefined, error: new Error('refused') },
  } as unknown as Board;
  // Inhouse is 2: PRINTING and the unknown FOLDING count, READY_FOR_DISPATCH doesn't. "All" takes
  // every item of `orders`, 3 + 2 = 5, ready or not. Clubbing is counted from its own list, so the
  // clubbing item in `orders` adds nothing there.
  const counts = tabsFor('ADMIN', board).map(({ id, count }) => [id, count]);
  // Of what couldn't be loaded nothing is known, not even that there is none.
  expect(Object.fromEntries(counts)).toEqual({ unassigned: 1, inhouse: 2, clubbing: 1, sheets: null, all: 5 });
});
