/*
 * Drives the vendor side of the billing page: entering purchase bills, recording payments out and
 * watching the creditors' balances follow. The tests begin at /billing, signed in as accounts, and
 * move between the Purchases and Parties tabs. They compare the body of a POST with what was
 * typed, and the balance shown with the amounts entered. Held, lost and refused answers are staged
 * with routes, to show that a form keeps its input, that nothing is sent twice and that a failed
 * list isn't taken for an empty one.
 */
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/billing');
});

test('a bill is entered and paid in advance, and the creditors follow', async ({ page }) => {
  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: 'Sundry Creditors' }).click();
  // A locator is looked up anew at each use, so this one still serves at the end of the test,
  // after the tab has been left and opened again.
  const vendor = page
    .getByRole('region', { name: 'Vendors & Suppliers' })
    .getByRole('row', { name: 'Octavo Envelopes' });
  // The starting point for the sum at the end: 4,500 owed, plus the bill of 500, less the payment
  // of 6,000, leaves 1,000 in advance.
  await expect(vendor.getByRole('cell').last()).toHaveText('₹4,500.00');

  await page.getByRole('tab', { name: 'Purchases' }).click();
  const bill = page.getByRole('form', { name: 'Add Purchase Bill' });
  await bill.getByLabel('Vendor').selectOption('Octavo Envelopes');
  await bill.getByLabel('Bill number').fill(' B-7 ');
  await bill.getByRole('button', { name: 'Non-GST' }).click();
  await bill.getByLabel('Amount').fill('500');
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await bill.getByRole('button', { name: 'Add Bill' }).click();
  // The spaces around the bill number are gone and the amount is a number. Non-GST is sent as a
  // rate of 0, while gstTreatment still carries INTRA_STATE.
  expect((await sent).postDataJSON()).toEqual({
    vendorId: 'vendor-7',
    billNumber: 'B-7',
    subtotal: 500,
    gstRatePct: 0,
    gstTreatment: 'INTRA_STATE',
    notes: '',
  });
  const row = page.getByRole('row').filter({ hasText: 'B-7' });
  await expect(row).toContainText('Non-GST');
  // The emptied field shows that the form was reset after the bill was taken.
  await expect(bill.getByLabel('Bill number')).toHaveValue('');

  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  const bills = payment.getByLabel('Against bill');
  // An array demands exactly these options, so no bill is offered as long as no vendor is chosen.
  await expect(bills.locator('option')).toHaveText(['Against bill (optional)']);
  await payment.getByLabel('Vendor').selectOption('Octavo Envelopes');
  await bills.selectOption('B-7 · ₹500.00 due');
  // Going to another vendor drops the chosen bill, and coming back doesn't choose it again. The
  // payment below therefore goes out on account.
  await payment.getByLabel('Vendor').selectOption('Om Offset');
  await expect(bills).toHaveValue('');
  await payment.getByLabel('Vendor').selectOption('Octavo Envelopes');
  await payment.getByLabel('Account').selectOption('Current Account');
  await payment.getByLabel('Amount').fill('6000');
  // The earlier wait was settled by the bill's POST, so the payment needs one of its own, begun
  // before Enter is pressed.
  const paid = page.waitForRequest((request) => request.method() === 'POST');
  await payment.getByLabel('Amount').press('Enter');
  // With no bill chosen the property is left out altogether, rather than sent empty.
  expect((await paid).postDataJSON()).not.toHaveProperty('purchaseBillId');
  await expect(payment.getByLabel('Amount')).toHaveValue('');

  await page.getByRole('tab', { name: 'Parties' }).click();
  await expect(vendor.getByRole('cell').last()).toHaveText('₹1,000.00 advance');
  await expect(vendor).toContainText('incl. ₹6,000.00 on account');
});

test('a refused bill keeps its form, and one on its way is sent once', async ({ page }) => {
  await page.getByRole('tab', { name: 'Purchases' }).click();
  const bill = page.getByRole('form', { name: 'Add Purchase Bill' });
  const add = bill.getByRole('button', { name: 'Add Bill' });
  await add.click();
  await expect(page.getByRole('alertdialog')).toContainText('Select vendor, enter bill number and amount');
  await page.getByRole('button', { name: 'OK' }).click();

  await bill.getByLabel('Vendor').selectOption('Om Offset');
  await bill.getByLabel('Bill number').fill('OM/790');
  await bill.getByLabel('Taxable amount').fill('10');
  // The hold keeps the bill on its way long enough to look at the button and press it again.
  const letGo = await holdBack(page, '**/accounts/purchase-bills');
  let count = 0;
  page.on('request', (request) => {
    if (request.method() === 'POST') count += 1;
  });
  await add.click();
  await expect(add).toBeDisabled();
  // Without force Playwright would wait for the button to be enabled, which can't happen before
  // letGo is called.
  await add.click({ force: true });
  letGo();
  await expect(page.getByRole('alertdialog')).toContainText('Bill OM/790 of Om Offset has been entered already.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(bill.getByLabel('Bill number')).toHaveValue('OM/790');
  // Counted after the answer has come and been dealt with, so a second request from the forced
  // click would have shown up by now.
  expect(count).toBe(1);
});

test('a payment on account is recorded once, also when nobody could tell at first whether it has arrived', async ({
  page,
  loseAnswer,
}) => {
  await page.getByRole('tab', { name: 'Purchases' }).click();
  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  const amount = payment.getByLabel('Amount');
  await payment.getByLabel('Vendor').selectOption('Octavo Envelopes');
  await payment.getByLabel('Account').selectOption('Current Account');
  await amount.fill('700');
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  // The route for the creditors is added from inside the payment's handler, so that it catches the
  // first read after the payment and not one made while the tab was opening. With both the answer
  // and that read gone, the page can't tell whether the payment has arrived.
  await page.route('**/vendor-payments', async (route) => {
    await page.route('**/creditors', (read) => read.abort(), { times: 1 });
    await loseAnswer(route);
  });
  const record = payment.getByRole('button', { name: 'Record Payment' });
  await record.click();
  await expect(page.getByRole('alertdialog')).toContainText('It may have been saved all the same.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(amount).toHaveValue('700');

  // The second click empties the form and reports success, yet the list of sent requests still has
  // one entry: the payment was recognised as recorded instead of being posted again.
  await record.click();
  await expect(amount).toHaveValue('');
  await expect(payment.getByText('Saved')).toBeVisible();
  expect(sent).toHaveLength(1);
});

test('lists that fail to load never read as empty ones', async ({ page }) => {
  const refuse = { status: 500, json: { message: 'The books are closed.' } };
  await page.route(/\/(?:vendors|purchase-bills|creditors)$/, (route) => route.fulfill(refuse));
  await page.getByRole('tab', { name: 'Purchases' }).click();
  await expect(page.getByText("Couldn't load the vendors. The books are closed.")).toBeVisible();
  await expect(page.getByText("Couldn't load the purchase bills. The books are closed.")).toBeVisible();
  // Checked after both failures are on screen. Earlier it could pass simply because nothing had
  // been drawn yet.
  await expect(page.getByText(/No vendors yet|No purchase bills found/)).toHaveCount(0);

  await page.getByRole('tab', { name: 'Parties' }).click();
  await page.getByRole('button', { name: 'Sundry Creditors' }).click();
  const notice = page.getByRole('alert').filter({ hasText: 'The books are closed.' });
  await expect(notice).toBeVisible();
  // The pattern has to be the one that was routed above. If just one of the two is changed, the
  // refusal stays in force and Try again fails.
  await page.unroute(/\/(?:vendors|purchase-bills|creditors)$/);
  await notice.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Kohinoor Press').first()).toBeVisible();
});
