/*
 * Tells the asking user whether web analytics is open to them: ADMIN only.
 */
import type { Family } from '#sandbox/sandbox.ts';

export const webAnalytics: Family = (on) => {
  on('GET', '/web-analytics/access', ({ user }) => ({ allowed: user.role === 'ADMIN' }));
};
