/*
 * Checks the pure rules behind the bell: the wording of ages, the address on the production board,
 * the choice of product boxes and the tabs for each role. Times are passed in as arguments, so no
 * result depends on the clock of the device.
 */
import { expect, test } from 'vitest';
import type { Notification } from './records.ts';
import { ageText, productBoxes, productionAddress, tabsFor } from './rules.ts';

/**
 * Names no order, item or sheet, so by itself it leads nowhere; a test adds the fields it is
 * about, which win because they are spread last.
 */
const notification = (fields: Partial<Notification>): Notification => ({
  id: 'n-1',
  type: 'PRODUCTION_UNASSIGNED',
  priority: 'NORMAL',
  title: '',
  message: '',
  isRead: false,
  isResolved: false,
  createdAt: '2026-03-07T10:00:00Z',
  ...fields,
});

// The rows sit at the edges of the units. 47 hours are 2820 minutes and still one day, as days are
// rounded down too, and a time before the creation counts as 0.
test.each([
  [0, '0m ago'],
  [59, '59m ago'],
  [60, '1h ago'],
  [23 * 60 + 59, '23h ago'],
  [47 * 60, '1d ago'],
  [-3, '0m ago'],
])('%i minutes after it was raised, a notification reads "%s"', (minutes, expected) => {
  const createdAt = '2026-03-07T10:00:00Z';
  expect(ageText(createdAt, Date.parse(createdAt) + minutes * 60_000)).toBe(expected);
});

test('an age that nobody knows shows nothing', () => {
  // "soon" parses to NaN, which passes through `Math.floor` and `Math.max` unchanged and is caught
  // only after them.
  expect(ageText('soon', 0)).toBe('');
});

// The type picks the tab, and only the order number goes into the address: a sheet or item id is
// enough to get one but does not appear in it. "A&B #7" shows that the number is encoded, as a
// bare & would end the parameter.
test.each<[Partial<Notification>, string | null]>([
  [{ type: 'CLUBBING_FOLLOW_UP', orderNo: 'ORD-7' }, '/production?tab=clubbing&order=ORD-7'],
  [{ type: 'SHEET_PRINTING_STUCK', sheetId: 's-1' }, '/production?tab=sheets'],
  [{ type: 'INHOUSE_DESIGN_MISSING', itemId: 'i-1' }, '/production?tab=inhouse'],
  [{ orderNo: 'A&B #7' }, '/production?tab=all&order=A%26B+%237'],
  [{ type: 'CLUBBING_OVERDUE' }, null],
])('%o leads to %s', (fields, expected) => {
  expect(productionAddress(notification(fields))).toBe(expected);
});

test('the single product box shows only where there is no list of them', () => {
  const productDetails = { productName: 'Single' };
  const productItems = [{ productName: 'First' }, { productName: 'Second' }];
  // `toBe` asks for the very same array, not a copy. The next case needs `toEqual`, because the
  // single box is wrapped in a new array.
  expect(productBoxes(notification({ productItems, productDetails }))).toBe(productItems);
  expect(productBoxes(notification({ productItems: [], productDetails }))).toEqual([productDetails]);
  expect(productBoxes(notification({}))).toEqual([]);
});

test('a build for another business has no list of the designated employee, and staff have no tabs', () => {
  expect(tabsFor('ADMIN', false)).toEqual(['mine', 'admin', 'soreli']);
  expect(tabsFor('ADMIN', true)).toEqual(['mine', 'admin']);
  // The role is looked at first, so for staff the kind of build makes no difference.
  expect(tabsFor('PRODUCTION', false)).toEqual([]);
});
