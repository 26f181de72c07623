import { createContext, useCallback, useContext, useEffect, useRef } from 'react';
import { wantedPath } from './wanted-path.ts';

/** Tells whether the tab around a part is open: a `KeptTab` only hides what nobody looks at any more. */
export const IsTabOpen = createContext<() => boolean>(() => true);

/** For what ends late: tells whether the part of the page that began it has gone by then, is hidden, or is being left. */
export function useIsGone(): () => boolean {
  const isTabOpen = useContext(IsTabOpen);
  const isGone = useRef(false);
  const path = useRef('');
  useEffect(() => {
    path.current = window.location.pathname;
  });
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  return useCallback(() => isGone.current || !isTabOpen() || wantedPath() !== path.current, [isTabOpen]);
}
