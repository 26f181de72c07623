import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

/** What stands between a notice and the rest of its page, at most. */
const GAP_PX = 32;

/** What was pressed last on the page itself, and where it lies in the window. */
let pressed: Element | null = null;
let top = 0;
/** How far the page was scrolled here last. Where that wasn't far enough, the rest isn't forgotten. */
let scrolled = -1;

/** `LateWatch` watches once for all. */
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
    if (target !== document || window.scrollY !== scrolled) top = findTop();
  };
  window.addEventListener('pointerdown', notePress, options);
  window.addEventListener('scroll', noteScroll, options);
  return () => listening.abort();
}

/**
 * The ref of a notice: when it comes in above what was pressed, or leaves, the page is scrolled by as much, so that the
 * same row stays under the hand. Safari doesn't do so by itself, and no browser does at the top of a page.
 */
export function holdPressed(notice: HTMLElement | null) {
  if (!notice) return;
  const most = notice.offsetHeight + GAP_PX;
  if (isOverPressed(notice)) hold(most);
  return () => {
    // React takes it away after this.
    if (isOverPressed(notice)) queueMicrotask(() => hold(most));
  };
}

function isOverPressed(notice: Element): boolean {
  return pressed !== null && Boolean(notice.compareDocumentPosition(pressed) & Node.DOCUMENT_POSITION_FOLLOWING);
}

function hold(most: number): void {
  const page = pressed?.closest('main');
  // Another tab may be open by now.
  if (!page || !pressed || !isDrawn(pressed)) return;
  // Something else has moved it.
  if (Math.abs(findTop() - top) > most) top = findTop();
  scrollBack();
  if (findTop() > top) {
    // A short page ends too soon.
    page.style.minHeight = `calc(100dvh + ${window.scrollY + findTop() - top}px)`;
    scrollBack();
  }
}

function scrollBack(): void {
  window.scrollBy({ top: findTop() - top, behavior: 'instant' });
  scrolled = window.scrollY;
}

function findTop(): number {
  return pressed?.getBoundingClientRect().top ?? 0;
}
