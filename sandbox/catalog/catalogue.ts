/*
 * Supplies the sample categories, products and variation values, and derives product codes from a
 * category's fields. Products are written as details plus slab tuples, which `slabsOf` splits into
 * cost slabs and sale rates. Values, categories and products refer to each other by fixed ids, so
 * these have to stay in step. `productCode` walks the fields of a category in order and joins what
 * `codePart` makes of each value.
 */
import type {
  BuiltInField,
  OwnFieldValues,
  Product,
  ProductCategory,
  VariationField,
  VariationSetups,
} from '#app/business/products/records.ts';
import type { CostTableProduct, ProductCostSlab, RateSlab } from '#app/catalog/cost-table/records.ts';
import { Refusal } from '#sandbox/service.ts';

/** The catalogue that the product, order and cost table families share. */

/** Who may change it: whose menus lead to the cost table. */
export const CATALOGUE_KEEPERS = { roles: ['ADMIN', 'ACCOUNTS', 'PRODUCTION'] };

/**
 * Each id equals its key, so the values of built-in fields and of a category's own fields can be
 * looked up alike, by `field.id`.
 */
const BUILT_IN: Record<BuiltInField, Omit<VariationField, 'options'>> = {
  sizeInches: { id: 'sizeInches', builtIn: 'sizeInches', label: 'Size', required: true, inCode: true },
  gsm: { id: 'gsm', builtIn: 'gsm', label: 'GSM', required: true, inCode: true },
  paperType: { id: 'paperType', builtIn: 'paperType', label: 'Paper', required: false, inCode: false },
  sides: { id: 'sides', builtIn: 'sides', label: 'Sides', required: false, inCode: false },
};

/**
 * `change` is spread last and wins over the defaults. Each call makes a new field, so categories
 * don't share one object.
 */
const builtIn = (field: BuiltInField, change: Partial<VariationField> = {}): VariationField => ({
  ...BUILT_IN[field],
  options: [],
  ...change,
});

/** What the service asks for where the business has set up nothing. */
export const defaultFields = (): VariationField[] => [
  builtIn('sizeInches', { required: false }),
  builtIn('gsm', { required: false }),
  builtIn('paperType'),
  builtIn('sides'),
];

/**
 * Leaving out `fields` is what marks a category as not configured; it then gets the default
 * fields, as Envelopes does. An empty list would count as configured.
 */
const category = (id: string, name: string, code: string, fields?: VariationField[]): ProductCategory => ({
  id,
  name,
  configured: fields !== undefined,
  config: { code, fields: fields ?? defaultFields() },
});

/**
 * The order of the fields is also the order of the parts in a product code.
 */
export const sampleCategories = (): ProductCategory[] => [
  category('category-stickers', 'Stickers', 'ST', [
    builtIn('sizeInches', { options: ['3*2', '10x12'] }),
    builtIn('gsm'),
    { id: 'field-material', label: 'Material', required: true, inCode: true, options: ['Vinyl', 'Paper'] },
    { id: 'field-shape', label: 'Shape', required: false, inCode: false, options: [] },
  ]),
  category('category-cards', 'Visiting Cards', 'VC', [
    builtIn('sizeInches'),
    builtIn('gsm'),
    builtIn('paperType', { options: ['Art Matt', 'Art Gloss'] }),
    builtIn('sides', { inCode: true }),
  ]),
  category('category-letterheads', 'Letterheads', 'LH', [
    builtIn('sizeInches'),
    builtIn('gsm'),
    builtIn('paperType', { options: ['Bond'] }),
  ]),
  category('category-envelopes', 'Envelopes', 'EN'),
];

/** By the product's id. The silver sticker's material is no longer among the choices. */
export const sampleProductValues = (): VariationSetups['productValues'] => ({
  'product-1': { 'field-material': 'Vinyl', 'field-shape': 'Round' },
  'product-2': { 'field-material': 'Paper' },
  'product-3': { 'field-material': 'Silver Foil' },
});

/**
 * A null `unitPrice` means that the line gives no cost slab, a null `rate` that it gives no sale
 * rate. A null `maxQuantity` leaves the range open at the top.
 */
type Slab = [
  minQuantity: number,
  maxQuantity: number | null,
  unitPrice: number | null,
  setupCost: number | null,
  rate: number | null,
];

const EFFECTIVE_FROM = '2026-12-01T04:30:00.000Z';

/** A cost slab and a sale rate for each line that has them; the rate is for a job of the smallest quantity. */
function slabsOf(productId: string, slabs: Slab[]): { costSlabs: ProductCostSlab[]; rateSlabs: RateSlab[] } {
  // `flatMap` drops the lines that return an empty list. The envelope line from 500 has only a
  // rate of 2250, so it gives a rate slab and no cost slab, while the sample kit's line gives the
  // reverse. Slab ids count the lines, skipped ones included.
  return {
    costSlabs: slabs.flatMap(([minQuantity, maxQuantity, unitPrice, setupCost], index) =>
      unitPrice === null
        ? []
        : {
            id: `${productId}-slab-${index + 1}`,
            productId,
            minQuantity,
            maxQuantity,
            unitPrice,
            setupCost,
            effectiveFrom: EFFECTIVE_FROM,
          },
    ),
    rateSlabs: slabs.flatMap(([minQuantity, maxQuantity, , , rateAmount]) =>
      rateAmount === null ? [] : { minQuantity, maxQuantity, rateAmount },
    ),
  };
}

/**
 * Ids come from the position: the first sample is product-1. The agency rates and
 * `sampleProductValues` refer to products by these ids, so a new sample belongs at the end.
 */
export const sampleProducts = (): CostTableProduct[] => {
  // Repeats the id and name from `sampleCategories`; a change there has to be made here as well.
  const stickers = { id: 'category-stickers', name: 'Stickers' };
  const cards = { id: 'category-cards', name: 'Visiting Cards' };
  const common = { sides: 'SINGLE_SIDE', printingType: 'DIGITAL', gstRatePct: 18, isActive: true } as const;
  // The type lets a sample leave out what `common` supplies, yet still set it where it differs.
  const samples: [details: Omit<Product, 'id' | keyof typeof common> & Partial<Product>, slabs: Slab[]][] = [
    [
      {
        sku: 'ST3X2-90GSM-VINY',
        name: 'Prescription Sticker',
        category: stickers,
        sizeInches: '3*2',
        gsm: 90,
        hsnCode: '4821',
        weightPerUnitGrams: 0.6,
      },
      [
        [500, 999, 0.55, 150, 700],
        [1000, 4999, 0.42, 150, 1000],
        [5000, 20000, 0.36, null, 4200],
      ],
    ],
    [
      { sku: 'ST3X2-130GSM-PAPE', name: 'Dosage Sticker', category: stickers, sizeInches: '3x2', gsm: 130 },
      [[1000, 5000, 0.38, 100, 950]],
    ],
    [
      {
        sku: 'ST10X12-130GSM-SILV',
        name: 'Silver Window Sticker',
        category: stickers,
        sizeInches: '10x12',
        gsm: 130,
        printingType: 'SCREEN',
        weightPerUnitGrams: 11,
      },
      [
        [100, 499, 9.5, 400, 1900],
        [500, null, 7.25, 400, 7500],
      ],
    ],
    [
      {
        sku: 'VC3.5X2-300GSM-SS',
        name: 'Visiting Card',
        category: cards,
        sizeInches: '3.5x2',
        gsm: 300,
        paperType: 'Art Matt',
        hsnCode: '4911',
        weightPerUnitGrams: 1.4,
      },
      [
        [100, 999, 1.1, 50, 250],
        [1000, 10000, 0.6, 50, 1200],
      ],
    ],
    [
      {
        sku: 'VC3.5X2-300GSM-DS',
        name: 'Visiting Card, both sides',
        category: cards,
        sizeInches: '3.5x2',
        gsm: 300,
        paperType: 'Art Matt',
        sides: 'DOUBLE_SIDE',
        hsnCode: '4911',
        weightPerUnitGrams: 1.4,
      },
      [
        // A slip: the cost of a strip of five. It turns no month into a loss.
        [100, 999, 6, null, 450],
        [1000, 10000, 0.85, 50, 1600],
      ],
    ],
    [
      {
        sku: 'LH8.3X11.7-100GSM',
        name: 'Letterhead A4',
        category: { id: 'category-letterheads', name: 'Letterheads' },
        sizeInches: '8.3x11.7',
        gsm: 100,
        paperType: 'Bond',
        printingType: 'OFFSET',
        hsnCode: '4817',
        weightPerUnitGrams: 6.2,
      },
      [
        [100, 999, 1.7, 300, null],
        [1000, 20000, 1.35, 600, 2400],
      ],
    ],
    [
      {
        sku: 'EN9X4-90GSM',
        name: 'Window Envelope',
        category: { id: 'category-envelopes', name: 'Envelopes' },
        sizeInches: '9x4',
        gsm: 90,
        paperType: 'Maplitho',
        printingType: 'OFFSET',
        openSizeInches: '9.5x10',
        gstRatePct: 12,
      },
      [],
    ],
    [
      { sku: 'SAMPLE-KIT', name: 'Paper Sample Kit', sizeInches: '9x12', gsm: 0, gstRatePct: 0 },
      [[1, 100, 85, null, null]],
    ],
    [
      {
        sku: 'EN6X9-120GSM',
        name: 'Document Envelope',
        category: { id: 'category-envelopes', name: 'Envelopes' },
        sizeInches: '6x9',
        gsm: 120,
        paperType: 'Kraft',
      },
      [[500, null, null, null, 2250]],
    ],
    // Stands for whatever the online shop sells and the catalogue lacks.
    [{ sku: 'SHOPIFY-ITEM', name: 'Shopify Item', sizeInches: '', gsm: 0 }, [[1, null, 2, null, null]]],
  ];
  return samples.map(([details, slabs], index) => {
    const id = `product-${index + 1}`;
    // The order of the spreads matters: details come after `common`, so the silver sticker's
    // SCREEN replaces DIGITAL and the envelope's 12% replaces 18%.
    return { id, ...common, ...details, ...slabsOf(id, slabs) };
  });
};

/**
 * Takes an unknown id because it comes straight from a request. The comparison is strict, so a
 * missing id or one of another type ends in the same 404.
 */
export function findCategory(categories: ProductCategory[], id: unknown): ProductCategory {
  const found = categories.find((candidate) => candidate.id === id);
  if (!found) throw new Refusal(404, 'This category no longer exists.');
  return found;
}

/** The code of a product: the category's prefix, then the details that go into it. */
export function productCode({ config }: ProductCategory, values: OwnFieldValues): string {
  // For stickers, the values 3*2, 90 and Vinyl give 3X2, 90GSM and VINY, while the shape stays out
  // as it isn't `inCode`. Empty parts are dropped, so that a missing detail leaves no double
  // hyphen.
  const parts = config.fields
    .filter(({ inCode }) => inCode)
    .map((field) => codePart(field, (values[field.id] ?? '').trim()))
    .filter(Boolean);
  // No hyphen follows the prefix: ST and the three parts above become ST3X2-90GSM-VINY. Without
  // any parts the prefix alone is the code.
  return config.code + parts.join('-');
}

/**
 * An empty result means that the field adds nothing to the code.
 */
function codePart({ builtIn }: VariationField, value: string): string {
  // Brings the ways of writing a size to one form: 3*2, 3x2 and 3 × 2 all become 3X2, so they
  // can't pass as different codes.
  if (builtIn === 'sizeInches') return value.toUpperCase().replace(/\s/g, '').replace(/[*×]/g, 'X');
  // An empty value is returned as it is; with the suffix it would survive the filter as a bare
  // GSM.
  if (builtIn === 'gsm') return value && `${value}GSM`;
  // Anything but DOUBLE_SIDE counts as one side, an empty value included, so this part is present
  // whenever the field is in the code.
  if (builtIn === 'sides') return value === 'DOUBLE_SIDE' ? 'DS' : 'SS';
  // Other characters go before the cut, so spaces don't use up the four places: Silver Foil
  // becomes SILV and Art Matt becomes ARTM. Values that begin alike share a code.
  return value
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, 4);
}
