import { useIsNativeApp } from '#app/foundation/native/use-is-native-app.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { frameKey } from '#app/frame/shell/use-change-frame.ts';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';

/**
 * Whether the signed-in user still has to get the app; null while that isn't known. The next screen that asks begins
 * with what the last one knew.
 */
export function useNeedsApp(): boolean | null {
  const user = useSessionUser();
  const isNative = useIsNativeApp();
  const { data, error } = useServiceData<{ hasApp?: boolean } | null>(user && !isNative ? '/app-usage/me' : null, {
    attempts: 2,
    remember: true,
    key: frameKey(user?.email),
  });
  if (isNative || (error && !data)) return false;
  return data ? data.hasApp !== true : null;
}
