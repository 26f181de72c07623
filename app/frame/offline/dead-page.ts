import { findVersion } from './find-version.ts';

/** Why a page waits. */
export const AWAY = "The server can't be reached at the moment. The page opens as soon as it answers.";

/**
 * Says in `place` that the page can't be opened, and opens it by itself once the server is back. Where the server was there
 * all the time, that would go on for ever: only a link is followed by one load in any case.
 */
async function showDeadPage(place: HTMLElement, ask: typeof findVersion, away: string): Promise<void> {
  // The product's styles may be lost as well.
  place.innerHTML = `<main style="display:grid;place-content:center;justify-items:center;gap:20px;min-height:100dvh;padding:24px;box-sizing:border-box;text-align:center;font:16px/1.5 system-ui,sans-serif">
<p style="margin:0;max-width:22rem;text-wrap:balance">This page could not load. <span>Check your internet connection.</span></p>
<button type="button" style="min-height:44px;padding:0 28px;border:0;border-radius:8px;color:#fff;background:#e51a23;font:inherit;font-weight:600;cursor:pointer" onclick="location.reload()">Retry</button>
</main>`;
  const reason = place.querySelector('span');
  let mayLoad = window.isPageAlive;
  while (reason?.isConnected && !(await ask())) {
    mayLoad = true;
    if (navigator.onLine) reason.textContent = away;
    await new Promise((resolve) => setTimeout(resolve, 2000));
  }
  if (mayLoad && reason?.isConnected) window.location.reload();
}

/** The script that gives `showDeadPage(place)` to documents where no other may come. */
export function deadPageScript(): string {
  return `showDeadPage = (place) => (${showDeadPage})(place, ${findVersion}, ${JSON.stringify(AWAY)});`;
}
