/*
 * Answers one request with the GST of a period, in total and for each HSN code. Invoices and
 * customer notes are first brought to one shape, an order with its GST amounts. Each of them is
 * then split over the codes of the order's items, and every amount in the answer is summed from
 * those parts. The parts stay unrounded until they are summed.
 */
import type { GstSummary } from '#app/billing/page/gst-summary/records.ts';
import { addMonths, indiaToday } from '#app/foundation/text/dates.ts';
import { round, sum } from '#sandbox/business/amounts.ts';
import { invoicedOrders, invoiceId, noteGst, showInvoice } from '#sandbox/business/books.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { liveItems } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import type { Family } from '#sandbox/service.ts';
import { BILLING_STAFF, readInstant } from './invoices.ts';

/** Printed matter of any kind. */
const OTHER_HSN = '4911';

/** What the invoices of a period carry of GST, as its notes have changed it. Without a period it is the business year so far. */
export const gstSummary: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const products = store.use(sampleProducts);

  on(
    'GET',
    '/billing/gst-summary',
    ({ query }): GstSummary => {
      const hasPeriod = query.has('from') || query.has('to');
      // One bound is enough to leave the business year: with only `to`, the start is open and not
      // in April.
      const from = hasPeriod ? readInstant(query.get('from'), Number.NEGATIVE_INFINITY) : yearStart();
      const to = readInstant(query.get('to'), Number.POSITIVE_INFINITY);
      // Both ends belong to the period. A date that cannot be read becomes NaN, fails both
      // comparisons and is left out.
      const isIn = (instant: string) => Date.parse(instant) >= from && Date.parse(instant) <= to;
      const invoices = invoicedOrders(business)
        .map((order) => ({ order, gst: showInvoice(business, order) }))
        .filter(({ gst }) => isIn(gst.issueDate));
      // A note has only a day, so it counts from midnight in India. A credit note comes negative
      // from noteGst and lowers the totals. Notes are not in invoiceCount.
      const notes = business.notes
        .filter(({ partyType, issuedOn }) => partyType === 'CUSTOMER' && isIn(`${issuedOn}T00:00:00+05:30`))
        .map((note) => ({
          order: business.orders.find((one) => invoiceId(one) === note.invoiceId),
          gst: noteGst(note),
        }));

      // With line totals of 300 and 100 the shares are 0.75 and 0.25, so a taxable amount of 1000
      // becomes 750 and 250.
      const parts = [...invoices, ...notes].flatMap(({ order, gst }) =>
        hsnShares(order).map(({ hsnSac, share }) => ({
          hsnSac,
          taxable: (gst.taxableAmount ?? 0) * share,
          cgst: (gst.cgstAmount ?? 0) * share,
          sgst: (gst.sgstAmount ?? 0) * share,
          igst: (gst.igstAmount ?? 0) * share,
        })),
      );
      const total = (records: typeof parts, name: 'taxable' | 'cgst' | 'sgst' | 'igst') =>
        round(sum(records.map((record) => record[name])));
      return {
        invoiceCount: invoices.length,
        taxableAmount: total(parts, 'taxable'),
        cgstAmount: total(parts, 'cgst'),
        sgstAmount: total(parts, 'sgst'),
        igstAmount: total(parts, 'igst'),
        hsnWise: [...Map.groupBy(parts, ({ hsnSac }) => hsnSac)]
          .map(([hsnSac, own]) => {
            // The tax of a code adds the rounded amounts, so that it agrees with the three shown
            // beside it.
            const [cgst, sgst, igst] = [total(own, 'cgst'), total(own, 'sgst'), total(own, 'igst')];
            return { hsnSac, taxable: total(own, 'taxable'), cgst, sgst, igst, totalTax: round(cgst + sgst + igst) };
          })
          .sort((a, b) => a.hsnSac.localeCompare(b.hsnSac)),
      };
    },
    BILLING_STAFF,
  );

  /** How much of an order each code has. */
  function hsnShares(order: StoredOrder | undefined): { hsnSac: string; share: number }[] {
    // Lines without a price would get a share of 0. Without them the sum below is above 0 and can
    // divide.
    const items = (order ? liveItems(order) : []).filter(({ lineTotal }) => lineTotal > 0);
    // The full share keeps the GST in the totals when a note's order is not found or has no priced
    // items.
    if (items.length === 0) return [{ hsnSac: OTHER_HSN, share: 1 }];
    const all = sum(items.map(({ lineTotal }) => lineTotal));
    return items.map(({ productId, lineTotal }) => ({
      hsnSac: products.find(({ id }) => id === productId)?.hsnCode || OTHER_HSN,
      share: lineTotal / all,
    }));
  }
};

/** The business year begins in April. */
function yearStart(): number {
  // Going back three months puts January to March into the year before: February 2027 becomes
  // November 2026, so the year began in April 2026.
  return Date.parse(`${addMonths(indiaToday(), -3).slice(0, 4)}-04-01T00:00:00+05:30`);
}
