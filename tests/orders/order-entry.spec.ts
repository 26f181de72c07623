/*
 * Fills in and sends the form for new orders, and checks the orders that reach the sandbox. The
 * tests follow the work of an agent: typing with the keyboard alone, picking customers, offers and
 * estimates, and coming back to a half-written order. Many of them hold, cut off or lose requests
 * at a chosen moment, because the form must neither overwrite what was typed nor make an order
 * twice. A shared helper writes an order that is ready to send, and new orders are read from the
 * front of the sandbox's list.
 */
import type { Page } from '@playwright/test';
import { sampleEstimates } from '#sandbox/billing/estimates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleConfiguration } from '#sandbox/frame/erp-config.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * For answers that a test gives itself. Without this header a browser keeps the answer of another
 * origin from the page, which would then see a network error and not the refusal.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };
/**
 * Without exact, a label also matches as a part: "Product" would find "Product Category" too, and
 * "Design by" would find "Design by *", whose star is what some tests are about.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const send = (page: Page) => page.getByRole('button', { name: 'Create Order' });

/** An order that lacks nothing but perhaps its customer. */
async function fillIn(page: Page, customer = '9820012345'): Promise<void> {
  await field(page, 'Phone').fill(customer);
  // Waits until the customer found by the phone is filled in, so that this answer can't come
  // between the steps below.
  await expect(field(page, 'Party Name *')).not.toHaveValue('');
  await field(page, 'Design by *').selectOption('Customer');
  await field(page, 'Source *').selectOption('Walk In');
  await field(page, 'Product Category').fill('letter');
  await page.keyboard.press('Enter');
  await field(page, 'Qty').fill('1000');
  // The amount is typed and no rate, so the order comes to ₹2,500.00, the sum by which later tests
  // find it.
  await field(page, 'Amount').fill('2500');
}

test('an old customer orders by phone, and the agent needs only the keyboard', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  const { keyboard } = page;
  await expect(field(page, 'Party Name *')).toBeFocused();
  // Enter leads past what hasn't come with the page yet.
  await expect(field(page, 'Design by *')).toBeVisible();
  await expect(field(page, 'Product Category')).toBeVisible();
  await keyboard.press('Tab');
  // Comes in as one piece, like a paste, with country code and blanks. It must still find the
  // customer stored under the plain number.
  await keyboard.insertText('+91 98200 12345');
  await expect(page.getByText('Old customer selected. Details will be reused.')).toBeVisible();
  await expect(field(page, 'Party Name *')).toHaveValue('Sharma Sweets');

  // Enter goes on to what is still missing.
  await keyboard.press('Enter');
  // The fields between were filled from the customer, so Enter passes over them.
  await expect(field(page, 'Design by *')).toBeFocused();
  // Letters typed on a closed select choose the option that begins with them.
  await keyboard.type('Our');
  await keyboard.press('Enter');
  await keyboard.type('Walk');
  await keyboard.press('Enter');
  await keyboard.type('visit');
  await keyboard.press('Enter');
  // The product has been picked and the line asks for its sides next.
  await expect(field(page, 'Sides')).toBeFocused();
  await keyboard.type('Double');
  await keyboard.press('Enter');
  await keyboard.type('2000');
  await keyboard.press('Enter');
  await keyboard.type('1.25');
  // 2000 × 1.25.
  await expect(page.getByText('Order Total: ₹2,500.00')).toBeVisible();

  // Begins the next item from wherever the cursor is, without a trip to the "Add Item" button.
  await keyboard.press('Shift+Enter');
  await keyboard.type('stick');
  await keyboard.press('Enter');
  await keyboard.type('3x2');
  await keyboard.press('Enter');
  await keyboard.type('90');
  // The one product that is left brings what the category asks for besides.
  await keyboard.press('Enter');
  await expect(field(page, 'Material *')).toHaveValue('Vinyl');
  await keyboard.type('500');
  await keyboard.press('Enter');
  await keyboard.type('2');
  await keyboard.press('Enter');
  // Nothing is missing any more, so Enter has gone to the button, and only the next one sends.
  await expect(send(page)).toBeFocused();
  await keyboard.press('Enter');

  await expect(page).toHaveURL('/orders');
  const [order] = sandbox.use(sampleBusiness).orders;
  const row = page.getByRole('row').filter({ hasText: order?.orderNo });
  await expect(row).toContainText('Sharma Sweets');
  // 2,500 for the cards and 500 × 2 = 1,000 for the stickers.
  await expect(row).toContainText('₹3,500.00');
  expect(order).toMatchObject({ customerId: 'customer-1', leadSource: 'WALK_IN', status: 'PENDING_APPROVAL' });
  expect(order?.items.map(({ productId }) => productId)).toEqual(['product-5', 'product-1']);
});

test('a name typed over a picked customer is another one, and the agent is asked whose phone it is', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  // A leading 0 before the country code leads to the same customer as the bare ten digits.
  await fillIn(page, '0919820012345');
  await expect(field(page, 'Party Name *')).toHaveValue('Sharma Sweets');
  await field(page, 'Party Name *').press('End');
  await page.keyboard.type(' & Co');
  // Lets any search that is still running come in first. Otherwise the name could be checked
  // before a late answer has had the chance to put the old one back.
  await page.waitForLoadState('networkidle');
  await expect(field(page, 'Party Name *')).toHaveValue('Sharma Sweets & Co');
  await expect(page.getByText('Old customer selected.')).toBeHidden();

  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  await send(page).click();
  const question = page.getByRole('alertdialog', { name: 'belongs to existing customer "Sharma Sweets"' });
  // Cancelling sends nothing and leaves the form as it is, so the same question comes again at the
  // next press.
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(question).toBeHidden();
  expect(orders).toHaveLength(count);

  await send(page).click();
  await question.getByRole('button', { name: 'Save the order' }).click();
  await expect(page).toHaveURL('/orders');
  // Saved under the existing customer, in spite of the other name that was typed.
  expect(orders[0]?.customerId).toBe('customer-1');
});

test('a new order stands on a fresh list, from which Back leads to where one was before', async ({ page, signIn }) => {
  await signIn('sales-agent');
  // Puts /tasks into the history before the list, as the place that Back has to reach at the end.
  await page.goto('/tasks');
  await page.goto('/orders');
  const search = page.getByRole('searchbox', { name: 'Search orders' });
  await search.fill('mehta');
  await page.getByRole('link', { name: 'Create New Order' }).click();
  await fillIn(page);
  await send(page).click();
  await expect(page).toHaveURL('/orders');
  // The new order is one of Sharma Sweets and would be hidden if the search for "mehta" were still
  // there.
  await expect(search).toHaveValue('');
  await expect(page.getByRole('table').locator('tbody > tr').first()).toContainText('Sharma Sweets');
  // One step back passes over both the form and the earlier list, so an order that is done can't
  // be reached and sent again.
  await page.goBack();
  await expect(page).toHaveURL('/tasks');
});

test('a half-written order is not left by a slip', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  const elsewhere = page.getByRole('link', { name: 'Billing' }).first();
  // One field is enough for the page to ask before it is left.
  await field(page, 'Party Name *').fill('Lotus Stationers');
  await elsewhere.click();
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(field(page, 'Party Name *')).toHaveValue('Lotus Stationers');
  // What was taken back is nothing to lose.
  await field(page, 'Party Name *').fill('');
  await elsewhere.click();
  await expect(page).toHaveURL(/billing/);
});

test('what is typed while an answer is on its way stays', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  // Held before the phone is typed, so the email is surely entered while the search is still open.
  const releaseCustomer = await holdBack(page, '**/customer-directory/search?*');
  await field(page, 'Phone').fill('9820012345');
  await field(page, 'Email').fill('new@sharma.test');
  releaseCustomer();
  // The contact's name shows that the answer has come. Only then does the email prove that it was
  // left alone.
  await expect(field(page, 'Contact Person Name *')).toHaveValue('Anil');
  await expect(field(page, 'Email')).toHaveValue('new@sharma.test');

  const releasePlace = await holdBack(page, '**/pincode/190001');
  // Set up before the pincode is typed, because that sends the request.
  const asked = page.waitForRequest('**/pincode/190001');
  await field(page, 'Pincode').fill('190001');
  await field(page, 'City').fill('Lal Chowk');
  releasePlace();
  // The state was still empty and is filled in, while the city typed in the meantime stays.
  await expect(field(page, 'State')).toHaveValue('Jammu and Kashmir');
  await expect(field(page, 'City')).toHaveValue('Lal Chowk');
  // The service is a stranger to us.
  expect(await (await asked).headerValue('authorization')).toBeNull();
});

test('a postal service that fails twice leaves city and state to the agent', async ({ page, signIn }) => {
  await signIn('sales-agent');
  let tries = 0;
  await page.route('**/pincode/*', (route) => {
    tries++;
    return route.abort();
  });
  await page.goto('/orders/create');
  await field(page, 'Pincode').fill('411001');
  await expect(page.getByText("Autofill didn't work — please input city and state manually.")).toBeVisible();
  // The first request and one repetition, after which the form gives up and leaves the fields
  // open.
  expect(tries).toBe(2);
  await page.unroute('**/pincode/*');
  // A pincode the service doesn't know gets another message than a service that can't be reached.
  await field(page, 'Pincode').fill('999999');
  await expect(page.getByText("Pincode not found, autofill didn't work")).toBeVisible();
  // The same pincode that failed before: the failure must not be remembered as its answer.
  await field(page, 'Pincode').fill('411001');
  await expect(field(page, 'City')).toHaveValue('Pune');
});

test('a refused order keeps all that was typed, and two presses send one', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  // An empty form is refused before anything is sent, and closing the message leads to the field
  // that is missing.
  await send(page).click();
  await page.getByRole('alertdialog', { name: 'Customer name is required' }).getByRole('button').click();
  await expect(field(page, 'Party Name *')).toBeFocused();
  await expect(page.getByText('*Phone number is required')).toBeVisible();

  await fillIn(page);
  await field(page, 'Order Notes').fill('Call before delivery');
  await page.getByRole('button', { name: 'Max (1000)' }).click();
  const refusal = { status: 422, json: { message: 'This customer is blocked.' }, headers: ANY_ORIGIN };
  // Refuses only the sending. Other requests to an address with this ending go on as usual.
  await page.route('**/orders', (route) =>
    route.request().method() === 'POST' ? route.fulfill(refusal) : route.fallback(),
  );
  await send(page).click();
  await page.getByRole('alertdialog').filter({ hasText: 'This customer is blocked.' }).getByRole('button').click();
  await expect(field(page, 'Order Notes')).toHaveValue('Call before delivery');
  await expect(field(page, 'Amount')).toHaveValue('2500');
  // The points that were chosen belong to what was typed and must outlast the refusal too.
  await expect(page.getByText('after 1,000 loyalty points')).toBeVisible();

  await page.unroute('**/orders');
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  // Keeps the first sending open while the other presses arrive. If it were answered at once, the
  // page might be gone before the second click.
  const release = await holdBack(page, '**/orders');
  await send(page).dblclick();
  // The keyboard is a third way to send, and has to be stopped like the double click.
  await page.keyboard.press('Control+Enter');
  release();
  await expect(page).toHaveURL('/orders');
  expect(orders).toHaveLength(count + 1);
});

test('an offer adds its items, and takes them along when it goes', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  await fillIn(page);
  // Holds the prices, so the form can be looked at while the offer is still being worked out.
  const release = await holdBack(page, '**/offers/*/price');
  await field(page, 'Offer').selectOption('offer-envelopes');
  // A line that is changed now would be overwritten: the key comes in once the prices are there.
  await field(page, 'Qty').press('5');
  await expect(field(page, 'Qty')).toHaveValue('1000');
  // Sent now, the order would go out without the prices of the offer.
  await expect(send(page)).toBeDisabled();
  release();
  await expect(page.getByText('FREEENV · FREE')).toBeVisible();
  // The 5 lands before or after the digits, depending on where the cursor stands: 51000 or 10005.
  // Either shows that the key wasn't lost.
  await expect(field(page, 'Qty').first()).toHaveValue(/^(51000|10005)$/);
  await field(page, 'Qty').first().fill('1000');
  await expect(page.getByText('Order Total: ₹4,900.00')).toBeVisible();
  // Checked after the new total is there, since the prices that come with it must not bring the
  // old quantity back.
  await expect(field(page, 'Qty').first()).toHaveValue('1000');
  // The line that the offer gives for free can't be changed by the agent.
  await expect(field(page, 'Qty').last()).toBeDisabled();

  await field(page, 'Offer').selectOption('— No offer —');
  await expect(field(page, 'Qty')).toHaveCount(1);
  // Asks for the method and the end of the address, so a read of the list isn't taken for the
  // sending.
  const sent = page.waitForRequest((request) => request.method() === 'POST' && request.url().endsWith('/orders'));
  await send(page).click();
  const body = (await sent).postDataJSON();
  expect(body.items).toHaveLength(1);
  // Neither the free line nor the offer's id may remain once the offer is taken out.
  expect(body).not.toHaveProperty('offerId');

  await page.goto('/orders/create');
  // The form is empty here, so the offer fits no line. It is refused and the choice goes back to
  // none.
  await field(page, 'Offer').selectOption('offer-cards');
  await page.getByRole('alertdialog', { name: 'No line of this order is in the offer' }).getByRole('button').click();
  await expect(field(page, 'Offer')).toHaveValue('');
});

test('an estimate becomes one order, also when its answer got lost', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create?estimateId=estimate-1');
  await expect(page.getByText('Creating an order from estimate EST-101')).toBeVisible();
  await expect(field(page, 'Phone')).toHaveValue('9867054321');
  await expect(field(page, 'State')).toHaveValue('Maharashtra');
  await expect(page.getByText('Order Total: ₹6,700.00')).toBeVisible();
  await field(page, 'Contact Person Name *').fill('Sunita');
  await field(page, 'Design by *').selectOption('Customer');
  await field(page, 'Source *').selectOption('Repeat Purchase');
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  // The order arrives at the first press, but the page never hears of it.
  await page.route('**/orders', loseAnswer);
  // Neither whether the estimate is an order already nor, afterwards, whether this one has arrived.
  await page.route('**/orders?*', (route) => route.abort(), { times: 4 });
  await send(page).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();

  // By now the customer has another phone.
  Object.assign(sandbox.use(sampleBusiness).customers.find(({ id }) => id === 'customer-2') ?? {}, {
    phone: '9867011111',
  });
  // Changes the form after the order was stored. This is why the page says further down that it is
  // saved as first sent.
  await field(page, 'Order Notes').fill('By Friday');
  await send(page).click();
  const question = page.getByRole('alertdialog', { name: 'Is your order here already?' });
  // Taking the order that is there sends no other one, so the count grows by one only.
  await question.getByRole('button', { name: 'Lotus Dental Care, ₹6,700.00' }).click();
  const changes = page.getByRole('alertdialog', { name: 'is saved as you first sent it' });
  await expect(changes).toContainText("What you have changed since hasn't been sent.");
  await changes.getByRole('button', { name: 'Go to the orders' }).click();
  await expect(page).toHaveURL('/orders');
  expect(orders).toHaveLength(count + 1);
  const estimate = sandbox.use(sampleEstimates).find(({ id }) => id === 'estimate-1');
  const [order] = orders;
  // Recognising the order has to finish the rest of the work too: the estimate is marked with its
  // number.
  expect(estimate).toMatchObject({ status: 'CONVERTED', convertedOrderNumber: order?.orderNo });

  // The same address again. A converted estimate fills in nothing, and the message names the order
  // it became.
  await page.goto('/orders/create?estimateId=estimate-1');
  const refusal = `Estimate EST-101 was already converted to order ${order?.orderNo}.`;
  await page.getByRole('alertdialog', { name: refusal }).getByRole('button').click();
  await expect(field(page, 'Party Name *')).toHaveValue('');
});

test('an order is made once on a line that loses answers and reads, and the agent says which one it is', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  await fillIn(page);
  const { orders } = sandbox.use(sampleBusiness);
  const count = orders.length;
  // Covers the list of orders and the search for customers, the two ways to find out whether the
  // order has arrived.
  const reads = /\/orders\?|\/customer-directory\/search/;
  await page.route(reads, (route) => route.abort());
  await page.route('**/orders', loseAnswer);
  const warning = page.getByRole('alertdialog').filter({ hasText: 'It may have been saved all the same.' });
  // The first press makes the order. As long as the page can't look for it, the later ones must
  // only warn, so the count stays at one more.
  for (let press = 1; press <= 3; press++) {
    await send(page).click();
    await warning.getByRole('button', { name: 'OK' }).click();
    expect(orders).toHaveLength(count + 1);
  }

  // The reads work again from here, but every answer to a sending is still lost.
  await page.unroute(reads);
  const question = page.getByRole('alertdialog', { name: 'Is your order here already?' });
  const matches = question.getByRole('button', { name: 'Sharma Sweets, ₹2,500.00' });
  await send(page).click();
  await expect(matches).toHaveCount(1);
  // A stray Enter neither sends nor takes one.
  await page.keyboard.press('Enter');
  // Enter has fallen on the harmless way out: the question is gone, the warning is back, and no
  // order was added.
  await warning.getByRole('button', { name: 'OK' }).click();
  expect(orders).toHaveLength(count + 1);

  await send(page).click();
  await question.getByRole('button', { name: 'None of these' }).click();
  // Polls because the order is made by the service after the click, while a plain expect on the
  // array would look only once.
  await expect.poll(() => orders.length).toBe(count + 2);
  // Read only after the poll, when the newest order in front is the second one.
  const second = question.getByRole('button', { name: orders[0]?.orderNo });
  await expect(second).toBeVisible();
  // Nobody is asked about the first one again.
  await expect(matches).toHaveCount(1);
  await second.click();
  await expect(page).toHaveURL('/orders');
  expect(orders).toHaveLength(count + 2);
});

test('an order that was being sent when its page was ended is there again, and is made once', async ({
  page,
  signIn,
  sandboxAddress,
}) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  await fillIn(page);
  // Tells the test when the order is stored, which nothing on the page shows.
  const arrived = Promise.withResolvers<void>();
  await page.route('**/orders', async (route) => {
    if (route.request().method() !== 'POST') return route.fallback();
    // Passes the order on to the sandbox and never answers the page, which goes on waiting. A
    // second sending would meet the same silence, so the test passes only if the page asks first.
    await route.fetch({ url: `${sandboxAddress}/orders` });
    arrived.resolve();
  });
  await send(page).click();
  await arrived.promise;
  // Agrees to the browser's own question about leaving, should the reload raise it.
  page.on('dialog', (dialog) => dialog.accept());
  await page.reload();

  // What was typed has come back after the reload, and with it the knowledge that it may have been
  // sent.
  await expect(field(page, 'Party Name *')).toHaveValue('Sharma Sweets');
  await send(page).click();
  const question = page.getByRole('alertdialog', { name: 'Is your order here already?' });
  await question.getByRole('button', { name: 'Sharma Sweets, ₹2,500.00' }).click();
  await expect(page).toHaveURL('/orders');
  // What is done doesn't come back.
  await page.goto('/orders/create');
  await expect(field(page, 'Party Name *')).toBeFocused();
  await expect(field(page, 'Party Name *')).toHaveValue('');
});

test('a begun order comes back to who began it, and to nobody else', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  const name = field(page, 'Party Name *');
  await name.fill('Sharma Sweets');
  page.on('dialog', (dialog) => dialog.accept());
  // The signed-in user as the page has stored it. It serves as the pattern for the colleague and
  // to come back as oneself.
  const user = await page.evaluate(() => localStorage.getItem('quenvale_user') ?? '');
  // First the colleague, who must see an empty form, then the same agent again. The second round
  // shows that the draft was only kept from the colleague and not thrown away.
  for (const [signedIn, shown] of [
    [{ ...JSON.parse(user), id: 'colleague', email: 'colleague@quenvale.test' }, ''],
    [JSON.parse(user), 'Sharma Sweets'],
  ]) {
    // As another tab does.
    await page.evaluate((text) => {
      localStorage.setItem('quenvale_user', text);
      // Put off a little, so that evaluate can return before the reload takes its page away.
      setTimeout(() => location.reload());
    }, JSON.stringify(signedIn));
    await expect(name).toHaveValue(shown);
  }
  // Starting anew also asks first, and then empties the form and puts the cursor back to its
  // beginning.
  await page.getByRole('button', { name: 'Start anew' }).click();
  await page.getByRole('button', { name: 'Discard' }).click();
  await expect(name).toHaveValue('');
  await expect(name).toBeFocused();
});

test("what is filled in of the business's own fields stands at every desk, also after another product was chosen", async ({
  page,
  signIn,
  sandbox,
}) => {
  // One person has to open the orders, the accounts and the production pages in this test.
  await signIn('owner');
  await page.goto('/orders/create');
  await fillIn(page);
  // Day first: the desks below show it as 05 Feb 2027.
  await field(page, 'Needed on').fill('05/02/2027');
  await page.getByPlaceholder(/^Item 1 — description/).fill('Round cut');
  await field(page, 'Numbering from').fill('501');
  await send(page).click();
  await expect(page).toHaveURL('/orders');
  const [order] = sandbox.use(sampleBusiness).orders;
  const [item] = order?.items ?? [];
  if (!order || !item) throw new Error('There is no order.');
  // Exactly one entry: the date belongs to the order as a whole and must not turn up at the item.
  expect(item.customFields).toEqual({ item_1767225600005: '501' });

  const instructions = page.getByText('Instructions: Round cut · Numbering from: 501').first();
  const row = page.getByRole('row').filter({ hasText: order.orderNo });
  await expect(instructions).toBeVisible();
  await row.getByRole('link', { name: 'Edit Order' }).click();
  // Another product replaces the old one in the line, but what was written for the item has to
  // stay with it.
  await field(page, 'Product').fill('prescription');
  await page.keyboard.press('Enter');
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL('/orders');
  await expect(row).toContainText('Prescription Sticker');
  await expect(instructions).toBeVisible();

  await page.goto('/accounts');
  await expect(instructions).toBeVisible();
  await expect(page.getByText('Needed on: 05 Feb 2027')).toBeVisible();
  // Approved directly in the sandbox, as the approval itself isn't what is tested, before the
  // production page is opened.
  order.status = 'APPROVED';
  await page.goto('/production?tab=unassigned');
  await expect(instructions).toBeVisible();
  await expect(page.getByText('Needed on: 05 Feb 2027')).toBeVisible();
  // Moves the item over to the sheets, which have a tab of their own and must show the same
  // instructions.
  Object.assign(order.items[0] ?? {}, { productionCategory: 'SHEET_PRODUCTION' });
  await page.goto('/production?tab=sheets&subtab=unassigned');
  await expect(instructions).toBeVisible();
});

test('a list without choices, which nobody can fill in, keeps no order back', async ({ page, signIn, sandbox }) => {
  const [design] = sandbox.use(sampleConfiguration).config.orderFields;
  // Emptied before the page loads its configuration.
  if (design) design.options = [];
  await signIn('sales-agent');
  await page.goto('/orders/create');
  // Found by its exact label, so the star is gone and the field is no longer required.
  await expect(field(page, 'Design by')).toBeVisible();
  // Waits for this button first. A count of 0 would also hold on a page that has not been drawn
  // yet.
  await expect(page.getByRole('button', { name: 'Lead source' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Design by' })).toHaveCount(0);
});

test('each load that fails says so and leaves the others', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.route('**/products', (route) => route.abort());
  await page.goto('/orders/create');
  await expect(page.getByRole('alert').filter({ hasText: "Couldn't load the products." })).toBeVisible();
  // The order fields come by another request and stay usable without the products.
  await expect(field(page, 'Design by *')).toBeVisible();
  await page.unroute('**/products');
  // Loads the products in place, without the page being opened anew.
  await page.getByRole('button', { name: 'Try again' }).click();
  await field(page, 'Product Category').click();
  await expect(page.getByRole('option', { name: 'Envelopes · 2 variations' })).toBeVisible();
});

test('who types a customer anew gets the address that was corrected meanwhile', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/orders/create');
  await fillIn(page);
  const address = field(page, 'Address');
  const { customers } = sandbox.use(sampleBusiness);
  const customer = customers.find(({ id }) => id === 'customer-1');
  // Makes sure the old address was filled in before it changes. The question mark lets the check
  // fail if the customer isn't found.
  await expect(address).toHaveValue(customer?.address ?? '?');
  Object.assign(customer ?? {}, { address: '7 New Street' });
  // Emptied and typed again with the same digits. The page has to ask the service once more, since
  // the customer it found before still has the old address.
  await field(page, 'Phone').fill('');
  await field(page, 'Phone').fill('9820012345');
  await expect(address).toHaveValue('7 New Street');
});
