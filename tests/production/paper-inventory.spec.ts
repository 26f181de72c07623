/*
 * Drives the paper-inventory page as owner or production: purchase orders read from an invoice
 * picture, the stock at the presses, and the sticker sheets kept in-house. Forms and messages are
 * checked in the browser, stored orders directly in the sandbox's samplePurchases, which a test
 * may also change as a colleague would. Routes lose, hold back or replace answers, and are set
 * before the request they are meant for.
 */
import type { Page } from '@playwright/test';
import { samplePurchases } from '#sandbox/production/paper-inventory.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
/**
 * Goes with the made-up answers. If the service has another origin than the page, the browser
 * would otherwise withhold status and text, and the page would see just a failed request.
 */
const cors = { 'Access-Control-Allow-Origin': '*' };
const picture = (name: string) => ({ name, mimeType: 'image/png', buffer: Buffer.from(name) });

test('paper is read from an invoice, assigned to presses, verified, and in their stock', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('owner');
  await page.goto('/paper-inventory');
  await page.getByRole('button', { name: 'New Purchase Order' }).click();
  const form = page.getByRole('dialog', { name: 'New Paper Purchase Order' });
  await form.getByLabel('Notes').fill('Second van');
  await form.locator('input[type=file]').setInputFiles(picture('invoice.png'));
  await expect(form).toContainText('Items extracted! Review below.');
  await expect(form).toContainText('2 items · Total: 3,000 sheets');
  const save = form.getByRole('button', { name: 'Save Purchase Order' });
  await save.click();
  await expect(form.getByRole('alert')).toHaveText('Row 1: Please select a press');
  // all() doesn't wait, so the rows must be there already; the check for 2 items above sees to
  // that. The tick belongs to the option's label.
  for (const press of await form.getByLabel('Assign Press').all()) await press.selectOption('Kohinoor Press ✓');
  await form.getByLabel('Rate (₹)').first().fill('1100.1');

  // Refused, everything stays, and the service's reasons are told.
  await form.getByLabel('Qty').first().fill('0');
  await form.getByLabel('GSM').first().fill('0');
  await save.click();
  await expect(form.getByRole('alert')).toHaveText('The GSM must be above 0., The quantity must be above 0.');
  // 3 at 1100.1 make the ₹3,300.3 below, so the second row adds nothing to the bill.
  await form.getByLabel('Qty').first().fill('3');
  await form.getByLabel('GSM').first().fill('85');
  await form.getByLabel('Quality').first().selectOption('Bond');
  await expect(form).toContainText('Bill Total: ₹3,300.3');
  // Its answer gets lost, and the list tells that it is there.
  await page.route('**/paper-inventory/purchase-orders', loseAnswer);
  // Neither the second click nor the lost answer may store the order again; the sandbox would then
  // hold more than four.
  await save.dblclick();
  await expect(form).toBeHidden();
  expect(sandbox.use(samplePurchases)).toHaveLength(4);

  const order = page.getByRole('listitem').filter({ hasText: 'PPO-1044' });
  await expect(order).toContainText('₹3,300.3');
  await order.getByRole('button', { name: 'Verify Bill' }).click();
  await expect(order).toContainText('Verified');
  await expect(order.getByRole('button')).toHaveCount(1);

  await tab(page, 'Press Statement').click();
  // The order has brought 1,500 sheets of 85 GSM to this press, which makes 2,740.
  await page.getByLabel('Filter by Press').selectOption('Kohinoor Press');
  // 1,240 sheets were left of it.
  await expect(page.getByRole('row', { name: '85 GSM' })).toContainText('2,740');
  await expect(page.getByRole('heading', { name: 'Om Offset' })).toBeHidden();
});

test('an order keeps what is not changed, and only the owner can verify it', async ({ page, signIn, sandbox }) => {
  await signIn('production');
  await page.goto('/paper-inventory');
  const order = page.getByRole('listitem').filter({ hasText: 'PPO-1043' });
  await expect(order.getByRole('button', { name: 'Edit' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Verify Bill' })).toHaveCount(0);
  // A copy, as the sandbox hands out the stored objects themselves: without it, saved changes
  // would show up in the expected order too.
  const [before] = structuredClone(sandbox.use(samplePurchases));

  await order.getByRole('button', { name: 'Edit' }).click();
  // A colleague is at it as well.
  const [stored] = sandbox.use(samplePurchases);
  // Written after the form was opened, both to the stored order and to the copy it is compared
  // with. The note would be lost if the form sent back the old one it was opened with.
  if (stored && before) stored.notes = before.notes = 'Two reams were wet.';
  await page.getByLabel('Transport / Freight Charges').fill('700');
  await page.getByRole('button', { name: 'Update Purchase Order' }).click();
  await expect(order).toContainText('₹35,566');
  const [after] = sandbox.use(samplePurchases);
  // Item ids are left out on both sides, so saving may give new ones; the rest must match.
  expect({ ...after, items: after?.items.map(({ id: _, ...item }) => item) }).toEqual({
    ...before,
    transportCharges: 700,
    totalBillAmount: 35_566,
    items: before?.items.map(({ id: _, ...item }) => item),
  });
});

test('only the picture chosen last fills the form', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/paper-inventory');
  await page.getByRole('button', { name: 'New Purchase Order' }).click();
  const files = page.getByRole('dialog').locator('input[type=file]');
  const letGo = await holdBack(page, '**/extract-invoice');
  await files.setInputFiles(picture('first.png'));
  // The route added last is tried first, so the second picture gets this refusal while the first
  // is still held back.
  await page.route('**/extract-invoice', (route) => route.fulfill({ status: 413, body: 'Too large', headers: cors }));
  await files.setInputFiles(picture('second.png'));
  await expect(page.getByRole('alert')).toHaveText('Extraction failed: HTTP 413: Too large');
  letGo();
  // Nothing on the page tells that a late answer was dropped, so it gets a moment in which it
  // could wrongly appear.
  await page.waitForTimeout(300);
  await expect(page.getByLabel('Invoice Number')).toHaveValue('');
  await expect(page.getByRole('alert')).toHaveText('Extraction failed: HTTP 413: Too large');
});

test('each action on the sticker stock runs once at a time, beside the others', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/paper-inventory');
  await tab(page, 'In-House Stock').click();
  const letGo = await holdBack(page, '**/inhouse-sticker/add');
  await page.getByLabel('Sheets to Add').fill('40');
  // Added once, the 40 lead to 123 − 100 + 40 = 63 at the end; added twice, to 103. The request is
  // held back, so the deductions below run while it is still under way.
  await page.getByRole('button', { name: 'Add to Stock' }).dblclick();

  // One more than the 123 in stock; the 40 held back don't count yet.
  await page.getByLabel('Sheets Used').fill('124');
  await page.getByRole('button', { name: 'Deduct from Stock' }).click();
  await expect(page.getByRole('alert')).toContainText('Only 123 sticker sheets are left.');
  await page.getByLabel('Sheets Used').fill('100');
  await page.getByRole('button', { name: 'Deduct from Stock' }).click();
  await expect(page.getByText('✓ Used 100 sticker sheets')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(page.getByText('Low stock — reorder soon')).toBeVisible();
  letGo();
  await expect(page.getByText('✓ Added 40 sticker sheets to stock')).toBeVisible();
  await expect(page.getByLabel('Set New Balance')).toHaveAttribute('placeholder', 'Current: 63');

  // An empty field is refused, whereas 0 is a valid balance.
  await page.getByRole('button', { name: 'Apply Adjustment' }).click();
  await expect(page.getByRole('alert')).toContainText('Enter a valid balance (0 or more)');
  await page.getByLabel('Set New Balance').fill('0');
  await page.keyboard.press('Enter');
  await expect(page.getByText('✓ Balance adjusted to 0 sheets')).toBeVisible();
});

test('stickers are asked about before they are left, and booked once although their answer got lost', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/paper-inventory');
  await tab(page, 'In-House Stock').click();
  await page.route('**/inhouse-sticker/*', loseAnswer);
  await page.getByLabel('Sheets to Add').fill('40');
  // The open tab leaves nothing.
  await tab(page, 'In-House Stock').click();
  // Another tab would drop the 40 typed, so a question comes first. Keep editing leaves them in
  // the field, and they are added without being typed again.
  await tab(page, 'Press Statement').click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('button', { name: 'Add to Stock' }).click();
  await expect(page.getByText('✓ Added 40 sticker sheets to stock')).toBeVisible();
  await page.getByLabel('Sheets Used').fill('25');
  await page.getByLabel('Job / Order Ref').fill('QV-2127');
  await page.getByRole('button', { name: 'Deduct from Stock' }).click();
  await expect(page.getByText('✓ Used 25 sticker sheets')).toBeVisible();
  // 123 + 40 − 25 = 138; a booking repeated after its lost answer would give another balance.
  await expect(page.getByLabel('Set New Balance')).toHaveAttribute('placeholder', 'Current: 138');
});

test("what can't be loaded never looks like an empty store", async ({ page, signIn }) => {
  await signIn('production');
  await page.route('**/paper-inventory/**', (route) =>
    route.fulfill({ status: 500, json: { message: 'The books are locked.' }, headers: cors }),
  );
  await page.goto('/paper-inventory');
  const panel = page.getByRole('tabpanel');
  for (const name of ['Purchase Orders', 'Press Statement', 'Transaction History', 'In-House Stock']) {
    await tab(page, name).click();
    await expect(panel.getByRole('alert')).toContainText('The books are locked.');
    // Comes after the alert, as a panel that is still loading would pass this check without
    // proving anything.
    await expect(panel).not.toContainText(/No .* yet|Low stock/);
  }
});
