/*
 * Drives the sheets of the production page: a sheet is created, takes items, gets its vendors and
 * moves on until its orders are ready. Behind the page stands the sandbox's sampleBusiness, whose
 * sheets and orders the tests hold as live objects: they read results from them, or change them to
 * play a colleague. Several tests break an answer on purpose, repeat the same click and then count
 * what is stored, as nothing may be made, placed or paid for twice. The helpers at the top find a
 * tab, a card or a message, and fill in the vendors' dialog.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

const openPart = async (page: Page, part: string) => {
  await page
    .getByRole('tablist', { name: 'Sheets', exact: true })
    .getByRole('tab', { name: new RegExp(`^${part}`) })
    .click();
};
/**
 * The text is matched as a part, so the number has to be known: an empty one would fit any card
 * with this label.
 */
const card = (page: Page, sheetNo: string) => page.getByRole('listitem').filter({ hasText: `Sheet No: ${sheetNo}` });
const message = (page: Page) => page.getByRole('alertdialog');

/** Chooses both vendors, and a price for the printing. */
async function fillSetting(page: Page) {
  const dialog = page.getByRole('dialog', { name: 'Sheet Setting Details' });
  await dialog.getByRole('group', { name: 'Plate Making' }).getByLabel('Vendor').selectOption('Shree Plates');
  const printing = dialog.getByRole('group', { name: 'Printing' });
  await printing.getByLabel('Vendor').selectOption('Om Offset');
  // The printing costs rate times quantity: 600 × 1.1 = 660, or 54 × 1.1 = 59.40. No price is
  // typed for the plates, which are found stored at 1000. The dialog is left open, so callers can
  // change the stored sheet before they submit.
  await printing.getByLabel('Rate (Rs)').fill('1.1');
  return dialog;
}

test('a job goes from a new sheet to "Ready", and tells all along how it is to be cut', async ({
  page,
  signIn,
  sandbox,
}) => {
  const { sheets, orders } = sandbox.use(sampleBusiness);
  const item = orders.flatMap(({ items }) => items).find(({ id }) => id === 'sheet-item-3');
  if (item) item.artworkNotes = 'Corner: Round';
  await signIn('production');
  await page.goto('/production?tab=sheets');
  await page.getByRole('button', { name: '+ New Sheet' }).click();
  const form = page.getByRole('dialog', { name: 'Create New Sheet' });
  await form.getByLabel('GSM').fill('300');
  await form.getByLabel('Size (WxH inches)').fill('7x4');
  await form.getByRole('button', { name: 'Create Sheet' }).click();
  await expect(message(page)).toContainText('Fill GSM, quantity and size');
  await page.getByRole('button', { name: 'OK' }).click();
  await form.getByLabel('Quantity').fill('600');
  await form.getByRole('button', { name: 'Create Sheet' }).dblclick();
  await expect(form).toBeHidden();
  // The new sheet stands first in the stored list, but it can be relied on only after the form has
  // closed.
  const sheetNo = sheets[0]?.sheetNo ?? '';

  // Of 1,500 cards three copies print 1,800; the sheet has room for four.
  const row = page.getByRole('row').filter({ hasText: 'QV-2128' });
  await expect(row).toContainText('Corner: Round');
  const choice = row.getByLabel('Sheet for Visiting Card');
  await choice.selectOption({ label: `${sheetNo} - 600 Qty (0% used)` });
  await row.getByRole('button', { name: 'Assign', exact: true }).click();
  const placing = page.getByRole('dialog', { name: 'Place on Sheet' });
  const copies = placing.getByLabel('Multiple (×)');
  // The smallest multiple that covers the order: two copies print 1,200 and leave 300, three print
  // 1,800. A higher number is set back to 3, and the print count stops at the 1,500 ordered.
  await expect(copies).toHaveValue('3');
  await copies.fill('2');
  await expect(placing.getByText('Remaining After').locator('..')).toContainText('300');
  await copies.fill('9');
  await expect(copies).toHaveValue('3');
  await expect(placing.getByText('Will Print').locator('..')).toContainText('1,500');
  await copies.press('Enter');
  await expect(row).toBeHidden();

  await openPart(page, 'Created Sheets');
  const sheet = card(page, sheetNo);
  // One copy takes 7 of the 28 square inches of a 7x4 sheet, so three take 21, which is 75%.
  await expect(sheet).toContainText('75% used · 1 items');
  const status = sheet.getByLabel('Status of sheet');
  // An arrow key opens the list; only Enter sends what is marked in it.
  await status.press('ArrowDown');
  await expect(status).toHaveValue('INCOMPLETE');
  await page.keyboard.press('ArrowDown');
  await page.keyboard.press('Enter');
  await expect(status).toHaveValue('COMPLETE');
  await expect(status).toBeEnabled();
  await status.selectOption('SETTING');
  const setting = await fillSetting(page);
  await expect(setting).toContainText('Total: ₹660.00');
  await setting.getByRole('button', { name: 'Submit and Move to Printing' }).click();
  await expect(setting).toBeHidden();

  await openPart(page, 'Processing Sheets');
  // The locator is evaluated anew on each use, so it finds the same sheet in the part now open.
  // expanded: false picks the button that unfolds the card.
  await sheet.getByRole('button', { expanded: false }).click();
  await expect(sheet).toContainText('Corner: Round');
  await status.selectOption('PROCESSING');
  await expect(sheet).toBeHidden();
  await page.getByRole('tab', { name: /^Processing Orders/ }).click();
  const line = page.getByRole('row').filter({ hasText: sheetNo });
  await expect(line).toContainText('Today');
  await expect(line).toContainText('Corner: Round');
  await line.getByRole('button', { name: 'Ready' }).click();
  await expect(line).toBeHidden();

  // Arrays must match in length here, so this also proves one placement and two vendors. The area
  // is 3 × 7, and the quantity is the 1,500 ordered, not the 1,800 that 3 × 600 gives.
  expect(sheets[0]).toMatchObject({
    status: 'DONE',
    placements: [{ multiple: 3, quantityOnSheet: 1500, areaSqInches: 21 }],
    stageVendors: [{ cost: 1000 }, { cost: 660 }],
  });
  expect(item?.itemProductionStage).toBe('READY_FOR_DISPATCH');
});

test('a sheet whose answer got lost is made once, however late that can be told', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  const { sheets } = sandbox.use(sampleBusiness);
  const count = sheets.length;
  await signIn('production');
  await page.goto('/production?tab=sheets&subtab=created');
  await expect(page.getByText(`Sheet No: ${sheets[0]?.sheetNo}`)).toBeVisible();
  await page.getByRole('button', { name: '+ New Sheet' }).click();
  const form = page.getByRole('dialog', { name: 'Create New Sheet' });
  await form.getByLabel('GSM').fill('300');
  await form.getByLabel('Quantity').fill('600');
  await form.getByLabel('Size (WxH inches)').fill('7x4');
  // Creating and listing share this address, so the method tells them apart. The sheet is stored
  // but its answer lost, and as the list fails too, the page can't find out whether it is there.
  await page.route('**/production/sheets', (route) =>
    route.request().method() === 'GET' ? route.abort() : loseAnswer(route),
  );
  await form.getByRole('button', { name: 'Create Sheet' }).click();
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await page.getByRole('button', { name: 'OK' }).click();
  await page.unroute('**/production/sheets');
  // With the list back, the same click must come upon the sheet already stored: the form closes,
  // and the count has grown by one, not two.
  await form.getByRole('button', { name: 'Create Sheet' }).click();
  await expect(form).toBeHidden();
  expect(sheets).toHaveLength(count + 1);
});

test('after a failure the setting goes on where it stopped, and pays nobody twice', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=sheets&subtab=created');
  const sheet = sandbox.use(sampleBusiness).sheets.find(({ id }) => id === 'sheet-6');
  const status = card(page, sheet?.sheetNo ?? '').getByLabel('Status of sheet');
  await status.selectOption('SETTING');
  const setting = await fillSetting(page);
  const submit = setting.getByRole('button', { name: 'Submit and Move to Printing' });
  const printing = setting.getByRole('group', { name: 'Printing' });
  await expect(printing.getByLabel('Quantity')).toHaveValue('54');

  // The printing is stored, but its answer gets lost.
  let sent = 0;
  await page.route('**/stage-vendors', async (route) => {
    // Other methods go on before sent is counted. The first POST, for the plates, passes; the
    // second, for the printing, loses its answer, as would any later one, since this route stays
    // in place.
    if (route.request().method() !== 'POST' || ++sent < 2) return route.continue();
    await loseAnswer(route);
  });
  await submit.click();
  await expect(message(page)).toContainText('Failed to save printing vendor');
  await page.getByRole('button', { name: 'OK' }).click();
  // The page has found the printing stored in spite of the lost answer, so its vendor can't be
  // chosen again; the amount is 54 × 1.1.
  await expect(printing.getByLabel('Vendor')).toBeDisabled();
  await expect(printing.getByLabel('Amount')).toHaveValue('₹59.40');

  // Refuses just the step to PRINTING and lets other statuses through. The ?. covers requests
  // without a body. The two reasons in the list come out as two lines of one message.
  await page.route('**/status', (route) =>
    route.request().postDataJSON()?.status === 'PRINTING'
      ? route.fulfill({ status: 401, json: { message: ['The press is down.', 'Ask Om.'] }, headers: ANY_ORIGIN })
      : route.continue(),
  );
  await submit.click();
  await expect(message(page)).toContainText('The press is down.\nAsk Om.');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(setting).toBeVisible();
  await page.unroute('**/status');
  await submit.click();
  await expect(setting).toBeHidden();
  expect(sheet?.status).toBe('PRINTING');
  // After three submits there is still one entry for the plates and one for the printing; a
  // repeated payment would make the list longer.
  expect(sheet?.stageVendors.map(({ cost }) => cost)).toEqual([1000, 59.4]);
});

test('two people who send the same sheet to print pay its vendors once', async ({ page, signIn, sandbox }) => {
  await signIn('production');
  await page.goto('/production?tab=sheets&subtab=created');
  const sheet = sandbox.use(sampleBusiness).sheets.find(({ id }) => id === 'sheet-6');
  await card(page, sheet?.sheetNo ?? '')
    .getByLabel('Status of sheet')
    .selectOption('SETTING');
  const setting = await fillSetting(page);
  const plates = { stage: 'PLATE_MAKING', vendorId: 'vendor-3', cost: 800, description: '' };
  // A colleague's plates are stored after the dialog was filled in. The submit has to take these
  // 800 as done and add just the printing; otherwise 1000 would be in the list as well.
  sheet?.stageVendors.push({ ...plates, id: 'plates', assignedAt: new Date().toISOString() });
  await setting.getByRole('button', { name: 'Submit and Move to Printing' }).click();
  await expect(setting).toBeHidden();
  expect(sheet?.stageVendors.map(({ cost }) => cost)).toEqual([800, 59.4]);
});

test('a sheet that a colleague has moved on is not sent back to the press', async ({ page, signIn, sandbox }) => {
  await signIn('production');
  await page.goto('/production?tab=sheets&subtab=created');
  const sheet = sandbox.use(sampleBusiness).sheets.find(({ id }) => id === 'sheet-6');
  if (!sheet) throw new Error('There is no such sheet.');
  await card(page, sheet.sheetNo).getByLabel('Status of sheet').selectOption('SETTING');
  const setting = await fillSetting(page);
  // Changed behind the open dialog. The submit has to notice it and close without sending a
  // status, which would take the sheet from PROCESSING back to PRINTING.
  sheet.status = 'PROCESSING';
  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith('/status') && sent.push(request.url()));
  await setting.getByRole('button', { name: 'Submit and Move to Printing' }).click();
  await expect(setting).toBeHidden();
  expect(sent).toEqual([]);
});

test('what may already be on a sheet is placed by nobody again', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('production');
  await page.route('**/production/sheets', (route) => route.fulfill({ status: 500, headers: ANY_ORIGIN }));
  await page.goto('/production?tab=sheets');
  const problem = page.getByRole('main').getByRole('alert');
  await expect(problem).toContainText("Couldn't load this right now.");
  await expect(page.getByRole('row')).toHaveCount(0);
  await page.unroute('**/production/sheets');
  await problem.getByRole('button', { name: 'Try again' }).click();

  // The placement is stored, its answer gets lost, and the sheets can't be loaded after it.
  const row = page.getByRole('row').filter({ hasText: 'QV-2130' }).filter({ hasText: 'Visiting Card' });
  // QV-2130 also has a Dosage Sticker, so the row needs both filters. Options count from zero; the
  // second one leads to sheet-9, whose address is caught below.
  await row.getByLabel('Sheet for').selectOption({ index: 1 });
  let isDown = false;
  await page.route(/\/production\/sheets(\/sheet-9\/items)?$/, async (route) => {
    if (isDown) return route.abort();
    // Requests pass until the first POST, whose answer is lost. The flag is set before loseAnswer
    // is awaited, so a reload that starts meanwhile is refused already.
    isDown = route.request().method() === 'POST';
    await (isDown ? loseAnswer(route) : route.continue());
  });
  const assign = row.getByRole('button', { name: 'Assign', exact: true });
  await assign.click();
  await page.getByRole('button', { name: 'Place on Sheet' }).click();
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await page.getByRole('button', { name: 'OK' }).click();
  await assign.click();
  await expect(message(page)).toContainText("Couldn't load the sheets, so nothing was sent.");
  await page.getByRole('button', { name: 'OK' }).click();

  await page.unrouteAll();
  // The first attempt has taken the space, so a fresh look at the sheets ends in a refusal. That
  // leaves two placements: the one from before and the one whose answer got lost.
  await assign.click();
  await expect(message(page)).toContainText('Not enough space on sheet');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(row.getByRole('cell', { name: '500', exact: true })).toBeVisible();
  const { sheets } = sandbox.use(sampleBusiness);
  expect(sheets.find(({ id }) => id === 'sheet-9')?.placements).toHaveLength(2);
});

test('two people who place the same pieces at the same moment print them once', async ({
  page,
  context,
  signIn,
  sandbox,
}) => {
  await signIn('production');
  const [own, other] = [page, await context.newPage()];
  // Both windows get as far as the open dialog before either places, so both start from the same
  // state, which is outdated for the second. Pages of one context share the sign-in.
  for (const window of [own, other]) {
    await window.goto('/production?tab=sheets');
    const row = window.getByRole('row').filter({ hasText: 'QV-2130' }).filter({ hasText: 'Visiting Card' });
    await row.getByLabel('Sheet for').selectOption({ index: 1 });
    await row.getByRole('button', { name: 'Assign', exact: true }).click();
  }
  const place = (window: Page) => window.getByRole('button', { name: 'Place on Sheet' }).click();
  const placements = sandbox.use(sampleBusiness).sheets.find(({ id }) => id === 'sheet-9')?.placements;
  await place(other);
  // The colleague's placement must be stored before this window goes on. The array is the live
  // one, so polling sees it grow.
  await expect.poll(() => placements?.length).toBe(2);
  const sent: string[] = [];
  own.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  await place(own);
  await expect(message(own)).toContainText('Not enough space on sheet');
  expect(sent.filter((address) => address.includes('/sheets/'))).toEqual([]);
});

test('a card only takes items of its own paper, however late their list comes', async ({ page, signIn, sandbox }) => {
  await signIn('designer');
  await page.goto('/production');
  const numberOf = (id: string) => sandbox.use(sampleBusiness).sheets.find((sheet) => sheet.id === id)?.sheetNo ?? '';
  const cards = card(page, numberOf('sheet-9'));
  const stickers = card(page, numberOf('sheet-8'));
  // The list for the first card is held back while the second is opened. Coming late, it must not
  // put its items into the card that is open by then.
  const release = await holdBack(page, '**/placeable-items?gsm=300');
  await cards.getByRole('button', { expanded: false }).click();
  await stickers.getByRole('button', { expanded: false }).click();
  // An array in toHaveText also fixes the count, so there is exactly one such button.
  await expect(stickers.getByRole('button', { name: /^Place / })).toHaveText([/Place/]);
  release();
  // Gives the released list time to arrive; before that, the count of one below would prove
  // nothing.
  await page.waitForLoadState('networkidle');
  await expect(stickers.getByRole('button', { name: 'Place Dosage Sticker of QV-2130' })).toBeVisible();
  await expect(page.getByRole('button', { name: /^Place / })).toHaveCount(1);

  await page.route('**/placeable-items?gsm=300', (route) => route.fulfill({ status: 500, headers: ANY_ORIGIN }));
  // Opening the stickers has closed this card, so it is opened again and now meets a failing list.
  // That must not read as if there were nothing to place.
  await cards.getByRole('button', { expanded: false }).click();
  await expect(cards.getByRole('alert')).toContainText("Couldn't load the items for this sheet.");
  await expect(page.getByText('No unplaced items')).toBeHidden();
});

test('the open card offers what has come free since, also when nobody answered', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('production');
  await page.goto('/production?tab=sheets&subtab=created');
  const { sheets, orders } = sandbox.use(sampleBusiness);
  const stickers = card(page, sheets.find(({ id }) => id === 'sheet-8')?.sheetNo ?? '');
  await stickers.getByRole('button', { expanded: false }).click();
  const place = stickers.getByRole('button', { name: /^Place / });
  await expect(place).toHaveCount(1);

  await page.route('**/sheet-items/*', loseAnswer);
  await stickers.getByRole('button', { name: 'Remove Dosage Sticker from the sheet' }).click();
  await page.getByRole('button', { name: 'Remove', exact: true }).click();
  await expect(stickers).toContainText('No items placed yet.');
  await expect(message(page)).toBeHidden();
  // The sticker just removed is on offer again, beside the one that was there before.
  await expect(place).toHaveCount(2);

  // Somebody else has decided to print it in the house.
  const item = orders.flatMap(({ items }) => items).find(({ id }) => id === 'sheet-item-2');
  // The page can't know of this before Refresh loads the offers anew; then two become one.
  if (item) item.productionCategory = 'INHOUSE';
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(place).toHaveCount(1);
});

test('envelopes have their usual vendor, and a choice by hand stays on the device', async ({ page, signIn }) => {
  await signIn('production');
  const sent: string[] = [];
  // Notes address and body from before the page opens, so the vendor's id would be found in
  // either.
  page.on('request', (request) => sent.push(`${request.url()} ${request.postData()}`));
  await page.goto('/production?tab=sheets&subtab=processing');
  const orders = page.getByRole('tab', { name: /^Processing Orders/ });
  await orders.click();
  const vendor = page.getByLabel('Processing vendor of Pay Envelope');
  const chosen = vendor.locator('option:checked');
  await expect(chosen).toHaveText('Octavo Envelopes');
  await vendor.selectOption('Laxmi Lamination');
  const id = await vendor.inputValue();
  // The choice has to outlive a reload, and since no request carries the id, it must have been
  // kept in the browser.
  await page.reload();
  await orders.click();
  await expect(chosen).toHaveText('Laxmi Lamination');
  expect(sent.filter((request) => request.includes(id))).toEqual([]);
});
