import { isDrawn } from '#app/foundation/ui/page/is-drawn.ts';

/** For each part of the page that keeps its place, how to go on there. A dialog stands after what it lies over. */
const areas: (() => void)[] = [];

/**
 * The ref of a part of the page whose rows leave when something is done about them. When the row that has the focus
 * leaves, the next one gets it, and the keyboard goes on from there; left alone it would be back at the top of the page.
 * After the last row that a search has found, its box gets it, so that the next one can be typed over it. The frame does
 * it for every screen, and so does every dialog.
 */
export function keepFocus(area: HTMLElement | null) {
  if (!area) return;
  /** What last had the focus, or what stands there now. */
  let place: Element | null = null;
  const goOn = () => {
    if (document.activeElement !== document.body || !(place instanceof HTMLElement) || !place.isConnected) return;
    const search = place.matches('li, tr') || place.querySelector('li, tr') ? null : findUsedSearch(area);
    if (search) {
      search.select();
      return;
    }
    // Written down, it lets a row take the focus, though the Tab key still passes by.
    if (place.tabIndex < 0) place.tabIndex = -1;
    place.focus({ preventScroll: true });
  };
  const remember = ({ target }: FocusEvent) => {
    place = target instanceof Element ? target : null;
  };
  const watcher = new MutationObserver((changes) => {
    if (!place || place.isConnected) return;
    const isInRow = place.closest('li, tr') !== null;
    for (const { removedNodes, nextSibling, previousSibling, target } of changes) {
      if (![...removedNodes].some((node) => node.contains(place))) continue;
      place = [nextSibling, previousSibling, target].find((node) => node instanceof Element) ?? null;
    }
    // A button that stands where a whole list was isn't pressed by a key that was meant for the list. Tab leads to it.
    if (isInRow && !place?.matches('a, button, input, select, textarea')) goOn();
    else place = null;
  });
  areas.push(goOn);
  area.addEventListener('focusin', remember);
  watcher.observe(area, { childList: true, subtree: true });
  return () => {
    areas.splice(areas.indexOf(goOn), 1);
    area.removeEventListener('focusin', remember);
    watcher.disconnect();
  };
}

/** On a phone the keyboard would come up and cover what is left. */
function findUsedSearch(area: HTMLElement): HTMLInputElement | undefined {
  if (!window.matchMedia('(pointer: fine)').matches) return undefined;
  const boxes = area.querySelectorAll<HTMLInputElement>('input[type=search]');
  return [...boxes].find((box) => box.value !== '' && isDrawn(box));
}

/** Goes on in the list, unless something else has the focus. For a window whose opener has left the page. */
export function goOnInList(): void {
  areas.at(-1)?.();
}
