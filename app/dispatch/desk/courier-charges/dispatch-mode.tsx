/*
 * Names the way goods left in a badge.
 */
import { Badge } from '#app/foundation/ui/badge.tsx';
import type { ChargedShipment } from './courier-charges.ts';

const MODES: Record<string, string> = {
  TRANSPORT: 'Transport',
  BY_HAND: 'By Hand',
  SELF_COLLECTED: 'Self Collected',
};

/** How goods left that no courier took. */
export function DispatchMode({ shipment: { dispatchType } }: { shipment: ChargedShipment }) {
  // Object.hasOwn keeps out inherited names such as "constructor". An unlisted type shows as it
  // came, an empty one as "—".
  return <Badge>{(Object.hasOwn(MODES, dispatchType) && MODES[dispatchType]) || dispatchType || '—'}</Badge>;
}
