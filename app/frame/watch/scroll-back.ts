import { useContext, useEffect, useRef } from 'react';
import { UNSAFE_DataRouterContext as DataRouterContext, useLocation } from 'react-router';
import { openVisit } from '#app/foundation/ui/page/visits.ts';

type Place = { left: number; top: number };

/** How far tables, boards and their columns were scrolled in themselves. The router keeps only that of each page. */
const boxPlaces = new Map<string, Map<string, Place>>();

/**
 * The router scrolls to where one was as soon as a page is drawn. A list that is still on its way isn't long enough for it
 * by then: here it is followed while it grows. `LateWatch` does it for all pages.
 */
export function useScrollBack(): void {
  const router = useContext(DataRouterContext)?.router;
  // Draws anew with each page.
  useLocation();
  const { key } = openVisit();
  /** A page that was loaded afresh begins where the browser leaves it. */
  const hasMoved = useRef(false);
  useEffect(() => {
    const boxes = boxPlaces.get(key) ?? new Map<string, Place>();
    boxPlaces.set(key, boxes);
    const top = router?.state.restoreScrollPosition;
    const isBack = hasMoved.current && typeof top === 'number';
    const stop = isBack ? scrollBack(new Map([[':root', { left: 0, top }], ...boxes])) : undefined;
    hasMoved.current = true;

    const note = ({ target: box }: Event) => {
      if (box instanceof Element && box.closest('main'))
        boxes.set(selectorOf(box), { left: box.scrollLeft, top: box.scrollTop });
    };
    window.addEventListener('scroll', note, true);
    return () => {
      stop?.();
      window.removeEventListener('scroll', note, true);
    };
  }, [router, key]);
}

/** It counts from the nearest part that has a name: what stands above may have changed. */
function selectorOf(box: Element): string {
  const { ariaLabel, role, localName, parentElement: around } = box;
  // The tabs over a table may be called as it is.
  if (ariaLabel) return `main ${localName}[aria-label="${CSS.escape(ariaLabel)}"]${role ? `[role=${role}]` : ''}`;
  if (!around || localName === 'main') return localName;
  return `${selectorOf(around)} > :nth-child(${[...around.children].indexOf(box) + 1})`;
}

/**
 * Scrolls on each time that something is drawn, until all is in its place or the person does the next thing. Each place
 * goes by the selector of what is scrolled.
 */
function scrollBack(places: Map<string, Place>): () => void {
  const listening = new AbortController();
  const stop = () => {
    listening.abort();
    watcher.disconnect();
  };
  const go = () => {
    if (listening.signal.aborted) return;
    for (const [name, { left, top }] of places) {
      const box = document.querySelector(name);
      box?.scrollTo(left, top);
      // There was room for it.
      if (box && Math.abs(box.scrollTop - top) <= 1 && Math.abs(box.scrollLeft - left) <= 1) places.delete(name);
    }
    if (places.size === 0) stop();
  };
  // Once it is laid out, and before it is painted.
  const watcher = new MutationObserver(() => requestAnimationFrame(go));
  // A table gets its role when it turns out to have no room.
  watcher.observe(document.body, { childList: true, subtree: true, attributeFilter: ['role'] });
  const goOn = (event: Event) => {
    // The key that led here may still be held.
    if (event instanceof KeyboardEvent && event.repeat) return;
    // Who closes the message that something is saved still waits for the list.
    if (!(event.target instanceof Element && event.target.closest('[role=dialog], [role=alertdialog]'))) stop();
  };
  for (const type of ['pointerdown', 'keydown', 'wheel', 'touchmove']) {
    window.addEventListener(type, goOn, { capture: true, passive: true, signal: listening.signal });
  }
  go();
  return stop;
}
