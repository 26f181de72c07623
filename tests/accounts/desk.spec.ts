/*
 * Walks through the accounts desk as a frame around its tabs: which one opens, whether the strip
 * keeps still, and what shows when the lists behind it fail. The tests start signed in but open
 * the desk themselves, because links and routes have to be chosen before the page loads.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ signIn }) => signIn('accounts'));

test('the desk opens on the tab of a link, else on the last one', async ({ page }) => {
  await page.goto('/accounts?tab=commission');
  const openTab = page.getByRole('tab', { selected: true });
  await expect(openTab).toHaveText('Commission');
  await expect(page.getByRole('tab', { name: 'Order Approval' })).toContainText('12');
  await page.getByRole('tab', { name: 'Expense Tracker' }).click();
  await page.reload();
  await expect(openTab).toHaveText('Expense Tracker');
  // An unknown tab in the link counts as none, so the one opened last wins, here still Expense
  // Tracker.
  await page.goto('/accounts?tab=nothing');
  await expect(openTab).toHaveText('Expense Tracker');

  await page.setViewportSize({ width: 390, height: 800 });
  await page.getByRole('combobox', { name: 'Choose section' }).selectOption('pending');
  await expect(page.getByRole('article').first()).toBeVisible();
});

test('no tab moves when the counts of others come', async ({ page }) => {
  await page.goto('/accounts');
  const tab = (name: string) => page.getByRole('tab', { name });
  await expect(tab('Order Approval')).toContainText('12');
  // boundingBox takes the place of the moment, so the count awaited above has to be in before the
  // first measuring.
  const places = () => Promise.all(['Receipt History', 'Expense Tracker'].map((name) => tab(name).boundingBox()));
  const before = await places();
  for (const name of ['Billing & GST', 'Customer Outstanding', 'Receipts Pending', 'Vendor Statements']) {
    await tab(name).click();
    // The digit at the end shows that the count has come; measuring sooner would prove nothing.
    await expect(tab(name)).toHaveText(/\d$/);
  }
  expect(await places()).toEqual(before);
});

test('a list that cannot be loaded never looks empty', async ({ page }) => {
  // Two ways to fail, no answer here and a bad one below, and the two lists have to report them
  // separately.
  await page.route('**/accounts/pending', (route) => route.abort());
  await page.route('**/accounts/pending-cancellations', (route) => route.fulfill({ status: 500, json: {} }));
  await page.goto('/accounts');
  await expect(
    page.getByText('Order approvals could not load. Please reload, or check the backend connection.'),
  ).toBeVisible();
  await expect(page.getByText("Couldn't load the cancellation requests.")).toBeVisible();
  await expect(page.getByText('No orders pending approval')).toBeHidden();
  const outOfReach = page.getByRole('alert').filter({ hasText: 'Order approvals' });
  // Just the approvals are let through again, so Try again has to bring this list back without a
  // reload.
  await page.unroute('**/accounts/pending');
  await outOfReach.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByRole('article').first()).toBeVisible();
  await expect(page.getByText('Order approvals could not load.')).toBeHidden();
});

test('the session ends when the waiting orders are refused to it', async ({ page }) => {
  await page.route('**/accounts/pending', (route) => route.fulfill({ status: 401, json: {} }));
  await page.goto('/accounts');
  await expect(page).toHaveURL('/login');
});
