import type { Family } from '#sandbox/sandbox.ts';

export const dialer: Family = (on) => {
  // No phone is in a call.
  on('GET', '/dialer/live', () => null);
};
