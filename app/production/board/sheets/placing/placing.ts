import type { PrintSheet } from '#app/business/production/sheets.ts';

/** How often an item fits on a sheet, and what is printed then. Only areas count; nothing is laid out. */

/** An order item that may still go on a sheet. */
export type PlaceableItem = {
  /** The order item's. */
  id: string;
  productName: string;
  orderNo: string;
  customerName: string;
  /** "3.5x2" or "3.5*2" */
  openSizeInches: string;
  /** All pieces that are ordered. */
  quantity: number;
};

/** The pieces of each order item that any sheet prints, whatever has become of the sheet. */
export function piecesOnSheets(sheets: readonly PrintSheet[]): ReadonlyMap<string, number> {
  const pieces = new Map<string, number>();
  for (const { orderItem, quantityOnSheet } of sheets.flatMap(({ items }) => items)) {
    pieces.set(orderItem.id, (pieces.get(orderItem.id) ?? 0) + quantityOnSheet);
  }
  return pieces;
}

/** Of a sheet, what placing depends on. */
export type SheetRoom = Pick<PrintSheet, 'quantity' | 'areaSqInches' | 'usedAreaSqInches'>;

export type Fit = {
  /** Of one copy. */
  itemArea: number;
  /** The pieces that no sheet prints yet. */
  balance: number;
  /** The most copies that the sheet has room for and the balance needs. That many are suggested. */
  max: number;
  /** Why nothing can be placed; an empty text when something can. */
  problem: string;
};

export function fitOnSheet(
  sheet: SheetRoom,
  { openSizeInches, quantity }: Pick<PlaceableItem, 'openSizeInches' | 'quantity'>,
  placedBefore: number,
): Fit {
  const [width = 0, height = 0] = openSizeInches.replace('*', 'x').split('x').map(Number);
  const itemArea = width * height;
  const balance = quantity - placedBefore;
  // Computed with fractions, three copies of 6.6 in 19.8 could come to a little less than three.
  const capacity = itemArea > 0 ? Math.floor((sheet.areaSqInches - sheet.usedAreaSqInches) / itemArea + 1e-9) : 0;
  const max = capacity > 0 && balance > 0 ? Math.min(capacity, Math.ceil(balance / sheet.quantity)) : 0;
  return { itemArea, balance, max, problem: problemOf() };

  function problemOf(): string {
    if (!width || !height) return 'Invalid product size';
    if (capacity === 0) return 'Not enough space on sheet';
    if (balance <= 0) return ALREADY_ASSIGNED;
    return max === 0 ? 'Not enough space on sheet' : '';
  }
}

/** How many pieces count for the order; what the run prints beyond them is spare. */
export function piecesPrinted(multiple: number, run: number, balance: number): number {
  return Math.max(0, Math.min(multiple * run, balance));
}

/** Why so many copies can't be placed; an empty text when they can. */
export function multipleProblem(multiple: number, { balance, max, problem }: Fit): string {
  // Others may have placed the rest, or filled the sheet, since the question was opened.
  if (balance <= 0) return ALREADY_ASSIGNED;
  if (problem) return problem;
  if (!(multiple >= 1)) return 'Enter a valid multiple (minimum 1)';
  return multiple > max ? `Maximum allowed is ${max}x — would exceed order balance or sheet space` : '';
}

const ALREADY_ASSIGNED = 'This item is already fully assigned';

/** The sheets that an item can be offered: its paper, still open, and not more than is needed with a single copy. */
export function compatibleSheets(sheets: readonly PrintSheet[], gsm: string, balance: number): PrintSheet[] {
  const weight = Number.parseInt(gsm, 10) || 0;
  return sheets.filter(
    (sheet) =>
      ['INCOMPLETE', 'COMPLETE', 'SETTING'].includes(sheet.status) && sheet.gsm === weight && sheet.quantity <= balance,
  );
}

/** How full a sheet is, in whole percent. */
export function usedPercentage({ areaSqInches, usedAreaSqInches }: SheetRoom): number {
  return areaSqInches > 0 ? Math.round((usedAreaSqInches / areaSqInches) * 100) : 0;
}
