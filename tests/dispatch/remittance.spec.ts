/*
 * Drives the remittance import page as accounts: reports are uploaded, their rows matched to
 * orders, and receipts posted one by one or in runs. Each test starts from 230 sample rows that
 * are put into the sandbox before the page is opened. Actions go through the page, while results
 * are read both there and in the sandbox, where a receipt carries the parcel's AWB as its
 * reference number. Held, refused and lost answers bring about the moments in between, so the
 * order of steps matters: a route or a listener has to be in place before the click that needs it.
 */
import type { Page, Request } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue } from '#sandbox/business/orders.ts';
import { type Collected, sampleRemittances } from '#sandbox/business/samples-of-remittances.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
/**
 * Rows that need review are list items, while those ready to post are table rows; hence two
 * helpers for the same AWB.
 */
const card = (page: Page, awb: string) => page.getByRole('listitem').filter({ hasText: awb });
const row = (page: Page, awb: string) => page.getByRole('row').filter({ hasText: awb });
const message = (page: Page) => page.getByRole('alertdialog');
const closeMessage = (page: Page) => message(page).getByRole('button', { name: 'OK' }).click();
/**
 * Makes a file in memory for the file inputs, one argument to each line of text.
 */
const csv = (name: string, ...lines: string[]) => ({
  name,
  mimeType: 'text/csv',
  buffer: Buffer.from(lines.join('\n')),
});

/** The receipts that were made of a parcel's money. */
const receiptsOf = (sandbox: Sandbox, awb: string) =>
  sandbox
    .use(sampleBusiness)
    .orders.flatMap(({ payments }) => payments)
    .filter(({ referenceNumber }) => referenceNumber === awb);

const REPORT = csv('report.csv', 'AWB,Order,Collected,Paid', 'NEW1,QV-2142,100,98', 'NEW2,QV-2141,200,196');

/** More than the service sends at once. */
const PARCELS = 230;

test.beforeEach(async ({ page, signIn, sandbox }) => {
  const business = sandbox.use(sampleBusiness);
  // Only approved orders with something left to pay can take a receipt for the collected money.
  const owing = business.orders.filter((order) => order.status !== 'PENDING_APPROVAL' && balanceDue(order) > 0);
  // There are more rows than owing orders may provide, so the orders are used in turn. With 10 of
  // them, row 12 (index 11) would get order 1 and the amount 111. At least one owing order is
  // needed, as a remainder by zero gives no index.
  const collected = Array.from({ length: PARCELS }, (_, index) => {
    return { order: owing[index % owing.length], amount: 100 + index } as Collected;
  });
  // The rows must be in place before the page is opened, since it reads them then.
  business.remittances = sampleRemittances(business, collected);
  await signIn('accounts');
  await page.goto('/remittance-import');
});

test('an import without rows to review shows its rows ready to post, and its form is empty again', async ({ page }) => {
  await page.getByRole('button', { name: 'Import Reports' }).click();
  const form = page.getByRole('form', { name: 'Import Reports' });
  const send = form.getByRole('button', { name: 'Upload & Match' });
  await expect(send).toBeDisabled();
  await form.getByRole('button', { name: 'Fship B2C' }).click();
  await form.getByLabel('Fship COD Remittance (codInvoice) (required)').setInputFiles(REPORT);

  // A refused file stays chosen, and nobody is signed out.
  await page.route('**/remittance/import', (route) => route.fulfill({ status: 401, json: {} }), { times: 1 });
  await send.click();
  await expect(form.getByRole('alert')).toHaveText('Import failed');
  await expect(form).toContainText('report.csv');

  // The browser tells nobody else what stands in a form with files.
  const fields = page.evaluate(
    () =>
      new Promise<string[]>((resolve) => {
        // The browser's own fetch is kept, so that the replacement can look at the form's keys and
        // still send the request on.
        const { fetch } = window;
        window.fetch = (address, options) => {
          if (options?.body instanceof FormData) resolve([...options.body.keys()]);
          return fetch(address, options);
        };
      }),
  );
  // The promise above is settled by the upload, so it is awaited only after this click; awaited
  // earlier it would wait forever. The double click must still give a single import.
  await send.dblclick();
  // The exact list also shows that the second file field, which was left empty, isn't sent along.
  expect(await fields).toEqual(['source', 'remittanceFile']);
  await expect(page.getByText('Import complete — 2 rows processed')).toBeVisible();
  // Nothing of this import needs review, so the page goes on to the next tab by itself.
  await expect(tab(page, 'Ready to Post')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByLabel('Import', { exact: true }).locator(':checked')).toContainText('Fship B2C · report.csv');
  // The sample has many more rows to post. Two buttons mean that the list is narrowed to the
  // import just made.
  await expect(page.getByRole('button', { name: 'Post', exact: true })).toHaveCount(2);
  // Both file fields are empty again, the one that held the report and the one never used.
  await expect(form.getByText('No file chosen')).toHaveCount(2);
  await expect(form.getByRole('alert')).toBeHidden();
});

test('an import whose answer got lost is found, and its rows are shown', async ({ page, sandbox, loseAnswer }) => {
  // The sandbox takes the file, but its answer doesn't arrive, so the page has to find the import
  // among those stored.
  await page.route('**/remittance/import', loseAnswer);
  await page.getByRole('button', { name: 'Import Reports' }).click();
  await page.getByLabel('Remittance Report (required)').setInputFiles(REPORT);
  await page.getByRole('button', { name: 'Upload & Match' }).click();
  await expect(page.getByText('Import complete — 2 rows processed')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Post', exact: true })).toHaveCount(2);
  const { remittanceSessions } = sandbox.use(sampleBusiness);
  // Exactly one session of that name means that the page looked for its import and didn't send the
  // file again.
  expect(remittanceSessions.filter(({ fileName }) => fileName === 'report.csv')).toHaveLength(1);
});

test('of five rows posted together the two refused ones stay, and are named once', async ({ page, sandbox }) => {
  const awbs = [1, 2, 3, 4, 5].map((number) => `COD8800100${number}`);
  // The ids of the rows run along with their AWBs: remittance-row-2 is COD88001002. The other
  // three posts go through to the sandbox.
  await page.route(/remittance-row-(2|4)\/post$/, (route) =>
    route.fulfill({ status: 409, json: { message: 'The order is closed' } }),
  );
  await tab(page, 'Ready to Post').click();
  await page.getByLabel('Receipt amount of COD88001003').fill('500');
  for (const awb of awbs) await page.getByRole('checkbox', { name: `Select ${awb}` }).check();
  await page.getByRole('button', { name: 'Post 5 Receipts' }).dblclick();

  // Each refused row appears once with its reason, in the order of the list, although the button
  // was clicked twice.
  await expect(message(page)).toHaveText(
    /3 posted, 2 failed:\s*COD88001002: The order is closed\s*COD88001004: The order is closed/,
  );
  await closeMessage(page);
  // Three of 230 rows are posted, which leaves 227. That the button can be used again also shows
  // that the run is over.
  await expect(page.getByRole('button', { name: 'Select all 227 entries' })).toBeEnabled();
  await expect(page.getByText('selected', { exact: false })).toBeHidden();
  for (const awb of ['COD88001002', 'COD88001004']) await expect(row(page, awb)).toBeVisible();
  // The refused second and fourth rows have no receipt, and the double click gave none of the
  // others a second one.
  expect(awbs.map((awb) => receiptsOf(sandbox, awb).length)).toEqual([1, 0, 1, 0, 1]);
  expect(receiptsOf(sandbox, 'COD88001003')).toMatchObject([{ amount: 500 }]);
});

test('a hand that goes from row to row posts what it aimed at', async ({ page, sandbox }) => {
  await tab(page, 'Ready to Post').click();
  const posts = page.getByRole('button', { name: 'Post', exact: true });
  await expect(posts.nth(2)).toBeVisible();
  // The places are measured once, before the first click. If a posted row vanished at once, the
  // rows below would move up and the next click would hit the wrong one.
  const places = [await posts.nth(0).boundingBox(), await posts.nth(1).boundingBox(), await posts.nth(2).boundingBox()];
  const awbs = ['COD88001001', 'COD88001002', 'COD88001003'];
  for (const [index, awb] of awbs.entries()) {
    // The defaults are there for the types, as a box can be null; a click at the corner of the
    // page would then make no receipt and fail the poll below.
    const { x = 0, y = 0 } = places[index] ?? {};
    await page.mouse.click(x + 9, y + 9);
    // The sandbox is read directly and not through the page, so the check has to be repeated until
    // the receipt turns up.
    await expect.poll(() => receiptsOf(sandbox, awb)).toHaveLength(1);
    // Until another one can be posted.
    await expect(posts.last()).toBeEnabled();
  }
});

test('an amount that was typed is there after a look at another page, until its receipt is made', async ({
  page,
  sandbox,
}) => {
  // A locator looks for its element only when it is used, so it can be made before the tab with
  // the field is opened.
  const [awb, amount] = ['COD88001003', page.getByLabel('Receipt amount of COD88001003')];
  await tab(page, 'Ready to Post').click();
  await amount.fill('500');
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await page.waitForURL('**/dashboard');
  await page.goBack();
  await expect(amount).toHaveValue('500');
  await row(page, awb).getByRole('button', { name: 'Post' }).click();
  await expect(row(page, awb)).toBeHidden();
  expect(receiptsOf(sandbox, awb)).toMatchObject([{ amount: 500 }]);
  // With the receipt made, no typed amount is left to be lost, so signing out goes straight to the
  // login page without a question.
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
});

test('a typed amount stays until the service says that its row is posted, whatever else is shown', async ({
  page,
  sandbox,
}) => {
  const [awb, amount] = ['COD88001003', page.getByLabel('Receipt amount of COD88001003')];
  const signOut = page.getByRole('button', { name: 'Sign out' });
  await tab(page, 'Ready to Post').click();
  await amount.fill('500');
  // Refused while another list is shown, which lacks the row too.
  const { promise, resolve: letGo } = Promise.withResolvers<void>();
  // The refusal waits for letGo, which is called only after the other tab has been shown.
  await page.route('**/post', async (route) => {
    await promise;
    await route.fulfill({ status: 409, json: { message: 'The order is closed' } });
  });
  await row(page, awb).getByRole('button', { name: 'Post' }).click();
  await tab(page, 'Rejected').click();
  await expect(page.getByText('Duplicate of an earlier parcel')).toBeVisible();
  // What is read anew after it may take its time.
  const answerSummary = await holdBack(page, '**/remittance/summary*');
  letGo();
  await expect(message(page)).toContainText('The order is closed');
  await closeMessage(page);
  await tab(page, 'Ready to Post').click();
  await expect(amount).toHaveValue('500');
  // The search takes the row out of sight, but its amount is still kept, as the question at
  // signing out shows.
  await page.getByPlaceholder('Search AWB').fill('COD88001001');
  await expect(amount).toBeHidden();
  await signOut.click();
  await expect(message(page)).toContainText("The receipt amounts that you typed haven't been posted yet.");
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  answerSummary();

  // A colleague has posted it.
  const posted = sandbox.use(sampleBusiness).remittances.find(({ awbNumber }) => awbNumber === awb);
  // The change is made to the sandbox's own record, without the page being told.
  Object.assign(posted ?? {}, { status: 'POSTED' });
  // The wait starts before the search is emptied, or a quick answer could be missed. A limit of
  // 200 tells this read from that of the table, which shows 50 rows to a page.
  const asked = page.waitForResponse((answer) => answer.url().includes('limit=200'));
  await page.getByPlaceholder('Search AWB').fill('');
  await asked;
  await expect(row(page, 'COD88001002')).toBeVisible();
  // The page has learned that the row is posted, so its typed amount no longer holds anybody back.
  await signOut.click();
  await expect(page).toHaveURL('/login');
});

test('a run marks what is posted at once, and a reload asks before it loses the amounts of the rest', async ({
  page,
}) => {
  const [first, second] = ['COD88001001', 'COD88001002'];
  await tab(page, 'Ready to Post').click();
  for (const awb of [first, second]) await page.getByRole('checkbox', { name: `Select ${awb}` }).check();
  await page.getByLabel(`Receipt amount of ${second}`).fill('450');
  // Only the second post is held: the run stops halfway, with the first row posted and the second
  // still under way.
  const letGo = await holdBack(page, '**/remittance-row-2/post');
  await page.getByRole('button', { name: 'Post 2 Receipts' }).click();
  await expect(row(page, first).getByRole('button', { name: 'Posted' })).toBeDisabled();
  // Selecting the whole page during the run must pass over the row that is already posted.
  await page.getByRole('checkbox', { name: 'Select all on this page' }).first().check();
  await expect(page.getByRole('checkbox', { name: `Select ${first}` })).not.toBeChecked();

  const asked = page.waitForEvent('dialog');
  // Playwright leaves a dialog open as long as a listener is there that doesn't answer it, and the
  // wait above is such a listener. Dismissing it means staying on the page.
  page.on('dialog', (dialog) => dialog.dismiss());
  // A reload that was declined never finishes. The short limit ends the wait, and the error that
  // follows is expected.
  await page.reload({ timeout: 2000 }).catch(() => {});
  expect((await asked).type()).toBe('beforeunload');
  await expect(page.getByLabel(`Receipt amount of ${second}`)).toHaveValue('450');
  letGo();
  // Both rows leave the list only when the run is through; until then the first one stood there
  // marked as posted.
  await expect(row(page, second)).toBeHidden();
  await expect(row(page, first)).toBeHidden();
});

test('no receipt is made of what has changed, and one whose answer got lost counts as posted', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  const { remittances, orders } = sandbox.use(sampleBusiness);
  const [first, second] = ['COD88001001', 'COD88001002'];
  const changed = remittances.find(({ awbNumber }) => awbNumber === first);
  await tab(page, 'Ready to Post').click();
  for (const awb of [first, second]) await page.getByRole('checkbox', { name: `Select ${awb}` }).check();
  // The row is given another order in the sandbox while the page still shows the old one. Any
  // order with a different id will do.
  Object.assign(changed ?? {}, { orderId: orders.find(({ id }) => id !== changed?.orderId)?.id });
  // By its own clock, what the page has read is now a minute old. Only the date is fixed; timers
  // go on running.
  await page.clock.setFixedTime(Date.now() + 60_000);
  const post = page.getByRole('button', { name: 'Post 2 Receipts' });
  await post.click();
  await expect(message(page)).toContainText(`${first}: the order was #`);
  await closeMessage(page);
  // The second row hadn't changed, but it isn't posted either: one changed row stops the whole run
  // before its first receipt.
  expect(receiptsOf(sandbox, second)).toEqual([]);

  await page.route('**/post', loseAnswer);
  // The selection is still there, so the same button serves again, this time with the new order
  // known to the page.
  await post.click();
  await expect(row(page, second)).toBeHidden();
  await expect(message(page)).toBeHidden();
  // Each row has one receipt although no answer arrived: neither was posted twice, and no failure
  // was reported.
  expect([first, second].map((awb) => receiptsOf(sandbox, awb).length)).toEqual([1, 1]);
});

test('a run outlives its page, where whoever comes back can still take rows out', async ({ page, sandbox }) => {
  const awbs = [1, 2, 3, 4].map((number) => `COD8800100${number}`);
  await tab(page, 'Ready to Post').click();
  for (const awb of awbs) await page.getByRole('checkbox', { name: `Select ${awb}` }).check();
  await page.getByLabel('Receipt amount of COD88001003').fill('300');
  await page.getByLabel('Receipt amount of COD88001004').fill('450');
  // With all posts held, the run can't get past its first row while the others are unticked and
  // the page is left.
  const letGo = await holdBack(page, '**/post');
  await page.getByRole('button', { name: 'Post 4 Receipts' }).click();
  await page.getByRole('checkbox', { name: `Select ${awbs[1]}` }).uncheck();

  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(page.getByRole('tab')).toHaveCount(0);
  await page.goBack();
  // Four were ticked and one was taken out before the page was left. The run and its selection are
  // kept outside the page that was closed.
  await expect(page.getByText('3 selected')).toBeVisible();
  await expect(page.getByLabel('Receipt amount of COD88001004')).toHaveValue('450');
  await page.getByRole('checkbox', { name: `Select ${awbs[2]}` }).uncheck();
  // Even a row that was taken out can't be posted alone until the run is over.
  await expect(row(page, 'COD88001003').getByRole('button', { name: 'Post' })).toBeDisabled();
  letGo();
  await expect(row(page, 'COD88001004')).toBeHidden();
  await expect(row(page, 'COD88001003').getByRole('button', { name: 'Post' })).toBeEnabled();
  await expect(page.getByLabel('Receipt amount of COD88001003')).toHaveValue('300');
  // The rows unticked before and after the look at the other page have no receipt. The fourth one
  // was posted with the amount typed before the page was left.
  expect(awbs.map((awb) => receiptsOf(sandbox, awb).length)).toEqual([1, 0, 0, 1]);
  expect(receiptsOf(sandbox, 'COD88001004')).toMatchObject([{ amount: 450 }]);
});

test('all 230 rows are selected over two pages, and one posted alone leaves the selection', async ({
  page,
  sandbox,
}) => {
  await tab(page, 'Ready to Post').click();
  // The service sends 200 rows at most, so all 230 take two reads. Holding the second leaves the
  // selection unfinished while the tabs are changed.
  const letGo = await holdBack(page, '**/remittance/records?page=2&limit=200*');
  const selectAll = page.getByRole('button', { name: 'Select all 230 entries' });
  await selectAll.click();
  await tab(page, 'Rejected').click();
  await tab(page, 'Ready to Post').click();
  letGo();
  // Those of the list that was left select nothing here.
  await expect(row(page, 'COD88001001')).toBeVisible();
  await expect(page.getByText('230 selected')).toBeHidden();

  await selectAll.click();
  await expect(page.getByText('230 selected')).toBeVisible();
  await row(page, 'COD88001001').getByRole('button', { name: 'Post' }).click();
  // The row posted by its own button leaves the selection of 230, and the run would cover the
  // other 229.
  await expect(page.getByText('229 selected')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Post 229 Receipts' })).toBeEnabled();
  expect(receiptsOf(sandbox, 'COD88001001')).toHaveLength(1);
});

test('a tab that fails to load says so, and shows no rows of another', async ({ page }) => {
  // A row of the first tab has to be there beforehand, or its absence later would prove nothing.
  await expect(card(page, 'COD88001231')).toBeVisible();
  // Only one read fails, so "Try again" reaches the sandbox.
  await page.route('**/remittance/records?*', (route) => route.fulfill({ status: 503, json: {} }), { times: 1 });
  await tab(page, 'Ready to Post').click();
  await expect(page.getByText("Couldn't load the rows.")).toBeVisible();
  await expect(page.getByText('COD88001231')).toBeHidden();
  await expect(page.getByText('Nothing ready to post')).toBeHidden();
  await page.getByRole('main').getByRole('button', { name: 'Try again' }).click();
  await expect(row(page, 'COD88001001')).toBeVisible();
});

test('after the only row of the last page comes the page before it', async ({ page, sandbox }) => {
  const business = sandbox.use(sampleBusiness);
  // A page holds 50 rows, so 51 put a single one on the second. The list is read anew when the tab
  // is opened, which is why it can still be changed here.
  business.remittances = business.remittances.filter(({ status }) => status === 'MATCHED').slice(0, 51);
  await tab(page, 'Ready to Post').click();
  await expect(page.getByText('Page 1 of 2')).toBeVisible();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Page 2 of 2')).toBeVisible();
  // A click needs exactly one match, so this also shows that the last page has a single row.
  await page.getByRole('button', { name: 'Post', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Post', exact: true })).toHaveCount(50);
  // With 50 rows left there is one page, and the line for turning pages is gone.
  await expect(page.getByText('total entries')).toBeHidden();
});

test('when all rows are posted from a later page, nothing is left', async ({ page, sandbox }) => {
  const business = sandbox.use(sampleBusiness);
  business.remittances = business.remittances.filter(({ status }) => status === 'MATCHED').slice(0, 51);
  await tab(page, 'Ready to Post').click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Page 2 of 2')).toBeVisible();
  // The selection takes in all 51 rows, not just the one on the page that is open.
  await page.getByRole('button', { name: 'Select all 51 entries' }).click();
  await page.getByRole('button', { name: 'Post 51 Receipts' }).click();
  await expect(page.getByText('Nothing ready to post')).toBeVisible();
  await expect(message(page)).toBeHidden();
});

test('a row finds its order by hand, and a refused rejection keeps its reason', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  const unknown = card(page, 'COD88001234');
  await unknown.getByRole('button', { name: 'Match manually' }).click();
  await expect(unknown.getByRole('searchbox')).toBeFocused();
  await unknown.getByPlaceholder('Reason (optional)').fill('A duplicate');
  // This refusal is used up by the first click, and leaves the pattern free for the lost answer
  // further down.
  await page.route('**/reject', (route) => route.fulfill({ status: 409, json: { message: 'Not now' } }), { times: 1 });
  await unknown.getByRole('button', { name: 'Reject row' }).click();
  await expect(message(page)).toContainText('Not now');
  await closeMessage(page);
  await expect(unknown.getByPlaceholder('Reason (optional)')).toHaveValue('A duplicate');

  await unknown.getByRole('searchbox').fill('QV-2142');
  const sent: Request[] = [];
  // The listener is set before the click, so that a second request from the double click would be
  // collected too.
  page.on('request', (request) => request.url().endsWith('/match') && sent.push(request));
  const letGo = await holdBack(page, '**/match');
  await unknown.getByRole('button', { name: 'Match', exact: true }).dblclick();
  letGo();
  await expect(unknown).toBeHidden();
  await expect(tab(page, 'Needs Review')).toContainText('5');
  expect(sent.map((request) => request.postDataJSON())).toEqual([{ orderId: 'order-21' }]);
  expect(sandbox.use(sampleBusiness).remittances.find(({ awbNumber }) => awbNumber === 'COD88001234')).toMatchObject({
    status: 'MATCHED',
    orderId: 'order-21',
  });

  // Though its answer gets lost, no other row comes under the hand.
  await page.route('**/reject', loseAnswer);
  // The row is picked by its button and not by its AWB, as it doesn't matter which of those left
  // is taken.
  const next = page.getByRole('listitem').filter({ has: page.getByRole('button', { name: 'Match manually' }) });
  await next.first().getByRole('button', { name: 'Match manually' }).click();
  const search = page.getByRole('searchbox', { name: 'Search the order' });
  // The search starts out with the ten digits of a mobile number.
  await expect(search).toHaveValue(/^\d{10}$/);
  // The keys are sent without a click into the field. They replace the digits, so the field must
  // have the focus with its whole text selected.
  await page.keyboard.type('QV-2142');
  await expect(search).toHaveValue('QV-2142');
  await page.getByRole('button', { name: 'Reject row' }).click();
  // The rejected row stays where it was and shows its outcome, so the next one doesn't move up
  // under the pointer.
  await expect(page.locator('[data-outcome="Rejected"]')).toBeVisible();
  await expect(tab(page, 'Needs Review')).toContainText('4');
  await expect(message(page)).toBeHidden();
});

test('receivers that come later find the orders of an import', async ({ page }) => {
  await tab(page, 'Import History').click();
  const imported = row(page, 'codInvoice.csv');
  // The wait for the file chooser begins together with the click, because the chooser opens during
  // it.
  const [picker] = await Promise.all([
    page.waitForEvent('filechooser'),
    imported.getByRole('button', { name: 'Attach' }).click(),
  ]);
  // The line names an AWB of the import together with its order number, which is what the match
  // needs.
  await picker.setFiles(csv('delivered.csv', 'AWB,Receiver,Mobile,Order', 'COD88001240,Aroma Bakery,1,QV-2131'));
  await expect(message(page)).toContainText(/Newly matched: 1\s*Still needs review: 0/);
  await closeMessage(page);
  await expect(imported.getByRole('button', { name: 'Attach' })).toBeHidden();
  await expect(tab(page, 'Import History')).toHaveAttribute('aria-selected', 'true');
  await imported.click();
  await expect(page.getByText('Nothing needs review')).toBeVisible();
});

test('a 401 opens /login and keeps the session', async ({ page }) => {
  // Unlike the refused import above, a 401 at a match leads to the login page.
  await page.route('**/remittance/records/*/match', (route) => route.fulfill({ status: 401, json: {} }));
  await page.getByRole('button', { name: 'Confirm suggested' }).first().click();
  await expect(page).toHaveURL(/\/login$/);
  // The token stays in the browser's storage, so being sent to the login page isn't the same as
  // signing out.
  expect(await page.evaluate(() => window.localStorage.getItem('quenvale_token'))).toBeTruthy();
});
