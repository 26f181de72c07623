import type { QueryClient } from '@tanstack/react-query';
import { isPageVisible } from '#app/foundation/native/watch-app-return.ts';
import { readPageAnew } from '#app/foundation/service/read-page.ts';
import { hasTypedText } from '#app/foundation/ui/page/typing.ts';
import { unsavedTexts } from '#app/foundation/ui/unsaved/unsaved-work.ts';

/** Who was away for so long may have missed new work. */
const AWAY_MS = 5 * 60_000;

/**
 * Reads the page anew for who comes back after a while, from another window or from another tab of the page. Not while
 * something is typed or ticked there: a new row on top would push it away. `LateWatch` watches once for all.
 */
export function watchReturn(client: QueryClient): () => void {
  const listening = new AbortController();
  const readAnew = () => {
    if (isAnythingBegun()) return;
    if (navigator.onLine) readPageAnew(client);
    // A device that wakes up has its network a moment later. Until then the page would only say that it couldn't load.
    else window.addEventListener('online', readAnew, { once: true, signal: listening.signal });
  };

  /** When the page, or a tab of it, was left. */
  const leftAt = new WeakMap<Node, number>();
  const leave = (place: Node) => {
    if (!leftAt.has(place)) leftAt.set(place, Date.now());
  };
  const comeBack = (place: Node) => {
    const away = Date.now() - (leftAt.get(place) ?? Number.POSITIVE_INFINITY);
    leftAt.delete(place);
    if (away >= AWAY_MS) readAnew();
  };

  const follow = ({ type }: Event) => (type === 'pause' || !isPageVisible() ? leave : comeBack)(document);
  // The app's page may not count as hidden behind another app.
  for (const type of ['visibilitychange', 'pause', 'resume']) document.addEventListener(type, follow, listening);

  const changeTab = ({ target }: MouseEvent) => {
    const tab = (target as Element).closest('[role=tab]');
    const open = tab?.parentElement?.querySelector('[aria-selected=true]');
    if (!tab || !open || open === tab) return;
    leave(open);
    comeBack(tab);
  };
  // Before the tab opens: what it then loads by itself isn't asked for twice.
  window.addEventListener('click', changeTab, { capture: true, signal: listening.signal });
  return () => listening.abort();
}

function isAnythingBegun(): boolean {
  return unsavedTexts() !== '' || hasTypedText() || isAnythingTicked();
}

/** A box remembers how it was first drawn. */
function isAnythingTicked(): boolean {
  const boxes = document.querySelectorAll<HTMLInputElement>('input[type=checkbox]');
  return [...boxes].some(({ checked, defaultChecked }) => checked !== defaultChecked);
}
