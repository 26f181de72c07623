/*
 * Works the order board in the browser: cards are filled in, approved and moved, while a second
 * window, a colleague or a lost answer gets in between. Columns are regions and orders are
 * articles inside them, so the place where a card is found tells the phase of its order. The
 * sandbox is changed directly, either before the page loads to prepare a case, or afterwards to
 * make what the page shows outdated.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { enterPhase } from '#sandbox/order-pipe/follow-orders.ts';
import { samplePipe } from '#sandbox/order-pipe/samples-of-pipe.ts';
import { expect, test } from '../fixtures.ts';

const column = (page: Page, name: string) => page.getByRole('region', { name, exact: true });
const card = (page: Page, orderNo: string) => page.getByRole('article').filter({ hasText: orderNo });
/**
 * The first button in a card is taken to be the one that opens it; another one placed before it
 * would break these tests.
 */
const openCard = (page: Page, orderNo: string) => card(page, orderNo).getByRole('button').first().click();

test('an order is filled in, approved, and moved on by those who may', async ({ page, signIn }) => {
  await signIn('production');
  await page.goto('/order-pipe');
  await openCard(page, 'QV-2125');
  const waiting = card(page, 'QV-2125');
  await waiting.getByRole('button', { name: 'Approve' }).click();
  await expect(waiting.getByRole('alert')).toHaveText('Fill this first: Plate number');
  await expect(waiting.getByLabel('Plate number')).toHaveAttribute('aria-invalid', 'true');

  // Stored answers are there again when the card is, though the board wasn't loaded since.
  await waiting.getByLabel('Plate number').fill('P-7');
  await waiting.getByRole('button', { name: 'Save answers' }).click();
  await expect(waiting.getByText('1 to fill')).toBeHidden();
  await openCard(page, 'QV-2126');
  await openCard(page, 'QV-2125');
  await expect(waiting.getByLabel('Plate number')).toHaveValue('P-7');

  await waiting.getByLabel('Note for the approval (optional)').fill('Colours checked');
  // The second press of the double click must not approve the next phase as well: the order has to
  // stop in Packing.
  await waiting.getByRole('button', { name: 'Approve' }).dblclick();
  // Looks in this column alone, whereas `waiting` finds the card wherever it stands and couldn't
  // tell that it moved.
  const packed = column(page, 'Packing').getByRole('article').filter({ hasText: 'QV-2125' });
  await expect(packed).toContainText('Approved in Quality Check by Gurpreet Singh: Colours checked');

  // Packing is the dispatch desk's.
  await openCard(page, 'QV-2125');
  await expect(packed.getByRole('link', { name: 'Open Production' })).toBeVisible();
  await expect(packed.getByRole('button', { name: /Move to/ })).toHaveCount(0);
});

test('a colleague was quicker, or an answer got lost', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/order-pipe');
  await openCard(page, 'QV-2130');
  const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2130');
  // Moves the order on in the sandbox while the page still shows the old phase, so the press below
  // comes too late. The phase `cp_film` is the one shown as Lamination.
  if (order) enterPhase(sandbox, order, 'cp_film');
  await card(page, 'QV-2130').getByRole('button', { name: 'Move to Quality Check' }).click();
  const refusal = '#QV-2130: Action failed: Order QV-2130 has already moved on, to Lamination.';
  await expect(page.getByRole('main').getByRole('alert')).toHaveText(refusal);
  await expect(column(page, 'Lamination')).toContainText('QV-2130');

  // Clears the first refusal away, or the check for no alert at the end could not hold.
  await page.getByRole('button', { name: 'Close' }).click();
  await page.route('**/order-pipe/move', loseAnswer);
  await openCard(page, 'QV-2124');
  await card(page, 'QV-2124').getByRole('button', { name: 'Move to Quality Check' }).click();
  await expect(column(page, 'Quality Check')).toContainText('QV-2124');
  await expect(page.getByRole('main').getByRole('alert')).toHaveCount(0);
});

test("two windows on one card keep each other's answers", async ({ page, context, signIn, sandboxAddress }) => {
  await signIn('admin');
  // Pages of one context share cookies and storage, so a single sign-in serves both windows.
  const other = await context.newPage();
  for (const window of [page, other]) {
    await window.goto('/order-pipe');
    await openCard(window, 'QV-2131');
  }
  const save = (window: Page) => card(window, 'QV-2131').getByRole('button', { name: 'Save answers' });
  const sheets = card(page, 'QV-2131').getByLabel('Sheets');
  const notes = card(page, 'QV-2131').getByLabel('Notes');
  await card(other, 'QV-2131').getByLabel('Notes').fill('Corners stay open');
  await save(other).click();
  // The other window's save has to be finished before this one saves, otherwise it would be open
  // which of them came first.
  await expect(card(other, 'QV-2131').locator('[data-resting], [aria-busy]')).toHaveCount(0);
  await expect(save(other)).toBeDisabled();
  await sheets.fill('300');
  await save(page).click();
  // This window was loaded before the note was written. Its save of the sheets must leave the note
  // alone and bring it in.
  await expect(notes).toHaveValue('Corners stay open');

  // A board that was asked for before a save comes after it.
  const { promise: isHeld, resolve: release } = Promise.withResolvers<void>();
  await page.route(
    '**/order-pipe/board',
    async (route) => {
      // The board is fetched straight away but handed over only after `release`, so it carries the
      // 300 sheets from before the next save.
      const response = await route.fetch({ url: `${sandboxAddress}/order-pipe/board` });
      await isHeld;
      // The page may have dropped the request by then; failing to answer it is no failure of the
      // test.
      await route.fulfill({ response }).catch(() => {});
    },
    { times: 1 },
  );
  await page.getByRole('button', { name: 'Refresh' }).click();
  await sheets.fill('310');
  await save(page).click();
  await expect(save(page)).toBeDisabled();
  release();
  // The button comes back once the late board has been dealt with; only then does it mean
  // something that the sheets still read 310.
  await expect(page.getByRole('button', { name: 'Refresh' })).toBeEnabled();
  await expect(sheets).toHaveValue('310');
  await other.reload();
  await openCard(other, 'QV-2131');
  await expect(card(other, 'QV-2131').getByLabel('Sheets')).toHaveValue('310');
  await expect(card(other, 'QV-2131').getByLabel('Notes')).toHaveValue('Corners stay open');
});

test('orders pass a hidden approval by themselves, but for one that says why not', async ({
  page,
  signIn,
  sandbox,
}) => {
  // Has to happen before the page is opened, since the orders are passed on when the board loads.
  sandbox.use(samplePipe).versions[0]?.config.removedPhases.push('PENDING_DISPATCH_APPROVAL');
  const orders = sandbox.use(sampleBusiness).orders.filter(({ status }) => status === 'PENDING_DISPATCH_APPROVAL');
  const [stuck, passing] = orders;
  if (!stuck || !passing) throw new Error('No order waits for its dispatch approval');
  // A cancellation that has been asked for holds this order back. However many others wait, they
  // pass, so the message counts 1.
  stuck.cancellation = { requestedAt: '', requestedBy: '', reason: '', itemIds: null };
  await signIn('accounts');
  await page.goto('/order-pipe');
  await expect(page.getByRole('alert')).toContainText(
    '1 order couldn\'t skip "Pending Dispatch Approval" and is waiting.',
  );
  await expect(page.getByRole('alert').getByRole('listitem')).toContainText(`#${stuck.orderNo}`);
  await expect(column(page, 'Pending Dispatch Approval')).toHaveCount(0);
  await expect(column(page, 'Dispatch Approved')).toContainText(passing.orderNo);
});
