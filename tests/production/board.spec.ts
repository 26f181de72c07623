/*
 * Walks through the production board as different users see it: assigning items, moving them
 * through their stages, setting dates, handling files and following links. The steps run against
 * the sandbox, except where a route makes the service refuse, fail or answer oddly. A colleague is
 * played by a second page, or by changing the sandbox's orders while a dialog or list is already
 * open, which shows whether the page looks again before it writes. Where nothing may have been
 * sent or changed, tests also look at recorded requests or stored items, not just at the screen.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * A tab can carry a number behind its name, so the name is matched from the start up to a word
 * boundary: "Inhouse" also finds "Inhouse 4". The name goes into the pattern as it is, so
 * characters special to a regular expression would need escaping.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name: new RegExp(`^${name}\\b`) });
/**
 * Matches a part of the text, so "QV-" alone takes the rows of all orders with such a number.
 */
const rows = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
const search = (page: Page) => page.getByRole('searchbox', { name: 'Search the board' });
/**
 * Lets a page of any origin read an answer that a test makes up. A browser hides the status and
 * body of a cross-origin answer that lacks such permission, and the page would then see a network
 * error instead of the refusal.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('an item finds its way to "Ready", which the order list counts', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/production');
  const card = page.getByRole('listitem').filter({ hasText: 'QV-2140' });
  await card.getByRole('button', { name: 'Assign Production' }).click();
  const dialog = page.getByRole('dialog', { name: 'Assign Production Type' });
  const letterhead = dialog.getByRole('group', { name: 'Letterhead A4' });
  // Inhouse is chosen beforehand, so an item that nobody touches in the dialog is assigned to the
  // house on Confirm.
  await expect(letterhead.getByRole('button', { name: 'Inhouse' })).toHaveAttribute('aria-pressed', 'true');
  await letterhead.getByRole('button', { name: 'Sheet' }).click();
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(card).toBeHidden();

  // Only the first item is made in the house.
  await tab(page, 'Inhouse').click();
  const row = rows(page, 'QV-2140');
  // Nothing is looked up yet. The same locator finds the field in the Inhouse list now and in the
  // Processing Pending list after the tab has changed.
  const stage = row.getByLabel('Stage of Visiting Card');
  await stage.selectOption('Processing');
  // The item must be gone from this list before the next tab is opened, or its old row could be
  // mistaken for the new one.
  await expect(row).toBeHidden();
  await tab(page, 'Processing Pending').click();
  await stage.selectOption('Ready');
  await expect(row).toBeHidden();

  await page.goto('/orders');
  const order = rows(page, 'QV-2140');
  // Exact, because a loose match would also accept a longer text that contains the word.
  await expect(order.getByText('Ready', { exact: true })).toBeVisible();
  await expect(order.getByText('Not Printed')).toBeVisible();
});

test('an item that has left its list moves the next one only once the hand rests', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/production?tab=inhouse');
  const stages = page.getByLabel(/^Stage of/);
  await expect(stages.nth(2)).toBeVisible();
  // Measured before anything is changed, to compare with the places after two items have left the
  // list.
  const [second, third] = [await stages.nth(1).boundingBox(), await stages.nth(2).boundingBox()];
  const moved = page.locator('[data-outcome]');
  // The pairs are [0, 1] and [1, 2]: after the first change one row is marked, after the second
  // two. The first row must therefore still stand there, or index 1 would hit the wrong item.
  for (const [index, count] of [1, 2].entries()) {
    await stages.nth(index).selectOption('Processing');
    await expect(async () => {
      // Every try moves the mouse to a new place, so the hand does not rest while the test waits
      // for the mark. With a mouse that stood still the rows could go before they were counted.
      await page.mouse.move(Math.random() * 9, 9);
      expect(await moved.count()).toBe(count);
    }).toPass({ intervals: [100] });
  }
  expect(await stages.nth(1).boundingBox()).toEqual(second);
  expect(await stages.nth(2).boundingBox()).toEqual(third);
  // Nobody moves the mouse any more, and the marked rows have to go by themselves.
  await expect(moved).toHaveCount(0);
});

test('what a colleague has assigned meanwhile is not assigned anew', async ({ page, signIn, context }) => {
  await signIn('production');
  // A page of the same context shares its cookies and local storage, so the colleague needs no
  // sign-in of his own.
  const colleague = await context.newPage();
  const openDialog = async (board: Page) => {
    const card = board.getByRole('listitem').filter({ hasText: 'QV-2141' });
    await card.getByRole('button', { name: 'Assign Production' }).click();
    return board.getByRole('dialog', { name: 'Assign Production Type' });
  };
  await page.goto('/production');
  // The first page must have loaded the card before the colleague assigns it. Otherwise it would
  // know the new state from the start, and the test would prove nothing.
  await expect(page.getByText('QV-2141')).toBeVisible();
  await colleague.goto('/production');
  const dialog = await openDialog(colleague);
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await expect(dialog).toBeHidden();
  await expect(await openDialog(page)).toContainText('All items already assigned');
});

test('what is at a vendor by now is neither assigned nor taken back', async ({ page, signIn, sandbox }) => {
  // Looks the order up in the sandbox at each call, so the check at the end sees the items as they
  // are stored then.
  const itemsOf = (orderNo: string) =>
    sandbox.use(sampleBusiness).orders.find((order) => order.orderNo === orderNo)?.items ?? [];
  let minutes = 0;
  const giveToVendor = async (orderNo: string) => {
    for (const item of itemsOf(orderNo)) item.productionCategory = 'CLUBBING';
    minutes++;
    // Date.now() is the clock of the test here, not the fixed one of the page. The counter keeps
    // the second jump ahead of the first: the page stands one minute ahead at first, then two.
    await page.clock.setFixedTime(Date.now() + 60_000 * minutes);
  };
  const refused = async (...facts: string[]) => {
    for (const fact of facts) await expect(page.getByRole('alertdialog')).toContainText(fact);
    await page.getByRole('button', { name: 'OK' }).click();
  };
  await signIn('production');
  await page.goto('/production');
  const card = page.getByRole('listitem').filter({ hasText: 'QV-2141' });
  await card.getByRole('button', { name: 'Assign Production' }).click();
  const dialog = page.getByRole('dialog', { name: 'Assign Production Type' });
  await expect(dialog).not.toContainText('All items already assigned');
  // Happens while the dialog still offers the items for assignment, so Confirm is pressed on old
  // knowledge.
  await giveToVendor('QV-2141');
  await dialog.getByRole('button', { name: 'Confirm' }).click();
  await refused('the production type was empty, is Clubbing now', 'Nothing was sent.');
  // The refusal also brings the dialog up to date: there is nothing left to assign in it.
  await expect(dialog).toContainText('All items already assigned');
  await dialog.getByRole('button', { name: 'Cancel' }).click();

  await page.goto('/production?tab=inhouse&order=QV-2133');
  await expect(rows(page, 'QV-2133')).toBeVisible();
  await giveToVendor('QV-2133');
  await rows(page, 'QV-2133').getByRole('button', { name: '✕ Undo' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Unassign' }).click();
  await refused('the production type was Inhouse, is Clubbing now');
  await expect(rows(page, 'QV-2133')).toBeHidden();
  // The stored items decide: had the assignment or the undo been written after all, a category
  // would differ from what the vendor step set.
  for (const item of [...itemsOf('QV-2141'), ...itemsOf('QV-2133')]) expect(item.productionCategory).toBe('CLUBBING');
});

test('what the service refuses to assign stays unassigned, and the rest goes on', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/production');
  const card = page.getByRole('listitem').filter({ hasText: 'QV-2142' });
  const sent: string[] = [];
  await page.route('**/assign-category', (route) => {
    // Requests with another method, such as a browser's preflight, must not count, or the second
    // entry would not be the second item.
    if (route.request().method() !== 'PATCH') return route.continue();
    sent.push(route.request().postDataJSON().productionCategory);
    // The request has been added already, so a length of 2 means the second one. Its body is no
    // JSON, and the page must still come up with a message of its own.
    return sent.length === 2 ? route.fulfill({ status: 500, body: '<html>', headers: ANY_ORIGIN }) : route.continue();
  });
  await card.getByRole('button', { name: 'Assign Production' }).click();
  const dialog = page.getByRole('dialog', { name: 'Assign Production Type' });
  await dialog.getByRole('group').nth(1).getByRole('button', { name: 'Clubbing' }).click();
  // The second press must send nothing more: three items give three requests and not six.
  await dialog.getByRole('button', { name: 'Confirm' }).dblclick();
  await expect(page.getByRole('alertdialog')).toContainText('Failed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(dialog).toBeHidden();
  // The refusal in the middle does not stop the third item from being sent.
  expect(sent).toEqual(['INHOUSE', 'CLUBBING', 'INHOUSE']);
  await expect(card.getByText('Not Assigned')).toHaveCount(1);
  await expect(card.getByText('Prescription Sticker')).toBeVisible();
});

test('a refused stage leaves the item as it was', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/production?tab=all&order=QV-2133');
  const stage = rows(page, 'QV-2133').getByLabel(/^Stage of/);
  await page.route('**/stage', (route) =>
    route.request().method() === 'PATCH'
      ? route.fulfill({ status: 409, json: { message: 'The press is down.' }, headers: ANY_ORIGIN })
      : route.continue(),
  );
  await stage.selectOption('Processing');
  await expect(page.getByRole('alertdialog')).toContainText('The press is down.');
  await page.getByRole('button', { name: 'OK' }).click();
  // The choice on the screen has to go back, since the service did not take it.
  await expect(stage).toHaveValue('PRINTING');
});

test('a schedule date is saved when it is whole and left, and typing outlasts a reload', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/production?tab=all&order=QV-2070');
  const sent: unknown[] = [];
  // Listens before the field is first touched, so that a save caused by merely looking at it would
  // be noticed too.
  page.on('request', (request) => {
    if (request.method() === 'PATCH') sent.push(request.postDataJSON().processingFollowUpDate);
  });
  const date = page.getByLabel('Schedule date of Letterhead A4');
  // Only looked at: a colleague may have set another day since.
  await date.focus();
  await date.blur();
  // Day and month without a year: leaving the field now must send nothing.
  await date.pressSequentially('05/03');
  await date.blur();
  await date.fill('');
  await date.pressSequentially('05/03/2027');
  // Set before the field is left, so that reading the orders after the save stays open until
  // release() and new typing can begin meanwhile.
  const release = await holdBack(page, '**/production/orders');
  await date.blur();
  // Day and month change places on the way: 05/03/2027 is the fifth of March. The exact list also
  // proves that the two earlier visits to the field sent nothing.
  await expect.poll(() => sent).toEqual(['2027-03-05']);

  await date.focus();
  await date.pressSequentially('06/0');
  release();
  await page.waitForLoadState('networkidle');
  // The orders that come in late still know the fifth of March, and must not write it over the
  // half-typed date.
  await expect(date).toHaveValue('06/0');
  // Goes on where the typing stopped: "06/0" and "4/2027" make 06/04/2027, which is sent as
  // 2027-04-06.
  await date.pressSequentially('4/2027');
  await date.blur();
  await expect.poll(() => sent).toEqual(['2027-03-05', '2027-04-06']);
  await page.reload();
  await expect(date).toHaveValue('06/04/2027');
  await date.fill('');
  await date.blur();
  // An emptied date is a whole answer too, and is sent as null.
  await expect.poll(() => sent.at(-1)).toBe(null);
});

// Makes one test for each user. The address asks for a tab that is unknown or not among the user's
// own, or for a part of it that he does not get, and the last column tells where he lands instead:
// "inhouse" asks for all and gets ?tab=inhouse.
for (const [user, address, tabs, follows] of [
  ['production', '/production?tab=stock', ['Unassigned', 'Inhouse', 'Clubbing', 'Sheets', 'All'], '?tab=unassigned'],
  ['inhouse', '/production?tab=all', ['Inhouse'], '?tab=inhouse'],
  ['designer', '/production?tab=inhouse&subtab=history', ['Sheets'], '?tab=sheets&subtab=created'],
] as const) {
  test(`the tabs of ${user}, which the address follows`, async ({ page, signIn }) => {
    await signIn(user);
    await page.goto(address);
    // The backslash belongs to the question mark that opens the expected text, which would
    // otherwise be read as part of the pattern. A slash before it is allowed but not needed.
    await expect(page).toHaveURL(new RegExp(`/production/?\\${follows}$`));
    // A list of patterns demands as many tabs as it has entries, in the same order, so one tab too
    // many fails as well.
    await expect(page.getByRole('tablist', { name: 'Production' }).getByRole('tab')).toHaveText(
      tabs.map((name) => new RegExp(`^${name}`)),
    );
  });
}

test('the house takes nothing out of its own list', async ({ page, signIn }) => {
  await signIn('inhouse');
  await page.goto('/production');
  // Waits for a loaded row first. On a board that is still empty, the missing buttons below would
  // prove nothing.
  await expect(rows(page, 'QV-2133').getByLabel(/^Stage of/)).toBeEnabled();
  await expect(page.getByRole('columnheader').last()).toHaveText('Upload');
  await expect(page.getByRole('button', { name: /Undo|Unassign/ })).toHaveCount(0);
});

test('a link to the board also moves the open one, and the search leaves the address alone', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/production?tab=inhouse&order=QV-2133');
  await expect(rows(page, 'QV-')).toHaveCount(1);
  await search(page).fill('');
  await expect(rows(page, 'QV-2132')).toBeVisible();
  // Emptying the search shows the other orders, but the address keeps the order it was opened
  // with.
  await expect(page).toHaveURL(/\?tab=inhouse&order=QV-2133$/);
  await tab(page, 'Unassigned').click();
  await expect(page).toHaveURL(/\?tab=unassigned&order=QV-2133$/);
  // The address still names an order after the change of tab, and it must not creep back into the
  // emptied search.
  await expect(search(page)).toHaveValue('');

  await page
    .getByRole('button', { name: /^Notifications/ })
    .first()
    .click();
  const stuck = page.getByRole('listitem').filter({ hasText: 'Stuck in processing' });
  await stuck.getByRole('button', { name: 'Open', exact: true }).click();
  await expect(page).toHaveURL(/\?tab=inhouse&order=QV-2038$/);
  await expect(search(page)).toHaveValue('QV-2038');
  // Another item of the order is still being printed.
  await expect(rows(page, 'QV-2038')).not.toContainText('Prescription Sticker');
  await page.getByRole('button', { name: '1 found in Processing Pending' }).click();
  await expect(rows(page, 'QV-2038')).toContainText('Prescription Sticker');
  // One step back must lead past the whole visit to QV-2038, so opening the hit in the other list
  // may not add a step of its own. The search then takes the order from the address again,
  // although it was empty when left.
  await page.goBack();
  await expect(search(page)).toHaveValue('QV-2133');
  await expect(tab(page, 'Unassigned')).toHaveAttribute('aria-selected', 'true');
});

test('a failed load never looks like an empty board', async ({ page, signIn }) => {
  await signIn('production');
  await page.route('**/production/orders', (route) => route.fulfill({ status: 500, body: '', headers: ANY_ORIGIN }));
  await page.goto('/production');
  const problem = page.getByRole('main').getByRole('alert');
  await expect(problem).toContainText("Couldn't load this right now. Try again in a minute.");
  // Without orders nothing is unassigned as far as the page can tell, but saying so would be wrong
  // here.
  await expect(page.getByText('✅ All items assigned.')).toBeHidden();
  // Nor is there a number of items that nobody knows.
  await expect(tab(page, 'Unassigned')).toHaveText('Unassigned');

  await page.unroute('**/production/orders');
  // One order without a single field: the load succeeds, and yet the page has to say that
  // something may be missing.
  await page.route('**/production/orders', (route) => route.fulfill({ json: [{}], headers: ANY_ORIGIN }));
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(problem).toContainText("1 order couldn't be read, and may be missing here.");
  await expect(page.getByText('✅ All items assigned.')).toBeHidden();

  await page.unroute('**/production/orders');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(tab(page, 'Unassigned')).toHaveText(/\d/);
  await expect(problem).toBeHidden();

  // Just the vendors fail now. The page reports it and keeps showing the orders it could read.
  await page.route('**/vendors', (route) => route.abort());
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(problem).toContainText('Network error.');
  await expect(page.getByText('QV-2142')).toBeVisible();
});

test('the files of an item come, open and go, and its places on sheets show', async ({ page, signIn, loseAnswer }) => {
  await signIn('production');
  // The id is that of an item in the order opened below, which ties the place on the sheet to its
  // row.
  const placement = { id: 'place-1', quantityOnSheet: 1500, orderItem: { id: 'order-21-item-2' } };
  await page.route('**/production/sheets', (route) =>
    route.fulfill({ json: [{ id: 's-1', sheetNo: 'SHT-9', items: [placement] }], headers: ANY_ORIGIN }),
  );
  await page.goto('/production?tab=all&order=QV-2142');
  await expect(page.getByText('SHT-9 · 1,500')).toBeVisible();

  const upload = async () => {
    // Not awaited yet: the chooser opens during the click, so the waiting has to begin before it.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Upload a file for Prescription Sticker' }).click();
    // 1536 bytes are 1.5 times 1024, hence the "1.5 KB" looked for below.
    await (await chooser).setFiles({ name: 'Label.PNG', mimeType: 'image/png', buffer: Buffer.alloc(1536) });
  };
  await upload();
  await page.getByRole('button', { name: 'Files of Prescription Sticker: 1' }).click();
  await page.route('**/design-files', loseAnswer);
  await upload();
  const files = page.getByRole('row', { name: 'Files for Prescription Sticker' });
  // Two and not three: the upload whose answer got lost is there once.
  await expect(files.getByText('1.5 KB')).toHaveCount(2);

  const download = page.waitForEvent('download');
  await files.getByRole('button', { name: 'Download Label.PNG' }).first().click();
  expect((await download).suggestedFilename()).toBe('Label.PNG');
  await files.getByRole('button', { name: 'Delete Label.PNG' }).first().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(files.getByText('1.5 KB')).toHaveCount(1);
  // One list of files is open on the whole board.
  await page.getByRole('button', { name: 'Files of Dosage Sticker: 1' }).click();
  await expect(files).toBeHidden();
});

test('one long word in a table hides none of its buttons', async ({ page, signIn }) => {
  await signIn('production');
  const salesAgentName = 'sunrise.coaching.classes.of.ahmedabad.and.vadodara@example.com';
  // Has just the few fields given here, and the board must still draw it as a row.
  const order = { id: 'o-1', orderNo: 'QV-1', salesAgentName, items: [{ id: 'i-1', productName: 'Cards' }] };
  await page.route('**/production/orders', (route) => route.fulfill({ json: [order], headers: ANY_ORIGIN }));
  await page.goto('/production?tab=all');
  const upload = page.getByRole('button', { name: 'Upload a file for Cards' });
  await upload.scrollIntoViewIfNeeded();
  // The ratio of 1 asks for the whole button, so one that is partly cut off fails.
  await expect(upload).toBeInViewport({ ratio: 1 });
});
