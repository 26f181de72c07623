import type { OrderListRow } from '#app/business/orders/orders.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** What sets an order apart from the usual ones. */
export function OrderMarks({ isTest, isParcelBooking }: OrderListRow) {
  return (
    <>
      {isTest && <Badge tone="amber">TEST</Badge>}
      {isParcelBooking && <Badge tone="sky">PARCEL</Badge>}
    </>
  );
}
