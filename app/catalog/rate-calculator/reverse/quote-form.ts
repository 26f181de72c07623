import { CALC_PRODUCTS } from '#app/catalog/rate-calculator/calc-products.ts';

export type Sides = 'single' | 'double';
export type PrintMode = 'single' | 'multicolor';
export type StickerType = 'plain' | 'nontearable';

/** Everything that can be typed or chosen for a quote, whatever the product. Lengths are inches. */
export type QuoteForm = {
  customer: string;
  /** A key of `CALC_PRODUCTS`, or "calendar". */
  product: string;
  /** Pieces; pads or books for products with pages per unit. */
  quantity: number;

  pagesPerUnit: number;
  finalSize: string;
  paper: string;
  /** 4 is CMYK. */
  colors: number;
  sides: Sides;
  lamination: string;
  envelopeWindow: boolean;
  fileClip: boolean;
  filePocket: boolean;

  micron: number;
  creasing: Sides;
  ppFileClip: boolean;
  pocketSides: number;

  diagnosticBag: 'small' | 'big';

  nonWovenSize: string;
  nonWovenPrinting: PrintMode;
  nonWovenPlates: '1' | '2';
  /** Null takes the rate of the master rates. */
  nonWovenPlateRate: number | null;

  bagLength: number;
  bagHeight: number;
  /** The width of the wall; 0 is a bag without one. */
  bagGusset: number;
  bagGsm: number;
  bagWallGsm: number;
  bagPrinting: PrintMode;

  dotMatrixSize: string;
  dotMatrixGsm: number;
  carbonCopy: boolean;

  keychain: string;
  pen: string;

  stickerLength: number;
  stickerWidth: number;
  stickerType: StickerType;
  halfCutting: boolean;
  dieCutting: boolean;

  /** An admin's own; null, as for everybody else, takes the one of the master rates. */
  multiplier: number | null;
};

const USUAL_QUANTITY = 1000;

/** What the form starts with again each time one of these products is chosen. */
const FRESH = {
  sticker: { quantity: USUAL_QUANTITY, stickerLength: 2, stickerWidth: 3, stickerType: 'plain', halfCutting: false },
  ppfile: { quantity: USUAL_QUANTITY, sides: 'single', creasing: 'single', ppFileClip: true, pocketSides: 0 },
  diagnosticbag: { quantity: USUAL_QUANTITY, diagnosticBag: 'small' },
  nonwovenbag: {
    quantity: USUAL_QUANTITY,
    nonWovenSize: '12x15',
    nonWovenPrinting: 'single',
    nonWovenPlates: '1',
    nonWovenPlateRate: null,
  },
  handlebag: {
    quantity: USUAL_QUANTITY,
    bagLength: 12,
    bagHeight: 15,
    bagGusset: 0,
    bagGsm: 80,
    bagWallGsm: 80,
    bagPrinting: 'single',
  },
  dotmatrixbill: { quantity: USUAL_QUANTITY, dotMatrixSize: '4x6', dotMatrixGsm: 70, carbonCopy: false },
  keychain: { quantity: USUAL_QUANTITY, keychain: 'KC1' },
  pen: { quantity: USUAL_QUANTITY, pen: 'PEN1' },
} as const satisfies Record<string, Partial<QuoteForm>>;

export const FIRST_QUOTE_FORM: QuoteForm = {
  ...FRESH.sticker,
  ...FRESH.ppfile,
  ...FRESH.diagnosticbag,
  ...FRESH.nonwovenbag,
  ...FRESH.handlebag,
  ...FRESH.dotmatrixbill,
  ...FRESH.keychain,
  ...FRESH.pen,
  customer: '',
  product: 'pads',
  quantity: 50,
  pagesPerUnit: 100,
  finalSize: 'A4',
  paper: 'map100',
  colors: 4,
  lamination: 'none',
  envelopeWindow: false,
  fileClip: true,
  filePocket: false,
  micron: 300,
  dieCutting: false,
  multiplier: null,
};

/** The form after another product was chosen. */
export function withProduct(form: QuoteForm, product: string): QuoteForm {
  if (product in FRESH) return { ...form, product, ...FRESH[product as keyof typeof FRESH] };
  const { fixedSize, sizes } = CALC_PRODUCTS[product] ?? {};
  return {
    ...form,
    product,
    finalSize: fixedSize ?? sizes?.[0]?.value ?? form.finalSize,
    ...(product === 'file' && { fileClip: true, filePocket: false }),
  };
}

/** The press sheet that the pieces are cut from. It follows from the product and the size; nobody chooses it. */
export function parentSheetOf({ product, finalSize }: Pick<QuoteForm, 'product' | 'finalSize'>): string {
  const { sizeParentMap, fixedParent } = CALC_PRODUCTS[product] ?? {};
  return sizeParentMap?.[finalSize] ?? fixedParent ?? '1823';
}
