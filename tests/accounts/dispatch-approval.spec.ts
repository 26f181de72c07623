/*
 * Follows a dispatch through the approval tab of accounts: approved, it shows up in the dispatch
 * queue; rejected, it goes back with its items unlocked. The tests sign in as admin and find cards
 * by order number. The last one also reads the sandbox's own orders, since the card has left the
 * page by then.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { markText } from '../mark-text.ts';

const cardOf = (page: Page, orderNo: string) => page.getByRole('listitem').filter({ hasText: orderNo });
const message = (page: Page) => page.getByRole('alertdialog');

test.beforeEach(async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/accounts?tab=dispatch');
});

test('what accounts approves stands in the dispatch desk’s queue', async ({ page }) => {
  const card = cardOf(page, 'QV-2113');
  await card.getByRole('button', { expanded: false }).click();
  // The popup is awaited before the click that opens it, or the event could pass unheard.
  const opened = page.waitForEvent('popup');
  await card.getByRole('link', { name: 'Open Product Photo' }).click();
  // A blob: address is made by the page itself, so the photo isn't opened through a link to the
  // server.
  expect((await opened).url()).toMatch(/^blob:/);
  await card.getByRole('button', { name: 'Approve Dispatch' }).click();
  await expect(card).toBeHidden();
  await page.goto('/dispatch');
  await expect(page.getByRole('heading', { name: 'QV-2113' })).toBeVisible();
});

test('who marks an order number or an amount to copy it leaves the card as it is', async ({ page }) => {
  const card = cardOf(page, 'QV-2113');
  const fold = card.getByRole('button', { name: 'QV-2113' });
  expect(await markText(card.getByText('QV-2113'))).toContain('QV-2113');
  expect(await markText(card.getByText('Balance:'))).toContain('₹');
  await expect(fold).toHaveAttribute('aria-expanded', 'false');
  // A plain click on the same number does unfold the card, which proves that marking text is told
  // apart from clicking.
  await card.getByText('QV-2113').click();
  await expect(fold).toHaveAttribute('aria-expanded', 'true');
  await fold.press('Enter');
  await expect(fold).toHaveAttribute('aria-expanded', 'false');
});

test('a rejected dispatch goes back to sales, with its items free again', async ({ page, sandbox }) => {
  const card = cardOf(page, 'QV-2112');
  await card.getByRole('button', { expanded: false }).click();
  await card.getByRole('button', { name: 'Reject' }).click();
  const dialog = page.getByRole('dialog');
  await dialog.getByRole('textbox').fill('The bill is missing');
  // Fails the first rejection alone; the second press goes through with the reason that the dialog
  // kept.
  await page.route('**/reject-dispatch', (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
  const send = dialog.getByRole('button', { name: 'Reject Dispatch' });
  await send.click();
  await expect(message(page)).toContainText('Failed to reject');
  await message(page).getByRole('button', { name: 'OK' }).click();
  await expect(dialog.getByRole('textbox')).toHaveValue('The bill is missing');
  await send.click();
  await expect(message(page)).toContainText('Dispatch rejected — sales agent has been notified.');
  await expect(card).toBeHidden();
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2112');
  expect(order?.status).toBe('APPROVED');
  // Comparing with false also fails where the order isn't found, as the expression would then give
  // undefined.
  expect(order?.items.some(({ dispatchLocked }) => dispatchLocked)).toBe(false);
});
