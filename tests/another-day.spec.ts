/*
 * Tests pages that stay open past midnight: dates nobody chose move on to the new day, while
 * chosen dates and begun work stay. The clock is fixed to an evening before the page is opened,
 * then set to a later morning, mostly followed by mouse movements that let the page notice. Forms,
 * a campaign month, a retried payment, the dashboard and the usage page are taken through this in
 * turn.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from './fixtures.ts';

/**
 * The two moments lie on either side of a month's end, both in UTC and in Indian time, so the day
 * and the month change together.
 */
const EVENING = '2027-01-31T14:00:00Z';
const NEXT_MORNING = '2027-02-01T04:00:00Z';

/** Somebody sits down before a page that was left open. */
async function comeBack(page: Page, at: string) {
  // A fixed time changes what the page reads as now but raises no event. The movements after it
  // are what a page can react to.
  await page.clock.setFixedTime(at);
  await page.mouse.move(400, 20);
  await page.mouse.move(420, 20);
}

// Each entry becomes a test of its own. The value of close is either the Escape key or the name of
// a button, and other is a field that can be left empty.
for (const { address, opener, day, other, close } of [
  { address: '/billing', opener: 'Create Estimate', day: 'Estimate Date', other: 'City', close: 'Cancel' },
  { address: '/orders', opener: 'Add Payment', day: 'Payment Date', other: 'Notes', close: 'Escape' },
  {
    address: '/paper-inventory',
    opener: 'New Purchase Order',
    day: 'Bill Date',
    other: 'Invoice Number',
    close: 'Escape',
  },
]) {
  test(`${day}: what is begun in the morning isn't of the evening before`, async ({ page, signIn }) => {
    await page.clock.setFixedTime(EVENING);
    await signIn('owner');
    await page.goto(address);
    if (address === '/billing') await page.getByRole('tab', { name: 'Estimates' }).click();
    const open = () => page.getByRole('button', { name: opener }).first().click();
    const date = page.getByRole('textbox', { name: day });
    await open();
    await expect(date).toHaveValue('31/01/2027');
    // The click puts the cursor into the field without any text, so the form doesn't count as
    // begun and its date may move on.
    await page.getByLabel(other).click();
    await comeBack(page, NEXT_MORNING);
    await expect(date).toHaveValue('01/02/2027');

    // Nobody has typed anything yet, and is asked nothing.
    if (close === 'Escape') await page.keyboard.press(close);
    else await page.getByRole('button', { name: close }).click();
    await expect(date).toBeHidden();

    await open();
    // One word makes the form begun: its date stays at 1 February although the clock says the 2nd.
    // Once the word is taken out, the date follows again.
    await page.getByLabel(other).fill('Begun');
    await comeBack(page, '2027-02-02T04:00:00Z');
    await expect(date).toHaveValue('01/02/2027');
    await page.getByLabel(other).fill('');
    await expect(date).toHaveValue('02/02/2027');
  });
}

test('a payment begins with today whenever it is opened, unless a date was chosen', async ({ page, signIn }) => {
  await page.clock.setFixedTime(EVENING);
  await signIn('owner');
  await page.goto('/orders');
  const open = () => page.getByRole('button', { name: 'Add Payment' }).first().click();
  const date = page.getByRole('textbox', { name: 'Payment Date' });
  const amount = page.getByRole('textbox', { name: 'Amount' });
  await open();
  await amount.fill('500');
  await page.keyboard.press('Escape');
  await comeBack(page, NEXT_MORNING);
  await open();
  // The amount outlives closing the dialog, yet the date that came by itself moves from 31 January
  // to 1 February.
  await expect(amount).toHaveValue('500');
  await expect(date).toHaveValue('01/02/2027');
  await date.fill('30/01/2027');
  await page.keyboard.press('Escape');
  await comeBack(page, '2027-02-02T04:00:00Z');
  await open();
  // The 30th was typed, so neither closing nor the next day replaces it.
  await expect(date).toHaveValue('30/01/2027');
});

test("an order that was left open overnight is of the new month's campaign", async ({ page, signIn }) => {
  await page.clock.setFixedTime(EVENING);
  await signIn('sales-agent');
  await page.goto('/orders/create');
  // The focus shows that the form was ready in the evening. Moving the clock earlier could let it
  // start with the new month already.
  await expect(page.getByLabel('Party Name')).toBeFocused();
  await page.clock.setFixedTime(NEXT_MORNING);
  const source = page.getByLabel('Source');
  await source.selectOption('FB Ad');
  await expect(page.getByLabel('Month')).toHaveValue('2');
  // What was chosen stays, also while another source is looked at.
  await page.getByLabel('Month').selectOption('Jan');
  await source.selectOption('Walk In');
  await source.selectOption('FB Ad');
  await expect(page.getByLabel('Month')).toHaveValue('1');
  // Taken back, it is no unsaved work.
  await source.selectOption('');
  await page.getByRole('link', { name: 'Tasks' }).click();
  await expect(page).toHaveURL('/tasks');
});

test("a payment that is tried again in the morning keeps the evening's date, and is made once", async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2149');
  await page.clock.setFixedTime(EVENING);
  await signIn('owner');
  await page.goto('/orders');
  await page.getByRole('row').filter({ hasText: 'QV-2149' }).getByRole('button', { name: 'Add Payment' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Amount').fill('500');
  await dialog.getByLabel('Payment Method').selectOption('Cash');
  // Reading the payments fails as well, so the page can't find out whether the first try was
  // stored and has to ask the user to try again.
  await page.route('**/payments', (route) => (route.request().method() === 'GET' ? route.abort() : loseAnswer(route)));
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await page.unroute('**/payments');
  await comeBack(page, NEXT_MORNING);
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await expect(dialog).toBeHidden();
  // The list must hold exactly one payment of 500. A second entry, or one dated 1 February, would
  // fail the comparison.
  expect(order?.payments.filter(({ amount }) => amount === 500)).toMatchObject([{ paymentDate: '2027-01-31' }]);
});

test('the dashboard of the next morning is read anew, with the chosen months', async ({ page, signIn }) => {
  await page.clock.setFixedTime(EVENING);
  await signIn('owner');
  await page.goto('/dashboard');
  const month = page.getByLabel('Month of the leaderboard');
  await month.selectOption('2026-12');
  // The evening's figures must be there before requests are refused, since the message speaks of
  // earlier ones still being shown.
  await expect(page.getByRole('region', { name: 'Sales Leaderboard' })).not.toContainText('Loading');

  const refuse = { status: 500, json: {}, headers: { 'Access-Control-Allow-Origin': '*' } };
  await page.route('**/dashboard/**', (route) => route.fulfill(refuse));
  await comeBack(page, NEXT_MORNING);
  const failure = page.getByRole('alert').filter({ hasText: "Couldn't reload today's figures" });
  await expect(failure).toContainText('these are the earlier ones');
  await page.unroute('**/dashboard/**');
  // The three waits are set up before the click. The last one includes the month, so the new try
  // has to ask for the chosen December and not for the current month.
  const asked = ['summary', 'customer-birthdays', 'agent-leaderboard?month=2026-12'].map((path) =>
    page.waitForRequest(`**/dashboard/${path}`),
  );
  await failure.getByRole('button', { name: 'Try again' }).click();
  await Promise.all(asked);
  await expect(failure).toBeHidden();
  await expect(month).toHaveValue('2026-12');
});

test("the phones' usage goes on to today, unless another day was chosen", async ({ page, signIn }) => {
  await page.clock.setFixedTime(EVENING);
  await signIn('admin');
  await page.goto('/app-usage');
  const day = page.getByRole('textbox', { name: 'Day' });
  await expect(day).toHaveValue('31/01/2027');
  await comeBack(page, NEXT_MORNING);
  await expect(day).toHaveValue('01/02/2027');
  // The arrow goes one day back, to 31 January, and counts as choosing a day. That is why the next
  // morning leaves it alone.
  await day.press('ArrowDown');
  await expect(day).toHaveValue('31/01/2027');
  await comeBack(page, '2027-02-02T04:00:00Z');
  await expect(day).toHaveValue('31/01/2027');
  // Two steps forward lead from 31 January over the 1st to 2 February, the new today.
  await day.press('ArrowUp');
  await day.press('ArrowUp');
  await expect(day).toHaveValue('02/02/2027');
});
