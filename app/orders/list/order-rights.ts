import { useMemo } from 'react';
import { useOwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { getStoredUser, isSameEmail, type StoredUser } from '#app/foundation/session/session.ts';
import { DESIGNATED_EMPLOYEE_EMAIL, IS_CUSTOM_BRAND, OWNER_EMAIL } from '#app/foundation/settings.ts';
import { useIsAlive } from '#app/foundation/ui/page/use-browser-value.ts';

/** What the order list shows and offers to its user. The service checks every request again. */
export type OrderRights = {
  isAdmin: boolean;
  /** Only the owner in person, not those who hold the owner's powers. */
  seesMargins: boolean;
  seesCommissions: boolean;
  /** May delete verified payments, and send goods on credit. */
  ownerRights: boolean;
  /** May change an item that is already being made. */
  editsItems: boolean;
};

/** A role and an address; a stored record may lack either. */
type Person = Partial<Pick<StoredUser, 'email' | 'role'>> | null;

const SETTINGS = { OWNER_EMAIL, DESIGNATED_EMPLOYEE_EMAIL, IS_CUSTOM_BRAND };

export function orderRights(user: Person, hasOwnerPowers: boolean, settings = SETTINGS): OrderRights {
  const isAdmin = user?.role === 'ADMIN';
  const isOwner = isSameEmail(user?.email, settings.OWNER_EMAIL);
  const ownerRights = isOwner || hasOwnerPowers;
  return {
    isAdmin,
    seesMargins: isOwner,
    seesCommissions: isOwner || ['ADMIN', 'SALES_AGENT', 'AGENT'].includes(user?.role ?? ''),
    ownerRights,
    editsItems:
      ownerRights ||
      (settings.IS_CUSTOM_BRAND ? isAdmin : isSameEmail(user?.email, settings.DESIGNATED_EMPLOYEE_EMAIL)),
  };
}

/** The rights of who is signed in. They stay the same object until one changes. */
export function useOrderRights(): OrderRights {
  const isAlive = useIsAlive();
  const hasOwnerPowers = useOwnerPowers();
  const user = useMemo(() => (isAlive ? getStoredUser() : null), [isAlive]);
  return useMemo(() => orderRights(user, hasOwnerPowers), [user, hasOwnerPowers]);
}
