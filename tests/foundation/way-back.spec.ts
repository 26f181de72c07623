/*
 * Follows the history through lists and forms: where saving, cancelling and Back lead, and what a
 * list remembers. Most tests open `/tasks` first as a known page before the list, so that one step
 * back from the list shows whether a form left an entry behind. `holdBack` delays answers where
 * something has to happen while a list or a save is still under way.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Rounded, as a browser may scroll to fractions of a pixel.
 */
const scrolled = (page: Page) => page.evaluate(() => Math.round(window.scrollY));

test('a saved order leads back to the orders that were found and loaded, and to where one was', async ({
  page,
  signIn,
}) => {
  await signIn('owner');
  await page.goto('/tasks');
  await page.goto('/orders');
  const search = page.getByRole('searchbox', { name: 'Search orders' });
  const rows = page.getByRole('table').locator('tbody > tr');
  const edit = page.getByRole('link', { name: 'Edit Order' }).last();
  // The search has to be answered before more is loaded, or the next 25 could belong to the list
  // without it.
  const found = page.waitForResponse(/orders\?.*search=a/);
  await search.fill('a');
  await found;
  await page.getByRole('button', { name: 'Load next 25 orders' }).click();
  // More are drawn as one comes near them.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    // Two loads of 25 make 50 rows.
    expect(await rows.count()).toBe(50);
  }).toPass();

  /** Corrects the last order that can be, and gives what lets the list come that follows. */
  const save = async (note: string) => {
    await edit.scrollIntoViewIfNeeded();
    const place = await scrolled(page);
    // Far enough down that a list which starts at the top can't pass for one that was restored.
    expect(place).toBeGreaterThan(2000);
    await edit.click();
    await page.getByLabel('Order Notes').fill(note);
    // Held from here on, so the return to the list meets a second page that hasn't come. Until
    // then no rows are shown, not even those of the first page.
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
  // Compared only after all 50 rows are back, as a shorter page couldn't scroll that far.
  await expect.poll(() => scrolled(page)).toBe(first.place);

  // Who does something else by then stays there.
  const second = await save('No calls');
  await page.getByRole('heading', { name: 'Orders', level: 1 }).click();
  second.letCome();
  await expect(rows).toHaveCount(50);
  // Leaves time for a late jump to the old place, which the next line would then catch.
  await page.waitForTimeout(300);
  expect(await scrolled(page)).toBe(0);

  // Both forms are done: the step before the orders is the page before them.
  await page.goBack();
  await expect(page).toHaveURL('/tasks');
});

const WAYS_BACK = [
  // As servers write the address of a pre-rendered page.
  { list: '/orders/', into: 'Edit Order', back: '← Back' },
  { list: '/orders', into: 'Create New Order', back: 'Cancel' },
  { list: '/help', into: 'New question', back: 'Cancel' },
  { list: '/help', into: /^#2/, back: 'All questions' },
  { list: '/complaints', into: 'New Ticket', back: 'Cancel' },
  { list: '/complaints', into: 'CMP-1008', back: 'Back to Complaints' },
  { list: '/shopify', into: /^#1/, back: 'Shopify inbox' },
];

for (const { list, into, back } of WAYS_BACK) {
  test(`after "${back}" from "${into}", Back leads to where one was before ${list}`, async ({ page, signIn }) => {
    await signIn('owner');
    await page.goto('/tasks');
    await page.goto(list);
    // The way back may be a link or a button. The last match is taken, since a locator with
    // several matches would be refused.
    const way = page
      .getByRole('link', { name: back })
      .or(page.getByRole('button', { name: back }))
      .last();
    // The second round reloads the form, so the way back must not depend on what the page held in
    // memory.
    for (const isLoadedAnew of [false, true]) {
      await page.getByRole('link', { name: into }).first().click();
      await expect(page).not.toHaveURL(list);
      if (isLoadedAnew) await page.reload();
      // The second click of the pair must not go a step further, which would end at `/tasks`.
      await way.dblclick();
      await expect(page).toHaveURL(list);
    }
    // After two visits to the form, a single step back still has to reach the page before the
    // list.
    await page.goBack();
    await expect(page).toHaveURL('/tasks');
  });
}

test('a way back that is refused leaves the history as it was', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/tasks');
  await page.goto('/orders');
  await page.getByRole('link', { name: 'Edit Order' }).first().click();
  const notes = page.getByLabel('Order Notes');
  await notes.fill('Call first');
  const question = page.getByRole('alertdialog', { name: 'Leave without saving?' });
  // The address alone could be right while an entry was added or the position moved, so the length
  // and the index are compared too.
  const steps = () => page.evaluate(() => [location.pathname, history.length, navigation.currentEntry?.index]);
  const before = await steps();
  // The page's own button and the browser's Back have to ask the same question and leave the same
  // history when refused.
  for (const leave of [() => page.getByRole('button', { name: '← Back' }).click(), () => page.goBack()]) {
    await leave();
    await question.getByRole('button', { name: 'Keep editing' }).click();
    await expect(notes).toHaveValue('Call first');
    expect(await steps()).toEqual(before);
  }
  await page.getByRole('button', { name: '← Back' }).click();
  await question.getByRole('button', { name: 'Leave page' }).click();
  await expect(page).toHaveURL('/orders');
  await page.goBack();
  await expect(page).toHaveURL('/tasks');
});

test('a form that is saved while a way out of it asks leads there, and nowhere else', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/tasks');
  await page.goto('/orders');
  for (const [leave, address] of [
    [() => page.goBack(), '/orders'],
    [() => page.getByRole('link', { name: 'Billing' }).first().click(), '/billing'],
  ] as const) {
    await page.getByRole('link', { name: 'Edit Order' }).first().click();
    // The address makes the note differ in each round, so the second one is a change even if the
    // first was saved to the same order.
    await page.getByLabel('Order Notes').fill(`Call first, ${address}`);
    // The save is held until the question about leaving is on the screen. Its answer then takes
    // the place of that question, and "OK" leads where the person was already going.
    const letSave = await holdBack(page, '**/edit');
    await page.getByRole('button', { name: 'Save Changes' }).click();
    await leave();
    await expect(page.getByRole('alertdialog', { name: 'Leave without saving?' })).toBeVisible();
    letSave();
    await expect(page.getByRole('alertdialog')).toContainText('Order updated!');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await expect(page).toHaveURL(address);
  }
});

test('a page that was opened from elsewhere gives its place to its list', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/tasks');
  await page.goto('/complaints/new');
  await page.getByRole('link', { name: 'Cancel' }).click();
  await expect(page).toHaveURL('/complaints');
  // One step back reaches `/tasks`, so the list has replaced the form's entry and not been added
  // after it.
  await page.goBack();
  await expect(page).toHaveURL('/tasks');
});

test('in browsers that tell no steps, Back leads into no form that was left', async ({ page, signIn }) => {
  // Without `navigation` a page can't read the index of its history entry, so it can't tell what
  // lies before it.
  await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
  await signIn('owner');
  await page.goto('/complaints');
  await page.getByRole('link', { name: 'New Ticket' }).click();
  await page.getByRole('link', { name: 'Cancel' }).click();
  await expect(page).toHaveURL('/complaints');
  await page.goBack();
  // The step back ends at the list again and not in the cancelled form, though here it takes one
  // step more to get past the list.
  await expect(page).toHaveURL('/complaints');
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 800 }, hasTouch: true, isMobile: true });

  test('a saved form leads on also where its menu was opened meanwhile', async ({ page, signIn }) => {
    await signIn('owner');
    await page.goto('/tasks');
    await page.goto('/orders');
    await page.getByRole('link', { name: 'Edit Order' }).first().click();
    await page.getByLabel('Order Notes').fill('Call first');
    const letSave = await holdBack(page, '**/edit');
    await page.getByRole('button', { name: 'Save Changes' }).click();
    await page.getByRole('button', { name: 'Open menu' }).click();
    letSave();
    await expect(page.getByRole('alertdialog')).toContainText('updated');
    // The address changes before "OK" is pressed, so saving itself has led on, despite the open
    // menu.
    await expect(page).toHaveURL('/orders');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    // Neither the menu nor the form may have left an entry between the list and `/tasks`.
    await page.evaluate(() => window.history.back());
    await expect(page).toHaveURL('/tasks');
  });
});

/**
 * `tab` is a choice that is restored by Back but dropped on a fresh opening. `lastTab` is only
 * clicked to reach its search box, and isn't expected to be reset.
 */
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
    // Where a row has no `tab` this locator would match any tab, so it's used only behind `if
    // (tab)`.
    const chosen = page.getByRole('tab', { name: tab });
    const box = page.getByRole('searchbox', { name: search });
    await open(address);
    if (lastTab) await page.getByRole('tab', { name: lastTab }).click();
    if (tab) await chosen.click();
    if (search) await box.fill('sharma');

    await open('/dashboard');
    // Back has to restore the tab and the search, whereas opening the same list through the
    // navigation, further down, has to start without them.
    await page.goBack();
    if (tab) await expect(chosen).toHaveAttribute('aria-selected', 'true');
    if (search) await expect(box).toHaveValue('sharma');

    await open('/dashboard');
    await open(address);
    if (tab) await expect(chosen).toHaveAttribute('aria-selected', 'false');
    // The fresh list stands on another tab, so this one is chosen again before its search box is
    // checked.
    if (tab && search) await chosen.click();
    if (search) await expect(box).toHaveValue('');
  });
}
