/*
 * Compares the whole copied text of one calendar estimate, with costs and without, so a changed
 * label, blank line or rounding fails the test.
 */
import { expect, test } from 'vitest';
import type { CalendarEstimate } from '#app/catalog/rate-calculator/records.ts';
import { calendarEstimateText } from './estimate-text.ts';

/**
 * The figures agree with one another: 17,760 + 4,200 + 5,700 + 5,000 = 32,660, and 32,660 / 2,000
 * = 16.33.
 */
const estimate: CalendarEstimate = {
  qty: 2000,
  sizeLabel: '11×17"',
  printingPaper: '18×23"',
  paperLabel: '90 GSM Maplitho',
  pages: '6',
  designs: 6,
  tinningLabel: 'Top',
  forms: [],
  totalSheets: 6000,
  printedSides: 3,
  colors: 4,
  plateSets: 3,
  totalImpressions: 6000,
  paperRatePerSheet: 2.96,
  paperCost: 17760,
  plateSetRate: 1400,
  plateCost: 4200,
  printingCost: 5700,
  tinningRate: 2.5,
  tinningCost: 5000,
  totalCost: 32660,
  costPerCalendar: 16.33,
};

/**
 * Ends in a line break, so that the break after it in each expected text makes the blank line
 * between paragraphs.
 */
const JOB = `CALENDAR COST ESTIMATE
Quantity: 2,000
Calendar Size: 11×17"
Printing Paper: 18×23"
Paper: 90 GSM Maplitho
Pages: 6
Tinning: Top

Physical sheets: 6,000
Printed sides: 3
Plates: 3 (4-colour plate sets)
Printing impressions: 6,000
Tinning quantity: 2,000 calendars
Wastage: 0%
`;

test('the copied estimate carries costs only for who may see them', () => {
  const price = { total: 58788, perPiece: 29.394, multiplier: 1.8 };
  expect(calendarEstimateText({ ...price, calendar: estimate, costsVisible: true }, estimate)).toBe(`${JOB}
Paper: 6,000 × ₹2.96 = ₹17,760.00
Plate: 3 × ₹1,400.00 = ₹4,200.00
Printing: 3 physical sides × 4-colour slab = ₹5,700.00
Tinning: 2,000 × ₹2.50 = ₹5,000.00

TOTAL COST: ₹32,660.00
COST PER CALENDAR: ₹16.33

Quote (×1.8): ₹58,788.00
Quote per calendar: ₹29.39`);
  // The multiplier goes along with the costs, since 58,788 / 1.8 would give the 32,660 back.
  expect(calendarEstimateText({ ...price, calendar: estimate, costsVisible: false }, estimate)).toBe(`${JOB}
Quote: ₹58,788.00
Quote per calendar: ₹29.39`);
});
