import type { OrderCustomer } from '#app/business/customers/customers.ts';

/**
 * Fills in what was found for a phone, postal code or city. The answer can come late: `asked` is the customer as he stood
 * when it was asked for. What was typed since stays, and an answer for another phone or code fills nothing.
 */
export function fillFound(
  now: OrderCustomer,
  asked: OrderCustomer,
  by: keyof OrderCustomer,
  found: Partial<OrderCustomer>,
): OrderCustomer {
  if (now[by] !== asked[by]) return now;
  const keys = Object.keys(found) as (keyof OrderCustomer)[];
  const untouched = keys.filter((key) => now[key] === asked[key]);
  return { ...now, ...Object.fromEntries(untouched.map((key) => [key, found[key]])) };
}
