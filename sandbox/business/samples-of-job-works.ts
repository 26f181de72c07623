/*
 * Makes the jobs that outside vendors do on order items, and a set of extra items that carry them.
 * A short plan in relative days is turned into a full job, whose status, cost, invoice and times
 * follow from whether anything came back. The extra items are keyed by order number and built
 * once, when the module loads.
 */
import { addDays, indiaToday } from '#app/foundation/text/dates.ts';
import { instant } from '#sandbox/sample-times.ts';
import type { StoredJobWork } from './records.ts';
import type { Line } from './samples-of-orders.ts';
import { sampleVendors } from './samples-of-vendors.ts';

type JobPlan = {
  /** Ordered so many days ago. */
  daysAgo: number;
  /**
   * Stands as 'Job Work' when left out.
   */
  description?: string;
  /** Due in so many days. */
  dueIn?: number;
  /**
   * Has no effect once something was received, since the job is then COMPLETED.
   */
  isBegun?: boolean;
  /** What came back with it. */
  received?: { cost: number; invoice: string };
};

/** A job of the vendor with this number. */
export function sampleJobWork(poNumber: number, vendor: number, plan: JobPlan): StoredJobWork {
  // The vendor number counts from 1 and serves both as id and as place in the list: 5 gives
  // vendor-5 and the name at index 4, so sampleVendors must keep its order.
  const { daysAgo, description = 'Job Work', dueIn, isBegun, received } = plan;
  // A dueIn of 0 means today and -1 yesterday; only a missing one leaves the job without a due
  // date. Work comes back three days after the order, but never later than today: ordered 6 days
  // ago, received 3 days ago. Ordered 17 days ago, it is received 14 and paid 7 days ago.
  return {
    id: `job-${poNumber}`,
    poNumber: String(poNumber),
    vendorId: `vendor-${vendor}`,
    vendorName: sampleVendors()[vendor - 1]?.name ?? '',
    description,
    dueDate: dueIn === undefined ? null : `${addDays(indiaToday(), dueIn)}T00:00:00.000Z`,
    status: received ? 'COMPLETED' : isBegun ? 'IN_PROGRESS' : 'PENDING',
    cost: received?.cost ?? 0,
    vendorInvoiceNo: received?.invoice ?? '',
    orderedAt: instant(daysAgo, 11),
    receivedAt: received ? instant(Math.max(0, daysAgo - 3), 17) : null,
    // Vendors have their money about a week later.
    ...(received && daysAgo > 10 && { paidAt: instant(daysAgo - 10, 16) }),
  };
}

/** What is added to orders in production: an item at each step of its way over outside vendors. */
export const LINES_FOR_VENDORS: Partial<Record<string, Line[]>> = {
  'QV-2127': [
    {
      product: 4,
      quantity: 1000,
      unitPrice: 1.6,
      productionCategory: 'CLUBBING',
      itemProductionStage: 'NOT_PRINTED',
      artworkNotes: 'Gold foil on the logo',
      designFiles: [
        { filename: 'foil-front.pdf', originalName: 'card front.pdf', size: 310_200 },
        { filename: 'foil-back.pdf', originalName: 'card back.pdf', size: 118_000 },
      ],
    },
    {
      product: 6,
      quantity: 2000,
      unitPrice: 2.7,
      productionCategory: 'CLUBBING',
      itemProductionStage: 'PRINTING',
      jobWorks: [sampleJobWork(1003, 1, { daysAgo: 1, dueIn: 3 })],
    },
  ],
  'QV-2129': [
    {
      product: 2,
      quantity: 2000,
      unitPrice: 0.98,
      productionCategory: 'CLUBBING',
      itemProductionStage: 'NOT_PRINTED',
      variations: [
        { label: 'Size', value: '3x2' },
        { label: 'Material', value: 'Paper' },
      ],
    },
    {
      // Printed by one vendor, and now at the next.
      product: 1,
      quantity: 1000,
      unitPrice: 1.15,
      productionCategory: 'CLUBBING',
      itemProductionStage: 'PROCESSING',
      jobWorks: [
        sampleJobWork(1001, 1, { daysAgo: 6, received: { cost: 380, invoice: 'OM/871' } }),
        sampleJobWork(1004, 5, { daysAgo: 2, description: 'Lamination', dueIn: -1, isBegun: true }),
      ],
    },
  ],
  'QV-2123': [
    {
      product: 4,
      quantity: 1000,
      unitPrice: 1.6,
      productionCategory: 'CLUBBING',
      itemProductionStage: 'PROCESSING',
      jobWorks: [
        sampleJobWork(1002, 2, { daysAgo: 5, description: 'Die cut', received: { cost: 420, invoice: 'BC-91' } }),
      ],
    },
  ],
};
