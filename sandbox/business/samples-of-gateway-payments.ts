/*
 * Derives gateway payments from the UPI payments on the orders and mixes in a few that match no
 * order, newest first.
 */
import { instant } from '#sandbox/sample-times.ts';
import type { Business, StoredGatewayPayment } from './records.ts';

/** Payments that are no receipt of an order, and never will be. */
const OTHERS: [status: string, amount: number, daysAgo: number][] = [
  ['failed', 1750, 1],
  ['refunded', 499.5, 3],
  ['captured', 2360, 4],
];

/** The money that customers sent by UPI, and some that came to nothing. */
export function sampleGatewayPayments({
  orders,
  customers,
}: Pick<Business, 'orders' | 'customers'>): StoredGatewayPayment[] {
  // An unverified payment was captured too, but has no match yet, so its matchedPaymentId stays
  // null.
  const received = orders.flatMap(({ payments, customerId }) =>
    payments
      .filter(({ method }) => method === 'UPI')
      .map(({ id, amount, createdAt, verificationStatus }) => ({
        amount,
        status: 'captured',
        contact: `+91${customers.find(({ id }) => id === customerId)?.phone}`,
        paidAt: createdAt,
        matchedPaymentId: verificationStatus === 'VERIFIED' ? id : null,
      })),
  );
  const others = OTHERS.map(([status, amount, daysAgo]) => ({
    amount,
    status,
    contact: '+919820011223',
    paidAt: instant(daysAgo, 12),
    matchedPaymentId: null,
  }));
  // Sorting comes before numbering, so ids fall with age: 84120 for the newest, then 84083. Each
  // third payment is by card and has an email and a bank in place of a UPI address.
  return [...received, ...others]
    .sort((a, b) => b.paidAt.localeCompare(a.paidAt))
    .map((payment, index) => ({
      id: `pay_QvN${String(84_120 - index * 37)}xTe`,
      ...payment,
      ...(index % 3 === 2
        ? { method: 'card', email: `buyer${index}@customers.test`, bank: 'HDFC' }
        : { method: 'upi', vpa: `customer${index}@okbank` }),
    }));
}
