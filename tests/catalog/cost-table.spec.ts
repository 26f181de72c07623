/*
 * Works through the cost slabs of /cost-table as a user of the accounts role: searching, editing
 * slabs with their sale rates, and importing lists from CSV. The helpers open a product's card,
 * read its table, record writes and hand over a file made in memory. Most tests pair what the card
 * shows with the stored product or with the requests sent. Many hold back, refuse or lose an
 * answer at a chosen moment, so routes and listeners have to be in place before the click that
 * sets off the request.
 */
import type { Locator, Page, Request, Route } from '@playwright/test';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

const STICKER = 'ST3X2-90GSM-VINY';

test.beforeEach(async ({ signIn }) => signIn('accounts'));

async function openProduct(page: Page, code: string): Promise<Locator> {
  // The card must be closed beforehand. The returned locator is looked up afresh at each use, so
  // it stays good when the list is drawn again, but the code may occur in one card only.
  await page.getByRole('button', { name: code }).click();
  return page.getByRole('listitem').filter({ hasText: code });
}

/** The rows of the open slab table, without the last two columns. */
function slabRows(card: Locator) {
  // `evaluateAll` reads the rows as they are at that moment and does not wait, so callers first
  // await something that shows the change has arrived. `slice(1)` drops the heading row.
  return card
    .getByRole('row')
    .evaluateAll((rows) => rows.slice(1).map((row) => [...row.children].slice(0, 5).map((cell) => cell.textContent)));
}

function listWrites(page: Page): Request[] {
  // The array goes on filling after it is returned, so this is called before the actions to be
  // watched. Requests are recorded when they are sent, whatever becomes of them; OPTIONS is left
  // out because the browser sends it by itself ahead of some cross-origin requests.
  const writes: Request[] = [];
  page.on('request', (request) => {
    if (!['GET', 'OPTIONS'].includes(request.method()) && request.url().includes('/cost-table/')) writes.push(request);
  });
  return writes;
}

async function choose(page: Page, button: string, text: string) {
  // The wait starts before the click and is awaited after it. Awaited here, it would block the
  // click that opens the chooser; started after the click, it could miss the event.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).click();
  await (await chooser).setFiles({ name: 'list.csv', mimeType: 'text/csv', buffer: Buffer.from(text) });
}

/**
 * Takes the message first and the route later, so `refuse('…')` can be given to `page.route` or
 * called on a request that is already being held.
 */
const refuse = (message: string) => (route: Route) =>
  route.fulfill({ status: 422, json: { message }, headers: { 'Access-Control-Allow-Origin': '*' } });

test('products are found by code, name or category, and one card is open at a time', async ({ page }) => {
  await page.goto('/cost-table');
  const cards = page.getByRole('main').getByRole('listitem');
  await expect(cards).toHaveCount(sampleProducts().length);
  const search = page.getByRole('searchbox');
  await search.fill('CARDS');
  await expect(cards).toHaveCount(2);
  // The space at the end counts as part of the search, so nothing is found.
  await search.fill('cards ');
  await expect(page.getByText('No products found')).toBeVisible();
  await search.fill('');

  await openProduct(page, STICKER);
  await openProduct(page, 'SAMPLE-KIT');
  await expect(page.getByRole('table')).toHaveCount(1);
  await expect(page.getByRole('button', { expanded: true, name: 'SAMPLE-KIT' })).toBeVisible();
});

test('a failed load is no empty catalogue', async ({ page }) => {
  await page.route('**/cost-table/products', (route) => route.abort());
  await page.goto('/cost-table');
  await expect(page.getByRole('main').getByRole('alert')).toContainText("Couldn't load the products.");
  await expect(page.getByText('No products yet')).toBeHidden();
  // An import looks up the codes of the file among the loaded products, so without them it has
  // nothing to go by.
  await expect(page.getByRole('button', { name: 'Import CSV' })).toBeDisabled();

  await page.unroute('**/cost-table/products');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('button', { name: STICKER })).toBeVisible();
  await expect(page.getByText("Couldn't load")).toBeHidden();
});

test('a slab is added, changed and deleted, with the sale rate that goes with it', async ({ page, sandbox }) => {
  await page.goto('/cost-table');
  const card = await openProduct(page, 'EN9X4-90GSM');
  await expect(card).toContainText('No cost slabs yet. Add one below.');
  await card.getByRole('button', { name: 'Add Cost Slab' }).click();
  await card.getByLabel('Min Qty').fill('1000');
  await card.getByLabel('Cost / Unit').fill('1.5');
  await card.getByLabel('Sale Rate').fill('3200');
  await card.getByRole('button', { name: 'Add Slab' }).click();
  await expect(card.getByText('1 slab', { exact: true })).toBeVisible();
  // Enter leads on to the next slab.
  await expect(card.getByRole('button', { name: 'Add Cost Slab' })).toBeFocused();
  // An empty maximum means no upper end and shows as ∞; an empty setup cost shows as a dash. The
  // first cell's text includes its label.
  expect(await slabRows(card)).toEqual([['Min Qty 1,000', '∞', '₹1.50', '—', '₹3,200.00']]);

  await card.getByRole('button', { name: 'Edit cost slab' }).click();
  await expect(card.getByLabel('Sale Rate')).toHaveValue('3200');
  await card.getByLabel('Max Qty').fill('4999');
  await card.getByLabel('Sale Rate').fill('3400');
  // What is typed outlasts a look at another tab.
  await page.getByRole('tab', { name: 'Margin Checker' }).click();
  await page.getByRole('tab', { name: 'Cost Slabs' }).click();
  // Somebody else has given it a setup cost meanwhile.
  const stored = sandbox.use(sampleProducts).find(({ sku }) => sku === 'EN9X4-90GSM')?.costSlabs[0];
  // The open form was filled before this change. Saving may send only what was changed in it, or
  // the setup cost of 50 would be wiped out again.
  if (stored) stored.setupCost = 50;
  await card.getByLabel('Sale Rate').press('Enter');
  await expect(card.getByRole('cell', { name: '₹3,400.00' })).toBeVisible();
  expect(await slabRows(card)).toEqual([['Min Qty 1,000', '4,999', '₹1.50', '₹50.00', '₹3,400.00']]);

  // The settings, which are read anew with the products, keep nobody waiting.
  const letGo = await holdBack(page, '**/cost-table/settings');
  // The key press leaves the focus on a button that vanishes with its row. The focus has to be put
  // somewhere near, or the Tab below would start from the top of the page.
  await card.getByRole('button', { name: 'Delete cost slab' }).press('Enter');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).press('Enter');
  await expect(card).toContainText('No cost slabs yet.');
  // Who works with keys goes on from where the row was.
  await page.keyboard.press('Tab');
  await expect(card.getByRole('button', { name: 'Add Cost Slab' })).toBeFocused();
  letGo();
});

test("a changed cost leaves the sale rates alone, and a typed one takes a colleague's place only after a question", async ({
  page,
  sandbox,
}) => {
  const product = sandbox.use(sampleProducts).find(({ sku }) => sku === STICKER);
  // One rate from 500 without an upper end covers all three cost slabs, hence three cells of
  // ₹700.00. The array is stored as it is, so changing `rateSlabs[0]` later changes the product's
  // stored rate.
  const rateSlabs = [{ minQuantity: 500, maxQuantity: null, rateAmount: 700 }];
  Object.assign(product ?? {}, { rateSlabs });
  await page.goto('/cost-table');
  const card = await openProduct(page, STICKER);
  await card.getByRole('button', { name: 'Edit cost slab' }).first().click();
  await card.getByLabel('Cost / Unit').fill('0.56');
  await card.getByLabel('Cost / Unit').press('Enter');
  await expect(card.getByRole('cell', { name: '₹0.56' })).toBeVisible();
  await expect(card.getByRole('cell', { name: '₹700.00' })).toHaveCount(3);

  await card.getByRole('button', { name: 'Edit cost slab' }).first().click();
  await card.getByLabel('Sale Rate').fill('750');
  Object.assign(rateSlabs[0] ?? {}, { rateAmount: 800 });
  await passTime(page);
  await card.getByLabel('Sale Rate').press('Enter');
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Somebody has set the rate for 500 to ₹800.00 since you saw it.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Cancel leaves the form open with its 750, and the same save asks again, since the 800 has not
  // been accepted. Only Replace writes over it.
  await card.getByLabel('Sale Rate').press('Enter');
  await question.getByRole('button', { name: 'Replace' }).click();
  await expect(card.getByRole('cell', { name: '₹750.00' })).toBeVisible();
});

test('a half-typed slab gives way to nothing without a question', async ({ page }) => {
  await page.goto('/cost-table');
  const card = await openProduct(page, STICKER);
  // The title depends on whether the page is being left or only the row, so either one is
  // accepted.
  const question = page.getByRole('alertdialog', { name: /Leave without saving\?|Discard it\?/ });
  const pencils = card.getByRole('button', { name: 'Edit cost slab' });
  await pencils.first().click();
  // An untouched row is nothing to lose.
  await pencils.first().click();
  await expect(card.getByRole('button', { name: 'Save' })).toHaveCount(1);
  await card.getByLabel('Cost / Unit').fill('0.77');
  // Another row, the form for a new slab and a link out of the page each threaten the 0.77, and
  // each has to ask. The locators are resolved at the click, so `first()` means the first match
  // then on show.
  const ways = [
    pencils.first(),
    card.getByRole('button', { name: 'Add Cost Slab' }),
    page.getByRole('link', { name: 'Orders' }),
  ];
  for (const way of ways) {
    await way.first().click();
    await question.getByRole('button', { name: 'Keep editing' }).click();
    await expect(card.getByLabel('Cost / Unit')).toHaveValue('0.77');
  }
  // Cancel is itself the decision to drop the row, so no question follows.
  await card.getByRole('button', { name: 'Cancel' }).click();

  // Who drops a row keeps the new slab beside it, and the browser still asks about that one.
  await card.getByRole('button', { name: 'Add Cost Slab' }).click();
  await card.getByLabel('Min Qty').fill('30000');
  await pencils.first().click();
  // The row being edited and the new slab have fields with the same labels. `cell` picks those in
  // the table, `form` those of the new slab.
  await card.getByRole('cell').getByLabel('Cost / Unit').fill('0.77');
  await pencils.first().click();
  await question.getByRole('button', { name: 'Discard' }).click();
  await expect(card.getByRole('cell').getByLabel('Cost / Unit')).not.toHaveValue('0.77');
  // The browser's own question holds up the reload, so the reload is not awaited until the
  // question is dismissed. As the page then stays, the reload cannot finish; its time limit and
  // the `catch` end it quietly.
  const asked = page.waitForEvent('dialog');
  const reload = page.reload({ timeout: 2000 }).catch(() => {});
  await (await asked).dismiss();
  await reload;
  await expect(card.getByRole('form').getByLabel('Min Qty')).toHaveValue('30000');

  await page.getByRole('tab', { name: 'Settings' }).click();
  await page.getByLabel('Warning Margin %').fill('31');
  await page.getByRole('link', { name: 'Orders' }).first().click();
  // One answer covers both the half-typed slab and the changed setting, as the next page opens
  // without a second question.
  await question.getByRole('button', { name: 'Leave page' }).click();
  await expect(page).toHaveURL('/orders');
});

test('the next slab is no answer to the own one before, while the list still loads', async ({ page, sandbox }) => {
  await page.goto('/cost-table');
  const card = await openProduct(page, 'EN9X4-90GSM');
  const letGo = await holdBack(page, '**/cost-table/products');
  // Both slabs are saved while the page still has the list from before the first. The form has to
  // close each time without waiting for the held list, and no question about the first rate may
  // come up.
  for (const [quantity, rate] of [
    ['1000', '3200'],
    ['5000', '3000'],
  ] as const) {
    await card.getByRole('button', { name: 'Add Cost Slab' }).click();
    await card.getByLabel('Min Qty').fill(quantity);
    await card.getByLabel('Cost / Unit').fill('1.5');
    await card.getByLabel('Sale Rate').fill(rate);
    await card.getByLabel('Sale Rate').press('Enter');
    await expect(card.getByLabel('Min Qty')).toBeHidden();
  }
  letGo();
  await expect(card.getByText('2 slabs')).toBeVisible();
  const stored = sandbox.use(sampleProducts).find(({ sku }) => sku === 'EN9X4-90GSM');
  expect(stored?.rateSlabs.map(({ rateAmount }) => rateAmount)).toEqual([3200, 3000]);
});

test('a refused slab keeps the form, says why and posts no rate', async ({ page }) => {
  await page.goto('/cost-table');
  const writes = listWrites(page);
  const card = await openProduct(page, STICKER);
  await card.getByRole('button', { name: 'Add Cost Slab' }).click();
  await card.getByLabel('Min Qty').fill('1000');
  await card.getByRole('button', { name: 'Add Slab' }).click();
  // A point alone is no cost.
  await card.getByLabel('Cost / Unit').fill('.');
  await card.getByLabel('Cost / Unit').press('Enter');
  // Neither a missing cost nor a lone point may reach the server.
  expect(writes).toHaveLength(0);

  await card.getByLabel('Cost / Unit').fill('0.4');
  await card.getByLabel('Sale Rate').fill('900');
  await card.getByRole('button', { name: 'Add Slab' }).click();
  await expect(page.getByRole('alertdialog')).toContainText(`${STICKER} already has a cost slab from 1000.`);
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(card.getByLabel('Sale Rate')).toHaveValue('900');
  // The refused slab is the one write, so its rate was not sent after it. The order matters: a
  // rate sent first would be stored for a slab that does not exist.
  expect(writes).toHaveLength(1);

  // Stored, but without its rate.
  await page.route('**/rate-slabs/bulk', refuse('Rates are locked.'));
  await card.getByLabel('Min Qty').fill('30000');
  await card.getByRole('button', { name: 'Add Slab' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('The cost slab is saved, but its sale rate is not.');
  await expect(page.getByRole('alertdialog')).toContainText('Rates are locked.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(card.getByText('4 slabs')).toBeVisible();
  // The form closes although the rate failed, because the slab is stored. Sent again, it would be
  // refused as a second slab from 30000, as happened with 1000 above.
  await expect(card.getByLabel('Min Qty')).toBeHidden();
});

test('a slab whose answers got lost is stored once, with its sale rate', async ({ page, loseAnswer }) => {
  await page.goto('/cost-table');
  const card = await openProduct(page, 'EN9X4-90GSM');
  await card.getByRole('button', { name: 'Add Cost Slab' }).click();
  await card.getByLabel('Min Qty').fill('1000');
  await card.getByLabel('Cost / Unit').fill('1.5');
  await card.getByLabel('Sale Rate').fill('3200');

  await page.route('**/cost-table/slabs', loseAnswer);
  await page.route('**/rate-slabs/bulk', loseAnswer);
  // Nothing tells whether it is there.
  await page.route('**/cost-table/products', (route) => route.abort());
  await card.getByRole('button', { name: 'Add Slab' }).click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('It may have been saved all the same.');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(card.getByLabel('Sale Rate')).toHaveValue('3200');

  // The `loseAnswer` routes stay in place. What has changed is that the products can be read
  // again, so the page can find out that the slab is there instead of adding it twice.
  await page.unroute('**/cost-table/products');
  await card.getByRole('button', { name: 'Add Slab' }).click();
  await expect(card.getByRole('cell', { name: '₹3,200.00' })).toBeVisible();
  await expect(card.getByText('1 slab', { exact: true })).toBeVisible();
  await expect(card.getByLabel('Min Qty')).toBeHidden();
  await expect(message).toBeHidden();
});

test('an import sends eight products at a time, in the order of the file, also when its page is left', async ({
  page,
}) => {
  const products = Array.from({ length: 20 }, (_, index) => ({
    ...sampleProducts()[0],
    id: `product-${index}`,
    sku: `P-${index}`,
  }));
  const headers = { 'Access-Control-Allow-Origin': '*' };
  await page.route('**/cost-table/products', (route) => route.fulfill({ json: products, headers }));
  const sent: Route[] = [];
  // The routes are only collected, so each request stays open until the test answers it. This
  // makes the number under way visible.
  await page.route('**/slabs/bulk', (route) => sent.push(route));
  await page.goto('/cost-table');
  await choose(page, 'Import CSV', ['SKU,1000', ...products.map(({ sku }) => `${sku},500`)].join('\n'));

  await expect(page.getByRole('button', { name: 'Importing 0/20' })).toBeDisabled();
  await expect.poll(() => sent.length).toBe(8);
  // Answering the fourth frees one of the eight places. The ninth product may take it even though
  // the link has led to another page by then.
  await sent[3]?.fulfill({ json: [], headers });
  await expect(page.getByRole('button', { name: 'Importing 1/20' })).toBeVisible();
  await page.getByRole('link', { name: 'Orders' }).first().click();
  await expect(page).toHaveURL('/orders');
  await expect.poll(() => sent.length).toBe(9);
  // The nine ids from 0 to 8 have one digit each, so the string spreads into exactly the expected
  // list.
  expect(
    sent.map(
      (route) =>
        route
          .request()
          .url()
          .match(/product-(\d+)/)?.[1],
    ),
  ).toEqual([...'012345678']);

  // The progress lives on outside the page that started it: coming back shows 1/20, and no second
  // import can be started.
  await page.goBack();
  await expect(page.getByRole('button', { name: 'Importing 1/20' })).toBeDisabled();
  for (let index = 0; index < 20; index++) {
    // Each answer makes room for one more request, so the later ones appear only as the loop goes
    // on. Number 3 is skipped because a route can be answered only once. Number 5 fails without
    // stopping the rest, which gives 19 imported products.
    await expect.poll(() => sent.length).toBeGreaterThan(index);
    if (index === 5) await refuse('No')(sent[index] as Route);
    else if (index !== 3) await sent[index]?.fulfill({ json: [], headers });
  }
  const message = page.getByRole('alertdialog', { name: 'list.csv' });
  await expect(message).toContainText('Imported 19 products.\nP-5: import failed');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('button', { name: 'Import CSV' })).toBeEnabled();
});

test('an imported rate list shows at once, with what it left out', async ({ page }) => {
  await page.goto('/cost-table');
  const card = await openProduct(page, STICKER);
  // One more than the 30 messages that are listed, so the list is cut while the count still says
  // 31.
  const unknown = Array.from({ length: 31 }, (_, index) => `none-${index},5`);
  // The amount is quoted because of its comma; the currency sign and the "/-" are dropped, which
  // leaves 1234.
  await choose(page, 'Import Rates', ['SKU,500', `${STICKER},"₹1,234/-"`, ...unknown].join('\n'));
  await expect(card.getByRole('cell', { name: '₹1,234.00' })).toHaveCount(3);
  const banner = page.getByRole('status').filter({ hasText: 'Imported 1 product. Skipped 31.' });
  await expect(banner.getByRole('listitem')).toHaveCount(30);
  await expect(banner).toContainText('Showing first 30 messages only.');
});

test('a list whose headings may mean something else is only imported when asked', async ({ page, sandbox }) => {
  await page.goto('/cost-table');
  const writes = listWrites(page);
  const text = `SKU,500-999,1000\n${STICKER},700,?1200\nSAMPLE-KIT,700,On request`;
  const question = page.getByRole('alertdialog', { name: 'Import without some columns?' });
  await choose(page, 'Import Rates', text);
  await expect(question).toContainText('Left out, as they name no quantity: "500-999".\nRead as quantities: 1000.');
  // Enter takes the cautious choice, so a hasty key press imports nothing. The button is usable
  // again once the import has been given up, and only then are the writes counted.
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'Import Rates' })).toBeEnabled();
  expect(writes).toHaveLength(0);

  await choose(page, 'Import Rates', text);
  await question.getByRole('button', { name: 'Import' }).click();
  await expect(page.getByRole('status').filter({ hasText: 'Imported 1 product. Skipped 1.' })).toContainText(
    'SAMPLE-KIT: "On request" for 1000 is no amount',
  );
  const stored = sandbox.use(sampleProducts).find(({ sku }) => sku === STICKER);
  // The array has to match in length too, so the 700 under "500-999" was not stored. "?1200" was
  // read as 1200, and as the highest quantity in the list, 1000 gets no upper end.
  expect(stored?.rateSlabs).toMatchObject([{ minQuantity: 1000, maxQuantity: null, rateAmount: 1200 }]);
});
