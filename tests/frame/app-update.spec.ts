/*
 * Checks the banner that offers a newer mobile app, from its text down to the calls it makes on
 * the sample phone. Before each test the phone's app is set one version code behind the newest and
 * a sales agent signs in, so the first page load already has something to offer. The tests then
 * change the phone in place (version code, install result, permissions, methods it lacks) and
 * compare the banner with the phone's record of what was asked of it. That record grows during a
 * test, so the counts depend on the order of the steps.
 */
import type { Page } from '@playwright/test';
import { NEWEST_VERSION_CODE } from '#sandbox/phone/sample-phone.ts';
import { SAMPLE_RELEASE } from '#sandbox/platform/app-packages.ts';
import { PLATFORM_PORT } from '#sandbox/settings.ts';
import { expect, test } from '../phone.ts';

test.use({ viewport: { width: 390, height: 844 } });

test.beforeEach(async ({ phone, signIn }) => {
  phone.app.versionCode = NEWEST_VERSION_CODE - 1;
  await signIn('sales-agent');
});

/**
 * Asks by hand, through the menu. Unlike the checks that run on a reload or a return to the app,
 * this one brings a closed banner back.
 */
async function lookForUpdates(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Open menu' }).click();
  await page.getByRole('button', { name: 'Check for updates' }).click();
}

test('an older app installs the newest one, and is told how that went', async ({ page, phone }) => {
  await page.goto('/dashboard');
  const banner = page.getByRole('status').filter({ hasText: 'A new version' });
  // The whole text is compared, so the button's label follows the closing bracket without a space.
  await expect(banner).toHaveText('A new version of the Quenvale app is available (released 21 Dec 2026).Update');
  const update = banner.getByRole('button', { name: 'Update' });
  await update.click();
  await expect(banner).toContainText(
    'Tap Update on the next screen. If Google Play Protect warns, tap More details → Install anyway (or Install without scanning).',
  );
  // Comparing the whole list also proves that one press made exactly one request.
  expect(phone.askedFor('installUpdate')).toEqual([
    {
      url: `http://127.0.0.1:${PLATFORM_PORT}/downloads/quenvale.apk`,
      sha256: SAMPLE_RELEASE.sha256['com.quenvale.crm'],
    },
  ]);

  // The same banner takes all four presses, so a failure has to leave its button usable. The last
  // result has neither error nor message, and the text falls back to "the download failed".
  for (const [result, text] of [
    [{ ok: false, error: 'NOT_READY' }, "The update isn't on the download link yet. Try again in a few minutes."],
    [{ ok: false, error: 'NOT_NEWER' }, 'You already have the latest app.'],
    [
      { ok: false, error: 'FAILED', message: 'no space left' },
      "Couldn't update: no space left. Check your internet and try again.",
    ],
    [{ ok: false }, "Couldn't update: the download failed. Check your internet and try again."],
  ] as const) {
    phone.installResult = result;
    await update.click();
    await expect(banner).toContainText(text);
  }

  phone.permissions.installUpdates = false;
  await update.click();
  await expect(banner).toContainText(
    'One time only: switch on "Allow from this source" for Quenvale, come back, and tap Update again.',
  );
  expect(phone.askedFor('openInstallUpdatesSettings')).toHaveLength(1);
  // One press at the start and four in the loop make five; the press without the permission opened
  // the settings and added none.
  expect(phone.askedFor('installUpdate')).toHaveLength(5);
});

test('an app too old to install by itself gets the package from the browser', async ({ page, phone }) => {
  phone.missing.add('getAppInfo').add('canInstallUpdates');
  await page.goto('/dashboard');
  // The wait begins before the press, or a quick download could be missed.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Update' }).click();
  expect((await download).suggestedFilename()).toBe('quenvale.apk');
  await expect(page.getByRole('status').filter({ hasText: 'A new version' })).toContainText(
    'The download opened in your browser. When it finishes, open it and tap Install.',
  );
});

test('a closed banner stays away until the user looks for updates', async ({ page, phone }) => {
  // A banner that stays hidden looks the same before and after a check, so the count of these
  // calls shows that one was really made.
  const checks = () => phone.askedFor('getAppInfo').length;
  const banner = page.getByRole('status').filter({ hasText: 'Quenvale app' });

  await page.goto('/dashboard');
  await banner.getByRole('button', { name: 'Close' }).click();
  await expect(banner).toBeHidden();
  const checksBefore = checks();
  await phone.leaveApp();
  await phone.returnToApp();
  await expect.poll(checks).toBeGreaterThan(checksBefore);
  await page.reload();
  // With 3 checks before, the return brings at least 4, and this waits for a fifth.
  await expect.poll(checks).toBeGreaterThan(checksBefore + 1);
  await expect(page.getByRole('heading', { name: 'Dashboard' })).toBeVisible();
  await expect(banner).toBeHidden();
  // However far down the page the user is.
  await page.addStyleTag({ content: 'main { min-height: 300vh }' });
  await page.evaluate(() => window.scrollTo(0, 1000));
  await lookForUpdates(page);
  await expect(banner).toContainText('A new version');
  // A ratio of 1 asks for the whole banner, not just an edge of it.
  await expect(banner).toBeInViewport({ ratio: 1 });

  phone.app.versionCode = NEWEST_VERSION_CODE;
  await lookForUpdates(page);
  await expect(banner).toHaveText('You have the latest Quenvale app (released 21 Dec 2026).');
  await phone.leaveApp();
  await phone.returnToApp();
  await expect(banner).toBeHidden();
});

test('who looks for updates while the banner is still on its way gets the answer later', async ({ page, phone }) => {
  phone.app.versionCode = NEWEST_VERSION_CODE;
  let isReachable = false;
  await page.route('**/assets/app-side*', (route) => (isReachable ? route.continue() : route.abort()));
  // Listening starts before the page loads; once this has happened, the banner's script is known
  // to have failed before the menu is used.
  const failure = page.waitForEvent('requestfailed', (request) => request.url().includes('app-side'));
  await page.goto('/dashboard');
  await failure;
  await lookForUpdates(page);
  // The route reads this flag at each request, so a later try gets through. The menu isn't pressed
  // again: the page has to remember the question.
  isReachable = true;
  await expect(page.getByRole('status').filter({ hasText: 'You have the latest Quenvale app' })).toBeVisible();
});
