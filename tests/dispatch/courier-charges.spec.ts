/*
 * Tests the monthly table of courier charges, where an amount is sent as soon as its field is left
 * or Enter is pressed. The setup moves the sample shipments into one month and opens it, so that
 * rows can be found by order number. The tests compare the page with the sandbox data, or change
 * that data unseen to play a colleague.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const boxOf = (page: Page, orderNo: string) => page.getByLabel(`Taken from the customer of ${orderNo}`);
const message = (page: Page) => page.getByRole('alertdialog');

// The dates have to change before the page is opened, or it could load the shipments under their
// former months.
test.beforeEach(async ({ page, signIn, sandbox }) => {
  // All in one month, whatever today is.
  for (const shipment of sandbox.use(sampleBusiness).shipments) shipment.dispatchDate = '2026-05-12T08:00:00Z';
  await signIn('dispatch');
  await page.goto('/dispatch');
  await page.getByRole('tab', { name: 'Courier Charges' }).click();
  await page.getByLabel('Month').fill('05/2026');
});

test('amounts save themselves, and a reload leaves what is being typed', async ({ page, sandbox }) => {
  // Holding the save leaves time to type into another row before the table is brought up to date.
  const letGo = await holdBack(page, '**/collected');
  await boxOf(page, 'QV-2110').fill('100');
  await boxOf(page, 'QV-2110').press('Tab');
  // A box is locked while its amount is being saved, so nothing typed meanwhile can get lost.
  await expect(boxOf(page, 'QV-2110')).not.toBeEditable();
  await boxOf(page, 'QV-2107').fill('-5');
  letGo();
  await expect(page.getByRole('row').filter({ hasText: 'QV-2110' })).toContainText('+₹17.5');
  await expect(boxOf(page, 'QV-2107')).toHaveValue('-5');
  // Leaving the field starts the check, so -5 was allowed to stand until now.
  await boxOf(page, 'QV-2107').blur();
  await expect(message(page)).toContainText('Enter a valid, non-negative amount.');
  await message(page).getByRole('button', { name: 'OK' }).click();

  // A refused amount stays, and is sent again.
  await boxOf(page, 'QV-2107').fill('200000');
  await boxOf(page, 'QV-2107').press('Enter');
  // 200000 passes the page's own check and is refused with the request, hence 'Failed:' before the
  // reason.
  await expect(message(page)).toContainText('Failed: No courier takes more than ₹1,00,000.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(boxOf(page, 'QV-2107')).toHaveValue('200000');
  await boxOf(page, 'QV-2107').fill('');
  await boxOf(page, 'QV-2107').blur();
  // An emptied box isn't taken as an amount; a value comes back into it.
  await expect(boxOf(page, 'QV-2107')).not.toHaveValue('');
  const { shipments, orders } = sandbox.use(sampleBusiness);
  // The order number leads to the id, and the id to the shipment.
  const { id } = orders.find(({ orderNo }) => orderNo === 'QV-2110') ?? {};
  expect(shipments.find(({ orderId }) => orderId === id)?.taken).toBe(100);
});

test("a colleague's amount gives way only when that is meant", async ({ page, sandbox }) => {
  const { shipments, orders } = sandbox.use(sampleBusiness);
  const { id } = orders.find(({ orderNo }) => orderNo === 'QV-2110') ?? {};
  const shipment = shipments.find(({ orderId }) => orderId === id);
  // The page must have loaded the old amount before it changes below, or there would be no
  // conflict to ask about.
  await expect(boxOf(page, 'QV-2110')).toBeVisible();
  Object.assign(shipment ?? {}, { taken: 150 });
  await page.clock.setFixedTime(Date.now() + 60_000);
  await boxOf(page, 'QV-2110').fill('100');
  await boxOf(page, 'QV-2110').press('Tab');
  await expect(message(page)).toContainText('Somebody has set this to ₹150 since you saw it. Replace it with ₹100?');
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  // Cancel sends nothing and shows the colleague's 150 in place of the typed 100.
  await expect(boxOf(page, 'QV-2110')).toHaveValue('150');
  expect(shipment?.taken).toBe(150);
});

test('money of one month never stands under another', async ({ page }) => {
  await expect(boxOf(page, 'QV-2110')).toBeVisible();
  await page.route('**/courier-charges?month=2026-06', (route) => route.fulfill({ status: 503, json: {} }));
  await page.getByLabel('Month').fill('06/2026');
  await expect(page.getByRole('main')).toContainText("Couldn't load the courier charges.");
  // May's rows must go even though June failed to load; otherwise its amounts would stand under
  // June.
  await expect(boxOf(page, 'QV-2110')).toHaveCount(0);
  await page.getByLabel('Month').fill('07/2026');
  // A month without shipments gets a message of its own, different from that of a failed load.
  await expect(page.getByText('No dispatched shipments found for this month.')).toBeVisible();
});

test("the couriers' bill fills in what they charged", async ({ page }) => {
  const row = page.getByRole('row').filter({ hasText: 'QV-2111' });
  await expect(row).toContainText('—');
  await page
    .locator('input[type=file]')
    .last()
    .setInputFiles({ name: 'bill.csv', mimeType: 'text/csv', buffer: Buffer.from('AWB,Charge\nAWB77001001,225') });
  // The AWB number in the bill is what ties its single row to QV-2111.
  await expect(message(page)).toContainText('Shipping Charges report imported — 1 row(s) matched by AWB.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The row shows what was taken minus what was charged: a charge of 225 and a result of -35 mean
  // 190 was taken.
  await expect(row).toContainText('₹-35');
});
