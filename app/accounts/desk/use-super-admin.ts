import { useMemo } from 'react';
import { useOwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { getStoredUser, isSameEmail } from '#app/foundation/session/session.ts';
import { OWNER_EMAIL } from '#app/foundation/settings.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';

/** Whether the signed-in user may let through what the desk's rules hold back: the owner, or who has his powers. */
export function useSuperAdmin(): boolean {
  const isAlive = useIsAlive();
  const hasOwnerPowers = useOwnerPowers();
  const isOwner = useMemo(() => isAlive && isSameEmail(getStoredUser()?.email, OWNER_EMAIL), [isAlive]);
  return isOwner || hasOwnerPowers;
}
