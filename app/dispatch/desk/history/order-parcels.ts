import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { request } from '#app/foundation/service/request.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import { type ListedShipment, readShipment } from './listed-shipment.ts';
import { historyPath } from './shown-shipments.ts';

/** Reads what has left of one order, whatever the history is narrowed to; null when that fails. */
export async function readParcelsOf({
  orderId,
  orderNo,
}: Pick<ListedShipment, 'orderId' | 'orderNo'>): Promise<ListedShipment[] | null> {
  const path = historyPath({ search: orderNo, parcelStatus: '' });
  const answer = await request<Partial<Shipment>[]>(path, { on401: 'refuse' });
  if (!answer.ok || !Array.isArray(answer.body)) return null;
  return asList(answer.body)
    .map(readShipment)
    .filter((parcel) => parcel.orderId === orderId);
}

/** What left last of a shipment's order, by the number that the lists show. */
export function lastParcelOf({ orderId }: ListedShipment, shipments: readonly ListedShipment[]): string {
  const last = newestOf(shipments.filter((other) => other.orderId === orderId));
  return last?.trackingNumber || last?.awbNumber || last?.shipmentNumber || '';
}

export function newestOf([first, ...others]: readonly ListedShipment[]): ListedShipment | undefined {
  return others.reduce((latest, other) => (other.dispatchDate > (latest?.dispatchDate ?? '') ? other : latest), first);
}
