import { type BrowserContext, test as base, type Route } from '@playwright/test';
import { platformFamilies } from '#sandbox/platform/platform.ts';
import { postalCodeFamilies } from '#sandbox/postal-codes/postal-codes.ts';
import { Sandbox } from '#sandbox/sandbox.ts';
import { PLATFORM_PORT, POSTAL_CODE_PORT } from '#sandbox/settings.ts';
import { signIn } from '#sandbox/sign-in.ts';

type TestFixtures = {
  /**
   * Opens a page as a sample user: `await signIn('accounts')` before the first `page.goto`. Somebody else in the same
   * test works in a context of his own.
   */
  signIn: (name: string, ownContext?: BrowserContext) => Promise<void>;
  /** Lets a write reach the service, whose answer gets lost on the way back: `page.route('**\/payments', loseAnswer)`. */
  loseAnswer: (route: Route) => Promise<void>;
  freshRecords: undefined;
};

type WorkerFixtures = {
  sandbox: Sandbox;
  sandboxAddress: string;
  /** The platform's web service. */
  platform: Sandbox;
  postalCodes: Sandbox;
};

/**
 * Every worker has a sandbox of its own with fresh records for each test, so tests run side by side and never meet.
 * The built product asks one fixed address; each worker's browser leads it to that worker's sandbox.
 */
export const test = base.extend<TestFixtures, WorkerFixtures>({
  sandbox: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern.
    async ({}, use) => {
      const sandbox = new Sandbox();
      await use(sandbox);
      sandbox.close();
    },
    { scope: 'worker' },
  ],
  sandboxAddress: [async ({ sandbox }, use) => use(await sandbox.listen(0)), { scope: 'worker' }],

  platform: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern.
    async ({}, use) => {
      const platform = new Sandbox(platformFamilies);
      await use(platform);
      platform.close();
    },
    { scope: 'worker' },
  ],

  postalCodes: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the names of the fixtures from this pattern.
    async ({}, use) => {
      const postalCodes = new Sandbox(postalCodeFamilies);
      await use(postalCodes);
      postalCodes.close();
    },
    { scope: 'worker' },
  ],

  browser: [
    async ({ playwright, launchOptions, sandboxAddress, platform, postalCodes }, use) => {
      const rule = [
        `MAP 127.0.0.1:${PLATFORM_PORT} ${new URL(await platform.listen(0)).host}`,
        `MAP 127.0.0.1:${POSTAL_CODE_PORT} ${new URL(await postalCodes.listen(0)).host}`,
        `MAP 127.0.0.1 ${new URL(sandboxAddress).host}`,
      ].join();
      const browser = await playwright.chromium.launch({
        ...launchOptions,
        args: [...(launchOptions.args ?? []), `--host-resolver-rules=${rule}`],
      });
      await use(browser);
      await browser.close();
    },
    { scope: 'worker' },
  ],

  freshRecords: [
    async ({ sandbox, platform }, use) => {
      sandbox.reset();
      platform.reset();
      await use(undefined);
    },
    { auto: true },
  ],

  loseAnswer: async ({ sandboxAddress }, use) => {
    await use(async (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      const { pathname, search } = new URL(route.request().url());
      await route.fetch({ url: sandboxAddress + pathname + search });
      await route.abort();
    });
  },

  signIn: async ({ context }, use) => {
    await use((name, ownContext = context) => signIn(ownContext, name));
  },
});

export { expect } from '@playwright/test';
