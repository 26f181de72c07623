import type { Locator, Page, Route } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { holdBack } from './hold-back.ts';

/**
 * Whoever presses and goes on to another page still learns that it failed: another row is all that the next press needs. With
 * `busy` it must not begin again beside itself either, and its button is found busy by whoever comes back.
 */
type Press = {
  at: string;
  press: (page: Page) => Promise<unknown>;
  /** The service's path of what is sent. */
  write: string;
  /** Names what was done, over what is told of it. */
  title: string | RegExp;
  /** The button as one finds it again; `open` leads there. */
  busy?: (page: Page) => Locator;
  open?: (page: Page) => Promise<unknown>;
};

const button = (name: string) => (page: Page) => page.getByRole('button', { name });
const rowOf = (page: Page, text: string | RegExp) => page.getByRole('row').filter({ hasText: text });
const openTab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();
/** Presses a button and answers its question. */
const confirm = async (page: Page, pressed: Locator) => {
  await pressed.click();
  await page.getByRole('alertdialog').getByRole('button').last().click();
};
const fileOf = (name: string) => ({ name, mimeType: 'text/csv', buffer: Buffer.from('AWB77001001,225') });
const pick = (page: Page, name: string) =>
  page.getByRole('main').locator('input[type=file]').first().setInputFiles(fileOf(name));

const PRESSES: Record<string, Press> = {
  'the approval of an order': {
    at: '/accounts',
    press: (page) =>
      page.getByRole('article', { name: 'QV-2148', exact: true }).getByRole('button', { name: 'Approve' }).click(),
    write: '**/accounts/*/approve',
    title: 'Approval of QV-2148',
  },
  'the approval of a dispatch': {
    at: '/accounts?tab=dispatch',
    press: async (page) => {
      await page.getByRole('button', { name: 'QV-2113' }).click();
      await page.getByRole('button', { name: 'Approve Dispatch' }).click();
    },
    write: '**/approve-dispatch',
    title: 'Dispatch of QV-2113',
  },
  "a vendor's payment": {
    at: '/accounts?tab=vendors',
    press: (page) => confirm(page, rowOf(page, 'BC-91').getByRole('button', { name: 'Mark Paid' })),
    write: '**/accounts/vendor-statements/*/*/paid',
    title: /^Payment to /,
    busy: (page) => rowOf(page, 'BC-91').getByRole('button'),
  },
  "the gateway's sync": {
    at: '/accounts?tab=razorpay_payments',
    press: (page) => button('Sync now')(page).click(),
    write: '**/razorpay-statement/sync',
    title: 'Razorpay sync',
    busy: button('Syncing...'),
  },
  'a commission sheet': {
    at: '/accounts?tab=commission',
    press: async (page) => {
      await page.getByRole('listitem').filter({ hasText: 'Ritu Sharma' }).getByRole('button').first().click();
      await button('Verify')(page).click();
    },
    write: '**/commission/verify?*',
    title: /^Commission of Ritu Sharma/,
  },
  'a bank statement': {
    at: '/bank-statement',
    press: (page) => pick(page, 'hdfc-jan.csv'),
    write: '**/bank-statement/import',
    title: 'Import of hdfc-jan.csv',
    busy: button('Importing…'),
  },
  'matching bank lines anew': {
    at: '/bank-statement',
    press: (page) => button('Re-run Auto-match')(page).click(),
    write: '**/bank-statement/rematch?*',
    title: 'Re-run Auto-match',
    busy: button('Re-run Auto-match'),
  },
  'the sync with all couriers': {
    at: '/dispatch',
    open: openTab('History'),
    press: (page) => button('Sync All Couriers')(page).click(),
    write: '**/sync-all-couriers',
    title: 'Sync All Couriers',
    busy: button('Syncing…'),
  },
  'a delivery that the customer hears of': {
    at: '/dispatch',
    open: openTab('History'),
    press: (page) => confirm(page, rowOf(page, 'QV-2070').getByRole('button', { name: 'Delivered' })),
    write: '**/mark-delivered',
    title: /^QV-2070/,
    busy: (page) => rowOf(page, 'QV-2070').getByRole('button', { name: '…' }),
  },
  "a courier's remittance": {
    at: '/remittance-import',
    open: (page) => button('Import Reports')(page).click(),
    press: async (page) => {
      await page.getByLabel('Remittance Report (required)').setInputFiles(fileOf('cod-7.csv'));
      await button('Upload & Match')(page).click();
    },
    write: '**/remittance/import',
    title: 'Import of cod-7.csv',
    busy: button('Importing…'),
  },
  'an item taken out of the house': {
    at: '/production?tab=inhouse',
    press: (page) => confirm(page, rowOf(page, 'QV-2133').getByRole('button', { name: 'Undo' })),
    write: '**/assign-category',
    title: /^Unassign /,
  },
  'sheets of waiting items': {
    at: '/production?tab=sheets',
    press: (page) => confirm(page, button('Auto Create ERP Sheets')(page)),
    write: '**/auto-organize',
    title: 'Auto Create ERP Sheets',
    busy: button('Auto Create ERP Sheets'),
  },
  "the attendance machine's report": {
    at: '/attendance',
    press: async (page) => {
      await pick(page, 'month.xls');
      await page.getByRole('button', { name: 'Import', exact: true }).click();
    },
    write: '**/attendance/import',
    title: 'Import of month.xls',
    busy: (page) => page.getByRole('button', { name: 'Import', exact: true }),
  },
  'a deleted employee': {
    at: '/hr',
    press: (page) => confirm(page, button('Delete Gurpreet Singh')(page)),
    write: '**/hr/employees/*',
    title: 'Delete employee',
  },
};

const FAILURES: Record<string, { fail: (route: Route) => Promise<void>; told: string }> = {
  refused: { fail: (route) => route.fulfill({ status: 409, json: { message: 'Not today' } }), told: 'Not today' },
  'without an answer': { fail: (route) => route.abort(), told: 'It may have been saved all the same.' },
};

async function goOn(page: Page): Promise<void> {
  await page.getByRole('navigation').getByRole('link', { name: 'Tasks' }).first().click();
  await expect(page.getByRole('heading', { name: 'Tasks', exact: true })).toBeVisible();
}

for (const [what, { at, open, press, write, title, busy }] of Object.entries(PRESSES)) {
  test(`who has gone on is told once that it failed: ${what}`, async ({ page, signIn }) => {
    let sent = 0;
    let end = Promise.withResolvers<(route: Route) => Promise<void>>();
    await page.route(write, async (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      sent++;
      await (await end.promise)(route);
    });
    await signIn('owner');
    await page.goto(at);
    for (const { fail, told } of Object.values(FAILURES)) {
      const before = sent;
      await open?.(page);
      await press(page);
      await expect.poll(() => sent).toBe(before + 1);
      await goOn(page);
      if (busy) {
        await page.goBack();
        await open?.(page);
        await expect(busy(page)).toHaveAttribute('aria-busy', 'true');
        await goOn(page);
      }
      end.resolve(fail);
      end = Promise.withResolvers();
      const message = page.getByRole('alertdialog', { name: title });
      await expect(message).toContainText(told);
      await message.getByRole('button', { name: 'OK' }).click();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      await expect(page.getByText("Can't reach the server")).toHaveCount(0);
      expect(sent).toBe(before + 1);
      await page.goBack();
    }
  });
}

test('who has come back sees what an earlier press has changed, once it is done', async ({ page, signIn }) => {
  const letGo = await holdBack(page, '**/bank-statement/rematch?*');
  await signIn('accounts');
  await page.goto('/bank-statement');
  await button('Re-run Auto-match')(page).click();
  await goOn(page);
  await page.goBack();
  await openTab('Review Queue')(page);
  const rent = page.getByRole('listitem').filter({ hasText: 'SHOP RENT' });
  await expect(rent).toBeVisible();
  letGo();
  await page.getByRole('alertdialog', { name: 'Re-matched' }).getByRole('button').click();
  await expect(rent).toBeHidden();
});
