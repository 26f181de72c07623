import { AIMED_MS } from './times.ts';

/** What a press or a key changes at once is seen before the next press is aimed, unless both were planned together. */
const AT_ONCE_MS = 100;
const PLANNED_MS = 200;
/** Nobody misses a button by less. */
const STILL_PX = 4;

type Place = {
  box: DOMRect;
  /** How far all around it is scrolled. */
  scrolled: number;
};
type Places = ReadonlyMap<Element, Place>;

/**
 * Lets what has just come under the hand take no press for a moment: rows that moved because one has left their list, has
 * come or has grown, windows that open by themselves, and the place of one that has closed by itself. `LateWatch` watches
 * once for all.
 */
export function watchNewcomers(): () => void {
  let places = placeRows();
  let windows = placeWindows();
  let actedAt = Number.NEGATIVE_INFINITY;
  let isHeld = false;
  let isAwaited = false;
  /** Something has changed since the page was painted last. */
  let isUnpainted = false;
  /** Something other than how far the page is scrolled, which happens often and brings no window. */
  let hasChanged = false;

  const look = () => {
    isAwaited = false;
    isUnpainted = false;
    // The click would be lost, and whoever drags a row moves the others on purpose.
    if (isHeld) return;
    const isSurprise = performance.now() - actedAt > AT_ONCE_MS;

    const before = places;
    places = placeRows();
    for (const [row, place] of places) {
      const last = before.get(row);
      const isNewcomer = last ? hasMoved(last, place) : wasTaken(place, before);
      if (isNewcomer) restFromPresses(row, isSurprise ? AIMED_MS : PLANNED_MS);
    }

    if (!hasChanged) return;
    hasChanged = false;
    const known = windows;
    windows = placeWindows();
    if (!isSurprise) return;
    for (const dialog of windows.keys()) if (!known.has(dialog)) restFromPresses(dialog, AIMED_MS);
    for (const [dialog, box] of known) if (!windows.has(dialog)) coverPlace(box);
  };
  const lookSoon = () => {
    if (isAwaited) return;
    isAwaited = true;
    isUnpainted = true;
    // Once the page is laid out: the browser may have kept in its place what one looks at.
    requestAnimationFrame(() => {
      isUnpainted = false;
      setTimeout(look);
    });
  };

  const lookAtAllSoon = () => {
    hasChanged = true;
    lookSoon();
  };

  const watcher = new MutationObserver(lookAtAllSoon);
  watcher.observe(document.body, { childList: true, subtree: true, characterData: true });
  // For images, and for what is only shown or hidden.
  const sizeWatcher = new ResizeObserver(lookAtAllSoon);
  sizeWatcher.observe(document.body);

  const listening = new AbortController();
  const listen = (types: string[], listener: (event: Event) => void) => {
    for (const type of types) window.addEventListener(type, listener, { capture: true, signal: listening.signal });
  };
  listen(['click', 'keydown'], () => {
    actedAt = performance.now();
  });
  listen(['pointerdown', 'drag', 'pointerup', 'pointercancel', 'dragend'], ({ type }) => {
    // Nobody can have aimed at what isn't on the screen yet. Once it rests, the click goes by it.
    if (type === 'pointerdown' && isUnpainted) look();
    isHeld = type === 'pointerdown' || type === 'drag';
    lookAtAllSoon();
  });
  listen(['scroll'], lookSoon);
  return () => {
    watcher.disconnect();
    sizeWatcher.disconnect();
    listening.abort();
  };
}

function placeWindows(): ReadonlyMap<Element, DOMRect> {
  const dialogs = [...document.querySelectorAll('[role=dialog], [role=alertdialog]')];
  return new Map(dialogs.map((dialog) => [dialog, dialog.getBoundingClientRect()]));
}

/** The browser keeps them at hand. A selector would go through the whole page at each step of a scrolling. */
const LISTS = ['ul', 'ol', 'tbody'].map((name) => document.getElementsByTagName(name));

/** The rows in sight. Of a long list no others are measured. */
function placeRows(): Places {
  const places = new Map<Element, Place>();
  for (const list of LISTS.flatMap((lists) => [...lists])) {
    if (list.parentElement?.closest('li, tr')) continue;
    const rows = list.children;
    const scrolled = howFarScrolled(list);
    for (let index = findFirstInSight(rows); index < rows.length; index++) {
      const row = rows[index];
      const box = row?.getBoundingClientRect();
      if (!row || !box || box.top > window.innerHeight) break;
      places.set(row, { box, scrolled });
      for (const inner of row.querySelectorAll('li, tr')) {
        places.set(inner, { box: inner.getBoundingClientRect(), scrolled });
      }
    }
  }
  return places;
}

/** By halves, since a list may hold thousands. */
function findFirstInSight(rows: HTMLCollection): number {
  let first = 0;
  let end = rows.length;
  while (first < end) {
    const middle = Math.floor((first + end) / 2);
    if ((rows[middle]?.getBoundingClientRect().bottom ?? 0) > 0) end = middle;
    else first = middle + 1;
  }
  return first;
}

/** Read from the boxes, since the event of a scrolling comes later than what it moves. */
function howFarScrolled(list: Element): number {
  let sum = 0;
  for (let box = list.parentElement; box; box = box.parentElement) sum += box.scrollTop + box.scrollLeft;
  return sum;
}

/** By itself, and not with what is scrolled. */
function hasMoved(last: Place, now: Place): boolean {
  const distance = Math.max(Math.abs(now.box.top - last.box.top), Math.abs(now.box.left - last.box.left));
  return distance > STILL_PX && now.scrolled === last.scrolled;
}

/** Whether another row stood there. At the end of a list that grows none did. */
function wasTaken({ box, scrolled }: Place, before: Places): boolean {
  return [...before.values()].some(
    (last) =>
      last.scrolled === scrolled &&
      last.box.left < box.right &&
      last.box.right > box.left &&
      last.box.top < box.bottom &&
      last.box.bottom > box.top,
  );
}

/** Keys still work. */
function restFromPresses(element: Element, ms: number): void {
  element.animate({ pointerEvents: ['none', 'none'] }, ms);
}

/** The same for what lies in a place. A press beside it was meant for the page. */
function coverPlace({ left, top, width, height }: DOMRect): void {
  const cover = document.createElement('div');
  cover.className = 'layer-dialog fixed';
  Object.assign(cover.style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
  // The focus stays where the window has given it.
  cover.addEventListener('mousedown', (event) => event.preventDefault());
  document.body.append(cover);
  setTimeout(() => cover.remove(), AIMED_MS);
}
