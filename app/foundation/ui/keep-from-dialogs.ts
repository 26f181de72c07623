/**
 * For what lies over the dialogs, as a `ref`. An open dialog closes on presses beside it, stops scrolling there and
 * calls the focus back, which selects the text in its field: reading why a save failed must not cost what was typed.
 */
export function keepFromDialogs(element: HTMLElement | null): void {
  for (const type of ['pointerdown', 'wheel', 'touchmove']) {
    element?.addEventListener(type, (event) => event.stopPropagation(), { passive: true });
  }
  element?.addEventListener('mousedown', (event) => {
    if (event.target instanceof Element && event.target.closest('button')) event.preventDefault();
  });
}
