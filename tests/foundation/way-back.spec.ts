import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const scrolled = (page: Page) => page.evaluate(() => Math.round(window.scrollY));

test('a saved order leads back to the orders that were found and loaded, and to where one was', async ({
  page,
  signIn,
}) => {
  await signIn('owner');
  await page.goto('/orders');
  const search = page.getByRole('searchbox', { name: 'Search orders' });
  const rows = page.getByRole('table').locator('tbody > tr');
  const edit = page.getByRole('link', { name: 'Edit Order' }).last();
  const found = page.waitForResponse(/orders\?.*search=a/);
  await search.fill('a');
  await found;
  await page.getByRole('button', { name: 'Load next 25 orders' }).click();
  // More are drawn as one comes near them.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    expect(await rows.count()).toBe(50);
  }).toPass();

  /** Corrects the last order that can be, and gives what lets the list come that follows. */
  const save = async (note: string) => {
    await edit.scrollIntoViewIfNeeded();
    const place = await scrolled(page);
    expect(place).toBeGreaterThan(2000);
    await edit.click();
    await page.getByLabel('Order Notes').fill(note);
    const letCome = await holdBack(page, '**/orders?page=2&*');
    await page.getByRole('button', { name: 'Save Changes' }).click();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(search).toHaveValue('a');
    await expect(rows).toHaveCount(0);
    return { place, letCome };
  };

  const first = await save('Call first');
  first.letCome();
  await expect(rows).toHaveCount(50);
  await expect.poll(() => scrolled(page)).toBe(first.place);

  // Who does something else by then stays there.
  const second = await save('No calls');
  await page.getByRole('heading', { name: 'Orders', level: 1 }).click();
  second.letCome();
  await expect(rows).toHaveCount(50);
  await page.waitForTimeout(300);
  expect(await scrolled(page)).toBe(0);
});

const LISTS = [
  { address: '/orders', tab: 'In Progress', search: 'Search orders' },
  { address: '/customer-directory', search: 'Search customers' },
  { address: '/crm', tab: 'Kanban', search: 'Search leads' },
  { address: '/production', tab: 'All', search: 'Search the board' },
  { address: '/billing', tab: 'Estimates', search: 'Search estimates' },
  { address: '/dispatch', tab: 'History', search: 'Search shipments' },
  { address: '/tasks', tab: 'Created by me' },
  { address: '/shopify', tab: 'Rejected', search: 'Search shop orders' },
  { address: '/bank-statement', search: 'Search description' },
  // The device remembers its tab.
  { address: '/accounts', lastTab: 'Receipt History', search: 'Search receipts' },
  { address: '/accounts', lastTab: 'Payment Verification', search: 'Search payments' },
  { address: '/accounts', lastTab: 'Vendor Statements', search: 'Search vendor statements' },
];

for (const { address, tab, lastTab, search } of LISTS) {
  test(`${address} ${lastTab ?? ''} is as it was left for who comes back, and fresh for who opens it`, async ({
    page,
    signIn,
  }) => {
    await signIn('owner');
    await page.goto('/dashboard');
    const open = async (href: string) => {
      // The navigation may keep it folded.
      await page.locator(`nav a[href="${href}"]`).first().dispatchEvent('click');
      await expect(page.locator(`nav a[href="${href}"]`).first()).toHaveAttribute('aria-current', 'page');
    };
    const chosen = page.getByRole('tab', { name: tab });
    const box = page.getByRole('searchbox', { name: search });
    await open(address);
    if (lastTab) await page.getByRole('tab', { name: lastTab }).click();
    if (tab) await chosen.click();
    if (search) await box.fill('sharma');

    await open('/dashboard');
    await page.goBack();
    if (tab) await expect(chosen).toHaveAttribute('aria-selected', 'true');
    if (search) await expect(box).toHaveValue('sharma');

    await open('/dashboard');
    await open(address);
    if (tab) await expect(chosen).toHaveAttribute('aria-selected', 'false');
    if (tab && search) await chosen.click();
    if (search) await expect(box).toHaveValue('');
  });
}
