import type { Page, Route } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

test.use({ serviceWorkers: 'allow' });

test('without a network, the main screens can be used and others offer to try again', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('admin');
  // Some web servers put a slash behind each page.
  await context.route('**/orders', (route) => route.fulfill({ status: 301, headers: { Location: '/orders/' } }));
  await openWithWorker(page);
  // The frame's own windows come once the page is at rest.
  const notifications = page.getByRole('dialog', { name: 'Notifications' });
  await page.getByRole('button', { name: /^Notifications/ }).click();
  await expect(notifications).toBeVisible();
  await context.setOffline(true);

  // Only the dashboard was ever open.
  for (const address of ['/crm', '/orders/', '/production?tab=sheets']) {
    const screen = await page.goto(address);
    expect(screen?.status()).toBe(200);
    await page.getByRole('button', { name: /^Notifications/ }).click();
    await expect(notifications).toBeVisible();
  }

  const other = await page.goto('/paper-inventory');
  expect(other?.status()).toBe(503);
  await expect(page).toHaveTitle('Could not load');
  await expect(page).toHaveURL('/paper-inventory');

  // Out of the lift, the page comes by itself.
  await expect(page.getByText('Check your internet connection.')).toBeVisible();
  await context.setOffline(false);
  await expect(page).toHaveTitle('Quenvale ERP');
});

test('a gateway whose server is away counts as no answer, also for the offline copy', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('admin');
  await openWithWorker(page);
  const pages = (url: URL) => url.port === new URL(page.url()).port;
  const answerAsGateway = (route: Route) => route.fulfill({ status: 502, body: '<h1>502 Bad Gateway</h1>' });
  await context.route(pages, answerAsGateway);
  expect((await page.goto('/orders'))?.status()).toBe(200);
  expect((await page.goto('/paper-inventory'))?.status()).toBe(503);
  await expect(page.getByText("The server can't be reached at the moment.")).toBeVisible();
  await context.unroute(pages, answerAsGateway);
  await expect(page.getByRole('heading', { name: 'Paper' }).first()).toBeVisible();
});

test('no copy is made of pages that still wait for the new version, and the next visit makes it', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('admin');
  const pageBefore = async (route: Route) => {
    const answer = await route.fetch();
    await route.fulfill({ response: answer, body: `${await answer.text()}`.replaceAll('manifest-', 'manifest-old-') });
  };
  await context.route('**/crm', pageBefore);
  const copiesOf = (path: string) =>
    page.evaluate(async (address) => {
      const registration = await navigator.serviceWorker.getRegistration();
      return { isKept: Boolean(registration), copy: (await (await caches.match(address))?.text()) ?? '' };
    }, path);
  const tried = context.waitForEvent('response', (answer) => answer.url().endsWith('/crm'));
  await page.goto('/dashboard');
  await tried;
  await expect.poll(() => copiesOf('/crm')).toEqual({ isKept: false, copy: '' });

  await context.unroute('**/crm', pageBefore);
  await page.reload();
  await expect.poll(async () => (await copiesOf('/crm')).copy).toContain('/assets/manifest-');
  expect((await copiesOf('/crm')).copy).not.toContain('manifest-old-');
});

test.describe('without an offline copy', () => {
  test.use({ serviceWorkers: 'block' });

  test('a page whose scripts are lost on the way offers to try again, and opens once the server is back', async ({
    page,
  }) => {
    const lost = /\/assets\/(?:root|entry\.client)-[^/]*\.js$/;
    const away = '**/__spa-fallback.html';
    // The build has written a first view for the one, and none for the other.
    for (const [address, button] of [
      ['/login', 'Show password'],
      ['/reset-password/sample', 'Update password'],
    ] as const) {
      for (const script of ['root', 'entry.client']) {
        await page.route(lost, (route) => (route.request().url().includes(script) ? route.abort() : route.fallback()));
        if (script !== 'root') await page.route(away, (route) => route.fulfill({ status: 502 }));
        await page.goto(address);
        const retry = page.getByRole('button', { name: 'Retry' });
        await expect(retry).toBeVisible();
        await page.unroute(lost);
        if (script === 'root') {
          await retry.click();
        } else {
          await expect(page.getByText("The server can't be reached at the moment.")).toBeVisible();
          await page.unroute(away);
        }
        await page.getByRole('button', { name: button }).click();
      }
    }
  });

  test('a link leaves the working page only once the server answers', async ({ page, signIn }) => {
    await signIn('accounts');
    await page.goto('/orders');
    await page.getByRole('searchbox').first().fill('QV-2142');
    await page.waitForLoadState('networkidle');
    const pages = (url: URL) => url.port === new URL(page.url()).port;
    const answerAsGateway = (route: Route) => route.fulfill({ status: 502, body: '<h1>502 Bad Gateway</h1>' });
    await page.route(pages, answerAsGateway);
    const link = page.getByRole('link', { name: 'Billing', exact: true });
    const away = page.getByText("The server can't be reached at the moment.");
    await link.click();
    await expect(away).toBeVisible();
    await expect(page.getByRole('button')).toHaveText(['Go back']);
    await page.getByRole('button', { name: 'Go back' }).click();
    await expect(page.getByRole('searchbox').first()).toHaveValue('QV-2142');

    await link.click();
    await expect(away).toBeVisible();
    await page.unroute(pages, answerAsGateway);
    await expect(page.getByRole('heading', { name: 'Billing' }).first()).toBeVisible();
    await expect(page).toHaveURL('/billing');
  });

  for (const hasNavigation of [true, false]) {
    test(`after an update a form still leads on, ${hasNavigation ? 'in new' : 'also in older'} browsers`, async ({
      page,
      signIn,
    }) => {
      await signIn('sales-agent');
      if (!hasNavigation) await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
      await page.goto('/orders/create');
      const name = page.getByLabel('Party Name *', { exact: true });
      await name.fill('Half a name');
      // What asks before the form is left comes later than the page.
      await page.getByRole('link', { name: 'CRM', exact: true }).click();
      await page.getByRole('button', { name: 'Keep editing' }).click();
      await page.waitForLoadState('networkidle');
      expect(await page.evaluate(() => 'navigation' in window)).toBe(hasNavigation);

      // The new version's files are there for whoever loads a page afresh.
      let isOld = true;
      page.on('request', (request) => {
        if (request.isNavigationRequest()) isOld = false;
      });
      await page.route(/assets\/(?!manifest)/, (route) => (isOld ? route.fulfill({ status: 404 }) : route.fallback()));
      const link = page.getByRole('link', { name: 'Orders', exact: true });
      const missing = page.waitForResponse((response) => response.status() === 404);
      await link.hover();
      await missing;
      // Nothing is taken away before the link is pressed.
      await expect(name).toHaveValue('Half a name');
      await link.click();
      await page.getByRole('button', { name: 'Leave page' }).click();
      await expect(page).toHaveURL('/orders');
      await expect(page.getByRole('heading', { name: 'Orders' })).toBeVisible();
    });
  }
});

test('keeps the files of the pages, never a failure or an answer of the service', async ({ page, context, signIn }) => {
  await signIn('owner');
  await page.goto('/manifest.webmanifest');
  await page.evaluate(() => caches.open('quenvale-erp-app-v2'));
  await openWithWorker(page);
  expect(await page.evaluate(() => caches.keys())).toEqual(['quenvale-erp-app-v3']);

  const script = await page.evaluate(() => document.querySelector<HTMLLinkElement>('link[rel=modulepreload]')?.href);
  const addresses = {
    script: `${script}?loaded-once`,
    missing: '/assets/missing.png',
    service: 'http://127.0.0.1/branding',
    pathOfService: '/api/orders',
    // Tells whether the server has a newer version.
    newest: '/__spa-fallback.html',
  };
  const found = { script: 200, missing: 404, service: 200, pathOfService: 200, newest: 200 };
  expect(await statuses(page, addresses)).toEqual(found);
  await context.setOffline(true);
  const kept = { script: 200, missing: null, service: null, pathOfService: null, newest: null };
  expect(await statuses(page, addresses)).toEqual(kept);
});

test('a script that is lost on the way is asked for again, as some browsers never do', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('owner');
  await openWithWorker(page);
  await context.route('**/*?lost-once', (route) => route.abort(), { times: 1 });
  const outcome = page.evaluate(() => {
    const script = document.querySelector<HTMLLinkElement>('link[rel=modulepreload][href*="/core-"]');
    return import(`${script?.href}?lost-once`).then(() => 'loaded', String);
  });
  expect(await outcome).toBe('loaded');
});

/** Opens the dashboard under the worker's control, as every visit after the first. */
async function openWithWorker(page: Page) {
  await page.goto('/dashboard');
  await page.evaluate(async () => {
    await navigator.serviceWorker.ready;
    while (!navigator.serviceWorker.controller) await new Promise((resolve) => setTimeout(resolve, 20));
  });
  await page.reload();
}

/** What each address answers to a script of the page: its status, or null when the request fails. */
async function statuses<Name extends string>(page: Page, addresses: Record<Name, string>) {
  const answers = await page.evaluate(
    (list) =>
      Promise.all(
        list.map(([name, address]) =>
          fetch(address).then(
            ({ status }) => [name, status],
            () => [name, null],
          ),
        ),
      ),
    Object.entries<string>(addresses),
  );
  return Object.fromEntries(answers);
}
