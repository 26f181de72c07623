import { lateCode } from '#app/foundation/ui/loading/late.tsx';

/** What a card's "Dispatch" needs. */
export const loadBookings = lateCode(() => import('./bookings.ts'));
