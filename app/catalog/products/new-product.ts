import type { OwnFieldValues, PrintingType, ProductCategory, VariationField } from '#app/business/products/records.ts';

/** The choice "+ New category…" in the place of a category's id. */
export const NEW_CATEGORY = '+ new';

/** What the dialog holds of a product that doesn't exist yet. */
export type ProductDraft = {
  /** "" until one is chosen. */
  categoryId: string;
  newCategoryName: string;
  /** Texts by field id; the built-in fields' ids are their keys. */
  values: OwnFieldValues;
  name: string;
  printingType: PrintingType;
  hsnCode: string;
  gstRate: string;
  /** The code typed by hand; null while it follows the details. */
  typedCode: string | null;
  /** The service's latest code, and the values that it was made from. */
  preview: { code: string; values: OwnFieldValues } | null;
};

export const EMPTY_PRODUCT_DRAFT: ProductDraft = {
  categoryId: '',
  newCategoryName: '',
  values: { sides: 'SINGLE_SIDE' },
  name: '',
  printingType: 'DIGITAL',
  hsnCode: '',
  gstRate: '0',
  typedCode: null,
  preview: null,
};

/** What a category asks for that is created together with its first product. */
const NEW_CATEGORY_FIELDS: VariationField[] = [
  { id: 'sizeInches', builtIn: 'sizeInches', label: 'Size', required: true, inCode: true, options: [] },
  { id: 'gsm', builtIn: 'gsm', label: 'GSM', required: true, inCode: true, options: [] },
  { id: 'paperType', builtIn: 'paperType', label: 'Paper', required: false, inCode: false, options: [] },
  { id: 'sides', builtIn: 'sides', label: 'Sides', required: false, inCode: false, options: [] },
];

/** Another category asks for other details, so those given so far go, and a code typed for them. */
export function withCategory(draft: ProductDraft, categoryId: string): ProductDraft {
  return { ...draft, categoryId, values: { ...EMPTY_PRODUCT_DRAFT.values }, typedCode: null, preview: null };
}

export function fieldsOf(categoryId: string, categories: readonly ProductCategory[]): VariationField[] {
  if (categoryId === NEW_CATEGORY) return NEW_CATEGORY_FIELDS;
  const category = categories.find(({ id }) => id === categoryId);
  if (!category) return [];
  if (category.configured) return category.config.fields;
  // Without a setup of the business's own, a product still needs what makes it a product of its own.
  return category.config.fields.map((field) => ({
    ...field,
    required: field.required || field.builtIn === 'sizeInches' || field.builtIn === 'gsm',
  }));
}

/** What is still missing, or an empty text. */
export function checkProduct(draft: ProductDraft, fields: readonly VariationField[]): string {
  const hasCategory = draft.categoryId === NEW_CATEGORY ? draft.newCategoryName.trim() : draft.categoryId;
  if (!hasCategory) return 'Pick a product category.';
  if (!draft.name.trim()) return 'Product name is required.';
  return checkRequired(fields, draft.values);
}

export function checkRequired(fields: readonly VariationField[], values: OwnFieldValues): string {
  const missing = fields.filter(({ id, required }) => required && !values[id]?.trim());
  return missing.length > 0 ? `Required: ${missing.map(({ label }) => label).join(', ')}` : '';
}

export function productBody(draft: ProductDraft, fields: readonly VariationField[]) {
  const { categoryId, values, typedCode, preview } = draft;
  // A code made from earlier details would name the wrong product; without one the service makes its own.
  const code = typedCode ?? (preview?.values === values ? preview.code : '');
  return {
    sku: code.trim() || undefined,
    name: draft.name.trim(),
    ...(categoryId === NEW_CATEGORY ? { categoryName: draft.newCategoryName.trim() } : { categoryId }),
    sizeInches: values.sizeInches ?? '',
    gsm: Number(values.gsm ?? ''),
    paperType: values.paperType ?? '',
    sides: values.sides || 'SINGLE_SIDE',
    printingType: draft.printingType,
    hsnCode: draft.hsnCode,
    gstRatePct: Number(draft.gstRate),
    variationValues: ownFieldValues(fields, values),
  };
}

/** The values of a category's own fields as the service keeps them: each field with its text, "" for none. */
export function ownFieldValues(fields: readonly VariationField[], values: OwnFieldValues): OwnFieldValues {
  const own = fields.filter(({ builtIn }) => !builtIn);
  return Object.fromEntries(own.map(({ id }) => [id, (values[id] ?? '').trim()]));
}
