import { DIALER_OUTCOMES, type DialerOutcome, type DialerResult } from '#app/business/calls/dialer.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { noteInLead } from '#sandbox/business/leads.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** Whether a seller is asked for a reply after a call by hand: the own switch, and an admin's word over it. */
export const sampleReplyPopups = () => new Map<string, { own: boolean; override: 'on' | 'off' | null }>();

/** What is left with the WhatsApp provider. */
export const sampleWhatsAppCredits = () => ({ outOfCredits: false });

/** How calls went, and the messages that follow them. */
export const phoneReplies: Family = (on, store) => {
  const { dialerCalls, leads } = store.use(sampleBusiness);
  const popups = store.use(sampleReplyPopups);
  const credits = store.use(sampleWhatsAppCredits);

  const popupOf = (id: string) => {
    const { own, override } = popups.get(id) ?? { own: true, override: null };
    return { enabled: override === null ? own : override === 'on', override };
  };

  on('GET', '/whatsapp/credits', () => credits);
  on('GET', '/dialer/reply-popup', ({ user }) => popupOf(user.id));
  on('PUT', '/dialer/reply-popup', ({ user, body }) => {
    const { override } = popupOf(user.id);
    if (override !== null) throw new Refusal(403, 'An admin has set this for you.');
    popups.set(user.id, { own: body?.enabled === true, override });
    return popupOf(user.id);
  });

  // A call is known by its number and start: the same one again is the phone's second try.
  on('POST', '/dialer/result', ({ user, body }) => {
    const result = body as DialerResult | null;
    if (!result?.number || !result.startedAt) throw new Refusal(400, 'Which call was it?');
    if (!Object.hasOwn(DIALER_OUTCOMES, result.outcome)) throw new Refusal(400, 'How did the call go?');
    const isThisCall = (call: (typeof dialerCalls)[number]) =>
      call.agentId === user.id && call.number === result.number && call.startedAt === result.startedAt;
    if (dialerCalls.some(isThisCall)) return { ok: true };

    dialerCalls.push({ ...result, agentId: user.id });
    const lead = leads.find(({ id }) => id === result.leadId);
    if (lead) {
      const { label } = DIALER_OUTCOMES[result.outcome as DialerOutcome];
      lead.lastDialerReply = {
        outcome: result.outcome,
        notInterestedReason: result.notInterestedReason ?? null,
      };
      noteInLead(lead, 'CALL_MADE', result.note ? `${label}: ${result.note}` : label, user);
    }
    return { ok: true };
  });
};
