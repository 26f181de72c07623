import { expect, test } from 'vitest';
import { readProducts } from '#app/business/products/products.ts';
import { makeCatalogue } from '#app/orders/create/lines/catalogue.ts';
import { addLines } from '#app/orders/create/lines/order-line.ts';
import { isOffered } from '#app/orders/create/offers/offer-codes.ts';
import { blankOrder, type OrderEntry } from '#app/orders/create/order-entry.ts';
import { sampleOfferCodes } from '#sandbox/admin/offer-codes.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { orderBody } from './order-body.ts';

const context = {
  catalogue: makeCatalogue(readProducts(sampleProducts()), undefined),
  offerCodes: sampleOfferCodes().filter(isOffered),
  redemption: 0,
};
const card = { productId: 'product-4', sizeInches: '3.5x2', gsm: 300, sides: 'DOUBLE_SIDE' };
const sent = (order: Partial<OrderEntry>, redemption = 0) =>
  JSON.parse(JSON.stringify(orderBody({ ...blankOrder(), ...order }, { ...context, redemption })));

test('a plain order carries nothing that is empty', () => {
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

test.each([
  ['code-proof', 'product-4', 'code-proof'],
  // Chosen while the line had another product.
  ['code-stickers', 'product-4', undefined],
  ['code-stickers', 'product-1', 'code-stickers'],
  ['code-diwali', 'product-4', undefined],
])('the code %s on %s is sent as %s', (offerCodeId, productId, expected) => {
  expect(sent({ lines: addLines([], [{ ...card, productId, offerCodeId }]) }).items[0].offerCodeId).toBe(expected);
});
