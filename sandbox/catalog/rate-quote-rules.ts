/*
 * Turns a request body into a checked quote form and works out what the job costs. `readForm`
 * comes first; `priceJob` then picks the calculation by product and returns cost lines with a
 * multiplier, leaving it to the caller to multiply. Several products reuse the preview formulas of
 * the screen, so that a preview and a quote agree, while sheet work and handle bags are calculated
 * here. The functions change neither the form nor the rates, and they refuse a job that has no
 * rate or doesn't fit. `slabCost` and `total` also serve the calendar prices.
 */
import { CALC_PRODUCTS, PARENT_SHEET_SIZES } from '#app/catalog/rate-calculator/calc-products.ts';
import { paperLabel } from '#app/catalog/rate-calculator/formulas.ts';
import type {
  ClubbingComparison,
  ClubbingVendorRates,
  HandleBagLayout,
  MasterRates,
  QuoteResult,
  StickerQuote,
} from '#app/catalog/rate-calculator/records.ts';
import {
  diagnosticBagPreview,
  dotMatrixPreview,
  nonWovenPreview,
  numberedPreview,
  ppFilePreview,
} from '#app/catalog/rate-calculator/reverse/fixed-rate-preview.ts';
import type { QuoteForm } from '#app/catalog/rate-calculator/reverse/quote-form.ts';
import { sheetPreview } from '#app/catalog/rate-calculator/reverse/sheet-preview.ts';
import { clubbingPreview, inHousePreview } from '#app/catalog/rate-calculator/reverse/sticker-preview.ts';
import { Refusal } from '#sandbox/service.ts';

/**
 * The amounts in `breakdown` are costs before the multiplier. The other three parts are details
 * that only some products have.
 */
export type PricedJob = Pick<QuoteResult, 'sticker' | 'handleBag' | 'clubbing'> & {
  breakdown: { label: string; amount: number }[];
  multiplier: number;
};

/** What a job costs, with the formulas that the screen previews it with. */
export function priceJob(form: QuoteForm, rates: MasterRates, clubbing: ClubbingVendorRates): PricedJob {
  // The products named here have their own way of pricing. The rest, such as letterheads, pads and
  // files, are sheet work and fall through to the default.
  switch (form.product) {
    case 'sticker':
      return priceStickers(form, rates);
    case 'handlebag':
      return priceHandleBags(form, rates);
    case 'nonwovenbag': {
      const { fabricCost, printingCost, plateCost, multiplier } = nonWovenPreview(form, rates);
      const breakdown = linesOf({ Fabric: fabricCost, Printing: printingCost, Plates: plateCost });
      return { breakdown, multiplier };
    }
    case 'ppfile':
      return priceByPiece(form, 'PP files with GST', ppFilePreview(form, rates));
    case 'diagnosticbag':
      return priceByPiece(form, 'Bags with GST', diagnosticBagPreview(form, rates));
    case 'dotmatrixbill':
      return priceByPiece(form, 'Books', dotMatrixPreview(form, rates));
    case 'keychain':
      return priceByPiece(form, 'Keychains', numberedPreview(form, rates));
    case 'pen':
      return priceByPiece(form, 'Pens', numberedPreview(form, rates));
    default:
      return priceSheets(form, rates, clubbing);
  }
}

/**
 * For products whose preview already gives a cost per piece; the single line is the quantity times
 * that cost.
 */
function priceByPiece(form: QuoteForm, label: string, price: { unitCost: number; multiplier: number }): PricedJob {
  // Zero and NaN are both refused, since either would otherwise lead to a quote without any cost
  // line.
  if (!price.unitCost) throw new Refusal(400, 'The master rates have no rate for this choice.');
  return { breakdown: linesOf({ [label]: form.quantity * price.unitCost }), multiplier: price.multiplier };
}

/**
 * Prices work that is printed on parent sheets and cut. `sheetPreview` decides the parent and the
 * number of sheets; paper, plates and printing follow from those, and finishing is added mostly
 * per piece.
 */
function priceSheets(form: QuoteForm, rates: MasterRates, clubbing: ClubbingVendorRates): PricedJob {
  const { quantity, finalSize } = form;
  const { parent, cuts, pieces, sheets } = sheetPreview(form);
  const { width, height, label } = PARENT_SHEET_SIZES[parent] ?? { width: 0, height: 0, label: parent };
  const reamRate = rates.paper?.[`${parent}-${form.paper}`];
  // Tested against undefined, so a paper whose rate was set to 0 is accepted while one that has no
  // rate is refused.
  if (reamRate === undefined) throw new Refusal(400, `There is no rate for ${paperLabel(form.paper)} on ${label}.`);

  const printedSides = form.sides === 'double' ? 2 : 1;
  const printing = rates.printing ?? {};
  const { first1k = 0, nextK = 0 } = printing['4color'] ?? {};
  const flat = (form.colors === 2 ? printing['2color'] : printing['1color'])?.flat ?? 0;
  // Four-colour work is charged by parent sheets in slabs, other work by begun thousands of cut
  // sheets. In four colours 2500 sheets cost 1400 + 2 × 500 = 2400 a side; in one colour 700
  // sheets with 2 cuts are 1400 impressions, so 2 × 220 = 440.
  const printingCost = form.colors === 4 ? slabCost(sheets, first1k, nextK) : Math.ceil((sheets * cuts) / 1000) * flat;
  // The lamination names a film and its sides, as in 'gloss-double'. A film that has no rate costs
  // nothing, and so the line drops out.
  const [film = '', filmSides] = form.lamination.split('-');
  const filmRate = (rates.lamination?.[film] ?? 0) * (filmSides === 'double' ? 2 : 1);

  // Kept apart from the finishing because the comparison with the vendor counts these three lines
  // only.
  const pressLines = {
    Paper: (sheets * reamRate) / 500,
    Plates: form.colors * printedSides * (rates.plate ?? 0),
    Printing: printedSides * printingCost,
  };
  // The film rate is for 100 square inches: 1000 sheets of 18 × 23 inch are 4140 such units, at
  // 0.45 a side 1863. The other lines are per piece and become 0 when they don't apply, which
  // `linesOf` then leaves out.
  const finishingLines = {
    Lamination: ((sheets * width * height) / 100) * filmRate,
    Binding: quantity * (BINDING_RATES[form.product]?.(rates)?.[finalSize] ?? 0),
    'Envelope Making': form.product === 'envelope' ? quantity * (rates.envelope?.[finalSize] ?? 0) : 0,
    'Window Cutting': form.envelopeWindow ? quantity * (rates.envelopeWindow ?? 0) : 0,
    Punching: form.product === 'file' ? quantity * (rates.punch ?? 0) : 0,
    Clip: form.fileClip ? quantity * (rates.fileClip ?? 0) : 0,
    Pocket: form.filePocket ? quantity * (rates.filePocket ?? 0) : 0,
  };
  // A multiplier in the form wins over the rates, even when it is 0, because `??` passes over null
  // and undefined only.
  const multiplier = form.multiplier ?? rates.multiplier ?? 0;
  const ourCost = total(linesOf(pressLines));
  return {
    breakdown: linesOf({ ...pressLines, ...finishingLines }),
    multiplier,
    clubbing: form.colors === 4 ? compareWithVendor(form, pieces, ourCost, multiplier, clubbing) : undefined,
  };
}

/**
 * Binding rates by product, then by final size. They are functions so that the current rates are
 * read at pricing time; a product that isn't listed has no binding cost.
 */
const BINDING_RATES: Record<string, (rates: MasterRates) => Record<string, number> | undefined> = {
  pads: (rates) => rates.padBinding,
  billbook: (rates) => rates.billBookBinding,
};

/** Undefined where the vendor's card has no tier at or below the job's quantity. */
function compareWithVendor(
  form: QuoteForm,
  pieces: number,
  ourCost: number,
  multiplier: number,
  { vendorName, rates }: ClubbingVendorRates,
): ClubbingComparison | undefined {
  // Letterheads have an entry of their own on the card, whatever their size; other products are
  // found by final size.
  const tiers = rates[form.product === 'letterhead' ? 'letterhead' : form.finalSize]?.[form.sides] ?? {};
  // The highest tier that the pieces reach. The extra 0 stands in when there is none, since
  // `Math.max` of nothing is -Infinity; the sample card has no rate under 0, so the lookup then
  // gives undefined.
  const tier = Math.max(
    ...Object.keys(tiers)
      .map(Number)
      .filter((quantity) => quantity <= pieces),
    0,
  );
  const rate = tiers[tier];
  if (rate === undefined) return undefined;
  const vendorCost = pieces * rate;
  // Both sides use the same multiplier, so the costs alone decide the winner. Equal costs go to
  // the vendor.
  return {
    vendorName,
    ourCost,
    ourTotal: ourCost * multiplier,
    vendorCost,
    vendorTotal: vendorCost * multiplier,
    winner: ourCost < vendorCost ? 'ours' : 'vendor',
  };
}

/**
 * Prices the job on both kinds of sheet, because the quote shows the two totals side by side; the
 * chosen type alone decides the breakdown and the multiplier.
 */
function priceStickers(form: QuoteForm, { sticker: rates = {} }: MasterRates): PricedJob {
  const plain = inHousePreview({ ...form, stickerType: 'plain' }, rates);
  const nonTearable = inHousePreview({ ...form, stickerType: 'nontearable' }, rates);
  const chosen = form.stickerType === 'plain' ? plain : nonTearable;
  // No sticker on a sheet means that no number of sheets would do.
  if (!chosen.perSheet) throw new Refusal(400, 'This sticker does not fit on the usable 11.5×17.5 inch of a sheet.');

  const clubbing = clubbingPreview(form, rates);
  // The width here is the form's `stickerLength`, which `readForm` takes from `stickerW`, and the
  // height is its `stickerWidth`. Swapping them by name would turn the sticker around.
  const sticker: StickerQuote = {
    width: form.stickerLength,
    height: form.stickerWidth,
    area: form.stickerLength * form.stickerWidth,
    columns: chosen.columns,
    rows: chosen.rows,
    stickersPerSheet: chosen.perSheet,
    usableSheet: '11.5×17.5 inch',
    rotated: chosen.isRotated,
    halfCut: form.halfCutting,
    halfCutPct: rates.halfCutPct,
    selectedType: form.stickerType,
    sheetsNeeded: chosen.sheets,
    plainSheetRate: rates.plainSheetRate,
    plainSubtotal: plain.cost,
    plainMultiplier: plain.multiplier,
    plainHalfCutCost: plain.halfCutCost,
    plainTotal: plain.cost * plain.multiplier,
    nonTearableSheetRate: rates.nonTearableSheetRate,
    nonTearableSubtotal: nonTearable.cost,
    nonTearableMultiplier: nonTearable.multiplier,
    nonTearableHalfCutCost: nonTearable.halfCutCost,
    nonTearableTotal: nonTearable.cost * nonTearable.multiplier,
    clubbingEligible: clubbing.isOpen,
    ...(clubbing.isOpen
      ? {
          clubbingBlockColumns: clubbing.columns,
          clubbingBlockRows: clubbing.rows,
          clubbingStickersPerBlock: clubbing.perBlock,
          clubbingSets: clubbing.blocks,
          clubbingRatePerSqIn: rates.clubbingRatePerSqIn,
          clubbingFixedCost: rates.clubbingFixedCost,
          clubbingCost: clubbing.cost,
          clubbingMultiplier: clubbing.multiplier,
          clubbingTotal: clubbing.cost * clubbing.multiplier,
        }
      : { clubbingUnavailableReason: 'minimum 1000 pcs and 6 sq inch block area required' }),
    dieW: clubbing.die.width,
    dieH: clubbing.die.height,
  };
  // Half cutting gets its own line and disappears when it costs nothing.
  const breakdown = linesOf({ 'Sticker sheets': chosen.baseCost, 'Half cutting': chosen.halfCutCost });
  return { breakdown, multiplier: chosen.multiplier, sticker };
}

/** Square inches × GSM in a kilogram of fabric. */
const SQUARE_INCH_GRAMS_PER_KG = 1_550_000;

/**
 * A bag is made of two flaps and, when it has a gusset, one wall strip. Fabric is charged by the
 * length used of the full roll width, so the waste at the edge is paid for as well.
 */
function priceHandleBags(form: QuoteForm, { handleBag: rates = {} }: MasterRates): PricedJob {
  const { quantity } = form;
  const rollWidth = rates.rollWidthInch ?? 0;
  const hasWall = form.bagGusset > 0;
  const flaps = layFlaps(form, rates);

  const wallWidth = form.bagGusset + (rates.gussetSeamAllowanceInch ?? 0);
  // The wall runs down one side, along the bottom and up the other: a bag 12 long and 15 high
  // needs 2 × 15 + 12 + 5 = 47 inches.
  const wallLength = 2 * form.bagHeight + form.bagLength + (rates.wallLengthAllowanceInch ?? 0);
  const strips = Math.floor(rollWidth / wallWidth);
  // With the sample rates a gusset of 4 makes strips 5 wide, so 8 fit across the roll of 40; a
  // gusset of 40 needs 41 and leaves none. The check also keeps the wall fabric below from
  // dividing by zero.
  if (hasWall && !strips) throw new Refusal(400, `A gazzette of ${form.bagGusset} inch is wider than the fabric roll.`);

  // Area times GSM, brought to kilograms and multiplied by the rate: 1000 inches of a 40 inch roll
  // at 80 GSM weigh about 2.06 kg and cost about 351 at 170 per kg.
  const fabricCost = (rollLength: number, gsm: number) =>
    (rollLength * rollWidth * gsm * (rates.fabricRatePerKg ?? 0)) / SQUARE_INCH_GRAMS_PER_KG;
  // The defaults apply to each rate separately when it is undefined.
  const [first1k = 0, nextK = 0] =
    form.bagPrinting === 'multicolor'
      ? [rates.printingFirst1000Sheets, rates.printingPerNext1000Sheets]
      : [rates.singleColorPrintingFirst1000Sheets, rates.singleColorPrintingPerNext1000Sheets];
  // Lengths of fabric are not rounded up to whole rows across the roll: 1000 walls in 8 strips
  // count as 125 rows. Printing goes by whole sheets, since `sheetsNeeded` is rounded already.
  return {
    breakdown: linesOf({
      'Flap fabric': fabricCost((flaps.sheetsNeeded / flaps.sheetsAcross) * flaps.sheetAlong, form.bagGsm),
      'Wall fabric': hasWall ? fabricCost((quantity / strips) * wallLength, form.bagWallGsm) : 0,
      Printing: slabCost(flaps.sheetsNeeded, first1k, nextK),
      Stitching: quantity * ((hasWall ? rates.stitchingWithWall : rates.stitchingWithoutWall) ?? 0),
      'Cutting & wastage': quantity * (rates.cuttingWastagePerBag ?? 0),
      Handle: quantity * (rates.handlePerBag ?? 0),
    }),
    multiplier: form.multiplier ?? rates.multiplier ?? 0,
    handleBag: {
      ...flaps,
      ...(hasWall && {
        wallStripsAcross: strips,
        wallWidth,
        wallLength,
        wallWastePct: (1 - (strips * wallWidth) / rollWidth) * 100,
      }),
    },
  };
}

/** The print sheet that wastes the least of the roll; each bag has two flaps. */
function layFlaps(form: QuoteForm, rates: NonNullable<MasterRates['handleBag']>): HandleBagLayout {
  const { rollWidthInch = 0, printSheetMaxWidthInch = 0, printSheetMaxLengthInch = 0 } = rates;
  // The allowances are added before anything is fitted, so a bag 12 × 15 inch takes flaps of 13 ×
  // 17.5.
  const flapA = form.bagLength + (rates.flapLengthAllowanceInch ?? 0);
  const flapB = form.bagHeight + (rates.flapHeightAllowanceInch ?? 0);
  const layouts: HandleBagLayout[] = [];
  for (const [across, along] of [
    [flapA, flapB],
    [flapB, flapA],
  ] as const) {
    // Tries both directions of the flap and each smaller number of columns too, because a narrower
    // sheet can fill the roll better. A flap 7 inches across fits twice on a 20 inch sheet, but
    // two such sheets cover only 28 of the roll's 40 inches, whereas five sheets of one column
    // cover 35.
    for (let columns = Math.floor(printSheetMaxWidthInch / across); columns > 0; columns--) {
      const rows = Math.floor(printSheetMaxLengthInch / along);
      const sheetAcross = columns * across;
      const sheetsAcross = Math.floor(rollWidthInch / sheetAcross);
      // Skips a layout that is too long for the print sheet or too wide for the roll; past this
      // line neither divisor below is zero.
      if (!rows || !sheetsAcross) continue;
      layouts.push({
        sheetAcross,
        sheetAlong: rows * along,
        flapsPerSheet: columns * rows,
        ...{ flapA, flapB, sheetsAcross },
        sheetsNeeded: Math.ceil((2 * form.quantity) / (columns * rows)),
        flapWastePct: (1 - (sheetsAcross * sheetAcross) / rollWidthInch) * 100,
      });
    }
  }
  // Only the waste across the roll counts. Flaps of 13 × 17.5 waste 2.5% one way (3 × 13 = 39 of
  // 40) and 12.5% the other (2 × 17.5 = 35), so the first wins although it holds one flap a sheet
  // instead of two. The sort is stable, so a tie keeps the layout that was tried first.
  const [best] = layouts.sort((one, other) => one.flapWastePct - other.flapWastePct);
  if (!best) throw new Refusal(400, `A flap of ${flapA} × ${flapB} inch does not fit on a print sheet.`);
  return best;
}

/** The first thousand sheets have a price, and each further thousand that was begun. */
export function slabCost(sheets: number, first1k: number, nextK: number): number {
  // 2000 sheets cost first1k + nextK, and 2001 already add a second nextK. `Math.max` stops 0
  // sheets from reducing the price, so they still cost first1k.
  return first1k + Math.max(0, Math.ceil(sheets / 1000) - 1) * nextK;
}

/** What costs nothing has no line. */
function linesOf(amounts: Record<string, number>): PricedJob['breakdown'] {
  // The comparison drops NaN as well as 0. The lines keep the order in which the amounts were
  // written down.
  return Object.entries(amounts)
    .filter(([, amount]) => amount > 0)
    .map(([label, amount]) => ({ label, amount }));
}

/**
 * Adds up costs before the multiplier; an empty breakdown gives 0.
 */
export function total(lines: PricedJob['breakdown']): number {
  return lines.reduce((sum, { amount }) => sum + amount, 0);
}

/** The form that a request was made from. */
// biome-ignore lint/suspicious/noExplicitAny: what a client sends has no type.
export function readForm(body: any): QuoteForm {
  // Conversion never checks: a missing number turns into NaN or 0, missing text into the word
  // 'undefined', and an unknown choice into its default. The single field `clip` fills both clip
  // options, but `fileClip` just for a file. `multiplier` stays null when it wasn't sent, so that
  // pricing can fall back on the rates.
  const form: QuoteForm = {
    customer: String(body?.customer ?? ''),
    product: String(body?.product),
    quantity: Number(body?.qty),
    pagesPerUnit: Number(body?.sheetsPerUnit),
    finalSize: String(body?.fsize),
    paper: String(body?.paper),
    colors: Number(body?.colors),
    sides: body?.sides === 'double' ? 'double' : 'single',
    lamination: String(body?.lam),
    envelopeWindow: body?.envelopeWindow === true,
    fileClip: body?.product === 'file' && body.clip === true,
    filePocket: body?.filePocket === true,
    micron: Number(body?.micron),
    creasing: body?.creasing === 'double' ? 'double' : 'single',
    ppFileClip: body?.clip === true,
    pocketSides: Number(body?.pocketSides),
    diagnosticBag: body?.bagSize === 'big' ? 'big' : 'small',
    nonWovenSize: String(body?.nonWovenSize),
    nonWovenPrinting: body?.nonWovenPrintMode === 'multicolor' ? 'multicolor' : 'single',
    nonWovenPlates: body?.nonWovenPlateMode === '2' ? '2' : '1',
    nonWovenPlateRate: body?.nonWovenPerPlateRate ?? null,
    bagLength: Number(body?.handleBagLength ?? 0),
    bagHeight: Number(body?.handleBagHeight ?? 0),
    bagGusset: Number(body?.handleBagGusset ?? 0),
    bagGsm: Number(body?.handleBagGsm ?? 0),
    bagWallGsm: Number(body?.handleBagWallGsm ?? 0),
    bagPrinting: body?.handleBagPrintMode === 'multicolor' ? 'multicolor' : 'single',
    dotMatrixSize: String(body?.dotMatrixSize),
    dotMatrixGsm: Number(body?.dotMatrixGsm),
    carbonCopy: body?.carbonCopy === true,
    keychain: String(body?.keychainNumber),
    pen: String(body?.penNumber),
    stickerLength: Number(body?.stickerW),
    stickerWidth: Number(body?.stickerH),
    stickerType: body?.stickerType === 'nontearable' ? 'nontearable' : 'plain',
    halfCutting: body?.halfCut === true,
    dieCutting: body?.dieCutting === true,
    multiplier: body?.multiplier ?? null,
  };
  if (!(form.product in CALC_PRODUCTS)) throw new Refusal(400, 'Choose a product.');
  // Written as a negation so that NaN is refused too; `quantity <= 0` would let it through.
  if (!(form.quantity > 0)) throw new Refusal(400, 'Quantity must be greater than 0.');
  return form;
}
