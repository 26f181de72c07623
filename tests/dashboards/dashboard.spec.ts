/*
 * Drives the dashboard in a browser under several roles and checks what its cards show when an
 * answer fails, arrives late or gets lost. Made-up routes decide single answers, and the sample
 * business in the sandbox is changed directly to play a colleague. The second test runs through
 * several cards on one loaded page, so its steps build on each other and on the routes set before
 * them.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';

/**
 * A string name matches any part of the accessible name, ignoring case.
 */
const card = (page: Page, name: string | RegExp) => page.getByRole('region', { name });
/**
 * By the CORS rules, this header lets a page of any origin read the answer that carries it.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

// A day that moved with the device would show here.
test.use({ timezoneId: 'America/Los_Angeles' });

test('each role has its own dashboard', async ({ page, signIn, browser }) => {
  await signIn('owner');
  await page.goto('/dashboard');
  await expect(card(page, 'Cashflow')).toContainText('Vs Last Month');
  await expect(card(page, 'Sales Employee Profit')).toContainText('Profit After Deductions');
  await expect(page.getByRole('link', { name: 'Full Web Analytics →' })).toBeVisible();
  await card(page, 'Super Admin Tasks').getByRole('button', { name: 'Order approvals' }).click();
  await expect(page).toHaveURL(/\/accounts/);

  // A context of its own keeps the second role's cookies apart from the owner's, and the origin of
  // the open page makes '/dashboard' resolve there.
  const context = await browser.newContext({ baseURL: new URL(page.url()).origin });
  await signIn('dispatch', context);
  const desk = await context.newPage();
  await desk.goto('/dashboard');
  await expect(card(desk, 'Parcel report')).toContainText('Not picked');
  await expect(card(desk, 'Order Pipeline')).toBeVisible();
  // toBeHidden also passes while nothing has rendered, so the visible cards have to be awaited
  // first.
  for (const name of ['Cashflow', 'Website Visitors', 'Calls & Leads']) await expect(card(desk, name)).toBeHidden();
  await context.close();
});

test('what came late or not at all never passes for the figures asked for', async ({
  page,
  signIn,
  loseAnswer,
  sandbox,
}) => {
  await signIn('admin');
  // Asked for once before the page is alive, and then by the screen.
  await page.route('**/dashboard/summary', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }), {
    times: 2,
  });
  await page.route('**/dashboard/customer-birthdays', (route) =>
    route.fulfill({
      json: { todayList: [], thisWeek: [], thisMonth: [], weekStart: '2026-03-30', weekEnd: '2026-04-05' },
      headers: ANY_ORIGIN,
    }),
  );
  await page.goto('/dashboard');
  await expect(page.getByText('Could not load dashboard')).toBeVisible();
  // Both made-up failures are used up by now, so this request gets past the route.
  await page.getByRole('button', { name: 'Retry' }).click();

  const birthdays = card(page, 'Customer Birthdays');
  await birthdays.getByRole('button', { name: 'This Week (0)' }).click();
  // Read as midnight UTC, '2026-03-30' would be 29 March in Los Angeles; the label shows the day
  // as it was written.
  await expect(birthdays).toContainText('No customer birthdays this week (30 Mar – 5 Apr).');

  const board = card(page, 'Sales Leaderboard');
  let answerOldest = () => {};
  const asked: (string | null)[] = [];
  // The first request waits for answerOldest, the second is answered at once and the third is
  // refused. Each is counted before any waiting, so the test can tell when it has arrived.
  await page.route('**/agent-leaderboard?*', async (route) => {
    const month = new URL(route.request().url()).searchParams.get('month');
    asked.push(month);
    if (asked.length === 3) return route.fulfill({ status: 400, json: {}, headers: ANY_ORIGIN });
    if (asked.length === 1) await new Promise<void>((resolve) => (answerOldest = resolve));
    const json = [{ id: 'a', name: `Seller of ${month}`, monthOrders: 1, monthRevenue: 1_234_567.5 }];
    // The page may have given it up.
    await route.fulfill({ json, headers: ANY_ORIGIN }).catch(() => {});
  });
  const month = board.getByRole('combobox');
  await month.selectOption({ index: 2 });
  // Without this wait the second choice could overtake the first, and the wrong request would be
  // held.
  await expect.poll(() => asked.length).toBe(1);
  await month.selectOption({ index: 3 });
  await expect(board).toContainText('₹12,34,567.5');
  answerOldest();
  // asked[1] is the month chosen second. The answer for the first month, released after it, must
  // not take its place.
  await expect(board).toContainText(`Seller of ${asked[1]}`);
  await month.selectOption({ index: 4 });
  await expect(board).toContainText("Couldn't load this month.");
  await expect(board).not.toContainText('Seller of');

  const parcels = card(page, 'Parcel report');
  await parcels.getByRole('button', { name: 'RTO and RTO in transit' }).click();
  const reason = parcels.getByLabel(/^RTO reason for order/);
  await page.route('**/parcel-status', (route) => route.fulfill({ status: 400, json: {}, headers: ANY_ORIGIN }), {
    times: 1,
  });
  await reason.fill('Shop closed');
  await parcels.getByRole('button', { name: 'Not picked' }).click();
  await parcels.getByRole('button', { name: 'RTO and RTO in transit' }).click();
  // This save meets the single 400. The reason has survived a change of filter and must survive
  // the refusal too.
  await reason.press('Enter');
  await expect(parcels).toContainText('Not saved, try again');
  await expect(reason).toHaveValue('Shop closed');
  await page.route('**/parcel-status', loseAnswer);
  await reason.press('Enter');
  // Without exact, 'Saved' would also match 'Not saved, try again'.
  await expect(parcels.getByText('Saved', { exact: true })).toBeVisible();
  await expect(parcels.getByRole('button', { name: 'Save', exact: true })).toBeDisabled();

  // What a colleague has written since isn't replaced unasked.
  const parcel = sandbox.use(sampleBusiness).shipments.find(({ rtoReason }) => rtoReason === 'Shop closed');
  // Goes straight into the sandbox data, so the page still holds 'Shop closed' as the last known
  // reason.
  if (parcel) parcel.rtoReason = 'Refused at the door';
  await page.clock.setFixedTime(Date.now() + 20_000);
  await reason.fill('Moved away');
  await reason.press('Enter');
  await expect(page.getByRole('alertdialog')).toContainText('Somebody has set this to "Refused at the door"');
  // Escape declines the replacement, and the field takes over the colleague's reason instead of
  // 'Moved away'.
  await page.keyboard.press('Escape');
  await expect(reason).toHaveValue('Refused at the door');
});
