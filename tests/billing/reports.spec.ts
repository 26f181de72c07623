/*
 * Drives the /reports page: loading a report by type and period, saving it as CSV, telling
 * failures and showing rows as cards on a small screen. Opening the page loads a report by itself,
 * so a route meant for that first load is set before goto, and a test that counts requests waits
 * until it is over. The small functions at the top find the same controls for the tests, anew at
 * each call. Failures of loading and of downloading share one alert, and much of the checking is
 * about which of them stands there and when it goes.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const type = (page: Page) => page.getByLabel('Report Type');
/**
 * Names are otherwise matched by part and without regard to case, so that any button with "load"
 * inside its name, as in "Download", would match too.
 */
const load = (page: Page) => page.getByRole('button', { name: 'Load', exact: true });
const csv = (page: Page) => page.getByRole('button', { name: 'CSV' });
const problem = (page: Page) => page.getByRole('main').getByRole('alert');

test.beforeEach(async ({ signIn }) => signIn('accounts'));

test('a period counts from the next load on, and for the file at once', async ({ page }) => {
  await page.goto('/reports');
  // The first load has to be over before requests are noted down, or it would be counted among
  // those below.
  await expect(page.getByRole('columnheader').first()).toHaveText('orderNo');
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('/reports') && asked.push(new URL(request.url()).search));
  await page.getByLabel('From').fill('01/04/2026');
  await page.getByLabel('To', { exact: true }).fill('02/04/2026');
  const download = page.waitForEvent('download');
  await csv(page).click();
  expect((await download).suggestedFilename()).toBe('orders-report.csv');
  expect((await readFile(await (await download).path(), 'utf8')).split('\n')).toHaveLength(2);
  // The file already follows the new period while the table still shows a row of the earlier load.
  // The table changes when Load is pressed.
  await expect(page.getByRole('row', { name: 'QV-2148' })).toBeVisible();
  await load(page).click();
  await expect(page.getByRole('heading', { name: '1 rows' })).toBeVisible();
  // One request is for the file and one for Load, both with the same query. A load started by
  // merely filling in a date would make the list longer. Days are typed day first and sent year
  // first.
  expect(asked).toEqual(Array(2).fill('?type=orders&from=2026-04-01&to=2026-04-02'));
});

test('the report that was chosen last stands, however late another one comes', async ({ page }) => {
  await page.goto('/reports');
  await expect(page.getByRole('row', { name: 'QV-2148' })).toBeVisible();
  // Just the stage report is held, so the vendor report, though asked for later, comes first.
  const release = await holdBack(page, '**/reports?type=stages');
  await type(page).selectOption('Stage Report');
  await type(page).selectOption('Vendor Report');
  await expect(page.getByRole('row', { name: 'Om Offset' })).toBeVisible();
  release();
  // The late answer needs time to arrive; without this wait the check below could pass before
  // there was anything to ignore.
  await page.waitForLoadState('networkidle');
  await expect(page.getByRole('columnheader').first()).toHaveText('vendor');
});

test('what fails is told, and the last rows stay', async ({ page }) => {
  await page.route('**/reports?*', (route) => route.fulfill({ status: 401, json: {} }), { times: 1 });
  await page.goto('/reports');
  await expect(problem(page)).toContainText("Couldn't load the report. Please try again.");
  // A load that failed must not look like a report without rows.
  await expect(page.getByText('No report rows found.')).toBeHidden();
  await problem(page).getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('row', { name: 'QV-2148' })).toBeVisible();
  await expect(problem(page)).toBeHidden();

  // An aborted request is a network failure and gets another message than an answer with an error
  // status. The rows of the orders report stay, although the type now says vendors.
  await page.route('**/reports?*', (route) => route.abort(), { times: 1 });
  await type(page).selectOption('Vendor Report');
  const offline = "Couldn't load the report. Check your internet connection and try again.";
  await expect(problem(page)).toContainText(offline);
  await expect(page.getByRole('row', { name: 'QV-2148' })).toBeVisible();
  const download = page.waitForEvent('download');
  await csv(page).click();
  await download;
  // A download that works doesn't clear the message about the load, since the rows on screen are
  // still not those asked for.
  await expect(problem(page)).toContainText(offline);

  // The two refusals are used by the next two clicks on CSV. Load clears the first message in
  // between, and the third download gets through and clears the second.
  await page.route('**/reports/download?*', (route) => route.fulfill({ status: 400, json: {} }), { times: 2 });
  await csv(page).click();
  await expect(problem(page)).toHaveText('Could not download CSV');
  await load(page).click();
  await expect(page.getByRole('row', { name: 'Om Offset' })).toBeVisible();
  await expect(problem(page)).toBeHidden();
  await csv(page).click();
  await expect(problem(page)).toHaveText('Could not download CSV');
  await csv(page).click();
  await expect(problem(page)).toBeHidden();
});

test('a phone shows each row as a card of its kind, the table every value as sent', async ({ page }) => {
  // The rows have different shapes on purpose: one with an order's totals, one with a stage and a
  // machine, and one that fits neither.
  const rows = [
    {
      orderNo: 'QV-1',
      total: 1500.5,
      balance: 500,
      status: 'IN_PRODUCTION',
      date: '2026-03-07',
      products: 'Card; Cap',
    },
    { orderNo: 'QV-2', stage: 'PRINTING', product: 'Cards', quantity: 1000, total: 9, machine: 'SHEET_FED' },
    { city: 'Pune', orderCount: 3 },
  ];
  await page.route('**/reports?*', (route) => route.fulfill({ json: { rows } }));
  await page.goto('/reports');
  // The cells are read without gaps: QV-1, 1500.5, 500 and so on, the values as they were sent.
  await expect(page.getByRole('row', { name: 'QV-1' })).toHaveText('QV-11500.5500IN_PRODUCTION2026-03-07Card; Cap');

  await page.setViewportSize({ width: 768, height: 900 });
  const cards = page.getByRole('main').getByRole('listitem');
  // The card formats the same values: 1500.5 becomes ₹1,500.50, the date is written out, the
  // semicolon turns into a dot and the status into words.
  await expect(cards.nth(0)).toContainText('QV-1 · 07 Mar 2026₹1,500.50Card · CapIn production');
  await expect(cards.nth(0).getByText('Balance ₹500')).toHaveCSS('font-weight', '600');
  // On a stage card the total is a leftover like the machine, so 9 stands there without a rupee
  // sign. On the last card the labels are made from the keys: orderCount becomes Order Count.
  await expect(cards.nth(1)).toContainText('Cards × 1,000Total: 9 · Machine: Sheet fed');
  await expect(cards.nth(2)).toHaveText('City: PuneOrder Count: 3');
});
