/*
 * Fetches from inside the page, because only the browser's resolver rules lead the fixed address
 * to this worker's sandbox.
 */
import { expect, test } from './fixtures.ts';

test('the sandbox of this worker answers the built product', async ({ page, signIn }) => {
  await signIn('designer');
  await page.goto('/dashboard');
  const answer = await page.evaluate(async () => (await fetch('http://127.0.0.1:4301/branding')).json());
  expect(answer).toEqual({ appName: 'Quenvale', logoUrl: null });
});
