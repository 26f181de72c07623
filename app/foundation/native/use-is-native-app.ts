import { useBrowserValue } from '#app/foundation/ui/page/use-browser-value.ts';

/** True inside the Android app. False in the first view, which is the same for both. */
export function useIsNativeApp(): boolean {
  // `Capacitor.isNativePlatform()` looks for the same, but every page would have to load it for that.
  return useBrowserValue(() => 'androidBridge' in window, false);
}
