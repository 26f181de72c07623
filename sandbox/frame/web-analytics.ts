import type { WebsiteVisitors } from '#app/dashboards/dashboard/panels/website-visitors-panel.tsx';
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import type { Family } from '#sandbox/service.ts';

export const webAnalytics: Family = (on) => {
  on('GET', '/web-analytics/access', ({ user }) => ({ allowed: user.role === 'ADMIN' }));

  on('GET', '/web-analytics/visitors', (): WebsiteVisitors => {
    const today = indiaToday();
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
};
