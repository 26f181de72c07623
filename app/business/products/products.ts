import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';
import type { PrintSides, Product } from './records.ts';

/** What orders need to know of a product. */
export type OrderProduct = Pick<
  Product,
  'id' | 'sku' | 'name' | 'sizeInches' | 'gsm' | 'sides' | 'weightPerUnitGrams'
> & {
  category: { id: string; name: string } | null;
  paperType: string;
};

/** The catalogue as GET /products sends it, whatever a product lacks. */
export function readProducts(products: readonly Product[]): OrderProduct[] {
  return asList(products).map(({ id, sku, name, category, sizeInches, gsm, paperType, sides, weightPerUnitGrams }) => ({
    id: readText(id),
    sku: readText(sku),
    name: readText(name),
    category: category?.id ? { id: readText(category.id), name: readText(category.name) } : null,
    sizeInches: readText(sizeInches),
    gsm: readAmount(gsm) ?? 0,
    paperType: readText(paperType),
    sides: (readText(sides) || 'SINGLE_SIDE') as PrintSides,
    weightPerUnitGrams: readAmount(weightPerUnitGrams),
  }));
}

/** For the boxes that products are chosen in. */
export const NO_PRODUCTS = 'No products yet. They are added in the Cost Table.';

/** "Visiting Card | 3.5x2 | 300 GSM | Art Matt" */
export function productText({ name, sizeInches, gsm, paperType }: OrderProduct): string {
  return [name, sizeInches, `${gsm} GSM`, ...(paperType ? [paperType] : [])].join(' | ');
}
