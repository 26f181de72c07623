import { useSyncExternalStore } from 'react';

/** All there are, for who has to know whether any would be lost. */
export const lastingStates: { atFirst: unknown; get: () => unknown }[] = [];

/**
 * What outlives the page that began it, as a run that takes minutes. It stands outside of all components, where the next
 * page finds it, until the product is loaded anew:
 *
 *     const progress = lastingState('');
 *     export const useProgress = progress.useLatest;
 *
 * A new version of the product waits until it holds no more than at first, unless it goes with its page all the same:
 * `isOfPage`.
 */
export function lastingState<State>(atFirst: State, { isOfPage = false } = {}) {
  let latest = atFirst;
  const readers = new Set<() => void>();
  const get = () => latest;
  const subscribe = (onChange: () => void) => {
    readers.add(onChange);
    return () => readers.delete(onChange);
  };
  if (!isOfPage) lastingStates.push({ atFirst, get });
  return {
    get,
    /** Calls back after each change, until the returned function is called. */
    subscribe,
    change: (update: (last: State) => State) => {
      latest = update(latest);
      for (const onChange of readers) onChange();
    },
    /** What it is now, on a page that shows it. */
    useLatest: () => useSyncExternalStore(subscribe, get, () => atFirst),
    /** Whether any page shows it. */
    isShown: () => readers.size > 0,
  };
}
