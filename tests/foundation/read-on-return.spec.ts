/*
 * Checks that a list which couldn't be read appears by itself once reading works again, with
 * nobody pressing "Retry". One test answers the service's requests with 502 while the browser
 * stays online, the other takes the browser offline.
 */
import { expect, test } from '../fixtures.ts';

test('what met a gateway without its service is read anew once that answers, though the device was never offline', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  const asked: string[] = [];
  const service = /^http:\/\/127\.0\.0\.1/;
  await page.route(service, (route) => {
    asked.push(new URL(route.request().url()).pathname);
    // Without this header a page of another origin would see a failed request and not the status
    // 502.
    return route.fulfill({ status: 502, headers: { 'Access-Control-Allow-Origin': '*' } });
  });
  await page.goto('/orders');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();

  // Meanwhile only something small is asked for, again and again.
  asked.length = 0;
  // The record was emptied once "Retry" was in sight, so two or more entries mean repeated asking
  // since then.
  await expect.poll(() => asked.filter((path) => path === '/notifications/unread-count').length).toBeGreaterThan(1);
  expect(asked).not.toContain('/orders');

  await page.unroute(service);
  await expect(page.getByText('QV-2142').first()).toBeVisible({ timeout: 20_000 });
  await expect(retry).toBeHidden();
});

test('out of the lift, a list is there without a press', async ({ page, context, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  // The first load has to be over, so that it's the search that meets the lost connection.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await page.getByRole('searchbox').first().fill('QV-2142');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();
  await context.setOffline(false);
  await expect(retry).toBeHidden();
});
