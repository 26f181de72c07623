import { readRows } from '#app/dispatch/remittance/read-records.ts';
import type { RemittanceMatchStatus, RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { OPENS_LOGIN } from '#app/dispatch/remittance/remittance-request.ts';
import { useNumberedPages } from '#app/foundation/service/use-numbered-pages.ts';

const PAGE_SIZE = 50;

export type RowFilter = {
  status: RemittanceMatchStatus;
  /** Empty for the rows of all imports. */
  sessionId: string;
  search: string;
};

/** The part of the path that says which rows; with another one it is another list. */
export function listOf({ status, sessionId, search }: RowFilter): string {
  const query = new URLSearchParams({ matchStatus: status });
  if (sessionId) query.set('sessionId', sessionId);
  if (search.trim()) query.set('search', search.trim());
  return String(query);
}

export function pathOfRows(list: string, page: number, limit = PAGE_SIZE): string {
  return `/remittance/records?page=${page}&limit=${limit}&${list}`;
}

/** One page of a list of rows; null is no list. */
export function useRows(list: string | null) {
  const pages = useNumberedPages<RemittanceRecord>(list === null ? null : (page) => pathOfRows(list, page), {
    ...OPENS_LOGIN,
    accept: readRows,
  });
  return { ...pages, list };
}

export type Rows = ReturnType<typeof useRows>;
