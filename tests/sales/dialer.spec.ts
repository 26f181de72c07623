/*
 * Plays an agent's phone and desk computer against the sandbox, and checks that a call begun on
 * one is shown, answered and ended at the other without a reply being lost or landing at the wrong
 * customer. `page` is the screen of the phone, `phone` simulates its calls and keeps a record of
 * what the app asked of it, and `desk` is a page in a second browser context. Where both are
 * needed, the phone runs `startCalling` and the desk is then read through `callOn`. The last two
 * tests do without a phone: they answer the request for the live call themselves, so the panel
 * shows on `page`.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { dialerQueue } from '#sandbox/sales/dialer-queue.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { test as base, expect } from '../phone.ts';

/** The desk computer of the agent who holds the phone. */
const test = base.extend<{ desk: Page }>({
  // A context of its own keeps the desk's session apart from the phone's. It is signed in before
  // its page is made, so that a test can go straight to any address. What follows `use` runs once
  // the test is over, also when it failed.
  desk: async ({ browser, signIn }, use) => {
    const context = await browser.newContext();
    await signIn('sales-agent', context);
    await use(await context.newPage());
    await context.close();
  },
});

/**
 * Needs a signed-in page, and loads the dialer anew, which leaves whatever the page showed. It
 * returns while the phone is still ringing: a test that wants a conversation goes on with
 * `phone.connectCall()`.
 */
async function startCalling(page: Page) {
  await page.goto('/dialer');
  await page.getByRole('button', { name: 'Start Dialing' }).click();
  await page.getByRole('button', { name: 'Start calling' }).click();
  await expect(page.getByText('Calling…')).toBeVisible();
}

/**
 * A locator looks its element up at each use. One result therefore serves for a whole test, while
 * the desk changes pages and the panel goes and comes back.
 */
const callOn = (desk: Page) => desk.getByRole('complementary', { name: 'Call on your phone' });

test('a reply typed at the desk ends the call, is saved by the phone, and the next number follows', async ({
  page,
  phone,
  signIn,
  desk,
}) => {
  // The desk has signed in through its fixture; this is for the phone's own page.
  await signIn('sales-agent');
  await desk.goto('/customer-directory');
  await startCalling(page);
  // Kept to be compared with the second request, which must be for somebody else.
  const [first] = phone.askedFor('startCall');
  await phone.connectCall();

  const call = callOn(desk);
  // The desk hears of the call by asking the service again and again, so a change on the phone
  // shows there with a delay. Hence the longer timeouts wherever the panel is awaited.
  await expect(call.getByText('On call')).toBeVisible({ timeout: 10_000 });
  await call.getByRole('button', { name: 'Interested', exact: true }).click();
  // What is typed next goes to the reply, and not into the page under it.
  await expect(call.getByRole('button', { name: 'Interested', exact: true })).toBeFocused();
  // Enter takes a product from the list of choices, so the list must have come first; pressed
  // earlier, there would be nothing to take.
  await call.getByRole('combobox', { name: 'Product', exact: true }).fill('visiting');
  await desk.getByRole('listbox', { name: 'Choices' }).waitFor();
  await desk.keyboard.press('Enter');
  // A number that its box refuses isn't sent, nor left out.
  await call.getByLabel('Quantity').pressSequentially('-5');
  // Nothing may be saved by this press: the reply stays open with an alert, and the same button is
  // pressed again below once the quantity is right.
  await call.getByRole('button', { name: 'Save, end call & call next' }).click();
  await expect(desk.getByRole('alert').filter({ hasText: "This can't be below 0." })).toBeVisible();
  await call.getByLabel('Quantity').fill('1000');
  // Typed key by key, as a person would. The saved reply reads "@ ₹500", so "Rs. " in front must
  // not spoil the number.
  await call.getByLabel('Rate', { exact: true }).pressSequentially('Rs. 500');
  await call.getByLabel('Note').fill('Wants them by Friday');

  // It lives as long as the call: through a page, which has a frame of its own, and out of sight.
  await call.getByRole('button', { name: 'Minimize' }).click();
  await desk.getByRole('link', { name: 'CRM', exact: true }).click();
  await expect(desk.getByRole('heading', { name: 'CRM — Leads' })).toBeVisible();
  await call.getByRole('button', { name: /^On call/ }).click();
  await expect(call.getByLabel('Note')).toHaveValue('Wants them by Friday');

  // One press has three effects, and each is looked at: the reply is saved, the phone ends the
  // call, and it calls the next number.
  await call.getByRole('button', { name: 'Save, end call & call next' }).click();
  await expect(call.getByText(/^Saved: Interested — then call next/)).toBeVisible();
  await expect(call.getByText(/× 1,000 @ ₹500$/)).toBeVisible();
  // Polled, because the second call is asked for some time after the press. By then the first must
  // have been ended exactly once.
  await expect.poll(() => phone.askedFor('startCall').length, { timeout: 15_000 }).toBe(2);
  expect(phone.askedFor('endCall')).toHaveLength(1);
  expect(phone.askedFor('startCall')[1]).not.toEqual(first);
  await expect(call.getByLabel('Note')).toHaveValue('', { timeout: 10_000 });

  // The lead tells of it, here and everywhere.
  await page.getByRole('button', { name: 'Stop' }).click();
  // Stopping the dialer doesn't cut off the call that is running: it has to end and its reply to
  // be saved before the dialer says that it stopped.
  await phone.finishCall();
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await expect(page.getByText('Dialer stopped.')).toBeVisible();
  await expect(call).toBeHidden({ timeout: 10_000 });
  await page.goto('/crm');
  await expect(page.getByText('Interested').first()).toBeVisible();
  expect(phone.isDialerRunning).toBe(false);
});

test('a call that comes while a dialog is open takes typing, and the dialog keeps its text', async ({
  page,
  phone,
  signIn,
  desk,
}) => {
  await signIn('sales-agent');
  await desk.goto('/crm');
  await desk
    .getByRole('button', { name: /Add Lead/ })
    .first()
    .click();
  const dialog = desk.getByRole('dialog');
  const name = dialog.getByRole('textbox').first();
  await name.fill('Half a name');
  await startCalling(page);

  const note = callOn(desk).getByLabel('Note');
  // An open dialog usually keeps the focus and the clicks to itself. If the panel lay under it,
  // this click would time out.
  await note.click({ timeout: 10_000 });
  // These keys go to whatever has the focus, unlike `fill`, which picks its box. So they would
  // land in the dialog if it took the focus back.
  await desk.keyboard.type('Typed beside it');
  // Escape belongs to the panel here: neither may the dialog close, which would take the name with
  // it, nor the call end.
  await desk.keyboard.press('Escape');
  await expect(note).toHaveValue('Typed beside it');
  await expect(name).toHaveValue('Half a name');
  expect(phone.ongoingCall).not.toBeNull();
});

test('what could be a command to the phone is not dialled, and nobody leaves a call unasked', async ({
  page,
  phone,
  signIn,
  sandbox,
}) => {
  const agent = sampleUsers().find(({ email }) => email.startsWith('sales-agent'));
  const business = sandbox.use(sampleBusiness);
  // Works out the queue with the service's own function and data, to know whose number comes
  // first.
  const [first] = dialerQueue(business, agent?.id ?? '', new URLSearchParams());
  const lead = business.leads.find(({ id }) => id === first?.leadId);
  if (!lead) throw new Error('The first in the queue is no lead.');
  // Must be set before the dialer is opened, which reads the queue. `*21*…#` is the network code
  // for diverting calls, and `%23` is a percent-encoded `#`.
  lead.phone = '*21*9811100001%23';
  await signIn('sales-agent');
  await page.goto('/dialer');
  // `startCalling` won't do here: it waits for "Calling…", which doesn't come for a number that is
  // refused.
  await page.getByRole('button', { name: 'Start Dialing' }).click();
  await page.getByRole('button', { name: 'Start calling' }).click();
  await expect(page.getByText('"*21*9811100001%23" isn\'t called')).toBeVisible();
  expect(phone.askedFor('startCall')).toEqual([]);
  // The reply is chosen already, so that one press saves it and goes on to the next in the queue.
  await expect(page.getByRole('button', { name: 'Wrong number' })).toHaveAttribute('aria-pressed', 'true');
  await page.getByRole('button', { name: 'Save & call next' }).click();
  await expect(page.getByText('Calling…')).toBeVisible();
  // One request in all: the second number was dialled, and the first hasn't been asked for late.
  expect(phone.askedFor('startCall')).toHaveLength(1);

  await page.getByRole('link', { name: 'CRM', exact: true }).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toContainText('You are in a call.');
  await question.getByRole('button', { name: 'Keep editing' }).click();
  expect(phone.isDialerRunning).toBe(true);
});

test('a reply whose answer got lost stays on the phone, and is saved once more as the same call', async ({
  page,
  phone,
  signIn,
  loseAnswer,
}) => {
  await signIn('sales-agent');
  await startCalling(page);
  // The figure stands beside its label, so the parent of both is read.
  const callsToday = page.getByText('Calls today').locator('..');
  // `innerText` below doesn't wait for the figure. Read too early, there would be no digits, and
  // `before` would be NaN.
  await expect(callsToday).toContainText(/\d/);
  const before = Number((await callsToday.innerText()).match(/\d+/)?.[0]);
  await phone.connectCall();
  // 65 seconds are one minute and five, shown as 01:05.
  await phone.finishCall({ durationSec: 65 });
  await expect(page.getByText('Call ended · talked 01:05')).toBeVisible();
  await page.getByRole('button', { name: 'Callback', exact: true }).click();
  await page.getByRole('button', { name: 'Save & pause' }).click();
  await expect(page.getByText('Pick the callback date and time.')).toBeVisible();
  // A date far ahead, so that it doesn't become a past one as the years go by.
  await page.getByLabel('Callback date & time').fill('2099-01-05T10:30');

  // The service gets this reply and logs the call, but the phone isn't told. From there the second
  // press has to be recognised as the same call.
  await page.route('**/dialer/result', loseAnswer);
  await page.getByRole('button', { name: 'Save & pause' }).click();
  await expect(page.getByText('Could not save the reply.')).toBeVisible();
  await page.unroute('**/dialer/result');
  await page.getByRole('button', { name: 'Save & pause' }).click();
  await expect(page.getByText('Paused.')).toBeVisible();
  // With 7 calls before, this must be 8. Had the second press counted as another call, it would be
  // 9.
  await expect(callsToday).toContainText(String(before + 1));
  expect(phone.askedFor('startCall')).toHaveLength(1);
});

test('dialer settings that could not be read are not saved over', async ({ page, signIn }) => {
  await signIn('admin');
  // Fails the first request and no other, so that "Try again" gets through.
  await page.route('**/dialer/settings', (route) => route.abort(), { times: 1 });
  await page.goto('/dialer');
  await expect(page.getByText(/Couldn't load the dialer settings/)).toBeVisible();
  // A form without the stored settings could replace them with blanks, so it offers no saving
  // until they have been read.
  await expect(page.getByRole('button', { name: 'Save dialer settings' })).toBeHidden();
  await page.getByRole('button', { name: 'Try again' }).click();
  await page.getByRole('button', { name: '+ Add rate list' }).click();
  // A new list is added at the end, hence `last()` here and for its message.
  await page.getByPlaceholder('Name, e.g. Visiting cards').last().fill('Labels');
  await page.getByLabel('Message').last().fill('Hi {name}');
  await page.getByRole('button', { name: 'Save dialer settings' }).click();
  await expect(page.getByText('Dialer settings saved.')).toBeVisible();

  // The service has named it, so that the next save changes it instead of adding another.
  await page.getByLabel('Message').last().fill('Hello {name}');
  await page.getByRole('button', { name: 'Save dialer settings' }).click();
  await expect(page.getByText('Dialer settings saved.')).toBeVisible();
  await page.reload();
  // Read back after a reload, so it is what the service holds: two lists from before and the new
  // one. A second save that added another would make four.
  await expect(page.getByPlaceholder('Name, e.g. Visiting cards')).toHaveCount(3);
});

test('what is still being typed when the phone goes on is written to no other customer', async ({
  page,
  phone,
  signIn,
  desk,
}) => {
  await signIn('sales-agent');
  await desk.goto('/customer-directory');
  await startCalling(page);
  const call = callOn(desk);
  const name = call.getByRole('heading').first();
  await call.getByLabel('Note').click({ timeout: 10_000 });
  await desk.keyboard.type('Half a sen');
  // Taken as text now, since the locator will show the next customer's name later on.
  const first = await name.innerText();
  await phone.finishCall();
  await page.getByRole('button', { name: 'Save & call next' }).click();
  await expect(name).not.toHaveText(first, { timeout: 10_000 });
  // The rest of the word, typed by somebody who hasn't noticed the change. It goes wherever the
  // focus is, and that must not be the next customer's note.
  await desk.keyboard.type('tence');
  await expect(call.getByLabel('Note')).toHaveValue('');
});

test('a reply that is begun outlives the app on the phone, to be copied until the next call comes', async ({
  page,
  phone,
  signIn,
  desk,
  context,
}) => {
  // For the desk's context, where the reply is copied and where the clipboard is read back.
  await desk.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn('sales-agent');
  await desk.goto('/customer-directory');
  await startCalling(page);
  await phone.connectCall();
  const call = callOn(desk);
  await call.getByRole('button', { name: 'Interested', exact: true }).click({ timeout: 10_000 });
  await call.getByRole('combobox', { name: 'Product', exact: true }).fill('visiting');
  await desk.getByRole('listbox', { name: 'Choices' }).waitFor();
  await desk.keyboard.press('Enter');
  await call.getByLabel('Quantity').fill('1000');
  await call.getByLabel('Note').fill('Wants them by Friday');

  // Android ends the app in the midst of the call, and its user opens it again.
  await page.close();
  // In the same context, so the session is still there, though the page knows nothing of the call.
  const again = await context.newPage();
  await again.goto('/dialer');
  await expect(call.getByText('Your phone no longer reports this call')).toBeVisible({ timeout: 10_000 });
  // Saving and ending are done by the phone, which has lost the call. What is left at the desk is
  // to copy the reply or discard it.
  await expect(call.getByRole('button', { name: /^Save|End call/ })).toHaveCount(0);
  await call.getByRole('button', { name: 'Copy reply' }).click();
  await expect(call.getByRole('button', { name: 'Copied' })).toBeVisible();
  const copied = await desk.evaluate(() => navigator.clipboard.readText());
  // Number, reply, product with its quantity, and note, a line for each. No rate was typed, so
  // none is copied.
  expect(copied).toMatch(/\d{10}\nInterested\nVisiting Card × 1,000\nWants them by Friday$/);

  // Closing the page left the simulated call running. It is cleared by hand, so that the next can
  // start.
  phone.ongoingCall = null;
  await startCalling(again);
  await expect(call.getByRole('button', { name: 'Save, end call & call next' })).toBeVisible({ timeout: 10_000 });
  await expect(call.getByLabel('Note')).toHaveValue('');

  await call.getByLabel('Note').fill('Not now');
  await again.close();
  // A call is lost once more, this time to have its reply discarded instead of replaced by the
  // next call.
  await (await context.newPage()).goto('/dialer');
  await call.getByRole('button', { name: 'Discard' }).click({ timeout: 10_000 });
  await expect(call).toBeHidden();
});

test('a call ends at the desk with the page on the phone, whether its user signs out or the page goes', async ({
  page,
  phone,
  signIn,
  desk,
}) => {
  await signIn('sales-agent');
  await desk.goto('/customer-directory');
  await startCalling(page);
  await phone.connectCall();
  const call = callOn(desk);
  await expect(call.getByText('On call')).toBeVisible({ timeout: 10_000 });
  // Leaving during a call may raise the browser's own question. With a listener in place each
  // dialog has to be answered, or the page would hang; accepting lets it go.
  page.on('dialog', (dialog) => dialog.accept());
  await page.goto('/get-app');
  await expect(call).toBeHidden({ timeout: 10_000 });

  phone.ongoingCall = null;
  await startCalling(page);
  await phone.connectCall();
  await expect(call.getByText('On call')).toBeVisible({ timeout: 10_000 });
  // Another app comes to the front, as the phone's own does with each call.
  await phone.leaveApp();
  await phone.returnToApp();
  // Going to another app isn't leaving the page: the dialer must run on, as it does when the phone
  // shows its own call screen.
  expect(phone.isDialerRunning).toBe(true);
  await page.getByRole('button', { name: 'Sign out' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Sign out' }).click();
  await expect(page).toHaveURL('/login');
  await expect(call).toBeHidden({ timeout: 10_000 });
  expect(phone.isDialerRunning).toBe(false);
});

test('after a call from the wrong SIM the pause is there to choose another', async ({ page, phone, signIn }) => {
  // Added before the dialer is opened. `slotIndex` counts from 0, so 1 is shown as slot 2.
  phone.sims.push({ id: 'sim-2', label: 'Airtel', slotIndex: 1 });
  await signIn('sales-agent');
  await page.goto('/dialer');
  await page.getByLabel('Jio (slot 1)').check();
  await startCalling(page);
  await expect(page.getByLabel('Airtel (slot 2)')).toBeDisabled();
  // Reports that the call went out by another SIM than the chosen one. After its reply is saved
  // the dialer waits for "Resume", and the choice that was locked during the call is open again.
  await phone.finishCall({ simMatched: false });
  await page.getByRole('button', { name: 'Save', exact: true }).click();
  await page.getByLabel('Airtel (slot 2)').check();
  await page.getByRole('button', { name: 'Resume' }).click();
  await expect.poll(() => phone.askedFor('startCall').at(-1)).toMatchObject({ simId: 'sim-2' });
});

/**
 * What the service would tell of a running call. It began 30 seconds before the time that the next
 * test sets first.
 */
const LIVE_CALL = { phone: '+91 97000-10009', lockedAt: '2027-01-01T05:00:00.000Z', name: 'Aarti' };

test('a callback time that is half typed stays so while the minutes pass', async ({ page, signIn }) => {
  await signIn('sales-agent');
  // Fixes what the page reads as the time, while its timers run on, so it keeps asking for the
  // live call.
  await page.clock.setFixedTime('2027-01-01T05:00:30.000Z');
  await page.route('**/dialer/live', (route) => route.fulfill({ json: { item: LIVE_CALL } }));
  await page.goto('/customer-directory');
  await callOn(page).getByRole('button', { name: 'Callback' }).click();
  const box = callOn(page).getByLabel('Callback date & time');
  // Near the left edge, to start in the first part of the box. Day and month are both 05 below, so
  // their order doesn't matter.
  await box.click({ position: { x: 16, y: 16 } });
  await page.keyboard.type('05052027');
  await page.clock.setFixedTime('2027-01-01T05:01:30.000Z');
  // The first of these answers may belong to a request from before the clock moved; the second was
  // asked for later. By then the panel has been drawn anew, and a date without its time, which the
  // box reports as empty, must still be standing.
  await page.waitForResponse('**/dialer/live');
  await page.waitForResponse('**/dialer/live');
  await page.keyboard.press('Tab');
  // Tab has led from the year to the hour. With 09, 30 and "a" for the morning the value is
  // complete.
  await page.keyboard.type('0930a');
  await expect(box).toHaveValue('2027-05-05T09:30');
});

test('the desk opens WhatsApp without a question about the unsaved work under it', async ({ page, signIn }) => {
  await signIn('admin');
  await page.route('**/dialer/live', (route) => route.fulfill({ json: { item: LIVE_CALL } }));
  await page.goto('/dialer');
  await callOn(page).getByRole('button', { name: 'Minimize' }).click();
  // Leaves a changed setting unsaved, which is what the page would ask about if it were left.
  await page.getByLabel('Busy', { exact: true }).fill('dialer_busy');
  // Minimized, the panel has a single button, which opens it again.
  await callOn(page).getByRole('button').click();
  await callOn(page).getByRole('button', { name: 'Interested', exact: true }).click();
  await callOn(page).getByLabel('Rate list').selectOption('Boxes');

  const asked: string[] = [];
  // Keeps a record of each question that the browser asks. The list must still be empty at the
  // end.
  page.on('dialog', (dialog) => {
    asked.push(dialog.type());
    dialog.dismiss();
  });
  // Awaited from before the click, since the request could be over by the time one begins to wait.
  const opened = page.waitForRequest(/^whatsapp:/, { timeout: 5000 });
  await callOn(page).getByRole('button', { name: 'Open in my WhatsApp app' }).click();
  // The number has lost its plus, space and hyphen: "+91 97000-10009" becomes 919700010009. The
  // message begins with the customer's name filled in.
  expect((await opened).url()).toMatch(/^whatsapp:\/\/send\?phone=919700010009&text=Hi%20Aarti/);
  expect(asked).toEqual([]);
});
