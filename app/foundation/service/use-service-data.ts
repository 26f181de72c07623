import { type QueryKey, type QueryObserverResult, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useMemo, useRef } from 'react';
import { acceptOnce, keepRows, keepUnchanged } from './accept-once.ts';
import { readAnew } from './read-anew.ts';
import { readPlain } from './read-fields.ts';
import { type RequestOptions, request } from './request.ts';
import { useLastError, useLastGood } from './use-last-good.ts';

export type ServiceDataOptions<Body, Data> = Pick<
  RequestOptions,
  'on401' | 'joinMessages' | 'attempts' | 'headers' | 'anonymous' | 'secondAddress'
> & {
  /** Asks nothing while false; what was loaded stays. */
  enabled?: boolean;
  /** Asks again and again while the screen is open. */
  pollMs?: number;
  /**
   * Shows the last good answer until that of another path (search, filter, page) has come, and beside its error. A text
   * says what it is about: `keepPrevious: customerId` keeps nothing of another customer. `accept` must then be the same
   * function for the whole life of the page.
   */
  keepPrevious?: boolean | string;
  /**
   * Keeps the answer after the screen is left: the next one that asks starts with it, and asks again all the same.
   * 'until-write' is for the long list that one goes back to from a search or from one of its records: it is forgotten
   * as soon as something is sent that may change it, and after ten minutes.
   */
  remember?: boolean | 'until-write';
  /**
   * Turns the answer into what the screen needs. One that it can't read, and so throws on, is a failed load. For a list
   * give at least `asList`.
   */
  accept?: (body: Body) => Data;
  /** More that the data depends on, beside the path. */
  key?: QueryKey;
};

/** How long a list waits for who comes back to it: every search leaves its own. */
export const KEPT_MS = 10 * 60_000;

/** What `useServiceData` gives, for those that are handed it. */
export type ServiceLoad<Data> = Omit<ReturnType<typeof useServiceData<unknown, Data>>, 'change'>;

/** What came of a reload. */
type Loaded<Data> = Pick<QueryObserverResult<Data, LoadError>, 'data' | 'error' | 'isSuccess'>;

/** A load that failed, with the service's own words, if it sent any; `cause` is what was thrown, if anything was. */
export class LoadError extends Error {
  readonly status: number | null;
  /** The whole answer of a refusal. */
  readonly text: string;

  constructor(message: string, status: number | null, cause?: unknown, text = '') {
    super(message, { cause });
    this.name = 'LoadError';
    this.status = status;
    this.text = text;
  }
}

/**
 * Loads a path of the service for as long as the screen shows it. Late answers of another path are dropped, and a
 * failed reload keeps the last good `data` beside its `error`. A null path loads nothing. What was refused because the
 * session had ended is asked anew after the next sign-in.
 *
 * `error` without `data` means that nothing could be loaded: say so, never "nothing there".
 */
export function useServiceData<Body, Data = Body>(path: string | null, options: ServiceDataOptions<Body, Data> = {}) {
  const { enabled = true, pollMs, keepPrevious = false, remember, accept, key = [], ...requestOptions } = options;
  const queryKey = [path, ...key];
  const queryClient = useQueryClient();
  const query = useQuery<Body, LoadError, Data>({
    queryKey,
    queryFn: async ({ signal }) => {
      const answer = await request<Body>(path ?? '', { ...requestOptions, signal });
      if (!answer.ok) {
        const text = answer.text ?? JSON.stringify(answer.body);
        throw new LoadError(answer.message, answer.status, answer.failure, text);
      }
      try {
        if (accept) acceptOnce(answer.body, accept);
      } catch (failure) {
        throw new LoadError('', answer.status, failure);
      }
      return answer.body;
    },
    select: useMemo(() => accept && ((body: Body) => acceptOnce(body, accept)), [accept]),
    structuralSharing: accept ? keepUnchanged : keepRows,
    enabled: enabled && path !== null,
    refetchInterval: pollMs ?? false,
    refetchIntervalInBackground: true,
    gcTime: remember === 'until-write' ? KEPT_MS : remember ? Number.POSITIVE_INFINITY : 0,
    meta: { untilWrite: remember === 'until-write' },
  });

  const data = useLastGood(query.data, keepPrevious);
  const error = useLastError(query, queryKey);
  const isRemembered = query.data !== undefined && !query.isFetchedAfterMount;

  // A write may end after the person has chosen another filter. What follows it then concerns that filter's data.
  const latestKey = useRef<QueryKey>(queryKey);
  const latestAccept = useRef(accept);
  useEffect(() => {
    latestKey.current = queryKey;
    latestAccept.current = accept;
  });
  const { refetch } = query;
  const reload = useCallback(async (): Promise<Loaded<Data>> => {
    if (latestKey.current[0] === null) return { data: undefined, error: null, isSuccess: false };
    const { data: loaded, error, isSuccess } = await readAnew(queryClient, latestKey.current, refetch);
    // The last good answer, which a failed load leaves, would pass for what stands there now.
    return { data: isSuccess ? loaded : undefined, error, isSuccess };
  }, [queryClient, refetch]);

  const reloadIfOld = useCallback(async (): Promise<Loaded<Data>> => {
    // A load that is on its way will do. Where it is given up for another one, that is waited for too; of a page that was
    // left meanwhile nothing comes any more.
    for (let attempt = 0; attempt < 4 && latestKey.current[0] !== null; attempt++) {
      const state = queryClient.getQueryState<Body>(latestKey.current);
      // After a failed load it may lack what was just written.
      if (state?.data !== undefined && !state.error && isNew(state.dataUpdatedAt)) {
        const read = latestAccept.current;
        const data = read ? acceptOnce(state.data, read) : (state.data as unknown as Data);
        return { data, error: null, isSuccess: true };
      }
      const { error } = await refetch({ cancelRefetch: false });
      if (error) return { data: undefined, error, isSuccess: false };
    }
    return { data: undefined, error: null, isSuccess: false };
  }, [queryClient, refetch]);

  const change = useCallback(
    (update: (body: Body) => Body) => {
      const latest = queryClient.getQueryCache().find<Body>({ queryKey: latestKey.current, exact: true });
      if (latest?.state.data !== undefined) latest.setState({ data: update(latest.state.data) });
      if (latest?.state.fetchStatus === 'fetching') reload();
    },
    [queryClient, reload],
  );

  return {
    data,
    /** That of an earlier visit says nothing of this one. */
    error: isRemembered ? null : error,
    /** True until the first answer, also a failed one: the page that shows it by then mustn't go while it is tried again. */
    isLoading: query.isLoading && data === undefined && !error,
    /** The data is that of another path, and the one asked for is on its way. */
    isOutdated: query.isLoading && data !== undefined,
    /** The data was remembered, and the answer that may move its rows is on its way. */
    isRemembered,
    /** True while any answer is on its way, also behind data that is already shown. */
    isReloading: query.isFetching,
    /** Asks anew, whatever is on its way. */
    reload,
    /** Asks anew unless the answer is a few seconds old: what a decision does before it is sent; see `decideRow`. */
    reloadIfOld,
    /** Puts an accepted write into what was loaded, without a reload. Only what is on its way is asked for anew. */
    change,
  };
}

const NEW_FOR_MS = 10_000;

/** Whether what was read then still counts as what stands there. A device's clock can be set back since. */
export function isNew(readAt: number): boolean {
  const age = Date.now() - readAt;
  return age >= 0 && age < NEW_FOR_MS;
}

/** For `accept`: a list of records, without what is none, such as null. */
export function asList<Item extends object>(body: readonly Item[]): Item[] {
  if (!Array.isArray(body)) throw new TypeError('The answer is no list.');
  return body.filter((entry) => entry !== null && typeof entry === 'object');
}

/** For `accept`: a list of records that hold only texts, numbers and marks. */
export function asPlainList<Item extends object>(body: readonly Item[]): Item[] {
  return asList(body).map((entry) => readPlain(entry));
}
