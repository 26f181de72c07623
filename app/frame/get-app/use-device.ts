import { useBrowserValue } from '#app/foundation/ui/use-browser-value.ts';
import { usePhoneLayout } from '#app/foundation/ui/use-phone-layout.ts';

/** What the page runs on; null in the first view, which is the same for both. */
export function useDevice(): 'phone' | 'computer' | null {
  return useBrowserValue(() => (/android|iphone|ipad|mobile/i.test(navigator.userAgent) ? 'phone' : 'computer'), null);
}

/**
 * True where a screen should take its compact form: on phones, however they are held, and in windows as narrow as
 * the styles' phone layout.
 */
export function useIsPhone(): boolean {
  const isNarrow = usePhoneLayout();
  return useDevice() === 'phone' || isNarrow;
}
