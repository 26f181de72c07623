import { useLayoutEffect, useRef } from 'react';

/** Gives the focus back to the box or button that had it before a part of the page was hidden for a moment. */
export function useKeptFocus(isHidden: boolean): void {
  const lost = useRef<Element>(null);
  useLayoutEffect(() => {
    if (isHidden) lost.current = document.activeElement;
    else if (document.activeElement === document.body && lost.current instanceof HTMLElement) lost.current.focus();
  }, [isHidden]);
}
