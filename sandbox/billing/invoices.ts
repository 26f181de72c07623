/*
 * Lists, prints and shares customers' invoices and takes remarks on cancelled ones. An invoice is
 * not stored: showInvoice works it out from its order at each request. What a request changes is
 * therefore written onto the order, where the next showInvoice finds it. findInvoiced leads from
 * an invoice id back to that order.
 */
import type { Invoice } from '#app/business/books/invoices.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { allInvoicedOrders, invoiceId, showInvoice } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { printPdf } from './print-pdf.ts';

/** Whose menus lead to all of the billing page. Sales agents only write estimates there. */
export const BILLING_STAFF = { roles: ['ADMIN', 'ACCOUNTS', 'INHOUSE'] };

/** By law each invoice is printed three times. */
const COPIES = ['Original for recipient', 'Duplicate for transporter', 'Triplicate for supplier'];

export const invoices: Family = (on, store) => {
  const business = store.use(sampleBusiness);

  on(
    'GET',
    '/billing/invoices',
    ({ query }) =>
      allInvoicedOrders(business)
        .map((order) => showInvoice(business, order))
        .filter(isWanted(query)),
    BILLING_STAFF,
  );

  on(
    'GET',
    '/billing/invoices/:id/pdf',
    ({ params }) => {
      const invoice = showInvoice(business, findInvoiced(params.id));
      const { invoiceNumber, cancelled, cancellationReason } = invoice;
      // Each copy is a page of its own, the same but for the line that names the copy.
      return printPdf(
        COPIES.map((copy) => [
          `${cancelled ? 'Cancelled Invoice' : 'Tax Invoice'} ${invoiceNumber}`,
          copy,
          formatDate(invoice.issueDate, 'day month year'),
          invoice.customerName,
          `Total ${formatMoney(invoice.totalAmount)}, of it GST ${formatMoney(invoice.taxAmount)}`,
          ...(cancellationReason ? [`Cancelled: ${cancellationReason}`] : []),
        ]),
      );
    },
    BILLING_STAFF,
  );

  on(
    'POST',
    '/billing/invoices/:id/share-whatsapp',
    ({ params }) => {
      const order = findInvoiced(params.id);
      // A missing number is an answer and not a refusal, and the order is left unmarked.
      if (!showInvoice(business, order).customerPhone) {
        return { sent: false, reason: 'This customer has no phone number.' };
      }
      // This mark turns the invoice's whatsappStatus to SENT. Sharing again overwrites the time.
      order.invoiceSentAt = new Date().toISOString();
      // The old books hold no files.
      return { sent: true, withPdf: !order.imported };
    },
    BILLING_STAFF,
  );

  on(
    'PATCH',
    '/billing/invoices/:id/cancellation-remark',
    ({ params, body }) => {
      const order = findInvoiced(params.id);
      if (!showInvoice(business, order).cancelled) throw new Refusal(409, 'This invoice is not cancelled.');
      // The text is trimmed before it is measured, so spaces alone are refused and those around a
      // remark don't count towards the 250.
      const remark = readText(body?.remark).trim();
      if (!remark || remark.length > 250) throw new Refusal(400, 'A remark has 1 to 250 characters.');
      order.cancellationRemark = remark;
      return { cancellationReason: remark };
    },
    BILLING_STAFF,
  );

  // The id is that of the invoice, with its prefix, and not that of the order. Cancelled invoices
  // are found too, which the remark needs.
  function findInvoiced(id: unknown): StoredOrder {
    const order = allInvoicedOrders(business).find((candidate) => invoiceId(candidate) === id);
    if (!order) throw new Refusal(404, 'This invoice no longer exists.');
    return order;
  }
};

/**
 * Reads the query once and returns the test for each invoice, so a bad date is refused even when
 * there are no invoices to test.
 */
function isWanted(query: URLSearchParams) {
  const search = query.get('search')?.trim().toLowerCase() ?? '';
  const from = readInstant(query.get('from'), Number.NEGATIVE_INFINITY);
  const to = readInstant(query.get('to'), Number.POSITIVE_INFINITY);
  const gstType = query.get('gstType');
  // An empty search is part of any text and lets all invoices through. A gstType other than the
  // two words below matches none, and a GST number of spaces counts as unregistered.
  return ({ invoiceNumber, customerName, customerPhone, issueDate, gstNumber }: Invoice) => {
    const issued = Date.parse(issueDate);
    return (
      [invoiceNumber, customerName, customerPhone].some((text) => text.toLowerCase().includes(search)) &&
      issued >= from &&
      issued <= to &&
      (!gstType || gstType === (gstNumber.trim() ? 'registered' : 'unregistered'))
    );
  };
}

/**
 * Null and empty text both give `otherwise`; callers pass an infinity there to leave that end
 * open. A day without a time is read as midnight UTC, which is 05:30 in India, so a caller who
 * means Indian days has to send full instants.
 */
export function readInstant(text: string | null, otherwise: number): number {
  if (!text) return otherwise;
  const instant = Date.parse(text);
  if (Number.isNaN(instant)) throw new Refusal(400, `"${text}" is no date.`);
  return instant;
}
