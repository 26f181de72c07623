/*
 * Follows an item from the clubbing list to a vendor and back, and checks that no failure on the
 * way orders anything twice. Sending makes a job, sets the stage of the item and drafts a purchase
 * order; receiving stores cost and invoice and moves the item on. The tests break single steps of
 * this chain by refusing requests, losing answers or cutting off the list that would tell how
 * things stand. They then compare the messages, the recorded requests and the sandbox's orders
 * with what a careful user would expect.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { setFates } from '../roads.ts';

/**
 * The whole name has to fit, number included, so opening "⏳ In Progress 3" also checks that three
 * items are counted there.
 */
const list = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/**
 * An order can have several items with a row each, so the number alone would not be enough.
 */
const row = (page: Page, orderNo: string, product: string) =>
  page.getByRole('row').filter({ hasText: orderNo }).filter({ hasText: product });
const message = (page: Page) => page.getByRole('alertdialog');
const confirmMessage = (page: Page) => message(page).getByRole('button', { name: 'OK' }).click();

/** Refuses the requests of this method on a path, with the service's own words if any. */
const refuse = (page: Page, method: string, path: string, text?: string) =>
  page.route(path, (route) =>
    route.request().method() === method
      ? route.fulfill({ status: 409, json: { message: text }, headers: { 'Access-Control-Allow-Origin': '*' } })
      : route.continue(),
  );

test('an item goes to a vendor, comes back with its invoice, and is ready', async ({ page, signIn, sandbox }) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  const sent: string[] = [];
  // Records every writing request from here on by its path, so that repeated ones can be counted.
  page.on('request', (request) => {
    if (['POST', 'PATCH'].includes(request.method())) sent.push(new URL(request.url()).pathname);
  });
  await row(page, 'QV-2127', 'Visiting Card').getByRole('button', { name: 'Send →' }).click();
  const order = page.getByRole('dialog', { name: 'Send to Vendor' });
  await order.getByLabel('Vendor').selectOption('Om Offset');
  // The customer wants more meanwhile.
  const items = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2127')?.items;
  // The item with notes is the one being sent: its notes come back as the instructions in the
  // purchase order.
  const item = items?.find(({ artworkNotes }) => artworkNotes);
  // Changed after the dialog was opened, so the 2500 expected in the purchase order can only come
  // from a fresh look at the order.
  if (item) item.quantity = 2500;
  // Waiting begins before the click, or the request could pass unseen.
  const draft = page.waitForRequest('**/send-vendor-draft');
  await order.getByRole('button', { name: 'Send →' }).dblclick();
  await expect(order).toBeHidden();
  expect((await draft).postDataJSON()).toMatchObject({
    to: 'orders@omoffset.test',
    subject: 'PO #1005 — Visiting Card | Order #QV-2127',
    body: expect.stringContaining('Quantity       : 2500\nInstructions   : Gold foil on the logo\n'),
    scheduleDate: 'Not specified',
  });
  // The double click must lead to one job.
  expect(sent.filter((path) => path.endsWith('/jobworks'))).toHaveLength(1);

  await list(page, '⏳ In Progress 3').click();
  const sentItem = row(page, 'QV-2127', 'Visiting Card');
  await expect(sentItem).toContainText('PRINTING');
  await sentItem.getByLabel('Schedule date').pressSequentially('05/03/2027');
  const saved = page.waitForRequest('**/clubbing/jobworks/*');
  await sentItem.getByLabel('Schedule date').blur();
  // An exact match: the date goes alone, and no old value of another field is sent along with it.
  expect((await saved).postDataJSON()).toEqual({ dueDate: '2027-03-05' });

  // Refused, nothing of it is lost, and the item stays where it is.
  await sentItem.getByRole('button', { name: 'Received ✓' }).click();
  const receipt = page.getByRole('dialog', { name: 'Mark as Received' });
  await receipt.getByLabel('Invoice No').fill('OM/900');
  // An invoice number without a cost is not enough to confirm.
  await expect(receipt.getByRole('button', { name: 'Confirm Received ✓' })).toBeDisabled();
  // Nought is a cost like any other and has to be told apart from an empty field. It arrives as
  // actualCost 0 in the last check.
  await receipt.getByLabel('Cost').fill('0');
  // Refused without words of the service, so the page has to use its own.
  await refuse(page, 'PATCH', '**/clubbing/jobworks/*');
  // Empties the array that the listener writes to, so that the count below covers the receipt
  // alone.
  sent.length = 0;
  await receipt.getByLabel('Cost').press('Enter');
  await expect(message(page)).toContainText('Failed');
  await confirmMessage(page);
  await expect(receipt.getByLabel('Invoice No')).toHaveValue('OM/900');
  // After the refusal no further step may follow, such as a new stage for the item.
  expect(sent).toHaveLength(1);
  await page.unrouteAll();
  await receipt.getByRole('button', { name: 'Confirm Received ✓' }).click();
  await expect(receipt).toBeHidden();

  await list(page, '✅ Received 3').click();
  await expect(sentItem).toContainText('OM/900');
  await sentItem.getByRole('button', { name: 'READY' }).click();
  await expect(sentItem).toBeHidden();
  // This is the sandbox's own item, found at the start, so it shows what was stored and not what
  // the screen says.
  expect(item).toMatchObject({
    itemProductionStage: 'READY_FOR_DISPATCH',
    received: { actualCost: 0, vendors: ['Om Offset'], invoiceNumbers: ['OM/900'] },
  });
});

test('once a vendor has the job it is never sent twice, and its purchase order follows as often as it fails', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  const send = async () => {
    await row(page, 'QV-2127', 'Visiting Card').getByRole('button', { name: 'Send →' }).click();
    await page.getByLabel('Vendor *').selectOption('Om Offset');
    await page.getByLabel('Description').fill('Gold foil');
    await page.getByRole('dialog').getByRole('button', { name: 'Send →' }).click();
  };
  // The job itself is refused here. Nothing has been ordered yet, so the form stays open with its
  // text and may be sent again as a whole.
  await refuse(page, 'POST', '**/clubbing/jobworks', 'Om Offset is closed.');
  await send();
  await expect(message(page)).toContainText('Om Offset is closed.');
  await confirmMessage(page);
  await expect(page.getByLabel('Description')).toHaveValue('Gold foil');
  await page.unrouteAll();

  // From now on the job is made but its stage can't be set. That is reported, and the purchase
  // order must still go out.
  await refuse(page, 'PATCH', '**/stage', 'The card was cancelled.');
  // The fates are used up in turn: the first draft is refused, the second loses its answer, the
  // third is refused again. The fourth has no fate left and goes through.
  await setFates(page, loseAnswer, { 'POST **/send-vendor-draft': ['refused', 'lost', 'refused'] });
  await page.getByRole('dialog').getByRole('button', { name: 'Send →' }).click();
  await expect(message(page)).toContainText('The card was cancelled.');
  await confirmMessage(page);
  const sendAgain = message(page).getByRole('button', { name: 'Send again' });
  await expect(message(page)).toContainText('Vendor notifications failed — continuing: Not now');
  await sendAgain.click();
  await expect(message(page)).toContainText('The vendor may have got the purchase order already.');
  await sendAgain.click();
  // The third try was plainly refused, but the second may have arrived, so the warning has to stay
  // beside the new refusal.
  await expect(message(page)).toContainText(/Not now\s+The vendor may have got the purchase order already\./);
  // Begins to wait just before the last press, so it catches the fourth draft and none of the
  // three before it.
  const draft = page.waitForRequest('**/send-vendor-draft');
  await sendAgain.click();
  expect((await draft).postDataJSON()).toMatchObject({ poNumber: '1005', vendorName: 'Om Offset' });
  await expect(page.getByRole('dialog')).toBeHidden();
  await list(page, '⏳ In Progress 3').click();
  // The item is with the vendor although its stage was refused, so it stands in this list with its
  // old stage.
  await expect(row(page, 'QV-2127', 'Visiting Card')).toContainText('NOT PRINTED');
});

test('a new vendor keeps what is typed until it is saved, and can be chosen then', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  const open = page.getByRole('button', { name: '+ Vendor' });
  await open.click();
  const dialog = page.getByRole('dialog', { name: 'Add Vendor' });
  await dialog.getByLabel('Phone').fill('98330 11009');
  await dialog.getByRole('button', { name: 'Save Vendor' }).click();
  await expect(message(page)).toContainText('Vendor name required');
  await confirmMessage(page);
  await page.keyboard.press('Escape');
  await open.click();
  // Closing the form without saving must not lose the number typed before.
  await expect(dialog.getByLabel('Phone')).toHaveValue('98330 11009');
  await dialog.getByLabel('Name').fill('Zari Foils');
  // The list tells that he is there.
  await page.route('**/vendors', loseAnswer);
  await dialog.getByRole('button', { name: 'Save Vendor' }).click();
  await expect(dialog).toBeHidden();
  await open.click();
  // After a save the form starts empty, or the next vendor would inherit the phone of the last
  // one.
  await expect(dialog.getByLabel('Phone')).toHaveValue('');
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Send →' }).first().click();
  // Choosing fails unless the list offers the new name, so this line is a check as well.
  await page.getByLabel('Vendor *').selectOption('Zari Foils');
});

test('answers that get lost order nothing twice, and stop nothing half-way', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  await page.route('**/clubbing/jobworks', loseAnswer);
  // The pattern before it ends at "jobworks" and does not reach single jobs below it, so changes
  // to a job need a route of their own.
  await page.route('**/clubbing/jobworks/*', loseAnswer);
  const item = row(page, 'QV-2127', 'Visiting Card');
  await item.getByRole('button', { name: 'Send →' }).click();
  await page.getByLabel('Vendor *').selectOption('Om Offset');
  const draft = page.waitForRequest('**/send-vendor-draft');
  await page.getByRole('dialog').getByRole('button', { name: 'Send →' }).click();
  // The answer to the new job was lost, and the purchase order must carry the right number all the
  // same.
  expect((await draft).postDataJSON().poNumber).toBe('1005');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page.getByText("Can't reach the server")).toBeHidden();

  await list(page, '⏳ In Progress 3').click();
  await expect(item).toContainText('PRINTING');
  await item.getByRole('button', { name: 'Received ✓' }).click();
  await page.getByLabel('Cost').fill('900');
  await page.getByLabel('Invoice No').fill('OM/901');
  // The jobs can't be read after it: the next press finds out.
  await page.route('**/clubbing/orders', async (route) => {
    // Searches the whole order as text for the invoice number, wherever it is stored. The list can
    // be read until the receipt has been saved and fails from then on, so the page can't find out
    // that it worked.
    const isReceived = sandbox.use(sampleBusiness).orders.some((order) => JSON.stringify(order).includes('OM/901'));
    return isReceived ? route.fulfill({ status: 503, json: {} }) : route.continue();
  });
  await page.getByRole('button', { name: 'Confirm Received ✓' }).click();
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await confirmMessage(page);
  // Lifts this one route. Answers about jobs still get lost, so the second press has to learn from
  // the list that the receipt is there.
  await page.unroute('**/clubbing/orders');
  await page.getByRole('button', { name: 'Confirm Received ✓' }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await list(page, '✅ Received 3').click();
  // The stage has moved on as well, so the broken-off first try left nothing half done.
  await expect(item).toContainText('PROCESSING');
  await expect(item).toContainText('OM/901');
});

test('after a lost answer the purchase order goes to no other vendor than the one who has the job', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  const drafts: string[] = [];
  page.on('request', (request) => request.url().endsWith('/send-vendor-draft') && drafts.push(request.url()));
  const send = page.getByRole('dialog').getByRole('button', { name: 'Send →' });
  // Turns true as the job is sent. Until then the list can be read as usual; afterwards neither
  // the answer nor the list tells the page whether the vendor has the job.
  let isDown = false;
  await page.route('**/clubbing/jobworks', (route) => {
    isDown = true;
    return loseAnswer(route);
  });
  // Before the outage the request is handed on to whatever else would handle it.
  await page.route('**/clubbing/orders', (route) => (isDown ? route.abort() : route.fallback()));
  await row(page, 'QV-2127', 'Visiting Card').getByRole('button', { name: 'Send →' }).click();
  await page.getByLabel('Vendor *').selectOption('Om Offset');
  await page.getByLabel('Description').fill('Gold foil');
  await send.click();
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await confirmMessage(page);
  await page.unrouteAll();
  // The first vendor does have the job, so a purchase order to another one would have the same
  // item made twice.
  await page.getByLabel('Vendor *').selectOption('Balaji Cutting');
  await send.click();
  await expect(message(page)).toContainText('Om Offset has this item already. Nothing was sent.');
  expect(drafts).toEqual([]);

  // Nor does it tell the vendor unasked of another job than was typed last.
  await confirmMessage(page);
  await page.getByLabel('Vendor *').selectOption('Om Offset');
  // Differs from the job that was stored, so the page must ask before it sends anything. Once the
  // text is "Gold foil" again, it goes out without a question.
  await page.getByLabel('Description').fill('Silver foil');
  await send.click();
  await expect(message(page)).toContainText('Om Offset has got the job as you first sent it: “Gold foil”.');
  await message(page).getByRole('button', { name: 'Cancel' }).click();
  expect(drafts).toEqual([]);
  await page.getByLabel('Description').fill('Gold foil');
  await send.click();
  await expect(page.getByRole('dialog')).toBeHidden();
  // One draft in all: neither the other vendor nor the cancelled question has sent any.
  expect(drafts).toHaveLength(1);
});

test('an item that a colleague has sent is not sent again', async ({ page, signIn, sandbox }) => {
  await signIn('production');
  await page.goto('/production?tab=clubbing');
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  await row(page, 'QV-2127', 'Visiting Card').getByRole('button', { name: 'Send →' }).click();
  await page.getByLabel('Vendor *').selectOption('Om Offset');
  const { orders } = sandbox.use(sampleBusiness);
  // Borrows the job of some other item that is still pending, so the record has the shape the
  // service uses.
  const known = orders.flatMap(({ items }) => items).find(({ jobWorks }) => jobWorks[0]?.status === 'PENDING');
  const items = orders.find(({ orderNo }) => orderNo === 'QV-2127')?.items;
  // Added once the dialog is open and the vendor chosen: the page still believes that the item is
  // free.
  items?.find(({ artworkNotes }) => artworkNotes)?.jobWorks.push(...(known?.jobWorks ?? []));
  await page.getByRole('dialog').getByRole('button', { name: 'Send →' }).click();
  await expect(message(page)).toContainText('has this item already');
  // No job and no purchase order may go out, as either would be a POST.
  expect(sent).toEqual([]);
});
