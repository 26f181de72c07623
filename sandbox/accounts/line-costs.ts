import type { LineCost } from '#app/accounts/desk/order-approval/records.ts';
import type { CostTableProduct, CostTableSettings } from '#app/catalog/cost-table/records.ts';
import { round } from '#sandbox/business/amounts.ts';
import type { StoredItem } from '#sandbox/business/records.ts';
import { findProduct, predictUnitCost } from '#sandbox/catalog/cost-table-samples.ts';
import { Refusal } from '#sandbox/service.ts';

type Line = Pick<StoredItem, 'productId' | 'productName' | 'quantity' | 'lineTotal'>;

/** What a line costs by the cost table; nothing where no slab covers it. */
export function lineCost({ productId, quantity, lineTotal }: Line, products: CostTableProduct[]): LineCost {
  const costPerUnit = predictUnitCost(findProduct(products, productId), quantity);
  if (costPerUnit === null) return {};
  const costTotal = round(costPerUnit * quantity);
  return {
    costPerUnit,
    costTotal,
    ...(lineTotal > 0 && { marginPct: round(((lineTotal - costTotal) / lineTotal) * 100) }),
  };
}

/** Refuses lines that bring in too little, or nobody knows what. A written reason lets them through. */
export function checkMargins(lines: Line[], products: CostTableProduct[], settings: CostTableSettings): void {
  for (const line of lines) {
    const { costTotal, marginPct } = lineCost(line, products);
    if (costTotal === undefined) throw new Refusal(422, `The cost data is missing for ${line.productName}.`);
    if (marginPct === undefined || (marginPct ?? 0) < settings.minApprovalMarginPct) {
      throw new Refusal(422, `The margin is below ${settings.minApprovalMarginPct}% for ${line.productName}.`);
    }
  }
}
