import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/cost-table');
});

/** Keeps Enter down for about a third of a second, as a tired hand does. */
async function holdEnter(page: Page) {
  for (let repeat = 0; repeat < 10; repeat++) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(30);
  }
  await page.keyboard.up('Enter');
}

test('one stroke of a key never answers the question that it opened', async ({ page }) => {
  const deleted: string[] = [];
  page.on('request', (request) => request.method() === 'DELETE' && deleted.push(request.url()));
  const box = page.getByRole('alertdialog');

  await page.getByRole('button', { name: 'ST3X2-90GSM-VINY' }).click();
  const bin = page.getByRole('button', { name: 'Delete cost slab' }).first();
  await bin.focus();
  await holdEnter(page);
  await expect(box).toContainText('Delete this cost slab?');
  await expect(box.getByRole('button', { name: 'Cancel' })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(box).toBeHidden();
  await expect(bin).toBeFocused();
  expect(deleted).toEqual([]);

  // The message comes while the key goes down, and has the focus when it comes up.
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  await page.getByRole('textbox', { name: 'Quantity' }).fill('0');
  await page.keyboard.press('Enter');
  await expect(box).toContainText('Enter a valid quantity');
  await page.keyboard.press('Enter');
  await expect(box).toBeHidden();
});

test('a form opens in its first field, and a slip never loses what was typed', async ({ page }) => {
  const answer = await holdBack(page, '**/product-variations');
  const dialog = page.getByRole('dialog', { name: 'Add Product' });
  // A double click, whose second half lands beside the dialog.
  await page.getByRole('button', { name: 'Add Product' }).dblclick({ delay: 50 });
  await expect(dialog.getByLabel('Product Name')).toBeFocused();
  // The first field rests until its choices are there.
  answer();
  await expect(dialog.getByLabel('Product Category')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();

  await page.keyboard.press('Enter');
  // The choices are loaded anew: until they are there, the focus may still go to the first field.
  await expect(dialog.getByLabel('Product Category')).toBeFocused();
  await dialog.getByLabel('Product Name').pressSequentially('Paper Bag');
  // Longer than the start, when a press beside it is still taken for the second half of a double click.
  await page.waitForTimeout(500);
  await page.mouse.click(20, 400);
  await page.keyboard.press('Escape');
  const question = page.getByRole('alertdialog', { name: 'Close this?' });
  await question.getByRole('button', { name: 'Go back' }).press('Enter');
  await expect(dialog.getByLabel('Product Name')).toHaveValue('Paper Bag');
  await expect(dialog.getByLabel('Product Name')).toBeFocused();

  // Taken back to what stood there, nothing would be lost.
  await dialog.getByLabel('Product Name').fill('');
  // No hand is back from the question as soon as this.
  await page.waitForTimeout(200);
  await page.mouse.click(20, 400);
  await expect(dialog).toBeHidden();
});

test('a dialog whose code comes late opens only while one waits for it', async ({ page }) => {
  const sendCode = await holdBack(page, '**/assets/dialog-window*');
  await page.reload({ waitUntil: 'commit' });
  const button = page.getByRole('button', { name: 'Add Product' });
  const dialog = page.getByRole('dialog', { name: 'Add Product' });
  await button.click();
  await page.getByRole('searchbox').first().pressSequentially('vinyl');
  sendCode();
  await expect(button).toBeVisible();
  await page.waitForTimeout(1000);
  await expect(dialog).toBeHidden();
  await button.click();
  await expect(dialog).toBeVisible();
});
