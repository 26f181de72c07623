import { readNumber } from '#app/foundation/ui/boxes/number-input.tsx';
import { type PaperUnit, SHEETS_PER_REAM } from '#app/production/paper-inventory/records.ts';
import type { PurchaseLine } from './purchase-entry.ts';

/** How many sheets a quantity of reams or packets is. */
export function sheetsForQuantity(unit: PaperUnit, quantity: number, sheetsPerUnit: number): number {
  return Math.round(quantity * (unit === 'REAM' ? SHEETS_PER_REAM : sheetsPerUnit));
}

/** Of a line that is being typed; 0 while its quantity is missing. */
export function sheetsOfLine({ unit, unitQuantity, sheetsPerUnit }: PurchaseLine): number {
  return sheetsForQuantity(unit, readNumber(unitQuantity) ?? 0, readNumber(sheetsPerUnit) || SHEETS_PER_REAM);
}

export function amountOfLine({ unitQuantity, ratePerUnit }: PurchaseLine): number {
  return (readNumber(unitQuantity) ?? 0) * (readNumber(ratePerUnit) ?? 0);
}

/** What stands under the lines, and what the supplier is owed in all. */
export function totalBill(lines: readonly PurchaseLine[], transportCharges: string) {
  const paper = lines.reduce((sum, line) => sum + amountOfLine(line), 0);
  const transport = readNumber(transportCharges) ?? 0;
  return {
    sheets: lines.reduce((sum, line) => sum + sheetsOfLine(line), 0),
    paper,
    transport,
    bill: paper + transport,
  };
}
