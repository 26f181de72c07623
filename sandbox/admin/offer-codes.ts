/*
 * Answers the requests that list, add, switch and delete offer codes. The handlers share the one
 * array taken from the store and change it in place, so a change shows in the next listing. The
 * writing routes pass ADMINS_ONLY, the listing passes no roles.
 */
import type { OfferCode } from '#app/business/orders/offers.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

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
  {
    id: 'code-diwali',
    code: 'DIWALI26',
    offerType: 'FREE_ITEM',
    isActive: true,
    productIds: [],
    validFrom: '2026-10-20',
    validTo: '2026-11-10',
  },
];

const ADMINS_ONLY = { roles: ['ADMIN'] };

export const offerCodes: Family = (on, store) => {
  const records = store.use(sampleOfferCodes);
  const find = (id: string | undefined) => {
    const code = records.find((candidate) => candidate.id === id);
    if (!code) throw new Refusal(404, 'This offer no longer exists.');
    return code;
  };

  on('GET', '/erp-config/offer-codes', () => records);
  on(
    'POST',
    '/erp-config/offer-codes',
    ({ body }) => {
      const code = body?.code?.trim();
      if (!code) throw new Refusal(400, 'An offer needs a code.');
      // The comparison comes after the trimming, so " STICKY " is refused with 409 while STICKY
      // exists.
      if (records.some((other) => other.code === code)) throw new Refusal(409, `There is already an offer "${code}".`);
      // The trimmed code, the new id and isActive stand after the spread body, so they win over
      // fields of the same name in it.
      const created: OfferCode = { ...body, code, id: `code-${Date.now()}`, isActive: true };
      records.unshift(created);
      return created;
    },
    ADMINS_ONLY,
  );
  // Only isActive is taken from the body, and whatever isn't exactly true switches the offer off.
  on(
    'PATCH',
    '/erp-config/offer-codes/:id',
    ({ params, body }) => Object.assign(find(params.id), { isActive: body?.isActive === true }),
    ADMINS_ONLY,
  );
  on(
    'DELETE',
    '/erp-config/offer-codes/:id',
    ({ params }) => {
      // An unknown id makes find throw before splice runs. With the -1 of indexOf, splice would
      // remove the last offer instead.
      records.splice(records.indexOf(find(params.id)), 1);
      return null;
    },
    ADMINS_ONLY,
  );
};
