import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** An approved order of which nothing has been dispatched: an element of GET /orders/upsell/eligible. */
export type UpsellEligibleOrder = {
  id: string;
  orderNo: string;
  customerName: string;
  customerPhone?: string | null;
  orderDate: string;
  status: string;
  grandTotal: number;
  /** An earlier request for more waits at the accounts desk. */
  upsellPending: boolean;
  cancellationPending: boolean;
  items: UpsellItem[];
};

export type UpsellItem = {
  id: string;
  productName: string;
  size?: string | null;
  gsm?: number | null;
  paper?: string | null;
  sides?: string | null;
  itemProductionStage: string;
  quantity: number;
  unitPrice: number;
  /** As the service priced it, which can differ from quantity and rate. */
  lineTotal: number;
};

/** The body of POST /orders/{id}/upsell. The service prices it. */
export type UpsellRequest = {
  /** Every item of the order, also those that stay as they are. */
  items: { itemId: string; quantity: number; unitPrice: number }[];
  newItems: {
    productId: string;
    quantity: number;
    unitPrice: number;
    sizeInches: string;
    gsm: number;
    paperType: string;
    sides: string;
    artworkNotes: string;
  }[];
};

/** The orders as their type says, whatever the service left out. */
export function readEligibleOrders(orders: readonly UpsellEligibleOrder[]): UpsellEligibleOrder[] {
  return asList(orders).map((order) => ({
    id: readText(order.id),
    orderNo: readText(order.orderNo),
    customerName: readText(order.customerName),
    customerPhone: readText(order.customerPhone),
    orderDate: readText(order.orderDate),
    status: readText(order.status),
    grandTotal: readAmount(order.grandTotal) ?? 0,
    upsellPending: order.upsellPending === true,
    cancellationPending: order.cancellationPending === true,
    items: readRecords(order.items).map((item) => ({
      id: readText(item.id),
      productName: readText(item.productName),
      size: readText(item.size),
      gsm: readAmount(item.gsm),
      paper: readText(item.paper),
      sides: readText(item.sides),
      itemProductionStage: readText(item.itemProductionStage),
      quantity: readAmount(item.quantity) ?? 0,
      unitPrice: readAmount(item.unitPrice) ?? 0,
      lineTotal: readAmount(item.lineTotal) ?? 0,
    })),
  }));
}
