/*
 * Edits rates on the Rates and Clubbing tabs and follows them into the stored records. Two tests
 * compare a whole record with the sample plus the intended changes, so a key lost or overwritten
 * on saving shows up as a difference. Others make loading fail, hold a save or leave the tab, to
 * see that unread data cannot be saved over and typed data is kept. One more settles which tabs a
 * sales agent gets.
 */
import { sampleClubbingRates, sampleMasterRates } from '#sandbox/catalog/master-rates.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test('rates are edited and saved whole, with the keys that the screen does not know', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('inhouse');
  await page.goto('/rate-calculator');
  await page.getByRole('tab', { name: '⚙ Rates' }).click();

  await page.getByLabel('Default Multiplier (×)').fill('1.99');
  await page.getByLabel('Default Multiplier (×)').press('ArrowUp');
  await expect(page.getByText('cost ₹6,100 × 2 = ₹12200')).toBeVisible();
  // An emptied rate is stored as 0, as the plate entry in the expected record shows.
  await page.getByLabel('Plate Rate (₹/plate)').fill('');

  await page.getByRole('button', { name: '📄 Paper' }).click();
  await page.getByLabel('Parent').selectOption('1925');
  await page.getByLabel('Type key').fill(' art 150 ');
  await page.getByRole('button', { name: '+ Add Paper Type' }).click();
  await expect(page.getByLabel('Type key')).toHaveValue(' art 150 ');
  await page.getByLabel('₹/ream').fill('3200');
  // A row that is typed but not added would be missing from the save, so saving stops at a dialog.
  // Closing it moves the focus to the type key, from where Enter adds the row: parent 1925 and '
  // art 150 ' become the key 1925-art150.
  await page.getByRole('button', { name: 'Save All Rates' }).click();
  await page.getByRole('alertdialog', { name: "this rate isn't in its list" }).getByRole('button').click();
  await expect(page.getByLabel('Type key')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Rate of 19×25" art150')).toHaveValue('3200');

  // A GSM is a number, though the rows read "60 GSM".
  await page.getByRole('button', { name: '🖊️ Stationery & Gifts' }).click();
  const bills = page.getByRole('region', { name: '4x6' });
  await bills.getByPlaceholder('gsm').fill('90 GSM');
  await bills.getByPlaceholder('₹/book').fill('30');
  await bills.getByRole('button', { name: '+ Add' }).click();

  // Somebody else has changed another rate since.
  sandbox.use(sampleMasterRates).punch = 2;
  // The page read its rates before punch became 2, so saving must not put the old value back. This
  // first save fails at the route, and the second click has to store the same edits without any
  // retyping.
  await page.route('**/rate-calculator/rates', (route) => route.fulfill({ status: 500, body: '' }), { times: 1 });
  await page.getByRole('button', { name: 'Save All Rates' }).click();
  await expect(page.getByText('Error: Save failed (HTTP 500). Try again.')).toBeVisible();

  // Saving rates makes the page ask for the calendar options again. The wait starts before the
  // click, as that request may follow at once.
  const optionsAgain = page.waitForRequest('**/rate-calculator/calendar/options');
  await page.getByRole('button', { name: 'Save All Rates' }).click();
  await expect(page.getByText('Rates saved successfully!')).toBeVisible();
  await optionsAgain;

  const sample = sampleMasterRates();
  expect(sandbox.use(sampleMasterRates)).toEqual({
    ...sample,
    multiplier: 2,
    plate: 0,
    punch: 2,
    paper: { ...sample.paper, '1925-art150': 3200 },
    dotMatrixBill: {
      ...sample.dotMatrixBill,
      sizeRates: { ...sample.dotMatrixBill?.sizeRates, '4x6': { 60: 21, 70: 24, 80: 27, 90: 30 } },
    },
  });

  await page.reload();
  await page.getByRole('tab', { name: '⚙ Rates' }).click();
  await expect(page.getByLabel('Default Multiplier (×)')).toHaveValue('2');
});

test('rates that could not be loaded can only be asked for again', async ({ page, signIn }) => {
  await signIn('accounts');
  // Put in place before the page opens, so that it catches the first load. Without loaded rates
  // there is no Save button, and so no way to write over the stored ones.
  await page.route('**/rate-calculator/rates', (route) => route.fulfill({ status: 401, body: '{}' }), { times: 1 });
  await page.goto('/rate-calculator');
  await page.getByRole('tab', { name: '⚙ Rates' }).click();
  await expect(page.getByText('Failed to load rates: 401')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save All Rates' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Retry' }).click();
  await expect(page.getByLabel('Plate Rate (₹/plate)')).toHaveValue('350');
});

test('who only quotes sees no rates', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  const tabs = page.getByRole('tablist', { name: 'Rate calculator' }).getByRole('tab');
  // An array fixes both the number and the order of the tabs, so this also shows that Rates and
  // Clubbing are absent.
  await expect(tabs).toHaveText(['↺ Reverse', '📅 Calendar', '📋 History']);
});

test('a clubbing card that was not read is not saved over; once read it is edited and saved', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  await page.route('**/rate-calculator/clubbing-rates', (route) => route.abort(), { times: 1 });
  await page.getByRole('tab', { name: '🤝 Clubbing' }).click();
  await expect(page.getByText('Could not load the clubbing rates')).toBeVisible();
  const save = page.getByRole('button', { name: 'Save Clubbing Rates' });
  await expect(save).toBeDisabled();
  await expect(page.getByLabel('Vendor / Firm Name')).toBeDisabled();

  await page.getByRole('button', { name: 'Retry' }).click();
  await page.getByLabel('Vendor / Firm Name').fill('Harrier Prints');
  await page.getByText('DL', { exact: true }).click();
  const doubleSide = page.getByRole('region', { name: 'DL, Double Side' });
  // The larger quantity goes in first, yet the list must come out in ascending order, and the
  // 2,499 typed here ends up as 2,000 both on the screen and in the record.
  for (const [quantity, rate] of [
    ['10000', '1.1'],
    ['2499', '1.9'],
  ] as const) {
    await doubleSide.getByLabel('Quantity').fill(quantity);
    await doubleSide.getByLabel('Rate per piece').fill(rate);
    await doubleSide.getByRole('button', { name: '+ Add' }).click();
  }
  await expect(doubleSide.getByText('Qty')).toHaveText(['Qty 2,000', 'Qty 10,000']);
  await save.click();
  await expect(page.getByText('Clubbing rates saved!')).toBeVisible();

  const sample = sampleClubbingRates();
  expect(sandbox.use(sampleClubbingRates)).toEqual({
    vendorName: 'Harrier Prints',
    rates: { ...sample.rates, DL: { double: { 2000: 1.9, 10000: 1.1 } } },
  });
});

test('a card that is read while it is saved comes back as it was saved', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  const clubbing = page.getByRole('tab', { name: '🤝 Clubbing' });
  await clubbing.click();
  const name = page.getByLabel('Vendor / Firm Name');
  await name.fill('Harrier Prints');
  const save = page.getByRole('button', { name: 'Save Clubbing Rates' });
  // Set after the card has loaded, so the request it catches is the save. Returning to the tab
  // then shows the card with that save still under way.
  const release = await holdBack(page, '**/rate-calculator/clubbing-rates');
  await save.click();
  await page.getByRole('tab', { name: '📋 History' }).click();
  await clubbing.click();
  await expect(name).toHaveValue('Harrier Prints');
  // What is typed now is in no save: it comes in afterwards, and isn't saved yet.
  await name.click({ position: { x: 200, y: 10 } });
  // Keys are typed one by one at the end of the name, where fill would replace it all. The field
  // keeps showing the saved name until the release, and only then takes them in.
  await name.pressSequentially(' & Sons');
  await expect(name).toHaveValue('Harrier Prints');
  release();
  await expect(save).toBeEnabled();
  await expect(name).toHaveValue('Harrier Prints & Sons');
});

test('rates that are typed outlast a look at another tab, and leave the page only when asked', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/rate-calculator');
  const clubbing = page.getByRole('tab', { name: '🤝 Clubbing' });
  await clubbing.click();
  const name = page.getByLabel('Vendor / Firm Name');
  await name.fill('Harrier Prints');
  await page.getByRole('tab', { name: '📋 History' }).click();
  await clubbing.click();
  // Returning to the tab may read the card again. Without this wait the check could pass before
  // the answer had a chance to replace the typed name.
  await page.waitForLoadState('networkidle');
  await expect(name).toHaveValue('Harrier Prints');

  await page.getByRole('link', { name: 'Orders', exact: true }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await expect(name).toHaveValue('Harrier Prints');
});
