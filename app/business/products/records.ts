/** The catalogue, as the service sends it. */

export const PRINT_SIDES = ['SINGLE_SIDE', 'DOUBLE_SIDE'] as const;

export type PrintSides = (typeof PRINT_SIDES)[number];

export const PRINTING_TYPES = ['DIGITAL', 'OFFSET', 'SCREEN', 'FLEX'] as const;

export type PrintingType = (typeof PRINTING_TYPES)[number];

export const PRINTING_TYPE_LABELS: Record<PrintingType, string> = {
  DIGITAL: 'Digital',
  OFFSET: 'Offset',
  SCREEN: 'Screen',
  FLEX: 'Flex',
};

/** In percent, included in the sale rates. */
export const GST_RATES = [0, 5, 12, 18, 28] as const;

/** The details that every product has. A line's details narrow the catalogue in this order. */
export const VARIATION_FIELDS = ['sizeInches', 'gsm', 'paperType', 'sides'] as const;

export type BuiltInField = (typeof VARIATION_FIELDS)[number];

export const BUILT_IN_FIELD_LABELS: Record<BuiltInField, string> = {
  sizeInches: 'Size',
  gsm: 'GSM',
  paperType: 'Paper',
  sides: 'Sides',
};

export type Product = {
  id: string;
  /** The product code, upper case. */
  sku: string;
  name: string;
  category?: { id: string; name: string } | null;
  /** The finished size as typed, such as "3*2". */
  sizeInches: string;
  /** 0 means none. */
  gsm: number;
  paperType?: string | null;
  sides: PrintSides;
  printingType: PrintingType;
  hsnCode?: string | null;
  gstRatePct: number;
  /** The weight of one piece, for parcel weights. */
  weightPerUnitGrams?: number | null;
  /** The size before folding, which production reads. */
  openSizeInches?: string | null;
  description?: string | null;
  isActive: boolean;
};

/** One detail that orders for a category ask for. */
export type VariationField = {
  /** The `builtIn` key, or what the service gave an own field. An own field that isn't saved yet has "". */
  id: string;
  label: string;
  required: boolean;
  /** Whether the detail goes into the product code. */
  inCode: boolean;
  /** The choices; none means free text. */
  options: string[];
  /** The product's own column that the detail is linked to. Absent for the category's own fields. */
  builtIn?: BuiltInField;
};

export type ProductCategory = {
  id: string;
  name: string;
  /** False until the business has saved a setup; `config` then holds the service's default. */
  configured: boolean;
  config: {
    /** What the product codes of the category begin with. */
    code: string;
    fields: VariationField[];
  };
};

/** Texts by the id of their own field. */
export type OwnFieldValues = Record<string, string>;

export type VariationSetups = {
  categories: ProductCategory[];
  /** By the product's id, its values of its category's own fields. */
  productValues: Record<string, OwnFieldValues>;
};

/** "Single" or "Double"; an unknown code stays as it is. */
export function sidesText(sides: string | null | undefined): string {
  if (sides === 'SINGLE_SIDE') return 'Single';
  if (sides === 'DOUBLE_SIDE') return 'Double';
  return sides ?? '';
}
