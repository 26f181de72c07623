/*
 * Checks the customer directory in the browser: searching and filtering, purchase histories, and
 * the import of a CSV file followed by an address sync. The pages talk to the sandbox, while
 * single routes are held back or answered with an error to see what the page keeps showing.
 * `countRequests` proves that a request was spared, and the import test compares the page with the
 * sandbox's own records.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const search = (page: Page) => page.getByRole('searchbox', { name: 'Search customers' });

/**
 * Returns a live list that grows with each matching request, so it has to be called before the
 * action it watches. Preflight requests are left out, as they would count a cross-origin call
 * twice.
 */
function countRequests(page: Page, part: string): string[] {
  const asked: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes(part) && request.method() !== 'OPTIONS') asked.push(request.url());
  });
  return asked;
}

test('customers are found while one types, and only the last search counts', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/customer-directory');
  await expect(page.getByText('50 customers loaded - more available')).toBeVisible();
  await page.getByRole('button', { name: 'Load more customers' }).click();
  await expect(page.getByText('60 customers loaded')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Load more customers' })).toBeHidden();

  const release = await holdBack(page, '**/search?search=lotus*');
  const asked = countRequests(page, '/search?');
  await search(page).pressSequentially('lotus');
  // Five keystrokes lead to a single request, so the page waits for a pause in typing.
  await expect.poll(() => asked.length).toBe(1);
  await page.getByLabel('State').selectOption('Gujarat');
  await search(page).fill('');
  await expect(page.getByText('10 customers loaded')).toBeVisible();
  release();
  // Gives the late answer for "lotus" time to arrive; it must not replace the 10 customers of the
  // newer search.
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('10 customers loaded')).toBeVisible();

  await page.route('**/customer-directory/search?*', (route) => route.fulfill({ status: 503, json: {} }));
  await page.getByLabel('Product filter').fill('letterhead');
  await expect(page.getByText("Couldn't reload the customers; these are the earlier ones.")).toBeVisible();
  await expect(page.getByText('10 customers loaded')).toBeVisible();
});

test('the whole history of a customer is asked for, unless it is there', async ({ page, signIn }) => {
  await signIn('sales-agent');
  const asked = countRequests(page, '/customer-directory/orders');
  await page.goto('/customer-directory');
  // One purchase of three is held, three of forty, and two of two.
  for (const [name, total, requests] of [
    ['Green Leaf Pharmacy', 3, 1],
    ['Blue Lagoon Resort', 40, 2],
    ['Spice Route Kitchen', 2, 2],
  ] as const) {
    const customer = page.getByRole('button', { name, exact: true });
    await customer.click();
    // The history is a table within the table, and its heading adds one row.
    await expect(page.getByRole('table').getByRole('table').getByRole('row')).toHaveCount(total + 1);
    expect(asked).toHaveLength(requests);
    await customer.click();
  }
  await page.route('**/customer-directory/orders?*', (route) => route.fulfill({ status: 500, json: {} }));
  await page.getByRole('button', { name: 'Lotus Dental Care', exact: true }).click();
  await expect(page.getByText("Couldn't load the purchase history.")).toBeVisible();
});

test('a list is imported and addresses are synced, and a refusal never looks done', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await page.goto('/customer-directory');
  // Holds what a simple split would break on: a byte order mark, a comma, doubled quotes and a
  // line break inside quoted fields.
  const text =
    '\uFEFFbusinessName,phone,pincode,address\r\n"Shah, ""Sons"" & Co",9876543210,411001,"4, Main Road\r\nPune"\r\n';
  await page.locator('input[type=file]').setInputFiles({
    name: 'customers.csv',
    mimeType: 'text/csv',
    buffer: Buffer.from(`${text}Rao 12" Boards,9876543211,,\r\nNobody,12,,`),
  });
  const importButton = page.getByRole('button', { name: 'Import contacts' });
  // Refuses once only, so the second click reaches the sandbox with the same file still chosen.
  await page.route('**/import', (route) => route.fulfill({ status: 403, json: { message: 'Ask the admin.' } }), {
    times: 1,
  });
  await importButton.click();
  await expect(page.getByRole('alertdialog')).toContainText('Ask the admin.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Created:')).toBeHidden();
  await importButton.click();
  await expect(page.getByText('Created: 2 · Updated: 0 · Skipped: 1')).toBeVisible();

  const { customers } = sandbox.use(sampleBusiness);
  const shah = customers.find(({ phone }) => phone === '9876543210');
  expect(shah).toMatchObject({ businessName: 'Shah, "Sons" & Co', city: '' });
  await page.getByRole('button', { name: 'Sync address' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Address sync complete. Updated 3 customers.');
  // `shah` is the stored record itself, so the sync shows up in it without another lookup.
  expect(shah?.city).toBe('Pune');
});
