/*
 * Tests how bank debits are explained, checked and verified in accounts. A debit gets a vendor or
 * expense, a month and a note in its own row; then it is marked as checked, and the owner's
 * verification moves it to the history. The vendor and the note are saved when their box is left,
 * so much here is about order: what a button pressed right after typing waits for, and what
 * becomes of it when the saving is refused, unanswered or overtaken by a colleague. Results are
 * read from the page, the requests or the sandbox.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';

const DESK = '/accounts?tab=payment_verification';

const rent = (page: Page) => page.getByRole('row', { name: /SHOP RENT/ });

test('a debit is explained and checked, and counts in the month that it was for', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto(DESK);
  const row = rent(page);
  // Shut as long as the debit has no vendor or expense.
  await expect(row.getByRole('button', { name: 'Checked' })).toBeDisabled();
  await row.getByLabel('Vendor / Expense').fill(' rENT ');
  await row.getByLabel('Expense Month').fill('02/2024');
  await row.getByLabel('Note').fill('Shop');
  // Case and outer blanks don't matter when a name is looked up, and the box takes on the listed
  // spelling: ' rENT ' becomes Rent.
  await expect(row.getByLabel('Vendor / Expense')).toHaveValue('Rent');
  // Goes after the note, which is saved by leaving its box.
  await row.getByRole('button', { name: 'Checked' }).click();
  await expect(row).toContainText(/Rent\s*February 2024\s*Shop\s*Joseph Dsouza/);

  await page.getByRole('tab', { name: 'Expense Tracker' }).click();
  await page.getByLabel('Month', { exact: true }).fill('02/2024');
  // The debit counts in full for the month that was typed, both as accrued and as paid.
  await expect(page.getByText('Accrued ₹45,000.00 · Paid ₹45,000.00').first()).toBeVisible();
});

test('what the owner verifies moves to the history, where it is found by its vendor', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto(DESK);
  const plates = page.getByRole('row', { name: /OM OFFSET/ });
  const cutting = page.getByRole('row', { name: /BALAJI/ });
  await plates.getByRole('button', { name: 'Verify' }).click();
  await expect(plates).toBeHidden();

  await page.getByRole('tab', { name: 'Payment History' }).click();
  // Two names stand behind the note: who checked the debit, then who verified it.
  await expect(plates).toContainText(/New plates\s*Joseph Dsouza\s*Ivander/);
  await page.getByLabel('Vendor', { exact: true }).selectOption('Balaji Cutting');
  await expect(cutting).toBeVisible();
  await expect(plates).toBeHidden();
  // Added to the vendor that is still chosen. Both filters have to fit, so nothing is left until
  // Clear lifts them.
  await page.getByLabel('Expense category').selectOption('Rent');
  await expect(page.getByText('No rechecked entries yet.')).toBeVisible();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(plates).toBeVisible();
});

test('Enter takes the first name that fits what is typed, and none where a whole name stands', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  await page.goto(DESK);
  const payee = rent(page).getByLabel('Vendor / Expense');
  await payee.pressSequentially('elec');
  // An array asks for exactly this one option, so the list must have narrowed.
  await expect(page.getByRole('option')).toHaveText(['Electricity']);
  await payee.press('Enter');
  await expect(payee).toHaveValue('Electricity');
  // Its list opens whole again.
  await payee.click();
  await expect(page.getByRole('option')).not.toHaveCount(1);
  // With a whole name in the box, Enter mustn't swap it for the first option of the list that has
  // just opened.
  await payee.press('Enter');
  await payee.press('Tab');
  await expect(rent(page).getByRole('button', { name: 'Checked' })).toBeEnabled();
  await expect(payee).toHaveValue('Electricity');
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('who types on after a new vendor is asked about it later', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto(DESK);
  const row = rent(page);
  await row.getByLabel('Vendor / Expense').fill('Mehta Properties');
  // Between two boxes lies a moment, and then the blank would press a button of the question.
  await row.getByLabel('Note').pressSequentially('for the shop', { delay: 100 });
  await expect(row.getByLabel('Note')).toHaveValue('for the shop');
  const question = page.getByRole('alertdialog');
  // The question has waited until the note was written, so none of the typing went to it.
  await expect(question).toContainText('"Mehta Properties" is not in the vendor/expense list yet.');
  await question.getByRole('button', { name: 'OK' }).click();
  await row.getByRole('button', { name: 'Checked' }).click();
  await expect(row).toContainText(/Mehta Properties.*for the shop/);
});

test('a refused note stays in its box, and what was pressed after it isn’t sent', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto(DESK);
  const row = page.getByRole('row', { name: /NATIONAL PAPER/ });
  const sent: string[] = [];
  // Lets the test decide when the first answer comes: after Checked was pressed, so that the
  // refusal finds that press waiting.
  const { promise: isPressed, resolve: press } = Promise.withResolvers<void>();
  await page.route('**/accounts/payment-verification/*/*', async (route) => {
    // The last part of the address names the action, such as note.
    sent.push(route.request().url().split('/').at(-1) ?? '');
    // The first request alone is held and refused; later ones go on to whatever handles them next.
    if (sent.length > 1) return route.fallback();
    await isPressed;
    await route.fulfill({ status: 409, json: { message: 'Too late.' } });
  });
  await row.getByLabel('Note').fill('Paper for January');
  await row.getByRole('button', { name: 'Checked' }).click();
  press();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Too late.');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(row.getByLabel('Note')).toHaveValue('Paper for January');
  await row.getByLabel('Note').focus();
  await row.getByLabel('Note').blur();
  // Leaving the box again sends the refused text once more, though nobody has changed it. Two
  // notes with nothing between or after them show that the check was dropped.
  await expect.poll(() => sent).toEqual(['note', 'note']);
});

test('a half-typed note isn’t reloaded away unasked, and one that is just being saved keeps nobody', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('accounts');
  await page.goto(DESK);
  const note = rent(page).getByLabel('Note');
  await note.fill('Shop in Fort');
  // Waiting starts before the reload, because the question appears while it runs.
  const asked = page.waitForEvent('dialog');
  page.on('dialog', (dialog) => dialog.dismiss());
  // Dismissing the question keeps the page, so the reload can't finish. The time limit ends it,
  // and the error is expected.
  await page.reload({ timeout: 2000 }).catch(() => {});
  expect((await asked).type()).toBe('beforeunload');
  await expect(note).toHaveValue('Shop in Fort');

  // The press on the link saves it.
  await page.getByRole('link', { name: 'Orders' }).first().click();
  await expect(page).toHaveURL('/orders');
  // The page has moved on, so the sandbox has to tell whether the note arrived.
  const line = sandbox.use(sampleBusiness).bankLines.find(({ description }) => /SHOP RENT/.test(description));
  expect(line).toMatchObject({ explanation: { note: 'Shop in Fort' } });
});

test("a colleague's note isn't replaced unasked, and nobody is asked about an own one", async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('accounts');
  await page.goto(DESK);
  const note = rent(page).getByLabel('Note');
  const question = page.getByRole('alertdialog', { name: 'Changed meanwhile' });
  // The page must have loaded the empty note before the colleague writes one, or nothing would
  // have changed meanwhile.
  await expect(note).toHaveValue('');
  const line = sandbox.use(sampleBusiness).bankLines.find(({ description }) => /SHOP RENT/.test(description));
  const type = async (text: string) => {
    // Puts the page's clock a minute ahead of the real one before the typing, so what it has
    // loaded looks that much older to it.
    await page.clock.setFixedTime(Date.now() + 60_000);
    await note.fill(text);
    await note.blur();
  };
  Object.assign(line ?? {}, { explanation: { month: null, note: 'Deposit', checked: null, verified: null } });
  await type('Shop');
  await expect(question).toContainText(/Somebody has set the note of .*₹45,000.00 to Deposit since you saw it\./);
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Cancel drops the own text and brings the colleague's note into the box.
  await expect(note).toHaveValue('Deposit');

  // Deposit has been seen by now, so replacing it needs no question.
  await type('Deposit for the shop');
  await expect.poll(() => line?.explanation?.note).toBe('Deposit for the shop');
  // An emptied box is saved as an empty note, not passed over as nothing typed.
  await type('');
  await expect.poll(() => line?.explanation?.note).toBe('');
  await expect(question).toBeHidden();
});

test('a note and a check whose answers got lost are found, and nothing reads like a failure', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('accounts');
  await page.goto(DESK);
  const row = page.getByRole('row', { name: /NATIONAL PAPER/ });
  // Stays for the whole test and so takes the answers of the note and of the check alike.
  await page.route('**/accounts/payment-verification/*/*', loseAnswer);
  await row.getByLabel('Note').fill('Paper for January');
  await row.getByRole('button', { name: 'Checked' }).click();
  // Undo shows that the page takes the debit as checked, though no answer said so.
  await expect(row.getByRole('button', { name: 'Undo' })).toBeVisible();
  await expect(row).toContainText('Paper for January');
  await expect(page.getByText("Can't reach the server")).toBeHidden();
});

test('a vendor that was refused holds the debit back, which isn’t verified with the stored one', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('owner');
  await page.goto(DESK);
  const row = page.getByRole('row', { name: /NATIONAL PAPER/ });
  const message = page.getByRole('alertdialog');
  const sent: string[] = [];
  await page.route('**/accounts/payment-verification/*/*', (route) => {
    const action = route.request().url().split('/').at(-1) ?? '';
    sent.push(action);
    // The list already holds the request at hand. The vendor is refused as request 1 and 3 and let
    // through as request 4, since 4 < 4 is false.
    return action === 'vendor-expense' && sent.length < 4
      ? route.fulfill({ status: 409, json: { message: 'Not now.' } })
      : route.fallback();
  });
  await row.getByLabel('Vendor / Expense').fill('Om Offset');
  await row.getByLabel('Note').fill('Plates');
  await expect(message).toContainText('Not now.');
  await message.getByRole('button', { name: 'OK' }).click();
  await row.getByRole('button', { name: 'Check & Verify' }).click();
  await expect(message).toContainText('Not now.');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(row.getByLabel('Vendor / Expense')).toHaveValue('Om Offset');
  // The second vendor-expense comes from Check & Verify, which sends the refused name again first
  // and stops when that fails. Nothing else was sent, so the debit wasn't verified with its stored
  // vendor.
  expect(sent).toEqual(['vendor-expense', 'note', 'vendor-expense']);

  await row.getByRole('button', { name: 'Check & Verify' }).click();
  await expect(row).toBeHidden();
  const line = sandbox.use(sampleBusiness).bankLines.find(({ description }) => /NATIONAL PAPER/.test(description));
  // The empty object accepts any object in verified, but not null.
  expect(line).toMatchObject({ matchedVendorId: 'vendor-1', explanation: { note: 'Plates', verified: {} } });
});

test('an unknown name becomes a vendor only after a question, also where the answer got lost', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('accounts');
  await page.route('**/vendors', loseAnswer);
  await page.goto(DESK);
  const payee = rent(page).getByLabel('Vendor / Expense');
  const question = page.getByRole('alertdialog');
  // Cancel has to come first: after OK the name is a known one, and there would be no question to
  // cancel.
  for (const answer of ['Cancel', 'OK']) {
    // Blanks are tidied before the question is put: the three in the middle become one, and the
    // last goes.
    await payee.fill('Mehta   Estates ');
    await payee.blur();
    await expect(question).toContainText('"Mehta Estates" is not in the vendor/expense list yet.');
    await question.getByRole('button', { name: answer }).click();
    await expect(payee).toHaveValue(answer === 'OK' ? 'Mehta Estates' : '');
  }
  await expect(rent(page).getByRole('button', { name: 'Checked' })).toBeEnabled();
  // One vendor in spite of the lost answer, so the name wasn't added twice.
  expect(sandbox.use(sampleBusiness).vendors.filter(({ name }) => name === 'Mehta Estates')).toHaveLength(1);
});

test('of many verified at once the refused ones stay, and one message counts them', async ({
  page,
  signIn,
  sandbox,
}) => {
  const { bankLines } = sandbox.use(sampleBusiness);
  const sample = bankLines.find(({ matchedVendorId }) => matchedVendorId === 'vendor-4');
  if (!sample) throw new Error('The sample is gone.');
  // 55 debits with the ids more-0 to more-54, five more than a page of 50 takes.
  const more = Array.from({ length: 55 }, (_, index) => ({
    ...sample,
    id: `more-${index}`,
    description: `No. ${index}.`,
  }));
  // Goes into the sandbox's own list before the page is opened.
  bankLines.push(...more);
  await signIn('owner');
  await page.goto(DESK);
  // Small letters find the descriptions No. 0. to No. 54. as well, as the search ignores case.
  await page.getByRole('searchbox', { name: 'Search payments' }).fill('no. ');
  await expect(page.getByText(/^55 of \d+ entries$/)).toBeVisible();
  await page.getByRole('button', { name: 'Next' }).click();
  await expect(page.getByText('Showing 51–55 of 55')).toBeVisible();
  await page.getByLabel('Select this page').check();
  await expect(page.getByText('5 selected')).toBeVisible();

  // Refuses more-50 and more-51, two of the five on the second page. The slash ends the id, so
  // more-5 isn't meant.
  await page.route(/more-5[01]\/recheck$/, (route) => route.fulfill({ status: 409, json: {} }));
  await page.getByRole('button', { name: 'Bulk Verify' }).click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Verify 5 entries as Ivander and move them to Payment History?');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(message).toContainText('2 of 5 entries could not be verified.');
  await message.getByRole('button', { name: 'OK' }).click();
  // Three of the five have left: 55 − 3 = 52, so the second page still holds two.
  await expect(page.getByText('Showing 51–52 of 52')).toBeVisible();
  // The refused ones stay in the list but are no longer selected.
  await expect(page.getByText(/selected$/)).toBeHidden();
});
