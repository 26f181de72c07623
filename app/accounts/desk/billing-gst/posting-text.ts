import { formatMoney } from '#app/foundation/text/money.ts';
import type { LedgerEntry } from './records.ts';

/** "Dr ₹500.00 · Cr ₹20.00", or the one of them that there is. */
export function postingText({ debitAmount, creditAmount }: LedgerEntry): string {
  const sides = [debitAmount && `Dr ${formatMoney(debitAmount)}`, creditAmount && `Cr ${formatMoney(creditAmount)}`];
  return sides.filter(Boolean).join(' · ') || '—';
}
