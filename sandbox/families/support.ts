/*
 * Answers that support is enabled, whoever asks.
 */
import type { Family } from '#sandbox/sandbox.ts';

export const support: Family = (on) => {
  on('GET', '/support/status', () => ({ enabled: true }));
};
