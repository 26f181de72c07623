/*
 * Checks how an offer goes onto the lines of an order and comes off again, in both ways it can
 * work: a discount reprices lines that are there, while another offer adds lines of its own.
 */
import { expect, test } from 'vitest';
import type { Offer } from '#app/business/orders/offers.ts';
import { readProducts } from '#app/business/products/products.ts';
import { addLines } from '#app/orders/create/lines/order-line.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { linesToPrice, withOffer, withoutOffer } from './apply-offer.ts';

const products = new Map(readProducts(sampleProducts()).map((product) => [product.id, product]));
const discount: Offer = { id: 'd', code: 'TEN', offerType: 'DISCOUNT' };
const free: Offer = { id: 'f', code: 'FREE', offerType: 'FREE_ON_QTY' };

test('a discount prices the lines that the service names, also behind one without a product', () => {
  const lines = addLines(
    [],
    [
      { categoryId: 'category-cards' },
      { productId: 'product-1', quantity: 1000, lineTotal: 1000, offerCodeId: 'code' },
      { productId: 'product-4', quantity: 500, lineTotal: 900, offerCodeId: 'code' },
    ],
  );
  expect(linesToPrice(lines).map(({ id }) => id)).toEqual([2, 3]);
  // Index 7 fits neither of the two sent lines, so its price must change nothing.
  const prices = [
    { sourceIndex: 1, productId: 'product-4', quantity: 500, unitPrice: 1.5, lineTotal: 750 },
    { sourceIndex: 7, productId: 'product-4', quantity: 500, unitPrice: 1, lineTotal: 1 },
  ];
  const priced = withOffer(lines, discount, prices, products);
  expect(priced.slice(0, 2)).toEqual(lines.slice(0, 2));
  expect(priced[2]).toMatchObject({ lineTotal: 750, offerCodeId: '', fromOffer: true });
  // Without the offer the line can be changed again, and keeps its price.
  expect(withoutOffer(priced, discount)[2]).toMatchObject({ lineTotal: 750, fromOffer: false });
});

test('what an offer adds takes the place of an untouched line only, and goes with the offer', () => {
  // The first line is untouched: quantity 1, no amount, no texts. A category or an instruction is
  // enough to keep the others.
  const begun = addLines([], [{}, { categoryId: 'category-cards' }, { specialInstructions: 'As last time' }]);
  const prices = [{ productId: 'product-7', quantity: 100, unitPrice: 0, lineTotal: 0 }];
  const priced = withOffer(begun, free, prices, products);
  expect(priced.map(({ id }) => id)).toEqual([2, 3, 4]);
  expect(priced[2]).toMatchObject({ productId: 'product-7', sizeInches: '9x4', gsm: 90, fromOffer: true });
  expect(withoutOffer(priced, free)).toEqual(begun.slice(1));

  // With no other line left the ids begin at 1 again, and taking the offer off leaves one blank
  // line instead of none.
  const onlyOffer = withOffer(addLines([], [{}]), free, prices, products);
  expect(onlyOffer.map(({ fromOffer }) => fromOffer)).toEqual([true]);
  expect(withoutOffer(onlyOffer, free)).toEqual(addLines([], [{}]));
});
