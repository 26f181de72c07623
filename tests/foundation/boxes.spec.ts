/*
 * Types into the date, phone and number boxes of the showcase page as a person would, with keys,
 * presses and the clipboard. Most checks compare two things: what the box shows or how it is
 * marked, and the value that the screen has received from it, which may lag behind or stay at the
 * last valid one. Every test loads the page afresh and so begins with 2026-03-07 as the day, but
 * the passes of a loop within a test build on one another.
 */
import { expect, test } from '../fixtures.ts';

test.beforeEach(async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  // Until then the page takes no input.
  await expect(page.getByRole('tab').first()).toBeEnabled();
});

/** How one gets into a box; what stands there before. */
const WAYS = {
  'by Tab': [],
  'by a press': ['press'],
  'by two presses on the day': ['press', 'press'],
  'by two presses on the year': ['press', 'press the end'],
  'by an arrow key': ['ArrowRight'],
  'after the last digit was deleted': ['End', 'Backspace'],
} as const;

// Makes one test for each way in, so a failure names the way that broke.
for (const [way, steps] of Object.entries(WAYS)) {
  test(`a whole date that is typed is the one that counts, ${way}`, async ({ page }) => {
    const box = page.getByLabel('Date', { exact: true });
    for (const [typed, day] of [
      ['15012027', '2027-01-15'],
      ['20/1/2027', '2027-01-20'],
      ['3.2.27', '2027-02-03'],
    ] as const) {
      // For a press the focus is first moved elsewhere, so that the press itself enters the box.
      // An empty list of steps has no first entry and takes the other branch.
      if (steps[0]?.startsWith('press')) await page.getByLabel('Rate', { exact: true }).focus();
      else await box.focus();
      for (const step of steps) {
        if (!step.startsWith('press')) await page.keyboard.press(step);
        else {
          // Counted in pixels from the box's left edge, 18 falls on the day and 68 on the year.
          await box.click({ position: { x: step === 'press' ? 18 : 68, y: 12 } });
          // A second press, not the second half of one.
          await page.waitForTimeout(450);
        }
      }
      // Whatever part is selected by now, the typed text counts as a whole date: with the year
      // selected, "15012027" still gives 15 January 2027. A short year is completed, so "3.2.27"
      // becomes 2027-02-03.
      await page.keyboard.type(typed);
      await page.keyboard.press('Tab');
      await expect(page.getByText('The day is')).toHaveText(`The day is ${day}`);
    }
  });
}

test('two presses select the part under the pointer, which alone is typed over', async ({ page }) => {
  const box = page.getByLabel('Date', { exact: true });
  // Each row changes one part of the day that the row before has left: 2026-03-07 becomes
  // 2026-03-15, then 2026-04-15, then 2027-04-15.
  for (const [x, typed, day] of [
    [18, '15', '2026-03-15'],
    [40, '4', '2026-04-15'],
    [68, '2027', '2027-04-15'],
  ] as const) {
    // Takes the focus out of the box, so that in each pass the first press enters it and the
    // second one selects.
    await page.getByLabel('Rate', { exact: true }).focus();
    await box.click({ position: { x, y: 12 } });
    await page.waitForTimeout(450);
    await box.click({ position: { x, y: 12 } });
    await page.keyboard.type(typed);
    await page.keyboard.press('Tab');
    await expect(page.getByText('The day is')).toHaveText(`The day is ${day}`);
  }
});

test('a date that turns out to be wrong leaves the screen the one before', async ({ page }) => {
  const box = page.getByLabel('Date', { exact: true });
  const day = page.getByText('The day is');
  await box.focus();
  await page.keyboard.press('Home');
  // Until the slash, "31" is another day of the same month.
  await page.keyboard.type('31/11/2026');
  await page.keyboard.press('Tab');
  await expect(box).toHaveAttribute('aria-invalid', 'true');
  // November has no 31st, so the screen goes back to the day from before the typing, not to the 31
  // March that it had in between.
  await expect(day).toHaveText('The day is 2026-03-07');
  // Its day alone is mended.
  await box.focus();
  // Moves to the day part, so that "30" replaces the 31 while month and year stay.
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.type('30');
  await expect(day).toHaveText('The day is 2026-11-30');
  // Deleted from its beginning, nothing is left of it.
  await page.keyboard.press('Home');
  // One press for each of the eight digits; the slashes need none of their own.
  for (let digit = 0; digit < 8; digit++) await page.keyboard.press('Delete');
  await expect(day).toHaveText('The day is empty');
});

test('a full box takes no further digit, wherever the caret stands', async ({ page, context }) => {
  const box = page.getByLabel('Phone', { exact: true });
  await box.focus();
  await page.keyboard.type('9820012345');
  // The caret ends up behind "98". The box is full with ten digits, so the 3 is dropped, and
  // Delete then takes away the 2: 9820012345 becomes 980012345.
  for (const key of ['Home', 'ArrowRight', 'ArrowRight', '3', 'Delete']) await page.keyboard.press(key);
  await expect(box).toHaveValue('980012345');

  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const paste = async (text: string) => {
    await page.evaluate((copied) => navigator.clipboard.writeText(copied), text);
    await page.keyboard.press('Control+V');
  };
  // As a cell of a worksheet comes.
  await paste('98111 01101\r\n');
  // Ten digits don't fit beside the nine that are there, so the paste is refused as a whole
  // instead of being cut to the one free place.
  await expect(page.getByText('No more than 10 characters fit here.')).toBeVisible();
  await expect(box).toHaveValue('980012345');
  await box.selectText();
  // With everything selected there is room for ten digits. The spaces and the +91 are left out,
  // which turns this into 9811101101.
  await paste('+91 98111 01101');
  await expect(box).toHaveValue('9811101101');
  // One "Undo" takes back what came in, and nothing else.
  await page.keyboard.press('Control+Z');
  await expect(box).toHaveValue('980012345');
});

test('a comma that groups nothing is refused, once the number is done', async ({ page }) => {
  const box = page.getByLabel('Rate', { exact: true });
  const number = page.getByText('The number is');
  await box.selectText();
  await page.keyboard.type('1,2');
  // "1,2" may still become "1,250", so the comma can't be judged while typing goes on.
  await expect(box).not.toHaveAttribute('aria-invalid', 'true');
  await page.keyboard.type('50');
  await expect(number).toHaveText('The number is 1250; Enter clears it');
  await box.selectText();
  await page.keyboard.type('12,5');
  await page.keyboard.press('Tab');
  await expect(box).toHaveAttribute('aria-invalid', 'true');
  // "12,5" is neither read as 125 nor as 12.5; the screen keeps the last valid number.
  await expect(number).toHaveText('The number is 1250; Enter clears it');
  await box.focus();
  await expect(page.getByText('Write a part of one with a point: 12.5.')).toBeVisible();
});

test('a day that isn’t possible is refused in words', async ({ page }) => {
  const box = page.getByLabel('The same date');
  await box.focus();
  await page.keyboard.type('28022026');
  // 28 February is one day too early. The reason appears while the box still has the focus, and
  // the screen's day stays untouched.
  await expect(page.getByText('The first possible day is 01/03/2026.')).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(box).toHaveAttribute('aria-invalid', 'true');
  await expect(page.getByText('The day is')).toHaveText('The day is 2026-03-07');
});
