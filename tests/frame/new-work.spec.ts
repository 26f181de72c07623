/*
 * Browser tests that work added to the data while a page is open reaches the user, without costing
 * him what he has begun. They take a row out of the sandbox's sample list, open the page and put
 * the row back, then click the page's own link or go away and return. Absence is played by moving
 * the page's clock between leaving and returning. The last test instead holds back a second
 * answer, to see that what the first one brought stays on the screen.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack as holdAnswerBack } from '../hold-back.ts';

/** Takes a record out of its list until a colleague has done his part. */
function holdBack<Row>(rows: Row[], isWanted: (row: Row) => boolean): () => void {
  // The array is changed in place, as the pages are served from it. A miss gives index -1, for
  // which splice takes the last row, so the row alone can't tell a miss.
  const index = rows.findIndex(isWanted);
  const [row] = rows.splice(index, 1);
  if (index < 0 || !row) throw new Error('The sample is gone.');
  return () => void rows.splice(index, 0, row);
}

const openAgain = (page: Page, desk: string) =>
  page.getByRole('complementary').getByRole('link', { name: desk, exact: true }).click();
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const order = (page: Page, orderNo: string) =>
  page.getByRole('main').getByRole('listitem').filter({ hasText: orderNo }).first();

test('a desk sees new work by its own link, and keeps what is ticked', async ({ page, signIn, sandbox }) => {
  const { orders, shipments } = sandbox.use(sampleBusiness);
  await signIn('admin');
  // Dispatch has to come last, because the steps after the loop go on from its page.
  for (const [desk, address, orderNo] of [
    ['Production', '/production', 'QV-2140'],
    ['Dispatch', '/dispatch', 'QV-2117'],
  ] as const) {
    const approve = holdBack(orders, (other) => other.orderNo === orderNo);
    await page.goto(address);
    // A page with nothing drawn yet would pass toBeHidden too, so some order must show first.
    await expect(order(page, 'QV-').first()).toBeVisible();
    await expect(order(page, orderNo)).toBeHidden();
    if (desk === 'Dispatch') await order(page, 'QV-2120').getByLabel('Visiting Card').uncheck();
    approve();
    await openAgain(page, desk);
    await expect(order(page, orderNo)).toBeVisible();
  }
  await expect(order(page, 'QV-2120').getByLabel('Visiting Card')).not.toBeChecked();

  const book = holdBack(shipments, ({ status }) => status === 'PACKED');
  // Counted while the packed shipment is out. It isn't DELIVERED, so its return raises the number
  // by exactly one.
  const count = shipments.filter(({ status }) => status !== 'DELIVERED').length;
  await tab(page, 'History').click();
  await expect(tab(page, 'History')).toHaveText(`History (${count})`);
  book();
  await openAgain(page, 'Dispatch');
  await expect(tab(page, 'History')).toHaveText(`History (${count + 1})`);
});

/** Ways to leave the queue, and back to it. */
const WAYS = {
  window: async (page: Page, isBack: boolean) => {
    // Only the browser knows whether a page is in sight.
    await page.evaluate(
      (value) => {
        // The property stays configurable so that coming back can define it again. Setting it
        // tells nobody, hence the event sent by hand.
        Object.defineProperty(document, 'visibilityState', { configurable: true, value });
        document.dispatchEvent(new Event('visibilitychange'));
      },
      isBack ? 'visible' : 'hidden',
    );
  },
  tab: async (page: Page, isBack: boolean) => {
    await tab(page, isBack ? 'Queue' : 'History').click();
  },
};

for (const [name, go] of Object.entries(WAYS)) {
  test(`who comes back from another ${name} after five minutes finds new work, unless something is begun`, async ({
    page,
    signIn,
    sandbox,
  }) => {
    const approve = holdBack(sandbox.use(sampleBusiness).orders, ({ orderNo }) => orderNo === 'QV-2117');
    let reads = 0;
    page.on('request', (request) => {
      if (request.url().endsWith('/dispatch/orders')) reads++;
    });
    await signIn('dispatch');
    await page.goto('/dispatch');
    let now = Date.now();
    const beAway = async (minutes: number) => {
      await go(page, false);
      // The clock moves only between leaving and returning, and stands still from then on, which
      // makes the time away exact.
      now += minutes * 60_000;
      await page.clock.setFixedTime(now);
      await go(page, true);
    };
    const item = order(page, 'QV-2120').getByLabel('Visiting Card');
    const boy = order(page, 'QV-2116').getByLabel('Delivery boy name');
    await item.uncheck();
    approve();
    // Six minutes would be enough, but the unticked item counts as something begun. In the next
    // round the name in the box does the same.
    await beAway(6);
    await item.check();
    await boy.fill('Ramesh');
    await beAway(6);
    await boy.fill('');
    // Nothing is begun now, but four minutes are too few, and earlier absences don't add up: the
    // clock has moved 6 + 6 + 4 = 16 minutes and reads is still 1. Exactly five minutes are then
    // enough for the second read.
    await beAway(4);
    expect(reads).toBe(1);
    await beAway(5);
    await expect(order(page, 'QV-2117')).toBeVisible();
    expect(reads).toBe(2);
  });
}

test('who comes back before the network does is told of no failure, and finds new work once it is there', async ({
  page,
  signIn,
  sandbox,
}) => {
  const approve = holdBack(sandbox.use(sampleBusiness).orders, ({ orderNo }) => orderNo === 'QV-2117');
  await signIn('dispatch');
  await page.goto('/dispatch');
  await expect(order(page, 'QV-2120')).toBeVisible();
  // What watches over the page comes after it.
  await page.waitForLoadState('networkidle');
  await WAYS.window(page, false);
  await page.context().setOffline(true);
  approve();
  await page.clock.setFixedTime(Date.now() + 6 * 60_000);
  await WAYS.window(page, true);
  // Gives a failed read the time to show its message; toBeHidden alone would pass at once.
  await page.waitForTimeout(300);
  await expect(page.getByText('Network error.')).toBeHidden();
  // Nothing is clicked after this, so the page has to read again by itself.
  await page.context().setOffline(false);
  await expect(order(page, 'QV-2117')).toBeVisible();
});

test('what is read stays before the eyes while its page is read anew', async ({ page, signIn }) => {
  await signIn('admin');
  for (const [address, tabName, path, text] of [
    ['/rate-calculator', 'Rates', '**/rate-calculator/rates', 'Plate & Punching'],
    ['/paper-inventory', 'Press Statement', '**/paper-inventory/statement', 'total sheets in stock'],
    ['/billing', 'GST Summary', '**/billing/gst-summary', 'HSN/SAC-wise Breakdown'],
  ] as const) {
    await page.goto(address);
    await tab(page, tabName).click();
    const shown = page.getByRole('tabpanel').getByText(text).first();
    await expect(shown).toBeVisible();
    const asked = page.waitForRequest(path);
    const letCome = await holdAnswerBack(page, path);
    await page.getByRole('complementary').locator('a[aria-current=page]').click();
    await asked;
    // The second answer is still held, so a text in sight after this pause can only come from the
    // first one.
    await page.waitForTimeout(100);
    await expect(shown).toBeVisible();
    letCome();
  }
});
