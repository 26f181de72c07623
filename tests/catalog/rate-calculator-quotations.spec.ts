/*
 * Takes a price from the Reverse or Calendar tab to a numbered quotation and its history entry.
 * The tests work the page as a signed-in role, then check what it shows or the sandbox's sample
 * data, which the service works from. To set the order in which answers arrive, requests are held
 * back, refused or aborted, and such a hold or route has to be in place before the click that
 * sends the request.
 */
import { sampleMasterRates } from '#sandbox/catalog/master-rates.ts';
import { sampleQuotationHistory } from '#sandbox/catalog/rate-history.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

// Two tests read the clipboard back with readText, which needs this permission to go through
// without a prompt.
test.use({ permissions: ['clipboard-read', 'clipboard-write'] });

const NEXT_NUMBER = '**/rate-calculator/next-quotation-number';
/**
 * The trailing ** also matches what follows the name, so one pattern catches loading the history,
 * saving to it and deleting from it.
 */
const HISTORY = '**/rate-calculator/history**';
const CALENDAR = '**/rate-calculator/calendar';

test('a priced job is a quotation at once, ready to paste and in the history', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await page.getByLabel('Customer Name').fill('Heron Tiles');
  await page.getByRole('button', { name: '🧮 Calculate' }).click();
  await page.getByRole('button', { name: 'Copy', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Copied' })).toBeVisible();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/^Quotation No: QT-1049\n/);
  expect(copied).toContain('\nCustomer: Heron Tiles\nProduct: pads\nQuantity: 50\n');
  await expect(page.getByText('Total Cost (before multiplier)')).toHaveCount(0);

  await page.getByRole('tab', { name: '📋 History' }).click();
  const newest = page.getByRole('article').first();
  await expect(newest).toContainText('QT-1049');
  await expect(newest).not.toContainText('Cost:');
});

test('a late quotation never stands beside another job, and the history has both', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  // Only the number is held. The price still comes, so the pads job waits without a quotation
  // while the calendar job overtakes it.
  const releasePadsNumber = await holdBack(page, NEXT_NUMBER);
  await page.getByRole('button', { name: '🧮 Calculate' }).click();
  await expect(page.getByText('Quote Breakdown')).toBeVisible();

  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  await page.getByRole('button', { name: '🧮 Calculate Cost' }).click();
  await page.getByRole('button', { name: '🧾 Use in Quotation' }).click();
  const text = page.getByLabel('Quotation text');
  await expect(text).toHaveValue(/Product: Calendar/);

  releasePadsNumber();
  const newest = () => sandbox.use(sampleQuotationHistory)[0];
  // The history runs newest first, and the pads entry, saved last, lands at index 0. Polling waits
  // for that save; checking the text any earlier would prove nothing, because the late quotation
  // could not yet have replaced it.
  await expect.poll(() => newest()?.product).toBe('pads');
  await expect(text).toHaveValue(/Product: Calendar/);
  expect(sandbox.use(sampleQuotationHistory)[1]).toMatchObject({
    calcType: 'calendar',
    product: 'Calendar',
    qty: 1000,
    inputParams: { calendarSize: '11x17', paper: 'map90', calendarPages: '6', calendarTinning: 'top' },
  });
});

test('a calendar price belongs to what the form says, and is one quotation', async ({ page, signIn, loseAnswer }) => {
  await signIn('inhouse');
  await page.goto('/rate-calculator');
  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  const calculate = page.getByRole('button', { name: '🧮 Calculate Cost' });

  await page.getByLabel('Quantity').fill('2.5');
  await calculate.click();
  await expect(page.getByRole('alert')).toHaveText('⚠ Enter a whole-number quantity greater than 0.');

  await page.getByLabel('Quantity').fill('1000');
  const refusal = { status: 400, json: { message: ['paper has no rate', 'pages is not known'] } };
  // Both messages of the list are shown, joined by a comma. The route serves a single request, so
  // the next price comes from the service.
  await page.route(CALENDAR, (route) => route.fulfill(refusal), { times: 1 });
  await calculate.click();
  await expect(page.getByRole('alert')).toHaveText('⚠ paper has no rate, pages is not known');

  const releaseOldPrice = await holdBack(page, CALENDAR);
  await calculate.click();
  // The price for 1,000 is still held when 2,000 is asked for. The new cost is 6,000 × ₹2.96 =
  // ₹17,760 for paper and ₹14,900 for the rest, together ₹32,660, and 1.8 times that is the
  // ₹58,788 expected below.
  await page.getByLabel('Quantity').fill('2000');
  await calculate.click();
  // 6,000 sheets at ₹2.96, 3 plate sets, 3 slabs of 2,000 sheets and the tinning, sold at 1.8 times their cost.
  await expect(page.getByText('Quote (×1.8, incl. margin + GST)₹58,788.00')).toBeVisible();
  // The wait is registered before the release, or the old answer could pass unnoticed. That answer
  // must not bring back the price for 1,000: the quotation below still has to total ₹58,788.
  const oldAnswer = page.waitForResponse(CALENDAR);
  releaseOldPrice();
  await oldAnswer;

  await page.getByLabel('Customer Name').fill('Heron Tiles');
  await page.route(HISTORY, (route) => route.fulfill({ status: 500, body: '' }), { times: 1 });
  const use = page.getByRole('button', { name: '🧾 Use in Quotation' });
  await use.click();
  await expect(page.getByLabel('Quotation text')).toHaveValue(/Customer: Heron Tiles.*Total Quote: ₹58,788.00/s);

  await page.route(HISTORY, loseAnswer);
  await use.click();
  await expect(page.getByRole('button', { name: '✓ Added to Quotation' })).toBeDisabled();
  await page.getByRole('tab', { name: '📋 History' }).click();
  // An array asks for exactly these elements. A repeated save that took a new number would show as
  // QT-1050, and one stored twice as a second QT-1049.
  await expect(page.getByText(/^QT-10(49|50)$/)).toHaveText(['QT-1049']);
});

test('a calendar price goes with its paper, when that has lost its rate', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  const paper = page.getByRole('combobox', { name: 'Paper Quality / GSM' });
  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  await expect(paper).toHaveValue('map90');
  await page.getByRole('tab', { name: '📋 History' }).click();
  // Coming back to the Calendar tab asks for the options again. With that request held, the old
  // choice of map90 stays in place long enough to be priced.
  const releaseOptions = await holdBack(page, '**/rate-calculator/calendar/options');
  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  await page.getByRole('button', { name: '🧮 Calculate Cost' }).click();
  await expect(page.getByText('📅 Calendar Cost Estimate')).toBeVisible();

  // The whole paper table is replaced before the release, so the held request is answered without
  // map90. The form moves to art130, and the price worked out for map90 has to go.
  sandbox.use(sampleMasterRates).paper = { '1823-art130': 2350 };
  releaseOptions();
  await expect(paper).toHaveValue('art130');
  await expect(page.getByText('📅 Calendar Cost Estimate')).toHaveCount(0);
});

test('a calendar price on its way still comes after a look at another tab', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  const releasePrice = await holdBack(page, CALENDAR);
  await page.getByRole('button', { name: '🧮 Calculate Cost' }).click();
  await page.getByRole('tab', { name: '📋 History' }).click();
  await page.getByRole('tab', { name: '📅 Calendar' }).click();
  await expect(page.getByRole('button', { name: 'Calculating…' })).toBeDisabled();
  releasePrice();
  await expect(page.getByText('📅 Calendar Cost Estimate')).toBeVisible();
});

test('the history says when it could not load, and loses a quote only when the service does', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  await page.route(HISTORY, (route) => route.abort(), { times: 1 });
  await page.getByRole('tab', { name: '📋 History' }).click();
  await expect(page.getByText('Could not load the history.')).toBeVisible();
  // A failed load and an empty history must not look alike.
  await expect(page.getByText('No quotes yet.')).toHaveCount(0);
  await page.getByRole('button', { name: 'Refresh' }).click();

  const calendar = page.getByRole('article').filter({ hasText: 'QT-1047' });
  await calendar.getByText('Copy quotation').click();
  await calendar.getByRole('button', { name: 'Copy Text' }).click();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(copied).toMatch(/Calendar Size: 11×17"\n\nTotal Quote: ₹37,332.00\n\nNotes:\n- Shipping Charges Extra$/);

  const refusal = { status: 403, json: { message: 'Only the owner deletes quotes.' } };
  // The first Delete uses up this refusal and must leave the entry in place with the reason inside
  // it. The second goes to the service.
  await page.route(HISTORY, (route) => route.fulfill(refusal), { times: 1 });
  await calendar.getByRole('button', { name: 'Delete' }).click();
  await expect(calendar.getByRole('alert')).toHaveText('Only the owner deletes quotes.');
  await calendar.getByRole('button', { name: 'Delete' }).click();
  await expect(calendar).toHaveCount(0);
  await expect(page.getByRole('article')).toHaveCount(3);
});
