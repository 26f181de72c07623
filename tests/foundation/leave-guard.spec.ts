import { expect, test } from '../fixtures.ts';

test('every way out of a page asks before unsaved work is lost', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/404');
  await page.goto('/showcase');
  const note = page.getByLabel('A note that every way out asks about');
  const link = page.getByRole('link', { name: 'Leave the showcase' });
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });

  // Nothing to lose: the link and Back are as quick as ever.
  await link.click();
  await expect(page).toHaveURL(/404$/);
  await page.goBack();
  await note.fill('Plates are late');

  await link.click();
  await expect(question).toContainText('Your note is only here.');
  await question.getByRole('button', { name: 'Keep editing' }).click();
  await expect(note).toHaveValue('Plates are late');

  await page.evaluate(() => window.history.forward());
  await expect(question).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(question).toBeHidden();
  await expect(page).toHaveURL(/showcase$/);

  // The browser asks about a reload, once.
  const asked: string[] = [];
  page.on('dialog', (dialog) => {
    asked.push(dialog.type());
    dialog.dismiss();
  });
  await page.reload({ timeout: 2000 }).catch(() => {});
  expect(asked).toEqual(['beforeunload']);
  await expect(note).toHaveValue('Plates are late');

  await link.click();
  await question.getByRole('button', { name: 'Leave page' }).click();
  await expect(page).toHaveURL(/404$/);
});
