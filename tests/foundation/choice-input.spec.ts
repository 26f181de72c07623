/*
 * Searches long lists by typing and checks that only a listed entry ever becomes the value. The
 * box shows the search text while the screen keeps the number of the chosen product, so both are
 * checked after each step. The steps of the first test depend on one another, as each begins with
 * the choice and focus that the last one left.
 */
import { expect, test } from '../fixtures.ts';

test('out of thousands of products only a listed one can be chosen', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  const box = page.getByRole('combobox', { name: 'Product', exact: true });
  const options = page.getByRole('listbox').getByRole('option');
  const chosen = page.getByText('The product is number');

  // The whole list opens with the focus, and Enter alone changes nothing.
  await expect(box).toBeEnabled();
  await box.focus();
  await expect(options.first()).toHaveText('Visiting card 1');
  // Only a part of the thousands is in the page at first; more options come in as one scrolls.
  expect(await options.count()).toBeLessThan(100);
  await page.keyboard.press('Enter');
  await expect(options).toHaveCount(0);
  await expect(chosen).toHaveText('The product is number 2');

  // Capitals make no difference to the search, which finds "Sticker 397".
  await page.keyboard.type('STICKER 39');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(box).toHaveValue('Sticker 397');
  await expect(chosen).toHaveText('The product is number 397');

  // The next key starts another search; what is typed goes when the box is left.
  await page.keyboard.type('calendar');
  await expect(options.first()).toHaveText('Calendar 5');
  await page.keyboard.press('Tab');
  await expect(options).toHaveCount(0);
  await expect(box).toHaveValue('Sticker 397');

  // A slip of the finger can be mended where it stands.
  await box.fill('calndar');
  // Nothing matches "calndar", so Enter chooses nothing and leaves both text and focus in place.
  await page.keyboard.press('Enter');
  await expect(box).toBeFocused();
  await expect(box).toHaveValue('calndar');
  await page.keyboard.press('Escape');

  await box.click();
  // Repeats the scrolling until enough options have come in, as the count itself doesn't wait.
  // More than 99 are needed for the index 99 below, which is the hundredth product.
  await expect(async () => {
    await options.last().scrollIntoViewIfNeeded();
    await page.keyboard.press('End');
    expect(await options.count()).toBeGreaterThan(99);
  }).toPass();
  await options.nth(99).click();
  await expect(box).toHaveValue('Calendar 100');
});

test("the line's own category, pressed again, begins the line anew", async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  const category = page.getByLabel('Product Category');
  const option = page.getByRole('option', { name: /^Visiting Card/ });
  await category.click();
  await option.click();
  await page.getByLabel('Sides').selectOption('Double');
  await category.click();
  // The category stays the same, yet choosing it has to clear the sides picked before.
  await option.click();
  await expect(option).toHaveCount(0);
  await expect(page.getByLabel('Sides')).toHaveValue('');
});
