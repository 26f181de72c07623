/*
 * Drives the marketing and web analytics pages in a browser while the test holds the sandbox's
 * stored data in its hands. What `sandbox.use` returns is the live store: a change made there
 * stands for a colleague's edit, and what the page saves can be read back from it. Routes set on
 * the page fake a failure, hold a request or spoil its answer, and once they are removed or
 * switched over, the same action reaches the sandbox. Each test signs in first and then walks
 * through one page in order, so later steps rest on the data and the typed text that earlier ones
 * left.
 */
import { sampleBroadcasts } from '#sandbox/marketing/samples-of-broadcasts.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

/**
 * Needed on each faked answer, since the page calls an API on another origin. Without it the
 * browser would withhold the answer, and the page would see a network error in place of the status
 * under test.
 */
const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

test('a campaign goes to nobody but its audience, and is scheduled once', async ({
  page,
  signIn,
  sandbox,
  sandboxAddress,
}) => {
  await signIn('admin');
  await page.goto('/marketing');
  const name = page.getByLabel('Campaign name');
  await name.fill('New shops');
  await page.getByLabel('City filter').fill('Pune');
  await page.getByLabel("Only this week's new contacts").uncheck();

  // Done, as far as the status tells, but without an audience to send to.
  await page.route('**/segments', (route) => route.fulfill({ status: 201, json: {}, headers: ANY_ORIGIN }));
  await name.press('Enter');
  await expect(page.getByRole('main').getByRole('alert')).toContainText("The campaign wasn't created");
  await expect(name).toHaveValue('New shops');
  // These are the sandbox's own arrays, so they show later changes too. Three is the count without
  // the refused campaign.
  const { campaigns, jobs, segments } = sandbox.use(sampleBroadcasts);
  expect(campaigns).toHaveLength(3);
  // From here the audience is really stored; the faked answer above left nothing in the sandbox.
  // The try with a limit of 0 saves it before being refused, so the try with 500 has to take up
  // that same audience, or two would be counted below.
  await page.unroute('**/segments');
  await page.getByLabel('Daily limit').fill('0');
  await name.press('Enter');
  await expect(page.getByRole('main').getByRole('alert')).toHaveText('The daily limit must be above 0.');
  await expect(name).toHaveValue('New shops');
  await page.getByLabel('Daily limit').fill('500');
  await name.press('Enter');
  const card = page.getByRole('listitem').filter({ hasText: 'New shops' });
  await expect(card).toContainText('Wedding season · 500 daily');
  // Its first try was refused after the audience had been saved.
  expect(segments.filter((segment) => segment.name === 'New shops Audience')).toHaveLength(1);
  await expect(name).toHaveValue('');

  // A colleague has changed it since it was read.
  jobs.length = 0;
  // The new campaign stands first in the list: the dialog below names its 500 as the limit that
  // was read. Writing 400 into the stored object changes what the server compares with, while the
  // card still shows 500.
  const [stored] = campaigns;
  if (stored) stored.dailyLimit = 400;
  await card.getByRole('button', { name: 'Schedule' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('daily limit was 500, is 400 now');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(card).toContainText('400 daily');
  // OK only closes the notice and brings the card up to date. Scheduling takes another click, made
  // with the new limit in view.
  expect(jobs).toHaveLength(0);

  // The gateway gives up, and the messages are queued all the same.
  await page.route('**/schedule', async (route) => {
    const { pathname } = new URL(route.request().url());
    // The request is carried out before the page hears of the 504, so the jobs exist by the time
    // the page looks whether its scheduling took effect. Answering first would let it look too
    // early.
    await route.fetch({ url: sandboxAddress + pathname });
    await route.fulfill({ status: 504, json: {}, headers: ANY_ORIGIN });
  });
  // Two quick clicks must schedule once: the card has to show 43 jobs, not 86. The run below
  // accounts for the same 43, as 42 sent and 1 failed.
  await card.getByRole('button', { name: 'Schedule' }).dblclick();
  await expect(page.getByText('The messages are scheduled')).toBeVisible();
  await expect(card).toContainText(/Jobs\s*43/);

  await page.getByRole('button', { name: 'Run Queue Now' }).click();
  await expect(
    page.getByRole('main').getByRole('alert').filter({ hasText: 'Processed 43. Sent 42, failed 1' }),
  ).toBeVisible();
  await expect(page.getByText('wedding_cards_2027 · 9900000086 · This number is not on WhatsApp.')).toBeVisible();
});

test('a queue run and its result are found again when the page was left meanwhile', async ({ page, signIn }) => {
  await signIn('agent');
  await page.goto('/marketing');
  // Set up before the click, so that the run's request is caught. It stays unanswered until `end`
  // is called, which keeps the run going for as long as the test needs.
  const end = await holdBack(page, '**/broadcasts/process');
  // The label changes while a run is on, so the pattern covers both wordings and one locator can
  // follow the button throughout.
  const start = page.getByRole('button', { name: /Run Queue Now|Running/ });
  const storefront = page.getByRole('link', { name: 'Storefront' });
  await start.click();
  // Left by a link and the back button, as `page.goto` would load the document anew and drop what
  // the app holds in memory.
  await storefront.click();
  await expect(page.getByText('There is nothing in the storefront yet.')).toBeVisible();
  await page.goBack();
  await expect(start).toHaveText('Running...');
  await storefront.click();
  await expect(page.getByText('There is nothing in the storefront yet.')).toBeVisible();
  // Waiting has to begin before the request is let go, or the answer could pass unnoticed. It
  // arrives while the storefront is open, so the result must be kept for a page that isn't there.
  const answered = page.waitForResponse('**/broadcasts/process');
  end();
  await answered;
  await page.goBack();
  await expect(page.getByText(/^Processed 0\. Sent 0/)).toBeVisible();
  await expect(start).toHaveText('Run Queue Now');
});

test('contacts go in batches one after another, also while the page is left', async ({ page, signIn }) => {
  await signIn('agent');
  await page.goto('/marketing');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  const panel = page.getByRole('region', { name: 'Import Contacts' });
  // Padding to eight digits gives 2,500 different ten-digit numbers, from 9800000000 to
  // 9800002499.
  const rows = Array.from({ length: 2500 }, (_, index) => `98${String(index).padStart(8, '0')},Shop ${index}`);
  const file = { mimeType: 'text/csv', buffer: Buffer.from(['mobile,shopName', ...rows].join('\r\n')) };
  // Content and type are the same in both uploads, so only the name decides: `.txt` is refused,
  // and `.CSV` passes in capitals too.
  await panel.locator('input[type=file]').setInputFiles({ ...file, name: 'contacts.txt' });
  await expect(panel.getByRole('alert')).toHaveText('Please choose a .csv file.');
  await panel.locator('input[type=file]').setInputFiles({ ...file, name: 'CONTACTS.CSV' });

  const sent: number[] = [];
  let fails = true;
  let goOn = () => {};
  await page.route('**/contacts/import', async (route) => {
    sent.push(route.request().postDataJSON().rows.length);
    // In the first run batch 1 gets through and batch 2 fails, so 1,000 contacts are already
    // stored when the import is started again.
    if (fails && sent.length === 2) return route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN });
    // Each held request puts its own `resolve` into `goOn`, so `goOn` frees only the latest one.
    // It may be called again only after the next batch has come in; an earlier call would hit a
    // promise already settled, and the next batch would hang.
    if (!fails) await new Promise<void>((resolve) => (goOn = resolve));
    return route.fallback();
  });
  const start = panel.getByRole('button', { name: 'Import Contacts' }).last();
  await start.click();
  await expect(panel.getByRole('alert')).toHaveText('Import failed with status 500');
  await expect(page.getByLabel('Contacts as CSV')).toHaveValue(/9800002499,Shop 2499$/);

  fails = false;
  // Emptied in place, as the route's handler pushes into this same array. The sizes below then
  // count the second run alone.
  sent.length = 0;
  await start.click();
  // Shown while the first batch is still held: the figure includes the batch under way, not just
  // those answered.
  await expect(panel.getByText('Importing 1,000 of 2,500 contacts...')).toBeVisible();
  await page.getByRole('link', { name: 'Storefront' }).click();
  await expect(page.getByText('There is nothing in the storefront yet.')).toBeVisible();
  goOn();
  await page.goBack();
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect(panel.getByText('Importing 2,000 of 2,500 contacts...')).toBeVisible();
  // Also tells that `goOn` belongs to the second batch, because the handler records the size and
  // sets `goOn` without a pause in between.
  await expect.poll(() => sent).toEqual([1000, 1000]);
  goOn();
  await expect(panel.getByText('Importing 2,500 of 2,500 contacts...')).toBeVisible();
  await expect.poll(() => sent).toEqual([1000, 1000, 500]);
  goOn();
  // The 1,000 stored by the failed run come back as updated, and the other 1,500 are new: 2,500 in
  // all, none counted twice.
  await expect(panel.getByRole('status')).toHaveText('Imported 1,500, updated 1,000, skipped 0.');

  const search = page.getByLabel('Search contact or mobile');
  // Typed key by key, so the list is filtered while typing goes on; the box must keep the focus
  // through it.
  await search.pressSequentially('Shop 2499');
  const found = page.getByRole('region', { name: 'Contacts', exact: true }).getByRole('listitem');
  await expect(found).toHaveText([/Shop 2499/]);
  await expect(search).toBeFocused();
});

test('thousands of pasted lines lose their unseen marks at once', async ({ page, context, signIn }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn('agent');
  await page.goto('/marketing');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  const box = page.getByLabel('Contacts as CSV');
  // Each number is wrapped in two invisible characters that steer text direction, as copied text
  // may carry them. Left in, they would be part of the number.
  const lines = Array.from({ length: 5000 }, (_, index) => `\u202a98${String(index).padStart(8, '0')}\u202c,Shop`);
  await page.evaluate((text) => navigator.clipboard.writeText(text), ['mobile,shopName', ...lines].join('\n'));
  // A real paste, as `fill` would set the value without a paste event.
  await box.press('ControlOrMeta+V');
  await expect(box).toHaveValue(/^mobile,shopName\n9800000000,Shop\n[^\u202a]+\n9800004999,Shop$/);
  await page.getByRole('button', { name: 'Import Contacts' }).last().click();
  await expect(page.getByText('Imported 5,000, updated 0, skipped 0.')).toBeVisible();
});

test('settings and ad spend are saved over what was read, and no reload takes what is typed', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  // The handlers read these flags at each request, so one assignment turns failure into success
  // without touching the routes.
  const fails = { settings: true, months: true };
  const fail = { status: 500, json: {}, headers: ANY_ORIGIN };
  await page.route('**/marketing/settings', (route) => (fails.settings ? route.fulfill(fail) : route.fallback()));
  await page.route('**/roi/months?*', (route) => (fails.months ? route.fulfill(fail) : route.fallback()));
  await page.goto('/marketing');
  await page.getByRole('tab', { name: 'Settings' }).click();
  const save = page.getByRole('button', { name: 'Save Settings' });
  await expect(page.getByLabel('Daily broadcast limit')).toHaveValue('10000');
  // The box shows 10000 although the settings couldn't be read. Saving must stay off until they
  // are, or such values would replace the stored ones.
  await expect(save).toBeDisabled();
  fails.settings = false;
  const { settings } = sandbox.use(sampleBroadcasts);
  // `note` has no box in the form, so it shows whether saving keeps what the page doesn't know.
  Object.assign(settings, { sendEndHour: 20, note: 'kept' });
  await page.getByLabel('Batch size').fill('250');
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(page.getByText('Send window: 10:00 – 20:00 IST')).toBeVisible();
  await expect(page.getByLabel('Batch size')).toHaveValue('250');
  // Changed after the page has read it. Only the batch size was edited, so the save must leave
  // 9000 alone and not write back the older limit.
  settings.dailyLimit = 9000;
  await save.click();
  await expect(page.getByText('Batch: 250 msgs every 120s')).toBeVisible();
  expect(settings).toMatchObject({ dailyLimit: 9000, sendEndHour: 20, batchSize: 250, note: 'kept' });

  await page.getByRole('tab', { name: 'Ad ROI' }).click();
  const retry = page.getByRole('alert').filter({ hasText: "Couldn't load the months." }).getByRole('button');
  await expect(retry).toBeEnabled();
  // It must have failed once more before it may succeed.
  const failed = page.waitForResponse('**/roi/months?*');
  // The button is enabled before this click as well, so its state alone doesn't prove that the
  // second try has ended; the awaited response does.
  await retry.click();
  await failed;
  await expect(retry).toBeEnabled();
  fails.months = false;
  await retry.click();
  const month = page.getByRole('row').nth(1);
  const [meta, aisensy] = [month.getByLabel('Meta Ad Spend'), month.getByLabel('AiSensy Spend')];
  await meta.fill('1500');
  await page
    .locator('input[type=file]')
    .last()
    .setInputFiles({
      name: 'export.csv',
      mimeType: 'text/csv',
      buffer: Buffer.from('Name,Phone,Tags\nKiran,9870000001,Ritu'),
    });
  await expect(page.getByRole('main').getByRole('alert')).toContainText('Warning: none of these rows');
  await expect(meta).toHaveValue('1500');
  await aisensy.fill('500');
  await aisensy.press('Enter');
  await expect(page.getByText(/^Saved spend for/)).toBeVisible();
  // 1,500 typed before the upload and 500 after it make 2,000, so the upload's reload took
  // neither.
  await expect(month).toContainText('₹2,000');
  await expect(month.getByRole('button', { name: 'Save' })).toBeDisabled();
  // What its box refuses isn't saved as nothing spent.
  await meta.fill('');
  await meta.pressSequentially('-5');
  await month.getByRole('button', { name: 'Save' }).click();
  await expect(page.getByText("This can't be below 0.")).toBeVisible();
  // Had the refused entry counted as nothing, the total would have dropped to ₹500.
  await expect(month).toContainText('₹2,000');
});

test('the website never shows the figures of another period', async ({ page, signIn }) => {
  await signIn('owner');
  await page.goto('/web-analytics');
  await expect(page.getByText('3,192')).toBeVisible();
  await page.route('**/report?days=7', (route) => route.fulfill({ status: 500, json: {}, headers: ANY_ORIGIN }));
  await page.getByRole('button', { name: '7 days' }).click();
  await expect(page.getByRole('main').getByRole('alert')).toContainText("Couldn't load the figures.");
  // The failed period must not stand over the earlier one's figures, so they have to go even
  // though there is nothing to replace them.
  await expect(page.getByText('3,192')).toHaveCount(0);
  await expect(page.getByText('never')).toHaveCount(0);
  await page.unroute('**/report?days=7');
  await page.getByRole('button', { name: 'Refresh now' }).click();
  // The refresh asks for the 7 days still chosen. The exact match keeps longer figures that
  // contain 798 from passing.
  await expect(page.getByText('798', { exact: true })).toBeVisible();
});
