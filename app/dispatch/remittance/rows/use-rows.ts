import { useCallback, useEffect, useRef, useState } from 'react';
import type { RemittanceMatchStatus, RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { OPENS_LOGIN } from '#app/dispatch/remittance/remittance-request.ts';
import type { PagedResult } from '#app/foundation/service/request.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';

export const PAGE_SIZE = 50;

export type RowFilter = {
  status: RemittanceMatchStatus;
  /** Empty for the rows of all imports. */
  sessionId: string;
  search: string;
};

type RowPage = { rows: RemittanceRecord[]; total: number };

const NONE: ReadonlySet<string> = new Set();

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

/**
 * One page of a list of rows; null is no list. Another list starts with its first page, and shows nothing of the last
 * one. A page that fails to load leaves the one before where it is.
 */
export function useRows(list: string | null) {
  const [wanted, setWanted] = useState({ list, page: 1 });
  const [shown, setShown] = useState<{ page: number; data: RowPage } | null>(null);
  /** Rows that have left the list since it was loaded. */
  const [gone, setGone] = useState(NONE);
  if (wanted.list !== list) {
    setWanted({ list, page: 1 });
    setShown(null);
    setGone(NONE);
  }

  const page = wanted.list === list ? wanted.page : 1;
  const load = useServiceData(list && pathOfRows(list, page), { ...OPENS_LOGIN, accept: readPage });
  if (load.data && load.data !== shown?.data && wanted.list === list) {
    const { rows, total } = load.data;
    const lastPage = Math.ceil(total / PAGE_SIZE);
    setShown({ page, data: load.data });
    if (page !== shown?.page) setGone(NONE);
    // Its rows have gone since, and others have moved up to the pages before.
    if (rows.length === 0 && total > 0 && page !== lastPage) setWanted({ list, page: lastPage });
  }

  const latest = useRef(wanted);
  useEffect(() => {
    latest.current = wanted;
  });
  const reloads = useRef(0);
  const { reload: loadAgain } = load;
  const reload = useCallback(async () => {
    const number = ++reloads.current;
    const { isSuccess } = await loadAgain();
    if (isSuccess && number === reloads.current) setGone(NONE);
  }, [loadAgain]);

  const rows = shown?.data.rows.filter(({ id }) => !gone.has(id));
  const isComing = load.isReloading || (gone.size > 0 && !load.error);
  return {
    list,
    /** Undefined until a page is loaded. */
    rows,
    total: shown?.data.total ?? 0,
    /** The page that is shown. */
    page: shown?.page ?? 1,
    /** True while there is nothing to show but what comes. */
    isLoading: load.isLoading || (!rows?.length && isComing),
    load: { ...load, data: shown?.data },
    reload,
    loadRemittanceRecords: (next: number) => (next === page && load.error ? reload() : setWanted({ list, page: next })),
    /** Starts a list again with its first page. When another one is on the screen by now, that is only loaded anew. */
    showFirst: async (started: string | null) => {
      const isOnLaterPage = latest.current.list === started && latest.current.page > 1;
      if (isOnLaterPage) setWanted({ list: started, page: 1 });
      else await reload();
    },
    /** Takes out what was posted, matched or rejected, whether the reload that follows comes or not. */
    remove: (ids: Iterable<string>) => setGone((before) => new Set([...before, ...ids])),
  };
}

export type Rows = ReturnType<typeof useRows>;

function readPage({ data, total }: PagedResult<RemittanceRecord>): RowPage {
  const rows = asList(data);
  return { rows, total: Number(total) || rows.length };
}
