/*
 * Drives the vendor statements in a browser as an accounts user and checks what a row says after
 * Mark Paid. The hook signs in before each test; a test then finds its row by sheet or job number
 * and confirms the question that the button opens. The first test pays under a vendor filter,
 * while the other three route the paid requests so that an answer is refused, cut off or lost, and
 * compare the row with what was really paid.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(({ signIn }) => signIn('accounts'));

/**
 * The pattern ends in /paid, so loading the list of statements itself passes by these routes
 * untouched.
 */
const MARKS = /\/accounts\/vendor-statements\/.+\/paid$/;

test('a sheet’s work is paid as far as it is shown, and the rest stays owed', async ({ page }) => {
  await page.goto('/accounts?tab=vendors');
  const tab = page.getByRole('tab', { name: /Vendor Statements/ });
  const sheet = page.getByRole('row', { name: /SHT-\d+-005/ });
  await expect(sheet).toContainText('(2 stages)');
  // Number turns the one-element match into its text first, so ['7'] becomes 7. A label without
  // digits would give null and count as 0.
  const owed = Number((await tab.innerText()).match(/\d+/));

  await page.getByLabel('Vendor', { exact: true }).selectOption('Om Offset');
  await expect(sheet).toContainText('(1 stages)');
  await sheet.getByRole('button', { name: 'Mark Paid' }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText(/^Mark Sheet SHT-\d+-005 \(₹3,600\.00\) as PAID\?/);
  await question.getByRole('button', { name: 'OK' }).click();
  await expect(sheet).toContainText('✅ Paid');

  await page.getByRole('button', { name: 'Clear' }).click();
  // With the filter gone the second stage counts again, so the sheet is unpaid although one piece
  // of work less is owed.
  await expect(sheet).toContainText('⏳ Unpaid');
  await expect(tab).toContainText(String(owed - 1));
});

test('job work that the service refuses to mark stays unpaid', async ({ page }) => {
  await page.route(MARKS, (route) => route.fulfill({ status: 409, json: { message: 'Not received yet.' } }));
  await page.goto('/accounts?tab=vendors');
  const job = page.getByRole('row', { name: /BC-91/ });
  await job.getByRole('button', { name: 'Mark Paid' }).click();
  // The wait starts before the click, or a quick reload could be over before anybody listens.
  const reloaded = page.waitForResponse(/\/accounts\/vendor-statements$/);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await reloaded;
  await expect(job.getByRole('button', { name: 'Mark Paid' })).toBeEnabled();
  await expect(job).toContainText('⏳ Unpaid');
});

test('what was paid before the service got out of reach shows as paid', async ({ page }) => {
  let sent = 0;
  // The counter goes up before it is compared: request 1 passes, request 2 is cut off, and request
  // 3 onwards passes again.
  await page.route(MARKS, (route) => (++sent === 2 ? route.abort() : route.fallback()));
  await page.goto('/accounts?tab=vendors');
  const sheet = page.getByRole('row', { name: /SHT-\d+-005/ });
  await sheet.getByRole('button', { name: 'Mark Paid' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect.poll(() => sent).toBe(2);
  await expect(sheet.getByRole('button', { name: 'Mark Paid' })).toBeEnabled();
  await sheet.getByRole('button', { name: 'Mark Paid' }).click();
  // Only the other stage is still owed.
  await expect(page.getByRole('alertdialog')).toContainText('(₹3,600.00)');
});

test('a sheet whose answers get lost is paid whole, and says so', async ({ page, loseAnswer }) => {
  await page.route(MARKS, loseAnswer);
  await page.goto('/accounts?tab=vendors');
  const sheet = page.getByRole('row', { name: /SHT-\d+-005/ });
  await sheet.getByRole('button', { name: 'Mark Paid' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(sheet).toContainText('✅ Paid');
  await expect(page.getByText("Can't reach the server")).toBeHidden();
});
