/*
 * Builds one customer's running account from three sources: invoiced orders as debits, verified
 * payments as credits, and notes on either side. All take one common shape, are sorted by calendar
 * day with larger debits first within a day, and are then walked once to give each its balance. It
 * reads the business records and changes none of them.
 */
import type { PartyStatement } from '#app/billing/page/parties/records.ts';
import { round, sum } from './amounts.ts';
import { invoiceNumber, isInvoiced, noteTotal } from './books.ts';
import { orderTotal, paidBy } from './orders.ts';
import type { Business } from './records.ts';

/**
 * What a customer was billed and has paid: the oldest first, each with the balance after it. A balance below 0 is money
 * of his.
 */
export function partyLedger(
  business: Business,
  customerId: string,
): Pick<PartyStatement, 'totalBilled' | 'totalReceived' | 'balanceDue' | 'vouchers'> {
  // Dropping test orders here also drops their payments, since receipts are taken from these
  // orders. Notes are picked by customer alone.
  const orders = business.orders.filter((order) => order.customerId === customerId && !order.isTest);
  const entries = [
    ...orders.filter(isInvoiced).map((order) => ({
      date: order.orderDate,
      type: 'Sale',
      voucherNo: invoiceNumber(order),
      particulars: `Order ${order.orderNo}`,
      debit: orderTotal(order),
      credit: 0,
    })),
    // Also for orders that have no invoice yet, and for cancelled ones.
    ...orders.flatMap(({ orderNo, payments }) =>
      payments
        .filter(({ verificationStatus }) => verificationStatus === 'VERIFIED')
        .map((payment) => ({
          date: payment.paymentDate,
          type: 'Receipt',
          voucherNo: payment.referenceNumber || `RCPT-${orderNo}`,
          particulars: `${payment.method.replaceAll('_', ' ')} for ${orderNo}`,
          debit: 0,
          credit: paidBy(payment),
        })),
    ),
    ...business.notes
      .filter((note) => note.customerId === customerId)
      .map((note) => {
        const isCredit = note.noteType === 'CREDIT_NOTE';
        return {
          date: note.issuedOn,
          type: isCredit ? 'Credit Note' : 'Debit Note',
          voucherNo: note.noteNumber,
          particulars: note.reason,
          debit: isCredit ? 0 : noteTotal(note),
          credit: isCredit ? noteTotal(note) : 0,
        };
      }),
  ].sort((a, b) => a.date.slice(0, 10).localeCompare(b.date.slice(0, 10)) || b.debit - a.debit);
  // Carried from entry to entry, so the entries must be sorted before this runs. A sale of 1000
  // followed by a receipt of 400 gives balances of 1000 and 600. Without entries it stays 0.
  let balanceDue = 0;
  const vouchers = entries.map((entry) => {
    balanceDue = round(balanceDue + entry.debit - entry.credit);
    return { ...entry, balance: balanceDue };
  });
  // Notes count in these totals too: a credit note adds to the received side, a debit note to the
  // billed one.
  return {
    totalBilled: round(sum(entries.map(({ debit }) => debit))),
    totalReceived: round(sum(entries.map(({ credit }) => credit))),
    balanceDue,
    vouchers,
  };
}
