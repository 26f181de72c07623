const timers = new WeakMap<Element, ReturnType<typeof setTimeout>>();

/**
 * Lets something take no press for a moment: a hand that is on its way there aims at what stood there before. Keys still
 * work.
 */
export function restFromPresses(element: Element, ms: number): void {
  if (!(element instanceof HTMLElement)) return;
  clearTimeout(timers.get(element));
  element.style.pointerEvents = 'none';
  timers.set(
    element,
    setTimeout(() => {
      element.style.pointerEvents = '';
    }, ms),
  );
}
