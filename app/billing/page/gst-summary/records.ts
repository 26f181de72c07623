/*
 * Gives the GST summary its shape and turns the answer of the service into it field by field, so
 * that the drawing code gets a number for each amount. Only the invoice count decides whether an
 * answer is a summary at all; the other amounts fall back to 0.
 */
import { readAmount, readRecords, readText } from '#app/foundation/service/read-fields.ts';

/** What was invoiced in a period, and the GST on it. */
export type GstSummary = {
  invoiceCount: number;
  taxableAmount: number;
  cgstAmount: number;
  sgstAmount: number;
  igstAmount: number;
  hsnWise: HsnTaxRow[];
};

/** The same for one HSN or SAC code. */
export type HsnTaxRow = {
  hsnSac: string;
  taxable: number;
  cgst: number;
  sgst: number;
  igst: number;
  totalTax: number;
};

export function readGstSummary(summary: Partial<GstSummary> | null): GstSummary {
  const invoiceCount = readAmount(summary?.invoiceCount);
  // The count is read with `?.` above, so that a null answer gets as far as this error. A count of
  // 0 is a valid summary and passes.
  if (!summary || invoiceCount === null) throw new TypeError('The answer is no GST summary.');
  return {
    invoiceCount,
    taxableAmount: readAmount(summary.taxableAmount) ?? 0,
    cgstAmount: readAmount(summary.cgstAmount) ?? 0,
    sgstAmount: readAmount(summary.sgstAmount) ?? 0,
    igstAmount: readAmount(summary.igstAmount) ?? 0,
    hsnWise: readRecords(summary.hsnWise).map(readHsnTaxRow),
  };
}

/**
 * totalTax is read like the rest and not worked out: where it can't be read it becomes 0, even if
 * cgst and sgst are 9 each.
 */
function readHsnTaxRow(row: Partial<HsnTaxRow>): HsnTaxRow {
  return {
    hsnSac: readText(row.hsnSac),
    taxable: readAmount(row.taxable) ?? 0,
    cgst: readAmount(row.cgst) ?? 0,
    sgst: readAmount(row.sgst) ?? 0,
    igst: readAmount(row.igst) ?? 0,
    totalTax: readAmount(row.totalTax) ?? 0,
  };
}
