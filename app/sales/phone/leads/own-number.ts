import type { StoredUser } from '#app/foundation/session/session.ts';

/** Admins work with every agent's numbers, all others with their own. */
export function isOwnNumber(user: StoredUser | null | undefined, agentId: string | null | undefined): boolean {
  return user?.role === 'ADMIN' || (Boolean(agentId) && agentId === user?.id);
}
