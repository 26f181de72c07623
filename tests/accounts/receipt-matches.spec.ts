/*
 * Drives the receipts tab of the accounts page in a browser and checks that one bank credit,
 * transfer or online payment ends up tied to the receipt it verified, even when requests are
 * refused, dropped or left unanswered. Tables pair the fate of requests with the messages and
 * presses that follow, and loops turn each entry into a test. Other tests hold verifications back
 * so that two actions overlap. The page is worked through locators, while the outcome is read from
 * the sandbox's own records, which some tests also change before they act.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { type Fates, type Steps, setFates, walk } from '../roads.ts';

const message = (page: Page) => page.getByRole('alertdialog');
const rowOf = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
const section = (page: Page, title: string) =>
  page
    .getByRole('dialog')
    .locator('section')
    .filter({ has: page.getByRole('heading', { name: title }) });
/**
 * A click on this locator fails if it fits more than one button, so tests using it need exactly
 * one matching line in the bank section.
 */
const credit = (page: Page) => section(page, 'Bank Statement').getByRole('button', { name: 'Match' });
const open = (page: Page, orderNo: string) =>
  rowOf(page, orderNo).getByRole('button', { name: 'Match & Verify' }).click();

/**
 * Hands out the sandbox's own record of the order's first payment. Tests write to it before acting
 * and read its status afterwards, so a copy would break them. An order without payments throws
 * here, before a later check can fail for an unclear reason.
 */
function receiptOf(sandbox: Sandbox, orderNo: string) {
  const receipt = sandbox.use(sampleBusiness).orders.find((order) => order.orderNo === orderNo)?.payments[0];
  if (!receipt) throw new Error(`${orderNo} has no receipt`);
  return receipt;
}
/** The bank line with its money. */
const creditOf = (sandbox: Sandbox, { amount }: { amount: number }) =>
  sandbox.use(sampleBusiness).bankLines.find((line) => line.crDr === 'CR' && line.amount === amount);

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=receipts');
  await expect(rowOf(page, 'QV-2149')).toBeVisible();
});

/**
 * The bare path serves the helpers that hold or await a request. The form with the method in front
 * serves as a key for the fates.
 */
const VERIFY_PATH = '**/payments/*/verify';
const VERIFY = `PATCH ${VERIFY_PATH}`;
const MARK = 'PATCH **/reconcile';
const HISTORY = 'GET **/accounts/payment-history';
const WAITING = 'GET **/accounts/pending-payments';
const LINES = 'GET **/bank-statement/transactions?*';

/**
 * Fates under one key are used in order, one for each request: fine then unsent lets the first
 * read through and drops the second. A step is either a pair of message text and button to press,
 * or the name of an action which the test hands to walk. An empty list of steps means that the
 * page must recover without asking anybody.
 */
const BANK_ROADS: Record<string, { fates: Fates; steps: Steps<'Match'> }> = {
  'the mark is refused, and has no answer then': {
    fates: { [MARK]: ['refused', 'lost'] },
    steps: [
      ["QV-2149 is verified, but its credit in the bank statement couldn't be marked as used: Not now", 'Try again'],
    ],
  },
  'the mark is lost on its way, twice': {
    fates: { [MARK]: ['unsent', 'unsent'] },
    steps: [
      ['the server gave no answer', 'Try again'],
      ['the server gave no answer', 'Try again'],
    ],
  },
  'the mark has no answer, and the bank lines can’t be read': {
    fates: { [MARK]: ['lost'], [LINES]: ['fine', 'unsent'] },
    steps: [['the server gave no answer', 'Try again']],
  },
  'the verification has no answer': { fates: { [VERIFY]: ['lost'] }, steps: [] },
  'the verification has no answer, and is found only later': {
    fates: { [VERIFY]: ['lost'], [HISTORY]: ['fine', 'unsent'] },
    steps: [],
  },
  'the verification has no answer, and nobody can tell whether it is done': {
    fates: { [VERIFY]: ['lost'], [HISTORY]: ['fine', 'unsent', 'unsent'] },
    steps: [["couldn't be marked as used: the receipt history couldn't be read.", 'Try again']],
  },
  'the verification has no answer, and nothing can be read until the next press': {
    fates: { [VERIFY]: ['lost'], [HISTORY]: ['fine', 'unsent'], [WAITING]: ['unsent'] },
    steps: ['Match', ['This has already been dealt with.', 'OK']],
  },
};

for (const [name, { fates, steps }] of Object.entries(BANK_ROADS)) {
  test(`a credit that has verified a receipt is marked with it: ${name}`, async ({ page, sandbox, loseAnswer }) => {
    const receipt = receiptOf(sandbox, 'QV-2149');
    // Comes before the dialog is opened, so requests sent by opening it already use up fates.
    // Those of the first page load, which beforeEach has waited for, do not.
    await setFates(page, loseAnswer, fates);
    await open(page, 'QV-2149');
    await credit(page).click();
    await walk(page, steps, { Match: () => credit(page).click() });
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(rowOf(page, 'QV-2149')).toBeHidden();
    // Polled because the mark may reach the sandbox after the row has gone. The line is looked up
    // by its amount each time, and a missing one gives undefined, which fails too.
    await expect.poll(() => creditOf(sandbox, receipt)?.matchedPaymentId).toBe(receipt.id);
    expect(receipt.verificationStatus).toBe('VERIFIED');
    // By now everything has been settled, so no message may be left over, and no notice of a lost
    // connection may suggest a failure.
    await expect(message(page)).toBeHidden();
    await expect(page.getByText("Can't reach the server")).toBeHidden();
  });
}

test('whoever has left the page is told that the credit isn’t marked, and it verifies no other receipt unasked', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  const receipt = receiptOf(sandbox, 'QV-2149');
  // Another customer has paid as much on the same day.
  const other = receiptOf(sandbox, 'QV-2142');
  // With the same amount, date and account, both receipts fit the same credit, so it will be
  // offered for QV-2142 as well.
  const { amount, paymentDate, paymentAccountId } = receipt;
  Object.assign(other, { amount, paymentDate, paymentAccountId });
  // Holds the verification until verify() is called, so that the user can be on another page when
  // its answer comes.
  const verify = await holdBack(page, VERIFY_PATH);
  await setFates(page, loseAnswer, { [MARK]: ['unsent'] });
  await open(page, 'QV-2149');
  await credit(page).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();
  // Moves on by a link, because page.goto would load the document anew and end the work still
  // waiting for its answer.
  await page.getByRole('link', { name: 'Billing' }).first().click();
  await expect(page.getByRole('heading', { name: 'Billing' })).toBeVisible();
  verify();
  await expect(message(page)).toContainText('QV-2149 is verified, but its credit');
  await message(page).getByRole('button', { name: 'Close' }).click();
  // The mark was dropped, so the bank line itself doesn't show that it's used. What follows has to
  // be learnt from the receipt history.
  expect(creditOf(sandbox, receipt)?.matchedPaymentId).toBeNull();

  await page.goto('/accounts?tab=receipts');
  await open(page, 'QV-2142');
  // Makes the next read of the history fail. The first press must then send nothing, since a used
  // credit can't be told from a free one. The second press reads it properly and gets the question
  // about QV-2149.
  await setFates(page, loseAnswer, { [HISTORY]: ['unsent'] });
  await credit(page).click();
  await expect(message(page)).toContainText("Nothing was sent: the receipt history couldn't be read anew.");
  await message(page).getByRole('button', { name: 'OK' }).click();
  await credit(page).click();
  await expect(message(page)).toContainText('This credit has already verified the receipt of QV-2149');
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  await expect(credit(page)).toBeEnabled();
  expect(other.verificationStatus).toBe('PENDING_VERIFICATION');
});

test('a transfer that has verified a receipt by hand verifies another one only when asked to, however soon', async ({
  page,
  sandbox,
}) => {
  const [receipt, other] = [receiptOf(sandbox, 'QV-2149'), receiptOf(sandbox, 'QV-2142')];
  // The same transfer in another spelling: UTR400141 on one receipt and UPI UTR400141 on the other
  // must still be recognised as one.
  other.referenceNumber = `UPI ${receipt.referenceNumber}`;
  // Their credit isn't there yet.
  await page.route('**/bank-statement/transactions?*', (route) => route.fulfill({ json: { data: [], total: 0 } }));
  // The page was loaded by beforeEach with the old reference and has to read the changed one.
  await page.reload();
  const letGo = await holdBack(page, VERIFY_PATH);
  // Set up before the press, as a request that has already gone out would be missed.
  const verifying = page.waitForRequest(VERIFY_PATH);
  await open(page, 'QV-2149');
  await page.getByRole('button', { name: 'Verify Manually' }).click();
  // The first verification is now on its way but has no answer, so the question for QV-2142 can't
  // depend on that answer.
  await verifying;
  await open(page, 'QV-2142');
  await page.getByRole('button', { name: 'Verify Manually' }).click();
  // The sums differ, ₹1,750.00 and ₹1,915.00, so it's the reference that links the two receipts.
  await expect(message(page)).toContainText(
    'UPI UTR400141 has already verified the receipt of QV-2149 (₹1,750.00). Verify this one (₹1,915.00) with it too?',
  );
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  letGo();
  await expect(rowOf(page, 'QV-2149')).toBeHidden();
  expect(other.verificationStatus).toBe('PENDING_VERIFICATION');

  // An emptied reference leaves the agent's own in the books.
  await rowOf(page, 'QV-2142').getByRole('textbox').fill('');
  await open(page, 'QV-2142');
  await page.getByRole('button', { name: 'Verify Manually' }).click();
  // The question comes again although the box is empty, because the agent's reference still
  // counts. This time it's confirmed, and the second receipt is verified.
  await message(page).getByRole('button', { name: 'Verify' }).click();
  await expect(rowOf(page, 'QV-2142')).toBeHidden();
  expect(other.verificationStatus).toBe('VERIFIED');
});

test('a credit that two people match at the same moment is told to have verified two receipts', async ({
  page,
  context,
  sandbox,
}) => {
  const receipt = receiptOf(sandbox, 'QV-2149');
  const { amount, paymentDate, paymentAccountId } = receipt;
  Object.assign(receiptOf(sandbox, 'QV-2142'), { amount, paymentDate, paymentAccountId });
  const other = await context.newPage();
  // Both windows load after the sums were made equal. The new one shares the browser context, and
  // with it the sign-in.
  for (const window of [page, other]) await window.goto('/accounts?tab=receipts');
  const verify = [await holdBack(page, VERIFY_PATH), await holdBack(other, VERIFY_PATH)];
  await open(page, 'QV-2149');
  await open(other, 'QV-2142');
  // Each request must be out before anything is let go. Otherwise the second window could find the
  // first verification beforehand and ask, instead of telling of it afterwards.
  for (const window of [page, other]) {
    const sent = window.waitForRequest(VERIFY_PATH);
    await credit(window).click();
    await sent;
  }
  // The first window finishes completely before the second is let go, so it's the second that
  // hears about QV-2149.
  verify[0]?.();
  await expect(page.getByRole('dialog')).toBeHidden();
  verify[1]?.();
  await expect(message(other)).toContainText(
    'A colleague has just verified the receipt of QV-2149 with the same credit.',
  );
});

const TIE = 'PATCH **/razorpay-statement/payments/*/match';
const UNTIE = 'DELETE **/razorpay-statement/payments/*/match';
const PAYMENTS = 'GET **/razorpay-statement/payments?*';
/**
 * Shared by several roads; as const keeps it a pair of message and button, not a plain list of
 * strings.
 */
const REFUSED = ['Receipt verification failed: Not now', 'OK'] as const;

/** Two payments of the receipt's amount, which can be chosen for it. */
function choicesFor(sandbox: Sandbox, receipt: { amount: number }) {
  const choices = sandbox
    .use(sampleBusiness)
    .gatewayPayments.filter(({ amount, matchedPaymentId }) => amount === receipt.amount && !matchedPaymentId);
  // Changes the sandbox's own payments, so it has to run before the dialog is opened.
  for (const choice of choices) choice.status = 'captured';
  return choices;
}
/**
 * Finds the button by its row and not by its label. Without an id the empty text fits any row.
 */
const payment = (page: Page, id = '') =>
  section(page, 'Razorpay').getByRole('row').filter({ hasText: id }).getByRole('button');

/** The first choice comes to nothing, then another payment is chosen. */
const GATEWAY_ROADS: Record<string, { fates: Fates; steps: Steps<'Match' | 'Sync now'>; isFirstRight?: true }> = {
  'its receipt was refused': { fates: { [VERIFY]: ['refused'] }, steps: [REFUSED, 'Match'] },
  'it was freed only at the second try': {
    fates: { [VERIFY]: ['refused'], [UNTIE]: ['refused'] },
    steps: [REFUSED, ['is still tied to QV-2149, and can verify no other receipt: Not now', 'Try again'], 'Match'],
  },
  'it was left tied': {
    fates: { [VERIFY]: ['refused'], [UNTIE]: ['unsent', 'refused'] },
    steps: [REFUSED, ['the server gave no answer', 'Close'], 'Match', ['Not now', 'Close'], 'Match'],
  },
  'the verification never arrived': { fates: { [VERIFY]: ['unsent'] }, steps: ['Match'] },
  'nobody could tell whether it was tied': {
    fates: { [TIE]: ['lost'], [PAYMENTS]: ['fine', 'fine', 'unsent'] },
    steps: ['Sync now', 'Match'],
  },
  'it has verified the receipt after all': {
    fates: { [VERIFY]: ['lost'], [HISTORY]: ['unsent'], [WAITING]: ['unsent'] },
    steps: ['Match', ['This has already been dealt with.', 'OK']],
    isFirstRight: true,
  },
};

// In 'it was left tied', freeing the first payment is dropped, then refused at the next Match, and
// has no fate left at the last Match, which goes through. Match in these steps means the second
// payment; the first is pressed before the steps begin.
for (const [name, { fates, steps, isFirstRight = false }] of Object.entries(GATEWAY_ROADS)) {
  test(`an online payment is tied to no receipt that another one verifies: ${name}`, async ({
    page,
    sandbox,
    loseAnswer,
  }) => {
    const receipt = receiptOf(sandbox, 'QV-2149');
    const choices = choicesFor(sandbox, receipt);
    const [first, second] = choices;
    await setFates(page, loseAnswer, fates);
    await open(page, 'QV-2149');
    await payment(page, first?.id).click();
    await walk(page, steps, {
      Match: () => payment(page, second?.id).click(),
      'Sync now': () => page.getByRole('button', { name: 'Sync now' }).click(),
    });
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(rowOf(page, 'QV-2149')).toBeHidden();
    const right = isFirstRight ? first : second;
    expect(receipt).toMatchObject({ verificationStatus: 'VERIFIED', referenceNumber: right?.id });
    // The choices were gathered while untied, so this list still holds both. Exactly one may be
    // tied at the end, and it must be the one whose id the receipt carries as its reference.
    expect(choices.filter(({ matchedPaymentId }) => matchedPaymentId)).toEqual([right]);
  });
}

const OTHER_WAYS: Record<string, (page: Page) => Promise<unknown>> = {
  'verified with a bank credit': (page) => credit(page).click(),
  // Reject is a button of the row, so the open dialog has to be closed first.
  rejected: async (page) => {
    await page.getByRole('dialog').getByRole('button', { name: 'Close' }).last().click();
    await rowOf(page, 'QV-2149').getByRole('button', { name: 'Reject' }).click();
    await page.getByPlaceholder('Enter rejection reason...').fill('Paid by somebody else');
    await page.getByRole('button', { name: 'Reject Receipt' }).click();
  },
};

for (const [name, decide] of Object.entries(OTHER_WAYS)) {
  test(`an online payment that verified nothing is free once its receipt is ${name}`, async ({
    page,
    sandbox,
    loseAnswer,
  }) => {
    const receipt = receiptOf(sandbox, 'QV-2149');
    const [first] = choicesFor(sandbox, receipt);
    // The tie goes through but the verification doesn't arrive, which leaves a payment tied to a
    // receipt that is still undecided.
    await setFates(page, loseAnswer, { [VERIFY]: ['unsent'] });
    await open(page, 'QV-2149');
    await payment(page, first?.id).click();
    await expect(page.getByText("Can't reach the server")).toBeVisible();
    expect(first?.matchedPaymentId).toBe(receipt.id);
    // Waits until the page has finished with the failed attempt before the receipt is decided in
    // another way.
    await expect(payment(page, first?.id)).toBeEnabled();
    await decide(page);
    await expect(rowOf(page, 'QV-2149')).toBeHidden();
    // Polled, since the payment may be freed a little after the row disappears.
    await expect.poll(() => first?.matchedPaymentId).toBeNull();
  });
}

test('of two online payments that two people choose for a receipt, the one that verified it stays tied', async ({
  page,
  context,
  sandbox,
}) => {
  const receipt = receiptOf(sandbox, 'QV-2149');
  const [first, second] = choicesFor(sandbox, receipt);
  const other = await context.newPage();
  await other.goto('/accounts?tab=receipts');
  const verify = [await holdBack(page, VERIFY_PATH), await holdBack(other, VERIFY_PATH)];
  await open(page, 'QV-2149');
  await open(other, 'QV-2149');
  await payment(page, first?.id).click();
  // Both ties must be in the sandbox before either verification goes on; they can exist together
  // because they're on different payments.
  await expect.poll(() => first?.matchedPaymentId).toBe(receipt.id);
  await payment(other, second?.id).click();
  await expect.poll(() => second?.matchedPaymentId).toBe(receipt.id);
  verify[0]?.();
  await expect(rowOf(page, 'QV-2149')).toBeHidden();
  verify[1]?.();
  await expect(message(other)).toContainText('This receipt has already been verified.');
  // The late window has to free its own payment and leave the tie of the first alone.
  await expect.poll(() => [first, second].map((choice) => choice?.matchedPaymentId)).toEqual([receipt.id, null]);
  expect(receipt.referenceNumber).toBe(first?.id);
});
