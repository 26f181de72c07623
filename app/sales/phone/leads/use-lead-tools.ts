/*
 * Lets the screen act on the leads behind its numbers: who may edit them, which are being saved,
 * and how a category is changed. A change goes to the service first and is written into the shared
 * matches only once it was accepted. Failures go to the error line of the calls, and the caller
 * gets just true or false.
 */
import { type LeadStatus, leadPath } from '#app/business/leads/leads.ts';
import type { CrmMatch } from '#app/foundation/native/phone-call.ts';
import { writeFailureText } from '#app/foundation/service/api.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import type { StoredUser } from '#app/foundation/session/session.ts';
import type { PhoneCalls } from '#app/sales/phone/calls/use-phone-calls.ts';
import type { LeadTools } from './lead-action.tsx';
import { isOwnNumber } from './own-number.ts';

export function useLeadTools(
  user: StoredUser | null | undefined,
  { matches, learn, lookUp, forgetError, fail }: PhoneCalls,
  onAddLead: LeadTools['onAddLead'],
): LeadTools {
  const { run, isBusy } = useBusy();
  const change = async (leadId: string, phone: string, status: LeadStatus) => {
    forgetError();
    // Looks the number up anew, for when the answer to the change leaves open whether it was
    // stored.
    const isStored = async () => (await lookUp(phone))?.leadStatus === status;
    const answer = await sendCategory(leadId, status, isStored);
    if (!answer.ok) {
      // A 401 gives false without a message. Other failures name the lead, or the number where no
      // name is known.
      if (answer.status !== 401) fail(`Category of ${matches.get(phone)?.name || phone}`, writeFailureText(answer));
      return false;
    }
    // An empty answer doesn't tell that it was done, but the lead does.
    if (answer.body === null) return isStored();
    // The rest of the match is kept; a number without one isn't given a half-filled entry.
    const match = matches.get(phone);
    if (match) learn(new Map([[phone, { ...match, leadStatus: status }]]));
    return true;
  };
  return {
    canEditLead: ({ leadAgentId }: CrmMatch) => isOwnNumber(user, leadAgentId),
    statusSaving: isBusy,
    onChangeStatus: async (leadId, phone, status) => {
      // Carries the result out of the callback, and stays false unless change has run and said
      // yes.
      let isChanged = false;
      await run(leadId, async () => {
        isChanged = await change(leadId, phone, status);
      });
      return isChanged;
    },
    onAddLead,
  };
}

export function sendCategory(leadId: string, status: LeadStatus, wasDone: () => Promise<boolean>) {
  return sendChoice(`${leadPath(leadId)}/status`, { method: 'PATCH', json: { status }, wasDone });
}
