import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';
import { followNotices } from './notice-ref.ts';

/** What stands between a notice and the rest of its page, at most. */
const GAP_PX = 32;

/** What was pressed last on the page itself, and where it lies in the window. */
let pressed: Element | null = null;
let top = 0;
/** How far the page was scrolled here last. Where that wasn't far enough, the rest isn't forgotten. */
let scrolled = -1;
/** How far the notices that come and leave at this moment may push it, and the last of them. */
let most = 0;
let latest: Element | null = null;
/** A page that was too short for it, and is higher until somebody scrolls back. */
let stretched: HTMLElement | null = null;

/**
 * When a notice comes in above what was pressed, or leaves, the page is scrolled by as much, so that the same row stays
 * under the hand. Safari doesn't do so by itself, and no browser does at the top of a page. Where there is no room for both,
 * the notice stays in sight. `LateWatch` watches once for all.
 */
export function watchPressed(): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const notePress = ({ target }: Event) => {
    if (!(target instanceof Element && target.closest('main'))) return;
    // What stands in a button may change with it.
    pressed = target.closest('a, button, label') ?? target;
    top = findTop();
  };
  const noteScroll = ({ target }: Event) => {
    if (target === document && window.scrollY === scrolled) return;
    if (stretched) stretch(stretched, window.scrollY);
    top = findTop();
  };
  window.addEventListener('pointerdown', notePress, options);
  window.addEventListener('scroll', noteScroll, options);
  followNotices(holdSoon);
  return () => {
    followNotices(undefined);
    listening.abort();
  };
}

/** Once React has put in and taken away all that changes at the same time. */
function holdSoon(notice: HTMLElement): void {
  if (!pressed || !(notice.compareDocumentPosition(pressed) & Node.DOCUMENT_POSITION_FOLLOWING)) return;
  if (most === 0) queueMicrotask(hold);
  most += notice.offsetHeight + GAP_PX;
  latest = notice;
}

function hold(): void {
  const isPushed = Math.abs(findTop() - top) <= most;
  most = 0;
  if (stretched) stretch(stretched, 0);
  const page = pressed?.closest('main');
  // Another tab may be open by now.
  if (!page || !pressed || !isDrawn(pressed)) return;
  // Something else has moved it.
  if (!isPushed) top = findTop();
  const goal = window.scrollY + findTop() - top;
  scrollPage(goal);
  if (window.scrollY < Math.floor(goal)) {
    stretch(page, goal);
    scrollPage(goal);
  }
  if (latest?.isConnected) keepInSight(latest, page);
  scrolled = window.scrollY;
}

/** Unless its place was out of sight before: nobody expects to be called back there. */
function keepInSight(notice: Element, page: Element): void {
  const { top: upperEdge, bottom } = notice.getBoundingClientRect();
  // The phone's bar lies over what is above.
  const edge = Number.parseFloat(getComputedStyle(page).paddingTop);
  if (upperEdge < edge && bottom + GAP_PX > edge) scrollPage(window.scrollY + upperEdge - edge);
}

function scrollPage(to: number): void {
  window.scrollTo({ top: to, behavior: 'instant' });
}

function stretch(page: HTMLElement, by: number): void {
  page.style.minHeight = by > 0 ? `calc(100dvh + ${by}px)` : '';
  stretched = by > 0 ? page : null;
}

function findTop(): number {
  return pressed?.getBoundingClientRect().top ?? 0;
}
