/*
 * Answers the page's requests with records that are broken in one place each, and checks that the
 * rest of the screen still works. The routes are set before the page is opened, so the first load
 * already gets the odd answers. The first test goes through the parts around the cost table and
 * ends with a card that breaks while it is shown; the second visits three further pages.
 */
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { expect, test } from '../fixtures.ts';

test('an odd record costs only its own field, or else its own place on the screen', async ({ page, signIn }) => {
  await signIn('admin');
  // The first two products are spoiled below, each in its own way, and the others stay whole for
  // comparison. Without slabs of their own, the cards differ only in what the test puts in.
  const [first, second, ...others] = sampleProducts().map((product) => ({ ...product, costSlabs: [], rateSlabs: [] }));
  const answers = {
    '**/rewards/wallet': { coins: { much: true } },
    '**/erp-config/nav-groups': { groups: [null, { id: 'odd', label: {}, hrefs: ['/orders', '/crm'] }] },
    '**/notifications': [{ id: 'odd', title: 'Sheet is late', orderNo: 'QV-7', productDetails: { sides: 4 } }],
    '**/cost-table/products': [{ ...first, name: { odd: true } }, null, { ...second, costSlabs: [null] }, ...others],
    '**/cost-table/orders-without-cost': 'nothing',
    '**/product-variations': { categories: [{ id: 'odd', name: 'Odd', config: { code: '', fields: 'none' } }] },
  };
  for (const [address, json] of Object.entries(answers)) await page.route(address, (route) => route.fulfill({ json }));
  await page.goto('/cost-table');
  const cards = page.getByRole('tabpanel').getByRole('listitem');
  // The null between the products gets no card; the two spoiled ones keep theirs, which makes two
  // more than the others.
  await expect(cards).toHaveCount(others.length + 2);
  await expect(cards.first()).toContainText(first?.sku ?? '');

  await cards.nth(1).getByRole('button').click();
  // The only slab was null, so the product counts as one without slabs.
  await expect(cards.nth(1)).toContainText('No cost slabs yet.');

  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(page.getByRole('dialog', { name: 'Notifications' })).toContainText('Sheet is late');
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: 'Orders Without Cost' }).click();
  // A text where a list belongs leaves no record to save, so this load fails as a whole and says
  // so.
  await expect(page.getByText("Couldn't load the orders.")).toBeVisible();

  await page.getByRole('button', { name: 'Category Variations' }).click();
  await expect(page.getByRole('dialog')).toContainText('Odd');

  // What no load has mended.
  await page.goto('/showcase');
  await page.getByRole('button', { name: 'Break what is in this card' }).click();
  await expect(page.getByText("This can't be shown.")).toBeVisible();
  // The heading outside the broken card must survive it.
  await expect(page.getByRole('heading', { name: 'Shared widgets' })).toBeVisible();
});

test('rates, a calendar and a phone number that cannot be read leave their screens whole', async ({ page, signIn }) => {
  await signIn('owner');
  const answers = {
    '**/rate-calculator/rates': { paper: null, dotMatrixBill: { sizeRates: { a5: null } } },
    '**/calendar-sizes': [{ name: 'Odd', widthIn: 'wide', heightIn: 18 }],
    '**/calendars': [{ id: 'odd', name: 'Shop 2027', config: { pageWidthIn: 'wide' }, assets: [null] }],
    '**/feedback?state=pending': [{ orderId: 'odd', orderNo: 'QV-7', customerPhone: { number: 1 } }],
  };
  for (const [address, json] of Object.entries(answers)) await page.route(address, (route) => route.fulfill({ json }));
  await page.goto('/rate-calculator');
  await page.getByRole('tab', { name: 'Rates' }).click();
  await page.getByRole('button', { name: 'Paper' }).click();
  await page.getByRole('button', { name: 'Stationery & Gifts' }).click();
  await expect(page.getByText('Per-sheet rate = ream rate ÷ 500')).toBeVisible();

  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  await page.getByLabel('Calendar', { exact: true }).selectOption('Shop 2027');
  // The name gets through although the page width is a word and the only asset is null.
  await expect(page.getByLabel('Heading / Calendar name')).toHaveValue('Shop 2027');

  await page.goto('/feedback');
  // The phone number is an object here, so the entry is found by its order number.
  await expect(page.getByRole('listitem').filter({ hasText: 'QV-7' })).toBeVisible();
});
