/*
 * Follows estimates from an empty form to an order, and through the ways in which saving or
 * loading can go wrong. The first test covers how typed values are tidied, checked and stored; the
 * others cover a lost answer, a slow load, unsaved text and a change made elsewhere. The page
 * works on the sandbox's estimates, which the tests also read or alter directly to compare them
 * with what the form did.
 */
import type { Page } from '@playwright/test';
import { sampleEstimates } from '#sandbox/billing/estimates.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Takes the page, so that each call finds the field of the form that is open now, even after
 * another form has replaced the first.
 */
const party = (page: Page) => page.getByRole('combobox', { name: 'Party Name' });

test('a sales agent writes an estimate, and turns it into an order', async ({ page, signIn, sandbox }) => {
  await signIn('sales-agent');
  await page.goto('/billing');
  await expect(page.getByText('3 estimates')).toBeVisible();
  // A list of texts also fixes the number of tabs, so a second one would fail.
  await expect(page.getByRole('tab')).toHaveText(['Estimates']);
  await page.getByRole('button', { name: 'Create Estimate' }).click();

  // Typed key by key to bring up the suggestions; the phone number then singles out one customer.
  await party(page).pressSequentially('lotus');
  await page.getByRole('listbox').getByText('9867054321').click();
  await expect(page.getByLabel('City')).toHaveValue('Pune');
  // Another name is another party, though the rest of the old one stays.
  await party(page).press('End');
  // This turns the chosen name into "LOTUS DENTAL CARE 2". The link to the known customer must go
  // with it, which is why customerId is null in the stored estimate.
  await party(page).pressSequentially(' 2');
  await page.getByLabel('Phone').fill('+91 98765 43210');
  // Emptied first, so that the state can only come from the tax number: its leading 29 stands for
  // Karnataka.
  await page.getByLabel('State').fill('');
  await page.getByLabel('GSTIN').fill('29 abcde1234f1z5');
  await expect(page.getByLabel('State')).toHaveValue('KARNATAKA');

  const save = page.getByRole('button', { name: 'Save Estimate' });
  await save.click();
  await expect(page.getByText('Item 1: select a product and enter quantity and rate')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByPlaceholder('Search product / SKU…').fill('letter');
  await page.getByLabel('Product *').selectOption({ index: 1 });
  await page.getByLabel('Quantity').fill('1000');
  await page.getByLabel('Rate').fill('1.25');
  // 1000 pieces at 1.25 make 1,250.00.
  await expect(page.getByText('Total: ₹1,250.00')).toBeVisible();

  // What the service refuses stays in the form.
  await page.route('**/billing/estimates', (route) =>
    route.request().method() === 'POST'
      ? route.fulfill({ status: 400, json: { message: ['No such city', 'No such state'] } })
      : route.fallback(),
  );
  await save.click();
  // The service answers with a list of messages, which are joined by a comma into one text.
  await expect(page.getByText('No such city, No such state')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  // The same form is sent again without any retyping, so success here proves that the refusal lost
  // nothing.
  await page.unroute('**/billing/estimates');
  await save.click();
  await expect(page.getByText('4 estimates')).toBeVisible();
  // The new estimate stands first in the store. The phone has lost its country code and spaces,
  // the tax number its space and small letters.
  expect(sandbox.use(sampleEstimates)[0]).toMatchObject({
    customerId: null,
    customerName: 'LOTUS DENTAL CARE 2',
    customerPhone: '9876543210',
    customerGstin: '29ABCDE1234F1Z5',
    items: [{ quantity: 1000, unitPrice: 1.25 }],
  });

  const row = page.getByRole('row', { name: 'LOTUS DENTAL CARE 2' });
  const download = page.waitForEvent('download');
  await row.getByRole('button', { name: 'PDF' }).click();
  expect((await download).suggestedFilename()).toBe('Estimate_EST-103.pdf');
  await row.getByRole('button', { name: 'Convert to Order' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByText('Creating an order from estimate EST-103')).toBeVisible();
});

test('a new estimate whose answer got lost is found, and made once', async ({ page, signIn, loseAnswer }) => {
  await signIn('sales-agent');
  await page.goto('/billing');
  await page.getByRole('button', { name: 'Create Estimate' }).click();
  await party(page).fill('Zaika Two');
  await page.getByPlaceholder('Search product / SKU…').fill('letter');
  await page.getByLabel('Product *').selectOption({ index: 1 });
  await page.getByLabel('Quantity').fill('1000');
  await page.getByLabel('Rate').fill('1.25');
  await page.route('**/billing/estimates', loseAnswer);
  await page.getByRole('button', { name: 'Save Estimate' }).click();
  // Three estimates and the new one make four. A second sending would have made five, and no
  // message may suggest that the first one failed.
  await expect(page.getByText('4 estimates')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('an estimate that loads slowly never replaces one that was opened meanwhile', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/billing');
  await page.getByRole('tab', { name: 'Estimates' }).click();
  // The estimate's answer is held, so that the empty form can be opened and filled before it
  // arrives.
  const release = await holdBack(page, '**/billing/estimates/estimate-1');
  await page.getByRole('row', { name: 'EST-101' }).getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('button', { name: 'Create Estimate' }).click();
  await party(page).fill('Zaika');
  release();
  // Without this wait the check could pass before the late answer had a chance to overwrite the
  // name.
  await page.waitForLoadState('networkidle');
  await expect(party(page)).toHaveValue('ZAIKA');

  // What is half written isn't dropped by a single press.
  await page.getByRole('button', { name: 'Back to list' }).click();
  // Three ways out are tried: the list button, a link to another page and Cancel. Each has to ask
  // first, and the text must still be there after the first two.
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await page.getByRole('link', { name: 'Orders', exact: true }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await expect(party(page)).toHaveValue('ZAIKA');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Discard' }).click();

  await page.route('**/billing/estimates/estimate-2', (route) => route.fulfill({ status: 404, json: {} }));
  await page.getByRole('row', { name: 'EST-102' }).getByRole('button', { name: 'Edit' }).click();
  await expect(page.getByText('Could not load estimate')).toBeVisible();
});

test('a saved estimate keeps what was changed elsewhere since it was opened', async ({ page, signIn, sandbox }) => {
  await signIn('accounts');
  await page.goto('/billing');
  await page.getByRole('tab', { name: 'Estimates' }).click();
  await page.getByRole('row', { name: 'EST-102' }).getByRole('button', { name: 'Edit' }).click();
  await page.getByRole('textbox', { name: /^Notes \(printed/ }).fill('Pack flat');
  // This is the stored object itself, not a copy, so the change below reaches the service and the
  // save can be read from it at the end. If the number weren't found, the last check would fail on
  // undefined.
  const stored = sandbox.use(sampleEstimates).find(({ estimateNumber }) => estimateNumber === 'EST-102');
  // The quantity changes only after the form has loaded, so the form still holds the old one.
  const items = (stored?.items ?? []).map((item) => ({ ...item, quantity: 700 }));
  Object.assign(stored ?? {}, { items });
  await page.getByRole('button', { name: 'Save Estimate' }).click();
  // The return to the list marks the end of the save; the store may be compared only then.
  await expect(page.getByRole('button', { name: 'Create Estimate' })).toBeVisible();
  // The note comes from the form and the 700 from elsewhere: sending back every field as it was
  // loaded would lose the latter.
  expect(stored).toMatchObject({ notes: 'Pack flat', items: [{ quantity: 700 }] });
});
