const BESIDE_DIALOGS = 'data-beside-dialogs';
export const BESIDE = `[${BESIDE_DIALOGS}]`;

/**
 * For what lies over the dialogs, as a `ref`: one works there too while a dialog is open. Left alone, that closes on
 * presses beside it, stops scrolling there, hides it from screen readers and calls the focus back, which selects the text
 * in its field: reading why a save failed must not cost what was typed. So its buttons leave the focus where it is, except
 * in a form of its own, marked with `data-takes-focus`: whoever presses there types there next.
 */
export function letWorkBesideDialogs(element: HTMLElement | null): void {
  if (!element) return;
  element.setAttribute(BESIDE_DIALOGS, '');
  // For the dialogs that open later, and for those that have hidden the page around it already.
  element.setAttribute('data-radix-aria-hidden-exclude', '');
  element.dispatchEvent(new Event('radix-aria-hidden-exclude-mount', { bubbles: true }));
  for (const type of ['pointerdown', 'wheel', 'touchmove']) {
    element.addEventListener(type, (event) => event.stopPropagation(), { passive: true });
  }
  element.addEventListener('mousedown', (event) => {
    if (!(event.target instanceof Element) || event.target.closest('[data-takes-focus]')) return;
    if (event.target.closest('button')) event.preventDefault();
  });
}

export function isBesideDialogs(target: EventTarget | null): boolean {
  return target instanceof Element && target.closest(BESIDE) !== null;
}

/**
 * Lets the focus go to what lies over the dialogs. A dialog calls it back as soon as it hears that it has gone elsewhere,
 * so it hears nothing of that. This has to begin before a dialog opens, since the listeners of a page are called in their
 * order.
 */
export function letFocusLeaveDialogs(): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  const hideFromDialogs = (event: FocusEvent) => {
    if (isBesideDialogs(event.type === 'focusin' ? event.target : event.relatedTarget))
      event.stopImmediatePropagation();
  };
  for (const type of ['focusin', 'focusout'] as const) document.addEventListener(type, hideFromDialogs, { signal });
  return () => listening.abort();
}
