import { type BankTransaction, RECONCILE_STATUSES } from '#app/accounts/bank-lines/bank-transactions.ts';
import { ACCOUNTS_STAFF } from '#sandbox/accounts/order-approvals.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Business, StoredBankLine } from '#sandbox/business/records.ts';
import { findPayment } from '#sandbox/orders/payments.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

const NEEDS_REVIEW: readonly string[] = ['MANUAL_REVIEW', 'UNMATCHED'];

/** The imported bank statements, which every desk finds its money in. */
export const bankStatement: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on(
    'GET',
    '/bank-statement/transactions',
    ({ query }) => {
      const lines = business.bankLines.filter((line) => isWanted(line, query));
      const page = Number(query.get('page') ?? 1);
      const limit = Number(query.get('limit') ?? 50);
      return {
        data: lines.slice((page - 1) * limit, page * limit).map((line) => showLine(business, line)),
        total: lines.length,
      };
    },
    ACCOUNTS_STAFF,
  );

  on(
    'PATCH',
    '/bank-statement/transactions/:id/reconcile',
    ({ params, body, user }) => {
      const line = business.bankLines.find(({ id }) => id === params.id);
      if (!line) throw new Refusal(404, 'This bank line no longer exists.');
      const { reconcileStatus, matchedPaymentId, matchedVendorId, reviewNote } = body ?? {};
      if (!RECONCILE_STATUSES.includes(reconcileStatus)) throw new Refusal(400, 'Unknown state of a bank line.');
      if (matchedPaymentId) findPayment(business, matchedPaymentId);
      Object.assign(line, {
        reconcileStatus,
        matchedPaymentId: matchedPaymentId ?? null,
        matchedVendorId: matchedVendorId ?? null,
        reviewNote: String(reviewNote ?? ''),
        reconciledBy: user.fullName,
      });
    },
    ACCOUNTS_STAFF,
  );
};

function isWanted(line: StoredBankLine, query: URLSearchParams): boolean {
  const is = (key: string, value: string | null) => !query.get(key) || query.get(key) === value;
  return (
    is('accountNumber', line.accountNumber) &&
    is('reconcileStatus', line.reconcileStatus) &&
    is('crDr', line.crDr) &&
    is('vendorId', line.matchedVendorId) &&
    (query.get('needsReview') !== 'true' || NEEDS_REVIEW.includes(line.reconcileStatus)) &&
    line.txnDate >= (query.get('fromDate') ?? '') &&
    line.txnDate <= (query.get('toDate') || '9999') &&
    line.amount >= Number(query.get('amountMin') ?? 0) &&
    line.amount <= Number(query.get('amountMax') || Number.POSITIVE_INFINITY)
  );
}

/** Amounts are decimal texts here, as the database writes them. */
function showLine({ orders, vendors }: Business, line: StoredBankLine): BankTransaction {
  const { amount, balance, matchedPaymentId, matchedVendorId, reconciledBy, salaryOf: _, ...details } = line;
  const order = orders.find(({ payments }) => payments.some(({ id }) => id === matchedPaymentId));
  const payment = order?.payments.find(({ id }) => id === matchedPaymentId);
  const vendor = vendors.find(({ id }) => id === matchedVendorId);
  return {
    ...details,
    amount: amount.toFixed(2),
    balance: balance.toFixed(2),
    matchedPayment:
      order && payment ? { id: payment.id, referenceNumber: payment.referenceNumber, order: { id: order.id } } : null,
    matchedVendor: vendor ? { id: vendor.id, name: vendor.name } : null,
    expenseCategory: null,
    reconciledBy: reconciledBy ? { fullName: reconciledBy } : null,
  };
}
