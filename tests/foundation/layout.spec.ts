/*
 * Checks where things stand on the screen in windows of different sizes, by measuring boxes in the
 * browser instead of reading texts alone. Receipts are tried in a small and in a low window, where
 * the list and the page both scroll. The directory is tried at the width of a phone, and the
 * orders with some answers held back for a while.
 */
import { expect, test } from '../fixtures.ts';

test('on a small laptop a wide list has its scroll bar and the buttons of its rows in reach', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1024, height: 640 });
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
  await page.getByRole('tab', { name: /^Receipts Pending/ }).click();
  const list = page.getByRole('group', { name: 'Receipts pending' });
  const verify = list.getByRole('button', { name: 'Match & Verify' }).first();
  // A ratio of 1 asks for the whole button; a sliver at the edge wouldn't do.
  await expect(verify).toBeInViewport({ ratio: 1 });
  // Wider inside than outside, the list scrolls sideways by itself; lower than the window, it can
  // have its scroll bar in sight.
  expect(await list.evaluate((box) => box.scrollWidth > box.clientWidth && box.clientHeight < window.innerHeight)).toBe(
    true,
  );
  // A heading stays over its column however far the rows are scrolled.
  await list.evaluate((box) => box.scrollTo(0, 600));
  await expect(list.getByRole('columnheader', { name: 'Order' })).toBeInViewport();
});

test('in a low window the wheel brings a whole list into sight before it moves its rows', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 911, height: 425 });
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
  const list = page.getByRole('group', { name: 'Receipts pending' });
  const rowsMoved = () => list.evaluate((box) => box.scrollTop);
  const isHidden = () => list.evaluate((box) => box.getBoundingClientRect().bottom > window.innerHeight);
  await expect(list.getByRole('row').nth(1)).toBeVisible();
  await page.waitForLoadState('networkidle');
  const { x = 0, y = 0 } = (await list.boundingBox()) ?? {};
  // The pointer must be over the list for the wheel to concern it. The limit of 415 keeps it
  // inside a window of 425: a list that begins at 400 would otherwise put it at 430.
  await page.mouse.move(x + 50, Math.min(y + 30, 415));
  while (await isHidden()) {
    await page.mouse.wheel(0, 60);
    await page.waitForTimeout(100);
    // As long as the lower edge of the list is out of sight, each turn of the wheel belongs to the
    // page.
    expect(await rowsMoved()).toBe(0);
  }
  await page.mouse.wheel(0, 60);
  await expect.poll(rowsMoved).toBeGreaterThan(0);

  // The amount that one verifies isn't covered by the buttons for it.
  const amount = list.locator('tbody tr').nth(3).locator('.amount');
  expect(
    await amount.evaluate((cell) => {
      const { left, right, top, bottom } = cell.getBoundingClientRect();
      // The topmost element in the middle of the cell must be the cell itself; a button lying over
      // it would be found in its place.
      return document.elementFromPoint((left + right) / 2, (top + bottom) / 2) === cell;
    }),
  ).toBe(true);
});

test('on a phone filters fold away, and say that they narrow the list', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 390, height: 800 });
  await signIn('accounts');
  await page.goto('/customer-directory');
  const filters = page.getByRole('button', { name: 'Filters' });
  await expect(page.getByLabel('State')).toBeHidden();
  await filters.click();
  await page.getByLabel('State').selectOption('Gujarat');
  await filters.click();
  await expect(page.getByLabel('State')).toBeHidden();
  await expect(filters).toHaveText(/Filters\s*1/);
});

test('what comes late moves nothing that stands there already', async ({ page, signIn }) => {
  await signIn('admin');
  for (const late of ['**/policies?*', '**/cost-table/sales-agents', '**/product-variations']) {
    await page.route(late, async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 1500));
      await route.fallback();
    });
  }
  await page.goto('/orders');
  const first = page.getByRole('row').nth(1);
  await expect(first).toContainText('QV-');
  // Measured as soon as the first order shows, before the test waits for the late parts.
  const before = await first.boundingBox();
  await expect(page.getByRole('button', { name: /Policies & SOPs/ })).toBeVisible();
  await expect(page.getByLabel('Product category').getByRole('option', { name: 'Stickers' })).toBeAttached();
  expect((await first.boundingBox())?.y).toBe(before?.y);
});
