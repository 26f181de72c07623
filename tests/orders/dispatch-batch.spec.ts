/*
 * Takes orders from the dispatch tab through the booking dialog to a receipt, and checks on the
 * page and in the sandbox what accounts is given. `openDispatchTab` comes first, then `book` ticks
 * orders and opens the dialog; the tests fill it in, send it and read the answer from a message or
 * the receipt. `findOrder` hands out stored records, which the tests both change behind the page's
 * back and check afterwards. Routes that fail, stall or lose the answer show that a batch is
 * neither reported wrongly nor mixed up with another one.
 */
import type { Page } from '@playwright/test';
import { formatMoney } from '#app/foundation/text/money.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { balanceDue, changeStatus } from '#sandbox/business/orders.ts';
import type { StoredOrder } from '#sandbox/business/records.ts';
import { bookPayment } from '#sandbox/orders/payments.ts';
import type { Sandbox } from '#sandbox/sandbox.ts';
import type { Call } from '#sandbox/service.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const dialogOf = (page: Page) => page.getByRole('dialog', { name: 'Book Shipment' });
const receiptOf = (page: Page) => page.getByRole('dialog', { name: 'Order Booked Successfully' });
const sendOf = (page: Page) => dialogOf(page).getByRole('button', { name: 'Send to Accounts for Approval' });
/**
 * Messages have the role `alertdialog`, so they are told apart from the booking dialog and the
 * receipt, which may be open at the same time.
 */
const message = (page: Page) => page.getByRole('alertdialog');

/**
 * Gives the stored record and not a copy: a change to it reaches the service, and a record fetched
 * before a booking shows the result afterwards.
 */
function findOrder(sandbox: Sandbox, orderNo: string): StoredOrder {
  const order = sandbox.use(sampleBusiness).orders.find((candidate) => candidate.orderNo === orderNo);
  if (!order) throw new Error(`There is no order ${orderNo}`);
  return order;
}

async function openDispatchTab(page: Page) {
  await page.goto('/orders');
  await page.getByRole('tab', { name: 'Ready for Dispatch' }).click();
}

/**
 * Ticks the orders one after another and opens the dialog, without filling in or sending anything.
 */
async function book(page: Page, ...orderNos: string[]) {
  for (const orderNo of orderNos) {
    const box = page.getByRole('checkbox', { name: `Select ${orderNo}` });
    // Rows far down are drawn once one scrolls there.
    await expect(async () => {
      // Each attempt scrolls to the last row drawn so far, which brings further rows into being,
      // and the short limits let `toPass` try again soon.
      if (!(await box.isVisible())) await page.getByRole('row').last().scrollIntoViewIfNeeded({ timeout: 1000 });
      await expect(box).toBeVisible({ timeout: 1000 });
    }).toPass();
    await box.check();
  }
  await page.getByRole('button', { name: 'Book Shipment' }).click();
}

/** The part of a JPEG that says how the camera was held. */
const TURNED_RIGHT = Buffer.from('ffe1002245786966000049492a0008000000010012010300010000000600000000000000', 'hex');

/**
 * Small enough to be sent unchanged: the stored request is expected to hold exactly these bytes.
 */
const PHOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==',
  'base64',
);

test('ready items of two orders leave in one batch, and accounts finds all of it', async ({
  page,
  signIn,
  sandbox,
}) => {
  // The name holds markup characters on purpose, for the printed receipt has to show them as text.
  const name = 'Patel <b>& Sons</b>';
  for (const customer of sandbox.use(sampleBusiness).customers) {
    if (customer.id === 'customer-3') customer.businessName = name;
  }
  const partly = findOrder(sandbox, 'QV-2033');
  partly.courierChargeQuoted = 80;
  // Read after the advance is set and before the booking, which brings the balance down to 0.
  const open = balanceDue(partly);
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033', 'QV-2070');
  const dialog = dialogOf(page);
  await expect(dialog).toContainText(`2 orders · ${name}`);
  await expect(dialog.getByRole('button', { name: 'On Credit' })).toHaveCount(0);
  // The advance for the courier stands there already. That of the other order has paid for its first parcel.
  await expect(dialog.getByLabel('Courier Charges')).toHaveValue('80');
  await dialog.getByRole('checkbox', { name: 'Letterhead' }).uncheck();
  // Unticking Letterhead holds back the first item, so only the second one counts towards value,
  // weight and charge.
  const [held, sent] = partly.items;
  const alsoSent = findOrder(sandbox, 'QV-2070').items[1];
  await expect(dialog.getByText('Shipment Value')).toBeVisible();
  await expect(dialog).toContainText(
    `Shipment Value${formatMoney(Number(sent?.lineTotal) + Number(alsoSent?.lineTotal))}`,
  );

  await dialog.getByRole('button', { name: 'Fetch Courier Rates' }).click();
  // Couriers are told what both orders weigh.
  const weight = Number(sent?.weightKg) + Number(alsoSent?.weightKg);
  await expect(dialog).toContainText(`Rates fetched for ${weight.toFixed(2)} kg`);
  await dialog.getByRole('button', { name: /^Xpressbees Express BIGSHIP/ }).click();
  // The rate that was picked replaces the 80 of the advance.
  await expect(dialog.getByLabel('Courier Charges')).not.toHaveValue('80');
  const charge = Number(await dialog.getByLabel('Courier Charges').inputValue());
  const choosePhoto = async (name: string, mimeType: string, buffer: Buffer) => {
    // The wait starts before the click, or the event could pass unnoticed.
    const chooser = page.waitForEvent('filechooser');
    await dialog.getByRole('button', { name: 'Upload product photo' }).click();
    await (await chooser).setFiles({ name, mimeType, buffer });
  };
  // The browser can't show this format, so the photo has to be refused with its file name instead
  // of being sent.
  await choosePhoto('parcel.heic', 'image/heic', Buffer.from('\0\0\0\x18ftypheic'));
  await expect(message(page)).toContainText("can't show parcel.heic");
  await page.keyboard.press('Enter');
  await choosePhoto('parcel.png', 'image/png', PHOTO);
  await expect(dialog.getByText('✓ Photo added')).toBeVisible();
  await dialog.getByLabel('AWB Number').fill('AWB 77');
  // As a scanner ends it.
  await dialog.getByLabel('AWB Number').press('Enter');
  // All that is owed will be booked there, so nobody but the person can name it.
  await sendOf(page).click();
  await expect(message(page)).toContainText('Select payment account');
  await page.keyboard.press('Enter');
  await dialog.getByLabel('Payment method').selectOption('UPI');
  // The method brings its account along: UPI picks the bank, and changing to cash moves on to the
  // cash account.
  await expect(dialog.getByLabel('Payment account')).toHaveValue('account-bank');
  await dialog.getByLabel('Payment method').selectOption('CASH');
  await expect(dialog.getByLabel('Payment account')).toHaveValue('account-cash');
  await sendOf(page).click();

  const receipt = receiptOf(page);
  await expect(receipt).toContainText('QV-2070');
  await expect(dialog).toBeHidden();
  expect(partly.status).toBe('PENDING_DISPATCH_APPROVAL');
  // Only the item that was sent is locked; the one held back stays free for a later batch.
  expect([held?.dispatchLocked, sent?.dispatchLocked]).toEqual([false, true]);
  expect(partly.dispatchRequest).toMatchObject({
    itemIds: [sent?.id],
    awbNumber: 'AWB 77',
    productPhoto: `data:image/png;base64,${PHOTO.toString('base64')}`,
    submittedBy: 'Ritu Sharma',
  });
  // The one charge is shared out between the two orders. The shares are added up and compared
  // loosely, since they are fractions.
  const charges = [partly, findOrder(sandbox, 'QV-2070')].map((order) => order.dispatchRequest?.courierCharges ?? 0);
  expect((charges[0] ?? 0) + (charges[1] ?? 0)).toBeCloseTo(charge);
  // The whole balance is booked as one cash payment, which still waits for accounts to verify it.
  expect(partly.payments.at(-1)).toMatchObject({
    amount: open,
    method: 'CASH',
    verificationStatus: 'PENDING_VERIFICATION',
  });
  expect(balanceDue(partly)).toBe(0);

  // It is printed as it stands there, and a name is never markup.
  const [printed] = await Promise.all([
    page.waitForEvent('popup'),
    receipt.getByRole('button', { name: 'Print Receipt / Label' }).click(),
  ]);
  await expect(printed).toHaveTitle('Dispatch Receipt');
  await expect(printed.locator('body')).toContainText(name);
  // The photo has no image role, yet the next line needs exactly one `img` element, so a second
  // one from elsewhere would fail there. A natural width of 1 proves that the picture has loaded.
  await expect(printed.getByRole('img')).toHaveCount(0);
  expect(await printed.locator('img').evaluate((photo: HTMLImageElement) => photo.naturalWidth)).toBe(1);
  await printed.close();

  // The receipt has more than one button of this name, hence `last`.
  await receipt.getByRole('button', { name: 'Close' }).last().click();
  await expect(receipt).toBeHidden();
  await expect(page.getByRole('button', { name: 'Book Shipment' })).toBeHidden();
  // What was held back can leave later.
  await expect(page.getByRole('row').filter({ hasText: 'QV-2033' })).toContainText('1/2');
  await expect(page.getByRole('row').filter({ hasText: 'QV-2070' })).toHaveCount(0);
});

test('a large photo gets smaller, upright and on white', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  /** Red on the left, speckled on the right, and without any colour between. */
  const draw = async (type: string, width: number, height: number) => {
    const sent = await page.evaluate(
      ([type, width, height]) => {
        const canvas = Object.assign(document.createElement('canvas'), { width, height });
        const context = canvas.getContext('2d');
        if (!context) return '';
        context.fillStyle = 'red';
        context.fillRect(0, 0, width / 3, height);
        // At a width of 2400, red covers 0 to 800, nothing is drawn from 800 to 1600, and specks
        // fill the rest. Such noise compresses badly and makes the file large.
        for (let x = (width * 2) / 3; x < width; x += 2) {
          for (let y = 0; y < height; y += 2) {
            context.fillStyle = `hsl(${x * y} 50% 50%)`;
            context.fillRect(x, y, 2, 2);
          }
        }
        // Cuts off the part of the data URL before the comma. A JPEG has no transparency, so a
        // canvas saved as one turns its undrawn middle black.
        return canvas.toDataURL(type, 1).split(',')[1] ?? '';
      },
      [type, width, height] as const,
    );
    return Buffer.from(sent, 'base64');
  };
  /** What is sent: its size, and its colours at the upper edge, in the middle and on the left. */
  const read = () =>
    dialogOf(page)
      .locator('img')
      .evaluate((photo: HTMLImageElement) => {
        const { naturalWidth: width, naturalHeight: height } = photo;
        const context = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d');
        context?.drawImage(photo, 0, 0);
        const colourAt = (x: number, y: number) => {
          // Tells three colours apart with room for compression losses: 255, 0 is red, 255, 255 is
          // white, and black with its red of 0 is "other". Without pixel data the result is
          // "other" too.
          const [red = 0, green = 0] = context?.getImageData(x, y, 1, 1).data ?? [];
          return red < 200 ? 'other' : green < 50 ? 'red' : 'white';
        };
        return {
          type: photo.src.slice(0, 'data:image/jpeg'.length),
          size: [width, height],
          colours: [colourAt(width / 2, 5), colourAt(width / 2, height / 2), colourAt(5, height / 2)],
        };
      });
  const choose = async (name: string, buffer: Buffer) => {
    const chooser = page.waitForEvent('filechooser');
    await dialogOf(page).getByRole('button', { name: 'Upload product photo' }).click();
    await (await chooser).setFiles({ name, mimeType: name.endsWith('png') ? 'image/png' : 'image/jpeg', buffer });
    // Waits until the photo is taken over, as `read` needs its picture in the dialog.
    await expect(dialogOf(page).getByText('✓ Photo added')).toBeVisible();
  };

  // Held upright: what the camera wrote first is the upper edge.
  const jpeg = await draw('image/jpeg', 2400, 1800);
  // The turning data goes in directly behind the two-byte marker that opens each JPEG.
  await choose('camera.jpg', Buffer.concat([jpeg.subarray(0, 2), TURNED_RIGHT, jpeg.subarray(2)]));
  // Turned, 2400 by 1800 becomes 1800 by 2400, and the longer side is then cut to 2000, which
  // gives 1500 by 2000. The red left third is now the upper third; the middle and the left edge at
  // half height lie in the black band.
  expect(await read()).toEqual({ type: 'data:image/jpeg', size: [1500, 2000], colours: ['red', 'other', 'other'] });
  await dialogOf(page).getByRole('button', { name: 'Remove' }).click();

  await choose('cut-out.png', await draw('image/png', 600, 400));
  // A picture of 600 by 400 keeps its size but still becomes a JPEG. Its transparent middle has to
  // come out white, not black.
  expect(await read()).toEqual({ type: 'data:image/jpeg', size: [600, 400], colours: ['white', 'white', 'red'] });
});

test('only the owner lets goods leave on credit, and a refusal keeps what is typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('owner');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  const dialog = dialogOf(page);
  await dialog.getByLabel('Courier Charges').fill('0');
  await dialog.getByRole('button', { name: 'On Credit' }).click();
  // Stands for a refusal by the service; its own wording has to reach the person.
  await page.route('**/orders/submit-dispatch-batch', (route) =>
    route.fulfill({
      status: 403,
      json: { message: 'No credit today.' },
      headers: { 'Access-Control-Allow-Origin': '*' },
    }),
  );
  await sendOf(page).click();
  await expect(message(page)).toContainText('No credit today.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(dialog.getByLabel('Courier Charges')).toHaveValue('0');

  await page.unroute('**/orders/submit-dispatch-batch');
  // Sends the same dialog again without anything being entered anew, so the choice of credit has
  // to outlast the refusal too.
  await sendOf(page).click();
  await expect(receiptOf(page)).toContainText('On Credit');
  const order = findOrder(sandbox, 'QV-2033');
  expect(order.dispatchRequest?.isCredit).toBe(true);
  // On credit no payment is booked at sending, so the order still owes something.
  expect(balanceDue(order)).toBeGreaterThan(0);
});

test('what was paid meanwhile is not collected, and what the service leaves out is told', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033', 'QV-2070');
  // Sending is possible once the items are read, so the page holds the old balances before the
  // payments are booked behind it.
  await expect(sendOf(page)).toBeEnabled();
  await dialogOf(page).getByRole('checkbox', { name: 'Cash on Delivery' }).check();
  await dialogOf(page).getByLabel('Courier Charges').fill('0');
  // The customer pays all of it at the desk meanwhile: the courier must not collect it again.
  for (const orderNo of ['QV-2033', 'QV-2070']) {
    const order = findOrder(sandbox, orderNo);
    const payment = { amount: balanceDue(order), method: 'CASH', paymentAccountId: 'account-cash' };
    // The booking is handed no more of a user than the name, hence the cast.
    bookPayment(order, payment, { fullName: 'Accounts' } as Call['user']);
  }
  await sendOf(page).click();
  // The first attempt stops here and shows the old and the new balance; only the next click sends
  // the batch.
  await expect(message(page)).toContainText(/QV-2033: the balance was ₹.*, is ₹0\.00 now/);
  await message(page).getByRole('button', { name: 'OK' }).click();
  // Production has taken one back.
  for (const item of findOrder(sandbox, 'QV-2070').items) item.itemProductionStage = 'PROCESSING';
  await sendOf(page).click();
  await expect(message(page)).toContainText('Submitted 1 order(s). Skipped: #QV-2070:');
  // The amount is 0.00 because both orders were paid in full above.
  await expect(message(page)).toContainText('The COD of ₹0.00 was reckoned with the skipped order.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(receiptOf(page)).toContainText('QV-2033');
  await expect(receiptOf(page)).not.toContainText('QV-2070');
});

test('a batch whose answer gets lost is at accounts, and gets its receipt', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  await dialogOf(page).getByRole('checkbox', { name: 'Cash on Delivery' }).check();
  await dialogOf(page).getByLabel('Courier Charges').fill('0');
  await page.route('**/orders/submit-dispatch-batch', loseAnswer);
  await sendOf(page).click();
  // The receipt has to appear although no answer came, and without any message about a failure.
  await expect(receiptOf(page)).toContainText('QV-2033');
  await expect(message(page)).toBeHidden();
  expect(findOrder(sandbox, 'QV-2033').status).toBe('PENDING_DISPATCH_APPROVAL');
});

test("a colleague's batch of the same items isn't taken for the one that never arrived", async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  await dialogOf(page).getByRole('checkbox', { name: 'Cash on Delivery' }).check();
  await dialogOf(page).getByLabel('Courier Charges').fill('0');
  // The handler runs in the test, so it can play the colleague in the sandbox while the request is
  // under way. The request itself is then dropped and never reaches the service.
  await page.route('**/orders/submit-dispatch-batch', async (route) => {
    const order = findOrder(sandbox, 'QV-2033');
    for (const item of order.items) item.dispatchLocked = true;
    changeStatus(order, 'PENDING_DISPATCH_APPROVAL', { fullName: 'Joseph Dsouza' } as Call['user']);
    await route.abort();
  });
  await sendOf(page).click();
  // The order has the status a successful batch would give it, so the status alone must not count
  // as proof that one's own batch arrived.
  await expect(message(page)).toContainText('The server gave no answer.');
  await message(page).getByRole('button', { name: 'OK' }).click();
  // The colleague's batch locked all the items, and the dialog has to have read them again to know
  // it.
  await expect(dialogOf(page)).toContainText('No items are ready.');
  await expect(receiptOf(page)).toBeHidden();
});

test('nothing can be sent before the items are read', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  // The star stands for one part of the path, here the order. The route must be in place before
  // the dialog opens and asks for the items.
  await page.route('**/orders/*/items', (route) => route.abort());
  await book(page, 'QV-2033');
  const failure = dialogOf(page).getByRole('alert');
  await expect(failure).toContainText("Couldn't load the items of QV-2033.");
  await expect(sendOf(page)).toBeDisabled();
  await page.unroute('**/orders/*/items');
  // Reading again is enough: the item comes up ticked and the batch can be sent, without the
  // dialog being opened anew.
  await failure.getByRole('button', { name: 'Try again' }).click();
  await expect(dialogOf(page).getByRole('checkbox', { name: 'Letterhead' })).toBeChecked();
  await expect(sendOf(page)).toBeEnabled();
});

test('rates of another carrier or weight never fill in the charge', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  const dialog = dialogOf(page);
  const fetchRates = dialog.getByRole('button', { name: 'Fetch Courier Rates' });
  const release = await holdBack(page, '**/dispatch/rates/**');
  await fetchRates.click();
  await expect(fetchRates).toBeDisabled();
  // Changing the carrier makes the pending request worthless, so the button is free again before
  // that answer has come.
  await dialog.getByLabel('Carrier').selectOption('Fship');
  await expect(fetchRates).toBeEnabled();
  release();
  await page.waitForLoadState('networkidle');
  // The late rates belong to the former carrier and must leave the charge empty.
  await expect(dialog.getByLabel('Courier Charges')).toHaveValue('');
  // What is missing has the focus after the message.
  await sendOf(page).click();
  await expect(message(page)).toContainText('Enter courier charges');
  await page.keyboard.press('Enter');
  await expect(dialog.getByLabel('Courier Charges')).toBeFocused();
  // Nor are any fetched for the weight that stood there before a wrong one.
  const weight = dialog.getByLabel('Weight');
  // A negative weight sends the focus back to the field instead of asking for rates.
  await weight.fill('-12');
  await fetchRates.click();
  await expect(weight).toBeFocused();
  // An empty field is no fault: rates are fetched, and one of them fills in the charge.
  await weight.fill('');
  await fetchRates.click();
  await expect(dialog.getByRole('button', { name: /FSHIP/ })).toHaveCount(2);
  await expect(dialog.getByLabel('Courier Charges')).not.toHaveValue('');
  await expect(dialog.getByLabel('Courier Charges')).toBeInViewport();
});

test('a batch that arrives late leaves the next customer alone', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await openDispatchTab(page);
  await book(page, 'QV-2033');
  const dialog = dialogOf(page);
  await dialog.getByRole('button', { name: 'By Hand' }).click();
  await dialog.getByLabel('Delivery Person Name').fill('Ramesh');
  await dialog.getByLabel('Payment account').selectOption('account-cash');
  // Keeps the first batch under way while its dialog is closed and another order is booked.
  const release = await holdBack(page, '**/orders/submit-dispatch-batch');
  await sendOf(page).click();
  await dialog.getByRole('button', { name: 'Close' }).click();
  // Closing while a batch is being sent is questioned, so it has to be confirmed in the message.
  await message(page).getByRole('button', { name: 'Close' }).click();
  // Empties the selection, or the next `book` would take QV-2033 along with QV-2121.
  await page.getByRole('button', { name: 'Clear' }).click();

  await book(page, 'QV-2121');
  // The way is a habit; who carries it isn't.
  await expect(dialog.getByLabel('Delivery Person Name')).toHaveValue('');
  await dialog.getByLabel('Delivery Person Name').fill('Suresh');
  release();
  await page.waitForLoadState('networkidle');
  // The late answer of the first batch must neither close this dialog nor wipe what is typed in
  // it.
  await expect(dialog.getByLabel('Delivery Person Name')).toHaveValue('Suresh');
  await dialog.getByRole('button', { name: 'Cancel' }).click();
  // The receipt of the first batch is there once the second dialog is out of the way.
  await expect(receiptOf(page)).toContainText('QV-2033');
  await receiptOf(page).getByRole('button', { name: 'Close' }).last().click();
  await expect(page.getByRole('checkbox', { name: 'Select QV-2121' })).toBeChecked();
  await page.getByRole('button', { name: 'Book Shipment' }).click();
  // Neither Cancel nor the receipt in between has dropped the selection or the name typed for it.
  await expect(dialog.getByLabel('Delivery Person Name')).toHaveValue('Suresh');
});
