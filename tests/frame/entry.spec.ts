/*
 * Checks the ways into the product: sign-in, a forgotten password, sign-up, and what is shown when
 * the browser stores nothing or the address is unknown. A session is two entries in localStorage,
 * which the tests read or remove directly. Several tests step between page and service with
 * routes: an aborted request never arrives, while with loseAnswer the service does its work and
 * the page isn't told. A route stays until it is removed or used up, so the order of routes and
 * presses decides which attempt meets which failure.
 */
import { sampleResets, sampleSignup } from '#sandbox/frame/auth.ts';
import { sampleUser } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';

/**
 * The token and the user as JSON. They belong together: a refused sign-in must leave both of them
 * null.
 */
const KEYS = ['quenvale_token', 'quenvale_user'];

test('sign in with the form, even before the page has come alive, and be signed in everywhere', async ({ page }) => {
  // Only a placeholder. The function given to the promise runs at once, so the real resolve is in
  // place before anyone presses.
  let startPage = () => {};
  const pressed = new Promise<void>((resolve) => {
    startPage = resolve;
  });
  // The page's entry script is held until the button has been pressed, so the form is filled in
  // and sent off as plain HTML.
  await page.route('**/assets/entry.client-*.js', async (route) => {
    await pressed;
    await route.continue();
  });

  // Waiting for the load event could hang here, since the held script waits for a press that comes
  // only after this line.
  await page.goto('/login', { waitUntil: 'commit' });
  await page.getByLabel('Email').fill('designer@quenvale.test');
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.getByRole('button', { name: 'Sign in' }).click();
  startPage();

  // The dashboard sends designers on to their own first screen.
  await expect(page).toHaveURL('/sheet-layout');
  const [token, user] = await page.evaluate((keys) => keys.map((key) => localStorage.getItem(key)), KEYS);
  expect(token?.split('.')).toHaveLength(3);
  expect(JSON.parse(user ?? '')).toEqual({
    id: sampleUser('meera').id,
    email: 'designer@quenvale.test',
    role: 'DESIGNER',
    fullName: 'मीरा जोशी',
  });

  // The session holds on a page loaded afresh too: a designer who opens another address is sent to
  // the same first screen.
  await page.goto('/shop');
  await expect(page).toHaveURL('/sheet-layout');
});

test('a refused sign-in keeps the fields and writes no key', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL('/login');
  await page.getByLabel('Email').fill('admin@quenvale.test');
  await page.getByLabel('Password', { exact: true }).fill('not this one');
  // The listener is added once the sign-in page is open, so this list must stay empty: no attempt
  // may fall back to a full page load, which would clear the fields.
  const documents: string[] = [];
  const signIns: string[] = [];
  page.on('request', (request) => {
    if (request.isNavigationRequest()) documents.push(request.url());
    if (request.url().endsWith('/auth/login') && request.method() === 'POST') signIns.push(request.url());
  });

  await page.getByLabel('Password', { exact: true }).press('Enter');
  await expect(page.getByRole('alert')).toHaveText('Wrong email or password.');

  await page.route('**/auth/login', (route) => route.abort());
  // Two presses before the button has come to rest.
  await page.getByRole('button', { name: 'Sign in' }).evaluate((button: HTMLElement) => {
    // Both clicks run within one task, before the page can redraw. Playwright's own clicks wait
    // for the button to be ready and would not catch this.
    button.click();
    button.click();
  });
  await expect(page.getByRole('alert')).toContainText("Couldn't reach the server");
  // One request from Enter and one from the double press. If both clicks counted, there would be
  // three.
  expect(signIns).toHaveLength(2);

  // Accepted, but nobody could be signed in with it.
  await page.unroute('**/auth/login');
  await page.route('**/auth/login', (route) =>
    route.fulfill({ json: { token: 'a.b.c', user: { id: sampleUser('asha').id } } }),
  );
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('alert')).toContainText("didn't say who you are");

  // The fields have now outlived three refusals: a wrong password, no connection, and an answer
  // without the user's details.
  await expect(page.getByLabel('Email')).toHaveValue('admin@quenvale.test');
  await expect(page.getByLabel('Password', { exact: true })).toHaveValue('not this one');
  expect(await page.evaluate((keys) => keys.map((key) => localStorage.getItem(key)), KEYS)).toEqual([null, null]);
  expect(documents).toEqual([]);
});

test('a forgotten password: from the link by mail to a sign-in with the new one', async ({
  page,
  sandbox,
  loseAnswer,
}) => {
  await page.goto('/login');
  await page.getByRole('link', { name: 'Forgot password?' }).click();
  // The sign-in page has an Email field as well. Without this wait, the address could be typed
  // there just before the page changes.
  await page.getByRole('button', { name: 'Send reset link' }).waitFor();
  await page.getByLabel('Email').fill('accounts@quenvale.test');
  await page.getByRole('button', { name: 'Send reset link' }).click();
  await expect(page.getByRole('status')).toContainText('the link is on its way');

  // The sandbox's records are keyed by the token of the link, so no mail has to be read.
  const [token] = sandbox.use(sampleResets).keys();
  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith('/auth/reset-password') && sent.push(request.url()));
  const update = async (password: string, confirmation: string) => {
    await page.getByLabel('New password', { exact: true }).fill(password);
    await page.getByLabel('Confirm new password').fill(confirmation);
    await page.getByRole('button', { name: 'Update password' }).click();
  };
  await page.goto(`/reset-password/${token}`);
  await update('short', 'short');
  // The browser itself stops a password that is too short, so there is no alert to look for and
  // the field's own verdict is read.
  expect(
    await page.getByLabel('New password', { exact: true }).evaluate((box: HTMLInputElement) => box.validity.tooShort),
  ).toBe(true);
  await update('long enough', 'long enougH');
  await expect(page.getByRole('alert')).toHaveText('The two passwords are not the same.');
  // Neither the short password nor the pair that differs in its last letter may reach the service.
  expect(sent).toEqual([]);

  // Only the first request loses its answer; by then the service has changed the password. The
  // second press is answered, but the link has been used. The page must keep its advice then,
  // because a refusal may just mean that the first try worked.
  await page.route('**/auth/reset-password', loseAnswer, { times: 1 });
  await update('long enough', 'long enough');
  await expect(page.getByRole('alert')).toHaveText(
    'The server gave no answer. Your new password may work already: try to sign in with it.',
  );
  await page.getByRole('button', { name: 'Update password' }).click();
  await expect(page.getByRole('alert')).toContainText('Your new password may work already');
  await page.getByRole('link', { name: 'Sign in' }).click();
  await expect(page).toHaveURL('/login');
  await page.getByLabel('Email').fill('accounts@quenvale.test');
  await page.getByLabel('Password', { exact: true }).fill('long enough');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page).toHaveURL('/dashboard');
});

test('sign-up makes an account only while the service allows it, and once', async ({ page, sandbox, loseAnswer }) => {
  const signup = sandbox.use(sampleSignup);
  signup.open = false;
  await page.goto('/signup');
  await expect(page.getByText('New accounts are made by your administrator.')).toBeVisible();
  // While sign-up is closed, there must be no field to fill in at all.
  await expect(page.getByRole('textbox')).toHaveCount(0);

  signup.open = true;
  await page.reload();
  await page.getByLabel('Full name').fill('Sunil Varma');
  await page.getByLabel('Email').fill('sunil@quenvale.test');
  await page.getByLabel('Password', { exact: true }).fill('typed once');
  // The account is made, but neither that nor the sign-in that follows is answered.
  await page.route('**/auth/signup', loseAnswer);
  // Cuts off one sign-in only, so the one after the second press gets through.
  await page.route('**/auth/login', (route) => route.abort(), { times: 1 });
  await page.getByRole('button', { name: 'Create account' }).click();
  await expect(page.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute('**/auth/signup');
  // The account exists by now, so this press has to end in a sign-in with the same fields and not
  // in a complaint about the address.
  await page.getByRole('button', { name: 'Create account' }).click();
  await expect(page).toHaveURL('/dashboard');
});

test('a browser that stores nothing shows the page, and says why nobody stays signed in', async ({ page }) => {
  // Runs before the page's own scripts. The getter throws as soon as localStorage is touched, so
  // guarding only its methods would not be enough.
  await page.addInitScript(() => {
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('The operation is insecure.', 'SecurityError');
      },
    });
  });
  await page.route('**/branding', (route) =>
    route.fulfill({
      headers: { 'Access-Control-Allow-Origin': '*' },
      json: { appName: 'Shree Ganesh Offset & Digital Printers', logoUrl: '/nowhere.png' },
    }),
  );
  await page.goto('/login');
  await expect(page.getByRole('heading', { name: 'Shree Ganesh Offset & Digital Printers ERP' })).toBeVisible();
  // The logo's address leads nowhere, so the initials of the first two words, Shree and Ganesh,
  // have to take its place.
  await expect(page.getByText('SG', { exact: true })).toBeVisible();

  await page.getByLabel('Email').fill('admin@quenvale.test');
  await page.getByLabel('Password', { exact: true }).fill('quenvale');
  await page.getByRole('button', { name: 'Sign in' }).click();
  await expect(page.getByRole('alert')).toContainText("This browser doesn't keep the sign-in");
  await expect(page).toHaveURL('/login');
});

test('a page that "Back" brings up as it was left asks for a new sign-in', async ({ page, signIn }) => {
  await signIn('accounts');
  await page.goto('/dashboard');
  await expect(page.getByText('Joseph Dsouza')).toBeVisible();
  // Browsers can bring back a whole page from memory without loading it again. An event with
  // persisted set imitates that, after the session has been removed behind the page's back.
  await page.evaluate((keys) => {
    for (const key of keys) localStorage.removeItem(key);
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
  }, KEYS);
  await expect(page).toHaveURL('/login');
});

test('an unknown address says so, to people and to search engines', async ({ page }) => {
  await page.goto('/no/such-page');
  await expect(page).toHaveTitle('404: This page could not be found.');
  await expect(page.locator('meta[name=robots]')).toHaveAttribute('content', 'noindex');
  await expect(page.getByText('This page could not be found.')).toBeVisible();
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 780 } });

  test('the way to a new password stands under the password', async ({ page }) => {
    await page.goto('/login');
    const box = await page.getByLabel('Password', { exact: true }).boundingBox();
    const link = await page.getByRole('link', { name: 'Forgot password?' }).boundingBox();
    // The link's top may not be above the field's lower edge: a field at 300 with a height of 48
    // needs a link at 348 or below.
    expect(link?.y).toBeGreaterThanOrEqual((box?.y ?? 0) + (box?.height ?? 0));
    expect(link?.height).toBeGreaterThanOrEqual(44);
    await expect(page.getByText('Secure access')).toBeHidden();
  });
});
