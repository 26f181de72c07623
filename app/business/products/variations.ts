import {
  type BuiltInField,
  type OwnFieldValues,
  type Product,
  sidesText,
  VARIATION_FIELDS,
  type VariationField,
  type VariationSetups,
} from './records.ts';

/**
 * From the details chosen on an order line to a product of its category. The products given are always those of one
 * category, in the service's order; nothing here changes what it is given.
 */

/** What of a product the details are compared with. */
export type Variant = Pick<Product, 'id' | 'sizeInches' | 'gsm' | 'paperType' | 'sides'>;

/** A line of an order, as far as it says which product is meant. */
export type VariationLine = {
  /** "" means no product. */
  productId: string;
  sizeInches: string;
  /** 0 means not chosen. */
  gsm: number;
  paperType: string;
  /** "" means any. */
  sides: string;
};

/** The details that only the line's category has. */
export type CustomFieldFilter = {
  /** The line's values. */
  values: OwnFieldValues;
  productValues: VariationSetups['productValues'];
  /** The id of a field that doesn't narrow. */
  except?: string;
};

/**
 * The products that fit the line. A detail that none of the remaining products has is ignored, so the list never runs
 * empty; `applied` tells which of the built-in details took effect.
 */
export function narrowVariants<Item extends Variant>(
  products: readonly Item[],
  line: VariationLine,
  excepted?: BuiltInField,
  custom?: CustomFieldFilter,
): { candidates: Item[]; applied: Set<BuiltInField> } {
  let candidates = [...products];
  const applied = new Set<BuiltInField>();
  const keepIfAny = (fits: (product: Item) => boolean): boolean => {
    const fitting = candidates.filter(fits);
    if (fitting.length === 0) return false;
    candidates = fitting;
    return true;
  };

  for (const field of VARIATION_FIELDS) {
    const wanted = comparable(builtInValue(line, field), field);
    if (field === excepted || !wanted) continue;
    if (keepIfAny((product) => comparable(builtInValue(product, field), field) === wanted)) applied.add(field);
  }
  for (const [fieldId, value] of Object.entries(custom?.values ?? {})) {
    const wanted = comparable(value);
    if (fieldId === custom?.except || !wanted) continue;
    keepIfAny((product) => comparable(custom?.productValues[product.id]?.[fieldId]) === wanted);
  }
  return { candidates, applied };
}

/**
 * The line with its product: the only one that fits, else the one it had while that still fits. Details that the line
 * leaves open are filled from the product, and a paper or sides that no product has give way to the product's own.
 */
export function resolveVariation<Line extends VariationLine>(
  line: Line,
  products: readonly Variant[],
  custom?: CustomFieldFilter,
): Line {
  const { candidates, applied } = narrowVariants(products, line, undefined, custom);
  const product = candidates.length === 1 ? candidates[0] : candidates.find(({ id }) => id === line.productId);
  if (!product) return { ...line, productId: '' };
  return {
    ...line,
    productId: product.id,
    sizeInches: builtInValue(line, 'sizeInches').trim() ? line.sizeInches : product.sizeInches,
    gsm: line.gsm || product.gsm,
    paperType: applied.has('paperType') ? line.paperType : (product.paperType ?? ''),
    sides: applied.has('sides') ? line.sides : product.sides,
  };
}

/** What can still be chosen for a built-in detail, given the line's other details. Sides come as codes. */
export function variationOptions(
  products: readonly Variant[],
  line: VariationLine,
  field: BuiltInField,
  custom?: CustomFieldFilter,
): string[] {
  const { candidates } = narrowVariants(products, line, field, custom);
  return distinctSorted(
    candidates.map((product) => builtInValue(product, field)),
    field,
  );
}

/** What can still be chosen for one of the category's own fields, given the line's other details. */
export function customFieldOptions(
  products: readonly Variant[],
  line: VariationLine,
  fieldId: string,
  custom: CustomFieldFilter,
): string[] {
  const { candidates } = narrowVariants(products, line, undefined, { ...custom, except: fieldId });
  return distinctSorted(candidates.map((product) => custom.productValues[product.id]?.[fieldId] ?? ''));
}

/** A detail of the line as people read it, or an empty text. */
export function lineFieldValue(
  field: Pick<VariationField, 'id' | 'builtIn'>,
  line: Omit<VariationLine, 'productId'>,
  ownValues: OwnFieldValues,
): string {
  if (!field.builtIn) return (ownValues[field.id] ?? '').trim();
  const value = builtInValue(line, field.builtIn).trim();
  return field.builtIn === 'sides' ? sidesText(value) : value;
}

function builtInValue(record: Partial<Record<BuiltInField, string | number | null>>, field: BuiltInField): string {
  const value = record[field] ?? '';
  return field === 'gsm' && !(Number(value) > 0) ? '' : String(value);
}

/** Values that people would call the same have the same comparable text: "3 × 2" and "3x2", "Art " and "art". */
function comparable(value: string | undefined, field?: BuiltInField): string {
  const text = (value ?? '').toLowerCase();
  return field === 'sizeInches' ? text.replace(/\s/g, '').replace(/[*×]/g, 'x') : text.trim();
}

const byText = new Intl.Collator('en-IN', { numeric: true });

/** Of the values that are the same, the spelling met first. */
function distinctSorted(values: string[], field?: BuiltInField): string[] {
  const spellings = new Map<string, string>();
  for (const value of values) {
    const key = comparable(value, field);
    if (key && !spellings.has(key)) spellings.set(key, value);
  }
  return [...spellings.values()].sort(byText.compare);
}
