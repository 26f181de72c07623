/*
 * Tries the ways out of a page that holds unsaved work: links, Back and Forward, a reload and
 * signing out. The page's own questions are found by their alertdialog role, while the browser's
 * question about a reload arrives as a dialog event and is counted. The tests mostly go the same
 * way: type something, try to leave, stay, see that the text is still there, then empty or drop it
 * and leave unasked. On a phone, Back has the further task of closing what lies over the page
 * first.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

test('every way out of a page asks before unsaved work is lost', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/404');
  await page.goto('/showcase');
  const note = page.getByLabel('A note that every way out asks about');
  const link = page.getByRole('link', { name: 'Leave the showcase' });
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });

  // Nothing to lose: the link and Back are as quick as ever.
  await link.click();
  await expect(page).toHaveURL(/404$/);
  // Back leaves the 404 page one step ahead in the history, which is where history.forward() tries
  // to go further down.
  await page.goBack();
  await note.fill('Plates are late');

  await link.click();
  await expect(question).toContainText('Your note is only here.');
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(note).toHaveValue('Plates are late');

  await page.evaluate(() => window.history.forward());
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/showcase$/);

  // The browser asks about a reload, once.
  const asked: string[] = [];
  // With a listener in place, Playwright no longer dismisses dialogs by itself, so each has to be
  // answered here. To dismiss this one is to stay on the page.
  page.on('dialog', (dialog) => {
    asked.push(dialog.type());
    dialog.dismiss();
  });
  // A reload that was called off never finishes. The short limit ends the wait, and its error is
  // expected.
  await page.reload({ timeout: 2000 }).catch(() => {});
  expect(asked).toEqual(['beforeunload']);
  await expect(note).toHaveValue('Plates are late');

  await link.click();
  await question.getByRole('button', { name: 'Leave page' }).click();
  await expect(page).toHaveURL(/404$/);
});

test('work that is dropped right after "Keep editing" leaves no question behind', async ({ page, signIn }) => {
  const faults: Error[] = [];
  // Collects what is thrown in the page and caught by nobody; a question left without its form
  // could show itself only in that way.
  page.on('pageerror', (fault) => faults.push(fault));
  await signIn('owner');
  await page.goto('/events');
  await page.getByRole('button', { name: 'Register a person' }).click();
  await page.getByLabel('Name', { exact: true }).fill('Ritu Bose');
  await page.getByRole('link', { name: 'Orders' }).first().click();
  const keepEditing = page.getByRole('button', { name: 'Keep editing' });
  await expect(keepEditing).toBeVisible();
  // Quicker than any two presses of Playwright.
  await page.evaluate(async () => {
    // Defined inside the page, because a function handed to evaluate can't reach the variables of
    // the test.
    const press = (text: string) =>
      [...document.querySelectorAll('button')].find(({ textContent }) => textContent?.trim() === text)?.click();
    press('Keep editing');
    // Lets one task of the browser pass, so that the first press can take effect before "Cancel"
    // is looked for.
    await new Promise((resolve) => setTimeout(resolve));
    press('Cancel');
  });
  await expect(page.getByRole('button', { name: 'Register a person' })).toBeVisible();
  // The form is gone, so the same link that asked before must now lead straight to the orders.
  await page.getByRole('link', { name: 'Orders' }).first().click();
  await expect(page).toHaveURL(/orders$/);
  expect(faults).toEqual([]);
});

test('what is typed in a window is not left by Back or a reload', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/customer-directory');
  // Going by a link puts the directory behind the orders in the history; that is where Back must
  // end at last.
  await page.getByRole('link', { name: 'Orders' }).first().click();
  const button = page.getByRole('button', { name: 'Add Payment' }).first();
  await button.click();
  const amount = page.getByRole('dialog').getByLabel('Amount');
  await expect(amount).toBeFocused();
  await page.keyboard.type('4321');
  await page.goBack();
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(amount).toHaveValue('4321');
  let asked = 0;
  page.on('dialog', (dialog) => {
    asked++;
    dialog.dismiss();
  });
  // The timer lets evaluate return before the reload begins and the browser asks.
  await page.evaluate(() => setTimeout(() => location.reload()));
  await expect.poll(() => asked).toBe(1);
  await expect(amount).toHaveValue('4321');
  // An emptied amount is nothing to lose: this time Back goes through without a question.
  await amount.fill('');
  await page.goBack();
  await expect(page).toHaveURL('/customer-directory');
});

/**
 * Takes the name first and the page later, so that press('Add Lead') can stand in the table below
 * as a function that opens a dialog.
 */
const press = (name: string) => (page: Page) => page.getByRole('button', { name }).first().click();

/** The dialogs that keep what is typed in them while they are closed. */
const KEEPERS: [name: string, at: string, open: (page: Page) => Promise<unknown>][] = [
  ['a payment', '/orders', press('Add Payment')],
  [
    'a dispatch',
    '/orders',
    async (page) => {
      await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
      const order = page.getByRole('checkbox', { name: /^Select QV-/ }).first();
      // A test opens its dialog twice, and the order may still be ticked the second time.
      if (!(await order.isChecked())) await order.check();
      await press('Book Shipment')(page);
    },
  ],
  ['a lead', '/crm', press('Add Lead')],
  ['a payment account', '/settings', press('Add Account')],
  ['a vendor', '/production', press('+ Vendor')],
  ['a print sheet', '/production?tab=sheets', press('+ New Sheet')],
];

// Makes one test of each row, so a failure names the dialog that it belongs to.
for (const [name, at, open] of KEEPERS) {
  test(`"Cancel" of ${name} has decided, and asks nothing; Escape may be a slip`, async ({ page, signIn }) => {
    await signIn('admin');
    await page.goto(at);
    await open(page);
    // Found by its role and place, since the fields of these dialogs have different names.
    const box = page.getByRole('dialog').getByRole('textbox').last();
    await box.fill('12');
    // Escape closes the dialog without a word but keeps the 12. That is why the link to the
    // dashboard asks, and why the dialog opens again with 12 in it.
    await page.keyboard.press('Escape');
    await expect(box).toBeHidden();
    const dashboard = page.getByRole('link', { name: 'Dashboard' }).first();
    await dashboard.click();
    await page.getByRole('button', { name: 'Keep editing' }).click();

    await open(page);
    await expect(box).toHaveValue('12');
    // "Cancel" throws the text away, so the link that asked a moment ago now leads to the
    // dashboard at once.
    await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
    await dashboard.click();
    await expect(page).toHaveURL('/dashboard');
  });
}

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 800 }, hasTouch: true, isMobile: true });

  test('Back closes what lies over the page, and leaves the page when nothing does', async ({ page, signIn }) => {
    await signIn('sales-agent');
    await page.goto('/customer-directory');
    await page.getByRole('button', { name: 'Open menu' }).click();
    await page.getByRole('link', { name: 'CRM', exact: true }).click();
    await expect(page).toHaveURL('/crm');
    const lead = page.getByRole('dialog', { name: 'Aarti Deshpande' });
    await page.getByRole('button', { name: 'Aarti Deshpande' }).click();
    await expect(lead).toBeVisible();
    // Called in the page itself, this doesn't wait for a navigation as page.goBack() does; here
    // Back only closes the lead.
    await page.evaluate(() => window.history.back());
    await expect(lead).toBeHidden();

    await page.getByRole('button', { name: 'Add Lead' }).click();
    const name = page.getByLabel('Name *');
    await name.fill('Half a name');
    // This Back closes the form at once although a name was typed, for the text is kept. The
    // question comes with the next Back, when only the page is left to go.
    await page.evaluate(() => window.history.back());
    await expect(name).toBeHidden();
    await expect(page).toHaveURL('/crm');

    // The page keeps it for the next time, and asks before it goes as well.
    const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
    await page.evaluate(() => window.history.back());
    await expect(question).toContainText("The new lead hasn't been added yet.");
    // Back on an open question counts as staying: the question goes, and the page and the half
    // name remain.
    await page.evaluate(() => window.history.back());
    await expect(question).toBeHidden();
    await page.getByRole('button', { name: 'Add Lead' }).click();
    await expect(name).toHaveValue('Half a name');
    // With the name emptied, one Back closes the form and a second one leaves the page, both
    // without a question.
    await name.fill('');
    await page.evaluate(() => window.history.back());
    await expect(name).toBeHidden();
    await page.evaluate(() => window.history.back());
    await expect(page).toHaveURL('/customer-directory');

    // The same where the page itself has changed its view.
    await page.getByRole('link', { name: 'Billing', exact: true }).click();
    await page.getByRole('button', { name: 'Create Estimate' }).click();
    await expect(page.getByRole('button', { name: 'Save Estimate' })).toBeVisible();
    // The estimate form is a view of the billing page, and Back must return to the view before it
    // instead of leaving.
    await page.evaluate(() => window.history.back());
    await expect(page.getByRole('button', { name: 'Create Estimate' })).toBeVisible();
  });

  test('Back asks before it closes a window with typed text, and then takes the question back', async ({
    page,
    signIn,
  }) => {
    await signIn('accounts');
    await page.goto('/customer-directory');
    await page.getByRole('link', { name: 'Accounts', exact: true }).click();
    await page.getByRole('button', { name: 'Reject' }).last().click();
    const reason = page.getByRole('dialog').getByRole('textbox');
    await reason.fill('No such customer');
    const question = page.getByRole('alertdialog', { name: 'Close this?' });
    // Unlike the new lead, this window asks before it closes. The second Back closes only the
    // question, and the reason is still there under it.
    await page.evaluate(() => window.history.back());
    await expect(question).toBeVisible();
    await page.evaluate(() => window.history.back());
    await expect(question).toBeHidden();
    await expect(reason).toHaveValue('No such customer');
  });
});

test('who thinks better of signing out is asked about everything again', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
  const reference = page.getByLabel('UTR / Ref No of QV-2142');
  await reference.fill('12/40');
  await page.getByRole('tab', { name: 'Payment Verification' }).click();
  // The refusal keeps the note unsaved, so that there is something to ask about when signing out.
  await page.route('**/note', (route) => route.fulfill({ status: 409, json: { message: 'Not now.' } }));
  const note = page.getByRole('row', { name: /SHOP RENT/ }).getByLabel('Note');
  await note.fill('Shop in Fort');
  await note.press('Tab');
  const question = page.getByRole('alertdialog');
  await question.getByRole('button', { name: 'OK' }).click();

  // A question for each: what would outlive the page, and what wouldn't.
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(question).toContainText('A reference that you typed in Receipts Pending');
  await question.getByRole('button', { name: 'Sign out' }).click();
  await expect(question).toContainText('What you typed in Payment Verification');
  // Staying at the second question calls off the whole sign-out, including the "Sign out" that was
  // already given to the first.
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('tab', { name: /^Receipts Pending/ }).click();
  // Only the note is left to lose now. The reload below must still ask about it, which shows that
  // the answers given before weren't remembered.
  await reference.fill('');

  let asked = 0;
  page.on('dialog', (dialog) => {
    asked++;
    dialog.dismiss();
  });
  await page.reload({ timeout: 2000 }).catch(() => {});
  expect(asked).toBe(1);

  await page.getByRole('button', { name: 'Sign out' }).click();
  // One question is enough this time, as the reference is empty.
  await question.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
  // Still 1 from the reload: after a confirmed sign-out the browser must not ask once more.
  expect(asked).toBe(1);
});

test('a refusal takes back the question whether to wait for it', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  await page.getByRole('button', { name: 'Add Payment' }).first().click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  await dialog.getByLabel('Amount').fill('250');
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route('**/orders/*/payments', async (route) => {
    // Only the saving waits; reading the payments goes on as usual.
    if (route.request().method() === 'GET') return route.fallback();
    await promise;
    await route.fulfill({ status: 400, json: { message: 'The day is closed.' } });
  });
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await page.keyboard.press('Escape');
  const question = page.getByRole('alertdialog', { name: 'This is still being saved.' });
  await expect(question).toBeVisible();
  // The refusal arrives while the question is open. There is nothing left to wait for, so its
  // message takes the place of the question, and the amount stays for another try.
  resolve();
  await expect(page.getByRole('alertdialog').filter({ hasText: 'The day is closed.' })).toBeVisible();
  await expect(question).toBeHidden();
  await page.keyboard.press('Enter');
  await expect(dialog.getByLabel('Amount')).toHaveValue('250');
});
