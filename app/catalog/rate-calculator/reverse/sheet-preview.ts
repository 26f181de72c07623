import { CALC_PRODUCTS, cutsPerSheet, PARENT_SHEET_SIZES } from '#app/catalog/rate-calculator/calc-products.ts';
import { parentSheetOf, type QuoteForm } from './quote-form.ts';

const SQUARE_METRES_PER_SQUARE_INCH = 0.00064516;

/** How many press sheets a printed job takes, and what its paper weighs. */
export function sheetPreview(form: QuoteForm) {
  const parent = parentSheetOf(form);
  const cuts = cutsPerSheet(parent, form.finalSize);
  const pieces = form.quantity * (CALC_PRODUCTS[form.product]?.hasSheetsPerUnit ? form.pagesPerUnit : 1);
  const sheets = Math.ceil(pieces / cuts);
  return { parent, cuts, pieces, sheets, weightKg: paperWeight(sheets, parent, form.paper) };
}

/** Null when the paper's key doesn't tell its GSM, or when there is nothing to weigh. */
function paperWeight(sheets: number, parent: string, paper: string): number | null {
  const gsm = Number(/\d+(\.\d+)?$/.exec(paper)?.[0] ?? 0);
  const { width, height } = PARENT_SHEET_SIZES[parent] ?? { width: 0, height: 0 };
  return (sheets * width * height * SQUARE_METRES_PER_SQUARE_INCH * gsm) / 1000 || null;
}
