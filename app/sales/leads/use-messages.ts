import { leadPath } from '#app/business/leads/leads.ts';
import { type Answer, request } from '#app/foundation/service/request.ts';
import { readingOf } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { askForLead } from './stored-lead.ts';

type WhatsAppResult = { success?: boolean; agentName?: string };

/** Lets the service send a lead a WhatsApp message, once: the lead's history tells how many have gone out. */
export function useMessages(): (id: string) => Promise<Answer<WhatsAppResult>> {
  const sendMessage = useSendByFigure<string>({
    name: 'WhatsApp messages to this lead',
    read: countMessages,
    keyOf: (id) => id,
  });
  return async (id) => {
    const answer = await sendMessage(id, async () => {
      const sent = await request<WhatsAppResult | null>(`${leadPath(id)}/send-to-aisensy`, {
        method: 'POST',
        on401: 'refuse',
      });
      // An accepted message whose answer can't be read may be on its way as well.
      return sent.ok && sent.body === null ? { ...sent, ...UNREAD } : sent;
    });
    return answer.ok ? { ...answer, body: answer.body ?? { success: true } } : answer;
  };
}

const UNREAD = { ok: false, status: null, message: '', statusText: '', isLost: true } as const;

async function countMessages(id: string) {
  return readingOf(
    await askForLead(id),
    ({ activities }) => activities.filter(({ type }) => type === 'WHATSAPP_SENT').length,
  );
}
