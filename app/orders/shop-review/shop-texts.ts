import type { ShopifyInboxOrder } from './records.ts';

/** How the shop was paid: "Razorpay paid", "COD", "Manual (unpaid)". */
export function paymentLabel(gateway: string, financialStatus: string): string {
  const isPaid = financialStatus === 'paid';
  const status = financialStatus || 'unknown';
  if (gateway === 'RAZORPAY') return isPaid ? 'Razorpay paid' : `Razorpay (${status})`;
  if (gateway === 'COD') return 'COD';
  if (gateway === 'MANUAL') return isPaid ? 'Manual (paid)' : 'Manual (unpaid)';
  return `${gateway || 'Other'} (${status})`;
}

/** Whether the shop's total is more than a paisa away from items and shipping. */
export function hasWrongTotal({ totalsMismatch }: Pick<ShopifyInboxOrder, 'totalsMismatch'>): boolean {
  return Math.abs(totalsMismatch) > 0.01;
}
