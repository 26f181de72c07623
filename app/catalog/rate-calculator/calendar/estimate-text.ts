/*
 * Builds the plain text of a calendar estimate as a list of paragraphs, each a list of lines. The
 * job and sheet figures come from the estimate passed in, the amounts from the result. One value,
 * costs, decides on both cost paragraphs and on the multiplier beside the quote, so they appear or
 * go together.
 */
import { calendarCosts, formatCount, formatRupees } from '#app/catalog/rate-calculator/formulas.ts';
import type { CalendarEstimate, QuoteResult } from '#app/catalog/rate-calculator/records.ts';

/** The estimate as text; with costs only for who may see them. */
export function calendarEstimateText(result: QuoteResult, estimate: CalendarEstimate): string {
  // Undefined when the result hides its costs or has no calendar. The estimate argument holds
  // amounts too, so a new cost line must read them from here to stay hidden with the others.
  const costs = calendarCosts(result);
  const qty = formatCount(estimate.qty);
  const totalSheets = formatCount(estimate.totalSheets);
  const printedSides = formatCount(estimate.printedSides);
  const plateSets = formatCount(estimate.plateSets);
  const paragraphs = [
    [
      'CALENDAR COST ESTIMATE',
      `Quantity: ${qty}`,
      `Calendar Size: ${estimate.sizeLabel}`,
      `Printing Paper: ${estimate.printingPaper}`,
      `Paper: ${estimate.paperLabel}`,
      `Pages: ${estimate.pages}`,
      `Tinning: ${estimate.tinningLabel}`,
    ],
    [
      `Physical sheets: ${totalSheets}`,
      `Printed sides: ${printedSides}`,
      `Plates: ${plateSets} (${estimate.colors}-colour plate sets)`,
      `Printing impressions: ${formatCount(estimate.totalImpressions)}`,
      `Tinning quantity: ${qty} calendars`,
      'Wastage: 0%',
    ],
    costs && [
      `Paper: ${totalSheets} × ${formatRupees(costs.paperRatePerSheet)} = ${formatRupees(costs.paperCost)}`,
      `Plate: ${plateSets} × ${formatRupees(costs.plateSetRate)} = ${formatRupees(costs.plateCost)}`,
      `Printing: ${printedSides} physical sides × 4-colour slab = ${formatRupees(costs.printingCost)}`,
      `Tinning: ${qty} × ${formatRupees(costs.tinningRate)} = ${formatRupees(costs.tinningCost)}`,
    ],
    costs && [
      `TOTAL COST: ${formatRupees(costs.totalCost)}`,
      `COST PER CALENDAR: ${formatRupees(costs.costPerCalendar)}`,
    ],
    [
      `Quote${costs ? ` (×${result.multiplier})` : ''}: ${formatRupees(result.total)}`,
      `Quote per calendar: ${formatRupees(result.perPiece)}`,
    ],
  ];
  // Drops the undefined cost paragraphs before joining, so hidden costs leave no double gap before
  // the quote.
  return paragraphs.flatMap((lines) => (lines ? [lines.join('\n')] : [])).join('\n\n');
}
