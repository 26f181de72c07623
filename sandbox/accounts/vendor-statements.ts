/*
 * Joins two kinds of vendor work into one statement: job works on order items, and stages of print
 * sheets. Each kind has a function that collects the stored work along with its order or sheet,
 * and another that turns it into an entry. The paid routes search the same collections, so they
 * reach exactly the work that the list shows, and they stamp the stored record itself.
 */
import type { VendorStatementEntry } from '#app/accounts/desk/vendor-statements/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf } from '#sandbox/business/orders.ts';
import { itemsOn } from '#sandbox/business/print-sheets.ts';
import type {
  StoredItem,
  StoredJobWork,
  StoredOrder,
  StoredSheet,
  StoredSheetWork,
} from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/** What outside vendors have worked for, and whether they have their money. */
export const vendorStatements: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  // The newest work comes first, judged by when a job was ordered or a sheet stage assigned, not
  // by when it was paid.
  on(
    'GET',
    '/accounts/vendor-statements',
    () =>
      [...jobWorks().map(showJobWork), ...sheetWorks().map(showSheetWork)].sort((a, b) =>
        b.createdAt.localeCompare(a.createdAt),
      ),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/vendor-statements/jobwork/:id/paid',
    ({ params }) => markPaid(jobWorks().find(({ job }) => job.id === params.id)?.job),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/vendor-statements/sheet-stage/:id/paid',
    ({ params }) => markPaid(sheetWorks().find(({ work }) => work.id === params.id)?.work),
    ACCOUNTS_STAFF,
  );

  /** What is back. Before that nobody knows what it costs. */
  function jobWorks() {
    // A job that isn't back is missing from the paid route too, so trying to pay it ends in a 404.
    // Order and item go along because the job alone doesn't supply their names and numbers.
    return business.orders.flatMap((order) =>
      order.items.flatMap((item) =>
        item.jobWorks.filter(({ receivedAt }) => receivedAt).map((job) => ({ order, item, job })),
      ),
    );
  }

  function sheetWorks() {
    return business.sheets.flatMap((sheet) => sheet.stageVendors.map((work) => ({ sheet, work })));
  }

  function showJobWork({ order, item, job }: { order: StoredOrder; item: StoredItem; job: StoredJobWork }) {
    const { id, vendorName, cost, paidAt, description, vendorInvoiceNo } = job;
    return {
      ...{ id, vendorName, cost, paidAt, description, vendorInvoiceNo },
      type: 'JOBWORK',
      isPaid: paidAt !== undefined,
      createdAt: job.orderedAt,
      productName: item.productName,
      productSku: item.sku,
      orderNo: order.orderNo,
      customerName: customerOf(business, order).businessName,
    } satisfies Partial<VendorStatementEntry>;
  }

  // One sheet can carry items of several orders, so the entry lists its products with their own
  // order and customer, where a job work names just one. The vendor is stored as an id here and
  // has to be looked up; an unknown one gives an empty name.
  function showSheetWork({ sheet, work }: { sheet: StoredSheet; work: StoredSheetWork }) {
    const { id, vendorId, cost, paidAt, assignedAt } = work;
    return {
      ...{ id, cost, paidAt },
      type: 'SHEET_STAGE',
      vendorName: business.vendors.find((vendor) => vendor.id === vendorId)?.name ?? '',
      isPaid: paidAt !== undefined,
      createdAt: assignedAt,
      sheetNo: sheet.sheetNo,
      sheetGsm: String(sheet.gsm),
      sheetSize: sheet.sizeInches,
      products: itemsOn(business.orders, sheet).map(({ order, item }) => ({
        productName: item.productName,
        orderNo: order.orderNo,
        customerName: customerOf(business, order).businessName,
      })),
    } satisfies Partial<VendorStatementEntry>;
  }
};

/**
 * Takes undefined so that both routes can pass on a search that found nothing. A second payment is
 * refused, which keeps the time of the first.
 */
function markPaid(work: StoredJobWork | StoredSheetWork | undefined): void {
  if (!work) throw new Refusal(404, 'This work no longer exists.');
  if (work.paidAt) throw new Refusal(409, 'This work is already paid.');
  work.paidAt = new Date().toISOString();
}
