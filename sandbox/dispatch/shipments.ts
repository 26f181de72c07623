/*
 * Serves the dispatch desk's requests about shipments: the searchable history, parcel status,
 * delivery, AWB numbers, freight labels and the return of an order to the queue. The handlers find
 * a stored shipment in `business` and change it in place, so later requests see the change.
 * Answers that show a shipment go through `showShipment`, which joins it with its order, customer
 * and items. Delivery and return also move the order's own status, so shipment, item and order
 * states must change together.
 */
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { changeStatus, customerOf, findOrder, liveItems } from '#sandbox/business/orders.ts';
import type { Business, StoredItem, StoredShipment } from '#sandbox/business/records.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';

/** What has left the house: how far it is, and what the dispatch desk records of it. */
export const shipments: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('GET', '/dispatch/history', ({ query }) => {
    const search = query.get('search')?.toLowerCase() ?? '';
    const parcelStatus = query.get('parcelStatus');
    // The search runs on the shown form because order number and customer are not stored on the
    // shipment. The limit comes last, so it counts matches, not shipments looked at. Without a
    // search the empty text is found in whatever text is present.
    return business.shipments
      .filter((shipment) => !parcelStatus || shipment.parcelStatus === parcelStatus)
      .map((shipment) => showShipment(business, shipment))
      .filter((shipment) => searchedTexts(shipment).some((text) => text?.toLowerCase().includes(search)))
      .slice(0, Number(query.get('limit') ?? 100));
  });

  // A change of one or the other.
  on('POST', '/dispatch/shipments/:id/parcel-status', ({ params, body }) => {
    const shipment = findShipment(business, params.id);
    const { status, rtoReason } = body ?? {};
    // An empty or missing status leaves the old one, unlike the reason, where an empty text counts
    // as a change.
    if (status) shipment.parcelStatus = status;
    // An empty reason takes the old one back.
    if (typeof rtoReason === 'string') shipment.rtoReason = rtoReason.trim().slice(0, 300);
    // `showShipment` leaves the reason out, so it is added back here, with null for an empty one.
    return { ...showShipment(business, shipment), rtoReason: shipment.rtoReason || null };
  });

  on('POST', '/dispatch/shipments/:id/mark-delivered', ({ params, user }) => {
    const shipment = findShipment(business, params.id);
    // A second call is refused too, since `deliver` has already set the status to DELIVERED.
    if (!isOpen(shipment)) throw new Refusal(409, 'This shipment is no longer on its way.');
    deliver(business, shipment, user);
  });

  on('POST', '/dispatch/shipments/:id/awb', ({ params, body }) => {
    if (!body?.awbNumber) throw new Refusal(400, 'Enter the AWB number.');
    const { awbNumber } = body;
    // Both numbers are kept equal. `codForCourier` finds a shipment by its AWB number, so this
    // also decides which parcel a remittance row meets.
    Object.assign(findShipment(business, params.id), { awbNumber, trackingNumber: awbNumber });
  });

  on('GET', '/dispatch/shipments/:id/fship-b2b-label', ({ params }) => {
    // Notes with "Fship B2B pickup #4521" give "4521" and so the label 4521.pdf. Without a match
    // the empty list leaves `pickup` undefined, which ends in the 404.
    const [, pickup] = /Fship B2B pickup #(\d+)/.exec(findShipment(business, params.id).notes ?? '') ?? [];
    if (!pickup) throw new Refusal(404, 'This shipment has no freight label.');
    return { labelUrl: `https://labels.courier.test/${pickup}.pdf` };
  });

  on('POST', '/dispatch/return-to-queue/:orderId', ({ params, user }) => {
    const order = findOrder(business, params.orderId);
    // Delivered shipments stay out, so they are not cancelled.
    const sent = business.shipments.filter(({ orderId, status }) => orderId === order.id && status !== 'DELIVERED');
    const items = sent
      .flatMap((shipment) => shippedItems(business, shipment))
      .filter(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
    // Checked before anything is written, so a refusal changes nothing. After a successful return
    // the items are APPROVED, and a repeated call ends here.
    if (items.length === 0) throw new Refusal(409, 'This order is already in the dispatch queue.');
    for (const item of items) item.dispatchStatus = 'APPROVED';
    for (const shipment of sent) shipment.status = 'CANCELLED';
    changeStatus(order, 'READY_FOR_DISPATCH', user, 'Returned to the dispatch queue');
  });
};

export function findShipment(business: Business, id: unknown): StoredShipment {
  const shipment = business.shipments.find((candidate) => candidate.id === id);
  if (!shipment) throw new Refusal(404, 'This shipment no longer exists.');
  return shipment;
}

export function isOpen({ status }: StoredShipment): boolean {
  return status === 'PACKED' || status === 'IN_TRANSIT';
}

/** An order is delivered once all of it is. */
export function deliver(business: Business, shipment: StoredShipment, user: Call['user']): void {
  // Must come before the check for open shipments below, or this shipment would itself keep the
  // order from being delivered.
  Object.assign(shipment, { status: 'DELIVERED', parcelStatus: 'DELIVERED' });
  const order = findOrder(business, shipment.orderId);
  const isWhole = liveItems(order).every(({ dispatchStatus }) => dispatchStatus === 'DISPATCHED');
  // With two shipments, the first delivery leaves the order alone while the other is IN_TRANSIT;
  // the second one closes it. An item not yet DISPATCHED holds the order back as well.
  const isOnItsWay = business.shipments.some((other) => other.orderId === order.id && isOpen(other));
  if (isWhole && !isOnItsWay) changeStatus(order, 'DELIVERED', user, `Shipment ${shipment.shipmentNumber}`);
}

/** Writes a shipment with what it shows of its order and customer. */
export function showShipment(business: Business, shipment: StoredShipment): Shipment {
  const { itemIds: _, rtoReason: __, actual: ___, taken: ____, codForCourier: _____, sentTo, ...rest } = shipment;
  const order = findOrder(business, shipment.orderId);
  const customer = customerOf(business, order);
  // The address is taken whole from one source: a field missing in `sentTo` is left out, not
  // filled in from the customer.
  const { address, city, state, pincode } = sentTo ?? customer;
  return {
    ...rest,
    orderNo: order.orderNo,
    customerName: customer.businessName,
    customerPhone: customer.phone,
    shippingAddress: [address, city, state, pincode].filter(Boolean).join(', '),
    items: shippedItems(business, shipment).map(showItem),
  };
}

/**
 * Returns the order's own item objects, not copies, which is how the return to the queue can set
 * their dispatch status.
 */
function shippedItems(business: Business, { orderId, itemIds }: StoredShipment): StoredItem[] {
  return findOrder(business, orderId).items.filter(({ id }) => itemIds.includes(id));
}

function showItem(item: StoredItem): Shipment['items'][number] {
  const { productName, size, gsm, paper, sides, quantity } = item;
  const printingType = item.productionCategory === 'INHOUSE' ? 'Digital' : 'Offset';
  return { productName, size, gsm, paper, sides, printingType, quantity };
}

function searchedTexts(shipment: Shipment) {
  const { orderNo, customerName, customerPhone, carrierName, trackingNumber, awbNumber, shipmentNumber } = shipment;
  return [orderNo, customerName, customerPhone, carrierName, trackingNumber, awbNumber, shipmentNumber];
}
