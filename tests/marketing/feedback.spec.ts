/*
 * Checks in the browser that a comment saved on the feedback page still appears under Submitted
 * when that tab was opened before the save had finished.
 */
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test('feedback that is still being saved comes to whoever looks at the submitted ones', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/feedback');
  const order = page.getByRole('form').first();
  await order.getByLabel('Rating').selectOption('5');
  await order.getByLabel('Comment').fill('On time for once');
  // Has to be in place before the click, or the save could go through unheld.
  const save = await holdBack(page, '**/feedback');
  await order.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('tab', { name: 'Submitted' }).click();
  await expect(page.getByText('of 5').first()).toBeVisible();
  save();
  await expect(page.getByText('On time for once')).toBeVisible();
});
