import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { findMatches } from '#app/sales/phone/calls/match-service.ts';
import { isOwnNumber } from './own-number.ts';

export type NewLead = {
  name: string;
  phone: string;
  businessName?: string;
  city?: string;
  productInterest?: string;
  notes?: string;
};

export type MadeLead = CrmMatch & { leadId: string };

type User = StoredUser | null | undefined;

/**
 * Makes a lead of a number and gives what the CRM knows of it now, or the failure; null when the answer doesn't tell. The
 * number may have become a lead since it was last looked at: by a try whose answer got lost, or elsewhere on the screen.
 * Then that is it.
 */
export async function makeLead(lead: NewLead, user: User): Promise<MadeLead | FailedAnswer | null> {
  const known = await findOwnLead(lead.phone, user);
  return known === null ? sendLead(lead, user) : (known ?? null);
}

/** The lead that a number is already, where this user works with it; undefined when the service can't say. */
export async function findOwnLead(phone: string, user: User): Promise<MadeLead | null | undefined> {
  const matches = await findMatches([phone]);
  if (!matches) return undefined;
  const match = matches.get(phone);
  const isOwn = match?.type === 'LEAD' && isOwnNumber(user, match.leadAgentId);
  return isOwn && match.leadId ? { ...match, leadId: match.leadId } : null;
}

async function sendLead(lead: NewLead, user: User): Promise<MadeLead | FailedAnswer | null> {
  const answer = await request<{ id?: string } | null>('/crm/leads', { json: lead, on401: 'refuse' });
  return answer.ok ? newMatch(lead, answer.body, user) : answer;
}

/** What the CRM knows of a number that has just become a lead. */
export function newMatch({ name }: NewLead, made: { id?: string } | null, user: User): MadeLead | null {
  if (!made?.id) return null;
  return {
    type: 'LEAD',
    name,
    leadId: made.id,
    leadStatus: 'NEW',
    leadAgentId: user?.id,
    leadAgentName: user?.fullName,
  };
}
