/*
 * Checks where the list of suggestions stands while its box scrolls inside a dialog, and which
 * keys and focus changes open or close it. `gapBelow` measures the distance between the two, and
 * the order of its arguments says which one should be above. It's polled, because the list takes
 * its new place some time after the window or dialog has changed.
 */
import type { Locator } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

test('in a dialog the suggestions stand at their box wherever it scrolls, and Escape closes only them', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 440 });
  await signIn('owner');
  await page.goto('/showcase');
  await page.getByRole('button', { name: 'Long dialog' }).click();
  const dialog = page.getByRole('dialog', { name: 'Edit parcel' });
  const box = dialog.getByLabel('Other city');
  const list = page.getByRole('listbox');
  const surat = list.getByRole('option', { name: 'Surat' });

  await box.focus();
  await expect(surat).toBeAttached();
  // With no decimal places, `toBeCloseTo` accepts less than half a pixel off 5.
  await expect.poll(() => gapBelow(box, list)).toBeCloseTo(5, 0);

  // Less room below than above, and none at all once the box is out of sight.
  await page.setViewportSize({ width: 1280, height: 360 });
  // The arguments are swapped, so the list now has to stand above the box.
  await expect.poll(() => gapBelow(list, box)).toBeCloseTo(5, 0);
  await dialog.getByLabel('Boxes for Surat').evaluate((last) => last.scrollIntoView());
  await expect(list).toBeHidden();
  await box.evaluate((element) => element.scrollIntoView());
  await expect.poll(() => gapBelow(box, list)).toBeCloseTo(5, 0);

  await surat.click();
  await expect(box).toHaveValue('Surat');
  await expect(list).toBeHidden();
  await page.keyboard.press('ArrowDown');
  await expect(list).toBeVisible();
  // The first Escape is used up by the list. The dialog stays open, and only the next one reaches
  // it.
  await page.keyboard.press('Escape');
  await expect(list).toBeHidden();
  // What was taken from a list counts as changed, so the next Escape asks first.
  await page.keyboard.press('Escape');
  await page.getByRole('alertdialog', { name: 'Close this?' }).getByRole('button', { name: 'Go back' }).click();
  await expect(box).toHaveValue('Surat');
});

test('a box that its focus brings into sight shows its suggestions', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 1280, height: 440 });
  await signIn('owner');
  await page.goto('/showcase');
  await page.getByRole('button', { name: 'Long dialog' }).click();
  const dialog = page.getByRole('dialog', { name: 'Edit parcel' });
  // Brings the end of the dialog into view, so the focus below has to scroll back to the box. That
  // scrolling must not leave the list closed.
  await dialog.getByLabel('Boxes for Surat').evaluate((last) => last.scrollIntoView());
  await dialog.getByLabel('Other city').evaluate((box) => box.focus());
  await page.keyboard.press('ArrowDown');
  await expect(page.getByRole('listbox')).toBeVisible();
});

async function gapBelow(upper: Locator, lower: Locator): Promise<number> {
  const [above, below] = await Promise.all([upper.boundingBox(), lower.boundingBox()]);
  // A box from 100 with a height of 40 and a list at 145 give 5. If either isn't shown the result
  // is NaN, which is close to no number, so a poll goes on.
  return above && below ? below.y - above.y - above.height : Number.NaN;
}
