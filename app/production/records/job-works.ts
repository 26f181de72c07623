import { readAmount, readText } from '#app/foundation/service/read-fields.ts';

export const CLUBBING_JOB_WORK_STATUSES = ['PENDING', 'IN_PROGRESS', 'COMPLETED'] as const;

export type ClubbingJobWorkStatus = (typeof CLUBBING_JOB_WORK_STATUSES)[number];

/** One job of one order item at one outside vendor. */
export type ClubbingJobWork = {
  id: string;
  /** One of `CLUBBING_JOB_WORK_STATUSES`. */
  status: string;
  vendorId: string;
  vendorName: string;
  description: string;
  /** What the vendor was paid; 0 until the work is received. */
  cost: number;
  /** An instant, or none. */
  dueDate: string | null;
  vendorInvoiceNo: string;
  poNumber: string;
};

/** A job as its type says, whatever the service left out. */
export function readJobWork(work: Partial<ClubbingJobWork>): ClubbingJobWork {
  return {
    id: readText(work.id),
    status: readText(work.status),
    vendorId: readText(work.vendorId),
    vendorName: readText(work.vendorName),
    description: readText(work.description),
    cost: readAmount(work.cost) ?? 0,
    dueDate: readText(work.dueDate) || null,
    vendorInvoiceNo: readText(work.vendorInvoiceNo),
    poNumber: readText(work.poNumber),
  };
}
