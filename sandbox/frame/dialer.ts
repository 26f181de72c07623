import type { Family } from '#sandbox/service.ts';

export const dialer: Family = (on) => {
  // No phone is in a call.
  on('GET', '/dialer/live', () => null);
};
