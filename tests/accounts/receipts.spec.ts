/*
 * Walks through checking receipts on the accounts page: matching with a bank line or an online
 * payment, verifying by hand, rejecting, and what the history shows afterwards. Each test starts
 * signed in on the receipts tab, acts through the dialog of one sample order, and compares the
 * messages on the page with the requests sent or the sandbox's records. Routes replace, delay or
 * drop single answers, and records are changed midway to play a colleague's part. Such routes and
 * waits have to be in place before the press that sends the request.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

const message = (page: Page) => page.getByRole('alertdialog');
const rowOf = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
const section = (page: Page, title: string) =>
  page
    .getByRole('dialog')
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: title }) });
/**
 * Gives the sandbox's own order, so its payments show what the server did since. An unknown number
 * throws at once.
 */
const orderOf = (sandbox: Sandbox, orderNo: string) => {
  const order = sandbox.use(sampleBusiness).orders.find((candidate) => candidate.orderNo === orderNo);
  if (!order) throw new Error(`There is no sample order ${orderNo}`);
  return order;
};

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
});

test('a receipt is found in the bank, and its order can go on', async ({ page, sandbox }) => {
  const row = rowOf(page, 'QV-2149');
  await row.getByRole('button', { name: 'Match & Verify' }).click();
  const letGo = await holdBack(page, '**/payments/*/verify');
  const reconciled = page.waitForRequest('**/reconcile');
  // A double click stands for an impatient user; the second press must not disturb the first.
  await section(page, 'Bank Statement').getByRole('button', { name: 'Match' }).dblclick();
  // While one match is under way, the other section must not start a second one for the same
  // receipt.
  await expect(section(page, 'Razorpay').getByRole('button', { name: 'Match' }).first()).toBeDisabled();
  letGo();
  const [payment] = orderOf(sandbox, 'QV-2149').payments;
  // The bank line is marked with the id of the receipt, and the note names the order for people.
  expect((await reconciled).postDataJSON()).toEqual({
    reconcileStatus: 'MATCHED_PAYMENT',
    matchedPaymentId: payment?.id,
    reviewNote: 'Matched from receipt checking for QV-2149',
  });
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(row).toBeHidden();
  expect(payment).toMatchObject({ verificationStatus: 'VERIFIED', referenceNumber: 'UPI/CR/UTR400141/PRINTING' });
  await page.getByRole('tab', { name: 'Order Approval' }).click();
  const card = page.getByRole('listitem').filter({ hasText: 'QV-2149' });
  await expect(card.getByText('✓ Verified')).toBeVisible();
});

// The bank section has to appear whether Razorpay answers or fails, so a failed read mustn't leave
// it searching for good.
for (const outcome of ['answered', 'failed'] as const) {
  test(`nothing to match comes before what may move it: Razorpay has ${outcome}`, async ({ page }) => {
    // Serves as a gate: the route handler waits for this promise, so Razorpay's answer stays out
    // until letGo is called.
    const { promise, resolve: letGo } = Promise.withResolvers<void>();
    await page.route('**/razorpay-statement/payments?*', async (route) => {
      await promise;
      await (outcome === 'failed' ? route.abort() : route.continue());
    });
    const bankAnswered = page.waitForResponse('**/bank-statement/transactions?*');
    await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
    const bank = section(page, 'Bank Statement');
    const close = page.getByRole('dialog').getByRole('button', { name: 'Close' }).last();
    // Taken while both searches are still running, to be compared once the results have come in.
    const place = await close.boundingBox();
    // Waits for the whole body and not just the headers. The bank's answer is then complete, yet
    // its section must still say that it's searching.
    await (await bankAnswered).finished();
    await expect(bank).toContainText('Searching bank statement...');
    letGo();
    await expect(bank.getByRole('button', { name: 'Match' })).toBeVisible();
    // Position and size must be exactly the same, or a user reaching for Close could hit something
    // that has just moved there.
    expect(await close.boundingBox()).toEqual(place);
  });
}

test('a bank line that cannot be marked leaves no dialog open on a verified receipt', async ({ page }) => {
  // The mark fails after the verification has been made, so the receipt is done and its dialog and
  // row must go all the same.
  await page.route('**/reconcile', (route) => route.abort());
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
  await section(page, 'Bank Statement').getByRole('button', { name: 'Match' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(rowOf(page, 'QV-2149')).toBeHidden();
});

test('a bank line that is marked without an answer is found, and nothing reads like a failure', async ({
  page,
  loseAnswer,
}) => {
  // Here the mark does arrive and just its answer is lost, so the page has to find out by itself
  // that it's done.
  await page.route('**/reconcile', loseAnswer);
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
  await section(page, 'Bank Statement').getByRole('button', { name: 'Match' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText("Can't reach the server")).toBeHidden();
});

test('an online payment is let go again when its receipt is refused', async ({ page, sandbox }) => {
  const { gatewayPayments } = sandbox.use(sampleBusiness);
  const [payment] = orderOf(sandbox, 'QV-2149').payments;
  // The refusal is made up here and doesn't reach the sandbox. Its two messages must be shown
  // joined by a comma.
  await page.route('**/payments/*/verify', (route) =>
    route.fulfill({ status: 409, json: { message: ['The books are closed', 'Ask the owner'] } }),
  );
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
  // Tying and verifying are both PATCH requests. The tie goes out first, so it's the one caught
  // here.
  const matched = page.waitForResponse((response) => response.request().method() === 'PATCH');
  // Not each payment listed can be chosen, so the first enabled button is taken.
  await section(page, 'Razorpay').getByRole('button', { name: 'Match' }).and(page.locator(':enabled')).first().click();
  expect((await matched).ok()).toBe(true);
  await expect(message(page)).toContainText('Receipt verification failed: The books are closed, Ask the owner');
  // Checked without polling: the payment has to be free already when the message appears.
  expect(gatewayPayments.filter(({ matchedPaymentId }) => matchedPaymentId === payment?.id)).toEqual([]);
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
});

// The number is used twice: as a switch for how the colleague verified the receipt, and as the
// count of payments that must stay tied to it.
for (const [way, kept] of [
  ['with the same online payment, which stays tied to it', 1],
  ['by hand, and the online payment is free again', 0],
] as const) {
  test(`a receipt that someone else verifies meanwhile says so: ${way}`, async ({ page, sandbox }) => {
    const { gatewayPayments } = sandbox.use(sampleBusiness);
    const [payment] = orderOf(sandbox, 'QV-2149').payments;
    // The receipt is verified by somebody else just as the tie is requested. For a path ending in
    // payments/abc/match the pattern picks abc, which becomes the receipt's reference if the same
    // payment was used; otherwise it's CASH.
    await page.route('**/razorpay-statement/payments/*/match', (route) => {
      const [, chosen = ''] =
        route
          .request()
          .url()
          .match(/payments\/([^/]+)/) ?? [];
      Object.assign(payment ?? {}, { verificationStatus: 'VERIFIED', referenceNumber: kept ? chosen : 'CASH' });
      // Passes the request on, so the tie is really made and the page has to decide whether to
      // keep it.
      return route.fallback();
    });
    await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
    await section(page, 'Razorpay')
      .getByRole('button', { name: 'Match' })
      .and(page.locator(':enabled'))
      .first()
      .click();
    await expect(message(page)).toContainText('This receipt has already been verified.');
    await message(page).getByRole('button', { name: 'OK' }).click();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(rowOf(page, 'QV-2149')).toBeHidden();
    expect(gatewayPayments.filter(({ matchedPaymentId }) => matchedPaymentId === payment?.id)).toHaveLength(kept);
  });
}

test('a receipt that is corrected under its dialog is shown with its new sum, not verified', async ({
  page,
  sandbox,
}) => {
  const [payment] = orderOf(sandbox, 'QV-2149').payments;
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
  const match = section(page, 'Bank Statement').getByRole('button', { name: 'Match' });
  await expect(match).toBeVisible();
  // Changed behind the open dialog, which still shows ₹1,750.00. The press must notice the
  // difference and verify nothing.
  Object.assign(payment ?? {}, { amount: 17.5 });
  await passTime(page);
  await match.click();
  await expect(message(page)).toContainText('Amount was ₹1,750.00, is ₹17.50 now');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The dialog stays open with the new sum, so the user can judge the receipt again.
  await expect(page.getByRole('dialog')).toContainText('₹17.50');
  expect(payment?.verificationStatus).toBe('PENDING_VERIFICATION');
});

test('a credit that has verified another receipt is taken from it only after a question', async ({ page, sandbox }) => {
  const { bankLines } = sandbox.use(sampleBusiness);
  const [payment] = orderOf(sandbox, 'QV-2149').payments;
  const other = orderOf(sandbox, 'QV-2150').payments[0]?.id ?? '';
  // The credit is found by the receipt's amount, so it's the line that the dialog will offer.
  const line = bankLines.find(({ amount, crDr }) => crDr === 'CR' && amount === payment?.amount);
  // Has to happen before the dialog is opened, so that the line is read as already used for
  // QV-2150.
  Object.assign(line ?? {}, { reconcileStatus: 'MATCHED_PAYMENT', matchedPaymentId: other });
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Match & Verify' }).click();
  const match = section(page, 'Bank Statement').getByRole('button', { name: 'Match' });
  await match.click();
  await expect(message(page)).toContainText('already verified the receipt of QV-2150');
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  await expect(match).toBeEnabled();
  // Cancel must leave both sides as they were: the line with its old receipt, and this receipt
  // waiting.
  expect(line?.matchedPaymentId).toBe(other);
  expect(payment?.verificationStatus).toBe('PENDING_VERIFICATION');
});

test('cash is verified by hand, with what was typed and nothing else', async ({ page }) => {
  const row = rowOf(page, 'QV-2142');
  const searched: string[] = [];
  // Listens before the dialog is opened, so that a search of the bank statement at any point from
  // there on would be recorded.
  page.on('request', (request) => searched.push(request.url()));
  await row.getByRole('textbox').fill('Receipt book 12/40');
  await row.getByRole('button', { name: 'Match & Verify' }).click();
  const verified = page.waitForRequest('**/payments/*/verify');
  await page.getByRole('button', { name: 'Verify Manually' }).click();
  // The comparison is exact, so any further field in the request would fail it.
  expect((await verified).postDataJSON()).toEqual({ referenceNumber: 'Receipt book 12/40' });
  await expect(row).toBeHidden();
  expect(searched.filter((url) => url.includes('/bank-statement/'))).toEqual([]);
});

test('a reference that is being typed outlives a look at the bank statement and a reload, until its receipt is decided', async ({
  page,
}) => {
  // A locator is looked up anew at each use, so this one still works after leaving the page and
  // after the reload.
  const box = rowOf(page, 'QV-2149').getByRole('textbox');
  const other = rowOf(page, 'QV-2142').getByRole('textbox');
  await box.fill('UTR 5501');
  await page.getByRole('link', { name: 'Bank Statement' }).click();
  await expect(page.getByRole('heading', { name: 'Bank Statement' })).toBeVisible();
  await page.goBack();
  await expect(box).toHaveValue('UTR 5501');

  await page.reload();
  await expect(box).toHaveValue('UTR 5501');

  // Typed and taken back, or used, it is nothing that would be lost.
  await other.fill('1');
  await other.fill('');
  await rowOf(page, 'QV-2149').getByRole('button', { name: 'Reject' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('No such money');
  await page.getByRole('button', { name: 'Reject Receipt' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(box).toBeHidden();
  // Signing out must lead straight to the login page. A question about unsaved text would stop it,
  // though one box was emptied again and the other's receipt has been rejected.
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
});

test('a rejected receipt is told of in the history, and is no money any more', async ({ page, sandbox }) => {
  const row = rowOf(page, 'QV-2142');
  await row.getByRole('button', { name: 'Reject' }).click();
  const dialog = page.getByRole('dialog');
  // Blanks alone count as no reason and must be turned down.
  await dialog.getByRole('textbox').fill('  ');
  await dialog.getByRole('button', { name: 'Reject Receipt' }).click();
  await expect(message(page)).toContainText('Enter rejection reason');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await dialog.getByRole('textbox').fill(' No such cash ');
  const rejected = page.waitForRequest('**/payments/*/reject');
  await dialog.getByRole('button', { name: 'Reject Receipt' }).click();
  // The reason goes out as typed, with the blanks around it.
  expect((await rejected).postDataJSON()).toEqual({ reason: ' No such cash ' });
  await expect(dialog).toBeHidden();
  await expect(row).toBeHidden();
  // A rejected receipt leaves the order's payments altogether; from here on it can be found in the
  // history.
  expect(orderOf(sandbox, 'QV-2142').payments).toEqual([]);
  await page.getByRole('tab', { name: 'Receipt History' }).click();
  // Searching ignores blanks at the ends and the case of letters, so ' qv-2142 ' finds QV-2142.
  await page.getByPlaceholder('Search order, customer, phone, agent, ref...').fill(' qv-2142 ');
  await expect(rowOf(page, 'QV-2142')).toContainText('REJECTED');
  // The rejected receipt is listed but not counted as verified, which leaves the total at 0.
  await expect(page.getByText('Total Verified (0 receipts)')).toBeVisible();
});
