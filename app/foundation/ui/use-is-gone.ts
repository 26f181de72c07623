import { useCallback, useEffect, useRef } from 'react';

/** For what ends late: tells whether the part of the page that began it has gone by then. */
export function useIsGone(): () => boolean {
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);
  return useCallback(() => isGone.current, []);
}
