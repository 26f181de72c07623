import { useMemo, useSyncExternalStore } from 'react';
import { resolveSessionUser, type StoredUser } from '#app/foundation/session/session.ts';

/**
 * The signed-in user, as the session says when the page opens; null without one, undefined in the pre-rendered first
 * view, which is the same for everybody.
 */
export function useSessionUser(): StoredUser | null | undefined {
  const isInBrowser = useSyncExternalStore(
    () => () => {},
    () => true,
    () => false,
  );
  return useMemo(() => (isInBrowser ? resolveSessionUser() : undefined), [isInBrowser]);
}
