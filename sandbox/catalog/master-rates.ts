/*
 * Supplies the starting rates of the rate calculator and the roles that may change them. Both
 * sample functions build a new object on each call, and the route families obtain it through
 * `store.use`. The master rates feed the quotes and the calendar prices, while the vendor's rates
 * serve as the comparison for four-colour sheet jobs. Saving rates rewrites the held record in
 * place, so pricing code has to read from the record at request time and cope with absent keys.
 */
import type { ClubbingVendorRates, MasterRates } from '#app/catalog/rate-calculator/records.ts';

/** Who keeps the rates; everybody else only quotes with them. */
export const RATE_KEEPERS = { roles: ['ADMIN', 'INHOUSE', 'ACCOUNTS'] };

/** The business's rates. `gstNote` stands for what a newer service keeps here and this client doesn't know. */
export function sampleMasterRates(): MasterRates & { gstNote: string } {
  // A paper key joins a parent sheet and a paper kind with a hyphen, and pricing builds the same
  // key from a job's choices, so both halves must match what the forms send. The amount is for 500
  // sheets: '1823-map90' at 1480 comes to 2.96 a sheet. `plate` is charged per colour and printed
  // side. A product with its own `multiplier` in its block does not use the one at the top.
  return {
    multiplier: 1.8,
    plate: 350,
    punch: 1.5,
    fileClip: 4.5,
    filePocket: 3,
    paper: {
      '1823-bond70': 1150,
      '1823-bond80': 1320,
      '1823-map90': 1480,
      '1823-map100': 1640,
      '1823-art130': 2350,
      '1823-art170': 3080,
      '1925-map90': 1690,
      '1925-map100': 1870,
      '1925-art130': 2690,
      '1925-art300': 6150,
      '1520-bond70': 830,
      '1520-bond80': 955,
      '1520-map90': 1070,
      '1520-map100': 1190,
      '1520-kraft120': 1260,
    },
    printing: { '4color': { first1k: 1400, nextK: 500 }, '1color': { flat: 220 }, '2color': { flat: 380 } },
    lamination: { gloss: 0.45, matt: 0.6 },
    padBinding: { A4: 9, A5: 6, A6: 5, A8: 4, '1/3A4': 5 },
    billBookBinding: { A4: 16, A5: 12, A8: 8 },
    envelopeWindow: 0.45,
    envelope: {
      env425x925: 0.8,
      env425x45: 0.7,
      env425x63: 0.75,
      env525x75: 0.9,
      env85x11: 1.4,
      env9x12: 1.6,
      env11x17: 2.5,
    },
    ppFiles: {
      gstPct: 18,
      clip: 4.5,
      pocketOneSide: 2.25,
      multiplier: 1.35,
      tiers: [1000, 2000, 3000, 5000, 10000],
      baseCosts: {
        'single-single-300': tierRates(14.5, 13.6, 13, 12.4, 11.8),
        'single-double-300': tierRates(17.2, 16.1, 15.4, 14.7, 14),
        'double-single-300': tierRates(15.3, 14.4, 13.8, 13.1, 12.5),
        'double-double-300': tierRates(18, 16.9, 16.2, 15.4, 14.7),
        'single-single-350': tierRates(16.4, 15.5, 14.9, 14.2, 13.6),
        'single-double-350': tierRates(19.1, 18, 17.3, 16.5, 15.8),
        'double-single-350': tierRates(17.2, 16.3, 15.7, 14.9, 14.3),
        'double-double-350': tierRates(19.9, 18.8, 18.1, 17.2, 16.5),
      },
    },
    nonWovenBag: {
      multiplier: 1.3,
      ratePerKg: 165,
      printingCostPerBag: 0.9,
      multicolorExtraPerBag: 2.4,
      perPlateRate: 450,
      multicolorPerPlateRate: 1800,
      bagsPerKg: { '9x12': 72, '10x14': 55, '12x15': 42, '12x18': 36, '16x21': 23 },
    },
    handleBag: {
      fabricRatePerKg: 170,
      multiplier: 1.35,
      rollWidthInch: 40,
      printSheetMaxWidthInch: 20,
      printSheetMaxLengthInch: 29,
      flapLengthAllowanceInch: 1,
      flapHeightAllowanceInch: 2.5,
      gussetSeamAllowanceInch: 1,
      wallLengthAllowanceInch: 5,
      printingFirst1000Sheets: 3200,
      printingPerNext1000Sheets: 1500,
      singleColorPrintingFirst1000Sheets: 1100,
      singleColorPrintingPerNext1000Sheets: 650,
      stitchingWithWall: 3.5,
      stitchingWithoutWall: 2.25,
      cuttingWastagePerBag: 0.5,
      handlePerBag: 1.2,
    },
    diagnosticBags: {
      gstPct: 18,
      multiplier: 1.4,
      tiers: [1000, 2000, 3000, 5000, 10000],
      baseCosts: { small: tierRates(5.2, 4.8, 4.5, 4.2, 3.9), big: tierRates(8.9, 8.3, 7.9, 7.4, 6.9) },
    },
    sticker: {
      halfCutPct: 10,
      dieRatePerSqIn: 12,
      punchingRatePer1000: 300,
      plainSheetRate: 9,
      nonTearableSheetRate: 16,
      clubbingRatePerSqIn: 0.06,
      clubbingFixedCost: 150,
      multiplierSlabs: [
        [500, 3],
        [1000, 2.5],
        [3000, 2.2],
      ],
      multiplierAbove: 2,
    },
    dotMatrixBill: {
      multiplier: 1.6,
      carbonCopyExtraPerBook: 6,
      sizeRates: {
        '4x6': { 60: 21, 70: 24, 80: 27 },
        '7.5x4': { 60: 26, 70: 29, 80: 33 },
        '8.5x11': { 60: 58, 70: 64, 80: 71, 100: 86 },
      },
    },
    keychain: { multiplier: 1.7, numberRates: { KC1: 14, KC2: 18, KC3: 22.5, KC4: 26, KC5: 35 } },
    pen: { multiplier: 1.7, numberRates: { PEN1: 6.5, PEN2: 9, PEN3: 12, PEN4: 18, PEN5: 42 } },
    calendarTinning: { top: 2.5, topBottom: 4.5 },
    gstNote: 'Rates without GST, valid from 1 April',
  };
}

/** The rate card of the outside press. */
export function sampleClubbingRates(): ClubbingVendorRates {
  // Sizes lead to printed sides, then to quantity tiers with a rate per piece. A job takes the
  // highest tier that it reaches: 3000 single-sided A4 pieces use the 2000 tier, so 3000 × 1.9 =
  // 5700. A combination without an entry, such as a double-sided letterhead, gets no comparison,
  // and neither does a job below 1000 pieces.
  return {
    vendorName: 'Kestrel Offset Works',
    rates: {
      A4: {
        single: { 1000: 2.6, 2000: 1.9, 5000: 1.45, 10000: 1.2 },
        double: { 1000: 3.4, 2000: 2.5, 5000: 1.95, 10000: 1.65 },
      },
      A5: { single: { 1000: 1.6, 2000: 1.15, 5000: 0.85 }, double: { 1000: 2.1, 2000: 1.5, 5000: 1.15 } },
      letterhead: { single: { 1000: 2.8, 2000: 2.1 } },
    },
  };
}

/**
 * Turns five rates, given from the smallest quantity to the largest, into a record keyed by
 * quantity. The tuple type makes a call with four or six rates fail to compile, but it can't
 * notice rates in the wrong order.
 */
function tierRates(...rates: [number, number, number, number, number]): Record<string, number> {
  const [first, second, third, fourth, fifth] = rates;
  // These quantities repeat the `tiers` lists of `ppFiles` and `diagnosticBags`, so a change to a
  // tier belongs in both places. For small diagnostic bags the third rate, 4.5, lands under 3000.
  return { 1000: first, 2000: second, 3000: third, 5000: fourth, 10000: fifth };
}
