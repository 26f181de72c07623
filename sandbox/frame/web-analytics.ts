/*
 * Serves made-up visitor figures for the dashboard and a longer report for admins. The figures of
 * the report all derive from one number of users, which grows with the days asked for, so they
 * stay in proportion. The time of the last sync is the only state: a refresh changes it, and the
 * next report shows it.
 */
import type { WebsiteVisitors } from '#app/dashboards/dashboard/panels/website-visitors-panel.tsx';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { WebReport } from '#app/marketing/web-analytics/use-web-report.ts';
import { instant } from '#sandbox/sample-times.ts';
import type { Family } from '#sandbox/service.ts';

const sampleSync = () => ({ at: instant(0, 6) });

/** The website's visitors over a day of the week, and what they do there. */
const VISITORS_A_DAY = 114;

export const webAnalytics: Family = (on, store) => {
  const sync = store.use(sampleSync);
  const forAdmins = { roles: ['ADMIN'] };

  on('GET', '/web-analytics/access', ({ user }) => ({ allowed: user.role === 'ADMIN' }));

  on('GET', '/web-analytics/visitors', (): WebsiteVisitors => {
    const today = indiaToday();
    // The bounds are days before today, and one bound alone means a single day. The last seven run
    // from 7 to 1 and so end yesterday, leaving out the unfinished today.
    const period = (users: number, from: number, to = from) => ({
      users,
      sessions: Math.round(users * 1.3),
      pageViews: users * 4,
      startDate: addDays(today, -from),
      endDate: addDays(today, -to),
    });
    return {
      configured: true,
      periods: {
        today: period(42, 0),
        yesterday: period(118, 1),
        last7: period(803, 7, 1),
        last30: period(3315, 30, 1),
      },
      fetchedAt: new Date().toISOString(),
    };
  });

  on(
    'GET',
    '/web-analytics/report',
    ({ query }): WebReport => {
      // A missing, zero or unreadable number of days counts as 28, which gives 114 * 28 = 3192
      // users. For 7 days it is 798 users and, at 1.3 each, 1037 sessions.
      const users = VISITORS_A_DAY * (Number(query.get('days')) || 28);
      const share = (part: number) => Math.round(users * part);
      return {
        analyticsSyncedAt: sync.at,
        searchConsoleSyncedAt: sync.at,
        users,
        sessions: share(1.3),
        pageViews: share(4),
        searchClicks: share(0.42),
        searchImpressions: share(11.5),
        pages: [
          { path: '/', views: share(1.4) },
          { path: '/visiting-cards', views: share(0.9) },
          { path: '/stickers', views: share(0.6) },
          { path: '/contact', views: share(0.2) },
        ],
        sources: [
          { name: 'Google', users: share(0.52) },
          { name: 'WhatsApp', users: share(0.27) },
          { name: 'Direct', users: share(0.21) },
        ],
        searches: [
          { query: 'visiting card printing', clicks: share(0.2), impressions: share(4) },
          { query: 'sticker printing near me', clicks: share(0.11), impressions: share(3.2) },
          { query: 'foil wedding cards', clicks: share(0.04), impressions: share(1.1) },
        ],
      };
    },
    forAdmins,
  );

  // Changes the shared object rather than replacing it, as the report handler holds on to the same
  // one.
  on('POST', '/web-analytics/refresh', () => Object.assign(sync, { at: new Date().toISOString() }), forAdmins);
};
