import { useEffect, useRef } from 'react';
import { useLocation } from 'react-router';

/** Scrolls to the card that the address names, once for each time that the address is followed: it comes after the page. */
export function useNamedCard(isThere: boolean): void {
  const { hash, key } = useLocation();
  const followed = useRef<string>(null);
  useEffect(() => {
    if (!isThere || !hash || followed.current === key) return;
    followed.current = key;
    document.getElementById(hash.slice(1))?.scrollIntoView();
  }, [isThere, hash, key]);
}
