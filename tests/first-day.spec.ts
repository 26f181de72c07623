/*
 * Walks through the first use of a business that has no records yet. Both tests empty the worker's
 * sandbox before they sign in, so each record that a later step needs has to be made through the
 * pages by an earlier one. In the first test an account, a product with its cost slab, an order
 * and a payment follow one another up to the approval. The second test does the same for a vendor
 * and a bill, then cuts off one request to see what the page says when it can't know.
 */
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleCategories, sampleProducts } from '#sandbox/catalog/catalogue.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from './fixtures.ts';

/** Leaves a business with its people and settings, and nothing that they have done yet. */
function emptyStore(sandbox: Sandbox): void {
  // The type holds only because every value of this object is a list of records; a value of
  // another kind would break the loop below.
  const business: unknown[][] = Object.values(sandbox.use(sampleBusiness));
  // Setting the length to 0 empties the lists in place, so whoever holds the same arrays sees them
  // empty too. The next test doesn't inherit this, as the fixtures reset the sandbox before each
  // one.
  for (const records of [...business, sandbox.use(sampleProducts), sandbox.use(sampleCategories)]) records.length = 0;
}

test('a business that begins with nothing comes to its first account, and to its first approved order', async ({
  page,
  signIn,
  sandbox,
}) => {
  // Triples the time limit, since four steps with many page loads run in one test.
  test.slow();
  emptyStore(sandbox);
  // Locators look for their element anew at each use, so these two serve all the pages and dialogs
  // that follow.
  const main = page.getByRole('main');
  const dialog = page.getByRole('dialog');
  await signIn('admin');

  await test.step('an account, where the first parcel asks for one', async () => {
    await page.goto('/parcel-booking');
    await main.getByLabel('Courier Charge (₹)').fill('90');
    await main.getByRole('button', { name: 'Prepaid' }).click();
    await main.getByRole('link', { name: 'add the first one in Settings' }).click();
    // Following the link with a charge already filled in brings up a question first, and the
    // accounts come into sight only after it is answered.
    await page.getByRole('button', { name: 'Leave page' }).click();
    const add = main.getByRole('button', { name: 'Add Account' });
    // Checked before the click, which would itself scroll the button into view: the link has to
    // lead to the accounts, not just to the top of Settings.
    await expect(add).toBeInViewport();
    await add.click();
    await dialog.getByLabel('Account Name').fill('Cash Box');
    await dialog.getByLabel('Type').selectOption('Cash');
    await dialog.getByRole('button', { name: 'Create Account' }).click();
    await expect(main.getByText('Cash Box')).toBeVisible();
  });

  await test.step('a product, where the first order says that it is added', async () => {
    await page.goto('/orders/create');
    await main.getByLabel('Product Category').fill('card');
    await expect(page.getByText('No products yet. They are added in the Cost Table.')).toBeVisible();
    await page.goto('/cost-table');
    await main.getByRole('button', { name: 'Add Product' }).click();
    // The categories were emptied as well, so the product's category has to be made within the
    // same dialog.
    await dialog.getByLabel('Product Category').selectOption('+ New category…');
    await dialog.getByLabel('New category name').fill('Cards');
    await dialog.getByLabel('Product Name').fill('Visiting Card');
    await dialog.getByLabel('Size').fill('3.5x2');
    await dialog.getByLabel('GSM').fill('300');
    await dialog.getByRole('button', { name: 'Create Product' }).click();
    await main.getByRole('button', { name: 'Visiting Card' }).click();
    await main.getByRole('button', { name: 'Add Cost Slab' }).click();
    // The order made later has a quantity of 1000, which lies above this minimum of 100.
    await main.getByLabel('Min Qty').fill('100');
    await main.getByLabel('Cost / Unit').fill('0.5');
    await main.getByRole('button', { name: 'Add Slab' }).click();
    await expect(main.getByText('1 slab', { exact: true })).toBeVisible();
  });

  // Declared before the order exists, and used on both the order page and the receipts. The text
  // matches as a part, so it would also find QV-10; it is unique because the emptied store gives
  // its first order the number QV-1.
  const order = main.getByRole('row').filter({ hasText: 'QV-1' });
  await test.step('the order and its advance', async () => {
    await page.goto('/orders/create');
    await main.getByLabel('Party Name').fill('Lotus Dental Care');
    await main.getByLabel('Phone', { exact: true }).fill('9867054321');
    await main.getByLabel('Contact Person Name').fill('Sunita');
    await main.getByLabel('Design by').selectOption('Customer');
    await main.getByLabel('Source *').selectOption('Walk In');
    await main.getByLabel('Product Category').fill('card');
    await page.keyboard.press('Enter');
    await main.getByLabel('Qty', { exact: true }).fill('1000');
    await main.getByLabel('Amount', { exact: true }).fill('1500');
    await main.getByRole('button', { name: 'Create Order' }).click();
    await order.getByRole('button', { name: 'Add Payment' }).click();
    // An advance of 600 on an amount of 1500, so the order goes on to its approval without being
    // paid in full.
    await dialog.getByLabel('Amount').fill('600');
    await dialog.getByLabel('Payment Method').selectOption('CASH');
    await dialog.getByRole('button', { name: 'Save Payment' }).click();
    // Waits until the payment is through; the next step loads another page, which could cut off a
    // request still under way.
    await expect(dialog).toBeHidden();
  });

  await test.step('its approval', async () => {
    await page.goto('/accounts?tab=receipts');
    await order.getByRole('button', { name: 'Match & Verify' }).click();
    await dialog.getByRole('button', { name: 'Verify Manually' }).click();
    await main.getByRole('tab', { name: 'Order Approval' }).click();
    await main.getByRole('article', { name: 'QV-1' }).getByRole('button', { name: 'Approve' }).click();
    // The records are read right after this step by a check that doesn't retry, so the approval
    // has to have shown its effect first.
    await expect(main.getByRole('article', { name: 'QV-1' })).toBeHidden();
  });
  const { orders } = sandbox.use(sampleBusiness);
  expect(orders.map(({ orderNo, status }) => [orderNo, status])).toEqual([['QV-1', 'APPROVED']]);
});

test('the first vendor is added beside the bill, and who makes no accounts is told whom to ask', async ({
  page,
  signIn,
  sandbox,
}) => {
  emptyStore(sandbox);
  await signIn('accounts');
  await page.goto('/billing');
  const bill = page.getByRole('form', { name: 'Add Purchase Bill' });
  const payment = page.getByRole('form', { name: 'Vendor Payment Out' });
  await page.getByRole('tab', { name: 'Purchases' }).click();
  await expect(payment).toContainText('No payment accounts yet: ask an administrator.');
  await bill.getByLabel('Bill number').fill('OM/17');
  await bill.getByRole('button', { name: 'Add a vendor' }).click();
  const dialog = page.getByRole('dialog', { name: 'Add Vendor' });
  await dialog.getByLabel('Name').fill('Om Offset');
  // Enter in the field has to submit the dialog, without a press on its button.
  await dialog.getByLabel('Name').press('Enter');
  await expect(dialog).toBeHidden();
  // The new vendor has to be on offer without a reload, and the bill number typed before the
  // dialog opened is still needed for the row below.
  await bill.getByLabel('Vendor').selectOption('Om Offset');
  await bill.getByLabel('Taxable amount').fill('500');
  await bill.getByRole('button', { name: 'Add Bill' }).click();
  await expect(page.getByRole('row', { name: 'OM/17' })).toContainText('Om Offset');
  await expect(page.getByText('No vendors yet')).toHaveCount(0);

  // A colleague may have made an account by now.
  await page.route('**/payment-accounts', (route) => route.abort());
  await page.getByRole('button', { name: 'Refresh' }).click();
  // After a failed reload the page no longer knows whether accounts exist, so it has to report the
  // failure and stop saying that there are none.
  await expect(page.getByText("Couldn't reload the payment accounts")).toBeVisible();
  await expect(payment).not.toContainText('No payment accounts yet');
});
