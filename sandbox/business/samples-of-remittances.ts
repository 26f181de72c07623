import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { instant } from '#sandbox/sample-times.ts';
import { balanceDue, round } from './business.ts';
import type {
  StoredCustomer,
  StoredOrder,
  StoredRemittance,
  StoredRemittanceSession,
  StoredShipment,
} from './records.ts';

const MATCHED_ROWS = 230;

/** The orders that one parcel pays off; the others come in many parcels, and each brings a share. */
const PAID_AT_ONCE = 25;

const APPROVED = ['IN_PRODUCTION', 'READY_FOR_DISPATCH', 'PARTIALLY_DISPATCHED', 'DISPATCHED', 'DELIVERED', 'APPROVED'];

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
    rowsFound: 240,
    rowsDuplicate: 4,
    importedBy: 'Joseph Dsouza',
  },
  {
    id: 'remittance-1',
    createdAt: instant(9, 12),
    channel: 'FSHIP_B2C',
    remittanceDateFrom: addDays(indiaToday(), -10),
    remittanceDateTo: addDays(indiaToday(), -10),
    fileName: 'codInvoice.csv',
    deliveredFileName: null,
    rowsFound: 4,
    rowsDuplicate: 0,
    importedBy: 'Joseph Dsouza',
  },
];

export function sampleRemittances(
  orders: readonly StoredOrder[],
  customers: readonly StoredCustomer[],
  shipments: readonly StoredShipment[],
): StoredRemittance[] {
  let number = 0;
  const rowOf = (order: StoredOrder | undefined, amount: number, details: Partial<StoredRemittance>) => {
    const customer = customers.find(({ id }) => id === order?.customerId);
    const shipment = shipments.find(({ orderId, awbNumber }) => awbNumber && orderId === order?.id);
    const row: StoredRemittance = {
      id: `remittance-row-${++number}`,
      sessionId: 'remittance-2',
      status: 'MATCHED',
      awbNumber: `COD${88_001_000 + number}`,
      channelOrderId: `CH-${5000 + number}`,
      receiverName: customer?.businessName ?? null,
      receiverMobile: customer?.phone ?? null,
      mobileMismatch: false,
      pickupDate: instant(12, 16),
      deliveryDate: instant(9, 13),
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

  const owing = orders.filter((order) => APPROVED.includes(order.status) && !order.isTest && balanceDue(order) > 0);
  const inParts = owing.slice(PAID_AT_ONCE);
  const matched = [
    ...owing.slice(0, PAID_AT_ONCE).map((order) => rowOf(order, balanceDue(order), {})),
    ...inParts.flatMap((order, index) => {
      const rows = MATCHED_ROWS - PAID_AT_ONCE;
      const count = Math.floor((rows + index) / inParts.length);
      return sharesOf(balanceDue(order), count).map((share) => rowOf(order, share, {}));
    }),
  ];

  const waiting = { status: 'NEEDS_REVIEW', matchMethod: null } as const;
  const [first, second, third] = owing;
  const paid = orders.find(({ orderNo }) => orderNo === 'QV-2104');
  return [
    rowOf(first, 450, {
      ...waiting,
      matchMethod: 'PHONE_SUGGESTED',
      mobileMismatch: true,
      receiverMobile: '9000011111',
      reviewNote: 'The mobile in the report is not the customer’s.',
    }),
    rowOf(second, 1250, {
      ...waiting,
      matchMethod: 'MOBILE_AMBIGUOUS',
      orderId: null,
      reviewNote: 'Several orders of this mobile are open.',
    }),
    rowOf(undefined, 780, { ...waiting, reviewNote: 'The delivered-orders report lacks this AWB.' }),
    rowOf(undefined, 320.5, { ...waiting, channelOrderId: null }),
    rowOf(third, 640, { ...waiting, matchMethod: 'PHONE_SUGGESTED', deliveryDate: null }),
    ...matched,
    rowOf(undefined, 150, { status: 'REJECTED', matchMethod: null, reviewNote: 'Duplicate of an earlier parcel' }),
    ...(paid?.payments ?? []).map(({ id, amount }) =>
      rowOf(paid, amount, {
        sessionId: 'remittance-1',
        status: 'POSTED',
        paymentId: id,
        postedBy: 'Joseph Dsouza',
        pickupDate: instant(20, 16),
        deliveryDate: instant(16, 13),
      }),
    ),
    ...['', 'The customer cancelled this order'].map((reviewNote) =>
      rowOf(undefined, 99, { sessionId: 'remittance-1', status: 'REJECTED', matchMethod: null, reviewNote }),
    ),
    rowOf(undefined, 410, { sessionId: 'remittance-1', ...waiting }),
  ];
}

/** Whole rupees, and the rest in the last share. */
function sharesOf(amount: number, count: number): number[] {
  const share = Math.floor(amount / count);
  return Array.from({ length: count }, (_, index) => (index < count - 1 ? share : round(amount - share * (count - 1))));
}
