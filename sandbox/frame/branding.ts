import type { Branding } from '#app/foundation/branding/branding.ts';
import type { Family } from '#sandbox/service.ts';

export const sampleBranding = (): Branding => ({ appName: 'Quenvale', logoUrl: null });

export const branding: Family = (on, store) => {
  on('GET', '/branding', () => store.use(sampleBranding), { open: true });
};
