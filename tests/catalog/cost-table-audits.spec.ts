/*
 * Drives the audits of the cost table page: orders without cost or rate, products without cost,
 * and the settings and commission of agents on the Profit tab. The orders are first cut down to
 * AUDITED, since messages such as "All orders have rate data!" depend on what else the business
 * holds. The tests then add slabs through the dialogs and check that the lists shrink. Changes by
 * a colleague are made straight in the sandbox's data, and failures come from routes that answer
 * with FAILURE or lose the answer.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { expect, test } from '../fixtures.ts';

const FAILURE = { status: 500, json: {}, headers: { 'Access-Control-Allow-Origin': '*' } };

/** The orders that these tests are about; the business may have any others. */
const AUDITED = ['QV-2041', 'QV-2038', 'QV-2033', 'QV-2027', 'QV-2019'];

test.beforeEach(async ({ page, signIn, sandbox }) => {
  // The orders are replaced before signing in and opening the page, so that its first read already
  // meets the shorter list.
  const business = sandbox.use(sampleBusiness);
  business.orders = business.orders.filter(({ orderNo }) => AUDITED.includes(orderNo));
  await signIn('accounts');
  await page.goto('/cost-table');
});

const openTab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();

test('a cost slab takes its product out of every order, a refused one keeps what was typed', async ({ page }) => {
  await openTab(page, 'Orders Without Cost');
  const order = page.getByRole('listitem').filter({ hasText: 'QV-2041' });
  await order.getByRole('button', { name: 'QV-2041' }).click();
  await expect(order).toContainText('3 missing');

  await order.getByRole('button', { name: 'Add Cost' }).first().click();
  const dialog = page.getByRole('dialog', { name: 'Add Cost Slab' });
  const save = dialog.getByRole('button', { name: 'Save Cost Slab' });
  await dialog.getByLabel('Min Qty').fill('500');
  // The button waits for the cost as well; a quantity alone isn't enough. That Max Qty lies below
  // Min Qty, 100 against 500, is told only after the click.
  await expect(save).toBeDisabled();
  await dialog.getByLabel('Max Qty').fill('100');
  await dialog.getByLabel('Cost / Unit').fill('1.75');
  await save.click();
  const refusal = page.getByRole('alertdialog');
  await expect(refusal).toContainText('Max Qty must not be below Min Qty.');
  // It has the focus, though it came over a dialog that holds on to it.
  await expect(refusal.getByRole('button', { name: 'OK' })).toBeFocused();
  // Enter goes to the focused OK and closes the refusal. The dialog beneath stays open with its
  // input.
  await page.keyboard.press('Enter');
  await expect(dialog.getByLabel('Cost / Unit')).toHaveValue('1.75');

  // An empty Max Qty is accepted, so a slab may go without an upper end.
  await dialog.getByLabel('Max Qty').fill('');
  await save.click();
  await expect(dialog).toBeHidden();
  // One slab brings the count from 3 down to 1, so it settles two of the missing entries at once,
  // though the button was pressed for the first alone.
  await expect(order).toContainText('1 missing');
  await expect(order).not.toContainText('Window Envelope');

  // The service has it too: the product no longer counts among those without cost.
  await openTab(page, 'Profit');
  const products = page.getByRole('region', { name: 'Products With No Cost' });
  await expect(products).not.toContainText('Window Envelope');
  const envelope = products.getByRole('listitem').filter({ hasText: 'Document Envelope' });
  await envelope.getByRole('button', { name: 'Add Cost' }).click();
  // Add Cost on this tab leads to the product itself, with its code already in the search field.
  await expect(page.getByRole('searchbox', { name: 'Search products' })).toHaveValue('EN6X9-120GSM');
  await page.getByRole('searchbox', { name: 'Search products' }).fill('EN9X4-90GSM');
  // The product that was given its slab at the start of the test now counts exactly that one.
  await expect(page.getByRole('button', { name: 'EN9X4-90GSM' })).toHaveAccessibleName(/1 slab/);
});

test('the last missing rate empties the list of orders without rate', async ({ page }) => {
  await openTab(page, 'Orders Without Rate');
  const search = page.getByRole('searchbox', { name: 'Search orders' });
  // These are the two audited orders that lack a rate, with a quantity from which the new slab is
  // to hold. After the second the list must be empty.
  for (const [order, quantity] of [
    ['QV-2041', '500'],
    ['QV-2038', '1'],
  ] as const) {
    // Spaces around the number and small letters must not keep the search from finding the order.
    await search.fill(` ${order.toLowerCase()} `);
    await page.getByRole('button', { name: order }).click();
    await page.getByRole('button', { name: 'Add Rate' }).first().click();
    const dialog = page.getByRole('dialog', { name: 'Add Rate Slab' });
    await dialog.getByLabel('Min Qty').fill(quantity);
    await dialog.getByLabel('Rate Amount').fill('3500');
    await dialog.getByRole('button', { name: 'Save Rate Slab' }).click();
    // The next round works on the page behind the dialog, so it has to wait until the dialog is
    // gone.
    await expect(dialog).toBeHidden();
  }
  await expect(page.getByText('All orders have rate data!')).toBeVisible();
});

test("a rate takes the place of a colleague's only after a question", async ({ page, sandbox }) => {
  await openTab(page, 'Orders Without Rate');
  await page.getByRole('button', { name: 'QV-2041' }).click();
  await page.getByRole('button', { name: 'Add Rate' }).first().click();
  const dialog = page.getByRole('dialog', { name: 'Add Rate Slab' });
  await dialog.getByLabel('Min Qty').fill('1000');
  await dialog.getByLabel('Rate Amount').fill('3000');
  const product = sandbox.use(sampleProducts).find(({ sku }) => sku === 'EN9X4-90GSM');
  const colleagues = { minQuantity: 1000, maxQuantity: null, rateAmount: 5000 };
  // Added after the dialog was opened and filled in, so the page still believes that there is no
  // rate. Put in any earlier, it might have been read along with the rest, and there would be no
  // question.
  product?.rateSlabs.push(colleagues);

  const save = dialog.getByRole('button', { name: 'Save Rate Slab' });
  await save.click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Somebody has set the rate for 1,000 to ₹5,000.00 since you saw it.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Cancel answers the question and nothing more: the dialog stays, and the same rate can be saved
  // again.
  await expect(dialog.getByLabel('Rate Amount')).toHaveValue('3000');
  expect(product?.rateSlabs).toEqual([colleagues]);
  await save.click();
  await question.getByRole('button', { name: 'Replace' }).click();
  await expect(dialog).toBeHidden();
  // The list still holds a single slab with the same quantities and the new amount. A second slab
  // beside the colleague's would fail here.
  expect(product?.rateSlabs).toEqual([{ ...colleagues, rateAmount: 3000 }]);
});

test("a load that failed doesn't read as good news", async ({ page }) => {
  // Neither route has a limit, so both go on failing until unrouteAll, however often the page
  // tries.
  await page.route('**/cost-table/orders-without-cost', (route) => route.fulfill(FAILURE));
  await page.route('**/cost-table/products-without-cost', (route) => route.fulfill(FAILURE));
  await openTab(page, 'Orders Without Cost');
  await expect(page.getByText("Couldn't load the orders.")).toBeVisible();
  // Looked for once the failure is shown; before that the good news could be absent merely because
  // the load was still running.
  await expect(page.getByText('All orders have cost data!')).toBeHidden();

  await openTab(page, 'Profit');
  await expect(page.getByText("Couldn't load the products.")).toBeVisible();
  await expect(page.getByText('All active products have cost slabs.')).toBeHidden();
  await page.unrouteAll();
  // The tab opened before has failed too and may keep its own button in the page, out of sight.
  // The filter picks the one that can be pressed.
  await page.getByRole('button', { name: 'Try again' }).filter({ visible: true }).click();
  await expect(page.getByText('Window Envelope').filter({ visible: true })).toBeVisible();

  // A reload that fails leaves what was shown.
  await page.route('**/cost-table/products-without-cost', (route) => route.fulfill(FAILURE));
  // Leaving the tab and coming back makes it read the products again, this time against the
  // failing route. The rows from the good load must outlast that.
  await openTab(page, 'Cost Slabs');
  await openTab(page, 'Profit');
  await expect(page.getByText("Couldn't reload the products")).toBeVisible();
  await expect(page.getByText('Window Envelope').filter({ visible: true })).toBeVisible();
});

test("an agent's settings change only when the service takes them", async ({ page, sandbox, loseAnswer }) => {
  // Farhan Qureshi's only order, in this month.
  const sale = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2033');
  // The date is changed in place before the Profit tab is opened, so the commission is worked out
  // with it. If the order weren't found, this would change a throwaway object and the sums below
  // would fail.
  Object.assign(sale ?? {}, { orderDate: new Date().toISOString() });
  await openTab(page, 'Profit');
  const agent = page.getByRole('listitem').filter({ hasText: 'Farhan Qureshi' });
  const commission = page.getByRole('row').filter({ hasText: 'Farhan Qureshi' });
  // The category's own 10 % would give ₹960; half of that is expected.
  await agent.getByRole('combobox').selectOption('B - 10%');
  // 5 % of 9,600, since the month is a small one.
  await expect(commission).toContainText('₹480');
  await agent.getByRole('combobox').selectOption('No category');
  // Only what is above the sale rate, and nothing is.
  await expect(commission).toContainText('₹0');

  await page.route('**/agency-rates-flag', (route) => route.fulfill(FAILURE));
  // click is used instead of check, because check fails by itself when the box doesn't end up
  // ticked, and here it must not.
  await agent.getByRole('checkbox', { name: 'Agency Rates' }).click();
  const refusal = page.getByRole('alertdialog');
  await expect(refusal).toContainText('the checkbox was NOT updated');
  await refusal.getByRole('button', { name: 'OK' }).click();
  await expect(agent.getByRole('checkbox')).not.toBeChecked();
  await page.unrouteAll();
  // Now the answer gets lost instead of being a refusal. The box has to end up ticked without a
  // message, so a missing answer alone isn't treated as a no.
  await page.route('**/agency-rates-flag', loseAnswer);
  await agent.getByRole('checkbox').click();
  await expect(agent.getByRole('checkbox')).toBeChecked();
  await expect(refusal).toBeHidden();
});
