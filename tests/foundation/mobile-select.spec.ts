/*
 * Tries drop-downs under two conditions: in a browser without showPicker, and inside the app,
 * where a button opens a sheet of choices. The first test works on the select itself with keys
 * alone. The others press the button, choose in the sheet or beside it, and read the result from
 * the button and the fields around it.
 */
import { expect, test } from '../phone.ts';

test('where no page can open a list, the blank opens one that saves at once, and no other key chooses', async ({
  page,
  signIn,
}) => {
  // Has to come before the page is opened, since the script runs ahead of the page's own.
  await page.addInitScript(() => Reflect.deleteProperty(HTMLSelectElement.prototype, 'showPicker'));
  await signIn('admin');
  await page.goto('/crm');
  const status = page.getByRole('row').getByRole('combobox').first();
  const before = await status.inputValue();
  for (const key of ['ArrowDown', 'w', 'End']) await status.press(key);
  await expect(status).toHaveValue(before);
  await status.press('Space');
  expect(await status.evaluate((list) => list.matches(':open'))).toBe(true);
});

// Playwright sets up a fixture only when a test names it, so phone is asked for although its value
// isn't used.
test('inside the app a drop-down opens a sheet of choices over its dialog', async ({ page, phone: _, signIn }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await signIn('accounts');
  await page.goto('/cost-table');
  await page.getByRole('button', { name: 'Add Product', exact: true }).click();

  const dialog = page.getByRole('dialog', { name: 'Add Product' });
  const rate = dialog.getByRole('button', { name: 'GST %' });
  const sheet = page.getByRole('dialog', { name: 'GST %' });
  await rate.click();
  await expect(sheet.locator('[aria-current]')).toHaveText('0%');
  // The dimmed page above the sheet, which takes no press while the sheet has only just come.
  await page.waitForTimeout(500);
  // The middle of a width of 390, close to the upper edge.
  await page.mouse.click(195, 20);
  await expect(sheet).toBeHidden();
  await expect(rate).toHaveText('0%');

  await rate.click();
  await sheet.getByRole('button', { name: '12%' }).click();
  await expect(sheet).toBeHidden();
  await expect(rate).toHaveText('12%');
});

test('a press on what is already chosen changes nothing', async ({ page, phone: _, signIn }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await signIn('accounts');
  await page.goto('/rate-calculator');
  const product = page.getByRole('button', { name: 'Product Type' });
  const sheet = page.getByRole('dialog', { name: 'Product Type' });
  await product.click();
  await sheet.getByRole('button', { name: 'Sticker' }).click();
  await expect(product).toHaveText('Sticker');

  // Another product begins with its usual quantity.
  await page.getByLabel('Quantity').fill('2500');
  // Choosing Sticker again must leave the 2500 alone, where a real change would put another
  // quantity there.
  await product.click();
  await sheet.getByRole('button', { name: 'Sticker' }).click();
  await expect(sheet).toBeHidden();
  await expect(page.getByLabel('Quantity')).toHaveValue('2500');
});
