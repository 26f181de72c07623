/*
 * Works through the CRM in the browser: finding, noting, moving, adding, importing, calling and
 * dialling leads and contacts. Much of it is about answers that are refused, lost, late or
 * failing, and whether the page then tells the truth and does nothing twice. Routes set up in a
 * test decide what becomes of a request, while listeners on the page record what was sent. Some
 * tests also read or change `sandbox.use(sampleBusiness)`, the data behind the service, to act as
 * a colleague or to see what was really stored.
 */
import type { Page } from '@playwright/test';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { addLead, logCall, logLeadCall } from '#sandbox/business/leads.ts';
import { sampleUser, sampleUsers } from '#sandbox/users.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { test as phoneTest } from '../phone.ts';

/**
 * Matches any row that contains the text, so a phone number serves as well as a name.
 */
const row = (page: Page, name: string) => page.getByRole('row').filter({ hasText: name });
const message = (page: Page) => page.getByRole('alertdialog');
/**
 * For answers made up in a route. Where the page and the service have different origins, the
 * browser would withhold an answer without this header, and the page would see a failed connection
 * instead of the message.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('a lead is found, noted and moved on, and the board follows', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  await expect(row(page, 'Aarti Deshpande')).toBeVisible();
  // Collects each search that is sent. Six letters typed one after another must end in a single
  // request for the whole word.
  const searches: string[] = [];
  page.on('request', (sent) => sent.url().includes('search=') && searches.push(new URL(sent.url()).search));
  await page.getByRole('searchbox').pressSequentially('suresh');
  await expect(row(page, 'Aarti Deshpande')).toBeHidden();
  expect(searches).toEqual(['?search=suresh']);

  await row(page, 'Suresh Pillai').getByText('9700010005').click();
  const drawer = page.getByRole('dialog', { name: 'Suresh Pillai' });
  // The drawer steps through the leads that the search found, here one, so there is no next.
  await expect(drawer.getByText('1 of 1')).toBeVisible();
  await expect(drawer.getByRole('button', { name: 'Next lead', exact: true })).toBeDisabled();
  await drawer.getByLabel('Add note').fill('Wants a sample');
  await page.keyboard.press('Enter');
  // The note appears with the name of whoever is signed in.
  await expect(drawer.getByRole('listitem').filter({ hasText: 'Wants a sample' })).toContainText('Ritu Sharma');
  await expect(drawer.getByLabel('Add note')).toHaveValue('');
  await drawer.getByLabel('Status of Suresh Pillai').selectOption('Won');
  await expect(drawer.getByText('Status changed from Contacted to Won')).toBeVisible();
  await page.keyboard.press('Escape');

  await page.getByRole('tab', { name: 'Kanban' }).click();
  // The board shows the change made in the drawer: he has moved to "Won", and "Contacted", where
  // he was, is empty.
  await expect(page.getByRole('region', { name: 'Won' }).getByRole('listitem')).toContainText('Suresh Pillai');
  await expect(page.getByRole('region', { name: 'Contacted' })).toContainText('Empty');
  await page.getByRole('button', { name: 'Last call reply' }).click();
  // The same leads, now in columns by what the last call brought. He stands under "Callback"
  // although his status is Won.
  await expect(page.getByRole('region', { name: 'Callback' })).toContainText('Suresh Pillai');

  // A note typed and closed stays with its lead, and no way out drops it unasked.
  await page.getByRole('region', { name: 'Callback' }).getByText('Suresh Pillai').click();
  await drawer.getByLabel('Add note').fill('Half a note');
  // Opening WhatsApp is a request of its own scheme. It leaves the page in place, so the
  // half-written note is still there when the drawer is closed.
  const opened = page.waitForRequest(/^whatsapp:/);
  await drawer.getByRole('link', { name: 'WA' }).click();
  await opened;
  await page.keyboard.press('Escape');
  await page.getByRole('link', { name: 'Customers', exact: true }).click();
  // The drawer is closed by now, so the question shows that the note is remembered outside it.
  await expect(message(page)).toContainText("Your note about a lead hasn't been saved yet.");
});

test('what is refused or unsure never looks done, and is not done twice', async ({ page, signIn, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/crm');
  // Refuses changes of a status and lets all other requests to that address through.
  await page.route('**/status', (route) =>
    route.request().method() === 'PATCH'
      ? route.fulfill({ status: 403, json: { message: 'This lead is not yours.' }, headers: ANY_ORIGIN })
      : route.fallback(),
  );
  const status = row(page, 'Aarti Deshpande').getByRole('combobox');
  await status.selectOption('Won');
  await expect(message(page)).toContainText('This lead is not yours.');
  await page.keyboard.press('Enter');
  // The box showed "Won" as soon as it was chosen. After the refusal it must be back at what the
  // service holds.
  await expect(status).toHaveValue('NEW');
  // Only the service recycles leads.
  const recycled = row(page, 'Jaya Menon').getByRole('combobox');
  // Its own status is shown, but the option for it is hidden: a recycled lead can be given any of
  // the six below, and no lead can be made recycled by hand.
  await expect(recycled).toHaveValue('RECYCLED');
  await expect(recycled.locator('option:not([hidden])')).toHaveText([
    'New',
    'Contacted',
    'Interested',
    'Quoted',
    'Won',
    'Lost',
  ]);

  // A call and a message arrive, though no answer comes: the lead's history tells.
  const lead = row(page, 'Iqbal Ansari');
  const sent: string[] = [];
  // Keeps the last part of each address that something is posted to: `…/leads/lead-1/call` becomes
  // `call`.
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url().replace(/.*\//, '')));
  // These requests arrive and take effect, but the page gets no answer. It has to find out by
  // itself whether they did.
  await page.route(/\/(call|send-to-aisensy|bulk-import)$/, loseAnswer);
  await lead.getByRole('button', { name: 'Log' }).click();
  const sheet = page.getByRole('dialog', { name: 'Log call' });
  await sheet.getByLabel('Call notes').fill('Back at six');
  // A double press must log one call. The list of what was sent shows it below.
  await sheet.getByRole('button', { name: 'Busy' }).dblclick();
  // Closes without a question, since the call was found in the lead's history.
  await expect(sheet).toBeHidden();
  await lead.getByRole('button', { name: 'WA' }).click();
  await expect(message(page)).toContainText('WhatsApp sent to Iqbal Ansari');
  await page.keyboard.press('Enter');

  // While it can't be read either, they may have arrived; the next press looks before it sends.
  await lead.getByRole('button', { name: 'Log' }).click();
  await sheet.getByLabel('Call notes').fill('Wants white paper');
  // Lets the reads that are still under way finish, so that the page is at rest before reading a
  // lead is made to fail.
  await page.waitForLoadState('networkidle');
  // Ends after the number, so it matches reading a lead but not logging a call to it.
  const readLead = /\/crm\/leads\/lead-\d+$/;
  await page.route(readLead, (route) => route.abort());
  await sheet.getByRole('button', { name: 'Answered' }).click();
  // Neither the answer nor the history can be had, so the page can't tell. It says so, and keeps
  // the sheet open with its note.
  await expect(sheet.getByRole('alert')).toContainText('It may have been saved all the same.');
  await expect(sheet.getByLabel('Call notes')).toHaveValue('Wants white paper');
  await page.unroute(readLead);
  // The history can be read again. The call is found there, and the sheet closes without sending
  // it a second time.
  await sheet.getByRole('button', { name: 'Answered' }).click();
  await expect(sheet).toBeHidden();
  // Three requests for four presses: the double one on "Busy", the message, and "Answered" twice.
  expect(sent).toEqual(['call', 'send-to-aisensy', 'call']);

  await page.getByRole('button', { name: 'Add Lead' }).click();
  const form = page.getByRole('dialog', { name: 'Add new lead' });
  await form.getByLabel('Name *').fill('Nobody twice');
  await form.getByLabel('Phone *').fill('9700018888');
  // Set by the first attempt to add the lead. From then on looking for duplicates fails too, as if
  // the connection had gone right after sending.
  let isDown = false;
  await page.route('**/duplicate-check?*', (route) => (isDown ? route.abort() : route.fallback()));
  await page.route(/\/crm\/leads$/, (route) => {
    isDown ||= route.request().method() === 'POST';
    return loseAnswer(route);
  });
  await form.getByRole('button', { name: 'Add lead' }).click();
  // The lead has been stored, but the page can neither hear of it nor look it up.
  await expect(message(page)).toContainText('It may have been saved all the same.');
  await page.keyboard.press('Enter');
  // The route reads this at each request, so the check for duplicates works again from here.
  isDown = false;
  // Whoever finds the number mistyped meanwhile would have two leads.
  await form.getByLabel('Phone *').fill('9700018889');
  await form.getByRole('button', { name: 'Add lead' }).click();
  // The number in the form differs by one digit from the one sent. So the page must look for its
  // first try, 9700018888, before it sends 9700018889.
  await expect(message(page)).toContainText('Your first try has arrived after all.');
  await page.keyboard.press('Enter');
  await form.getByRole('button', { name: 'Cancel' }).click();
  await expect(row(page, 'Nobody twice')).toHaveCount(1);
  // The form was sent twice, but one request to add a lead went out.
  expect(sent.filter((end) => end === 'leads')).toHaveLength(1);

  await page.getByRole('button', { name: 'Import' }).click();
  const importing = page.getByRole('dialog', { name: 'Import leads from CSV' });
  await importing.getByLabel('Or paste CSV content').fill('name,phone\nShah Sons,98765 43210');
  await importing.getByRole('button', { name: 'Import leads' }).click();
  // The answer to the import was lost as well, by the route set up above, and yet the page finds
  // that it is complete.
  await expect(importing.getByRole('status').filter({ hasText: 'Import complete' })).toBeVisible();
});

test('leads come from a form and from a file', async ({ page, context, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  // `nth` counts from 0, so this is the thirteenth cell of the last row. It goes from 2 to 3 when
  // a lead is added.
  const newLeads = page
    .getByRole('region', { name: 'Calls & Leads' })
    .getByRole('row')
    .last()
    .getByRole('cell')
    .nth(12);
  await expect(newLeads).toHaveText('2');
  await page.getByRole('button', { name: 'Add Lead' }).click();
  const form = page.getByRole('dialog', { name: 'Add new lead' });
  // As two cells of a worksheet.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  // A worksheet puts a tab between cells and a line break after the row. In the box they become
  // one space and nothing.
  await page.evaluate(() => navigator.clipboard.writeText('Farida\tagain\n'));
  // Pasted with the keyboard, because `fill` would set the text without a paste taking place.
  await form.getByLabel('Name *').press('Control+V');
  await expect(form.getByLabel('Name *')).toHaveValue('Farida again');
  await form.getByLabel('Phone *').fill('+91 97000 10006');
  // The country code and the spaces are dropped, which leaves the ten digits that leads are
  // compared by.
  await expect(form.getByLabel('Phone *')).toHaveValue('9700010006');
  await expect(form.getByRole('alert')).toContainText('Soreli Varnay has this lead (CONTACTED)');
  // With nine digits it is no full number, so the warning about the other lead must go.
  await form.getByLabel('Phone *').fill('970001000');
  await expect(form.getByRole('alert')).toBeHidden();
  // What was typed outlives the dialog.
  await form.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('button', { name: 'Add Lead' }).click();
  // The name isn't typed again. The new row has it, so it was kept from the dialog that was
  // cancelled.
  await form.getByLabel('Phone *').fill('9700019999');
  await form.getByRole('button', { name: 'Add lead' }).click();
  await expect(row(page, 'Farida again')).toContainText('9700019999');
  await expect(newLeads).toHaveText('3');

  await page.getByRole('button', { name: 'Import' }).click();
  const importing = page.getByRole('dialog', { name: 'Import leads from CSV' });
  // The first field is in quotes because it holds a comma. Split at each comma, the row would have
  // four fields instead of three.
  await importing.getByLabel('Or paste CSV content').fill('name,phone,city\n"Shah, Sons","+91 98765 43210",Pune');
  await importing.getByRole('button', { name: 'Reserved leads' }).click();
  // Awaited from before the press, so that the request isn't missed. Its body shows what the page
  // itself made of the text.
  const sent = page.waitForRequest('**/bulk-import');
  await importing.getByRole('button', { name: 'Import leads' }).click();
  expect((await sent).postDataJSON()).toEqual({
    rows: [{ name: 'Shah, Sons', phone: '9876543210', city: 'Pune' }],
    list: 'RESERVED',
  });
  await expect(importing.getByRole('status').filter({ hasText: 'Import complete' })).toContainText('Imported: 1');
});

phoneTest(
  'whoever is back from a call says how it went, each lead in a sheet of its own',
  async ({ page, phone, signIn }) => {
    // At this width the leads are list items, not rows of a table, so `row` wouldn't find them.
    await page.setViewportSize({ width: 390, height: 844 });
    await signIn('sales-agent');
    await page.goto('/crm');
    await page.getByRole('listitem').filter({ hasText: 'Suresh Pillai' }).getByText('9700010005').click();
    await page.getByRole('dialog', { name: 'Suresh Pillai' }).getByRole('button', { name: 'Call' }).click();
    await expect(page.getByText('return here when done to log the call.')).toBeVisible();
    // The whole list is compared, so a second request to call would fail this too.
    await expect.poll(() => phone.askedFor('makeCall')).toEqual([{ phone: '9700010005' }]);

    // The call ends while something is typed about the next lead.
    await page.getByRole('button', { name: 'Next lead', exact: true }).click();
    const next = page.getByRole('dialog', { name: 'Farida Merchant' });
    await next.getByRole('button', { name: 'Log' }).click();
    const sheet = page.getByRole('dialog', { name: 'Log call' });
    const note = sheet.getByLabel('Call notes');
    await note.fill('Has guests');
    // The call to Suresh ends while the sheet is open for Farida. Its own sheet has to wait.
    await phone.finishCall({ durationSec: 35 });
    await expect(page.getByText('return here when done to log the call.')).toBeHidden();
    // Still hers: the waiting sheet must not replace it and take over what was typed.
    await expect(sheet).toContainText('Farida Merchant');
    await sheet.getByRole('button', { name: 'Busy' }).click();
    // The sheet stays but is now for Suresh. Its note has the length of his call, and nothing of
    // what was typed about Farida.
    await expect(sheet).toContainText('Suresh Pillai');
    await expect(note).toHaveValue('Duration: 35s');
    // Attached is enough, as the count needn't be visible at this width. It rises by one with each
    // call that is logged.
    await expect(page.getByText('3 calls')).toBeAttached();
    await sheet.getByRole('button', { name: 'Answered' }).click();
    await expect(sheet).toBeHidden();
    await expect(page.getByText('4 calls')).toBeAttached();

    await expect(next.getByText('The line was busy: Has guests')).toBeVisible();
    await next.getByRole('button', { name: 'Previous lead' }).click();
    // One step back from Farida is Suresh. Each history has its own note, so the two calls weren't
    // mixed up.
    await expect(page.getByText('Call answered: Duration: 35s')).toBeVisible();
  },
);

test('whom nobody has called is found, called and leaves the list', async ({ page, signIn, sandbox, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/crm/not-contacted');
  // The address that was opened leads to the tab within the CRM page.
  await expect(page).toHaveURL(/\/crm#notcontacted$/);
  await expect(page.getByRole('tab', { name: 'Not Contacted (250)' })).toHaveAttribute('aria-selected', 'true');
  const pages = page.getByRole('navigation', { name: 'Pages' });
  // By the key: the rows above still grow when their end comes into sight, and would take the button from under a click.
  await pages.getByRole('button', { name: 'Next' }).press('Enter');
  await expect(pages).toContainText('Page 2 of 3');
  await pages.getByRole('button', { name: 'Next' }).press('Enter');
  // 250 contacts at 100 a page make three pages, the last with 50.
  await expect(pages).toContainText('Page 3 of 3 · 201–250 of 250');
  await expect(pages.getByRole('button', { name: 'Next' })).toBeDisabled();

  // What is chosen counts once it is applied, and then as long as the page lives.
  const search = page.getByRole('searchbox', { name: 'Search contacts' });
  await search.fill('QADIR');
  // Typing alone changes nothing: had the search been applied, the list would have fewer pages
  // than three.
  await expect(pages).toContainText('Page 3');
  await search.press('Enter');
  const heading = page.getByRole('heading', { name: /^AiSensy-tagged/ });
  // Two digits are enough to show that the search has cut the 250 down. How many match is left
  // open.
  await expect(heading).toHaveText(/— \d\d of 250$/);
  // Away to another tab and back. Both the words in the box and what they found must still be
  // there.
  await page.getByRole('tab', { name: 'List' }).click();
  await page.getByRole('tab', { name: 'Not Contacted' }).click();
  await expect(heading).toHaveText(/— \d\d of 250$/);
  await expect(search).toHaveValue('QADIR');

  // The call was logged, though no answer came. The contact has gone, whoever called.
  await page.route('**/call', loseAnswer);
  const first = row(page, '9900000008');
  await first.getByRole('button', { name: 'Log' }).click();
  const sheet = page.getByRole('dialog', { name: 'Log call' });
  await sheet.getByRole('button', { name: 'Answered' }).dblclick();
  // A contact has no history that names the caller, as a lead has. The page sees that the contact
  // has left the list, but not by whose call, so it asks.
  await expect(message(page)).toContainText('has just been logged. Is it yours?');
  await message(page).getByRole('button', { name: 'Yes' }).click();
  await expect(sheet).toBeHidden();
  await expect(first).toBeHidden();

  // Found only at the next press, it isn't taken for what was changed since.
  let isSent = false;
  page.on('request', (request) => {
    isSent ||= request.url().endsWith('/call');
  });
  // Once a call has been sent the list can't be read either, so the page can't see whether the
  // contact has left it.
  await page.route('**/not-contacted', (route) => (isSent ? route.abort() : route.fallback()));
  // Whichever contact now heads the list, since the one before has gone.
  await page.getByRole('button', { name: 'Log' }).first().click();
  await sheet.getByRole('button', { name: 'Busy' }).click();
  await expect(sheet.getByRole('alert')).toContainText('It may have been saved all the same.');
  await page.unroute('**/not-contacted');
  // Both the note and the outcome now differ from what was sent.
  await sheet.getByLabel('Call notes').fill('Reached at last');
  await sheet.getByRole('button', { name: 'Answered' }).click();
  await message(page).getByRole('button', { name: 'Yes' }).click();
  // The first try was saved as "Busy" without the note. The page says so and leaves the sheet
  // open, instead of passing the new entries off as saved.
  await expect(sheet.getByRole('alert')).toContainText('Your first try has arrived after all.');
  await page.unroute('**/call');
  // Pressed knowingly this time, and the answer gets through, so the new entries are sent and the
  // sheet closes.
  await sheet.getByRole('button', { name: 'Answered' }).click();
  await expect(sheet).toBeHidden();

  // Of somebody who is a lead, the lead has the status.
  await page.getByRole('button', { name: 'Clear filters' }).click();
  // Watches for the next PATCH, whatever its address, to see where the change of status goes.
  const sent = page.waitForRequest((request) => request.method() === 'PATCH');
  await row(page, 'Aarti Deshpande').getByRole('combobox').selectOption('Quoted');
  expect((await sent).url()).toMatch(/\/crm\/leads\/lead-1\/status$/);

  // So it is with whom a colleague has made a lead since: a call goes there, and a status that isn't the one in sight stays.
  const contact = row(page, '9900000016');
  await expect(contact).toBeVisible();
  const agent = sampleUsers().find(({ role }) => role === 'SALES_AGENT');
  // Put straight into the service's data, as if a colleague had done it. The page isn't told, and
  // still shows a mere contact.
  const won = agent && addLead(sandbox.use(sampleBusiness), { phone: '9900000016', status: 'WON' }, agent);
  await page.clock.setFixedTime(Date.now() + 20_000);
  await contact.getByRole('combobox').selectOption('Lost');
  // The service has Won, which isn't what the person saw when choosing "Lost". The change is
  // dropped and the message names the status of now.
  await expect(message(page)).toContainText(/status was .+, is Won now/);
  await page.keyboard.press('Enter');
  const called = page.waitForRequest('**/call');
  await contact.getByRole('button', { name: 'Log' }).click();
  await sheet.getByRole('button', { name: 'Answered' }).click();
  // Logged at the new lead, though the row was drawn when there was none.
  expect((await called).url()).toContain(`/crm/leads/${won?.id}/call`);
  expect(won?.status).toBe('WON');
  await page.getByRole('tab', { name: 'List' }).click();
  // The status set from the contacts is also the one in the list of leads.
  await expect(row(page, 'Aarti Deshpande').getByRole('combobox')).toHaveValue('QUOTED');
});

test("a colleague's call to somebody whom nobody has called doesn't pass for the own one", async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/crm/not-contacted');
  // Read again at the end, after calls have been logged, to see what the service has stored.
  const { leads, salesCalls } = sandbox.use(sampleBusiness);
  const colleague = sampleUser('ritu');
  const sheet = page.getByRole('dialog', { name: 'Log call' });
  // Lets a colleague be quicker: when the page sends its call, `log` records the colleague's and
  // the page's own is dropped before it reaches the service. This happens once, so the next press
  // gets through. It returns with the sheet still waiting for an outcome, which is for the caller
  // to look at.
  const callAtOnce = async (name: string, log: () => void) => {
    await page.route(
      '**/call',
      (route) => {
        log();
        return route.abort();
      },
      { times: 1 },
    );
    await row(page, name).getByRole('button', { name: 'Log' }).click();
    await sheet.getByLabel('Call notes').fill('Back at six');
    await sheet.getByRole('button', { name: 'Busy' }).click();
  };

  // A lead's history tells.
  const lead = leads.find(({ id }) => id === 'lead-1');
  await callAtOnce('Aarti Deshpande', () => {
    if (lead) logLeadCall(sandbox.use(sampleBusiness), lead, { outcome: 'ANSWERED', note: '' }, colleague);
  });
  // The history has a new call, but by somebody else, so it isn't taken for this one. The sheet
  // shows it and stays open.
  await expect(sheet.getByRole('alert')).toContainText('It may have been saved all the same.');
  await expect(sheet.getByRole('region', { name: 'Saved last' })).toContainText('Call answered');
  await sheet.getByRole('button', { name: 'Busy' }).click();
  await expect(sheet).toBeHidden();
  // The first press didn't arrive and the second did, so the note is there once.
  expect(lead?.activities.filter(({ description }) => description.includes('Back at six'))).toHaveLength(1);

  // Of anybody else only the person can.
  await callAtOnce('9900000008', () => {
    logCall(sandbox.use(sampleBusiness), '9900000008', { outcome: 'ANSWERED' }, colleague);
  });
  // "No" means that the call found is the colleague's. The own one is then sent again, and the
  // sheet closes.
  await message(page).getByRole('button', { name: 'No' }).click();
  await expect(sheet).toBeHidden();
  // In the order of arrival: the colleague's call, which had no note, then the own.
  expect(salesCalls.filter(({ phone }) => phone === '9900000008').map(({ note }) => note)).toEqual(['', 'Back at six']);
});

test('the power dialer goes on by itself, and calls nobody once it is stopped', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  // `exact` is needed because names are otherwise matched by part, and "Calls & Leads" contains
  // "Call".
  const layer = page.getByRole('region', { name: 'Call', exact: true });
  const card = page.getByRole('region', { name: 'Power Dialer' });
  await page.getByRole('button', { name: 'Dialer' }).click();
  await expect(layer).toContainText('Aarti Deshpande');
  // Closes what lies over the page during a call. The card of the dialer stays, and there the call
  // is logged.
  await layer.getByRole('button', { name: 'Dismiss' }).click();
  await card.getByLabel('Call note').fill('Wants a sample');

  // Her call is logged, but the next lead can't be read: there is nothing more to log until she is called again.
  await page.route('**/dialer/next*', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  const sent = page.waitForRequest('**/lead-1/call');
  await card.getByRole('button', { name: 'Answered' }).click();
  expect((await sent).postDataJSON()).toEqual({ outcome: 'ANSWERED', note: 'Wants a sample' });
  await expect(card.getByRole('alert')).toContainText("Couldn't load the next lead.");
  // Her call has been saved, so a second press would log it twice.
  await expect(card.getByRole('button', { name: 'Answered' })).toBeDisabled();
  await page.unroute('**/dialer/next*');
  await card.getByRole('button', { name: 'Try again' }).click();
  // Trying again reads the next lead and calls it at once, without another press.
  await expect(layer).toContainText('9700010002');
  await layer.getByRole('button', { name: 'Dismiss' }).click();

  // The next lead comes after the dialer was stopped.
  const answer = await holdBack(page, '**/dialer/next*');
  const asked = page.waitForRequest('**/dialer/next*');
  await card.getByRole('button', { name: 'Busy' }).click();
  // Makes sure that the request is out before the dialer is stopped. Otherwise it might not be
  // sent at all, and nothing would be late.
  await asked;
  await card.getByRole('button', { name: 'Stop dialer' }).click();
  answer();
  await expect(row(page, 'Aarti Deshpande').getByRole('combobox')).toHaveValue('CONTACTED');
  // There is no sign to wait for when nothing should happen, so a call that came late is given
  // time to show.
  await page.waitForTimeout(600);
  await expect(layer).toBeHidden();

  // In another view it runs on, and is stopped where a call is logged.
  await page.unroute('**/dialer/next*');
  await page.getByRole('button', { name: 'Dialer' }).click();
  await layer.getByRole('button', { name: 'Dismiss' }).click();
  await page.getByRole('tab', { name: 'Kanban' }).click();
  await page.getByRole('tab', { name: 'List' }).click();
  // Somebody other than the lead being dialled. The sheet says that the next one follows by
  // itself, and has a button to stop that.
  await row(page, 'Suresh Pillai').getByRole('button', { name: 'Log' }).click();
  const sheet = page.getByRole('dialog', { name: 'Log call' });
  await sheet.getByRole('button', { name: 'Stop dialer' }).click();
  await expect(sheet.getByText('Next lead will auto-dial after logging')).toBeHidden();
  await sheet.getByRole('button', { name: 'Answered' }).click();
  await expect(sheet).toBeHidden();
  // The same pause as above: with the dialer stopped from the sheet, logging must bring up no
  // further call.
  await page.waitForTimeout(600);
  await expect(layer).toBeHidden();
});

test('call figures stay in sight when those of another period fail to come', async ({ page, signIn }) => {
  await signIn('sales-agent');
  await page.goto('/crm');
  const card = page.getByRole('region', { name: 'Calls & Leads — by Agent' });
  await expect(card.getByRole('row')).toHaveCount(2);
  await page.route('**/agent-stats?*', (route) =>
    route.fulfill({ status: 400, json: { message: 'Not before April.' }, headers: ANY_ORIGIN }),
  );
  // The pattern asks for a start date, so it matches the request for a period of one's own and not
  // an earlier one.
  const asked = page.waitForRequest('**/agent-stats?period=custom&from=*');
  await card.getByLabel('Period').selectOption('Custom range');
  const { searchParams } = new URL((await asked).url());
  // Before any date is picked the range is a single day, so start and end are the same.
  expect(searchParams.get('from')).toBe(searchParams.get('to'));
  await expect(card.getByRole('alert')).toContainText(
    "Could not load call stats: Couldn't load this: Not before April.",
  );
  // As many rows as before the failure: the error stands beside the old figures and doesn't
  // replace them.
  await expect(card.getByRole('row')).toHaveCount(2);
});

test.describe('on a phone', () => {
  test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });

  test('what a search finds stands over the keyboard', async ({ page, signIn }) => {
    await signIn('sales-agent');
    await page.goto('/crm');
    const other = page.getByText('Aarti Deshpande');
    await expect(other).toBeVisible();
    await page.getByRole('searchbox', { name: 'Search leads' }).pressSequentially('suresh');
    await expect(other).toBeHidden();
    // `y` is the upper edge of the name. Of 844 px the keyboard leaves 544, so an edge above 500
    // has at least 44 px to be seen in.
    const found = await page.getByText('Suresh Pillai').boundingBox();
    // The keyboard takes the lower 300 px.
    expect(found?.y).toBeLessThan(500);
  });

  test('a call is logged without a keyboard over its outcomes', async ({ page, signIn }) => {
    await signIn('sales-agent');
    await page.goto('/crm');
    await page.getByRole('button', { name: 'Log' }).first().tap();
    const sheet = page.getByRole('dialog', { name: 'Log call' });
    // The focus is on the sheet itself. On the box for notes it would bring up the keyboard, which
    // would cover the outcomes.
    await expect(sheet).toBeFocused();
    // The box still takes the focus when it is tapped, so a note can be written by whoever wants
    // to.
    await sheet.getByLabel('Call notes').tap();
    await expect(sheet.getByLabel('Call notes')).toBeFocused();
  });
});
