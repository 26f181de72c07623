import { type FailedAnswer, request } from '#app/foundation/service/request.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import { findMatches } from '#app/sales/phone/calls/match-service.ts';
import { isOwnNumber } from './use-lead-tools.ts';

type NewLead = {
  name: string;
  phone: string;
  businessName?: string;
  city?: string;
  productInterest?: string;
  notes?: string;
};

/**
 * Makes a lead of a number and gives its id, or the failure; null when the answer doesn't tell. The number may have
 * become a lead since it was last looked at: by a try whose answer got lost, or elsewhere on the screen. Then that is it.
 */
export async function makeLead(
  lead: NewLead,
  user: StoredUser | null | undefined,
): Promise<{ id: string } | FailedAnswer | null> {
  const matches = await findMatches([lead.phone]);
  if (!matches) return null;
  const match = matches.get(lead.phone);
  if (match?.type === 'LEAD' && match.leadId && isOwnNumber(user, match.leadAgentId)) return { id: match.leadId };

  const answer = await request<{ id?: string } | null>('/crm/leads', { json: lead, on401: 'refuse' });
  if (!answer.ok) return answer;
  return answer.body?.id ? { id: answer.body.id } : null;
}
