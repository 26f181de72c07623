/*
 * Prints pages to PDF through the browser and reads the text back with pdf.js, so the tests judge
 * what reaches the paper and not what the screen shows. `print` gives one string for each sheet,
 * which the tests join and search for numbered marks. The marks make a lost, repeated or misplaced
 * row visible.
 */
import type { Page } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';

/** What stands on each page of A4 paper, but for what lies beyond its right edge. */
async function print(page: Page): Promise<string[]> {
  const margin = '1cm';
  const file = await page.pdf({ format: 'A4', margin: { top: margin, right: margin, bottom: margin, left: margin } });
  const document = await getDocument({ data: new Uint8Array(file) }).promise;
  return Promise.all(
    Array.from({ length: document.numPages }, async (_, index) => {
      const paper = await document.getPage(index + 1);
      // `view` holds left, bottom, right and top in points, so the third value is the right edge,
      // about 595 for upright A4.
      const [, , width = 0] = paper.view;
      const { items } = await paper.getTextContent();
      // `transform[4]` is where a text starts from the left. One that starts at 580 and is 30 wide
      // would end at 610, beyond 595, and is dropped, so a column that is cut off counts as
      // missing. Items without `str` only mark structure.
      return items
        .flatMap((item) => ('str' in item && item.transform[4] + item.width < width ? item.str : []))
        .join(' ');
    }),
  );
}

for (const width of [1280, 390]) {
  test(`a list is printed with all its rows and columns, and without the menu, ${width} px wide`, async ({
    page,
    signIn,
  }) => {
    const numbers = Array.from({ length: 130 }, (_, index) => `${1001 + index}`);
    // These stand before `last` in each row, so an END mark on the paper shows that the row fits
    // with its columns.
    const columns = Array.from({ length: 12 }, (_, index) => [`column${index}`, 'PENDING_DISPATCH']);
    await page.route('**/reports?*', (route) =>
      route.fulfill({
        json: { rows: numbers.map((number) => ({ number, ...Object.fromEntries(columns), last: `END${number}` })) },
      }),
    );
    await page.setViewportSize({ width, height: 800 });
    await signIn('accounts');
    await page.goto('/reports');
    await expect(page.getByText('1001').first()).toBeVisible();
    await page.waitForLoadState('networkidle');

    const paper = (await print(page)).join(' ');
    // Compares the whole sequence from END1001 to END1130, so a row that is lost, printed twice or
    // out of order fails.
    expect(paper.match(/\bEND\d+/g)).toEqual(numbers.map((number) => `END${number}`));
    expect(paper).toContain('130 rows');
    expect(paper).not.toContain('Dashboard');
  });
}

for (const [user, address] of [
  ['sales-agent', '/orders'],
  ['accounts', '/accounts'],
] as const) {
  test(`a long order leaves the next one in sight at ${address}, and is whole on paper`, async ({
    page,
    signIn,
    sandbox,
  }) => {
    const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2148');
    const [item] = order?.items ?? [];
    if (!order || !item) throw new Error('There is no such order.');
    // The order is changed in the sandbox before the page is opened, so the first load already
    // brings 30 items.
    order.items = Array.from({ length: 30 }, (_, index) => ({ ...item, id: `${index}`, artworkNotes: `KIND${index}` }));
    await signIn(user);
    await page.goto(address);
    const box = page.getByRole('group', { name: 'Items' });
    await expect(page.getByText('30 items')).toBeVisible();
    // The items scroll in a box of their own, which is why the last one is reached by focus and
    // the End key.
    expect((await box.boundingBox())?.height).toBeLessThan(500);
    await box.focus();
    await page.keyboard.press('End');
    await expect(page.getByText('KIND29')).toBeInViewport();

    await page.waitForLoadState('networkidle');
    const paper = (await print(page)).join(' ');
    expect(paper.match(/\bKIND\d+/g)).toEqual(order.items.map(({ artworkNotes }) => artworkNotes));
  });
}

test('an open invoice is printed alone, a page for each of its own', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/billing');
  await page.getByRole('button', { name: 'Preview' }).first().click();
  await expect(page.getByRole('dialog').locator('canvas')).toHaveCount(3);
  // Canvases carry no text into the PDF. Three empty strings therefore mean three sheets with no
  // words from the page around the dialog.
  expect(await print(page)).toEqual(['', '', '']);
});
