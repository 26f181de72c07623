import type { StoredItem, StoredJobWork } from './records.ts';

/** What the vendors took for an item, over all jobs that are back; undefined until the first one is. */
export function receivedWork(jobWorks: readonly StoredJobWork[]): StoredItem['received'] {
  const received = jobWorks.filter(({ receivedAt }) => receivedAt);
  if (received.length === 0) return undefined;
  return {
    actualCost: received.reduce((total, { cost }) => total + cost, 0),
    vendors: [...new Set(received.map(({ vendorName }) => vendorName))],
    invoiceNumbers: received.map(({ vendorInvoiceNo }) => vendorInvoiceNo).filter(Boolean),
  };
}
