/*
 * Starts the browser with scrollbars that take up width and checks that nothing shifts when the
 * page's own one is no longer needed or is covered. Positions are measured once and compared after
 * each change.
 */
import { test as base, expect } from '../fixtures.ts';

/** As on Windows, where they take room. */
const test = base.extend<object, { scrollbars: undefined }>({
  launchOptions: [
    async ({ launchOptions }, use) => use({ ...launchOptions, ignoreDefaultArgs: ['--hide-scrollbars'] }),
    { scope: 'worker' },
  ],
});

test('the page stays as wide with a short list and under a dialog', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  // An open dialog hides it from screen readers.
  const create = page.getByText('Create New Order');
  const search = page.getByRole('searchbox', { name: 'Search orders' });
  await expect(page.getByRole('row').nth(20)).toBeVisible();
  const place = await create.boundingBox();
  // `clientWidth` leaves out the scrollbar. Were it 1280, no scrollbar would take room and the
  // comparisons below would prove nothing.
  expect(await page.evaluate(() => document.documentElement.clientWidth)).toBeLessThan(1280);

  await page.getByRole('button', { name: 'Add Payment' }).first().click();
  const dialog = page.getByRole('dialog');
  await expect(dialog).toBeVisible();
  expect(await create.boundingBox()).toEqual(place);
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  await search.fill('QV-2149');
  await expect(page.getByText('Showing 1 of 1')).toBeVisible();
  expect(await create.boundingBox()).toEqual(place);
});

test('a lapsed review covers all of the page, which rests under it', async ({ page, signIn }) => {
  await signIn('locked-reviewer');
  await page.goto('/orders');
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await expect(page.getByText('Showing 25 of 75')).toBeVisible();
  const pixels = (x: number) => page.screenshot({ clip: { x, y: 0, width: 8, height: 8 } });
  // The first strip lies at the right edge, where the scrollbar stands, and the second just beside
  // it. Equal pictures mean that the cover reaches over both.
  expect(await pixels(1270)).toEqual(await pixels(1254));

  await page.mouse.move(640, 20);
  await page.mouse.wheel(0, 500);
  // Scrolling by a wheel takes effect a little later, so reading at once could give 0 even on a
  // page that moves.
  await page.waitForTimeout(300);
  expect(await page.evaluate(() => window.scrollY)).toBe(0);
});
