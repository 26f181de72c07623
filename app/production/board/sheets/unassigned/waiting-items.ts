import type { PrintSheet } from '#app/business/production/sheets.ts';
import { someHolds } from '#app/foundation/text/lists.ts';
import { compatibleSheets, piecesOnSheets } from '#app/production/board/sheets/placing/placing.ts';
import { type ItemSpecs, resolveItemSpecs } from '#app/production/records/item-specs.ts';
import type { ProductionItem, ProductionOrder } from '#app/production/records/orders.ts';

/** An item of which no sheet prints enough yet. */
export type WaitingItem = {
  order: ProductionOrder;
  item: ProductionItem;
  specs: ItemSpecs;
  /** All pieces to be printed. */
  quantity: number;
  /** Those that sheets print. */
  assigned: number;
  /** Those that are left. */
  balance: number;
  /** The sheets that it can be put on. */
  compatible: readonly PrintSheet[];
};

export function listWaitingItems(
  orders: readonly ProductionOrder[],
  sheets: readonly PrintSheet[],
): readonly WaitingItem[] {
  const pieces = piecesOnSheets(sheets);
  return orders.flatMap((order) =>
    order.items.flatMap((item) => {
      if (item.productionCategory !== 'SHEET_PRODUCTION') return [];
      const quantity = item.effectiveQuantity ?? item.quantity ?? 0;
      const assigned = pieces.get(item.id) ?? 0;
      const balance = quantity - assigned;
      if (balance <= 0) return [];
      const specs = resolveItemSpecs(item);
      return {
        order,
        item,
        specs,
        quantity,
        assigned,
        balance,
        compatible: compatibleSheets(sheets, specs.gsm, balance),
      };
    }),
  );
}

export function searchItems(items: readonly WaitingItem[], search: string): readonly WaitingItem[] {
  const wanted = search.trim();
  return items.filter(({ order, item }) => someHolds([order.orderNo, order.customerName, item.productName], wanted));
}

/** What each filter of the list looks at. */
export const ITEM_FILTERS = {
  Product: ({ item }: WaitingItem) => item.productName,
  Size: ({ specs }: WaitingItem) => specs.size,
  GSM: ({ specs }: WaitingItem) => specs.gsm,
  Sides: ({ specs }: WaitingItem) => specs.sides,
};

export type ItemFilter = keyof typeof ITEM_FILTERS;

/** What is chosen in each filter; an empty text for all. */
export type ChosenFilters = Record<ItemFilter, string>;

export function filterItems(items: readonly WaitingItem[], chosen: ChosenFilters): readonly WaitingItem[] {
  const filters = Object.entries(chosen).filter(([, value]) => value) as [ItemFilter, string][];
  return items.filter((item) => filters.every(([filter, value]) => ITEM_FILTERS[filter](item) === value));
}
