import type { StoredUser } from '#app/foundation/session/session.ts';
import { findMatches } from '#app/sales/phone/calls/match-service.ts';
import { isOwnNumber } from '#app/sales/phone/leads/own-number.ts';

/** Whom a reply is about. Without either id it is a new number, which becomes a lead with its reply. */
export type ReplyTarget = { name: string | null; leadId: string | null; importedContactId: string | null };

/** Null for another agent's number, whose calls aren't asked about. Fails when the service can't say whose it is. */
export async function resolveReplyTarget(
  phone: string,
  user: StoredUser | null | undefined,
): Promise<ReplyTarget | null> {
  if (!user) return null;
  const matches = await findMatches([phone]);
  if (!matches) throw new Error('The number could not be looked up.');
  const match = matches.get(phone);
  if (match?.type === 'LEAD' && match.leadId) {
    const { name, leadId } = match;
    return isOwnNumber(user, match.leadAgentId) ? { name, leadId, importedContactId: null } : null;
  }
  if (match?.type === 'CONTACT' && match.importedContactId) {
    const { name, importedContactId } = match;
    return isOwnNumber(user, match.importedContactAgentId) ? { name, leadId: null, importedContactId } : null;
  }
  return { name: match?.type === 'CUSTOMER' ? match.name : null, leadId: null, importedContactId: null };
}
