/** The records of the rate calculator, as the service sends them. Amounts are rupees. */

/** A rate for each key, such as a size, a GSM or a quantity tier. */
export type RateMap = Record<string, number>;

/** The business's own cost rates. Any group or rate may be absent; keys unknown here travel back unchanged. */
export type MasterRates = {
  /** Default selling multiplier: cost × multiplier = quote. */
  multiplier?: number;
  /** Per plate. */
  plate?: number;
  /** Per piece for file punching. */
  punch?: number;
  fileClip?: number;
  filePocket?: number;
  /** Per ream of 500 sheets, by parent key, "-" and paper key ("1823-map100"). */
  paper?: RateMap;
  printing?: {
    '4color'?: { first1k?: number; nextK?: number };
    '1color'?: { flat?: number };
    '2color'?: { flat?: number };
  };
  /** Per 100 square inches, by lamination type. */
  lamination?: RateMap;
  padBinding?: RateMap;
  billBookBinding?: RateMap;
  envelopeWindow?: number;
  envelope?: RateMap;
  ppFiles?: TieredRates & { clip?: number; pocketOneSide?: number };
  nonWovenBag?: {
    multiplier?: number;
    ratePerKg?: number;
    printingCostPerBag?: number;
    multicolorExtraPerBag?: number;
    perPlateRate?: number;
    multicolorPerPlateRate?: number;
    bagsPerKg?: RateMap;
  };
  handleBag?: HandleBagRates;
  diagnosticBags?: TieredRates;
  sticker?: StickerRates;
  dotMatrixBill?: {
    multiplier?: number;
    carbonCopyExtraPerBook?: number;
    /** Size, then GSM, to the rate per book. */
    sizeRates?: Record<string, RateMap>;
  };
  keychain?: NumberedRates;
  pen?: NumberedRates;
  calendarTinning?: { top?: number; topBottom?: number };
};

export type TieredRates = {
  gstPct?: number;
  multiplier?: number;
  tiers?: (number | string)[];
  /** Combination or bag type, then tier, to the cost per piece. */
  baseCosts?: Record<string, RateMap>;
};

export type NumberedRates = { multiplier?: number; numberRates?: RateMap };

export type HandleBagRates = {
  fabricRatePerKg?: number;
  multiplier?: number;
  rollWidthInch?: number;
  printSheetMaxWidthInch?: number;
  printSheetMaxLengthInch?: number;
  flapLengthAllowanceInch?: number;
  flapHeightAllowanceInch?: number;
  gussetSeamAllowanceInch?: number;
  wallLengthAllowanceInch?: number;
  printingFirst1000Sheets?: number;
  printingPerNext1000Sheets?: number;
  singleColorPrintingFirst1000Sheets?: number;
  singleColorPrintingPerNext1000Sheets?: number;
  stitchingWithWall?: number;
  stitchingWithoutWall?: number;
  cuttingWastagePerBag?: number;
  handlePerBag?: number;
};

/** Selling multipliers that depend on the cost: the first slab whose limit is above the cost counts. */
export type MultiplierSlabs = {
  multiplierSlabs?: [limit: number | string, multiplier: number | string][];
  multiplierAbove?: number | string;
};

export type StickerRates = MultiplierSlabs & {
  halfCutPct?: number;
  dieRatePerSqIn?: number;
  punchingRatePer1000?: number;
  plainSheetRate?: number;
  nonTearableSheetRate?: number;
  clubbingRatePerSqIn?: number;
  clubbingFixedCost?: number;
};

/** The rate card of the outside press: rupees per piece by size, printed sides and quantity tier. */
export type ClubbingVendorRates = {
  vendorName: string;
  rates: Record<string, Partial<Record<ClubbingSide, TierRates>>>;
};

export type ClubbingSide = 'single' | 'double';

/** By quantity tier. A tier whose rate was emptied on the screen has none, and is not saved. */
export type TierRates = Record<string, number | undefined>;

/** The service's answer to a calculation. */
export type QuoteResult = {
  breakdown?: { label: string; amount: number }[];
  /** Cost before the multiplier. */
  subtotal?: number;
  multiplier?: number;
  /** Quoted amount with margin and GST. */
  total: number;
  perPiece?: number | null;
  perSticker?: number | null;
  totalQty?: number;
  description?: string;
  /** Whether this user may see cost figures. */
  costsVisible?: boolean;
  sticker?: StickerQuote;
  handleBag?: HandleBagLayout;
  clubbing?: ClubbingComparison;
  calendar?: CalendarEstimate;
};

export type StickerQuote = {
  width: number;
  height: number;
  area: number;
  columns: number;
  rows: number;
  stickersPerSheet: number;
  usableSheet: string;
  rotated: boolean;
  halfCut: boolean;
  halfCutPct?: number;
  selectedType: 'plain' | 'nontearable';
  sheetsNeeded: number;
  plainSheetRate?: number;
  plainSubtotal?: number;
  plainMultiplier?: number;
  plainHalfCutCost?: number;
  plainTotal: number;
  nonTearableSheetRate?: number;
  nonTearableSubtotal?: number;
  nonTearableMultiplier?: number;
  nonTearableHalfCutCost?: number;
  nonTearableTotal: number;
  clubbingEligible: boolean;
  clubbingUnavailableReason?: string;
  clubbingBlockColumns?: number;
  clubbingBlockRows?: number;
  clubbingStickersPerBlock?: number;
  clubbingSets?: number;
  clubbingRatePerSqIn?: number;
  clubbingFixedCost?: number;
  clubbingCost?: number;
  clubbingMultiplier?: number;
  clubbingTotal?: number;
  dieW?: number;
  dieH?: number;
};

/** How the flaps and walls of a handle bag are cut from the roll; sizes in inches. */
export type HandleBagLayout = {
  sheetAcross: number;
  sheetAlong: number;
  flapsPerSheet: number;
  flapA: number;
  flapB: number;
  sheetsAcross: number;
  sheetsNeeded: number;
  flapWastePct: number;
  /** Absent, with the other wall fields, when the bag has no gusset. */
  wallStripsAcross?: number;
  wallWidth?: number;
  wallLength?: number;
  wallWastePct?: number;
};

/** The business's own press against the outside one. */
export type ClubbingComparison = {
  vendorName: string;
  ourCost: number;
  ourTotal: number;
  vendorCost: number;
  vendorTotal: number;
  /** "ours", or any other value for the vendor. */
  winner: string;
};

export type CalendarEstimate = {
  qty: number;
  sizeLabel: string;
  printingPaper: string;
  paperLabel: string;
  pages: number | string;
  designs: number;
  tinningLabel: string;
  forms: { note: string; sheets: number; sides: number; printCost?: number }[];
  totalSheets: number;
  printedSides: number;
  colors: number;
  plateSets: number;
  totalImpressions: number;
  paperReamRate?: number;
  paperRatePerSheet?: number;
  paperCost?: number;
  plateRate?: number;
  plateSetRate?: number;
  plateCost?: number;
  printFirst1k?: number;
  printNextK?: number;
  printingCost?: number;
  tinningRate?: number;
  tinningCost?: number;
  totalCost?: number;
  costPerCalendar?: number;
};

export type Choice = { value: string; label: string };

export type CalendarOptions = {
  sizes: (Choice & {
    /** The sheet that the calendar prints on. */
    printingPaper: string;
    /** The papers that have a rate for that sheet. */
    papers: Choice[];
  })[];
  pages: Choice[];
  tinning: Choice[];
};

/** A numbered text that is ready to send. */
export type Quotation = { number: string; text: string };

export type QuotationHistoryEntry = {
  id: string;
  /** "reverse" or "calendar"; older entries may say "forward". */
  calcType: string;
  product: string;
  qty: number;
  customer: string;
  job: string;
  breakdown: { label: string; amount: number }[];
  subtotal: number;
  total: number;
  perPiece: number | null;
  multiplier: number | null;
  createdAt: string;
  /** What the price was asked for with. Older entries can lack it. */
  inputParams?: (Record<string, unknown> & { quotationNumber?: string; quotationText?: string }) | null;
};
