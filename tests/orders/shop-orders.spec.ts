/*
 * Plays three roles against the Shopify inbox and its review screen: accounts approves an order,
 * admin meets a refusal and then rejects, and a sales agent may only read. Each test signs in
 * first and works through the page. The first two also look into the sandbox's own records, so
 * that what the screen claims is compared with what was stored. Server failures are staged with
 * page.route, which has to be in place before the press or page load that triggers the request.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleShopInbox } from '#sandbox/orders/samples-of-the-shop.ts';
import { expect, test } from '../fixtures.ts';

/**
 * One box per item of the shop order, so nth(0) to nth(2) follow the order of its lines.
 */
const products = (page: Page) => page.getByRole('combobox', { name: 'ERP product' });

/**
 * Checks the wording before it presses OK, so a question that wasn't expected is never confirmed.
 * Two calls in a row work because the expectation is retried until the second box has replaced the
 * first.
 */
async function answerBox(page: Page, text: string) {
  const box = page.getByRole('alertdialog');
  await expect(box).toContainText(text);
  await box.getByRole('button', { name: 'OK' }).click();
}

test('a shop order becomes one of ours, and what was linked by hand is remembered', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('accounts');
  await page.goto('/shopify');
  await page.getByPlaceholder('Name, phone, order no.').fill('#1182');
  await page.getByRole('button', { name: 'Search' }).click();
  // Waits until the search has narrowed the table, before the link in it is pressed.
  await expect(page.getByRole('row')).toHaveCount(2);
  await page.getByRole('link', { name: '#1182' }).click();

  const remember = page.getByLabel('Always use this ERP product for this Shopify product');
  await expect(products(page).nth(0)).toHaveValue('Visiting Card (VC3.5X2-300GSM-SS)');
  await expect(page.getByText('Linked — ERP product LH8.3X11.7-100GSM')).toBeVisible();
  await expect(products(page).nth(2)).toHaveValue('Shopify Item (generic, 18% GST)');
  // Only one item offers to be remembered while the third stands on the generic product. Picking a
  // real product for the third brings the second checkbox, at line three of the order.
  await expect(remember).toHaveCount(1);
  await expect(remember).toBeChecked();

  await products(page).nth(2).fill('sample');
  await products(page).nth(2).press('Enter');
  await expect(remember).toHaveCount(2);
  await page.getByLabel('Paper').nth(2).fill('Art Card');
  await page.getByLabel('Note (added to the ERP order)').fill('Ring first');
  await page.getByRole('button', { name: 'Approve & Create Order' }).click();
  await answerBox(page, 'from Shopify #1182?');
  await answerBox(page, 'created — now pending accounts approval.');
  await expect(page.getByText('Approved by Joseph Dsouza')).toBeVisible();
  await expect(products(page).first()).toBeDisabled();

  // Takes the first of the stored orders, so the new one has to stand at the head of the list.
  const [order] = sandbox.use(sampleBusiness).orders;
  expect(order).toMatchObject({ status: 'PENDING_APPROVAL', customerId: 'customer-1', courierChargeQuoted: 80 });
  expect(order?.items.map(({ sku, paper }) => [sku, paper])).toEqual([
    ['VC3.5X2-300GSM-SS', 'Art Matt'],
    ['LH8.3X11.7-100GSM', 'Bond'],
    ['SAMPLE-KIT', 'Art Card'],
  ]);
  await page.getByRole('link', { name: 'Go to Orders' }).click();
  await expect(page.getByRole('row').filter({ hasText: order?.orderNo })).toContainText('Sharma Sweets');

  // Another order of the same gift tags.
  await page.goto('/shopify/review?id=shop-order-3');
  // Nobody has chosen anything in this order: the link comes from the product picked by hand
  // above, while its checkbox was ticked.
  await expect(page.getByText('Linked — ERP product SAMPLE-KIT')).toBeVisible();
});

test('a refused approval keeps every choice, and a rejection needs its reason', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/shopify/review?id=shop-order-3');
  await page.getByLabel('Size').fill('2x3');
  // Only the approval is answered here; whatever else the screen asks for still gets its usual
  // answer.
  await page.route('**/approve', (route) => route.fulfill({ status: 409, json: { message: 'The shop is closed.' } }));
  await page.getByRole('button', { name: 'Approve & Create Order' }).click();
  // The first box is the question before sending, the second carries the server's message from the
  // 409.
  await answerBox(page, 'Create ERP order');
  await answerBox(page, 'The shop is closed.');
  // The changed size is still unsaved after the refusal, so leaving has to ask first.
  await page.getByRole('link', { name: 'Shopify inbox' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();
  await expect(page.getByLabel('Size')).toHaveValue('2x3');

  await page.getByRole('button', { name: 'Reject' }).click();
  // A ratio of 1 means that the whole button is in view, not just an edge of it.
  await expect(page.getByRole('button', { name: 'Confirm Reject' })).toBeInViewport({ ratio: 1 });
  // Two spaces count as no reason.
  await page.getByPlaceholder('Reason for rejecting (required)').fill('  ');
  await page.getByRole('button', { name: 'Confirm Reject' }).click();
  await answerBox(page, 'A reason is required');
  await page.getByPlaceholder('Reason for rejecting (required)').fill(' Ordered twice ');
  await page.getByRole('button', { name: 'Confirm Reject' }).click();
  await expect(page.getByText(/^Rejected by Asha Menon on .*:\s+Ordered twice/)).toBeVisible();
  // The reason is stored with its outer spaces as typed, and index 2 is the third order of the
  // sample inbox.
  expect(sandbox.use(sampleShopInbox).orders[2]?.rejectReason).toBe(' Ordered twice ');
  // The pattern isn't anchored, so it would also find Confirm Reject and Approve & Create Order.
  await expect(page.getByRole('button', { name: /Reject|Approve/ })).toHaveCount(0);
  await page.getByRole('link', { name: 'Shopify inbox' }).click();
  await expect(page).toHaveURL('/shopify');
});

test('who may not decide only reads, and without products or order the screen says so', async ({ page, signIn }) => {
  await signIn('sales-agent');
  // Fails the first request only, so that Try again reaches the sandbox and gets the products.
  await page.route('**/products', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  await page.goto('/shopify/review?id=shop-order-3');
  await expect(page.getByText('Only Admin and Accounts can approve or reject.')).toBeVisible();
  await expect(page.getByLabel('Size')).toBeDisabled();
  await expect(page.getByText("Couldn't load the products, so only the generic shop item")).toBeVisible();
  await page.getByRole('main').getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText("Couldn't load the products")).toBeHidden();

  // An id that nobody knows and no id at all are two cases, each with its own message.
  await page.goto('/shopify/review?id=gone');
  await expect(page.getByRole('main').getByRole('alert')).toContainText('This Shopify order no longer exists.');
  await page.goto('/shopify/review');
  await expect(page.getByRole('main').getByRole('alert')).toContainText('No order selected');
});
