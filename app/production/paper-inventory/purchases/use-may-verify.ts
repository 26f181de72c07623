import { useOwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { OWNER_EMAIL } from '#app/foundation/settings.ts';
import { useSessionUser } from '#app/frame/shell/use-session-user.ts';

/** Whether the signed-in user checks the bills of paper: the owner, and who holds the owner's powers. */
export function useMayVerify(): boolean {
  const user = useSessionUser();
  const hasOwnerPowers = useOwnerPowers();
  return hasOwnerPowers || (OWNER_EMAIL !== '' && user?.email === OWNER_EMAIL);
}
