import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** Where an item stands, as the tabs of the board sort and count it. */

export function isUnassigned({ productionCategory }: ProductionItem): boolean {
  return productionCategory === null;
}

export function isInhouse({ productionCategory }: ProductionItem): boolean {
  return productionCategory === 'INHOUSE';
}

/** Production is done with it. */
export function isReady({ itemProductionStage }: ProductionItem): boolean {
  return itemProductionStage === 'READY_FOR_DISPATCH';
}

export function countItems(orders: readonly ProductionOrder[], isCounted: (item: ProductionItem) => boolean): number {
  return orders.reduce((sum, { items }) => sum + items.filter(isCounted).length, 0);
}
