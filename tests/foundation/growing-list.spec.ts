import { expect, test } from '../fixtures.ts';

const PAGE_SIZE = 5;

test('a list that grows shows every row once, whatever happens to it meanwhile', async ({ page, signIn }) => {
  let names = Array.from({ length: 12 }, (_, index) => `Order ${12 - index}`);
  let isDown = false;
  /** While it is set, the first page is answered only once the second was asked for. */
  let secondAsked: PromiseWithResolvers<void> | null = null;
  const asked: string[] = [];
  /** Lets the answers for this search go. */
  let answerSlow = () => {};
  const slow = new Promise<void>((resolve) => {
    answerSlow = resolve;
  });
  await page.route('**/orders?*', async (route) => {
    const query = new URL(route.request().url()).searchParams;
    const search = query.get('search') ?? '';
    const number = Number(query.get('page'));
    asked.push(search || String(number));
    if (search === 'slow') await slow;
    if (number === 2) secondAsked?.resolve();
    await secondAsked?.promise;
    const found = search ? [`Found by ${search}`] : names;
    const rows = found.slice((number - 1) * PAGE_SIZE, number * PAGE_SIZE);
    const data = rows.map((name) => ({ id: name, orderNo: name, customerName: '' }));
    // A search that was given up meanwhile takes no answer any more.
    await (isDown
      ? route.fulfill({ status: 503, json: { message: 'Restarting' } })
      : route.fulfill({ json: { data, total: found.length } })
    ).catch(() => {});
  });
  await signIn('owner');
  await page.goto('/showcase');

  const rows = page.getByRole('list', { name: 'Orders' }).getByRole('listitem');
  const next = page.getByRole('button', { name: 'Load next 5 orders' });
  const reload = page.getByRole('button', { name: 'Reload', exact: true });
  const shown = async () => (await rows.allTextContents()).map((text) => text.replace(' · ', ''));
  await expect(rows).toHaveCount(5);

  // An order that came in moves the others down: the last one comes again with the next page.
  names = ['Order 13', ...names];
  await next.click();
  await expect(rows).toHaveCount(9);
  expect(await shown()).toEqual(names.slice(1, 10));

  // A reload reads all that is shown, side by side, and a failed one takes nothing away.
  asked.length = 0;
  secondAsked = Promise.withResolvers();
  await reload.click();
  await expect.poll(shown).toEqual(names.slice(0, 10));
  secondAsked = null;
  expect(asked).toEqual(['1', '2']);
  isDown = true;
  await reload.click();
  await expect(page.getByText("Couldn't reload the orders")).toContainText('Restarting');
  await expect(rows).toHaveCount(10);
  isDown = false;

  // The third page has gone, and its last orders have moved up to the second.
  names = names.slice(3);
  await next.click();
  await expect.poll(shown).toEqual(expect.arrayContaining(names));
  await expect(next).toBeHidden();

  // Searched once for a word, at once on Enter, and never answered by an earlier search.
  asked.length = 0;
  const search = page.getByRole('searchbox', { name: 'Search a growing list' });
  await search.pressSequentially('slow');
  await expect.poll(() => asked).toEqual(['slow']);
  await search.fill('quick');
  await search.press('Enter');
  await expect(rows).toHaveText(['Found by quick · ']);
  answerSlow();
  await reload.click();
  await expect.poll(() => asked).toEqual(['slow', 'quick', 'quick']);
  await expect(rows).toHaveText(['Found by quick · ']);
});

for (const keys of ['Control+f', 'Meta+f', 'F3']) {
  test(`${keys} lets the browser find also the rows that the window has no room for`, async ({ page, signIn }) => {
    const rows = Array.from({ length: 700 }, (_, index) => ({ number: `No. ${index + 1}` }));
    await page.route('**/reports?*', (route) => route.fulfill({ json: { rows } }));
    await signIn('accounts');
    await page.goto('/reports');
    await expect(page.getByRole('cell', { name: 'No. 1', exact: true })).toBeVisible();
    await page.waitForLoadState('networkidle');
    const last = page.getByRole('cell', { name: 'No. 700' });
    await expect(last).toHaveCount(0);
    await page.keyboard.press(keys);
    await expect(last).toHaveCount(1);
    expect(await page.evaluate(() => window.scrollY)).toBe(0);
  });
}
