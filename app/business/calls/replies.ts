/*
 * Turns the reason and product lines of a reply form into the details that are sent, or into the
 * first message on what is missing. buildReplyDetails asks replyProductRule whether products count
 * for the outcome, then gives each filled row to checkProduct and stops at the first refusal.
 * Checked carries either result, so `ok` must be tested before the value is read.
 * describeReplyProducts puts named products into words.
 */
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import type { NamedReplyProduct, NotInterestedReason, ReplyDetails, ReplyProduct } from './dialer.ts';

/** A product line of the reply form, as typed. */
export type ReplyProductRow = { productId: string; quantity: string; rate: string };

export const EMPTY_PRODUCT_ROW: ReplyProductRow = { productId: '', quantity: '', rate: '' };

export function replyProductRule(outcome: string, reason: string): 'none' | 'optional' | 'required' {
  if (outcome === 'INTERESTED') return 'optional';
  return outcome === 'NOT_INTERESTED' && (reason === 'RATE' || reason === 'QUANTITY') ? 'required' : 'none';
}

type Checked<Value> = { ok: true; value: Value } | { ok: false; error: string };

/** What a typed reply sends beside its outcome, or what is still missing in it. An empty reason is none. */
export function buildReplyDetails(
  outcome: string,
  reason: NotInterestedReason | '',
  rows: readonly ReplyProductRow[],
): Checked<ReplyDetails> {
  const details: ReplyDetails = {};
  if (outcome === 'NOT_INTERESTED') {
    if (!reason) return refuse('Choose why the customer is not interested.');
    details.notInterestedReason = reason;
  }
  const rule = replyProductRule(outcome, reason);
  // Returns before the rows are looked at, so lines left from another choice of outcome are
  // neither sent nor able to hold up the reply.
  if (rule === 'none') return { ok: true, value: details };

  // Empty rows go before the numbering: an empty row and then one with quantity 5 but no product
  // gives "Product 1: choose the product."
  const touched = rows.filter(({ productId, quantity, rate }) => productId || quantity.trim() || rate.trim());
  const products: ReplyProduct[] = [];
  for (const [index, row] of touched.entries()) {
    const checked = checkProduct(row, reason === 'QUANTITY');
    if (!checked.ok) return refuse(`Product ${index + 1}: ${checked.error}`);
    products.push(checked.value);
  }
  if (products.length > 0) details.products = products;
  else if (rule === 'required') {
    return refuse(`Choose the product${reason === 'QUANTITY' ? ' and quantity' : ''} the customer asked about.`);
  }
  return { ok: true, value: details };
}

/** Who wants another quantity was asked for it, and not for a rate. */
function checkProduct(row: ReplyProductRow, isAboutQuantity: boolean): Checked<ReplyProduct> {
  if (!row.productId) return refuse('choose the product.');
  const quantity = readAmount(row.quantity);
  // An empty quantity passes unless the reason is QUANTITY. Whatever is typed must be a whole
  // number above 0, so "0" and "2.5" are refused; Number.isInteger is false for null too.
  if ((isAboutQuantity || row.quantity.trim()) && !(Number.isInteger(quantity) && Number(quantity) > 0)) {
    return refuse('enter the quantity (whole number).');
  }
  const rate = isAboutQuantity ? null : readAmount(row.rate);
  // A rate of 0 is accepted, "-1" and "1.2.3" are not, and an empty one is sent as null.
  if (!isAboutQuantity && row.rate.trim() && (rate === null || rate < 0)) return refuse('rate must be a number.');
  return { ok: true, value: { productId: row.productId, quantity, rate } };
}

function refuse(error: string): { ok: false; error: string } {
  return { ok: false, error };
}

/** "Visiting Card × 1,00,000 @ ₹1.5, Envelope" */
export function describeReplyProducts(products: readonly NamedReplyProduct[] | null | undefined): string {
  return (products ?? [])
    .map(({ productName, quantity, rate }) =>
      [
        productName || 'Product',
        quantity ? ` × ${formatNumber(quantity)}` : '',
        readText(rate) && ` @ ₹${readText(rate)}`,
      ].join(''),
    )
    .join(', ');
}
