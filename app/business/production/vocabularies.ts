import type { BadgeTable, BadgeTone } from '#app/foundation/ui/badge.tsx';

/** The fixed words of the production floor, as the service sends them. */

/** How an item is made. None yet means that it waits on the board. */
export const PRODUCTION_CATEGORIES = {
  INHOUSE: { label: 'Inhouse', tone: 'violet' },
  /** Job work at an outside vendor. */
  CLUBBING: { label: 'Clubbing', tone: 'orange' },
  /** Ganged with other items on a press sheet. */
  SHEET_PRODUCTION: { label: 'Sheet', tone: 'cyan' },
} as const satisfies BadgeTable;

export type ProductionCategory = keyof typeof PRODUCTION_CATEGORIES;

/** How far an item has come, in this order. */
export const ITEM_PRODUCTION_STAGES = {
  NOT_PRINTED: { label: 'Not Printed', tone: 'grey' },
  PRINTING: { label: 'Printing', tone: 'blue' },
  PROCESSING: { label: 'Processing', tone: 'yellow' },
  READY_FOR_DISPATCH: { label: 'Ready', tone: 'green' },
} as const satisfies BadgeTable;

export type ItemProductionStage = keyof typeof ITEM_PRODUCTION_STAGES;

/** Where a print sheet stands, in this order. The board moves it along; only the service sets DONE. */
export const SHEET_STATUSES = {
  INCOMPLETE: { label: 'INCOMPLETE', tone: 'grey' },
  COMPLETE: { label: 'COMPLETE', tone: 'green' },
  SETTING: { label: 'SETTING', tone: 'yellow' },
  PRINTING: { label: 'PRINTING', tone: 'blue' },
  PROCESSING: { label: 'PROCESSING', tone: 'orange' },
  DONE: { label: 'DONE', tone: 'emerald' },
} as const satisfies BadgeTable;

export type SheetStatus = keyof typeof SHEET_STATUSES;

/** The outside work on a whole sheet, in this order. The house shows the code in words: see `codeText`. */
export const SHEET_WORK_STAGES = ['PLATE_MAKING', 'PRINTING'] as const;

export type SheetWorkStage = (typeof SHEET_WORK_STAGES)[number];

/** The paper of print sheets and of the stock, in this order. The board shows the code in words: see `codeText`. */
export const PAPER_QUALITIES = {
  MAPLITHO: { label: 'Maplitho', tone: 'blue' },
  STICKER: { label: 'Sticker', tone: 'yellow' },
  BOND: { label: 'Bond', tone: 'grey' },
  ART_CARD: { label: 'Art Card', tone: 'purple' },
  DUPLEX_CARD_WB: { label: 'Duplex WB', tone: 'orange' },
  DUPLEX_CARD_GB: { label: 'Duplex GB', tone: 'red' },
} as const satisfies BadgeTable;

export type PaperQuality = keyof typeof PAPER_QUALITIES;

/** How a sheet is printed. One that doesn't say is printed on one side. */
export function sheetSidesLabel(printing: string | null | undefined): { label: string; tone: BadgeTone } {
  return printing === 'DOUBLE_SIDE' ? { label: 'Double Side', tone: 'purple' } : { label: 'Single Side', tone: 'blue' };
}
