/*
 * Puts a table of presses through one trial: press, leave for Tasks while the request is held, let
 * it fail, and expect a single dialog there. PRESSES says where and how to press, and FAILURES
 * says how the request ends. The loop makes one test of each entry and runs both failures in it,
 * one after the other on the same page. A last test lets the refusal arrive while the next page is
 * still loading.
 */
import type { Locator, Page, Route } from '@playwright/test';
import { expect, test } from './fixtures.ts';

/**
 * Whoever presses and goes on to another page still learns that it failed: another row is all that the next press needs. With
 * `busy` it must not begin again beside itself either, and its button is found busy by whoever comes back.
 */
type Press = {
  at: string;
  /**
   * Must lead to exactly one request other than a GET on `write`, because the trial counts them.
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
  /**
   * Runs before each press and again after coming back, so it has to work from the page as `at`
   * shows it.
   */
  open?: (page: Page) => Promise<unknown>;
};

/**
 * Takes the page in a second call, so that button('…') can stand as `busy` just as it is. The name
 * matches as a part: 'Syncing' would also find 'Syncing...'.
 */
const button = (name: string) => (page: Page) => page.getByRole('button', { name });
const rowOf = (page: Page, text: string | RegExp) => page.getByRole('row').filter({ hasText: text });
const openTab = (name: string) => (page: Page) => page.getByRole('tab', { name }).click();
/** Presses a button and answers its question. */
const confirm = async (page: Page, pressed: Locator) => {
  // The question is answered with its last button, so this relies on the one that goes ahead
  // standing last.
  await pressed.click();
  await page.getByRole('alertdialog').getByRole('button').last().click();
};
const pick = async (page: Page, chooser: Locator, name: string, mimeType: string) => {
  // The wait begins before the click and is awaited after it. Awaited first, it would hold up the
  // very click that opens the chooser.
  const opened = page.waitForEvent('filechooser');
  await chooser.click();
  await (await opened).setFiles({ name, mimeType, buffer: Buffer.from('a file') });
};
const openBonusPoints = async (page: Page) => {
  await openTab('Bonus Points')(page);
  await page.getByRole('button', { name: /^Admin — activities/ }).click();
};

/**
 * The key ends up in the test's name. An entry without `busy` skips the trip back in the middle of
 * the trial.
 */
const PRESSES: Record<string, Press> = {
  'the approval of a bonus claim': {
    at: '/loyalty',
    open: openBonusPoints,
    press: (page) => button('Approve')(page).first().click(),
    write: '**/rewards/bonus/claims/*/approve',
    title: /^Bonus claim for /,
    // Found by place, not by claim: it has to be the first Approve button both when pressed and on
    // return.
    busy: (page) => button('Approve')(page).first(),
  },
  'credited points': {
    at: '/loyalty',
    open: openBonusPoints,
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
    press: (page) => confirm(page, button('Bulk send reminder')(page)),
    write: '**/bulk-send-reminder',
    title: 'Reminder of loyalty points',
    lost: 'The reminders may be going out all the same.',
    busy: button('Bulk send reminder'),
  },
  "the marketing desk's queue": {
    at: '/marketing',
    // The button is pressed under one name and found again under another, 'Running...', while the
    // request is held.
    press: (page) => button('Run Queue Now')(page).click(),
    write: '**/broadcasts/process',
    title: 'Run of the message queue',
    lost: 'The messages may be going out all the same',
    busy: button('Running...'),
  },
  'a paused festival': {
    at: '/events',
    open: openTab('Festivals'),
    press: (page) => rowOf(page, 'Diwali').getByRole('button', { name: 'Pause' }).click(),
    write: '**/events/festivals/*',
    title: 'Diwali',
  },
  'the logo': {
    at: '/settings',
    press: (page) => pick(page, button('Upload logo')(page), 'logo.png', 'image/png'),
    write: '**/branding/logo',
    title: 'Logo',
  },
  'a statement of calls': {
    at: '/call-compliance',
    press: (page) => pick(page, button('Upload monthly statement PDF')(page), 'ritu.pdf', 'application/pdf'),
    write: '**/call-logs/import',
    title: 'ritu.pdf',
    busy: button('Upload monthly statement PDF'),
  },
  "a lead's status": {
    at: '/crm',
    // Choosing the option is itself the press; no button follows.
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
      // The first button on the order has to be pressed before the move is looked for.
      const order = page.getByRole('article').filter({ hasText: 'QV-2130' });
      await order.getByRole('button').first().click();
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
      await page.keyboard.press('Escape');
    },
    write: '**/notifications/*/resolve',
    title: 'Stuck in printing',
  },
};

/**
 * The keys must be the same as those of `told` in the loop, which looks up the expected words by
 * them. A refusal brings its own message; an aborted request has none, so the page must say that
 * the outcome is unknown.
 */
const FAILURES = {
  refused: (route: Route) => route.fulfill({ status: 409, json: { message: 'Not today' } }),
  'without an answer': (route: Route) => route.abort(),
};

async function goOn(page: Page): Promise<void> {
  // Goes by the link and not by page.goto, which would load a new document and drop the script
  // that still waits for its answer.
  await page.getByRole('navigation').getByRole('link', { name: 'Tasks' }).first().click();
  await expect(page.getByRole('heading', { name: 'Tasks', exact: true })).toBeVisible();
}

for (const [what, { at, open, press, write, title, lost, busy }] of Object.entries(PRESSES)) {
  test(`who has gone on is told once that it failed: ${what}`, async ({ page, signIn }) => {
    let sent = 0;
    // Resolves to the way in which the held request is to fail, so one handler serves both rounds.
    let end = Promise.withResolvers<(route: Route) => Promise<void>>();
    await page.route(write, async (route) => {
      // Reads may share the address with the write; they pass on and are not counted.
      if (route.request().method() === 'GET') return route.fallback();
      sent++;
      await (await end.promise)(route);
    });
    await signIn('owner');
    await page.goto(at);
    const told = { refused: 'Not today', 'without an answer': lost ?? 'It may have been saved all the same.' };
    for (const [how, fail] of Object.entries(FAILURES)) {
      // In the first round the count goes from 0 to 1, in the second from 1 to 2.
      const before = sent;
      await open?.(page);
      await press(page);
      // The request must have reached the handler before the page is left, or the trial would not
      // be about a pending one.
      await expect.poll(() => sent).toBe(before + 1);
      await goOn(page);
      if (busy) {
        await page.goBack();
        await open?.(page);
        await expect(busy(page)).toHaveAttribute('aria-busy', 'true');
        await goOn(page);
      }
      // The held request waits on the old promise, so that is resolved first and replaced
      // afterwards. The other way round, the request would hang and the next one would fail at
      // once.
      end.resolve(fail);
      end = Promise.withResolvers();
      const message = page.getByRole('alertdialog', { name: title });
      await expect(message).toContainText(told[how as keyof typeof told]);
      await message.getByRole('button', { name: 'OK' }).click();
      await expect(page.getByRole('alertdialog')).toHaveCount(0);
      // The general notice about the server must not come on top of the dialog.
      await expect(page.getByText("Can't reach the server")).toHaveCount(0);
      expect(sent).toBe(before + 1);
      // From Tasks this leads back to the page of the press, ready for the second failure.
      await page.goBack();
    }
  });
}

test('what is refused while the next page is on its way is told there', async ({ page, signIn }) => {
  const { promise, resolve } = Promise.withResolvers<void>();
  await page.route('**/branding/logo', async (route) => {
    await promise;
    await FAILURES.refused(route);
  });
  await signIn('owner');
  await page.goto('/settings');
  await pick(page, button('Upload logo')(page), 'logo.png', 'image/png');
  const link = page.getByRole('navigation').getByRole('link', { name: 'Tasks' }).first();
  // Clicks from within the page, which returns without waiting for Tasks to appear; the refusal
  // released next can then arrive in between.
  await link.evaluate((element: HTMLElement) => element.click());
  resolve();
  await expect(page.getByRole('alertdialog', { name: 'Logo' })).toContainText('Not today');
});
