import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import { adLayoutFor, type CalendarConfig, type CalendarSection } from './records.ts';

/** In inches, from the page's top left corner. */
export type Rect = { x: number; y: number; w: number; h: number };

type CalendarPageLayout = Partial<Record<CalendarSection, Rect>> & {
  /** The page within its margins. */
  content: Rect;
  dates: Rect;
};

/** Cuts a page into its sections, which touch. */
export function layoutCalendarPage(config: CalendarConfig): CalendarPageLayout {
  const { margins, topHeightIn, bottomHeightIn } = config;
  const { header: hasHeader, side: hasSide } = adLayoutFor(config.adLayout);
  const content = {
    x: margins.left,
    y: margins.top,
    w: config.pageWidthIn - margins.left - margins.right,
    h: config.pageHeightIn - margins.top - margins.bottom,
  };
  const headerH = hasHeader ? config.headerHeightIn : 0;
  const sideW = hasSide ? config.sideWidthIn : 0;
  const datesW = content.w - sideW;
  const datesH = content.h - headerH - topHeightIn - bottomHeightIn;
  const topY = content.y + headerH;
  const datesY = topY + topHeightIn;
  return {
    content,
    ...(hasHeader && { header: { ...content, h: headerH } }),
    top: { ...content, y: topY, h: topHeightIn },
    dates: { x: content.x, y: datesY, w: datesW, h: datesH },
    ...(hasSide && { side: { x: content.x + datesW, y: datesY, w: sideW, h: datesH } }),
    bottom: { ...content, y: datesY + datesH, h: bottomHeightIn },
  };
}

/** What is wrong with a calendar, or an empty text. A value that is no number is wrong everywhere. */
export function validateCalendarConfig(config: CalendarConfig): string {
  const { header, side } = adLayoutFor(config.adLayout);
  if (!config.sizeName) return 'Choose a size';
  if (!(config.pageWidthIn > 0 && config.pageHeightIn > 0)) return 'Size must be more than 0 inches';
  if (!Object.values(config.margins).every((margin) => margin >= 0)) return 'Margins must be 0 or more inches';
  if (header && !(config.headerHeightIn > 0)) return 'Header height must be more than 0 inches';
  if (!(config.topHeightIn > 0)) return 'Top ad height must be more than 0 inches';
  if (!(config.bottomHeightIn > 0)) return 'Bottom ad height must be more than 0 inches';
  if (side && !(config.sideWidthIn > 0)) return 'Side ad width must be more than 0 inches';
  const { content, dates } = layoutCalendarPage(config);
  if (content.w <= 0) return 'Left + right margins are wider than the page';
  if (dates.w <= 0) return 'No room left for the dates area — reduce the side ad width or margins';
  if (dates.h <= 0) return 'No room left for the dates area — reduce the header / ad heights or margins';
  return '';
}

/**
 * Where the design of a section is drawn. Neighbours share the space between them; at the margin there is none. Null
 * when nothing of the section is left.
 */
export function insetByGap(rect: Rect, gapIn: number, content: Rect): Rect | null {
  const half = gapIn / 2;
  const isEdge = (one: number, other: number) => Math.abs(one - other) < 1e-6;
  const left = isEdge(rect.x, content.x) ? 0 : half;
  const top = isEdge(rect.y, content.y) ? 0 : half;
  const right = isEdge(rect.x + rect.w, content.x + content.w) ? 0 : half;
  const bottom = isEdge(rect.y + rect.h, content.y + content.h) ? 0 : half;
  const inner = { x: rect.x + left, y: rect.y + top, w: rect.w - left - right, h: rect.h - top - bottom };
  return inner.w > 0 && inner.h > 0 ? inner : null;
}

export function formatSize({ w, h }: Pick<Rect, 'w' | 'h'>): string {
  return `${shortNumber(w)} × ${shortNumber(h)} in`;
}
