import { useSyncExternalStore } from 'react';
import { useBrowserValue } from '#app/foundation/ui/use-browser-value.ts';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';

/** What the page runs on; null in the first view, which is the same for both. */
export function useDevice(): 'phone' | 'computer' | null {
  return useBrowserValue(() => (/android|iphone|ipad|mobile/i.test(navigator.userAgent) ? 'phone' : 'computer'), null);
}

/**
 * True where a screen should take its compact form: on phones, however they are held, and in windows as narrow as
 * the styles' phone layout.
 */
export function useIsPhone(): boolean {
  const isNarrow = useSyncExternalStore(
    subscribeWidth,
    () => window.matchMedia(PHONE_WIDTH_QUERY).matches,
    () => false,
  );
  return useDevice() === 'phone' || isNarrow;
}

function subscribeWidth(onChange: () => void): () => void {
  const width = window.matchMedia(PHONE_WIDTH_QUERY);
  width.addEventListener('change', onChange);
  return () => width.removeEventListener('change', onChange);
}
