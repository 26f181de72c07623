/*
 * Drives the Parties tab of the billing page: correcting a party's details, showing the statement
 * of the marked party and saving it as PDF or workbook. The tests sign in, get the statement
 * region from openParties and look for headings, forms and buttons inside it. Routes on the page
 * refuse or hold back answers of the service, so a route has to stand before the click that sends
 * its request. Saved workbooks come back through readWorkbook as rows of strings, which is why
 * amounts are compared as text.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { readWorkbook } from './read-workbook.ts';

async function openParties(page: Page) {
  await page.goto('/billing');
  await page.getByRole('tab', { name: 'Parties' }).click();
  return page.getByRole('region', { name: 'Party statement' });
}

test('a party is corrected; a refusal keeps what was typed, and its list follows', async ({ page, signIn }) => {
  await signIn('admin');
  const panel = await openParties(page);
  await page.getByRole('searchbox').fill('9811101501');
  await page.getByRole('button', { name: 'Verma Book Depot' }).click();
  await panel.getByRole('button', { name: 'Edit' }).click();
  const form = panel.getByRole('form', { name: 'Edit party details' });
  await form.getByLabel('Party Name').fill('verma books');
  await form.getByLabel('Phone').fill('+91 98765 43210');
  // State is emptied so that the GSTIN can fill it in: the leading 27 gives MAHARASHTRA. A state
  // typed afterwards stays and brings a warning, which doesn't stop the save further down.
  await form.getByLabel('State').fill('');
  await form.getByLabel('GSTIN').fill('27 abcde1234f1z5');
  await expect(form.getByLabel('State')).toHaveValue('MAHARASHTRA');
  await form.getByLabel('State').fill('goa');
  await expect(form.getByText('GSTIN is registered in Maharashtra, but State is GOA.')).toBeVisible();

  // Because of times: 1 the refusal is used up by the first save, and the second one reaches the
  // service without an unroute.
  await page.route('**/billing/parties/*', (route) => route.fulfill({ status: 409, json: { message: 'Not now' } }), {
    times: 1,
  });
  await form.getByLabel('City').press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText('Not now');
  await page.getByRole('button', { name: 'OK' }).click();

  // The wait has to begin before the click, or a quick request could be gone before anybody
  // listens.
  const sent = page.waitForRequest((request) => request.method() === 'PATCH');
  await form.getByRole('button', { name: 'Save' }).click();
  // What was typed is tidied before it is sent: names in capitals, the phone without +91 and
  // spaces, the GSTIN without its space. Fields that nobody touched, such as the address and the
  // pincode, are sent as well.
  expect((await sent).postDataJSON()).toEqual({
    businessName: 'VERMA BOOKS',
    phone: '9876543210',
    gstNumber: '27ABCDE1234F1Z5',
    billingAddress: '18, Station Road',
    city: 'Bengaluru',
    state: 'GOA',
    pincode: '560001',
  });
  await expect(panel.getByRole('heading', { name: 'VERMA BOOKS' })).toBeVisible();
  await expect(form).toBeHidden();
  // These digits occur in the new phone number but not in the old one, so the search finds the
  // party only if the list has taken over the correction.
  await page.getByRole('searchbox').fill('98765');
  await expect(page.getByRole('row', { name: 'VERMA BOOKS' })).toContainText('₹4,800.00');
});

test('a statement belongs to the party that is marked, also when it comes late or not at all', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  const panel = await openParties(page);
  // The hold must stand before the first party is chosen, so that its statement is still on the
  // way when the second party is marked.
  const letGo = await holdBack(page, '**/billing/parties/*/statement');
  await page.getByRole('button', { name: 'Verma Book Depot' }).click();
  await page.getByRole('button', { name: 'Lotus Dental Care', exact: true }).click();
  await expect(panel.getByRole('heading', { name: 'Lotus Dental Care' })).toBeVisible();
  letGo();
  // Playwright asks the route added last first, so this failure goes ahead of the hold. It serves
  // one request, which leaves Try again to the service.
  await page.route('**/billing/parties/*/statement', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  await page.getByRole('button', { name: 'Singh Motors' }).click();
  // The anchor makes the message the first text of the panel, so no heading of the party shown
  // before may stand above it.
  await expect(panel).toHaveText(/^Couldn't load the statement\./);
  await panel.getByRole('button', { name: 'Try again' }).click();
  await expect(panel.getByRole('heading', { name: 'Singh Motors' })).toBeVisible();
});

test('a statement is saved as PDF and as workbook, also without vouchers', async ({ page, signIn }) => {
  await signIn('admin');
  const panel = await openParties(page);
  const download = async (name: string) => {
    // Waiting and clicking start together, since a download that begins before the wait would be
    // missed.
    const [file] = await Promise.all([page.waitForEvent('download'), panel.getByRole('button', { name }).click()]);
    return file;
  };
  await page.getByRole('button', { name: 'Verma Book Depot' }).click();
  expect((await download('Download Statement PDF')).suggestedFilename()).toBe('Statement_Verma Book Depot.pdf');
  const workbook = await download('Download Excel');
  expect(workbook.suggestedFilename()).toBe('Statement_Verma_Book_Depot.xlsx');
  const rows = await readWorkbook(workbook);
  expect(rows.slice(0, 4)).toEqual([
    ['Party Statement'],
    ['Party', 'Verma Book Depot'],
    ['Phone', '9811101501'],
    ['GSTIN', 'Unregistered'],
  ]);
  // Rows are counted from the end, and slice(1) leaves out the first cell. The balance runs down
  // the last column: 7000 after the sale, and 4800 after receipts of 2200 in all, the last of them
  // 450.
  expect(rows.at(-4)?.slice(1)).toEqual(['Sale', 'QV/26-27/2107', 'Order QV-2107', '7000', '', '7000']);
  // Paid in advance for an order that accounts hasn't approved yet.
  expect(rows.at(-2)?.slice(1)).toEqual(['Receipt', 'UTR400171', 'UPI for QV-2146', '', '450', '4800']);
  expect(rows.at(-1)).toEqual(['', '', '', 'Total', '7000', '2200', '4800']);

  await page.getByRole('button', { name: 'Sharma Sweets', exact: true }).click();
  await expect(panel.getByText('No invoices or receipts yet')).toBeVisible();
  const empty = await readWorkbook(await download('Download Excel'));
  // The column headings and the total are neighbours here, which shows that no voucher row stands
  // between them.
  expect(empty.slice(-2).map((row) => row[3])).toEqual(['Particulars', 'Total']);
});
