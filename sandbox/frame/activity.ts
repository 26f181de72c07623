/*
 * Turns pings from screens in use into sessions, and sums those up per user for a report. Both
 * handlers share one session list, in which new sessions go to the end; finding a user's latest
 * session and the report's newest-first order depend on that.
 */
import { addDays, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import type { ActivitySession, ActivityUser } from '#app/people/activity/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import type { Family } from '#sandbox/service.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';

type StoredSession = ActivitySession & { userId: string };

/** Between two pings of a screen in use. */
const PING_SECONDS = 30;
/** A longer silence ends a session. */
const LONGEST_SILENCE_MS = 5 * 60_000;

/** What the last three days left behind, the newest last. */
export const sampleActivity = (): StoredSession[] =>
  [3, 2, 1].flatMap((daysAgo) =>
    (
      [
        ['soreli', '/crm', 9.5, 52],
        ['ritu', '/crm', 9.7, 35],
        ['soreli', '/orders', 11, 18],
        ['joseph', '/accounts', 11.3, 64],
        ['soreli', '', 14.2, 3],
        ['gurpreet', '/production', 15, 22],
      ] as const
    ).map(([name, page, hour, minutes], index) => ({
      id: `session-${daysAgo}-${index}`,
      userId: sampleUser(name).id,
      page,
      startedAt: instant(daysAgo, hour),
      lastPingAt: instant(daysAgo, hour + minutes / 60),
      activeSeconds: minutes * 40,
    })),
  );

export const activity: Family = (on, store) => {
  const sessions = store.use(sampleActivity);

  on('POST', '/activity/ping', ({ user, body }) => {
    const [page, now] = [String(body?.page), new Date()];
    const last = sessions.findLast(({ userId }) => userId === user.id);
    // Only the user's latest session can be extended. Going from /crm to /orders and back
    // therefore makes three sessions, and a silence of exactly five minutes also starts a new one.
    if (last?.page === page && now.getTime() - Date.parse(last.lastPingAt) < LONGEST_SILENCE_MS) {
      last.lastPingAt = now.toISOString();
      // Each ping counts as a fixed 30 seconds, whatever time has really passed: a first ping and
      // two more make 90.
      last.activeSeconds += PING_SECONDS;
      return;
    }
    const at = now.toISOString();
    const id = `session-${sessions.length}`;
    sessions.push({ id, userId: user.id, page, startedAt: at, lastPingAt: at, activeSeconds: PING_SECONDS });
  });

  on(
    'GET',
    '/activity/report',
    ({ query }) => {
      // Both end days are included, so the default range covers 31 days, counted in Indian time.
      const from = query.get('from') ?? addDays(indiaToday(), -30);
      const to = query.get('to') ?? indiaToday();
      const found = sessions.filter(({ startedAt }) => indiaDay(startedAt) >= from && indiaDay(startedAt) <= to);
      const users = store.use(sampleUsers).flatMap(({ id, fullName, email, role }): ActivityUser[] => {
        // `filter` has made a new list, so reversing it leaves the stored order intact. The newest
        // session now comes first, and `lastSeen` is read from it.
        const own = found.filter(({ userId }) => userId === id).reverse();
        // An empty list makes `flatMap` drop users without a session in the range.
        if (own.length === 0) return [];
        const totalActiveSeconds = own.reduce((sum, { activeSeconds }) => sum + activeSeconds, 0);
        const lastSeen = own[0]?.lastPingAt ?? null;
        const sums = { totalActiveSeconds, sessionCount: own.length, lastSeen };
        return [{ userId: id, fullName, email, role, ...sums, sessions: own }];
      });
      users.sort((one, other) => other.totalActiveSeconds - one.totalActiveSeconds);
      return { totalLogEntries: found.length, users };
    },
    { roles: ['ADMIN'] },
  );
};
