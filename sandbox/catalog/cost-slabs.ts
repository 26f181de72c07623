/*
 * Edits the quantity slabs that costs and sale rates are read from, and the margin settings. A
 * request is first read into a complete slab by the `read` helpers, which throw on bad input, and
 * then stored on its product, so a refused request changes nothing. Lists are put back in order of
 * their smallest quantity after additions and changes. Single cost slabs are addressed by id
 * alone, while the bulk routes name the product.
 */
import { randomUUID } from 'node:crypto';
import type { CostTableProduct, ProductCostSlab, QuantityRange, RateSlab } from '#app/catalog/cost-table/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import { findProduct, sampleSettings } from './cost-table-samples.ts';

/** The cost and sale-rate slabs of the products, and the rules that orders are approved by. */
export const costSlabs: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const settings = store.use(sampleSettings);

  // The routes carry just the slab's id, so the products are searched for its owner. Callers need
  // both, as the list to replace hangs on the product.
  const findSlab = (id: string | undefined) => {
    for (const product of products) {
      const slab = product.costSlabs.find((candidate) => candidate.id === id);
      if (slab) return { product, slab };
    }
    throw new Refusal(404, 'This cost slab no longer exists.');
  };

  on(
    'POST',
    '/cost-table/slabs',
    ({ body }) => {
      const product = findProduct(products, body?.productId);
      const slab = readCostSlab(product, body);
      // Must come before the slab is stored. Starts are what is compared: with slabs from 500,
      // 1000 and 5000, another one from 1000 is refused.
      refuseSecondStart(product, slab);
      product.costSlabs = inOrder([...product.costSlabs, slab]);
      return slab;
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'PUT',
    '/cost-table/slabs/:id',
    ({ params, body }) => {
      const { product, slab } = findSlab(params.id);
      // `readCostSlab` hands out a new id, so the old one has to be spread over it. This also
      // keeps `refuseSecondStart` from taking the slab for its own rival. The rest is replaced,
      // not merged: a setup cost left out becomes null, and `effectiveFrom` becomes now.
      const changed = { ...readCostSlab(product, body), id: slab.id };
      refuseSecondStart(product, changed);
      Object.assign(slab, changed);
      // The change may have moved the slab's start past that of a neighbour.
      product.costSlabs = inOrder(product.costSlabs);
      return slab;
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'DELETE',
    '/cost-table/slabs/:id',
    ({ params }) => {
      const { product, slab } = findSlab(params.id);
      product.costSlabs = product.costSlabs.filter((candidate) => candidate !== slab);
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'POST',
    '/cost-table/products/:id/slabs/bulk',
    ({ params, body }) => {
      const product = findProduct(products, params.id);
      // Replaces the whole list, and the slabs get new ids. If one of those sent is bad, the error
      // comes before the assignment and the old list stays.
      product.costSlabs = inOrder(readList(body?.slabs).map((sent) => readCostSlab(product, sent)));
      return product.costSlabs;
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'POST',
    '/cost-table/products/:id/rate-slabs/bulk',
    ({ params, body }) => {
      const product = findProduct(products, params.id);
      const sent = readList(body?.slabs).map(readRateSlab);
      // Without `replaceAll` a slab takes the place of the one that starts at the same quantity.
      const kept = product.rateSlabs.filter(
        ({ minQuantity }) => !body.replaceAll && !sent.some((slab) => slab.minQuantity === minQuantity),
      );
      // With rates from 500, 1000 and 5000, sending one from 1000 keeps the other two; with
      // `replaceAll` it would be the only one left.
      product.rateSlabs = inOrder([...kept, ...sent]);
      return product.rateSlabs;
    },
    CATALOGUE_KEEPERS,
  );

  on('GET', '/cost-table/settings', () => settings, CATALOGUE_KEEPERS);

  on(
    'PUT',
    '/cost-table/settings',
    ({ body }) => {
      // All three must be sent each time, even if one changes: a missing value is no number and is
      // refused.
      const values = [body?.minApprovalMarginPct, body?.warningMarginPct, body?.agentCommissionPct];
      if (!values.every((value) => typeof value === 'number' && value >= 0 && value <= 100)) {
        throw new Refusal(400, 'Every percentage must be between 0 and 100.');
      }
      // Changes the object in place, because the handlers hold on to the one they got from the
      // store; a new object wouldn't reach them.
      return Object.assign(settings, body);
    },
    CATALOGUE_KEEPERS,
  );
};

function readCostSlab(product: CostTableProduct, sent: Partial<ProductCostSlab> | null): ProductCostSlab {
  // A null entry is treated as an empty one, so it ends in a 400 and not in a crash.
  const { unitPrice, setupCost } = sent ?? {};
  if (typeof unitPrice !== 'number' || unitPrice <= 0) throw new Refusal(400, 'Cost / Unit must be above 0.');
  return {
    id: randomUUID(),
    productId: product.id,
    ...readRange(sent),
    unitPrice,
    setupCost: setupCost ?? null,
    effectiveFrom: new Date().toISOString(),
  };
}

function readRateSlab(sent: Partial<RateSlab> | null): RateSlab {
  const rateAmount = sent?.rateAmount;
  if (typeof rateAmount !== 'number' || rateAmount <= 0) throw new Refusal(400, 'The sale rate must be above 0.');
  return { ...readRange(sent), rateAmount };
}

function readRange(sent: Partial<QuantityRange> | null): QuantityRange {
  const { minQuantity, maxQuantity } = sent ?? {};
  // Text such as "5" is refused as well, since `Number.isInteger` doesn't convert. The calls of
  // `Number` are there for the type checker.
  if (!Number.isInteger(minQuantity) || Number(minQuantity) < 1) throw new Refusal(400, 'Min Qty must be at least 1.');
  if (maxQuantity && maxQuantity < Number(minQuantity)) throw new Refusal(400, 'Max Qty must not be below Min Qty.');
  // A maximum of 0, or none, means no upper limit: 500 and 0 become 500 and null. A maximum equal
  // to the minimum is allowed.
  return { minQuantity: Number(minQuantity), maxQuantity: maxQuantity || null };
}

function refuseSecondStart(product: CostTableProduct, { id, minQuantity }: ProductCostSlab): void {
  if (product.costSlabs.some((slab) => slab.id !== id && slab.minQuantity === minQuantity)) {
    throw new Refusal(409, `${product.sku} already has a cost slab from ${minQuantity}.`);
  }
}

/**
 * Refuses an empty list too, so a bulk request can't be used to clear a product's slabs. The
 * entries themselves are checked by the callers.
 */
function readList(sent: unknown): Record<string, never>[] {
  if (!Array.isArray(sent) || sent.length === 0) throw new Refusal(400, 'Send at least one slab.');
  return sent;
}

/**
 * Returns a sorted copy and leaves its argument alone, so the result has to be assigned.
 */
function inOrder<Slab extends QuantityRange>(slabs: Slab[]): Slab[] {
  return slabs.toSorted((a, b) => a.minQuantity - b.minQuantity);
}
