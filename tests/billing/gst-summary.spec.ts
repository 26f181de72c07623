import { expect, test } from '../fixtures.ts';

test('the GST of a period is that of its whole days, and never stands under other dates', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/billing');
  await page.getByRole('tab', { name: 'GST Summary' }).click();
  const table = page.getByRole('region', { name: 'HSN/SAC-wise Breakdown' }).getByRole('table');
  // On the first day of a financial year it has no rows yet.
  await expect(table).toBeVisible();

  await page.route('**/billing/gst-summary?*', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  const asked = page.waitForRequest('**/billing/gst-summary?*');
  await page.getByRole('textbox', { name: 'To' }).fill('01/04/2026');
  expect((await asked).url()).toMatch(/\?to=2026-04-01T23%3A59%3A59\.999%2B05%3A30$/);
  await expect(page.getByText("Couldn't load the GST summary.")).toBeVisible();
  await expect(table).toBeHidden();

  // The one invoice of that day was made in its first minute.
  await page.getByRole('textbox', { name: 'From' }).fill('01/04/2026');
  await expect(page.getByRole('definition').first()).toHaveText('1');
  await expect(table.getByRole('row').last()).toHaveText('4911₹3,559.32₹0.00₹0.00₹640.68₹640.68');
});
