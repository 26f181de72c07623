import { useCallback, useRef } from 'react';
import { leadPath } from '#app/business/leads/leads.ts';
import { type Answer, request, settleLostWrite } from '#app/foundation/service/request.ts';
import { readStoredLead } from './stored-lead.ts';

export type WhatsAppResult = { success?: boolean; agentName?: string };

const SENT: Answer<WhatsAppResult> = { ok: true, status: 200, body: { success: true } };

/**
 * Lets the service send a lead a WhatsApp message. The lead's history tells whether one went out whose answer got lost, and
 * is asked again before the next one is sent.
 */
export function useMessages() {
  /** How many messages a lead had before one that may have gone out. */
  const unsure = useRef(new Map<string, number>());
  return useCallback(async (id: string): Promise<Answer<WhatsAppResult | null>> => {
    const earlier = unsure.current.get(id);
    const before = earlier ?? (await countMessages(id));
    const isOneMore = async () => before !== undefined && ((await countMessages(id)) ?? 0) > before;
    unsure.current.delete(id);
    if (earlier !== undefined && (await isOneMore())) return SENT;
    const answer = await request<WhatsAppResult | null>(`${leadPath(id)}/send-to-aisensy`, {
      method: 'POST',
      on401: 'refuse',
    });
    // An accepted message whose answer can't be read may be on its way as well.
    if (answer.ok ? answer.body !== null : !answer.isLost) return answer;
    if (await isOneMore()) {
      settleLostWrite();
      return SENT;
    }
    if (before !== undefined) unsure.current.set(id, before);
    return answer;
  }, []);
}

async function countMessages(id: string): Promise<number | undefined> {
  return (await readStoredLead(id))?.activities.filter(({ type }) => type === 'WHATSAPP_SENT').length;
}
