/*
 * Drives the CRM phone screen in a browser, from dialling to the lead or reply that a call leaves
 * behind. Most tests play the handset through the `phone` fixture: they set its contacts or calls,
 * then leave the app, finish the call and return, which is when the app looks for something to
 * ask. `sandbox.use` gives the records behind the service, so a test can compare what the page
 * says with what was stored. Routes are laid just before the press they disturb and taken off
 * again before a retry that should succeed. The last two tests need no handset and watch the
 * synced call lists of the staff.
 */
import type { Page } from '@playwright/test';
import { lastTenDigits } from '#app/foundation/text/phones.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { addLead, isSamePhone } from '#sandbox/business/leads.ts';
import { samplePhoneCalls } from '#sandbox/frame/phone-calls.ts';
import { sampleWhatsAppCredits } from '#sandbox/sales/phone-replies.ts';
import { sampleUsers } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { test as phoneTest } from '../phone.ts';

/**
 * Ten digits without a country code, the form in which leads and dialer calls are stored. The
 * first test dials it with +91 in front and still finds it under these ten.
 */
const NEW_NUMBER = '9811122233';

/**
 * Names match by substring, so a digit such as 9 could also hit a button elsewhere on the page
 * whose name contains it. The region keeps presses on the keys.
 */
const keypad = (page: Page) => page.getByRole('region', { name: 'Keypad' });

phoneTest(
  'a call to a new number ends as a reply and one lead, whatever gets lost',
  async ({ page, phone, signIn, sandbox, loseAnswer }) => {
    await signIn('sales-agent');
    await page.goto('/crm/phone');
    await expect(page.getByText('No calls on this phone yet.')).toBeVisible();
    await page.getByRole('button', { name: 'Open keypad' }).click();
    // Held, a 0 is a plus.
    await keypad(page).getByRole('button', { name: '0 +' }).click({ delay: 700 });
    // 91 and the ten digits make twelve presses, one key at a time, after the plus that the long
    // press has put there.
    for (const digit of `91${NEW_NUMBER}`) await keypad(page).getByRole('button', { name: digit }).click();
    await expect(page.getByLabel('Phone number')).toHaveValue(`+91${NEW_NUMBER}`);
    await expect(keypad(page).getByText('Not in CRM')).toBeVisible();
    // The double click is the point: two quick presses must place a single call. Without `exact`,
    // longer names containing "Call" would match too.
    await keypad(page).getByRole('button', { name: 'Call', exact: true }).dblclick();
    // The poll ends at the first match, so a second call asked for a moment later would slip by
    // here. That is why the count is checked again after the return.
    await expect.poll(() => phone.askedFor('makeCall')).toEqual([{ phone: `+91${NEW_NUMBER}` }]);
    await phone.leaveApp();
    await phone.finishCall({ durationSec: 65 });
    await phone.returnToApp();

    const question = page.getByRole('dialog', { name: `How did the call with ${NEW_NUMBER} go?` });
    // 65 seconds are one minute and five, with the seconds padded to two digits.
    await expect(question).toContainText('talked 1m 05s');
    expect(phone.askedFor('makeCall')).toHaveLength(1);
    await question.getByRole('button', { name: 'Interested', exact: true }).click();
    const save = question.getByRole('button', { name: 'Save reply' });
    // This first save is stopped by the form itself: the number isn't in the CRM, so a lead has to
    // be made, and that needs a name.
    await save.click();
    await expect(question.getByRole('alert')).toHaveText("Enter the customer's name.");
    await question.getByPlaceholder("Customer's name").fill('Meera Boards');

    const { leads, dialerCalls } = sandbox.use(sampleBusiness);
    // A function, so that the counts are taken when it is called. Taken here as plain values they
    // would show the state before saving.
    const stored = () => [
      leads.filter((lead) => lead.phone === NEW_NUMBER).length,
      dialerCalls.filter(({ number }) => number === NEW_NUMBER).length,
    ];
    // The pattern ends at "leads", so it catches the creation of the lead and not requests below a
    // lead's own path. The request gets through and its answer is lost, which leaves a lead the
    // page doesn't know of.
    await page.route('**/crm/leads', loseAnswer);
    await save.click();
    await expect(question.getByRole('alert')).toHaveText(
      'Could not save the reply. Check your connection and tap Save again.',
    );
    await page.unroute('**/crm/leads');
    // The loss moves on to the second step. This save must get past the lead that already exists,
    // without making another, to reach the reply at all.
    await page.route('**/dialer/result', loseAnswer);
    await save.click();
    await expect(question.getByRole('alert')).toContainText('The number was added to your Leads.');
    // The lead is made, and takes no other name.
    await expect(question.getByPlaceholder("Customer's name")).not.toBeEditable();
    await page.unroute('**/dialer/result');
    await save.click();
    await expect(page.getByText('Reply saved.')).toBeVisible();
    // Three saves went out after the name was filled in, two of them with a lost answer, and still
    // there is one lead and one call.
    expect(stored()).toEqual([1, 1]);
    expect(dialerCalls.at(-1)).toMatchObject({ durationSec: 65, answered: true, manual: true, outcome: 'INTERESTED' });
    await expect(keypad(page).getByText('Lead · Interested')).toBeVisible();

    // It isn't asked about again.
    await phone.leaveApp();
    await phone.returnToApp();
    // The locator looks the dialog up afresh by its name, so it would also find a newly opened
    // question about the same number.
    await expect(question).toBeHidden();
  },
);

phoneTest(
  'a contact becomes a lead, and stays one when only its category is refused',
  async ({ page, phone, signIn }) => {
    // Set before the page opens, so that the contact is there when the screen first reads the
    // handset. The tab's "(1)" counts this entry.
    phone.contacts = [{ id: '1', name: 'Meera', numbers: [NEW_NUMBER] }];
    await signIn('sales-agent');
    await page.goto('/crm/phone');
    await page.getByRole('tab', { name: 'Contacts (1)' }).click();
    await page.getByRole('button', { name: 'Add to leads' }).click();
    const sheet = page.getByRole('dialog', { name: 'Add to leads' });
    await expect(sheet.getByPlaceholder('Name *')).toHaveValue('Meera');
    await sheet.getByRole('button', { name: 'Won' }).click();
    // The star stands for one path segment, so creating the lead at "/crm/leads" passes and just
    // the category that follows is refused. The header lets the page read the message from another
    // origin.
    await page.route('**/crm/leads/*/status', (route) =>
      route.fulfill({ status: 409, json: { message: 'Not now' }, headers: { 'Access-Control-Allow-Origin': '*' } }),
    );
    await sheet.getByRole('button', { name: 'Save lead' }).click();
    // The sheet closes despite the refusal, because the lead exists by now. Its failed half is
    // told in an alert, and the row shows the category really stored, New instead of Won.
    await expect(sheet).toBeHidden();
    await expect(page.getByRole('alert').filter({ hasText: 'Action failed: Not now' })).toBeVisible();
    await expect(page.getByRole('listitem').getByText('Lead · New')).toBeVisible();

    await page.unroute('**/crm/leads/*/status');
    await page.getByRole('button', { name: 'Lead category' }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Quoted' }).click();
    await expect(page.getByRole('listitem').getByText('Lead · Quoted')).toBeVisible();
  },
);

phoneTest(
  'what has become a lead meanwhile keeps its category and gets the rest as a note, the own lost try takes both',
  async ({ page, phone, signIn, sandbox, loseAnswer }) => {
    // Two contacts for two cases: the first becomes a colleague's lead while the sheet is open,
    // the second meets a lead from the user's own try whose answer was lost.
    phone.contacts = [
      { id: '1', name: 'Meera', numbers: [NEW_NUMBER] },
      { id: '2', name: 'Anil', numbers: ['9811122244'] },
    ];
    // The admin is signed in below, so a lead of this sales agent belongs to somebody else.
    const colleague = sampleUsers().find(({ role }) => role === 'SALES_AGENT');
    if (!colleague) throw new Error('There is no sales agent.');
    const business = sandbox.use(sampleBusiness);
    await signIn('admin');
    await page.goto('/crm/phone');
    await page.getByRole('tab', { name: 'Contacts (2)' }).click();
    const meera = page.getByRole('listitem').filter({ hasText: 'Meera' });
    await meera.getByRole('button', { name: 'Add to leads' }).click();
    const sheet = page.getByRole('dialog', { name: 'Add to leads' });
    await sheet.getByPlaceholder('City').fill('Pune');
    await sheet.getByRole('button', { name: 'Lost' }).click();
    // Added after the sheet was opened and filled, so the page still takes the number for a free
    // one when it saves. Any earlier and the row could already show the lead.
    const theirs = addLead(business, { phone: NEW_NUMBER, name: 'Meera Boards', status: 'WON' }, colleague);
    // The note arrives, and for a moment nobody can tell.
    const steps = theirs.activities.length;
    // Matches "/crm/leads/7" but not "/crm/leads/7/note": the last part may hold no slash, so the
    // note request is left to its own route.
    const readLead = /\/crm\/leads\/[^/]+$/;
    await page.route('**/note', loseAnswer);
    // Reads of the lead pass until the note has been added to it and fail from then on. The note's
    // answer is lost as well, so the page can't find out whether it arrived.
    await page.route(readLead, (route) => (theirs.activities.length > steps ? route.abort() : route.fallback()));
    await sheet.getByRole('button', { name: 'Save lead' }).click();
    await expect(sheet.getByRole('alert')).toContainText('Could not save the lead.');
    await page.unroute(readLead);
    // Reading works again, but answers to a note are still lost. The page has to learn from the
    // lead itself that its note is there.
    await sheet.getByRole('button', { name: 'Save lead' }).click();
    await expect(sheet).toContainText(`already a lead of ${colleague.fullName}, and stays "Won"`);
    // The dialog has more than one button named "Close", and a click on several matches would
    // fail.
    await sheet.getByRole('button', { name: 'Close' }).last().click();
    await expect(meera.getByText('Lead · Won')).toBeVisible();
    // Array lengths must agree even in a loose match, so there are exactly two activities, the
    // note and one other. A note sent twice would make three.
    expect(theirs).toMatchObject({ status: 'WON', activities: [{ description: 'City: Pune' }, {}] });

    const anil = page.getByRole('listitem').filter({ hasText: 'Anil' });
    await anil.getByRole('button', { name: 'Add to leads' }).click();
    await sheet.getByRole('button', { name: 'Quoted' }).click();
    await page.route('**/crm/leads', loseAnswer);
    await sheet.getByRole('button', { name: 'Save lead' }).click();
    await expect(sheet).toBeHidden();
    // Unlike the colleague's lead above, this one takes the chosen category: it came from the
    // user's own try, so one press of Save is enough despite the lost answer.
    await expect(anil.getByText('Lead · Quoted')).toBeVisible();
    expect(business.leads.filter(({ name }) => name === 'Anil')).toHaveLength(1);
  },
);

phoneTest(
  'a reply corrected after a lost answer stays in sight beside the one that stands',
  async ({ page, phone, signIn, loseAnswer }) => {
    await signIn('sales-agent');
    await page.goto('/crm/phone');
    await page.getByRole('button', { name: 'Open keypad' }).click();
    await page.getByLabel('Phone number').fill('9700010005');
    await keypad(page).getByRole('button', { name: 'Call', exact: true }).click();
    await phone.leaveApp();
    await phone.finishCall({ durationSec: 65 });
    await phone.returnToApp();
    const question = page.getByRole('dialog', { name: 'How did the call with Suresh Pillai go?' });
    await question.getByRole('button', { name: 'Interested', exact: true }).click();
    // The reply "Interested" is stored, but the page doesn't hear of it. The correction below
    // therefore meets a reply that already stands.
    await page.route('**/dialer/result', loseAnswer);
    await question.getByRole('button', { name: 'Save reply' }).click();
    await expect(question.getByRole('alert')).toContainText('Could not save the reply.');
    // One lost answer is a failed save and must not be reported as the whole service being out of
    // reach.
    await expect(page.getByText("Can't reach the server")).toBeHidden();
    await page.unroute('**/dialer/result');

    await question.getByRole('button', { name: 'Not interested' }).click();
    await question.getByLabel('Note (optional)').fill('Too dear');
    await question.getByRole('button', { name: 'Save reply' }).click();
    await expect(question.getByRole('alert')).toContainText('its reply stands: Interested.');
    // The correction isn't stored, so what was typed has to remain readable. Save goes away, since
    // pressing it again couldn't change the standing reply.
    await expect(question.getByLabel('Note (optional)')).toHaveValue('Too dear');
    await expect(question.getByRole('button', { name: 'Save reply' })).toBeHidden();
    await question.getByRole('button', { name: 'Close' }).last().click();
    await expect(question).toBeHidden();
  },
);

phoneTest(
  'the question about a call waits for who is dialling, takes no stray press, and comes back unless it is skipped',
  async ({ page, phone, signIn }) => {
    // The clock has to be replaced before the page loads, or the app's timers would run on the
    // real one and couldn't be paused below.
    await page.clock.install();
    await signIn('sales-agent');
    // Starting at the leads and pressing through to the phone leaves a history entry, which going
    // back needs later.
    await page.goto('/crm');
    await page.getByRole('button', { name: 'Phone' }).click();
    await page.getByRole('button', { name: 'Open keypad' }).click();
    await page.getByLabel('Phone number').fill('9700010005');
    await keypad(page).getByRole('button', { name: 'Call', exact: true }).click();
    await phone.leaveApp();
    // The app returns before the call is finished in the phone's log, so there is nothing to ask
    // about yet.
    await phone.returnToApp();
    await page.getByLabel('Phone number').fill('');

    const question = page.getByRole('dialog', { name: 'How did the call with Suresh Pillai go?' });
    // The target must lie ahead of the page's clock, which has been running so far. From here time
    // moves just by what `runFor` grants.
    await page.clock.pauseAt(Date.now() + 5000);
    // The phone writes its log while the next number is being dialled.
    await keypad(page).getByRole('button', { name: '9' }).click();
    await phone.finishCall({ durationSec: 65 });
    // Seven presses, 400 ms apart, come to 2.8 seconds with the finished call already in the log.
    // The question has to hold off through all of them.
    for (const digit of '8111222') {
      await page.clock.runFor(400);
      await expect(question).toBeHidden();
      await keypad(page).getByRole('button', { name: digit }).click({ timeout: 5000 });
    }
    // Not awaited here: the observer must be watching before the clock resumes, as the dialog may
    // open right after that. The result is collected once time runs again.
    const isHitAtFirst = page.evaluate(
      () =>
        new Promise<boolean>((resolve) => {
          // Looks at the very moment the first answer button enters the page and asks what lies
          // ten pixels inside its corner. False means something else would take a press there, so
          // a finger still dialling chooses no answer.
          new MutationObserver((_, observer) => {
            const button = document.querySelector('[role=dialog] [aria-pressed]');
            if (!button) return;
            observer.disconnect();
            const { x, y } = button.getBoundingClientRect();
            resolve(button.contains(document.elementFromPoint(x + 10, y + 10)));
          }).observe(document.body, { childList: true, subtree: true });
        }),
    );
    await page.clock.resume();
    expect(await isHitAtFirst).toBe(false);

    // Leaving the screen skips nothing, and asks nothing.
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'CRM — Leads' })).toBeVisible();
    await page.goForward();
    await question.getByRole('button', { name: 'Busy' }).click();
    await question.getByRole('button', { name: 'Close' }).click();
    const doubt = page.getByRole('alertdialog');
    await expect(doubt).toContainText('The call counts as skipped then, and no WhatsApp is sent.');
    await doubt.getByRole('button', { name: 'Go back' }).click();
    // Going back to the question keeps the answer chosen before. Just the second Close, confirmed
    // in the alert, skips the call.
    await expect(question.getByRole('button', { name: 'Busy' })).toHaveAttribute('aria-pressed', 'true');
    await question.getByRole('button', { name: 'Close' }).click();
    await doubt.getByRole('button', { name: 'Close' }).click();
    await expect(question).toBeHidden();
  },
);

phoneTest('no call moves under the finger while the list loads', async ({ page, phone, signIn }) => {
  phone.calls = [{ number: '9700010005', type: 'INCOMING', name: '', duration: 20, date: Date.now() - 60_000 }];
  await signIn('sales-agent');
  // Runs before the page's own scripts, so the button's place is noted from the first frame on
  // which it exists.
  await page.addInitScript(() => {
    const places = new Set<number>();
    Object.assign(window, { places });
    const look = () => {
      const button = document.querySelector('[aria-label="Call back"]');
      // Rounded to whole pixels, so fractions don't count as a move. A set grows only by new
      // values: a button seen at 120 and then at 168 would leave two entries.
      if (button) places.add(Math.round(button.getBoundingClientRect().top));
      requestAnimationFrame(look);
    };
    look();
  });
  // Holds both answers back by 400 ms, so whatever they add to the screen arrives late enough to
  // push the list down if no room was kept.
  for (const path of ['**/dialer/reply-popup', '**/whatsapp/credits']) {
    await page.route(path, async (route) => {
      await new Promise((resolve) => setTimeout(resolve, 400));
      await route.fallback();
    });
  }
  await page.goto('/crm/phone');
  await expect(page.getByRole('button', { name: 'Call back' })).toBeVisible();
  await expect(page.getByText('Record only unknown numbers')).toBeVisible();
  await expect(page.getByRole('switch', { name: 'Reply pop-up after calls' })).toBeVisible();
  await page.waitForTimeout(500);
  // One place means the button stood still. Zero would fail as well, for then it was never seen.
  expect(await page.evaluate(() => (window as unknown as { places: Set<number> }).places.size)).toBe(1);
});

phoneTest(
  "a call to a colleague's lead asks nothing, and missing credits are told until they are hidden",
  async ({ page, phone, signIn, sandbox }) => {
    // Skips the first sales agent and takes the second, whose lead is to be someone else's for the
    // user signed in.
    const [, colleague] = sampleUsers().filter(({ role }) => role === 'SALES_AGENT');
    const { leads } = sandbox.use(sampleBusiness);
    // The inner filter counts the lead itself, so 1 means that no other lead shares its number.
    // With a second one the call could belong to either.
    const theirs = leads.find(
      (lead) => lead.agentId === colleague?.id && leads.filter((other) => isSamePhone(lead, other)).length === 1,
    );
    const number = lastTenDigits(theirs?.phone);
    phone.contacts = [{ id: '1', name: 'Theirs', numbers: [number] }];
    sandbox.use(sampleWhatsAppCredits).outOfCredits = true;
    await signIn('sales-agent');
    await page.goto('/crm/phone');
    const notice = page.getByRole('status').filter({ hasText: 'WhatsApp paused: credits empty.' });
    await notice.getByRole('button', { name: 'Hide for today' }).click();
    await expect(notice).toBeHidden();

    await page.getByRole('tab', { name: 'Contacts (1)' }).click();
    await expect(page.getByText(`Lead of ${colleague?.fullName}`)).toBeVisible();
    await page.getByRole('button', { name: 'Call Theirs' }).click();
    const pending = () => page.evaluate(() => localStorage.getItem('erp:keypad-pending-call'));
    expect(await pending()).toContain(number);
    // Listening starts before the return to the app, since the answer could otherwise pass before
    // anyone waits for it.
    const credits = page.waitForResponse('**/whatsapp/credits');
    await phone.leaveApp();
    await phone.finishCall({ durationSec: 20 });
    await phone.returnToApp();
    await credits;
    // The emptied entry shows that the app has dealt with the call. Checking for a dialog earlier
    // would pass simply because nothing had happened yet.
    await expect.poll(pending).toBeNull();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(notice).toBeHidden();
  },
);

test('own calls never give way to late ones of all staff, and lose a wrong recording', async ({ page, signIn }) => {
  await signIn('admin');
  // Laid before the page opens. The user's own list still loads while this holds, so it is the
  // request for all staff that waits.
  const letThrough = await holdBack(page, '**/crm/phone/calls');
  await page.goto('/crm/phone');
  const empty = page.getByText('No calls synced yet.');
  await expect(empty).toBeVisible();
  await page.getByRole('tab', { name: 'All staff' }).click();
  await expect(page.getByText('Loading calls…')).toBeVisible();
  await page.getByRole('tab', { name: 'My calls' }).click();
  // Set up before the held answer is released. Once it has arrived, the own list must still be the
  // one on screen.
  const late = page.waitForResponse(/\/crm\/phone\/calls$/);
  letThrough();
  await late;
  await expect(empty).toBeVisible();

  await page.getByRole('tab', { name: 'All staff' }).click();
  const [first, second] = sampleUsers().filter(({ role }) => role === 'SALES_AGENT');
  await page.getByLabel('Agent').selectOption(second?.fullName ?? '');
  // The count falls to zero when the filter has taken effect, so the row picked next comes from
  // the filtered list.
  await expect(page.getByText(`· ${first?.fullName}`)).toHaveCount(0);
  const call = page.getByRole('listitem').filter({ hasText: 'Sharma ji' });
  await call.getByRole('button', { name: 'Play recording' }).click();
  await expect(call.locator('audio')).toHaveAttribute('src', /^blob:/);
  await call.getByRole('button', { name: 'Wrong? Remove' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Remove' }).click();
  await expect(call.getByRole('button', { name: 'Play recording' })).toBeHidden();
  // By the hour at which the test runs, the call was only just now.
  await expect(call).toContainText(/No recording received from the phone|Recording on its way/);
});

test('a recording goes on while newer calls come', async ({ page, signIn, sandbox }) => {
  await signIn('admin');
  await page.goto('/crm/phone');
  await page.getByRole('tab', { name: 'All staff' }).click();
  await page.getByRole('button', { name: 'Play recording' }).first().click();
  // A handle stays with this one element, whereas a locator would also accept a new player put in
  // its place.
  const player = await page.locator('audio').elementHandle();
  const calls = sandbox.use(samplePhoneCalls);
  const [known] = calls;
  if (!known) throw new Error('There are no calls.');
  // A copy with its own id and the present time, so that it joins the list as the newest call and
  // the playing row has to shift.
  calls.push({ ...known, id: 'newest', phone: '9811199999', contactName: '', calledAt: new Date().toISOString() });
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(page.getByText('9811199999')).toBeVisible();
  // The element is still in the document, so its row was kept and not built anew, which would have
  // cut the sound off.
  expect(await player?.evaluate((element) => element.isConnected)).toBe(true);
});
