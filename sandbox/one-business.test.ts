/*
 * Checks over HTTP that the desks of the product agree with one another: what is entered through
 * one path is read back through others, and the sums are compared. One sandbox serves the whole
 * run and is reset before each test. Requests go through ask, while findOrder and sandbox.use
 * reach the stored records themselves, so a test can set up a state directly and see what a
 * request has changed. Where the samples already hold money, a test reads a figure before and
 * after and compares the difference. Helpers such as createOrder, handIn and collect take an order
 * through the steps that several tests share.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import type { AccountsSummary } from '#app/accounts/desk/billing-gst/records.ts';
import type { CommissionSheet } from '#app/accounts/desk/commission/records.ts';
import type { CustomerOutstanding } from '#app/accounts/desk/customer-outstanding/records.ts';
import type { PendingDispatchOrder } from '#app/accounts/desk/dispatch-approval/records.ts';
import type { ExpenseTrackerSummary } from '#app/accounts/desk/expense-tracker/records.ts';
import type { PendingApprovalOrder } from '#app/accounts/desk/order-approval/records.ts';
import type { StatementSummary } from '#app/billing/bank-statement/records.ts';
import type { GstSummary } from '#app/billing/page/gst-summary/records.ts';
import type { PartyBalance } from '#app/billing/page/parties/records.ts';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { CreateOrderRequest, NewOrderItem } from '#app/business/orders/new-order.ts';
import type { OrderItem, OrderListRow } from '#app/business/orders/orders.ts';
import type { CourierBookingResult } from '#app/business/parcels/bookings.ts';
import type { ProfitabilityReport } from '#app/catalog/cost-table/profit/records.ts';
import type { AgentProfitReport, DashboardSummary } from '#app/dashboards/dashboard/records.ts';
import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import type { Shipment } from '#app/dispatch/records/shipments.ts';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import type { ListedCustomer } from '#app/orders/customer-directory/records.ts';
import { changeLine, type EditedLine, editBody, openOrder } from '#app/orders/edit/edited-order.ts';
import { type OrderDetail, readOrderDetail } from '#app/orders/edit/records.ts';
import { batchSums } from '#app/orders/list/dispatch/batch.ts';
import type { SalaryBreakdown } from '#app/people/employees/records.ts';
import type { VerifiedCommissionSheet } from '#app/people/salary/records.ts';
import { sampleEstimates } from './billing/estimates.ts';
import { sampleBusiness } from './business/business.ts';
import type { StoredItem, StoredOrder } from './business/records.ts';
import { CURRENT_ACCOUNT_NUMBER } from './business/samples-of-accounts.ts';
import { lastMonth } from './sample-times.ts';
import { Sandbox } from './sandbox.ts';
import { issueToken } from './tokens.ts';
import { sampleUser } from './users.ts';

/** What one desk enters and another one reads, asked as the product asks it. */

const sandbox = new Sandbox();
/**
 * Known once the sandbox listens. Port 0 leaves the choice of a free port to the system, so the
 * address cannot be written down beforehand.
 */
let address = '';

beforeAll(async () => {
  address = await sandbox.listen(0);
});
// Tests change stored orders, points and bank lines, and even empty whole lists. Without the
// reset, the result of a test would depend on those that ran before it.
beforeEach(() => sandbox.reset());
afterAll(() => sandbox.close());

/** Asks as the owner, who may do everything. */
async function ask<Answer>(method: string, path: string, body?: object): Promise<Answer> {
  // A form is passed on untouched, because fetch then writes the content type with the boundary
  // between its parts. Other bodies go out as JSON, also an empty object, and a request without a
  // body sends none.
  const response = await fetch(address + path, {
    method,
    headers: { Authorization: `Bearer ${issueToken(sampleUser('ivander'))}` },
    ...(body && { body: body instanceof FormData ? body : JSON.stringify(body) }),
  });
  // Read before the status is looked at, since a refusal carries its message in the JSON as well.
  // An answer that is not JSON therefore fails here.
  const answer = await response.json();
  // Makes a refused request fail the test with the server's own words, which the sign-in test at
  // the end compares.
  if (!response.ok) throw new Error(answer.message);
  return answer;
}

/**
 * Gives the stored order and not a copy from an answer, so writing to it changes what the desks
 * read next. The cast hides an order that was not found: the test then fails where it first uses
 * it.
 */
const findOrder = (isWanted: (order: StoredOrder) => boolean) =>
  sandbox.use(sampleBusiness).orders.find(isWanted) as StoredOrder;

/**
 * Costs 2 a piece, so 500 make 1000 and 1000 make 2000, which is where most sums below come from.
 * The shape tells two stickers apart. The foil and the offer code are there to show whether an
 * edit loses them.
 */
const sticker = (quantity: number, shape: string): NewOrderItem => ({
  productId: 'product-1',
  quantity,
  unitPrice: 2,
  productionNotes: 'Size: 3*2, GSM: 0, Sides: SINGLE_SIDE',
  customFields: {
    variations: [
      { label: 'Size', value: '3*2' },
      { label: 'Sides', value: 'Single' },
      { label: 'Shape', value: shape },
    ],
    foil: 'Gold',
  },
  offerCodeId: 'code-proof',
});

async function createOrder(request: Partial<CreateOrderRequest>): Promise<StoredOrder> {
  const customer = { name: 'Sharma Sweets', phone: '9820012345' };
  // The request is spread last, so a test can replace the customer or the items. The answer is
  // just the id, and the order is then taken from the store.
  const id = await ask<string>('POST', '/orders', { customer, leadSource: 'WALK_IN', items: [], ...request });
  return findOrder((order) => order.id === id);
}

/** Corrects an order as its page does. */
async function editLines({ id }: StoredOrder, change: (lines: EditedLine[]) => EditedLine[]): Promise<void> {
  // Goes the whole way of the page: reads the detail, opens it as an edited order, changes the
  // lines and sends the body made from them. A line that change leaves out is removed from the
  // order.
  const edited = openOrder(readOrderDetail(await ask<OrderDetail>('GET', `/orders/${id}/detail`)));
  await ask('PATCH', `/orders/${id}/edit`, editBody({ ...edited, lines: change(edited.lines) }));
}

// Guards against matching lines to items by position. Once the first of two lines is gone, the
// second must still find its own shape, foil and offer code.
test('an edit leaves what it knows nothing of to the item that it belongs to', async () => {
  const order = await createOrder({ items: [sticker(500, 'Heart'), sticker(1000, 'Star')] });
  // Joins the values of the variations in their order, as in "3*2,Single,Heart". The new GSM of
  // 130 is expected as a fourth value at the end.
  const details = ({ variations }: StoredItem) => variations?.map(({ value }) => value).join();

  await editLines(order, ([heart, star]) => [
    changeLine(heart as EditedLine, { quantity: 600, gsm: 130 }),
    star as EditedLine,
  ]);
  expect(order.items.map(details)).toEqual(['3*2,Single,Heart,130', '3*2,Single,Star']);
  // Drops the heart, which moves the star to the first place. It must not take over the shape of
  // the heart.
  await editLines(order, (lines) => lines.slice(1));
  expect(order.items.map(details)).toEqual(['3*2,Single,Star']);
  const [star] = order.items as [StoredItem];
  const own = { offerCodeId: 'code-proof', customFields: { foil: 'Gold' } };
  expect(star).toMatchObject(own);

  // The correction of a single item, a second way to edit it. A new size or side replaces that
  // value and leaves the shape alone, and DOUBLE_SIDE has to read "Double" among the variations.
  const correct = (change: object) => ask('PATCH', `/orders/items/${star.id}/superadmin-edit`, change);
  await correct({ size: '4*4', sides: 'DOUBLE_SIDE' });
  expect(details(star)).toBe('4*4,Double,Star');
  expect(star).toMatchObject(own);
  // Another product is another thing to make, so the variations, the offer code and the custom
  // fields of the old one have to go.
  await correct({ productId: 'product-4' });
  expect(star).toMatchObject({ variations: undefined, offerCodeId: null, customFields: {} });
});

test('points that pay for an order make it cheaper at every desk, and come back when it is called off', async () => {
  const points = async () => (await ask<{ points: number }>('GET', '/loyalty/wallet/9820012345')).points;
  // The wallet of this customer may hold any number of points, so the test counts from what was
  // there.
  const before = await points();
  const order = await createOrder({
    items: [sticker(500, 'Heart'), sticker(1000, 'Star')],
    requestedLoyaltyRedemption: 1100,
  });
  expect(await points()).toBe(before - 1100);
  const readRow = async () => {
    const { data } = await ask<{ data: OrderListRow[] }>('GET', `/orders?search=${order.orderNo}`);
    return data[0] as OrderListRow;
  };
  // The stickers cost 1000 and 2000, and 1100 points bring the 3000 down to 1900.
  expect(await readRow()).toMatchObject({ totalAmount: 1900, balanceDue: 1900 });

  // Parcel after parcel, the courier collects as much as is owed.
  const suggestCod = async (id: string | undefined) => {
    // Reads the row and the items anew at each call, because the suggestion changes once the first
    // parcel has left.
    const items = await ask<OrderItem[]>('GET', `/orders/${order.id}/items`);
    const batch = { orders: [await readRow()], orderIds: [order.id] };
    const chosen = items.filter((item) => item.id === id);
    return batchSums(batch, chosen, { dispatchType: 'COURIER', courierCharges: '0' }).suggestedCod;
  };
  const [heart, star] = order.items as [StoredItem, StoredItem];
  // The heart costs 1000 and the 1100 points cover it, so there is nothing to collect. The 100
  // points left over lower the star from 2000 to 1900.
  expect(await suggestCod(heart.id)).toBe(0);
  // Written straight into the store to stand for a parcel that has left, without going through the
  // desks.
  heart.dispatchStatus = 'DISPATCHED';
  expect(await suggestCod(star.id)).toBe(1900);

  // A smaller order gives back what it has no use for.
  await editLines(order, ([line]) => [changeLine(line as EditedLine, { quantity: 300 })]);
  expect(await readRow()).toMatchObject({ totalAmount: 0, balanceDue: 0 });
  // The order is now 300 pieces for 600, so 600 points are enough. The other 500 of the 1100 go
  // back to the wallet, and the rejection below returns the rest.
  expect(await points()).toBe(before - 600);

  await ask('PATCH', `/accounts/${order.id}/reject`, { reason: 'Ordered twice' });
  expect(await points()).toBe(before);
});

// The sale counts as 3000 less 1100 points, which is 1900. The commission is then checked against
// the rate in the row itself, so the test does not depend on what that rate is.
test('an agent earns his commission on what the customer pays, and nothing on what points have paid', async () => {
  const agent = sampleUser('ritu');
  // ofLastMonth is defined further down as a constant. That works because this function is called
  // when the test runs, after the whole module has been read.
  const readSheet = () =>
    ask<CommissionSheet>('GET', `/cost-table/sales-agents/${agent.id}/commission?${ofLastMonth()}`);
  const before = await readSheet();
  const order = await createOrder({ items: [sticker(1500, 'Heart')], requestedLoyaltyRedemption: 1100 });
  // Sets the agent, the approval and a date in the middle of last month directly, so that the
  // order falls into the sheet that is asked for.
  Object.assign(order, { salesAgentId: agent.id, status: 'APPROVED', orderDate: `${lastMonth()}-15T06:30:00.000Z` });
  const { saleTotal, rows } = await readSheet();
  expect(saleTotal).toBeCloseTo(before.saleTotal + 1900);
  const row = rows.find(({ orderItemId }) => orderItemId === order.items[0]?.id);
  expect(row?.calculatedCommissionAmt).toBeCloseTo((1900 * (row?.commissionPct ?? 0)) / 100);
});

test('an order that was paid in the shop waits at accounts with its money, address and costs', async () => {
  // One product for each line of the shop's order. The last line is left without a product, and
  // the order must still get through.
  const products = ['product-4', 'product-6', ''];
  const lines = products.map((productId) => ({ productId, size: '', gsm: '', paper: '', sides: '', remember: false }));
  const customer = { mode: 'existing', customerId: 'customer-1' };
  await ask('POST', '/shopify/inbox/orders/shop-order-1/approve', { customer, lines, salesAgentId: null, note: null });
  // Takes the first order in the list, so the one just approved from the shop has to stand at the
  // top.
  const [waiting] = (await ask('GET', '/accounts/pending')) as [PendingApprovalOrder];
  expect(waiting).toMatchObject({
    balanceDue: 0,
    hasPendingPayments: false,
    customerAddress: '10, Market Road, Near City Mall, Pune, Maharashtra, 411001',
  });
  await ask('PATCH', `/accounts/${waiting.id}/approve`, {});
  // The approval at accounts must also show on the shop order from which this one was made.
  expect(await ask('GET', '/shopify/inbox/orders/shop-order-1')).toMatchObject({
    erpOrder: { orderNumber: waiting.orderNo, status: 'APPROVED' },
  });
});

test('the money of a cancelled order is the same in its invoice, the ledger of its customer and the books', async () => {
  const order = findOrder(({ orderNo }) => orderNo === 'QV-2102');
  const invoices = await ask<Invoice[]>('GET', '/billing/invoices?search=27/2102');
  // Nothing is sold any more, but the customer has paid 1750, so the invoice owes him that much
  // and its balance is negative.
  expect(invoices).toMatchObject([{ totalAmount: 0, balanceAmount: -1750 }]);

  // Besides giving the customer's balance, it checks at each call that the balances of the parties
  // add up to what the accounts summary calls receivable.
  const readBalance = async () => {
    const parties = await ask<PartyBalance[]>('GET', '/billing/parties');
    const { sales } = await ask<AccountsSummary>('GET', '/accounts/summary');
    expect(sales.receivable).toBeCloseTo(parties.reduce((total, { balanceDue }) => total + balanceDue, 0));
    return parties.find(({ customerId }) => customerId === order.customerId)?.balanceDue ?? 0;
  };
  const balance = await readBalance();
  // A test order counts nowhere. Its balance of -1750 drops out, so the customer's balance goes up
  // by 1750.
  order.isTest = true;
  expect(await readBalance()).toBe(balance + 1750);
});

// Takes 500 in for a cancelled order and pays 200 to a vendor, so the month must gain 500 in, 200
// out and 300 net over what it had before.
test('cash counts in the month in which it changed hands, also for an order that was cancelled', async () => {
  const readCash = async () => (await ask<DashboardSummary>('GET', '/dashboard/summary')).cashflow?.thisMonth;
  const before = await readCash();
  const { id } = findOrder(({ status }) => status === 'CANCELLED');
  const cash = { method: 'CASH', paymentAccountId: 'account-cash' };
  await ask('POST', `/orders/${id}/payments`, { ...cash, amount: 500 });
  await ask('POST', '/accounts/vendor-payments', { ...cash, amount: 200, vendorId: 'vendor-1' });
  expect(await readCash()).toMatchObject({
    cashModeIn: (before?.cashModeIn ?? 0) + 500,
    cashModeOut: (before?.cashModeOut ?? 0) + 200,
    net: (before?.net ?? 0) + 300,
  });
});

/** An order of two items that are ready, and whose courier was paid ₹80.50 in advance. */
async function createReadyOrder(): Promise<StoredOrder> {
  // The items cost 1000 and 2000. The 80.50 for the courier is money beside the 3000 and must not
  // lower what is owed for the goods.
  const items = [sticker(500, 'Heart'), sticker(1000, 'Star')];
  const order = await createOrder({ items, advanceCourierCharge: 80.5 });
  // Set in the store, since taking the items through production is not what these tests are about.
  for (const item of order.items) item.itemProductionStage = 'READY_FOR_DISPATCH';
  return order;
}

/** Hands an item in for a courier's ₹120, and gives what he is to collect, as each desk says it. */
async function handIn(order: StoredOrder, item: StoredItem | undefined) {
  // Asks for the row and the items afresh, so that the suggestion reckons with what earlier
  // parcels have used up and collected.
  const { data } = await ask<{ data: OrderListRow[] }>('GET', `/orders?search=${order.orderNo}`);
  const items = await ask<OrderItem[]>('GET', `/orders/${order.id}/items`);
  const leaving = items.filter(({ id }) => id === item?.id);
  const way = { dispatchType: 'COURIER', courierCharges: '120' } as const;
  const { suggestedCod } = batchSums({ orders: data, orderIds: [order.id] }, leaving, way);
  // Sends the suggested sum back as the sum to collect, as a desk would that accepts it. The
  // charge is text in the form but a number in the request, so it is given again after the spread.
  await ask('POST', '/orders/submit-dispatch-batch', {
    ...way,
    courierCharges: 120,
    isCod: true,
    codAmount: suggestedCod,
    orderIds: [order.id],
    itemIdsByOrder: { [order.id]: [item?.id] },
  });
  // Has to be read before the approval below, because it is the list of what still waits for
  // accounts. The queue of the dispatch desk is read after it.
  const pending = await ask<PendingDispatchOrder[]>('GET', '/accounts/pending-dispatch');
  const atAccounts = pending.find(({ id }) => id === order.id);
  await ask('PATCH', `/accounts/${order.id}/approve-dispatch`);
  const queue = await ask<DispatchQueueOrder[]>('GET', '/dispatch/orders');
  const atDesk = queue.find(({ id }) => id === order.id);
  // A desk that does not list the order gives undefined here, which the sums expected by the tests
  // do not match.
  return {
    suggestedCod,
    atAccounts: [atAccounts?.codAmount, atAccounts?.netCourierCharge],
    atDesk: [atDesk?.codAmount, atDesk?.netCourierCharge, atDesk?.balanceDue],
  };
}

/** Lets a courier collect money for an item and pay it out, and gives his parcel as the history has it. */
async function collect({ id: orderId, orderNo }: StoredOrder, item: StoredItem | undefined, codAmount: number) {
  // Books the parcel, imports the courier's report, posts the matched line and reads the parcel
  // from the history. The order of the steps matters: the report needs the AWB number from the
  // booking, and the posting needs the record from the import.
  const quote = { rateId: 'bs-surface', carrierName: 'Delhivery Surface', amount: 72, estimatedDays: 5 };
  const { awbNumber } = await ask<CourierBookingResult>('POST', '/dispatch/book', {
    orderId,
    itemIds: [item?.id],
    rateId: quote.rateId,
    selectedQuote: quote,
    isCod: true,
    codAmount,
    addressOverride: { address: '9, Park Street', city: 'Kolkata' },
  });
  const form = new FormData();
  form.append('source', 'BIGSHIP');
  // The courier pays out 20 less than he collected. The search below goes by the AWB number, so it
  // finds the line of this report.
  const report = ['AWB,Order,Collected,Paid', `${awbNumber},${orderNo},${codAmount},${codAmount - 20}`].join('\n');
  form.append('remittanceFile', new File([report], 'report.csv'));
  await ask('POST', '/remittance/import', form);
  const path = `/remittance/records?matchStatus=MATCHED&search=${awbNumber}`;
  const { data: rows } = await ask<{ data: RemittanceRecord[] }>('GET', path);
  await ask('POST', `/remittance/records/${rows[0]?.id}/post`, {});
  const [shipment] = await ask<Shipment[]>('GET', `/dispatch/history?search=${awbNumber}`);
  return shipment;
}

test('every desk counts what was paid for the courier once, and none takes it for money of the order', async () => {
  const order = await createReadyOrder();
  const [heart, star] = order.items;
  // The heart costs 1000, and the charge of 120 less the 80.50 already paid adds 39.50. The
  // balance at the desk stays at 3000, since the charge is no part of the price of the order.
  expect(await handIn(order, heart)).toEqual({
    suggestedCod: 1039.5,
    atAccounts: [1039.5, 39.5],
    atDesk: [1039.5, 39.5, 3000],
  });
  expect(await collect(order, heart, 1039.5)).toMatchObject({ shippingAddress: '9, Park Street, Kolkata' });
  // The advance is used up by now, so the star costs its 2000 and the full 120. Of the 1039.50
  // collected before, 1000 paid for goods, which leaves 2000 of the 3000.
  expect(await handIn(order, star)).toEqual({ suggestedCod: 2120, atAccounts: [2120, 120], atDesk: [2120, 120, 2000] });
});

// Nothing has left and nothing is paid, so the desk sees both together: 1039.50 and 2120 make
// 3159.50, and 39.50 and 120 make 159.50. Accounts sees just the part that was handed in last.
test('what is handed in while the first parcel is still here leaves with it, and both cost as much as one by one', async () => {
  const order = await createReadyOrder();
  const [heart, star] = order.items;
  await handIn(order, heart);
  expect(await handIn(order, star)).toEqual({
    suggestedCod: 2120,
    atAccounts: [2120, 120],
    atDesk: [3159.5, 159.5, 3000],
  });
});

test('accounts still decides about what was handed in last when the parcel before it has left', async () => {
  const order = await createReadyOrder();
  const [heart, star] = order.items;
  await handIn(order, heart);
  // Puts the star back to waiting for accounts while the heart is approved. When the heart leaves,
  // the order has to stay in the list of accounts because of the star.
  Object.assign(star ?? {}, { dispatchStatus: 'PENDING_APPROVAL' });
  await collect(order, heart, 100);
  expect(await ask('GET', '/accounts/pending-dispatch')).toContainEqual(expect.objectContaining({ id: order.id }));
});

// The 100 must show neither as an advance nor as a negative balance, since the kit itself costs
// the customer nothing.
test('what a courier collects for a sample kit is all his own', async () => {
  const kit = findOrder(({ orderNo }) => orderNo === 'QV-2118');
  await collect(kit, kit.items[0], 100);
  expect(await ask('GET', '/orders?search=QV-2118')).toMatchObject({ data: [{ advancePaid: 0, balanceDue: 0 }] });
});

test('what a courier was asked to collect is what his remittance is compared with', async () => {
  const form = new FormData();
  form.append('source', 'BIGSHIP');
  // Two lines in one report, found again together by the "NEW" that both AWB numbers begin with.
  // The expected figures are the collected ones, in the order of the lines.
  const rows = ['AWB,Order,Collected,Paid', 'NEW1,QV-2120,5925,5806', 'NEW2,QV-2114,575,563'];
  form.append('remittanceFile', new File([rows.join('\n')], 'report.csv'));
  await ask('POST', '/remittance/import', form);
  const { data } = await ask<{ data: RemittanceRecord[] }>('GET', '/remittance/records?matchStatus=MATCHED&search=NEW');
  // The customer of the second one has paid the courier in advance.
  expect(data.map(({ matchedOrder }) => matchedOrder?.balanceDue)).toEqual([5925, 575]);
});

// Adds up the same money from the dashboard, the order report, the customer directory and the
// outstanding list. The refused order is now worth 0, but its 1750 are still to be given back.
test('what was sold and is still owed comes to the same sums at every desk, also with tests, drafts and refused orders', async () => {
  const refused = findOrder(({ orderNo }) => orderNo === 'QV-2149');
  await ask('PATCH', `/accounts/${refused.id}/reject`, { reason: 'Ordered twice' });
  expect(await ask('GET', '/orders?search=QV-2149')).toMatchObject({ data: [{ totalAmount: 0, balanceDue: -1750 }] });

  const total = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0);
  const { stats } = await ask<DashboardSummary>('GET', '/dashboard/summary');
  const report = await ask<{ rows: { total: number }[] }>('GET', '/reports?type=orders');
  expect(total(report.rows.map((row) => row.total))).toBeCloseTo(stats.finance.totalOrderValue);
  // The limit must be no lower than the number of customers, or the sum over them falls short of
  // that of the dashboard.
  const { customers } = await ask<{ customers: ListedCustomer[] }>('GET', '/customer-directory/search?limit=100');
  const bought = customers.flatMap(({ orders }) => orders.map((order) => order.total));
  expect(total(bought)).toBeCloseTo(stats.finance.totalOrderValue);
  const owing = await ask<CustomerOutstanding[]>('GET', '/accounts/customer-outstanding');
  expect(total(owing.map((customer) => customer.outstandingAmount))).toBeCloseTo(stats.finance.totalOutstanding);
});

test('a credit note for a wrong price leaves less to collect at every desk, and less GST to pay', async () => {
  const { id, customerId } = findOrder(({ orderNo }) => orderNo === 'QV-2120');
  // Tied to the invoice as well as to the customer, so that both the order and its invoice can be
  // lowered.
  const note = { noteType: 'CREDIT_NOTE', partyType: 'CUSTOMER', invoiceId: `invoice-${id}`, customerId };
  const amounts = { taxableAmount: 500, gstRatePct: 18, gstTreatment: 'INTRA_STATE' };
  // Joins the figures of two desks. Where both have a figure of the same name, that of the
  // accounts summary wins because it is spread last.
  const readGst = async () => ({
    ...(await ask<GstSummary>('GET', '/billing/gst-summary')),
    ...(await ask<AccountsSummary>('GET', '/accounts/summary')).gst,
  });
  const before = await readGst();
  await ask('POST', '/accounts/notes', { ...note, ...amounts, reason: 'Wrong price' });
  const after = await readGst();
  const lowered = (['taxableAmount', 'cgstAmount', 'sgstAmount', 'igstAmount', 'netPayableEstimate'] as const).map(
    (figure) => Math.round(before[figure] - after[figure]),
  );
  // GST of 18% on 500 is 90. Within one state it is split into 45 CGST and 45 SGST, with no IGST.
  // The differences are rounded because they come from fractions.
  expect(lowered).toEqual([500, 45, 45, 0, 90]);
  // The note takes off the 500 and its GST of 90. The 5155 that remain must appear in the order
  // list, on the invoice and in the dispatch queue.
  const balanceDue = 5745 - 590;
  expect(await ask('GET', '/orders?search=QV-2120')).toMatchObject({ data: [{ balanceDue }] });
  expect(await ask('GET', '/billing/invoices?search=27/2120')).toMatchObject([{ balanceAmount: balanceDue }]);
  const queue = await ask<DispatchQueueOrder[]>('GET', '/dispatch/orders');
  expect(queue.find((order) => order.id === id)).toMatchObject({ balanceDue });
});

test.each(['oldest', 'newest'])(
  'a statement with the %s line first ends with the balance of the last',
  async (first) => {
    // The balances follow from 900000: 100 in, 50 out, 25 in. The three lines share one date, so
    // the date cannot tell which is the last, and the balances have to.
    const rows = [',,100,900100', ',50,,900050', ',,25,900075'].map(
      (amounts, index) => `${CURRENT_ACCOUNT_NUMBER},${indiaToday()},LINE ${index},${amounts}`,
    );
    // With the newest line first, the final balance stands at the top of the file, and the answer
    // must still be 900075.00. toReversed gives a new list and leaves rows as it is.
    const text = [
      'Account,Date,Description,Reference,Debit,Credit,Balance',
      ...(first === 'oldest' ? rows : rows.toReversed()),
    ].join('\n');
    const form = new FormData();
    form.append('file', new File([text], 'today.csv'));
    await ask('POST', '/bank-statement/import', form);
    const { lastBalance } = await ask<StatementSummary>('GET', '/bank-statement/summary');
    expect(lastBalance?.balance).toBe('900075.00');
  },
);

test("the dispatch desk sees the agent's courier charge, also when it is 0, and none where nobody has named one", async () => {
  const order = findOrder(({ orderNo }) => orderNo === 'QV-2119');
  order.courierChargeQuoted = 150;
  // A charge of 0 is a decision and must win over the 150 that was quoted, so it may not be taken
  // for a missing value.
  if (order.approvedDispatch) order.approvedDispatch.courierCharges = 0;
  const queue = await ask<DispatchQueueOrder[]>('GET', '/dispatch/orders');
  const chargeOf = (orderNo: string) => queue.find((listed) => listed.orderNo === orderNo)?.courierChargeQuoted;
  // The null also shows that QV-2118 is in the queue, because an order that is not listed would
  // give undefined.
  expect([chargeOf('QV-2119'), chargeOf('QV-2118')]).toEqual([0, null]);
});

/** The month whose attendance is known, as the paths name it. */
const ofLastMonth = () => `year=${lastMonth().slice(0, 4)}&month=${Number(lastMonth().slice(5))}`;

test("a month's pay is the same at every desk, also of somebody who was away", async () => {
  // For a lastMonth of "2026-03" this is "year=2026&month=3", without the leading zero. The agent
  // profit further down wants the month as one text, "2026-03".
  const month = ofLastMonth();
  // Six days of absence for one employee, so that the desks are also compared on a pay with
  // something to take off.
  for (const date of ['01', '02', '03', '04', '05', '06'].map((day) => `${lastMonth()}-${day}`)) {
    await ask('PUT', `/attendance/employees/employee-5/day/${date}`, { isAbsent: true, hoursWorked: 0 });
  }
  const { salary, commission } = await ask<ExpenseTrackerSummary>('GET', `/accounts/expense-tracker?${month}`);
  // Keeps the loop below from passing without having compared anything.
  expect(salary.byEmployee).toHaveLength(5);
  for (const { employeeId, accrued } of salary.byEmployee) {
    const pay = await ask<SalaryBreakdown>('GET', `/hr/employees/${employeeId}/salary?${month}`);
    expect(accrued).toBe(pay.salary);
  }
  const { agents } = await ask<AgentProfitReport>('GET', `/dashboard/agent-profit?month=${lastMonth()}`);
  for (const { id, accrued } of commission.byAgent) {
    const sheet = await ask<CommissionSheet>('GET', `/cost-table/sales-agents/${id}/commission?${month}`);
    expect(accrued).toBe(sheet.totalPayable);
    const { commissionTotal, bonus } = sheet;
    // Salaries belong to employees and commissions to users, so the two are joined by userId. An
    // agent without a salary counts as 0.
    const baseSalary = salary.byEmployee.find(({ userId }) => userId === id)?.accrued ?? 0;
    expect(agents.find((agent) => agent.id === id)).toMatchObject({ commissionTotal, bonus, baseSalary });
  }
  const { id } = sampleUser('soreli');
  const [own] = await ask<VerifiedCommissionSheet[]>('GET', `/cost-table/sales-agents/${id}/verified-sheets`);
  const pay = salary.byEmployee.find(({ userId }) => userId === id)?.accrued ?? 0;
  const earned = commission.byAgent.find((agent) => agent.id === id)?.accrued ?? 0;
  // The sheet that the agent sees must hold salary and commission together, as the two desks
  // reckon them apart.
  expect(own?.grandTotal).toBe(pay + earned);
});

test('what is corrected after a commission was paid is still owed', async () => {
  const month = ofLastMonth();
  const { id } = sampleUser('soreli');
  const path = `/cost-table/sales-agents/${id}/commission`;
  // These are the stored lists, so the dates and the amount set below are what the requests work
  // with.
  const { orders, bankLines } = sandbox.use(sampleBusiness);
  // At the end of a month the samples know of no sales in the month before.
  for (const order of orders) order.orderDate = `${lastMonth()}-15T06:30:00.000Z`;
  // Read before the payment and the correction, because the expected figures are counted from this
  // total.
  const { rows, totalPayable } = await ask<CommissionSheet>('GET', `${path}?${month}`);
  const debit = bankLines.find(({ crDr, reconcileStatus }) => crDr === 'DR' && reconcileStatus === 'UNMATCHED');
  // The samples need not have a payment of just this sum, so an unmatched debit is given the
  // amount that is owed.
  Object.assign(debit ?? {}, { amount: totalPayable });
  await ask('POST', `${path}/mark-paid?${month}`, { transactionId: debit?.id });
  const [line] = rows;
  // Raises one line by 500 after the payment. What was paid stays as it was, so exactly 500 is
  // still owed.
  await ask('POST', `${path}/override`, { orderItemId: line?.orderItemId, amount: (line?.commissionAmt ?? 0) + 500 });
  const { commission } = await ask<ExpenseTrackerSummary>('GET', `/accounts/expense-tracker?${month}`);
  const paid = commission.byAgent.find((agent) => agent.id === id);
  expect(paid).toMatchObject({ accrued: totalPayable + 500, paid: totalPayable, balance: 500 });
});

test("this month's profit is its sales less their costs, for the owner as for the cost table", async () => {
  await createOrder({ items: [sticker(500, 'Heart')], requestedLoyaltyRedemption: 300 });
  // Moves the orders into the current month, so that both reports count the same ones, including
  // the new order that points have partly paid.
  for (const order of sandbox.use(sampleBusiness).orders) order.orderDate = new Date().toISOString();
  const { totals, rows } = await ask<ProfitabilityReport>('GET', '/cost-table/profitability');
  // Nobody knows what some of them cost.
  expect(rows.some(({ hasMissingCost }) => hasMissingCost)).toBe(true);
  // Also holds with items whose cost is not known, and the line before makes sure that there are
  // some.
  expect(totals.saleTotal - totals.costTotal).toBeCloseTo(totals.grossProfit);
  const { profit, stats } = await ask<DashboardSummary>('GET', '/dashboard/summary');
  // Compared exactly and not closely, so both desks have to come to the very same figure, down to
  // the rounding.
  expect(stats.revenue.thisMonth).toBe(totals.saleTotal);
  expect(profit?.thisMonth).toEqual({ gross: totals.grossProfit, net: totals.netGrossProfit });
});

test('a business that begins with nothing numbers its first order and its first estimate', async () => {
  // Setting the length empties the very list that the sandbox holds. A new list in a variable
  // would not reach it.
  sandbox.use(sampleBusiness).orders.length = 0;
  sandbox.use(sampleEstimates).length = 0;
  // With no earlier number to count on from, orders start at QV-1 and estimates at EST-1.
  expect((await createOrder({ items: [sticker(500, 'Heart')] })).orderNo).toBe('QV-1');
  const estimate = {
    customer: { name: 'Sharma Sweets' },
    items: [{ productId: 'product-1', quantity: 500, unitPrice: 2 }],
  };
  expect(await ask('POST', '/billing/estimates', estimate)).toMatchObject({ estimateNumber: 'EST-1' });
});

test('whom an administrator adds can sign in until he is inactive', async () => {
  const login = { email: 'new@quenvale.test', password: 'quenvale' };
  const { email, password } = login;
  await ask('POST', '/admin/db/table/user', { email, fullName: 'Nisha Rao', passwordHash: password, role: 'DISPATCH' });
  // The first sign-in shows that the new account works, and gives the id by which it is then made
  // inactive.
  const { user } = await ask<{ user: { id: string } }>('POST', '/auth/login', login);
  await ask('PATCH', `/admin/db/table/user/${user.id}`, { isActive: false });
  // The same login is now refused, with the words that ask takes from the server's answer.
  await expect(ask('POST', '/auth/login', login)).rejects.toThrow('Wrong email or password.');
});
