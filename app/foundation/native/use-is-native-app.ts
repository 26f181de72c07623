import { Capacitor } from '@capacitor/core';
import { useSyncExternalStore } from 'react';

/** True inside the Android app. False in the first view, which is the same for both. */
export function useIsNativeApp(): boolean {
  return useSyncExternalStore(
    () => () => {},
    () => Capacitor.isNativePlatform(),
    () => false,
  );
}
