import { useEffect, useState } from 'react';

/**
 * Lets the arrow keys scroll a box in which there may be nothing to press: while its content has no room in it, the Tab
 * key stops there. The label is for screen readers; `data-wide` tells that the content doesn't fit in its width.
 *
 *     <div {...useScrollStop('Recent Ledger')} className="max-h-96 overflow-auto">
 */
export function useScrollStop(label: string) {
  const [box, setBox] = useState<HTMLElement | null>(null);
  const [isOverfull, setIsOverfull] = useState(false);
  const [isWide, setIsWide] = useState(false);
  useEffect(() => {
    if (!box) return;
    const watcher = new ResizeObserver(() => {
      // Parts of a pixel are rounded up.
      const hasNoWidth = box.scrollWidth > box.clientWidth + 1;
      setIsWide(hasNoWidth);
      setIsOverfull(hasNoWidth || box.scrollHeight > box.clientHeight);
    });
    for (const element of [box, ...box.children]) watcher.observe(element);
    return () => watcher.disconnect();
  }, [box]);
  return {
    ref: setBox,
    'data-wide': isWide || undefined,
    ...(isOverfull && { role: 'group', 'aria-label': label, tabIndex: 0 }),
  };
}
