import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Family } from '#sandbox/service.ts';

/** Points that customers collect and pay with. Every third customer has none yet. */
export const loyalty: Family = (on, store) => {
  const { customers } = store.use(sampleBusiness);

  on('GET', '/loyalty/config', () => ({ redemptionCapPct: 40 }));

  on('GET', '/loyalty/wallet/:phone', ({ params }) => {
    const index = customers.findIndex(({ phone }) => lastTenDigits(phone) === lastTenDigits(params.phone));
    return index < 0 || index % 3 === 2 ? null : { points: 1250 - index * 15 };
  });
};
