/*
 * Follows a date from the keys to the screen, which learns of it at different moments. The plain
 * box reports a day as soon as it is certain, the other one saves when it is left, and the
 * calendar reports the day that is picked. Unfinished text never replaces the last whole day.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  // Until then the page takes no input.
  await expect(page.getByRole('tab').first()).toBeEnabled();
});

test('a date is typed, by keyboard alone, and reported once it is whole', async ({ page }) => {
  const box = page.getByLabel('Date', { exact: true });
  const same = page.getByLabel('The same date');
  const day = page.getByText('The day is');

  // Half a date stays, and is marked when it is left.
  await box.click();
  await page.keyboard.type('11');
  await expect(box).not.toHaveAttribute('aria-invalid');
  await page.keyboard.press('Tab');
  await expect(same).toBeFocused();
  await expect(box).toHaveValue('11');
  await expect(box).toHaveAttribute('aria-invalid', 'true');
  await expect(day).toHaveText('The day is 2026-03-07');

  // A day that the screen gets elsewhere takes its place.
  await page.keyboard.type('5/6/26');
  // With a year of two digits the date isn't reported yet, as more digits could follow; leaving
  // the box completes it to 2026.
  await expect(day).toHaveText('The day is 2026-03-07');
  // Goes back to the first box, which has to show the new day in place of its unfinished "11" and
  // lose its mark.
  await page.keyboard.press('Shift+Tab');
  await expect(day).toHaveText('The day is 2026-06-05');
  await expect(box).toHaveValue('05/06/2026');
  await expect(box).not.toHaveAttribute('aria-invalid');

  // The month alone, typed over and counted.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.type('02');
  await expect(day).toHaveText('The day is 2026-02-05');
  // Counts up the selected month alone, from February to March.
  await page.keyboard.press('ArrowUp');
  await expect(day).toHaveText('The day is 2026-03-05');
  await page.keyboard.press('Control+A');
  await page.keyboard.press('Delete');
  await expect(day).toHaveText('The day is empty');
});

test('a date that is saved when its box is left is saved whole', async ({ page }) => {
  const box = page.getByLabel('Date, saved when left');
  // The second row is only half a date, so the day saved by the first row has to remain.
  for (const [typed, saved] of [
    ['5.6.26', '2026-06-05'],
    ['07/03', '2026-06-05'],
    ['07/03/2027', '2027-03-07'],
  ] as const) {
    await box.focus();
    await page.keyboard.type(typed);
    await page.keyboard.press('Tab');
    await expect(page.getByText('Saved: ')).toHaveText(`Saved: ${saved}`);
  }
});

test('a date is picked', async ({ page }) => {
  const box = page.getByLabel('Date', { exact: true });
  await box.focus();
  await page.keyboard.press('Alt+ArrowDown');
  // The calendar opens on the current day, 7 March, so one step to the right reaches the 8th.
  await page.keyboard.press('ArrowRight');
  await page.keyboard.press('Enter');
  await expect(page.getByText('The day is')).toHaveText('The day is 2026-03-08');
  await expect(box).toHaveValue('08/03/2026');
});
