/*
 * Serves customers' ratings of their orders, and the list of orders still waiting for one. Both
 * lists pass through show, which joins an order with its customer, its delivery time and its
 * feedback record if there is one. Posting adds to the same records, so an order leaves the
 * waiting list and appears among the submitted ones.
 */
import type { OrderFeedback } from '#app/marketing/feedback/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, findOrder } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/**
 * Sixty days in milliseconds, counted from delivery.
 */
const WAITING_MS = 60 * 86_400_000;

type StoredFeedback = Required<Pick<OrderFeedback, 'orderId' | 'rating' | 'comment' | 'submittedAt'>>;

export const sampleFeedback = (): StoredFeedback[] => [
  {
    orderId: 'order-59',
    rating: 4,
    comment: 'Good print, the box was a little crushed',
    submittedAt: instant(5, 12.75),
  },
];

/** What customers think of the orders that reached them. */
export const feedback: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const records = store.use(sampleFeedback);

  const show = (order: StoredOrder): OrderFeedback => {
    const { businessName, phone } = customerOf(business, order);
    // Without a record this is undefined and spreads to nothing, so submittedAt stays unset, which
    // the waiting list filters on.
    const told = records.find(({ orderId }) => orderId === order.id);
    const deliveredAt = deliveryOf(order);
    return {
      orderId: order.id,
      orderNo: order.orderNo,
      customerName: businessName,
      customerPhone: phone,
      deliveredAt,
      ...told,
    };
  };

  on('GET', '/feedback', ({ query }) => {
    if (query.get('state') === 'submitted') return records.map(({ orderId }) => show(findOrder(business, orderId)));
    // An undelivered order yields NaN here, and NaN < WAITING_MS is false, so it drops out.
    return business.orders
      .filter((order) => Date.now() - Date.parse(deliveryOf(order) ?? '') < WAITING_MS)
      .map(show)
      .filter(({ submittedAt }) => !submittedAt);
  });

  on('POST', '/feedback', ({ body }) => {
    const { orderId, rating, comment = '' } = body ?? {};
    const order = findOrder(business, orderId);
    // Negated so that a missing rating, which fails both comparisons, is refused too.
    if (!(rating >= 1 && rating <= 5)) throw new Refusal(400, 'A rating is from 1 to 5.');
    if (records.some((told) => told.orderId === order.id)) {
      throw new Refusal(409, 'Somebody has already written down what this customer says.');
    }
    records.unshift({ orderId: order.id, rating, comment, submittedAt: new Date().toISOString() });
    return null;
  });
};

function deliveryOf({ status, log }: StoredOrder): string | undefined {
  return status === 'DELIVERED' ? log.findLast(({ toStatus }) => toStatus === 'DELIVERED')?.changedAt : undefined;
}
