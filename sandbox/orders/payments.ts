/*
 * Records, corrects, verifies and deletes the payments that are stored on each order. What a
 * request sends goes through one reader that checks and narrows it before anything is stored.
 * Booking and verifying are also exported, so other code can add money without a request to these
 * routes. Adding, correcting, verifying and deleting each leave an entry in the order's journey,
 * and a verified payment can no longer be corrected through its route.
 */
import { randomUUID } from 'node:crypto';
import type { Payment } from '#app/business/orders/orders.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { round } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { findOrder, noteInJourney } from '#sandbox/business/orders.ts';
import type { Business, StoredOrder, StoredPayment } from '#sandbox/business/records.ts';
import { hasOwnerRights } from '#sandbox/frame/owner-powers.ts';
import { type Call, type Family, Refusal } from '#sandbox/service.ts';

/** The money received for orders. Accounts verifies it, and from then on it stands. */
export const payments: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on('GET', '/orders/:id/payments', ({ params }) =>
    findOrder(business, params.id).payments.map((payment) => showPayment(business, payment)),
  );

  on('POST', '/orders/:id/payments', ({ params, body, user }) => {
    const order = findOrder(business, params.id);
    // The reader throws before anything is booked, so a refused payment leaves neither a record
    // nor a journey entry.
    return showPayment(business, bookPayment(order, readPayment(business, body), user));
  });

  on('PATCH', '/accounts/payments/:id', ({ params, body, user }) => {
    const { order, payment } = findPayment(business, params.id);
    if (payment.verificationStatus === 'VERIFIED') {
      throw new Refusal(409, 'This payment has been verified by accounts and can no longer be changed.');
    }
    // Taken before the correction, since the payment is changed in place and the journey names the
    // old amount.
    const before = formatMoney(payment.amount);
    // The sent fields are laid over the stored ones, so a partial correction is still checked as a
    // whole payment. The reader returns only the writable fields, so an id or a verification
    // status in the body has no effect.
    Object.assign(payment, readPayment(business, { ...payment, ...body }));
    noteInJourney(order, user, { reason: `Payment of ${before} corrected` });
    return showPayment(business, payment);
  });

  on('DELETE', '/accounts/payments/:id', ({ params, user }) => {
    const { order, payment } = findPayment(business, params.id);
    // A payment that isn't verified yet skips the question of owner rights.
    if (payment.verificationStatus === 'VERIFIED' && !hasOwnerRights(user, store)) {
      throw new Refusal(403, 'Only the owner can delete a verified payment.');
    }
    // Taken out by identity; the payment object stays at hand for the amount in the journey.
    order.payments.splice(order.payments.indexOf(payment), 1);
    noteInJourney(order, user, { reason: `Payment of ${formatMoney(payment.amount)} deleted` });
  });
};

/** Money that has come in. Accounts has yet to verify it. */
export function bookPayment(
  order: StoredOrder,
  details: Pick<StoredPayment, 'amount' | 'method' | 'paymentAccountId'> & Partial<StoredPayment>,
  user: Call['user'],
): StoredPayment {
  // The order of the keys matters. Details may replace the defaults above them, such as today's
  // date in India, but the status and the creation time come afterwards, so every booking starts
  // unverified. A detail present as undefined would wipe out its default.
  const payment: StoredPayment = {
    id: randomUUID(),
    referenceNumber: null,
    notes: null,
    paymentDate: indiaToday(),
    ...details,
    verificationStatus: 'PENDING_VERIFICATION',
    createdAt: new Date().toISOString(),
  };
  order.payments.push(payment);
  noteInJourney(order, user, {
    metadata: { eventType: 'PAYMENT_RECORDED', amount: payment.amount, method: payment.method },
  });
  return payment;
}

/** Accounts has found the money. */
export function verifyPayment(order: StoredOrder, payment: StoredPayment, user: Call['user']): void {
  // Changes the payment in place. The order is needed only for the journey entry, so the caller
  // must pass the order that the payment belongs to.
  Object.assign(payment, {
    verificationStatus: 'VERIFIED',
    verifiedBy: user.fullName,
    verifiedAt: new Date().toISOString(),
  });
  noteInJourney(order, user, {
    metadata: { eventType: 'PAYMENT_VERIFIED', amount: payment.amount, method: payment.method },
  });
}

function showPayment({ paymentAccounts }: Business, payment: StoredPayment): Payment {
  const { id, amount, method, paymentAccountId, referenceNumber, notes, paymentDate, verificationStatus } = payment;
  // An account that can't be found gives null instead of failing, so the payment can still be
  // listed.
  const account = paymentAccounts.find((candidate) => candidate.id === paymentAccountId);
  return {
    id,
    amount: amount.toFixed(2),
    method,
    paymentAccount: account ? { name: account.name } : null,
    referenceNumber,
    notes,
    // The first moment of the day in India, which is still the day before in UTC.
    paymentDate: new Date(`${paymentDate}T00:00:00+05:30`).toISOString(),
    verificationStatus,
  };
}

/**
 * The accounts routes know only the payment's id, so all orders are searched. The order comes back
 * too, because callers remove the payment from its list or write to its journey.
 */
export function findPayment({ orders }: Business, id: unknown): { order: StoredOrder; payment: StoredPayment } {
  for (const order of orders) {
    const payment = order.payments.find((candidate) => candidate.id === id);
    if (payment) return { order, payment };
  }
  throw new Refusal(404, 'This payment no longer exists.');
}

/** What may be written of a payment. A key that is missing isn't there either. */
export function readPayment({ paymentAccounts }: Business, body: Call['body']) {
  const { amount, method, paymentAccountId, referenceNumber, notes, paymentDate } = body ?? {};
  // Text is refused even if it looks like a number. The negated comparison also catches NaN, which
  // a plain test for 0 or less would let through.
  if (typeof amount !== 'number' || !(amount > 0)) throw new Refusal(400, 'The amount must be above 0.');
  if (!PAYMENT_METHODS.some(({ value }) => value === method)) throw new Refusal(400, 'Choose how it was paid.');
  if (!paymentAccounts.some(({ id }) => id === paymentAccountId)) {
    throw new Refusal(400, 'This account no longer exists.');
  }
  // Checks the form of four, two and two digits. A missing date is fine, but null is refused.
  if (paymentDate !== undefined && !/^\d{4}-\d\d-\d\d$/.test(paymentDate)) {
    throw new Refusal(400, 'The payment date is not a date.');
  }
  // Optional keys appear only if they were sent, so that spreading the result into a new payment
  // keeps its defaults. An empty reference or note becomes null, which is how one is cleared.
  return {
    amount: round(amount),
    method: String(method),
    paymentAccountId: String(paymentAccountId),
    ...(referenceNumber === undefined ? {} : { referenceNumber: String(referenceNumber ?? '') || null }),
    ...(notes === undefined ? {} : { notes: String(notes ?? '') || null }),
    ...(paymentDate === undefined ? {} : { paymentDate: String(paymentDate) }),
  };
}
