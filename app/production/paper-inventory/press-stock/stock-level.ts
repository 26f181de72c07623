import type { PressStockRow } from '#app/production/paper-inventory/records.ts';

/** Less than a ream. */
const LOW_BELOW = 500;

export function stockLevel(balanceSheets: number): 'out' | 'low' | 'available' {
  if (balanceSheets <= 0) return 'out';
  return balanceSheets < LOW_BELOW ? 'low' : 'available';
}

/** The papers that have anything to tell. */
export function livePapers(rows: readonly PressStockRow[]): PressStockRow[] {
  return rows.filter(
    ({ boughtSheets, usedSheets, balanceSheets }) => boughtSheets !== 0 || usedSheets !== 0 || balanceSheets !== 0,
  );
}
