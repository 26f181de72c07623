import { useEffect } from 'react';
import { useBrowserValue } from '#app/foundation/ui/use-browser-value.ts';

declare global {
  interface Window {
    /** The page's scripts have come, and it answers presses. */
    isPageAlive?: boolean;
  }
}

/** In the words and the look of the worker's page for addresses that it can't open: the styles may be lost as well. */
const NOTICE = [
  '<main style="display:grid;place-content:center;justify-items:center;gap:20px;min-height:100dvh;padding:24px;box-sizing:border-box;text-align:center;font:16px/1.5 system-ui,sans-serif">',
  '<p style="margin:0">This page could not load. Check your internet connection.</p>',
  '<button type="button" style="min-height:44px;padding:0 28px;border:0;border-radius:8px;color:#fff;background:#e51a23;font:inherit;font-weight:600;cursor:pointer" onclick="location.reload()">Retry</button></main>',
].join('');

/** A script that is missing makes its element fail, or the promise that loads it. */
const WATCH = `for (const kind of ["error", "unhandledrejection"]) addEventListener(kind, ({ target, reason }) => {
  if (!window.isPageAlive && (reason || target.type === "module")) document.body.innerHTML = '${NOTICE}';
}, true);`;

/**
 * A page can arrive and its scripts not, on a line that comes and goes. What the build has written would then look
 * ready and answer no press, so this offers to load the page again. It belongs before the page, in what the build writes.
 */
export function RetryDeadPage() {
  useEffect(() => {
    window.isPageAlive = true;
  }, []);
  const isFirstView = useBrowserValue(() => false, true);
  return isFirstView && <script>{WATCH}</script>;
}
