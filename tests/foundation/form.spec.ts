/*
 * Sends two forms against a held answer: holdBack keeps the request waiting until the function it
 * returned is called, which gives each test time to type in between. The cost slab form is refused
 * and must come back as it was. The holiday form is accepted and must be ready for its next entry.
 */
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const STICKER = 'ST3X2-90GSM-VINY';

test('a form rests while it is sent, once, and goes on when it is refused', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/cost-table');
  await page.getByRole('button', { name: STICKER }).click();
  await page.getByRole('button', { name: 'Add Cost Slab' }).click();
  const form = page.getByRole('form', { name: 'Add Cost Slab' });
  const price = form.getByLabel('Cost / Unit');
  await form.getByLabel('Min Qty').fill('1000');
  await price.fill('0.4');

  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  // The hold has to stand before Enter sends the form, or the answer could come before the keys
  // below are pressed.
  const answer = await holdBack(page, '**/cost-table/slabs');
  await price.press('Enter');
  await expect(form.getByRole('button', { name: 'Add Slab' })).toBeDisabled();
  // None of this may reach the resting form: a 5 taken now would make 0.45 of 0.4 too early, and
  // Enter would send a second request.
  await page.keyboard.type('5');
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await form.getByRole('button', { name: 'Cancel' }).click();
  await expect(price).toHaveValue('0.4');

  answer();
  await expect(page.getByRole('alertdialog')).toContainText(`${STICKER} already has a cost slab from 1000.`);
  await page.keyboard.press('Enter');
  await expect(price).toBeFocused();
  await page.keyboard.type('5');
  await expect(price).toHaveValue('0.45');
  expect(sent).toHaveLength(1);
});

test('entries come in rows: the next begins in the first box, with what was typed meanwhile', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  await page.goto('/attendance');
  await page.getByRole('tab', { name: 'Holidays & Extra Leaves' }).click();
  const day = page.getByLabel('Date', { exact: true });
  const label = page.getByLabel('Label', { exact: true });
  await day.fill('03032027');
  await label.fill('Holi');
  const answer = await holdBack(page, '**/attendance/holidays');
  await label.press('Enter');
  // Typed while the first holiday is still on its way; the digits must end up in the emptied date
  // box, as 15/08/2027.
  await page.keyboard.type('15082027');
  answer();
  await expect(day).toBeFocused();
  await expect(day).toHaveValue('15/08/2027');
  await expect(label).toHaveValue('');

  await label.fill('Independence Day');
  await page.getByRole('button', { name: 'Add', exact: true }).click();
  await expect(label).toHaveValue('');
  await expect(day).toBeFocused();
});
