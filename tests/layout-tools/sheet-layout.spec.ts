/*
 * Tests the sheet layout page in its two ways of working, slots of a pattern and a free layout,
 * from choosing designs to the downloaded JPG. `takePrints` is called before the page is opened:
 * it wraps `fetch` to note what the page sends and answers the request in the service's place, and
 * the function it returns reads the last note. `logo` makes the pictures and `pickFor` hands them
 * to the page's file choosers. The tests then compare names, sizes and corner pixels of what was
 * sent, or follow the questions the page asks before work is lost.
 */
import { writeFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from '../fixtures.ts';

type SentPart = {
  field: string;
  name: string;
  type: string;
  size: number;
  width: number;
  height: number;
  corner: number[];
};
/**
 * `placements` is null when the form has no such field, since `String(null)` is then parsed as
 * JSON.
 */
type Sent = { address: string; images: SentPart[]; placements: unknown };

/** Keeps what is sent to be put together, and answers with `answer`, as the service would after many seconds. */
async function takePrints(page: Page, answer: { status?: number; contentType?: string; body?: string }) {
  await page.addInitScript(() => {
    const send = window.fetch;
    window.fetch = async (address, options) => {
      if (options?.body instanceof FormData) {
        const images = [];
        for (const [field, part] of options.body) {
          if (!(part instanceof File)) continue;
          const picture = await createImageBitmap(part);
          // One pixel of canvas is enough: the picture is drawn from its top left corner and the
          // rest falls outside. The pixel is read as red, green, blue and alpha, so a transparent
          // edge gives four zeros and a white ground four times 255.
          const context = new OffscreenCanvas(1, 1).getContext('2d');
          context?.drawImage(picture, 0, 0);
          const corner = [...(context?.getImageData(0, 0, 1, 1).data ?? [])];
          const { width, height } = picture;
          images.push({ field, name: part.name, type: part.type, size: part.size, width, height, corner });
        }
        const placements = JSON.parse(String(options.body.get('placements')));
        // Each send replaces the one before. A test that prints twice reads the first before it
        // starts the second.
        Object.assign(window, { sent: { address: String(address), images, placements } });
      }
      return send(address, options);
    };
  });
  await page.route('**/sheet-layout/assemble*', (route) => route.fulfill(answer));
  // To be called after the page has sent its form, or `sent` is still undefined.
  return () => page.evaluate(() => (window as unknown as { sent: Sent }).sent);
}

/** Red, with a transparent edge. */
async function logo(name: string, width: number, height: number) {
  // The edge is taken off before it is put on, so the picture has the size asked for: 300 x 200 is
  // shrunk to 236 x 136 and grows by 32 on each side. Both sides must be longer than 64.
  const red = { create: { width, height, channels: 4, background: '#ff0000' } } as const;
  const edge = { top: 32, left: 32, bottom: 32, right: 32, background: '#00000000' };
  const buffer = await sharp(await sharp(red).png().toBuffer())
    .resize(width - 64, height - 64, { fit: 'fill' })
    .extend(edge)
    .png()
    .toBuffer();
  return { name, mimeType: 'image/png', buffer };
}

async function pickFor(page: Page, button: ReturnType<Page['locator']>, ...files: Awaited<ReturnType<typeof logo>>[]) {
  // The wait starts before the click, as a chooser that opens earlier would be missed.
  const [picker] = await Promise.all([page.waitForEvent('filechooser'), button.click()]);
  await picker.setFiles(files);
}

test('designs go to the press turned and sized as their slots say', async ({ page, signIn }) => {
  const sent = await takePrints(page, { contentType: 'image/jpeg', body: 'a sheet' });
  await signIn('designer');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: '8× Small' }).click();
  // Slots are counted from 1 on the page and from 0 in the file names: slot 3 is sent as
  // slot_2.jpg.
  const slot = (number: number) => page.getByRole('listitem', { name: `Slot ${number}` });
  for (const number of [1, 3])
    await pickFor(page, slot(number).getByRole('button').first(), await logo('logo.png', 300, 200));
  // A press on the sheet itself: the last slot.
  const sheet = page.getByLabel('Preview of the sheet');
  const { width, height } = (await sheet.boundingBox()) ?? { width: 0, height: 0 };
  const lastSlot = page.waitForEvent('filechooser');
  // A point at nine tenths of both sides lies in the last slot, whatever size the sheet has on the
  // screen.
  await sheet.click({ position: { x: width * 0.9, y: height * 0.9 } });
  await (await lastSlot).setFiles(await logo('logo.png', 300, 200));

  await slot(3).getByRole('button', { name: '90°' }).click();
  await page.getByRole('textbox', { name: 'W', exact: true }).fill('3.5');
  await page.getByRole('textbox', { name: 'H', exact: true }).fill('2');
  await page.getByRole('textbox', { name: 'H', exact: true }).press('Enter');
  await slot(8).getByRole('combobox').selectOption('Size: 3.5×2"');
  await slot(8).getByRole('button', { name: '90°' }).click();
  await page.getByLabel('Sheet Number').fill('A/B: 1');

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download 600 DPI JPG' }).click();
  // The slash and the colon become hyphens and the space an underscore.
  expect((await download).suggestedFilename()).toBe('Sheet-A-B-_1-600dpi.jpg');
  const { address, images } = await sent();
  expect(address).toMatch(/assemble\?patternId=18x23_8S&gapMm=2$/);
  const white = [255, 255, 255, 255];
  // Slot 1 was left alone and goes as the PNG it was, still transparent, whatever its name says. A
  // turn of 90° makes 200 x 300 of 300 x 200 in slot 3, and the redrawn pictures are JPEGs, which
  // have no transparency, so their edge is white. The list must match in length too: empty slots
  // send nothing.
  expect(images).toMatchObject([
    { field: 'slots', name: 'slot_0.jpg', type: 'image/png', width: 300, height: 200, corner: [0, 0, 0, 0] },
    { field: 'slots', name: 'slot_2.jpg', type: 'image/jpeg', width: 200, height: 300, corner: white },
    { field: 'slots', name: 'slot_7.jpg', type: 'image/jpeg', width: 3265, height: 5076, corner: white },
  ]);
});

test('a CMYK photo has the same colours in all its slots, also where one of them is turned', async ({
  page,
  signIn,
}) => {
  const sent = await takePrints(page, { contentType: 'image/jpeg', body: 'a sheet' });
  await signIn('production');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: '4× Large' }).click();
  const photo = async (name: string, background: string) => {
    const image = sharp({ create: { width: 120, height: 100, channels: 3, background } });
    return { name, mimeType: 'image/jpeg', buffer: await image.toColourspace('cmyk').jpeg().toBuffer() };
  };
  const sea = await photo('sea.jpg', '#00aadd');
  const sand = await photo('sand.jpg', '#ddaa44');
  const slot = (number: number) => page.getByRole('listitem', { name: `Slot ${number}` });
  for (const [index, design] of [sea, sand, sea].entries()) {
    await pickFor(
      page,
      slot(index + 1)
        .getByRole('button')
        .first(),
      design,
    );
  }
  const print = async () => {
    const download = page.waitForEvent('download');
    await page.getByRole('button', { name: 'Download 600 DPI JPG' }).click();
    await download;
    return (await sent()).images.map(({ size }) => size);
  };
  const asChosen = [sea, sand, sea].map(({ buffer }) => buffer.length);
  expect(await print()).toEqual(asChosen);

  await slot(3).getByRole('button', { name: '180°' }).click();
  const [first, second] = await print();
  // Only slot 3 was turned, but slot 1 shows the same photo and has to be written anew with it, or
  // the two could differ in colour. The other photo keeps its size.
  expect(first).not.toBe(asChosen[0]);
  expect(second).toBe(asChosen[1]);
});

test('a refusal is told in the words of the service, and the designs stay', async ({ page, signIn }) => {
  // The status is 401, and still the text of the answer is shown and the page keeps the design in
  // its slot.
  await takePrints(page, { status: 401, contentType: 'text/plain', body: 'Slot 1 is too small to print.' });
  await signIn('production');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: '4× Large' }).click();
  await pickFor(
    page,
    page.getByRole('button', { name: 'Choose a design for slot 1' }),
    await logo('logo.png', 120, 100),
  );
  await page.getByRole('button', { name: 'Download 600 DPI JPG' }).click();
  await expect(page.getByRole('alertdialog')).toContainText('Slot 1 is too small to print.');
  await page.keyboard.press('Enter');
  await expect(page.getByText('1/4 uploaded')).toBeVisible();
});

test('a design that was exported anew is asked for again, and a downloaded sheet is left without a question', async ({
  page,
  signIn,
}, testInfo) => {
  await takePrints(page, { contentType: 'image/jpeg', body: 'a sheet' });
  await signIn('production');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: '4× Large' }).click();
  // The file is given by its path and not as a buffer, so that writing it again changes what the
  // browser has already been given.
  const path = testInfo.outputPath('logo.png');
  const choose = async () => {
    const picker = page.waitForEvent('filechooser');
    await page.getByRole('listitem', { name: 'Slot 2' }).getByRole('button').first().click();
    await (await picker).setFiles(path);
  };
  await writeFile(path, (await logo('logo.png', 120, 100)).buffer);
  await choose();
  await writeFile(path, (await logo('logo.png', 240, 200)).buffer);
  const print = page.getByRole('button', { name: 'Download 600 DPI JPG' });
  await print.click();
  const message = page.getByRole('alertdialog');
  await expect(message).toContainText('Slot 2: logo.png has changed on disk. Choose it again.');
  await message.getByRole('button', { name: 'OK' }).click();

  await choose();
  const orders = page.getByRole('link', { name: 'Orders' });
  // The design chosen again is in no downloaded sheet yet, so leaving asks. After the download the
  // same link leads away at once.
  await orders.click();
  await message.getByRole('button', { name: 'Keep editing' }).click();
  const download = page.waitForEvent('download');
  await print.click();
  await download;
  await orders.click();
  await expect(page).not.toHaveURL(/sheet-layout/);
});

test('a kept sheet opens again with its designs, and is never replaced unasked', async ({ page, context, signIn }) => {
  await signIn('production');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: '4× Large' }).click();
  await pickFor(
    page,
    page.getByRole('button', { name: 'Choose a design for slot 2' }),
    await logo('logo.png', 120, 100),
  );
  await page.getByLabel('Sheet Number').fill('med-12');
  await page.getByRole('button', { name: 'Save sheet' }).click();
  await expect(page.getByText('1/4 designs')).toBeVisible();

  await page.reload();
  await page.getByRole('button', { name: 'med-12' }).click();
  await expect(page.getByRole('listitem', { name: 'Slot 2' })).toContainText('logo.png');
  // A change that is not saved, so that opening something else has to ask.
  await page.getByRole('button', { name: '180°' }).first().click();

  // Another pattern, or another kept sheet, would take the place of what is on the screen.
  const question = page.getByRole('alertdialog');
  for (const name of ['8× Small', 'med-12']) {
    await page.getByRole('button', { name }).click();
    await question.getByRole('button', { name: 'Cancel' }).click();
    await expect(page.getByRole('listitem', { name: 'Slot 2' })).toContainText('logo.png');
  }

  // Another window changes it meanwhile.
  const other = await context.newPage();
  await other.goto('/sheet-layout');
  await other.getByRole('button', { name: 'med-12' }).click();
  await other.getByRole('button', { name: 'Save changes' }).click();
  await expect(other.getByRole('button', { name: 'Save changes' })).toBeEnabled();

  await page.getByLabel('Sheet Number').fill('MED-12');
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(question).toContainText('A saved sheet named "MED-12" already exists. Replace it?');
  await question.getByRole('button', { name: 'OK' }).click();
  // Names are matched here without regard to case, so a second sheet left under "med-12" would
  // make the count 2.
  await expect(page.getByRole('button', { name: 'MED-12' })).toHaveCount(1);
  await page.getByRole('button', { name: 'Save changes' }).click();
  await expect(question).toHaveCount(0);

  await page.getByRole('button', { name: 'Delete this saved sheet' }).click();
  await question.getByRole('button', { name: 'Delete' }).click();
  // Deleting what is kept leaves the screen as it is: the sheet can be saved as a new one, with
  // its design in place.
  await expect(page.getByRole('button', { name: 'Save sheet' })).toBeVisible();
  await expect(page.getByText('1/4 uploaded')).toBeVisible();
});

test('a free layout is arranged by pointer and keys, undone stroke by stroke, and printed', async ({
  page,
  signIn,
}) => {
  const sent = await takePrints(page, { contentType: 'image/jpeg', body: 'a sheet' });
  await signIn('production');
  await page.goto('/sheet-layout');
  await page.getByRole('button', { name: 'Free layout' }).click();
  const add = page.getByRole('button', { name: 'Add designs' });
  await pickFor(page, add, await logo('back.png', 3000, 150), await logo('logo.png', 1200, 600));
  const box = (name: string) => page.getByRole('textbox', { name, exact: true });
  await expect(box('X')).toHaveValue('0.75');

  const sheet = page.getByLabel('The sheet');
  const { x, y, width } = (await sheet.boundingBox()) ?? { x: 0, y: 0, width: 0 };
  // Inches to pixels: the sheet is 23 inches wide on the screen, and one scale serves both
  // directions.
  const at = (xIn: number, yIn: number) => [x + (xIn * width) / 23, y + (yIn * width) / 23] as const;
  // The point (2, 2) lies on logo.png, which is 4 x 2 inches and starts at 0.75. A drag of 7
  // inches to the right takes its X from 0.75 to about 7.75.
  await page.mouse.move(...at(2, 2));
  await page.mouse.down();
  await page.mouse.move(...at(9, 5), { steps: 30 });
  await page.mouse.up();
  await expect(box('X')).toHaveValue(/^7\.7/);

  // A held arrow key is one step, and keys belong first to what has the focus.
  for (let repeat = 0; repeat < 25; repeat++) await page.keyboard.down('ArrowRight');
  await page.keyboard.up('ArrowRight');
  await expect(box('X')).toHaveValue(/^9/);
  await page.keyboard.press('g');
  await page.getByLabel('Tolerance').press('ArrowRight');
  await expect(box('X')).toHaveValue(/^9/);
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(box('X')).toHaveValue(/^7\.7/);
  await page.keyboard.press('Control+z');
  await expect(box('X')).toHaveValue('0.75');

  await page.getByRole('button', { name: 'back.png' }).click();
  await box('W').selectText();
  // Typed digit by digit, the width is 1 before it is 12, and the proportions must outlast that:
  // 3000 to 150 is 20 to 1, so 12 gives 0.6.
  await box('W').pressSequentially('12');
  await expect(box('H')).toHaveValue('0.6');
  // Undone and done again, it needs both of its pictures.
  await page.getByRole('button', { name: '⟳ 90°' }).click();
  await expect(box('H')).toHaveValue('12');
  await page.getByRole('button', { name: 'Undo' }).click();
  await expect(box('H')).toHaveValue('0.6');
  await page.getByRole('button', { name: 'Redo' }).click();
  await expect(box('H')).toHaveValue('12');

  const download = page.waitForEvent('download');
  await page.getByRole('button', { name: 'Download 600 DPI JPG' }).click();
  expect((await download).suggestedFilename()).toBe('Sheet-free-18x23-600dpi.jpg');
  const { address, images, placements } = await sent();
  expect(address).toMatch(/assemble-free\?sheetSize=18x23$/);
  expect(images).toMatchObject([
    { field: 'layers', name: 'layer_0.jpg', width: 150, height: 3000, corner: [255, 255, 255, 255] },
    { field: 'layers', name: 'layer_1.jpg', width: 1200, height: 600 },
  ]);
  // Turned by 90°, the 12 inches of back.png are its height. logo.png is back where it started, as
  // both of its moves were undone.
  expect(placements).toMatchObject([{ hIn: 12 }, { xIn: 0.75, yIn: 0.75, wIn: 4, hIn: 2 }]);

  // What has changed since is in no file, so every way out asks.
  await page.getByRole('button', { name: 'Flip H' }).click();
  await page.getByRole('link', { name: 'Orders' }).click();
  await page.getByRole('button', { name: 'Keep editing' }).click();
  await expect(page.getByRole('heading', { name: 'Layers · 2' })).toBeVisible();
});
