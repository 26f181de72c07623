import { expect, test } from '../fixtures.ts';

test('a question with a text field gives the trimmed text, or nothing after Escape', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/showcase');
  // The page is alive, and takes presses, once it has loaded its list.
  await expect(page.getByRole('list', { name: 'Orders' }).getByRole('listitem').first()).toBeVisible();
  const answer = page.getByText('Answered:');
  const question = page.getByRole('alertdialog');

  // The text that the field begins with is selected.
  await page.getByRole('button', { name: 'Text question', exact: true }).press('Enter');
  await expect(question.getByRole('textbox')).toHaveValue('SR-1042');
  await page.keyboard.type(' AWB 7 ');
  await page.keyboard.press('Enter');
  await expect(answer).toContainText('"AWB 7"');

  // In a long text Enter begins a new line.
  await page.getByRole('button', { name: 'Long text question' }).click();
  await question.getByRole('textbox').pressSequentially('Late\nTwice');
  await question.getByRole('button', { name: 'OK' }).click();
  await expect(answer).toContainText(String.raw`"Late\nTwice"`);

  await page.getByRole('button', { name: 'Text question', exact: true }).click();
  await question.getByRole('textbox').fill('never mind');
  await page.keyboard.press('Escape');
  await page.getByRole('alertdialog', { name: 'Close this?' }).getByRole('button', { name: 'Close' }).click();
  await expect(answer).toContainText('null');
});
