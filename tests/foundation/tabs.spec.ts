/*
 * Checks the tabs by keyboard and while their counts are still on the way. One test records the
 * requests to tell moving the focus from choosing a tab. The others hold back the list behind a
 * count and compare the tab before and after it comes.
 */
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test('tabs are one stop of the keyboard, and load nothing on the way along them', async ({ page, signIn }) => {
  const loaded: string[] = [];
  page.on('request', (request) => loaded.push(new URL(request.url()).pathname));
  await signIn('accounts');
  await page.goto('/cost-table');
  const tab = (name: string) => page.getByRole('tab', { name });
  await expect(tab('Cost Slabs')).toBeEnabled();

  await page.getByRole('button', { name: 'Refresh' }).focus();
  await page.keyboard.press('Tab');
  await expect(tab('Cost Slabs')).toBeFocused();
  await page.keyboard.press('ArrowRight');
  // The focus has moved on twice, but the first panel stays and the orders of the focused tab
  // aren't asked for until Enter.
  await page.keyboard.press('ArrowRight');
  await expect(tab('Orders Without Rate')).toBeFocused();
  await expect(page.getByRole('tabpanel', { name: 'Cost Slabs' })).toBeVisible();
  expect(loaded).not.toContain('/cost-table/orders-without-cost');

  await page.keyboard.press('Enter');
  await expect(page.getByRole('tabpanel', { name: 'Orders Without Rate' })).toContainText('QV-2041');
  // The next stop is inside the panel and not another tab.
  await page.keyboard.press('Tab');
  await expect(page.getByRole('searchbox', { name: 'Search orders' })).toBeFocused();
});

for (const [path, list, name] of [
  ['/production', '**/production/orders', 'Sheets'],
  ['/orders', '**/orders/ready-for-dispatch?*', 'Ready for Dispatch'],
] as const) {
  test(`on ${path} no tab says 0 before its count is there, nor moves when it comes`, async ({ page, signIn }) => {
    await page.setViewportSize({ width: 412, height: 844 });
    await signIn('admin');
    const letGo = await holdBack(page, list);
    await page.goto(path);
    const tab = page.getByRole('tab', { name });
    // A plain string has to match the whole text, so "Sheets0" would fail.
    await expect(tab).toHaveText(name);
    const before = await tab.boundingBox();
    letGo();
    // Here the count follows the name directly and can't begin with 0, as in "Sheets12".
    await expect(tab).toHaveText(new RegExp(`^${name}[1-9]`));
    expect(await tab.boundingBox()).toEqual(before);
  });
}
