import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const send = (page: Page) => page.getByRole('button', { name: 'Create Order' });

/** An order that lacks nothing. */
async function fillIn(page: Page): Promise<void> {
  await field(page, 'Phone').fill('9820012345');
  await expect(field(page, 'Party Name *')).toHaveValue('Sharma Sweets');
  await field(page, 'Design by *').selectOption('Customer');
  await field(page, 'Source *').selectOption('Walk In');
  await field(page, 'Product Category').fill('letter');
  await page.keyboard.press('Enter');
  await field(page, 'Qty').fill('1000');
  await field(page, 'Amount').fill('2500');
}

async function signInAs(page: Page, name: string): Promise<void> {
  await page.getByLabel('Email').fill(`${name}@quenvale.test`);
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.getByRole('button', { name: 'Sign in', exact: true }).click();
}

test('a page never sends as somebody who signs in beside it', async ({ page, signIn, sandbox, context }) => {
  await signIn('sales-agent');
  const idle = await context.newPage();
  await idle.goto('/orders');
  await page.goto('/orders/create');
  await fillIn(page);
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;

  const other = await context.newPage();
  await other.goto('/dashboard');
  await other.getByRole('button', { name: 'Sign out' }).click();
  // Nobody finds the last person's records on a page that is left open.
  await expect(idle).toHaveURL('/login');
  await signInAs(other, 'admin');
  await expect(other).toHaveURL('/dashboard');

  // Where nothing is typed, the page becomes hers.
  await expect(idle.getByTitle('Asha Menon')).toBeVisible();

  const banner = page.getByRole('alert');
  await expect(banner).toContainText("Asha Menon is signed in now. This page is Ritu Sharma's and sends nothing more.");
  const sent: string[] = [];
  page.on('request', (request) => sent.push(request.url()));
  await send(page).click();
  await expect(page.getByRole('alertdialog')).toContainText('Nothing was sent: Asha Menon is signed in now');
  await page.getByRole('button', { name: 'OK' }).click();
  expect(sent).toEqual([]);

  await banner.getByRole('button', { name: 'Sign in again' }).click();
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.keyboard.press('Enter');
  await expect(banner).toBeHidden();
  await send(page).click();
  await expect(page).toHaveURL('/orders');
  expect(orders).toHaveLength(count + 1);
  await expect(other.getByTitle('Ritu Sharma')).toBeVisible();
});

test('an order outlives its session', async ({ page, signIn, context }) => {
  await signIn('sales-agent');
  const answerPoll = await holdBack(page, '**/dialer/live');
  const isPolled = page.waitForRequest('**/dialer/live');
  await page.goto('/orders/create');
  await fillIn(page);
  await isPolled;
  let isExpired = true;
  await page.route(
    ({ hostname }) => hostname === '127.0.0.1',
    (route) => (isExpired ? route.fulfill({ status: 401, headers: ANY_ORIGIN, json: {} }) : route.fallback()),
  );

  // A look-up beside the form hears of it first.
  await field(page, 'Phone').fill('9820012346');
  const banner = page.getByRole('alert');
  await expect(banner).toContainText("You're signed out.");
  // What was asked for before tells nothing of now.
  const polled = page.waitForResponse('**/dialer/live');
  answerPoll();
  await polled;
  await field(page, 'Phone').fill('9820012345');
  await expect(banner).toBeVisible();
  await send(page).click();
  await expect(page.getByRole('alertdialog')).toContainText("You're signed out. Sign in again");
  await page.getByRole('button', { name: 'OK' }).click();

  const other = await context.newPage();
  await other.goto('/login');
  await signInAs(other, 'sales-agent');
  await expect(other).toHaveURL('/dashboard');
  isExpired = false;
  await send(page).click();
  await expect(page).toHaveURL('/orders');
  await expect(banner).toBeHidden();
});

test('a page whose loads are refused tells who is signed out, and reads them anew after the sign-in', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  await page.goto('/get-app');
  await page.evaluate(() => localStorage.setItem('quenvale_token', 'an.ended.session'));
  await page.goto('/billing');
  await page.getByRole('button', { name: 'Sign in again' }).click();
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('row').nth(1)).toBeVisible();
  await expect(page.getByText("Couldn't load")).toHaveCount(0);
});

test('over an open dialog the keyboard leads to the sign-in, and the password goes where nobody reads it', async ({
  page,
  signIn,
}) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  await page.getByRole('button', { name: 'Add Lead' }).click();
  const dialog = page.getByRole('dialog', { name: 'Add new lead' });
  await dialog.getByLabel('Name *', { exact: true }).fill('Meera Boards');
  await dialog.getByLabel('Phone *').fill('9811122233');
  let isExpired = true;
  await page.route(
    ({ hostname }) => hostname === '127.0.0.1',
    (route) => (isExpired ? route.fulfill({ status: 401, headers: ANY_ORIGIN, json: {} }) : route.fallback()),
  );
  await page.keyboard.press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText("You're signed out. Sign in again");
  await page.getByRole('button', { name: 'OK' }).press('Enter');

  await expect(dialog.getByLabel('Phone *')).toBeFocused();
  const signInAgain = page.getByRole('button', { name: 'Sign in again' });
  await dialog.getByRole('button', { name: 'Add lead' }).focus();
  await page.keyboard.press('Tab');
  await expect(signInAgain).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(dialog.getByRole('button', { name: 'Close' })).toBeFocused();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Password', { exact: true })).toBeFocused();
  await page.keyboard.type('quenvale');
  isExpired = false;
  await page.keyboard.press('Enter');
  await expect(signInAgain).toBeHidden();
  await dialog.getByRole('button', { name: 'Add lead' }).click();
  await expect(page.getByText('Meera Boards')).toBeVisible();
});
