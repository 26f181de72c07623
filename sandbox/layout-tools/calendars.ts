/*
 * Keeps wall calendars, a list of page sizes and one image for each section of a calendar. A
 * calendar's config decides which slots it has; its assets say which of them are filled, and a
 * separate map holds the uploaded files. Handlers look up the calendar first and refuse with 404
 * if it isn't there. Sample designs have an asset but no file, so their images are drawn when
 * asked for.
 */
import sharp from 'sharp';
import { configOf, NEW_CALENDAR } from '#app/layout-tools/calendar/form.ts';
import { validateCalendarConfig } from '#app/layout-tools/calendar/page-layout.ts';
import { type CalendarRecord, type CalendarSize, calendarSlots } from '#app/layout-tools/calendar/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/**
 * The keys of images are the calendar's id and the slot, joined by "|". The number in lastId only
 * grows, so a deleted calendar's id isn't given out again.
 */
type Stored = { calendars: CalendarRecord[]; sizes: CalendarSize[]; images: Map<string, File>; lastId: number };

const IMAGE_TYPES = ['image/jpeg', 'image/png', 'image/webp'];

/** Wall calendars, the sizes of their pages, and a design for each of their sections. */
export const calendars: Family = (on, store) => {
  const stored = store.use(sampleCalendars);
  const find = (id = '') => {
    const calendar = stored.calendars.find((known) => known.id === id);
    if (!calendar) throw new Refusal(404, 'This calendar is no longer there.');
    return calendar;
  };

  on('GET', '/sticker-sheet/calendars', () => stored.calendars);
  on('POST', '/sticker-sheet/calendars', ({ body }) => {
    const calendar = { id: `calendar-${++stored.lastId}`, ...readContent(body), assets: [] };
    stored.calendars.push(calendar);
    return calendar;
  });
  on('PATCH', '/sticker-sheet/calendars/:id', ({ params, body }) => {
    // Both the lookup and the check of the content run before the assignment, so a refused change
    // leaves the calendar untouched.
    const calendar = Object.assign(find(params.id), readContent(body));
    const slots = calendarSlots(calendar.config);
    // A new layout may have fewer sections. Assets of slots that are gone are dropped, so the list
    // names none that the config lacks.
    calendar.assets = calendar.assets.filter(({ slot }) => slots.includes(slot));
    return calendar;
  });
  on('DELETE', '/sticker-sheet/calendars/:id', ({ params }) => {
    // An unknown id throws in find. Otherwise indexOf would give -1, and splice would remove the
    // last calendar.
    stored.calendars.splice(stored.calendars.indexOf(find(params.id)), 1);
    return { deleted: true };
  });

  const path = '/sticker-sheet/calendars/:id/assets/:slot';
  on('PUT', path, ({ params: { id, slot = '' }, form }) => {
    const calendar = find(id);
    const file = form?.get('file');
    // The form may hold no file, or plain text in its place, so the class is checked before the
    // type.
    if (!(file instanceof File) || !IMAGE_TYPES.includes(file.type)) {
      throw new Refusal(400, 'Upload a JPG, PNG or WebP image.');
    }
    if (!calendarSlots(calendar.config).includes(slot)) throw new Refusal(400, 'This calendar has no such section.');
    // Taking out the slot's earlier asset first keeps it to one for each slot; the new one goes to
    // the end.
    const others = calendar.assets.filter((asset) => asset.slot !== slot);
    calendar.assets = [...others, { slot, fileName: file.name, uploadedAt: new Date().toISOString() }];
    stored.images.set(`${id}|${slot}`, file);
    return calendar;
  });
  on('GET', path, async ({ params: { id, slot = '' } }) => {
    // The assets decide whether there is an image, not the map, as the samples have no entry
    // there.
    if (!find(id).assets.some((asset) => asset.slot === slot)) throw new Refusal(404, 'No image here.');
    const file = stored.images.get(`${id}|${slot}`);
    if (file) return new Response(file, { headers: { 'Content-Type': file.type } });
    return new Response(new Uint8Array(await drawSample(slot)), { headers: { 'Content-Type': 'image/png' } });
  });
  on('DELETE', path, ({ params: { id, slot } }) => {
    const calendar = find(id);
    calendar.assets = calendar.assets.filter((asset) => asset.slot !== slot);
    stored.images.delete(`${id}|${slot}`);
    return calendar;
  });

  on('GET', '/sticker-sheet/calendar-sizes', () => stored.sizes);
  on('POST', '/sticker-sheet/calendar-sizes', ({ body }) => {
    const { widthIn, heightIn } = body ?? {};
    // Written as "not within the range" so that missing values and NaN fail as well, since
    // comparing them gives false. 40 itself is allowed, 0 is not.
    if (!(widthIn > 0 && widthIn <= 40 && heightIn > 0 && heightIn <= 40)) {
      throw new Refusal(400, 'Enter a width and height of up to 40 inches.');
    }
    // Without a name, the size is called by its measures, such as "12 x 18". Sizes are deleted by
    // name, so two may not share one.
    const name = String(body.name ?? '').trim() || `${widthIn} x ${heightIn}`;
    if (stored.sizes.some((size) => size.name === name))
      throw new Refusal(400, 'A size of this name is already there.');
    stored.sizes.push({ name, widthIn, heightIn });
    return stored.sizes;
  });
  on('DELETE', '/sticker-sheet/calendar-sizes/:name', ({ params }) => {
    stored.sizes = stored.sizes.filter(({ name }) => name !== params.name);
    return stored.sizes;
  });
};

function readContent(body: Partial<CalendarRecord> | null): Pick<CalendarRecord, 'name' | 'config'> {
  const { name, config } = body ?? {};
  if (!name || !config) throw new Refusal(400, 'Enter the calendar name');
  const problem = validateCalendarConfig(config);
  if (problem) throw new Refusal(400, problem);
  // Only these two fields are taken over, so an id or assets sent along can't replace the stored
  // ones.
  return { name, config };
}

/** One that has all its designs, with a quarter on each page. */
export function sampleCalendars(): Stored {
  const config = configOf({
    ...NEW_CALENDAR,
    sizeName: 'Wall 12 x 18',
    pageW: '12',
    pageH: '18',
    leaves: 2,
    adLayout: 'HEADER_TOP_BOTTOM',
  });
  const assets = calendarSlots(config).map((slot) => ({
    slot,
    fileName: `${slot.replaceAll(':', '-')}.png`,
    uploadedAt: '2026-12-01T06:30:00.000Z',
  }));
  // The calendar's number and lastId belong together: with 1 here, the next one made becomes
  // calendar-2.
  return {
    calendars: [{ id: 'calendar-1', name: 'Shop Calendar 2027', config, assets }],
    sizes: [
      { name: 'Wall 12 x 18', widthIn: 12, heightIn: 18 },
      { name: 'Desk 9 x 6', widthIn: 9, heightIn: 6 },
    ],
    images: new Map(),
    lastId: 1,
  };
}

const COLOURS = { header: '#1d4ed8', dates: '#f8fafc', ad: '#f59e0b' } as Record<string, string>;

/** A plain design with its slot's name, within a white edge. */
function drawSample(slot: string): Promise<Buffer> {
  // The part of the slot's name before the first colon picks the colour.
  const colour = COLOURS[slot.split(':')[0] ?? ''];
  // The slot's name is cut down to letters, digits, underscores and colons before it goes into the
  // drawing, as a character such as "<" would break the markup.
  return sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="600"><rect width="900" height="600" fill="#fff"/><rect x="30" y="30" width="840" height="540" fill="${colour}" stroke="#334155" stroke-width="6"/><text x="450" y="320" font-size="90" text-anchor="middle">${slot.replace(/[^\w:]/g, '')}</text></svg>`,
    ),
  )
    .png()
    .toBuffer();
}
