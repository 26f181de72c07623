/*
 * Checks the two ways to the mobile app: a public download page that works as plain HTML, and a
 * dashboard card that goes away once the user has the app.
 */
import { sampleAppUsage } from '#sandbox/frame/app-usage.ts';
import { expect, test } from '../fixtures.ts';

test('the app is downloaded from a page that needs no script and no session', async ({ browser, baseURL }) => {
  // A page taken from the browser gets a context of its own, without the session of the other
  // fixtures, and is closed by hand below.
  const page = await browser.newPage({ baseURL, javaScriptEnabled: false });
  await page.goto('/get-app');
  await expect(page.getByRole('heading')).toHaveText('The Quenvale app');
  await expect(page.getByRole('listitem')).toHaveCount(4);
  const download = page.waitForEvent('download');
  await page.getByRole('link', { name: 'Download the app' }).click();
  expect((await download).suggestedFilename()).toBe('quenvale.apk');
  await page.close();
});

test('the dashboard leads those to the app who do not have it', async ({ page, signIn, sandbox }) => {
  const card = page.getByRole('region', { name: 'Get the Quenvale app' });
  await signIn('sales-agent');
  await page.goto('/dashboard');
  await expect(card).toContainText(`Open ${new URL(page.url()).origin}/get-app on your phone.`);

  const usage = sandbox.use(sampleAppUsage);
  for (const phone of usage.values()) phone.app = { appId: 'com.quenvale.crm' };
  // The card could also be hidden just because nothing is known yet, so the test lets the answer
  // arrive in full and the dashboard appear before it looks.
  const answered = page.waitForResponse('**/app-usage/me');
  await page.reload();
  await (await answered).finished();
  await expect(page.getByRole('heading', { name: 'Dashboard' })).toBeVisible();
  await expect(card).toBeHidden();
});
