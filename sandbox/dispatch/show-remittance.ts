import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { balanceDue, customerOf, netCourierCharge } from '#sandbox/business/orders.ts';
import type { Business, StoredOrder, StoredRemittance } from '#sandbox/business/records.ts';

/** Writes a row of a courier's report with what it shows of its order and its receipt. */
export function showRemittance(business: Business, row: StoredRemittance): RemittanceRecord {
  const { sessionId: _, status, orderId: __, paymentId, postedBy, ...details } = row;
  const order = orderOf(business, row);
  const shown = order && {
    id: order.id,
    orderNumber: order.orderNo,
    balanceDue: round(balanceDue(order) + codForCourier(business, order, row)),
    customer: { businessName: customerOf(business, order).businessName, phone: customerOf(business, order).phone },
  };
  const payment = order?.payments.find(({ id }) => id === paymentId);
  return {
    ...details,
    ...(status === 'NEEDS_REVIEW' ? { suggestedOrder: shown } : { matchedOrder: shown }),
    ...(payment && { postedPayment: { amount: payment.amount, paymentDate: payment.paymentDate } }),
    ...(postedBy && { postedBy: { fullName: postedBy } }),
  };
}

/** What the courier has collected for himself. Until the parcel is known by its AWB, its request tells. */
export function codForCourier(
  { shipments }: Business,
  order: StoredOrder,
  { awbNumber }: Pick<StoredRemittance, 'awbNumber'>,
): number {
  const shipment = shipments.find((sent) => sent.orderId === order.id && sent.awbNumber === awbNumber);
  return shipment?.codForCourier ?? (order.approvedDispatch?.isCod ? netCourierCharge(order) : 0);
}

/** The order may have been deleted since. */
export function orderOf({ orders }: Business, { orderId }: Pick<StoredRemittance, 'orderId'>): StoredOrder | undefined {
  return orders.find(({ id }) => id === orderId);
}
