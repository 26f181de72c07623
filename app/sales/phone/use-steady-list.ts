import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';

/** Nobody waits longer for a list because something over it takes its time. */
const LONGEST_WAIT_MS = 1500;

/**
 * Whether a loaded list may be shown. Lines over it that come by themselves, which `lines` names, come first, or its rows
 * would fall under the finger. Whoever draws them calls the second of these once they are complete.
 */
export function useListUnderLines(isLoaded: boolean, lines: string): [isShown: boolean, onComplete: () => void] {
  const [complete, setComplete] = useState('');
  const isWaiting = isLoaded && lines !== '' && complete !== lines;
  const onComplete = useCallback(() => setComplete(lines), [lines]);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(onComplete, LONGEST_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting, onComplete]);
  return [isLoaded && !isWaiting, onComplete];
}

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
