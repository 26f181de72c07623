/*
 * Imitates a browser's translation by swapping text nodes for `font` elements while the app goes
 * on working. A framework that keeps hold of its text nodes would then write into nodes that are
 * no longer on the page, or fail when it removes them. The test therefore goes through changes of
 * a label, a panel and a list.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

/** Puts an element in the place of each text, also of later ones, as the browser's translation does. */
async function translate(page: Page) {
  await page.evaluate(() => {
    setInterval(() => {
      // Blank texts are left out, and so are those already inside `font`, or they would be wrapped
      // again at each run.
      const path = '//body//text()[normalize-space() and not(ancestor::font or ancestor::script or ancestor::option)]';
      // A snapshot stays valid while its nodes are replaced, which a live iterator doesn't.
      const texts = document.evaluate(path, document, null, XPathResult.ORDERED_NODE_SNAPSHOT_TYPE);
      for (let index = 0; index < texts.snapshotLength; index++) {
        const text = texts.snapshotItem(index) as Text;
        const translated = document.createElement('font');
        translated.textContent = text.data;
        text.replaceWith(translated);
      }
    }, 50);
  });
  // Goes on only once the first texts have been replaced.
  await expect(page.locator('font').first()).toBeVisible();
}

test('a page that the browser translates still saves, counts and lists', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  const orders = page.getByRole('list', { name: 'Orders' }).getByRole('listitem');
  await expect(orders.first()).toBeVisible();
  await translate(page);

  await page.getByRole('button', { name: 'Short dialog' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Save' }).click();
  // The label changes after its text node was swapped, so the new words must reach what's on the
  // page.
  await expect(dialog.getByRole('button', { name: 'Saving...' })).toBeVisible();
  await expect(dialog).toBeHidden();

  await page.getByRole('tab', { name: 'Ready for dispatch' }).click();
  await expect(page.getByText('QV-1042, QV-1040')).toBeVisible();
  await page.getByRole('tab', { name: 'Pending approval' }).click();
  await expect(page.getByText('No orders')).toBeVisible();

  await page.getByRole('button', { name: 'Load next' }).click();
  await expect(page.getByText('Showing 10 of 75')).toBeVisible();
  await expect(orders).toHaveCount(10);
});
