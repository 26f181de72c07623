/*
 * Supplies press sheets in several stages, and the order lines that stand on them.
 * LINES_FOR_SHEETS is merged into the orders first; sampleSheets then needs those finished orders,
 * because it looks the items up by id. Each plan is played through in steps: make the sheet, place
 * the items, assign vendors, move it from status to status. The shared functions for print sheets
 * do this work, and the orders passed in are changed along the way, so call it once for a set of
 * orders.
 */
import { type PaperQuality, SHEET_STATUSES, type SheetStatus } from '#app/business/production/vocabularies.ts';
import { instant } from '#sandbox/sample-times.ts';
import { areaOf, assignSheetWork, moveSheet, newSheet, placeOnSheet } from './print-sheets.ts';
import type { StoredItem, StoredOrder, StoredSheet } from './records.ts';
import type { Line } from './samples-of-orders.ts';

/**
 * Without this, progressOf would give the added lines a stage by their place in the order, such as
 * PRINTING or READY_FOR_DISPATCH, before any sheet had taken them up.
 */
const forSheet = { productionCategory: 'SHEET_PRODUCTION', itemProductionStage: 'NOT_PRINTED' } as const;

/** What is added to orders in production: items that share press sheets, or wait for one. */
export const LINES_FOR_SHEETS: Partial<Record<string, Line[]>> = {
  'QV-2130': [
    { id: 'sheet-item-1', product: 4, quantity: 2000, unitPrice: 1.5, ...forSheet },
    { id: 'sheet-item-2', product: 2, quantity: 3000, unitPrice: 0.95, ...forSheet },
  ],
  'QV-2128': [
    {
      id: 'sheet-item-3',
      product: 4,
      quantity: 1500,
      unitPrice: 1.6,
      designFiles: [{ filename: 'clinic-card.pdf', originalName: 'clinic card.pdf', size: 204_800 }],
      ...forSheet,
    },
    { id: 'sheet-item-4', product: 6, quantity: 1000, unitPrice: 2.8, ...forSheet },
    { id: 'sheet-item-5', product: 2, quantity: 2000, unitPrice: 0.98, ...forSheet },
  ],
  'QV-2126': [
    { id: 'sheet-item-6', product: 4, quantity: 1000, unitPrice: 1.6, ...forSheet },
    { id: 'sheet-item-7', product: 1, quantity: 2000, unitPrice: 1.1, ...forSheet },
    { id: 'sheet-item-8', product: 2, quantity: 1000, unitPrice: 0.98, ...forSheet },
  ],
  'QV-2124': [
    { id: 'sheet-item-9', product: 4, quantity: 5000, unitPrice: 1.4, ...forSheet },
    // Less than the run of any sheet of its paper.
    { id: 'sheet-item-10', product: 1, quantity: 300, unitPrice: 1.4, ...forSheet },
    { id: 'sheet-item-11', product: 6, quantity: 1000, unitPrice: 2.8, productName: 'Pay Envelope', ...forSheet },
  ],
};

/** A letterhead of QV-2070, of which the rest has already left. */
const LETTERHEAD = 'order-10-item-3';

type SheetPlan = {
  /**
   * The sheet is walked through the statuses up to this one.
   */
  status: SheetStatus;
  /** Since when it has this status. */
  daysAgo: number;
  gsm: number;
  quality: PaperQuality;
  /** "12x18, 500 times" */
  run: [sizeInches: string, quantity: number];
  /** How often each item stands on it. */
  items: Record<string, number>;
  /**
   * Laid over the new sheet before anything is placed on it, so it can replace the sheet number or
   * the printing.
   */
  details?: Partial<StoredSheet>;
};

/** One in each status, and some more. The oldest first. */
const PLANS: SheetPlan[] = [
  {
    ...{ status: 'DONE', daysAgo: 9, gsm: 130, quality: 'STICKER', run: ['12x18', 50] },
    items: { 'sheet-item-8': 20 },
  },
  {
    ...{ status: 'PROCESSING', daysAgo: 7, gsm: 100, quality: 'BOND', run: ['18x23', 250] },
    items: { 'sheet-item-11': 4 },
    // As the numbers were typed in former years.
    details: { sheetNo: 'Sheet No: 37' },
  },
  {
    ...{ status: 'PROCESSING', daysAgo: 4, gsm: 100, quality: 'BOND', run: ['18x23', 500] },
    items: { [LETTERHEAD]: 4 },
  },
  {
    ...{ status: 'PRINTING', daysAgo: 2, gsm: 300, quality: 'ART_CARD', run: ['12x18', 200] },
    items: { 'sheet-item-9': 25 },
    details: { printing: 'DOUBLE_SIDE' },
  },
  {
    ...{ status: 'SETTING', daysAgo: 1, gsm: 90, quality: 'STICKER', run: ['6x9', 400] },
    items: { 'sheet-item-7': 5 },
  },
  {
    ...{ status: 'COMPLETE', daysAgo: 1, gsm: 300, quality: 'ART_CARD', run: ['12x18', 50] },
    items: { 'sheet-item-6': 20 },
    details: { actualPrintedQuantity: 54 },
  },
  {
    ...{ status: 'COMPLETE', daysAgo: 1, gsm: 100, quality: 'BOND', run: ['9x12', 1000] },
    items: { 'sheet-item-4': 1 },
    details: { createdBySource: 'AUTO' },
  },
  {
    ...{ status: 'INCOMPLETE', daysAgo: 0, gsm: 130, quality: 'STICKER', run: ['12x18', 100] },
    items: { 'sheet-item-5': 20 },
    details: { createdBySource: 'AUTO' },
  },
  {
    ...{ status: 'INCOMPLETE', daysAgo: 0, gsm: 300, quality: 'ART_CARD', run: ['12x18', 50] },
    items: { 'sheet-item-1': 20 },
  },
];

/** The sheets that the sample orders share, the newest first. Items and journeys are what the sheets made of them. */
export function sampleSheets(orders: readonly StoredOrder[]): StoredSheet[] {
  // Plans are worked off oldest first, so the oldest sheet gets number 1.
  const sheets = PLANS.map((plan, index) => makeSheet(plan, index + 1));
  // Sheet by sheet, the deeds are not in order of time within a journey, and may be older than
  // entries the order came with. Hence the sorting once all sheets are done.
  for (const order of orders) order.log.sort((a, b) => a.changedAt.localeCompare(b.changedAt));
  return sheets.reverse();

  function makeSheet({ status, daysAgo, gsm, quality, run, items, details }: SheetPlan, number: number): StoredSheet {
    const [sizeInches, quantity] = run;
    // All deeds of a sheet fall on one day, told apart by the hour: made at 9, filled at 10, moved
    // from 11 on.
    const deed = (hour: number) => ({ fullName: 'Gurpreet Singh', at: instant(daysAgo, hour) });
    const paper = { gsm, quality, quantity, sizeInches, printing: 'SINGLE_SIDE', actualPrintedQuantity: null } as const;
    const sheet = {
      ...newSheet(number, paper, instant(daysAgo, 9)),
      id: `sheet-${number}`,
      ...details,
    };
    for (const [itemId, multiple] of Object.entries(items)) {
      const found = findItem(itemId);
      const { quantity: ordered, size } = found.item;
      // The places on the sheet times the run, but never more than was ordered. For sheet-item-1,
      // 20 places on 50 sheets give 1000 of the 2000 ordered; for sheet-item-7, 5 on 400 give
      // exactly its 2000.
      const quantityOnSheet = Math.min(multiple * quantity, ordered);
      placeOnSheet(sheet, found, { multiple, quantityOnSheet, areaSqInches: areaOf(size) * multiple }, deed(10));
    }
    const statuses = Object.keys(SHEET_STATUSES) as SheetStatus[];
    // Relies on the keys of SHEET_STATUSES standing in working order. The first is skipped, since
    // a new sheet starts there, so a plan in that status makes no move.
    for (const [step, next] of statuses.slice(1, statuses.indexOf(status) + 1).entries()) {
      // Vendors get their work just before the sheet enters SETTING. A sheet that does not come
      // that far has no vendors and no cost from them.
      if (next === 'SETTING') giveToVendors(sheet, daysAgo, deed(11));
      moveSheet(orders, sheet, next, deed(11 + step));
    }
    return sheet;
  }

  // Assigns both works first, since the payments below are entered on what that leaves in
  // stageVendors. Printing costs 9 for each sheet, so a run of 200 comes to 1800.
  function giveToVendors(sheet: StoredSheet, daysAgo: number, deed: { fullName: string; at: string }): void {
    const plates = { stage: 'PLATE_MAKING', vendorId: 'vendor-3', vendorName: 'Shree Plates', cost: 1000 };
    const printing = { stage: 'PRINTING', vendorId: 'vendor-1', vendorName: 'Om Offset', cost: sheet.quantity * 9 };
    assignSheetWork(orders, sheet, { ...plates, description: '' }, deed);
    assignSheetWork(orders, sheet, { ...printing, description: 'Matt finish' }, deed);
    for (const work of sheet.stageVendors) {
      // Plates are paid sooner than printing.
      const paidDaysAgo = daysAgo - (work.stage === 'PRINTING' ? 6 : 3);
      // A payment that would fall today or later is left open. At 9 days, plates were paid 6 days
      // ago and printing 3; at 4 days, only the plates are paid, 1 day ago.
      if (paidDaysAgo > 0) work.paidAt = instant(paidDaysAgo, 16);
    }
  }

  // An id that no order has stops the samples, which shows at once when a plan or a line has been
  // renamed or moved.
  function findItem(id: string): { order: StoredOrder; item: StoredItem } {
    for (const order of orders) {
      const item = order.items.find((candidate) => candidate.id === id);
      if (item) return { order, item };
    }
    throw new Error(`There is no sample item ${id}`);
  }
}
