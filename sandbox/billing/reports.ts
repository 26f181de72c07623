/*
 * Makes reports on orders, vendors and production stages as flat rows, and gives them as JSON or
 * as a CSV file. Both routes pass their query to makeReport, so the file holds what the page
 * shows. The order of the keys in a row is the order of the columns in the file. Orders, job
 * works, bills and payments are each held against the period by their own date.
 */
import type { ReportRow } from '#app/billing/reports/records.ts';
import { writeCsv } from '#app/foundation/text/csv.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { showBill } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue, customerOf, isOrdered, liveItems, orderTotal, paidAmount } from '#sandbox/business/orders.ts';
import type { StoredOrder, StoredVendor } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/**
 * From the least to the most advanced. showOrder compares positions in this list, so the order
 * matters.
 */
const STAGES = ['NOT_PRINTED', 'PRINTING', 'PROCESSING', 'READY_FOR_DISPATCH'];

/** What the orders, the vendors and the production floor come to, for a period with both its days. */
export const reports: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);

  on('GET', '/reports', ({ query }) => ({ rows: makeReport(query) }), ACCOUNTS_STAFF);

  on(
    'GET',
    '/reports/download',
    ({ query }) => {
      const rows = makeReport(query);
      // The first row can name the columns for all, since the rows of one report have the same
      // keys. Without rows there are no columns.
      const columns = Object.keys(rows[0] ?? {});
      const csv = writeCsv([columns, ...rows.map((row) => columns.map((column) => row[column]))]);
      return new Response(csv, { headers: { 'Content-Type': 'text/csv; charset=utf-8' } });
    },
    ACCOUNTS_STAFF,
  );

  function makeReport(query: URLSearchParams): ReportRow[] {
    // Days are compared as text, year first, and both ends are included. A missing `from` is empty
    // text, which sorts before any day, and a missing `to` sorts after them.
    const isWanted = (instant: string) =>
      indiaDay(instant) >= (query.get('from') ?? '') && indiaDay(instant) <= (query.get('to') ?? '9999');
    const orders = business.orders.filter((order) => isOrdered(order) && isWanted(order.orderDate));
    switch (query.get('type')) {
      case 'orders':
        return orders.map(showOrder);
      case 'vendors':
        // Each vendor has a row, with zeros if nothing fell into the period.
        return business.vendors.map((vendor) => showVendor(vendor, isWanted));
      case 'stages':
        return orders.flatMap(showStages);
      default:
        throw new Refusal(400, 'Unknown report.');
    }
  }

  function showOrder(order: StoredOrder): ReportRow {
    const customer = customerOf(business, order);
    // Items at positions 2 and 1 give position 1, PRINTING. An unlisted stage has position -1, and
    // without live items the minimum is Infinity; neither is in the list, so the stage stays
    // empty.
    const stages = liveItems(order).map(({ itemProductionStage }) => STAGES.indexOf(itemProductionStage));
    return {
      orderNo: order.orderNo,
      date: indiaDay(order.orderDate),
      customer: customer.businessName,
      phone: customer.phone,
      salesAgent: agents.find(({ id }) => id === order.salesAgentId)?.fullName ?? '',
      products: (order.imported?.products ?? liveItems(order).map(({ productName }) => productName)).join('; '),
      status: order.status,
      // An order is as far as its last item.
      productionStage: STAGES[Math.min(...stages)] ?? '',
      total: orderTotal(order),
      paid: paidAmount(order),
      balance: balanceDue(order),
    };
  }

  // Job works carry only the name of their vendor, while bills and payments carry his id. Changing
  // a vendor's name would therefore part him from his earlier job works. They are taken from all
  // orders, whatever their status.
  function showVendor({ id, name, phone, gstNumber }: StoredVendor, isWanted: (instant: string) => boolean): ReportRow {
    const jobs = business.orders
      .flatMap(({ items }) => items.flatMap(({ jobWorks }) => jobWorks))
      .filter((job) => job.vendorName === name && isWanted(job.orderedAt));
    // Bills count by their own date and payments by theirs, so a payment in the period may belong
    // to a bill outside it.
    const bills = business.purchaseBills.filter((bill) => bill.vendorId === id && isWanted(bill.billDate));
    const payments = business.vendorPayments.filter((paid) => paid.vendorId === id && isWanted(paid.paidOn));
    return {
      vendor: name,
      phone: phone ?? '',
      gstNumber: gstNumber ?? '',
      jobWorks: jobs.length,
      jobWorkCost: round(sum(jobs.map(({ cost }) => cost ?? 0))),
      purchaseBills: bills.length,
      purchaseBillTotal: round(sum(bills.map((bill) => showBill(business, bill).totalAmount))),
      payments: round(sum(payments.map(({ amount }) => amount))),
    };
  }

  function showStages(order: StoredOrder): ReportRow[] {
    // The log belongs to the order, so all its items show the same last change, or the order date
    // if the log is empty.
    return liveItems(order).map((item) => ({
      orderNo: order.orderNo,
      customer: customerOf(business, order).businessName,
      product: item.productName,
      quantity: item.quantity,
      stage: item.itemProductionStage,
      category: item.productionCategory ?? '',
      updatedAt: indiaDay(order.log.at(-1)?.changedAt ?? order.orderDate),
    }));
  }
};
