import { countFitting } from '#app/foundation/text/fitting.ts';
import type { CertificateSheetSettings } from './records.ts';

/** Of a sheet full of tiny pieces only the first places are drawn. */
const MOST_SLOTS = 500;

/** All lengths in inches. */
export type CertificateSheetFit = {
  cols: number;
  rows: number;
  perSheet: number;
  /** The certificates lie turned by a quarter. */
  rotated: boolean;
  /** What each takes on the sheet. */
  placedWidthIn: number;
  placedHeightIn: number;
  /** The top left corners, row by row; no more than can be told apart. */
  slots: { x: number; y: number }[];
};

/** How the certificates lie on a press sheet: from its top left margin on, and turned only where more fit so. */
export function fitCertificatesOnSheet(
  settings: CertificateSheetSettings,
  certWidthIn: number,
  certHeightIn: number,
): CertificateSheetFit {
  const { sheetWidthIn, sheetHeightIn, marginIn, gapIn, allowRotation } = settings;
  const roomAcross = sheetWidthIn - 2 * marginIn;
  const roomDown = sheetHeightIn - 2 * marginIn;
  const lay = (width: number, height: number) => {
    const isPossible = [roomAcross, roomDown, width, height].every((length) => length > 0);
    const cols = isPossible ? countFitting(roomAcross, width, gapIn) : 0;
    const rows = isPossible ? countFitting(roomDown, height, gapIn) : 0;
    return { cols, rows, perSheet: cols * rows, placedWidthIn: width, placedHeightIn: height };
  };

  const upright = lay(certWidthIn, certHeightIn);
  const turned = lay(certHeightIn, certWidthIn);
  const rotated = allowRotation && turned.perSheet > upright.perSheet;
  const grid = rotated ? turned : upright;
  const slots = Array.from({ length: Math.min(grid.perSheet, MOST_SLOTS) }, (_, index) => ({
    x: marginIn + (index % grid.cols) * (grid.placedWidthIn + gapIn),
    y: marginIn + Math.floor(index / grid.cols) * (grid.placedHeightIn + gapIn),
  }));
  return { ...grid, rotated, slots };
}
