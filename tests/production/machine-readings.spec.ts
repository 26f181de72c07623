/*
 * Drives the machine-readings page in a browser, signed in as accounts, and checks its table, its
 * form and the amount due. Every test signs in, opens the page and then acts by label and role.
 * Where an answer must get lost, come late or fail, the route is set once the page is open and
 * before the click or key that sends the request. The figures build on readings that are already
 * there, the newest being 1,76,644.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Counting starts at zero, so this is the second row, right under the heading.
 */
const latest = (page: Page) => page.getByRole('row').nth(1);
const due = (page: Page) => page.getByLabel('Amount due', { exact: true });
const answer = (page: Page, name: string) => page.getByRole('alertdialog').getByRole('button', { name }).click();

test('a rolled-over reading is taken, paid, and taken back', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/machine-readings');
  const reading = page.getByLabel('Meter Reading');
  await expect(due(page)).toContainText('90,594 units produced');
  for (const [typed, problem] of [
    ['', 'Enter the meter reading'],
    ['-1', 'Reading must be between 0 and 10,00,000'],
    ['1000001', 'Reading must be between 0 and 10,00,000'],
  ] as const) {
    // Clears what the round before left, as pressSequentially adds to the text. With '' it types
    // nothing, so Enter sends an empty field.
    await reading.fill('');
    await reading.pressSequentially(typed);
    await reading.press('Enter');
    await expect(page.getByRole('alert')).toHaveText(problem);
  }
  // The counter starts again at 10,00,000, and the reading before was 1,76,644: 10,00,000 −
  // 1,76,644 + 6,644 gives the 8,30,000 in the row. With the 90,594 units due before, that makes
  // 9,20,594, and at ₹0.05 a unit ₹46,029.7.
  await reading.fill('6644');
  await page.getByLabel('Machine was reset').check();
  await page.getByRole('button', { name: 'Add Reading' }).click();
  await expect(latest(page)).toContainText('reset');
  await expect(latest(page)).toContainText('8,30,000');
  await expect(reading).toHaveValue('');
  await expect(due(page)).toContainText('₹46,029.7');

  await page.getByRole('button', { name: 'Mark as Paid' }).click();
  await expect(page.getByLabel('Amount Received')).toHaveValue('46029.70');
  await page.getByLabel('Amount Received').fill('46000');
  await page.getByLabel('Payment Description').fill('bill #77');
  await page.getByRole('button', { name: 'Confirm Paid' }).dblclick();
  await expect(latest(page)).toContainText('Paid ₹46,000');
  await expect(latest(page)).toContainText('📝 bill #77');
  await expect(due(page)).toContainText('Fully settled ✓');
  await expect(page.getByRole('button', { name: 'Mark as Paid' })).toHaveCount(0);

  await page.getByRole('button', { name: 'Undo this payment' }).click();
  await answer(page, 'Undo');
  await expect(latest(page)).toContainText('Unpaid');
  await page.getByRole('button', { name: 'Delete this reading' }).click();
  await answer(page, 'Delete');
  await expect(latest(page)).toContainText('1,76,644');
  await expect(page.getByRole('button', { name: /this (reading|payment)/ })).toHaveCount(1);
});

test('a reading is asked about before it is left, and is there once although its answer got lost', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('accounts');
  await page.goto('/machine-readings');
  await page.getByLabel('Meter Reading').fill('180000');
  await page.getByRole('link', { name: 'Dashboard' }).first().click();
  await expect(page.getByRole('alertdialog')).toContainText("This reading hasn't been added yet.");
  await answer(page, 'Keep editing');
  // The pattern ends at the collection, so the list under /monthly still loads. It fits the page's
  // own address too, hence it comes after goto.
  await page.route('**/machine-readings', loseAnswer);
  await page.getByRole('button', { name: 'Add Reading' }).click();
  await expect(page.getByRole('row', { name: '1,80,000' })).toHaveCount(1);
  await expect(page.getByLabel('Meter Reading')).toHaveValue('');
  await expect(page.getByRole('main').getByRole('alert')).toHaveCount(0);
});

test('the next reading is typed while the last one is saved and the list read anew', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/machine-readings');
  const reading = page.getByLabel('Meter Reading');
  await reading.fill('180000');
  const letListCome = await holdBack(page, '**/machine-readings/monthly');
  // The wait begins before Enter, or a quick request could be missed. Once it resolves, the list
  // has been asked for but is still held back.
  const asked = page.waitForRequest('**/machine-readings/monthly');
  await reading.press('Enter');
  await asked;
  // This goes to whatever has the focus, so the field must have kept it. It must be empty by now
  // too, or it would end up as 180000190000.
  await page.keyboard.type('190000');
  letListCome();
  await expect(latest(page)).toContainText('1,80,000');
  await expect(reading).toHaveValue('190000');
});

test('a reading whose deletion got no answer is gone, and the one before it stays', async ({
  page,
  signIn,
  loseAnswer,
}) => {
  await signIn('accounts');
  await page.goto('/machine-readings');
  await page.route('**/machine-readings/*', loseAnswer);
  await page.getByRole('button', { name: 'Delete this reading' }).click();
  await answer(page, 'Delete');
  await expect(latest(page)).toContainText('1,41,700');
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a failed reload keeps the readings, and says so', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/machine-readings');
  await page.getByLabel('Meter Reading').fill('180000');
  // Stops the list alone; the new reading itself still reaches the service. So the old row stays
  // until Try again brings 1,80,000.
  await page.route('**/machine-readings/monthly', (route) => route.abort());
  await page.getByRole('button', { name: 'Add Reading' }).click();
  await expect(page.getByRole('main').getByRole('alert')).toContainText('Network error');
  await expect(latest(page)).toContainText('1,76,644');
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(latest(page)).toContainText('1,80,000');
});

test("a reading is of India's day on which it was typed, also when it is sent after midnight", async ({
  page,
  signIn,
}) => {
  // In India, five and a half hours ahead, this is 01:30 on 6 January, while the UTC date is still
  // the 5th.
  await page.clock.setFixedTime('2026-01-05T20:00:00Z');
  await signIn('accounts');
  await page.goto('/machine-readings');
  await expect(page.getByLabel('Date')).toHaveValue('06/01/2026');
  await page.getByLabel('Meter Reading').fill('180000');
  // Now it is 09:30 on 7 January in India. A note typed on the new day must not move the reading's
  // date; the form takes the new day once the reading is sent.
  await page.clock.setFixedTime('2026-01-07T04:00:00Z');
  await page.getByLabel('Notes').fill('Night shift');
  const sent = page.waitForRequest((request) => request.method() === 'POST');
  await page.getByRole('button', { name: 'Add Reading' }).click();
  expect((await sent).postDataJSON().readingDate).toBe('2026-01-06');
  await expect(page.getByLabel('Date')).toHaveValue('07/01/2026');
});
