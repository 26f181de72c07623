import { readRecords, readText } from '#app/foundation/service/read-fields.ts';
import { type RequestOptions, request } from '#app/foundation/service/request.ts';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { searchText } from '#app/foundation/text/search-text.ts';
import type { DirectoryCustomer } from './customers.ts';

/** Asks the customer directory. `query` is what follows the searched text: "limit=8". Null when it couldn't say. */
export async function findCustomers(
  search: string,
  query: string,
  options?: Pick<RequestOptions, 'signal' | 'on401'>,
): Promise<DirectoryCustomer[] | null> {
  const path = `/customer-directory/search?search=${encodeURIComponent(searchText(search))}&${query}`;
  const answer = await request<{ customers?: DirectoryCustomer[] } | null>(path, options);
  return answer.ok ? readRecords(answer.body?.customers) : null;
}

/** What an old customer is looked for by: the phone once it tells people apart, else the name; empty for too little. */
export function customerQuery({ name, phone }: { name: string; phone: string }): string {
  const query = lastTenDigits(phone).length >= 4 ? phone : name.trim();
  return query.length < 2 ? '' : query;
}

/** The customer who has a phone; none for a number that isn't whole. */
export function ownerOf(phone: string, customers: readonly DirectoryCustomer[]): DirectoryCustomer | undefined {
  const digits = lastTenDigits(phone);
  return digits.length === 10
    ? customers.find((customer) => lastTenDigits(readText(customer.phone)) === digits)
    : undefined;
}
