/*
 * Takes one order through the whole business in the browser: estimate, advance, approval,
 * production, booking, a second payment, dispatch, delivery and report. `desk` gives each role a
 * fresh browser context, so the desks share only what the sandbox has stored, and later ones find
 * the order by the `orderNo` read from there. Each payment takes three steps in a fixed order: the
 * sales agent enters it, `receiveMoney` puts it on the bank statement, and accounts match the two
 * with `findInBank`.
 */
import type { Page } from '@playwright/test';
import { indiaToday } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { CURRENT_ACCOUNT_NUMBER } from '#sandbox/business/samples-of-accounts.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';

/**
 * Matches part of the text, so a number that begins another one, as QV-1 does QV-12, would find
 * both rows.
 */
const orderRow = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
const message = (page: Page) => page.getByRole('alertdialog');
const confirm = (page: Page) => message(page).getByRole('button', { name: 'OK' }).click();

/** The next statement of the bank, with what a customer has transferred. */
function receiveMoney(sandbox: Sandbox, amount: number, chequeNo: string): void {
  // The line starts out unmatched, so that accounts can match it. Its id is built from the cheque
  // number, which therefore has to differ between calls: N1 gives `line-N1`, N2 gives `line-N2`.
  sandbox.use(sampleBusiness).bankLines.unshift({
    id: `line-${chequeNo}`,
    accountNumber: CURRENT_ACCOUNT_NUMBER,
    txnDate: indiaToday(),
    description: 'NEFT CR-LOTUS DENTAL CARE',
    chequeNo,
    amount,
    balance: amount,
    crDr: 'CR',
    reconcileStatus: 'UNMATCHED',
    reviewNote: '',
    matchedPaymentId: null,
    matchedVendorId: null,
    reconciledBy: null,
  });
}

test('an order goes from its estimate to its money, from desk to desk', async ({ browser, signIn, sandbox }) => {
  // Triples the time allowed, since all desks work one after another in this single test.
  test.slow();
  /** Each role works in a browser of its own. */
  const desk = async (role: string, path: string, work: (page: Page) => Promise<void>) => {
    const context = await browser.newContext();
    // Signing in comes before `goto`, so that the path is opened in this context with the role
    // already known.
    await signIn(role, context);
    const page = await context.newPage();
    await page.goto(path);
    await test.step(`${role} at ${path}`, () => work(page));
    await context.close();
  };
  const findInBank = (page: Page) =>
    test.step('find the money in the bank', async () => {
      await orderRow(page, orderNo).getByRole('button', { name: 'Match & Verify' }).click();
      const bank = page.getByRole('dialog').locator('section').filter({ hasText: 'Bank Statement' });
      // The row is found by the payer's name in the description from `receiveMoney`. On the second
      // run the line of the first payment must not offer a match any more, or two buttons would
      // fit and the click would fail.
      await bank.getByRole('row', { name: 'LOTUS DENTAL' }).getByRole('button', { name: 'Match' }).click();
      await expect(page.getByRole('dialog')).toBeHidden();
      await expect(orderRow(page, orderNo)).toBeHidden();
    });
  // Takes the amount first and returns the work for a page, so it can be handed to `desk` or
  // called directly on a page that is already open.
  const addPayment = (amount: string) => async (page: Page) => {
    await orderRow(page, orderNo).getByRole('button', { name: 'Add Payment' }).click();
    const dialog = page.getByRole('dialog');
    await dialog.getByLabel('Amount').fill(amount);
    await dialog.getByLabel('Payment Method').selectOption('BANK_TRANSFER');
    await dialog.getByLabel('Received In Account').selectOption('account-bank');
    await dialog.getByRole('button', { name: 'Save Payment' }).click();
    await expect(dialog).toBeHidden();
  };
  // The helpers above read this only when they run, so it may be declared after them, but none of
  // them may run before the order exists.
  let orderNo = '';

  await desk('sales-agent', '/billing', async (page) => {
    await page.getByRole('button', { name: 'Create Estimate' }).click();
    await page.getByRole('combobox', { name: 'Party Name' }).pressSequentially('lotus');
    await page.getByRole('listbox').getByText('9867054321').click();
    await page.getByPlaceholder('Search product / SKU…').fill('letter');
    await page.getByLabel('Product *').selectOption({ index: 1 });
    await page.getByLabel('Quantity').fill('1000');
    await page.getByLabel('Rate').fill('5');
    await page.getByRole('button', { name: 'Save Estimate' }).click();
    // 1000 pieces at ₹5 make ₹5,000.00, by which the new estimate is found.
    const estimate = page.getByRole('row', { name: '₹5,000.00' });
    await estimate.getByRole('button', { name: 'Convert to Order' }).click();
    await confirm(page);

    await page.getByLabel('Contact Person Name *').fill('Sunita');
    await page.getByLabel('Design by *').selectOption('Customer');
    await page.getByLabel('Source *').selectOption('Repeat Purchase');
    await page.getByLabel('Courier Charges (taken in advance)').fill('80.50');
    await page.getByRole('button', { name: 'Create Order' }).click();
    await expect(page).toHaveURL('/orders');
    // The new order is taken to stand first in the sandbox. Waiting for the address above makes
    // sure that it has been created.
    orderNo = sandbox.use(sampleBusiness).orders[0]?.orderNo ?? '';

    await addPayment('2000')(page);
  });

  receiveMoney(sandbox, 2000, 'N1');
  await desk('accounts', '/accounts?tab=receipts', async (page) => {
    await findInBank(page);
    await page.getByRole('tab', { name: 'Order Approval' }).click();
    const card = page.getByRole('article', { name: orderNo });
    await card.getByRole('button', { name: 'Approve' }).click();
    await expect(card).toBeHidden();
  });

  await desk('production', '/production', async (page) => {
    await page.getByRole('listitem').filter({ hasText: orderNo }).getByRole('button', { name: 'Assign' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Inhouse' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).click();
    await page.getByRole('tab', { name: /^Inhouse/ }).click();
    await orderRow(page, orderNo)
      .getByLabel(/^Stage of/)
      .selectOption('Ready');
    // Waits until the change of stage has gone through, because `desk` closes the context right
    // afterwards and would cut off a request still under way.
    await expect(orderRow(page, orderNo)).toBeHidden();
  });

  await desk('sales-agent', '/orders', async (page) => {
    await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
    await page.getByRole('checkbox', { name: `Select ${orderNo}` }).check();
    await page.getByRole('button', { name: 'Book Shipment' }).click();
    const dialog = page.getByRole('dialog', { name: 'Book Shipment' });
    await dialog.getByRole('checkbox', { name: 'Cash on Delivery' }).check();
    // What was taken in advance stands there as the charge, and isn't collected again.
    await expect(dialog.getByLabel('Courier Charges')).toHaveValue('80.5');
    // ₹5,000 less the ₹2,000 paid leaves ₹3,000; the charge of ₹80.50 is cancelled out by the same
    // sum taken in advance.
    await expect(dialog).toContainText('− Taken in advance ₹80.50 = ₹3,000.00');
    // With a higher charge only the difference is added: 250 − 80.50 = 169.50, and 3,000 + 169.50
    // = ₹3,169.50 to collect.
    await dialog.getByLabel('Courier Charges').fill('250');
    await dialog.getByRole('button', { name: 'Send to Accounts for Approval' }).click();
    await expect(page.getByRole('dialog', { name: 'Order Booked Successfully' })).toContainText('COD — ₹3,169.50');
  });

  // The customer doesn't wait for the courier.
  await desk('sales-agent', '/orders', addPayment('3000'));
  receiveMoney(sandbox, 3000, 'N2');
  await desk('accounts', '/accounts?tab=receipts', findInBank);

  await desk('accounts', '/accounts?tab=dispatch', async (page) => {
    const card = page.getByRole('listitem').filter({ hasText: orderNo });
    await card.getByRole('button', { expanded: false }).click();
    await expect(card).toContainText('COD Amount₹3,169.50');
    // The second payment of ₹3,000 brings the debt down to ₹169.50, while the COD amount still
    // stands as it was booked.
    await expect(card).toContainText('Still owed, with courier₹169.50');
    await card.getByRole('button', { name: 'Approve Dispatch' }).click();
    await expect(card).toBeHidden();
  });

  await desk('dispatch', '/dispatch', async (page) => {
    const card = page.getByRole('listitem').filter({ has: page.getByRole('heading', { name: orderNo }) });
    // The field proposes what is owed now, not what was booked. It keeps the paise, whereas the
    // text beside it rounds to whole rupees: 3,169.50 to 3,170 and 169.50 to 170.
    await expect(card.getByLabel('COD ₹')).toHaveValue('169.5');
    await expect(card).toContainText('Asked for: ₹3,170 · Owed with courier: ₹170');
    await card.getByRole('button', { name: 'Fetch Rates' }).click();
    await card.getByRole('button', { name: 'Dispatch 1 Item' }).click();
    await expect(message(page)).toContainText('✅ Dispatched!');
    await confirm(page);
    await page.getByRole('tab', { name: 'History' }).click();
    await orderRow(page, orderNo).getByRole('button', { name: 'Delivered' }).click();
    await confirm(page);
    // The same locator finds the next message here: the question was answered with OK, and its
    // result follows.
    await expect(message(page)).toContainText('Marked delivered');
  });

  await desk('accounts', '/reports', async (page) => {
    await expect(orderRow(page, orderNo)).toContainText('DELIVERED');
    await expect(orderRow(page, orderNo).getByRole('cell').last()).toHaveText('0');
  });
  const { orders, shipments } = sandbox.use(sampleBusiness);
  const order = orders.find((candidate) => candidate.orderNo === orderNo);
  // Exactly the two bank transfers, both matched by accounts; what is collected on delivery
  // doesn't appear as a third payment.
  expect(order?.payments.map(({ verificationStatus }) => verificationStatus)).toEqual(['VERIFIED', 'VERIFIED']);
  expect(shipments[0]).toMatchObject({ orderId: order?.id, isCod: true, codAmount: 169.5 });
});
