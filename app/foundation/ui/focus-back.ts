import { useEffect, useRef, useState } from 'react';
import { goToPlace } from './keep-place.ts';

/** For a window that is drawn open: `onCloseAutoFocus={useFocusBack()}` gives the focus back to what had it before. */
export function useFocusBack() {
  const [opener] = useState(() => document.activeElement);
  return focusBackTo(opener);
}

/**
 * Gives the focus to what opened a window when that closes. Left to itself the window would lose it, since it is drawn
 * open and so knows no button of its own.
 */
export function focusBackTo(opener: Element | null) {
  return (event: Event) => {
    event.preventDefault();
    if (!(opener instanceof HTMLElement)) return;
    // A button that already rests for what was confirmed can't keep the focus, but the next Tab must go on from it.
    const isResting = opener instanceof HTMLButtonElement && opener.disabled;
    if (isResting) opener.disabled = false;
    opener.focus({ preventScroll: true });
    if (isResting) opener.disabled = true;
    // The opener may have left with its row.
    goToPlace();
  };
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
