import { useEffect, useRef, useState } from 'react';
import { undrawn } from '#app/foundation/ui/lists/use-growing-list.ts';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';

/** Tells when a row of a table that scrolls in its frame has come near the view; from then on it stays so. */
export function useNearView(isNearAtFirst: boolean) {
  const [isNear, setIsNear] = useState(isNearAtFirst);
  const ref = useRef<HTMLTableRowElement>(null);
  useEffect(() => {
    const row = ref.current;
    if (isNear || !row) return;
    // On phones the rows are cards, and scroll with the page.
    const frame = window.matchMedia(PHONE_WIDTH_QUERY).matches ? null : row.closest('table')?.parentElement;
    const watcher = new IntersectionObserver(
      (entries) => entries.some((entry) => entry.isIntersecting) && setIsNear(true),
      {
        root: frame,
        rootMargin: '600px 0px',
      },
    );
    watcher.observe(row);
    undrawn.set(row, () => setIsNear(true));
    return () => {
      watcher.disconnect();
      undrawn.delete(row);
    };
  }, [isNear]);
  return { isNear, ref };
}
