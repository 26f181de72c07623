/*
 * Shows accounts which customers owe money on which orders, and records reminders and bookings
 * with couriers who collect on delivery. Everything starts from `unpaidOrders`, so an order leaves
 * these lists as soon as nothing is owed on it. `outstandingView` turns a customer and their
 * unpaid orders into one row. Reminders and bookings leave a note in the journey of the order, and
 * a booking is also stored on the order, where the list of shipments picks it up.
 */
import {
  COD_COURIER_PLATFORMS,
  type CustomerOutstanding,
  type OutstandingOrderShipment,
} from '#app/accounts/desk/customer-outstanding/records.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { soldIn } from '#sandbox/business/earnings.ts';
import { findOrder, liveItems, noteInJourney, orderTotal, owedFor, verifiedAmount } from '#sandbox/business/orders.ts';
import type { Business, StoredCustomer, StoredOrder } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/** Orders on which money can be asked for: the goods are ready, or gone. */
const READY_OR_GONE = [
  'READY_FOR_DISPATCH',
  'PENDING_DISPATCH_APPROVAL',
  'PARTIALLY_DISPATCHED',
  'DISPATCHED',
  'DELIVERED',
];

/** What customers still owe, and the couriers who collect it. */
export const customerOutstanding: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const showCustomer = outstandingView(store);
  const ordersOf = ({ id }: StoredCustomer) => unpaidOrders(business).filter(({ customerId }) => customerId === id);

  // A customer without unpaid orders gets no row, and the largest debt comes first.
  on(
    'GET',
    '/accounts/customer-outstanding',
    () =>
      business.customers
        .map((customer) => ({ customer, orders: ordersOf(customer) }))
        .filter(({ orders }) => orders.length > 0)
        .map(({ customer, orders }) => showCustomer(customer, orders))
        .sort((a, b) => b.outstandingAmount - a.outstandingAmount),
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/accounts/outstanding-order-shipments',
    () =>
      unpaidOrders(business).map((order): OutstandingOrderShipment => {
        // An order with several shipments shows the tracking number of the first one found; one
        // without any shows none.
        const shipment = business.shipments.find(({ orderId }) => orderId === order.id);
        // Spreading an absent booking adds nothing, so the courier's fields are then simply
        // missing. `trackingNumber` comes from the shipment and stands apart from the `awbNumber`
        // of the booking.
        return {
          orderId: order.id,
          orderNo: order.orderNo,
          customerId: order.customerId,
          isCourierBooked: order.codBooking !== undefined,
          ...order.codBooking,
          trackingNumber: shipment?.awbNumber,
        };
      }),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/customers/:id/balance-reminder',
    ({ params, user }) => {
      const customer = business.customers.find(({ id }) => id === params.id);
      if (!customer) throw new Refusal(404, 'This customer no longer exists.');
      // Reminds only of orders whose goods are ready or gone, though the customer may owe on
      // others too. The refusal below follows the same two conditions as `canSendReminder`: a
      // phone number and at least one such order.
      const orders = ordersOf(customer).filter(isReadyOrGone);
      if (!customer.phone || orders.length === 0)
        throw new Refusal(409, 'There is nothing to remind this customer of.');
      for (const order of orders) {
        // Each order gets its own note with its own debt. A customer who owes 500 on one order and
        // 300 on another gets two notes, not one of 800.
        noteInJourney(order, user, { reason: `Reminded on WhatsApp of ${formatMoney(owedFor(order))}` });
      }
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/accounts/orders/:id/cod-booking',
    ({ params, body, user }) => {
      const order = findOrder(business, params.id);
      // Takes the platform from the known list, which also yields the label for the journey. An
      // unknown value is refused before the order is changed.
      const platform = COD_COURIER_PLATFORMS.find(({ value }) => value === body?.courierPlatform);
      if (!platform) throw new Refusal(400, 'Unknown courier platform.');
      // Replaces an earlier booking as a whole. Numbers that were left out are stored as empty
      // texts.
      order.codBooking = {
        courierPlatform: platform.value,
        awbNumber: String(body.awbNumber ?? ''),
        courierOrderId: String(body.courierOrderId ?? ''),
      };
      noteInJourney(order, user, { reason: `Sent with ${platform.label}, to be paid on delivery` });
    },
    ACCOUNTS_STAFF,
  );
};

/** The orders of which accounts hasn't found all the money yet. */
export function unpaidOrders(business: Business): StoredOrder[] {
  // Orders that are settled or overpaid drop out, so each amount added up from this list is above
  // zero and no overpaid order lowers the debt of another.
  return soldIn(business).filter((order) => owedFor(order) > 0);
}

function isReadyOrGone({ status }: StoredOrder): boolean {
  return READY_OR_GONE.includes(status);
}

/**
 * Fetches the agents once and returns the function that builds a row, so the rows of a list share
 * them. The caller passes orders that are already limited to the customer's unpaid ones.
 */
function outstandingView(store: Store) {
  const agents = store.use(sampleSalesAgents);
  const owedForAll = (orders: StoredOrder[]) => round(sum(orders.map(owedFor)));
  return (customer: StoredCustomer, orders: StoredOrder[]): CustomerOutstanding => {
    // `due` and `onCredit` are picked separately and may share orders, so their amounts needn't
    // add up to the whole debt. With a dispatched credit order of 500 and one of 200 still in
    // production, 500 counts as due and as credit, and 700 is outstanding.
    const due = orders.filter(isReadyOrGone);
    const onCredit = orders.filter(({ dispatchRequest }) => dispatchRequest?.isCredit);
    // One order can hold items at different stages, so the stages of all live items are gathered
    // and `listed` removes the repeats.
    const stages = orders.flatMap((order) => liveItems(order).map(({ itemProductionStage }) => itemProductionStage));
    // The last order date is found by sorting as text, which relies on dates written with the year
    // first. `map` has made a new array by then, so the orders keep their own order.
    return {
      customerId: customer.id,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      customerEmail: customer.email,
      sellerNames: listed(orders.map((order) => agents.find(({ id }) => id === order.salesAgentId)?.fullName)),
      orderCount: orders.length,
      orderNumbers: numbersOf(orders),
      orderStatuses: listed(orders.map(({ status }) => status)),
      productStatuses: listed(stages),
      totalAmount: round(sum(orders.map(orderTotal))),
      paidAmount: round(sum(orders.map(verifiedAmount))),
      outstandingAmount: owedForAll(orders),
      lastOrderDate:
        orders
          .map(({ orderDate }) => orderDate)
          .sort()
          .at(-1) ?? '',
      creditAmount: owedForAll(onCredit),
      creditOrderNumbers: numbersOf(onCredit),
      canSendReminder: customer.phone !== '' && due.length > 0,
      reminderAmount: owedForAll(due),
      reminderOrderNumbers: numbersOf(due),
    };
  };
}

function numbersOf(orders: StoredOrder[]): string {
  return listed(orders.map(({ orderNo }) => orderNo));
}

/**
 * Joins texts for display, each once and in the order of first appearance. Missing and empty ones
 * are dropped, such as the seller of an order without a known agent: `A`, `undefined`, `B`, `A`
 * become `A, B`, and an empty list gives an empty text.
 */
function listed(texts: (string | undefined)[]): string {
  return [...new Set(texts)].filter(Boolean).join(', ');
}
