/*
 * Follows the Reverse tab from a typed job to its price and quotation text, for sales agents and
 * admins. Calculate asks the service for a price, then a quotation number is fetched and the
 * history entry written. The tests hold, refuse or replace these answers to see that a late or
 * failed one does not end up beside another job. The locator helpers look their element up at each
 * use, so they stay valid while the page redraws.
 */
import type { Page } from '@playwright/test';
import { sampleMasterRates } from '#sandbox/catalog/master-rates.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * The name matches as a substring, so it would also fit the calendar's '🧮 Calculate Cost'. While a
 * price is on its way the button reads 'Calculating…' and this finds nothing.
 */
const calculate = (page: Page) => page.getByRole('button', { name: '🧮 Calculate' });
const productType = (page: Page) => page.getByLabel('Product Type');
const quotationText = (page: Page) => page.getByLabel('Quotation text');

test('a sales agent types what the customer says and presses Enter', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await page.getByLabel('Customer Name').fill('Lakeview Stationers');

  // A click selects the number, so the next one is typed over it.
  await page.getByLabel('No. of Pads / Books').click();
  await page.keyboard.type('75');
  await expect(page.getByText('75 × 100 pages = 7,500 pieces → 4 cuts → 1,875 sheets of 18×23"')).toBeVisible();

  const sent = page.waitForRequest('**/rate-calculator/reverse');
  await page.keyboard.press('Enter');
  // The quantity has to be sent as the number 75, since the string '75' would not match.
  expect((await sent).postDataJSON()).toMatchObject({ product: 'pads', qty: 75, parent: '1823' });

  await expect(quotationText(page)).toHaveValue(/Customer: Lakeview Stationers\nProduct: pads\nQuantity: 75\n/);
  await expect(page.getByText('Total Quote (incl. margin + GST)')).toBeVisible();
  // Costs are for other eyes.
  await expect(page.getByText('Total Cost (before multiplier)')).toHaveCount(0);
  await expect(page.getByLabel(/^Multiplier/)).toHaveCount(0);

  await page.getByRole('tab', { name: '📋 History' }).click();
  await expect(page.getByText('Customer: Lakeview Stationers').first()).toBeVisible();
  await page.getByRole('tab', { name: '↺ Reverse' }).click();
  // The form survives the change of tab; the finished quotation does not.
  await expect(page.getByLabel('Customer Name')).toHaveValue('Lakeview Stationers');
  await expect(quotationText(page)).toHaveCount(0);
});

test("an admin's preview agrees with the answer, also under a multiplier of their own", async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  await productType(page).selectOption('Pen');
  await page.getByLabel('Pen Number').selectOption('PEN3');
  await page.getByLabel(/^Multiplier/).fill('2.5');
  // The preview is there before Calculate is clicked: 12.00 × 2.5 = 30.00. The answer below has to
  // give the same price per piece.
  await expect(page.getByText('1,000 pens → base ₹12.00/pc × multiplier 2.5 → approx ₹30.00/pc')).toBeVisible();
  await calculate(page).click();
  await expect(page.getByText('Per Piece₹30.00')).toBeVisible();
  await expect(page.getByText('💰 Commission Calculator')).toBeVisible();

  await productType(page).selectOption('Sticker');
  await page.getByLabel(/^Half Cutting/).check();
  // The 2.5 typed for the pen does not carry over. The sticker gets its own multiplier, here 3 on
  // a cost of ₹396, which makes ₹1,188.
  await expect(page.getByText('Auto: cost ₹396.00 → ×3')).toBeVisible();
  await calculate(page).click();
  await expect(page.getByText('Sticker Production')).toBeVisible();
  await expect(page.getByText('Cost ₹396.00 × 3')).toBeVisible();

  // Leaving the product and coming back drops its result.
  await productType(page).selectOption('Calendar');
  await productType(page).selectOption('Sticker');
  await expect(page.getByText('Sticker Production')).toHaveCount(0);
});

test('impossible bags are not sent, and what the service refuses is said', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await productType(page).selectOption('Handle Bag');
  await expect(page.getByLabel('Wall GSM')).toBeDisabled();
  // With a gazzette given, Wall GSM opens and becomes required. Left empty, it is named in the
  // message and keeps Calculate disabled.
  await page.getByLabel('Gazzette (in, 0 = none)').fill('3');
  await page.getByLabel('Wall GSM').fill('');
  await expect(page.getByText(/^Quantity, .* Wall GSM is required when Gazzette is given\.$/)).toBeVisible();
  await expect(calculate(page)).toBeDisabled();

  await page.getByLabel('Wall GSM').fill('70');
  // A length of 45 passes the form's checks and is refused by the service, whose message speaks of
  // a flap of 46 inches. The typed value stays, and the next good price clears the message.
  await page.getByLabel('Length (in)').fill('45');
  await calculate(page).click();
  await expect(page.getByText('A flap of 46 × 17.5 inch does not fit on a print sheet.')).toBeVisible();
  await expect(page.getByLabel('Length (in)')).toHaveValue('45');

  await page.getByLabel('Length (in)').fill('12');
  await calculate(page).click();
  await expect(page.getByText('Wall strips across the roll')).toBeVisible();
  await expect(page.getByText('does not fit')).toHaveCount(0);

  // The other products say it too.
  await productType(page).selectOption('Envelopes');
  await page.getByLabel('Final Size').selectOption('9×12" Catalog');
  await page.getByLabel('Paper Type').selectOption('300 GSM Art');
  await calculate(page).click();
  await expect(page.getByText('There is no rate for 300 GSM Art on 15×20".')).toBeVisible();
});

test('a sticker answer without its production part gives a quotation, and one without a price gives none', async ({
  page,
  signIn,
}) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await page.route('**/rate-calculator/reverse', (route) => route.fulfill({ json: { total: 2310, perSticker: 2.31 } }));
  await productType(page).selectOption('Sticker');
  await page.getByLabel(/^Die Cutting/).check();
  await calculate(page).click();
  await expect(quotationText(page)).toHaveValue(/Die Cutting: Yes\n[\s\S]*Per Piece: ₹2\.31/);
  // The route added last is tried first, so this one takes over from the one above. An answer
  // without a total counts as a failure, and the earlier quotation text goes too.
  await page.route('**/rate-calculator/reverse', (route) => route.fulfill({ json: {} }));
  await calculate(page).click();
  await expect(page.getByText('Calculation failed.')).toBeVisible();
  await expect(quotationText(page)).toHaveCount(0);
});

test('a price keeps its own quotation, however late either arrives', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  const releaseNumber = await holdBack(page, '**/rate-calculator/next-quotation-number');
  await calculate(page).click();
  await expect(page.getByText('📊 Quote Breakdown')).toBeVisible();

  // The second price comes after the person has looked at another tab.
  const releasePrice = await holdBack(page, '**/rate-calculator/reverse');
  // Two jobs are now under way: the first has its price and waits for its number, the second is
  // about to wait for its price. Once priced, the second must get its own text while the first is
  // still held.
  await page.getByLabel('No. of Pads / Books').fill('80');
  await calculate(page).click();
  await page.getByRole('tab', { name: '📋 History' }).click();
  await page.getByRole('tab', { name: '↺ Reverse' }).click();
  await expect(page.getByRole('button', { name: 'Calculating…' })).toBeDisabled();
  releasePrice();
  await expect(quotationText(page)).toHaveValue(/Quantity: 80\n/);

  const lateEntry = page.waitForResponse('**/rate-calculator/history');
  // The first job's quotation can be finished only now. Waiting for a history answer gives it time
  // to take effect before the text is checked to be still the one for 80.
  releaseNumber();
  await lateEntry;
  await expect(quotationText(page)).toHaveValue(/Quantity: 80\n/);
});

test('what was asked for one job never passes for that of another', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  await productType(page).selectOption('Envelopes');
  await page.getByLabel('Final Size').selectOption('9×12" Catalog');
  await page.getByLabel('Paper Type').selectOption('300 GSM Art');
  const releaseRefusal = await holdBack(page, '**/rate-calculator/reverse');
  await calculate(page).click();
  await productType(page).selectOption('Pen');
  releaseRefusal();
  // The button gets its name back once the held request has ended, so the missing refusal is
  // checked after it arrived, not before.
  await expect(calculate(page)).toBeEnabled();
  await expect(page.getByText('There is no rate for')).toHaveCount(0);

  await calculate(page).click();
  await expect(quotationText(page)).toHaveValue(/Product: pen/);
  const earlier = page.getByText('An earlier quote: the form has changed since.');
  await expect(earlier).toHaveCount(0);
  // The text names the customer.
  await page.getByLabel('Customer Name').fill('Heron Tiles');
  // A changed customer name is enough to make the quotation an earlier one. Its text stays as
  // quoted until Calculate replaces it and clears the note.
  await expect(earlier).toBeVisible();
  await expect(quotationText(page)).toHaveValue(/Product: pen/);
  await calculate(page).click();
  await expect(quotationText(page)).toHaveValue(/Customer: Heron Tiles/);
  await expect(earlier).toHaveCount(0);
});

test('a quote fits on the screen beside its form, and a tab opens at its top', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  await productType(page).selectOption('Pen');
  await calculate(page).click();
  await expect(quotationText(page)).toBeVisible();
  // scrollHeight is at least the height of the window, so a difference of 0 means the page needs
  // no scrolling.
  expect(await page.evaluate(() => document.documentElement.scrollHeight - window.innerHeight)).toBe(0);

  // In a low window every tab is longer than the screen.
  await page.setViewportSize({ width: 1280, height: 400 });
  await page.getByRole('tab', { name: '⚙ Rates' }).click();
  await page.getByRole('button', { name: '📁 Files & Bags' }).click();
  // Scrolls the window down first; otherwise scrollY could be 0 at the end whatever the change of
  // tab did.
  await page.getByLabel('Handle (₹/bag)').scrollIntoViewIfNeeded();
  await page.getByRole('tab', { name: '↺ Reverse' }).click();
  await expect(productType(page)).toBeVisible();
  expect(await page.evaluate(() => window.scrollY)).toBe(0);
});

test('a paper without a rate stays on the screen while it is what is sent', async ({ page, signIn, sandbox }) => {
  // Set before the page loads, so map100 has no rate from the start. It is listed all the same
  // because it is the paper chosen; the other option is the one with a rate.
  sandbox.use(sampleMasterRates).paper = { '1823-art130': 2350 };
  await signIn('admin');
  await page.goto('/rate-calculator');
  const paper = page.getByLabel('Paper Type');
  await expect(paper.getByRole('option')).toHaveText(['100 GSM Maplitho', '130 GSM Art']);
  await expect(paper).toHaveValue('map100');
});
