import { liveItems, round, sum } from './business.ts';
import type { StoredOrder, StoredShipment } from './records.ts';
import { instant } from './samples-of-journeys.ts';

const COURIERS = ['Delhivery Surface', 'Xpressbees Express', 'Ekart Surface'];

/** One for each sample order of which something has left, the newest first. */
export function sampleShipments(orders: readonly StoredOrder[]): StoredShipment[] {
  return orders
    .flatMap((order) => {
      const items = liveItems(order).filter(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
      return items.length > 0 ? [{ order, items }] : [];
    })
    .map(({ order, items }, index): StoredShipment => {
      const isCod = index % 3 === 0;
      const codAmount = isCod ? round(sum(items.map(({ lineTotal }) => lineTotal))) : null;
      return {
        id: `shipment-${index + 1}`,
        shipmentNumber: `SHP-${1000 - index}`,
        orderId: order.id,
        itemIds: items.map(({ id }) => id),
        dispatchType: 'COURIER',
        dispatchDate: instant(index + 1, 16),
        status: order.status === 'DELIVERED' ? 'DELIVERED' : 'IN_TRANSIT',
        carrierName: COURIERS[index % COURIERS.length],
        awbNumber: `AWB${77_001_000 + index}`,
        isCod,
        codAmount,
        notes: codAmount === null ? '' : `COD: ₹${codAmount}`,
      };
    });
}
