/*
 * Walks the certificate generator from template to finished PDF in a browser, with the sandbox's
 * templates and jobs at hand to change and check. The first test follows one batch through
 * template, upload, mapping, preview, sheet layout, generation and download, each step needing the
 * one before. The others cover a template changed while it is open and a new one drawn by hand.
 * Routes with `loseAnswer` stand in for a connection that breaks after the request, where the work
 * must still be done just once.
 */
import type { Page } from '@playwright/test';
import { sampleCertificates } from '#sandbox/marketing/certificates.ts';
import { expect, test } from '../fixtures.ts';

const ANY_ORIGIN = { 'Access-Control-Allow-Origin': '*' };

/**
 * Four rows, of which Meera Iyer's lacks a course. With the name column not yet mapped all 4 need
 * attention; once it is, 1 does and 3 are valid.
 */
const LIST = ['Full name,Course', 'Asha Rao,Binding', 'Vikram Singh,Binding', 'Meera Iyer,', 'Ravi Das,Binding'].join(
  '\n',
);
const IMAGE = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 2 1"/>';

async function choose(page: Page, button: string, name: string, mimeType: string, content: string) {
  // Waiting starts before the click and is awaited after it: begun later it could miss the
  // chooser, and awaited earlier it would block the click that opens it.
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button }).click();
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(content) });
}

test('a list of names becomes one PDF, though the answer to its start gets lost', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  const { templates, jobs } = sandbox.use(sampleCertificates);
  await page.goto('/certificate-generator');
  await page.getByRole('button', { name: 'Use for a batch' }).first().click();
  await page.getByLabel('Template name').fill('Workshop 2027');
  // A colleague moves a field meanwhile.
  const course = templates[0]?.fields[1];
  if (course) templates[0]?.fields.splice(1, 1, { ...course, y: 5 });
  await page.getByRole('button', { name: 'Save & Continue' }).click();
  await expect(page.getByRole('button', { name: 'Upload' })).toBeDisabled();
  // The new name is saved together with the colleague's `y` of 5. Had the page sent back all it
  // had read, the field would have returned to its old place.
  expect(templates[0]).toMatchObject({ name: 'Workshop 2027', fields: [{ y: 3.4 }, { y: 5 }] });

  // The content is the same readable list; the name alone gets it refused.
  await choose(page, 'Choose file', 'names.xlsx', '', LIST);
  await page.getByRole('button', { name: 'Upload' }).click();
  await expect(page.getByRole('alert')).toHaveText('Only .csv lists can be read here.');
  await choose(page, 'Choose file', 'names.csv', 'text/csv', LIST);
  await page.getByRole('button', { name: 'Upload' }).click();
  await expect(page.getByText('4 need attention')).toBeVisible();
  await page.getByLabel('Name', { exact: true }).selectOption('Full name');
  await expect(page.getByText('1 need attention')).toBeVisible();
  await expect(page.getByText('3 valid')).toBeVisible();

  // A way out of the page would lose the list with all that is mapped.
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();

  const sent: string[] = [];
  let answer = { contentType: 'text/html', body: '<script>steal()</script>' };
  await page.route('**/preview', (route) => {
    // The browser may ask leave with an OPTIONS request first, which has no body to read, so only
    // POSTs are recorded.
    if (route.request().method() === 'POST') sent.push(route.request().postDataJSON().values.name);
    // `Authorization` is named on its own because the `*` for allowed headers doesn't cover it.
    return route.fulfill({ ...answer, headers: { ...ANY_ORIGIN, 'Access-Control-Allow-Headers': '*, Authorization' } });
  });
  const preview = page.getByRole('button', { name: 'Preview a real certificate with this mapping' });
  await preview.click();
  await expect.poll(() => sent).toEqual(['Asha Rao']);
  // Waits until the answer has been dealt with. Without this, finding no preview would prove
  // nothing, as it might just not be there yet. The HTML comes with status 200, so its type has to
  // rule it out.
  await expect(preview).not.toHaveAttribute('aria-busy');
  await expect(page.getByTitle('Certificate preview')).toHaveCount(0);
  answer = { contentType: 'image/png', body: 'a picture' };
  // Asha Rao comes first again, as the failed preview didn't move on to the next row. After that
  // the previews go through the first three rows and start over, so Ravi Das in the fourth doesn't
  // come up.
  for (const name of ['Asha Rao', 'Vikram Singh', 'Meera Iyer', 'Asha Rao']) {
    await preview.click();
    await expect.poll(() => sent.at(-1)).toBe(name);
    await expect(preview).not.toHaveAttribute('aria-busy');
  }
  await expect(page.getByTitle('Certificate preview')).toBeVisible();
  // This browser has no viewer for PDFs, as on a phone.
  await page.unroute('**/preview');
  await preview.click();
  await expect(page.getByLabel('Certificate preview').locator('canvas')).toBeVisible();

  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByLabel('Sheet width (in)').fill('');
  // An emptied box counts as a sheet that nothing fits on, and generating stays off until 12 makes
  // room for two certificates.
  await expect(page.getByText("Certificate doesn't fit this sheet with these settings")).toBeVisible();
  const generate = page.getByRole('button', { name: 'Generate Certificates' });
  await expect(generate).toBeDisabled();
  await page.getByLabel('Sheet width (in)').fill('12');
  await expect(page.getByText('2 certificates per sheet')).toBeVisible();
  await page.route('**/generate', loseAnswer);
  // Without a gap there would be no room to cut.
  await page.getByLabel('Gap between certificates (in)').fill('-0.1');
  await generate.click();
  await expect(page.getByLabel('Gap between certificates (in)')).toBeFocused();
  await expect(page.getByText("This can't be below 0.")).toBeVisible();
  // One job, made by the upload and not started: the gap was refused before anything was sent to
  // generate, and the `.xlsx` try left no job behind.
  expect([...jobs.values()]).toMatchObject([{ status: 'UPLOADED' }]);
  await page.getByLabel('Gap between certificates (in)').fill('0.1');
  await generate.click();
  await expect(page.getByText(/Generating certificates… \d \/ 4/)).toBeVisible();

  // The page finds its batch again, also when it is loaded anew.
  await page.getByRole('link', { name: 'Orders', exact: true }).first().click();
  await expect(page).toHaveURL(/orders/);
  const [job] = jobs.values();
  // 3 generated and 1 failed add up to the list's 4 rows, the figures the summary shows after the
  // reload.
  Object.assign(job ?? {}, { rowsGenerated: 3, rowsFailed: 1 });
  await page.goBack();
  await expect(page.getByText(/Generating certificates… \d \/ 4/)).toBeVisible();
  await page.reload();
  await expect(page.getByText('4 records · 3 generated · 1 skipped/failed')).toBeVisible();
  await page.getByRole('button', { name: 'Start a new batch' }).click();
  // Cancelling keeps the batch, which the download below still needs.
  await page
    .getByRole('alertdialog')
    .filter({ hasText: "hasn't been downloaded yet" })
    .getByRole('button', { name: 'Cancel' })
    .click();
  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download print-ready PDF' }).click();
  expect((await download).suggestedFilename()).toBe(`certificates-${job?.id}.pdf`);
  // Once downloaded, the batch is no longer brought back: the same reload that found it before now
  // leads to the start.
  await page.reload();
  await expect(page.getByRole('button', { name: 'New Certificate Template' })).toBeVisible();
});

test('a batch goes on with the template as it stands by now, also where nothing was edited', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/certificate-generator');
  await page.getByRole('button', { name: 'Use for a batch' }).first().click();
  // Makes sure the template has been read with its old label. Otherwise the page might read the
  // new one straight away, and the test would pass without a second read.
  await expect(page.getByLabel('Template name')).toHaveValue('Workshop certificate');
  const [template] = sandbox.use(sampleCertificates).templates;
  // Changed in the store only; the page has no edit of its own to save, yet the mapping must offer
  // the field as "Subject".
  for (const field of template?.fields ?? []) if (field.key === 'course') field.label = 'Subject';
  await page.getByRole('button', { name: 'Save & Continue' }).click();
  await choose(page, 'Choose file', 'names.csv', 'text/csv', LIST);
  await page.getByRole('button', { name: 'Upload' }).click();
  await expect(page.getByLabel('Subject', { exact: true })).toBeVisible();
});

test('a new template is placed by hand, and made once though its answer gets lost', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  const { templates } = sandbox.use(sampleCertificates);
  await page.goto('/certificate-generator');
  await page.getByRole('button', { name: 'New Certificate Template' }).click();
  const save = page.getByRole('button', { name: 'Save & Continue' });
  await save.click();
  await expect(page.getByRole('alert')).toHaveText('Please name this template');
  await page.getByLabel('Template name').fill('Medal');

  await page.getByLabel('Unit').selectOption('mm');
  const width = page.getByLabel('Width');
  await width.fill('');
  // Typed key by key to show that the box doesn't reformat half-typed numbers; the two decimals
  // come on leaving it. Changing the unit converts the value: 210 mm become 21.00 cm.
  await width.pressSequentially('210');
  await expect(width).toHaveValue('210');
  await width.blur();
  await expect(width).toHaveValue('210.00');
  await page.getByLabel('Unit').selectOption('cm');
  await expect(width).toHaveValue('21.00');

  await page.getByRole('button', { name: 'Add field' }).click();
  await choose(page, 'Choose template image', 'medal.svg', 'image/svg+xml', IMAGE);
  const field = page.getByRole('button', { name: 'Field 1', exact: true });
  await field.hover();
  await page.mouse.down();
  // Far beyond the right edge and at the very top of the window. The field must stop at the
  // certificate's edges, which gives the `y` of 0 checked below. `hover` has put the pointer on
  // the field, so that pressing the button takes hold of it.
  await page.mouse.move(2000, 0, { steps: 3 });
  await page.mouse.up();

  await page.getByLabel('Height').fill('');
  await save.click();
  await expect(page.getByRole('alert')).toHaveText('Please enter a width and a height above 0');
  await page.getByLabel('Height').fill('10');
  // The field reaches over the edge of a smaller certificate.
  await page.getByLabel('Width').fill('15');
  await page.getByRole('button', { name: 'Cancel' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Keep editing' }).click();

  await page.route('**/templates', loseAnswer);
  await save.click();
  await expect(page.getByRole('button', { name: 'Choose file' })).toBeVisible();
  const made = templates.filter(({ name }) => name === 'Medal');
  // Sizes are stored in inches whatever unit was chosen: 15 cm are about 5.91 and 10 cm about
  // 3.94. The match also demands a single "Medal", so the lost answer led to no second one.
  expect(made).toMatchObject([{ widthIn: 15 / 2.54, heightIn: 10 / 2.54, fields: [{ key: 'field_1', y: 0 }] }]);
  // The zeros stand in if there is no field, and then the sum of 0 fails the check below.
  const [{ x, w } = { x: 0, w: 0 }] = made[0]?.fields ?? [];
  // The field was dragged to the right edge at 21 cm, so it must have been moved back to end at
  // the new edge of 15 cm.
  expect(x + w).toBeCloseTo(15 / 2.54);
});
