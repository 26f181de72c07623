import { startTransition, useEffect, useState } from 'react';
import { useListView } from './use-list-view.ts';

/** A low row, with its part of what stands above the list. */
const LOW_ROW_PX = 80;

/** About half a window ahead. */
const NEAR = '500px';

/**
 * What draws so many more rows of a list, by an element of it. Paper has room for all, and the browser's search finds no
 * others: see `printing.ts` and `finding.ts`.
 */
export const undrawn = new Map<Element, (rows: number) => void>();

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
 * At first only the rows that the screen has room for are drawn, so that they are there sooner, and more when the end
 * comes near: of many lists beside or under each other none draws what nobody may look at. Another `view`, such as
 * another search, starts with the first ones again; a reload of the same view doesn't, and so keeps the place on the page.
 * Nor does the way back to it.
 * A list that is loaded page by page gives the size of a page as its `step`.
 */
export function useGrowingList<Item>(items: readonly Item[], view: string, step = 20) {
  // The window's own height would have the page laid out while it is drawn.
  const first = Math.min(step, Math.ceil((globalThis.screen?.availHeight ?? 0) / LOW_ROW_PX));
  const [count, setCount] = useListView(`rows of ${view}`, first);
  const [lastView, setLastView] = useState(view);
  const [end, setEnd] = useState<Element | null>(null);
  const hasMore = items.length > count;
  if (view !== lastView) {
    setLastView(view);
    setCount(first);
  }

  useEffect(() => {
    if (!end || !hasMore) return;
    const grow = () => startTransition(() => setCount(count < step ? step : count + step));
    const watcher = new IntersectionObserver((entries) => entries.at(-1)?.isIntersecting && grow(), {
      rootMargin: NEAR,
      // For a list that scrolls inside its own box.
      scrollMargin: NEAR,
    });
    watcher.observe(end);
    undrawn.set(end, (rows) => setCount(count + rows));
    return () => {
      watcher.disconnect();
      undrawn.delete(end);
    };
  }, [end, hasMore, count, step]);

  return { shown: items.slice(0, count), end: setEnd };
}
