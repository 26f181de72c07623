import { isReady } from '#app/production/board/items/item-states.ts';
import type { ClubbingJobWork, ClubbingJobWorkStatus } from '#app/production/records/job-works.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** The way of an item through the tab: it waits for a vendor, is made there, and has come back. */
export type ClubbingList = 'unassigned' | 'in-progress' | 'received';

/** A row of a list: an item with its order, and the job that the list is about. Without a vendor there is none. */
export type ListedJob = { order: ProductionOrder; item: ProductionItem; job: ClubbingJobWork | null };

/** The items of a list, in the service's order. One that goes to a second vendor can stand in two lists at once. */
export function listJobs(orders: readonly ProductionOrder[], list: ClubbingList): ListedJob[] {
  return orders.flatMap((order) =>
    order.items.flatMap((item) => {
      const job = LISTS[list](item);
      return job === undefined ? [] : [{ order, item, job }];
    }),
  );
}

/** Finds the job that brings an item into the list; undefined for an item that doesn't stand there. */
const LISTS: Record<ClubbingList, (item: ProductionItem) => ClubbingJobWork | null | undefined> = {
  unassigned: ({ jobWorks }) => (jobWorks.length === 0 ? null : undefined),
  'in-progress': (item) => findJob(item, 'PENDING', 'IN_PROGRESS'),
  received: (item) => (isReady(item) ? undefined : findJob(item, 'COMPLETED')),
};

function findJob({ jobWorks }: ProductionItem, ...statuses: ClubbingJobWorkStatus[]): ClubbingJobWork | undefined {
  return jobWorks.find(({ status }) => statuses.some((wanted) => wanted === status));
}
