import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** The books at a glance, as the service works them out. */
export type AccountsSummary = {
  sales: { total: number; invoiceCount: number; receivable: number };
  purchases: { payable: number; billCount: number };
  /** Output GST less input GST. */
  gst: { netPayableEstimate: number };
  recentLedger: LedgerEntry[];
};

/** One posting. */
export type LedgerEntry = {
  id: string;
  entryDate: string;
  accountName: string;
  narration?: string | null;
  debitAmount?: number | null;
  creditAmount?: number | null;
};

/** The figures of the books; one that the service left out is 0. */
export function readSummary({ sales, purchases, gst, recentLedger }: Partial<AccountsSummary>): AccountsSummary {
  return {
    sales: {
      total: readAmount(sales?.total) ?? 0,
      invoiceCount: readAmount(sales?.invoiceCount) ?? 0,
      receivable: readAmount(sales?.receivable) ?? 0,
    },
    purchases: { payable: readAmount(purchases?.payable) ?? 0, billCount: readAmount(purchases?.billCount) ?? 0 },
    gst: { netPayableEstimate: readAmount(gst?.netPayableEstimate) ?? 0 },
    recentLedger: readRecords(recentLedger).map((entry) => ({
      id: readText(entry.id),
      entryDate: readText(entry.entryDate),
      accountName: readText(entry.accountName),
      narration: readText(entry.narration),
      debitAmount: readAmount(entry.debitAmount),
      creditAmount: readAmount(entry.creditAmount),
    })),
  };
}
