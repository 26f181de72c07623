import { useEffect, useState } from 'react';

/**
 * Lets the arrow keys scroll a box in which there may be nothing to press: while its content has no room in it, the Tab
 * key stops there. The label is for screen readers.
 *
 *     <div {...useScrollStop('Recent Ledger')} className="max-h-96 overflow-auto">
 */
export function useScrollStop(label: string) {
  const [box, setBox] = useState<HTMLElement | null>(null);
  const [isOverfull, setIsOverfull] = useState(false);
  useEffect(() => {
    if (!box) return;
    const watcher = new ResizeObserver(() => {
      // Parts of a pixel are rounded up.
      setIsOverfull(box.scrollWidth > box.clientWidth + 1 || box.scrollHeight > box.clientHeight);
    });
    for (const element of [box, ...box.children]) watcher.observe(element);
    return () => watcher.disconnect();
  }, [box]);
  return { ref: setBox, ...(isOverfull && { role: 'group', 'aria-label': label, tabIndex: 0 }) };
}
