import type { OwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import type { Family, Store } from '#sandbox/service.ts';
import { OWNER_EMAIL, type SampleUser } from '#sandbox/users.ts';

/** The person to whom the owner has handed the work powers. */
export const sampleOwnerDeputy = (): { deputyUserId: string | null } => ({ deputyUserId: null });

export const ownerPowers: Family = (on, store) => {
  on(
    'GET',
    '/erp-config/owner-powers',
    ({ user }): OwnerPowers => ({ isOwner: user.email === OWNER_EMAIL, ownerPowers: hasOwnerRights(user, store) }),
  );
};

/** What only the owner may do, and the person to whom these powers were handed. */
export function hasOwnerRights({ email, id }: SampleUser, store: Store): boolean {
  return email === OWNER_EMAIL || id === store.use(sampleOwnerDeputy).deputyUserId;
}
