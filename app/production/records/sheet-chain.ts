import type { ItemProductionStage, SheetStatus } from '#app/business/production/vocabularies.ts';

/** The way of a print sheet, one step at a time. From a status that isn't here no step leads on. */
export const NEXT_SHEET_STATUS: ReadonlyMap<string, SheetStatus> = new Map([
  ['INCOMPLETE', 'COMPLETE'],
  ['COMPLETE', 'SETTING'],
  ['SETTING', 'PRINTING'],
  ['PRINTING', 'PROCESSING'],
]);

/** What a sheet's status makes of every item on it. */
export const SHEET_STAGE_FOR_ITEM: Record<SheetStatus, ItemProductionStage> = {
  INCOMPLETE: 'NOT_PRINTED',
  COMPLETE: 'NOT_PRINTED',
  SETTING: 'NOT_PRINTED',
  PRINTING: 'PRINTING',
  PROCESSING: 'PROCESSING',
  DONE: 'READY_FOR_DISPATCH',
};

/** Where a sheet of this status may stand next: where it is, and one step further. */
export function allowedSheetStatuses(status: string): string[] {
  const next = NEXT_SHEET_STATUS.get(status);
  return next ? [status, next] : [status];
}

/** Why a sheet can't take this step; an empty text when it can. */
export function stepProblem(from: string, to: string): string {
  if (allowedSheetStatuses(from).includes(to)) return '';
  return `Move sheet step by step. Next allowed status is ${NEXT_SHEET_STATUS.get(from) ?? from}.`;
}
