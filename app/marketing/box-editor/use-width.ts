import { useCallback, useState } from 'react';

/** How wide something is on the page, and the ref that watches it. 0 while nobody sees it. */
export function useWidth() {
  const [width, setWidth] = useState(0);
  const ref = useCallback((element: HTMLElement | null) => {
    if (!element) return;
    setWidth(element.offsetWidth);
    const watcher = new ResizeObserver(() => setWidth(element.offsetWidth));
    watcher.observe(element);
    return () => watcher.disconnect();
  }, []);
  return [width, ref] as const;
}
