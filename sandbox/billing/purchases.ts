/*
 * Lists and enters the bills of vendors and records what they are paid. The routes add to the same
 * lists that showBill reads, so a payment lowers the balance of its bill without a further step. A
 * bill or payment is added only after all its fields have been read, and a field that fails throws
 * a Refusal. The readers of amounts, rates and treatments are exported for use elsewhere.
 */
import { randomUUID } from 'node:crypto';
import { GST_TREATMENTS } from '#app/business/books/purchase-bills.ts';
import { PAYMENT_METHODS } from '#app/business/orders/vocabularies.ts';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { showBill } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { BILLING_STAFF } from './invoices.ts';

/** What vendors bill, and what they are paid. */
export const purchases: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  // These are the lists of the business itself. They must be changed in place: a new list put on
  // the business would not be seen through these names.
  const { purchaseBills, vendorPayments } = business;

  on('GET', '/accounts/purchase-bills', () => purchaseBills.map((bill) => showBill(business, bill)), BILLING_STAFF);

  on(
    'POST',
    '/accounts/purchase-bills',
    ({ body }) => {
      // This comes first because it also stops a request without a body; the lines below read
      // `body` without a check.
      const vendor = findVendor(body?.vendorId);
      const billNumber = readText(body.billNumber).trim();
      if (!billNumber) throw new Refusal(400, 'A bill needs its number.');
      // Two vendors may use the same number. The comparison is exact, so another spelling or case
      // counts as another bill.
      if (purchaseBills.some((bill) => bill.vendorId === vendor.id && bill.billNumber === billNumber)) {
        throw new Refusal(409, `Bill ${billNumber} of ${vendor.name} has been entered already.`);
      }
      // The subtotal is without GST, which showBill adds at the rate stored here.
      const bill = {
        id: randomUUID(),
        vendorId: vendor.id,
        billNumber,
        billDate: readText(body.billDate) || indiaToday(),
        dueDate: readText(body.dueDate),
        subtotal: readPositive(body.subtotal),
        gstRatePct: readRate(body.gstRatePct),
        gstTreatment: readTreatment(body.gstTreatment),
        notes: readText(body.notes),
      };
      purchaseBills.unshift(bill);
      return showBill(business, bill);
    },
    BILLING_STAFF,
  );

  on(
    'POST',
    '/accounts/vendor-payments',
    ({ body }) => {
      const vendor = findVendor(body?.vendorId);
      const amount = readPositive(body.amount);
      // Taking the value from the list, and not from the body, lets only known methods into the
      // records.
      const method = PAYMENT_METHODS.find(({ value }) => value === body.method)?.value;
      const account = business.paymentAccounts.find(({ id }) => id === body.paymentAccountId);
      if (!method || !account) throw new Refusal(400, 'Choose the account and the method of the payment.');
      const bill = purchaseBills.find(({ id }) => id === body.purchaseBillId);
      // An id that finds no bill is refused here too, since undefined is not the vendor's id.
      // Without an id the payment is on account.
      if (body.purchaseBillId && bill?.vendorId !== vendor.id) {
        throw new Refusal(400, `This is no bill of ${vendor.name}.`);
      }
      // A bill of 1000 at 18% comes to 1180. After a payment of 500, up to 680 can still be paid.
      // A payment on account has no limit.
      const balance = bill ? showBill(business, bill).balanceAmount : Number.POSITIVE_INFINITY;
      if (amount > balance) throw new Refusal(400, `Only ${formatMoney(balance)} of this bill is still to be paid.`);
      // An empty purchaseBillId marks a payment on account, and vendorBalance looks for just that.
      vendorPayments.unshift({
        id: randomUUID(),
        vendorId: vendor.id,
        purchaseBillId: bill?.id ?? '',
        paymentAccountId: account.id,
        amount,
        method,
        referenceNumber: readText(body.referenceNumber),
        paidOn: indiaToday(),
      });
    },
    BILLING_STAFF,
  );

  function findVendor(vendorId: unknown) {
    const vendor = business.vendors.find(({ id }) => id === vendorId);
    if (!vendor) throw new Refusal(404, 'This vendor no longer exists.');
    return vendor;
  }
};

/**
 * An amount that readAmount gives as null becomes 0 and is refused with the rest.
 */
export function readPositive(value: unknown): number {
  const amount = readAmount(value) ?? 0;
  if (amount <= 0) throw new Refusal(400, 'Enter an amount above 0.');
  return amount;
}

/**
 * Here 0 is a good value, so null must be refused by itself and not turned into 0.
 */
export function readRate(value: unknown): number {
  const rate = readAmount(value);
  if (rate === null || rate < 0 || rate > 100) throw new Refusal(400, 'The GST rate is a percentage.');
  return rate;
}

export function readTreatment(value: unknown) {
  const treatment = GST_TREATMENTS.find((candidate) => candidate.value === value)?.value;
  if (!treatment) throw new Refusal(400, 'Unknown GST treatment.');
  return treatment;
}
