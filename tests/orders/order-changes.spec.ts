/*
 * Drives the pages that change an existing order: the edit form, the correction of a single item,
 * and the upsell. Each test takes an order out of the sandbox, acts on it in the browser, and then
 * checks both the message shown and the stored record. Because the stored objects are shared with
 * the service, a test can also change them in the middle to play a colleague. Several tests cut
 * off a request or lose its answer, to show that nothing is saved twice and nothing typed
 * disappears.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { StoredCustomer, StoredItem, StoredOrder } from '#sandbox/business/records.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Returns the stored object itself and no copy, so a test can alter it and later see what the
 * service has written to it. The cast hides a missing order: with a wrong number the test breaks
 * at its first use.
 */
function findOrder(sandbox: Sandbox, orderNo: string): StoredOrder {
  return sandbox.use(sampleBusiness).orders.find((order) => order.orderNo === orderNo) as StoredOrder;
}

/** Reads a message and closes it. */
async function expectMessage(page: Page, text: string) {
  // There must be just one alertdialog, since the locator is strict. Closing it matters as well,
  // because the steps that follow use the page behind it.
  const box = page.getByRole('alertdialog');
  await expect(box).toContainText(text);
  await box.getByRole('button', { name: 'OK' }).click();
}

test('an order that waits for accounts is corrected as a whole', async ({ page, signIn, sandbox }) => {
  const order = findOrder(sandbox, 'QV-2041');
  const customer = sandbox.use(sampleBusiness).customers.find(({ id }) => id === order.customerId) as StoredCustomer;
  // Set before the form is opened. The expectations at the end have the name stay "Sharma Sweets"
  // while the city, sent in the same save, becomes Pune.
  customer.earlierOrderCount = 1;
  await signIn('sales-agent');
  await page.goto('/orders');
  await page
    .getByPlaceholder(/search/i)
    .first()
    .fill(order.orderNo);
  await page.getByRole('row').filter({ hasText: order.orderNo }).getByRole('link', { name: 'Edit Order' }).click();
  await expect(page.getByText('Document Envelope × 1000')).toBeVisible();

  await page.getByLabel('Full Name').fill('Another Name');
  await page.getByLabel('City').fill('Pune');
  const first = page.getByRole('listitem', { name: 'Item 1' });
  // The amount is typed over and wins against quantity times rate: the stored line has the total
  // 6000 and still the unit price 3.2.
  await first.getByLabel('Amount').fill('6000');
  await page.getByRole('button', { name: 'Remove Item 2' }).click();
  await page.getByRole('button', { name: 'Add Item' }).click();
  // Enter goes on to what is still to fill in, and only the button sends.
  await page.keyboard.type('both sides');
  // Adding the item has put the cursor into its product search, so this Enter picks the
  // double-sided card and the next digits land in the quantity.
  await page.keyboard.press('Enter');
  await page.keyboard.type('500');
  await page.keyboard.press('Enter');
  await page.keyboard.type('2.5');
  await page.keyboard.press('Enter');
  // 6000 for the first item, 500 × 2.5 = 1250 for the new one, and the remaining 4500 for the
  // envelopes of the offer.
  await expect(page.getByText('Order Total: ₹11,750.00')).toBeVisible();
  // The Enter before found nothing left to fill in and went to the button, so this one presses it.
  await page.keyboard.press('Enter');

  await expectMessage(page, "The customer's name was NOT changed");
  await expect(page).toHaveURL('/orders');
  expect(customer).toMatchObject({ businessName: 'Sharma Sweets', city: 'Pune' });
  // The order of the lines counts here: the new item takes the place before the one that is locked
  // by the offer, though it was added last.
  expect(order.items).toMatchObject([
    { productName: 'Window Envelope', unitPrice: 3.2, lineTotal: 6000 },
    { quantity: 500, lineTotal: 1250, productionNotes: 'Size: 3.5x2, GSM: 300, Paper: Art Matt, Sides: DOUBLE_SIDE' },
    { productName: 'Document Envelope', offerLocked: true },
  ]);
});

test('an order that could not be read offers no form, and a refused one keeps what was typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  const order = findOrder(sandbox, 'QV-2041');
  await signIn('sales-agent');
  // Only the first read fails, so "Try again" gets through without the route being taken away.
  await page.route('**/detail', (route) => route.abort(), { times: 1 });
  await page.goto(`/orders/edit?id=${order.id}`);
  await expect(page.getByRole('alert').first()).toContainText("Couldn't reach the server.");
  await expect(page.getByRole('button', { name: 'Save Changes' })).toBeHidden();
  await page.getByRole('button', { name: 'Try again' }).click();

  await page.getByLabel('Order Notes').fill('Call first');
  await page.getByLabel('Email').fill('');
  // Approved behind the back of the open form, which still believes the order can be edited. The
  // refusal therefore has to come from the service.
  order.status = 'APPROVED';
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expectMessage(page, 'It can no longer be edited.');
  await expect(page.getByLabel('Order Notes')).toHaveValue('Call first');

  // A colleague has taken it back, and has corrected the quantity.
  const [item] = order.items as [StoredItem];
  Object.assign(order, { status: 'PENDING_APPROVAL' });
  // The form still holds the quantity it read at the start. If the save sent back fields that
  // nobody touched, it would undo the 420.
  Object.assign(item, { quantity: 420, lineTotal: 420 * item.unitPrice });
  await page.getByRole('button', { name: 'Save Changes' }).click();
  // An emptied email isn't taken over, and the message names it, while the note from the same save
  // is stored.
  await expectMessage(page, 'Still as before: Email.');
  expect(order.notes).toBe('Call first');
  expect(order.items[0]?.quantity).toBe(420);
});

test('who leaves while an order is being saved is told of it, and stays where they are', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await page.goto(`/orders/edit?id=${findOrder(sandbox, 'QV-2041').id}`);
  // Holds the save, so that leaving surely happens while it is under way.
  const answer = await holdBack(page, '**/edit');
  await page.getByLabel('Order Notes').fill('Call first');
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expect(page.getByRole('button', { name: 'Saving...' })).toBeVisible();
  await page.getByRole('link', { name: 'Customers' }).first().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Leave page' }).click();
  // Only once the other page stands may the answer come. Earlier it could still meet the form, and
  // the test would show nothing about leaving.
  await expect(page).toHaveURL('/customer-directory');
  answer();
  await expectMessage(page, 'Order updated!');
  // Checked again after the message is closed, because a finished save otherwise leads to /orders.
  await expect(page).toHaveURL('/customer-directory');
});

test('an added item is known again when the answer to it got lost', async ({ page, signIn, sandbox, loseAnswer }) => {
  const order = findOrder(sandbox, 'QV-2149');
  const count = order.items.length;
  await signIn('sales-agent');
  await page.goto(`/orders/edit?id=${order.id}`);
  await page.getByRole('button', { name: 'Add Item' }).click();
  await page.getByRole('option', { name: /^Visiting Card \|/ }).click();
  // The new item comes last in this order, so its number is one more than the count before. A rate
  // of 0.333 is finer than a paisa, and the line has to be known again even if its amount gets
  // rounded.
  await page
    .getByRole('listitem', { name: `Item ${count + 1}` })
    .getByLabel('Rate/Unit')
    .fill('0.333');
  // The request arrives and only its answer is lost. The page has to read the order to learn that
  // its save has worked.
  await page.route('**/edit', loseAnswer);
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expectMessage(page, 'Order updated!');
  await expect(page).toHaveURL('/orders');
  // Had the page sent the item again instead of looking for it, there would be count + 2.
  expect(order.items).toHaveLength(count + 1);
});

test('one goes on from a save whose answer got lost, also where an item was added', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const order = findOrder(sandbox, 'QV-2149');
  const count = order.items.length;
  await signIn('sales-agent');
  await page.goto(`/orders/edit?id=${order.id}`);
  await page.getByRole('button', { name: 'Add Item' }).click();
  await page.getByRole('option', { name: /^Visiting Card \|/ }).click();
  const save = page.getByRole('button', { name: 'Save Changes' });
  // The read before the save comes through, the one after it doesn't.
  await page.route('**/edit', async (route) => {
    await page.route('**/detail', (read) => read.abort());
    await loseAnswer(route);
  });
  await save.click();
  // With the answer lost and the order unreadable, the page can't know what happened, and says
  // just that.
  await expectMessage(page, 'It may have been saved all the same.');
  await page.unroute('**/edit');
  await page.unroute('**/detail');
  // A further change after the doubtful save, so the second one has something new to send besides
  // the item that is stored already.
  await page.getByLabel('Order Notes').fill('Call first');
  await save.click();
  await expectMessage(page, 'Order updated!');
  // The first save has added the item. The second must recognise it and bring only the note, or
  // the item would be there twice.
  expect(order.items).toHaveLength(count + 1);
  expect(order.notes).toBe('Call first');
});

test('an item that is being made is corrected by those who may', async ({ page, signIn, sandbox, loseAnswer }) => {
  const order = findOrder(sandbox, 'QV-2033');
  const [item] = order.items as [StoredItem];
  // URLSearchParams escapes the ids, whatever characters they hold.
  const address = `/orders/super-edit?${new URLSearchParams({ orderId: order.id, itemId: item.id })}`;
  await signIn('designated');
  await page.goto(address);
  await page.getByLabel('Sales Agent').selectOption('Ritu Sharma');
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expectMessage(page, 'Sales agent updated.');
  // Another agent alone leaves the status as it was. The change of quantity further down sends the
  // order back to accounts.
  expect(order).toMatchObject({ salesAgentId: sampleUser('ritu').id, status: 'READY_FOR_DISPATCH' });

  await page.goto(address);
  await page.getByLabel('Qty').fill('');
  await page.getByRole('button', { name: 'Save Changes' }).click();
  await expectMessage(page, 'Quantity must be greater than 0');
  // The focus has to be in the field already, since the digits are typed without a click.
  await expect(page.getByLabel('Qty')).toBeFocused();
  await page.keyboard.type('4000');
  // 9,600 for 4,000 pieces is a rate of 2.4, which is kept while the amount follows the quantity.
  await expect(page.getByText('₹9,600.00')).toBeVisible();
  await page.route('**/superadmin-edit', loseAnswer);
  await page.getByRole('button', { name: 'Save Changes' }).click();
  // The answer to this save is lost, yet the agent gets the ordinary message, so the page must
  // have found out from the order itself.
  await expectMessage(page, 'This order has been sent back to Accounts for re-approval.');
  expect(order.status).toBe('PENDING_APPROVAL');
  expect(item).toMatchObject({ quantity: 4000, lineTotal: 9600 });
});

test('an item that the service keeps from someone leads back to the orders', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  // The address names only the item. The service decides who may correct it, and its refusal leads
  // back to the list instead of leaving an empty form.
  await page.goto(`/orders/super-edit?itemId=${findOrder(sandbox, 'QV-2033').items[0]?.id}`);
  await expectMessage(page, 'Only the owner can correct an item of a running order.');
  await expect(page).toHaveURL('/orders');
});

test('an approved order is upsold, and waits at accounts', async ({ page, signIn, sandbox, loseAnswer }) => {
  const order = findOrder(sandbox, 'QV-2131');
  const [item] = order.items as [StoredItem];
  await signIn('sales-agent');
  await page.goto('/orders/upsell');
  // Typed in small letters on purpose: the search has to find QV-2131 all the same.
  await page.getByLabel('Search orders').fill('qv-2131');
  await page.getByLabel('Search orders').press('Enter');
  const submit = page.getByRole('button', { name: 'Submit for Approval' });
  // Sent without any change, which must end in a message and not in an empty upsell.
  await submit.click();
  await expectMessage(page, 'Nothing to upsell');

  const quantity = page.getByLabel('Qty');
  await quantity.fill('900');
  // The limits are what was ordered: 1000 pieces at 1.15 make ₹1,150.00. An upsell may only add to
  // that.
  await expect(page.getByText("Can't go below qty 1000 or amount ₹1,150.00.")).toBeVisible();
  await expect(page.getByLabel('Rate/Unit')).toHaveAttribute('aria-invalid', 'true');
  // Taken back it is no change, and nothing asks.
  await quantity.fill('1000');
  await page.getByRole('button', { name: 'Change order' }).click();
  // The number is still in the search field, so Enter alone opens the order again.
  await page.getByLabel('Search orders').press('Enter');
  await quantity.fill('1500');
  await expect(page.getByText('the extra 500 will be added as a new line to print.')).toBeVisible();
  await page.getByRole('button', { name: 'Add Item' }).click();
  await page.getByRole('option', { name: /^Visiting Card \|/ }).click();
  await page.getByRole('listitem', { name: 'New item 1' }).getByLabel('Rate/Unit').fill('2.5');
  // The extra 500 at 1.15 make 575, and one card at 2.5 brings it to 577.50.
  await expect(page.getByText('+ ₹577.50')).toBeVisible();

  // Nothing typed is lost without an answer, and nothing is sent again by itself.
  await page.route('**/upsell', (route) => route.abort(), { times: 1 });
  // Used three times with the same sum, which also shows that the form has kept its content after
  // every failure.
  const send = async () => {
    await submit.click();
    await expect(page.getByRole('alertdialog')).toContainText('Send this upsell of ₹577.50 on order #QV-2131');
    await page.getByRole('button', { name: 'Send' }).click();
  };
  await send();
  await expectMessage(page, 'It may have been saved all the same.');
  await page.getByRole('button', { name: 'Change order' }).click();
  // Now there is something to lose, so "Change order" asks, and "Keep editing" leaves the form as
  // it is for the next sending.
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();
  // This one arrives. The order tells so once it can be read, and nobody is told that an upsell waits already.
  await page.route('**/upsell', async (route) => {
    await page.route('**/upsell/eligible', (read) => read.abort());
    await loseAnswer(route);
  });
  await send();
  await expectMessage(page, 'It may have been saved all the same.');
  await page.unrouteAll();
  // The upsell is stored since the sending before. With the reads working again the page
  // recognises it as its own and reports success.
  await send();
  await expectMessage(page, 'Upsell sent to Accounts for approval.');
  await expect(page).toHaveURL('/orders');
  // The upsell holds the whole new quantity, 1500, and not the extra 500.
  expect(order.upsell).toMatchObject({
    items: [{ itemId: item.id, quantity: 1500, unitPrice: 1.15 }],
    newItems: [{ productName: 'Visiting Card', quantity: 1, unitPrice: 2.5 }],
  });
  // The item itself stays at 1000, as accounts have yet to approve.
  expect(item.quantity).toBe(1000);

  await page.goto('/orders/upsell');
  await expect(page.getByRole('button', { name: /#QV-2131.*Upsell pending approval/ })).toBeDisabled();
});
