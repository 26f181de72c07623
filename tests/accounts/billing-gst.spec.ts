/*
 * Works through the forms of the accounting tab as somebody from accounts: purchase bills, vendor
 * payments, and credit or debit notes. Each test starts signed in with the tab open. All but the
 * first then hold back, drop or refuse single requests, and look at what the page says, keeps and
 * empties. A route must be set before the step that sends the request it is meant for.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=accounting');
});

test('a bill is entered and paid, and the books follow', async ({ page }) => {
  // The term holds only the word, so its parent is taken, which has the amount as well.
  const payable = page
    .getByRole('term')
    .filter({ hasText: /^Payable$/ })
    .locator('..');
  await expect(payable).toContainText('₹30,950.00');

  const bill = page.getByRole('form', { name: 'Add Purchase Bill' });
  await bill.getByRole('button', { name: 'Add Bill' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Select vendor, bill number, and amount');
  await page.getByRole('button', { name: 'OK' }).click();
  await bill.getByLabel('Vendor').selectOption('Shree Plates');
  await bill.getByLabel('Bill no').fill('SP-9');
  await bill.getByLabel('Amount').fill('1,000');
  // Set up before Enter is pressed, or the request could be gone before anything waits for it.
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await bill.getByLabel('Amount').press('Enter');
  // The typed 1,000 goes out as a number. Rate and treatment were not touched, so these are the
  // form's own defaults.
  expect((await sent).postDataJSON()).toEqual({
    vendorId: 'vendor-3',
    billNumber: 'SP-9',
    subtotal: 1000,
    gstRatePct: 18,
    gstTreatment: 'INTRA_STATE',
    notes: '',
  });
  // 1000 and 18 percent GST make 1180, and 30,950 + 1180 = 32,130.
  await expect(payable).toContainText('₹32,130.00');
  await expect(bill.getByLabel('Bill no')).toHaveValue('');

  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  // The bill is chosen first and is not one of this vendor's, so choosing the vendor has to drop
  // it and leave only the vendor's own in the list.
  await payment.getByLabel('Against bill').selectOption('OCT-118 · ₹4,500.00');
  await payment.getByLabel('Vendor').selectOption('Shree Plates');
  await expect(payment.getByLabel('Against bill').locator('option')).toHaveText([
    'Against bill optional',
    'SP-9 · ₹1,180.00',
  ]);
  await expect(payment.getByLabel('Against bill')).toHaveValue('');
  await payment.getByLabel('Against bill').selectOption('SP-9 · ₹1,180.00');
  await payment.getByLabel('Account').selectOption('Current Account');
  // 20 more than the 1180 of the bill, which must be refused before the exact sum is taken.
  await payment.getByLabel('Amount').fill('1200');
  await payment.getByRole('button', { name: 'Record Payment' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Only ₹1,180.00 of this bill is still to be paid.');
  await page.getByRole('button', { name: 'OK' }).click();
  await payment.getByLabel('Amount').fill('1180');
  await payment.getByRole('button', { name: 'Record Payment' }).click();
  const bills = page.getByRole('region', { name: 'Purchase Bills' });
  await expect(bills.getByRole('row').filter({ hasText: 'SP-9' }).getByRole('cell').last()).toHaveText('PAID');
  await expect(payable).toContainText('₹30,950.00');
});

test('one form on its way never frees or empties another', async ({ page }) => {
  const letGo = await holdBack(page, '**/accounts/vendor-payments');
  const payments: string[] = [];
  page.on('request', (request) => request.url().endsWith('/vendor-payments') && payments.push(request.method()));
  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  await payment.getByLabel('Vendor').selectOption('Om Offset');
  await payment.getByLabel('Account').selectOption('Cash Counter');
  await payment.getByLabel('Amount').fill('100');
  const record = payment.getByRole('button', { name: 'Record Payment' });
  await record.click();

  const note = page.getByRole('form', { name: 'Credit / Debit Note' });
  await note.getByLabel('Invoice reference').selectOption('QV/26-27/2142 · Blue Lagoon Resort');
  await note.getByLabel('Reason').fill('Torn sheets');
  await note.getByLabel('Taxable amount').fill('100');
  await note.getByRole('button', { name: 'Issue Note' }).click();
  await expect(page.getByRole('row').filter({ hasText: 'CN-001' }).first()).toContainText('Blue Lagoon Resort');

  // The note is through while the payment still waits: the payment's button must stay disabled and
  // its figures must stay in place.
  await expect(record).toBeDisabled();
  // With force, Playwright does not wait for the button to be enabled, so the press is really
  // tried. The count of POSTs at the end shows that it sent nothing.
  await record.click({ force: true });
  await expect(payment.getByLabel('Amount')).toHaveValue('100');
  letGo();
  await expect(payment.getByLabel('Amount')).toHaveValue('');
  expect(payments.filter((method) => method === 'POST')).toHaveLength(1);
});

test('what has arrived without an answer is entered once and looks done', async ({ page, loseAnswer }) => {
  // Covers both forms: payment and note each lose their answer, and each must still end with empty
  // boxes and no message.
  await page.route(/\/(vendor-payments|notes)$/, loseAnswer);
  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  await payment.getByLabel('Vendor').selectOption('Om Offset');
  await payment.getByLabel('Account').selectOption('Cash Counter');
  await payment.getByLabel('Amount').fill('100');
  await payment.getByRole('button', { name: 'Record Payment' }).click();
  await expect(payment.getByText('Saved')).toBeVisible();
  await expect(payment.getByLabel('Amount')).toHaveValue('');

  const note = page.getByRole('form', { name: 'Credit / Debit Note' });
  await note.getByLabel('Reason').fill('Torn sheets');
  await note.getByLabel('Taxable amount').fill('100');
  await note.getByRole('button', { name: 'Issue Note' }).click();
  await expect(note.getByLabel('Reason')).toHaveValue('');
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test("a colleague's note that reads the same never passes for one that didn't arrive", async ({ page, context }) => {
  // Leaves the invoice as it stands, so that two notes issued this way read the same. Gives the
  // form back for the caller to look at.
  const issue = async (desk: Page) => {
    const note = desk.getByRole('form', { name: 'Credit / Debit Note' });
    await note.getByLabel('Reason').fill('Torn sheets');
    await note.getByLabel('Taxable amount').fill('100');
    await note.getByRole('button', { name: 'Issue Note' }).click();
    return note;
  };
  await expect(page.getByRole('form', { name: 'Credit / Debit Note' })).toBeVisible();
  const colleague = await context.newPage();
  await colleague.goto('/accounts?tab=accounting');
  await expect((await issue(colleague)).getByText('Saved')).toBeVisible();

  // Only the POST fails. The notes can still be read, the colleague's equal one among them, and
  // that must not be taken as proof that this one arrived.
  await page.route('**/accounts/notes', (route) =>
    route.request().method() === 'POST' ? route.abort() : route.fallback(),
  );
  const note = await issue(page);
  await expect(page.getByRole('alertdialog')).toContainText('It may have been saved all the same.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(note.getByLabel('Reason')).toHaveValue('Torn sheets');

  // Nor does one for somebody else that is issued just then.
  await page.unroute('**/accounts/notes');
  let isFirst = true;
  await page.route('**/accounts/notes', async (route) => {
    // The flag falls before the colleague is awaited, so just the first attempt is dropped, and
    // the one after the answer No goes through. The colleague's own requests don't come here, as
    // the route is set on this page alone.
    if (route.request().method() !== 'POST' || !isFirst) return route.fallback();
    isFirst = false;
    // The emptied box shows that the colleague's note is saved, so it is already there when this
    // page's request fails.
    await expect((await issue(colleague)).getByLabel('Reason')).toHaveValue('');
    await route.abort();
  });
  await note.getByLabel('Invoice reference').selectOption('QV/26-27/2142 · Blue Lagoon Resort');
  await note.getByRole('button', { name: 'Issue Note' }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('has just been issued. Is it yours?');
  await question.getByRole('button', { name: 'No' }).click();
  // The colleague's two notes came before, so this one is the third.
  await expect(page.getByRole('row').filter({ hasText: 'CN-003' }).first()).toContainText('Blue Lagoon Resort');
});

test('what cannot be loaded never looks empty', async ({ page }) => {
  // Or the request of the first view would take the one failure.
  await expect(page.getByText('Sales Invoices').first()).toBeVisible();
  // The notes fail each time, the summary just once. So Try again brings the books back, while the
  // notes still report a failure of their own.
  await page.route('**/accounts/notes', (route) => route.fulfill({ status: 500, json: {} }));
  await page.route('**/accounts/summary', (route) => route.abort(), { times: 1 });
  await page.reload();
  await expect(page.getByText('Billing and GST could not load.')).toBeVisible();
  await expect(page.getByText("Couldn't load the books.")).toBeVisible();
  await page.getByRole('button', { name: 'Try again' }).last().click();
  await expect(page.getByText("Couldn't load the credit / debit notes.")).toBeVisible();
  await expect(page.getByRole('row').filter({ hasText: 'OCT-118' }).first()).toBeVisible();
});
