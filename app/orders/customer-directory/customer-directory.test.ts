/*
 * Checks the sample contacts, the rule for when a customer's purchases are all known, the path of
 * a search and the product suggestions. The customers are bare objects with only the parts that
 * the tested functions read, hence the casts.
 */
import { expect, test } from 'vitest';
import { readCsvRecords } from '#app/foundation/text/csv.ts';
import { holdsAllPurchases, productNames } from './customer-texts.ts';
import { searchPath } from './directory-search.ts';
import type { ListedCustomer } from './records.ts';
import { SAMPLE_CONTACTS } from './sample-contacts.ts';

test('the sample is what it teaches', () => {
  const rows = readCsvRecords(SAMPLE_CONTACTS);
  expect(rows).toHaveLength(3);
  for (const { phone, pincode, address, gstNumber } of rows) {
    // A missing column gives undefined here and fails too.
    expect([phone?.length, pincode?.length, Boolean(address)]).toEqual([10, 6, true]);
    // Either no GST number or one of 15 characters.
    expect(gstNumber).toMatch(/^(.{15})?$/);
  }
});

// One purchase of one is still false, because at least two must be held: 1 is less than max(2, 1).
test.each([
  [0, 0, false],
  [1, 1, false],
  [2, 2, true],
  [2, 40, false],
  [3, 3, true],
])('%i held purchases of %i: all are known is %s', (held, orderCount, expected) => {
  // Array(held) has empty places only, which will do since just its length is read.
  expect(holdsAllPurchases({ orders: Array(held), orderCount } as unknown as ListedCustomer)).toBe(expected);
});

test('a search asks for what is filled in, as it is typed', () => {
  // The spaces around "A&B" stay and become plus signs, while the empty city and product are left
  // out of the path.
  const filters = { search: ' A&B ', city: '', state: 'Tamil Nadu', product: '' };
  expect(searchPath(filters, 2)).toBe('/customer-directory/search?search=+A%26B+&state=Tamil+Nadu&page=2&limit=50');
});

test('each bought product is suggested once', () => {
  const customer = (...names: string[]) => ({ orders: [{ products: names.map((name) => ({ name })) }] });
  const customers = [customer('flyer', 'Card'), customer('Card', 'Bag')] as unknown as ListedCustomer[];
  // The plain sort puts capitals before small letters, so "flyer" comes last.
  expect(productNames(customers)).toEqual(['Bag', 'Card', 'flyer']);
});
