/*
 * Tests the commission sheets in a browser, as an administrator who corrects, verifies and pays
 * them, and as an agent who saves one. openSheet opens a sheet and returns the service's figures,
 * from which the expected amounts are worked out. Some tests reach through sandbox.use into the
 * service's data, to play a colleague or to prepare a bank line. Others hold requests back or
 * answer them here, which fixes the order in which things reach the page. Saved PDFs are read back
 * with pdfjs.
 */
import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { getDocument, OPS } from 'pdfjs-dist/legacy/build/pdf.mjs';
import type { CommissionSheet } from '#app/accounts/desk/commission/records.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleCommissions } from '#sandbox/business/commission-sheets.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

const SHEET = '**/commission?*';
const commissionOf = (page: Page, line: number) => page.locator('tbody tr').nth(line).getByRole('cell').last();
/**
 * Matches just the start of the name, so that the box is found whether it takes rupees or a
 * percentage.
 */
const box = (page: Page) => page.getByRole('textbox', { name: /^Commission in/ });

/** Opens the newest sheet of an agent, and gives what the service says of it. */
async function openSheet(page: Page, agent: string): Promise<CommissionSheet> {
  await page.goto('/accounts?tab=commission');
  // Waits from before the click, so that the request cannot be missed.
  const asked = page.waitForRequest(SHEET);
  const card = page.getByRole('listitem').filter({ hasText: agent });
  await card
    .getByRole('button', { name: /\d{4}-\d\d/ })
    .first()
    .click();
  const request = await asked;
  // Asked once more: of an answer that the page has gathered as a whole the browser keeps no copy.
  return page.evaluate(async ([url, headers]) => (await fetch(url, { headers })).json(), [
    request.url(),
    { authorization: (await request.allHeaders()).authorization ?? '' },
  ] as const);
}

test.describe('an administrator', () => {
  test.beforeEach(({ signIn }) => signIn('admin'));

  test('corrects one line while the last correction is still being saved', async ({ page, loseAnswer }) => {
    const { rows } = await openSheet(page, 'Ritu Sharma');
    // Only corrections are noted: the address of a revert goes on after /override/ and so does not
    // end with it.
    const sent: unknown[] = [];
    page.on('request', (request) => {
      if (request.url().endsWith('/override')) sent.push(request.postDataJSON());
    });
    // Looked at only, in both ways. The second press falls on the editor's own buttons.
    await commissionOf(page, 0).getByRole('button', { name: 'Edit commission' }).dblclick();
    await page.getByTitle('Switch between ₹ amount and % of Amount').click();
    await expect(box(page)).toBeFocused();
    // Pressing elsewhere leaves the editor. Nothing was changed, so nothing may be sent, which the
    // list of sent corrections shows further down.
    await page.getByRole('heading', { name: 'Accounts' }).click();
    await expect(box(page)).toBeHidden();

    await commissionOf(page, 0).getByRole('button', { name: 'Edit commission' }).click();
    // The switch to percent made above still holds, so 50 means half of the line's amount: for
    // 2000 it would send 1000.
    await box(page).fill('50');
    // The sheet that is read after the first correction is held until the second box has its 7, so
    // that it arrives in the middle of an entry. It must neither close that box nor change its
    // figure.
    const letReload = await holdBack(page, SHEET);
    await box(page).press('Enter');
    await commissionOf(page, 1).getByRole('button', { name: 'Edit commission' }).click();
    await box(page).fill('7');
    letReload();
    await expect(commissionOf(page, 0)).toContainText('✎');
    await expect(box(page)).toHaveValue('7');
    await box(page).press('Escape');
    expect(sent).toEqual([{ orderItemId: rows[0]?.orderItemId, amount: (rows[0]?.amount ?? 0) / 2 }]);

    // The revert gets no answer, yet the line must show the calculated figure again, without any
    // message.
    await page.route('**/override/*', loseAnswer);
    await commissionOf(page, 0)
      .getByRole('button', { name: /^Revert to calculated/ })
      .click();
    await expect(commissionOf(page, 0).getByRole('button', { name: 'Edit commission' })).toBeVisible();
    await expect(commissionOf(page, 0)).not.toContainText('✎');
    await expect(page.getByRole('alertdialog')).toBeHidden();
  });

  test('hears of a refused correction, whose figure stays in its box, and pays only what the sheet comes to', async ({
    page,
  }) => {
    const { rows, totalPayable } = await openSheet(page, 'Ritu Sharma');
    await page.route('**/override', (route) =>
      route.fulfill({ status: 409, json: { message: 'The month is closed.' } }),
    );
    await page.getByRole('button', { name: 'Verify' }).click();
    const pay = page.getByRole('button', { name: 'Mark as Paid' });
    await expect(pay).toBeVisible();
    // 1000 more than the line's commission, so that the total has to grow by exactly 1000 once the
    // correction is let through.
    const corrected = (rows[0]?.commissionAmt ?? 0) + 1000;
    await commissionOf(page, 0).getByRole('button', { name: 'Edit commission' }).click();
    await box(page).fill(String(corrected));
    // This press also leaves the box, which sends the correction. As that is refused, the payment
    // dialog must not open.
    await pay.click();
    await expect(page.getByRole('alertdialog')).toContainText('The month is closed.');
    await page.getByRole('button', { name: 'OK' }).click();
    await expect(box(page)).toHaveValue(String(corrected));
    await expect(page.getByRole('dialog')).toBeHidden();

    await page.unroute('**/override');
    const letReload = await holdBack(page, SHEET);
    await box(page).press('Enter');
    // Pressed while the new sheet is still held back. The dialog has to end up with the new total,
    // not the one from before the correction.
    await pay.click();
    letReload();
    await expect(page.getByRole('dialog')).toContainText(formatMoney(totalPayable + 1000));
  });

  test("is asked before a correction or a revert takes the place of a colleague's", async ({ page, sandbox }) => {
    const { rows } = await openSheet(page, 'Ritu Sharma');
    const [line] = rows;
    // This is the data the service works on, so a write here stands for a colleague's correction,
    // and what the page saves can be read here too.
    const { corrections } = sandbox.use(sampleCommissions);
    const correctElsewhere = (amount: number) => {
      corrections[line?.orderItemId ?? ''] = { amount, by: 'Ivander', at: new Date().toISOString() };
    };
    const cell = commissionOf(page, 0);
    const question = page.getByRole('alertdialog', { name: 'Changed meanwhile' });
    await cell.getByRole('button', { name: 'Edit commission' }).click();
    // Comes after the editor was opened, so the page still goes by a line without this correction.
    correctElsewhere(500);
    await box(page).fill('700');
    const letRead = await holdBack(page, SHEET);
    await box(page).press('Enter');
    await commissionOf(page, 1).getByRole('button', { name: 'Edit commission' }).click();
    await box(page).fill('7');
    letRead();
    await expect(question).toContainText(`(${line?.invoiceNo}) to ₹500 since you saw it. Replace it with ₹700?`);
    await question.getByRole('button', { name: 'Cancel' }).click();
    await expect(cell).toHaveText('✎ ₹500');
    // The question has taken the focus from a figure that isn't whole yet.
    await expect(box(page)).toHaveValue('7');
    await box(page).press('Escape');
    // The 7 was given up with Escape, so the colleague's correction of the first line is the only
    // one.
    expect(Object.keys(corrections)).toEqual([line?.orderItemId]);

    // What was just seen may be replaced unasked.
    await cell.getByRole('button', { name: 'Edit commission' }).click();
    await box(page).fill('700');
    await box(page).press('Enter');
    await expect(cell).toHaveText('✎ ₹700');

    // The page last showed 700, so the 800 is new to it and the revert has to ask.
    correctElsewhere(800);
    await cell.getByRole('button', { name: /^Revert to calculated/ }).click();
    await expect(question).toContainText('Replace it with the calculated commission?');
    await question.getByRole('button', { name: 'Replace' }).click();
    await expect(cell).not.toContainText('✎');
    expect(corrections).not.toHaveProperty(line?.orderItemId ?? '');
  });

  test('verifies a month and finds its payout in the bank', async ({ page, sandbox }) => {
    const { totalPayable } = await openSheet(page, 'Ritu Sharma');
    const { bankLines } = sandbox.use(sampleBusiness);
    // Any unexplained debit will do, as it is given the amount of the payout below and a text to
    // find it by.
    const payout = bankLines.find(({ crDr, reconcileStatus }) => crDr === 'DR' && reconcileStatus === 'UNMATCHED');
    if (!payout) throw new Error('The sample bank statement has no debit that is still to be explained.');
    Object.assign(payout, { amount: totalPayable, description: 'NEFT DR-THE PAYOUT' });

    await page.getByRole('button', { name: 'Verify' }).dblclick();
    await page.getByRole('button', { name: 'Mark as Paid' }).click();
    const line = page.getByRole('dialog').getByRole('row').filter({ hasText: 'THE PAYOUT' });
    // Only the first attempt is refused, after which the same button has to work in the dialog,
    // which is still open.
    await page.route('**/mark-paid?*', (route) => route.fulfill({ status: 409, json: { message: 'Already taken' } }), {
      times: 1,
    });
    await line.getByRole('button', { name: 'Match' }).click();
    await expect(page.getByRole('alertdialog')).toContainText('Could not mark as paid: Already taken');
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await line.getByRole('button', { name: 'Match' }).click();
    await expect(page.getByRole('dialog')).toBeHidden();
    await expect(page.getByText(`NEFT DR-THE PAYOUT · ${formatMoney(totalPayable)} · `)).toBeVisible();
    expect(payout.reconcileStatus).toBe('MATCHED_COMMISSION');

    // A colleague has found the right debit meanwhile, which must stay.
    const right = bankLines.find(({ crDr, reconcileStatus }) => crDr === 'DR' && reconcileStatus === 'UNMATCHED');
    if (!right) throw new Error('The sample bank statement has no second debit that is still to be explained.');
    // Hides the helper of the same name throughout this test, so the helper cannot be called here.
    const { commissionOf } = payout;
    Object.assign(right, { commissionOf, reconcileStatus: 'MATCHED_COMMISSION', description: 'NEFT DR-THE RIGHT ONE' });
    // The link has moved from one debit to the other while the page still shows the first. Mark as
    // Unpaid must report that and leave the new match alone.
    Object.assign(payout, { commissionOf: undefined, reconcileStatus: 'UNMATCHED' });
    await page.getByRole('button', { name: 'Mark as Unpaid' }).click();
    const changed = page.getByRole('alertdialog');
    await expect(changed).toContainText('Paid was NEFT DR-THE PAYOUT, is NEFT DR-THE RIGHT ONE now');
    await changed.getByRole('button', { name: 'OK' }).click();
    expect(right.reconcileStatus).toBe('MATCHED_COMMISSION');
    await page.getByRole('button', { name: 'Back to Agents' }).click();
    await expect(page.getByRole('listitem').filter({ hasText: 'Ritu Sharma' })).toContainText('$');
  });

  test('is told when a sheet cannot be loaded', async ({ page }) => {
    await page.route(SHEET, (route) => route.fulfill({ status: 500, json: {} }), { times: 1 });
    await openSheet(page, 'Ritu Sharma').catch(() => {});
    await expect(page.getByText(/^Couldn't load the commission sheet/)).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    // An administrator gets 16 columns, against 9 for an agent.
    await expect(page.getByRole('columnheader')).toHaveCount(16);
  });
});

test('a saved sheet shows names in every script as the browser writes them', async ({
  page,
  signIn,
  sandboxAddress,
}) => {
  // Keeps the service's answer except for the rows, which become four copies of the first line
  // with different names. Only the first name is in Latin letters.
  await page.route(SHEET, async (route) => {
    const { pathname, search } = new URL(route.request().url());
    const response = await route.fetch({ url: sandboxAddress + pathname + search });
    const sheet: CommissionSheet = await response.json();
    const [line] = sheet.rows;
    const names = ['Om Travels', 'શ્રી ગણેશ પ્રિન્ટર્સ', 'முருகன் அச்சகம்', 'श्री प्रिंटर्स'];
    return route.fulfill({ response, json: { ...sheet, rows: names.map((partyName) => ({ ...line, partyName })) } });
  });
  await signIn('sales-agent');
  await openSheet(page, 'Ritu Sharma');
  const [pdf] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download PDF' }).click(),
  ]);
  const document = await getDocument({ data: new Uint8Array(await readFile(await pdf.path())) }).promise;
  const paper = await document.getPage(1);
  const { items } = await paper.getTextContent();
  const text = items.map((item) => ('str' in item ? item.str : '')).join('');
  expect(text).toContain('Om Travels');
  // The range holds the Indic scripts from Devanagari to Sinhala, Gujarati and Tamil among them.
  // None of those names may be in the PDF as text.
  expect(text).not.toMatch(/[\u0900-\u0dff]/);
  const { fnArray } = await paper.getOperatorList();
  // One picture for each of the three names that are not in Latin letters.
  expect(fnArray.filter((drawn) => drawn === OPS.paintImageXObject)).toHaveLength(3);
});

test('an agent saves his own sheet, with the rupee sign and without the costs', async ({ page, signIn }) => {
  await signIn('sales-agent');
  const { totalPayable, rows } = await openSheet(page, 'Ritu Sharma');
  await expect(page.getByRole('columnheader')).toHaveCount(9);
  const [pdf] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download PDF' }).click(),
  ]);
  expect(pdf.suggestedFilename()).toMatch(/^Commission_Ritu_Sharma_\d{4}-\d\d\.pdf$/);
  const document = await getDocument({ data: new Uint8Array(await readFile(await pdf.path())) }).promise;
  const { items } = await (await document.getPage(1)).getTextContent();
  // The text of a PDF comes in pieces, so they are joined before a phrase is looked for.
  const text = items.map((item) => ('str' in item ? item.str : '')).join('');
  expect(text).toContain(`TOTAL PAYABLE: ${formatMoney(totalPayable)}`);
  expect(text).toContain(rows[0]?.invoiceNo);
  // The columns that an agent does not see on the page must not slip into the file either.
  expect(text).not.toContain('Margin');

  const [workbook] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download Excel' }).click(),
  ]);
  expect(workbook.suggestedFilename()).toMatch(/\.xlsx$/);
});
