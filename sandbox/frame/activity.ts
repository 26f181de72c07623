import { addDays, indiaDay, indiaToday } from '#app/foundation/text/dates.ts';
import type { ActivitySession, ActivityUser } from '#app/people/activity/records.ts';
import type { Family } from '#sandbox/service.ts';
import { sampleUsers } from '#sandbox/users.ts';

type StoredSession = ActivitySession & { userId: string };

/** Between two pings of a screen in use. */
const PING_SECONDS = 30;
/** A longer silence ends a session. */
const LONGEST_SILENCE_MS = 5 * 60_000;

/** What the last three days left behind, the newest last. */
export const sampleActivity = (): StoredSession[] =>
  [-3, -2, -1].flatMap((days) =>
    (
      [
        ['user-10', '/crm', '09:32', 52],
        ['user-3', '/crm', '09:40', 35],
        ['user-10', '/orders', '11:05', 18],
        ['user-4', '/accounts', '11:20', 64],
        ['user-10', '', '14:10', 3],
        ['user-5', '/production', '15:00', 22],
      ] as const
    ).map(([userId, page, time, minutes], index) => {
      const startedAt = new Date(`${addDays(indiaToday(), days)}T${time}:00+05:30`);
      return {
        id: `session${days}-${index}`,
        userId,
        page,
        startedAt: startedAt.toISOString(),
        lastPingAt: new Date(startedAt.getTime() + minutes * 60_000).toISOString(),
        activeSeconds: minutes * 40,
      };
    }),
  );

export const activity: Family = (on, store) => {
  const sessions = store.use(sampleActivity);

  on('POST', '/activity/ping', ({ user, body }) => {
    const [page, now] = [String(body?.page), new Date()];
    const last = sessions.findLast(({ userId }) => userId === user.id);
    if (last?.page === page && now.getTime() - Date.parse(last.lastPingAt) < LONGEST_SILENCE_MS) {
      last.lastPingAt = now.toISOString();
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
      const from = query.get('from') ?? addDays(indiaToday(), -30);
      const to = query.get('to') ?? indiaToday();
      const found = sessions.filter(({ startedAt }) => indiaDay(startedAt) >= from && indiaDay(startedAt) <= to);
      const users = store.use(sampleUsers).flatMap(({ id, fullName, email, role }): ActivityUser[] => {
        const own = found.filter(({ userId }) => userId === id).reverse();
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
