/*
 * Tests the administrator's database browser, the business rules and the help desk where work
 * could be lost or done twice. A second person is played either by changing the sandbox's records
 * directly or by a second page. Answers are held back or lost through routes, which have to be in
 * place before the click that sends the request. The checks then look at both the screen and the
 * stored records or sent bodies, since a page may look right while a record exists twice.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test('the database browser changes one cell, imports a file, and sends only refused lines again', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/admin/database');
  await page.getByRole('button', { name: /^Vendors/ }).click();
  // Row 0 holds the column headings, so row 1 is the first record and has to be the same vendor as
  // vendors[0] below.
  const row = page.getByRole('row').nth(1);
  // This is the stored record itself and not a copy: the test writes the phone into it, and later
  // reads from it the name that the page saved.
  const vendor = sandbox.use(sampleBusiness).vendors[0];
  await row.getByRole('button', { name: 'Edit' }).click();
  await row.getByLabel('name', { exact: true }).fill('Om Offset & Sons');
  // Somebody else changes another cell of it meanwhile.
  if (vendor) vendor.phone = '9000000001';
  await row.getByRole('button', { name: 'Save' }).click();
  await expect(row).toContainText('Om Offset & Sons');
  // A save that sent the whole row would put the old phone back; both values survive only if the
  // changed cell alone is written.
  expect(vendor).toMatchObject({ name: 'Om Offset & Sons', phone: '9000000001' });

  await page.getByRole('button', { name: /^Products/ }).click();
  await expect(page.getByText(/records$/)).toBeVisible();
  await page.getByRole('button', { name: 'Bulk Import' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: 'Choose CSV File' }).click();
  const taken = 'ST3X2-90GSM-VINY';
  // The quoted comma belongs to the name, so the file has two records of two fields. The heading
  // is row 1, which makes the taken SKU row 3 in the report.
  await (await chooser).setFiles({
    name: 'products.csv',
    mimeType: 'text/csv',
    buffer: Buffer.from(`sku,name\nNEW-1,"Card, small"\n${taken},Twice`),
  });
  const sent: string[] = [];
  // The listener is there before the first send and notes the SKU of each POST, so the order and
  // number of attempts can be compared at the end.
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.postDataJSON().sku));
  const send = page.getByRole('button', { name: 'Import Records' });
  await send.click();
  await expect(page.getByRole('dialog').getByRole('status')).toContainText('✅ Imported: 1 / 2  |  ❌ Failed: 1');
  await expect(page.getByRole('dialog').getByRole('status')).toContainText('Row 3: SKU already exists.');
  // The second send holds the refused line alone, hence 0 of 1. NEW-1 is sent once and the taken
  // SKU twice, three requests in all.
  await send.click();
  await expect(page.getByRole('dialog').getByRole('status')).toContainText('✅ Imported: 0 / 1');
  expect(sent).toEqual(['NEW-1', taken, taken]);
});

test('an import stops where no answer comes, and goes on with the next line', async ({
  page,
  signIn,
  loseAnswer,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/admin/database');
  await page.getByRole('button', { name: /^Vendors/ }).click();
  const vendors = sandbox.use(sampleBusiness).vendors;
  // The length from before the import lets the last check cut off the vendors that were there
  // already.
  const before = vendors.length;
  const dialog = page.getByRole('dialog');
  // Picks a file made from the given text. The chooser's event is awaited from before the click,
  // because it is raised by the click and isn't repeated.
  const choose = async (text: string) => {
    const chooser = page.waitForEvent('filechooser');
    await dialog.getByRole('button', { name: 'Choose CSV File' }).click();
    await (await chooser).setFiles({ name: 'vendors.csv', mimeType: 'text/csv', buffer: Buffer.from(text) });
  };
  const send = dialog.getByRole('button', { name: 'Import Records' });
  await page.getByRole('button', { name: 'Bulk Import' }).click();
  // A heading without data is turned down before anything is sent, and the window stays open for
  // another file.
  await choose('name,phone');
  await send.click();
  await page.getByRole('alertdialog').getByText('CSV must have a header row and at least one data row').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  await choose('Shop,Mobile\nOm Offset,9000000001');
  await page.getByRole('alertdialog').getByText('vendors.csv has none of the columns of Vendors.').waitFor();
  await page.getByRole('button', { name: 'OK' }).click();

  await choose('name\nOne\nTwo\nThree\nFour');
  // The answer is lost for the line Two alone. The question mark after postDataJSON() lets
  // requests without a body, for which it gives null, go on as usual.
  await page.route('**/admin/db/table/vendor', (route) =>
    route.request().postDataJSON()?.name === 'Two' ? loseAnswer(route) : route.continue(),
  );
  await send.click();
  const report = dialog.getByRole('status');
  // The four lines add up: One is imported, Two counts as failed for want of an answer, and Three
  // and Four haven't been sent.
  await expect(report).toContainText('✅ Imported: 1 / 4  |  ❌ Failed: 1');
  await expect(report).toContainText('Row 3: It may have been saved');
  await expect(report).toContainText('2 more rows wait');
  // The window may be closed: what is left to do is found there again.
  await dialog.getByRole('button', { name: 'Close' }).first().click();
  await page.getByRole('button', { name: 'Bulk Import' }).click();
  // Now 2 of 2 are sent, Three and Four. Two isn't among them, because it may have been saved the
  // first time.
  await send.click();
  await expect(report).toContainText('✅ Imported: 2 / 2  |  ❌ Failed: 0');
  // Two stands here once, so its first request was carried out though no answer came. Sending it
  // again would have made a fifth entry.
  expect(vendors.slice(before).map(({ name }) => name)).toEqual(['One', 'Two', 'Three', 'Four']);
});

test('a record without an answer is found in its table, and added once', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.goto('/admin/database');
  await page.getByRole('button', { name: /^Vendors/ }).click();
  await page.getByRole('button', { name: 'Add Record' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('name', { exact: true }).fill('Om Offset');
  await dialog.getByLabel('phone', { exact: true }).fill('9000000001');
  await page.route('**/admin/db/table/vendor', loseAnswer);
  await dialog.getByRole('button', { name: 'Save Record' }).click();
  await expect(dialog).toHaveCount(0);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  const { vendors } = sandbox.use(sampleBusiness);
  // Exactly one record passes: none would mean that it never arrived, two that it was sent again
  // without a look at the table.
  expect(vendors.filter(({ phone }) => phone === '9000000001')).toHaveLength(1);
});

test('a row that is being changed is only left after a question', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/admin/database');
  await page.getByRole('button', { name: /^Vendors/ }).click();
  const row = page.getByRole('row').nth(1);
  await row.getByRole('button', { name: 'Edit' }).click();
  await row.getByLabel('name', { exact: true }).fill('Half a name');
  // Editing a second row would drop the first one's text, so this click has to raise the question.
  // Keep editing must leave that text as it was.
  await page.getByRole('row').nth(2).getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await expect(row.getByLabel('name', { exact: true })).toHaveValue('Half a name');
  await page.getByRole('button', { name: /^Products/ }).click();
  await page.getByRole('button', { name: 'Discard' }).click();
  // Discard also finishes the move that was asked for: the heading is already that of the other
  // table.
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('Products');
});

test('a long statement tells on any page that it has run, and its result stands under it', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/admin/database');
  await page.getByRole('button', { name: 'SQL Query' }).click();
  await page.getByLabel('SQL statement').fill('SELECT * FROM vendor LIMIT 3');
  // The route is set before the statement is run, and the returned function lets the answer
  // through later. That leaves time to go to another page in between.
  const answer = await holdBack(page, '**/admin/db/query');
  await page.getByRole('button', { name: 'Run Query' }).click();
  await page.getByRole('link', { name: 'Orders', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Orders' })).toBeVisible();
  answer();
  // The orders page is open by now, so the message can't depend on the query page still being
  // shown.
  const told = page.getByRole('alertdialog', { name: 'SQL Query' });
  await expect(told).toContainText('The statement has run.');
  await told.getByRole('button', { name: 'OK' }).click();
  await page.goBack();
  await page.getByRole('button', { name: 'SQL Query' }).click();
  // Going back builds the query page again, so both the statement and its result must have been
  // kept outside it.
  await expect(page.getByLabel('SQL statement')).toHaveValue('SELECT * FROM vendor LIMIT 3');
  await expect(page.getByLabel('Result')).toBeVisible();
});

test('two people change one business rule, and both changes stay', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/business-rules');
  // A page of the same context shares the cookies and the local storage of the first, so it needs
  // no sign-in of its own.
  const other = await page.context().newPage();
  await other.goto('/business-rules');
  const changeFirst = async (window: Page, label: string | RegExp, text: string) => {
    await window.getByLabel(label).fill(text);
    await window.getByRole('button', { name: 'Save Changes' }).click();
    await expect(window.getByText('Rule updated')).toBeVisible();
  };
  // Both editors are opened before either is saved. The second form therefore still holds the old
  // title when it sends its example.
  for (const window of [page, other])
    await window
      .getByRole('button', { name: /^Edit rule/ })
      .first()
      .click();
  await changeFirst(page, 'Rule Title', 'Orders have items');
  await changeFirst(other, /^Example/, 'An order of nothing is refused.');
  // The second window shows the title it never typed, which proves that its save didn't write the
  // old one back.
  await expect(other.getByText('Orders have items')).toBeVisible();
  await expect(other.getByText('Example: An order of nothing is refused.')).toBeVisible();
});

test('a question to the platform is asked once, and answered on its page', async ({ page, signIn, loseAnswer }) => {
  await signIn('accounts');
  // One of the same subject, a moment ago.
  await page.goto('/help?new=1&t=1');
  await page.getByLabel('Subject').fill('Where is the GST report?');
  await page.getByLabel('Details').fill('For April.');
  await page.getByRole('button', { name: 'Send question' }).click();
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('#3 Where is the GST report?');

  await page.goto('/help?new=1');
  await page.getByLabel('Subject').fill('Where is the GST report?');
  await page.getByLabel('Details').fill('I looked everywhere.');
  // The route comes after the first question is stored, so only the second one loses its answer.
  await page.route('**/support/tickets', loseAnswer);
  await page.getByRole('button', { name: 'Send question' }).click();
  // Number 3 has the same subject, so a search by subject alone would open the wrong question. The
  // new one has to be found as number 4.
  await expect(page.getByRole('heading', { level: 1 })).toHaveText('#4 Where is the GST report?');
  await page.getByLabel('Your reply').fill('Found it.');
  await page.getByRole('button', { name: 'Send reply' }).click();
  await expect(page.getByRole('list', { name: 'Conversation' })).toContainText('Found it.');
  await expect(page).toHaveURL(/help\?t=4$/);
});

test('a question is only dropped when asked, and its late answer calls nobody back', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/help');
  await page.getByRole('link', { name: 'New question' }).click();
  await page.getByLabel('Subject').fill('Where is the GST report?');
  await page.getByLabel('Details').fill('For April.');
  // A link in the page and the browser's own back button are different ways out, and both must
  // ask. Keep editing leaves the form standing for the next one.
  for (const leave of [() => page.getByRole('link', { name: 'All questions' }).click(), () => page.goBack()]) {
    await leave();
    await expect(page.getByRole('alertdialog')).toContainText("Your question hasn't been sent yet.");
    await page.getByRole('button', { name: 'Keep editing' }).click();
  }

  const answer = await holdBack(page, '**/support/tickets');
  await page.getByRole('button', { name: 'Send question' }).click();
  // The question is still on its way here, so leaving asks first. The form is then gone before its
  // answer arrives.
  await page.getByRole('link', { name: 'Tasks' }).first().click();
  await page.getByRole('button', { name: 'Leave page' }).click();
  await page.getByPlaceholder('Task title').fill('Ask for the GST report');
  const stored = page.waitForResponse('**/support/tickets');
  answer();
  // The response event comes with the headers; finished() waits for the body too, so the late
  // answer has fully arrived before the next step.
  await (await stored).finished();
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  // The warning about the task shows that its draft is still there, and the address that the late
  // answer didn't open the help page.
  await expect(page.getByRole('alertdialog')).toContainText("The new task hasn't been created yet.");
  await expect(page).toHaveURL(/\/tasks$/);
});
