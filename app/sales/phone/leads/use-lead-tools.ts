import { type LeadStatus, leadPath } from '#app/business/leads/leads.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import type { PhoneCalls } from '#app/sales/phone/calls/use-phone-calls.ts';
import type { LeadTools } from './lead-action.tsx';

/** Admins work with every agent's numbers, all others with their own. */
export function isOwnNumber(user: StoredUser | null | undefined, agentId: string | null | undefined): boolean {
  return user?.role === 'ADMIN' || (Boolean(agentId) && agentId === user?.id);
}

export function useLeadTools(
  user: StoredUser | null | undefined,
  { matches, learn, lookUp, setError }: PhoneCalls,
  onAddLead: LeadTools['onAddLead'],
): LeadTools {
  const { run, isBusy } = useBusy();
  const change = async (leadId: string, phone: string, status: LeadStatus) => {
    setError('');
    const answer = await sendCategory(leadId, status);
    if (!answer.ok) {
      // The lead itself tells whether a change without an answer was made.
      if (answer.isLost && (await lookUp(phone))?.leadStatus === status) return true;
      if (answer.status !== 401) setError(writeFailureText(answer));
      return false;
    }
    // An empty answer doesn't tell that it was done.
    if (answer.body === null) return false;
    const match = matches.get(phone);
    if (match) learn(new Map([[phone, { ...match, leadStatus: status }]]));
    return true;
  };
  return {
    canEditLead: ({ leadAgentId }: CrmMatch) => isOwnNumber(user, leadAgentId),
    statusSaving: isBusy,
    onChangeStatus: async (leadId, phone, status) => {
      let isChanged = false;
      await run(leadId, async () => {
        isChanged = await change(leadId, phone, status);
      });
      return isChanged;
    },
    onAddLead,
  };
}

export function sendCategory(leadId: string, status: LeadStatus) {
  return request(`${leadPath(leadId)}/status`, { method: 'PATCH', json: { status } });
}
