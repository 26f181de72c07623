import { formatMoney } from '#app/foundation/text/money.ts';
import type { CancellationRow, PendingApprovalOrder, UpsellRow } from './records.ts';

/*
 * What each decision rests on, by the words of its card. Where one of them has changed since the card was drawn, the
 * person looks again.
 */

export function orderFacts({ customerName, totalAmount, totalPaid, items }: PendingApprovalOrder) {
  return {
    Customer: customerName,
    Total: formatMoney(totalAmount),
    Paid: formatMoney(totalPaid),
    'What is ordered': listed(items),
  };
}

export function cancellationFacts({ isWholeOrder, items, amountAffected, orderTotal }: CancellationRow) {
  return {
    Cancelled: isWholeOrder ? ['Whole Order'] : listed(items),
    Amount: formatMoney(amountAffected),
    'Order total': formatMoney(orderTotal),
  };
}

export function upsellFacts({ orderTotal, newTotal, verifiedPaid, itemChanges, newItems }: UpsellRow) {
  return {
    'Order total': formatMoney(orderTotal),
    'New total': formatMoney(newTotal),
    'Verified paid': formatMoney(verifiedPaid),
    'What is asked for': listed([...itemChanges, ...newItems]),
  };
}

function listed(lines: readonly { quantity: number; productName: string }[]): string[] {
  return lines.map(({ quantity, productName }) => `${quantity} × ${productName}`);
}
