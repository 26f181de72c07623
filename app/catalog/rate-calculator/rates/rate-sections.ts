/*
 * Describes the Rates tab as data: sections hold cards, and a card's items name a single rate, a
 * map of rates, an explanation or a special editor. Fields and maps carry a dotted path into the
 * master rates, which the helpers in rate-path.ts can follow to read a value or make a changed
 * copy. Texts that depend on the current rates are functions of them. A path has to exist in the
 * sample rates and may occur only once; rate-sections.test.ts checks both.
 */
import { capitalise, multiplierSlabText } from '#app/catalog/rate-calculator/formulas.ts';
import type { MasterRates } from '#app/catalog/rate-calculator/records.ts';

/** One rate. Its path leads to it in the master rates. */
export type RateField = { field: string; label: string; step?: number };

/** A rate for each key; keys can be added and removed. */
export type RateMapSpec = {
  /**
   * Leads to the map itself, not to one of its entries: keychain.numberRates is the object that
   * holds a rate for each number. Paths are cut at their dots, so a group name can't contain one.
   */
  map: string;
  heading?: string;
  /**
   * Left out for maps such as padBinding; RateMapEditor takes 1 when it is given no step.
   */
  step?: number;
  /**
   * RateMapEditor uses its placeholders as the accessible names of the boxes too, so the wording
   * has to make sense when it is read out alone.
   */
  keyPlaceholder: string;
  ratePlaceholder: string;
  /**
   * Changes what is shown, not what is stored: lamination keys are capitalised for reading, and
   * their rates are still found under the key as it was.
   */
  keyLabel?: (key: string) => string;
};

/**
 * No common tag tells these kinds apart; the property that is present does, as in the test's check
 * for 'field' in item. A new kind therefore needs a property name that no other kind has. An
 * editor item carries no path, only a name for rates that a single field or flat map can't hold:
 * paper keys are put together from a parent sheet and a type, and dot matrix rates have a map for
 * each size.
 */
export type RateItem =
  | RateField
  | RateMapSpec
  /** Explains the card; over its full width. */
  | { note: string | ((rates: MasterRates) => string) }
  /** Explains the field before it. */
  | { example: (rates: MasterRates) => string }
  | { editor: 'paper' | 'dot-matrix-sizes' };

/**
 * Fields, maps and texts share one list because their place carries meaning: multiplierExample
 * explains the multiplier only by standing right after it. Moving a field means moving its example
 * along.
 */
export type RateCard = { title: string; items: RateItem[] };
/**
 * Without isOpenAtFirst a RateSection starts closed. General is the only section below that sets
 * it.
 */
export type RateSectionSpec = { title: string; icon: string; isOpenAtFirst?: boolean; cards: RateCard[] };

/**
 * The step for amounts that move by whole rupees, such as the plate rate. Fields like the
 * multipliers name no step and leave it to whatever draws them.
 */
const WHOLE = 1;

/** Everything that the Rates tab edits, in its order. */
export const RATE_SECTIONS: RateSectionSpec[] = [
  {
    title: 'General',
    icon: '⚙️',
    isOpenAtFirst: true,
    cards: [
      {
        title: 'Selling Multiplier (covers Margin + GST)',
        items: [{ field: 'multiplier', label: 'Default Multiplier (×)' }, { example: multiplierExample }],
      },
      {
        title: 'Plate & Punching',
        items: [
          { field: 'plate', label: 'Plate Rate (₹/plate)', step: WHOLE },
          { field: 'punch', label: 'File Punching (₹/piece)', step: WHOLE },
          { field: 'fileClip', label: 'File Clip (₹/file)' },
          { field: 'filePocket', label: 'File Pocket (₹/file)' },
        ],
      },
    ],
  },
  {
    title: 'Paper',
    icon: '📄',
    cards: [{ title: 'Paper Rates (₹ per ream of 500 sheets)', items: [{ editor: 'paper' }] }],
  },
  {
    title: 'Printing & Finishing',
    icon: '🖨️',
    cards: [
      {
        title: 'Offset Printing Rates',
        items: [
          { note: '4-Color: per parent sheet (rounds to 1000) · 1/2-Color: flat per 1,000 pcs' },
          { field: 'printing.4color.first1k', label: '4-Color 1st 1,000 sheets (₹)', step: WHOLE },
          { field: 'printing.4color.nextK', label: '4-Color next 1,000 sheets (₹)', step: WHOLE },
          { field: 'printing.1color.flat', label: '1-Color per 1,000 pcs (₹)', step: WHOLE },
          { field: 'printing.2color.flat', label: '2-Color per 1,000 pcs (₹)', step: WHOLE },
        ],
      },
      {
        title: 'Lamination (₹/100 sq in)',
        items: [
          { note: '18×23 sheet = 414 sq in → per sheet = 4.14 × rate' },
          {
            map: 'lamination',
            step: 0.01,
            keyPlaceholder: 'type (e.g. matt, gloss)',
            ratePlaceholder: '₹/100sqin',
            keyLabel: capitalise,
          },
        ],
      },
      {
        title: 'Gum Pad Binding (₹/pad)',
        items: [{ map: 'padBinding', keyPlaceholder: 'size (e.g. A4, A5)', ratePlaceholder: '₹/pad' }],
      },
      {
        title: 'Bill Book Binding (₹/book)',
        items: [{ map: 'billBookBinding', keyPlaceholder: 'size (e.g. A5, A6)', ratePlaceholder: '₹/book' }],
      },
      {
        title: 'Envelope Making (₹/piece)',
        items: [
          { field: 'envelopeWindow', label: 'Window Cutting (₹/envelope)' },
          { example: windowCuttingExample },
          { map: 'envelope', step: 0.5, keyPlaceholder: 'key (e.g. env6x9)', ratePlaceholder: '₹/pc' },
        ],
      },
    ],
  },
  {
    title: 'Files & Bags',
    icon: '📁',
    cards: [
      {
        title: 'PP Files',
        items: [
          { note: 'Base costs by qty tier. Extras applied per file before multiplier.' },
          { field: 'ppFiles.gstPct', label: 'GST Extra (%)' },
          { field: 'ppFiles.clip', label: 'Clip Extra (₹/file)' },
          { field: 'ppFiles.pocketOneSide', label: 'Pocket Extra (₹/side)' },
          { field: 'ppFiles.multiplier', label: 'PP File Multiplier (×)' },
        ],
      },
      {
        title: 'Non Woven Bag',
        items: [
          {
            note: 'Fabric cost is weight-based: qty ÷ Bags per KG (by size) × Fabric Rate, plus a flat printing charge per bag and plate cost.',
          },
          { field: 'nonWovenBag.multiplier', label: 'Selling Multiplier (×)' },
          { field: 'nonWovenBag.ratePerKg', label: 'Fabric Rate (₹/kg)' },
          { field: 'nonWovenBag.printingCostPerBag', label: 'Printing Charge (₹/bag)' },
          { field: 'nonWovenBag.multicolorExtraPerBag', label: 'Multicolor Printing Charge (₹/bag)' },
          { field: 'nonWovenBag.perPlateRate', label: 'Per Plate Rate (₹)', step: WHOLE },
          { field: 'nonWovenBag.multicolorPerPlateRate', label: 'Multicolor Per Plate Rate (₹)', step: WHOLE },
          {
            map: 'nonWovenBag.bagsPerKg',
            heading: 'Bags per KG (qty of bags = 1kg, by size)',
            keyPlaceholder: 'size (e.g. 12x15)',
            ratePlaceholder: 'bags/kg',
            // Adds the word for display only, so keys have to be bare sizes, as the placeholder
            // asks. A key stored as "12x15 Bag" would read "12x15 Bag Bag".
            keyLabel: (size) => `${size} Bag`,
          },
        ],
      },
      {
        title: 'Handle Bag',
        items: [
          {
            note: 'Fabric cost = roll area (sq in) × GSM × Fabric Rate ÷ 1550000. Side flaps use the least-waste print sheet layout on the roll; printing is charged per sheet. Stitching, cutting & wastage and handle are fixed per bag.',
          },
          { field: 'handleBag.fabricRatePerKg', label: 'Handle Bag Fabric Rate (₹/kg)' },
          { field: 'handleBag.multiplier', label: 'Selling Multiplier (×)' },
          { field: 'handleBag.rollWidthInch', label: 'Fabric Roll Width (in)' },
          { field: 'handleBag.printSheetMaxWidthInch', label: 'Print Sheet Max Width (in)' },
          { field: 'handleBag.printSheetMaxLengthInch', label: 'Print Sheet Max Length (in)' },
          { field: 'handleBag.flapLengthAllowanceInch', label: 'Flap Allowance on L (+in)' },
          { field: 'handleBag.flapHeightAllowanceInch', label: 'Flap Allowance on H (+in)' },
          { field: 'handleBag.gussetSeamAllowanceInch', label: 'Wall Allowance on W (+in)' },
          { field: 'handleBag.wallLengthAllowanceInch', label: 'Wall Allowance on Length (+in)' },
          { field: 'handleBag.printingFirst1000Sheets', label: 'Multicolor First 1,000 Sheets (₹)' },
          { field: 'handleBag.printingPerNext1000Sheets', label: 'Multicolor Each Next 1,000 Sheets (₹)' },
          { field: 'handleBag.singleColorPrintingFirst1000Sheets', label: 'Single Color First 1,000 Sheets (₹)' },
          {
            field: 'handleBag.singleColorPrintingPerNext1000Sheets',
            label: 'Single Color Each Next 1,000 Sheets (₹)',
          },
          { field: 'handleBag.stitchingWithWall', label: 'Stitching With Wall (₹/bag)' },
          { field: 'handleBag.stitchingWithoutWall', label: 'Stitching Without Wall (₹/bag)' },
          { field: 'handleBag.cuttingWastagePerBag', label: 'Cutting & Wastage (₹/bag)' },
          { field: 'handleBag.handlePerBag', label: 'Handle (₹/bag)' },
        ],
      },
      {
        title: 'X-ray / CT Scan Bags',
        items: [
          { note: 'Small = 10.5×16 X-ray · Big = 16×21 CT scan. Base costs by qty tier.' },
          { field: 'diagnosticBags.gstPct', label: 'GST Extra (%)' },
          { field: 'diagnosticBags.multiplier', label: 'Bag Multiplier (×)' },
        ],
      },
    ],
  },
  {
    title: 'Stationery & Gifts',
    icon: '🖊️',
    cards: [
      {
        title: 'Stickers',
        items: [
          {
            // A function, because the multiplier slabs are part of the sticker rates: the text
            // follows the rates it is given instead of repeating figures that could go stale.
            note: ({ sticker }) =>
              `Half cut % added to base cost before auto multiplier (auto: ${multiplierSlabText(sticker)})`,
          },
          { field: 'sticker.halfCutPct', label: 'Half Cutting Extra (%)' },
          {
            note: 'Die Cutting (shaped stickers): die = printed block + 1" margin on all 4 sides, priced per sq in, plus a punching charge per 1000 sheets.',
          },
          { field: 'sticker.dieRatePerSqIn', label: 'Die Rate (₹/sq in)' },
          { field: 'sticker.punchingRatePer1000', label: 'Punching Rate (₹/1000 sheets)' },
        ],
      },
      {
        title: 'Dot Matrix Bills',
        items: [
          { field: 'dotMatrixBill.multiplier', label: 'Multiplier (×)' },
          { field: 'dotMatrixBill.carbonCopyExtraPerBook', label: 'Carbon Copy Extra (₹/book)' },
          { editor: 'dot-matrix-sizes' },
        ],
      },
      {
        title: 'Keychains',
        items: [
          { field: 'keychain.multiplier', label: 'Multiplier (×)' },
          {
            map: 'keychain.numberRates',
            step: 0.01,
            keyPlaceholder: 'number (e.g. KC6)',
            ratePlaceholder: '₹/pc',
          },
        ],
      },
      {
        title: 'Pens',
        items: [
          { field: 'pen.multiplier', label: 'Multiplier (×)' },
          { map: 'pen.numberRates', step: 0.01, keyPlaceholder: 'number (e.g. PEN6)', ratePlaceholder: '₹/pc' },
        ],
      },
    ],
  },
  {
    title: 'Calendar',
    icon: '📅',
    cards: [
      {
        title: 'Tinning Rates (₹ per finished calendar)',
        items: [
          {
            note: 'Charged per calendar, not per sheet. Paper, plate and 4-color printing rates above are reused for calendars.',
          },
          { field: 'calendarTinning.top', label: 'Top (₹/calendar)' },
          { field: 'calendarTinning.topBottom', label: 'Top + Bottom (₹/calendar)' },
        ],
      },
    ],
  },
];

/** "cost ₹6,100 × 1.8 = ₹10980" */
function multiplierExample({ multiplier }: MasterRates): string {
  // With 1.8 the product is 10980, written without digit grouping. Rounding removes the tiny
  // remainders that decimal factors leave in binary arithmetic. A missing multiplier leaves the
  // factor blank and gives ₹0 rather than NaN.
  return `cost ₹6,100 × ${multiplier ?? ''} = ₹${Math.round(6100 * (multiplier ?? 0))}`;
}

/**
 * Shows a small rate at a scale that is easier to judge: 0.25 per envelope reads ₹250 per 1,000.
 * Like multiplierExample, it has to stay a function declaration. RATE_SECTIONS refers to both
 * while the module loads, and an arrow function in a const down here wouldn't be initialised by
 * then.
 */
function windowCuttingExample({ envelopeWindow }: MasterRates): string {
  // A missing rate counts as 0, so the sentence stays readable. Amounts are rounded to whole
  // rupees: 0.1255 gives 125.5 and is shown as ₹126.
  return `₹ per envelope (₹${Math.round(1000 * (envelopeWindow ?? 0))} per 1,000 envelopes)`;
}
