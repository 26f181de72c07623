import { DISPATCH_TYPES, type DispatchType } from '#app/business/orders/vocabularies.ts';
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import type { Shipment } from './shipments.ts';

/** An order with items that accounts lets go: GET /dispatch/orders. Amounts are rupees, weights kilos. */
export type DispatchQueueOrder = {
  id: string;
  orderNo: string;
  /** An instant. */
  orderDate: string;
  customerId: string;
  customerName: string;
  customerPhone: string;
  /** The customer's saved address. */
  customerShippingAddress: string;
  customerCity: string;
  customerState: string;
  customerPincode: string;
  /** The order's own delivery address; "—" is none. */
  shipTo: string;
  salesAgentName: string;
  orderNotes: string;
  isSample: boolean;
  /** Who pays the courier of a sample kit: "PREPAID" or "COD". */
  samplePaymentType: string;
  isCod: boolean;
  codAmount: number | null;
  /** Nothing is to be collected: the owner let it leave on credit. */
  isCredit: boolean;
  courierChargeQuoted: number | null;
  /** What is left of that charge after what was taken in advance; all of it where the service doesn't say. */
  netCourierCharge: number | null;
  /** Below 0 when more was paid than is due. */
  balanceDue: number | null;
  /** What the sales agent asked for. */
  dispatchType: DispatchType | null;
  totalItems: number;
  readyItems: ReadyItem[];
  latestShipment: Pick<Shipment, 'awbNumber' | 'trackingNumber' | 'carrierName' | 'notes'> | null;
};

export type ReadyItem = {
  id: string;
  productName: string;
  sku: string;
  size: string;
  gsm: string;
  paper: string;
  /** "SINGLE_SIDE" or "DOUBLE_SIDE". */
  sides: string;
  printingType: string;
  quantity: number;
  weightKg: number;
};

/** An order as its type says. What the service leaves out is an empty text or list here. */
export function readQueueOrder(order: Partial<DispatchQueueOrder>): DispatchQueueOrder {
  const { latestShipment } = order;
  return {
    id: readText(order.id),
    orderNo: readText(order.orderNo),
    orderDate: readText(order.orderDate),
    customerId: readText(order.customerId),
    customerName: readText(order.customerName),
    customerPhone: readText(order.customerPhone),
    customerShippingAddress: readText(order.customerShippingAddress),
    customerCity: readText(order.customerCity),
    customerState: readText(order.customerState),
    customerPincode: readText(order.customerPincode),
    shipTo: readText(order.shipTo),
    salesAgentName: readText(order.salesAgentName),
    orderNotes: readText(order.orderNotes),
    isSample: order.isSample === true,
    samplePaymentType: readText(order.samplePaymentType),
    isCod: order.isCod === true,
    codAmount: readAmount(order.codAmount),
    isCredit: order.isCredit === true,
    courierChargeQuoted: readAmount(order.courierChargeQuoted),
    netCourierCharge: readAmount(order.netCourierCharge) ?? readAmount(order.courierChargeQuoted),
    balanceDue: readAmount(order.balanceDue),
    dispatchType: DISPATCH_TYPES.find((type) => type === order.dispatchType) ?? null,
    totalItems: readAmount(order.totalItems) ?? 0,
    readyItems: readRecords(order.readyItems).map(readItem),
    latestShipment: latestShipment
      ? {
          awbNumber: readText(latestShipment.awbNumber),
          trackingNumber: readText(latestShipment.trackingNumber),
          carrierName: readText(latestShipment.carrierName),
          notes: readText(latestShipment.notes),
        }
      : null,
  };
}

function readItem(item: Partial<ReadyItem>): ReadyItem {
  return {
    id: readText(item.id),
    productName: readText(item.productName),
    sku: readText(item.sku),
    size: readText(item.size),
    // A kit of samples has none.
    gsm: readText(item.gsm || ''),
    paper: readText(item.paper),
    sides: readText(item.sides),
    printingType: readText(item.printingType),
    quantity: readAmount(item.quantity) ?? 0,
    weightKg: readAmount(item.weightKg) ?? 0,
  };
}
