/*
 * Checks the gateway's payments in accounts: how searches turn into requests, how a failed sync
 * shows, and what stands there without a configured gateway. Outcomes are read from the page,
 * except for the searches, which are recorded from the requests that it sends.
 */
import { sampleGatewayStatus } from '#sandbox/accounts/gateway-statement.ts';
import { expect, test } from '../fixtures.ts';

test.beforeEach(({ signIn }) => signIn('accounts'));

test('a search asks the gateway once, and an emptied one at once', async ({ page }) => {
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    // Exactly this path and GET alone, so that a sync stays out of the list. Without a search
    // parameter, get gives null.
    if (pathname === '/razorpay-statement/payments' && request.method() === 'GET')
      asked.push(searchParams.get('search'));
  });
  await page.goto('/accounts?tab=razorpay_payments');
  await expect(page.getByText(/payments shown/)).toBeVisible();
  const search = page.getByPlaceholder('Search phone, email or pay_ ID...');
  await search.pressSequentially('zz');
  await expect(page.getByText('No matching Razorpay payments.')).toBeVisible();
  await search.fill('');
  await expect(page.getByText(/payments shown/)).toBeVisible();
  // Two letters make a single request: zz is asked for but z isn't, and the emptied box asks
  // without the parameter.
  expect(asked).toEqual([null, 'zz', null]);
});

test('a failed sync says why and leaves the payments', async ({ page }) => {
  await page.route('**/razorpay-statement/sync', (route) => route.fulfill({ status: 502, json: {} }), { times: 1 });
  await page.goto('/accounts?tab=razorpay_payments');
  await page.getByRole('button', { name: 'Sync now' }).click();
  await expect(page.getByRole('main').getByText('Server error 502')).toBeVisible();
  await expect(page.getByText(/payments shown/)).toBeVisible();
  // The route is used up, so this sync goes through and has to clear the error.
  await page.getByRole('button', { name: 'Sync now' }).click();
  await expect(page.getByRole('main').getByText('Server error 502')).toBeHidden();
});

test('a service without the gateway’s keys says so', async ({ page, sandbox }) => {
  // Changed before the page is opened, so that its first look finds it.
  sandbox.use(sampleGatewayStatus).configured = false;
  await page.goto('/accounts?tab=razorpay_payments');
  await expect(page.getByText('Razorpay not connected')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Sync now' })).toBeHidden();
});
