/*
 * Makes a calendar's PDF, or a zip with one JPEG for each page, and names these files. Both makers
 * go through the pages and their placed sections in turn, load each design here, and leave the
 * drawing and writing to a worker. The PDF gets a JPEG for each section, placed in inches; the zip
 * gets whole pages drawn in pixels. Sections without a design are left blank, and a failure in any
 * step ends the whole job.
 */
import { workBeside } from '#app/layout-tools/image-kit/work-beside.ts';
import type { CalendarWork } from './calendar-worker.ts';
import { loadDesign } from './designs.ts';
import { insetByGap, layoutCalendarPage, type Rect } from './page-layout.ts';
import type { PagePlacement, PdfPlacement } from './print-work.ts';
import {
  allSections,
  type CalendarRecord,
  type CalendarRenderOptions,
  type CalendarSection,
  findAsset,
  pageLeafLabel,
  pageMonthLabel,
  pagesOf,
  SECTION_LABELS,
  slotKey,
} from './records.ts';

/** The files in which a calendar goes to the press. */

const inCalendarWorker = workBeside<CalendarWork>(
  () => new Worker(new URL('./calendar-worker.ts', import.meta.url), { type: 'module' }),
);

export const CALENDAR_DPI_CHOICES = [150, 300, 600] as const;
export const JPEG_QUALITY_CHOICES = [10, 9, 8, 7, 6, 5, 4, 3, 2, 1] as const;

export type CalendarOutput = CalendarRenderOptions & { dpi: number; quality: number };

/** Tells how far it is. */
type OnProgress = (text: string) => void;

export async function makeCalendarPdf(
  calendar: CalendarRecord,
  { dpi, trim, gapIn, border }: CalendarOutput,
  onProgress: OnProgress,
): Promise<Blob> {
  const pages: PdfPlacement[][] = [];
  // Undefined until the first page has looked for it, then a JPEG, or null when there is no
  // design. Later pages reuse either, so the header is loaded and printed once.
  let header: Blob | null | undefined;
  for (const page of pagesOf(calendar.config)) {
    const placements: PdfPlacement[] = [];
    for (const { section, rect } of placedSections(calendar, gapIn)) {
      let jpeg = section === 'header' ? header : undefined;
      if (jpeg === undefined) {
        onProgress(progressOf(calendar, page, section));
        // The rect already lacks the gap. 8.5 inches at 300 dpi make 2550 px, and a sliver still
        // gets 1 px.
        const size = { width: Math.max(1, Math.round(rect.w * dpi)), height: Math.max(1, Math.round(rect.h * dpi)) };
        const design = await designFor(calendar, section, page, trim);
        const otherwise = `Could not prepare ${SECTION_LABELS[section]} on page ${page + 1} — try a lower DPI`;
        jpeg = design && (await inCalendarWorker('printSection', design, size, otherwise));
      }
      if (section === 'header') header = jpeg;
      // The page number keeps the designs of different pages apart, while the header has one name
      // throughout.
      const name = section === 'header' ? 'header' : `${section}-${page}`;
      if (jpeg) placements.push({ name, jpeg, rect });
    }
    // A page without designs is added too, so the PDF keeps its full number of pages.
    pages.push(placements);
  }
  onProgress('Saving PDF…');
  const { pageWidthIn, pageHeightIn } = calendar.config;
  return inCalendarWorker('writePdf', { w: pageWidthIn, h: pageHeightIn }, pages, border);
}

export async function makeCalendarZip(
  calendar: CalendarRecord,
  { dpi, quality, trim, gapIn, border }: CalendarOutput,
  onProgress: OnProgress,
): Promise<Blob> {
  const inPixels = (inches: number) => Math.round(inches * dpi);
  const { pageWidthIn, pageHeightIn } = calendar.config;
  const size = { width: inPixels(pageWidthIn), height: inPixels(pageHeightIn) };
  const files: { name: string; file: Blob }[] = [];
  for (const page of pagesOf(calendar.config)) {
    const placements: PagePlacement[] = [];
    for (const { section, rect } of placedSections(calendar, gapIn)) {
      // Each edge is rounded by itself, so that sections which touch still do.
      const [x, y] = [inPixels(rect.x), inPixels(rect.y)];
      // At 150 dpi, a section at 0.25 that is 0.25 wide starts at round(37.5) = 38 and ends at 75,
      // so it is 37 px wide. Rounding the width itself would give 38 and run 1 px into a neighbour
      // that starts at 75.
      const [width, height] = [inPixels(rect.x + rect.w) - x, inPixels(rect.y + rect.h) - y];
      if (width <= 0 || height <= 0) continue;
      onProgress(progressOf(calendar, page, section));
      const design = await designFor(calendar, section, page, trim);
      // The worker holds the opened header from page to page under this key. The upload time and
      // `trim` are in it, so a new file or another trim isn't drawn from the old picture.
      const keptAs = section === 'header' ? [calendar.id, design?.uploadedAt, trim].join('|') : undefined;
      if (design) placements.push({ ...design, sides: [x, y, width, height], keptAs });
    }
    onProgress(`Page ${page + 1} of ${pagesOf(calendar.config).length} · saving JPG…`);
    // Waiting here means one page is drawn at a time, and the zip's files stay in page order.
    const file = await inCalendarWorker('printPage', { size, placements, border, quality, dpi });
    files.push({ name: pageFileName(calendar, page), file });
  }
  onProgress('Saving zip…');
  return inCalendarWorker('writeZip', files);
}

/**
 * Leaves out sections that the layout lacks and those that the gap uses up. The rects are in
 * inches.
 */
function placedSections({ config }: CalendarRecord, gapIn: number): { section: CalendarSection; rect: Rect }[] {
  const layout = layoutCalendarPage(config);
  return allSections(config).flatMap((section) => {
    const whole = layout[section];
    const rect = whole && insetByGap(whole, gapIn, layout.content);
    return rect ? [{ section, rect }] : [];
  });
}

async function designFor(calendar: CalendarRecord, section: CalendarSection, page: number, trim: boolean) {
  const slot = slotKey(section, page);
  const image = await loadDesign(calendar, slot);
  const asset = findAsset(calendar, slot);
  return image && asset ? { image, fileName: asset.fileName, uploadedAt: asset.uploadedAt, trim } : null;
}

function progressOf({ config }: CalendarRecord, page: number, section: CalendarSection): string {
  return `Page ${page + 1} of ${pagesOf(config).length} · ${SECTION_LABELS[section]}…`;
}

export function pdfFileName({ name }: Pick<CalendarRecord, 'name'>, { dpi }: Pick<CalendarOutput, 'dpi'>): string {
  return `${calendarFileBase(name)}_${dpi}dpi.pdf`;
}

export function zipFileName(
  { name }: Pick<CalendarRecord, 'name'>,
  { dpi, quality }: Pick<CalendarOutput, 'dpi' | 'quality'>,
): string {
  return `${calendarFileBase(name)}_${dpi}dpi_jpg-q${quality}.zip`;
}

export function pageFileName({ name, config }: Pick<CalendarRecord, 'name' | 'config'>, page: number): string {
  // Each run of anything but capital letters becomes one hyphen: 'JAN / FEB' gives 'JAN-FEB'.
  const months = pageMonthLabel(config.leaves, page).replace(/[^A-Z]+/g, '-');
  const leaf = pageLeafLabel(page).replace(/\W/g, '');
  // The number has two digits, so that '02' sorts before '10'.
  return `${calendarFileBase(name)}_${String(page + 1).padStart(2, '0')}_${months}_${leaf}.jpg`;
}

/** What every system takes in a file name. */
function calendarFileBase(name: string): string {
  // 'Wall: A/B' becomes 'Wall AB'. \w takes only ASCII letters, digits and the underscore, so a
  // name wholly in another script ends up as 'calendar'.
  return name.replace(/[^\w -]/g, '').trim() || 'calendar';
}
