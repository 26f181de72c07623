import { startTransition, useEffect, useState } from 'react';

/** A low row, with its part of what stands above the list. */
const LOW_ROW_PX = 80;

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
 * At first only the rows that the window has room for are drawn, so that they are there sooner; the rest of the first
 * step follows at once, and more when the end comes near. Another `view`, such as another search, starts with the first
 * ones again; a reload of the same view doesn't, and so keeps the place on the page. A list that is loaded page by page
 * gives the size of a page as its `step`.
 */
export function useGrowingList<Item>(items: readonly Item[], view: string, step = 20) {
  const first = Math.min(step, Math.ceil((globalThis.innerHeight || 0) / LOW_ROW_PX));
  const [count, setCount] = useState(first);
  const [lastView, setLastView] = useState(view);
  const [end, setEnd] = useState<Element | null>(null);
  const hasMore = items.length > count;
  if (view !== lastView) {
    setLastView(view);
    setCount(first);
  }

  const isBegun = items.length > count && count < step;
  useEffect(() => {
    if (isBegun) startTransition(() => setCount(step));
  }, [isBegun, step]);

  useEffect(() => {
    if (!end || !hasMore || isBegun) return;
    const watcher = new IntersectionObserver(([entry]) => entry?.isIntersecting && setCount(count + step), {
      rootMargin: '1000px',
      // For a list that scrolls inside its own box.
      scrollMargin: '1000px',
    });
    watcher.observe(end);
    return () => watcher.disconnect();
  }, [end, hasMore, isBegun, count, step]);

  return { shown: items.slice(0, count), end: setEnd };
}
