import type { CostTableProduct, ProductCostSlab, QuantityRange, RateSlab } from '#app/catalog/cost-table/records.ts';

/**
 * A price list: one line a product, one column a quantity, each cell the amount for that many units together.
 * It turns into cost slabs, which hold the price of one unit, or into sale-rate slabs, which hold the amount.
 */
export type PriceListKind = 'cost' | 'rate';

export type BulkSlab = Pick<ProductCostSlab, keyof QuantityRange | 'unitPrice' | 'setupCost'> | RateSlab;

/** What is sent for one line. */
export type ProductSlabs = { productId: string; code: string; slabs: BulkSlab[] };

export type PriceList = {
  lines: ProductSlabs[];
  /** Why lines were left out, in the file's order. */
  skipped: string[];
};

type Column = { index: number; quantity: number };

/** Null for a file without a product code or without any quantity in its header. */
export function readPriceList(rows: string[][], products: CostTableProduct[], kind: PriceListKind): PriceList | null {
  const [header = [], ...lines] = rows;
  const codeIndex = findCodeColumn(header);
  const columns = findQuantityColumns(header);
  if (codeIndex === -1 || columns.length === 0) return null;

  const byCode = new Map(products.map((product) => [product.sku.trim().toUpperCase(), product]));
  const list: PriceList = { lines: [], skipped: [] };
  for (const line of lines) {
    const code = line[codeIndex] ?? '';
    if (!code) continue;
    const product = byCode.get(code.toUpperCase());
    const slabs = readSlabs(line, columns, kind);
    if (!product) list.skipped.push(`${code}: product SKU not found`);
    else if (slabs.length === 0) list.skipped.push(`${code}: no valid ${kind} values`);
    else list.lines.push({ productId: product.id, code, slabs });
  }
  return list;
}

/** The amount of a cell such as "₹1,250/-"; null where there is none, or none above 0. */
export function parseAmountCell(text: string): number | null {
  const plain = text.replace(/[₹,\s]/g, '').replace(/\/-$/, '');
  const amount = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i.test(plain) ? Number(plain) : 0;
  return Number.isFinite(amount) && amount > 0 ? amount : null;
}

function findCodeColumn(header: string[]): number {
  const names = header.map((cell) => cell.toLowerCase());
  const index = names.findIndex((name) => name.replace(/[_-]/g, ' ') === 'product code');
  return index === -1 ? names.indexOf('sku') : index;
}

/** Every column whose heading holds a number, from the smallest quantity up. */
function findQuantityColumns(header: string[]): Column[] {
  return header
    .map((cell, index) => ({ index, quantity: Math.round(Number.parseFloat(cell.replace(/[^\d.]/g, ''))) }))
    .filter(({ quantity }) => Number.isFinite(quantity) && quantity > 0)
    .sort((a, b) => a.quantity - b.quantity);
}

/** Each slab reaches up to the next column that has an amount. Of columns for the same quantity the first counts. */
function readSlabs(line: string[], columns: Column[], kind: PriceListKind): BulkSlab[] {
  const amounts = new Map<number, number>();
  for (const { index, quantity } of columns) {
    const amount = parseAmountCell(line[index] ?? '');
    if (amount !== null && !amounts.has(quantity)) amounts.set(quantity, amount);
  }
  const quantities = [...amounts.keys()];
  return [...amounts].map(([minQuantity, amount], place) => {
    const next = quantities[place + 1];
    const range = { minQuantity, maxQuantity: next === undefined ? null : next - 1 };
    return kind === 'rate'
      ? { ...range, rateAmount: amount }
      : { ...range, unitPrice: Math.round((amount / minQuantity) * 10_000) / 10_000, setupCost: null };
  });
}
