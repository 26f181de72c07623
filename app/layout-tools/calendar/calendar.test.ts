/*
 * Checks the rules of the calendar tool that need no page on the screen: the layout in inches, the
 * limits of a configuration, the way from form to storage and back, trimming, patient loading,
 * file names and the loss of designs by new settings. Most cases start from one 12 by 18 inch
 * calendar with 6 leaves, and change a field or two.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Answer } from '#app/foundation/service/request.ts';
import { findLoss } from './create/find-loss.ts';
import { fetchPatiently } from './designs.ts';
import { configOf, formOf, NEW_CALENDAR } from './form.ts';
import { pageFileName, pdfFileName, zipFileName } from './output.ts';
import { insetByGap, layoutCalendarPage, validateCalendarConfig } from './page-layout.ts';
import { type CalendarConfig, calendarSlots } from './records.ts';
import { findPrinted } from './trim.ts';

// One test below fakes the timers. Left in place, they would stop the waits of the tests after it.
afterEach(() => vi.useRealTimers());

const CONFIG = configOf({ ...NEW_CALENDAR, sizeName: '12x18', pageW: '12', pageH: '18' });

/**
 * Gives the values in the order of the object's keys, here left, top, width and height, without
 * the noise of floating point. A missing section gives an empty list.
 */
function rounded(rect: object | null | undefined): number[] {
  return Object.values(rect ?? {}).map((length: number) => Number(length.toFixed(3)));
}

test('the sections of a page touch, and only neighbours stand apart', () => {
  const layout = layoutCalendarPage(CONFIG);
  const { header, top, dates, side, bottom, content } = layout;
  // Down the page: 0.25 + 1.75 = 2, then 2 + 2.4 = 4.4, then 4.4 + 10.95 = 15.35, and 15.35 + 2.4
  // = 17.75, which leaves the margin of 0.25. Across, dates and side share 8.7 + 2.8 = 11.5.
  expect([header, top, dates, side, bottom].map(rounded)).toEqual([
    [0.25, 0.25, 11.5, 1.75],
    [0.25, 2, 11.5, 2.4],
    [0.25, 4.4, 8.7, 10.95],
    [8.95, 4.4, 2.8, 10.95],
    [0.25, 15.35, 11.5, 2.4],
  ]);
  // Each edge with a neighbour gives up half the gap, 0.03. The left edge lies on the margin and
  // stays, so the width loses 0.03 (8.67) and the height loses 0.06 (10.89).
  expect(rounded(insetByGap(dates, 0.06, content))).toEqual([0.25, 4.43, 8.67, 10.89]);
  // Only the top edge has a neighbour: it moves to 15.38, and the height drops from 2.4 to 2.37.
  expect(rounded(insetByGap(bottom as typeof dates, 0.06, content))).toEqual([0.25, 15.38, 11.5, 2.37]);
  // Half of 30 is more than the whole width of 8.7, so no area is left.
  expect(insetByGap(dates, 30, content)).toBeNull();
});

// An exact fit of nothing is refused as well: margins of 6 + 6 use up the 12 inches, and side ads
// of 11.5 use up the width between the margins. A top ad of 14 makes 1.75 + 14 + 2.4 = 18.15, more
// than the page. The last case passes because a layout without a header ignores its height.
test.each<[Partial<CalendarConfig>, string]>([
  [{}, ''],
  [{ margins: { top: 0, right: 0, bottom: 0, left: 0 } }, ''],
  [{ margins: { top: 0, right: Number.NaN, bottom: 0, left: 0 } }, 'Margins must be 0 or more inches'],
  [{ margins: { top: 0, right: 6, bottom: 0, left: 6 } }, 'Left + right margins are wider than the page'],
  [{ sideWidthIn: 11.5 }, 'No room left for the dates area — reduce the side ad width or margins'],
  [{ topHeightIn: 14 }, 'No room left for the dates area — reduce the header / ad heights or margins'],
  [{ headerHeightIn: 0 }, 'Header height must be more than 0 inches'],
  [{ headerHeightIn: 0, adLayout: 'TOP_BOTTOM' }, ''],
])('a calendar that fits no page is refused: %j', (changed, problem) => {
  expect(validateCalendarConfig({ ...CONFIG, ...changed })).toBe(problem);
});

test('a stored calendar comes back as it was typed', () => {
  const form = { ...NEW_CALENDAR, name: 'Wall', sizeName: 'A', pageW: '12', pageH: '18', adLayout: 'TOP_BOTTOM' };
  // This layout has neither header nor side ads, so their empty fields are no obstacle. They come
  // back with the values of a new calendar.
  const config = configOf({ ...form, headerH: '', sideW: '' });
  expect(formOf({ id: '1', name: 'Wall', config, assets: [] })).toEqual(form);
  // 6 leaves have 12 pages, each with top, dates and bottom: 36.
  expect(calendarSlots(config)).toHaveLength(36);
  // One common header, and 12 pages with top, side, bottom and dates: 1 + 48.
  expect(calendarSlots({ ...CONFIG, leaves: 6 })).toHaveLength(49);
});

// The first row holds the few dark pixels, and solid print begins at row 101. Two of them are
// passed over, so the top edge is 101. With three the first row counts and the edge is 0.
test.each([
  ['two dark pixels are dust', 2, 101, 600],
  ['three are print', 3, 0, 600],
])('white edges are trimmed: %s', (_, dark, top, bottom) => {
  const pixels = { width: 500, height: 600, data: new Uint8Array(4 * 500 * 600).fill(255) };
  // Blackens the three colour bytes and leaves the fourth, the opacity, at 255.
  const paint = (x: number, y: number) => pixels.data.fill(0, 4 * (y * 500 + x), 4 * (y * 500 + x) + 3);
  for (let x = 0; x < dark; x++) paint(x, 0);
  for (let y = 101; y < 600; y++) for (let x = 0; x < 500; x++) paint(x, y);
  expect(findPrinted(pixels)).toEqual({ left: 0, right: 500, top, bottom });
});

// With nothing printed there is no edge to cut to, and an empty area could not be drawn.
test('a design that is all white stays whole', () => {
  const pixels = { width: 50, height: 60, data: new Uint8Array(4 * 50 * 60).fill(255) };
  expect(findPrinted(pixels)).toEqual({ left: 0, right: 50, top: 0, bottom: 60 });
});

/**
 * An answer that did come from the server, with a status that says no, as isLost is false.
 */
const refused = (status: number): Answer<Blob> => ({
  ok: false,
  status,
  body: null,
  message: '',
  statusText: '',
  isLost: false,
});
const DESIGN = { slot: 'dates:0', fileName: 'jan.png' };

test('a design is asked for again while the server is in trouble', async () => {
  vi.useFakeTimers();
  const image = new Blob(['image']);
  // Two refusals and then the image. Each call takes the next answer from the front.
  const answers = [refused(503), refused(503), { ok: true, status: 200, body: image } as const];
  const ask = vi.fn(async () => answers.shift() as Answer<Blob>);
  const loading = fetchPatiently(DESIGN, ask);
  // One millisecond short of the first wait of 1500, so only the first request has gone out.
  await vi.advanceTimersByTimeAsync(1499);
  expect(ask).toHaveBeenCalledTimes(1);
  // The 1 completes the first wait and triggers the second request. The 2999 stop just short of
  // the next wait, which is 3000.
  await vi.advanceTimersByTimeAsync(1 + 2999);
  expect(ask).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(1);
  expect(await loading).toBe(image);
});

// Unlike 503, a 404 is final: it rejects at once, with the slot and the status in the message.
test('a design that is refused is asked for once', async () => {
  const ask = vi.fn(async () => refused(404));
  await expect(fetchPatiently(DESIGN, ask)).rejects.toThrow('Could not load dates:0 (HTTP 404)');
  expect(ask).toHaveBeenCalledTimes(1);
});

test('files are named after their calendar and page', () => {
  // The const keeps the type at the literal 2, as plain number is not accepted for the leaves.
  const config = { ...CONFIG, leaves: 2 as const };
  const name = 'Marathi Calendar 2027';
  expect(zipFileName({ name }, { dpi: 300, quality: 10 })).toBe('Marathi Calendar 2027_300dpi_jpg-q10.zip');
  // A name with no letter that can stay in a file name falls back to "calendar".
  expect(pdfFileName({ name: 'दिनदर्शिका' }, { dpi: 300 })).toBe('calendar_300dpi.pdf');
  // Pages count from 0, so 3 is printed as 04. With 2 leaves each of the 4 pages has three months,
  // and the last one is the back of the second leaf.
  expect(pageFileName({ name, config }, 3)).toBe('Marathi Calendar 2027_04_OCT-DEC_Leaf2Back.jpg');
  expect(pageFileName({ name, config: CONFIG }, 0)).toBe('Marathi Calendar 2027_01_JAN_Leaf1Front.jpg');
});

// Without side ads one image goes on each of 12 pages. With 2 leaves all 12 dates designs go, and
// 8 of the 12 pages with their three ads each, which makes 24. The header is kept in both cases.
test.each<[string, Partial<CalendarConfig>, string, number]>([
  ['nothing by other margins', { margins: { top: 0, right: 0, bottom: 0, left: 0 } }, '', 0],
  [
    'the side ads by a layout without them',
    { adLayout: 'HEADER_TOP_BOTTOM' },
    'These settings drop 12 uploaded image(s) (pages or sections no longer in the calendar). They will be deleted. Continue?',
    0,
  ],
  [
    'all designs of the dates by another number of leaves, and the ads of the pages that go',
    { leaves: 2 },
    'These settings drop 12 dates design(s) (made for 6 leaves: with 2 each page has other months) and 24 uploaded image(s) (pages or sections no longer in the calendar). They will be deleted. Continue?',
    12,
  ],
])('a complete calendar loses %s', (_, changed, question, dates) => {
  // An image for each of the 49 slots, so whatever the new settings no longer need shows up as a
  // loss.
  const assets = calendarSlots(CONFIG).map((slot) => ({ slot, fileName: `${slot}.png`, uploadedAt: '' }));
  const loss = findLoss({ config: CONFIG, assets }, { ...CONFIG, ...changed });
  // An empty question means that nothing is lost and there is nothing to confirm.
  expect(loss.question).toBe(question);
  expect(loss.dates).toHaveLength(dates);
});
