import { useCallback, useEffect, useRef } from 'react';
import { wantedPath } from './wanted-path.ts';

/** For what ends late: tells whether the part of the page that began it has gone by then, or is being left. */
export function useIsGone(): () => boolean {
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
  return useCallback(() => isGone.current || wantedPath() !== path.current, []);
}
