/*
 * Keeps one usage record for each user in a shared map and answers the phone's routes from it.
 * Every route goes through phoneOf, which makes an empty record at a user's first request, so no
 * handler has to deal with a missing phone. The two POST routes write what the phone reports, and
 * the GET routes read back only whether the user is monitored and whether an app has reported
 * itself.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { Family } from '#sandbox/service.ts';
import { DESIGNATED_EMPLOYEE_EMAIL, sampleUsers } from '#sandbox/users.ts';

/** What the service knows of one user's phone. */
export type PhoneUsage = {
  monitored: boolean;
  /** Null until the phone has told. */
  usageAccess: boolean | null;
  lastSyncAt: string | null;
  /** Measured days, by their date. */
  days: Map<string, { package: string; label: string; category: string; foregroundSec: number }[]>;
  /** The installed app as it reported itself. */
  app: Record<string, unknown> | null;
  appSeenAt: string | null;
};

export const sampleAppUsage = () => new Map<string, PhoneUsage>();

export const appUsage: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const phones = store.use(sampleAppUsage);

  const phoneOf = (userId: string): PhoneUsage => {
    const known = phones.get(userId);
    if (known) return known;
    // Decided once, when the record is made: a later change of the user's email does not reach a
    // stored record.
    const monitored = users.some(({ id, email }) => id === userId && email === DESIGNATED_EMPLOYEE_EMAIL);
    const phone = { monitored, usageAccess: null, lastSyncAt: null, days: new Map(), app: null, appSeenAt: null };
    phones.set(userId, phone);
    return phone;
  };

  on('GET', '/app-usage/me', ({ user }) => {
    const { monitored, app } = phoneOf(user.id);
    return { monitored, hasApp: app !== null };
  });

  // Office hours of yesterday and today.
  on('GET', '/app-usage/windows', ({ user }) => {
    // The offset is written into each time, so the server's own zone does not matter: 10:00 at
    // +05:30 is 04:30 UTC and 18:00 is 12:30 UTC.
    const today = indiaToday();
    return {
      monitored: phoneOf(user.id).monitored,
      windows: [addDays(today, -1), today].map((date) => ({
        date,
        startMs: Date.parse(`${date}T10:00:00+05:30`),
        endMs: Date.parse(`${date}T18:00:00+05:30`),
      })),
    };
  });

  on('POST', '/app-usage/sync', ({ user, body }) => {
    const phone = phoneOf(user.id);
    // Only a literal true counts. A sync that leaves it out stores false, so null ends with the
    // first sync.
    phone.usageAccess = body?.usageAccess === true;
    phone.lastSyncAt = new Date().toISOString();
    // A day that is sent again replaces its old list instead of adding to it.
    for (const { date, apps } of body?.days ?? []) phone.days.set(date, apps);
    return { ok: true };
  });

  on('POST', '/app-usage/app-version', ({ user, body }) => {
    const phone = phoneOf(user.id);
    phone.app = body;
    phone.appSeenAt = new Date().toISOString();
    return { ok: true };
  });
};
