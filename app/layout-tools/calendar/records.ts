/** What the service keeps of a calendar. All lengths are inches. */

export type CalendarConfig = {
  /** Kept also when the size has left the list. */
  sizeName: string;
  pageWidthIn: number;
  pageHeightIn: number;
  margins: { top: number; right: number; bottom: number; left: number };
  /** Each is printed on both sides. */
  leaves: CalendarLeaves;
  adLayout: string;
  /** 0 without a header. */
  headerHeightIn: number;
  topHeightIn: number;
  bottomHeightIn: number;
  /** 0 without a side ad. */
  sideWidthIn: number;
};

export type CalendarRecord = { id: string; name: string; config: CalendarConfig; assets: CalendarAsset[] };

/** The design of a slot. */
export type CalendarAsset = { slot: string; fileName: string; uploadedAt: string };

export type CalendarSize = { name: string; widthIn: number; heightIn: number };

export const CALENDAR_AD_LAYOUTS = [
  { key: 'HEADER_TOP_BOTTOM_SIDE', label: 'Header + Top, Bottom & Side', header: true, side: true },
  { key: 'TOP_BOTTOM_SIDE', label: 'Top, Bottom & Side', header: false, side: true },
  { key: 'HEADER_TOP_BOTTOM', label: 'Header + Top & Bottom', header: true, side: false },
  { key: 'TOP_BOTTOM', label: 'Top & Bottom', header: false, side: false },
] as const;

export function adLayoutFor(key: string) {
  return CALENDAR_AD_LAYOUTS.find((layout) => layout.key === key) ?? CALENDAR_AD_LAYOUTS[0];
}

export const CALENDAR_LEAF_CHOICES = [2, 3, 6] as const;
export type CalendarLeaves = (typeof CALENDAR_LEAF_CHOICES)[number];

const MONTH_ABBREVIATIONS = ['JAN', 'FEB', 'MAR', 'APR', 'MAY', 'JUN', 'JUL', 'AUG', 'SEP', 'OCT', 'NOV', 'DEC'];

/** Pages count from 0. */
export function pagesOf({ leaves }: Pick<CalendarConfig, 'leaves'>): number[] {
  return Array.from({ length: 2 * leaves }, (_, page) => page);
}

/** "JAN – MAR" */
export function pageMonthLabel(leaves: CalendarLeaves, page: number): string {
  const months = 6 / leaves;
  const covered = MONTH_ABBREVIATIONS.slice(page * months, (page + 1) * months);
  return months === 1 ? covered.join('') : `${covered[0]} – ${covered.at(-1)}`;
}

export function pageLeafLabel(page: number): string {
  return `Leaf ${Math.floor(page / 2) + 1} · ${page % 2 === 0 ? 'Front' : 'Back'}`;
}

export type CalendarSection = 'header' | 'top' | 'dates' | 'side' | 'bottom';

export const SECTION_LABELS: Record<CalendarSection, string> = {
  header: 'Header (all pages)',
  top: 'Top ad',
  dates: 'Dates area design',
  side: 'Side ad',
  bottom: 'Bottom ad',
};

/** The sections with a design for each page. */
function pageSections({ adLayout }: Pick<CalendarConfig, 'adLayout'>): CalendarSection[] {
  return adLayoutFor(adLayout).side ? ['dates', 'top', 'side', 'bottom'] : ['dates', 'top', 'bottom'];
}

/** All sections of a page; the header is the same on each. */
export function allSections(config: Pick<CalendarConfig, 'adLayout'>): CalendarSection[] {
  return adLayoutFor(config.adLayout).header ? ['header', ...pageSections(config)] : pageSections(config);
}

/** Under which the service keeps a design. */
export function slotKey(section: CalendarSection, page: number): string {
  if (section === 'header') return 'header';
  return section === 'dates' ? `dates:${page}` : `ad:${page}:${section}`;
}

export function calendarSlots(config: Pick<CalendarConfig, 'adLayout' | 'leaves'>): string[] {
  const ofPages = pagesOf(config).flatMap((page) => pageSections(config).map((section) => slotKey(section, page)));
  return adLayoutFor(config.adLayout).header ? ['header', ...ofPages] : ofPages;
}

export function findAsset(calendar: CalendarRecord | undefined, slot: string): CalendarAsset | undefined {
  return calendar?.assets.find((asset) => asset.slot === slot);
}

/** How designs are put into their sections. */
export type CalendarRenderOptions = {
  /** Cuts the white edges of a design. */
  trim: boolean;
  /** Between sections. */
  gapIn: number;
  border: boolean;
};

export const DEFAULT_RENDER_OPTIONS: CalendarRenderOptions = { trim: true, gapIn: 0.06, border: true };
