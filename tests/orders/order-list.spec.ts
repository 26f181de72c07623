/*
 * Drives the orders page in a browser and compares what it shows with the records behind it. A
 * test signs in, opens /orders, works through roles and labels, and waits for the rows, sums or
 * messages that should follow. Records from sandbox.use(sampleBusiness) are shared with the
 * answers the page gets: what a test changes there shows up in the page, and what the page saves
 * can be read back. Failures and delays come from routes, which must be set before the request
 * they are meant for. The last two tests run the same page as cards in the app.
 */
import type { Page } from '@playwright/test';
import { formatMoney } from '#app/foundation/text/money.ts';
import { sum } from '#sandbox/business/amounts.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { test as testInApp } from '../phone.ts';

/**
 * Matches the number anywhere in the row's text, so a row that merely mentions another order's
 * number is found too.
 */
const orderRow = (page: Page, orderNo: string) => page.getByRole('row').filter({ hasText: orderNo });
/**
 * The pattern is tied to the start of the text, which leaves out other bold text in the table
 * body. Counting these therefore counts orders, not table rows.
 */
const orderNumbers = (page: Page) => page.locator('tbody strong').filter({ hasText: /^(QV|OLD)-/ });
const search = (page: Page) => page.getByRole('searchbox', { name: 'Search orders' });

test('an order is found by its number, customer, phone or product', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  await expect(page.getByText('Showing 25 of 75')).toBeVisible();
  // The first text of an entry is typed, the rest are the numbers expected, in the order of the
  // list. The two forms of the phone number must find the same two orders, and a leading # or
  // trailing space must not spoil a match.
  for (const [typed, ...found] of [
    ['qv-2033', 'QV-2033'],
    ['naidu hardware', 'QV-2141'],
    ['9811103303', 'QV-2121', 'QV-2125'],
    ['#QV-2033 ', 'QV-2033'],
    ['+91 98111 03303', 'QV-2121', 'QV-2125'],
    ['wedding card', 'OLD-118'],
  ]) {
    await search(page).fill(String(typed));
    // Given an array, toHaveText wants exactly that many matches in that order, and it retries
    // until then. The 25 rows from before the search therefore can't pass.
    await expect(orderNumbers(page)).toHaveText(found);
    // The field must keep the text as typed, also the # and the space that the search passes over.
    await expect(search(page)).toHaveValue(String(typed));
  }
  await search(page).fill('zz');
  await expect(page.getByRole('cell', { name: 'No orders found.' })).toBeVisible();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(page.getByText('Showing 25 of 75')).toBeVisible();
});

test('of two filters only the last one fills the list', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/orders');
  await expect(orderRow(page, 'QV-2150')).toBeVisible();
  // Only the request for cancelled orders is held back, so the one for drafts can overtake it. The
  // hold must stand before the first filter is chosen.
  const release = await holdBack(page, '**/orders?*status=CANCELLED*');
  await page.getByLabel('Status').selectOption('CANCELLED');
  await expect(page.getByText('Searching…')).toBeVisible();
  await page.getByLabel('Status').selectOption('DRAFT');
  await expect(page.getByText('Merged into QV-2033')).toBeVisible();
  // The answer to the first filter is let go only once the drafts are on the page. Released any
  // earlier, it could not show whether a late answer replaces a newer list.
  release();
  await page.waitForLoadState('networkidle');
  await expect(page.getByText('Merged into QV-2033')).toBeVisible();
});

/**
 * Header texts from left to right. The last one is a single cell whose parts run together, because
 * its text is read without the gaps seen on the page.
 */
const COMMON = ['Date', 'Age', 'Order No', 'Customer', 'Phone', 'Agent', 'Product Category & DetailsAmtStage'];
const MONEY = ['Total', 'Paid', 'Balance'];

// Each entry holds the user, the columns that user has beyond the common ones, and the test order
// buttons. "as const" keeps each position's own type, so that user is one of four names and not a
// mix of text and lists.
for (const [user, own, buttons] of [
  ['owner', ['Margin', 'Commission'], ['Test Order', 'Test Orders Only']],
  ['admin', ['Commission'], ['Test Order', 'Test Orders Only']],
  ['sales-agent', ['Commission'], []],
  ['accounts', [], []],
] as const) {
  test(`what ${user} sees of the orders`, async ({ page, signIn }) => {
    await signIn(user);
    await page.goto('/orders');
    await expect(orderRow(page, 'QV-2150')).toBeVisible();
    // The whole row of headers is compared, so a column too many fails as well. The owner has 7 +
    // 3 + 2 + 1 = 13, accounts 7 + 3 + 0 + 1 = 11.
    await expect(page.getByRole('columnheader')).toHaveText([...COMMON, ...MONEY, ...own, 'Actions']);
    await expect(page.getByLabel('Margin mode')).toBeVisible({ visible: user === 'owner' });
    for (const name of ['Test Order', 'Test Orders Only']) {
      // Without "exact" the name "Test Order" would also match "Test Orders Only" and count two
      // buttons. The boolean becomes the expected count, 1 or 0.
      await expect(page.getByRole('button', { name, exact: true })).toHaveCount(
        Number(buttons.some((has) => has === name)),
      );
    }
    // No more room is needed than a small desk has.
    expect(await page.evaluate(() => document.documentElement.scrollWidth - window.innerWidth)).toBeLessThanOrEqual(0);
  });
}

test('what was loaded stays through failures, and failures never pass for an empty list', async ({ page, signIn }) => {
  await signIn('sales-agent');
  // An aborted request gets no answer at all, as with a lost connection. It is set before the page
  // opens so that the very first load fails.
  await page.route('**/orders?*', (route) => route.abort());
  await page.goto('/orders');
  const alert = page.getByRole('main').getByRole('alert');
  await expect(alert).toContainText("Couldn't reach the server. Check your internet connection and try again.");
  // Asked only after the alert has come: before that, the text would be missing simply because
  // nothing had loaded yet.
  await expect(page.getByText('No orders found.')).toBeHidden();

  await page.unroute('**/orders?*');
  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(orderRow(page, 'QV-2150')).toBeVisible();
  await expect(alert).toBeHidden();

  // This time the server does answer, but with an error, which has a message of its own. The
  // header lets the page read the status across origins; without it the browser would report a
  // failed connection instead.
  await page.route('**/orders*?*', (route) => route.fulfill({ status: 502, body: '', headers: ANY_ORIGIN }));
  await page.getByLabel('Status').selectOption('CANCELLED');
  await expect(alert).toContainText('Could not load orders (server returned 502).');
  // The row stays although the filter now says CANCELLED, since no new list has come to replace
  // it.
  await expect(orderRow(page, 'QV-2150')).toBeVisible();
});

/**
 * It may stand below the test that uses it, because the route handlers read it only after the
 * module has loaded.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('a payment for an order of a later page leaves it in the list, once', async ({ page, signIn, sandbox }) => {
  await signIn('accounts');
  await page.goto('/orders');
  await expect(orderNumbers(page)).toHaveCount(25);
  // A new order moves the others down, so the last of the first page comes again with the second.
  const { orders } = sandbox.use(sampleBusiness);
  const [first] = orders;
  // The copy needs its own id and number to count as another order. It goes to the front, where
  // the newest orders stand.
  if (first) orders.unshift({ ...first, id: 'new', orderNo: 'QV-3000' });
  await page.getByRole('button', { name: 'Load next 25 orders' }).click();
  // The second page now starts with the order that ended the first: 25 + 25 - 1 = 49. A count of
  // 50 would mean that this order is listed twice.
  await expect(orderNumbers(page)).toHaveCount(49);

  // Position 40 is read after the new order was put in front, and lies in the second page, which
  // covers 25 to 49.
  const order = orders[40] as StoredOrder;
  const row = orderRow(page, order.orderNo);
  await row.getByRole('button', { name: 'Add Payment' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByLabel('Amount').fill('77');
  await dialog.getByLabel('Payment Method').selectOption('CASH');
  await dialog.getByRole('button', { name: 'Save Payment' }).click();
  await expect(dialog).toBeHidden();
  // The new payment shows under its order, and the row has the new sums.
  await expect(page.getByRole('cell', { name: '₹77.00', exact: true })).toBeVisible();
  // The balance is worked out here, after the dialog has closed, so the record already holds the
  // 77 just paid.
  await expect(row.getByRole('cell', { name: formatMoney(balanceDue(order)), exact: true })).toBeVisible();
  // The first two pages now hold 50 different orders: the 49 from before and QV-3000, which had
  // been missed.
  await expect(orderNumbers(page)).toHaveCount(50);
});

test('orders of one customer leave together', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/orders');
  await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
  const box = (orderNo: string) => page.getByRole('checkbox', { name: `Select ${orderNo}` });
  // It stands far down, where more rows come as one goes there, and what can be done with it stays in sight.
  await page.getByRole('checkbox', { name: 'Select QV' }).last().scrollIntoViewIfNeeded();
  await box('QV-2033').check();
  await expect(page.getByRole('button', { name: 'Book Shipment' })).toBeInViewport();
  // A plain click, because check() itself fails when the box doesn't end up ticked, and here it
  // must not.
  await box('QV-2121').click();
  const refusal = page.getByText('Cannot combine orders from different customers. Selected: "Patel & Sons Jewellers".');
  await expect(refusal).toBeVisible();
  await expect(box('QV-2121')).not.toBeChecked();

  await box('QV-2070').check();
  await expect(refusal).toBeHidden();
  await expect(page.getByText('2 orders selected — Patel & Sons Jewellers')).toBeVisible();
  // The expected balance comes from the records of the two ticked orders, not from anything the
  // page shows.
  const orders = sandbox.use(sampleBusiness).orders.filter(({ orderNo }) => ['QV-2033', 'QV-2070'].includes(orderNo));
  await expect(page.getByText(`Balance: ${formatMoney(sum(orders.map(balanceDue)))}`)).toBeVisible();
  await page.getByRole('tab', { name: 'All Orders' }).click();
  await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
  // The rows below the window are drawn when they come near.
  await expect(box('QV-2121')).toBeVisible();
  await page.getByRole('row').last().scrollIntoViewIfNeeded();
  // A box that isn't drawn can't be examined, hence the scrolling before this. Changing tabs has
  // to drop the selection.
  await expect(box('QV-2033')).not.toBeChecked();
});

test('an order that waits is deleted after a question, an approved one by force and by admins only', async ({
  page,
  signIn,
}) => {
  await signIn('sales-agent');
  await page.goto('/orders');
  const approved = orderRow(page, 'QV-2142');
  await expect(approved).toBeVisible();
  // A count of zero would also pass on an empty page, so the row was awaited first.
  await expect(approved.getByRole('button', { name: /^Delete/ })).toHaveCount(0);

  const waiting = orderRow(page, 'QV-2150');
  const remove = async () => {
    await waiting.getByRole('button', { name: 'Delete Order' }).click();
    const question = page.getByRole('alertdialog', { name: 'Delete order QV-2150? Cannot be undone.' });
    await question.getByRole('button', { name: 'Delete' }).click();
  };
  // The single star stands for one path segment, so deleting an order fails while the list itself
  // still loads.
  await page.route('**/orders/*', (route) => route.fulfill({ status: 500, body: '', headers: ANY_ORIGIN }));
  await remove();
  await expect(page.getByRole('alertdialog')).toContainText('Delete failed');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(waiting).toBeVisible();

  await page.unroute('**/orders/*');
  await remove();
  await expect(page.getByRole('alertdialog')).toContainText('Order deleted!');
  await expect(waiting).toBeHidden();
});

test('an admin makes a test order and is led to it', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/orders');
  await page.getByRole('button', { name: 'Test Order', exact: true }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Create' }).click();
  // The address is awaited before it is read below; until then page.url() could still be that of
  // the list.
  await expect(page).toHaveURL(/\/orders\/edit\?id=/);
  const [newest] = sandbox.use(sampleBusiness).orders;
  expect(newest?.isTest).toBe(true);
  expect(new URL(page.url()).searchParams.get('id')).toBe(newest?.id);
});

test('markup in a name is text', async ({ page, signIn, sandbox }) => {
  const name = '<img src=x onerror="document.title=1">';
  // Set before the page loads, so that the first list already carries the markup.
  for (const customer of sandbox.use(sampleBusiness).customers) customer.businessName = name;
  await signIn('accounts');
  await page.goto('/orders');
  // Had the browser taken the name for an element, it would be missing from the row's text.
  await expect(orderRow(page, 'QV-2150')).toContainText(name);
});

// The phone fixture is named though its value isn't used, because Playwright sets up a fixture
// only when a test asks for it.
testInApp('cards in the app open one at a time', async ({ page, signIn, phone: _ }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn('accounts');
  await page.goto('/orders');
  const head = (orderNo: string) => page.getByRole('button', { name: orderNo });
  await head('QV-2150').click();
  await head('QV-2149').click();
  // One such button means one open card: opening QV-2149 must have closed QV-2150.
  await expect(page.getByRole('button', { name: 'Add Payment' })).toHaveCount(1);
  await expect(head('QV-2149')).toHaveAttribute('aria-expanded', 'true');
  await expect(head('QV-2150')).toHaveAttribute('aria-expanded', 'false');
  await page.getByRole('button', { name: 'Load next 25 orders' }).click();
  await expect(page.getByText('Showing 50 of 75')).toBeVisible();
});

testInApp('a tick moves no box away from the next tap', async ({ page, signIn, sandbox, phone: _ }) => {
  // With one name for all customers, whichever two boxes come first can be ticked together.
  for (const customer of sandbox.use(sampleBusiness).customers) customer.businessName = 'Lotus Dental Care';
  await page.setViewportSize({ width: 390, height: 844 });
  await signIn('sales-agent');
  await page.goto('/orders');
  await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
  const boxes = page.getByRole('checkbox', { name: 'Select QV', disabled: false });
  // Also takes a press: rows that have only just come take none for a moment.
  await boxes.nth(1).click({ trial: true });
  // Both places are measured before the first tick. Clicking a locator would follow a box that had
  // moved and so hide the very shift this test looks for.
  const places = [await boxes.nth(0).boundingBox(), await boxes.nth(1).boundingBox()];
  for (const place of places) {
    // Eight pixels in from the corner lands inside the box. A box without a place falls back to 0,
    // and the count below then fails.
    await page.mouse.click((place?.x ?? 0) + 8, (place?.y ?? 0) + 8);
    // Gives whatever the first tick brings up time to shift the page before the second tap.
    await page.waitForTimeout(300);
  }
  await expect(page.getByText('2 orders selected')).toBeInViewport();
  await expect(page.getByRole('button', { name: 'Book Shipment' })).toBeInViewport();
});
