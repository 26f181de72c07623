import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';

/** Takes a record out of its list until a colleague has done his part. */
function holdBack<Row>(rows: Row[], isWanted: (row: Row) => boolean): () => void {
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
  for (const [desk, address, orderNo] of [
    ['Production', '/production', 'QV-2140'],
    ['Dispatch', '/dispatch', 'QV-2117'],
  ] as const) {
    const approve = holdBack(orders, (other) => other.orderNo === orderNo);
    await page.goto(address);
    await expect(order(page, 'QV-').first()).toBeVisible();
    await expect(order(page, orderNo)).toBeHidden();
    if (desk === 'Dispatch') await order(page, 'QV-2120').getByLabel('Visiting Card').uncheck();
    approve();
    await openAgain(page, desk);
    await expect(order(page, orderNo)).toBeVisible();
  }
  await expect(order(page, 'QV-2120').getByLabel('Visiting Card')).not.toBeChecked();

  const book = holdBack(shipments, ({ status }) => status === 'PACKED');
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
      now += minutes * 60_000;
      await page.clock.setFixedTime(now);
      await go(page, true);
    };
    const item = order(page, 'QV-2120').getByLabel('Visiting Card');
    const boy = order(page, 'QV-2116').getByLabel('Delivery boy name');
    await item.uncheck();
    approve();
    await beAway(6);
    await item.check();
    await boy.fill('Ramesh');
    await beAway(6);
    await boy.fill('');
    await beAway(4);
    expect(reads).toBe(1);
    await beAway(5);
    await expect(order(page, 'QV-2117')).toBeVisible();
    expect(reads).toBe(2);
  });
}
