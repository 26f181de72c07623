/*
 * Drives the frame around the pages in a real browser: the menu, the sidebar, the phone's bars,
 * the notices and the locks that lie over a page. Expected menus are worked out by the
 * application's own `visibleLinks`, so a change of rights moves the expectation along with the
 * screen. Tests shape what the page meets either by changing the sandbox's data or by answering,
 * delaying or aborting requests through routes. A route has to stand before the load or click that
 * sends its request. Where a test claims that something is absent, it first waits for a sign that
 * the page is drawn.
 */
import { USER_ROLES, type UserRole } from '#app/foundation/session/session.ts';
import type { NavGroup } from '#app/frame/navigation/groups.ts';
import { type AccessSettings, visibleLinks } from '#app/frame/navigation/role-access.ts';
import { rulesOf } from '#app/frame/navigation/roles.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { earlierErpConfig, sampleConfiguration } from '#sandbox/frame/erp-config.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { test as testInApp } from '../phone.ts';
import { watchRequests } from '../watch-requests.ts';

/**
 * Set before the page is opened in each test that uses it, so the first drawing is already the
 * narrow one.
 */
const PHONE = { width: 390, height: 844 };

/** The role's menu under some settings. */
const menuOf = (role: UserRole, settings: AccessSettings) =>
  visibleLinks(role, settings, { shopInbox: rulesOf(role).hasShopInbox === true, webAnalytics: role === 'ADMIN' });

// One test is made for each role, so a role added to `USER_ROLES` is covered without a change
// here.
for (const role of USER_ROLES) {
  test(`the menu of ${role} holds exactly the role's screens`, async ({ page, signIn }) => {
    await page.setViewportSize(PHONE);
    // A string pattern replaces just the first underscore: `SALES_AGENT` becomes `sales-agent`. A
    // role with two underscores would keep the second.
    await signIn(role.toLowerCase().replace('_', '-'));
    // A locator looks its elements up anew at each use, so this one serves after the reload as
    // well.
    const links = page.getByRole('dialog').locator('.grid').getByRole('link');
    const namesUnder = (settings: AccessSettings) => menuOf(role, settings).map(({ label }) => label);
    /** In groups they stand in another order. */
    const shown = async () => (await links.allInnerTexts()).map((text) => text.split('\n')[0]).sort();

    await page.goto('/courier-calculator');
    await page.getByRole('button', { name: 'Open menu' }).click();
    // `shown` reads the links once without waiting, so the poll repeats it until the menu is
    // complete. With both sides sorted, a missing, extra or doubled name fails, but the order
    // doesn't matter.
    await expect.poll(shown).toEqual(namesUnder(sampleConfiguration().config).sort());

    // The first load has had its settings from the sandbox. This route stands only from here on,
    // so the reload is what makes the page ask again and get the earlier settings.
    await page.route('**/erp-config', (route) => route.fulfill({ json: earlierErpConfig() }));
    await page.reload();
    await page.getByRole('button', { name: 'Open menu' }).click();
    await expect.poll(shown).toEqual(namesUnder(earlierErpConfig()).sort());
  });
}

// Administrators may ask for everything.
for (const role of USER_ROLES.filter((other) => other !== 'ADMIN')) {
  test(`the service answers ${role} on every screen of the menu`, async ({ page, signIn }) => {
    // Accounts alone have twenty, with as many tabs.
    test.slow();
    // Refusals are gathered while the walk goes on and compared at its end, so one failure lists
    // the addresses from all screens. The set keeps an address that is asked for repeatedly to a
    // single entry.
    const refused = new Set<string>();
    page.on('response', (response) => {
      // The dashboard asks for the agents' calls in everybody's name, and shows nothing of them where it gets none.
      if (response.status() === 403 && !response.url().includes('/call-compliance/')) refused.add(response.url());
    });
    // Begins watching before the first page is opened, so that page's requests are seen too.
    const isSettled = watchRequests(page);
    await signIn(role.toLowerCase().replace('_', '-'));
    for (const { href } of menuOf(role, sampleConfiguration().config)) {
      await page.goto(href);
      await isSettled();
      // `all()` doesn't wait for tabs to appear, so the requests must have settled before it. The
      // first tab is left out because opening the page is taken to show it. A page without tabs
      // gives an empty list and the loop is passed over.
      for (const tab of (await page.getByRole('tablist').first().getByRole('tab').all()).slice(1)) {
        await tab.click();
        await isSettled();
      }
    }
    expect([...refused]).toEqual([]);
  });
}

test('a walk along the sidebar', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/dashboard');
  const sidebar = page.getByRole('complementary');
  await expect(sidebar.getByRole('link', { name: 'Shopify' })).toContainText('99+');
  await expect(sidebar.getByRole('link', { name: 'Dashboard' })).toHaveAttribute('aria-current', 'page');

  // The pressed link stays under the pointer, though the next page draws a sidebar of its own.
  await sidebar.getByRole('button', { name: 'HR' }).click();
  const attendance = sidebar.getByRole('link', { name: 'Attendance' });
  // A click scrolls its target into view by itself. Doing that before the measurement keeps the
  // scrolling out of the comparison of the two places.
  await attendance.scrollIntoViewIfNeeded();
  const before = await attendance.boundingBox();
  await attendance.click();
  await expect(page).toHaveURL('/attendance');
  await expect(attendance).toHaveAttribute('aria-current', 'page');
  // The locator now finds the link in the next page's sidebar, which may reach its scroll position
  // a little after it is drawn. The poll allows for that; the box must end at the very same
  // coordinates.
  await expect.poll(() => attendance.boundingBox()).toEqual(before);

  // The group of the open page closes by hand, for this page only.
  await sidebar.getByRole('button', { name: 'HR' }).click();
  await expect(attendance).toBeHidden();
  await sidebar.getByRole('link', { name: 'Orders' }).click();
  await expect(page).toHaveURL('/orders');
  await expect(attendance).toBeHidden();
  // Going back makes Attendance the open page again, and its group opens although it was closed by
  // hand before. A closing that was remembered would keep the link hidden here.
  await page.goBack();
  await expect(attendance).toBeVisible();

  // Loaded afresh, the bars open where the page's own link is in sight.
  await page.reload();
  await expect(attendance).toBeInViewport({ ratio: 1 });
});

test('the link of the open page shows what colleagues did since, and leaves what is typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('accounts');
  await page.goto('/accounts?tab=accounting');
  const waiting = page.getByRole('tab', { name: 'Order Approval' });
  await expect(waiting).toContainText('12');
  await page.getByLabel('Bill no').fill('OCT-120');
  // Changes the order in the sandbox's own data, and the browser isn't told. If no order were
  // approved, nothing would change and the wait for 13 below would fail.
  const approved = sandbox.use(sampleBusiness).orders.find(({ status }) => status === 'APPROVED');
  if (approved) approved.status = 'PENDING_APPROVAL';
  // This link leads to the page that is already open. The click must fetch the numbers again, from
  // 12 to 13, without building the form anew, or the typed bill number would be lost.
  await page.getByRole('complementary').getByRole('link', { name: 'Accounts' }).click();
  await expect(waiting).toContainText('13');
  await expect(page.getByLabel('Bill no')).toHaveValue('OCT-120');
});

test('no link moves when the points and the shop come late, and a group opens in sight', async ({ page, signIn }) => {
  await page.setViewportSize({ width: 1280, height: 640 });
  await signIn('admin');
  // Each hold catches the next request to its address, so both are set before the page is opened.
  // The functions they return let the answers through later.
  const release = [await holdBack(page, '**/rewards/wallet'), await holdBack(page, '**/shopify/inbox/counts')];
  await page.goto('/tasks');
  const sidebar = page.getByRole('complementary');
  const customers = sidebar.getByRole('link', { name: 'Customers' });
  // `boundingBox` is read just once below, so the link must be on the screen before its place is
  // noted.
  await expect(customers).toBeVisible();
  const before = await customers.boundingBox();
  for (const answer of release) answer();
  await expect(sidebar.getByRole('link', { name: /\d pts/ })).toBeVisible();
  await expect(sidebar.getByRole('link', { name: 'Shopify' })).toContainText('99+');
  // No poll is needed: both late links have been seen by now, so whatever they could push aside
  // has been pushed.
  expect(await customers.boundingBox()).toEqual(before);

  await sidebar.getByRole('button', { name: 'Admin' }).click();
  await expect(sidebar.getByRole('link', { name: 'Biz Rules' })).toBeInViewport({ ratio: 1 });
  // The second half of a double click hits the list, which has come under the hand.
  await page.mouse.down({ clickCount: 2 });
  await page.mouse.up({ clickCount: 2 });
  // There is no event to wait for when nothing should happen. Without the pause, the next check
  // could pass before a mistaken click had time to open another page.
  await page.waitForTimeout(300);
  await expect(sidebar.getByRole('link', { name: 'Tasks' })).toHaveAttribute('aria-current', 'page');
});

test('the links to the shop and the web figures go where the service refuses them or fails', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.route('**/shopify/inbox/counts', (route) => route.abort());
  // The two links meet different troubles: the inbox request breaks off without an answer, while
  // this one gets a proper refusal. The header lets page code from another origin read the status;
  // without it, the browser may show the page a failed request instead of a 403.
  await page.route('**/web-analytics/access', (route) =>
    route.fulfill({ status: 403, json: {}, headers: { 'Access-Control-Allow-Origin': '*' } }),
  );
  await page.goto('/tasks');
  const sidebar = page.getByRole('complementary');
  await sidebar.getByRole('button', { name: 'Marketing' }).click();
  await expect(sidebar.getByRole('link', { name: 'Storefront' })).toBeVisible();
  // A count of zero is met at once, even by a sidebar that isn't drawn yet. Seeing Storefront
  // first is what gives this check its meaning.
  await expect(sidebar.getByRole('link', { name: /Shopify|Web Analytics/ })).toHaveCount(0);
});

test('a sidebar collapses in every tab, and its groups open beside it', async ({ page, signIn, context }) => {
  await signIn('admin');
  await page.goto('/dashboard');
  const sidebar = page.getByRole('complementary');
  // A page of the same context shares its cookies and storage. It is opened before the collapse,
  // so the change has to reach a page that is already loaded.
  const otherTab = await context.newPage();
  await otherTab.goto('/orders');
  await sidebar.getByRole('button', { name: 'Collapse sidebar' }).click();
  await otherTab.getByRole('button', { name: 'Expand sidebar' }).waitFor();

  // Never below the window.
  await sidebar.getByRole('button', { name: 'Admin' }).click();
  const menu = page.getByRole('menu', { name: 'Admin' });
  // A list of texts is compared for number and order too, so an entry that is added, missing or
  // moved fails.
  await expect(menu.getByRole('menuitem')).toHaveText(['Database', 'CEO Report', 'Settings', 'Activity', 'Biz Rules']);
  await expect(menu).toBeInViewport({ ratio: 1 });
  await sidebar.getByRole('button', { name: 'Finance' }).click();
  // The locator names no particular menu and must match exactly one element. It therefore also
  // fails if the Admin menu stays open beside the Finance one.
  await expect(page.getByRole('menu')).toHaveAccessibleName('Finance');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('menu')).toBeHidden();
});

test('the first stop of the keyboard leads past the frame', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/cost-table');
  await page.getByRole('button', { name: 'Add Product' }).waitFor();
  const skip = page.getByRole('link', { name: 'Skip to the page' });
  await expect(skip).not.toBeInViewport();
  await page.keyboard.press('Tab');
  await expect(skip).toBeInViewport({ ratio: 1 });
  // Enter on the link moves the place from which the keyboard goes on. The next Tab must land on
  // the page's own button, not on the sidebar, and the address must stay without a fragment.
  await page.keyboard.press('Enter');
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', { name: 'Add Product' })).toBeFocused();
  await expect(page).toHaveURL('/cost-table');
});

test.describe('on a touch screen', () => {
  // `tap()` throws in a context without touch, so the setting belongs to the whole group.
  test.use({ hasTouch: true });

  test('the tap that closes a menu or a panel presses nothing else', async ({ page, signIn }) => {
    await signIn('admin');
    await page.goto('/cost-table');
    const addProduct = page.getByRole('button', { name: 'Add Product' });
    // In a collapsed sidebar a group opens as a menu beside it, which is the layer the first round
    // needs.
    await page.getByRole('button', { name: 'Collapse sidebar' }).tap();
    for (const [opener, layer] of [
      [page.getByRole('button', { name: 'Finance' }), page.getByRole('menu')],
      [page.getByRole('button', { name: /^Notifications/ }), page.getByRole('dialog', { name: 'Notifications' })],
    ] as const) {
      await opener.tap();
      await expect(layer).toBeVisible();
      // The open layer may cover the button, and a plain tap would wait until it was free. `force`
      // skips that wait and taps the spot as a finger would.
      await addProduct.tap({ force: true });
      await expect(layer).toBeHidden();
      await expect(page.getByRole('dialog')).toHaveCount(0);
    }
    // The counter-proof: with nothing open, the same tap does open the dialog. Its absence in the
    // loop thus comes from the closing layer and not from a dead button.
    await addProduct.tap();
    await expect(page.getByRole('dialog', { name: 'Add Product' })).toBeVisible();
  });
});

test('a page that is not alive yet takes nothing that it would lose, but its links work', async ({ page, signIn }) => {
  await page.setViewportSize(PHONE);
  await signIn('admin');
  let isHeld = true;
  let release = () => {};
  // The promise runs its function at once, so `release` has been replaced before anything can call
  // it.
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route('**/assets/entry.client-*.js', async (route) => {
    if (isHeld) await released;
    await route.continue();
  });
  // The held script can keep the load event from coming, which `goto` would wait for by default.
  // `commit` returns as soon as the answer begins to arrive.
  await page.goto('/orders', { waitUntil: 'commit' });
  await expect(page.getByRole('searchbox', { name: 'Search orders' })).toBeDisabled();
  // With the script still held, this has to work as a plain link in the served page. The form it
  // leads to must be disabled in its turn, as text typed before the script runs could be lost.
  await page.getByRole('link', { name: 'Create New Order' }).click({ noWaitAfter: true });
  const name = page.getByLabel('Party Name *', { exact: true });
  await expect(name).toBeDisabled();
  isHeld = false;
  release();
  // `fill` waits until the field can be edited, so it passes only once the script has brought the
  // page to life.
  await name.fill('Sharma Sweets');
});

test('saved groups change an open sidebar and the next one, whatever was on its way', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  // Two signals fix the order of events: `asked` tells that the page's request is out, and
  // `released` holds its answer until the new groups have been saved.
  const { promise: asked, resolve: noteAsked } = Promise.withResolvers<void>();
  const { promise: released, resolve: release } = Promise.withResolvers<void>();
  const groupsPath = '**/erp-config/nav-groups';
  await page.route(
    groupsPath,
    async (route) => {
      noteAsked();
      await released;
      await route.fulfill({ headers: { 'Access-Control-Allow-Origin': '*' }, json: { groups: null } });
    },
    { times: 1 },
  );
  await page.goto('/dashboard');
  const ownGroup = page.getByRole('button', { name: 'Papers' });
  const defaultGroup = page.getByRole('button', { name: 'Finance' });
  // Stores the groups in the sandbox and then tells the open page by an event, so that both agree.
  // `null` stands for no groups of one's own and brings the default ones back.
  const save = async (groups: NavGroup[] | null) => {
    sandbox.use(sampleConfiguration).groups = groups;
    await page.evaluate((detail) => {
      window.dispatchEvent(new CustomEvent('quenvale:nav-groups-updated', { detail }));
    }, groups);
  };

  await expect(defaultGroup).toBeVisible();
  // Saving any earlier might overtake the request itself. Now the answer without groups is surely
  // older than the save, and must not undo it when it arrives after the release.
  await asked;
  await save([{ id: 'own', label: 'Papers', hrefs: ['/policies', '/reports'] }]);
  await expect(ownGroup).toBeVisible();
  await expect(defaultGroup).toBeHidden();
  release();

  // A handler that does nothing leaves the request without an answer. The next page therefore has
  // to show the saved groups from what the browser already knows.
  await page.route(groupsPath, () => {});
  await page.getByRole('link', { name: 'Orders', exact: true }).click();
  await expect(page).toHaveURL('/orders');
  await expect(ownGroup).toBeVisible();
  await save(null);
  await expect(ownGroup).toBeHidden();
  await expect(defaultGroup).toBeVisible();
});

test('a walk on a phone', async ({ page, signIn }) => {
  await page.setViewportSize(PHONE);
  await signIn('sales-agent');
  await page.goto('/dashboard');
  const bar = page.getByRole('navigation', { name: 'Primary navigation' });
  await expect(bar.getByRole('link')).toHaveText([
    'Dashboard',
    'Orders',
    'Shopify',
    'Parcel Booking',
    'Billing',
    'Tasks',
  ]);
  await expect(page.getByRole('link', { name: 'Quenvale dashboard' })).toContainText('Sales agent');

  await page.getByRole('button', { name: 'Open menu' }).click();
  const menu = page.getByRole('dialog', { name: 'Quenvale ERP' });
  await expect(menu).toContainText('Ritu Sharma');
  // Looking inside the region checks that Feedback stands in this group, not just somewhere in the
  // menu.
  await menu.getByRole('region', { name: 'Customer Care' }).getByRole('link', { name: 'Feedback' }).click();
  await expect(page).toHaveURL('/feedback');
  await expect(menu).toBeHidden();

  await page.getByRole('button', { name: 'Open menu' }).click();
  await menu.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
  // Asking for a page directly shows that the session has ended, and that signing out did more
  // than change the screen.
  await page.goto('/orders');
  await expect(page).toHaveURL('/login');
});

test('the button at the lower edge of a phone stays in reach beside the problem bar', async ({ page, signIn }) => {
  await page.setViewportSize(PHONE);
  await signIn('sales-agent');
  await page.goto('/rate-calculator');
  const calculate = page.getByRole('button', { name: 'Calculate' });
  await expect(calculate).toBeInViewport({ ratio: 1 });
  // Cut off only after the page has loaded, since it couldn't be opened without a connection.
  await page.context().setOffline(true);
  await expect(page.getByText("You're offline")).toBeVisible();
  // Fails when something lies over it.
  await calculate.click({ trial: true });
});

// A fixture is set up when a test names it among its arguments. `phone` is named for that effect
// alone, and its value isn't used.
testInApp('the Android app has no bottom bar, and looks for updates of itself', async ({ page, signIn, phone: _ }) => {
  await page.setViewportSize(PHONE);
  await signIn('dispatch');
  await page.goto('/dispatch');
  await page.getByRole('button', { name: 'Open menu' }).click();
  await expect(page.getByRole('navigation', { name: 'Primary navigation' })).toBeHidden();
  await expect(page.getByRole('link', { name: /Get the/ })).toHaveCount(0);

  // Not awaited here, because the promise resolves only with the event. The listener has to be in
  // place before the button is pressed, or the event would pass unheard.
  const asked = page.evaluate(
    () => new Promise((resolve) => window.addEventListener('erp:check-app-updates', () => resolve('asked'))),
  );
  await page.getByRole('button', { name: 'Check for updates' }).click();
  expect(await asked).toBe('asked');
  await expect(page.getByRole('dialog', { name: 'Quenvale ERP' })).toBeHidden();
});

test('a due review leaves the bars of a phone in reach', async ({ page, signIn }) => {
  await page.setViewportSize(PHONE);
  await signIn('reviewer');
  await page.goto('/orders');
  const banner = page.getByText('Daily CEO review required');
  await expect(banner).toBeVisible();
  // A click fails when something else lies over its target, so opening and closing the menu shows
  // that the banner leaves both buttons free.
  await page.getByRole('button', { name: 'Open menu' }).click();
  await page.getByRole('button', { name: 'Close menu' }).click();
  await expect(page.getByRole('button', { name: 'Open menu' })).toBeFocused();
  await page.getByRole('link', { name: 'Go to Virtual CEO →' }).click();
  await expect(page).toHaveURL('/virtual-ceo');
  await expect(banner).toBeHidden();
});

test('a lapsed review locks every screen, for the keyboard too', async ({ page, signIn }) => {
  await signIn('locked-reviewer');
  await page.goto('/virtual-ceo');
  await expect(page.getByRole('alertdialog')).toContainText(
    'Contact Ivander (Admin) to unlock your account from Virtual CEO → CEO Settings.',
  );
  // If Tab could reach a link behind the lock, Enter would follow it and the address would change.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(page).toHaveURL('/virtual-ceo');
  await expect(page.locator('a:focus, button:focus')).toHaveCount(0);

  // A late answer locks a dialog that is open by then.
  const answer = await holdBack(page, '**/review-status');
  await page.goto('/cost-table');
  await page.getByRole('button', { name: 'Add Product', exact: true }).click();
  await expect(page.getByRole('dialog', { name: 'Add Product' })).toBeVisible();
  answer();
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.locator(':focus')).toHaveCount(0);
});

test('screens that are not for the role send back, also when the settings cannot be read', async ({ page, signIn }) => {
  await page.route('**/erp-config', (route) => route.fulfill({ status: 500, json: { message: 'Down' } }));
  await signIn('designer');
  await page.goto('/orders');
  await expect(page).toHaveURL('/sheet-layout');
  await page.goto('/courier-calculator');
  // The address is right immediately after `goto`, before any sending back could happen. Waiting
  // for the frame's link gives a redirect the time to show.
  await expect(page.getByRole('link', { name: 'Courier Calculator' })).toBeVisible();
  await expect(page).toHaveURL('/courier-calculator');
});

test('the points lead on only for whom the page of the points opens', async ({ page, signIn, browser }) => {
  await signIn('accounts');
  await page.goto('/tasks');
  await page.getByRole('link', { name: /\d pts/ }).click();
  await expect(page).toHaveURL('/loyalty');
  // A context of its own has its own cookies, so the designer can sign in beside the first user.
  // It is made by hand and so closed by hand at the end.
  const context = await browser.newContext();
  await signIn('designer', context);
  const designer = await context.newPage();
  await designer.goto('/sheet-layout');
  // The points must be seen as text before the missing link says anything.
  await expect(designer.getByText(/\d pts/)).toBeVisible();
  await expect(designer.getByRole('link', { name: /\d pts/ })).toHaveCount(0);
  await context.close();
});

test('only a moved mouse counts as activity', async ({ page, signIn }) => {
  const pings: unknown[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/activity/ping') && request.method() === 'POST') pings.push(request.postDataJSON());
  });
  // The clock is replaced before the page loads, so the page's timers run on it and the minutes
  // below pass without real waiting.
  await page.clock.install();
  await signIn('dispatch');
  await page.goto('/dispatch');
  await expect(page.getByRole('link', { name: 'Tasks' })).toBeAttached();

  await page.evaluate(() => window.dispatchEvent(new PointerEvent('pointermove', { pointerType: 'touch' })));
  await page.clock.runFor(30_000);
  expect(pings).toEqual([]);
  await page.mouse.move(300, 300);
  await page.clock.runFor(30_000);
  // A ping needs both a move and the passing of time. The touch in the first 30 seconds sends
  // none, the mouse in the next 30 sends one, and a further 60 without a move add nothing. The
  // poll allows for the request being reported a moment later.
  await expect.poll(() => pings).toEqual([{ page: '/dispatch' }]);
  await page.clock.runFor(60_000);
  expect(pings).toHaveLength(1);
});
