import { useState } from 'react';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

export type SearchedList<Row> = Omit<ReturnType<typeof useSearchedList<Row>>, 'change'>;

/**
 * A list that the service searches and filters: `path` holds both. The last good rows stay until those of another path
 * have come, and beside the error when they don't. A null path loads nothing. `accept` is one function for the whole life of the page.
 */
export function useSearchedList<Row, Body = Partial<Row>[]>(path: string | null, accept: (body: Body) => Row[]) {
  const load = useServiceData(path, { on401: 'refuse', accept });
  const [lastGood, setLastGood] = useState(load.data);
  if (load.data && load.data !== lastGood) setLastGood(load.data);
  return {
    ...load,
    data: load.data ?? lastGood,
    /** Other rows are on their way, for what is searched now. */
    isOutdated: load.isLoading && lastGood !== undefined,
  };
}
