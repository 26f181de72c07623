import { useEffect, useState } from 'react';
import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { apiFetch } from '#app/foundation/service/api.ts';

/** Whether the signed-in user still has to get the app; null while that isn't known. */
export function useNeedsApp(): boolean | null {
  const isNative = useIsNativeApp();
  const [needsApp, setNeedsApp] = useState<boolean | null>(null);

  useEffect(() => {
    if (isNative) return;
    const leaving = new AbortController();
    apiFetch<{ hasApp?: boolean }>('/app-usage/me', { signal: leaving.signal }).then((usage) => {
      if (usage && !leaving.signal.aborted) setNeedsApp(usage.hasApp !== true);
    });
    return () => leaving.abort();
  }, [isNative]);

  return isNative ? false : needsApp;
}
