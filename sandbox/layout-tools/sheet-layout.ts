/*
 * Lays uploaded designs on a white sheet and returns it as one JPEG. One route takes the
 * rectangles from a known pattern, the other from placements sent in inches; both turn them into
 * prints in dots and hand them to the same assembling step. The number in a file's name, not its
 * order in the form, ties it to its rectangle. A single design that has no place or can't be read
 * refuses the whole sheet, so no sheet comes out with a gap nobody noticed.
 */
import sharp from 'sharp';
import { PRINT_DPI } from '#app/layout-tools/image-kit/lengths.ts';
import { SHEET_SIZES, type SheetSizeKey } from '#app/layout-tools/sheet-layout/sheets.ts';
import { findPattern } from '#app/layout-tools/sheet-layout/slot-patterns.ts';
import { slotsInPrint } from '#app/layout-tools/sheet-layout/slot-rects.ts';
import type { Family } from '#sandbox/service.ts';

/** An image and the rectangle of the sheet, in dots, over which it is stretched. */
type Print = { image: File; left: number; top: number; width: number; height: number };

/** Puts designs together to press sheets. It says in plain text what it can't do. */
export const sheetLayout: Family = (on) => {
  on('POST', '/sheet-layout/assemble', ({ query, form }) => {
    const pattern = findPattern(query.get('patternId') ?? '');
    if (!pattern) return refuse('This layout is not known.');
    const gapMm = Number(query.get('gapMm'));
    // Text that is no number fails both comparisons and is refused. A missing gap counts as 0,
    // since Number(null) is 0.
    if (!(gapMm >= 0 && gapMm <= 20)) return refuse('The gap must be between 0 and 20 mm.');
    const slots = slotsInPrint(pattern, gapMm);
    const prints = filesOf(form, 'slots', 'slot').map(({ image, index }) => {
      // The numbers start at 0, so slot_3.jpg goes to the fourth slot. Beyond the last slot this
      // is undefined, which assemble refuses.
      const slot = slots[index];
      return slot && { image, left: slot.xPx, top: slot.yPx, width: slot.wPx, height: slot.hPx };
    });
    return assemble(pattern.sheetSize, prints);
  });

  on('POST', '/sheet-layout/assemble-free', ({ query, form }) => {
    const sheetSize = query.get('sheetSize') ?? '';
    // Looks only at the object's own keys, so a word like "toString" isn't taken for a size. The
    // cast further down relies on this.
    if (!Object.hasOwn(SHEET_SIZES, sheetSize)) return refuse('This sheet size is not known.');
    const placements = readPlacements(form?.get('placements'));
    const prints = filesOf(form, 'layers', 'layer').map(({ image, index }) => {
      const place = placements[index];
      // A missing or non-numeric length becomes NaN, which fails the check below. Left and top may
      // be negative, as a design may reach over the edge.
      const [left, top, width, height] = [place?.xIn, place?.yIn, place?.wIn, place?.hIn].map((length) =>
        typeof length === 'number' ? length * PRINT_DPI : Number.NaN,
      ) as [number, number, number, number];
      return width > 0 && height > 0 && !Number.isNaN(left + top) ? { image, left, top, width, height } : undefined;
    });
    return assemble(sheetSize as SheetSizeKey, prints);
  });
};

/** The file parts, each with the number that its name gives: "slot_3.jpg". */
function filesOf(form: FormData | null, field: string, name: string): { image: File; index: number }[] {
  return (form?.getAll(field) ?? []).flatMap((image) => {
    const index = image instanceof File && image.name.match(`^${name}_(\\d+)\\.jpg$`)?.[1];
    // Files with other names are passed over without a word. The index is still text here, so "0"
    // counts as found, which the number 0 would not.
    return index ? { image: image as File, index: Number(index) } : [];
  });
}

/**
 * Doesn't throw on bad input: what is missing, broken or no list gives an empty one, and then each
 * layer is refused for want of a place.
 */
function readPlacements(sent: FormDataEntryValue | null | undefined): Partial<Record<string, unknown>>[] {
  try {
    const placements = JSON.parse(String(sent));
    return Array.isArray(placements) ? placements : [];
  } catch {
    return [];
  }
}

async function assemble(sheetSize: SheetSizeKey, prints: (Print | undefined)[]): Promise<Response> {
  if (prints.length === 0) return refuse('Upload at least one design.');
  const { widthIn, heightIn } = SHEET_SIZES[sheetSize];
  const [width, height] = [widthIn * PRINT_DPI, heightIn * PRINT_DPI];
  // 255 in each channel makes the sheet white wherever no design falls.
  const sheet = { width, height, pixels: Buffer.alloc(width * height * CHANNELS, 255) };
  // One after the other, in the order of the form, so where designs overlap the later one lies on
  // top.
  for (const print of prints) {
    if (!print) return refuse('A design has no place on this sheet.');
    try {
      await lay(print, sheet);
    } catch {
      return refuse(`${print.image.name} is no image that can be printed.`);
    }
  }
  const jpeg = await sharp(sheet.pixels, { raw: { width, height, channels: CHANNELS } })
    .withMetadata({ density: PRINT_DPI })
    // Its tables would take four seconds to make a little smaller.
    .jpeg({ quality: 92, optimiseCoding: false })
    .toBuffer();
  return new Response(new Uint8Array(jpeg), { headers: { 'Content-Type': 'image/jpeg' } });
}

/** Red, green and blue: nothing on paper is transparent. */
const CHANNELS = 3;

/** Copies onto the sheet what of a design falls on it. */
async function lay(print: Print, sheet: { width: number; height: number; pixels: Buffer }): Promise<void> {
  // Rounds to whole dots and keeps at least one each way, as resize takes no size of 0.
  const left = Math.round(print.left);
  const top = Math.round(print.top);
  const width = Math.max(1, Math.round(print.width));
  const height = Math.max(1, Math.round(print.height));
  // The part of the design that lies on the sheet, measured from the design's own corner. With
  // left -30 and width 100 it starts at 30 and is 70 wide; with left 950 on a sheet of 1000 it
  // starts at 0 and is 50 wide.
  const seen = {
    left: Math.max(0, -left),
    top: Math.max(0, -top),
    width: Math.min(left + width, sheet.width) - Math.max(0, left),
    height: Math.min(top + height, sheet.height) - Math.max(0, top),
  };
  // A design wholly off the sheet is left out without an error, before its file is even read.
  if (seen.width <= 0 || seen.height <= 0) return;
  // The turn comes before the resizing, so that width and height apply to the upright picture.
  // Flattening and sRGB are there to give three bytes a dot, which the copying below counts on.
  const pixels = await sharp(Buffer.from(await print.image.arrayBuffer()))
    // Photos carry their turn as a note, which browsers follow too.
    .autoOrient()
    .flatten({ background: 'white' })
    .resize(width, height, { fit: 'fill' })
    .extract(seen)
    .toColourspace('srgb')
    .raw()
    .toBuffer();
  for (let row = 0; row < seen.height; row++) {
    // Positions are counted in dots and turned into bytes when copying. On a sheet 1000 wide, with
    // top 2 and left 5, row 1 starts at dot 3005, which is byte 9015.
    const at = (Math.max(0, top) + row) * sheet.width + Math.max(0, left);
    const from = row * seen.width;
    pixels.copy(sheet.pixels, at * CHANNELS, from * CHANNELS, (from + seen.width) * CHANNELS);
  }
}

function refuse(text: string): Response {
  return new Response(text, { status: 400, headers: { 'Content-Type': 'text/plain; charset=utf-8' } });
}
