import type { BadgeTable } from '#app/foundation/ui/badge.tsx';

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
