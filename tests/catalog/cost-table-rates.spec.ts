/*
 * Drives the agency rate grid, the margin checker and the settings of /cost-table in a browser,
 * and holds what the page shows against what the sandbox has stored. A test signs in, opens its
 * tab and works on boxes found by their labels. What `sandbox.use` returns is the stored data
 * itself, so changing it plays a colleague whose work the page has not seen. Routes are set before
 * the action whose requests they catch, and make loads and saves slow, refused or lost.
 */
import { sampleAgencyRates } from '#sandbox/catalog/agency-rates.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { sampleSettings } from '#sandbox/catalog/cost-table-samples.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { passTime } from '../pass-time.ts';

const STICKER = 'ST3X2-90GSM-VINY';
const CARD = 'VC3.5X2-300GSM-SS';

test('rates are filled in by keys alone, each saved behind the next', async ({ page, signIn, sandbox }) => {
  await signIn('accounts');
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();

  // The labels carry the quantity as it is shown, so it is passed with its comma: '5,000', not
  // '5000'.
  const margin = (sku: string, quantity: string) => page.getByLabel(`Margin of ${sku} for ${quantity}`);
  const rate = (sku: string, quantity: string) => page.getByLabel(`Rate of ${sku} for ${quantity}`);
  await expect(rate(STICKER, '5,000')).toHaveValue('2040');

  // The answers are slow: what is typed meanwhile must outlive them.
  await page.route('**/agency-rates**', async (route) => {
    // The pattern ends in `**`, so loads of the grid and saves of single cells both wait 400 ms.
    // That leaves time to type in the next box before the last save is answered.
    await new Promise((resolve) => setTimeout(resolve, 400));
    await route.continue();
  });
  await margin(STICKER, '1,000').click();
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('50');
  await page.keyboard.press('Tab');
  // Tab goes from margin to margin and passes over the rate. Enter, below, goes to the same
  // quantity of the next product.
  await expect(margin(STICKER, '5,000')).toBeFocused();
  // A box is locked while its own save is under way; the next one must stay open for typing.
  await expect(margin(STICKER, '1,000')).not.toBeEditable();
  await page.keyboard.type('10');
  await page.keyboard.press('Enter');
  await expect(margin(CARD, '5,000')).toBeFocused();
  // Only half of "30" is typed before the two earlier answers arrive. Rates are worked out from
  // the cost of the whole quantity: 420 + 50% = 630 and 1800 + 10% = 1980. If an answer redrew the
  // focused box, the 3 would be gone, and the 0 typed later would not complete the 30 that makes
  // 3000 into 3900.
  await page.keyboard.type('3');
  await expect(rate(STICKER, '1,000')).toHaveValue('630');
  await expect(rate(STICKER, '5,000')).toHaveValue('1980');
  await expect(margin(CARD, '5,000')).toBeFocused();
  await page.keyboard.type('0');
  await page.keyboard.press('Tab');
  await expect(rate(CARD, '5,000')).toHaveValue('3900');

  // An emptied margin clears the rate; a typed rate takes the margin's place.
  await margin(STICKER, '1,000').fill('');
  await margin(STICKER, '1,000').press('Tab');
  await expect(rate(STICKER, '1,000')).toHaveValue('');
  await rate(STICKER, '5,000').fill('2,100.50');
  await rate(STICKER, '5,000').press('Tab');
  await expect(margin(STICKER, '5,000')).toHaveValue('');
  await expect(rate(STICKER, '5,000')).toHaveValue('2100.5');

  const [sticker, card] = sandbox.use(sampleAgencyRates).rows;
  // `toEqual` also shows that no margin is left beside the typed rate and that nothing is kept for
  // 1,000. The card's 780 must have come through the saves around it unchanged.
  expect(sticker?.rates).toEqual({ 5000: { rate: 2100.5 } });
  expect(card?.rates).toMatchObject({ 1000: { rate: 780 }, 5000: { margin: { pct: 30 } } });
});

test('a refused rate stays in its box, and the message costs no key of the next one', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  const refused = page.getByLabel(`Rate of ${CARD} for 1,000`);
  const next = page.getByLabel(`Rate of ${CARD} for 5,000`);

  let saves = 0;
  // The refusal waits for `answer()`, so the "12" is typed while the save of the 7 is still open.
  const { promise: answered, resolve: answer } = Promise.withResolvers<void>();
  await page.route('**/agency-rates/cell', async (route) => {
    saves += 1;
    await answered;
    await route.fulfill({ status: 400, json: { message: ['Too low.', 'Ask the owner.'] } });
  });
  await refused.fill('7');
  await refused.press('Tab');
  await page.keyboard.type('12');
  answer();
  await expect(page.getByRole('alertdialog')).toContainText('Too low., Ask the owner.');
  await page.getByRole('button', { name: 'OK' }).click();
  // Closing the dialog has to give the focus back with the caret behind the 12. The 50 then makes
  // 1250; a box that was emptied or selected anew would hold 50 alone.
  await expect(next).toBeFocused();
  await page.keyboard.type('50');
  await expect(next).toHaveValue('1250');
  await expect(refused).toHaveValue('7');
  await expect(refused).toHaveAttribute('aria-invalid', 'true');
  // Still one: the refused 7 is not sent again by itself, and the 1250 is not sent while its box
  // has the focus.
  expect(saves).toBe(1);

  await page.unroute('**/agency-rates/cell');
  await next.fill('-5');
  await next.press('Enter');
  await page.getByRole('alertdialog').filter({ hasText: 'Enter a valid, non-negative rate.' }).press('Enter');
  await expect(next).toHaveValue('-5');
});

test("a colleague's rate is replaced only after a question, which comes once", async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  const box = page.getByLabel(`Rate of ${CARD} for 1,000`);
  const question = page.getByRole('alertdialog');
  const stored = sandbox.use(sampleAgencyRates).rows.find(({ productId }) => productId === 'product-4');
  await expect(box).toHaveValue('780');
  await passTime(page);
  // Changes the stored row without a request from the page. The box still shows 780, and the clash
  // only comes to light when 790 is saved.
  Object.assign(stored?.rates ?? {}, { 1000: { rate: 800 } });
  await box.fill('790');
  await box.press('Tab');
  await expect(question).toContainText('Somebody has set this to ₹800.00 since you saw it.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  // Cancel gives up the 790 and brings the colleague's value into the box, where it counts as seen
  // from then on.
  await expect(box).toHaveValue('800');

  // What stands there now has been seen, and the own rate before is nobody else's, though no load has brought it yet.
  const letGo = await holdBack(page, '**/cost-table/agency-rates');
  // The held pattern has no wildcard at its end, so the load of the whole grid waits while saves
  // to `/agency-rates/cell` go through.
  await box.fill('810');
  await box.press('Tab');
  await expect.poll(() => stored?.rates[1000]).toMatchObject({ rate: 810 });
  await expect(box).toBeEditable();
  // A minute passes on the page's clock with the old grid still loaded. The 810 must still be
  // known as the user's own, or 820 would raise the question.
  await page.clock.fastForward('01:00');
  await box.fill('820');
  await box.press('Tab');
  letGo();
  await expect.poll(() => stored?.rates[1000]).toMatchObject({ rate: 820 });
  await expect(question).toBeHidden();
});

test('products and quantities come and go, and a changed cost asks for a new rate', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.route('**/cost-table/agency-rates', (route) => route.fulfill({ status: 503, json: {} }), { times: 1 });
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  await expect(page.getByText("Couldn't load the agency rates.")).toBeVisible();
  // A failed load must not pass for an empty table, which would invite people to add everything
  // again.
  await expect(page.getByText('No products added yet')).toHaveCount(0);
  await page.getByRole('button', { name: 'Try again' }).click();

  const rate = page.getByLabel(`Rate of ${STICKER} for 5,000`);
  await expect(rate).toHaveValue('2040');
  await page.getByRole('button', { name: 'Cost changed — update' }).click();
  // The margin is applied to the present cost: 2160 is 1800 + 20%, just as 1980 in the first test
  // is 1800 + 10%. Until the button is pressed, the old 2040 stands.
  await expect(rate).toHaveValue('2160');
  await expect(page.getByRole('button', { name: 'Cost changed — update' })).toHaveCount(0);

  const message = page.getByRole('alertdialog');
  const quantity = page.getByPlaceholder('Quantity…');
  await quantity.press('Enter');
  await expect(message).toContainText('Enter a valid quantity');
  await message.getByRole('button').click();
  await quantity.pressSequentially('2,000');
  await quantity.press('Enter');
  await expect(page.getByRole('columnheader', { name: '2,000' })).toBeVisible();
  await expect(quantity).toHaveValue('');

  const code = page.getByPlaceholder('Product code (SKU)…');
  // The code is trimmed and put in capitals for the lookup, as the message shows, while the box
  // keeps what was typed.
  await code.fill(' nothing ');
  await code.press('Enter');
  await expect(message).toContainText('There is no product with the code NOTHING.');
  await message.getByRole('button').click();
  await expect(code).toHaveValue(' nothing ');

  // The second round finds nothing left to add and has to say so. `message` is first the question
  // and then the report, since both are alert dialogs.
  for (const text of ['Added 6 product(s).', 'Every product with a cost is already in the table.']) {
    await page.getByRole('button', { name: 'Add all products with cost' }).click();
    await message.getByRole('button', { name: 'Add all' }).click();
    await expect(message).toContainText(text);
    await message.getByRole('button').click();
  }

  // Columns stand in order of quantity, so the first is 1,000 although 2,000 was added last.
  await page.getByRole('button', { name: 'Delete this column' }).first().click();
  await message.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('columnheader', { name: '1,000' })).toHaveCount(0);
  await page.route('**/agency-rates/products/*', loseAnswer);
  await page.getByRole('row', { name: CARD }).getByRole('button', { name: 'Remove this product row' }).click();
  await message.getByRole('button', { name: 'Remove' }).click();
  await expect(page.getByRole('row', { name: CARD })).toHaveCount(0);
  await expect(page.getByText("Can't reach the server")).toHaveCount(0);
  expect(sandbox.use(sampleAgencyRates).columns.map((column) => column.quantity)).toEqual([2000, 5000]);

  // On phones the rows are cards, without the headings.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.getByRole('button', { name: 'Delete this column' }).first().click();
  await message.getByRole('button', { name: 'Remove' }).click();
  // There is one button for each quantity, not for each card: of those for 2,000 and 5,000, one is
  // left.
  await expect(page.getByRole('button', { name: 'Delete this column' })).toHaveCount(1);
});

test('a product that was added before the grid had loaded is in it', async ({ page, signIn }) => {
  await signIn('accounts');
  // The first load never ends; it would not know the new row either.
  await page.route('**/cost-table/agency-rates', () => {}, { times: 1 });
  // The empty handler neither answers nor passes the request on, and `times: 1` lets the load that
  // follows the adding through. A page that waited for the first load would never show the row.
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  await page.getByPlaceholder('Product code (SKU)…').fill('SAMPLE-KIT');
  await page.getByPlaceholder('Product code (SKU)…').press('Enter');
  await expect(page.getByRole('row', { name: 'SAMPLE-KIT' })).toBeVisible();
});

test('a large grid opens with the rows in sight, and has the others when they are reached', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  const [product] = sandbox.use(sampleProducts);
  const rates = sandbox.use(sampleAgencyRates);
  // Products and rows are stored before the page opens, so they come with its first load. Each row
  // finds its product by `productId` and starts without rates.
  for (let index = 0; product && index < 150; index++) {
    sandbox.use(sampleProducts).push({ ...product, id: `many-${index}`, sku: `MANY-${index}` });
    rates.rows.push({ id: `row-${index}`, productId: `many-${index}`, rates: {} });
  }
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Agency Rates' }).click();
  await expect(page.getByRole('row')).toHaveCount(154);
  // All rows are there, but not all their boxes: with two quantities, 150 products alone would
  // need 300 rate boxes.
  expect(await page.getByPlaceholder('Rate').count()).toBeLessThan(100);

  await page.getByText('MANY-149').scrollIntoViewIfNeeded();
  await page.getByLabel('Margin of MANY-149 for 1,000').fill('20');
  await page.getByLabel('Margin of MANY-149 for 1,000').press('Enter');
  // The copied product costs 420 for 1,000, and 420 + 20% = 504.
  await expect(page.getByLabel('Rate of MANY-149 for 1,000')).toHaveValue('504');
});

test('the margin checker judges exactly what is in its boxes', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Margin Checker' }).click();
  const check = page.getByRole('button', { name: 'Check Margin & Approval' });
  const result = page.getByRole('region', { name: 'Result' });
  await page.getByLabel('Product', { exact: true }).selectOption({ label: `${STICKER} — Prescription Sticker` });
  await page.getByLabel('Order Quantity').fill('01000');
  await expect(check).toBeDisabled();
  await page.getByLabel('Sale Price / Unit (₹)').fill('1,200');
  await page.getByLabel('Sale Price / Unit (₹)').press('ArrowUp');
  // The comma is read as a thousands separator, and the arrow key adds 0.01.
  await expect(page.getByLabel('Sale Price / Unit (₹)')).toHaveValue('1200.01');

  // The cost is 0.42 a unit, and here the margin is a share of the price, not of the cost as in
  // the grid. 0.40 loses 0.02, which is -5.0% and ₹-20.00 on 1000. 0.51 earns 0.09, or 17.6%,
  // between the limits of 15 and 20. 0.84 earns 0.42, or 50%: ₹420.00 in all, with a tenth of it
  // as commission.
  for (const [price, texts] of [
    ['0.40', ['Disapproved', '₹-0.02', '-5.0%', 'Total Margin (Qty × 01000)', '₹-20.00']],
    ['0.51', ['Low Margin', '17.6%', 'Min approval: 15% · Warning below: 20%']],
    ['0.84', ['Approved', '50.0%', '₹420.00', 'Agent Commission (10% of margin)', '₹42.00']],
  ] as const) {
    await page.getByLabel('Sale Price / Unit (₹)').fill(price);
    // A changed price takes the old verdict away at once, so it never stands beside a price it was
    // not made for.
    await expect(result).toHaveCount(0);
    await check.click();
    for (const text of texts) await expect(result).toContainText(text);
  }

  // An answer that comes after the quantity was changed is about something else.
  const answer = await holdBack(page, '**/check-margin');
  await page.getByLabel('Sale Price / Unit (₹)').fill('0.9');
  await check.click();
  await page.getByLabel('Order Quantity').fill('100');
  answer();
  await expect(check).toBeEnabled();
  await expect(result).toHaveCount(0);

  await check.click();
  await expect(result).toContainText('No Cost Data');
  await expect(result).toContainText(`${STICKER} has no cost slab for a quantity of 100.`);

  await page.getByLabel('Order Quantity').fill('0');
  await check.click();
  await expect(page.getByRole('alertdialog')).toContainText('The quantity must be at least 1.');
});

test('settings are saved over what was read, and a reload leaves what is being typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  Object.assign(sandbox.use(sampleSettings), { minApprovalMarginPct: 12, roundTo: 5 });
  await page.route('**/cost-table/settings', (route) => route.abort(), { times: 1 });
  await page.goto('/cost-table');
  await page.getByRole('tab', { name: 'Settings' }).click();
  const save = page.getByRole('button', { name: 'Save Settings' });
  const warning = page.getByLabel('Warning Margin %');
  const commission = page.getByLabel('Agent Commission %');
  // Saving is barred because the settings have not been read, not because of the 120: after the
  // refresh the same 120 can be sent and is refused with a message.
  await warning.fill('120');
  await expect(save).toBeDisabled();

  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByLabel('Minimum Approval Margin %')).toHaveValue('12');
  await expect(warning).toHaveValue('120');
  await save.click();
  await expect(page.getByRole('alertdialog')).toContainText('Every percentage must be between 0 and 100.');
  await page.getByRole('alertdialog').getByRole('button').click();

  await warning.fill('22.5');
  await commission.fill('');
  // Somebody else has changed it since it was read.
  sandbox.use(sampleSettings).minApprovalMarginPct = 14;
  // The page still shows 12 for the minimum. The save may carry over only what was typed, so the
  // colleague's 14 and the `roundTo` of 5 remain, and the emptied commission becomes 0.
  await save.click();
  await expect(page.getByText('Saved!')).toBeVisible();
  // Label and value are separate elements with no space between their texts, hence "below22.5%".
  await expect(page.getByRole('region', { name: 'Current Active Settings' })).toContainText('Warn below22.5%');
  expect(sandbox.use(sampleSettings)).toEqual({
    minApprovalMarginPct: 14,
    warningMarginPct: 22.5,
    agentCommissionPct: 0,
    roundTo: 5,
  });

  // Once saved, the boxes follow the stored settings again.
  sandbox.use(sampleSettings).warningMarginPct = 30;
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(warning).toHaveValue('30');
});
