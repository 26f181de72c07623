/*
 * Checks that the first rows of the order list are requested ahead of the scripts, and that the
 * screen uses that answer or, if the request failed, asks again.
 */
import { expect, test } from '../fixtures.ts';

const FIRST_ORDERS = '**/orders?page=1&*';

test('the first rows are asked for once, before the page has its scripts', async ({ page, signIn }) => {
  await signIn('admin');
  let asked = 0;
  const isAsked = new Promise<void>((resolve) => {
    page.on('request', (request) => {
      if (!/\/orders\?page=1/.test(request.url()) || request.method() !== 'GET') return;
      asked++;
      resolve();
    });
  });
  // The scripts wait for the request. If only a script could send it, neither would move and the
  // test would time out.
  await page.route('**/assets/*.js', async (route) => {
    await isAsked;
    await route.continue();
  });
  await page.goto('/orders');
  await expect(page.getByRole('row').nth(1)).toBeVisible();
  // A second request would come from the screen once its scripts run, so counting waits until the
  // network is quiet.
  await page.waitForLoadState('networkidle');
  expect(asked).toBe(1);
});

test('a first request that fails is sent once more by the screen', async ({ page, signIn }) => {
  await signIn('admin');
  await page.route(FIRST_ORDERS, (route) => route.abort(), { times: 1 });
  await page.goto('/orders');
  await expect(page.getByRole('row').nth(1)).toBeVisible();
});
