import { useCallback, useRef } from 'react';
import { leadPath } from '#app/business/leads/leads.ts';
import { type Answer, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { watchGrowth } from '#app/foundation/service/use-send-once.ts';
import { readStoredLead } from './stored-lead.ts';

export type WhatsAppResult = { success?: boolean; agentName?: string };

const SENT: Answer<WhatsAppResult> = { ok: true, status: 200, body: { success: true } };

/**
 * Lets the service send a lead a WhatsApp message. The lead's history tells whether one went out whose answer got lost, and
 * is asked again before the next one is sent.
 */
export function useMessages() {
  /** For each lead whose message may have gone out, what looks for it. */
  const unsure = useRef(new Map<string, () => Promise<boolean | undefined>>());
  return useCallback(async (id: string): Promise<Answer<WhatsAppResult | null>> => {
    const hasArrived = unsure.current.get(id) ?? (await watchGrowth(() => countMessages(id)));
    if (unsure.current.delete(id) && (await hasArrived())) return SENT;
    const answer = await request<WhatsAppResult | null>(`${leadPath(id)}/send-to-aisensy`, {
      method: 'POST',
      on401: 'refuse',
    });
    // An accepted message whose answer can't be read may be on its way as well.
    if (answer.ok ? answer.body !== null : !answer.isLost) return answer;
    if (await hasArrived()) {
      settleLostWrite();
      return SENT;
    }
    unsure.current.set(id, hasArrived);
    return answer;
  }, []);
}

async function countMessages(id: string): Promise<number | undefined> {
  return (await readStoredLead(id))?.activities.filter(({ type }) => type === 'WHATSAPP_SENT').length;
}
