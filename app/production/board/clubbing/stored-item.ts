import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import type { Board } from '#app/production/board/use-board.ts';
import type { ProductionItem } from '#app/production/records/orders.ts';

/**
 * An item with its jobs as they are stored now, to decide by before a vendor is given work or money: a colleague, or an
 * own request whose answer got lost, may have been there first. Null, and said so, when that can't be read.
 */
export async function storedItem(board: Board, itemId: string): Promise<ProductionItem | null> {
  const item = await readStoredItem(board, itemId);
  if (item === undefined)
    await showMessage("Couldn't load the vendors' jobs, so nothing was sent. Try again in a minute.");
  if (item === null) await showMessage('This item has left the list, so nothing was sent.');
  return item ?? null;
}

/** As `storedItem`, without a word: null for an item that has left the list, undefined when that can't be read. */
export async function readStoredItem({ clubbing }: Board, itemId: string): Promise<ProductionItem | null | undefined> {
  const { data, error } = await clubbing.reload();
  if (!data || error) return undefined;
  return data.flatMap(({ items }) => items).find(({ id }) => id === itemId) ?? null;
}
