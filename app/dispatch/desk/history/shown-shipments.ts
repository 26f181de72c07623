import { someHolds } from '#app/foundation/text/lists.ts';
import type { ListedShipment } from './listed-shipment.ts';

/** The shipments still on their way, or those delivered. */
export type ShipmentList = 'history' | 'delivered';

export type HistoryFilter = { search: string; parcelStatus: string };

export function historyPath({ search, parcelStatus }: HistoryFilter): string {
  const query = new URLSearchParams({ limit: '100' });
  if (search.trim()) query.set('search', search.trim());
  if (parcelStatus) query.set('parcelStatus', parcelStatus);
  return `/dispatch/history?${query}`;
}

/** With a parcel status chosen both lists show all that has it: a parcel can be back while its order counts as sent. */
export function shownShipments(
  shipments: readonly ListedShipment[],
  list: ShipmentList,
  { search, parcelStatus }: HistoryFilter,
): readonly ListedShipment[] {
  const wanted = search.trim();
  return shipments.filter(
    (shipment) =>
      (parcelStatus || (shipment.status === 'DELIVERED') === (list === 'delivered')) &&
      (!wanted || someHolds(searchedTexts(shipment), wanted)),
  );
}

function searchedTexts(shipment: ListedShipment): string[] {
  const { orderNo, customerName, customerPhone, carrierName, trackingNumber, awbNumber, shipmentNumber } = shipment;
  return [orderNo, customerName, customerPhone, carrierName, trackingNumber, awbNumber, shipmentNumber];
}
