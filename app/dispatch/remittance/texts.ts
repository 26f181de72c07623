/*
 * Puts dates, amounts and order numbers into words for the remittance page, with a dash for what
 * is missing.
 */
import { formatDate, type Instant } from '#app/foundation/text/dates.ts';
import { type Amount, formatMoneySignFirst } from '#app/foundation/text/money.ts';
import type { RemittanceSession } from './records.ts';

export function dateText(instant: Instant): string {
  return formatDate(instant, 'day month year') || '—';
}

export function amountText(amount: Amount): string {
  // Checks for null and undefined only, since a plain truth test would turn 0 into a dash.
  return amount === null || amount === undefined ? '—' : formatMoneySignFirst(amount, 'two-or-three');
}

/** The days on which the courier paid what a report lists. */
export function remittanceDateText({ remittanceDateFrom: from, remittanceDateTo: to }: RemittanceSession): string {
  // A range needs two different dates; otherwise whichever is there stands alone.
  return from && to && from !== to ? `${dateText(from)} – ${dateText(to)}` : dateText(from || to);
}

export function orderNumberText(order: { orderNumber: string } | null | undefined): string {
  return order?.orderNumber ? `#${order.orderNumber}` : '—';
}
