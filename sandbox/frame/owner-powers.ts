/*
 * Tells users whether they hold the owner's powers and lets the owner hand these to one deputy.
 * The deputy's id lives in a single store record: the PUT route writes it and hasOwnerRights reads
 * it, so a change counts from the next check on.
 */
import type { OwnerPowers } from '#app/foundation/owner-powers/use-owner-powers.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { OWNER_EMAIL, type SampleUser, sampleUsers } from '#sandbox/users.ts';

/** The person to whom the owner has handed the work powers. */
export const sampleOwnerDeputy = (): { deputyUserId: string | null } => ({ deputyUserId: null });

export const ownerPowers: Family = (on, store) => {
  const deputy = store.use(sampleOwnerDeputy);
  on(
    'GET',
    '/erp-config/owner-powers',
    ({ user }): OwnerPowers => ({ isOwner: user.email === OWNER_EMAIL, ownerPowers: hasOwnerRights(user, store) }),
  );

  const answer = () => ({ deputyUserId: deputy.deputyUserId, users: candidates() });
  // Passes silently or throws, so it must run before anything is read or changed. A deputy is
  // refused as well: the powers cannot be handed on.
  const forOwner = (user: SampleUser) => {
    if (user.email !== OWNER_EMAIL) throw new Refusal(403, 'Only the owner decides on this.');
  };
  on('GET', '/erp-config/owner-deputy', ({ user }) => {
    forOwner(user);
    return answer();
  });
  on('PUT', '/erp-config/owner-deputy', ({ user, body }) => {
    forOwner(user);
    const id = body?.userId ?? null;
    // Null, or a body without userId, takes the powers back. Any other id must be among the
    // candidates.
    if (id !== null && !candidates().some((candidate) => candidate.id === id))
      throw new Refusal(400, 'Nobody has this id.');
    deputy.deputyUserId = id;
    return answer();
  });
};

/** What only the owner may do, and the person to whom these powers were handed. */
export function hasOwnerRights({ email, id }: SampleUser, store: Store): boolean {
  // While there is no deputy the stored id is null, which no user's id equals.
  return email === OWNER_EMAIL || id === store.use(sampleOwnerDeputy).deputyUserId;
}

function candidates() {
  return sampleUsers()
    .filter(({ email, role }) => email !== OWNER_EMAIL && ['ADMIN', 'ACCOUNTS'].includes(role))
    .map(({ id, fullName, email }) => ({ id, fullName, email }));
}
