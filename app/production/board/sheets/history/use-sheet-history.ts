import { useState } from 'react';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useSettled } from '#app/foundation/ui/use-settled.ts';

export const HISTORY_PAGE_SIZE = 50;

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

type SentHistory = { items?: SentEntry[]; logs?: SentEntry[]; total?: number; page?: number };

/**
 * The sheets that went to print, page by page. They are loaded whenever the list is opened or another text is searched,
 * from the first page on.
 */
export function useSheetHistory(isOpen: boolean) {
  const [typed, setTyped] = useState('');
  const [search] = useSettled(typed, 300);
  const [page, setPage] = useState(1);
  const view = `${isOpen} ${search}`;
  const [lastView, setLastView] = useState(view);
  if (view !== lastView) {
    setLastView(view);
    setPage(1);
  }

  const query = new URLSearchParams({ page: String(page), limit: String(HISTORY_PAGE_SIZE), toStatus: 'PRINTING' });
  if (search) query.set('search', search);
  const load = useServiceData<SentHistory, ReturnType<typeof readHistory>>(`/production/sheets/history?${query}`, {
    enabled: isOpen,
    keepPrevious: true,
    accept: readHistory,
    on401: 'refuse',
  });
  // A refused page leaves the last one where it is.
  const [lastGood, setLastGood] = useState(load.data);
  if (load.data && load.data !== lastGood) setLastGood(load.data);
  const data = load.data ?? lastGood;

  return {
    ...load,
    data,
    /** The page that is shown. */
    page: data?.page ?? page,
    showPage: (wanted: number) => (wanted === page ? load.reload() : setPage(wanted)),
    typed,
    setTyped,
    isSearching: typed !== search || load.isReloading,
  };
}

function readHistory(answer: SentHistory) {
  return {
    entries: readRecords(answer.items ?? answer.logs).map(readEntry),
    total: readAmount(answer.total) ?? 0,
    page: readAmount(answer.page),
  };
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
