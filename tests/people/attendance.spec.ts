/*
 * Works on the attendance sheet as accounts and admin see it: typing and saving days, refusals,
 * pay figures, imports, and at the end the base salary page. Most tests go through openLastMonth,
 * which picks the month before the current one and waits until its report and rows are there. Days
 * are addressed by their number in the labels of their fields and buttons, and a save counts as
 * ended once its button is no longer aria-busy. Several tests compare a button's place before and
 * after a press, so nothing may scroll between the two measurements.
 */
import type { Locator, Page } from '@playwright/test';
import { sampleEmployees } from '#sandbox/business/samples-of-employees.ts';
import { sampleUser } from '#sandbox/users.ts';
import { readWorkbook } from '../billing/read-workbook.ts';
import { expect, test } from '../fixtures.ts';

/**
 * Shifts the clock by five and a half hours so that the UTC getters read the date at UTC+5:30. At
 * 20:00 UTC on 31 January this gives 01:30 on 1 February, and last month is January.
 */
const today = new Date(Date.now() + 5.5 * 3_600_000);
/**
 * In January the month index becomes -1, which Date.UTC turns into December of the year before.
 * Nine days after this first day is the 10th, on which the choice of the working day below rests.
 */
const last = new Date(Date.UTC(today.getUTCFullYear(), today.getUTCMonth() - 1, 1));
/** Nobody works on Sundays. */
const workday = new Date(last.getTime() + 9 * 86_400_000).getUTCDay() === 0 ? 11 : 10;

/** The sandbox has last month's report of the machine. */
async function openLastMonth(page: Page): Promise<void> {
  await page.goto('/attendance');
  // The options count months from 1, getUTCMonth from 0.
  await page.getByLabel('Month', { exact: true }).selectOption(String(last.getUTCMonth() + 1));
  await page.getByLabel('Year', { exact: true }).first().fill(String(last.getUTCFullYear()));
  await expect(page.getByText('Report imported for')).toBeVisible();
  // The space after the number belongs to the pattern: without it, a search for day 1 would also
  // find 10 to 19.
  await expect(page.getByLabel(new RegExp(`^Time in on ${workday} `))).toBeVisible();
}

test('a saved day leaves what was typed into the others, and changes the salary', async ({ page, signIn }) => {
  await signIn('accounts');
  await openLastMonth(page);
  const worked = page.locator('dl > div').filter({ hasText: 'Worked hrs' }).locator('dd');
  // Read once without retrying, which is enough because openLastMonth has already waited for the
  // rows.
  const before = Number(await worked.textContent());
  // Stays unsaved through everything that follows, to show that saving other days doesn't wipe it.
  await page.getByLabel(/^Note on 9 /).fill('Came late');
  await page.getByLabel(new RegExp(`^Time out on ${workday} `)).fill('30:00');
  const save = page.getByRole('button', { name: new RegExp(`^Save ${workday} `) });
  await save.click();
  // Found by employee, day and the refused value, so that an alert about another day can't stand
  // in for it.
  const refusal = page
    .getByRole('alert')
    .filter({ hasText: new RegExp(`Gurpreet Singh, ${workday} .*"30:00" is no time`) });
  await expect(refusal).toBeVisible();
  await expect(page.getByLabel(new RegExp(`^Time out on ${workday} `))).toHaveValue('30:00');
  // Another day that is saved takes nothing of it away.
  await page.getByLabel(/^Note on 8 /).fill('Left early');
  const saveOther = page.getByRole('button', { name: /^Save 8 / });
  await saveOther.click();
  // The missing brand colour is taken as the sign that day 8 has been saved. Only then does it
  // mean something that the refusal of the other day is still there.
  await expect(saveOther).not.toHaveClass(/bg-brand/);
  await expect(refusal).toBeVisible();
  await page.getByLabel(new RegExp(`^Time out on ${workday} `)).fill('2300');
  // Typing a better time doesn't remove the refusal yet; that takes the next successful save.
  await expect(refusal).toBeVisible();
  // A double press must end like a single one. The time typed as 2300 comes back as 23:00.
  await save.dblclick();
  await expect(worked).not.toHaveText(String(before));
  await expect(page.getByLabel(new RegExp(`^Time out on ${workday} `))).toHaveValue('23:00');
  await expect(page.getByRole('alert')).toHaveCount(0);
  await expect(page.getByLabel(/^Note on 9 /)).toHaveValue('Came late');

  await page.getByLabel('Employee', { exact: true }).selectOption({ label: 'E-02 — Lata Pawar' });
  await expect(page.getByText("Pending Ivander's approval")).toBeVisible();
  // What is typed belongs to one employee: Lata's sheet has an empty note, and Gurpreet's gets his
  // back further down.
  await expect(page.getByLabel(/^Note on 9 /)).toHaveValue('');
  await page.getByRole('button', { name: 'Add ad-hoc leave' }).click();
  await page.getByLabel('Reason').fill('Wedding of her sister');
  await page.getByLabel('Employee', { exact: true }).selectOption({ label: 'E-01 — Gurpreet Singh' });
  await expect(page.getByLabel(/^Note on 9 /)).toHaveValue('Came late');
  await page.getByRole('button', { name: 'Add ad-hoc leave' }).click();
  // The leave begun for Lata doesn't show in Gurpreet's form, yet it is still kept, which is why
  // leaving the page asks about it.
  await expect(page.getByLabel('Reason')).toHaveValue('');
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(page.getByRole('alertdialog')).toContainText("The leave that you began hasn't been saved yet.");
});

test('the first saved day of a month moves none of the others', async ({ page, signIn }) => {
  // boundingBox measures from the edge of the viewport, so a scroll on the way to the button would
  // look like a move of the row.
  await page.setViewportSize({ width: 1280, height: 1200 });
  await signIn('accounts');
  await page.goto('/attendance');
  await page.getByLabel('Year', { exact: true }).first().fill('2026');
  await page.getByLabel('Month', { exact: true }).selectOption('March');
  const worked = page.locator('dl > div').filter({ hasText: 'Worked hrs' }).locator('dd');
  // The dash shows that this month has no hours yet, so the save below is its first.
  await expect(worked).toHaveText('—');
  const save = page.getByRole('button', { name: /^Save 4 / });
  await page.getByLabel(/^Time in on 4 /).fill('09:00');
  await page.getByLabel(/^Time out on 4 /).fill('18:00');
  // Measured after both times are typed, so that only the effect of the save is compared.
  const place = await save.boundingBox();
  await save.click();
  // From 09:00 to 18:00 is 9 hours, with no break taken off.
  await expect(worked).toHaveText('9');
  expect(await save.boundingBox()).toEqual(place);
});

test('a refusal leaves the same row under the hand, and so does the next try', async ({ page, signIn }) => {
  await signIn('accounts');
  // Reads go on as usual and only changes are refused, so the sheet loads but no day or holiday
  // can be saved or removed.
  await page.route(/\/(day|holidays)\/[^/]+$/, (route) =>
    route.request().method() === 'GET' ? route.fallback() : route.fulfill({ status: 409, json: { message: 'Closed' } }),
  );
  await openLastMonth(page);
  // As in Safari, which keeps no place by itself.
  await page.addStyleTag({ content: '* { overflow-anchor: none }' });
  // Hovering first brings the button into view, so the click itself has no need to scroll after
  // the place was measured. The first press makes the alert appear and the second replaces it;
  // neither may shift the button, and the alert must be in view both times.
  const refuse = async (button: Locator) => {
    await button.hover();
    const place = await button.boundingBox();
    for (let press = 0; press < 2; press++) {
      await button.click();
      await expect(button).not.toHaveAttribute('aria-busy', 'true');
      await expect(page.getByRole('alert')).toContainText('Closed');
      await expect(page.getByRole('alert')).toBeInViewport();
      expect(await button.boundingBox()).toEqual(place);
    }
  };
  await page.getByLabel(/^Note on 20 /).fill('Came late');
  await refuse(page.getByRole('button', { name: /^Save 20 / }));

  // Too short a page to be scrolled.
  await page.getByRole('tab', { name: 'Holidays & Extra Leaves' }).click();
  await refuse(page.getByRole('button', { name: /^Remove/ }).first());
});

test('who sells on a plan is paid its percentage of the sales', async ({ page, signIn, sandbox }) => {
  const lata = sandbox.use(sampleEmployees).find(({ employeeCode }) => employeeCode === 'E-02');
  // Changes the sandbox's record in place, before the page asks for it. Should E-02 be missing,
  // the values land in a throwaway object and the expectations below fail.
  Object.assign(lata ?? {}, { incentivePlanId: 'plan-1', userId: sampleUser('ritu').id, simAllowance: 250 });
  await signIn('accounts');
  await openLastMonth(page);
  await page.getByLabel('Employee', { exact: true }).selectOption({ label: 'E-02 — Lata Pawar' });
  const figure = (label: string) => page.locator('dl > div', { hasText: label }).locator('dd');
  // Takes the first number in the text and drops the commas: ₹3,00,000 becomes 300000. For the
  // plan's sales this is the amount before the target. Text without a number gives NaN, which
  // fails every comparison.
  const amountOf = async (label: string) =>
    Number((await figure(label).innerText()).match(/[\d,.]+/)?.[0].replaceAll(',', ''));
  await expect(figure('Plan A sales')).toContainText('(target ₹3,00,000)');
  const incentive = await amountOf('Sales incentive (2%)');
  // A precision of 1 allows a difference below 0.05, enough for rounding to paise. Sales of
  // 1,00,000 would give an incentive of 2,000.
  expect(incentive).toBeCloseTo((await amountOf('Plan A sales')) * 0.02, 1);
  // The 250 is the simAllowance set above. With an incentive of 2,000 the sum would be 26,250.
  expect(await amountOf('Payable (blocked)')).toBeCloseTo(24_000 + incentive + 250, 1);
});

test('two windows on one day each keep the change of the other', async ({ page, signIn, context }) => {
  await signIn('accounts');
  // A page of the same context shares the login, like a second tab. Both load the month before
  // either saves, so each holds the day as it was at first.
  const other = await context.newPage();
  await openLastMonth(page);
  await openLastMonth(other);
  const save = async (window: Page) => {
    const button = window.getByRole('button', { name: new RegExp(`^Save ${workday} `) });
    await button.click();
    await expect(button).not.toHaveAttribute('aria-busy', 'true');
  };
  await page.getByLabel(new RegExp(`^Note on ${workday} `)).fill('Fetched paper');
  await other.getByLabel(new RegExp(`^Time out on ${workday} `)).fill('19:45');
  // The time out is stored while the first window still has the old day and an unsaved note.
  await save(other);

  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(page.getByRole('alertdialog')).toContainText(/saved yet: Gurpreet Singh, \w+ \d{4}\./);
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // This save must send the note without putting the old time out back, and then show the time
  // that the other window stored.
  await save(page);
  await expect(page.getByLabel(new RegExp(`^Time out on ${workday} `))).toHaveValue('19:45');

  // Without a change nothing is sent.
  const sent: string[] = [];
  // Listens only from here on, so the PUT of the earlier save isn't counted.
  other.on('request', (request) => request.method() === 'PUT' && sent.push(request.url()));
  await save(other);
  // The press without a change still fetches the colleague's note. Waiting for it also makes sure
  // that the press has been worked through before the list of requests is looked at.
  await expect(other.getByLabel(new RegExp(`^Note on ${workday} `))).toHaveValue('Fetched paper');
  expect(sent).toEqual([]);
});

test('a report is imported, made final, and leaves as a workbook', async ({ page, signIn }) => {
  await signIn('admin');
  await openLastMonth(page);
  // The file is a single byte, so the trainee and the single punch reported below come from the
  // sandbox and not from its content.
  await page.locator('input[type=file]').setInputFiles({ name: 'month.xls', mimeType: '', buffer: Buffer.from('x') });
  await page.getByRole('button', { name: 'Import', exact: true }).click();
  await expect(page.getByText('Trainee (#17)')).toBeVisible();
  await expect(page.getByText('1 day(s) have only one punch')).toBeVisible();
  // The count of 2 includes the report that was already there before this import.
  await page.getByRole('button', { name: 'Import history (2)' }).click();
  await page.getByRole('button', { name: 'Mark Final' }).first().click();
  await expect(page.getByText('Showing the Final sheet for this month')).toBeVisible();

  // Awaited only after the press: a wait that began later could miss the download.
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: /^Download/ }).click();
  const sheet = await readWorkbook(await download);
  expect(sheet[0]?.[0]).toMatch(/^Attendance /);
  expect(sheet.flat()).toContain('E-01 Gurpreet Singh');
});

test('an unread base salary is never saved over the stored one', async ({ page, signIn }) => {
  const { id } = sampleUser('gurpreet');
  await signIn('admin');
  // Fails just this employee's salary, for as long as the route stands.
  await page.route(`**/sales-agents/${id}/salary`, (route) => route.fulfill({ status: 503, json: {} }));
  await page.goto('/salary-commission');
  await page.getByLabel('Employee', { exact: true }).selectOption(id);
  const amount = page.getByLabel('Base Salary (monthly)');
  // Without the stored amount, neither the field nor Save may be used; otherwise an empty amount
  // could replace the real one.
  await expect(amount).toBeDisabled();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  // The first read has ended by then.
  await expect(tryAgain).toBeVisible();
  await page.unrouteAll();
  await tryAgain.click();
  await expect(amount).toHaveValue('28500');
  await amount.fill('30000');
  await amount.press('Enter');
  // Leaving while the request is still under way could cut it off, and the register would then
  // show the old salary.
  await expect(page.getByRole('button', { name: 'Save' })).not.toHaveAttribute('aria-busy', 'true');
  await page.goto('/hr');
  await expect(page.getByRole('row', { name: /Gurpreet Singh/ })).toContainText('₹30,000');
  await expect(page.getByRole('row', { name: /Gurpreet Singh/ })).toContainText('Not approved');
});
