import type { OfferCode } from '#app/orders/records/offers.ts';
import type { Family } from '#sandbox/service.ts';

/** One for every product, one for stickers only, one without a kind, and one that has ended. */
export const sampleOfferCodes = (): OfferCode[] => [
  {
    id: 'code-proof',
    code: 'FREEPROOF',
    description: 'A printed proof free',
    offerType: 'FREE_ITEM',
    isActive: true,
    productIds: [],
  },
  {
    id: 'code-stickers',
    code: 'STICKY',
    description: 'Second design at half price',
    offerType: 'COMBO_DISCOUNT',
    isActive: true,
    productIds: ['product-1', 'product-2'],
  },
  { id: 'code-old', code: 'THANKYOU', isActive: true, productIds: ['product-6'] },
  { id: 'code-diwali', code: 'DIWALI26', offerType: 'FREE_ITEM', isActive: false, productIds: [] },
];

export const offerCodes: Family = (on, store) => {
  const records = store.use(sampleOfferCodes);
  on('GET', '/erp-config/offer-codes', () => records);
};
