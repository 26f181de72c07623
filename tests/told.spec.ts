/*
 * Tries, over accounts, dispatch, production, staff and sales pages, that the outcome of a press
 * reaches whoever has left the page. The loop takes each entry of PRESSES through both FAILURES:
 * the request is held, the page is left through goOn, and the failure must then show in one
 * dialog. Three further tests stand beside it: a success that changes a list after the return, two
 * refusals told on another tab, and a refusal during a page change. In all of them the routes are
 * set before signing in, and the answer is released only after the move away.
 */
import type { Locator, Page, Route } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { holdBack } from './hold-back.ts';

/**
 * Whoever presses and goes on to another page still learns that it failed: another row is all that the next press needs. With
 * `busy` it must not begin again beside itself either, and its button is found busy by whoever comes back.
 */
type Press = {
  /**
   * Loaded anew after each round, so the address has to lead to the right tab by itself or with
   * the help of `open`.
   */
  at: string;
  /**
   * Done when the pressing is done, not when the answer is there: the request is still held at
   * that point, and waiting for its result here would never end.
   */
  press: (page: Page) => Promise<unknown>;
  /** The service's path of what is sent. */
  write: string;
  /** Names what was done, over what is told of it. */
  title: string | RegExp;
  /** What is told where no answer came, if not the usual. */
  lost?: string;
  /** The button as one finds it again; `open` leads there. */
  busy?: (page: Page) => Locator;
  open?: (page: Page) => Promise<unknown>;
};

const button = (name: string) => (page: Page) => page.getByRole('button', { name });
/**
 * The text may be any part of the row, so it has to be one that a single row carries, such as an
 * order or bill number.
 */
const rowOf = (page: Page, text: string | RegExp) => page.getByRole('row').filter({ hasText: text });
const openTab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();
/** Presses a button and answers its question. */
const confirm = async (page: Page, pressed: Locator) => {
  // The click only brings up the question; the request is expected after the answer to it.
  await pressed.click();
  await page.getByRole('alertdialog').getByRole('button').last().click();
};
/**
 * One short line is enough for any type of file, since the loop answers the upload itself and no
 * service reads it.
 */
const fileOf = (name: string, mimeType = 'text/csv') => ({ name, mimeType, buffer: Buffer.from('AWB77001001,225') });
/**
 * Fills the file input directly, which works for a hidden one and needs no chooser. It takes the
 * first input within main, so another one placed before it would get the file instead.
 */
const pick = (page: Page, name: string, mimeType?: string) =>
  page.getByRole('main').locator('input[type=file]').first().setInputFiles(fileOf(name, mimeType));
const openBonusPoints = async (page: Page) => {
  // The tab comes first, as the activities are opened within it.
  await openTab('Bonus Points')(page);
  await page.getByRole('button', { name: /^Admin — activities/ }).click();
};

/**
 * Each `write` pattern has to match the request of its own press; if it matched nothing, the count
 * would stay at 0 and the trial would stop there.
 */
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
      // The order is picked first, and the approval then applies to it.
      await button('QV-2113')(page).click();
      await button('Approve Dispatch')(page).click();
    },
    write: '**/approve-dispatch',
    title: 'Dispatch of QV-2113',
  },
  "a vendor's payment": {
    at: '/accounts?tab=vendors',
    press: (page) => confirm(page, rowOf(page, 'BC-91').getByRole('button', { name: 'Mark Paid' })),
    write: '**/accounts/vendor-statements/*/*/paid',
    title: /^Payment to /,
    // Asked for without a name, so it is found whatever it is called while busy. This holds as
    // long as the row has a single button.
    busy: (page) => rowOf(page, 'BC-91').getByRole('button'),
  },
  'a verified debit': {
    at: '/accounts?tab=payment_verification',
    // The amount picks out the row. The exact name keeps out buttons that merely contain the word,
    // such as one reading "Verified".
    press: (page) => rowOf(page, '₹18,400.00').getByRole('button', { name: 'Verify', exact: true }).click(),
    write: '**/payment-verification/*/recheck',
    title: /₹18,400.00$/,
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
      // The first button in the person's entry has to be pressed before Verify is.
      await page.getByRole('listitem').filter({ hasText: 'Ritu Sharma' }).getByRole('button').first().click();
      await button('Verify')(page).click();
    },
    write: '**/commission/verify?*',
    title: /^Commission of Ritu Sharma/,
  },
  'a bank statement': {
    at: '/bank-statement',
    // Choosing the file is the whole press here; the import starts without a further button.
    press: (page) => pick(page, 'hdfc-jan.csv'),
    write: '**/bank-statement/import',
    title: 'Import of hdfc-jan.csv',
    busy: button('Importing…'),
  },
  'matching bank lines anew': {
    at: '/bank-statement',
    // The name stays the same while it runs, so on return only aria-busy tells a running match
    // from an idle one.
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
    // While the request is held the button in this row goes by '…', so 'Delivered' would no longer
    // find it.
    busy: (page) => rowOf(page, 'QV-2070').getByRole('button', { name: '…' }),
  },
  "a courier's remittance": {
    at: '/remittance-import',
    // Needed again on return, because the button that shows the running import is looked for only
    // after this step.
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
    // The question about the undo is answered as well; until then nothing is sent.
    press: (page) => confirm(page, rowOf(page, 'QV-2133').getByRole('button', { name: 'Undo' })),
    write: '**/assign-category',
    title: /^Unassign QV-2133 — /,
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
      // Unlike the bank statement, the file alone sends nothing: Import has to follow.
      await pick(page, 'month.xls');
      await page.getByRole('button', { name: 'Import', exact: true }).click();
    },
    write: '**/attendance/import',
    title: 'Import of month.xls',
    busy: (page) => page.getByRole('button', { name: 'Import', exact: true }),
  },
  'a deleted employee': {
    at: '/hr',
    // The pattern for this write would also fit the reading of a single employee, which the loop
    // lets through because it is a GET.
    press: (page) => confirm(page, button('Delete Gurpreet Singh')(page)),
    write: '**/hr/employees/*',
    title: 'Delete employee',
  },
  'the approval of a bonus claim': {
    at: '/loyalty',
    open: openBonusPoints,
    press: (page) => button('Approve')(page).first().click(),
    write: '**/rewards/bonus/claims/*/approve',
    title: /^Bonus claim for /,
    busy: (page) => button('Approve')(page).first(),
  },
  'credited points': {
    at: '/loyalty',
    open: openBonusPoints,
    // Both choices are made within the region, so fields of the same label elsewhere on the page
    // do not matter.
    press: async (page) => {
      const credit = page.getByRole('region', { name: 'Direct credit' });
      await credit.getByLabel('Activity to credit').selectOption({ label: 'A month without a day off — 75 pts' });
      await credit.getByLabel('Who gets the points').selectOption({ label: 'Ritu Sharma' });
      await credit.getByRole('button', { name: 'Credit points' }).click();
    },
    write: '**/direct-credit',
    title: 'Points for Ritu Sharma',
  },
  'a reminder to all customers': {
    at: '/loyalty',
    // What was begun may go on without an answer, so the entry brings its own words for that case
    // in place of the usual ones.
    press: (page) => confirm(page, button('Bulk send reminder')(page)),
    write: '**/bulk-send-reminder',
    title: 'Reminder of loyalty points',
    lost: 'The reminders may be going out all the same.',
    busy: button('Bulk send reminder'),
  },
  "the marketing desk's queue": {
    at: '/marketing',
    press: (page) => button('Run Queue Now')(page).click(),
    write: '**/broadcasts/process',
    title: 'Run of the message queue',
    lost: 'The messages may be going out all the same',
    busy: button('Running...'),
  },
  'a paused festival': {
    at: '/events',
    open: openTab('Festivals'),
    // The row's name is also the title of the dialog, which tells which festival was meant.
    press: (page) => rowOf(page, 'Diwali').getByRole('button', { name: 'Pause' }).click(),
    write: '**/events/festivals/*',
    title: 'Diwali',
  },
  'the logo': {
    at: '/settings',
    press: (page) => pick(page, 'logo.png', 'image/png'),
    write: '**/branding/logo',
    title: 'Logo',
  },
  'a statement of calls': {
    at: '/call-compliance',
    // Told under the name of the file, so the title changes with the name given here.
    press: (page) => pick(page, 'ritu.pdf', 'application/pdf'),
    write: '**/call-logs/import',
    title: 'ritu.pdf',
    busy: button('Upload monthly statement PDF'),
  },
  "a lead's status": {
    at: '/crm',
    press: (page) => page.getByLabel('Status of Suresh Pillai').selectOption('Won'),
    write: '**/crm/leads/*/status',
    title: 'Suresh Pillai',
  },
  "the sync of customers' addresses": {
    at: '/customer-directory',
    press: (page) => button('Sync address')(page).click(),
    write: '**/sync-locations',
    title: 'Sync address',
    busy: button('Syncing'),
  },
  "a shop's order": {
    at: '/shopify/review?id=shop-order-3',
    press: (page) => confirm(page, button('Approve & Create Order')(page)),
    write: '**/inbox/orders/*/approve',
    title: /^Shop order /,
    busy: button('Working…'),
  },
  'an order on the pipe': {
    at: '/order-pipe',
    press: async (page) => {
      const order = page.getByRole('article').filter({ hasText: 'QV-2130' });
      await order.getByRole('button').first().click();
      // Offered only after the order's first button has been pressed, and looked for within the
      // same order.
      await order.getByRole('button', { name: 'Move to Quality Check' }).click();
    },
    write: '**/order-pipe/move',
    title: 'Order pipe: #QV-2130',
  },
  'an answer at the bell': {
    at: '/dashboard',
    press: async (page) => {
      await page.getByRole('button', { name: /^Notifications/ }).click();
      await button('Move to Processing')(page).click();
      // Comes after the button that sends; it must not move before it.
      await page.keyboard.press('Escape');
    },
    write: '**/notifications/*/resolve',
    title: 'Stuck in printing',
  },
};

/**
 * Status 409 with a message stands for a plain no from the service, and the abort for a lost
 * connection, after which nobody can tell whether the write was done.
 */
const FAILURES = {
  refused: (route: Route) => route.fulfill({ status: 409, json: { message: 'Not today' } }),
  'without an answer': (route: Route) => route.abort(),
};

async function goOn(page: Page): Promise<void> {
  await page.getByRole('navigation').getByRole('link', { name: 'Tasks' }).first().click();
  // Waits until Tasks is really shown. Going back any earlier could start from a page that had not
  // changed yet.
  await expect(page.getByRole('heading', { name: 'Tasks', exact: true })).toBeVisible();
}

for (const [what, { at, open, press, write, title, lost, busy }] of Object.entries(PRESSES)) {
  test(`who has gone on is told once that it failed: ${what}`, async ({ page, signIn }) => {
    let sent = 0;
    // Replaced in each round. The handler reads it when a request comes in, so a request belongs
    // to the round in which it was sent.
    let end = Promise.withResolvers<(route: Route) => Promise<void>>();
    await page.route(write, async (route) => {
      if (route.request().method() === 'GET') return route.fallback();
      sent++;
      await (await end.promise)(route);
    });
    await signIn('owner');
    await page.goto(at);
    // An entry's `lost` stands in only for the missing answer; a refusal is always told in the
    // service's own words, here 'Not today'.
    const told = { refused: 'Not today', 'without an answer': lost ?? 'It may have been saved all the same.' };
    for (const [how, fail] of Object.entries(FAILURES)) {
      const before = sent;
      await open?.(page);
      await press(page);
      // Counts from `before`, so the second round waits for its own request and is not content
      // with the first one.
      await expect.poll(() => sent).toBe(before + 1);
      await goOn(page);
      // Coming back while the request is held must show the button busy, and then the page is left
      // once more so that the failure is still told elsewhere.
      if (busy) {
        await page.goBack();
        await open?.(page);
        await expect(busy(page)).toHaveAttribute('aria-busy', 'true');
        await goOn(page);
      }
      // Lets the held request fail only now, with Tasks on screen.
      end.resolve(fail);
      end = Promise.withResolvers();
      const message = page.getByRole('alertdialog', { name: title });
      await expect(message).toContainText(told[how as keyof typeof told]);
      await message.getByRole('button', { name: 'OK' }).click();
      // With the one dialog closed, none may be left: a second telling of the same failure would
      // show here.
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      await expect(page.getByText("Can't reach the server")).toHaveCount(0);
      // Neither the return nor the failure may have sent the request again.
      expect(sent).toBe(before + 1);
      // Going back, what the press has opened would stand open still.
      await page.goto(at);
    }
  });
}

test('who has come back sees what an earlier press has changed, once it is done', async ({ page, signIn }) => {
  // Holds the answer until letGo is called, so the list can be seen as it was before the change.
  const letGo = await holdBack(page, '**/bank-statement/rematch?*');
  await signIn('accounts');
  await page.goto('/bank-statement');
  await button('Re-run Auto-match')(page).click();
  await goOn(page);
  await page.goBack();
  await openTab('Review Queue')(page);
  const rent = page.getByRole('listitem').filter({ hasText: 'SHOP RENT' });
  // The old entry must be seen first. Otherwise a list that had not loaded yet would pass for one
  // from which the entry is gone.
  await expect(rent).toBeVisible();
  letGo();
  // The success is told in a dialog too, and has to be closed on the page that was returned to.
  // Only then is the list expected to have changed, with no reload in between.
  await page.getByRole('alertdialog', { name: 'Re-matched' }).getByRole('button').click();
  await expect(rent).toBeHidden();
});

test('whoever has gone on to another tab is told as well', async ({ page, signIn }) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  // One promise holds both writes, so the sync and the payment are refused together once the
  // Commission tab is open.
  await page.route(/\/paid$|\/razorpay-statement\/sync$/, async (route) => {
    await promise;
    await FAILURES.refused(route);
  });
  await signIn('accounts');
  await page.goto('/accounts?tab=razorpay_payments');
  await button('Sync now')(page).click();
  await openTab('Vendor Statements')(page);
  // Pressed while the sync is still held, so two answers are pending at the same time.
  await confirm(page, rowOf(page, 'BC-91').getByRole('button', { name: 'Mark Paid' }));
  await openTab('Commission')(page);
  resolve();
  // The dialog of the first press is closed before that of the second is looked for, so one
  // refusal must not swallow the other.
  for (const title of ['Razorpay sync', /^Payment to /]) {
    const message = page.getByRole('alertdialog', { name: title });
    await expect(message).toContainText('Not today');
    await message.getByRole('button', { name: 'OK' }).click();
  }
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('what is refused while the next page is on its way is told there', async ({ page, signIn }) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route('**/branding/logo', async (route) => {
    await promise;
    await FAILURES.refused(route);
  });
  await signIn('owner');
  await page.goto('/settings');
  await pick(page, 'logo.png', 'image/png');
  const link = page.getByRole('navigation').getByRole('link', { name: 'Tasks' }).first();
  // A click by the page's own script gives control back at once, whereas link.click() might wait
  // for the move. The refusal is released right after it, before Tasks has been seen.
  await link.evaluate((element: HTMLElement) => element.click());
  resolve();
  await expect(page.getByRole('alertdialog', { name: 'Logo' })).toContainText('Not today');
});
