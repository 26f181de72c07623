import { useState } from 'react';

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
