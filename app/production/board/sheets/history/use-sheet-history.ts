import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { useNumberedPages } from '#app/foundation/service/use-numbered-pages.ts';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';

/** A sheet as it was when it was sent to print. */
export type SheetHistoryEntry = {
  id: string;
  createdAt: string;
  /** Who sent it; empty for the service itself. */
  changedBy: string;
  itemCount: number;
  sheetNo: string;
  gsm: string;
  size: string;
  quantity: string;
};

type SentEntry = {
  id?: string;
  createdAt?: string;
  changedBy?: { fullName?: string } | null;
  _itemCount?: number;
  metadata?: { sheetNo?: string; sheetGsm?: number; sheetSize?: string; sheetQuantity?: number } | null;
};

type SentHistory = { items?: SentEntry[]; logs?: SentEntry[]; total?: number };

/**
 * The sheets that went to print, page by page. They are loaded whenever the list is opened or another text is searched,
 * from the first page on.
 */
export function useSheetHistory(isOpen: boolean) {
  const [typed, setTyped] = useListView('sheet history', '');
  const [search] = useSettled(typed, 300);
  const query = search && `&${new URLSearchParams({ search })}`;
  const pages = useNumberedPages<SheetHistoryEntry, SentHistory>(
    (page) => `/production/sheets/history?page=${page}&limit=50&toStatus=PRINTING${query}`,
    { enabled: isOpen, keepPrevious: true, accept: readHistory, on401: 'refuse' },
  );
  return { ...pages, typed, setTyped, isSearching: typed !== search || pages.isReloading };
}

function readHistory(answer: SentHistory) {
  return { rows: readRecords(answer.items ?? answer.logs).map(readEntry), total: readAmount(answer.total) ?? 0 };
}

function readEntry({ id, createdAt, changedBy, _itemCount, metadata }: SentEntry): SheetHistoryEntry {
  return {
    id: readText(id),
    createdAt: readText(createdAt),
    changedBy: readText(changedBy?.fullName),
    itemCount: readAmount(_itemCount) || 1,
    sheetNo: readText(metadata?.sheetNo),
    gsm: readText(metadata?.sheetGsm),
    size: readText(metadata?.sheetSize),
    quantity: readText(metadata?.sheetQuantity),
  };
}
