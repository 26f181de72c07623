/*
 * Compares the contacts imported for the sales agents with the calls on record, and sums up how
 * the agents call. Phone numbers are the link: a contact counts as reached once its last ten
 * digits turn up among the called numbers. The dashboard and the list of a single agent share
 * contactsOf, so their figures agree, while the team figures work from the calls alone.
 */
import type {
  CallingAgent,
  ComplianceDashboard,
  NotContactedNumber,
  TeamCallStats,
} from '#app/dashboards/dashboard/compliance/records.ts';
import { CALL_BUCKETS } from '#app/dashboards/dashboard/compliance/records.ts';
import { indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type CountedCall, countedCalls } from '#sandbox/sales/agent-stats.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

/** How the agents keep to the calling rules. Admins see all of them, an agent only the own figures. */
export const callStatistics: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const allCalls = countedCalls(store);
  const salesDesk = { roles: ['ADMIN', 'SALES_AGENT'] };

  const agentsFor = (user: Call['user']) =>
    users.filter(({ id, role }) => role === 'SALES_AGENT' && (user.role === 'ADMIN' || id === user.id));
  // The month is a prefix in the form YYYY-MM, matched against the day in India, so a call shortly
  // after midnight there belongs to the new day. Without a month everything passes.
  const isIn = (instant: string | null, month: string | null) => !month || indiaDay(instant).startsWith(month);

  const contactsOf = (agentId: string | undefined, month: string | null) => {
    // Calls of all agents and all months count here, so a contact is no longer missed once anybody
    // has rung the number. The month narrows the contacts by their creation, not the calls.
    const called = new Set(allCalls().map(({ phone }) => phone));
    const own = business.importedContacts.filter(
      (contact) => contact.agentId === agentId && isIn(contact.createdOnAt, month),
    );
    return { own, missed: own.filter(({ phone }) => !called.has(lastTenDigits(phone))) };
  };

  on(
    'GET',
    '/call-compliance/dashboard',
    ({ user, query }): ComplianceDashboard => {
      const agents = agentsFor(user).map(({ id, fullName }) => {
        const { own, missed } = contactsOf(id, query.get('month'));
        // The two parts add up to tagsApplied: 10 imported contacts with 3 missed give 7
        // contacted.
        return {
          agentId: id,
          agentName: fullName,
          contacted: own.length - missed.length,
          tagsApplied: own.length,
          notContacted: missed.length,
        };
      });
      return {
        agents,
        totals: {
          notContacted: sum(agents.map(({ notContacted }) => notContacted)),
          tagsApplied: sum(agents.map(({ tagsApplied }) => tagsApplied)),
        },
      };
    },
    salesDesk,
  );

  on('GET', '/call-compliance/my-stats', ({ user }) => ({ agentId: user.id }), salesDesk);

  on(
    'GET',
    '/call-compliance/team-stats',
    ({ user, query }): TeamCallStats => {
      const callsOf = (agentId: string) =>
        allCalls().filter((call) => call.agentId === agentId && isIn(call.at, query.get('month')));
      return {
        monthlyCalls: agentsFor(user).map(({ id, fullName }, index) => ({
          agentId: id,
          agentName: fullName,
          appCalls: callsOf(id).length,
          jioCalls: callsOf(id).length + 3,
          jioUpTo: index === 0 ? indiaToday() : null,
        })),
        agents: agentsFor(user).map(({ id, fullName }) => ({
          agentId: id,
          agentName: fullName,
          ...patternOf(callsOf(id)),
        })),
      };
    },
    salesDesk,
  );

  on(
    'GET',
    '/call-compliance/agents/:id/stats',
    ({ params, query, user }): { notContactedNumbers: NotContactedNumber[] } => {
      // The role list lets in all sales agents, so the rule that an agent sees just the own
      // numbers has to be kept here.
      if (user.role !== 'ADMIN' && user.id !== params.id)
        throw new Refusal(403, 'These are the numbers of a colleague.');
      const { missed } = contactsOf(params.id, query.get('month'));
      return { notContactedNumbers: missed.map(({ name, phone }) => ({ name, phone })) };
    },
    salesDesk,
  );
};

/**
 * Groups the calls by number first, so the shares count distinct numbers and not calls. Three
 * calls to one number and one to another make two numbers and a repeat rate of 50.
 */
function patternOf(calls: readonly CountedCall[]): Omit<CallingAgent, 'agentId' | 'agentName'> {
  const numbers = [...Map.groupBy(calls, ({ phone }) => phone)].map(([phone, own]) => ({
    phone,
    count: own.length,
    totalDurationSec: sum(own.map(({ durationSec }) => durationSec)),
  }));
  // Without calls the divisor becomes 1, which gives 0 instead of NaN. Shares are rounded one by
  // one and need not add up to 100: one number in each of three buckets gives 33 three times.
  const share = (count: number) => Math.round((count / (numbers.length || 1)) * 100);
  // Lower bounds, matched to CALL_BUCKETS by position: 1, then 2 to 3, 4 to 6, and 7 or more.
  // Reordering one list without the other would put counts under the wrong bucket.
  const atLeast = [1, 2, 4, 7];
  return {
    distinctNumbersCalled: numbers.length,
    top5Called: numbers.toSorted((one, other) => other.count - one.count).slice(0, 5),
    callingPattern: {
      repeatCallRate: share(numbers.filter(({ count }) => count > 1).length),
      distribution: CALL_BUCKETS.map((bucket, index) => {
        const count = numbers.filter(
          (number) =>
            number.count >= (atLeast[index] ?? 0) && number.count < (atLeast[index + 1] ?? Number.POSITIVE_INFINITY),
        ).length;
        return { bucket, pct: share(count), count };
      }),
    },
  };
}
