import { paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import type { Choice, MasterRates } from '#app/catalog/rate-calculator/records.ts';

/** Offered while there are no master rates to read the papers from. */
const USUAL_PAPERS = ['bond70', 'bond80', 'map90', 'map100'];

/** The papers that have a rate for any parent sheet, in the order of the rates. */
export function paperOptionsOf(rates: MasterRates | null | undefined): Choice[] {
  const keys = rates?.paper
    ? new Set(Object.keys(rates.paper).map((key) => key.slice(key.indexOf('-') + 1)))
    : USUAL_PAPERS;
  return Array.from(keys, (key) => ({ value: key, label: paperLabel(key) }));
}
