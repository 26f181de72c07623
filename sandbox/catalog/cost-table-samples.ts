import { findCoveringSlab } from '#app/catalog/cost-table/covering-slab.ts';
import type { SalesAgent } from '#app/catalog/cost-table/profit/records.ts';
import { type CostTableProduct, type CostTableSettings, DEFAULT_SETTINGS } from '#app/catalog/cost-table/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import type { StoredItem } from '#sandbox/business/records.ts';
import { Refusal } from '#sandbox/service.ts';
import { sampleUser } from '#sandbox/users.ts';

/** What the families of the cost table share beside the catalogue. */

export const sampleSettings = (): CostTableSettings => ({ ...DEFAULT_SETTINGS });

export const sampleSalesAgents = (): SalesAgent[] => [
  {
    ...agent('ritu'),
    salesAgentCategory: 'A',
    usesAgencyRatesForCommission: false,
  },
  {
    ...agent('soreli'),
    salesAgentCategory: 'D',
    usesAgencyRatesForCommission: true,
  },
  {
    ...agent('farhan'),
    salesAgentCategory: null,
    usesAgencyRatesForCommission: false,
  },
];

function agent(name: Parameters<typeof sampleUser>[0]): Pick<SalesAgent, 'id' | 'fullName' | 'email'> {
  const { id, fullName, email } = sampleUser(name);
  return { id, fullName, email };
}

/** What one unit is predicted to cost in an order of this quantity; null where no slab holds for it. */
export function predictUnitCost(product: CostTableProduct, quantity: number): number | null {
  return findCoveringSlab(product.costSlabs, quantity)?.unitPrice ?? null;
}

/** What an item of an order is predicted to cost; null where nobody knows. */
export function itemCost(
  { productId, quantity }: Pick<StoredItem, 'productId' | 'quantity'>,
  products: CostTableProduct[],
): number | null {
  const unitCost = predictUnitCost(findProduct(products, productId), quantity);
  return unitCost === null ? null : round(unitCost * quantity);
}

export function findProduct(products: CostTableProduct[], id: unknown): CostTableProduct {
  const found = products.find((product) => product.id === id);
  if (!found) throw new Refusal(404, 'This product no longer exists.');
  return found;
}
