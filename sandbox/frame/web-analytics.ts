import type { Family } from '#sandbox/service.ts';

export const webAnalytics: Family = (on) => {
  on('GET', '/web-analytics/access', ({ user }) => ({ allowed: user.role === 'ADMIN' }));
};
