import { expect, test } from 'vitest';
import { readContacts, SAMPLE_CONTACTS } from './contacts-csv.ts';
import { holdsAllPurchases, productNames } from './customer-texts.ts';
import { searchPath } from './directory-search.ts';
import type { ListedCustomer } from './records.ts';

test('contacts keep the headings of their file, and every field its place', () => {
  const file =
    '\uFEFFbusinessName, Phone ,city\r\n"Shah, ""Sons"" & Co",9876543210\r\nRao 12" Boards,98,Pune,extra\r\n';
  expect(readContacts(file)).toEqual([
    { businessName: 'Shah, "Sons" & Co', Phone: '9876543210', city: '' },
    { businessName: 'Rao 12" Boards', Phone: '98', city: 'Pune' },
  ]);
  expect(readContacts('phone,city,phone\n1,Pune,2')).toEqual([{ phone: '2', city: 'Pune' }]);
  expect(readContacts('businessName,phone\n\n')).toEqual([]);
});

test('the sample is what it teaches', () => {
  const rows = readContacts(SAMPLE_CONTACTS);
  expect(rows).toHaveLength(3);
  for (const { phone, pincode, address, gstNumber } of rows) {
    expect([phone?.length, pincode?.length, Boolean(address)]).toEqual([10, 6, true]);
    expect(gstNumber).toMatch(/^(.{15})?$/);
  }
});

test.each([
  [0, 0, false],
  [1, 1, false],
  [2, 2, true],
  [2, 40, false],
  [3, 3, true],
])('%i held purchases of %i: all are known is %s', (held, orderCount, expected) => {
  expect(holdsAllPurchases({ orders: Array(held), orderCount } as unknown as ListedCustomer)).toBe(expected);
});

test('a search asks for what is filled in, as it is typed', () => {
  const filters = { search: ' A&B ', city: '', state: 'Tamil Nadu', product: '' };
  expect(searchPath(filters, 2)).toBe('/customer-directory/search?search=+A%26B+&state=Tamil+Nadu&page=2&limit=50');
});

test('each bought product is suggested once', () => {
  const customer = (...names: string[]) => ({ orders: [{ products: names.map((name) => ({ name })) }] });
  const customers = [customer('flyer', 'Card'), customer('Card', 'Bag')] as unknown as ListedCustomer[];
  expect(productNames(customers)).toEqual(['Bag', 'Card', 'flyer']);
});
