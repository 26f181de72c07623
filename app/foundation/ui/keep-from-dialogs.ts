/**
 * For what lies over the dialogs, as a `ref`. An open dialog closes on presses beside it, stops scrolling there and
 * calls the focus back, which selects the text in its field: reading why a save failed must not cost what was typed.
 * So its buttons leave the focus where it is, except in a form of its own, marked with `data-takes-focus`: whoever
 * presses there types there next.
 */
export function keepFromDialogs(element: HTMLElement | null): void {
  for (const type of ['pointerdown', 'wheel', 'touchmove']) {
    element?.addEventListener(type, (event) => event.stopPropagation(), { passive: true });
  }
  element?.addEventListener('mousedown', (event) => {
    if (!(event.target instanceof Element) || event.target.closest('[data-takes-focus]')) return;
    if (event.target.closest('button')) event.preventDefault();
  });
}

/** Marks what one can type in while a dialog is open: `<aside data-beside-dialogs>`. */
const BESIDE = '[data-beside-dialogs]';

export function isBesideDialogs(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest(BESIDE) !== null;
}

/**
 * A dialog calls the focus back as soon as it hears that it has gone elsewhere. It hears nothing of what is marked so. It
 * has to begin before a dialog opens, since the listeners of a page are called in their order.
 */
export function letTypeBesideDialogs(): () => void {
  const listening = new AbortController();
  const hideFromDialogs = (event: FocusEvent) => {
    if (isBesideDialogs(event.type === 'focusin' ? event.target : event.relatedTarget))
      event.stopImmediatePropagation();
  };
  for (const type of ['focusin', 'focusout'] as const) {
    document.addEventListener(type, hideFromDialogs, { signal: listening.signal });
  }
  return () => listening.abort();
}
