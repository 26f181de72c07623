/*
 * Splits the receipts stored on orders into those that await verification and those already
 * decided, and lets accounts verify or reject a waiting one. Rejecting moves a payment from the
 * order's payments to its rejectedPayments, and the history joins both. Each decision starts at
 * findPending, which refuses a payment that is no longer pending, and both lists build their rows
 * with the same view.
 */
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { customerOf, noteInJourney } from '#sandbox/business/orders.ts';
import type { StoredOrder, StoredPayment } from '#sandbox/business/records.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { findPayment, verifyPayment } from '#sandbox/orders/payments.ts';
import { type Family, Refusal, type Store } from '#sandbox/service.ts';
import { ACCOUNTS_STAFF, readReason } from './order-approvals.ts';
import { tellAgent } from './tell-agent.ts';

/** The money that agents recorded: accounts finds it, or rejects the receipt. */
export const receipts: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const show = receiptView(store);

  on(
    'GET',
    '/accounts/pending-payments',
    () => business.orders.flatMap((order) => order.payments.filter(isPending).map((payment) => show(order, payment))),
    ACCOUNTS_STAFF,
  );

  // The latest decision comes first: comparing b with a reverses the text order, which for ISO
  // times is the order of time.
  on(
    'GET',
    '/accounts/payment-history',
    () =>
      business.orders
        .flatMap((order) => [
          ...order.payments.filter((payment) => !isPending(payment)).map((payment) => show(order, payment)),
          // The service names what became of them with a word of its own.
          ...(order.rejectedPayments ?? []).map((payment) => ({
            ...show(order, payment),
            verificationStatus: 'REJECTED',
          })),
        ])
        .sort((a, b) => String(b.verifiedAt).localeCompare(String(a.verifiedAt))),
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/payments/:id/verify',
    ({ params, body, user }) => {
      const { order, payment } = findPending(params.id);
      // A blank or missing reference number keeps the one already stored.
      payment.referenceNumber = String(body?.referenceNumber ?? '') || payment.referenceNumber;
      verifyPayment(order, payment, user);
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/accounts/payments/:id/reject',
    ({ params, body, user }) => {
      const { order, payment } = findPending(params.id);
      // The reason is read before anything changes, so an error in reading it leaves the order as
      // it was.
      const reason = readReason(body);
      order.payments.splice(order.payments.indexOf(payment), 1);
      // The copy keeps its pending status, which is why the history sets REJECTED over it after
      // building the row.
      const rejected = { ...payment, verifiedBy: user.fullName, verifiedAt: new Date().toISOString() };
      order.rejectedPayments = [...(order.rejectedPayments ?? []), rejected];
      noteInJourney(order, user, { reason: `Receipt rejected: ${reason}` });
      tellAgent(store, order, 'Receipt rejected', reason);
    },
    ACCOUNTS_STAFF,
  );

  function findPending(id: unknown) {
    const found = findPayment(business, id);
    if (!isPending(found.payment)) throw new Refusal(409, 'This receipt has already been verified.');
    return found;
  }
};

function isPending({ verificationStatus }: StoredPayment): boolean {
  return verificationStatus === 'PENDING_VERIFICATION';
}

/**
 * Returns a function so that the store is asked once and not for each row.
 */
function receiptView(store: Store) {
  const business = store.use(sampleBusiness);
  const agents = store.use(sampleSalesAgents);
  return (order: StoredOrder, payment: StoredPayment): ReceiptRow => {
    const customer = customerOf(business, order);
    // These two are taken out because the row gives them another form: the day 2025-04-09 becomes
    // 2025-04-09T00:00:00.000Z, and verifiedBy goes out as verifiedByName. The other payment
    // fields pass through unchanged.
    const { paymentDate, verifiedBy, ...details } = payment;
    return {
      ...details,
      orderId: order.id,
      orderNo: order.orderNo,
      customerName: customer.businessName,
      customerPhone: customer.phone,
      salesAgentName: agents.find(({ id }) => id === order.salesAgentId)?.fullName,
      paymentDate: `${paymentDate}T00:00:00.000Z`,
      paymentAccountName: business.paymentAccounts.find(({ id }) => id === payment.paymentAccountId)?.name ?? '',
      verifiedByName: verifiedBy,
    };
  };
}
