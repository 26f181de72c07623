/*
 * Answers a quote request by running the posted form through the pricing rules with the stored
 * master and clubbing rates. The total and the piece price go to whoever asks, while the
 * breakdown, the subtotal and the multiplier are added for the roles that keep the rates.
 */
import { CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';
import { formatCount } from '#app/catalog/rate-calculator/formulas.ts';
import type { QuoteResult } from '#app/catalog/rate-calculator/records.ts';
import type { Family } from '#sandbox/service.ts';
import { RATE_KEEPERS, sampleClubbingRates, sampleMasterRates } from './master-rates.ts';
import { priceJob, readForm, total } from './rate-quote-rules.ts';

/** Prices the jobs of the rate calculator's main form. */
export const rateQuotes: Family = (on, store) => {
  const rates = store.use(sampleMasterRates);
  const clubbing = store.use(sampleClubbingRates);

  on('POST', '/rate-calculator/reverse', ({ body, user }): QuoteResult => {
    const form = readForm(body);
    // The breakdown and the multiplier are taken out here, so that spreading the remaining parts
    // below can't show them to a role without sight of costs.
    const { breakdown, multiplier, ...parts } = priceJob(form, rates, clubbing);
    const subtotal = total(breakdown);
    const costsVisible = RATE_KEEPERS.roles.includes(user.role);
    return {
      ...parts,
      ...(costsVisible && { breakdown, subtotal, multiplier }),
      costsVisible,
      total: subtotal * multiplier,
      perPiece: (subtotal * multiplier) / form.quantity,
      totalQty: form.quantity,
      description: `${formatCount(form.quantity)} × ${CALC_PRODUCTS[form.product]?.label}`,
    };
  });
};
