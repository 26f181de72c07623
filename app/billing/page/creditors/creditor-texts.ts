import { someHolds } from '#app/foundation/text/lists.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { CreditorVendor } from './records.ts';

/** The vendors or employees whose name or phone holds what is typed, blanks included. */
export function findCreditors<Creditor extends { name: string; phone?: string | null }>(
  creditors: readonly Creditor[],
  search: string,
): Creditor[] {
  return creditors.filter(({ name, phone }) => someHolds([name, phone], search));
}

/** "9833011006 · 27AAAFK6789F1Z0", as far as they are known. */
export function joinKnown(...texts: (string | null | undefined)[]): string {
  return texts.filter(Boolean).join(' · ');
}

/** What is still to be paid to a vendor, or what was paid in advance. */
export function balanceOf({ balanceDue }: CreditorVendor): { amount: string; word: 'payable' | 'advance' } {
  return { amount: formatMoney(Math.abs(balanceDue)), word: balanceDue < 0 ? 'advance' : 'payable' };
}

/** How the balance came about, in one line. */
export function accountLine({ totalBilled, totalPaid, onAccountPaid, notesAdjusted }: CreditorVendor): string {
  const onAccount = onAccountPaid > 0 ? ` (incl. ${formatMoney(onAccountPaid)} on account)` : '';
  const notes = notesAdjusted > 0 ? ` · after ${formatMoney(notesAdjusted)} notes` : '';
  return `Billed ${formatMoney(totalBilled)} · Paid ${formatMoney(totalPaid)}${onAccount}${notes}`;
}
