import { useMemo } from 'react';
import type { Board } from '#app/production/board/use-board.ts';

/** What the customers want of each item, by its id: a sheet doesn't tell how its items are to be numbered or cut. */
export function useInstructions({ orders: { data: orders } }: Board): ReadonlyMap<string, string> {
  return useMemo(
    () => new Map(orders?.flatMap(({ items }) => items.map(({ id, artworkNotes }) => [id, artworkNotes] as const))),
    [orders],
  );
}
