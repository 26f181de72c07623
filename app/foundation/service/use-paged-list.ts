import { type InfiniteData, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { openVisit, useKeep } from '#app/foundation/ui/page/visits.ts';
import { readAnew } from './read-anew.ts';
import { type PagedResult, type RequestOptions, request } from './request.ts';
import { useLastError, useLastGood } from './use-last-good.ts';
import { asList, KEPT_MS, LoadError } from './use-service-data.ts';

type Row = { id: string | number };

/** What a page is read from. An answer that is only a list is all there is. */
type PageOf<Item> = readonly Item[] | (Omit<PagedResult<Item>, 'total'> & { total?: number });

type PagedListOptions<Item, Body> = Pick<RequestOptions, 'on401' | 'joinMessages'> & {
  /** Shows the last rows until those of another path (search, filter) have come, and beside their error. */
  keepPrevious?: boolean;
  /** Finds the page in an answer of another shape: `accept: ({ customers, hasMore }) => ({ data: customers, hasMore })`. */
  accept?: (body: Body) => PageOf<Item>;
};

/**
 * A list that grows by "Load next". `pathOf` gives the path of a page, counted from 1:
 *
 *     const orders = usePagedList<OrderRow>((page) => `/orders?page=${page}&limit=25&status=${status}`, { keepPrevious: true });
 *     <FailedLoad loads={{ 'the orders': orders }} />
 *     {orders.data?.map(…)}
 *     {orders.hasMore && <Button busy={orders.isLoadingNext} onClick={orders.loadNext}>Load next 25 orders</Button>}
 *
 * Another path starts again with its first page, and late answers of the earlier one are dropped. After a write call
 * `reload()`: it reads every page that is shown, side by side. No row stands twice, and a failed load keeps the last good rows beside
 * its `error`; `error` without `data` means that nothing could be loaded.
 *
 * Whoever comes back to the page finds as many rows as were loaded: at once, until something is sent that may change them.
 */
export function usePagedList<Item extends Row, Body = PageOf<Item>>(
  pathOf: ((page: number) => string) | null,
  {
    keepPrevious = false,
    accept = (body) => body as PageOf<Item>,
    ...requestOptions
  }: PagedListOptions<Item, Body> = {},
) {
  const path = pathOf?.(1);
  // Whoever opens the page anew begins with the first rows.
  const [{ key, left }] = useState(openVisit);
  const queryKey = ['pages', path, key];
  const queryClient = useQueryClient();
  const findPages = () => queryClient.getQueryData<Pages<Item, Body>>(queryKey)?.pages;
  const pagesName = `pages of ${path}`;
  const leftPages = left.get(pagesName) as number | undefined;

  const askPage = async (page: number, signal: AbortSignal): Promise<Page<Item, Body>> => {
    const answer = await request<Body>(pathOf?.(page) ?? '', { ...requestOptions, signal });
    if (!answer.ok) throw new LoadError(answer.message, answer.status, answer.failure);
    return readAnswer(answer.body, accept, answer.status);
  };
  /** The pages of the latest reload, which are asked for side by side. */
  const asked = useRef<{ signal?: AbortSignal; pages: readonly Promise<Page<Item, Body>>[] }>({ pages: [] });
  const askShownPages = (signal: AbortSignal) => {
    const count = findPages()?.length ?? leftPages ?? 0;
    const pages = Array.from({ length: count }, (_, index) => askPage(index + 1, signal));
    // Each is waited for in its turn, and the first that fails is told.
    for (const page of pages) page.catch(() => {});
    asked.current = { signal, pages };
  };
  const loadPage = async (page: number, signal: AbortSignal): Promise<Page<Item, Body>> => {
    const isAsked = asked.current.signal === signal;
    const loaded = await ((isAsked && asked.current.pages[page - 1]) || askPage(page, signal));
    // Rows have gone since, and others have moved up to the pages before.
    return loaded.rows.length === 0 && loaded.total > 0 && page > 1 ? loadPage(page - 1, signal) : loaded;
  };
  const query = useInfiniteQuery<Page<Item, Body>, LoadError, Pages<Item, Body>, typeof queryKey, number>({
    queryKey,
    queryFn: ({ pageParam, signal }) => {
      if (pageParam === 1) askShownPages(signal);
      return loadPage(pageParam, signal);
    },
    initialPageParam: 1,
    getNextPageParam: (last, pages, page) => (hasNext(last, pages) ? page + 1 : null),
    enabled: pathOf !== null,
    gcTime: KEPT_MS,
    meta: { untilWrite: true },
    // The library reads it of every such query, and only names it for others. Without it as many are read as are there.
    ...({ pages: findPages() ? undefined : leftPages } as object),
  });
  useKeep(pagesName, query.data?.pages.length ?? leftPages);

  const pages = useLastGood(query.data, keepPrevious)?.pages;
  const lastError = useLastError(query, queryKey);
  // That of an earlier visit says nothing of this one.
  const error = query.isFetchedAfterMount ? lastError : null;
  const last = pages?.at(-1);
  // The same list until a load changes it, for rows that are drawn only then.
  const data = useMemo(() => pages && uniqueRows(pages), [pages]);

  // A write may end after the person has chosen another filter; its reload is then that filter's.
  const latestKey = useRef(queryKey);
  useEffect(() => {
    latestKey.current = queryKey;
  });
  const { refetch } = query;
  const reload = useCallback(async () => {
    if (latestKey.current[1] === undefined) return { data: undefined, error: null, isSuccess: false };
    const { data: loaded, error, isSuccess } = await readAnew(queryClient, latestKey.current, refetch);
    return { data: isSuccess ? uniqueRows(loaded.pages) : undefined, error, isSuccess };
  }, [queryClient, refetch]);

  return {
    data,
    /** How many rows there are in all; those loaded, when the service doesn't say. */
    total: last?.total || (data?.length ?? 0),
    hasMore: Boolean(last && pages && hasNext(last, pages)),
    /** The latest answer as it came, for what stands in it beside the rows. */
    answer: last?.answer,
    error,
    /** True until the first answer, also a failed one. */
    isLoading: pathOf !== null && query.isPending && !pages && !error,
    /** True while the list is loaded anew, also behind rows that are already shown. */
    isReloading: query.isFetching && !query.isFetchingNextPage,
    isLoadingNext: query.isFetchingNextPage,
    /** The error is that of the next page: tell it where that was asked for. */
    isNextFailed: query.isFetchNextPageError,
    reload,
    loadNext: async () => {
      if (query.isFetchingNextPage) return;
      // A reload is waited for: it may follow a write, and must not be given up.
      if (query.isFetching) await refetch({ cancelRefetch: false });
      await query.fetchNextPage({ cancelRefetch: false });
    },
  };
}

type Page<Item, Body> = { rows: readonly Item[]; total: number; hasMore: boolean | undefined; answer: Body };
type Pages<Item, Body> = InfiniteData<Page<Item, Body>, number>;

function readAnswer<Item extends Row, Body>(
  answer: Body,
  accept: (body: Body) => PageOf<Item>,
  status: number,
): Page<Item, Body> {
  try {
    const page = accept(answer);
    if ('data' in page) return { rows: asList(page.data), total: page.total ?? 0, hasMore: page.hasMore, answer };
    return { rows: asList(page), total: page.length, hasMore: false, answer };
  } catch (failure) {
    throw new LoadError('', status, failure);
  }
}

function hasNext({ hasMore, total }: Page<unknown, unknown>, pages: readonly Page<unknown, unknown>[]): boolean {
  return hasMore ?? pages.reduce((sum, { rows }) => sum + rows.length, 0) < total;
}

/** A new row at the top moves the others down, so that one comes again with the next page. Its newer copy counts. */
function uniqueRows<Item extends Row>(pages: readonly Page<Item, unknown>[]): Item[] {
  return [...new Map(pages.flatMap(({ rows }) => rows).map((row) => [row.id, row])).values()];
}
