import { PHONE_WIDTH_QUERY } from '#app/foundation/widths.ts';
import { useMediaQuery } from './use-media-query.ts';

/** True while the window has the phone layout; false in the first view. */
export function usePhoneLayout(): boolean {
  return useMediaQuery(PHONE_WIDTH_QUERY);
}
