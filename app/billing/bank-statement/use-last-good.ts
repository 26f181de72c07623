import { useState } from 'react';

/**
 * What was loaded last for this account, until newer data has come: a failed load changes nothing. Another account
 * begins with nothing, so that no balance ever stands under the name of another.
 */
export function useLastGood<Data>(accountNumber: string | null, data: Data | undefined): Data | undefined {
  const [last, setLast] = useState({ accountNumber, data });
  const isOther = last.accountNumber !== accountNumber;
  if (isOther || (data !== undefined && data !== last.data)) setLast({ accountNumber, data });
  return isOther ? data : (data ?? last.data);
}
