/*
 * Checks that the courier calculator shows rates for exactly what its form says, from the first
 * entry to the history. fillIn brings the form to the same state in each test, and the tests then
 * change one thing at a time. Where the order of answers matters, holdBack keeps one away until
 * the test lets it go.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Without exact, getByLabel matches parts of labels, so a short one such as 'Product' could hit
 * several fields.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true });
const fetchRates = (page: Page) => page.getByRole('button', { name: 'Fetch rates' });

/** A thousand cards from the only address of a platform. */
async function fillIn(page: Page): Promise<void> {
  // Matched by its label; the option's value is 'fship', as the last test reads it.
  await field(page, 'Platform').selectOption('Fship');
  await field(page, 'Delivery pincode').fill('560-001');
  await field(page, 'Product').fill('visiting');
  // Enter takes the product found for 'visiting', which the history later lists as Visiting Card.
  await page.keyboard.press('Enter');
  await field(page, 'Qty').fill('1000');
  // Nobody fills this field in here, so waiting for its value makes sure the form is complete
  // before rates are fetched.
  await expect(field(page, 'Pickup address')).toHaveValue('90112');
}

test('couriers are asked with the weight of the catalogue, or with a better one', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/courier-calculator');
  await expect(page.getByText('Platforms shown in dropdown (admin)')).toBeHidden();
  await fillIn(page);
  await expect(field(page, 'Weight (kg)')).toHaveValue('1.4');
  await field(page, 'Weight (kg)').fill('2');
  await expect(page.getByText('Edited — product database weight is 1.4 kg.')).toBeVisible();
  await fetchRates(page).click();
  await expect(
    page.getByRole('heading', { name: 'Fship · Press Lower Parel (400013) → 560001 · 2 kg · Prepaid' }),
  ).toBeVisible();
  // The last amount is the courier's rate times the factor: 89.00 × 1.25 = 111.25.
  await expect(page.getByRole('row', { name: 'Ekart Surface' })).toContainText('6 days₹89.00×1.25₹111.25');

  await page.getByRole('tab', { name: 'History' }).click();
  const entry = page.getByRole('row').filter({ hasText: 'Visiting Card × 1000' }).first();
  await expect(entry).toContainText('₹111.25 (Ekart Surface)');
  await entry.getByRole('button', { name: 'All rates' }).click();
  await expect(page.getByText('Visiting Card × 1000: 2 kg (edited, product DB 1.4 kg)')).toBeVisible();
  await page.getByRole('tab', { name: 'Calculator' }).click();
  // The rates are still there after a visit to the history, without another press on the button.
  await expect(page.getByRole('row', { name: 'Ekart Surface' })).toBeVisible();
});

test('rates for what has changed meanwhile never show', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/courier-calculator');
  await fillIn(page);
  const letGo = await holdBack(page, '**/calculate');
  // Listening starts before the press, as an answer that came earlier would be missed.
  const late = page.waitForResponse('**/calculate');
  await fetchRates(page).click();
  await expect(page.getByRole('button', { name: 'Fetching rates...' })).toBeDisabled();
  await field(page, 'Qty').fill('2000');
  await fetchRates(page).click();
  // 1000 cards weigh 1.4 kg, so 2000 weigh 2.8 kg. The heading tells the second answer from the
  // held one.
  const shown = page.getByRole('heading', { name: '2.8 kg' });
  await expect(shown).toBeVisible();
  letGo();
  // Only after the late answer has arrived does the check below prove that it was dropped.
  await late;
  // A product line that is still empty changes nothing about the parcel, so the rates stay; a new
  // pincode removes them.
  await page.getByRole('button', { name: 'Add product' }).click();
  await expect(shown).toBeVisible();
  await field(page, 'Delivery pincode').fill('560002');
  await expect(shown).toBeHidden();
});

test('a platform that the admin takes away is no longer chosen', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/courier-calculator');
  await fillIn(page);
  const platform = page.getByRole('checkbox', { name: 'Fship' });
  await page.route('**/platforms', (route) => route.fulfill({ status: 400, json: {} }));
  await platform.click();
  await expect(page.getByRole('alertdialog')).toContainText('Could not save platform settings');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  // The refused change is taken back: the box is ticked again and the platform stays chosen in the
  // form.
  await expect(platform).toBeChecked();
  await expect(field(page, 'Platform')).toHaveValue('fship');

  await page.unroute('**/platforms');
  await platform.click();
  await expect(platform).not.toBeChecked();
  // Taking the platform away also empties the choice, and without a platform there is no pickup
  // address to pick.
  await expect(field(page, 'Platform')).toHaveValue('');
  await expect(field(page, 'Pickup address')).toBeDisabled();
});
