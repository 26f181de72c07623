import { useCallback, useMemo, useState } from 'react';
import { type PrintSheet, readPrintSheet } from '#app/business/production/sheets.ts';
import { readVendors, type Vendor } from '#app/business/vendors/vendors.ts';
import { useLoadByHand } from '#app/foundation/service/read-page.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { type ProductionItem, type ProductionOrder, readProductionOrder } from '#app/production/records/orders.ts';

export type Board = ReturnType<typeof useBoard>;

export const ORDERS_PATH = '/production/orders';

/**
 * All that the board shows. The page loads it and hands it to the tabs:
 *
 *     board.orders.data       the orders in production; undefined until they are loaded
 *     board.clubbing.data     the orders with items at outside vendors, in the same form
 *     board.sheets.data       the print sheets
 *     board.vendors.data
 *
 * After a write call `board.reload()`, or `board.sheets.reload()` when only sheets have changed. What the write has made
 * of an item or a sheet can show before that: `board.changeItem(…)`, `board.changeSheet(…)`.
 */
export function useBoard() {
  const orders = useServiceData<ProductionOrder[]>(ORDERS_PATH, {
    enabled: false,
    remember: 'until-write',
    accept: readOrders,
  });
  const clubbing = useServiceData<ProductionOrder[]>('/production/clubbing/orders', {
    ...AFTERWARDS,
    accept: readOrders,
  });
  const sheets = useServiceData<PrintSheet[]>('/production/sheets', { ...AFTERWARDS, accept: readSheets });
  const vendors = useServiceData<Vendor[]>('/vendors', { ...AFTERWARDS, accept: readVendors });

  const { reload: reloadOrders, change: changeOrders } = orders;
  const { reload: reloadClubbing, change: changeClubbing } = clubbing;
  const { reload: reloadSheets, change: changeSheets } = sheets;
  const { reload: reloadVendors } = vendors;

  const load = useCallback(
    async (onOrders?: () => void) => {
      const { data, error } = await reloadOrders();
      onOrders?.();
      // The session is over.
      if (error?.status === 401) return;
      await Promise.all([reloadClubbing(), reloadSheets(), reloadVendors()]);
      return error ? undefined : data;
    },
    [reloadOrders, reloadClubbing, reloadSheets, reloadVendors],
  );
  const reload = useCallback(() => load(), [load]);
  useLoadByHand(reload);

  const { reloadIfOld: ordersNow } = orders;
  const { reloadIfOld: clubbingNow } = clubbing;
  const { reloadIfOld: sheetsNow } = sheets;
  const itemsNow = useMemo(
    () => ({
      orders: async () => itemsOf(await ordersNow(), ({ items }) => items),
      clubbing: async () => itemsOf(await clubbingNow(), ({ items }) => items),
      sheets: async () => itemsOf(await sheetsNow(), ({ items }) => items.map(({ orderItem }) => orderItem)),
    }),
    [ordersNow, clubbingNow, sheetsNow],
  );

  const hasBecome = useCallback(
    async (itemId: string, isSo: (item: ProductionItem) => boolean) => {
      const orders = await reload();
      return orders?.some(({ items }) => items.some((item) => item.id === itemId && isSo(item)));
    },
    [reload],
  );

  const [isRefreshing, setIsRefreshing] = useState(false);

  const changeItem = useCallback(
    (itemId: string | readonly string[], change: Partial<ProductionItem>) => {
      const itemIds = [itemId].flat();
      const update = (list: ProductionOrder[]) =>
        readOrders(list).map((order) => ({
          ...order,
          items: order.items.map((item) => (itemIds.includes(item.id) ? { ...item, ...change } : item)),
        }));
      changeOrders(update);
      const { productionCategory, itemProductionStage } = change;
      // Made in another way now, an item has left the vendors' list.
      const isGone = productionCategory !== undefined && productionCategory !== 'CLUBBING';
      changeClubbing(isGone ? (list) => withoutItems(readOrders(list), itemIds) : update);
      if (itemProductionStage) changeSheets((list) => moveItems(readSheets(list), itemIds, itemProductionStage));
    },
    [changeOrders, changeClubbing, changeSheets],
  );

  const changeSheet = useCallback(
    (sheetId: string, change: (sheet: PrintSheet) => Partial<PrintSheet>) =>
      changeSheets((list) =>
        readSheets(list).map((sheet) => (sheet.id === sheetId ? { ...sheet, ...change(sheet) } : sheet)),
      ),
    [changeSheets],
  );

  return {
    orders,
    clubbing,
    sheets,
    vendors,
    /** Loads everything anew, behind what is shown, and gives the orders. */
    reload,
    /** As `reload`, for the person who asks for it: until the orders are there, nothing old is shown. */
    refresh: () => {
      setIsRefreshing(true);
      return load(() => setIsRefreshing(false));
    },
    /** The orders are on their way, and nothing is shown in their place. */
    isWaiting: isRefreshing || (!orders.data && !orders.error),
    /** Of one item or several, on every list that shows them. */
    changeItem,
    changeSheet,
    /** For decisions: the items as they stand now, by the list that shows them. */
    itemsNow,
    /** For `wasDone`: whether an item is by now what a lost answer would have told. */
    hasBecome,
  };
}

/** The lists of the board that hold items. */
export type ItemSource = keyof Board['itemsNow'];

function itemsOf<Record, Item>(
  { data, isSuccess }: { data?: readonly Record[]; isSuccess: boolean },
  pick: (record: Record) => readonly Item[],
) {
  return { data: data?.flatMap(pick), isSuccess };
}

/** The other lists follow the orders, so that they never keep them waiting. What they are refused is no end. */
const AFTERWARDS = { enabled: false, remember: 'until-write', on401: 'refuse' } as const;

function readOrders(answer: ProductionOrder[]): ProductionOrder[] {
  return asList(answer).map(readProductionOrder);
}

function withoutItems(orders: ProductionOrder[], itemIds: readonly string[]): ProductionOrder[] {
  return orders.map((order) => ({ ...order, items: order.items.filter(({ id }) => !itemIds.includes(id)) }));
}

function readSheets(answer: PrintSheet[]): PrintSheet[] {
  return asList(answer).map(readPrintSheet);
}

/** An item has one stage, on however many sheets it stands. */
function moveItems(sheets: PrintSheet[], itemIds: readonly string[], itemProductionStage: string): PrintSheet[] {
  return sheets.map((sheet) => ({
    ...sheet,
    items: sheet.items.map((item) =>
      itemIds.includes(item.orderItem.id) ? { ...item, orderItem: { ...item.orderItem, itemProductionStage } } : item,
    ),
  }));
}
