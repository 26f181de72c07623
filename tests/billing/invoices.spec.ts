/*
 * Exercises the invoice list as the accounts desk, then checks what a sales agent gets on the same
 * address. Much of it concerns sending an invoice through WhatsApp, where a repeat would reach a
 * customer twice: requests are held, lost or dropped, and counted. The cases in SHARES pair such
 * failures with the messages and presses that must follow, and one loop turns them into tests. The
 * others cover search, preview, cancellation remarks and failed loads, with the sandbox's orders
 * standing for what colleagues change meanwhile.
 */
import { readFile } from 'node:fs/promises';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';
import { type Fates, type Steps, setFates, walk } from '../roads.ts';

const SEARCH = 'Search invoice #, customer, phone…';

test.describe('the accounts desk', () => {
  test.beforeEach(({ signIn }) => signIn('accounts'));

  test('finds an invoice, looks at its pages and saves them', async ({ page }) => {
    await page.goto('/billing');
    // Hidden rows are left out, so the counts below are of what the user sees.
    const rows = page.locator('tbody tr:visible');
    await page.getByPlaceholder(SEARCH).first().fill('OLD-118');
    await expect(rows).toHaveText([/01 Apr 2026/]);
    // The pattern ends with the letter, so the search for "lagoon" is not held along with the one
    // for "a".
    const letGo = await holdBack(page, '**/billing/invoices?search=a');
    await page.getByPlaceholder(SEARCH).first().fill('a');
    // Enter sends this search before the next text replaces it; otherwise there would be no old
    // answer to come late.
    await page.getByPlaceholder(SEARCH).first().press('Enter');
    await page.getByPlaceholder(SEARCH).first().fill('lagoon');
    await expect(page.getByText('2 invoices')).toBeVisible();
    letGo();

    await rows.first().getByRole('button', { name: 'Preview' }).click();
    const preview = page.getByRole('dialog', { name: 'Invoice QV/26-27/2142' });
    await expect(preview.locator('canvas')).toHaveCount(3);
    const download = page.waitForEvent('download');
    await preview.getByRole('button', { name: 'Download' }).click();
    // Slashes can't stand in a file name, so QV/26-27/2142 becomes QV-26-27-2142.
    expect((await download).suggestedFilename()).toBe('Invoice_QV-26-27-2142.pdf');
    expect(String(await readFile(await (await download).path()))).toContain('%PDF-');
    // The answer to the first search has come too late.
    await expect(rows).toHaveCount(2);
  });

  test('shows what is no PDF as such, and hears of one that cannot be had', async ({ page }) => {
    // The status and the type claim a PDF, so the fault can only show when the content is read.
    await page.route('**/pdf', (route) => route.fulfill({ body: 'Bad day', contentType: 'application/pdf' }));
    await page.goto('/billing');
    await page.getByRole('button', { name: 'Preview' }).first().click();
    await expect(page.getByText('Could not display the preview. Use Download instead.')).toBeVisible();
    await page.getByRole('button', { name: 'Close' }).click();

    // The newest route for a pattern is asked first, so this one takes over without removing the
    // other.
    await page.route('**/pdf', (route) => route.fulfill({ status: 500, json: {} }));
    await page.getByRole('button', { name: 'Preview' }).first().click();
    await expect(page.getByRole('alertdialog')).toContainText('Could not load Invoice QV/26-27/2142 preview');
  });

  test('sends two invoices at once, each to its customer once', async ({ page }) => {
    await page.goto('/billing');
    const sent: string[] = [];
    // The addresses are kept, not just a count, to tell two invoices from one that was sent twice.
    page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
    const letGo = await holdBack(page, '**/share-whatsapp');
    const share = page.getByTitle('Share via WhatsApp');
    await share.first().click();
    await share.nth(1).click();
    // This appears before the held answer is let go: one invoice is finished while the first row
    // is still waiting, so neither blocks the other.
    await expect(page.getByRole('alertdialog')).toContainText('Invoice sent via WhatsApp with PDF attached.');
    await page.getByRole('button', { name: 'OK' }).click();
    // The row goes and comes back.
    await page.getByPlaceholder(SEARCH).first().fill('nobody');
    await expect(page.getByText('No invoices found.')).toBeVisible();
    await page.getByPlaceholder(SEARCH).first().fill('');
    // The row was filtered away and drawn anew, yet it must still know that its invoice is on the
    // way.
    await expect(share.first()).toHaveText('…');
    // Forced, because an ordinary click would wait for a button that may be disabled. It must not
    // send anything.
    await share.first().click({ force: true });
    letGo();
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(page.locator('tbody tr:visible').first()).toContainText('SENT');
    expect(new Set(sent).size).toBe(2);
    // Two different addresses and two requests in all: together they show that each invoice went
    // out once.
    expect(sent).toHaveLength(2);
  });

  // These keys name a method and an address pattern, so that sending and reading the status can
  // fail separately.
  const SHARE = 'POST **/share-whatsapp';
  const STATUS = 'GET **/billing/invoices?search=*';
  // A pair holds the text that a message must contain and the button that answers it.
  const NO_ANSWER = ['The server gave no answer.', 'OK'] as const;
  const FOUND = ['Invoice handed to WhatsApp. Its status is SENT now.', 'OK'] as const;
  const QUESTION = 'the customer may have got QV/26-27/2142';
  // The fates say what becomes of the requests, in order; the steps say what the user meets and
  // presses after the first click on Share. The number sent counts the attempts that leave the
  // page, even those that fail on the way. In "it never left", three presses make only two
  // attempts, as one question is declined. Where the invoice had been sent before, its status
  // proves nothing about the new attempt, so the page has to ask.
  const SHARES: Record<string, { fates: Fates; steps: Steps<'Share'>; sent: number; wasSent?: true }> = {
    'its new status tells of it': { fates: { [SHARE]: ['lost'] }, steps: [FOUND], sent: 1 },
    'its status can’t be read until the next press': {
      fates: { [SHARE]: ['lost'], [STATUS]: ['fine', 'unsent'] },
      steps: [NO_ANSWER, 'Share', FOUND],
      sent: 1,
    },
    'it never left': {
      fates: { [SHARE]: ['unsent'] },
      steps: [
        NO_ANSWER,
        'Share',
        [QUESTION, "Don't send"],
        'Share',
        [QUESTION, 'Send again'],
        ['with PDF attached', 'OK'],
      ],
      sent: 2,
    },
    'it had been sent before': {
      fates: { [SHARE]: ['lost'] },
      steps: [NO_ANSWER, 'Share', [QUESTION, "Don't send"]],
      sent: 1,
      wasSent: true,
    },
  };
  test('sends an invoice that a colleague has sent since only when asked to', async ({ page, sandbox }) => {
    const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2142');
    await page.goto('/billing');
    const row = page.getByRole('row').filter({ hasText: 'QV/26-27/2142' });
    await expect(row).toContainText('PENDING');
    const sentAt = '2027-01-01T06:00:00Z';
    // Changed after the row was seen as PENDING, so the page's knowledge is out of date when Share
    // is pressed.
    Object.assign(order ?? {}, { invoiceSentAt: sentAt });
    await row.getByTitle('Share via WhatsApp').click();
    await expect(page.getByRole('alertdialog')).toContainText('was PENDING when you saw it, and is SENT now');
    await page.getByRole('button', { name: "Don't send" }).click();
    await expect(row).toContainText('SENT');
    // The time is still the colleague's, so declining has sent nothing, although the row now shows
    // the new status.
    expect(order?.invoiceSentAt).toBe(sentAt);
  });

  for (const [name, { fates, steps, sent, wasSent }] of Object.entries(SHARES)) {
    test(`sends an invoice again only when asked to, after a lost answer: ${name}`, async ({
      page,
      sandbox,
      loseAnswer,
    }) => {
      const order = sandbox.use(sampleBusiness).orders.find(({ orderNo }) => orderNo === 'QV-2142');
      // Without an earlier sending the time becomes undefined, which clears whatever the sample
      // holds and lets a later SENT count as proof.
      Object.assign(order ?? {}, { status: 'APPROVED', invoiceSentAt: wasSent && '2026-12-01T06:00:00Z' });
      await page.goto('/billing');
      const share = page.getByRole('row').filter({ hasText: 'QV/26-27/2142' }).getByTitle('Share via WhatsApp');
      let count = 0;
      // Counted in the browser, so an attempt that the service never receives is included.
      page.on('request', (request) => {
        if (request.method() === 'POST' && request.url().endsWith('/share-whatsapp')) count++;
      });
      // Set just before the click, once the page has been opened.
      await setFates(page, loseAnswer, fates);
      await share.click();
      await walk(page, steps, { Share: () => share.click() });
      // The button must be usable again after every ending, not stuck on the sign for sending.
      await expect(share).toHaveText('Share');
      await expect(page.getByRole('alertdialog')).toBeHidden();
      expect(count).toBe(sent);
    });
  }

  test('writes down why a bill was cancelled', async ({ page }) => {
    await page.goto('/billing');
    const remark = page.getByRole('button', { name: 'Remark' }).first();
    await expect(remark).toBeVisible();
    // Beside a search that failed, the earlier rows stay in use.
    await page.route('**/billing/invoices?search=lagoon', (route) => route.fulfill({ status: 500, json: {} }));
    await page.getByPlaceholder(SEARCH).first().fill('lagoon');
    // Loose enough for both "load" and "reload", since earlier rows are on the page.
    await expect(page.getByText(/^Couldn't .*load the invoices/)).toBeVisible();
    await remark.click();
    const box = page.getByLabel('Why was this bill cancelled?');
    // Spaces alone are no reason, and must be refused like an empty field.
    await box.fill('   ');
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(page.getByText('Enter the reason for cancelling this bill.')).toBeVisible();
    await box.fill('Printed elsewhere');
    // Only one request fails, so the later save can reach the service with the text still in the
    // box.
    await page.route('**/cancellation-remark', (route) => route.abort(), { times: 1 });
    await page.getByRole('button', { name: 'Save' }).click();
    await expect(page.getByText('Could not reach the server. Try again.')).toBeVisible();

    // Whether to wait for it is no question any more once it is saved.
    const letGo = await holdBack(page, '**/cancellation-remark');
    await page.getByRole('button', { name: 'Save' }).click();
    // Leaving in the middle of a save brings up a question. When the save then succeeds, that
    // question has to close by itself.
    await page.keyboard.press('Escape');
    await expect(page.getByRole('alertdialog', { name: 'This is still being saved.' })).toBeVisible();
    letGo();
    await expect(remark).toHaveAttribute('title', 'Cancellation remark: Printed elsewhere');
    await expect(page.getByRole('alertdialog')).toBeHidden();
    // With the dialog gone, the focus returns to the button that opened it, so keyboard users keep
    // their place.
    await expect(remark).toBeFocused();
  });

  test('asks before a colleague’s remark gives way to another', async ({ page, sandbox }) => {
    await page.goto('/billing');
    await page.getByRole('button', { name: 'Remark' }).first().click();
    // All orders get the remark, so it doesn't matter which one the first row shows.
    for (const order of sandbox.use(sampleBusiness).orders) order.cancellationRemark = 'Paid twice';
    await page.getByLabel('Why was this bill cancelled?').fill('Printed elsewhere');
    // Nor where nobody can tell whether there is one.
    await page.route('**/billing/invoices?search=*', (route) => route.abort(), { times: 1 });
    const save = page.getByRole('button', { name: 'Save' });
    await save.click();
    await expect(page.getByRole('dialog')).toContainText("Nothing was sent: we couldn't check");
    // The check works this time and finds the colleague's remark, so the page asks instead of
    // saving.
    await save.click();
    const question = page.getByRole('alertdialog');
    await expect(question).toContainText('Somebody has set the remark to "Paid twice" since you saw it.');
    const isReplaced = () =>
      sandbox.use(sampleBusiness).orders.some(({ cancellationRemark }) => cancellationRemark === 'Printed elsewhere');
    // Read while the question is still open: nothing may have been written before the answer.
    expect(isReplaced()).toBe(false);
    await question.getByRole('button', { name: 'Replace' }).click();
    // The store changes some time after the click, so it is asked repeatedly.
    await expect.poll(isReplaced).toBe(true);
  });

  test('follows a link to one invoice', async ({ page }) => {
    await page.goto('/accounts?tab=accounting');
    const row = page.getByRole('row').filter({ hasText: 'QV/26-27/2141' });
    await row.getByRole('link', { name: 'View' }).click();
    // Exact, because "1 invoice" is also a part of "61 invoices".
    await expect(page.getByText('1 invoice', { exact: true })).toBeVisible();
    await page.getByRole('link', { name: 'Show all invoices' }).click();
    await expect(page.getByText('61 invoices')).toBeVisible();
  });

  test('never takes a failed load for an empty list', async ({ page }) => {
    // In place before the page opens, so there are no earlier rows to fall back on.
    await page.route('**/billing/invoices*', (route) => route.fulfill({ status: 500, json: {} }));
    await page.goto('/billing');
    await expect(page.getByText("Couldn't load the invoices.")).toBeVisible();
    await expect(page.getByText('No invoices found.')).toBeHidden();
    await page.unroute('**/billing/invoices*');
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page.getByText('61 invoices')).toBeVisible();
  });
});

test('a sales agent only writes estimates', async ({ page, signIn }) => {
  await signIn('sales-agent');
  const asked: string[] = [];
  // Listens from before the page opens, and drops the query so that any search of the invoices
  // would count.
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.goto('/billing');
  await expect(page.getByText('Create and share estimates.')).toBeVisible();
  await expect(page.getByRole('tab')).toHaveText(['Estimates']);
  await expect(page.getByRole('button', { name: 'Create Estimate' })).toBeVisible();
  // Hiding the tab isn't enough: the list must not even be asked for. This comes last, when the
  // page has been drawn.
  expect(asked).not.toContain('/billing/invoices');
});
