import type { Page } from '@playwright/test';
import { SANDBOX_SETTINGS } from '#sandbox/settings.ts';
import { expect, test } from '../fixtures.ts';

const SERVICE = SANDBOX_SETTINGS.API_BASE_URL;

test.beforeEach(async ({ page, signIn }) => {
  await page.clock.install();
  await signIn('accounts');
  await page.goto('/dashboard');
  // The first view is there before the page has come to life.
  await page.waitForFunction(() => '__qvServerErrorWatch' in window);
});

/** Lets the service fail on one path, and sends requests there as a screen would. */
async function fail(page: Page, path: string, { method = 'GET', status = 503, times = 1 } = {}) {
  await page.route(SERVICE + path, (route) =>
    status ? route.fulfill({ status, headers: { 'Access-Control-Allow-Origin': '*' } }) : route.abort(),
  );
  for (let time = 0; time < times; time++) {
    await page.evaluate(([address, method]) => fetch(address, { method }).catch(() => null), [
      SERVICE + path,
      method,
    ] as const);
  }
}

test('a failed save stays in the bar longer than a failed load, then goes', async ({ page }) => {
  await page.mouse.click(5, 5);
  await fail(page, '/orders/7', { method: 'POST', times: 3 });
  const bar = page.getByRole('alert');
  await expect(bar).toContainText('Server error — this action did NOT save (Orders) (×3)');

  await page.clock.runFor(15_000);
  await expect(bar.getByRole('button', { name: 'View' })).toBeVisible();
  await page.clock.runFor(6_000);
  await expect(bar).toBeHidden();
});

test('a failed load folds into the badge, which opens the list', async ({ page }) => {
  await page.keyboard.press('Shift');
  await fail(page, '/accounts/dues', { status: 500 });
  await expect(page.getByRole('alert')).toContainText("Server error — couldn't load Accounts");

  await page.clock.runFor(9_000);
  await expect(page.getByRole('alert')).toBeHidden();
  await page.getByRole('button', { name: "Server error — couldn't load Accounts — show" }).click();
  const row = page.getByRole('alert').getByRole('listitem');
  await expect(row).toContainText('/accounts/dues (error 500) · ');

  await page.getByRole('button', { name: 'Minimise' }).click();
  await fail(page, '/hr/leave', { status: 502 });
  await expect(page.getByRole('alert')).toContainText('2 problems');
  await page.getByRole('button', { name: 'View' }).click();
  await row.first().getByRole('button', { name: 'Dismiss' }).click();
  await row.getByRole('button', { name: 'Dismiss' }).click();
  await expect(page.getByRole('alert')).toBeHidden();

  await fail(page, '/hr/leave', { status: 502 });
  await expect(page.getByRole('button', { name: 'View' })).toBeVisible();
});

test('a service out of reach is told after a key press, a failing poll never', async ({ page }) => {
  await page.clock.runFor(20_000);
  await fail(page, '/orders', { status: 0 });
  await page.keyboard.press('Shift');
  await fail(page, '/notifications/unread-count', { status: 500 });
  await fail(page, '/dialer/live', { status: 0 });
  await fail(page, '/orders', { status: 0, times: 2 });
  await expect(page.getByRole('alert')).toContainText("Can't reach the server — check your internet connection. (×2)");
});

test('offline has its notice, and after it the bar comes back as it was', async ({ page, context }) => {
  const notice = page.getByText("You're offline — changes won't save until the internet is back.");
  // The page has notices of its own for what it couldn't load.
  const bar = page.getByRole('alert').filter({ hasText: 'Server error' });
  const badge = page.getByRole('button', { name: "Server error — couldn't load Orders — show" });
  const loseNetwork = async () => {
    await context.setOffline(true);
    await expect(notice).toBeVisible();
    await expect(bar.or(badge)).toBeHidden();
    await context.setOffline(false);
    await expect(notice).toBeHidden();
  };
  // What is on its way when the network goes would be a problem of its own.
  await page.waitForLoadState('networkidle');
  await page.keyboard.press('Shift');
  await fail(page, '/orders');
  await expect(bar).toBeVisible();
  await loseNetwork();
  await expect(bar).toContainText("Server error — couldn't load Orders");

  await page.clock.runFor(9_000);
  await expect(badge).toBeVisible();
  await loseNetwork();
  await expect(badge).toBeVisible();
});

test('reading a problem closes nothing that is open on the page', async ({ page }) => {
  await page.getByRole('button', { name: /^Notifications/ }).click();
  const panel = page.getByRole('dialog', { name: 'Notifications' });
  await expect(panel).toBeVisible();

  await fail(page, '/orders/7', { method: 'POST' });
  await page.getByRole('button', { name: 'View' }).click();
  await page.getByRole('button', { name: 'Minimise' }).click();
  await expect(page.getByRole('button', { name: '(Orders) — show' })).toBeVisible();
  await expect(panel).toBeVisible();
});
