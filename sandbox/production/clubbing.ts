/*
 * Keeps the job works that vendors do for the clubbing items of orders in production: it lists
 * them, orders new ones and records their receipt. A job work lives in the jobWorks of its stored
 * item, where the list looks it up again. It starts as PENDING and can become COMPLETED once,
 * which also updates what the item has received. Ordering and receiving each leave a note in the
 * order's journey.
 */
import { randomUUID } from 'node:crypto';
import { indiaDay } from '#app/foundation/text/dates.ts';
import type { ClubbingJobWork } from '#app/production/records/job-works.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { receivedWork } from '#sandbox/business/job-works.ts';
import { findItem, noteInJourney } from '#sandbox/business/orders.ts';
import type { StoredItem, StoredJobWork, StoredOrder } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { findOpenItem, isInProduction, productionView } from './production-orders.ts';

/** The items that outside vendors make. */
export const clubbing: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const showOrder = productionView(store);

  on('GET', '/production/clubbing/orders', () =>
    business.orders
      .filter(isInProduction)
      .map((order) => showOrder(order, ({ productionCategory }) => productionCategory === 'CLUBBING'))
      .filter(({ items }) => items.length > 0)
      .map((order) => ({
        ...order,
        items: order.items.map((item) => ({
          ...item,
          jobWorks: findItem(business, item.id).item.jobWorks.map(showJobWork),
        })),
      })),
  );

  on('POST', '/production/clubbing/jobworks', ({ body, user }) => {
    const { order, item } = findOpenItem(business, body?.orderItemId);
    if (item.productionCategory !== 'CLUBBING') {
      throw new Refusal(409, `${item.productName} is not made by outside vendors.`);
    }
    const vendor = business.vendors.find(({ id }) => id === body.vendorId);
    if (!vendor) throw new Refusal(400, 'This vendor no longer exists.');
    // Cost and due date are read while the object is built, so a refusal there comes before the
    // push and adds neither a job work nor a note.
    const job: StoredJobWork = {
      id: randomUUID(),
      poNumber: nextPoNumber(),
      vendorId: vendor.id,
      vendorName: vendor.name,
      description: String(body.description || 'Job Work'),
      cost: readCost(body.cost),
      dueDate: readDueDate(body.dueDate),
      status: 'PENDING',
      vendorInvoiceNo: '',
      orderedAt: new Date().toISOString(),
      receivedAt: null,
    };
    item.jobWorks.push(job);
    noteInJourney(order, user, { reason: `${item.productName} sent to ${vendor.name}: PO #${job.poNumber}` });
    return showJobWork(job);
  });

  // An absent due date keeps the old one, while null clears it. Of the statuses, only COMPLETED
  // has an effect here.
  on('PATCH', '/production/clubbing/jobworks/:id', ({ params, body, user }) => {
    const { order, item, job } = findJobWork(params.id);
    if (body?.dueDate !== undefined) job.dueDate = readDueDate(body.dueDate);
    if (body?.status === 'COMPLETED') {
      if (job.receivedAt) throw new Refusal(409, `PO #${job.poNumber} is already received.`);
      const vendorInvoiceNo = String(body.vendorInvoiceNo ?? '').trim();
      if (!vendorInvoiceNo) throw new Refusal(400, 'The invoice number is missing.');
      // readCost throws before Object.assign runs, so a bad cost changes none of these fields.
      Object.assign(job, {
        status: 'COMPLETED',
        cost: readCost(body.cost),
        vendorInvoiceNo,
        receivedAt: new Date().toISOString(),
      });
      // Has to follow the assignment, since it is worked out from the item's job works, this one
      // included.
      item.received = receivedWork(item.jobWorks);
      noteInJourney(order, user, { reason: `${item.productName} received from ${job.vendorName}` });
    }
    return showJobWork(job);
  });

  on('POST', '/production/send-vendor-draft', ({ body }) => {
    if (!body?.to && !body?.vendorPhone)
      throw new Refusal(400, 'This vendor has neither an e-mail address nor a phone.');
  });

  function findJobWork(id: unknown): { order: StoredOrder; item: StoredItem; job: StoredJobWork } {
    for (const order of business.orders) {
      for (const item of order.items) {
        const job = item.jobWorks.find((candidate) => candidate.id === id);
        if (job) return { order, item, job };
      }
    }
    throw new Refusal(404, 'This job work no longer exists.');
  }

  // One above the highest number in any order, and 1001 when there is no job work yet. Each
  // poNumber must read as a number, or the maximum becomes NaN.
  function nextPoNumber(): string {
    const jobs = business.orders.flatMap(({ items }) => items.flatMap(({ jobWorks }) => jobWorks));
    return String(1 + Math.max(1000, ...jobs.map(({ poNumber }) => Number(poNumber))));
  }
};

function showJobWork({ orderedAt: _, receivedAt: __, paidAt: ___, ...job }: StoredJobWork): ClubbingJobWork {
  return job;
}

/**
 * Zero is a valid cost, but a number sent as text, such as '250', is refused.
 */
function readCost(cost: unknown): number {
  if (typeof cost !== 'number' || cost < 0) throw new Refusal(400, 'The cost must be an amount.');
  return cost;
}

/**
 * No day gives null. A day must come back from indiaDay unchanged, and is then stored as midnight
 * UTC: '2026-03-05' becomes '2026-03-05T00:00:00.000Z'.
 */
function readDueDate(day: unknown): string | null {
  if (day === null || day === undefined) return null;
  if (typeof day !== 'string' || indiaDay(day) !== day) throw new Refusal(400, 'The schedule date is not a date.');
  return `${day}T00:00:00.000Z`;
}
