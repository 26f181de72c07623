/*
 * Answers a request for an order's status logs with the log kept on the order itself, as it stands
 * and without reshaping it.
 */
import type { StatusLog } from '#app/orders/list/journey/status-log.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder } from '#sandbox/business/orders.ts';
import type { Family } from '#sandbox/service.ts';

export const orderJourney: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  on('GET', '/orders/:id/status-logs', ({ params }): StatusLog[] => findOrder(business, params.id).log);
};
