import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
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

type MadeLead = CrmMatch & { leadId: string };

/**
 * Makes a lead of a number and gives what the CRM knows of it now, or the failure; null when the answer doesn't tell. The
 * number may have become a lead since it was last looked at: by a try whose answer got lost, or elsewhere on the screen.
 * Then that is it.
 */
export async function makeLead(
  lead: NewLead,
  user: StoredUser | null | undefined,
): Promise<MadeLead | FailedAnswer | null> {
  const matches = await findMatches([lead.phone]);
  if (!matches) return null;
  const match = matches.get(lead.phone);
  if (match?.type === 'LEAD' && match.leadId && isOwnNumber(user, match.leadAgentId)) {
    return { ...match, leadId: match.leadId };
  }

  const answer = await request<{ id?: string } | null>('/crm/leads', { json: lead, on401: 'refuse' });
  if (!answer.ok) return answer;
  if (!answer.body?.id) return null;
  return {
    type: 'LEAD',
    name: lead.name,
    leadId: answer.body.id,
    leadStatus: 'NEW',
    leadAgentId: user?.id,
    leadAgentName: user?.fullName,
  };
}
