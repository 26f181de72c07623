/*
 * Takes what couriers report as collected at the door from a CSV to a booked payment. An import
 * makes a row of each line not known before and looks for its order; rows without one wait for
 * review, where they are matched by hand or rejected. Posting books the payment for a matched row.
 * A report of delivered orders, given with the import or attached later, adds receivers and can
 * match more waiting rows. Rows point to their import by `sessionId`, and the status counts of an
 * import are worked out from them on request.
 */
import { randomUUID } from 'node:crypto';
import {
  type DeliveredAttachResult,
  REMITTANCE_MATCH_STATUSES,
  REMITTANCE_SOURCES,
  type RemittanceImportResult,
  type RemittanceMatchStatus,
  type RemittanceOrderHit,
  type RemittanceSession,
  type RemittanceSummary,
} from '#app/dispatch/remittance/records.ts';
import { parseCsv } from '#app/foundation/text/csv.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue, customerOf, findOrder } from '#sandbox/business/orders.ts';
import type { Business, StoredOrder, StoredRemittance, StoredRemittanceSession } from '#sandbox/business/records.ts';
import { bookPayment } from '#sandbox/orders/payments.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { readFile } from './delivered-report.ts';
import { codForCourier, orderOf, showRemittance } from './show-remittance.ts';

/**
 * What couriers collected at the door, and the receipts that are made of it. A report is a CSV with AWB, order number,
 * collected amount, paid amount, pickup and delivery, under a heading; a report of delivered orders has AWB, receiver,
 * mobile and order number.
 */
export const remittances: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('GET', '/remittance/sessions', () => business.remittanceSessions.map(showSession), ACCOUNTS_STAFF);

  on(
    'GET',
    '/remittance/summary',
    ({ query }): RemittanceSummary => {
      // Without a session the summary covers the rows of every import.
      const rows = rowsOf(query.get('sessionId'));
      return {
        byStatus: Object.keys(REMITTANCE_MATCH_STATUSES)
          .map((matchStatus) => ({ matchStatus, _count: countOf(rows, matchStatus) }))
          .filter(({ _count }) => _count > 0),
      };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/remittance/records',
    ({ query }) => {
      // Pages count from 1: page 2 with a limit of 50 shows rows 51 to 100. The total below is
      // taken before the cut.
      const page = Number(query.get('page') ?? 1);
      const limit = Number(query.get('limit') ?? 50);
      // An empty search is part of any text, so it filters nothing out.
      const search = query.get('search')?.toLowerCase() ?? '';
      const found = rowsOf(query.get('sessionId'))
        .filter(({ status }) => status === query.get('matchStatus'))
        .filter((row) => searchedTexts(business, row).some((text) => text?.toLowerCase().includes(search)));
      return {
        data: found.slice((page - 1) * limit, page * limit).map((row) => showRemittance(business, row)),
        total: found.length,
      };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'GET',
    '/remittance/order-search',
    ({ query }) => {
      const search = query.get('q')?.toLowerCase() ?? '';
      // Orders are turned into hits before filtering, because the search also covers the
      // customer's name and phone, which the order itself doesn't supply here. At most 20 are
      // sent.
      return business.orders.map(showHit).filter(isFound).slice(0, 20);

      function isFound({ orderNumber, customerName, customerPhone }: RemittanceOrderHit): boolean {
        return [orderNumber, customerName, customerPhone].some((text) => text?.toLowerCase().includes(search));
      }
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/remittance/records/:id/match',
    ({ params, body }) => {
      const row = findRow(params.id, 'NEEDS_REVIEW');
      const { id } = findOrder(business, body?.orderId);
      // Choosing the order that the row already points to keeps the method that found it. Any
      // other order makes the match a manual one.
      Object.assign(row, {
        status: 'MATCHED',
        matchMethod: row.orderId === id ? row.matchMethod : 'MANUAL',
        orderId: id,
        reviewNote: null,
      });
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/remittance/records/:id/reject',
    ({ params, body }) => {
      const row = findRow(params.id, 'NEEDS_REVIEW');
      // A rejected row stays in the list, so its AWB counts as known and a later import skips it.
      // An empty note is stored as null.
      Object.assign(row, { status: 'REJECTED', reviewNote: String(body?.note ?? '') || null });
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/remittance/records/:id/post',
    ({ params, body, user }) => {
      // Only a matched row can be posted, and posting ends that status. A second call is refused
      // and can't book the payment twice.
      const row = findRow(params.id, 'MATCHED');
      // Without an amount in the request the reported one is booked. A row whose amount could not
      // be read holds 0 and is refused below until somebody gives one.
      const amount = body?.amount ?? row.collectableAmount;
      if (typeof amount !== 'number' || !(amount > 0)) throw new Refusal(400, 'The receipt amount must be above 0.');
      const order = findOrder(business, row.orderId);
      // The courier's part can't exceed the receipt: if 620 is meant for the courier and 500 came
      // in, all 500 go to it.
      const forCourier = Math.min(amount, codForCourier(business, order, row));
      const details = { method: 'BANK_TRANSFER', paymentAccountId: 'account-cod', referenceNumber: row.awbNumber };
      // Booked before the row changes, because the row needs the id of the payment.
      const payment = bookPayment(order, { amount, forCourier, ...details }, user);
      Object.assign(row, { status: 'POSTED', paymentId: payment.id, postedBy: user.fullName });
    },
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/remittance/import',
    async ({ form, user }): Promise<RemittanceImportResult> => {
      const channel = String(form?.get('source') ?? '');
      // Looks at the object's own keys, so an inherited name such as "toString" doesn't pass as a
      // courier.
      if (!Object.hasOwn(REMITTANCE_SOURCES, channel)) throw new Refusal(400, 'Choose the courier.');
      const [heading, ...lines] = parseCsv(await readFile(form, 'remittanceFile'));
      if (!heading?.[0]?.startsWith('AWB')) throw new Refusal(400, 'This is no remittance report.');
      const deliveredFile = form?.get('deliveredOrdersFile');
      // Both files are read and checked before anything is stored. If the second one is refused,
      // no half import remains.
      const receivers = deliveredFile ? await readReceivers(form) : new Map<string, Receiver>();

      // Known are the AWBs of all earlier imports, whatever became of their rows. Importing a file
      // again therefore adds a session, but no rows.
      const known = new Set(business.remittances.map(({ awbNumber }) => awbNumber));
      const fresh = lines.filter(([awb = '']) => !known.has(awb));
      const session: StoredRemittanceSession = {
        id: randomUUID(),
        createdAt: new Date().toISOString(),
        channel,
        remittanceDateFrom: null,
        remittanceDateTo: null,
        fileName: nameOf(form?.get('remittanceFile')) ?? '',
        deliveredFileName: nameOf(deliveredFile),
        rowsFound: lines.length,
        rowsDuplicate: lines.length - fresh.length,
        importedBy: user.fullName,
      };
      // Runs while the list holds earlier rows only. After the new rows are added, this count
      // would mix both.
      const retroactivelyMatched = nameReceivers(business.remittances, receivers);
      const rows = fresh.map((line) => readRow(line, session.id));
      // Has to come before the counts below, so that rows matched by their receiver are reported
      // as matched.
      nameReceivers(rows, receivers);
      // New rows and sessions go to the front, so lists show the latest import first.
      business.remittances.unshift(...rows);
      business.remittanceSessions.unshift(session);
      return {
        sessionId: session.id,
        totalInFile: lines.length,
        matched: countOf(rows, 'MATCHED'),
        needsReview: countOf(rows, 'NEEDS_REVIEW'),
        duplicate: session.rowsDuplicate,
        retroactivelyMatched,
      };
    },
    ACCOUNTS_STAFF,
  );

  on('POST', '/remittance/attach-delivered', ({ form }) => attach(form, business.remittances), ACCOUNTS_STAFF);
  on(
    'POST',
    '/remittance/sessions/:id/attach-delivered',
    async ({ params, form }) => {
      const session = business.remittanceSessions.find(({ id }) => id === params.id);
      if (!session) throw new Refusal(404, 'This import no longer exists.');
      const result = await attach(form, rowsOf(session.id));
      // Set after the file was read, so a refused file leaves the former name in place.
      session.deliveredFileName = nameOf(form?.get('deliveredOrdersFile'));
      return result;
    },
    ACCOUNTS_STAFF,
  );

  function rowsOf(sessionId: string | null): StoredRemittance[] {
    return business.remittances.filter((row) => !sessionId || row.sessionId === sessionId);
  }

  function findRow(id: unknown, status: RemittanceMatchStatus): StoredRemittance {
    const row = business.remittances.find((candidate) => candidate.id === id);
    if (!row) throw new Refusal(404, 'This row no longer exists.');
    // Guards the order of steps: review first, then posting. The message names the status that the
    // row has now.
    if (row.status !== status) {
      throw new Refusal(409, `This row is already under "${REMITTANCE_MATCH_STATUSES[row.status].label}".`);
    }
    return row;
  }

  function showSession({ importedBy, ...session }: StoredRemittanceSession): RemittanceSession {
    const rows = rowsOf(session.id);
    return {
      ...session,
      rowsMatched: countOf(rows, 'MATCHED'),
      rowsNeedReview: countOf(rows, 'NEEDS_REVIEW'),
      rowsPosted: countOf(rows, 'POSTED'),
      importedBy: { fullName: importedBy },
    };
  }

  function showHit(order: StoredOrder): RemittanceOrderHit {
    const { businessName, phone } = customerOf(business, order);
    // Nothing left to pay counts as paid, even without a payment. With 300 still due, one earlier
    // payment makes it partial and none makes it unpaid.
    const due = balanceDue(order);
    return {
      id: order.id,
      orderNumber: order.orderNo,
      customerName: businessName,
      customerPhone: phone,
      balanceDue: due,
      paymentStatus: due <= 0 ? 'PAID' : order.payments.length > 0 ? 'PARTIAL' : 'UNPAID',
    };
  }

  function readRow([awb = '', orderNo, collected, paid, pickup, delivery]: string[], sessionId: string) {
    // A row starts in review without an order, and stays so if nothing below finds one. Amounts
    // that can't be read become 0.
    const row: StoredRemittance = {
      id: randomUUID(),
      sessionId,
      status: 'NEEDS_REVIEW',
      awbNumber: awb,
      channelOrderId: orderNo || null,
      mobileMismatch: false,
      pickupDate: pickup || null,
      deliveryDate: delivery || null,
      collectableAmount: Number(collected) || 0,
      netPayableAmount: Number(paid) || 0,
      matchMethod: null,
      orderId: null,
      paymentId: null,
      postedBy: null,
    };
    const shipment = business.shipments.find(({ awbNumber }) => awbNumber === awb);
    const order = business.orders.find((candidate) => candidate.orderNo === orderNo);
    // The order number in the report outranks the AWB. The shipment's order is used only if no
    // order has that number.
    if (order) Object.assign(row, { status: 'MATCHED', matchMethod: 'ORDER_NUMBER', orderId: order.id });
    else if (shipment)
      Object.assign(row, { status: 'MATCHED', matchMethod: 'SHIPMENT_AWB', orderId: shipment.orderId });
    return row;
  }

  async function attach(form: FormData | null, rows: StoredRemittance[]): Promise<DeliveredAttachResult> {
    const receivers = await readReceivers(form);
    const waiting = rows.filter(({ status }) => status === 'NEEDS_REVIEW');
    // These fields are computed from top to bottom, and the order matters: `nameReceivers` changes
    // the rows in `waiting`, and the next count sees it. With 10 waiting and 4 newly matched, 6
    // still need review.
    return {
      deliveredRowsParsed: receivers.size,
      newlyMatched: nameReceivers(waiting, receivers),
      stillNeedsReview: countOf(waiting, 'NEEDS_REVIEW'),
      notInDeliveredFile: waiting.filter(({ awbNumber }) => !receivers.has(awbNumber)).length,
    };
  }

  /** Writes the receivers into rows that lack them, and tells how many of these rows now have an order. */
  function nameReceivers(rows: StoredRemittance[], receivers: ReadonlyMap<string, Receiver>): number {
    let matched = 0;
    for (const row of rows) {
      const receiver = receivers.get(row.awbNumber);
      // A row that has a mobile keeps its receiver, so a later report doesn't overwrite it.
      if (!receiver || row.receiverMobile) continue;
      Object.assign(row, { receiverName: receiver.name, receiverMobile: receiver.mobile });
      // Either sign is enough, so a customer with several orders under one phone gives several
      // hits, even if the order number fits just one.
      const orders = business.orders.filter(
        (order) => order.orderNo === receiver.orderNo || customerOf(business, order).phone === receiver.mobile,
      );
      const [only] = orders;
      // Receivers are written into rows of any status, but a row that is matched, posted or
      // rejected keeps its status and order.
      if (row.status !== 'NEEDS_REVIEW' || !only) continue;
      // The row stays in review. The method tells the reviewer that the receiver fits more than
      // one order.
      if (orders.length > 1) Object.assign(row, { matchMethod: 'MOBILE_AMBIGUOUS' });
      else {
        Object.assign(row, { status: 'MATCHED', matchMethod: 'MOBILE', orderId: only.id, reviewNote: null });
        matched++;
      }
    }
    return matched;
  }
};

type Receiver = { name: string; mobile: string; orderNo: string };

/** By AWB. */
async function readReceivers(form: FormData | null): Promise<Map<string, Receiver>> {
  const [heading, ...lines] = parseCsv(await readFile(form, 'deliveredOrdersFile'));
  if (!heading?.[0]?.startsWith('AWB')) throw new Refusal(400, 'This is no report of delivered orders.');
  // The last line of an AWB wins, so the size of this map, which the desk sees as the rows parsed,
  // counts different AWBs. Missing cells become empty texts.
  return new Map(lines.map(([awb = '', name = '', mobile = '', orderNo = '']) => [awb, { name, mobile, orderNo }]));
}

function nameOf(file: unknown): string | null {
  // A form gives null for a missing field and text for a plain one, and neither has a file name.
  return file instanceof File ? file.name : null;
}

function countOf(rows: readonly StoredRemittance[], status: string): number {
  return rows.filter((row) => row.status === status).length;
}

function searchedTexts(business: Business, row: StoredRemittance) {
  // A row in review may have no order yet. Its order number and customer are then undefined, and
  // the search passes over them.
  const order = orderOf(business, row);
  return [
    row.awbNumber,
    row.receiverMobile,
    row.receiverName,
    order?.orderNo,
    order && customerOf(business, order).businessName,
  ];
}
