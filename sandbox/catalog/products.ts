/*
 * Serves the product list and the variation settings from which product codes are made. The
 * handlers close over the same products, categories and product values, and the two PUT routes
 * write into those objects, so later requests see the change. Both check what was sent before they
 * write anything.
 */
import { randomUUID } from 'node:crypto';
import type { VariationField } from '#app/business/products/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import {
  CATALOGUE_KEEPERS,
  findCategory,
  productCode,
  sampleCategories,
  sampleProducts,
  sampleProductValues,
} from './catalogue.ts';

export const products: Family = (on, store) => {
  const records = store.use(sampleProducts);
  const categories = store.use(sampleCategories);
  const productValues = store.use(sampleProductValues);

  // The slabs are split off into a copy, so the stored product keeps them for the cost and rate
  // reports.
  on('GET', '/products', () => records.map(({ costSlabs: _, rateSlabs: __, ...product }) => product));

  on('GET', '/product-variations', () => ({ categories, productValues }));

  on('POST', '/product-variations/sku-preview', ({ body }) => ({
    sku: productCode(findCategory(categories, body?.categoryId), body?.values ?? {}),
  }));

  on(
    'PUT',
    '/product-variations/categories/:id',
    ({ params, body }) => {
      const category = findCategory(categories, params.id);
      const sent: VariationField[] = Array.isArray(body?.fields) ? body.fields : [];
      // Each check yields its message or `false`, so one refusal can name both faults at once.
      const faults = [
        !body?.code && 'Enter a code prefix.',
        sent.some(({ label }) => !label?.trim()) && 'Every variation needs a heading.',
      ].filter((fault) => fault !== false);
      if (faults.length > 0) throw new Refusal(400, faults);
      // A field that was sent with an id keeps it, and a new one gets a random id. The label is
      // trimmed here because the check above only looked at a trimmed copy.
      const fields = sent.map((field) => ({ ...field, label: field.label.trim(), id: field.id || randomUUID() }));
      // The category is changed in place, since the list served by the other routes holds this
      // very object.
      Object.assign(category, { configured: true, config: { code: body.code, fields } });
      return category;
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'PUT',
    '/product-variations/products/:id',
    ({ params: { id = '' }, body }) => {
      // Without this check, values would be stored under an id that belongs to no product.
      if (!records.some((product) => product.id === id)) throw new Refusal(404, 'This product no longer exists.');
      // The values sent replace the earlier ones as a whole; a value left out is gone.
      productValues[id] = body?.values ?? {};
      return productValues[id];
    },
    CATALOGUE_KEEPERS,
  );
};
