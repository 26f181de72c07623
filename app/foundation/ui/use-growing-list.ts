import { useEffect, useState } from 'react';

const STEP = 20;

/**
 * Draws a long list bit by bit, so that a key stroke in its search never waits for thousands of rows:
 *
 *     const { shown, end } = useGrowingList(found, search);
 *     <ul>{shown.map(…)}</ul>
 *     <div ref={end} />
 *
 * More rows follow when the end comes near. Another `view`, such as another search, starts with the first ones again; a
 * reload of the same view doesn't, and so keeps the place on the page.
 */
export function useGrowingList<Item>(items: readonly Item[], view: string) {
  const [count, setCount] = useState(STEP);
  const [lastView, setLastView] = useState(view);
  const [end, setEnd] = useState<Element | null>(null);
  const hasMore = items.length > count;
  if (view !== lastView) {
    setLastView(view);
    setCount(STEP);
  }

  useEffect(() => {
    if (!end || !hasMore) return;
    const watcher = new IntersectionObserver(([entry]) => entry?.isIntersecting && setCount(count + STEP), {
      rootMargin: '1000px',
    });
    watcher.observe(end);
    return () => watcher.disconnect();
  }, [end, hasMore, count]);

  return { shown: items.slice(0, count), end: setEnd };
}
