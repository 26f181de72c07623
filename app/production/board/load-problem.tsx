import type { LoadError } from '#app/foundation/service/use-service-data.ts';
import { RetryNotice } from '#app/foundation/ui/retry-notice.tsx';
import type { BoardTab } from './board-tabs.ts';
import { countUnread } from './unread-records.ts';
import type { Board } from './use-board.ts';

/** Says that the board couldn't be loaded, so that an empty or old list doesn't pass for the stored one. */
export function LoadProblem({ board, tab }: { board: Board; tab: BoardTab }) {
  const text = problemOf(board, tab);
  if (!text) return null;
  const isReloading = [board.orders, board.clubbing, board.sheets, board.vendors].some((list) => list.isReloading);
  return (
    <RetryNotice busy={isReloading} onRetry={board.reload}>
      {text}
    </RetryNotice>
  );
}

function problemOf({ orders, clubbing, sheets, vendors }: Board, tab: BoardTab): string | null {
  const isUnreached = (error: LoadError | null) => error?.cause !== undefined;
  if ([orders, clubbing, sheets, vendors].some(({ error }) => isUnreached(error))) return 'Network error.';
  // What else is refused only matters where it is all that there is to see, or where old sheets would be printed by.
  const own = { clubbing, sheets, unassigned: orders, inhouse: orders, all: orders }[tab];
  const isNeeded = own.data === undefined || own === sheets;
  const isRefused = orders.error !== null || (own.error !== null && isNeeded);
  if (isRefused) return "Couldn't load this right now. Try again in a minute.";
  // The items that wait for a sheet come from the orders.
  const unread =
    own === sheets ? [unreadText(sheets, 'sheet'), unreadText(orders, 'order')] : [unreadText(own, 'order')];
  const all = unread.filter(Boolean).join(' and ');
  return all && `${all} couldn't be read, and may be missing here.`;
}

function unreadText(list: Parameters<typeof countUnread>[0], name: string): string {
  const count = countUnread(list);
  return count > 0 ? `${count} ${name}${count > 1 ? 's' : ''}` : '';
}
