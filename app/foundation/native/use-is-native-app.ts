import { Capacitor } from '@capacitor/core';
import { useBrowserValue } from '#app/foundation/ui/use-browser-value.ts';

/** True inside the Android app. False in the first view, which is the same for both. */
export function useIsNativeApp(): boolean {
  return useBrowserValue(() => Capacitor.isNativePlatform(), false);
}
