/*
 * Covers the monthly expenses in accounts: salaries matched with bank debits, the owner's
 * withdrawals, and what the tab does when a month can't be loaded or isn't fully typed. Two tests
 * set the scene by changing the sandbox's employees or bank lines in place, and then navigate or
 * reload so that the page reads them. Salaries are looked at after openLastMonth, as the tab opens
 * on a month that doesn't show them all.
 */
import type { Page } from '@playwright/test';
import { formatDate, indiaToday } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { lastMonth } from '#sandbox/sample-times.ts';
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=expense_tracker');
});

/** The month whose attendance is known. */
async function openLastMonth(page: Page): Promise<void> {
  // lastMonth gives the year first, the box wants it last: 2024-02 is typed as 02/2024.
  const [year, month] = lastMonth().split('-');
  await page.getByLabel('Month').fill(`${month}/${year}`);
}

test('a salary is what the attendance comes to, and is paid with the bank debit of its amount', async ({
  page,
  sandbox,
}) => {
  // The same pay as Lata Pawar has, so that her debit is offered for both.
  const soreli = sandbox.use(sampleEmployees).find(({ fullName }) => fullName === 'Soreli Varnay');
  Object.assign(soreli ?? {}, { baseSalary: 24_000 });
  await page.goto('/attendance');
  // The options go by the number without its leading zero: from 2024-02, slice(5) leaves 02 and
  // Number makes it 2.
  await page.getByLabel('Month', { exact: true }).selectOption(String(Number(lastMonth().slice(5))));
  await page.getByLabel('Year', { exact: true }).first().fill(lastMonth().slice(0, 4));
  const payable = page.locator('dl > div', { hasText: 'Payable salary' }).locator('dd');
  // innerText reads once and doesn't retry for a better text, so an amount has to be there before
  // it is taken.
  await expect(payable).toHaveText(/₹\d/);
  const pay = await payable.innerText();

  await page.goto('/accounts?tab=expense_tracker');
  await expect(page.getByRole('row', { name: /^Ivander/ })).toBeVisible();
  // Not in the month that the tab opens with, so finding this row below proves that the month has
  // changed.
  await expect(page.getByRole('row', { name: /^Gurpreet Singh/ })).toBeHidden();
  await openLastMonth(page);
  // Both pages have to come to the same pay, compared as the text that the attendance page showed.
  await expect(page.getByRole('row', { name: /^Gurpreet Singh/ })).toContainText(pay);

  const salary = page.getByRole('row', { name: /^Lata Pawar/ });
  await salary.getByRole('button', { name: 'Mark Paid' }).click();
  const dialog = page.getByRole('dialog', { name: 'Match Salary Payment with Bank Statement' });
  await expect(dialog).toContainText(`Lata Pawar · ${lastMonth()} · ₹24,000.00`);
  // A locator looks its element up anew at each use, so this one finds the debit in the second
  // dialog as well.
  const debit = dialog.getByRole('row', { name: /LATA/ }).getByRole('button', { name: 'Match' });
  await debit.click();
  await expect(dialog).toBeHidden();
  await expect(salary).toContainText('Fully paid');

  await page
    .getByRole('row', { name: /^Soreli Varnay \(/ })
    .getByRole('button', { name: 'Mark Paid' })
    .click();
  // The debit is taken by now but still offered, because the pay is the same. Matching it again
  // has to be confirmed, as the first match would be lost.
  await debit.click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('This debit has been matched already (MATCHED_SALARY), which would be lost.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await dialog.getByRole('button', { name: 'Close' }).last().click();
  // Cancelling leaves the first match standing.
  await expect(salary).toContainText('Fully paid');
});

test('the owner’s withdrawal comes and goes, and a refused debit leaves the choice open', async ({ page, sandbox }) => {
  const withdrawals = sandbox
    .use(sampleBusiness)
    .bankLines.filter(({ description }) => description.includes('ATM WDL'));
  // Dated today and without salaryOf, the withdrawals can be offered in the month that the tab
  // opens with, and none is tagged yet, hence the ₹0.00 below.
  for (const line of withdrawals) Object.assign(line, { txnDate: indiaToday(), salaryOf: undefined });
  await page.reload();
  const owner = page.getByRole('row', { name: /^Ivander/ });
  await expect(owner).toContainText('₹0.00');
  await owner.getByRole('button', { name: '+ Tag Withdrawal' }).click();
  const match = page
    .getByRole('dialog')
    .getByRole('row', { name: /ANDHERI/ })
    .getByRole('button', { name: 'Match' });
  // Refuses the first match alone. The second press uses the same button, so the dialog must still
  // be there after the message.
  await page.route('**/mark-paid', (route) => route.fulfill({ status: 409, json: { message: 'Taken.' } }), {
    times: 1,
  });
  await match.click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Could not mark as paid: Taken.');
  await message.getByRole('button', { name: 'OK' }).click();
  await match.click();
  await expect(owner).toContainText('₹10,000.00');

  await page
    .getByRole('row', { name: /ANDHERI/ })
    .getByRole('button', { name: 'Untag' })
    .click();
  await expect(message).toContainText('Untag this bank transaction as a salary payment?');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(owner).toContainText('₹0.00');
});

test('a month that fails to load leaves the last figures, under the name of their month', async ({ page }) => {
  await openLastMonth(page);
  const salary = page.getByRole('row', { name: /^Gurpreet Singh/ });
  await expect(salary).toBeVisible();
  // The query carries the month without the zero that is typed: 02/2024 asks for month=2.
  await page.route(/expense-tracker\?year=2024&month=2$/, (route) => route.fulfill({ status: 500, json: {} }));
  await page.getByLabel('Month').fill('02/2024');
  await expect(page.getByText("Couldn't load the expenses of February 2024.")).toBeVisible();
  // The heading goes on naming the month whose figures stand there, not the one that was asked for
  // in vain.
  await expect(page.getByRole('heading', { name: formatDate(`${lastMonth()}-01`, 'month year') })).toBeVisible();
  await expect(salary).toBeVisible();
});

test('an emptied month and a half-typed year load nothing', async ({ page }) => {
  const owner = page.getByRole('row', { name: /^Ivander/ });
  await expect(owner).toBeVisible();
  // Listening starts after the first load, so this holds just what the typing sets off.
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('expense-tracker?') && asked.push(request.url()));
  const month = page.getByLabel('Month');
  await month.fill('');
  await expect(owner).toBeVisible();
  // Typed key by key, the year passes through 2, 20 and 202. A request for one of these would come
  // first in the list and fail the last check.
  await month.pressSequentially('022024');
  await expect.poll(() => asked.length).toBe(1);
  expect(asked[0]).toMatch(/year=2024&month=2$/);
});
