import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

declare global {
  interface Window {
    /** The page's scripts have come, and it answers presses. */
    isPageAlive?: boolean;
    /** What stands in place of one that can't be opened. */
    deadPage?: string;
  }
}

/** In the words and the look of the worker's page for addresses that it can't open: the styles may be lost as well. */
const NOTICE = [
  '<main style="display:grid;place-content:center;justify-items:center;gap:20px;min-height:100dvh;padding:24px;box-sizing:border-box;text-align:center;font:16px/1.5 system-ui,sans-serif">',
  '<p style="margin:0">This page could not load. Check your internet connection.</p>',
  '<button type="button" id="retry" style="min-height:44px;padding:0 28px;border:0;border-radius:8px;color:#fff;background:#e51a23;font:inherit;font-weight:600;cursor:pointer" onclick="location.reload()">Retry</button></main>',
].join('');

/**
 * A script that is missing makes its element fail, or the promise that loads it. This stands in the document that the
 * build writes, and no page loads it a second time with its scripts.
 */
const WATCH =
  import.meta.env.SSR &&
  `deadPage = '${NOTICE}';
for (const kind of ["error", "unhandledrejection"]) addEventListener(kind, ({ target, reason }) => {
  if (!window.isPageAlive && (reason || target.type === "module")) document.body.innerHTML = deadPage;
}, true);
addEventListener("online", function load() {
  const retry = document.getElementById("retry");
  if (retry) fetch("/__spa-fallback.html", { cache: "no-store" }).then(() => retry.click(), () => setTimeout(load, 1000));
});`;

/**
 * A page can arrive and its scripts not, on a line that comes and goes. What the build has written would then look
 * ready and answer no press, so this offers to load the page again, and does so by itself once the network is back. It
 * belongs before the page, in what the build writes.
 */
export function RetryDeadPage() {
  const isFirstView = useBrowserValue(() => false, true);
  return isFirstView && <script suppressHydrationWarning>{WATCH || ''}</script>;
}

/** The same for a page whose own code is missing while all around it has come. */
export function DeadPage() {
  // biome-ignore lint/security/noDangerouslySetInnerHtml: our own words.
  return <div dangerouslySetInnerHTML={{ __html: window.deadPage ?? '' }} />;
}
