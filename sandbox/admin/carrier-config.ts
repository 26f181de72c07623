import type { Family } from '#sandbox/service.ts';

/** The courier platform that ships where nobody chooses one. */
export const sampleCarrierConfig = (): { activeCarrier: 'bigship' | 'fship' | 'shiprocket' } => ({
  activeCarrier: 'bigship',
});

export const carrierConfig: Family = (on, store) => {
  on('GET', '/carrier-config', () => store.use(sampleCarrierConfig));
};
