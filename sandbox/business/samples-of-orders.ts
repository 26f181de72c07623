/*
 * Turns short plans into full sample orders. sampleOrders joins the hand-written plans with plain
 * ones, which are counted out per status and then widened by order number with lines for vendors
 * and sheets and with states for accounts and dispatch. makeOrder derives items, payments, log and
 * dispatch request from a plan, by way of makeItem, progressOf, makePayment and sampleRequest.
 * Ages are given in days before today. Ids follow from the place of a plan in the joined list, so
 * the sequence of the plans matters wherever an item is named by its id.
 */
import type { ItemProductionStage, ProductionCategory } from '#app/business/production/vocabularies.ts';
import { addDays, daysBetween, indiaToday } from '#app/foundation/text/dates.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { instant } from '#sandbox/sample-times.ts';
import { sampleUser } from '#sandbox/users.ts';
import { receivedWork } from './job-works.ts';
import { newItem, newOrder } from './new-order.ts';
import type { StoredDispatchRequest, StoredItem, StoredOrder, StoredPayment } from './records.ts';
import { AT_ACCOUNTS } from './samples-for-accounts.ts';
import { AT_DISPATCH, approvedRequest } from './samples-for-dispatch.ts';
import { earlierOrders } from './samples-of-earlier-orders.ts';
import { LINES_FOR_VENDORS, sampleJobWork } from './samples-of-job-works.ts';
import { sampleJourney } from './samples-of-journeys.ts';
import { LINES_FOR_SHEETS } from './samples-of-sheets.ts';

/** What is written down of a sample; the rest follows from it. */
export type Plan = Partial<Omit<StoredOrder, 'items' | 'payments'>> & {
  /**
   * Also decides how far the items have come, unless a line says otherwise.
   */
  status: string;
  /**
   * The order is dated to hour 10 of that day unless orderDate is given. Payments without a day of
   * their own, the journey and the dispatch request count from it too, so a changed age moves them
   * all.
   */
  daysAgo: number;
  /**
   * Becomes the id, so 3 stands for customer-3. The plans written out here use 1 to 10, and the
   * plain ones start at 11.
   */
  customer: number;
  /**
   * Empty for an imported order, whose total is written down instead.
   */
  lines: Line[];
  /** Parts of the total that were paid, and whether accounts has verified them. They came with the order, unless they say when. */
  paid?: ({ share: number; verified: boolean; daysAgo?: number } & Partial<StoredPayment>)[];
  /** What was asked for, once accounts has let all of it go. */
  request?: Partial<StoredDispatchRequest>;
};

/**
 * The product counts from 1 in the list of sample products. Other fields given here replace what
 * makeItem would derive, even the id.
 */
export type Line = Partial<StoredItem> & { product: number; quantity: number; unitPrice: number };

const RITU = sampleUser('ritu').id;
const FARHAN = sampleUser('farhan').id;
const SORELI = sampleUser('soreli').id;

/** The orders that the cost table is judged by: their costs or rates are missing, wrong or exceeded. */
const ODD_COSTS: Plan[] = [
  {
    // Without cost: one product twice, another once. Without rate: the first of them.
    orderNo: 'QV-2041',
    status: 'PENDING_APPROVAL',
    daysAgo: 11,
    customer: 1,
    salesAgentId: RITU,
    lines: [
      { product: 7, quantity: 2000, unitPrice: 3.2 },
      { product: 7, quantity: 5000, unitPrice: 2.9 },
      { product: 9, quantity: 1000, unitPrice: 4.5, offerLocked: true },
    ],
    paid: [{ share: 0.3, verified: false }],
  },
  {
    // Without rate only.
    orderNo: 'QV-2038',
    status: 'IN_PRODUCTION',
    daysAgo: 14,
    customer: 2,
    salesAgentId: SORELI,
    lines: [
      { product: 8, quantity: 5, unitPrice: 150 },
      { product: 1, quantity: 1000, unitPrice: 1, itemProductionStage: 'PROCESSING', productionCategory: 'INHOUSE' },
    ],
    paid: [{ share: 1, verified: true }],
    upsell: {
      requestedAt: instant(1, 10),
      requestedBy: 'Soreli Varnay',
      items: [
        { itemId: 'order-2-item-1', quantity: 5, unitPrice: 150 },
        { itemId: 'order-2-item-2', quantity: 1500, unitPrice: 1 },
      ],
      newItems: [],
    },
  },
  {
    // Vendors took more than predicted for the first product, less for the second.
    orderNo: 'QV-2033',
    status: 'READY_FOR_DISPATCH',
    daysAgo: 18,
    customer: 3,
    salesAgentId: FARHAN,
    lines: [
      {
        product: 6,
        quantity: 3000,
        unitPrice: 2.4,
        productionCategory: 'CLUBBING',
        jobWorks: [
          sampleJobWork(998, 1, { daysAgo: 16, received: { cost: 3600, invoice: 'OM/812' } }),
          sampleJobWork(1000, 2, { daysAgo: 12, description: 'Cutting', received: { cost: 1600, invoice: 'BC-77' } }),
        ],
      },
      {
        product: 4,
        quantity: 2000,
        unitPrice: 1.2,
        productionCategory: 'CLUBBING',
        jobWorks: [sampleJobWork(999, 1, { daysAgo: 16, received: { cost: 1100, invoice: '' } })],
      },
    ],
    paid: [{ share: 0.5, verified: true }],
  },
  {
    // Its cost slab holds the price of several cards, so the cost is far above the sale. Of today, since the profit of
    // the current month is where that shows.
    orderNo: 'QV-2027',
    status: 'PENDING_APPROVAL',
    daysAgo: 0,
    orderDate: instant(0, 8),
    customer: 4,
    lines: [{ product: 5, quantity: 100, unitPrice: 1.9 }],
    paid: [{ share: 1, verified: true }],
  },
  {
    // Complete, and sound.
    orderNo: 'QV-2019',
    status: 'DISPATCHED',
    daysAgo: 29,
    customer: 5,
    salesAgentId: RITU,
    lines: [
      { product: 1, quantity: 5000, unitPrice: 0.84 },
      { product: 2, quantity: 2000, unitPrice: 0.95 },
    ],
    paid: [{ share: 1, verified: true }],
  },
];

/** One of each kind that the order list marks or treats apart. */
const SPECIAL: Plan[] = [
  {
    orderNo: 'QV-TEST-7',
    status: 'IN_PRODUCTION',
    daysAgo: 2,
    customer: 6,
    isTest: true,
    lines: [{ product: 4, quantity: 100, unitPrice: 2.5 }],
  },
  {
    orderNo: 'QV-2090',
    status: 'PENDING_APPROVAL',
    daysAgo: 0,
    customer: 7,
    salesAgentId: RITU,
    isParcelBooking: true,
    parcelCourierCharge: 80,
    parcelPaymentType: 'COD',
    leadSource: 'OTHER',
    lines: [{ product: 8, quantity: 1, unitPrice: 0 }],
  },
  {
    orderNo: 'QV-2089',
    status: 'PENDING_APPROVAL',
    daysAgo: 1,
    customer: 8,
    salesAgentId: SORELI,
    isSample: true,
    lines: [{ product: 8, quantity: 1, unitPrice: 0, offerLocked: true }],
  },
  {
    // From the books before this system. It was entered in the first minute of a business year.
    orderNo: 'OLD-118',
    status: 'DELIVERED',
    daysAgo: daysBetween('2026-04-01', indiaToday()),
    orderDate: '2026-03-31T18:30:00.000Z',
    customer: 9,
    lines: [],
    imported: { products: ['Wedding Card', 'Window Envelope'], total: 4200 },
  },
  {
    orderNo: 'QV-2070',
    status: 'PARTIALLY_DISPATCHED',
    daysAgo: 9,
    customer: 3,
    salesAgentId: RITU,
    courierChargeQuoted: 120,
    lines: [
      { product: 1, quantity: 2000, unitPrice: 1.1, dispatchStatus: 'DISPATCHED', dispatchLocked: true },
      { product: 4, quantity: 1000, unitPrice: 1.5 },
      {
        product: 6,
        quantity: 2000,
        unitPrice: 2.6,
        // Until its press sheet takes it further.
        itemProductionStage: 'NOT_PRINTED',
        productionCategory: 'SHEET_PRODUCTION',
      },
    ],
    paid: [{ share: 0.6, verified: true }],
  },
  {
    orderNo: 'QV-2066',
    status: 'IN_PRODUCTION',
    daysAgo: 6,
    customer: 10,
    salesAgentId: SORELI,
    notes: 'Call before printing.\nThe logo must stay red.',
    cancellation: {
      requestedAt: instant(1, 9),
      requestedBy: 'Soreli Varnay',
      reason: 'The customer closed this branch',
      itemIds: null,
    },
    lines: [{ product: 2, quantity: 3000, unitPrice: 1, artworkNotes: 'Round corners' }],
    paid: [{ share: 0.2, verified: false }],
  },
  {
    orderNo: 'QV-2031',
    status: 'DRAFT',
    daysAgo: 19,
    customer: 3,
    mergedInto: 'QV-2033',
    lines: [{ product: 4, quantity: 2000, unitPrice: 1.2 }],
  },
];

/** How many plain orders stand in each status. */
const PLAIN: Record<string, number> = {
  PENDING_APPROVAL: 8,
  APPROVED: 9,
  IN_PRODUCTION: 11,
  READY_FOR_DISPATCH: 8,
  PENDING_DISPATCH_APPROVAL: 3,
  PARTIALLY_DISPATCHED: 1,
  DISPATCHED: 3,
  DELIVERED: 4,
  CANCELLED: 2,
};

/** Lines that every cost and sale rate covers. */
const PLAIN_LINES: Line[][] = [
  [{ product: 1, quantity: 1000, unitPrice: 1.15 }],
  [
    { product: 4, quantity: 1000, unitPrice: 1.6 },
    { product: 6, quantity: 2000, unitPrice: 2.7 },
  ],
  [{ product: 3, quantity: 200, unitPrice: 16 }],
  [
    { product: 2, quantity: 2000, unitPrice: 0.98 },
    { product: 1, quantity: 5000, unitPrice: 0.9 },
    { product: 4, quantity: 500, unitPrice: 2.4 },
  ],
];

/**
 * Remainders instead of chance choose the variants, so each run gives the same ones. The third
 * approved order, group 1 and index 2, has number 9: Soreli is its agent, no courier charge is
 * quoted, it takes the second set of lines, and a quarter is paid.
 */
const plainOrders = (): Plan[] =>
  Object.entries(PLAIN).flatMap(([status, count], group) =>
    Array.from({ length: count }, (_, index): Plan => {
      // Not unique: groups start 7 apart but may hold more, so the eighth order that waits for
      // approval and the first approved one both get 7. It only picks variants and is no order
      // number.
      const number = group * 7 + index;
      // All payments of these orders still wait for verification. In later statuses the first
      // payment is verified, and only the extra quarter, paid when the number is divisible by 5,
      // waits.
      const isEarly = status === 'PENDING_APPROVAL' || status === 'APPROVED';
      return {
        status,
        daysAgo: group * 2 + index,
        customer: 11 + (number % 45),
        salesAgentId: number % 3 === 0 ? SORELI : RITU,
        courierChargeQuoted: number % 4 === 0 ? 150 : null,
        notes: number % 6 === 0 ? 'Please pack flat.' : '',
        lines: PLAIN_LINES[number % PLAIN_LINES.length] ?? [],
        paid: [
          { share: number % 2 === 0 ? 0.5 : 0.25, verified: !isEarly },
          ...(number % 5 === 0 ? [{ share: 0.25, verified: false }] : []),
        ],
      };
    }),
  );

/** Three pages of orders in every status, the newest first. */
export function sampleOrders(): StoredOrder[] {
  const products = sampleProducts();
  const plain = plainOrders().map((plan, index) => {
    // The number hangs on the place among all plain orders. QV-2130 is at place 20 and in
    // production because the two statuses before that one fill places 0 to 16. Another count or
    // sequence in PLAIN would shift the orders that LINES_FOR_SHEETS and the sample shipments
    // address by number into other statuses.
    const orderNo = `QV-${2150 - index}`;
    // Later parts win. What accounts or dispatch set for a number replaces whole fields of the
    // plan.
    return {
      orderNo,
      ...plan,
      lines: [...plan.lines, ...(LINES_FOR_VENDORS[orderNo] ?? []), ...(LINES_FOR_SHEETS[orderNo] ?? [])],
      ...AT_ACCOUNTS[orderNo],
      ...AT_DISPATCH[orderNo],
    };
  });
  // Ids are given before sorting, by place in this list. The upsell of QV-2038 relies on being
  // order-2 and the letterhead on a press sheet on being in order-10, so a plan inserted before
  // them breaks those references. The dates are compared as text, which needs one common format.
  return [...ODD_COSTS, ...SPECIAL, ...plain, ...earlierOrders()]
    .map((plan, index) => makeOrder(plan, `order-${index + 1}`))
    .sort((a, b) => b.orderDate.localeCompare(a.orderDate));

  // Items come first, since the total is the sum of their lines. Payments are shares of that
  // total, and what they leave open goes into the dispatch request.
  function makeOrder(
    { daysAgo, customer, lines, paid = [], request, status, ...details }: Plan & { orderNo?: string },
    id: string,
  ): StoredOrder {
    // Ids count from 1, but the index handed on counts from 0. Index 0 marks the item that gets
    // the design file and the variations.
    const items = lines.map((line, index) => makeItem(line, status, `${id}-item-${index + 1}`, index));
    if (request) {
      // Only items without a dispatch state are approved. One that has left keeps DISPATCHED, and
      // one that has a state from its line keeps that.
      const waiting = items.filter(({ dispatchStatus }) => dispatchStatus === null);
      for (const item of waiting) Object.assign(item, { dispatchStatus: 'APPROVED', dispatchLocked: true });
    }
    // An imported order has no lines to add up: OLD-118 would come to 0 instead of 4200.
    const total = details.imported?.total ?? items.reduce((sum, { lineTotal }) => sum + lineTotal, 0);
    // Nobody pays for a sample.
    const payments = (total > 0 ? paid : []).map(
      ({ share, verified, daysAgo: paidDaysAgo = daysAgo, ...more }, index) => ({
        ...makePayment(`${id}-payment-${index + 1}`, Math.round(total * share), verified, paidDaysAgo),
        ...more,
      }),
    );
    // Unverified payments are taken off as well. An amount written out in the plan has already
    // replaced the share of the total here.
    const unpaid = payments.reduce((rest, { amount }) => rest - amount, total);
    const leaving = items.filter(({ dispatchStatus }) => dispatchStatus !== 'DISPATCHED');
    // The quoted charge counts as an advance only while nothing has left. QV-2070 quotes 120, but
    // its first item is gone, so the advance is 0.
    const courierAdvance = leaving.length < items.length ? 0 : (details.courierChargeQuoted ?? 0);
    // Computed for each order, yet handed on only if the plan has a request or the order waits for
    // dispatch approval. Values written in the plan win over the computed ones.
    const dispatchRequest = { ...sampleRequest(leaving, daysAgo, unpaid, courierAdvance), ...request };
    // Defaults stand before the details of the plan, which can replace them, such as the order
    // number and the date. Items, payments and log stand after them, so a log written in a plan is
    // dropped. With a request, dispatchRequest and approvedDispatch are given the same object.
    return newOrder(
      {
        id,
        orderNo: id,
        status,
        customerId: `customer-${customer}`,
        orderDate: instant(daysAgo, 10),
        ...details,
        items,
        payments,
        log: [...sampleJourney({ id, status, daysAgo, payments }), ...(request ? approvedRequest(id, daysAgo) : [])],
        ...((request || status === 'PENDING_DISPATCH_APPROVAL') && { dispatchRequest }),
        ...(request && { approvedDispatch: dispatchRequest }),
      },
      { fullName: 'Ritu Sharma' },
    );
  }

  // The line's own fields are spread last and win over what the status implies. That is how the
  // third item of QV-2070 stays NOT_PRINTED, although a partially dispatched order gives its items
  // READY_FOR_DISPATCH.
  function makeItem(
    { product: number, quantity, unitPrice, ...details }: Line,
    status: string,
    id: string,
    index: number,
  ): StoredItem {
    // Plans count products from 1, the array from 0. A number outside the catalogue stops the
    // samples here instead of giving an item without a product.
    const product = products[number - 1];
    if (!product) throw new Error(`There is no sample product ${number}`);
    const { sizeInches, gsm, sides } = product;
    return newItem(product, {
      id,
      quantity,
      unitPrice,
      // Orders from before the categories had details of their own lack the list.
      ...(index === 0 && product.category
        ? {
            variations: [
              { label: 'Size', value: sizeInches },
              { label: 'GSM', value: String(gsm) },
              { label: 'Sides', value: sides === 'DOUBLE_SIDE' ? 'Double' : 'Single' },
            ],
          }
        : {}),
      designFiles: index === 0 ? [{ filename: `${id}.pdf`, originalName: 'front and back.pdf', size: 248_320 }] : [],
      ...progressOf(status, index),
      cancelledAt: status === 'CANCELLED' ? instant(1, 12) : null,
      received: receivedWork(details.jobWorks ?? []),
      // What the families change must not change the next samples.
      ...structuredClone(details),
    });
  }
}

type Progress = Pick<StoredItem, 'itemProductionStage' | 'productionCategory' | 'dispatchStatus' | 'dispatchLocked'>;

/**
 * The items of an order in production take these in turn, so an order with three plain lines shows
 * all three.
 */
const IN_WORK: [ProductionCategory | null, ItemProductionStage][] = [
  ['INHOUSE', 'PRINTING'],
  [null, 'NOT_PRINTED'],
  ['INHOUSE', 'READY_FOR_DISPATCH'],
];

/** How far an item has come in an order of this status. */
function progressOf(status: string, index: number): Progress {
  // An item is locked exactly when it has a dispatch state, so callers give only the state.
  const at = (
    productionCategory: Progress['productionCategory'],
    itemProductionStage: Progress['itemProductionStage'],
    dispatchStatus: Progress['dispatchStatus'] = null,
  ): Progress => ({
    productionCategory,
    itemProductionStage,
    dispatchStatus,
    dispatchLocked: dispatchStatus !== null,
  });
  switch (status) {
    case 'IN_PRODUCTION':
      // The remainder always lies within the list, so the fallback is never taken. A fourth item
      // starts again with PRINTING.
      return at(...(IN_WORK[index % IN_WORK.length] ?? [null, 'NOT_PRINTED']));
    case 'READY_FOR_DISPATCH':
      return at('INHOUSE', 'READY_FOR_DISPATCH');
    case 'PENDING_DISPATCH_APPROVAL':
      return at('INHOUSE', 'READY_FOR_DISPATCH', 'PENDING_APPROVAL');
    case 'PARTIALLY_DISPATCHED':
      // The first item has left, and the others are ready but not yet asked for. An order with a
      // single line would count as gone altogether.
      return at('INHOUSE', 'READY_FOR_DISPATCH', index === 0 ? 'DISPATCHED' : null);
    case 'DISPATCHED':
    case 'DELIVERED':
      return at('INHOUSE', 'READY_FOR_DISPATCH', 'DISPATCHED');
    default:
      // Reached by drafts, orders that wait for approval or production, and cancelled ones.
      return at(null, 'NOT_PRINTED');
  }
}

/** What accounts has yet to let go: by courier and paid at the door, or by transport and already paid. */
function sampleRequest(
  items: StoredItem[],
  daysAgo: number,
  unpaid: number,
  courierAdvance: number,
): StoredDispatchRequest {
  // The age decides: even means a courier parcel paid at the door, odd means transport. If a plan
  // replaces isCod, the fields derived from it here stay as they are.
  const isCod = daysAgo % 2 === 0;
  const courierCharges = isCod ? 140 : 0;
  // The customer pays what is open plus the part of the charge that the advance does not cover.
  // With 575 open, an advance of 150 against a charge of 140 leaves 575, and no advance makes it
  // 715. Without the floor of 0, a larger advance would lower the sum.
  const codAmount = unpaid + Math.max(0, courierCharges - courierAdvance);
  // Submitted four days after the order, but never on a day to come: an order of 8 days ago gives
  // 4 days ago, one of 2 days ago gives today.
  return {
    itemIds: items.map(({ id }) => id),
    submittedAt: instant(Math.max(0, daysAgo - 4), 14),
    submittedBy: 'Ritu Sharma',
    courierCharges,
    courierAdvance,
    isCod,
    ...(isCod ? { codAmount } : { paymentMethod: 'UPI', paymentAccountId: 'account-upi' }),
    notes: isCod ? 'The customer is at the shop until 6 pm.' : undefined,
    dispatchType: isCod ? 'COURIER' : 'TRANSPORT',
    transportName: isCod ? 'Delhivery' : 'Sharma Roadways',
    transportChargesType: 'TOPAY',
    productPhoto: PARCEL_PHOTO,
  };
}

/** A brown box with tape. */
const PARCEL_PHOTO =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAACgAAAAoCAIAAAADnC86AAAARElEQVR42u3UMQ0AIBAEwTeHGRKMoAE96KLnK+g+mWTrm+5ir/Ha7O3qYyTAYDAYDAaDwWAwuC6cRzMABteCHQi4PnwACsiej9VfabwAAAAASUVORK5CYII=';

/**
 * The amount must be a whole number for these tests: 575 is odd and goes to cash, 1200 to the
 * bank, 750 to UPI.
 */
function makePayment(id: string, amount: number, verified: boolean, daysAgo: number): StoredPayment {
  // Odd amounts are paid at the counter, whole hundreds into the current account.
  const [method, paymentAccountId] =
    amount % 2 === 1
      ? ['CASH', 'account-cash']
      : amount % 100 === 0
        ? ['BANK_TRANSFER', 'account-bank']
        : ['UPI', 'account-upi'];
  // The reference runs the digits of the id together, so order-14-payment-1 gives 141 and thus
  // UTR400141. Entry at hour 11 and verification at hour 15 come after the default hour of the
  // order, 10.
  return {
    id,
    amount,
    method,
    paymentAccountId,
    referenceNumber: method === 'CASH' ? null : `UTR${400_000 + Number(id.replace(/\D/g, ''))}`,
    notes: null,
    paymentDate: addDays(indiaToday(), -daysAgo),
    verificationStatus: verified ? 'VERIFIED' : 'PENDING_VERIFICATION',
    createdAt: instant(daysAgo, 11),
    ...(verified ? { verifiedBy: 'Joseph Dsouza', verifiedAt: instant(daysAgo, 15) } : {}),
  };
}
