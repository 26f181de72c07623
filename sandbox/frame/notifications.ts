/*
 * Serves each user's notifications from one shared list and fills that list with samples. Every
 * record carries its recipient's email, by which the routes select, and withoutRecipient strips
 * the inner fields before a list is answered. The routes that act on one notification fetch it
 * through find, which also checks the right to it, and then change the stored object in place. The
 * samples are built from the sample orders and sheets, one row of each type for every user.
 */
import { randomUUID } from 'node:crypto';
import type { SheetStatus } from '#app/business/production/vocabularies.ts';
import { NOTIFICATION_ACTIONS, type Notification, type ProductBox } from '#app/frame/notifications/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';
import { DESIGNATED_EMPLOYEE_EMAIL, sampleUsers } from '#sandbox/users.ts';

/**
 * The two added fields serve the routes here: recipient decides whose list a record is in,
 * isEscalated whether admins see it in theirs.
 */
type SampleNotification = Notification & { recipient: string; isEscalated?: boolean };

export const notifications: Family = (on, store) => {
  const records = store.use(sampleNotifications);
  const listOf = (email: string) => records.filter(({ recipient }) => recipient === email).map(withoutRecipient);
  // Someone else's notification is refused with the same 404 as a missing one, so the answer does
  // not reveal that it exists. Admins may act on anyone's. The stored object itself is returned,
  // and callers rely on this to change it.
  const find = ({ params, user }: Call) => {
    const found = records.find(({ id }) => id === params.id);
    if (!found || (found.recipient !== user.email && user.role !== 'ADMIN')) {
      throw new Refusal(404, 'This notification is no longer there.');
    }
    return found;
  };
  const forAdmins = { roles: ['ADMIN'] };

  on('GET', '/notifications', ({ user }) => listOf(user.email));
  on('GET', '/notifications/unread-count', ({ user }) => ({
    count: listOf(user.email).filter(({ isRead }) => !isRead).length,
  }));
  on(
    'GET',
    '/notifications/admin',
    () => records.filter(({ isEscalated }) => isEscalated).map(withoutRecipient),
    forAdmins,
  );
  on('GET', '/notifications/user-view', ({ query }) => listOf(query.get('email') ?? ''), forAdmins);

  on('POST', '/notifications/:id/resolve', (call) => {
    const { actionTaken } = call.body ?? {};
    // Object.hasOwn refuses inherited names such as toString, which a plain lookup or the in
    // operator would accept. A missing action is refused here too, before the notification is
    // looked up.
    if (!Object.hasOwn(NOTIFICATION_ACTIONS, actionTaken)) throw new Refusal(400, 'Unknown action.');
    const found = find(call);
    // Keeps the first action and its time: a second resolve gets 409 instead of overwriting them.
    if (found.isResolved) throw new Refusal(409, 'Someone has already resolved this.');
    const resolvedAt = new Date().toISOString();
    Object.assign(found, { isRead: true, isResolved: true, actionTaken, resolvedAt });
  });
  on('POST', '/notifications/:id/explain', (call) => {
    const explanation = String(call.body?.explanation ?? '');
    // Trimming is only for the test. The explanation is stored as it was sent, with its outer
    // spaces.
    if (!explanation.trim()) throw new Refusal(400, ['explanation should not be empty']);
    Object.assign(find(call), { isRead: true, explanation });
  });
  on('POST', '/notifications/:id/escalate', (call) => {
    // The record stays in its recipient's list and now also passes the filter of the admin list,
    // since both read the same records.
    Object.assign(find(call), { isRead: true, isEscalated: true });
  });

  on('POST', '/notifications/ask-design/:itemId', ({ params, user }) => {
    // Any notification about the item will do, whoever received it, because it is only the source
    // of the order and product details. An item that no notification mentions therefore gets a
    // 404.
    const about = records.find(({ itemId }) => itemId === params.itemId);
    if (!about) throw new Refusal(404, 'This order item is no longer there.');
    // The copied record is spread first so that the fields after it win. Without a new id, find
    // would reach only one of the two records. Putting it at the front makes it the first in the
    // recipient's list.
    records.unshift({
      ...about,
      id: randomUUID(),
      recipient: 'sales-agent@quenvale.test',
      type: 'DESIGN_UPLOAD_REQUEST',
      title: 'Please upload the design',
      message: `${user.fullName} asks for the design of this item.`,
      isRead: false,
      isResolved: false,
      createdAt: new Date().toISOString(),
    });
  });
  on('POST', '/notifications/mark-all-read', ({ user }) => {
    // Goes through the whole list but touches only the caller's own records, even for an admin.
    for (const record of records) if (record.recipient === user.email) record.isRead = true;
  });
  on(
    'POST',
    '/notifications/auto-resolve',
    () => {
      // Both conditions must hold, so resolved notifications of other users stay in the list.
      const isCleared = (record: SampleNotification) =>
        record.isResolved && record.recipient === DESIGNATED_EMPLOYEE_EMAIL;
      // The array is emptied and refilled in place because records is the list held by the store
      // and read by the other routes. The filter runs before splice removes anything, since
      // arguments are evaluated first.
      records.splice(0, records.length, ...records.filter((record) => !isCleared(record)));
    },
    forAdmins,
  );
};

/**
 * Builds a new object, so leaving out the two fields does not take them from the stored record.
 */
function withoutRecipient({ recipient: _, isEscalated: __, ...notification }: SampleNotification): Notification {
  return notification;
}

/** Everyone has one of each type, so that every bell can be tried. They speak of what the sample orders wait for. */
export function sampleNotifications(): SampleNotification[] {
  // The hour may be a fraction, as 13.5 below. The last element can be left out for a notice that
  // is about no order or sheet, such as the one on paper stock.
  type Row = [
    type: string,
    priority: string,
    daysAgo: number,
    hour: number,
    title: string,
    message: string,
    about?: object,
  ];
  // The order numbers and lines below must exist in this sample business. If one is renamed or
  // removed there, the helpers throw and no notifications are built at all.
  const { orders, sheets } = sampleBusiness();
  const waiting = aboutOrder(orders, 'QV-2142');
  const printing = aboutItem(orders, 'QV-2133', 1);
  const withoutDesign = aboutItem(orders, 'QV-2038', 2);
  const withoutVendor = aboutItem(orders, 'QV-2127', 2);
  const atVendor = aboutItem(orders, 'QV-2127', 3);
  const late = aboutItem(orders, 'QV-2129', 3);
  const withoutSheet = aboutItem(orders, 'QV-2128', 5);
  // Takes the first sheet in this status. Unlike a missing order, a missing sheet does not throw:
  // sheetId is then undefined.
  const sheet = (status: SheetStatus) => ({ sheetId: sheets.find((candidate) => candidate.status === status)?.id });
  const rows: Row[] = [
    ['PRODUCTION_UNASSIGNED', 'URGENT', 0, 14, 'Item not assigned', 'Nobody works on this item yet.', waiting],
    [
      'INHOUSE_DESIGN_NOT_STARTED',
      'HIGH',
      0,
      13.5,
      'Design not started',
      'Printing should have begun by now.',
      printing,
    ],
    ['INHOUSE_DESIGN_MISSING', 'URGENT', 0, 13, 'Design missing', 'There is no file to print.', withoutDesign],
    ['INHOUSE_PRINTING_STUCK', 'HIGH', 0, 12.5, 'Stuck in printing', 'In printing for more than a day.', printing],
    [
      'INHOUSE_PROCESSING_STUCK',
      'NORMAL',
      0,
      11.5,
      'Stuck in processing',
      'In processing for two days.',
      withoutDesign,
    ],
    ['CLUBBING_VENDOR_NOT_ASSIGNED', 'URGENT', 0, 11, 'No vendor', 'This job work has no vendor.', withoutVendor],
    ['CLUBBING_DUE_DATE_MISSING', 'NORMAL', 0, 10, 'No due date', 'When will the vendor deliver?', atVendor],
    ['CLUBBING_FOLLOW_UP', 'NORMAL', 0, 9, 'Follow up with the vendor', 'Is the job on time?', atVendor],
    ['CLUBBING_OVERDUE', 'URGENT', 1, 18, 'Vendor is late', 'The job was due yesterday.', late],
    ['SHEET_NOT_ASSIGNED', 'HIGH', 1, 16, 'Item on no sheet', 'Put this item on a print sheet.', withoutSheet],
    [
      'SHEET_COMPLETE_STUCK',
      'HIGH',
      1,
      12,
      'Full sheet waits',
      'The sheet is full but not in printing.',
      sheet('COMPLETE'),
    ],
    [
      'SHEET_PRINTING_STUCK',
      'URGENT',
      1,
      10,
      'Sheet stuck in printing',
      'In printing for more than a day.',
      sheet('PRINTING'),
    ],
    [
      'SHEET_PROCESSING_DUE_DATE_MISSING',
      'NORMAL',
      1,
      9,
      'Sheet without due date',
      'Set a date for it.',
      sheet('PROCESSING'),
    ],
    [
      'SHEET_PROCESSING_FOLLOW_UP',
      'NORMAL',
      2,
      12,
      'Follow up on the sheet',
      'Is processing on time?',
      sheet('PROCESSING'),
    ],
    ['SHEET_PROCESSING_OVERDUE', 'HIGH', 2, 10, 'Sheet is late', 'Processing should be over.', sheet('PROCESSING')],
    [
      'DESIGN_UPLOAD_REQUEST',
      'HIGH',
      3,
      15,
      'Please upload the design',
      'Production waits for the file.',
      withoutDesign,
    ],
    ['PAPER_STOCK_LOW', 'NORMAL', 6, 11, 'Paper runs low', 'Only two reams of 300 GSM art card are left.'],
  ];
  // With 17 rows, each user gets ids from 1 to 17, the same on every build. The first five, index
  // 0 to 4, start unread. The designated employee's state is spread last so that it can override
  // isRead and isResolved; for everyone else undefined is spread, which adds nothing.
  return sampleUsers().flatMap(({ id, email }) =>
    rows.map(([type, priority, daysAgo, hour, title, message, about], index) => ({
      id: `${id}-notification-${index + 1}`,
      recipient: email,
      type,
      priority,
      title,
      message,
      ...about,
      isRead: index > 4,
      isResolved: false,
      createdAt: instant(daysAgo, hour),
      ...(email === DESIGNATED_EMPLOYEE_EMAIL ? designatedState(index) : undefined),
    })),
  );
}

/** A whole order, the first item of which is meant. */
function aboutOrder(orders: readonly StoredOrder[], orderNo: string) {
  const order = findOrder(orders, orderNo);
  const productItems = order.items.map((item) => productBox(order, item));
  // An order without items gives an empty list and an undefined itemId.
  return { orderNo, itemId: productItems[0]?.itemId, productItems };
}

/** The item of an order that stands in this line, counted from 1. */
function aboutItem(orders: readonly StoredOrder[], orderNo: string, line: number) {
  const order = findOrder(orders, orderNo);
  const item = order.items[line - 1];
  if (!item) throw new Error(`The sample order ${orderNo} has no line ${line}`);
  return { orderNo, itemId: item.id, productDetails: productBox(order, item) };
}

function findOrder(orders: readonly StoredOrder[], orderNo: string): StoredOrder {
  const order = orders.find((candidate) => candidate.orderNo === orderNo);
  if (!order) throw new Error(`There is no sample order ${orderNo}`);
  return order;
}

/**
 * Copies only the named fields, so a new field of the item reaches the notification only when it
 * is added to both lists here. The agent's name is undefined when no sample agent has the order's
 * id.
 */
function productBox({ salesAgentId }: StoredOrder, item: StoredItem): ProductBox {
  const { productName, sku, quantity, size, gsm, sides, itemProductionStage, productionNotes, artworkNotes } = item;
  return {
    itemId: item.id,
    ...{ productName, sku, quantity, size, gsm, sides, itemProductionStage, productionNotes, artworkNotes },
    salesAgentName: sampleSalesAgents().find(({ id }) => id === salesAgentId)?.fullName,
  };
}

/** Some of hers went to the admins, some are done. */
function designatedState(index: number) {
  // Of the 17 rows, index 0, 5, 10 and 15 are escalated and 4, 9 and 14 are resolved; the others
  // keep the common state. Index 4 would be unread by its position, so isRead is set again for the
  // resolved ones.
  if (index % 5 === 0) return { isEscalated: true, explanation: 'The vendor does not pick up the phone.' };
  if (index % 5 !== 4) return {};
  return { isRead: true, isResolved: true, actionTaken: 'MARKED_READY', resolvedAt: instant(0, 12) };
}
