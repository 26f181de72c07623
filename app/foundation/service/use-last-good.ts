import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';

type Query<Failure> = { error: Failure | null; isPending: boolean };

/**
 * What came last: the data itself, and while there is none the data before it. `keep` false keeps nothing; a text says
 * what it is about, so that nothing is kept of another account or customer.
 */
export function useLastGood<Data>(data: Data | undefined, keep: boolean | string): Data | undefined {
  const [last, setLast] = useState({ keep, data });
  const isOther = last.keep !== keep;
  const isNewer = keep !== false && data !== undefined && data !== last.data;
  if (isOther || isNewer) setLast({ keep, data });
  return data ?? (keep === false || isOther ? undefined : last.data);
}

/** Why a load failed, also while it is tried again. A query forgets that as soon as it asks anew. */
export function useLastError<Failure>({ error, isPending }: Query<Failure>, queryKey: QueryKey): Failure | null {
  const key = JSON.stringify(queryKey);
  const [last, setLast] = useState({ key, error });
  if (!isPending && (last.key !== key || last.error !== error)) setLast({ key, error });
  return isPending && last.key === key ? last.error : error;
}
