/*
 * Serves the payments that the online gateway received, with filters, and ties each to a receipt
 * of an order or unties it. A tie is only the receipt's id on the gateway payment; the order
 * number is looked up through the orders' receipts when the list is read. The connection status is
 * one shared object, which the sync route updates and the list sends along.
 */
import type { RazorpayPayment, RazorpaySyncStatus } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import { indiaDay } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredGatewayPayment } from '#sandbox/business/records.ts';
import { findPayment } from '#sandbox/orders/payments.ts';
import { instant } from '#sandbox/sample-times.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF } from './order-approvals.ts';

/**
 * A function and not a constant, because the sync route writes into the object that this returns.
 */
export const sampleGatewayStatus = (): RazorpaySyncStatus => ({
  configured: true,
  lastSyncAt: instant(0, 9),
  lastError: null,
});

/** What the online gateway has received, and the receipts that it belongs to. */
export const gatewayStatement: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const status = store.use(sampleGatewayStatus);

  // The limit, 50 unless asked otherwise, is applied after the filter, so it counts matching
  // payments and not those looked through.
  on(
    'GET',
    '/razorpay-statement/payments',
    ({ query }) => ({
      data: business.gatewayPayments
        .filter((payment) => isWanted(payment, query))
        .slice(0, Number(query.get('limit') ?? 50))
        .map((payment): RazorpayPayment => ({ ...payment, matchedOrderNo: orderNoOf(payment) })),
      ...status,
    }),
    ACCOUNTS_STAFF,
  );

  on(
    'POST',
    '/razorpay-statement/sync',
    () => {
      if (!status.configured) throw new Refusal(400, 'Razorpay is not connected.');
      // Changed in place, so that the list route, which holds the same object, shows the new time.
      // The payments themselves stay as they are.
      Object.assign(status, { lastSyncAt: new Date().toISOString(), lastError: null });
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/razorpay-statement/payments/:id/match',
    ({ params, body }) => {
      const payment = find(params.id);
      const { payment: receipt } = findPayment(business, body?.paymentId);
      // Matching the same receipt again is accepted and changes nothing. Another receipt is
      // refused until the present match has been deleted.
      if (payment.matchedPaymentId && payment.matchedPaymentId !== receipt.id) {
        throw new Refusal(409, `This payment already belongs to order ${orderNoOf(payment)}.`);
      }
      payment.matchedPaymentId = receipt.id;
    },
    ACCOUNTS_STAFF,
  );

  on(
    'DELETE',
    '/razorpay-statement/payments/:id/match',
    ({ params }) => {
      find(params.id).matchedPaymentId = null;
    },
    ACCOUNTS_STAFF,
  );

  function find(id: unknown): StoredGatewayPayment {
    const payment = business.gatewayPayments.find((candidate) => candidate.id === id);
    if (!payment) throw new Refusal(404, 'The gateway knows no such payment.');
    return payment;
  }

  function orderNoOf({ matchedPaymentId }: StoredGatewayPayment): string | null {
    // Gives null when no order holds the receipt.
    const order = business.orders.find(({ payments }) => payments.some(({ id }) => id === matchedPaymentId));
    return order?.orderNo ?? null;
  }
};

function isWanted({ id, contact, email, amount, paidAt }: StoredGatewayPayment, query: URLSearchParams): boolean {
  const search = (query.get('search') ?? '').toLowerCase();
  const day = indiaDay(paidAt);
  // Every filter must hold, while the search text needs to be in just one of id, contact and
  // email. Days are compared as text and both ends count: 2024-05-10 passes when it is fromDate or
  // toDate. A missing toDate becomes 9999, which sorts after such days.
  return (
    [id, contact, email].some((text) => (text ?? '').toLowerCase().includes(search)) &&
    (!query.has('amount') || amount === Number(query.get('amount'))) &&
    day >= (query.get('fromDate') ?? '') &&
    day <= (query.get('toDate') ?? '9999')
  );
}
