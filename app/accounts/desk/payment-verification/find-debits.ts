import { formatDate } from '#app/foundation/text/dates.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import type { Debit } from './records.ts';

/** The debits in which a text, a day or an amount is found; all of them for an empty search. */
export function findDebits(debits: readonly Debit[], search: string): readonly Debit[] {
  const wanted = search.trim();
  if (!wanted) return debits;
  const amount = readSearchedAmount(wanted);
  return debits.filter(
    (debit) =>
      Math.abs(debit.amount) === amount ||
      someHolds([debit.description, debit.payee, debit.note, debit.checkedBy, debit.verifiedBy], wanted) ||
      someHolds([formatDate(debit.txnDate), utcDay(debit.txnDate)], wanted),
  );
}

/** "₹1,500.00" as 1500; null for what is no amount. */
function readSearchedAmount(wanted: string): number | null {
  const digits = wanted.replace(/[,₹\s]/g, '');
  return /^-?\d+(\.\d+)?$/.test(digits) ? Math.abs(Number(digits)) : null;
}

function utcDay(instant: string): string {
  const date = new Date(instant);
  return Number.isNaN(date.getTime()) ? '' : date.toISOString().slice(0, 10);
}
