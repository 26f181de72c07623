import { useEffect, useMemo } from 'react';
import { openForUser } from '#app/foundation/session/page-session.ts';
import { resolveSessionUser, type StoredUser } from '#app/foundation/session/session.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';

/**
 * The signed-in user, as the session says when the page opens; null without one, undefined in the pre-rendered first
 * view, which is the same for everybody.
 */
export function useSessionUser(): StoredUser | null | undefined {
  const isAlive = useIsAlive();
  const user = useMemo(() => (isAlive ? openForUser() : undefined), [isAlive]);

  useEffect(() => {
    // "Back" can bring up a whole page as it was left, after its user has signed out.
    const checkAgain = ({ persisted }: PageTransitionEvent) => {
      if (persisted && user?.email !== resolveSessionUser()?.email) window.location.reload();
    };
    window.addEventListener('pageshow', checkAgain);
    return () => window.removeEventListener('pageshow', checkAgain);
  }, [user]);
  return user;
}
