import { expect, test } from '../fixtures.ts';

test('what is no number never mixes with the one it should replace', async ({ page, context, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  // Until then the page takes no input.
  await expect(page.getByRole('tab').first()).toBeEnabled();
  const box = page.getByLabel('Rate', { exact: true });
  for (const [before, typed, after] of [
    ['700', '₹800', '800'],
    ['0.7', '₹0.95', '0.95'],
    ['50', '-5', '5'],
  ] as const) {
    await box.fill(before);
    await box.selectText();
    await page.keyboard.type(typed);
    await expect(box).toHaveValue(after);
  }

  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  for (const [pasted, after] of [
    ['₹1,250.00', '1,250.00'],
    ['4,999/-', '4,999'],
    ['Rs. 500 ', '500'],
    ['10 x 20', '50'],
  ] as const) {
    await box.fill('50');
    await box.selectText();
    await page.evaluate((text) => navigator.clipboard.writeText(text), pasted);
    await page.keyboard.press('Control+V');
    await expect(box).toHaveValue(after);
  }
});
