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
    return route.fulfill({ status: 502, headers: { 'Access-Control-Allow-Origin': '*' } });
  });
  await page.goto('/orders');
  const retry = page.getByRole('button', { name: 'Retry' });
  await expect(retry).toBeVisible();

  // Meanwhile only something small is asked for, again and again.
  asked.length = 0;
  await expect.poll(() => asked.filter((path) => path === '/notifications/unread-count').length).toBeGreaterThan(1);
  expect(asked).not.toContain('/orders');

  await page.unroute(service);
  await expect(page.getByText('QV-2142').first()).toBeVisible({ timeout: 20_000 });
  await expect(retry).toBeHidden();
});

// The latter two load their lists by hand.
for (const path of ['/orders', '/production', '/dispatch']) {
  test(`out of the lift, ${path} is there without a press`, async ({ page, context, signIn }) => {
    await signIn('admin');
    await page.goto(path);
    await expect(page.getByText(/QV-\d+/).first()).toBeVisible();
    await page.waitForLoadState('networkidle');
    await context.setOffline(true);
    await page.locator('a[aria-current=page]').first().click();
    const retry = page.getByRole('main').getByRole('button', { name: /^(?:Retry|Try again)$/ });
    await expect(retry.first()).toBeVisible();
    await context.setOffline(false);
    await expect(retry).toHaveCount(0);
  });
}
