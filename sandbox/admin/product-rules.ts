/*
 * Keeps the least quantity that may be ordered of a product. A rule stores just the product's id,
 * and view adds the name and SKU whenever a rule is sent out. PUT both adds and changes, which
 * keeps it to one rule for a product.
 */
import type { ProductRule } from '#app/admin/settings/product-rules/records.ts';
import { sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { type Family, Refusal } from '#sandbox/service.ts';

/** The least that an order may hold of a product. */
export const sampleProductRules = (): ProductRule[] => [{ id: 'rule-1', productId: 'product-4', minQty: 100 }];

const ADMINS_ONLY = { roles: ['ADMIN'] };

export const productRules: Family = (on, store) => {
  const rules = store.use(sampleProductRules);
  const products = store.use(sampleProducts);
  // Gives a copy, so the product's details don't end up in the stored rule. A product that is gone
  // shows as null.
  const view = (rule: ProductRule): ProductRule => {
    const product = products.find(({ id }) => id === rule.productId);
    return { ...rule, product: product ? { id: product.id, name: product.name, sku: product.sku } : null };
  };

  on('GET', '/erp-config/product-rules', () => rules.map(view));
  on(
    'PUT',
    '/erp-config/product-rules',
    ({ body }) => {
      const { productId, minQty } = body ?? {};
      if (!products.some(({ id }) => id === productId)) throw new Refusal(400, 'Choose a product.');
      // Written as a negation so that a missing minQty is refused too, since undefined >= 1 is
      // false.
      if (!(minQty >= 1)) throw new Refusal(400, 'The minimum is 1 or more.');
      const known = rules.find((rule) => rule.productId === productId);
      // A PUT of 200 for product-4 changes rule-1 from 100 to 200 and adds nothing.
      if (known) return view(Object.assign(known, { minQty }));
      const rule = { id: `rule-${Date.now()}`, productId, minQty };
      rules.unshift(rule);
      return view(rule);
    },
    ADMINS_ONLY,
  );
  on(
    'DELETE',
    '/erp-config/product-rules/:productId',
    ({ params }) => {
      // The path carries the product's id, not the rule's: product-4 removes rule-1.
      const place = rules.findIndex(({ productId }) => productId === params.productId);
      if (place < 0) throw new Refusal(404, 'This rule no longer exists.');
      rules.splice(place, 1);
      return null;
    },
    ADMINS_ONLY,
  );
};
