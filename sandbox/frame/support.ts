import type { Family } from '#sandbox/service.ts';

export const support: Family = (on) => {
  on('GET', '/support/status', () => ({ enabled: true }));
};
