/*
 * Checks which problem orderProblems names first, and which box it points to. The helper complete
 * makes an order with nothing missing, and most rows of the table spoil one thing in it, so the
 * message can be traced to that one change. Only the first problem is compared, so the order of
 * the checks is tested too: a blank order lacks more than a name, yet the name must come first.
 */
import { expect, test } from 'vitest';
import type { OrderCustomer } from '#app/business/customers/customers.ts';
import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import { readProducts } from '#app/business/products/products.ts';
import { makeCatalogue } from '#app/orders/create/lines/catalogue.ts';
import { addLines, type OrderEntryLine } from '#app/orders/create/lines/order-line.ts';
import { blankOrder, type OrderEntry } from '#app/orders/create/order-entry.ts';
import { sampleCategories, sampleProducts, sampleProductValues } from '#sandbox/catalog/catalogue.ts';
import { orderProblems } from './order-problems.ts';

// The first product doesn't say its material, the second one does.
const { 'product-1': _, ...productValues } = sampleProductValues();
const setups = { categories: sampleCategories(), productValues };
const catalogue = makeCatalogue(readProducts(sampleProducts()), setups);
/**
 * The label equals the id, so Design shows up both in the message and in the entry order-Design.
 */
const field = (id: string): CustomFieldDef => ({ id, label: id, type: 'text', required: true });
const rules = { catalogue, orderFields: [field('Design')], itemFields: [field('Proof')] };

/**
 * Complete in itself, with a material because product-1 has none of its own. Rows spread it and
 * override one field to make a second line faulty.
 */
const sticker: Partial<OrderEntryLine> = {
  productId: 'product-1',
  sizeInches: '3*2',
  gsm: 90,
  variationValues: { 'field-material': 'Vinyl' },
  customFields: { Proof: 'Yes' },
};
const customer: Partial<OrderCustomer> = { name: 'Acme', phone: '9820012345', contactPerson: 'Asha' };

function complete(part: Partial<OrderCustomer> = {}, ...lines: Partial<OrderEntryLine>[]): OrderEntry {
  const blank = blankOrder();
  return {
    ...blank,
    customer: { ...blank.customer, ...customer, ...part },
    leadSource: { ...blank.leadSource, source: 'WALK_IN' },
    customFields: { Design: 'Ours' },
    lines: addLines([], [sticker, ...lines]),
  };
}

/**
 * Shared by two rows: a line without a product and one with quantity 0 end in the same advice.
 */
const NOT_PICKED = "Click a product from the dropdown list (don't just type the name) before submitting.";
const WRONG_GSTIN = "GST Number doesn't match a valid GSTIN format (e.g. 27AAAAA0000A1Z5)";

// A message of undefined means that nothing is wrong; a row without an entry leaves the box
// unchecked. Three rows with empty variationValues belong together: the material is asked for with
// product-1, but not if the line comes from an offer or has product-2, which states its own.
test.each<[OrderEntry, message: string | undefined, entry?: string]>([
  [complete(), undefined],
  [blankOrder(), 'Customer name is required', 'name'],
  [complete({ phone: '' }), 'Phone number is required', 'phone'],
  [complete({ phone: '982001234' }), 'Phone number must be exactly 10 digits', 'phone'],
  [complete({ phone2: '982001234' }), 'Phone 2 number must be exactly 10 digits', 'phone2'],
  [complete({ contactPerson: ' ' }), 'Contact Person Name is required', 'contactPerson'],
  [complete({ gstNumber: '27AAAAA0000A1X5' }), WRONG_GSTIN, 'gstNumber'],
  [{ ...complete(), leadSource: blankOrder().leadSource }, 'Lead source is required', 'leadSource'],
  [complete({}, {}), `Item 2: no product selected. ${NOT_PICKED}`, 'line-2-category'],
  [complete({}, { ...sticker, quantity: 0 }), `Item 2: quantity must be greater than 0. ${NOT_PICKED}`],
  [
    complete({}, { categoryId: 'category-cards' }),
    'Item 2: choose Size / GSM / Paper / Sides (or the exact variant) so it matches a product before submitting.',
    'line-2-variant',
  ],
  [{ ...complete(), customFields: { Design: ' ' } }, 'Design is required', 'order-Design'],
  [complete({}, { ...sticker, customFields: {} }), 'Item 2: Proof is required', 'line-2-custom-Proof'],
  [complete({}, { ...sticker, variationValues: {} }), 'Item 2: Material is required', 'line-2-field-material'],
  [complete({}, { ...sticker, variationValues: {}, fromOffer: true }), undefined],
  [complete({}, { ...sticker, variationValues: {}, productId: 'product-2' }), undefined],
  // The business has set up nothing for envelopes.
  [complete({}, { ...sticker, productId: 'product-7', sizeInches: '' }), undefined],
])('order %# says first: %s', (order, message, entry) => {
  // An empty list gives undefined here, which is what the rows without a problem expect.
  const [first] = orderProblems(order, rules);
  expect(first?.message).toBe(message);
  if (entry) expect(first?.entry).toBe(entry);
});
