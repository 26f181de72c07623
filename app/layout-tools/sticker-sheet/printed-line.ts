import { POINTS_PER_INCH } from '#app/layout-tools/image-kit/lengths.ts';
import { gridBottom, type StickerGrid } from './fit-grid.ts';

/** The line under the stickers that tells who printed them, in points. */
export type PrintedLine = {
  text: string;
  font: PrintedByFont;
  color: string;
  size: number;
  /** Its middle. */
  x: number;
  y: number;
  /** A longer text is drawn smaller. */
  maxWidth: number;
};

const SANS = 'Helvetica, Arial, sans-serif';
const SERIF = "'Times New Roman', Times, serif";
const MONO = "'Courier New', Courier, monospace";

export const PRINTED_BY_FONTS = [
  { value: 'helvetica', label: 'Helvetica', pdf: ['helvetica', 'normal'], preview: ['normal', SANS] },
  { value: 'helvetica-bold', label: 'Helvetica Bold', pdf: ['helvetica', 'bold'], preview: ['bold', SANS] },
  { value: 'times', label: 'Times', pdf: ['times', 'normal'], preview: ['normal', SERIF] },
  { value: 'times-bold', label: 'Times Bold', pdf: ['times', 'bold'], preview: ['bold', SERIF] },
  { value: 'courier', label: 'Courier', pdf: ['courier', 'normal'], preview: ['normal', MONO] },
  { value: 'courier-bold', label: 'Courier Bold', pdf: ['courier', 'bold'], preview: ['bold', MONO] },
] as const;
export type PrintedByFont = (typeof PRINTED_BY_FONTS)[number]['value'];

export function fontOf(key: PrintedByFont) {
  return PRINTED_BY_FONTS.find(({ value }) => value === key) ?? PRINTED_BY_FONTS[0];
}

export const SMALLEST_SIZE = 4;
export const LARGEST_SIZE = 24;

/** The size that is asked for, from the text of its box. */
export function requestedSize(typed: string): number {
  return Math.min(LARGEST_SIZE, Math.max(SMALLEST_SIZE, Number.parseFloat(typed) || 7));
}

/** Where the line stands on a page: in the margin of a sheet that has one, else halfway between stickers and edge. */
export function placeLine(
  page: { width: number; height: number },
  grid: StickerGrid,
  marginIn: number | null,
  typedSize: string,
): Pick<PrintedLine, 'size' | 'x' | 'y' | 'maxWidth'> {
  const bottom = gridBottom(grid, page.height);
  const margin = POINTS_PER_INCH * (marginIn ?? 1);
  const room = marginIn === null ? page.height - bottom : margin;
  return {
    // It takes at most four fifths of its room.
    size: Math.min(requestedSize(typedSize), Math.floor(0.8 * room * 10) / 10),
    x: page.width / 2,
    y: page.height - room / 2,
    maxWidth: page.width - 2 * margin,
  };
}

/** The size at which a text of this width spans no more than it may. */
export function drawnSize({ size, maxWidth }: { size: number; maxWidth: number }, width: number): number {
  return width > maxWidth ? (size * Math.max(0, maxWidth)) / width : size;
}
