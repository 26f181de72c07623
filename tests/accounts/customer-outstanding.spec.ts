/*
 * Checks the reminder that a customer's row sends for its outstanding amount: a question comes
 * first, then one of several outcomes. The test opens the tab by its link, cancels once, and then
 * presses the amount again in four rounds. Routes refuse the first request and leave the second
 * without an answer, while the last two go past them and succeed. What carries over between rounds
 * is whether the last request got an answer.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=outstanding');
});

test('a customer is reminded of what is due, once asked', async ({ page, loseAnswer }) => {
  const row = page.getByRole('row').filter({ hasText: 'Verma Book Depot' });
  const reminder = row.getByRole('button', { name: '₹5,250.00' });
  await reminder.click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('Send balance reminder to Verma Book Depot for ₹5,250.00?');
  // Cancelling leaves no trace: the first question of the loop still ends in the plain amount.
  await question.getByRole('button', { name: 'Cancel' }).click();

  // Playwright tries the route that was added last first, so the 409 below serves round one and
  // the lost answer round two. Both are used up after one request.
  await page.route('**/balance-reminder', loseAnswer, { times: 1 });
  await page.route('**/balance-reminder', (route) => route.fulfill({ status: 409, json: {} }), { times: 1 });
  // The heading that the question must have, and the outcome after Send. A warning stands in round
  // three alone: the 409 of round one was an answer, the silence of round two wasn't, and the
  // success of round three clears it.
  for (const [asked, outcome] of [
    [/₹5,250.00\?$/, 'Could not send reminder'],
    [/₹5,250.00\?$/, 'The server gave no answer.'],
    [/The server gave no answer to the last one: it may have gone out.$/, 'Balance reminder sent on WhatsApp'],
    [/₹5,250.00\?$/, 'Balance reminder sent on WhatsApp'],
  ] as const) {
    await reminder.click();
    await expect(question.getByRole('heading')).toHaveText(asked);
    await question.getByRole('button', { name: 'Send' }).click();
    await expect(question).toContainText(outcome);
    await question.getByRole('button', { name: 'OK' }).click();
    // Nothing but the page's own memory can tell.
    await page.getByRole('tab', { name: 'Dispatch Approval' }).click();
    await page.getByRole('tab', { name: 'Customer Outstanding' }).click();
  }
});

test('the courier of an order is written down, and a refusal keeps what was typed', async ({ page }) => {
  await page.getByRole('searchbox', { name: 'Search customers' }).fill('QV-2105');
  await page.getByRole('button', { name: 'View courier / COD details' }).click();
  await page.getByRole('button', { name: 'Mark as COD' }).click();
  const dialog = page.getByRole('dialog', { name: 'Mark as COD' });
  await expect(dialog.getByLabel('Courier Platform')).toHaveValue('BIGSHIP');
  await dialog.getByLabel('Courier Platform').selectOption('DTDC');
  await dialog.getByLabel('AWB Number').fill('D-4471');

  await page.route('**/cod-booking', (route) => route.fulfill({ status: 400, json: { message: 'No such AWB' } }), {
    times: 1,
  });
  const save = dialog.getByRole('button', { name: 'Save COD Booking' });
  await save.click();
  await expect(page.getByRole('alertdialog')).toContainText('No such AWB');
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(dialog.getByLabel('AWB Number')).toHaveValue('D-4471');

  const sent = page.waitForRequest('**/cod-booking');
  await save.click();
  expect((await sent).postDataJSON()).toEqual({ courierPlatform: 'DTDC', awbNumber: 'D-4471' });
  await expect(dialog).toBeHidden();
  await expect(page.getByRole('row').filter({ hasText: 'AWB: D-4471' })).toContainText('DTDC');
  await expect(page.getByText('1 COD booked')).toBeVisible();
});
