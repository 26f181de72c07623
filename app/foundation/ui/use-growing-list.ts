import { useEffect, useState } from 'react';

/** The ref of what stands after the last row: see `useGrowingList`. */
export type ListEnd = (end: Element | null) => void;

/**
 * Draws a long list bit by bit, so that a key stroke in its search never waits for thousands of rows:
 *
 *     const { shown, end } = useGrowingList(found, search);
 *     <ul>{shown.map(…)}</ul>
 *     <div ref={end} />
 *
 * The end of a table stands in its `TableBox`: one that scrolls in itself hides how far it has come.
 * More rows follow when the end comes near. Another `view`, such as another search, starts with the first ones again; a
 * reload of the same view doesn't, and so keeps the place on the page. A list that is loaded page by page gives the size
 * of a page as its `step`.
 */
export function useGrowingList<Item>(items: readonly Item[], view: string, step = 20) {
  const [count, setCount] = useState(step);
  const [lastView, setLastView] = useState(view);
  const [end, setEnd] = useState<Element | null>(null);
  const hasMore = items.length > count;
  if (view !== lastView) {
    setLastView(view);
    setCount(step);
  }

  useEffect(() => {
    if (!end || !hasMore) return;
    const watcher = new IntersectionObserver(([entry]) => entry?.isIntersecting && setCount(count + step), {
      rootMargin: '1000px',
      // For a list that scrolls inside its own box.
      scrollMargin: '1000px',
    });
    watcher.observe(end);
    return () => watcher.disconnect();
  }, [end, hasMore, count, step]);

  return { shown: items.slice(0, count), end: setEnd };
}
