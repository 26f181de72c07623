import { useEffect, useRef } from 'react';
import { useLocation } from 'react-router';

/**
 * Scrolls to the part of the page that the address names (`/settings#payment-accounts`), once for each time that the
 * address is followed. For parts that come after the page: the browser looks for them too early.
 */
export function useNamedPart(isThere = true): void {
  const { hash, key } = useLocation();
  const followed = useRef<string>(null);
  useEffect(() => {
    if (!isThere || !hash || followed.current === key) return;
    followed.current = key;
    document.getElementById(hash.slice(1))?.scrollIntoView();
  }, [isThere, hash, key]);
}
