/*
 * Checks how an open tab moves on to a newly deployed version without losing the user's work.
 * deploy() plays the release with routes: old files answer 404 and the version address names
 * another manifest, until a page is loaded afresh. The list it returns goes on growing with each
 * such load, and the tests compare it to see when and where the new version came. watchRequests()
 * gives a wait for a quiet network, used around a release so that requests still under way don't
 * blur the result, and follow() changes the page by a link.
 */
import type { Page, Route } from '@playwright/test';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * The tests answer this address with an import of some manifest. One that differs from the
 * manifest the tab has loaded stands for a new version.
 */
const VERSION = '**/__spa-fallback.html';

test('a tab keeps its version until a change of page, and waits with the next one while that would lose anything', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  await page.goto('/orders');
  const rest = watchRequests(page);
  await rest();
  await follow(page, 'Dashboard');
  await rest();

  // Its pages are there, and its files are still on the way.
  const isHalfThere = (route: Route) => route.fulfill({ body: 'import "/assets/manifest-half.js"' });
  await page.route(VERSION, isHalfThere);
  await follow(page, 'Orders');
  await rest();
  await follow(page, 'Dashboard');
  await rest();
  // The handler is named, so only this route goes. With the address alone, each route for it would
  // be removed, which after deploy() would undo the release.
  await page.unroute(VERSION, isHalfThere);

  const loads = await deploy(page);
  // This change of page only finds out about the new version; a later one may load it.
  await follow(page, 'Orders');
  await rest();
  // Out of reach now, although it was there a moment ago.
  const abort = (route: Route) => route.abort();
  await page.route(VERSION, abort);
  await follow(page, 'Dashboard');
  await page.unroute(VERSION, abort);
  await follow(page, 'Orders');
  await rest();
  // The failed search leaves an error message on the screen, and loading the page would wipe it
  // away unread.
  await page.route('**/orders?*', abort);
  await page.getByRole('searchbox').first().fill('QV');
  await expect(page.getByText("Can't reach the server")).toBeVisible();
  await follow(page, 'Dashboard');
  await rest();
  // Four changes of page since the release, and not one of them a full load.
  expect(loads).toEqual([]);

  // With the message gone, nothing is left to lose, and the next change of page becomes the load.
  await page.getByRole('button', { name: 'Dismiss all' }).click();
  await page.unroute('**/orders?*');
  await follow(page, 'Orders');
  await expect.poll(() => loads).toEqual(['/orders']);
  await rest();
  await follow(page, 'Dashboard');
  await rest();
  // That load ended the old version in deploy(), so further changes of page find nothing newer.
  expect(loads).toEqual(['/orders']);
});

test('a form that brings a new version with it still leads back to its list', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/dashboard');
  const rest = watchRequests(page);
  await rest();
  await follow(page, 'Orders');
  await rest();
  const loads = await deploy(page);
  // The server is asked for its version at each change of page.
  await follow(page, 'Dashboard');
  await page.goBack();
  await rest();
  await page.getByRole('link', { name: 'Edit Order' }).first().click();
  await expect.poll(() => loads).toEqual(['/orders/edit']);
  // This must return to the list's own history entry. If it added a new one, the next step back
  // would lead to the form and not to the dashboard.
  await page.getByRole('button', { name: '← Back' }).click();
  await expect(page).toHaveURL('/orders');
  await page.goBack();
  await expect(page).toHaveURL('/dashboard');
});

for (const hasNavigation of [true, false]) {
  test(`a page whose code is gone for good is loaded once, ${hasNavigation ? 'in new' : 'also in older'} browsers`, async ({
    page,
    signIn,
  }) => {
    await signIn('sales-agent');
    // Takes the Navigation API away before the page's scripts run, so that they have to do without
    // it.
    if (!hasNavigation) await page.addInitScript(() => Reflect.deleteProperty(window, 'navigation'));
    await page.goto('/complaints');
    const ticket = page.getByRole('link', { name: 'CMP-1008' });
    await expect(ticket).toBeVisible();
    const rest = watchRequests(page);
    await rest();
    const loads = watchLoads(page);
    const code = '**/assets/page-*.js';
    // Stays in force across loads, so loading the page again can't help until the route is
    // removed.
    await page.route(code, (route) => route.fulfill({ status: 404 }));
    await ticket.click();
    const retry = page.getByRole('button', { name: 'Retry' });
    await expect(retry).toBeVisible();
    await rest();
    // One load, at the address of the ticket. A page that loaded itself at each failure would
    // never come to rest.
    expect(loads).toEqual([new URL(page.url()).pathname]);
    expect(loads[0]).toMatch(/^\/complaints\/./);
    await page.unroute(code);
    await retry.click();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('CMP-1008');
  });
}

test('a part of the page that went with the old version brings the new one, unasked only once', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/dashboard');
  const rest = watchRequests(page);
  await rest();
  // Some of several servers may go on answering with the old one.
  const loads = await deploy(page, { gone: /import-dialog/, forGood: true });
  await page.getByRole('button', { name: 'Admin', exact: true }).click();
  await page.getByRole('link', { name: 'Database' }).click();
  await expect.poll(() => loads).toEqual(['/admin/database']);

  const question = page.getByRole('alertdialog', { name: 'Load the new version now?' });
  await page.getByRole('button', { name: /^User/ }).click();
  await page.getByPlaceholder('e.g. bank narration text').first().fill('SALARY');
  await rest();
  // The old version is still served after the first load, so the dialog stays out of reach and the
  // page has to ask. Two refusals in a row show that "Not now" doesn't silence the next press.
  for (const answer of ['Not now', 'Not now', 'Load now']) {
    expect(loads).toHaveLength(1);
    await page.getByRole('button', { name: 'Bulk Import' }).click();
    await expect(question).toContainText("What you typed hasn't been saved yet.");
    await question.getByRole('button', { name: answer }).click();
    await expect(question).toBeHidden();
  }
  await expect.poll(() => loads.length).toBe(2);
});

test('dialogs that went with the old version are missed only by who opens one', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/dashboard');
  const rest = watchRequests(page);
  await rest();
  // Tells the page that it has loaded itself anew just now, so it may not do so again unasked.
  await page.evaluate(() => sessionStorage.setItem('quenvale_loaded_anew', `${Date.now()}`));
  const loads = await deploy(page, { gone: /-dialogs-/ });
  await page.getByRole('link', { name: 'CRM', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Add Lead' })).toBeVisible();
  await rest();
  // Nobody has opened a dialog yet, so their absence is not worth a word.
  await expect(page.getByText('new version')).toHaveCount(0);
  const question = page.getByRole('alertdialog', { name: 'Load the new version now?' });
  for (const answer of ['Not now', 'Load now']) {
    expect(loads).toEqual([]);
    await page.getByRole('button', { name: 'Add Lead' }).click();
    await question.getByRole('button', { name: answer }).click();
  }
  await expect.poll(() => loads).toEqual(['/crm']);
});

test('a file whose writer went with the old version brings the new one', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/billing');
  // Counting starts at this call, so the watcher can be made and awaited in one go.
  await watchRequests(page)();
  const loads = await deploy(page, { gone: /sales-register/ });
  const save = page.getByRole('button', { name: 'Excel Report' });
  await save.click();
  await expect.poll(() => loads).toEqual(['/billing']);
  // The first press went into loading the new version; the file comes with the second.
  const file = page.waitForEvent('download');
  await save.click();
  await file;
});

test('an order that the old version can no longer hand in stays as it was typed', async ({ page, signIn }) => {
  await signIn('sales-agent');
  // Set before the page opens, so the code for handing in can't have been fetched ahead of the
  // release.
  await page.route('**/assets/hand-in-*', (route) => route.fulfill({ status: 404 }));
  await page.goto('/orders/create');
  await page.getByLabel('Phone', { exact: true }).fill('9820012345');
  const name = page.getByLabel('Party Name *', { exact: true });
  // Nobody types this name: the page finds it by the phone number. Waiting for it keeps a late
  // answer from mixing with the fields below.
  await expect(name).toHaveValue('Sharma Sweets');
  await page.getByLabel('Design by *').selectOption('Customer');
  await page.getByLabel('Source *').selectOption('Walk In');
  await page.getByLabel('Product Category', { exact: true }).fill('letter');
  await page.keyboard.press('Enter');
  await page.getByLabel('Qty', { exact: true }).fill('1000');
  await page.getByLabel('Amount', { exact: true }).fill('2500');
  await watchRequests(page)();

  const loads = await deploy(page);
  await page.getByRole('button', { name: 'Create Order' }).click();
  const question = page.getByRole('alertdialog', { name: 'Load the new version now?' });
  await expect(question).toContainText("hasn't been");
  await question.getByRole('button', { name: 'Not now' }).click();
  await expect(name).toHaveValue('Sharma Sweets');
  await expect(page.getByLabel('Amount', { exact: true })).toHaveValue('2500');
  expect(loads).toEqual([]);

  // Nor is it lost with the old version.
  await page.getByRole('button', { name: 'Create Order' }).click();
  await question.getByRole('button', { name: 'Load now' }).click();
  await expect.poll(() => loads).toEqual(['/orders/create']);
  await expect(page.getByText('You began this earlier')).toBeVisible();
  await expect(name).toHaveValue('Sharma Sweets');
  await expect(page.getByLabel('Amount', { exact: true })).toHaveValue('2500');
});

test('who comes back to a tab gets the new version with the first press', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/dashboard');
  const rest = watchRequests(page);
  await rest();
  const loads = await deploy(page);
  // The event alone makes the tab look for a new version, as when its user comes back to it.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await rest();
  expect(loads).toEqual([]);
  await follow(page, 'Orders');
  // The version was found on the return, so the first change of page can load it. Without that,
  // the first change would only find out.
  expect(loads).toEqual(['/orders']);
});

test('an old page that "Back" brings up is renewed, once a minute and where nothing typed would go', async ({
  page,
  signIn,
}) => {
  await signIn('accounts');
  await page.goto('/dashboard');
  await page.goto('/tasks');
  await page.goto('/orders');
  const rest = watchRequests(page);
  // The pattern matches no file, so the old files all still load and only the version address
  // tells of a release. It goes on doing so after each load.
  const loads = await deploy(page, { gone: /nothing/, forGood: true });
  await page.goBack();
  // One load is the step back itself, the other is the page renewing itself.
  await expect.poll(() => loads).toEqual(['/tasks', '/tasks']);

  // Browsers also keep whole pages, with what was typed there.
  const comeBack = () =>
    page.evaluate(() => {
      // Forgets the last renewal, so the limit of once a minute can't be what keeps the page from
      // loading.
      sessionStorage.removeItem('quenvale_loaded_anew');
      window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    });
  const title = page.getByRole('textbox', { name: /title/i }).first();
  await title.fill('Order plates');
  await rest();
  await comeBack();
  await rest();
  // The typed title holds the renewal back; once the field is emptied below, the third load comes.
  expect(loads).toHaveLength(2);
  await title.fill('');
  await comeBack();
  await expect.poll(() => loads).toHaveLength(3);
  await rest();
  await page.goBack();
  await rest();
  // Just the step back. The renewal a moment ago still counts, so the dashboard doesn't renew
  // itself as well.
  expect(loads.slice(3)).toEqual(['/dashboard']);
});

/**
 * The names in "opened" are pressed in turn to reach the box, and "loss" is what the question at
 * sign-out must mention. The remittance row, for example, presses "Ready to Post" and then looks
 * for the receipt amount.
 */
const KEPT_TEXTS = [
  { path: '/dashboard', opened: [/^Notifications/, 'Add explanation'], box: 'Explanation', loss: 'Your explanation' },
  { path: '/admin/database', opened: ['SQL Query'], box: 'SQL statement', loss: '' },
  { path: '/accounts?tab=receipts', opened: [], box: /^UTR/, loss: 'A reference' },
  { path: '/remittance-import', opened: ['Ready to Post'], box: /^Receipt amount/, loss: 'The receipt amounts' },
];

for (const { path, opened, box, loss } of KEPT_TEXTS) {
  test(`a new version waits for no text in "${box}", and brings it back until its user signs out`, async ({
    page,
    signIn,
  }) => {
    await signIn('admin');
    // Used again after the load, because a fresh page has its tabs and dialogs closed.
    const find = async () => {
      for (const name of opened)
        await page.getByRole('button', { name }).or(page.getByRole('tab', { name })).first().click();
      return page.getByLabel(box).first();
    };
    await page.goto(path);
    const rest = watchRequests(page);
    await (await find()).fill('450');
    // An open dialog could cover the links that are pressed later.
    await page.keyboard.press('Escape');
    await rest();
    const loads = await deploy(page);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    await rest();
    await follow(page, 'Orders');
    // The text didn't hold the load back, since the page can restore it.
    expect(loads).toEqual(['/orders']);

    await page.goto(path);
    await expect(await find()).toHaveValue('450');
    // On any page.
    await page.goto('/orders');
    await page.getByRole('button', { name: 'Sign out' }).click();
    const question = page.getByRole('alertdialog');
    // Where no loss is named, signing out has to lead to the sign-in page without a question.
    if (loss) {
      await expect(question).toContainText(loss);
      await question.getByRole('button', { name: 'Sign out' }).click();
    }
    await expect(page).toHaveURL('/login');
    // Both stores are searched as a whole, so the text can't linger under some other key.
    expect(await page.evaluate(() => JSON.stringify([sessionStorage, localStorage]))).not.toContain('450');
  });
}

test('a page that comes with a new version waits for an import, and who stays loses nothing', async ({
  page,
  signIn,
}) => {
  await signIn('agent');
  await page.goto('/marketing');
  const rest = watchRequests(page);
  await rest();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByLabel('Contacts as CSV').fill('mobile,shopName\n9820012345,Asha Prints');
  // The import's request hangs until goOn() is called, so the run is still open when the page
  // changes.
  const goOn = await holdBack(page, '**/contacts/import');
  await page.getByRole('button', { name: 'Import Contacts' }).last().click();

  const loads = await deploy(page);
  await page.getByRole('link', { name: 'Storefront' }).click();
  await expect(page.getByText("A long run hasn't ended yet.")).toBeVisible();
  // The address has changed already, but the page's code went with the old version and its load
  // has to wait for the run.
  await expect(page).toHaveURL('/storefront');
  await page.getByRole('button', { name: 'Go back' }).click();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  // The progress is still there, which it could not be if the page had been loaded in between.
  await expect(page.getByText('Importing 1 of 1 contacts...')).toBeVisible();
  goOn();
  await expect(page.getByText('Imported 1, updated 0, skipped 0.')).toBeVisible();
  expect(loads).toEqual([]);
  await page.getByRole('link', { name: 'Storefront' }).click();
  await expect(page.getByText('There is nothing in the storefront yet.')).toBeVisible();
  // The same link loads the new version now that the run has ended.
  expect(loads).toEqual(['/storefront']);
});

type Deployment = {
  /** Of the old files; all of them, unless given. */
  gone?: RegExp;
  /** Also who loads a page afresh gets the old version. */
  forGood?: boolean;
};

/**
 * A new version takes the place of the one that the page has loaded. Whoever loads a page afresh gets it. Gives the
 * addresses of these loads.
 */
async function deploy(page: Page, { gone = /./, forGood = false }: Deployment = {}): Promise<string[]> {
  const loads = watchLoads(page);
  // Worked out anew at each request: the old version is served until the first load is counted,
  // and for good if forGood is set.
  const isOld = () => forGood || loads.length === 0;
  // What is not held back falls through to routes set earlier, so a test's own route for a file
  // keeps its effect.
  await page.route('**/assets/*', (route) =>
    isOld() && gone.test(route.request().url()) ? route.fulfill({ status: 404 }) : route.fallback(),
  );
  await page.route(VERSION, (route) =>
    isOld() ? route.fulfill({ body: 'import "/assets/manifest-next.js"' }) : route.fallback(),
  );
  // Playwright asks the newest route first, so this one wins over the 404 for all assets.
  // Otherwise the release would look half there, as in the first test.
  await page.route('**/assets/manifest-next.js', (route) => route.fulfill({ body: '' }));
  return loads;
}

/**
 * Returns the array itself, which the listener goes on filling. Changes of page within the app
 * request no document and don't count; the query is left out, so /orders?page=2 is listed as
 * /orders.
 */
function watchLoads(page: Page): string[] {
  const loads: string[] = [];
  page.on('request', (request) => {
    if (request.isNavigationRequest()) loads.push(new URL(request.url()).pathname);
  });
  return loads;
}

/** Ends when the page has asked for nothing for a while. */
function watchRequests(page: Page): () => Promise<void> {
  // Begins with the present, so even a page that asks for nothing has to stay quiet for the full
  // time.
  let askedAt = Date.now();
  page.on('request', () => {
    askedAt = Date.now();
  });
  // Each call waits anew for more than 700 ms without a request and gives up after 20 seconds.
  return () => expect.poll(() => Date.now() - askedAt, { timeout: 20_000 }).toBeGreaterThan(700);
}

/**
 * Works for pages whose link and heading share a name. Waiting for the heading covers both a
 * change within the app and a full load.
 */
async function follow(page: Page, name: string): Promise<void> {
  await page.getByRole('link', { name, exact: true }).first().click();
  await expect(page.getByRole('heading', { name, exact: true }).first()).toBeVisible();
}
