import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { writeCsv } from '#app/foundation/text/csv.ts';
import type { PriceListKind } from './price-list.ts';

export const SAMPLE_QUANTITIES = [
  700, 1000, 1500, 2000, 3000, 3500, 4000, 5000, 6000, 8000, 9500, 10000, 12000, 15000, 20000, 30000, 40000, 50000,
] as const;

const SAMPLE_PRODUCTS = 3;
const FILLED_COLUMNS = 4;

/** A price list to start from: the first products with amounts under the first quantities. */
export function sampleFile(products: CostTableProduct[], kind: PriceListKind): string {
  const lines = products
    .slice(0, SAMPLE_PRODUCTS)
    .map(({ sku, name }, row) => [
      sku,
      name,
      ...SAMPLE_QUANTITIES.map((quantity, column) =>
        column < FILLED_COLUMNS ? sampleAmount(quantity, row, kind) : null,
      ),
    ]);
  return writeCsv([['PRODUCT CODE', 'DESCRIPTION', ...SAMPLE_QUANTITIES], ...lines]);
}

/** Worked out in whole paise or tenths, which leave no rounding noise in the file. */
function sampleAmount(quantity: number, row: number, kind: PriceListKind): string | number {
  return kind === 'rate' ? (quantity * 11) / 10 : ((quantity * (70 + 5 * row)) / 100).toFixed(2);
}
