/*
 * Takes a request to call off an order, whole or in part, and leaves it on the order for a later
 * decision. The checks all come before the first write, so a request refused by them leaves the
 * order as it was.
 */
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder, liveItems, noteInJourney } from '#sandbox/business/orders.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** Requests to cancel, which the accounts desk decides. */
export const cancellation: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('PATCH', '/orders/:id/request-cancellation', ({ params, body, user }) => {
    const order = findOrder(business, params.id);
    const reason = String(body?.reason ?? '').trim();
    // Null stands for the whole order and is stored as null; a list is compared as text with the
    // ids of the live items.
    const itemIds: string[] | null = Array.isArray(body?.itemIds) ? body.itemIds.map(String) : null;
    if (!reason) throw new Refusal(400, 'A reason is required.');
    if (order.cancellation) throw new Refusal(409, 'A cancellation of this order already waits at accounts.');
    if (['CANCELLED', 'DISPATCHED', 'DELIVERED'].includes(order.status)) {
      throw new Refusal(409, 'This order can no longer be cancelled.');
    }
    const items = liveItems(order);
    const chosen = itemIds ? items.filter(({ id }) => itemIds.includes(id)) : items;
    if (chosen.length === 0) throw new Refusal(400, 'Select at least one item.');
    // One item past NOT_PRINTED refuses the whole request, even if the other chosen items could
    // still be stopped.
    const begun = chosen.find(({ itemProductionStage }) => itemProductionStage !== 'NOT_PRINTED');
    if (begun) throw new Refusal(409, `${begun.productName} is already being printed.`);

    order.cancellation = { requestedAt: new Date().toISOString(), requestedBy: user.fullName, reason, itemIds };
    noteInJourney(order, user, { reason: `Cancellation asked for: ${reason}` });
  });
};
