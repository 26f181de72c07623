import type { Payment } from '#app/business/orders/orders.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';

/** What is asked before a payment is deleted, with enough of it to recognise it. */
export function deletionQuestion({ verificationStatus, paymentDate, amount, referenceNumber }: Payment): string {
  const reference = referenceNumber ? ` (Ref: ${referenceNumber})` : '';
  const summary = `${formatDate(paymentDate) || '—'} - ${formatMoney(amount)}${reference}`;
  return verificationStatus === 'VERIFIED'
    ? `This payment has already been VERIFIED. Only delete it if you're certain it's a mistake (e.g. wrong reference, duplicate entry) — this cannot be undone.\n\n${summary}`
    : `Delete this payment?\n${summary}`;
}
