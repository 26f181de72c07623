import type { OrderCustomer } from '#app/business/customers/customers.ts';

/**
 * What a customer still has of `former`, the old customer whose name or phone was typed over: the details that must go when
 * the order is for somebody else. None while an old customer is picked.
 */
export function findLeftovers(customer: OrderCustomer, former: OrderCustomer): (keyof OrderCustomer)[] {
  const keys = Object.keys(customer) as (keyof OrderCustomer)[];
  return customer.customerId ? [] : keys.filter((key) => customer[key] && customer[key] === former[key]);
}
