import { join } from 'node:path';
import { defineConfig } from '@playwright/test';
import { TEST_PORT } from '#sandbox/settings.ts';
import { findChromium } from './scripts/find-chromium.mjs';

export default defineConfig({
  testDir: 'tests',
  outputDir: `test-results/${TEST_PORT}`,
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  reporter: process.env.CI ? 'dot' : 'list',
  // Generous, since a busy machine is slow, not wrong.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  use: {
    baseURL: `http://localhost:${TEST_PORT}`,
    viewport: { width: 1280, height: 800 },
    locale: 'en-IN',
    timezoneId: 'Asia/Kolkata',
    // Each test that is about the offline copy asks for the worker; elsewhere it would hide requests from the tests.
    serviceWorkers: 'block',
    // Recording takes two thirds of the tests' time. `npm run browser-test -- orders --trace on` does it where one fails.
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: await findChromium(),
      env: { ...process.env, FONTCONFIG_FILE: join(import.meta.dirname, 'tests/fonts.conf') },
    },
  },
  webServer: {
    command: 'node scripts/pages-only.ts',
    url: `http://localhost:${TEST_PORT}/404`,
  },
});
