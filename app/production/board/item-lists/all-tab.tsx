/*
 * Shows the searched items of all orders, and nothing until the orders are there. The search is
 * also the view, so a new one starts at the top.
 */
import type { Board } from '#app/production/board/use-board.ts';
import { ItemList } from './item-list.tsx';
import { listItems } from './list-items.ts';

/** Every item of every order in production. */
export function AllTab({ board, search }: { board: Board; search: string }) {
  const orders = board.orders.data;
  return (
    orders && (
      <ItemList
        list="all"
        canUndo
        items={listItems(orders, () => true, search)}
        view={search}
        sheets={board.sheets.data}
      />
    )
  );
}
