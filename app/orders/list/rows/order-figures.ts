import type { OrderListRow } from '#app/business/orders/orders.ts';
import { formatNumber } from '#app/foundation/text/money.ts';

/** What the rows and cards write of an order's figures. */

/** "24.5%", or "No cost" while the cost of an item isn't known. */
export function marginText(percent: number | null | undefined): string {
  return percent === null || percent === undefined ? 'No cost' : percentText(percent);
}

export function marginLook(percent: number | null | undefined): string {
  if (percent === null || percent === undefined) return 'text-slate-500';
  if (percent < 15) return 'text-red-700';
  return percent < 25 ? 'text-amber-700' : 'text-green-700';
}

/** With one decimal, also for a whole number. */
export function percentText(percent: number | null | undefined): string {
  return `${Number(percent ?? 0).toFixed(1)}%`;
}

/** How many of the items can leave: "2/3". */
export function readyText({ readyItemsCount, totalItemsCount }: OrderListRow): string {
  return `${formatNumber(readyItemsCount)}/${formatNumber(totalItemsCount)}`;
}

/** The names of an order that has no items of its own. */
export function productNames({ products }: OrderListRow): string[] {
  return (products ?? '').split(' | ').filter(Boolean);
}

export function countDesignFiles({ items }: OrderListRow): number {
  return (items ?? []).reduce((count, { designFiles }) => count + (designFiles?.length ?? 0), 0);
}
