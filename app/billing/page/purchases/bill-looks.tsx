import type { PurchaseBill } from '#app/business/books/purchase-bills.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';

/** What the table and the cards of purchase bills write alike. */

/** Whether the bill bears GST, as the service has worked it out. */
export function GstBadge({ taxAmount }: PurchaseBill) {
  return taxAmount > 0 ? <Badge tone="blue">GST</Badge> : <Badge>Non-GST</Badge>;
}

export function Balance({ balanceAmount }: PurchaseBill) {
  return (
    <span className={balanceAmount > 0 ? 'font-medium text-red-700' : 'font-medium text-green-700'}>
      {formatMoney(balanceAmount)}
    </span>
  );
}

export function shownDay(day: string | null | undefined): string {
  return formatDate(day, 'day month year');
}

export function statusText({ status }: PurchaseBill): string {
  return status.replace('_', ' ');
}
