import { ITEM_PRODUCTION_STAGES, PRODUCTION_CATEGORIES } from '#app/business/production/vocabularies.ts';
import { codeLabel } from '#app/foundation/ui/badge.tsx';
import type { ProductionItem } from '#app/production/records/orders.ts';

/** What every list that shows an item knows of it. */
export type StagedItem = Pick<ProductionItem, 'id' | 'itemProductionStage'>;

/** What is seen of an item when it is moved on. */
export function stageFacts({ itemProductionStage }: StagedItem) {
  return { 'the stage': codeLabel(itemProductionStage, ITEM_PRODUCTION_STAGES) };
}

/** What is seen of it when somebody else is to make it: a vendor may be at work. */
export function makerFacts(item: ProductionItem) {
  return {
    'the production type': codeLabel(item.productionCategory ?? '', PRODUCTION_CATEGORIES),
    'the vendor': item.jobWorks.map(({ vendorName }) => vendorName).join(', '),
    ...stageFacts(item),
  };
}
