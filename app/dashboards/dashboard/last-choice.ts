import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';

/** Figures of the last choice stand until those of the new one come; where these fail, they would pass for them. */
export function ofChoice<Load extends Pick<ServiceLoad<unknown>, 'data' | 'error'>>(load: Load): Load {
  return load.error ? { ...load, data: undefined } : load;
}
