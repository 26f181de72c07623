import type { CertificateJobStatus } from './records.ts';

/** How far a batch has come. Once all are drawn, the service still has to put them together. */
export function batchProgress({ rowsTotal, rowsGenerated, rowsFailed }: CertificateJobStatus) {
  const done = rowsGenerated + rowsFailed;
  const percent = rowsTotal > 0 ? Math.round((done / rowsTotal) * 100) : 0;
  return { done, percent, isFinalizing: percent >= 100 };
}
