/*
 * Shows the dispatch desk the orders with approved items and turns those items into shipments. A
 * courier booking, a parcel marked as dispatched, a transport and a handover by code all pick
 * their items through `chosenItems` and then call `ship`. The handover takes two calls: the first
 * stores a code with the items, the second checks the code and ships just these. The address route
 * changes the customer record from which the queue and the city check of a booking read.
 */
import { randomInt } from 'node:crypto';
import type { CourierBooking, CourierBookingResult } from '#app/business/parcels/bookings.ts';
import { isFreight, rateProvider } from '#app/business/parcels/carriers.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue, customerOf, findOrder, liveItems, netCourierCharge } from '#sandbox/business/orders.ts';
import type { StoredItem, StoredOrder, StoredShipment } from '#sandbox/business/records.ts';
import { approvedItems, ship } from '#sandbox/business/shipping.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';

/** Where couriers find no city until somebody names one. */
const UNKNOWN_CITY = 'Jaipur';

/** The codes that customers were sent, by the ids of their orders. */
const sampleCodes = (): Map<string, { otp: string; itemIds: string[]; dispatchType: 'BY_HAND' | 'SELF_COLLECTED' }> =>
  new Map();

/** What accounts lets go, and how it leaves. */
export const dispatchQueue: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const codes = store.use(sampleCodes);
  const showOrder = queueView(store);

  // Who has waited longest comes first.
  on('GET', '/dispatch/orders', () =>
    business.orders
      .filter((order) => approvedItems(order).length > 0)
      .toReversed()
      .map(showOrder),
  );

  on('POST', '/dispatch/book', ({ body, user }): CourierBookingResult => {
    const booking: Partial<CourierBooking> = body ?? {};
    const order = findOrder(business, booking.orderId);
    const items = chosenItems(order, booking.itemIds);
    const { selectedQuote: quote, addressOverride, manualShippingCity } = booking;
    // The quote travels in the request next to the chosen rate. The two must name the same rate,
    // since the carrier's name and amount are taken from the quote.
    if (!quote?.rateId || quote.rateId !== booking.rateId) throw new Refusal(400, 'Choose a courier.');
    // An empty city in the override falls back to the customer's own.
    const city = addressOverride?.city || customerOf(business, order).city;
    // A city named by hand lifts this refusal.
    if (city === UNKNOWN_CITY && !manualShippingCity) {
      throw new Refusal(400, `The courier has no shipping city "${city}" for this pincode.`);
    }
    const provider = rateProvider(quote);
    const isB2b = isFreight(quote.rateId);
    // One number from 10000 to 99999, the upper bound being excluded, ties the booking together:
    // 48213 gives AWB48213, BS-48213 or FS-48213, and for freight the pickup number and the label.
    const number = randomInt(10_000, 100_000);
    // Conditions that don't hold spread nothing, so a shipment gets the fields of its own platform
    // alone. A COD amount counts only if the booking is marked as COD. For freight the pickup
    // number goes into the notes, as there is no AWB yet.
    const { shipmentNumber, awbNumber } = ship(
      business,
      order,
      items,
      {
        dispatchType: 'COURIER',
        carrierName: quote.carrierName,
        // Freight gets its number when it is picked up.
        awbNumber: isB2b ? null : `AWB${number}`,
        amount: quote.amount,
        sentTo: addressOverride,
        ...collects(booking.isCod ? booking.codAmount : null, isB2b && `Fship B2B pickup #${number}`),
        ...(provider === 'bigship' && { bigshipOrderId: `BS-${number}`, bigshipStatus: 'Pickup Scheduled' }),
        ...(provider === 'fship' && { fshipOrderId: `FS-${number}`, fshipStatus: 'Pickup Scheduled' }),
      },
      user,
    );
    return {
      shipmentNumber,
      awbNumber,
      carrierName: quote.carrierName,
      ...(isB2b && { labelUrl: `https://labels.courier.test/${number}.pdf` }),
    };
  });

  on('POST', '/dispatch/mark-dispatched', ({ body, user }) => {
    const order = findOrder(business, body?.orderId);
    const codAmount = body?.codAmount ?? null;
    // Written as a negation so that text which is no number is refused too: it is neither below 0
    // nor above.
    if (codAmount !== null && !(codAmount >= 0)) throw new Refusal(400, 'The COD amount cannot be below 0.');
    const { awbNumber, carrierName, notes } = body;
    const details = { dispatchType: 'COURIER', awbNumber, carrierName, ...collects(codAmount, notes) } as const;
    // No choice of items is passed, so everything approved in the order leaves.
    return { shipmentNumber: ship(business, order, chosenItems(order), details, user).shipmentNumber };
  });

  on('POST', '/dispatch/book-transport', ({ body, user }) => {
    const order = findOrder(business, body?.orderId);
    const { transportName, lrNumber, totalTransportCharges: amount, notes } = body;
    // A missing amount also fails this test, which `amount < 0` would let pass.
    if (!(amount >= 0)) throw new Refusal(400, 'The transport charges cannot be below 0.');
    const details = { dispatchType: 'TRANSPORT', transportName, lrNumber, amount, notes } as const;
    return { shipmentNumber: ship(business, order, chosenItems(order, body.itemIds), details, user).shipmentNumber };
  });

  // No message leaves the sandbox: the desk is given the code.
  on('POST', '/dispatch/direct/send-otp', ({ body }) => {
    const order = findOrder(business, body?.orderId);
    // The choice is checked before a code exists, so a code is never made for items that can't
    // leave.
    const itemIds = chosenItems(order, body?.itemIds).map(({ id }) => id);
    // Six digits without a leading 0, from 100000 to 999999.
    const otp = String(randomInt(100_000, 1_000_000));
    // An order holds one code at a time: a new one replaces the last, along with its items and its
    // way of leaving.
    codes.set(order.id, { otp, itemIds, dispatchType: body.dispatchType });
    return { whatsappSent: false, otp };
  });

  on('POST', '/dispatch/direct/verify-otp', ({ body, user }) => {
    const order = findOrder(business, body?.orderId);
    const sent = codes.get(order.id);
    if (!sent) throw new Refusal(400, 'No OTP was sent for this order.');
    // The code is kept as text and compared strictly, so it has to arrive as text. A wrong one
    // leaves the stored code in place.
    if (sent.otp !== body.otp) throw new Refusal(400, 'This OTP is not right.');
    const { itemIds, dispatchType } = sent;
    // The stored items are checked again here. If one of them has left since the code was sent,
    // `chosenItems` refuses the whole handover. The goods change hands on the spot, so the
    // shipment starts as delivered.
    ship(business, order, chosenItems(order, itemIds), { dispatchType, status: 'DELIVERED' }, user);
    // Removed only after shipping, so a refusal above leaves the code usable, and a used code
    // can't ship twice.
    codes.delete(order.id);
  });

  on('PATCH', '/customer-directory/:id/address', ({ params, body }) => {
    const customer = business.customers.find(({ id }) => id === params.id);
    if (!customer) throw new Refusal(404, 'This customer no longer exists.');
    const { shippingAddress, city, state, pincode } = body ?? {};
    if (pincode && !/^[1-9]/.test(pincode)) throw new Refusal(400, 'No pincode begins with 0.');
    // All four fields are written at once, and one that the body lacks overwrites the stored value
    // with undefined. Callers have to send the full address.
    Object.assign(customer, { address: shippingAddress, city, state, pincode });
  });
};

/** What a courier collects for a parcel. It also stands in the notes, by which the desk knows it of the last one. */
function collects(codAmount: number | null | undefined, ...notes: unknown[]) {
  // An amount of 0 counts as no COD: the flag is false, the amount null and the note left out.
  // With 1500 and the note "Fragile" the notes read "Fragile. COD: ₹1500".
  return {
    isCod: Boolean(codAmount),
    codAmount: codAmount || null,
    notes: [...notes, codAmount && `COD: ₹${codAmount}`].filter(Boolean).join('. '),
  };
}

/** Of what accounts lets go; without a choice all of it. */
function chosenItems(order: StoredOrder, itemIds?: readonly string[]): StoredItem[] {
  const items = approvedItems(order);
  const chosen = itemIds ? items.filter(({ id }) => itemIds.includes(id)) : items;
  // It is all or nothing: with three ids asked for and two of them approved, none leaves. An empty
  // list of ids is refused as well, and does not mean "all".
  if (chosen.length === 0 || (itemIds && chosen.length < itemIds.length)) {
    throw new Refusal(409, 'These items have already left, or accounts has not let them go.');
  }
  return chosen;
}

/** Writes an order as the dispatch desk sees it. */
export function queueView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);
  return (order: StoredOrder): DispatchQueueOrder => {
    const customer = customerOf(business, order);
    // An order may have no approved request. Its flags then read false, its COD amount null, and
    // the quoted courier charge comes from the order itself.
    const { approvedDispatch: request } = order;
    return {
      id: order.id,
      orderNo: order.orderNo,
      orderDate: order.orderDate,
      customerId: customer.id,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      customerShippingAddress: customer.address,
      customerCity: customer.city,
      customerState: customer.state,
      customerPincode: customer.pincode,
      shipTo: '—',
      salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? '',
      orderNotes: order.notes,
      isSample: order.isSample,
      samplePaymentType: order.samplePaymentType ?? '',
      isCod: request?.isCod ?? false,
      codAmount: request?.codAmount ?? null,
      isCredit: request?.isCredit ?? false,
      courierChargeQuoted: request?.courierCharges ?? order.courierChargeQuoted,
      netCourierCharge: request ? netCourierCharge(order) : null,
      balanceDue: balanceDue(order),
      dispatchType: request?.dispatchType ?? null,
      totalItems: liveItems(order).length,
      readyItems: approvedItems(order).map((item) => ({
        id: item.id,
        productName: item.productName,
        sku: item.sku,
        size: item.size,
        gsm: String(item.gsm),
        paper: item.paper,
        sides: item.sides,
        printingType: item.productionCategory === 'INHOUSE' ? 'Digital' : 'Offset',
        quantity: item.quantity,
        weightKg: item.weightKg,
      })),
      latestShipment: latestShipment(order, business.shipments),
    };
  };
}

function latestShipment({ id }: StoredOrder, shipments: StoredShipment[]): DispatchQueueOrder['latestShipment'] {
  // Takes the first shipment of the order in the list, which is the latest as long as new
  // shipments are put at the front.
  const latest = shipments.find(({ orderId }) => orderId === id);
  if (!latest) return null;
  const { awbNumber, trackingNumber, carrierName, notes } = latest;
  return { awbNumber, trackingNumber, carrierName, notes };
}
