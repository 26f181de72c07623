import type { DirectoryCustomer } from '#app/orders/records/customers.ts';
import { findCustomers } from './customer-search.ts';
import { useLookup } from './use-lookup.ts';

/** Old customers while a name or phone is typed, for two `CustomerInput` boxes that share them. */
export function useCustomerLookup({ query, waitMs }: { query: string; waitMs: number }) {
  return useLookup<DirectoryCustomer>({ ask: (search, signal) => findCustomers(search, query, { signal }), waitMs });
}
