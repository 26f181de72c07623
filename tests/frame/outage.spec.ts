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

test('a panel that was opened meanwhile is read anew, and one that is closed again has nothing asked for its sake', async ({
  page,
  context,
  signIn,
}) => {
  await page.clock.install();
  await signIn('admin');
  await page.goto('/dispatch');
  await expect(page.getByText(/QV-\d+/).first()).toBeVisible();
  await page.waitForLoadState('networkidle');
  const bell = page.getByRole('button', { name: /^Notifications/ });
  const failure = page.getByText('Could not load the notifications.');
  const close = page.getByRole('button', { name: 'Close notifications' });
  await context.setOffline(true);
  await bell.click();
  await expect(failure).toBeVisible();
  await context.setOffline(false);
  await expect(failure).toBeHidden();
  await close.click();

  await context.setOffline(true);
  await bell.click();
  await page.waitForTimeout(500);
  await close.click();
  const asked: string[] = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  const queue = () => asked.filter((path) => path === '/dispatch/orders').length;
  await context.setOffline(false);
  await expect.poll(queue).toBe(1);
  for (let minute = 0; minute < 3; minute++) {
    await page.clock.runFor(61_000);
    await page.waitForTimeout(300);
  }
  expect(queue()).toBe(1);
});
