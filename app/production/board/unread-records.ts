import type { Board } from './use-board.ts';

/** What couldn't be read of a list of orders or sheets. It isn't none: no list may say then that all is done. */
export function countUnread({ data }: Board['orders'] | Board['sheets']): number {
  return data?.filter((record) => !record.id || ('isUnread' in record && record.isUnread)).length ?? 0;
}
