import { useCallback, useEffect, useEffectEvent, useRef } from 'react';

/** Until then nobody has found the row to press. */
const SETTLING_MS = 700;

/**
 * The ref of what stands over a list and changes by itself. Once the list is there, a line that comes or goes moves the
 * page by as much, and so leaves every row under the finger that is about to press it.
 */
export function useSteadyList(isListShown: boolean) {
  const height = useRef<number>(undefined);
  const shownSince = useRef(Number.POSITIVE_INFINITY);
  useEffect(() => {
    shownSince.current = isListShown ? performance.now() : Number.POSITIVE_INFINITY;
  }, [isListShown]);
  const follow = useEffectEvent((next: number) => {
    const change = next - (height.current ?? next);
    height.current = next;
    const isSettled = performance.now() - shownSince.current > SETTLING_MS;
    if (isSettled && change !== 0) window.scrollBy({ top: change, behavior: 'instant' });
  });
  return useCallback((element: Element | null) => {
    if (!element) return;
    const observer = new ResizeObserver(() => follow(element.getBoundingClientRect().height));
    observer.observe(element);
    return () => {
      observer.disconnect();
      height.current = undefined;
    };
  }, []);
}
