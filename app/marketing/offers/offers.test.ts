import { describe, expect, it } from 'vitest';
import { EMPTY_DRAFT, findMissing, type OfferDraft, offerBody, withRow } from './offer-draft.ts';
import { offerSummary } from './offer-summary.ts';
import type { KeptOffer } from './records.ts';

const typed = { ...EMPTY_DRAFT, code: ' DIWALI ', description: 'Ten off' };

describe('offerBody', () => {
  it.each<[string, Partial<OfferDraft>, object]>([
    [
      'a discount on everything, whose blank value counts 0',
      { buyQuantity: '5' },
      {
        code: ' DIWALI ',
        description: 'Ten off',
        offerType: 'DISCOUNT',
        discountMode: 'AMOUNT',
        discountValue: 0,
        productIds: [],
      },
    ],
    [
      "a free item of which one isn't chosen",
      {
        offerType: 'FREE_ON_QTY',
        buyProductId: 'a',
        buyQuantity: '1,000',
        freeQuantity: '',
        notes: 'Ask',
        validTo: '2027-01-31',
      },
      {
        code: ' DIWALI ',
        description: 'Ten off',
        offerType: 'FREE_ON_QTY',
        notes: 'Ask',
        validTo: '2027-01-31',
        buyProductId: 'a',
        buyQuantity: 1000,
        freeProductId: '',
        freeQuantity: 0,
      },
    ],
    [
      'a combo without its blank row, but with one that has only an amount',
      {
        offerType: 'COMBO',
        comboItems: [...withRow([]), { key: 2, productId: '', quantity: '', lineTotal: '99.5' }],
      },
      {
        code: ' DIWALI ',
        description: 'Ten off',
        offerType: 'COMBO',
        comboItems: [{ productId: '', quantity: 0, lineTotal: 99.5 }],
      },
    ],
  ])('sends %s', (_, part, body) => {
    // As the service gets it.
    expect(JSON.parse(JSON.stringify(offerBody({ ...typed, ...part })))).toEqual(body);
  });

  it('asks for the code before the text', () => {
    expect(findMissing({ ...EMPTY_DRAFT, code: ' ' })).toBe('Offer code is required');
    expect(findMissing({ ...EMPTY_DRAFT, code: 'A', description: ' ' })).toBe('Offer text is required');
    expect(findMissing(typed)).toBeNull();
  });
});

describe('offerSummary', () => {
  const nameOf = (id: string | null | undefined) => (id === 'a' ? 'Card' : (id ?? '—'));

  it.each<[Partial<KeptOffer>, string]>([
    [
      { discountMode: 'PERCENT', discountValue: 12.5, productIds: ['a', 'gone'] },
      '12.5% off the rate-card price — Card, gone',
    ],
    [{ discountMode: 'AMOUNT', productIds: null }, '₹0 off each line the rate-card price — all products'],
    [
      { offerType: 'FREE_ON_QTY', buyQuantity: 1000, buyProductId: 'a', freeQuantity: 50 },
      'Buy 1000 × Card → 50 × — free',
    ],
    [
      {
        offerType: 'COMBO',
        comboItems: [
          { productId: 'a', quantity: 500, lineTotal: 1900.5 },
          { productId: 'b', quantity: 1, lineTotal: 100 },
        ],
      },
      '500 × Card (₹1,900.5) + 1 × b (₹100) = ₹2,000.5',
    ],
  ])('%o', (offer, text) => {
    expect(offerSummary({ id: '1', code: 'A', offerType: 'DISCOUNT', isActive: true, ...offer }, nameOf)).toBe(text);
  });
});
