import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { test as phoneTest } from '../phone.ts';

const row = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });
const message = (page: Page) => page.getByRole('alertdialog');
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('a lead is found, noted and moved on, and the board follows', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  await expect(row(page, 'Aarti Deshpande')).toBeVisible();
  const searches: string[] = [];
  page.on('request', (sent) => sent.url().includes('search=') && searches.push(new URL(sent.url()).search));
  await page.getByRole('searchbox').pressSequentially('suresh');
  await expect(row(page, 'Aarti Deshpande')).toBeHidden();
  expect(searches).toEqual(['?search=suresh']);

  await row(page, 'Suresh Pillai').getByText('9700010005').click();
  const drawer = page.getByRole('dialog', { name: 'Suresh Pillai' });
  await expect(drawer.getByText('1 of 1')).toBeVisible();
  await expect(drawer.getByRole('button', { name: 'Next lead', exact: true })).toBeDisabled();
  await drawer.getByLabel('Add note').fill('Wants a sample');
  await page.keyboard.press('Enter');
  await expect(drawer.getByRole('listitem').filter({ hasText: 'Wants a sample' })).toContainText('Ritu Sharma');
  await expect(drawer.getByLabel('Add note')).toHaveValue('');
  await drawer.getByLabel('Status of Suresh Pillai').selectOption('Won');
  await expect(drawer.getByText('Status changed from Contacted to Won')).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: 'Kanban' }).click();
  await expect(page.getByRole('region', { name: 'Won' }).getByRole('listitem')).toContainText('Suresh Pillai');
  await expect(page.getByRole('region', { name: 'Contacted' })).toContainText('Empty');
  await page.getByRole('button', { name: 'Last call reply' }).click();
  await expect(page.getByRole('region', { name: 'Callback' })).toContainText('Suresh Pillai');
});

test('what is refused or unsure never looks done, and is not done twice', async ({ page, signIn, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/crm');
  await page.route('**/status', (route) =>
    route.request().method() === 'PATCH'
      ? route.fulfill({ status: 403, json: { message: 'This lead is not yours.' }, headers: ANY_ORIGIN })
      : route.fallback(),
  );
  const status = row(page, 'Aarti Deshpande').getByRole('combobox');
  await status.selectOption('Won');
  await expect(message(page)).toContainText('This lead is not yours.');
  await page.keyboard.press('Enter');
  await expect(status).toHaveValue('NEW');
  // Only the service recycles leads.
  const recycled = row(page, 'Jaya Menon').getByRole('combobox');
  await expect(recycled).toHaveValue('RECYCLED');
  await expect(recycled.locator('option:not([hidden])')).toHaveText([
    'New',
    'Contacted',
    'Interested',
    'Quoted',
    'Won',
    'Lost',
  ]);

  // The call was logged, though no answer came: the sheet shows it instead of asking for it again.
  await page.route('**/call', loseAnswer);
  await row(page, 'Iqbal Ansari').getByRole('button', { name: 'Log' }).click();
  const sheet = page.getByRole('dialog', { name: 'Log call' });
  await sheet.getByLabel('Call notes').fill('Back at six');
  await sheet.getByRole('button', { name: 'Busy' }).dblclick();
  await expect(sheet.getByRole('alert')).toContainText('It may have been saved all the same.');
  await expect(sheet.getByText('The line was busy: Back at six')).toHaveCount(1);
  await expect(sheet.getByLabel('Call notes')).toHaveValue('Back at six');
});

test('leads come from a form and from a file', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  await page.getByRole('button', { name: 'Add Lead' }).click();
  const form = page.getByRole('dialog', { name: 'Add new lead' });
  await form.getByLabel('Name *').fill('Farida again');
  await form.getByLabel('Phone *').fill('9700010006');
  await expect(form.getByRole('alert')).toContainText('Neha Kulkarni has this lead (CONTACTED)');
  await form.getByLabel('Phone *').fill('970001000');
  await expect(form.getByRole('alert')).toBeHidden();
  // What was typed outlives the dialog.
  await form.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Add Lead' }).click();
  await form.getByLabel('Phone *').fill('9700019999');
  await form.getByRole('button', { name: 'Add lead' }).click();
  await expect(row(page, 'Farida again')).toContainText('9700019999');

  await page.getByRole('button', { name: 'Import' }).click();
  const importing = page.getByRole('dialog', { name: 'Import leads from CSV' });
  await importing.getByLabel('Or paste CSV content').fill('name,phone,city\n"Shah, Sons","9876543210",Pune');
  await importing.getByRole('button', { name: 'Reserved leads' }).click();
  const sent = page.waitForRequest('**/bulk-import');
  await importing.getByRole('button', { name: 'Import leads' }).click();
  expect((await sent).postDataJSON()).toEqual({
    rows: [{ name: 'Shah, Sons', phone: '9876543210', city: 'Pune' }],
    list: 'RESERVED',
  });
  await expect(importing.getByRole('status').filter({ hasText: 'Import complete' })).toContainText('Imported: 1');
});

phoneTest(
  'whoever is back from a call says how it went, each lead in a sheet of its own',
  async ({ page, phone, signIn }) => {
    await page.setViewportSize({ width: 390, height: 844 });
    await signIn('sales-agent');
    await page.goto('/crm');
    await page.getByRole('listitem').filter({ hasText: 'Suresh Pillai' }).getByText('9700010005').click();
    await page.getByRole('dialog', { name: 'Suresh Pillai' }).getByRole('button', { name: 'Call' }).click();
    await expect(page.getByText('return here when done to log the call.')).toBeVisible();
    expect(phone.askedFor('makeCall')).toEqual([{ phone: '9700010005' }]);

    // The call ends while something is typed about the next lead.
    await page.getByRole('button', { name: 'Next lead', exact: true }).click();
    const next = page.getByRole('dialog', { name: 'Farida Merchant' });
    await next.getByRole('button', { name: 'Log' }).click();
    const sheet = page.getByRole('dialog', { name: 'Log call' });
    const note = sheet.getByLabel('Call notes');
    await note.fill('Has guests');
    await phone.finishCall({ durationSec: 35 });
    await expect(page.getByText('return here when done to log the call.')).toBeHidden();
    await expect(sheet).toContainText('Farida Merchant');
    await sheet.getByRole('button', { name: 'Busy' }).click();
    await expect(sheet).toContainText('Suresh Pillai');
    await expect(note).toHaveValue('Duration: 35s');
    await sheet.getByRole('button', { name: 'Answered' }).click();
    await expect(sheet).toBeHidden();

    await expect(next.getByText('The line was busy: Has guests')).toBeVisible();
    await next.getByRole('button', { name: 'Previous lead' }).click();
    await expect(page.getByText('Call answered: Duration: 35s')).toBeVisible();
  },
);
