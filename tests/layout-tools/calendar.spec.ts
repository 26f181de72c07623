/*
 * Makes, changes and downloads print calendars through the page, and opens the downloaded files to
 * check what would reach the press. The designs are small one-coloured pictures made on the spot,
 * so a known colour can be found again in the output. Several tests refuse, lose or delay an
 * answer, or change the sandbox's data behind the page's back, and then check that the page ends
 * up with what is really stored. The order matters there: a route is set before the click it
 * concerns, and removed before the attempt that should succeed.
 */
import { readFile } from 'node:fs/promises';
import { unzipSync } from 'fflate';
import sharp from 'sharp';
import { sampleCalendars } from '#sandbox/layout-tools/calendars.ts';
import { expect, test } from '../fixtures.ts';
import { holdBack } from '../hold-back.ts';

test('a calendar is made with its designs, also when one is refused, and goes to the press', async ({
  page,
  signIn,
  sandbox,
}) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  await page.getByLabel('Heading / Calendar name').fill('Desk 2027');
  await page.getByLabel('Size (inches)').selectOption('Desk 9 x 6');
  await page.getByLabel('Ads section layout').selectOption('Top & Bottom');
  await page.getByLabel('Top ad height (in)').fill('1');
  await page.getByLabel('Bottom ad height (in)').fill('1');
  await page.getByRole('button', { name: '2 leaf' }).click();
  const image = sharp({ create: { width: 300, height: 200, channels: 3, background: '#cc0000' } });
  const design = { name: 'quarter.png', mimeType: 'image/png', buffer: await image.png().toBuffer() };
  const row = (name: string) => page.getByRole('listitem', { name });
  for (const months of ['JAN – MAR', 'APR – JUN']) await row(months).locator('input').setInputFiles(design);

  // `%3A` is an encoded colon, so this is the slot `dates:1`, the second page, APR – JUN. Only its
  // upload is refused; other requests fall through to the next handler.
  await page.route('**/assets/dates%3A1', (route) =>
    route.request().method() === 'PUT'
      ? route.fulfill({ status: 413, json: { message: 'This image is too large.' } })
      : route.fallback(),
  );
  await page.getByRole('button', { name: 'Create calendar' }).click();
  await expect(row('APR – JUN')).toContainText('This image is too large.');
  await expect(row('APR – JUN')).toContainText('quarter.png (saves on Save)');
  await expect(row('JAN – MAR')).toContainText('✓ quarter.png');
  // With the refusal gone, saving again has just the waiting design left to send.
  await page.unroute('**/assets/dates%3A1');
  // The calendar is there already, and isn't made a second time.
  await page.getByRole('button', { name: 'Save calendar' }).click();
  await expect(page.getByText('Calendar saved', { exact: true })).toBeVisible();
  await expect(page.getByLabel('Calendar', { exact: true }).getByRole('option', { name: 'Desk 2027' })).toHaveCount(1);

  await page.getByRole('tab', { name: 'Set Ads & Download' }).click();
  await page.getByRole('region', { name: 'Download' }).getByLabel('Calendar').selectOption('Desk 2027');
  await page.getByLabel('Resolution').selectOption('150 DPI');
  // Each of the 4 pages has a dates section and two ads, which makes 12, and two designs have been
  // uploaded.
  await expect(page.getByText('2 leaf · 4 pages · 2/12 images uploaded')).toBeVisible();
  // A colleague takes a design away: what is printed is what stands there now.
  sandbox.use(sampleCalendars).calendars.at(-1)?.assets.pop();
  // One design is left after the removal, so 12 - 1 = 11 sections are empty. Counting from what
  // the page showed before would give 10.
  await page.getByRole('button', { name: 'Download JPG (zip)' }).click();
  await expect(page.getByText('11 section(s) have no image yet')).toBeVisible();
  // The wait for the download starts together with the click, as the event could be missed if it
  // were awaited afterwards.
  const [zip] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download', exact: true }).click(),
  ]);
  expect(zip.suggestedFilename()).toBe('Desk 2027_150dpi_jpg-q10.zip');
  const files = unzipSync(await readFile(await zip.path()));
  expect(Object.keys(files)).toHaveLength(4);
  const first = sharp(files['Desk 2027_01_JAN-MAR_Leaf1Front.jpg']);
  // 9 x 6 inches at 150 dots per inch give 1350 x 900.
  expect(await first.metadata()).toMatchObject({ width: 1350, height: 900, density: 150, isProgressive: false });
  // Takes the single pixel in the middle, at 1350 / 2 and 900 / 2. The design's red is 204, and
  // the bounds below leave room for what JPEG compression changes.
  const { data } = await first
    .extract({ left: 675, top: 450, width: 1, height: 1 })
    .raw()
    .toBuffer({ resolveWithObject: true });
  expect(data[0]).toBeGreaterThan(195);
  expect(data[1]).toBeLessThan(10);

  await page.getByRole('button', { name: 'Download PDF' }).click();
  const [pdf] = await Promise.all([
    page.waitForEvent('download'),
    page.getByRole('button', { name: 'Download', exact: true }).click(),
  ]);
  // `latin1` turns each byte into one character, so the binary parts of the PDF can't upset the
  // reading and its plain entries can be searched.
  const content = await readFile(await pdf.path(), 'latin1');
  // A PDF measures in points, 72 to the inch: 9 x 72 = 648 and 6 x 72 = 432, once for each of the
  // 4 pages.
  expect(content.match(/\/MediaBox \[0 0 648. 432.\]/g)).toHaveLength(4);
  expect(content).toContain('/PrintScaling /None');
});

test('a calendar whose answer got lost is made once', async ({ page, signIn, loseAnswer }) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  await page.getByLabel('Heading / Calendar name').fill('Lost 2027');
  // The form fills in a size once the list of sizes has come. Creating before that would send a
  // calendar without one.
  await expect(page.getByLabel('Size (inches)')).not.toHaveValue('');
  // Nor can the list be read that would tell whether it was made.
  await page.route('**/sticker-sheet/calendars', (route) =>
    route.request().method() === 'GET' ? route.abort() : loseAnswer(route),
  );
  const create = page.getByRole('button', { name: 'Create calendar' });
  await create.click();
  // With both the answer and the list out of reach, the page can't know the outcome and has to say
  // so. The second attempt, with the list readable again, must end with one calendar and not two.
  await expect(page.getByText('It may have been saved all the same.')).toBeVisible();
  await page.unroute('**/sticker-sheet/calendars');
  await create.click();
  await expect(page.getByRole('button', { name: 'Save calendar' })).toBeVisible();
  await expect(page.getByLabel('Calendar', { exact: true }).getByRole('option', { name: 'Lost 2027' })).toHaveCount(1);
});

test('an ad that arrived without an answer is no failure, and a deleted calendar is named', async ({
  page,
  signIn,
  sandbox,
  loseAnswer,
}) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  await page.getByRole('tab', { name: 'Set Ads & Download' }).click();
  const download = page.getByRole('region', { name: 'Download' });
  await download.getByLabel('Calendar').selectOption('Shop Calendar 2027');
  const ad = page.getByRole('region', { name: 'JAN – MAR' }).getByRole('listitem', { name: 'Top ad' });
  const choose = async (name: string) => {
    const image = sharp({ create: { width: 30, height: 20, channels: 3, background: '#cc0000' } });
    const buffer = await image.png().toBuffer();
    await ad.locator('input').setInputFiles({ name, mimeType: 'image/png', buffer });
  };
  await page.route('**/assets/**', loseAnswer);
  // The upload's answer is lost, but the list can still be read, so the page can find the design
  // there and show it as stored.
  await choose('january.png');
  await expect(ad).toContainText('✓ january.png');
  await expect(ad.getByRole('alert')).toBeHidden();

  // Nor can the list be read that would tell, until later.
  await page.route('**/sticker-sheet/calendars', (route) => route.abort());
  // Another file name is needed: with `january.png` again, the design already stored couldn't be
  // told from the new one.
  await choose('march.png');
  await expect(ad.getByRole('alert')).toContainText('It may have been saved all the same.');
  // Only the list comes back. Answers to uploads are still lost, so the second try again depends
  // on the list.
  await page.unroute('**/sticker-sheet/calendars');
  await page.getByRole('main').getByRole('button', { name: 'Try again' }).click();
  await expect(ad).toContainText('✓ march.png');
  await expect(ad.getByRole('alert')).toBeHidden();

  // Deleted in the sandbox only, so the page still offers the calendar and learns of the loss when
  // the download starts.
  sandbox.use(sampleCalendars).calendars.pop();
  await download.getByRole('button', { name: 'Download PDF' }).click();
  await expect(page.getByText('"Shop Calendar 2027" has been deleted.')).toBeVisible();
});

test("a changed calendar asks before another is chosen, a saved one doesn't", async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  const name = page.getByLabel('Heading / Calendar name');
  const chosen = page.getByLabel('Calendar', { exact: true });
  await name.fill('Wall 2027');
  await page.getByRole('button', { name: 'Create calendar' }).click();
  await expect(page.getByRole('button', { name: 'Save calendar' })).toBeVisible();
  await expect(chosen.getByRole('option', { name: 'Wall 2027' })).toHaveCount(1);
  // The first option leads back to an empty form. The calendar has just been saved, so the form
  // empties without a question.
  await chosen.selectOption({ index: 0 });
  await expect(name).toHaveValue('');

  await name.fill('Desk 2027');
  await chosen.selectOption({ label: 'Wall 2027' });
  await page.getByRole('button', { name: 'Keep editing' }).click();
  // Keeping on must leave the typed name as it was; discarding, further down, loads the chosen
  // calendar's own name.
  await expect(name).toHaveValue('Desk 2027');
  await chosen.selectOption({ label: 'Wall 2027' });
  await page.getByRole('button', { name: 'Discard' }).click();
  await expect(name).toHaveValue('Wall 2027');

  // A size that comes late isn't given to the calendar that was chosen meanwhile.
  const size = page.getByLabel('Size (inches)');
  const letGo = await holdBack(page, '**/calendar-sizes');
  await size.selectOption('+ Add size…');
  const newSize = page.getByRole('form', { name: 'Add size' });
  await newSize.getByLabel('Width').fill('7');
  await newSize.getByLabel('Height').fill('9');
  await newSize.getByRole('button', { name: 'Add' }).click();
  await chosen.selectOption({ label: 'Shop Calendar 2027' });
  letGo();
  // The new size appearing in the list shows that the late answer has been dealt with. Only then
  // does the unchanged choice below prove anything.
  await expect(size.getByRole('option', { name: '7 x 9' })).toHaveCount(1);
  await expect(size).toHaveValue('Wall 12 x 18');
});

test('with another number of leaves the dates designs go before they could stand under other months', async ({
  page,
  signIn,
  sandbox,
}) => {
  // This is the sandbox's own object, so what the service stores during the test can be read from
  // it at the end.
  const [calendar] = sandbox.use(sampleCalendars).calendars;
  const sent: string[] = [];
  page.on('request', (request) => {
    if (request.method() !== 'GET' && request.url().includes('/calendars/')) {
      // Notes the method and the decoded last part of the address, such as `DELETE dates:0`, in
      // the order of sending.
      sent.push(`${request.method()} ${decodeURIComponent(request.url()).split('/').pop()}`);
    }
  });
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByRole('tab', { name: 'Calendar Layout' }).click();
  await page.getByLabel('Calendar', { exact: true }).selectOption({ label: 'Shop Calendar 2027' });
  const row = (name: string) => page.getByRole('listitem', { name, exact: true });
  await expect(row('JAN – MAR')).toContainText('✓ dates-0.png');

  // A leaf has two pages: 2 leaves give 4 pages of three months each, 6 leaves give 12 of one
  // month each. The same slot `dates:0` then means JAN instead of JAN – MAR, so its old design no
  // longer fits.
  await page.getByRole('button', { name: '6 leaf' }).click();
  await expect(row('JAN')).toContainText('Not uploaded');
  const buffer = await sharp({ create: { width: 30, height: 20, channels: 3, background: '#cc0000' } })
    .png()
    .toBuffer();
  await row('JAN').locator('input').setInputFiles({ name: 'january.png', mimeType: 'image/png', buffer });
  await expect(row('JAN')).toContainText('⏳ january.png');
  // Going back brings the stored design into view again, since trying out another number of leaves
  // has deleted nothing yet.
  await page.getByRole('button', { name: '2 leaf' }).click();
  await expect(row('JAN – MAR')).toContainText('✓ dates-0.png');
  await page.getByRole('button', { name: '6 leaf' }).click();

  const save = page.getByRole('button', { name: 'Save calendar' });
  const question = page.getByRole('alertdialog').filter({ hasText: 'These settings drop 4 dates design(s)' });
  await save.click();
  await question.getByRole('button', { name: 'Cancel' }).click();
  await expect(row('JAN')).toContainText('⏳ january.png');
  // Cancelling must come before anything is sent, and the design waiting to be uploaded must
  // survive it.
  expect(sent).toEqual([]);
  await save.click();
  await question.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Calendar saved', { exact: true })).toBeVisible();
  const deletions = [0, 1, 2, 3].map((at) => `DELETE dates:${at}`);
  // The order is the point. The old designs go while the calendar still has 2 leaves, then the
  // number changes, and only then is January's design sent. If the saving broke off halfway, no
  // old design would stand under a wrong month.
  expect(sent).toEqual([...deletions, 'PATCH calendar-1', 'PUT dates:0']);
  expect(calendar?.config.leaves).toBe(6);
  // The header and the two ads of each of the four pages stay.
  expect(calendar?.assets.filter(({ slot }) => !slot.startsWith('dates'))).toHaveLength(9);
  await expect(row('JAN')).toContainText('✓ january.png');
  await expect(row('FEB')).toContainText('Not uploaded');
});
