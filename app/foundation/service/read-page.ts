import type { Query, QueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

/** What reads those lists of the open page again that load by hand. */
const readers = new Set<() => unknown>();

/**
 * Loads by hand what `useServiceData` doesn't load by itself (`enabled: false`), because another list goes before it or
 * more comes of a load than its data: once for each `question`, and not while that is null. From then on it is read anew
 * with its page, as all others are; `isAgain` tells the two apart.
 *
 *     useLoadByHand((isAgain) => reload({ keepsChoice: isAgain }));
 */
export function useLoadByHand(load: (isAgain: boolean) => unknown, question: string | null = ''): void {
  const read = useEffectEvent(load);
  useEffect(() => {
    if (question === null) return;
    const readAgain = () => read(true);
    readers.add(readAgain);
    read(false);
    return () => {
      readers.delete(readAgain);
    };
  }, [question]);
}

/** Reads anew all that the open page shows. What is typed and ticked there stays. */
export function readPageAnew(client: QueryClient): void {
  client.refetchQueries({ type: 'active' });
  for (const readAgain of readers) readAgain();
}

/** The same for some of its lists. Those that load by hand are read together: a list alone doesn't tell its reader. */
export async function readListsAnew(client: QueryClient, lists: readonly Query[]): Promise<void> {
  const isAnyByHand = lists.some((list) => list.isDisabled());
  await Promise.all([
    client.refetchQueries({ type: 'active', predicate: (list) => lists.includes(list) }),
    ...(isAnyByHand ? [...readers].map((readAgain) => readAgain()) : []),
  ]);
}
