import { useEffect, useRef, useState } from 'react';
import { goOnInList } from './keep-focus.ts';

/**
 * For a window that is drawn open: `onCloseAutoFocus={useFocusBack()}` gives the focus to what had it before, or to
 * `opener`, when the window closes. Left to itself the window would lose it, since it knows no button of its own.
 */
export function useFocusBack(opener?: Element) {
  const [target] = useState(() => opener ?? document.activeElement);
  // The window calls back a moment later. On a busy page the next key would come before that, and go nowhere.
  useEffect(() => () => queueMicrotask(() => giveFocusBack(target)), [target]);
  return (event: Event) => {
    event.preventDefault();
    giveFocusBack(target);
  };
}

function giveFocusBack(target: Element | null): void {
  // The person may be somewhere else by now, or in the next window.
  if (document.activeElement !== document.body || !(target instanceof HTMLElement)) return;
  // A button that already rests for what was confirmed can't keep the focus, but the next Tab must go on from it.
  const isResting = target instanceof HTMLButtonElement && target.disabled;
  if (isResting) target.disabled = false;
  target.focus({ preventScroll: true });
  if (isResting) target.disabled = true;
  // It may have left with its row.
  goOnInList();
}

/** For a button that gives way to a form: with this `ref` it has the focus again when the form has gone. */
export function useFocusAfter(isFormOpen: boolean) {
  const button = useRef<HTMLButtonElement>(null);
  const wasFormOpen = useRef(isFormOpen);
  useEffect(() => {
    // Who went on to something else meanwhile isn't called back.
    const isFocusLost = document.activeElement === document.body;
    if (wasFormOpen.current && !isFormOpen && isFocusLost) button.current?.focus({ preventScroll: true });
    wasFormOpen.current = isFormOpen;
  }, [isFormOpen]);
  return button;
}
