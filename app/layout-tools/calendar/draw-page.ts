/*
 * Paints a calendar page on a 2D canvas: a white ground, then the sections that the layout gives,
 * in the order of SECTIONS. Lengths come from layoutCalendarPage in inches and become pixels by
 * one scale. A section with an image is inset by the gap and drawn from its trimmed or whole
 * image; one without gets a coloured box that tells its size.
 */
import { shortNumber } from '#app/layout-tools/image-kit/lengths.ts';
import { insetByGap, layoutCalendarPage, type Rect } from './page-layout.ts';
import type { CalendarConfig, CalendarRenderOptions, CalendarSection } from './records.ts';
import { drawSectionImage, findTrimRect, wholeImage } from './trim.ts';

const SECTIONS = ['header', 'top', 'dates', 'side', 'bottom'] as const;

const PLACEHOLDERS: Record<CalendarSection, { colour: string; text: string }> = {
  header: { colour: '#3d5fad', text: '#ffffff' },
  top: { colour: '#5aae3c', text: '#ffffff' },
  dates: { colour: '#ffffff', text: '#374151' },
  side: { colour: '#cde3b0', text: '#374151' },
  bottom: { colour: '#5aae3c', text: '#ffffff' },
};

export type PageImages = Partial<Record<CalendarSection, ImageBitmap>>;

/** Draws a page with the designs that are there, and the sizes of those that aren't. */
export function drawCalendarPage(
  context: CanvasRenderingContext2D,
  config: CalendarConfig,
  images: PageImages,
  { trim, gapIn, border }: CalendarRenderOptions,
): void {
  const { canvas } = context;
  // The canvas needs the page's proportions, as heights use this factor too: 240 px for a page 12
  // inches wide gives 20 px to the inch both ways.
  const scale = canvas.width / config.pageWidthIn;
  const layout = layoutCalendarPage(config);
  context.fillStyle = '#ffffff';
  context.fillRect(0, 0, canvas.width, canvas.height);
  context.imageSmoothingQuality = 'high';
  for (const section of SECTIONS) {
    const rect = layout[section];
    if (!rect || rect.w <= 0 || rect.h <= 0) continue;
    const image = images[section];
    if (!image) {
      // The box fills the whole section, without the gap, so it matches the size in its label.
      drawPlaceholder(context, section, rect, scale);
      continue;
    }
    const placed = insetByGap(rect, gapIn, layout.content);
    if (!placed) continue;
    const sides = [placed.x * scale, placed.y * scale, placed.w * scale, placed.h * scale] as const;
    drawSectionImage(context, image, trim ? findTrimRect(image) : wholeImage(image), sides);
    if (!border) continue;
    const [x, y, width, height] = sides;
    context.strokeStyle = 'rgb(185 185 185)';
    context.lineWidth = 1;
    // A stroke straddles its path, so half a pixel inwards keeps the 1 px line within the image's
    // sides.
    context.strokeRect(x + 0.5, y + 0.5, Math.max(0, width - 1), Math.max(0, height - 1));
  }
}

function drawPlaceholder(context: CanvasRenderingContext2D, section: CalendarSection, rect: Rect, scale: number): void {
  const [x, y, width, height] = [rect.x * scale, rect.y * scale, rect.w * scale, rect.h * scale];
  const { colour, text } = PLACEHOLDERS[section];
  const size = `${shortNumber(rect.w)} x ${shortNumber(rect.h)}`;
  const label = section === 'dates' ? `DATES ${size}` : `${size} IN`;
  context.fillStyle = colour;
  context.fillRect(x + 1, y + 1, Math.max(0, width - 2), Math.max(0, height - 2));
  context.strokeStyle = '#9ca3af';
  context.lineWidth = 1;
  context.strokeRect(x + 0.5, y + 0.5, Math.max(0, width - 1), Math.max(0, height - 1));
  context.fillStyle = text;
  // The tightest of three limits wins, but never below 8 px. In a box 62 px wide and 100 px high,
  // a label of 10 characters gets min(22, 10, 22) = 10 px.
  context.font = `bold ${Math.max(8, Math.min(0.22 * height, width / (0.62 * label.length), 22))}px sans-serif`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(label, x + width / 2, y + height / 2);
}
