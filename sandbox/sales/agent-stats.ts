/*
 * Counts calls and leads for each sales agent over a chosen period. daysOf turns the query into a
 * first and last day, countedCalls merges three sources of calls into one shape, and countsOf
 * derives the figures from them. The period limits the calls but not the leads, whose figures
 * describe the present. Totals add up the rows that the user may see.
 */
import type { AgentStatsKey } from '#app/business/calls/agent-stats.ts';
import { addDays, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { nextFollowUp } from '#sandbox/business/leads.ts';
import { sampleLoggedCalls } from '#sandbox/frame/phone-calls.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/**
 * The common shape of calls from the dialer, the sales records and the phone. Here `at` is the
 * time of the call, whatever its source named it.
 */
export type CountedCall = {
  agentId: string;
  phone: string;
  at: string;
  durationSec: number;
  answered: boolean;
  outcome: string;
  isAuto: boolean;
};

/** What each sales agent called and holds. Admins see all of them, an agent only the own row. */
export const agentStats: Family = (on, store) => {
  const { leads } = store.use(sampleBusiness);
  // This is a function, called again for each request, so calls logged in the meantime are
  // counted.
  const allCalls = countedCalls(store);
  const users = store.use(sampleUsers);

  on(
    'GET',
    '/dialer/agent-stats',
    ({ query, user }) => {
      const [from, to] = daysOf(query);
      // Both ends are included. Days are compared as text, which works because year, month and day
      // stand in that order.
      const calls = allCalls().filter(({ at }) => indiaDay(at) >= from && indiaDay(at) <= to);
      const agents = users
        .filter(({ id, role }) => (user.role === 'ADMIN' ? role === 'SALES_AGENT' : id === user.id))
        .map(({ id, fullName }) => ({ agentId: id, agentName: fullName, ...countsOf(id, calls) }));
      // Keys appear as they are met in the rows, so a new figure in countsOf is totalled without a
      // change here.
      const totals: Record<string, number> = {};
      for (const { agentId: _, agentName: __, ...counts } of agents) {
        for (const [key, count] of Object.entries(counts)) totals[key] = (totals[key] ?? 0) + count;
      }
      return { agents, totals };
    },
    { roles: ['ADMIN', 'SALES_AGENT'] },
  );

  // Declared after the route that uses it, which works because the handler runs only when a
  // request comes in.
  const countsOf = (agentId: string, calls: readonly CountedCall[]): Record<AgentStatsKey, number> => {
    const own = calls.filter((call) => call.agentId === agentId);
    const held = leads.filter((lead) => lead.agentId === agentId);
    // Takes several outcomes, since unanswered calls carry two words: countedCalls writes
    // NO_ANSWER for those from the phone.
    const count = (...outcomes: string[]) => own.filter(({ outcome }) => outcomes.includes(outcome)).length;
    // For followUpsDue, a lead without a next follow-up gets the year 9999, which is later than
    // today and so never due. Overdue ones count along with today's.
    return {
      callsMade: own.length,
      autoDialerCalls: own.filter(({ isAuto }) => isAuto).length,
      manualCalls: own.filter(({ isAuto }) => !isAuto).length,
      connected: own.filter(({ answered }) => answered).length,
      interested: count('INTERESTED'),
      callback: count('CALLBACK'),
      notInterested: count('NOT_INTERESTED'),
      busy: count('BUSY'),
      notAnswered: count('NOT_ANSWERED', 'NO_ANSWER'),
      wrongNumber: count('WRONG_NUMBER'),
      answeredOther: count('ANSWERED'),
      newLeads: held.filter(({ status, list }) => status === 'NEW' && list === 'NEW').length,
      pipeline: held.filter(({ status }) => ['CONTACTED', 'INTERESTED', 'QUOTED'].includes(status)).length,
      followUpsDue: held.filter((lead) => indiaDay(nextFollowUp(lead)?.scheduledAt ?? '9999') <= indiaToday()).length,
    };
  };
};

/** All calls of the agents. One that was saved with a reply isn't counted again when the phone sends it. */
export function countedCalls(store: Store) {
  const { salesCalls, dialerCalls } = store.use(sampleBusiness);
  const phoneCalls = store.use(sampleLoggedCalls);
  return (): CountedCall[] => {
    // Dialer numbers are cut to ten digits so that they can match the phone's. Sales calls have no
    // length here, so their outcome alone tells whether they were answered.
    const replied = [
      ...dialerCalls.map(({ number, startedAt, manual, ...call }) => ({
        ...call,
        phone: lastTenDigits(number),
        at: startedAt,
        isAuto: !manual,
      })),
      ...salesCalls.map((call) => ({
        ...call,
        durationSec: 0,
        answered: call.outcome === 'ANSWERED',
        isAuto: false,
      })),
    ];
    // The same call has the same agent and number and nearly the same time. The times can't be
    // expected to be equal, as each source notes its own.
    const isReplied = ({ agentId, phone, calledAt }: (typeof phoneCalls)[number]) =>
      replied.some((call) => call.agentId === agentId && call.phone === phone && isNear(call.at, calledAt));
    // The phone sends no outcome that is used here; the length decides. A call of 0 seconds
    // becomes NO_ANSWER, a longer one ANSWERED.
    const others = phoneCalls
      .filter((call) => !isReplied(call))
      .map(({ calledAt, ...call }) => ({
        ...call,
        at: calledAt,
        answered: call.durationSec > 0,
        outcome: call.durationSec > 0 ? 'ANSWERED' : 'NO_ANSWER',
        isAuto: false,
      }));
    return [...replied, ...others];
  };
}

function daysOf(query: URLSearchParams): [from: string, to: string] {
  const today = indiaToday();
  const period = query.get('period');
  if (period === 'today') return [today, today];
  // Six days back and today make seven: on the 10th the period starts on the 4th.
  if (period === '7d') return [addDays(today, -6), today];
  // The first seven characters are year and month, so 2025-03-14 gives 2025-03-01.
  if (period === 'month') return [`${today.slice(0, 7)}-01`, today];
  const [from, to] = [query.get('from') ?? '', query.get('to') ?? ''];
  // A custom period needs both days, and they may be the same.
  if (period !== 'custom' || !from || !to || from > to) throw new Refusal(400, 'Choose a period.');
  return [from, to];
}

function isNear(one: string, other: string): boolean {
  // The gap must be under 30 minutes in either direction; exactly 30 is already another call. A
  // time that can't be parsed gives NaN, and so is near nothing.
  return Math.abs(Date.parse(one) - Date.parse(other)) < 30 * 60_000;
}
