/*
 * Works out invoices, bills, balances and postings from the records of the business, anew at each
 * call and without writing to them. Sales prices hold their GST, so gstIn takes it out of them,
 * while a vendor's bill starts from a subtotal to which showBill adds it. Notes get their sign in
 * noteOnBalance, and bill balances and GST figures both build on that sign. The ledger brings
 * invoices, receipts, bills, payments and notes together as one list.
 */
import type { LedgerEntry } from '#app/accounts/desk/billing-gst/records.ts';
import type { Invoice } from '#app/business/books/invoices.ts';
import type { PurchaseBill } from '#app/business/books/purchase-bills.ts';
import { sameState } from '#app/foundation/text/states.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import { round, sum } from './amounts.ts';
import { customerOf, orderTotal, owedFor, pointsDiscount } from './orders.ts';
import type { Business, StoredNote, StoredOrder, StoredPurchaseBill } from './records.ts';

/** What the orders, the vendors' bills and the money make in the books. */

const NOT_INVOICED = ['DRAFT', 'PENDING_APPROVAL', 'CANCELLED'];

/** The GST in all prices of the house. */
const SALES_GST_PCT = 18;

/** Where the business is. Sales to other states carry IGST. */
const HOME_STATE = 'Maharashtra';

/** An order has its invoice once accounts has approved it, also when points pay for all of it. */
export function isInvoiced(order: StoredOrder): boolean {
  // The points are added back first: a total of 0 with a discount of 500 is no free order, but 0
  // with no discount is.
  const isFree = orderTotal(order) + pointsDiscount(order) === 0;
  return !order.isTest && !NOT_INVOICED.includes(order.status) && !isFree;
}

export function invoicedOrders({ orders }: Pick<Business, 'orders'>): StoredOrder[] {
  return orders.filter(isInvoiced);
}

/** Also the invoices that were made before their orders were cancelled, with nothing left on them. */
export function allInvoicedOrders(business: Pick<Business, 'orders'>): StoredOrder[] {
  // Filtering the orders once more, and not joining two lists, keeps their order and lists none
  // twice.
  const invoiced = new Set(invoicedOrders(business));
  return business.orders.filter((order) => invoiced.has(order) || isCancelledInvoice(order));
}

/**
 * The log is asked because the status no longer tells: an order cancelled before its approval
 * never had an invoice.
 */
function isCancelledInvoice({ status, isTest, log }: StoredOrder): boolean {
  return status === 'CANCELLED' && !isTest && log.some(({ toStatus }) => toStatus === 'APPROVED');
}

/**
 * Follows from the order number alone, so it stays the same at each call: QV-101 gives
 * QV/26-27/101.
 */
export function invoiceNumber({ orderNo }: StoredOrder): string {
  return orderNo.replace('QV-', 'QV/26-27/');
}

/**
 * Notes hold this id as their invoiceId, and the invoice routes search by it, so a new form would
 * cut both off from their orders.
 */
export function invoiceId({ id }: StoredOrder): string {
  return `invoice-${id}`;
}

export function showInvoice(business: Business, order: StoredOrder): Invoice {
  const customer = customerOf(business, order);
  const total = orderTotal(order);
  // A customer without a state is taken to be at home and gets CGST and SGST.
  const isAtHome = customer.state === '' || sameState(customer.state, HOME_STATE);
  return {
    id: invoiceId(order),
    invoiceNumber: invoiceNumber(order),
    issueDate: order.orderDate,
    customerId: customer.id,
    customerName: customer.businessName,
    customerPhone: customer.phone,
    customerCity: customer.city,
    customerState: customer.state,
    gstNumber: customer.gstNumber,
    salesAgentName: sampleSalesAgents().find(({ id }) => id === order.salesAgentId)?.fullName ?? '',
    ...gstIn(total, SALES_GST_PCT, isAtHome),
    discountAmount: pointsDiscount(order),
    totalAmount: total,
    balanceAmount: owedFor(order),
    whatsappStatus: order.invoiceSentAt || ['DISPATCHED', 'DELIVERED'].includes(order.status) ? 'SENT' : 'PENDING',
    cancelled: isCancelledInvoice(order),
    cancellationReason: order.cancellationRemark ?? '',
  };
}

/** What a price holds of GST. */
function gstIn(price: number, ratePct: number, isAtHome: boolean) {
  // The price includes the tax: 1180 at 18% is 1000 and 180 of GST. A negative price, as from a
  // credit note, gives negative parts.
  const tax = price - price / (1 + ratePct / 100);
  // The two halves are the same to the paisa.
  const half = isAtHome ? round(tax / 2) : 0;
  // The tax is built from the rounded half so that the halves add up to it. A price of 100 at 18%
  // holds 15.254: at home that is twice 7.63, so 15.26 with 84.74 taxable; elsewhere it is 15.25
  // with 84.75. The taxable amount is what remains, so the parts make up the price.
  const taxAmount = isAtHome ? round(2 * half) : round(tax);
  return {
    taxableAmount: round(price - taxAmount),
    igstAmount: isAtHome ? 0 : taxAmount,
    sgstAmount: half,
    cgstAmount: half,
    taxAmount,
  };
}

export function showBill({ vendors, vendorPayments, notes }: Business, bill: StoredPurchaseBill): PurchaseBill {
  const { id, billNumber, billDate, dueDate, vendorId, subtotal, gstRatePct } = bill;
  const taxAmount = round((subtotal * gstRatePct) / 100);
  const totalAmount = round(subtotal + taxAmount);
  const paidAmount = round(
    sum(vendorPayments.filter((paid) => paid.purchaseBillId === id).map(({ amount }) => amount)),
  );
  // These come signed: a vendor's debit note is negative and his credit note positive.
  const changes = notes.filter(({ purchaseBillId }) => purchaseBillId === id).map(noteOnBalance);
  // A subtotal of 1000 at 18% is 1180. Less 500 paid and a debit note of 118, 562 is left.
  const balanceAmount = round(totalAmount - paidAmount + sum(changes));
  // The balance decides the status first, so a bill settled by a debit note alone is PAID although
  // nothing was paid.
  return {
    id,
    billNumber,
    billDate,
    dueDate,
    vendorId,
    vendorName: vendors.find((vendor) => vendor.id === vendorId)?.name ?? '',
    notes: bill.notes,
    taxableAmount: subtotal,
    taxAmount,
    totalAmount,
    paidAmount,
    balanceAmount,
    status: balanceAmount <= 0 ? 'PAID' : paidAmount > 0 ? 'PARTIALLY_PAID' : 'UNPAID',
  };
}

/** What the business owes a vendor: his bills, less what he was paid for them or on account. */
export function vendorBalance(business: Business, vendorId: string): number {
  const bills = business.purchaseBills.filter((bill) => bill.vendorId === vendorId);
  // Payments for a bill are already taken off in its balance; subtracting them here would count
  // them twice. The result is negative when more was paid on account than is owed.
  const onAccount = business.vendorPayments.filter((paid) => paid.vendorId === vendorId && !paid.purchaseBillId);
  return round(
    sum(bills.map((bill) => showBill(business, bill).balanceAmount)) - sum(onAccount.map(({ amount }) => amount)),
  );
}

/**
 * The amount of a note is without GST: 100 at 18% makes 118.
 */
export function noteTotal({ taxableAmount, gstRatePct }: StoredNote): number {
  return round(taxableAmount * (1 + gstRatePct / 100));
}

/** A credit note leaves a customer less to pay, and a debit note the business. */
export function noteOnBalance(note: StoredNote): number {
  // The other type raises the balance: a debit note for a customer, a credit note from a vendor.
  const lowering = note.partyType === 'CUSTOMER' ? 'CREDIT_NOTE' : 'DEBIT_NOTE';
  return note.noteType === lowering ? -noteTotal(note) : noteTotal(note);
}

/** What a note changes of the GST on invoices or bills. */
export function noteGst(note: StoredNote) {
  // The signed total goes in as a price with its GST, at the note's own rate. A customer's credit
  // note of 100 at 18% within the state is -118, which gives -100 taxable and -9 each of CGST and
  // SGST.
  return gstIn(noteOnBalance(note), note.gstRatePct, note.gstTreatment === 'INTRA_STATE');
}

/**
 * Customers are searched first, then vendors. If neither is found the name is empty.
 */
export function notePartyName({ customers, vendors }: Business, { customerId, vendorId }: StoredNote): string {
  return (
    customers.find(({ id }) => id === customerId)?.businessName ?? vendors.find(({ id }) => id === vendorId)?.name ?? ''
  );
}

/** The postings, the newest first. */
export function ledger(business: Business): LedgerEntry[] {
  const { purchaseBills, vendorPayments, notes, vendors, paymentAccounts } = business;
  const nameOf = (records: readonly { id: string; name: string }[], id: string) =>
    records.find((record) => record.id === id)?.name ?? '';
  // Each entry fills one side only, debit or credit. Cancelled orders lose their invoice entry,
  // but verified payments stay, since receipts are taken from all orders that are no tests. For a
  // note, its type alone picks the side, whoever the party is.
  const entries: LedgerEntry[] = [
    ...invoicedOrders(business).map((order) => {
      const { id, invoiceNumber, customerName, totalAmount } = showInvoice(business, order);
      return {
        id,
        entryDate: order.orderDate,
        accountName: customerName,
        narration: `Invoice ${invoiceNumber}`,
        debitAmount: totalAmount,
      };
    }),
    ...business.orders
      .filter(({ isTest }) => !isTest)
      .flatMap(({ orderNo, payments }) =>
        payments
          .filter(({ verifiedAt }) => verifiedAt)
          .map((payment) => ({
            id: payment.id,
            entryDate: payment.verifiedAt ?? '',
            accountName: nameOf(paymentAccounts, payment.paymentAccountId),
            narration: `Received for ${orderNo}`,
            debitAmount: payment.amount,
          })),
      ),
    ...purchaseBills.map((bill) => ({
      id: bill.id,
      entryDate: bill.billDate,
      accountName: nameOf(vendors, bill.vendorId),
      narration: `Bill ${bill.billNumber}`,
      creditAmount: showBill(business, bill).totalAmount,
    })),
    ...vendorPayments.map((payment) => ({
      id: payment.id,
      entryDate: payment.paidOn,
      accountName: nameOf(vendors, payment.vendorId),
      narration: `Paid from ${nameOf(paymentAccounts, payment.paymentAccountId)}`,
      debitAmount: payment.amount,
    })),
    ...notes.map((note) => ({
      id: note.id,
      entryDate: note.issuedOn,
      accountName: notePartyName(business, note),
      narration: `${note.noteNumber}: ${note.reason}`,
      [note.noteType === 'CREDIT_NOTE' ? 'creditAmount' : 'debitAmount']: noteTotal(note),
    })),
  ];
  // Dates are compared as text, so on one day an entry with a time stands before one with only the
  // day. Equal dates keep the order in which the groups were added above.
  return entries.sort((a, b) => b.entryDate.localeCompare(a.entryDate));
}
