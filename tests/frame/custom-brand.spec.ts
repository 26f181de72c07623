/*
 * Builds the product a second time under another brand and checks what its users see. One fixture
 * runs the build script once per worker, into a directory of its own. A second one, automatic for
 * each test, answers requests under the base URL straight from the files of that build, so no
 * server has to run for it.
 */
import { execFile } from 'node:child_process';
import { statSync } from 'node:fs';
import { promisify } from 'node:util';
import { sampleAnnouncements } from '#sandbox/platform/platform.ts';
import { sandboxBuild, TEST_PORT } from '#sandbox/settings.ts';
import { test as base, expect } from '../fixtures.ts';

const BUILD_DIRECTORY = `${sandboxBuild(TEST_PORT)}-custom-brand`;

/** The product as it is built for another business on the same platform. */
const test = base.extend<{ brandedPages: undefined }, { brandedBuild: undefined }>({
  brandedBuild: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern.
    async ({}, use) => {
      const brand = { IS_CUSTOM_BRAND: 'true', DEFAULT_BRAND_NAME: 'Sita Prints', MOBILE_APP_NAME: 'Tollarex' };
      // The brand comes after the inherited environment and so wins over values of the same name.
      // A build that exits with an error rejects here and fails the tests that need it.
      await promisify(execFile)(process.execPath, ['scripts/build-with-sandbox.ts'], {
        env: { ...process.env, ...brand, BUILD_DIRECTORY },
      });
      await use(undefined);
    },
    { scope: 'worker', timeout: 180_000 },
  ],

  brandedPages: [
    async ({ context, baseURL, brandedBuild: _ }, use) => {
      // A page that comes from no server may not ask this machine's servers by itself.
      await context.grantPermissions(['local-network-access']);
      await context.route(`${baseURL}/**`, (route) => {
        // A path like /get-app is no file in the build, so it gets /get-app/index.html. The query
        // is no part of the pathname and doesn't disturb the lookup.
        const file = `${BUILD_DIRECTORY}/client${new URL(route.request().url()).pathname}`;
        const isFile = statSync(file, { throwIfNoEntry: false })?.isFile();
        return route.fulfill({ path: isFile ? file : `${file}/index.html` });
      });
      await use(undefined);
    },
    { auto: true },
  ],
});

// One after the other in one worker, so that there is one build.
test.describe.configure({ mode: 'default' });

test('the platform announces, until the user closes it', async ({ page, signIn, platform }) => {
  await signIn('sales-agent');
  await page.goto('/dashboard');
  const announcements = page.getByRole('status').filter({ has: page.getByLabel('Close this announcement') });
  const [first, second] = sampleAnnouncements();
  // The texts must be found in this order in separate boxes, but boxes beyond these two would pass
  // as well.
  await expect(announcements).toContainText([first?.message ?? '', second?.message ?? '']);

  await announcements.first().getByRole('button').click();
  await expect(announcements).toHaveCount(1);
  // Added after the first one was closed: closing one announcement must not silence those that
  // come later.
  platform.use(sampleAnnouncements).push({ id: 3, message: 'Third', tone: 'info' });
  await page.reload();
  await expect(announcements).toContainText([second?.message ?? '', 'Third']);
});

test('staff see their company code and get the app of the platform', async ({ page, signIn }) => {
  await page.goto('/get-app');
  await expect(page.getByRole('main')).toContainText('The Tollarex appFor Sita Prints staff, on Android phones');
  await expect(page.getByText('Your company code is')).toHaveText('Your company code is SITA-4821');
  await expect(page.getByRole('link', { name: 'Download the app' })).toHaveAttribute('href', /\/tollarex\.apk$/);

  await signIn('admin');
  await page.goto('/dashboard');
  await expect(page.getByRole('region', { name: 'Get your staff onto the Tollarex app' })).toContainText('SITA-4821');
});
