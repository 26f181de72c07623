import type { CostTableProduct, ProductCostSlab, QuantityRange, RateSlab } from '#app/catalog/cost-table/records.ts';
import { groupBy } from '#app/foundation/text/lists.ts';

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
  /** From the smallest up. */
  quantities: number[];
  /** Headings that hold a number but are no quantity, such as "500-999" or "GST 18%". Their columns are left out. */
  otherHeadings: string[];
};

type Column = { index: number; quantity: number };

/** Null for a file without a product code or without any quantity in its header. */
export function readPriceList(rows: string[][], products: CostTableProduct[], kind: PriceListKind): PriceList | null {
  const [header = [], ...lines] = rows;
  const codeIndex = findCodeColumn(header);
  const columns = findQuantityColumns(header);
  if (codeIndex === -1 || columns.length === 0) return null;

  const byCode = new Map(products.map((product) => [product.sku.trim().toUpperCase(), product]));
  const codeOf = (line: string[]) => (line[codeIndex] ?? '').toUpperCase();
  const linesOf = groupBy(lines, codeOf);
  const list: PriceList = {
    lines: [],
    skipped: [],
    quantities: [...new Set(columns.map(({ quantity }) => quantity))],
    otherHeadings: header.filter((heading) => /\d/.test(heading) && readQuantity(heading) === null),
  };
  for (const line of lines) {
    const code = line[codeIndex];
    if (!code) continue;
    const product = byCode.get(codeOf(line));
    const isRepeated = (linesOf.get(codeOf(line)) ?? []).length > 1;
    const problem = isRepeated ? 'stands in the list more than once' : findLineProblem(line, header, columns);
    const slabs = readSlabs(line, columns, kind);
    if (!product) list.skipped.push(`${code}: product SKU not found`);
    else if (problem) list.skipped.push(`${code}: ${problem}`);
    else if (slabs.length === 0) list.skipped.push(`${code}: no valid ${kind} values`);
    else list.lines.push({ productId: product.id, code, slabs });
  }
  return list;
}

/** A whole number, with or without commas that group it: 1000, 5,000 or 1,00,000. */
const WHOLE = String.raw`(\d+|[1-9]\d{0,2}(?:,\d{2,3})*,\d{3})`;
const AMOUNT = new RegExp(String.raw`^(?:${WHOLE}(?:\.\d*)?|\.\d+)(?:e[+-]?\d+)?$`, 'i');
/** Spreadsheets write 5000 as "5000.00", too. "5.000" is 5000 in some countries, and 5 in others. */
const QUANTITY = new RegExp(
  String.raw`^(?:(?:qty|pcs|nos)[.:]?\s*)?${WHOLE}(?:\.00?)?\s*(?:(?:qty|pcs|nos)\.?)?$`,
  'i',
);

/** The amount of a cell such as "₹1,250/-" or "Rs. 700": 0 for nothing, a 0 or a dash, and null for what is no amount. */
function readAmountCell(text: string): number | null {
  const plain = text.replace(/^(?:₹|rs\b\.?)\s*/i, '').replace(/\s*\/-$/, '');
  if (/^[-–—]?$/.test(plain)) return 0;
  const amount = AMOUNT.test(plain) ? Number(plain.replaceAll(',', '')) : Number.NaN;
  return Number.isFinite(amount) ? amount : null;
}

function readQuantity(heading: string): number | null {
  const [, digits = ''] = QUANTITY.exec(heading) ?? [];
  return Number(digits.replaceAll(',', '')) || null;
}

function findCodeColumn(header: string[]): number {
  const names = header.map((cell) => cell.toLowerCase());
  const index = names.findIndex((name) => name.replace(/[_-]/g, ' ') === 'product code');
  return index === -1 ? names.indexOf('sku') : index;
}

/** Every column whose heading is a quantity, from the smallest up. */
function findQuantityColumns(header: string[]): Column[] {
  return header
    .flatMap((heading, index) => {
      const quantity = readQuantity(heading);
      return quantity === null ? [] : [{ index, quantity }];
    })
    .sort((a, b) => a.quantity - b.quantity);
}

/** Why nothing of a line may be sent: what can't be read would leave a gap, over which the slab below reaches. */
function findLineProblem(line: string[], header: string[], columns: Column[]): string | null {
  // "₹1,200" without quotes is cut in two. That makes a cell too many only where the line was full.
  const isCut = columns.some(
    ({ index }) =>
      /^₹\s*\d{1,3}$/.test(line[index] ?? '') &&
      /^\d{2,3}\b/.test(line[index + 1] ?? '') &&
      columns.some((next) => next.index === index + 1),
  );
  if (isCut || line.length > header.length) return 'cells and headings don\'t fit. Amounts such as "1,200" need quotes';
  const wrong = columns.find(({ index }) => readAmountCell(line[index] ?? '') === null);
  return wrong ? `"${line[wrong.index]}" for ${wrong.quantity} is no amount` : null;
}

/** Each slab reaches up to the next column that has an amount. Of columns for the same quantity the first counts. */
function readSlabs(line: string[], columns: Column[], kind: PriceListKind): BulkSlab[] {
  const amounts = new Map<number, number>();
  for (const { index, quantity } of columns) {
    const amount = readAmountCell(line[index] ?? '');
    if (amount && !amounts.has(quantity)) amounts.set(quantity, amount);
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
