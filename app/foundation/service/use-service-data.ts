import { hashKey, keepPreviousData, type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback } from 'react';
import { type RequestOptions, request } from './request.ts';

type ServiceDataOptions<Body, Data> = Pick<
  RequestOptions,
  'on401' | 'joinMessages' | 'attempts' | 'headers' | 'anonymous'
> & {
  /** Asks nothing while false; what was loaded stays. */
  enabled?: boolean;
  /** Asks again and again while the screen is open. */
  pollMs?: number;
  /** Shows the last answer while that of another path (filter, page) is on its way. */
  keepPrevious?: boolean;
  /** Keeps the answer after the screen is left: the next one that asks starts with it, and asks again all the same. */
  remember?: boolean;
  /** Turns the answer into what the screen needs; throwing refuses an answer of the wrong shape. */
  accept?: (body: Body) => Data;
  /** More that the data depends on, beside the path. */
  key?: QueryKey;
};

/** A load that failed, with the service's own words, if it sent any; `cause` is what was thrown, if anything was. */
export class LoadError extends Error {
  readonly status: number | null;

  constructor(message: string, status: number | null, cause?: unknown) {
    super(message, { cause });
    this.name = 'LoadError';
    this.status = status;
  }
}

/**
 * Loads a path of the service for as long as the screen shows it. Late answers of another path are dropped, and a
 * failed reload keeps the last good `data` beside its `error`. A null path loads nothing.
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
      if (!answer.ok) throw new LoadError(answer.message, answer.status, answer.failure);
      return answer.body;
    },
    select: accept,
    enabled: enabled && path !== null,
    refetchInterval: pollMs ?? false,
    refetchIntervalInBackground: true,
    placeholderData: keepPrevious ? keepPreviousData : undefined,
    gcTime: remember ? Number.POSITIVE_INFINITY : 0,
  });
  const { refetch } = query;
  const hash = hashKey(queryKey);
  const reload = useCallback(async () => {
    // A first load still on its way may not know what was written since; left alone, `refetch` would wait for it.
    await queryClient.cancelQueries({
      predicate: ({ queryHash, state }) => queryHash === hash && state.data === undefined,
    });
    return refetch();
  }, [queryClient, refetch, hash]);
  return {
    data: query.data,
    error: query.error,
    /** True until the first answer. */
    isLoading: query.isLoading,
    /** True while any answer is on its way, also behind data that is already shown. */
    isReloading: query.isFetching,
    /** When the last load brought its answer, in milliseconds; 0 before the first. */
    loadedAt: query.dataUpdatedAt,
    reload,
    /** Puts an accepted write into what was loaded, without a reload. An answer still on its way is dropped. */
    change: async (update: (body: Body) => Body) => {
      if (queryClient.getQueryData(queryKey) === undefined) return;
      await queryClient.cancelQueries({ queryKey, exact: true });
      queryClient.setQueryData<Body>(queryKey, (body) => (body === undefined ? undefined : update(body)), {
        updatedAt: queryClient.getQueryState(queryKey)?.dataUpdatedAt,
      });
    },
  };
}
