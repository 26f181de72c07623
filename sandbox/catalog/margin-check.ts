/*
 * Works out the margin of a proposed sale price and grades it against the stored rules, without
 * changing anything. The cost comes from the slab for the quantity, and a product without one gets
 * an answer of its own.
 */
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import { findProduct, predictUnitCost, sampleSettings } from './cost-table-samples.ts';

/** Judges a price by the cost slabs and the margin rules, as orders are. */
export const marginCheck: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const settings = store.use(sampleSettings);

  on(
    'POST',
    '/cost-table/check-margin',
    ({ body }) => {
      const product = findProduct(products, body?.productId);
      const { quantity, salePricePerUnit } = body;
      if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal(400, 'The quantity must be at least 1.');
      if (typeof salePricePerUnit !== 'number' || salePricePerUnit <= 0) {
        throw new Refusal(400, 'The sale price must be above 0.');
      }
      const { minApprovalMarginPct, warningMarginPct, agentCommissionPct } = settings;
      const rules = { minApprovalMarginPct, warningMarginPct };
      const costPerUnit = predictUnitCost(product, quantity);
      // A missing cost is a result to show, not an error, so it is returned and not thrown.
      if (costPerUnit === null) {
        return {
          status: 'NO_COST',
          hasCost: false,
          message: `${product.sku} has no cost slab for a quantity of ${quantity}.`,
          settings: rules,
        };
      }
      const marginPerUnit = salePricePerUnit - costPerUnit;
      // A share of the sale price, unlike the agency rates, whose margin is added to the cost.
      // Selling at 0.60 what costs 0.42 leaves 0.18, which is 30%.
      const marginPct = (marginPerUnit / salePricePerUnit) * 100;
      const totalMargin = marginPerUnit * quantity;
      // A margin exactly on a limit passes it, as both comparisons are strict. A loss earns a
      // commission of 0, not a negative one.
      return {
        status:
          marginPct < minApprovalMarginPct ? 'DISAPPROVED' : marginPct < warningMarginPct ? 'LOW_MARGIN' : 'APPROVED',
        hasCost: true,
        costPerUnit,
        salePricePerUnit,
        marginPerUnit,
        marginPct,
        totalMargin,
        commissionPct: agentCommissionPct,
        commissionAmount: Math.max(0, totalMargin) * (agentCommissionPct / 100),
        settings: rules,
      };
    },
    CATALOGUE_KEEPERS,
  );
};
