import { indiaToday } from '#app/foundation/text/dates.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=expense_tracker');
});

test('a salary is paid with the bank debit of its amount', async ({ page }) => {
  const salary = page.getByRole('row', { name: /^Gurpreet Singh/ });
  await salary.getByRole('button', { name: 'Mark Paid' }).click();
  const dialog = page.getByRole('dialog', { name: 'Match Salary Payment with Bank Statement' });
  await expect(dialog).toContainText(/Gurpreet Singh · \d{4}-\d\d · ₹28,500\.00/);
  await dialog
    .getByRole('row', { name: /GURPREET/ })
    .getByRole('button', { name: 'Match' })
    .click();
  await expect(dialog).toBeHidden();
  await expect(salary).toContainText('Fully paid');

  // The salary of another month is the same, and so the same debit is offered for it.
  const month = await page.getByLabel('Month').inputValue();
  await page.getByLabel('Month').fill('02/2024');
  await salary.getByRole('button', { name: 'Mark Paid' }).click();
  await dialog
    .getByRole('row', { name: /GURPREET/ })
    .getByRole('button', { name: 'Match' })
    .click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('This debit has been matched already (MATCHED_SALARY), which would be lost.');
  await question.getByRole('button', { name: 'Cancel' }).click();
  await dialog.getByRole('button', { name: 'Close' }).last().click();
  await page.getByLabel('Month').fill(month);
  await expect(salary).toContainText('Fully paid');
});

test('the owner’s withdrawal comes and goes, and a refused debit leaves the choice open', async ({ page, sandbox }) => {
  const withdrawn = sandbox.use(sampleBusiness).bankLines.find(({ description }) => description.includes('ANDHERI'));
  Object.assign(withdrawn ?? {}, { txnDate: indiaToday() });
  const owner = page.getByRole('row', { name: /^Ivander/ });
  await owner.getByRole('button', { name: '+ Tag Withdrawal' }).click();
  const match = page
    .getByRole('dialog')
    .getByRole('row', { name: /ANDHERI/ })
    .getByRole('button', { name: 'Match' });
  await page.route('**/mark-paid', (route) => route.fulfill({ status: 409, json: { message: 'Taken.' } }), {
    times: 1,
  });
  await match.click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Could not mark as paid: Taken.');
  await message.getByRole('button', { name: 'OK' }).click();
  await match.click();
  await expect(owner).toContainText('₹30,000.00');

  await page
    .getByRole('row', { name: /ANDHERI/ })
    .getByRole('button', { name: 'Untag' })
    .click();
  await expect(message).toContainText('Untag this bank transaction as a salary payment?');
  await message.getByRole('button', { name: 'OK' }).click();
  await expect(owner).toContainText('₹20,000.00');
});

test('a month that fails to load leaves the last figures, under the name of their month', async ({ page }) => {
  await expect(page.getByText('₹20,000.00').first()).toBeVisible();
  await page.route(/expense-tracker\?year=2024&month=2$/, (route) => route.fulfill({ status: 500, json: {} }));
  await page.getByLabel('Month').fill('02/2024');
  await expect(page.getByText("Couldn't load the expenses of February 2024.")).toBeVisible();
  const shown = new Date().toLocaleDateString('en-IN', { month: 'long', year: 'numeric', timeZone: 'Asia/Kolkata' });
  await expect(page.getByRole('heading', { name: shown })).toBeVisible();
  await expect(page.getByText('₹20,000.00').first()).toBeVisible();
});

test('an emptied month and a half-typed year load nothing', async ({ page }) => {
  await expect(page.getByText('₹20,000.00').first()).toBeVisible();
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('expense-tracker?') && asked.push(request.url()));
  const month = page.getByLabel('Month');
  await month.fill('');
  await expect(page.getByText('₹20,000.00').first()).toBeVisible();
  await month.pressSequentially('022024');
  await expect.poll(() => asked.length).toBe(1);
  expect(asked[0]).toMatch(/year=2024&month=2$/);
});
