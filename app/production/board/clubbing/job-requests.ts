/*
 * Holds the requests that the clubbing dialogs and the due date box send to the service. Where a
 * `wasDone` is taken, the caller brings its own look at the stored data, which tells whether a
 * request took effect although its answer got lost.
 */
import { type Answer, type RequestOptions, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { sendScheduleDate } from '#app/production/board/items/item-requests.ts';
import type { ClubbingJobWork } from '#app/production/records/job-works.ts';
import type { VendorDraft } from './purchase-order.ts';

const JOB_WORKS = '/production/clubbing/jobworks';

type NewJobWork = Pick<ClubbingJobWork, 'vendorId' | 'description' | 'cost' | 'dueDate'> & { orderItemId: string };

/** Gives an item to a vendor. */
export function createJobWork(
  job: NewJobWork,
  wasDone: RequestOptions['wasDone'],
): Promise<Answer<Partial<ClubbingJobWork> | null>> {
  return request(JOB_WORKS, { json: job, on401: 'refuse', wasDone });
}

/** Sends the vendor the purchase order. */
export function sendVendorDraft(draft: VendorDraft): Promise<Answer<unknown>> {
  // Takes no `wasDone`: the board's data can't show whether a message reached the vendor, so the
  // dialog words that doubt itself.
  return request('/production/send-vendor-draft', { json: draft, on401: 'refuse' });
}

/** The vendor's work is back. */
export function completeJobWork(
  id: string,
  receipt: Pick<ClubbingJobWork, 'cost' | 'vendorInvoiceNo'>,
  wasDone: RequestOptions['wasDone'],
): Promise<Answer<unknown>> {
  return sendChoice(jobPath(id), { json: { status: 'COMPLETED', ...receipt }, on401: 'refuse', wasDone });
}

/** When the vendor is to be done. */
export function saveJobWorkDueDate(id: string, day: string): Promise<Answer<unknown>> {
  return sendScheduleDate(jobPath(id), 'dueDate', day);
}

/**
 * Encoding keeps an id within one path segment: `a/b` ends as
 * `/production/clubbing/jobworks/a%2Fb`.
 */
function jobPath(id: string): string {
  return `${JOB_WORKS}/${encodeURIComponent(id)}`;
}
