/*
 * Passes one call at a time between an agent's phone and the desk of the same account. The phone
 * asks for the next number, which becomes the given one, and turns it into the live one by
 * reporting a state for it. The desk polls the live call and leaves a reply or a request to hang
 * up on it, which the phone then fetches. Both sides are joined by the user's id and by the exact
 * phone number. History, statistics and settings are served alongside.
 */
import { randomUUID } from 'node:crypto';
import {
  type DeskAnswer,
  type DeskResponse,
  DIALER_LIVE_STATES,
  DIALER_OUTCOMES,
  type DialerLiveCall,
  type DialerLiveState,
  type DialerPastCall,
  type DialerQueueItem,
  type DialerSettings,
  type ReplyProduct,
  type SavedDeskReply,
} from '#app/business/calls/dialer.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { countedCalls } from './agent-stats.ts';
import { dialerQueue } from './dialer-queue.ts';

/** The number that an agent's phone was given last, and what phone and desk have told of its call. */
export type DialedNumber = {
  item: DialerQueueItem;
  lockedAt: string;
  /** None before the phone dials, and once it rests. */
  liveState: DialerLiveState | null;
  /**
   * Set from the desk and read by the phone through GET /dialer/desk-response.
   */
  endCallRequested: boolean;
  deskReply: SavedDeskReply | null;
  /** The phone has saved how the call went. */
  isSaved: boolean;
};

/** By agent. The call that the desk shows stays until the phone dials the next number. */
export const sampleDialedNumbers = () => new Map<string, { given: DialedNumber; live: DialedNumber | null }>();

export const sampleDialerSettings = (): DialerSettings => ({
  rateLists: [
    {
      id: 'rates-1',
      name: 'Visiting cards',
      message:
        'Hi {name}, thanks for your time on the call!\nVisiting cards: 1000 pcs ₹450, 2000 pcs ₹800.\n— {agent}, Quenvale, {agentPhone}',
    },
    { id: 'rates-2', name: 'Boxes', message: 'Hi {name}, boxes for {business} from ₹6 a piece.\n— {agent}' },
  ],
  outcomeCampaigns: { NOT_ANSWERED: 'dialer_missed_call_erp' },
});

const SELLERS = { roles: ['ADMIN', 'SALES_AGENT'] };
const ADMINS = { roles: ['ADMIN'] };

/** Joins the phone that calls a queue of numbers with the desk of the same account. */
export const dialer: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const dialed = store.use(sampleDialedNumbers);
  const settings = store.use(sampleDialerSettings);
  const products = store.use(sampleProducts);
  const users = store.use(sampleUsers);
  const allCalls = countedCalls(store);

  // Finds the live call just when the number is exactly the one that was given. A late message
  // about an earlier number therefore gets null and can't touch the current call.
  const liveOf = (agentId: string, number: unknown) => {
    const live = dialed.get(agentId)?.live;
    return live && live.item.phone === number ? live : null;
  };
  // Adds each product's current name from the catalogue, or an empty one for a product that is
  // gone.
  const named = (list: readonly ReplyProduct[] | null | undefined) =>
    (list ?? []).map((product) => ({
      ...product,
      productName: products.find(({ id }) => id === product.productId)?.name ?? '',
    }));

  on(
    'GET',
    '/dialer/next',
    ({ query, user }) => {
      // An admin can work through another agent's queue, while anybody else's asAgentId is
      // ignored. The number is still held under the caller's own id, as it is the caller's phone
      // that dials.
      const ownerId = (user.role === 'ADMIN' && query.get('asAgentId')) || user.id;
      const [item] = dialerQueue(business, ownerId, query);
      if (!item) return { item: null };
      const given: DialedNumber = {
        item,
        lockedAt: new Date().toISOString(),
        liveState: null,
        endCallRequested: false,
        deskReply: null,
        isSaved: false,
      };
      // The live call stays in place, so the desk can finish with the last customer while the
      // phone already holds the next number.
      dialed.set(user.id, { given, live: dialed.get(user.id)?.live ?? null });
      return { item };
    },
    SELLERS,
  );

  on('POST', '/dialer/live-state', ({ user, body }) => {
    const numbers = dialed.get(user.id);
    const state: unknown = body?.state;
    const isLive = typeof state === 'string' && Object.hasOwn(DIALER_LIVE_STATES, state);
    // Any state that isn't a known live one means that the phone rests, and it clears the desk.
    if (numbers && !isLive) numbers.live = null;
    if (numbers && isLive && body.number === numbers.given.item.phone) {
      // From here on both names point to the same object, so a reply or a request made on the live
      // call is on the given one too. A report for another number changes nothing and is still
      // answered with ok.
      numbers.live = numbers.given;
      numbers.live.liveState = state as DialerLiveState;
    }
    return { ok: true };
  });

  on('GET', '/dialer/live', ({ user }): { item: DialerLiveCall | null } => {
    const live = dialed.get(user.id)?.live;
    if (!live?.liveState) return { item: null };
    const { item, lockedAt, liveState, endCallRequested, deskReply } = live;
    // Takes the ids and the source out of the item, so that the desk gets just what describes the
    // customer.
    const { leadId: _, importedContactId: __, followUpId: ___, source: ____, ...customer } = item;
    const agent = users.find(({ id }) => id === user.id);
    return {
      item: {
        ...customer,
        lockedAt,
        liveState,
        endCallRequested,
        callHistory: historyOf(item.phone),
        deskResponse: deskReply && { ...deskReply, products: named(deskReply.products) },
        agent: { name: user.fullName, phone: agent?.phone ?? '' },
      },
    };
  });

  const historyOf = (phone: string): DialerPastCall[] => {
    // Stored numbers may carry a country code or not, so the last ten digits decide.
    const isTheirs = (other: string) => lastTenDigits(other) === lastTenDigits(phone);
    const nameOf = (agentId: string) => users.find(({ id }) => id === agentId)?.fullName ?? '';
    const byDialer = business.dialerCalls
      .filter(({ number }) => isTheirs(number))
      .map((call) => ({
        at: call.startedAt,
        via: call.manual ? 'PHONE' : 'DIALER',
        agentName: nameOf(call.agentId),
        outcome: call.outcome,
        answered: call.answered,
        notInterestedReason: call.notInterestedReason ?? null,
        durationSec: call.durationSec,
        products: named(call.products),
        note: call.note ?? '',
      }));
    // Calls logged by hand have no length, products or dialer outcome. They get fixed values in
    // the same shape, so that both kinds can be sorted together.
    const byHand = business.salesCalls
      .filter((call) => isTheirs(call.phone))
      .map((call) => ({
        at: call.at,
        via: 'CRM',
        agentName: nameOf(call.agentId),
        outcome: null,
        answered: call.outcome === 'ANSWERED',
        notInterestedReason: null,
        durationSec: 0,
        products: [],
        note: call.note,
      }));
    // Newest first. Timestamps in one ISO format sort by time as text.
    return [...byDialer, ...byHand].sort((one, other) => other.at.localeCompare(one.at));
  };

  on('POST', '/dialer/desk-response', ({ user, body }) => {
    const reply = body as DeskResponse | null;
    const live = liveOf(user.id, reply?.number);
    if (!reply || !Object.hasOwn(DIALER_OUTCOMES, reply.outcome)) throw new Refusal(400, 'How did the call go?');
    // Once the phone has saved the call, a reply from the desk would come too late to be used.
    if (!live || live.isSaved) throw new Refusal(409, 'Your phone has already saved this call.');
    const { number: _, ...answer } = reply;
    // A second reply replaces the first as long as the phone hasn't saved.
    live.deskReply = { ...answer, submittedAt: new Date().toISOString() };
    // Replying during the call also asks the phone to hang up. In WRAP_UP the call is over and
    // there is nothing left to end.
    if (live.liveState !== 'WRAP_UP') live.endCallRequested = true;
    return { ok: true };
  });

  on('GET', '/dialer/desk-response', ({ user, query }): DeskAnswer => {
    const live = liveOf(user.id, query.get('phone'));
    // After saving, the reply is held back so that the phone doesn't take it for an open one.
    // Without a live call for this phone the answer is false and null.
    return {
      endCallRequested: live?.endCallRequested ?? false,
      response: live?.isSaved ? null : (live?.deskReply ?? null),
    };
  });

  on('POST', '/dialer/end-call', ({ user, body }) => {
    const live = liveOf(user.id, body?.number);
    if (!live || live.liveState === 'WRAP_UP') throw new Refusal(409, 'This call has already ended.');
    live.endCallRequested = true;
    return { ok: true };
  });

  on('GET', '/dialer/session-stats', ({ user }) => {
    // The agent's own calls of today in India. Each one is either automatic or manual, so those
    // two counts add up to callsMade.
    const own = allCalls().filter(({ agentId, at }) => agentId === user.id && indiaDay(at) === indiaToday());
    return {
      callsMade: own.length,
      autoDialerCalls: own.filter(({ isAuto }) => isAuto).length,
      manualCalls: own.filter(({ isAuto }) => !isAuto).length,
      connected: own.filter(({ answered }) => answered).length,
      talkTimeSec: own.reduce((sum, { durationSec }) => sum + durationSec, 0),
    };
  });

  on('GET', '/dialer/settings', () => settings, SELLERS);
  on(
    'PUT',
    '/dialer/settings',
    ({ body }) => {
      // A missing body becomes an empty object and ends in the refusal below instead of a crash.
      const { rateLists, outcomeCampaigns } = (body ?? {}) as Partial<DialerSettings>;
      if (!Array.isArray(rateLists) || !outcomeCampaigns) throw new Refusal(400, 'The settings are incomplete.');
      // All checks come before the first assignment, so refused settings leave the old ones whole.
      if (rateLists.some(({ name, message }) => !name?.trim() || !message?.trim())) {
        throw new Refusal(400, 'Every rate list needs a name and a message.');
      }
      // The shared object is changed in place, because the GET route hands out this same one.
      // Lists that come without an id are new and get one here.
      settings.rateLists = rateLists.map((list) => ({ ...list, id: list.id || randomUUID() }));
      settings.outcomeCampaigns = outcomeCampaigns;
      return settings;
    },
    ADMINS,
  );
};
