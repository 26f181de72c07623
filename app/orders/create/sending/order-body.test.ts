/*
 * Checks what orderBody makes of an order, as it looks once written as JSON. Each test lays a few
 * fields over a blank order, builds its lines with addLines and passes both through sent, with the
 * sample catalogue and codes as context. The cases cover what is left out, what is derived and how
 * the business's own fields end up in the notes.
 */
import { expect, test } from 'vitest';
import type { CustomFieldDef } from '#app/business/orders/custom-fields.ts';
import { readProducts } from '#app/business/products/products.ts';
import { makeCatalogue } from '#app/orders/create/lines/catalogue.ts';
import { addLines } from '#app/orders/create/lines/order-line.ts';
import { isOffered } from '#app/orders/create/offers/offer-codes.ts';
import { blankOrder, type OrderEntry } from '#app/orders/create/order-entry.ts';
import { sampleOfferCodes } from '#sandbox/admin/offer-codes.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { orderBody } from './order-body.ts';

/**
 * The id is the label in lower case, so the answer to Way is found under way in customFields.
 */
const field = (label: string, type: CustomFieldDef['type'] = 'text') => ({ id: label.toLowerCase(), label, type });
/**
 * The order of the fields here decides the order of the answers in the texts expected below.
 */
const context = {
  catalogue: makeCatalogue(readProducts(sampleProducts()), undefined),
  offerCodes: sampleOfferCodes().filter(isOffered),
  orderFields: [field('Way', 'textarea'), field('Needed', 'date')],
  itemFields: [field('Corner', 'select'), field('Numbers', 'textarea')],
  redemption: 0,
};
const card = { productId: 'product-4', sizeInches: '3.5x2', gsm: 300, sides: 'DOUBLE_SIDE' };
/**
 * The round trip through JSON drops keys that are undefined, as sending would. The redemption is
 * part of the context, so the order's redeemedPoints plays no part.
 */
const sent = (order: Partial<OrderEntry>, redemption = 0) =>
  JSON.parse(JSON.stringify(orderBody({ ...blankOrder(), ...order }, { ...context, redemption })));

test('a plain order carries nothing that is empty', () => {
  // No unit price is given, so it is derived: 500 / 1000 = 0.5. The charge '0' reads as 0 and is
  // left out.
  const lines = addLines([], [{ ...card, quantity: 1000, lineTotal: 500 }]);
  expect(sent({ lines, courierCharge: '0', leadSource: { source: 'WALK_IN', month: '3', year: '2026' } })).toEqual({
    customer: {},
    items: [
      {
        productId: 'product-4',
        quantity: 1000,
        unitPrice: 0.5,
        productionNotes: 'Size: 3.5x2, GSM: 300, Sides: DOUBLE_SIDE',
        customFields: {
          variations: [
            { label: 'Size', value: '3.5x2' },
            { label: 'GSM', value: '300' },
            { label: 'Sides', value: 'Double' },
          ],
        },
      },
    ],
    leadSource: 'WALK_IN',
    customFields: {},
  });
});

test('campaign, offer, sample, charge, notes and points travel with it', () => {
  const offer = { id: 'offer-1', code: 'TEN', offerType: 'DISCOUNT' };
  // Notes of blanks alone are filtered out of the joined text, which is then empty, so the text is
  // sent as typed: two spaces.
  const order = {
    lines: addLines([], [{ ...card, fromOffer: true, unitPrice: 2 }]),
    leadSource: { source: 'FB_AD', month: '3', year: '2026' },
    offer,
    isSample: true,
    courierCharge: '120.5',
    notes: '  ',
  };
  expect(sent(order, 12.5)).toMatchObject({
    items: [{ fromOffer: true }],
    leadSource: 'FB_AD_Mar_2026',
    offerId: 'offer-1',
    isSample: true,
    advanceCourierCharge: 120.5,
    notes: '  ',
    requestedLoyaltyRedemption: 12.5,
  });
});

// A line's code is sent only if codeOf finds it for that line among the codes of the context;
// otherwise the key is absent.
test.each([
  ['code-proof', 'product-4', 'code-proof'],
  // Chosen while the line had another product.
  ['code-stickers', 'product-4', undefined],
  ['code-stickers', 'product-1', 'code-stickers'],
  ['code-diwali', 'product-4', undefined],
])('the code %s on %s is sent as %s', (offerCodeId, productId, expected) => {
  expect(sent({ lines: addLines([], [{ ...card, productId, offerCodeId }]) }).items[0].offerCodeId).toBe(expected);
});

// Line breaks and runs of blanks in an answer shrink to one space, so ' 1 to 50\n60 to 99 '
// becomes '1 to 50 60 to 99'. Blank answers and blank instructions leave no separator behind.
test.each([
  [
    'Round cut',
    { corner: 'Round', numbers: ' 1 to 50\n60 to 99 ' },
    'Round cut · Corner: Round · Numbers: 1 to 50 60 to 99',
  ],
  [' ', { numbers: '1', corner: ' ' }, 'Numbers: 1'],
  // Of a field that the business has deleted since.
  ['Round cut', { gone: 'Gold' }, 'Round cut'],
  ['', {}, undefined],
])(
  'the instructions "%s" take along the filled fields %o of the item',
  (specialInstructions, customFields, expected) => {
    const [item] = sent({ lines: addLines([], [{ ...card, specialInstructions, customFields }]) }).items;
    expect(item.artworkNotes).toBe(expected);
    // The values themselves travel as typed, even that of a deleted field. The match is partial
    // because variations is added beside them.
    expect(item.customFields).toMatchObject(customFields);
  },
);

// Way comes first although needed was filled first, as the definitions set the order. The date is
// written out in the notes only; customFields keeps 2027-02-05.
test('the notes of an order have a line for each of its filled fields', () => {
  const customFields = { needed: '2027-02-05', way: 'Behind the temple' };
  expect(sent({ notes: 'Call first', customFields })).toMatchObject({
    notes: 'Call first\nWay: Behind the temple\nNeeded: 05 Feb 2027',
    customFields,
  });
});
