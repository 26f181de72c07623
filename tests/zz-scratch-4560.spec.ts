/*
 * Takes pictures of the agency rates, the margin checker and the settings, once in a wide and once
 * in a narrow window. Nothing is compared: a run fails when a step can't be done in time. The
 * steps build on each other within one page, so a message must be closed before the next part can
 * be reached.
 */
import { sampleAgencyRates } from '#sandbox/families/agency-rates.ts';
import { test } from './fixtures.ts';

test.setTimeout(120000);
for (const width of [1280, 390]) test(`shots ${width}`, async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  const rates = sandbox.use(sampleAgencyRates);
  // Set before the page is opened, so that its first load has all six columns, from c0 for 500 to
  // c5 for 20000; the labels used below need 1,000 and 20,000.
  rates.columns = [500, 1000, 2000, 5000, 10000, 20000].map((quantity, i) => ({ id: `c${i}`, quantity }));
  await page.setViewportSize({ width, height: width === 390 ? 844 : 800 });
  await page.goto('/cost-table');
  await page.getByRole('button', { name: 'Agency Rates' }).click();
  const r = page.getByLabel('Rate of ST3X2-90GSM-VINY for 1,000');
  // A rate below zero brings up the message once Tab leaves the box.
  await r.fill('-1');
  await r.press('Tab');
  await page.getByRole('alertdialog').waitFor();
  await page.screenshot({ path: `/tmp/r4560/agency-${width}-message.png` });
  await page.getByRole('alertdialog').getByRole('button').click();
  await r.focus();
  await page.screenshot({ path: `/tmp/r4560/agency-${width}.png`, fullPage: width === 390 });
  // Only the run at 1280 gets here; focusing the last column scrolls it into view.
  if (width > 400) {
    await page.getByLabel('Rate of ST3X2-90GSM-VINY for 20,000').focus();
    await page.screenshot({ path: `/tmp/r4560/agency-${width}-right.png` });
  }
  await page.getByRole('button', { name: 'Margin Checker' }).click();
  await page.getByLabel('Product', { exact: true }).selectOption({ index: 1 });
  await page.getByLabel('Order Quantity').fill('5000');
  await page.getByLabel('Sale Price / Unit (₹)').fill('0.44');
  await page.getByRole('button', { name: 'Check Margin' }).click();
  await page.getByRole('region', { name: 'Result' }).waitFor();
  await page.screenshot({ path: `/tmp/r4560/checker-${width}.png`, fullPage: true });
  await page.getByRole('button', { name: 'Settings', exact: true }).click();
  await page.getByRole('button', { name: 'Save Settings' }).click();
  await page.getByText('Saved!').waitFor();
  await page.screenshot({ path: `/tmp/r4560/settings-${width}.png`, fullPage: true });
});
