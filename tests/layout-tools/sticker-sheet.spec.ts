/*
 * Checks the sticker sheet page by the files it gives: the PDF to print and the plotter's cut
 * file. `download` presses a button and reads the file as text, which the tests search for page
 * size and stored images; `printedAt` draws the PDF and gives the colours at chosen points. The
 * second test also follows which of the two files the page still misses after each change, as told
 * by the question on the way out.
 */
import { readFile } from 'node:fs/promises';
import { inflateSync } from 'node:zlib';
import type { Page } from '@playwright/test';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import sharp from 'sharp';
import { expect, test } from '../fixtures.ts';

async function design(name: string, background: string) {
  const image = sharp({ create: { width: 300, height: 200, channels: 3, background } });
  return { name, mimeType: 'image/png', buffer: await image.png().toBuffer() };
}

async function download(page: Page, button: string) {
  const [file] = await Promise.all([page.waitForEvent('download'), page.getByRole('button', { name: button }).click()]);
  // In latin1 each byte is one character, so the PDF can be searched as text and turned back into
  // the same bytes. `path()` waits until the download is complete.
  return { name: file.suggestedFilename(), content: await readFile(await file.path(), 'latin1') };
}

test('stickers leave as a PDF with their seller, and with what the plotter cuts', async ({ page, signIn }) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByLabel('Design image', { exact: true }).setInputFiles(await design('logo.png', '#00aa66'));
  const save = page.getByRole('button', { name: 'Download PDF' });
  const seller = page.getByLabel('Sales agent');
  await seller.selectOption('Soreli Varnay — no mobile saved');
  await expect(page.getByText('No mobile number saved for Soreli Varnay.')).toBeVisible();
  // A seller without a mobile number blocks the PDF until another one is chosen.
  await expect(save).toBeDisabled();
  await seller.selectOption({ label: 'Ritu Sharma — 9819000003' });

  await page.getByLabel('More design images').setInputFiles([await design('b.png', '#ee6622')]);
  await page.getByRole('button', { name: 'TOYOCUT SHAPE' }).click();
  await page.getByLabel('Diameter').fill('2');
  await expect(page.getByRole('listitem', { name: '2. b.png' })).toContainText('7 stickers');
  const pdf = await download(page, 'Download PDF');
  expect(pdf.name).toBe('logo CIRCLE 2X2IN TOYOCUT STICKER SHEET.pdf');
  expect(pdf.content).toContain('/MediaBox [0 0 882. 1314.]');
  // Each design is stored once, however many stickers show it.
  expect(pdf.content.match(/\/Subtype \/Image/g)).toHaveLength(2);
  // The first image's packed data, taken up to the nearest `endstream`.
  const [, packed = ''] = pdf.content.match(/\/Subtype \/Image.*?stream\n(.*?)\nendstream/s) ?? [];
  const colours = inflateSync(Buffer.from(packed, 'latin1'));
  // The first row has its colours, and the next ones say that they are the same.
  const rowLength = 1 + 3 * 300;
  // Each row starts with a byte that names its PNG filter. 0 means plain values, here two pixels
  // of 00aa66; 2 means the difference from the row above, which is zero for one flat colour.
  expect([...colours.subarray(0, 7)]).toEqual([0, 0x00, 0xaa, 0x66, 0x00, 0xaa, 0x66]);
  expect([...colours.subarray(rowLength, rowLength + 4)]).toEqual([2, 0, 0, 0]);
  // 901 bytes a row, one for the filter and three for each of 300 pixels: 180,200 for 200 rows.
  expect(colours).toHaveLength(200 * rowLength);
  expect((await download(page, '✂ Cut File')).name).toBe('logo CIRCLE 2X2IN TOYOCUT.plt');

  await page.getByLabel('Design image', { exact: true }).setInputFiles({
    name: 'broken.png',
    mimeType: 'image/png',
    buffer: Buffer.from('no image'),
  });
  await save.click();
  await expect(page.getByRole('alertdialog').or(page.getByRole('dialog'))).toContainText(
    "broken.png can't be read as an image.",
  );
});

/** What stands at some places of a PDF's page, given in points. */
async function printedAt(pdf: string, places: [x: number, y: number][]): Promise<number[][]> {
  const document = await getDocument({ data: Uint8Array.from(Buffer.from(pdf, 'latin1')), verbosity: 0 }).promise;
  const paper = await document.getPage(1);
  // Two pixels to a point, which is why the places are doubled below. They count from the top left
  // corner, as the canvas does.
  const viewport = paper.getViewport({ scale: 2 });
  const factory = document.canvasFactory as {
    create: (width: number, height: number) => { canvas: HTMLCanvasElement };
  };
  const { canvas } = factory.create(viewport.width, viewport.height);
  await paper.render({ canvas, viewport }).promise;
  return places.map(([x, y]) => [...(canvas.getContext('2d')?.getImageData(2 * x, 2 * y, 1, 1).data ?? [])]);
}

test('stickers that touch are cut without a strip of the next one, and none is printed without its cut file', async ({
  page,
  signIn,
}) => {
  await signIn('admin');
  await page.goto('/sticker-sheet');
  await page.getByLabel('Design image', { exact: true }).setInputFiles(await design('a.png', '#00aa66'));
  await page.getByLabel('More design images').setInputFiles([await design('b.png', '#ee6622')]);
  await page.getByLabel('Sales agent').selectOption({ label: 'Ritu Sharma — 9819000003' });
  await page.getByRole('button', { name: 'TOYOCUT SHAPE' }).click();
  await page.getByLabel('Diameter').fill('2');
  await page.getByLabel('Horizontal gap').fill('0');

  const orders = page.getByRole('link', { name: 'Orders' });
  const question = page.getByRole('alertdialog');
  const staysFor = async (...missing: string[]) => {
    await orders.click();
    // `missing` has to be the whole list, in this order. Staying on the page afterwards leaves the
    // next step its state.
    await expect(question.getByText("hasn't been")).toHaveText(missing.join('\n'));
    await question.getByRole('button', { name: 'Keep editing' }).click();
  };
  const noPdf = "The sticker sheet hasn't been printed or downloaded yet.";
  const noCutFile = "The sticker sheet's cut file hasn't been downloaded yet.";
  await staysFor(noPdf, noCutFile);

  const { content } = await download(page, 'Download PDF');
  expect(content).toContain('/PrintScaling /None');
  // The first two circles meet at 225 pt, and would bleed 2.88 pt over each other.
  const [left, right] = await printedAt(content, [
    [223, 198],
    [227, 198],
  ]);
  // Both places are 2 pt from where the circles meet, so inside the 2.88 pt of bleed. Had one
  // design bled over the other, one of them would show its neighbour's colour.
  expect([left, right]).toEqual([
    [0x00, 0xaa, 0x66, 0xff],
    [0xee, 0x66, 0x22, 0xff],
  ]);

  await staysFor(noCutFile);
  const saved: string[] = [];
  page.on('download', (file) => saved.push(file.suggestedFilename()));
  // A double click must give one file: `saved` later holds a single .plt.
  await page.getByRole('button', { name: '✂ Cut File' }).dblclick();
  // Another design is cut alike.
  await page.getByLabel('Design image', { exact: true }).setInputFiles(await design('c.png', '#0000aa'));
  await staysFor(noPdf);
  await download(page, 'Download PDF');
  expect(saved).toEqual(['a CIRCLE 2X2IN TOYOCUT.plt', 'c CIRCLE 2X2IN TOYOCUT STICKER SHEET.pdf']);
  await page.getByLabel('Vertical gap').fill('0');
  await staysFor(noPdf, noCutFile);
  // With the old gap back, the two files already downloaded fit the sheet again, and nothing is
  // asked.
  await page.getByLabel('Vertical gap').fill('0.125');
  await orders.click();
  await expect(page).not.toHaveURL(/sticker-sheet/);
});
