/*
 * Gathers from one store what a commission is calculated from, in the shape the functions of the
 * commission sheets expect, so that business, prices, agents, agency rates and decisions come from
 * the same store.
 */
import { sampleAgencyRates } from '#sandbox/catalog/agency-rates.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { sampleSalesAgents } from '#sandbox/catalog/cost-table-samples.ts';
import type { Store } from '#sandbox/service.ts';
import { sampleBusiness } from './business.ts';
import { type CommissionBooks, sampleCommissions } from './commission-sheets.ts';

export function commissionBooks(store: Store): CommissionBooks {
  return {
    business: store.use(sampleBusiness),
    products: store.use(sampleProducts),
    agents: store.use(sampleSalesAgents),
    agencyRates: store.use(sampleAgencyRates),
    commissions: store.use(sampleCommissions),
  };
}
