/** Somebody who has just looked presses within that time. */
const LOOKED_MS = 300;
/** What a press or a key changes at once is seen before the next press is aimed, unless both were planned together. */
const AT_ONCE_MS = 100;
const PLANNED_MS = 200;
/** Nobody misses a button by less. */
const STILL_PX = 4;

type Places = ReadonlyMap<Element, DOMRect>;

/**
 * Lets what has just come under the hand take no press for a moment, since the hand may aim at what stood there: rows that
 * moved because one has left their list, has come or has grown, and windows that open or close by themselves. `LateWatch`
 * watches once for all.
 */
export function watchNewcomers(): () => void {
  let places: Places = new Map();
  let windows: readonly Element[] = [];
  let actedAt = Number.NEGATIVE_INFINITY;
  let hasScrolled = false;
  let scrolledTo = window.scrollY;
  let isHeld = false;
  let isAwaited = false;

  const look = () => {
    isAwaited = false;
    // The click would be lost, and whoever drags a row moves the others on purpose.
    if (isHeld) return;
    const isSurprise = performance.now() - actedAt > AT_ONCE_MS;

    // The event of a scrolling comes later than what it moves.
    hasScrolled ||= window.scrollY !== scrolledTo;
    scrolledTo = window.scrollY;
    const before = places;
    places = placeRows();
    for (const [row, place] of hasScrolled ? [] : places) {
      const last = before.get(row);
      const isNewcomer = last ? hasMoved(last, place) : wasTaken(place, before);
      if (isNewcomer) restFromPresses(row, isSurprise ? LOOKED_MS : PLANNED_MS);
    }
    hasScrolled = false;

    const known = windows;
    windows = [...document.querySelectorAll('[role=dialog], [role=alertdialog]')];
    const top = windows.at(-1);
    const isBared = top ? !known.includes(top) : known.length > 0;
    if (isSurprise && isBared) restFromPresses(top ?? document.body, LOOKED_MS);
  };
  const lookSoon = () => {
    if (isAwaited) return;
    isAwaited = true;
    // Once the page is laid out: the browser may have kept in its place what one looks at.
    requestAnimationFrame(() => setTimeout(look));
  };

  const watcher = new MutationObserver(lookSoon);
  watcher.observe(document.body, { childList: true, subtree: true, characterData: true });
  // For images, and for what is only shown or hidden.
  const sizeWatcher = new ResizeObserver(lookSoon);
  sizeWatcher.observe(document.body);

  const listening = new AbortController();
  const listen = (types: string[], listener: (event: Event) => void) => {
    for (const type of types) window.addEventListener(type, listener, { capture: true, signal: listening.signal });
  };
  listen(['click', 'keydown'], () => {
    actedAt = performance.now();
  });
  listen(['pointerdown', 'drag', 'pointerup', 'pointercancel', 'dragend'], ({ type }) => {
    // What moves just then isn't even painted yet. Once it rests, the click goes by it.
    if (type === 'pointerdown' && isAwaited) look();
    isHeld = type === 'pointerdown' || type === 'drag';
    lookSoon();
  });
  listen(['scroll'], () => {
    hasScrolled = true;
    lookSoon();
  });
  return () => {
    watcher.disconnect();
    sizeWatcher.disconnect();
    listening.abort();
  };
}

/** The rows in sight. Of a long list no others are measured. */
function placeRows(): Places {
  const places = new Map<Element, DOMRect>();
  for (const list of document.querySelectorAll(':is(ul, ol, tbody):not(li *, tr *)')) {
    const rows = list.children;
    for (let index = findFirstInSight(rows); index < rows.length; index++) {
      const row = rows[index];
      const place = row?.getBoundingClientRect();
      if (!row || !place || place.top > window.innerHeight) break;
      places.set(row, place);
      for (const inner of row.querySelectorAll('li, tr')) places.set(inner, inner.getBoundingClientRect());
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

function hasMoved(last: DOMRect, now: DOMRect): boolean {
  return Math.abs(now.top - last.top) > STILL_PX || Math.abs(now.left - last.left) > STILL_PX;
}

/** Whether another row stood there. At the end of a list that grows none did. */
function wasTaken({ left, right, top, bottom }: DOMRect, before: Places): boolean {
  return [...before.values()].some(
    (last) => last.left < right && last.right > left && last.top < bottom && last.bottom > top,
  );
}

const rests = new WeakMap<Element, ReturnType<typeof setTimeout>>();

/** Keys still work. For the rest itself see app.css. */
function restFromPresses(element: Element, ms: number): void {
  clearTimeout(rests.get(element));
  element.setAttribute('data-newcomer', '');
  rests.set(
    element,
    setTimeout(() => element.removeAttribute('data-newcomer'), ms),
  );
}
