/*
 * Imitates an input method through Chromium's debugging protocol, as ordinary key presses compose
 * nothing. A word first grows in the box as a composition and is then committed, and only after
 * that may the box convert or drop characters.
 */
import { expect, test } from '../fixtures.ts';

test('a word that an input method composes comes once, and its Enter is nobody else’s', async ({
  page,
  context,
  signIn,
}) => {
  await signIn('owner');
  await page.goto('/showcase');
  // Until then the page takes no input.
  await expect(page.getByRole('tab').first()).toBeEnabled();
  const method = await context.newCDPSession(page);
  const compose = async (word: string) => {
    // Sends a longer beginning of the word each time, with the caret at its end, as it grows under
    // the typist's hands.
    for (let end = 1; end <= word.length; end++) {
      const text = word.slice(0, end);
      await method.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end });
    }
  };
  const take = (text: string) => method.send('Input.insertText', { text });

  for (const [name, word, after] of [
    ['Rate', '५००', '500'],
    ['Rate', 'नम', '500'],
    ['Phone', '९८२००', '98200'],
    ['Date', '०५०६२०२६', '05/06/2026'],
  ] as const) {
    const box = page.getByLabel(name, { exact: true });
    // Letters are added behind the 500 from the row before, which has to be left alone once they
    // are dropped.
    if (word === 'नम') await box.press('End');
    else await box.selectText();
    await compose(word);
    // While it is being composed the word has to stand unconverted.
    await expect(box).toHaveValue(new RegExp(`${word}$`));
    await take(word);
    await expect(box).toHaveValue(after);
  }

  // A full box stays as it is.
  const phone = page.getByLabel('Phone', { exact: true });
  await phone.fill('9820012345');
  await phone.press('Home');
  await compose('७');
  await take('७');
  await expect(phone).toHaveValue('9820012345');

  await page.getByRole('button', { name: 'Text question', exact: true }).click();
  await compose('नमस्ते');
  // This Enter belongs to the composition and mustn't answer the question; the one after the
  // commit does.
  await page.keyboard.press('Enter');
  await take('नमस्ते');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Answered: "नमस्ते"')).toBeVisible();
});
