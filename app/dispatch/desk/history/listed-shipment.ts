/*
 * Turns a shipment from the service, where any field may be missing, into the flat record that the
 * history's lists and buttons work with. The item lines are written here, once per reading, so
 * table and cards merely join them.
 */
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { shipmentItemLine } from './item-line.ts';

/**
 * Follows whatever readShipment returns: a field added there is part of this type at once, and one
 * removed breaks its users at compile time.
 */
export type ListedShipment = ReturnType<typeof readShipment>;

/** A shipment as the lists show it. What the service leaves out is an empty text here. */
export function readShipment(shipment: Partial<Shipment>) {
  // The amounts have no fallback, unlike the texts, so code that uses them must cope with a
  // missing number. isCod holds for a real true alone: a missing value or the text "true" counts
  // as false.
  return {
    id: readText(shipment.id),
    orderId: readText(shipment.orderId),
    orderNo: readText(shipment.orderNo),
    shipmentNumber: readText(shipment.shipmentNumber),
    customerName: readText(shipment.customerName),
    customerPhone: readText(shipment.customerPhone),
    dispatchType: readText(shipment.dispatchType),
    dispatchDate: readText(shipment.dispatchDate),
    status: readText(shipment.status),
    parcelStatus: readText(shipment.parcelStatus),
    carrierName: readText(shipment.carrierName),
    awbNumber: readText(shipment.awbNumber),
    trackingNumber: readText(shipment.trackingNumber),
    transportName: readText(shipment.transportName),
    lrNumber: readText(shipment.lrNumber),
    amount: readAmount(shipment.amount),
    isCod: shipment.isCod === true,
    codAmount: readAmount(shipment.codAmount),
    notes: readText(shipment.notes),
    shippingAddress: readText(shipment.shippingAddress),
    itemLines: readRecords(shipment.items).map(shipmentItemLine),
    bigshipOrderId: readText(shipment.bigshipOrderId),
    bigshipStatus: readText(shipment.bigshipStatus),
    bigshipSyncedAt: readText(shipment.bigshipSyncedAt),
    fshipOrderId: readText(shipment.fshipOrderId),
    fshipStatus: readText(shipment.fshipStatus),
  };
}
