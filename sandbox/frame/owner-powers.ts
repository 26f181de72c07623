import type { OwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import type { Family } from '#sandbox/service.ts';
import { OWNER_EMAIL } from '#sandbox/users.ts';

/** The person to whom the owner has handed the work powers. */
export const sampleOwnerDeputy = (): { deputyUserId: string | null } => ({ deputyUserId: null });

export const ownerPowers: Family = (on, store) => {
  on('GET', '/erp-config/owner-powers', ({ user }): OwnerPowers => {
    const isOwner = user.email === OWNER_EMAIL;
    return { isOwner, ownerPowers: isOwner || user.id === store.use(sampleOwnerDeputy).deputyUserId };
  });
};
