import { groupBy } from '#app/foundation/text/lists.ts';
import type { OutstandingOrderShipment } from './records.ts';

/** How the orders of each customer were sent, by the customer's id. */
export function shipmentsByCustomer(
  shipments: readonly OutstandingOrderShipment[],
): ReadonlyMap<string, OutstandingOrderShipment[]> {
  // The last word on an order holds.
  const latest = new Map(shipments.map((shipment) => [shipment.orderId, shipment]));
  return groupBy(latest.values(), ({ customerId }) => customerId);
}

/** What is known of a booking besides its platform: "AWB: 123", "Order ID: 77". */
export function bookingTexts({ awbNumber, courierOrderId, trackingNumber }: OutstandingOrderShipment): string[] {
  return Object.entries({
    AWB: awbNumber,
    'Order ID': courierOrderId,
    // The AWB is the number to track it by.
    Tracking: awbNumber ? '' : trackingNumber,
  }).flatMap(([label, number]) => (number ? `${label}: ${number}` : []));
}
