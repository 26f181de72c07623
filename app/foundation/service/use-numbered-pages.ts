import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useListView } from '#app/foundation/ui/lists/use-list-view.ts';
import type { PagedResult } from './request.ts';
import { useLastGood } from './use-last-good.ts';
import { asList, type ServiceDataOptions, useServiceData } from './use-service-data.ts';

type NumberedPagesOptions<Row, Body> = Omit<ServiceDataOptions<Body, Row[]>, 'accept' | 'pollMs' | 'remember'> & {
  /** How many rows the path asks for. */
  pageSize?: number;
  /** Finds the page in an answer of another shape, or makes rows of what was sent. One function for the page's life. */
  accept?: (body: Body) => { rows: Row[]; total: number };
  /** More than the path that begins the list anew, such as the number of imports. */
  startOver?: unknown;
};

const NONE: ReadonlySet<string> = new Set();

/**
 * One page of a long list, and the way to the others. `pathOf` gives the path of a page, counted from 1:
 *
 *     const lines = useNumberedPages<Line>((page) => `/bank-lines?page=${page}&limit=50&search=${search}`);
 *     <FailedLoad loads={{ 'the lines': lines }} />
 *     {lines.data?.map(…)}
 *     <PagingLine {...lines.paging} />
 *
 * Another search or filter, and a list that is opened again (`enabled`), begin with the first page. A page that fails to
 * load leaves the last one where it is, and after the last row of the last page the one before it is shown.
 */
export function useNumberedPages<Row extends { id: string }, Body = PagedResult<Row>>(
  pathOf: ((page: number) => string) | null,
  options: NumberedPagesOptions<Row, Body> = {},
) {
  const { pageSize = 50, accept = readPage, startOver, keepPrevious, enabled = true, ...loadOptions } = options;
  const list = pathOf && `${pathOf(1)} ${startOver}`;
  const [place, setPlace] = useListView(`page of ${list}`, { list, enabled, page: 1 });
  if (place.list !== list || place.enabled !== enabled) {
    const isClosed = place.list === list && !enabled;
    setPlace({ list, enabled, page: isClosed ? place.page : 1 });
  }
  const { page } = place;

  const acceptPage = useCallback((body: Body) => ({ ...accept(body), page }), [accept, page]);
  const load = useServiceData(pathOf?.(page) ?? null, { ...loadOptions, enabled, accept: acceptPage });
  const lastPage = Math.ceil((load.data?.total ?? 0) / pageSize);
  // Its rows have gone since, and others have moved up to the pages before.
  const isPastEnd = load.data?.rows.length === 0 && lastPage > 0 && page > lastPage;
  if (isPastEnd) setPlace({ ...place, page: lastPage });
  const shown = useLastGood(isPastEnd ? undefined : load.data, keepPrevious ?? list ?? false);

  /** Rows that have left since `from` was loaded. */
  const [gone, setGone] = useState({ from: shown, ids: NONE });
  const goneIds = gone.from === shown ? gone.ids : NONE;
  const data = useMemo(() => shown?.rows.filter(({ id }) => !goneIds.has(id)), [shown, goneIds]);

  // A write may end after the person has opened another list.
  const latest = useRef({ list, page, shown });
  useEffect(() => {
    latest.current = { list, page, shown };
  });
  const { reload: loadAgain, reloadIfOld: loadIfOld } = load;
  const removals = useRef(0);
  const reload = useCallback(async () => {
    const known = removals.current;
    const { data: loaded, isSuccess } = await loadAgain();
    // What the service lists even now is there.
    if (isSuccess && known === removals.current) setGone({ from: undefined, ids: NONE });
    return { data: loaded?.rows, isSuccess };
  }, [loadAgain]);
  const reloadIfOld = useCallback(async () => {
    const { data: loaded, isSuccess } = await loadIfOld();
    return { data: loaded?.rows, isSuccess };
  }, [loadIfOld]);
  const openPage = (wanted: number) => (wanted === page ? reload() : setPlace({ list, enabled, page: wanted }));

  return {
    /** The rows of the page that is shown; undefined until one is loaded. */
    data,
    total: shown?.total ?? 0,
    error: load.error,
    /** True while there is nothing to show but what comes. */
    isLoading: !load.error && (data ? data.length === 0 && goneIds.size > 0 : load.isReloading),
    /** Rows of another page or search are shown, and those asked for are on their way. */
    isOutdated: load.isReloading && load.data === undefined && data !== undefined,
    isReloading: load.isReloading,
    reload,
    /** Asks for the page anew unless it has just come; see `decideRow`. */
    reloadIfOld,
    /** For `PagingLine`. */
    paging: { page: shown?.page ?? 1, pageSize, total: shown?.total ?? 0, busy: load.isReloading, onPage: openPage },
    /** Takes rows off at once, when the service has accepted what settles them, whether a reload then comes or not. */
    remove: (...ids: string[]) => {
      const { current } = latest;
      if (current.list !== list) return;
      removals.current++;
      setGone((before) => ({
        from: current.shown,
        ids: new Set([...(before.from === current.shown ? before.ids : NONE), ...ids]),
      }));
    },
    /** Reads the list anew from its first page on. Once another list is open, that is only reloaded. */
    showFirst: async () => {
      const { current } = latest;
      if (current.list === list && current.page > 1) setPlace({ list, enabled, page: 1 });
      else await reload();
    },
  };
}

function readPage<Row extends object>(body: unknown): { rows: Row[]; total: number } {
  const { data, total } = body as PagedResult<Row>;
  const rows = asList(data);
  return { rows, total: Number(total) || rows.length };
}
