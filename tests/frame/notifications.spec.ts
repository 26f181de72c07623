/*
 * Browser tests of the bell and its panel of notifications, run as admin and as staff. Most sign
 * in, open the bell on the dashboard and work on one card found by its title. Routes put in the
 * way refuse, delay or lose answers, and the tests then compare what the card, the bell's number
 * and the service's data say. A route or a wait has to be set up before the click it is meant for,
 * and a route without a times limit stays for the rest of its test.
 */
import type { Page } from '@playwright/test';
import { sampleNotifications } from '#sandbox/frame/notifications.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { markText } from '../mark-text.ts';

const PHONE = { width: 390, height: 844 };

/**
 * Matched by its beginning, because the name carries the number: 'Notifications, 5 unread', but
 * plain 'Notifications' when nothing is unread.
 */
const bellOf = (page: Page) => page.getByRole('button', { name: /^Notifications/ });
const panelOf = (page: Page) => page.getByRole('dialog', { name: 'Notifications' });
/**
 * The title must fit exactly and be a heading, so a card that merely mentions the words in its
 * text is not taken.
 */
const cardOf = (page: Page, title: string) =>
  panelOf(page)
    .getByRole('listitem')
    .filter({ has: page.getByRole('heading', { name: title, exact: true }) });

async function openBell(page: Page) {
  await page.goto('/dashboard');
  await bellOf(page).click();
  // Waits for a card, so that routes a test sets up afterwards meet later requests and not this
  // first list.
  await expect(panelOf(page).getByRole('listitem').first()).toBeVisible();
}

test('an admin answers notifications and follows what was sent up', async ({ page, signIn }) => {
  await signIn('admin');
  await openBell(page);
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 5 unread');

  const stuck = cardOf(page, 'Stuck in printing');
  await stuck.getByRole('button', { name: 'Move to Processing' }).click();
  // The time differs from run to run, so only its shape is checked, as in '05 Mar, 03:07 pm'.
  await expect(stuck).toContainText(/Resolved — Action: MOVED_PROCESSING \(\d\d \w+, \d\d:\d\d [ap]m\)/);
  await expect(stuck.getByRole('button', { name: 'Add explanation' })).toBeHidden();
  // Answering a notification also counts as reading it, so the number falls from 5 to 4.
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 4 unread');

  await cardOf(page, 'Item on no sheet').getByRole('button', { name: 'Send to Admin' }).click();
  // Sending a card up doesn't resolve it: it keeps its button here and is found under Escalated as
  // well.
  await expect(cardOf(page, 'Item on no sheet').getByRole('button', { name: 'Send to Admin' })).toBeEnabled();
  await page.getByRole('tab', { name: 'Escalated' }).click();
  await expect(cardOf(page, 'Item on no sheet')).toBeVisible();

  await page.getByRole('tab', { name: 'Soreli' }).click();
  await expect(panelOf(page)).toContainText('Resolved: 3');
  await page.getByRole('button', { name: 'Clear Resolved' }).click();
  await expect(panelOf(page)).toContainText('Resolved: 0');

  await page.getByRole('button', { name: 'Mark all read' }).click();
  await expect(bellOf(page)).toHaveAccessibleName('Notifications');
});

test('an answer shows, though another one comes while the list is on its way', async ({ page, signIn }) => {
  await signIn('admin');
  await openBell(page);
  // The pattern ends at 'notifications', so it holds up the list only; the requests that resolve a
  // card or mark it read have longer addresses and go through.
  const release = await holdBack(page, '**/notifications');
  const listAsked = page.waitForRequest('**/notifications');
  const stuck = cardOf(page, 'Stuck in printing');
  await stuck.getByRole('button', { name: 'Move to Processing' }).click();
  await listAsked;
  await page.getByRole('button', { name: 'Mark all read' }).click();
  // Checked before release(), so the card has to show its answer without the held list.
  await expect(stuck).toContainText('Resolved');
  release();
  await expect(bellOf(page)).toHaveAccessibleName('Notifications');
});

test('the bell of the next page rings with the number that is known', async ({ page, signIn }) => {
  await signIn('dispatch');
  await page.goto('/dashboard');
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 5 unread');
  // No answer comes any more.
  await page.route('**/unread-count', () => {});
  await page.getByRole('link', { name: 'Tasks' }).click();
  await expect(page).toHaveURL('/tasks');
  // The count is asked for in vain from here on, so the 5 can only be the number known from the
  // page before.
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 5 unread');
});

test('the panel closes at the bell, beside it and with Escape', async ({ page, signIn }) => {
  await signIn('production');
  await openBell(page);
  // A point on the page beside the panel, not on the bell.
  await page.mouse.click(300, 700);
  await expect(panelOf(page)).toBeHidden();

  await bellOf(page).click();
  await expect(panelOf(page)).toBeVisible();
  // Whatever is beside the panel is out of reach, the bell too, and a press on it closes the panel.
  await bellOf(page).click({ force: true });
  await expect(panelOf(page)).toBeHidden();

  // Enter goes to whatever has the focus, so this works only because closing the panel gave the
  // focus back to the bell.
  await page.keyboard.press('Enter');
  await expect(panelOf(page)).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(panelOf(page)).toBeHidden();
  await expect(bellOf(page)).toBeFocused();
});

test('on a phone, staff see their own list and go from a card to the production board', async ({ page, signIn }) => {
  await page.setViewportSize(PHONE);
  await signIn('production');
  // Set before the page is opened, since the count is read while it loads. At 150 the name tells
  // the true number, while the bell itself shows no more than '99+'.
  await page.route('**/notifications/unread-count', (route) => route.fulfill({ json: { count: 150 } }));
  await openBell(page);
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 150 unread');
  await expect(bellOf(page)).toHaveText('99+');
  await expect(page.getByRole('tab')).toHaveCount(0);

  // Further cards are drawn when one comes near.
  await panelOf(page).getByRole('listitem').last().scrollIntoViewIfNeeded();
  // A press on this card's text leads nowhere and leaves the panel open; the same press on the
  // next card goes to its order.
  await cardOf(page, 'Paper runs low').getByText('Only two reams').click();
  await expect(panelOf(page)).toBeVisible();
  await cardOf(page, 'Vendor is late').getByText('The job was due yesterday.').click();
  await expect(page).toHaveURL('/production?tab=clubbing&order=QV-2129');
});

test('who marks an order number at the bell, or slips out of the explanation, stays on the page', async ({
  page,
  signIn,
}) => {
  await signIn('production');
  await openBell(page);
  const card = cardOf(page, 'Vendor is late');
  const orderNo = card.getByText('QV-2129', { exact: true });
  // Makes sure that something was really marked; otherwise staying on the page would prove
  // nothing.
  expect(await markText(orderNo)).toContain('QV-2129');
  await card.getByRole('button', { name: 'Add explanation' }).click();
  await card.getByLabel('Explanation').fill('The vendor says');
  // The mouse goes from the box to the order number, first with text in the box and then with
  // none. Neither may count as a press on the card.
  await markText(card.getByLabel('Explanation'), orderNo);
  await card.getByLabel('Explanation').fill('');
  await markText(card.getByLabel('Explanation'), orderNo);
  await expect(panelOf(page)).toBeVisible();
  await expect(page).toHaveURL('/dashboard');
  // A plain press still leaves the page, which shows that the card could have done so before.
  await card.getByText('The job was due yesterday.').click();
  await expect(page).toHaveURL(/production/);
});

test('an explanation stays in its box until the service takes it', async ({ page, signIn }) => {
  await signIn('inhouse');
  await openBell(page);
  const card = cardOf(page, 'Design not started');
  await card.getByRole('button', { name: 'Add explanation' }).click();
  const box = card.getByPlaceholder('Write explanation...');
  // The spaces at both ends show that the text is kept and sent just as it was typed.
  await box.fill(' The plate is broken ');

  const refuse = { status: 422, json: { message: 'Explanations are closed for today.' } };
  // Refuses only once, so the second Send below reaches the service.
  await page.route('**/explain', (route) => route.fulfill(refuse), { times: 1 });
  await card.getByRole('button', { name: 'Send' }).click();
  await expect(card.getByRole('alert')).toHaveText('Explanations are closed for today.');
  // Resolving the card draws it anew while the refused text is still in the box, and the text must
  // outlast that.
  await card.getByRole('button', { name: 'Problem' }).click();
  await expect(card).toContainText('Resolved — Action: COMMENTED');
  await expect(box).toHaveValue(' The plate is broken ');

  const sent = page.waitForRequest('**/explain');
  await card.getByRole('button', { name: 'Send' }).click();
  expect((await sent).postDataJSON()).toEqual({ explanation: ' The plate is broken ' });
  await expect(card.getByRole('paragraph').getByText('The plate is broken')).toBeVisible();
  await expect(box).toBeHidden();
});

test('what may have arrived is said, and done again only on purpose', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('inhouse');
  await openBell(page);
  const question = page.getByRole('alertdialog');
  const asked: string[] = [];
  // Counts the presses that really went out. After Cancel there must still be just one.
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().includes('ask-design')) asked.push(request.url());
  });

  const design = cardOf(page, 'Design missing');
  await page.route('**/ask-design/*', loseAnswer, { times: 1 });
  await design.getByRole('button', { name: 'Ask for Design' }).click();
  await expect(design.getByRole('alert')).toContainText('It may have been saved all the same.');
  await design.getByRole('button', { name: 'Ask for Design' }).click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  expect(asked).toHaveLength(1);

  const printing = cardOf(page, 'Stuck in printing');
  await printing.getByRole('button', { name: 'Add explanation' }).click();
  await printing.getByPlaceholder('Write explanation...').fill('The plate is broken');
  const stored = sandbox
    .use(sampleNotifications)
    .find(({ recipient, title }) => recipient === 'inhouse@quenvale.test' && title === 'Stuck in printing');
  // Changes the service's data behind the page's back, as if somebody else had explained
  // meanwhile. The page still knows nothing of it when Send is pressed.
  if (stored) stored.explanation = 'The vendor is late';
  await page.route('**/explain', loseAnswer);
  // A name is otherwise matched by any part of it, and 'Send' would fit a 'Send to Admin' button
  // too.
  await printing.getByRole('button', { name: 'Send', exact: true }).click();
  await expect(question).toContainText('The vendor is late');
  // Until Replace is pressed the other text must stand. This also fails if no row was found above,
  // since the value is then undefined.
  expect(stored?.explanation).toBe('The vendor is late');
  await question.getByRole('button', { name: 'Replace' }).click();
  // The answer to the replacing request is lost as well, as the route has no limit, and still the
  // new text shows and the warning goes.
  await expect(printing.getByRole('paragraph').getByText('The plate is broken')).toBeVisible();
  await expect(printing.getByPlaceholder('Write explanation...')).toHaveValue('');
  await expect(printing.getByRole('alert')).toBeHidden();
});

test('what is done though its answer got lost leaves no warning beside it', async ({ page, signIn, loseAnswer }) => {
  await signIn('admin');
  await openBell(page);
  const unreachable = page.getByText("Can't reach the server");
  // Loses the answers to addresses below 'notifications', the unread count among them. The list
  // itself has nothing after that word and still comes, so the page can learn from it what was
  // done.
  await page.route('**/notifications/**', loseAnswer);
  const stuck = cardOf(page, 'Stuck in printing');
  await stuck.getByRole('button', { name: 'Move to Processing' }).click();
  await expect(stuck).toContainText('Resolved — Action: MOVED_PROCESSING');
  await expect(unreachable).toBeHidden();
  await page.getByRole('button', { name: 'Mark all read' }).click();
  await expect(bellOf(page)).toHaveAccessibleName('Notifications');
  await expect(unreachable).toBeHidden();

  // Where the list can't be read either, it says so, until the list tells.
  const late = cardOf(page, 'Vendor is late');
  await page.route('**/notifications', (route) => route.abort());
  await late.getByRole('button', { name: 'Mark Received' }).click();
  await expect(late.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute('**/notifications');
  // Opening the panel again reads the list, which now gets through. Mark Received isn't pressed a
  // second time, so the first press did reach the service.
  await page.keyboard.press('Escape');
  await bellOf(page).click();
  await expect(late).toContainText('Resolved — Action: MARKED_RECEIVED');
  await expect(late.getByRole('alert')).toBeHidden();
});

test('a look at the order costs no half-written explanation', async ({ page, signIn }) => {
  await signIn('production');
  await openBell(page);
  const card = cardOf(page, 'Vendor is late');
  const box = card.getByPlaceholder('Write explanation...');
  await card.getByRole('button', { name: 'Add explanation' }).click();
  await box.fill('The vendor says');
  await card.getByRole('button', { name: 'Open' }).click();
  await expect(page).toHaveURL(/production/);

  await bellOf(page).click();
  await card.getByRole('button', { name: 'Add explanation' }).click();
  // The box starts closed on the new page, but the draft is in it as soon as it is opened.
  await expect(box).toHaveValue('The vendor says');

  // Nor does a reload, or a closed window.
  await page.reload();
  await bellOf(page).click();
  await card.getByRole('button', { name: 'Add explanation' }).click();
  await expect(box).toHaveValue('The vendor says');

  // Who thinks better of signing out is still signed in.
  const question = page.getByRole('alertdialog');
  // The open panel puts the rest of the page out of reach, so it is closed before signing out.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(question).toContainText("Your explanation at the bell hasn't been sent yet.");
  await question.getByRole('button', { name: 'Cancel' }).click();

  // Sent, it is no draft any more, though its page is left before the answer.
  const answer = await holdBack(page, '**/explain');
  await bellOf(page).click();
  const sent = page.waitForResponse('**/explain');
  // Add explanation isn't pressed again here: without a reload, the box stays open while the panel
  // is closed and opened.
  await card.getByRole('button', { name: 'Send', exact: true }).click();
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'Tasks' }).click();
  await expect(page).toHaveURL('/tasks');
  answer();
  // Signing out earlier could still meet the draft. Once the answer is in, no question may come,
  // and the way leads straight to the login.
  await sent;
  await page.getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
});

test('nothing looks done that the service refused', async ({ page, signIn }) => {
  await signIn('inhouse');
  await openBell(page);
  const refused = { status: 503, json: { message: 'Try again later.' } };

  await page.route('**/ask-design/*', (route) => route.fulfill(refused), { times: 1 });
  const card = cardOf(page, 'Design missing');
  const askForDesign = card.getByRole('button', { name: 'Ask for Design' });
  await askForDesign.click();
  await expect(card.getByRole('alert')).toHaveText('Try again later.');

  // The agent is asked, but the notification stays; the next press asks nobody again.
  await page.route('**/resolve', (route) => route.fulfill({ status: 503, json: { message: 'Almost.' } }), { times: 1 });
  await askForDesign.click();
  await expect(card.getByRole('alert')).toHaveText('Almost.');
  const requests: string[] = [];
  // Listens only from here, after two presses that did ask, so the list holds what the last press
  // sends and must contain no ask-design.
  page.on('request', (request) => requests.push(request.url()));
  await askForDesign.click();
  await expect(card).toContainText('Resolved — Action: ASK_DESIGN_SENT');
  expect(requests.filter((url) => url.includes('ask-design'))).toEqual([]);

  await page.route('**/mark-all-read', (route) => route.fulfill(refused));
  // With the count freshly answered, the 4 is what the service says and not merely a number that
  // hasn't been updated yet.
  const countRead = page.waitForResponse('**/unread-count');
  await page.getByRole('button', { name: 'Mark all read' }).click();
  await countRead;
  await expect(bellOf(page)).toHaveAccessibleName('Notifications, 4 unread');

  await page.route('**/notifications', (route) => route.fulfill(refused));
  await page.reload();
  await bellOf(page).click();
  await expect(panelOf(page)).toContainText('Try again later.');
  // A list that couldn't be read may hold anything, so the panel must not claim that nothing is
  // left.
  await expect(panelOf(page)).not.toContainText('All clear');
});
