import { useCallback, useSyncExternalStore } from 'react';

/**
 * Whether the window answers to a media query; false in the first view. Only for what can't be left to the styles, such
 * as long lists that would otherwise be drawn twice.
 */
export function useMediaQuery(query: string): boolean {
  const subscribe = useCallback(
    (onChange: () => void) => {
      const media = window.matchMedia(query);
      media.addEventListener('change', onChange);
      return () => media.removeEventListener('change', onChange);
    },
    [query],
  );
  return useSyncExternalStore(
    subscribe,
    () => window.matchMedia(query).matches,
    () => false,
  );
}
