/*
 * Derives one shipment from each order that has dispatched items, and redates the journeys of
 * those orders to fit. The place in the list drives dates, numbers, couriers and charges, so the
 * orders must come in newest first. SPECIAL then overrides single orders by number.
 */
import { instant } from '#sandbox/sample-times.ts';
import { round, sum } from './amounts.ts';
import { balanceDue, liveItems } from './orders.ts';
import type { StoredOrder, StoredShipment } from './records.ts';

const COURIERS = ['Delhivery Surface', 'Xpressbees Express', 'Ekart Surface'];

/**
 * The three belong together, since the note repeats the amount.
 */
const NO_COD = { isCod: false, codAmount: null, notes: '' };

/** What the desk treats apart, by the numbers of the orders. */
const SPECIAL: Record<string, Partial<StoredShipment>> = {
  'QV-2070': { bigshipOrderId: 'BS-40071', bigshipStatus: 'In Transit', parcelStatus: 'IN_TRANSIT' },
  'QV-2111': { ...NO_COD, fshipOrderId: 'FS-40072', fshipStatus: 'Pickup Scheduled' },
  'QV-2110': { status: 'PACKED', bigshipOrderId: 'BS-40073', bigshipStatus: 'Cancelled by seller' },
  'QV-2109': {
    ...NO_COD,
    dispatchType: 'TRANSPORT',
    actual: undefined,
    carrierName: undefined,
    awbNumber: undefined,
    transportName: 'VRL Logistics',
    lrNumber: '77812',
  },
  // Freight has no AWB before it is picked up.
  'QV-2108': { status: 'PACKED', awbNumber: undefined, fshipOrderId: 'FS-40075', notes: 'Fship B2B pickup #40075' },
  'QV-2105': {
    ...NO_COD,
    dispatchType: 'BY_HAND',
    amount: undefined,
    actual: undefined,
    taken: undefined,
    carrierName: undefined,
    awbNumber: undefined,
  },
  'QV-2019': { status: 'CANCELLED', parcelStatus: 'RTO', rtoReason: 'The customer refused it' },
};

/** One for each sample order of which something has left, the newest first. One has left today. The journeys tell of them. */
export function sampleShipments(orders: readonly StoredOrder[]): StoredShipment[] {
  // Orders without a dispatched item drop out before numbering, so the index counts shipments, not
  // orders.
  return orders
    .flatMap((order) => {
      const items = liveItems(order).filter(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
      return items.length > 0 ? [{ order, items }] : [];
    })
    .map(({ order, items }, index): StoredShipment => {
      const dispatchDate = instant(index, 8);
      // Changes the entries of the orders themselves. At index 5, dispatch was 5 days ago and
      // delivery 3; a delivered order at index 0 or 1 would be dated to a day to come.
      for (const entry of order.log) {
        if (entry.toStatus.endsWith('DISPATCHED')) entry.changedAt = dispatchDate;
        if (entry.toStatus === 'DELIVERED') entry.changedAt = instant(index - 2, 16);
      }
      const isDelivered = order.status === 'DELIVERED';
      // Not more than the parcel is worth, nor more than is owed: items of 2000 with 500 owed give
      // 500. Zero becomes null, which makes it a shipment without collection.
      const codAmount = Math.min(round(sum(items.map(({ lineTotal }) => lineTotal))), owedAtTheDoor(order)) || null;
      // SPECIAL is spread last, so its undefined values blank out what was computed, such as the
      // AWB of QV-2109.
      return {
        id: `shipment-${index + 1}`,
        shipmentNumber: `SHP-${1000 - index}`,
        orderId: order.id,
        itemIds: items.map(({ id }) => id),
        dispatchType: 'COURIER',
        dispatchDate,
        status: isDelivered ? 'DELIVERED' : 'IN_TRANSIT',
        parcelStatus: isDelivered ? 'DELIVERED' : null,
        carrierName: COURIERS[index % COURIERS.length],
        awbNumber: `AWB${77_001_000 + index}`,
        amount: 85 + 10 * index,
        isCod: codAmount !== null,
        codAmount,
        notes: codAmount === null ? '' : `COD: ₹${codAmount}`,
        // The newest still wait for the courier's bill.
        ...(index > 1 && { actual: 62.5 + 10 * index }),
        ...(index % 4 !== 0 && { taken: 190 }),
        ...SPECIAL[order.orderNo],
      };
    });
}

/** Also what the courier has handed over since. */
function owedAtTheDoor(order: StoredOrder): number {
  // Money already booked from the courier no longer shows in the balance, yet it was collected
  // with this parcel. With 500 booked and nothing open, the result is still 500.
  const collected = order.payments.filter(({ paymentAccountId }) => paymentAccountId === 'account-cod');
  return round(balanceDue(order) + sum(collected.map(({ amount }) => amount)));
}
