/*
 * Works the dispatch desk as its user would: choosing items, fetching quotes, booking by courier
 * or transport, handing over by OTP and calling parcels back from the history. Each test starts on
 * the freshly opened queue and reads the outcome twice, from the dialog on the page and from the
 * shipments in the sandbox. holdBack, made-up routes and loseAnswer bring about late, refused and
 * lost answers. The dialogs have to be closed before the next step, so the order of the clicks
 * matters throughout.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * The locator is looked up anew at each use, so it still finds the card after the queue has loaded
 * again.
 */
const cardOf = (page: Page, orderNo: string) =>
  page.getByRole('listitem').filter({ has: page.getByRole('heading', { name: orderNo }) });
const message = (page: Page) => page.getByRole('alertdialog');
/**
 * Hands out the sandbox's own shipment objects, newest first, so a test can change one to play a
 * colleague. The list itself is made at the time of the call, so it has to be asked for again
 * after a booking.
 */
const shipmentsOf = (sandbox: Sandbox, orderNo: string) => {
  const { orders, shipments } = sandbox.use(sampleBusiness);
  const order = orders.find((candidate) => candidate.orderNo === orderNo);
  return shipments.filter(({ orderId }) => orderId === order?.id);
};

test.beforeEach(async ({ page, signIn }) => {
  await signIn('dispatch');
  await page.goto('/dispatch');
});

test('a part of an order is booked once, and the rest stays in the queue', async ({ page, sandbox }) => {
  const card = cardOf(page, 'QV-2120');
  // The order has three items and all start ticked, so this leaves two to send.
  await card.getByRole('checkbox', { name: 'Visiting Card' }).uncheck();
  await expect(card).toContainText('Selected Weight7.00 kg');
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // What was asked for comes into sight.
  await expect(card.getByRole('button', { name: 'Dispatch 2 Items' })).toBeInViewport({ ratio: 1 });
  await card.getByText('Xpressbees Express').click();
  // Set up before the press, since a request that is already gone would not be seen.
  const booked = page.waitForRequest('**/dispatch/book');
  const letGo = await holdBack(page, '**/dispatch/book');
  // The held request keeps the booking open during the second click, which must not send another
  // one.
  await card.getByRole('button', { name: 'Dispatch 2 Items' }).dblclick();
  const { itemIds, selectedQuote, codAmount } = (await booked).postDataJSON();
  expect(itemIds).toHaveLength(2);
  expect(selectedQuote).toMatchObject({ rateId: 'bs-express', provider: 'bigship' });
  // The amount to collect covers the two chosen items and not the whole order.
  expect(codAmount).toBe(5925);
  letGo();
  await expect(message(page)).toContainText(/✅ Dispatched! AWB: AWB\d+ via Xpressbees Express/);
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(card).toContainText('Items Ready1/3');
  await expect(card.getByRole('button', { name: 'Dispatch 1 Item' })).toBeEnabled();
  // An array in toMatchObject must also agree in length, so this proves that the double click made
  // a single shipment.
  expect(shipmentsOf(sandbox, 'QV-2120')).toMatchObject([{ itemIds, carrierName: 'Xpressbees Express' }]);
});

test('no parcel collects what the last one was booked with, also once that has come back', async ({
  page,
  sandbox,
}) => {
  const card = cardOf(page, 'QV-2120');
  const cod = card.getByLabel('COD ₹');
  // Presses the button, waits for the expected answer and closes it, so that the next call starts
  // without a dialog in the way.
  const dispatch = async (count: string, answer: string) => {
    await card.getByRole('button', { name: `Dispatch ${count}` }).click();
    await expect(message(page)).toContainText(answer);
    await message(page).getByRole('button', { name: 'OK' }).click();
  };
  await card.getByRole('checkbox', { name: 'Visiting Card' }).uncheck();
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  await expect(cod).toHaveValue('5925');
  // The customer pays while the card is open.
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2120');
  for (const payment of order?.payments ?? []) payment.amount += 1000;
  // The payment made the balance 1,000 smaller than the card knew, so nothing is sent and the
  // amount is brought up to date. The field stays 180 above the balance: 5,745 gave 5925, and
  // 4,745 gives 4925.
  await dispatch('2 Items', 'the balance was ₹5,745, is ₹4,745 now');
  await expect(cod).toHaveValue('4925');
  await cod.fill('3535');
  await dispatch('2 Items', '✅ Dispatched!');

  await expect(card).toContainText('The last parcel was booked with COD ₹3,535');
  // How much of the balance the 3,535 settles isn't guessed: the field is empty, and booking is
  // refused until somebody fills it in.
  await expect(cod).toHaveValue('');
  await dispatch('1 Item', 'Enter the COD amount');

  await page.getByRole('tab', { name: 'History' }).click();
  await page.getByRole('row').filter({ hasText: 'QV-2120' }).getByRole('button', { name: '↩ Queue' }).click();
  // This OK confirms the return; the one after the next message merely closes it.
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(message(page)).toContainText('Order returned to queue.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await page.getByRole('tab', { name: 'Queue' }).click();
  // Having the parcel back doesn't bring its amount back either, although all three items are in
  // the queue again.
  await dispatch('3 Items', 'Enter the COD amount');
  // Zero is a valid answer, unlike an empty field, and makes the parcel prepaid.
  await cod.fill('0');
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // The old quotes were for fewer items; this waits until those for the full weight have replaced
  // them.
  await expect(card).not.toContainText('weight changed, fetch again');
  await dispatch('3 Items', '✅ Dispatched!');
  // The newest comes first. The parcel that came back keeps its record with the 3,535, beside the
  // new one without COD.
  expect(shipmentsOf(sandbox, 'QV-2120')).toMatchObject([{ isCod: false }, { isCod: true, codAmount: 3535 }]);
  await expect(card).toBeHidden();
});

test('after the last order of a search the next one can be typed', async ({ page }) => {
  const search = page.getByRole('searchbox', { name: 'Search the queue' });
  // With a single card left, the button can be looked up on the whole page.
  await search.fill('QV-2117');
  await cardOf(page, 'QV-2117').getByLabel('Transport name').fill('VRL Logistics');
  await page.getByRole('button', { name: 'Dispatch by Transport' }).click();
  await expect(message(page)).toContainText('Dispatched by transport');
  await expect(cardOf(page, 'QV-2117')).toBeHidden();
  // Enter closes the dialog. The button that opened it has left with its card, so the focus has to
  // go somewhere useful: the search.
  await page.keyboard.press('Enter');
  await expect(search).toBeFocused();
  // Typed without a click into the field. The card appears only if the new number replaces the old
  // one instead of being added to it.
  await page.keyboard.type('QV-2120');
  await expect(cardOf(page, 'QV-2120')).toBeVisible();
});

test('what has left cannot be booked again while the queue fails to load', async ({ page }) => {
  const card = cardOf(page, 'QV-2117');
  await card.getByLabel('Transport name').fill('VRL Logistics');
  // The queue is made to fail from inside the booking, so it has loaded normally before and breaks
  // just when it is loaded again.
  await page.route('**/dispatch/book-transport', async (route) => {
    await page.route('**/dispatch/orders', (queue) => queue.fulfill({ status: 503, json: {} }));
    await route.continue();
  });
  await card.getByRole('button', { name: 'Dispatch by Transport' }).click();
  await expect(message(page)).toContainText('Dispatched by transport. Shipment: SHP-');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Could not load dispatch queue')).toBeVisible();
  // The card is still on the screen because the queue is out of date, but its order has left, so
  // its button must stay locked.
  await expect(card.getByRole('button', { name: 'Dispatch by Transport' })).toBeDisabled();
  await page.unroute('**/dispatch/orders');
  await card.getByRole('button', { name: 'Try again' }).click();
  await expect(card).toBeHidden();
  // The tab counts what is left once the queue has loaded and the booked order is gone.
  await expect(page.getByRole('tab', { name: 'Queue (6)' })).toBeVisible();
});

test('a city that the courier does not know is asked for once', async ({ page, sandbox }) => {
  const card = cardOf(page, 'QV-2119');
  // Presses the button and answers the question for the city. The first booking is refused for
  // lack of one, and a given city goes out with a second request.
  const book = async (city: string) => {
    await card.getByRole('button', { name: 'Dispatch 1 Item' }).click();
    await expect(message(page)).toContainText('Enter the city name Bigship should use');
    await message(page).getByRole('textbox').fill(city);
    await message(page).getByRole('button', { name: 'OK' }).click();
  };
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // Spaces count as no answer.
  await book('  ');
  // Without an answer the refusal stands.
  await expect(message(page)).toContainText('The courier has no shipping city');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The wait is listed first, so it is running before the press. Its condition passes over
  // requests without a city, and the ?. those without a body.
  const [again] = await Promise.all([
    page.waitForRequest((request) => Boolean(request.postDataJSON()?.manualShippingCity)),
    book('Ajmer '),
  ]);
  // The space after the name is cut off before it is sent.
  expect(again.postDataJSON().manualShippingCity).toBe('Ajmer');
  await expect(message(page)).toContainText('✅ Dispatched!');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(card).toBeHidden();
  // Several attempts were made for this order, and one shipment came of them.
  expect(shipmentsOf(sandbox, 'QV-2119')).toHaveLength(1);
});

test('a parcel of another weight than its rates are for leaves after a question, which no other city repeats', async ({
  page,
  sandbox,
}) => {
  const card = cardOf(page, 'QV-2119');
  const answer = async (question: string, button: string) => {
    await expect(message(page)).toContainText(question);
    await message(page).getByRole('button', { name: button }).click();
  };
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  const dispatch = card.getByRole('button', { name: 'Dispatch 1 Item' });
  // The button can be used once the quotes are there, which are for the weight before the change
  // below.
  await expect(dispatch).toBeEnabled();
  await card.getByLabel('Weight').fill('15');
  await expect(card).toContainText('weight changed, fetch again');
  await dispatch.click();
  await answer('the parcel weighs 15.00 kg now', 'Cancel');
  await expect(dispatch).toBeEnabled();
  // Cancel must leave nothing behind: no shipment, and a button that can be pressed again.
  expect(shipmentsOf(sandbox, 'QV-2119')).toEqual([]);

  await dispatch.click();
  await answer('the parcel weighs 15.00 kg now', 'Dispatch');
  // The question about the weight comes first, and the one about the city after the booking was
  // refused.
  await expect(message(page)).toContainText('Enter the city name');
  await message(page).getByRole('textbox').fill('Ajmer');
  await answer('Enter the city name', 'OK');
  // The booking repeated with the city goes through without asking about the weight again, since
  // that has been agreed to.
  await answer('✅ Dispatched!', 'OK');
  expect(shipmentsOf(sandbox, 'QV-2119')).toHaveLength(1);
});

test('goods that are handed over wait for the right code', async ({ page, sandbox }) => {
  const card = cardOf(page, 'QV-2115');
  await card.getByRole('button', { name: 'Send OTP' }).click();
  // Without a name no code is sent; the person is told what to enter instead.
  await expect(message(page)).toHaveText(/^Enter collected by name/);
  await message(page).getByRole('button', { name: 'OK' }).click();
  await card.getByLabel('Collected by name').fill('Meena');
  await card.getByRole('button', { name: 'Send OTP' }).click();
  // The message can't be delivered here, so the desk is shown the code to pass on itself.
  await expect(message(page)).toContainText('WhatsApp message failed to send. OTP: ');
  // The code of another order can come at the same time.
  await expect(message(page)).toContainText('QV-2115 · Royal Tailors');
  // The code has to be read before OK closes the dialog. If none is found the text is empty, and
  // the verification below fails.
  const otp = /OTP: (\d{6})/.exec((await message(page).textContent()) ?? '')?.[1] ?? '';
  await message(page).getByRole('button', { name: 'OK' }).click();
  await card.getByLabel('OTP').fill('12');
  await card.getByRole('button', { name: 'Verify & Deliver' }).click();
  await expect(message(page)).toContainText('This OTP is not right.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // A wrong code books nothing.
  expect(shipmentsOf(sandbox, 'QV-2115')).toEqual([]);
  // The same code still works after one wrong attempt.
  await card.getByLabel('OTP').fill(otp);
  await card.getByRole('button', { name: 'Verify & Deliver' }).click();
  await expect(message(page)).toContainText('OTP verified. Order marked delivered.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(card).toBeHidden();
  // A handover creates its shipment at once as delivered, with no booking in between.
  expect(shipmentsOf(sandbox, 'QV-2115')).toMatchObject([{ status: 'DELIVERED', dispatchType: 'SELF_COLLECTED' }]);
});

test('what was filled in to send an order is asked about before it is left, until the service has it', async ({
  page,
}) => {
  const dashboard = page.getByRole('link', { name: 'Dashboard' }).first();
  await cardOf(page, 'QV-2117').getByLabel('LR number').fill('LR-99812');
  // One filled field is enough to be asked before leaving, and the message names the order.
  await dashboard.click();
  await expect(message(page)).toContainText("What you filled in to send QV-2117 hasn't been sent yet.");
  await message(page).getByRole('button', { name: 'Keep editing' }).click();
  // With the field empty again there is nothing left to lose on this card.
  await cardOf(page, 'QV-2117').getByLabel('LR number').fill('');
  const card = cardOf(page, 'QV-2115');
  await card.getByLabel('Collected by name').fill('Meena');
  await card.getByRole('button', { name: 'Send OTP' }).click();
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The name was sent along with the request for the code, so it no longer counts as unsent. A
  // question here would keep the page from changing and the wait below would time out.
  await dashboard.click();
  await page.waitForURL('**/dashboard');
});

test('a code that comes while something else is typed is still read, and costs no letter', async ({ page }) => {
  const card = cardOf(page, 'QV-2115');
  // A field on another card, which has nothing to do with the code that is awaited.
  const next = cardOf(page, 'QV-2116').getByLabel('Delivery boy name');
  await card.getByLabel('Collected by name').fill('Meena');
  const letGo = await holdBack(page, '**/send-otp');
  await card.getByRole('button', { name: 'Send OTP' }).click();
  // The focus moves away while the code is held, as for somebody who has gone on to the next
  // order.
  await next.focus();
  const answered = page.waitForResponse('**/send-otp');
  await next.pressSequentially('Ramesh', { delay: 50 });
  // Let go between two stretches of typing, so that the dialog can arrive amid the keys.
  letGo();
  await next.pressSequentially(' Kumar of the third floor', { delay: 50 });
  await answered;
  // The dialog is still open: no space or letter of the typing has pressed its button and hidden
  // the code.
  await expect(message(page)).toContainText('OTP: ');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The complete text proves that the dialog didn't take the focus, and with it some letters,
  // halfway.
  await expect(next).toHaveValue('Ramesh Kumar of the third floor');
});

test('quotes for another carrier are dropped, also while they are on their way', async ({ page }) => {
  const card = cardOf(page, 'QV-2120');
  const letGo = await holdBack(page, '**/dispatch/rates/**');
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // The carrier changes while the first quotes are held, so they are out of date before they
  // arrive.
  await card.getByLabel('Carrier').selectOption('fship');
  await expect(card).toContainText('PickupPress Lower Parel · 400013');
  letGo();
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  await expect(card.getByRole('radio', { name: /^Ekart Surface/ })).toBeChecked();
  // A late answer for the former carrier must not add its quotes to those of Fship.
  await expect(card.getByRole('radio', { name: /BIGSHIP/ })).toHaveCount(0);

  // A courier that is no longer quoted hides nothing.
  await page.getByLabel('Filter by courier').selectOption('DTDC Express');
  await expect(card.getByRole('radio')).toHaveCount(1);
  // The filter hides the chosen quote but doesn't change the choice, so the card names it.
  await expect(card).toContainText('Chosen: Ekart Surface');
  await card.getByLabel('Carrier').selectOption('shiprocket');
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // DTDC Express isn't among these quotes. Were the filter still applied, the list would be empty
  // and nothing could be chosen.
  await expect(card.getByRole('radio')).toHaveCount(2);
});

test('warehouses that come late move nothing on the cards', async ({ page }) => {
  const letGo = await holdBack(page, '**/dispatch/warehouses');
  // The warehouses were already loaded when the page was opened; a reload is needed for the hold
  // to catch them.
  await page.reload();
  const card = cardOf(page, 'QV-2120');
  const fetchRates = card.getByRole('button', { name: 'Fetch Rates' });
  await expect(card.getByLabel('Pickup')).toHaveText(/^Loading…/);
  const before = await fetchRates.boundingBox();
  letGo();
  // Waits for the warehouses to be on the card, or the second measurement would compare the
  // loading state with itself.
  await expect(card).toContainText('PickupTavo Press · 400013');
  expect(await fetchRates.boundingBox()).toEqual(before);
});

test('a corrected address shows on every card of the customer, and a refused one stays as typed', async ({ page }) => {
  const card = cardOf(page, 'QV-2111');
  await card.getByRole('button', { name: 'Edit address' }).click();
  const address = card.getByRole('textbox', { name: 'Address' });
  await expect(address).toBeFocused();
  await address.fill('9, Park Street');
  // Five digits are caught by the form itself; six with a zero in front pass that check and are
  // refused with the request.
  await card.getByLabel('Pincode').fill('01234');
  await card.getByRole('button', { name: 'Save address' }).click();
  await expect(message(page)).toContainText('Pincode must be 6 digits');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await card.getByLabel('Pincode').fill('012345');
  await card.getByLabel('Pincode').press('Enter');
  await expect(message(page)).toContainText('Failed: No pincode begins with 0.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // A search must not take away what is typed.
  await page.getByRole('searchbox').fill('QV-2120');
  // The search has taken the card out of sight with its form open and unsaved.
  await expect(page.getByText('1 orders')).toBeVisible();
  await page.getByRole('button', { name: 'Clear' }).click();
  await expect(address).toHaveValue('9, Park Street');
  // The address takes the focus when the form is opened, but not when the card comes back from a
  // search.
  await expect(address).not.toBeFocused();
  await card.getByLabel('Pincode').fill('560002');
  await card.getByRole('button', { name: 'Save address' }).click();
  await expect(card).toContainText('9, Park Street, Ahmedabad, Gujarat, 560002');
  // Once saved, the form closes and leaves the address as text.
  await expect(card.getByLabel('Pincode')).toHaveCount(0);
});

test('the rest of an order that was booked elsewhere takes neither number nor COD of the part that has left', async ({
  page,
  sandbox,
}) => {
  const card = cardOf(page, 'QV-2111');
  const dialog = page.getByRole('dialog', { name: 'Mark as Dispatched' });
  const cod = dialog.getByLabel('COD Amount');
  // Confirms, waits for the answer and closes it. The dialog underneath stays open after a
  // refusal, so the fields can be corrected.
  const confirm = async (answer: string) => {
    await dialog.getByRole('button', { name: 'Confirm Dispatch' }).click();
    await expect(message(page)).toContainText(answer);
    await message(page).getByRole('button', { name: 'OK' }).click();
  };
  await card.getByRole('button', { name: 'Mark Dispatched' }).click();
  // An AWB number belongs to one parcel, so the last one isn't offered again, while the carrier is
  // filled in.
  await expect(dialog.getByLabel('AWB / Tracking Number')).toHaveValue('');
  await expect(dialog.getByLabel('Carrier')).not.toHaveValue('');
  await expect(cod).toHaveValue('1960');
  // As a scanner ends it.
  await dialog.getByLabel('AWB / Tracking Number').fill('EK-99');
  // Enter must not confirm the dispatch: the fields below are still being filled in afterwards.
  await dialog.getByLabel('AWB / Tracking Number').press('Enter');
  await cod.fill('');
  await confirm('Enter the COD amount');
  await cod.fill('-5');
  await confirm('The COD amount cannot be below 0.');

  // A colleague sends another part meanwhile, whose courier collects: nobody but the person knows what is left.
  const [last] = shipmentsOf(sandbox, 'QV-2111');
  // A comma between the thousands is accepted, as the next refusal is about the parcel and not
  // about the number.
  await cod.fill('1,960');
  // Changes the last shipment unseen by the page, which reads the amount that was collected from
  // these notes.
  Object.assign(last ?? {}, { notes: 'COD: ₹1000' });
  await page.clock.setFixedTime(Date.now() + 60_000);
  await confirm('the last parcel was ');
  await expect(dialog).toContainText('The last parcel was booked with COD ₹1,000');
  // The typed 1,960 was meant for the earlier state, so it is cleared rather than sent or
  // corrected.
  await expect(cod).toHaveValue('');
  // 1,960 less the 1,000 that the colleague's parcel collects.
  await cod.fill('960');
  await confirm('✅ Order QV-2111 marked as dispatched!');
  await expect(dialog).toBeHidden();
  await expect(card).toBeHidden();
  expect(shipmentsOf(sandbox, 'QV-2111')[0]).toMatchObject({ awbNumber: 'EK-99', codAmount: 960 });
});

test('what is held back while the queue loads again does not leave', async ({ page, sandbox }) => {
  const card = cardOf(page, 'QV-2120');
  // The card has to be filled before the queue is held, or there would be nothing to untick.
  await expect(card.getByRole('checkbox').first()).toBeChecked();
  // Does nothing until the route below runs and puts the real release in its place.
  let letGo = () => {};
  await page.route('**/dispatch/book-transport', async (route) => {
    // The hold begins with the booking, so it catches the queue that is loaded after it.
    letGo = await holdBack(page, '**/dispatch/orders');
    await route.continue();
  });
  const other = cardOf(page, 'QV-2117');
  await other.getByLabel('Transport name').fill('VRL Logistics');
  await other.getByRole('button', { name: 'Dispatch by Transport' }).click();
  await message(page).getByRole('button', { name: 'OK' }).click();
  // Unticked while the new queue is still on its way, which is when its arrival could undo the
  // choice.
  await card.getByRole('checkbox', { name: 'Visiting Card' }).uncheck();
  letGo();
  // The booked card disappears with the new queue, so from here on the check box shows the state
  // after loading.
  await expect(other).toBeHidden();
  await expect(card.getByRole('checkbox', { name: 'Visiting Card' })).not.toBeChecked();

  // Refused, the order is as it was: what is held back still is.
  await card.getByRole('button', { name: 'Fetch Rates' }).click();
  // Refuses one booking and then steps aside, so the same button can be pressed again below.
  await page.route(
    '**/dispatch/book',
    (route) => route.fulfill({ status: 409, json: { message: 'No pickup today.' } }),
    {
      times: 1,
    },
  );
  await card.getByRole('button', { name: 'Dispatch 2 Items' }).click();
  await expect(message(page)).toContainText('No pickup today.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await card.getByRole('button', { name: 'Dispatch 2 Items' }).click();
  await expect(message(page)).toContainText('✅ Dispatched!');
  // The item held back hasn't slipped into the second attempt.
  expect(shipmentsOf(sandbox, 'QV-2120')[0]?.itemIds).toHaveLength(2);
});

test('of a booking without an answer the desk finds out, unless the courier may have refused it', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  // The star covers both ways of booking: '/book' by courier and '/book-transport'.
  await page.route('**/dispatch/book*', loseAnswer);
  const card = cardOf(page, 'QV-2117');
  await card.getByLabel('Transport name').fill('VRL Logistics');
  await card.getByRole('button', { name: 'Dispatch by Transport' }).click();
  // The answer was lost, so the page must have learned by another way that the shipment exists.
  await expect(message(page)).toContainText('Dispatched by transport.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(card).toBeHidden();

  const parcel = cardOf(page, 'QV-2120');
  await parcel.getByRole('checkbox', { name: 'Visiting Card' }).uncheck();
  await parcel.getByRole('button', { name: 'Fetch Rates' }).click();
  await parcel.getByRole('button', { name: 'Dispatch 2 Items' }).click();
  await expect(message(page)).toContainText(/✅ Dispatched! AWB: AWB\d+ via /);
  await message(page).getByRole('button', { name: 'OK' }).click();

  // Freight gets its number later, so that nobody knows whether the courier takes it.
  await parcel.getByLabel('COD ₹').fill('0');
  await parcel.getByLabel('Carrier').selectOption('fship-b2b');
  await parcel.getByRole('button', { name: 'Fetch Rates' }).click();
  await parcel.getByRole('button', { name: 'Dispatch 1 Item' }).click();
  // The desk can't tell here whether the courier took the parcel, so it says so instead of
  // claiming success or failure.
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(parcel).toBeHidden();
  expect(shipmentsOf(sandbox, 'QV-2117')).toHaveLength(1);
  // The second shipment was saved although the desk couldn't be sure, which is why its card had to
  // leave the queue.
  expect(shipmentsOf(sandbox, 'QV-2120')).toHaveLength(2);
});

test('what may have left is looked for before another press sends it', async ({ page, sandbox, loseAnswer }) => {
  const parcel = cardOf(page, 'QV-2120');
  // Three presses on the same button follow, each with another answer, depending on what the desk
  // can find out.
  const dispatch = async (answer: string) => {
    await parcel.getByRole('button', { name: 'Dispatch 2 Items' }).click();
    await expect(message(page)).toContainText(answer);
    await message(page).getByRole('button', { name: 'OK' }).click();
  };
  await parcel.getByRole('checkbox', { name: 'Visiting Card' }).uncheck();
  await parcel.getByRole('button', { name: 'Fetch Rates' }).click();
  // The network goes while the booking is on its way.
  await page.route('**/dispatch/book', async (route) => {
    // From here on the queue can't be loaded, so the desk has no way to look up what became of the
    // booking.
    await page.route('**/dispatch/orders', (queue) => queue.abort());
    await loseAnswer(route);
  });
  await dispatch('It may have been saved all the same.');
  // While it is unknown whether the parcel has left, another press must not send it, as it could
  // go twice.
  await dispatch("Nothing was sent: we couldn't check");
  await page.unroute('**/dispatch/orders');
  // With the queue back, the check finds that the two items have left, and the press is refused
  // for that reason.
  await dispatch('what leaves was ');
  await expect(parcel).toContainText('Items Ready1/3');
  // Three presses, one shipment.
  expect(shipmentsOf(sandbox, 'QV-2120')).toHaveLength(1);
});

test('an older history calls back no parcel that has left since', async ({ page, sandbox }) => {
  await page.getByRole('tab', { name: 'History' }).click();
  const row = page.getByRole('row').filter({ hasText: 'QV-2110' });
  // The history must be on the screen before the data changes, so that it is out of date when the
  // button is pressed.
  await expect(row).toBeVisible();
  // A colleague has had it back, and booked it with another courier.
  const [old] = shipmentsOf(sandbox, 'QV-2110');
  if (!old) throw new Error('QV-2110 has no shipment');
  // The copy is made before the old shipment is cancelled below, so it keeps the status of a
  // parcel on its way.
  const parcel = { ...old, id: 'new', awbNumber: 'AWB99', dispatchDate: new Date().toISOString() };
  // Goes to the front, because the newest shipment of an order is expected first.
  sandbox.use(sampleBusiness).shipments.unshift(parcel);
  old.status = 'CANCELLED';
  await row.getByRole('button', { name: '↩ Queue' }).click();
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The row stands for the old parcel, but a return would now hit the new one, so it is refused
  // and both numbers are named.
  await expect(message(page)).toContainText(`the last parcel was ${old.awbNumber}, is AWB99 now`);
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The refusal also brings the history up to date: the old and the new parcel both have a row.
  await expect(row).toHaveCount(2);
  expect(parcel.status).toBe('PACKED');

  // Once that is known, it can come back, also where a search hides it.
  await page.getByLabel('Search shipments').fill(old.awbNumber ?? '');
  // The search by the old number hides the row of the parcel that is really on its way.
  await expect(row).toHaveCount(1);
  await row.getByRole('button', { name: '↩ Queue' }).click();
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(message(page)).toContainText('Order returned to queue.');
  // Although pressed on the old row, the return cancels the parcel that left last, which the page
  // has known since the refusal.
  expect(parcel.status).toBe('CANCELLED');
});
