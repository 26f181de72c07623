import { useEffect } from 'react';
import { buttonLook } from '#app/foundation/ui/button.tsx';

declare global {
  interface Window {
    /** The page's scripts have come, and it answers presses. */
    isPageAlive?: boolean;
  }
}

/** The same words as in the worker's page for addresses that it can't open. */
const NOTICE = `<main class="flex min-h-dvh flex-col items-center justify-center gap-5 p-6 text-center"><p>This page could not load. Check your internet connection.</p><button type="button" class="${buttonLook('primary')}" onclick="location.reload()">Retry</button></main>`;

/** A script that is missing makes its element fail, or the promise that loads it. */
const WATCH = `for (const kind of ["error", "unhandledrejection"]) addEventListener(kind, ({ target, reason }) => {
  if (!window.isPageAlive && (reason || target.type === "module")) document.body.innerHTML = '${NOTICE}';
}, true);`;

/**
 * A page can arrive and its scripts not, on a line that comes and goes. What the build has written would then look
 * ready and answer no press, so this offers to load the page again. It belongs before all other scripts.
 */
export function RetryDeadPage() {
  useEffect(() => {
    window.isPageAlive = true;
  }, []);
  return <script>{WATCH}</script>;
}
