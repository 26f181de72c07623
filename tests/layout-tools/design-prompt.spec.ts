/*
 * Walks through the design studio page in one long visit: it adds a product and a size for it,
 * edits the header and the bullets, copies the prompt, and reloads to find the product still there
 * and delete it. The steps build on each other, so their order matters: the reload can only show
 * what the earlier steps have stored.
 */
import { expect, test } from '../fixtures.ts';

test('a design prompt is put together for a product of its own, and copied', async ({ page, context, signIn }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn('admin');
  // A list that an older version or another hand has damaged.
  await page.addInitScript(() => {
    // The script runs again on the reload further down, and without this check it would overwrite
    // the sizes that the page has stored by then.
    if (!localStorage.getItem('quenvale.designPrompt.sizes')) {
      localStorage.setItem('quenvale.designPrompt.sizes', '[null]');
    }
  });
  await page.goto('/design-studio');
  await expect(page.getByLabel('Size In Inches')).toHaveValue('env-8-5x6-5');

  // The spaces around the name must not reach the prompt: with the leading one kept, the copied
  // text would not contain "Product: Medicine Box".
  await page.getByPlaceholder('Product name').fill(' Medicine Box ');
  await page.getByPlaceholder('Product name').press('Enter');
  const newSize = page.getByRole('region', { name: 'Add Size For Selected Product' });
  await newSize.getByLabel('Size').selectOption('4 x 6 Sticker');
  await newSize.getByRole('button', { name: 'Add Size' }).click();
  await page.getByLabel('Header / Shop Name').fill('जीवन मेडिकल');
  const bullets = page.getByRole('region', { name: 'Backside Bullets' });
  await bullets.getByRole('button', { name: 'Remove' }).first().dblclick();
  await expect(bullets.getByRole('textbox')).toHaveCount(3);
  await bullets.getByRole('button', { name: 'Add Backside Bullet' }).click();
  // Three bullets are left, so index 3 is the one just added.
  await expect(bullets.getByRole('textbox').nth(3)).toBeFocused();
  // What stands in no prompt yet isn't lost by a press beside "Copy Prompt", or by a way out.
  const question = page.getByRole('alertdialog');
  await page.getByRole('button', { name: 'Reset' }).click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByLabel('AI Design Expert Factors').selectOption('High readability factors');
  await page.getByRole('button', { name: 'Copy Prompt' }).click();
  // One press changes two buttons.
  await expect(page.getByRole('button', { name: 'Copied' })).toHaveCount(2);
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  for (const line of ['Product: Medicine Box', 'Final size: 4 x 6 inches', 'जीवन मेडिकल', 'Use simple layout blocks']) {
    expect(copied).toContain(line);
  }

  await page.reload();
  await page.getByLabel('Product', { exact: true }).selectOption('Medicine Box');
  await expect(page.getByLabel('Size In Inches')).toContainText('4 x 6 Sticker - 4 x 6 in');
  await page.getByRole('button', { name: 'Delete Medicine Box' }).click();
  // Deleting the selected product falls back to the envelope, for the choice and for the prompt.
  await expect(page.getByLabel('Product', { exact: true })).toHaveValue('envelope');
  await expect(page.getByLabel('Generated Prompt').last()).toContainText('Product: Center Pasting Envelope');
});
