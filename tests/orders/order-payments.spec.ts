/*
 * Checks how payments are added, corrected and deleted from the rows of the orders page, above all
 * when answers come late, get lost or fail. A test opens a row's dialog or history with press,
 * acts there, and then compares the page with the order's record in the sandbox. That record is
 * the live one, so it also serves to change data behind the page's back. Routes and held answers
 * have to be in place before the button that sends the request is pressed.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const orderRow = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });

/**
 * Returns a locator, not a fixed element: it is looked up anew at each use, so one result also
 * serves for dialogs opened later. Callers whose button opens something else ignore it.
 */
async function press(page: Page, orderNo: string, action: string) {
  await orderRow(page, orderNo).getByRole('button', { name: action }).click();
  return page.getByRole('dialog');
}

test('a payment is corrected and deleted, and the open journey tells of it', async ({ page, signIn, sandbox }) => {
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2149');
  // A copy, because the record itself is changed by the correction and would otherwise be compared
  // with itself.
  const before = { ...order?.payments[0] };
  await signIn('sales-agent');
  await page.goto('/orders');
  // Opened before the payment is touched, so the lines about it must reach a journey that is
  // already on the page.
  await press(page, 'QV-2149', 'Order Journey');
  await press(page, 'QV-2149', 'Payment History');
  await page.getByRole('button', { name: '✏️ Edit' }).click();
  const dialog = page.getByRole('dialog');
  // Zero is refused, and the dialog stays open behind the message for the next try.
  await dialog.getByLabel('Amount').fill('0');
  await dialog.getByRole('button', { name: 'Save Changes' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Enter a valid amount');
  await page.getByRole('button', { name: 'OK' }).click();
  // The amount is typed with a comma and must be stored as the number 1000.5; the emptied
  // reference below must be stored as null.
  await dialog.getByLabel('Amount').fill('1,000.50');
  await dialog.getByLabel('Reference').fill('');
  // A tablet that is turned gets the phone's cards, once the dialog of the row is done with.
  await page.setViewportSize({ width: 700, height: 1000 });
  await expect(dialog.getByLabel('Amount')).toHaveValue(/1,?000.50/);
  await page.setViewportSize({ width: 1280, height: 800 });
  await dialog.getByRole('button', { name: 'Save Changes' }).click();
  await expect(dialog).toBeHidden();
  // The journey names the amount from before the correction, while the row shows the new one.
  await expect(page.getByText('Payment of ₹1,750.00 corrected')).toBeVisible();
  await expect(orderRow(page, 'QV-2149')).toContainText('₹1,000.50');
  // Only what was changed has changed, also the day in India.
  expect(order?.payments).toEqual([{ ...before, amount: 1000.5, referenceNumber: null }]);

  // Without "exact" this would also match longer names such as "Delete Order".
  await page.getByRole('button', { name: 'Delete', exact: true }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('₹1,000.50');
  await question.getByRole('button', { name: 'Delete' }).click();
  await expect(page.getByText('No payments recorded yet.')).toBeVisible();
  await expect(page.getByText('Payment of ₹1,000.50 deleted')).toBeVisible();
});

test('a payment that two people correct keeps what each has changed', async ({ page, signIn, sandbox }) => {
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2149');
  await signIn('sales-agent');
  await page.goto('/orders');
  await press(page, 'QV-2149', 'Payment History');
  await page.getByRole('button', { name: '✏️ Edit' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Notes').fill('Paid at the counter');
  // Stands for the second person: the stored amount goes from 1750 to 1000 while the dialog still
  // holds 1750. If saving sent the untouched amount along with the notes, 1750 would come back.
  Object.assign(order?.payments[0] ?? {}, { amount: 1000 });
  await dialog.getByRole('button', { name: 'Save Changes' }).click();
  await expect(dialog).toBeHidden();
  expect(order?.payments[0]).toMatchObject({ amount: 1000, notes: 'Paid at the counter' });
});

for (const [user, mayDelete] of [
  ['owner', true],
  ['admin', false],
] as const) {
  test(`${user} ${mayDelete ? 'can' : "can't"} delete a verified payment`, async ({ page, signIn, sandbox }) => {
    // Done before the page loads, so whichever payment is opened is already verified.
    for (const { payments } of sandbox.use(sampleBusiness).orders) {
      for (const payment of payments) payment.verificationStatus = 'VERIFIED';
    }
    await signIn(user);
    await page.goto('/orders');
    await press(page, 'QV-2149', 'Payment History');
    // Waits until the payments are drawn, since the counts of zero below would pass on a page that
    // has none yet.
    await expect(page.getByRole('columnheader', { name: 'Reference' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Delete (verified)' })).toHaveCount(Number(mayDelete));
    // Holds for the owner too: a verified payment may be deleted by the owner but is not offered
    // for editing.
    await expect(page.getByRole('button', { name: '✏️ Edit' })).toHaveCount(0);
  });
}

test("a payment saved late leaves the next order's dialog as it is", async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  const dialog = await press(page, 'QV-2149', 'Add Payment');
  await dialog.getByLabel('Amount').fill('100');
  await dialog.getByLabel('Notes').fill('At the counter');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // What was typed waits for the next order, but not how it was paid.
  await press(page, 'QV-2150', 'Add Payment');
  await expect(dialog.getByLabel('Amount')).toHaveValue('100');
  // The amount was carried over but the method wasn't, so saving is refused until it is chosen.
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Please fill amount, payment method and account');
  await page.getByRole('button', { name: 'OK' }).click();
  await dialog.getByLabel('Payment Method').selectOption('CASH');

  // Holds the answer to the save, which leaves time to close this dialog and open another order's.
  const answer = await holdBack(page, '**/orders/*/payments');
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Close' }).click();
  await press(page, 'QV-2149', 'Add Payment');
  await dialog.getByLabel('Amount').fill('250');
  // Let go only when the other dialog is open and filled, so the late answer has something it
  // could spoil.
  await answer();
  // The note under the first order shows that the late answer has been taken in; only then do the
  // checks of the open dialog mean anything.
  await expect(page.getByText('At the counter')).toHaveCount(1);
  await expect(dialog).toContainText('QV-2149');
  await expect(dialog.getByLabel('Amount')).toHaveValue('250');
  await expect(dialog.getByLabel('Notes')).toHaveValue('');
});

test('a payment whose answer got lost is found and booked once, and what was changed since is kept', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2149');
  // A function, so that each call reads the payments as they are at that moment.
  const sums = () => order?.payments.map(({ amount }) => amount);
  await signIn('accounts');
  await page.goto('/orders');
  const dialog = await press(page, 'QV-2149', 'Add Payment');
  const save = dialog.getByRole('button', { name: 'Save Payment' });
  const message = page.getByRole('alertdialog');
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  await dialog.getByLabel('Amount').fill('250');
  await page.route('**/orders/*/payments', loseAnswer);
  await save.click();
  await expect(dialog).toBeHidden();
  // The 250 is booked once although its answer was lost, and the dialog closed without a second
  // press.
  expect(sums()).toEqual([1750, 250]);

  await press(page, 'QV-2149', 'Add Payment');
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  await dialog.getByLabel('Amount').fill('300');
  // Waits for the list with the earlier cash payment before reads are blocked. The pattern covers
  // the whole cell, and options in the dialog are no cells.
  await expect(page.locator('td').filter({ hasText: /^Cash Counter$/ })).toBeVisible();
  // Nothing tells at first whether it has arrived.
  await page.route('**/orders/*/payments', (route) =>
    route.request().method() === 'GET' ? route.abort() : route.fallback(),
  );
  // The route added last is asked first: it stops reads and passes the save on to loseAnswer. The
  // page thus gets neither the answer nor a way to look it up.
  await save.click();
  await expect(message).toContainText('It may have been saved all the same.');
  await page.getByRole('button', { name: 'OK' }).click();
  // Without a handler given, this removes both routes for the pattern, so reads and saves work
  // again.
  await page.unroute('**/orders/*/payments');
  // The amount is changed between the tries: 300 has arrived, 350 is new. The page must neither
  // book both nor take one for the other.
  await dialog.getByLabel('Amount').fill('350');
  await save.click();
  await expect(message).toContainText('Your first try has arrived after all.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(dialog.getByLabel('Amount')).toHaveValue('350');
  // Pressing save again booked nothing more: 350 is still only in the dialog.
  expect(sums()).toEqual([1750, 250, 300]);
});

test("payments that couldn't be read never pass for none", async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  await page.route('**/orders/*/payments', (route) => route.abort());
  await press(page, 'QV-2149', 'Payment History');
  await expect(page.getByText("Couldn't load the payments.")).toBeVisible();
  // Checked once the error is there, so the text isn't missing merely because the read is still
  // under way.
  await expect(page.getByText('No payments recorded yet.')).toBeHidden();
  await press(page, 'QV-2149', 'Payment History');
  // Reads are let through before the last press, which must fetch anew and not keep the earlier
  // failure.
  await page.unroute('**/orders/*/payments');
  await press(page, 'QV-2149', 'Payment History');
  await expect(page.getByRole('cell', { name: 'UTR400141', exact: true })).toBeVisible();
});

test('accounts that come late are offered for the method that was already chosen', async ({ page, signIn }) => {
  await signIn('accounts');
  // Set before the page opens, so the accounts are missing from the start.
  await page.route('**/orders/payment-accounts', (route) => route.abort());
  await page.goto('/orders');
  const dialog = await press(page, 'QV-2149', 'Add Payment');
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  await expect(dialog.getByText("Couldn't load the payment accounts.")).toBeVisible();
  await expect(dialog.getByText('No payment accounts yet')).toBeHidden();
  await page.unroute('**/orders/payment-accounts');
  await dialog.getByRole('button', { name: 'Try again' }).click();
  // The method was chosen while there were no accounts. Once they arrive, the fitting one must be
  // selected without choosing the method again.
  await expect(dialog.getByLabel('Received In Account').locator(':checked')).toHaveText('Cash Counter');
});

test('who was told to ask for the first account can choose it as soon as it is there', async ({
  page,
  signIn,
  sandbox,
}) => {
  const { paymentAccounts } = sandbox.use(sampleBusiness);
  // Empties the array in place and keeps what was in it. The sandbox holds this same array, so a
  // new one assigned here would change nothing for the page.
  const accounts = paymentAccounts.splice(0);
  // Installed before the page opens, so that the timers it starts run on the clock moved below.
  await page.clock.install();
  await signIn('sales-agent');
  await page.goto('/orders');
  const dialog = await press(page, 'QV-2149', 'Add Payment');
  await dialog.getByLabel('Amount').fill('500');
  await expect(dialog.getByText('No payment accounts yet: ask an administrator.')).toBeVisible();
  paymentAccounts.push(...accounts);
  // Jumps 20 seconds ahead without waiting. The accounts must then appear by themselves, with the
  // dialog left open.
  await page.clock.fastForward('00:20');
  await expect(dialog.getByText('No payment accounts yet')).toBeHidden();
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  // No account is picked by hand: choosing cash after the accounts have come must be enough to
  // save.
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await expect(dialog).toBeHidden();
  await expect(page.getByText('Cash Counter')).toBeVisible();
});
