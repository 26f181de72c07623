import { useSyncExternalStore } from 'react';
import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';

/**
 * True while the window has the phone layout; false in the first view. Only for what can't be left to the styles, such
 * as long lists that would otherwise be drawn twice.
 */
export function usePhoneLayout(): boolean {
  return useSyncExternalStore(
    subscribe,
    () => window.matchMedia(PHONE_WIDTH_QUERY).matches,
    () => false,
  );
}

function subscribe(onChange: () => void): () => void {
  const width = window.matchMedia(PHONE_WIDTH_QUERY);
  width.addEventListener('change', onChange);
  return () => width.removeEventListener('change', onChange);
}
