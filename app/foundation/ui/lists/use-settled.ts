import { useEffect, useState } from 'react';

/**
 * A typed search text once typing has rested for `waitMs`, so that a list isn't asked for at every key:
 *
 *     const [typed, setTyped] = useState('');
 *     const [search, searchNow] = useSettled(typed, 300);
 *     <SearchBox value={typed} onChange={setTyped} onEnter={searchNow} … />
 *     const orders = usePagedList<OrderRow>((page) => `/orders?page=${page}&search=${encodeURIComponent(search)}`);
 *
 * An emptied text counts at once. `typed !== search` tells that a search is still to come. Several boxes that settle
 * together are one text: `useSettled(JSON.stringify(filters), 400)`.
 */
export function useSettled(typed: string, waitMs: number): [settled: string, settleNow: () => void] {
  const [settled, setSettled] = useState(typed);
  if (typed === '' && settled !== '') setSettled('');

  useEffect(() => {
    const timer = setTimeout(() => setSettled(typed), waitMs);
    return () => clearTimeout(timer);
  }, [typed, waitMs]);

  return [settled, () => setSettled(typed)];
}
