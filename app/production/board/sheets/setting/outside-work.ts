import type { PrintSheet } from '#app/business/production/sheets.ts';
import type { SheetWorkStage } from '#app/business/production/vocabularies.ts';
import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';

/** What a vendor does for a sheet, as it is typed. Only the vendor, the cost and the description are sent. */
export type OutsideWork = {
  vendorId: string;
  description: string;
  rate: string;
  quantity: string;
  /** The whole amount, for those who know no rate; the rate follows from it. */
  amount: string;
};

const EMPTY: OutsideWork = { vendorId: '', description: '', rate: '', quantity: '', amount: '' };

/** What the dialog begins with: one plate set, and as many prints as the sheet has. */
export function usualWork({ quantity, actualPrintedQuantity }: PrintSheet): Record<SheetWorkStage, OutsideWork> {
  return {
    PLATE_MAKING: { ...EMPTY, rate: '1000', quantity: '1' },
    PRINTING: { ...EMPTY, quantity: String(actualPrintedQuantity ?? quantity) },
  };
}

/** The work after something was typed. A rate takes the place of the amount; an amount makes the rate. */
export function changeWork(work: OutsideWork, change: Partial<OutsideWork>): OutsideWork {
  const changed = { ...work, ...change };
  if (change.rate !== undefined) return { ...changed, amount: '' };
  if (change.quantity === undefined && change.amount === undefined) return changed;
  const amount = readNumber(changed.amount) ?? 0;
  const quantity = readNumber(changed.quantity) ?? 0;
  return amount > 0 && quantity > 0 ? { ...changed, rate: String(amount / quantity) } : changed;
}

/** What the work costs, in whole paise; null until rate and quantity are there. */
export function costOf({ rate, quantity }: OutsideWork): number | null {
  const [perPiece, pieces] = [readNumber(rate), readNumber(quantity)];
  return perPiece === null || pieces === null ? null : Number((perPiece * pieces).toFixed(2));
}

/** Why the work can't be sent; an empty text when it can. First what is missing in any of it, then what is wrong. */
export function workProblem(works: readonly { name: string; work: OutsideWork }[]): string {
  const missing = works.find(({ work }) => !work.vendorId || costOf(work) === null);
  if (missing) return `${missing.name}: select vendor, rate and quantity`;
  const wrong = works.find(({ work }) => !((costOf(work) ?? 0) > 0));
  return wrong ? `${wrong.name}: enter a valid rate and quantity` : '';
}
