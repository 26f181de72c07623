import { restFromPresses } from './press-rest.ts';

/** Somebody who has just looked presses within that time. */
const REST_MS = 300;
/** Nobody misses a button by less. */
const STILL_PX = 4;

/**
 * Lets rows that have just moved in the page take no press for a moment, since the hand may aim at the row that stood
 * there: one before them has left its list, or has grown. Scrolling moves none in the page. `LateWatch` watches
 * once for all lists.
 */
export function watchMovedRows(): () => void {
  let places = new Map<Element, number>();
  let frame = 0;
  let isPressed = false;
  let isDragging = false;
  const look = () => {
    frame = 0;
    const before = places;
    places = placeRows();
    // Whoever drags a row moves the others on purpose.
    if (isPressed || isDragging) return;
    const hasMoved = ([row, top]: [Element, number]) => Math.abs(top - (before.get(row) ?? top)) > STILL_PX;
    const moved = [...places].filter(hasMoved).map(([row]) => row);
    for (const row of moved.filter(isInSight)) restFromPresses(row, REST_MS);
  };
  const watcher = new MutationObserver(() => {
    frame ||= requestAnimationFrame(look);
  });
  watcher.observe(document.body, { childList: true, subtree: true, characterData: true });

  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const follow = ({ type }: Event) => {
    // A drag begins by taking the press back.
    isPressed = type === 'pointerdown';
    isDragging = type === 'dragstart' || (isDragging && type === 'pointercancel');
  };
  for (const type of ['pointerdown', 'pointerup', 'pointercancel', 'dragstart', 'dragend']) {
    window.addEventListener(type, follow, options);
  }
  return () => {
    watcher.disconnect();
    cancelAnimationFrame(frame);
    listening.abort();
  };
}

/** How far down each row stands, in what can be scrolled. */
function placeRows(): Map<Element, number> {
  const tops = new Map<Element | null, number>([[null, 0]]);
  const topOf = (element: HTMLElement): number => {
    const parent = element.offsetParent as HTMLElement | null;
    const top = element.offsetTop;
    if (!tops.has(parent) && parent) tops.set(parent, topOf(parent));
    return top + (tops.get(parent) ?? 0);
  };
  const places = new Map<Element, number>();
  for (const row of document.querySelectorAll<HTMLElement>('li, tr')) {
    // Hidden ones stand nowhere.
    if (row.offsetParent) places.set(row, topOf(row));
  }
  return places;
}

function isInSight(row: Element): boolean {
  const { top, bottom } = row.getBoundingClientRect();
  return bottom > 0 && top < window.innerHeight;
}
