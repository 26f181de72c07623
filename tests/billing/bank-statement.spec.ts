/*
 * Drives the bank statement page as the accounts desk, from importing a file to matching its lines
 * by keyword or by hand. The tests share only the sign-in and the opening of the page, and read or
 * break the rest through routes and the sandbox's data. Several of them hold back, lose or refuse
 * an answer, to check that the page neither forgets what was typed nor shows something untrue
 * meanwhile.
 */
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const HEADING = 'Account,Date,Description,Reference,Debit,Credit,Balance';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/bank-statement');
});

test('a statement is imported, its keywords explain most of it, and the rest is mapped by hand', async ({ page }) => {
  await page.getByRole('tab', { name: 'Vendor Map' }).click();
  const rule = page.getByRole('form', { name: 'Add Keyword → Vendor Rule' });
  // The spaces around the word are there to be trimmed: the request below must carry "Octavo"
  // without them.
  await rule.getByLabel('Keyword').fill(' Octavo ');
  await expect(rule.getByRole('button', { name: 'Add Rule' })).toBeDisabled();
  await rule.getByLabel('Select vendor…').selectOption('Octavo Envelopes');
  // The wait starts before the key is pressed, since a request that has already gone out would not
  // be seen.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await rule.getByLabel('Keyword').press('Enter');
  expect((await sent).postDataJSON()).toEqual({ keyword: 'Octavo', vendorId: 'vendor-7' });
  await expect(page.getByRole('heading', { name: 'Active Rules (2)' })).toBeVisible();
  await expect(rule.getByLabel('Keyword')).toHaveValue('');

  // The newest line comes first, and each balance is the one after its line: 38500 less the debit
  // of 28500 gives 10000, and 10000 less 1500 gives 8500. The empty fields keep debit and credit
  // in their own columns.
  const statement = [
    HEADING,
    '900012345,2026-12-30,NEFT DR-OCTAVO-PAPER,,1500,,8500',
    '900012345,2026-12-29,NEFT DR-GURPREET SINGH,,28500,,10000',
    '900012345,2026-12-28,CASH DEPOSIT,,,10.125,38500',
  ].join('\n');
  // The file chooser has to be awaited before the click that opens it. This is a function because
  // the same file is imported twice.
  const importFile = async () => {
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: 'Import Statement' }).click();
    await (await chooser).setFiles({ name: 'cc.csv', mimeType: 'text/csv', buffer: Buffer.from(statement) });
  };
  await importFile();
  await expect(page.getByText('Import complete — 3 new transactions')).toBeVisible();
  // The short form of the account is its last four digits, so 900012345 is shown as 2345.
  await expect(page.getByText('IDBI · Account 2345 · A/c 900012345')).toBeVisible();
  await importFile();
  // The second import of the same three rows must add nothing, and has to say so.
  await expect(page.getByText('3 rows skipped (already imported)')).toBeVisible();

  await page.getByRole('tab', { name: 'Ledger' }).click();
  const vendorLine = page.getByRole('row').filter({ hasText: 'OCTAVO' });
  // A debit of 1500 is shown with a minus sign and two decimals. The vendor was found through the
  // keyword "Octavo", although the statement writes it in capitals.
  await expect(vendorLine).toContainText('−₹1,500.00');
  await expect(vendorLine).toContainText('Vendor Matched');
  await expect(page.getByRole('row').filter({ hasText: 'GURPREET' })).toContainText('Salary Matched');

  await page.getByRole('tab', { name: 'Review Queue' }).click();
  // The third decimal of 10.125 has to survive; rounding it to two places would fail here.
  await expect(page.getByRole('listitem').filter({ hasText: 'CASH DEPOSIT' })).toContainText('+₹10.125');
  await page.getByRole('button', { name: 'Map Now' }).click();
  const dialog = page.getByRole('dialog', { name: 'Map Transaction' });
  await dialog.getByLabel('Note (optional)').fill('Counter cash');
  // No vendor is picked after this choice, so the save that follows is refused.
  await dialog.getByRole('button', { name: 'Map to Vendor' }).click();
  await dialog.getByRole('button', { name: 'Save Mapping' }).click();
  // A refusal keeps what was said about the line.
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(dialog.getByLabel('Note (optional)')).toHaveValue('Counter cash');
  await dialog.getByRole('button', { name: 'Ignored' }).click();
  await dialog.getByRole('button', { name: 'Save Mapping' }).click();
  await expect(page.getByText('All transactions are reconciled 🎉')).toBeVisible();
  // A plain string must equal the whole text of the tab, so this also proves that no count is left
  // beside its name.
  await expect(page.getByRole('tab', { name: 'Review Queue' })).toHaveText('Review Queue');
});

test('a rule whose answer got lost is found, and a note is kept when the session has ended', async ({
  page,
  loseAnswer,
}) => {
  await page.getByRole('tab', { name: 'Vendor Map' }).click();
  // The form was sent, but the page doesn't hear how it ended. It has to find the new rule by
  // itself, empty the field and raise no alarm, just as after an ordinary answer.
  await page.route('**/vendor-keywords', loseAnswer);
  const rule = page.getByRole('form', { name: 'Add Keyword → Vendor Rule' });
  await rule.getByLabel('Keyword').fill('Octavo');
  await rule.getByLabel('Select vendor…').selectOption('Octavo Envelopes');
  await rule.getByLabel('Keyword').press('Enter');
  await expect(page.getByRole('heading', { name: 'Active Rules (2)' })).toBeVisible();
  await expect(rule.getByLabel('Keyword')).toHaveValue('');
  await expect(page.getByRole('alertdialog')).toBeHidden();

  await page.getByRole('tab', { name: 'Review Queue' }).click();
  await page.getByRole('button', { name: 'Map Now' }).first().click();
  const note = page.getByLabel('Note (optional)');
  await note.pressSequentially('Ask Ritu');
  // The refusal is put in place only now, so that everything up to the save still works with a
  // valid session.
  await page.route('**/reconcile', (route) => route.fulfill({ status: 401, json: {} }));
  await page.getByRole('button', { name: 'Save Mapping' }).click();
  await expect(page.getByRole('alertdialog')).toContainText("You're signed out.");
  await page.getByRole('button', { name: 'OK' }).click();
  // Closing the message must leave the dialog open with its note, or the text would have to be
  // typed again.
  await expect(note).toHaveValue('Ask Ritu');
});

test('after the only line of the last page the page before follows', async ({ page }) => {
  await page.getByRole('tab', { name: 'Review Queue' }).click();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Page 2 of 2')).toBeVisible();
  // There are 51 lines to review at 50 to a page, so the second page holds just one. Once that is
  // dealt with, page 2 no longer exists.
  await expect(page.getByRole('button', { name: 'Map Now' })).toHaveCount(1);
  await page.getByRole('button', { name: 'Map Now' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('button', { name: 'Ignored' }).click();

  // The request for page 1 is held so that the moment between the save and the new list can be
  // looked at. The tab already says 50 then, and an empty page must not be taken for finished
  // work.
  const release = await holdBack(page, '**/bank-statement/transactions?page=1&*needsReview*');
  await dialog.getByRole('button', { name: 'Save Mapping' }).click();
  await expect(page.getByRole('tab', { name: 'Review Queue' })).toContainText('50');
  await expect(page.getByText('All transactions are reconciled')).toBeHidden();
  release();
  await expect(page.getByRole('button', { name: 'Map Now' })).toHaveCount(50);
  await expect(page.getByText('50 entries', { exact: true })).toBeVisible();
});

test('another page is read from its first line', async ({ page }) => {
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByRole('row', { name: /^51 / })).toBeInViewport();
});

test('a new match reaches the open review', async ({ page, sandbox }) => {
  await page.getByRole('tab', { name: 'Review Queue' }).click();
  // The locator is looked up afresh at each use, so the same name serves to see the line first
  // there and then gone.
  const rent = page.getByRole('listitem').filter({ hasText: 'SHOP RENT' });
  await expect(rent).toBeVisible();
  await page.getByRole('button', { name: 'Re-run Auto-match' }).click();
  await expect(page.getByText('Re-matched: 2 of 51 transactions updated.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(rent).toBeHidden();
  // The stored line is checked as well, since a line could vanish from the view without having
  // been matched.
  const line = sandbox.use(sampleBusiness).bankLines.find(({ description }) => description.includes('SHOP RENT'));
  expect(line?.reconcileStatus).toBe('MATCHED_EXPENSE');
});

test('what could not be loaded never looks like an empty account, or like another one', async ({ page }) => {
  await expect(page.getByText('NEFT DR-OM OFFSET-JOB WORK')).toBeVisible();
  // Both the lines and the totals fail from here on. The first load has to be over by then, which
  // is why a known line is awaited above.
  await page.route(/bank-statement\/(transactions|summary)/, (route) => route.abort());
  await page.getByRole('button', { name: 'Reload' }).click();
  await expect(page.getByText("Couldn't reload the transactions; these are the earlier ones.")).toBeVisible();
  await expect(page.getByText('NEFT DR-OM OFFSET-JOB WORK')).toBeVisible();

  // Under the same account the earlier lines could stay, with a warning. Under another one they
  // would be wrong, so neither they, nor a balance, nor the words for an empty list may appear.
  await page.getByLabel('Account').selectOption({ label: 'Shop UPI · 0338651100004417' });
  await expect(page.getByText("Couldn't load the transactions.")).toBeVisible();
  await expect(page.getByText('NEFT DR-OM OFFSET-JOB WORK')).toBeHidden();
  await expect(page.getByText('Current Balance')).toBeHidden();
  await expect(page.getByText('No transactions found')).toBeHidden();
});
