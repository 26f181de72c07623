/*
 * Lists the products of the cost table and adds new ones, along with a category if the name given
 * is unknown. Adding settles the category first, then derives the code from it, and stores
 * category, product and own field values once the code has proved unique. New products start
 * without slabs, so no cost is known for them yet.
 */
import { randomUUID } from 'node:crypto';
import { type ProductCategory, VARIATION_FIELDS } from '#app/business/products/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import {
  CATALOGUE_KEEPERS,
  defaultFields,
  findCategory,
  productCode,
  sampleCategories,
  sampleProducts,
  sampleProductValues,
} from './catalogue.ts';

export const costTable: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const categories = store.use(sampleCategories);
  const productValues = store.use(sampleProductValues);

  on('GET', '/cost-table/products', () => products, CATALOGUE_KEEPERS);

  on(
    'POST',
    '/cost-table/products',
    ({ body }) => {
      // An id takes precedence over a name. A request without a body ends here, as the empty name
      // is refused, so the lines below can read `body` directly.
      const category = body?.categoryId
        ? findCategory(categories, body.categoryId)
        : categoryCalled(String(body?.categoryName ?? '').trim(), categories);
      const builtInValues = VARIATION_FIELDS.map((field) => [field, String(body[field] || '')]);
      // The built-in values come last and win over own values of the same key.
      const values = { ...body.variationValues, ...Object.fromEntries(builtInValues) };
      // A code that was sent replaces the derived one. Capitals keep the comparison below from
      // missing a duplicate.
      const sku = String(body.sku || productCode(category, values)).toUpperCase();
      if (products.some((product) => product.sku === sku)) {
        throw new Refusal(409, `There is already a product with the code ${sku}.`);
      }
      const { name, sizeInches, gsm, paperType, sides, printingType, hsnCode, gstRatePct } = body;
      const product: CostTableProduct = {
        id: randomUUID(),
        sku,
        name,
        category: { id: category.id, name: category.name },
        sizeInches,
        gsm,
        paperType,
        sides,
        printingType,
        hsnCode,
        gstRatePct,
        isActive: true,
        costSlabs: [],
        rateSlabs: [],
      };
      // Waits until the code is accepted, so a refused product leaves no empty category behind.
      if (!categories.includes(category)) categories.push(category);
      products.push(product);
      productValues[product.id] = body.variationValues ?? {};
      return product;
    },
    CATALOGUE_KEEPERS,
  );
};

/** The category of that name, or a new one that isn't in the catalogue yet. */
function categoryCalled(name: string, categories: ProductCategory[]): ProductCategory {
  if (!name) throw new Refusal(400, 'Pick a product category.');
  // Ignores case, so "stickers" finds Stickers and makes no second category.
  const found = categories.find((category) => category.name.toLowerCase() === name.toLowerCase());
  // The first two letters or digits serve as the prefix: Door Hangers gives DO.
  const code = name.replace(/[^a-z0-9]/gi, '').slice(0, 2);
  return (
    found ?? {
      id: randomUUID(),
      name,
      configured: false,
      config: { code: code.toUpperCase(), fields: defaultFields() },
    }
  );
}
