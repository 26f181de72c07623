/*
 * Types and pastes amounts with signs and words around them into one rate box, always over a
 * selected number. What can be read as one number replaces the old one. The rest is either
 * refused, or shown as an error without becoming the number.
 */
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
    ['50', 'Rs. 500', '500'],
    ['50', '.5', '.5'],
    ['50', '4999/-', '4999'],
    ['50', '५००', '500'],
  ] as const) {
    await box.fill(before);
    await box.selectText();
    // Keys arrive one by one, so the ₹ comes alone while 700 is still selected. The end must be
    // 800, with nothing left of the 700.
    await page.keyboard.type(typed);
    await expect(box).toHaveValue(after);
  }

  // Refused in words, and no other number.
  const number = page.getByText('The number is');
  await box.selectText();
  await page.keyboard.type('-5');
  await expect(page.getByText("This can't be below 0.")).toBeVisible();
  // The box shows -5, but the number is still the 500 of the last row above.
  await expect(number).toHaveText('The number is 500; Enter clears it');
  await page.keyboard.press('Tab');
  await expect(box).toHaveValue('-5');
  await expect(box).toHaveAttribute('aria-invalid', 'true');

  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  for (const [pasted, after] of [
    ['₹\u00a01,250.00\u200b', '1,250.00'],
    ['4,999/-', '4,999'],
    ['Rs. 500 ', '500'],
    ['10 x 20', '50'],
    ['₹ 1250\r\n₹ 300\r\n', '50'],
  ] as const) {
    // Starting from 50 makes a refusal visible: after "10 x 20" the box still says 50.
    await box.fill('50');
    await box.selectText();
    await page.evaluate((text) => navigator.clipboard.writeText(text), pasted);
    await page.keyboard.press('Control+V');
    await expect(box).toHaveValue(after);
  }
  await expect(page.getByText('Only a number fits here.')).toBeVisible();
});
