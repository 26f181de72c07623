/*
 * Runs the `.test.ts` and `.test.tsx` files under app, sandbox and scripts, with fixed values for
 * three environment variables.
 */
import { defineConfig } from 'vitest/config';
import { SETTING_NAMES } from './app/foundation/setting-names.ts';

export default defineConfig({
  envPrefix: [...SETTING_NAMES],
  test: {
    include: ['{app,sandbox,scripts}/**/*.test.{ts,tsx}'],
    env: {
      API_BASE_URL: 'http://service.test/',
      PURCHASE_DESK_EMAIL: 'purchase@quenvale.test',
      GST_BANK_ACCOUNT_NUMBER: '0338104000112277',
    },
  },
});
