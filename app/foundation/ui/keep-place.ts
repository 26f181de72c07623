/** What last had the focus in a list, or what stands there now. */
let place: Element | null = null;

/**
 * The ref of a part of the page whose rows leave when something is done about them. When the row that has the focus
 * leaves, the next one gets it, and the keyboard goes on from there; left alone it would be back at the top of the page.
 */
export function keepPlace(area: HTMLElement | null) {
  if (!area) return;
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
    if (isInRow) goToPlace();
    else place = null;
  });
  area.addEventListener('focusin', remember);
  watcher.observe(area, { childList: true, subtree: true });
  return () => {
    area.removeEventListener('focusin', remember);
    watcher.disconnect();
    place = null;
  };
}

/** Goes on in the list, unless something else has the focus. Also for a window whose opener has left the page. */
export function goToPlace(): void {
  if (document.activeElement !== document.body || !(place instanceof HTMLElement) || !place.isConnected) return;
  // Written down, it lets a row take the focus, though the Tab key still passes by.
  if (place.tabIndex < 0) place.tabIndex = -1;
  place.focus({ preventScroll: true });
}
