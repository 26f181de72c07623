import { formatNumber } from '#app/foundation/text/money.ts';
import type { ListedCustomer, Purchase } from './records.ts';

/** "Pune, Maharashtra, 411001", as far as it is known. */
export function locationText({ city, state, pincode }: ListedCustomer): string {
  return [city, state, pincode].filter(Boolean).join(', ');
}

export function productsText({ products }: Purchase): string {
  return products.map(({ name, quantity }) => `${name} x${quantity}`).join(', ');
}

export function orderCountText({ orderCount }: ListedCustomer): string {
  return `${formatNumber(orderCount)} ${orderCount === 1 ? 'order' : 'orders'}`;
}

/** Every product that these customers bought, once, for the filter to suggest. */
export function productNames(customers: readonly ListedCustomer[]): string[] {
  const purchases = customers.flatMap(({ orders }) => orders);
  const names = purchases.flatMap(({ products }) => products.map(({ name }) => name));
  return [...new Set(names.filter(Boolean))].sort();
}

/** Whether a customer came with every purchase. A single one is asked about even then. */
export function holdsAllPurchases({ orders, orderCount }: ListedCustomer): boolean {
  return orders.length >= Math.max(2, orderCount);
}
