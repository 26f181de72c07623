import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

/** What the page runs on; null in the first view, which is the same for both. */
export function useDevice(): 'phone' | 'computer' | null {
  return useBrowserValue(() => (/android|iphone|ipad|mobile/i.test(navigator.userAgent) ? 'phone' : 'computer'), null);
}
