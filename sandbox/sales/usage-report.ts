/*
 * Reports to administrators how long staff used which apps, which app version their phones run,
 * and lets them switch monitoring. Two sources feed it: what phones have sent to the sandbox, and
 * samples of phones that reported earlier. phoneOf picks the record for a user, and all three
 * endpoints go through it, so a monitoring change lands in the record that the report reads next.
 */
import { readText } from '#app/foundation/service/read-fields.ts';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { AppGroup, StaffAppVersion, UsageStaff } from '#app/sales/phone-usage/records.ts';
import { type PhoneUsage, sampleAppUsage } from '#sandbox/frame/app-usage.ts';
import { NEWEST_VERSION_CODE } from '#sandbox/phone/sample-phone.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';

const GROUPS: Record<string, AppGroup> = { SOCIAL: 'SOCIAL', VIDEO: 'VIDEO', GAME: 'GAMES' };
/**
 * Asked before the category: WhatsApp is sent as SOCIAL but is reported as MESSAGING. What neither
 * table knows becomes OTHER.
 */
const GROUPS_BY_PACKAGE: Record<string, AppGroup> = { 'com.whatsapp': 'MESSAGING', 'com.quenvale.crm': 'WORK' };

/** Phones that reported before the sandbox began, by user. What a phone sends since goes before. */
const sampleEarlierPhones = (): Map<string, PhoneUsage> => {
  const app = { appId: 'com.quenvale.crm', versionName: '4.2', releaseDate: '2026-12-21' };
  const seenAt = instant(0, 11);
  const apps = [
    { package: 'com.example.photos', label: 'Snapfeed', category: 'SOCIAL', foregroundSec: 2460 },
    { package: 'com.whatsapp', label: 'WhatsApp', category: 'SOCIAL', foregroundSec: 1500 },
    { package: 'com.example.clips', label: 'Clips', category: 'VIDEO', foregroundSec: 900 },
    { package: 'com.example.carrom', label: 'Carrom', category: 'GAME', foregroundSec: 45 },
  ];
  const today = indiaToday();
  // The common base of the sample phones. Spreading copies it shallowly, so phones that bring no
  // days of their own hold this same empty map.
  const phone = { monitored: true, usageAccess: true, lastSyncAt: seenAt, days: new Map(), appSeenAt: seenAt };
  // The three phones cover different cases: one with usage for two days, one without usage access
  // on the version code before the newest, and one whose app is known only as legacy.
  return new Map<string, PhoneUsage>([
    [
      sampleUser('gurpreet').id,
      {
        ...phone,
        app: { ...app, versionCode: NEWEST_VERSION_CODE },
        days: new Map([
          [today, apps],
          [addDays(today, -1), apps.slice(1)],
        ]),
      },
    ],
    [
      sampleUser('lata').id,
      {
        ...phone,
        monitored: false,
        usageAccess: false,
        lastSyncAt: null,
        app: { ...app, versionCode: NEWEST_VERSION_CODE - 1, versionName: '4.1', releaseDate: null },
      },
    ],
    [sampleUser('imran').id, { ...phone, app: { legacy: true } }],
  ]);
};

/** What staff phones have sent, as administrators read it. */
export const usageReport: Family = (on, store) => {
  const users = store.use(sampleUsers);
  const phones = store.use(sampleAppUsage);
  const earlierPhones = store.use(sampleEarlierPhones);
  // A sent record wins once it names its app. Until then the earlier sample is preferred, and the
  // sent record without an app is the last resort; undefined means that neither source knows the
  // user.
  const phoneOf = (id: string) => (phones.get(id)?.app ? phones.get(id) : (earlierPhones.get(id) ?? phones.get(id)));
  const staff = () => users.filter(({ role }) => role !== 'ADMIN');
  const forAdmins = { roles: ['ADMIN'] };

  on(
    'GET',
    '/app-usage/report',
    ({ query }) => ({
      staff: staff().map(({ id, fullName, email }, index): UsageStaff => {
        const phone = phoneOf(id);
        // A missing date or a day without a report gives an empty list, so the person is still
        // listed, with a total of 0.
        const apps = (phone?.days.get(query.get('date') ?? '') ?? [])
          .map((app) => ({
            packageName: app.package,
            label: app.label,
            group: GROUPS_BY_PACKAGE[app.package] ?? GROUPS[app.category] ?? 'OTHER',
            seconds: app.foregroundSec,
          }))
          .sort((one, other) => other.seconds - one.seconds);
        const byGroup: UsageStaff['byGroup'] = {};
        // Today's sample gives SOCIAL 2460, MESSAGING 1500, VIDEO 900 and GAMES 45, in total 4905
        // seconds.
        for (const { group, seconds } of apps) byGroup[group] = (byGroup[group] ?? 0) + seconds;
        return {
          id,
          name: fullName,
          phone: `98200${String(index + 1).padStart(5, '0')}`,
          email,
          setup: phone?.app ? (phone.usageAccess ? 'ON' : 'OFF') : 'NOT_SET_UP',
          monitored: phone?.monitored ?? false,
          lastSyncAt: phone?.lastSyncAt ?? null,
          totalSec: apps.reduce((sum, { seconds }) => sum + seconds, 0),
          byGroup,
          apps,
        };
      }),
    }),
    forAdmins,
  );

  on(
    'POST',
    '/app-usage/monitor',
    ({ body }) => {
      const phone = phoneOf(readText(body?.agentId));
      if (!phone) throw new Refusal(404, 'This phone has not reported in yet.');
      phone.monitored = body.monitored === true;
      return { monitored: phone.monitored };
    },
    forAdmins,
  );

  on(
    'GET',
    '/app-usage/app-versions',
    () => ({
      staff: staff().map(({ id, fullName }): StaffAppVersion => {
        const phone = phoneOf(id);
        // The null stands before the spread, so a known version code replaces it and a legacy app
        // without one still has the field.
        return {
          id,
          name: fullName,
          app: phone?.app ? { versionCode: null, ...phone.app, lastSeenAt: phone.appSeenAt ?? '' } : null,
        };
      }),
    }),
    forAdmins,
  );
};
