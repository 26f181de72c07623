import { randomUUID } from 'node:crypto';
import type { Call } from '#sandbox/service.ts';
import { changeStatus, liveItems, netCourierCharge } from './orders.ts';
import type { Business, StoredItem, StoredOrder, StoredShipment } from './records.ts';

/** What accounts lets go and hasn't left yet: the dispatch desk's work. */
export function approvedItems(order: StoredOrder): StoredItem[] {
  return liveItems(order).filter(({ dispatchStatus }) => dispatchStatus === 'APPROVED');
}

/** Lets items of an order leave. They are out of the queue, and the order is on its way once nothing of it is left. */
export function ship(
  business: Business,
  order: StoredOrder,
  items: StoredItem[],
  details: Pick<StoredShipment, 'dispatchType'> & Partial<StoredShipment>,
  user: Call['user'],
): StoredShipment {
  const shipment: StoredShipment = {
    id: randomUUID(),
    shipmentNumber: `SHP-${1001 + business.shipments.length}`,
    orderId: order.id,
    itemIds: items.map(({ id }) => id),
    dispatchDate: new Date().toISOString(),
    status: 'PACKED',
    isCod: order.approvedDispatch?.isCod ?? false,
    codAmount: order.approvedDispatch?.codAmount ?? null,
    ...details,
  };
  const collected = shipment.codAmount ?? 0;
  // Without a request it is a sample kit, which costs nothing but its courier.
  shipment.codForCourier = order.approvedDispatch ? Math.min(collected, netCourierCharge(order)) : collected;
  business.shipments.unshift(shipment);
  for (const item of items) Object.assign(item, { dispatchStatus: 'DISPATCHED', dispatchLocked: true });
  const isWhole = liveItems(order).every(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
  const status = shipment.status === 'DELIVERED' ? 'DELIVERED' : 'DISPATCHED';
  changeStatus(order, isWhole ? status : 'PARTIALLY_DISPATCHED', user, `Shipment ${shipment.shipmentNumber}`);
  return shipment;
}
