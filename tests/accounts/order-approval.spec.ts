/*
 * Tests what accounts decides about orders: approving and rejecting them, carrying out
 * cancellations and upsells, and correcting a receipt. The tests drive the page through cards
 * found by order number, while findOrder reaches the same order in the sandbox, to set the scene
 * and to read the outcome. Routes hold back, refuse or cut off requests, which makes slow and lost
 * answers repeatable. Order matters: a change that is meant to be a colleague's has to come after
 * the page has loaded the old state.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

/**
 * Exact, because a name otherwise also matches where it is just a part.
 */
const cardOf = (page: Page, orderNo: string) => page.getByRole('article', { name: orderNo, exact: true });
const message = (page: Page) => page.getByRole('alertdialog');

/**
 * Gives the stored order itself, so a test can change it in place and see later changes through
 * it. An unknown number gives undefined in spite of the type, so ask for orders that the samples
 * hold.
 */
function findOrder(sandbox: Sandbox, orderNo: string): StoredOrder {
  return sandbox.use(sampleBusiness).orders.find((order) => order.orderNo === orderNo) as StoredOrder;
}

test.beforeEach(async ({ signIn }) => signIn('accounts'));

test('approved orders leave the desk once each, and stand on the production board', async ({ page, sandbox }) => {
  await page.goto('/accounts');
  const approvals: string[] = [];
  // Approvals go out as PATCH, so listening for that method leaves the loading of the lists out of
  // the count.
  page.on('request', (request) => request.method() === 'PATCH' && approvals.push(request.url()));
  const letGo = await holdBack(page, '**/approve');
  const order = cardOf(page, 'QV-2148');
  // The second click falls on a button whose request is still held back, and mustn't send another.
  await order.getByRole('button', { name: 'Approve' }).dblclick();
  // The first one is still on its way.
  await cardOf(page, 'QV-2089').getByRole('button', { name: 'Approve' }).click();
  await expect(cardOf(page, 'QV-2089')).toBeHidden();
  // QV-2148 has no answer yet, and its button stays shut until there is one, whatever happens to
  // other cards.
  await expect(order.getByRole('button', { name: 'Approve' })).toBeDisabled();
  // What is approved doesn't come back with a list that can't be loaded.
  await page.route('**/accounts/pending', (route) => route.fulfill({ status: 500, json: {} }));
  // Let go after the 500 is in place, so a reload of the list that follows the approval is bound
  // to fail.
  letGo();
  await expect(order).toBeHidden();
  // Three clicks, but two orders and so two requests.
  expect(approvals).toHaveLength(2);

  // QV-2089 goes straight to READY_FOR_DISPATCH, while QV-2148 is looked for on the production
  // board.
  expect(findOrder(sandbox, 'QV-2089')).toMatchObject({ status: 'READY_FOR_DISPATCH', samplePaymentType: 'COD' });
  await page.goto('/production?tab=all');
  await expect(page.getByText('QV-2148').first()).toBeVisible();
});

test('no order moves once it is in sight, though nothing stands above it after all', async ({ page }) => {
  // Both lists come 2.5 seconds late and empty. This is the case where space kept for them could
  // close up and pull the orders upwards.
  await page.route(/pending-(cancellations|upsells)$/, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 2500));
    await route.fulfill({ json: [] });
  });
  await page.goto('/accounts');
  const order = cardOf(page, 'QV-2148');
  await expect(order).toBeVisible();
  // Measured as soon as the order can be seen, whenever the page chooses to show it. Comparing y
  // once no Loading is left catches a shift in between.
  const before = await order.boundingBox();
  await expect(page.getByLabel('Loading')).toHaveCount(0);
  expect((await order.boundingBox())?.y).toBe(before?.y);
});

test('a double click approves one order, and the next press the next one', async ({ page }) => {
  await page.goto('/accounts');
  const approvals: string[] = [];
  page.on('request', (request) => request.method() === 'PATCH' && approvals.push(request.url()));
  const approve = (orderNo: string) => cardOf(page, orderNo).getByRole('button', { name: 'Approve' });
  // No request is held back here, so the card may leave between the two clicks and the next one
  // move under the pointer. A count of one means that the second click didn't approve that one
  // too.
  await approve('QV-2148').dblclick();
  await expect(cardOf(page, 'QV-2148')).toBeHidden();
  expect(approvals).toHaveLength(1);
  // A press that is meant for the next order has to count: whatever swallows the second click of a
  // pair mustn't swallow this one.
  await approve('QV-2089').click();
  await expect(cardOf(page, 'QV-2089')).toBeHidden();
  expect(approvals).toHaveLength(2);
});

test('the keyboard goes on where it was when what was decided leaves', async ({ page }) => {
  const { keyboard } = page;
  await page.goto('/accounts');
  await cardOf(page, 'QV-2148').getByRole('button', { name: 'Approve' }).press('Enter');
  await expect(cardOf(page, 'QV-2148')).toBeHidden();
  // The focused button has left with its card. Tab must lead into the card that follows, not start
  // again at the top of the page.
  await keyboard.press('Tab');
  await expect(cardOf(page, 'QV-2147').getByRole('button').first()).toBeFocused();

  // Here the button that opened the dialog leaves with its row, and a message comes on top.
  await page.getByRole('tab', { name: 'Dispatch Approval' }).click();
  await page.getByRole('button', { name: /^QV-2114/ }).press('Enter');
  await page.getByRole('button', { name: 'Reject' }).press('Enter');
  await page.getByRole('textbox', { name: 'Reason' }).fill('Wrong address');
  await page.getByRole('button', { name: 'Reject Dispatch' }).press('Enter');
  await message(page).getByRole('button', { name: 'OK' }).press('Enter');
  await expect(message(page)).toBeHidden();
  // QV-2114 has left as well, so Tab belongs to QV-2113 behind it, though a dialog and a message
  // were closed in between.
  await keyboard.press('Tab');
  await expect(page.getByRole('button', { name: /^QV-2113/ })).toBeFocused();
});

test('an order with hardly any margin is approved with a reason, whatever tab is open by then', async ({
  page,
  sandbox,
}) => {
  await page.goto('/accounts');
  // Holds the answer until another tab is open, so the dialog that asks for a reason has to come
  // up over Commission.
  const letGo = await holdBack(page, '**/approve');
  await cardOf(page, 'QV-2146').getByRole('button', { name: 'Approve' }).click();
  await page.getByRole('tab', { name: 'Commission' }).click();
  letGo();
  const dialog = page.getByRole('dialog', { name: 'Override & Approve' });
  const send = dialog.getByRole('button', { name: 'Override & Approve' });
  await dialog.getByRole('textbox').fill('   ');
  // Blanks alone don't count as a reason.
  await expect(send).toBeDisabled();
  await dialog.getByRole('textbox').fill(' A gift ');

  // The first try is cut off without an answer. The dialog has to stay open with the text as
  // typed, blanks included, and allow a second try.
  await page.route('**/approve', (route) => route.abort(), { times: 1 });
  await send.click();
  await expect(send).toBeEnabled();
  await expect(dialog.getByRole('textbox')).toHaveValue(' A gift ');
  // Awaited from before the click, or the request could be gone before the waiting starts. The
  // reason is trimmed on its way: ' A gift ' is sent as 'A gift'.
  const sent = page.waitForRequest('**/approve');
  await send.click();
  expect((await sent).postDataJSON()).toEqual({ overrideReason: 'A gift' });
  await expect(dialog).toBeHidden();
  expect(findOrder(sandbox, 'QV-2146').log.at(-1)).toMatchObject({ toStatus: 'APPROVED', reason: 'A gift' });
});

test('another refusal is told, and an order is only rejected with a reason', async ({ page, sandbox }) => {
  await page.goto('/accounts');
  const order = cardOf(page, 'QV-2147');
  await expect(order).toContainText('30.0% advance received — minimum 40% required.');
  // The page warns of the 30% but leaves this button open; the press is answered with a refusal,
  // which has to be shown with its reason.
  await order.getByRole('button', { name: 'Approve' }).click();
  await expect(message(page)).toContainText('Order approval failed: Less than 40% has been received.');
  await message(page).getByRole('button', { name: 'OK' }).click();

  await order.getByRole('button', { name: 'Reject' }).click();
  const dialog = page.getByRole('dialog', { name: 'Reject Order' });
  // An empty reason brings a message, and the dialog stays open beneath it for another try.
  await dialog.getByRole('button', { name: 'Reject Order' }).click();
  await expect(message(page)).toContainText('Please enter a rejection reason');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await dialog.getByRole('textbox').fill('Too little was paid ');
  const sent = page.waitForRequest('**/reject');
  await dialog.getByRole('button', { name: 'Reject Order' }).click();
  // This reason is sent as typed, with its last blank, whereas an override reason is trimmed.
  expect((await sent).postDataJSON()).toEqual({ reason: 'Too little was paid ' });
  await expect(dialog).toBeHidden();
  await expect(order).toBeHidden();
  expect(findOrder(sandbox, 'QV-2147').status).toBe('CANCELLED');
});

test('a colleague who was quicker is told of, and a decision whose answer got lost is seen', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  await page.goto('/accounts');
  const order = cardOf(page, 'QV-2148');
  await order.getByRole('button', { name: 'Reject' }).click();
  const dialog = page.getByRole('dialog', { name: 'Reject Order' });
  await dialog.getByRole('textbox').fill('Stop the press');
  // Plays the quicker colleague: the sandbox changes after the card was loaded, so the page learns
  // of it when it tries to reject.
  findOrder(sandbox, 'QV-2148').status = 'APPROVED';
  await dialog.getByRole('button', { name: 'Reject Order' }).click();
  await expect(message(page)).toContainText('This order no longer waits for approval.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(order).toBeHidden();

  // Without times, this route stays for the rest of the test, so the rejection gets no answer. The
  // dialog and the card have to go all the same.
  await page.route('**/reject', loseAnswer);
  await cardOf(page, 'QV-2147').getByRole('button', { name: 'Reject' }).click();
  await dialog.getByRole('textbox').fill('Too little was paid');
  await dialog.getByRole('button', { name: 'Reject Order' }).click();
  await expect(dialog).toBeHidden();
  await expect(cardOf(page, 'QV-2147')).toBeHidden();
});

test('of a long order only those items are named that a colleague has changed since', async ({ page, sandbox }) => {
  const order = findOrder(sandbox, 'QV-2148');
  const [item] = order.items;
  if (!item) throw new Error('The order has no items.');
  // Sixty copies of one item, told apart by their ids 0 to 59, so that the one changed below has
  // to be picked out among its equals.
  order.items = Array.from({ length: 60 }, (_, index) => ({ ...item, id: `${index}`, quantity: 200 }));
  await page.goto('/accounts');
  await expect(cardOf(page, 'QV-2148')).toContainText('60 items');
  // Changed after the card was shown, so the page still holds 200 for this item.
  Object.assign(order.items[30] ?? {}, { quantity: 250 });
  await passTime(page);
  await cardOf(page, 'QV-2148').getByRole('button', { name: 'Approve' }).click();
  // A regular expression meets the text as it is, so \s+ has to cover the line breaks. The pattern
  // runs from the colon to "Nothing was sent" without a gap, which leaves no room for one of the
  // 59 unchanged items.
  await expect(message(page)).toContainText(
    /you saw it:\s+What is ordered: also 250 × Silver Window Sticker, no longer 200 × Silver Window Sticker\s+Nothing was sent/,
  );
});

test('an order without known costs waits for the owner', async ({ page }) => {
  await page.goto('/accounts');
  const order = cardOf(page, 'QV-2144');
  await expect(order).toContainText('before approving.');
  await expect(order.getByRole('button', { name: 'Approve' })).toBeDisabled();
  await expect(order.getByRole('button', { name: 'Approve' })).toHaveAttribute(
    'title',
    'Add cost slabs for all products first',
  );
});

test('a cancellation is carried out, and an order that waited for approval goes with it', async ({ page, sandbox }) => {
  const order = findOrder(sandbox, 'QV-2148');
  const itemIds = order.items.map(({ id }) => id);
  // The request names the ids of all items and so cancels the whole order, which still waits for
  // approval as well.
  order.cancellation = { requestedAt: order.orderDate, requestedBy: 'Ritu Sharma', reason: 'Sold the shop', itemIds };
  await page.goto('/accounts');
  await page.getByRole('button', { name: /QV-2148/ }).click();
  await expect(page.getByText('2 Item(s)')).toBeVisible();
  await page.getByRole('button', { name: 'Approve Cancellation' }).click();
  // The number counts what is left once this request is carried out.
  await expect(page.getByRole('heading', { name: 'Cancellation Requests (1)' })).toBeVisible();
  await expect(cardOf(page, 'QV-2148')).toBeHidden();
  // Still the sandbox's own object, so the new status shows without looking the order up again.
  expect(order.status).toBe('CANCELLED');
});

test('an upsell keeps its typed reason, and what is in print keeps its quantity', async ({ page, sandbox }) => {
  const order = findOrder(sandbox, 'QV-2038');
  await page.goto('/accounts');
  const card = page.getByRole('button', { name: /QV-2038/ });
  await card.click();
  const line = page.getByRole('row', { name: /Prescription Sticker/ }).first();
  await expect(line).toContainText('In production — extra 500 goes on a new line');
  // 1500 are wanted and 1000 are in print: the line keeps its 1000, and the 500 on top become a
  // line of their own.
  await expect(line).toContainText('1000 → 1500');
  await page.getByLabel('Override reason').fill('Old customer');
  // Folds the card. The question on leaving the page then proves that the typed reason is
  // remembered, and unfolding the card shows it again.
  await card.click();
  await page.getByRole('link', { name: 'Orders', exact: true }).click();
  await expect(message(page)).toContainText("An override reason that you typed for an upsell hasn't been sent yet.");
  await message(page).getByRole('button', { name: 'Keep editing' }).click();
  await card.click();
  await expect(page.getByLabel('Override reason')).toHaveValue('Old customer');

  // The refusal mustn't cost the typed reason, which has to go along with the second press.
  await page.route('**/approve-upsell', (route) => route.fulfill({ status: 409, json: { message: 'Not now' } }), {
    times: 1,
  });
  await page.getByRole('button', { name: 'Approve Upsell' }).click();
  await expect(message(page)).toContainText('Not now');
  await message(page).getByRole('button', { name: 'OK' }).click();
  const sent = page.waitForRequest('**/approve-upsell');
  await page.getByRole('button', { name: 'Approve Upsell' }).click();
  expect((await sent).postDataJSON()).toEqual({ overrideReason: 'Old customer' });
  await expect(card).toBeHidden();
  // 1000 has stayed, and 1500 − 1000 = 500 stands behind it as a new item.
  expect(order.items.map(({ quantity }) => quantity)).toEqual([5, 1000, 500]);
});

test('a receipt is corrected from the card of its order', async ({ page, sandbox }) => {
  await page.goto('/accounts');
  const order = cardOf(page, 'QV-2149');
  await order.getByRole('button', { name: 'Edit' }).click();
  const dialog = page.getByRole('dialog', { name: 'Edit Payment Receipt' });
  const save = dialog.getByRole('button', { name: 'Save Changes' });
  await dialog.getByLabel('Amount').fill('-5');
  await save.click();
  await expect(message(page)).toContainText('Enter a valid payment amount');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await dialog.getByLabel('Amount').fill('0.5');
  // Waiting starts before the click, as the receipts are read again after saving and the answer
  // could otherwise be missed.
  const receipts = page.waitForResponse('**/accounts/pending-payments');
  await save.click();
  await receipts;
  await expect(dialog).toBeHidden();
  await expect(order).toContainText('₹0.50');
  // An array has to match in length too: one payment, corrected in place rather than added to.
  expect(findOrder(sandbox, 'QV-2149').payments).toMatchObject([{ amount: 0.5 }]);
});
