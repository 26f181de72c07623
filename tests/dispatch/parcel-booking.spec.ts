/*
 * Drives the parcel booking page as a sales agent and compares what the page tells with what the
 * sandbox has stored. Before each test comes the sign-in and the opening of the page; most tests
 * then fill in the same sample through one helper and send it. Routes stand between page and
 * sandbox to delay, refuse or lose answers. The orders are taken from the sandbox before the
 * booking, and since the same array grows with each one, its length tells afterwards how many
 * parcels were really made.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * The exact label keeps a field apart from others whose labels merely contain the same words.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const book = (page: Page) => page.getByRole('button', { name: 'Book Parcel' });
const message = (page: Page) => page.getByRole('alertdialog');

/** A sample for an old customer, who has paid the courier. */
async function fillIn(page: Page): Promise<void> {
  await field(page, 'Full Name *').fill('sharma');
  // The option fills in the stored customer, so the name field then holds "Sharma Sweets" and no
  // longer the typed "sharma"; later expectations rely on that.
  await page.getByRole('option', { name: '9820012345 • 4, Station Road • Mumbai' }).click();
  await field(page, 'Product').fill('kit');
  // Enter goes to the product field, which still has the focus after the fill.
  await page.keyboard.press('Enter');
  await field(page, 'Courier Charge (₹)').fill('1250.50');
  await page.getByRole('button', { name: 'Prepaid' }).click();
}

test.beforeEach(async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/parcel-booking');
});

test('a sample is booked once, however often it is sent, and accounts finds what was prepaid', async ({
  page,
  sandbox,
}) => {
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  await fillIn(page);
  await expect(field(page, 'Payment Account')).toHaveValue('account-cash');
  // The account field isn't touched here, yet the stored payment names account-bank: choosing UPI
  // moves it away from account-cash.
  await field(page, 'Payment Method').selectOption('UPI');
  await expect(page.getByText('A payment receipt for ₹1,250.5 will be created')).toBeVisible();
  // The order's answer is held until letGo, so that the second click and the Enter fall into the
  // time when the first request is still open.
  const letGo = await holdBack(page, '**/orders');
  await book(page).dblclick();
  await page.keyboard.press('Enter');
  letGo();
  await expect(message(page)).toContainText('Parcel booked. It will now go through Accounts approval and Dispatch');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(field(page, 'Full Name *')).toHaveValue('');
  await expect(page.getByRole('row', { name: 'Sharma Sweets' })).toContainText('₹1,250.50 (PREPAID)');
  expect(orders).toHaveLength(count + 1);
  // The newest order stands first, which is why index 0 is the one just booked.
  expect(orders[0]).toMatchObject({
    customerId: 'customer-1',
    isParcelBooking: true,
    status: 'PENDING_APPROVAL',
    payments: [{ amount: 1250.5, method: 'UPI', paymentAccountId: 'account-bank' }],
  });
});

test('a refused receipt is told, and the parcel that stands can not be booked again by mistake', async ({
  page,
  sandbox,
}) => {
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  // Only the receipt is refused. The order itself reaches the sandbox, so a parcel stands without
  // its payment.
  await page.route('**/orders/*/payments', (route) =>
    route.fulfill({ status: 409, json: { message: 'This account is closed.' } }),
  );
  await fillIn(page);
  await book(page).click();
  await expect(message(page)).toContainText("the payment of ₹1,250.50 for the courier wasn't recorded");
  await expect(message(page)).toContainText('This account is closed.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(field(page, 'Full Name *')).toHaveValue('');
  // The form was emptied after the booking, so this click ends at the check for a name, and the
  // count stays at one more than before.
  await book(page).click();
  await expect(message(page)).toContainText('Customer name is required');
  expect(orders).toHaveLength(count + 1);
});

test('without an answer nothing is booked twice, and no charge is paid twice', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  // The sandbox records the payment, but the page never hears of it. This route stays in force for
  // the second booking too.
  await page.route('**/orders/*/payments', loseAnswer);
  await fillIn(page);
  await book(page).click();
  // The order tells that the payment is there.
  await expect(message(page)).toHaveText(/same as a regular order\.\s*OK$/);
  await message(page).getByRole('button', { name: 'OK' }).click();

  await fillIn(page);
  // This pattern ends at the path and so takes the booking itself; the next one takes the reading
  // of the list, which carries a query. With both cut off the page can't find out whether the
  // parcel was saved.
  await page.route('**/orders', loseAnswer);
  await page.route('**/orders?*', (route) => route.abort());
  await book(page).click();
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(field(page, 'Full Name *')).toHaveValue('Sharma Sweets');
  // As soon as the list can tell, the parcel is found there, and its payment recorded.
  await page.unroute('**/orders?*');
  // Bookings still lose their answers here; only the list is readable again. The total of two new
  // orders shows that this click made no third one.
  await book(page).click();
  await expect(message(page)).toHaveText(/same as a regular order\.\s*OK$/);
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(page.getByRole('row', { name: 'Sharma Sweets' })).toHaveCount(2);
  expect(orders).toHaveLength(count + 2);
  expect(orders[0]?.payments).toHaveLength(1);
});

test('a refused parcel stays as it was typed', async ({ page }) => {
  await page.route('**/orders', (route) => route.fulfill({ status: 400, json: { message: 'No more gifts.' } }));
  await fillIn(page);
  await book(page).click();
  await expect(message(page)).toContainText('No more gifts.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(field(page, 'Full Name *')).toHaveValue('Sharma Sweets');
  await expect(field(page, 'Courier Charge (₹)')).toHaveValue('1250.50');
});

test('a list of parcels that fails to load does not pass for an empty one', async ({ page }) => {
  await page.route('**/orders?*', (route) => route.fulfill({ status: 503, json: {} }));
  // The list was already read when the page opened, so the route has an effect only after a
  // reload.
  await page.reload();
  await expect(page.getByText("Couldn't load the booked parcels.")).toBeVisible();
  await expect(page.getByText('No parcels booked yet.')).toBeHidden();
  await page.unroute('**/orders?*');
  await page.getByRole('main').getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('row', { name: 'QV-2090' })).toContainText('₹80.00 (COD)');
});
