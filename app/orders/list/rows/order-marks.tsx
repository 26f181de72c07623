import { Badge } from '#app/foundation/ui/badge.tsx';
import type { OrderListRow } from '#app/orders/records/orders.ts';

/** What sets an order apart from the usual ones. */
export function OrderMarks({ isTest, isParcelBooking }: OrderListRow) {
  return (
    <>
      {isTest && <Badge tone="amber">TEST</Badge>}
      {isParcelBooking && <Badge tone="sky">PARCEL</Badge>}
    </>
  );
}
