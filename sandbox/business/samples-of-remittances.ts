/*
 * Makes two courier reports about money collected at the door, and the rows in them. The rows of
 * the newer report are drawn from delivered shipments whose orders still have a balance, together
 * with hand-written rows that need review. Those of the older report are mostly payments already
 * booked to the account for such money. All rows pass through one local builder with a running
 * number, so the sequence of its calls settles their ids. The counts in the sessions are written
 * by hand and do not follow the rows.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { instant } from '#sandbox/sample-times.ts';
import { round } from './amounts.ts';
import { balanceDue } from './orders.ts';
import type { Business, StoredOrder, StoredRemittance, StoredRemittanceSession, StoredShipment } from './records.ts';

/** What a courier collected for an order. */
export type Collected = { order: StoredOrder; amount: number; shipment?: StoredShipment };

/** The report that waits, and an older one that is done. */
export const sampleRemittanceSessions = (): StoredRemittanceSession[] => [
  {
    id: 'remittance-2',
    createdAt: instant(0, 9),
    channel: 'BIGSHIP',
    remittanceDateFrom: addDays(indiaToday(), -8),
    remittanceDateTo: addDays(indiaToday(), -2),
    fileName: 'remittance-report.csv',
    deliveredFileName: 'delivered-orders.csv',
    rowsFound: 12,
    rowsDuplicate: 4,
    importedBy: 'Joseph Dsouza',
  },
  {
    id: 'remittance-1',
    createdAt: instant(5, 12),
    channel: 'FSHIP_B2C',
    remittanceDateFrom: addDays(indiaToday(), -6),
    remittanceDateTo: addDays(indiaToday(), -6),
    fileName: 'codInvoice.csv',
    deliveredFileName: null,
    rowsFound: 4,
    rowsDuplicate: 0,
    importedBy: 'Joseph Dsouza',
  },
];

/** The rows of both reports. Those that are ready to post are about the parcels that were paid at the door. */
export function sampleRemittances(
  { orders, customers, shipments }: Pick<Business, 'orders' | 'customers' | 'shipments'>,
  ready: readonly Collected[] = paidAtTheDoor(orders, shipments),
): StoredRemittance[] {
  // Shared by all calls of rowOf. It feeds the row id and the channel order id, and the AWB too
  // when no shipment gives one.
  let number = 0;
  const rowOf = (collected: Partial<Collected>, details: Partial<StoredRemittance>) => {
    // Everything may be lacking. Without an order there is no customer, so name, mobile and order
    // id become null and the delivery date falls back to a fixed one.
    const { order, amount = 0, shipment } = collected;
    const customer = customers.find(({ id }) => id === order?.customerId);
    // The defaults describe a matched row of the newer report; the details come last and replace
    // them. A collected amount of 450 gives 441 net.
    const row: StoredRemittance = {
      id: `remittance-row-${++number}`,
      sessionId: 'remittance-2',
      status: 'MATCHED',
      awbNumber: shipment?.awbNumber ?? `COD${88_001_000 + number}`,
      channelOrderId: `CH-${5000 + number}`,
      receiverName: customer?.businessName ?? null,
      receiverMobile: customer?.phone ?? null,
      mobileMismatch: false,
      pickupDate: String(shipment?.dispatchDate ?? instant(6, 16)),
      deliveryDate: deliveryOf(order) ?? instant(4, 13),
      collectableAmount: amount,
      // The courier keeps 2 %.
      netPayableAmount: round(amount * 0.98),
      matchMethod: shipment ? 'MOBILE+SHIPMENT_AWB' : 'MOBILE+ORDER_NUMBER',
      reviewNote: null,
      orderId: order?.id ?? null,
      paymentId: null,
      postedBy: null,
      ...details,
    };
    return row;
  };

  // Built before the list below, so these rows get the lowest numbers although they stand after
  // five others. Moving this into the list would renumber them all.
  const matched = ready.map((collected) => rowOf(collected, {}));
  const waiting = { status: 'NEEDS_REVIEW', matchMethod: null } as const;
  // Either is undefined when fewer orders are ready. Their review rows then simply have no
  // customer.
  const [first, second] = ready.map(({ order }) => order);
  return [
    rowOf(
      { order: first, amount: 450 },
      {
        ...waiting,
        matchMethod: 'PHONE_SUGGESTED',
        mobileMismatch: true,
        receiverMobile: '9000011111',
        reviewNote: 'The mobile in the report is not the customer’s.',
      },
    ),
    rowOf(
      { order: second, amount: 1250 },
      {
        ...waiting,
        matchMethod: 'MOBILE_AMBIGUOUS',
        orderId: null,
        reviewNote: 'Several orders of this mobile are open.',
      },
    ),
    rowOf({ amount: 780 }, { ...waiting, reviewNote: 'The delivered-orders report lacks this AWB.' }),
    rowOf({ amount: 320.5 }, { ...waiting, channelOrderId: null }),
    rowOf({ order: second, amount: 640 }, { ...waiting, matchMethod: 'PHONE_SUGGESTED', deliveryDate: null }),
    ...matched,
    rowOf({ amount: 150 }, { status: 'REJECTED', matchMethod: null, reviewNote: 'Duplicate of an earlier parcel' }),
    ...orders.flatMap((order) =>
      order.payments
        .filter(({ paymentAccountId }) => paymentAccountId === 'account-cod')
        .map(({ id, amount }) => {
          // The first shipment of the order is taken. If there is none, the row gets a made-up AWB
          // and counts as matched by order number.
          const shipment = shipments.find(({ orderId }) => orderId === order.id);
          const details = { sessionId: 'remittance-1', paymentId: id, postedBy: 'Joseph Dsouza' };
          return rowOf({ order, amount, shipment }, { ...details, status: 'POSTED' });
        }),
    ),
    ...['', 'The customer cancelled this order'].map((reviewNote) =>
      rowOf({ amount: 99 }, { sessionId: 'remittance-1', status: 'REJECTED', matchMethod: null, reviewNote }),
    ),
    rowOf({ amount: 410 }, { sessionId: 'remittance-1', ...waiting }),
  ];
}

/**
 * Finds the parcels whose money has still to be booked. A shipment qualifies if it is delivered,
 * has an amount to collect, and its order has a balance; an order that is paid up is passed over.
 */
function paidAtTheDoor(orders: readonly StoredOrder[], shipments: readonly StoredShipment[]): Collected[] {
  return shipments.flatMap((shipment) => {
    const order = orders.find(({ id }) => id === shipment.orderId);
    const isOwed = order && balanceDue(order) > 0 && shipment.status === 'DELIVERED';
    return isOwed && shipment.codAmount ? { order, amount: shipment.codAmount, shipment } : [];
  });
}

/**
 * Reads the journey, in which sampleShipments has redated this entry. Run before that, it would
 * give a day that does not fit the dispatch.
 */
function deliveryOf(order: StoredOrder | undefined): string | undefined {
  return order?.log.find(({ toStatus }) => toStatus === 'DELIVERED')?.changedAt;
}
