/*
 * Registers the endpoints for WhatsApp credits, for the reply popup of sellers, and for the
 * outcome of a dialed call. The popup setting has two layers in one map, the seller's own choice
 * and an admin's override, and popupOf resolves both for the answers. A posted call is validated,
 * looked up among the stored ones, and only then carried on to the live dialer item, the imported
 * contact and the lead. These records come from the store, so other families that use the same
 * samples see the changes.
 */
import { DIALER_OUTCOMES, type DialerResult } from '#app/business/calls/dialer.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { replyToLead } from '#sandbox/business/leads.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { sampleDialedNumbers } from './dialer.ts';

const ADMINS = { roles: ['ADMIN'] };

/** Whether a seller is asked for a reply after a call by hand: the own switch, and an admin's word over it. */
export const sampleReplyPopups = () => new Map<string, { own: boolean; override: 'on' | 'off' | null }>();

/** What is left with the WhatsApp provider. */
export const sampleWhatsAppCredits = () => ({ outOfCredits: false });

/** How calls went, and the messages that follow them. */
export const phoneReplies: Family = (on, store) => {
  const { dialerCalls, leads, importedContacts } = store.use(sampleBusiness);
  const popups = store.use(sampleReplyPopups);
  const dialed = store.use(sampleDialedNumbers);
  const sellers = store.use(sampleUsers).filter(({ role }) => role === 'SALES_AGENT');
  const credits = store.use(sampleWhatsAppCredits);

  const popupOf = (id: string) => {
    // Without an entry the popup counts as on and not overridden, so an entry is needed only after
    // the first change.
    const { own, override } = popups.get(id) ?? { own: true, override: null };
    return { enabled: override === null ? own : override === 'on', override };
  };

  on('GET', '/whatsapp/credits', () => credits);
  on('GET', '/dialer/reply-popup', ({ user }) => popupOf(user.id));
  on('PUT', '/dialer/reply-popup', ({ user, body }) => {
    const { override } = popupOf(user.id);
    // Refused before the write, so the seller's own choice stays as it was.
    if (override !== null) throw new Refusal(403, 'An admin has set this for you.');
    popups.set(user.id, { own: body?.enabled === true, override });
    return popupOf(user.id);
  });

  on(
    'GET',
    '/dialer/reply-popup/agents',
    () => sellers.map(({ id, fullName }) => ({ id, name: fullName, own: popups.get(id)?.own ?? true, ...popupOf(id) })),
    ADMINS,
  );
  on(
    'PUT',
    '/dialer/reply-popup/agents/:id',
    ({ params: { id = '' }, body }) => {
      if (!sellers.some((seller) => seller.id === id)) throw new Refusal(404, 'This seller no longer exists.');
      // Any other value becomes null, which lifts the override and lets the kept own choice count
      // again.
      const override = body?.override === 'on' || body?.override === 'off' ? body.override : null;
      popups.set(id, { own: popups.get(id)?.own ?? true, override });
      return popupOf(id);
    },
    ADMINS,
  );

  // A call is known by its number and start: the same one again is the phone's second try.
  on('POST', '/dialer/result', ({ user, body }) => {
    const result = body as DialerResult | null;
    if (!result?.number || !result.startedAt) throw new Refusal(400, 'Which call was it?');
    if (!Object.hasOwn(DIALER_OUTCOMES, result.outcome)) throw new Refusal(400, 'How did the call go?');
    const isThisCall = (call: (typeof dialerCalls)[number]) =>
      call.agentId === user.id && call.number === result.number && call.startedAt === result.startedAt;
    const known = dialerCalls.find(isThisCall);
    // Leaving here keeps a repeated report from adding a second call or replying to the lead
    // twice.
    if (known) return known;

    // agentId comes after the spread, so the signed-in user wins over an agentId in the body.
    const call = { ...result, agentId: user.id };
    dialerCalls.push(call);
    const live = dialed.get(user.id)?.live;
    if (live?.item.phone === result.number) live.isSaved = true;
    const contact = importedContacts.find(({ id }) => id === result.importedContactId);
    if (contact) contact.status = 'CONTACTED';
    const lead = leads.find(({ id }) => id === result.leadId);
    if (lead) replyToLead(lead, result, user);
    return call;
  });
};
