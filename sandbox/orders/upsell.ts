/*
 * Registers the two routes by which more can be asked for on an order that is already approved.
 * The first lists the orders that isEligible lets through, including those with a request pending,
 * which it flags. The second tests the same rule again, reads the raised and the new items from
 * the body and stores them together as order.upsell. The order's own items are not rewritten here;
 * the request only lies beside them.
 */
import { writeProductionNotes } from '#app/business/orders/production-notes.ts';
import type { UpsellEligibleOrder, UpsellRequest } from '#app/orders/upsell/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { newItem } from '#sandbox/business/new-order.ts';
import { customerOf, findOrder, liveItems, noteInJourney, orderTotal } from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { findProduct } from '#sandbox/catalog/cost-table-samples.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';

/** Requests for more on approved orders, which the accounts desk decides. */
export const upsell: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);

  on('GET', '/orders/upsell/eligible', (): UpsellEligibleOrder[] =>
    business.orders.filter(isEligible).map((order) => {
      const { businessName, phone } = customerOf(business, order);
      return {
        id: order.id,
        orderNo: order.orderNo,
        customerName: businessName,
        customerPhone: phone,
        orderDate: order.orderDate,
        status: order.status,
        grandTotal: orderTotal(order),
        upsellPending: order.upsell !== undefined,
        cancellationPending: order.cancellation !== null,
        items: liveItems(order).map((item) => ({
          id: item.id,
          productName: item.productName,
          size: item.size,
          gsm: item.gsm,
          paper: item.paper,
          sides: item.sides,
          itemProductionStage: item.itemProductionStage,
          quantity: item.quantity,
          unitPrice: item.unitPrice,
          lineTotal: item.lineTotal,
        })),
      };
    }),
  );

  on('POST', '/orders/:id/upsell', ({ params, body, user }) => {
    const order = findOrder(business, params.id);
    if (!isEligible(order)) throw new Refusal(409, 'This order can no longer be upsold.');
    if (order.upsell) throw new Refusal(409, 'An upsell of this order already waits at accounts.');
    if (order.cancellation) throw new Refusal(409, 'A cancellation of this order waits at accounts.');
    // The whole object is built before it is assigned, so a Refusal from readRaise, readList or
    // readNewItem leaves the order without an upsell, and the next attempt does not run into the
    // 409 above.
    order.upsell = {
      requestedAt: new Date().toISOString(),
      requestedBy: user.fullName,
      items: liveItems(order).map((item) => readRaise(item, body)),
      newItems: readList<UpsellRequest['newItems'][number]>(body?.newItems).map(readNewItem),
    };
    noteInJourney(order, user, { reason: 'Upsell asked for' });
  });

  function readNewItem(sent: UpsellRequest['newItems'][number]): StoredItem {
    const { productId, quantity, unitPrice, sizeInches, gsm, paperType, sides, artworkNotes } = sent;
    const product = findProduct(products, productId);
    // The rate test is negated because undefined and NaN fail every comparison: a rate that was
    // not sent is refused, while a rate of 0 passes.
    if (!Number.isInteger(quantity) || quantity < 1 || !(unitPrice >= 0)) {
      throw new Refusal(400, `${product.name} needs a whole quantity and a rate.`);
    }
    const specs = { sizeInches, gsm, paperType, sides };
    return newItem(product, {
      quantity,
      unitPrice,
      size: sizeInches,
      gsm,
      paper: paperType,
      sides,
      artworkNotes,
      productionNotes: writeProductionNotes(specs),
    });
  }
};

/** Approved, and still whole in the house. */
function isEligible({ status, items }: StoredOrder): boolean {
  // The second condition looks at all items, not at liveItems: a single item with a dispatchStatus
  // closes the whole order to an upsell.
  return (
    ['APPROVED', 'IN_PRODUCTION', 'READY_FOR_DISPATCH'].includes(status) &&
    !items.some(({ dispatchStatus }) => dispatchStatus)
  );
}

function readRaise({ id, productName, ...now }: StoredItem, body: Call['body']) {
  const sent = readList<UpsellRequest['items'][number]>(body?.items).find(({ itemId }) => itemId === id);
  // Each live item has to come back in the list, even one that stays as it is.
  if (!sent) throw new Refusal(400, `${productName} is missing.`);
  const { quantity, unitPrice } = sent;
  const isSame = quantity === now.quantity && unitPrice === now.unitPrice;
  // Neither the quantity nor the line total may fall, but the rate may. From 100 at 2.50, a line
  // of 250, 200 at 1.25 still makes 250 and passes; 200 at 1.20 makes 240 and is refused. An
  // unchanged pair skips the test, so a stored lineTotal that differs from the rounded product
  // cannot block it.
  if (!isSame && (quantity < now.quantity || round(quantity * unitPrice) < now.lineTotal)) {
    throw new Refusal(400, `${productName} can only grow.`);
  }
  return { itemId: id, quantity, unitPrice };
}

function readList<Item>(value: unknown): Item[] {
  // Only the list itself is tested; the type of its entries is the caller's claim. An empty list
  // passes, a missing one does not.
  if (!Array.isArray(value)) throw new Refusal(400, 'The items are no list.');
  return value;
}
