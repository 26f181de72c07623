import { useEffect, useRef } from 'react';
import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';
import { deadPageScript } from './dead-page.ts';

declare global {
  interface Window {
    /** The page's scripts have come, and it answers presses. */
    isPageAlive?: boolean;
    /** Puts a notice in place of a page that can't be opened; see `dead-page.ts`. */
    showDeadPage?: (place: HTMLElement) => void;
  }
}

/**
 * A script that is missing makes its element fail, or the promise that loads it. This stands in the document that the
 * build writes, and no page loads it a second time with its scripts.
 */
const WATCH =
  import.meta.env.SSR &&
  `${deadPageScript()}
let isDead = false;
for (const kind of ["error", "unhandledrejection"]) addEventListener(kind, ({ target, reason }) => {
  if (isDead || window.isPageAlive || !(reason || target.type === "module")) return;
  isDead = true;
  showDeadPage(document.body);
}, true);`;

/**
 * A page can arrive and its scripts not, on a line that comes and goes. What the build has written would then look
 * ready and answer no press, so this offers to load the page again, and does so by itself once the server is back. It
 * belongs before the page, in what the build writes.
 */
export function RetryDeadPage() {
  const isFirstView = useBrowserValue(() => false, true);
  return isFirstView && <script suppressHydrationWarning>{WATCH || ''}</script>;
}

/** The same for a page whose own code is missing while all around it has come. */
export function DeadPage() {
  const place = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (place.current) window.showDeadPage?.(place.current);
  }, []);
  return <div ref={place} />;
}
