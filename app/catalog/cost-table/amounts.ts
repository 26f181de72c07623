import { type Amount, formatMoneySignFirst } from '#app/foundation/text/money.ts';

/** "₹12,34,567.50", or "—" when there is none. */
export function formatAmount(value: Amount): string {
  return value === null || value === undefined ? '—' : formatMoneySignFirst(value);
}

/** "₹12,34,568", or "-" when there is none. */
export function formatWholeAmount(value: Amount): string {
  return value === null || value === undefined ? '-' : formatMoneySignFirst(value, 'none');
}
