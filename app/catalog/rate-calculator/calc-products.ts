import type { Choice } from './records.ts';

export type CalcProduct = {
  label: string;
  /** The quantity counts pads or books, and each has a number of pages. */
  hasSheetsPerUnit?: boolean;
  /** Lamination can be chosen. */
  isLaminated?: boolean;
  sizes?: readonly Choice[];
  /** Sizes that are cut from a parent sheet of their own. */
  sizeParentMap?: Record<string, string>;
  fixedSize?: string;
  fixedSizeLabel?: string;
  fixedParent?: string;
  /** Shown above the fields of the product. */
  fixedInfo?: string;
};

export const ENVELOPE_SIZES: readonly Choice[] = [
  { value: 'env425x925', label: '4.25×9.25" Office / DL' },
  { value: 'env425x45', label: '4.25×4.5" Small' },
  { value: 'env425x63', label: '4.25×6.3" Medium' },
  { value: 'env525x75', label: '5.25×7.5" Document' },
  { value: 'env85x11', label: '8.5×11" A4 Envelope' },
  { value: 'env9x12', label: '9×12" Catalog' },
  { value: 'env11x17', label: '11×17" Large' },
];

/**
 * What the calculator prices, in the order of its drop-down. "calendar" has a form of its own and no entry here.
 *
 * A product with fields of its own also has a place in `QuoteForm` and `FRESH` (quote-form.ts), in `quoteRequest`, in the
 * `DETAILS` of reverse-form.tsx, which draw them, and in those of quotation-text.ts, which tell the customer.
 */
export const CALC_PRODUCTS: Record<string, CalcProduct> = {
  pads: {
    label: 'Pads (Gum Binding)',
    hasSheetsPerUnit: true,
    sizes: [...sameLabel('A4', 'A5', 'A6', 'A8'), { value: '1/3A4', label: '1/3 A4' }],
  },
  billbook: { label: 'Bill Book (Duplicate)', hasSheetsPerUnit: true, sizes: sameLabel('A4', 'A5', 'A8') },
  letterhead: { label: 'Letterheads', isLaminated: true, sizes: sameLabel('A4', 'A5') },
  pamphlet: {
    label: 'Pamphlet / Leaflet',
    isLaminated: true,
    sizes: [...sameLabel('A4', 'A5', 'A6'), { value: '1/3A4', label: '1/3 A4 (DL size)' }, ...sameLabel('DL')],
  },
  envelope: {
    label: 'Envelopes',
    sizes: ENVELOPE_SIZES,
    sizeParentMap: { env9x12: '1520', env11x17: '1823', env85x11: '1823' },
  },
  ppfile: {
    label: 'PP Files with Punching',
    fixedInfo: 'PP file pricing uses quantity tiers, GST, clip and pocket options.',
  },
  diagnosticbag: {
    label: 'X-ray / CT Scan Bags',
    fixedInfo: 'Small = X-ray bag 10.5x16 inch. Big = CT scan bag 16x21 inch.',
  },
  nonwovenbag: {
    label: 'Non Woven Bag',
    fixedInfo:
      'Choose bag size and single color or multicolor. Multicolor uses the multicolor printing rate per bag instead of the single-color rate.',
  },
  handlebag: {
    label: 'Handle Bag',
    fixedInfo:
      'Enter size in inches, Gazzette (0 = no gazzette), fabric GSM and wall GSM. Fabric rate is set in the Rates tab.',
  },
  dotmatrixbill: { label: 'Dot Matrix Bill', fixedInfo: 'Choose size, GSM and carbon-copy option.' },
  keychain: { label: 'Keychain', fixedInfo: 'Choose keychain number from the master rate list.' },
  pen: { label: 'Pen', fixedInfo: 'Choose pen number from the master rate list.' },
  sticker: {
    label: 'Sticker',
    fixedInfo:
      'In-house uses 12×18 sheets with 11.5×17.5 printable area. Clubbing is only plain stickers above 1000 pcs and 6 sq inch block area.',
  },
  file: {
    label: 'Files with Punching',
    isLaminated: true,
    fixedSize: 'file',
    fixedSizeLabel: '12×18"',
    fixedParent: '1925',
    fixedInfo: 'Fixed: 12×18 inch size | 19×25" parent sheet | 2 per sheet',
  },
  visiting: {
    label: 'Visiting Cards',
    isLaminated: true,
    fixedSize: 'visiting',
    fixedSizeLabel: '3.5×2"',
    fixedInfo: 'Fixed: 3.5×2" visiting card | 32 per 18×23" / 40 per 19×25" sheet',
  },
};

/** The press sheets that pieces are cut from, by parent key; inches. */
export const PARENT_SHEET_SIZES: Record<string, { width: number; height: number; label: string }> = {
  1823: { width: 18, height: 23, label: '18×23"' },
  1925: { width: 19, height: 25, label: '19×25"' },
  1520: { width: 15, height: 20, label: '15×20"' },
};

const CUTS_PER_SHEET: Record<string, Record<string, number>> = {
  1823: {
    A4: 4,
    A5: 8,
    A6: 16,
    A8: 64,
    '1/3A4': 6,
    DL: 6,
    visiting: 32,
    file: 1,
    env425x925: 4,
    env425x45: 8,
    env425x63: 6,
    env525x75: 4,
    env85x11: 2,
    env11x17: 1,
  },
  1925: {
    A4: 4,
    A5: 8,
    A6: 16,
    A8: 64,
    '1/3A4': 6,
    DL: 6,
    visiting: 40,
    file: 2,
    env425x925: 4,
    env425x45: 8,
    env425x63: 6,
    env525x75: 4,
    env85x11: 2,
  },
  1520: { env9x12: 1 },
};

const USUAL_CUTS = 4;

/** How many finished pieces one parent sheet yields. */
export function cutsPerSheet(parent: string, size: string): number {
  return CUTS_PER_SHEET[parent]?.[size] ?? USUAL_CUTS;
}

/** What the quotation adds to the A sizes. */
export const A_SIZE_INCHES: Record<string, string> = {
  A4: '8.27×11.69"',
  A5: '5.83×8.27"',
  A6: '4.13×5.83"',
  A8: '2.05×2.91"',
};

function sameLabel(...sizes: string[]): Choice[] {
  return sizes.map((size) => ({ value: size, label: size }));
}
