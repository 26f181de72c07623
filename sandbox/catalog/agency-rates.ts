/*
 * Keeps a table of agency rates with a row per product and a column per quantity, which catalogue
 * keepers edit and agents read in a reduced form. The handlers share one stored table, where a
 * cell sits in its row's `rates` under the quantity of its column. A typed rate is stored as it
 * came; a margin is turned into a rate once, together with the cost it was based on. Reading goes
 * through `showRow`, which compares that cost with today's to mark cells as stale.
 */
import { randomUUID } from 'node:crypto';
import type { AgencyRateColumn, AgencyRateRow } from '#app/catalog/cost-table/agency-rates/records.ts';
import type { CostTableProduct } from '#app/catalog/cost-table/records.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { CATALOGUE_KEEPERS, sampleProducts } from './catalogue.ts';
import { findProduct, predictUnitCost, sampleSalesAgents } from './cost-table-samples.ts';

/** A rate as it was typed, or calculated from a margin on the cost of that day. */
type StoredRate = { rate: number; margin?: { pct: number; cost: number } };

export type StoredAgencyRates = {
  columns: AgencyRateColumn[];
  /**
   * `rates` is keyed by the column's quantity, not by its id, and a missing key is an empty cell.
   */
  rows: { id: string; productId: string; rates: Record<number, StoredRate> }[];
};

/**
 * The first row shows both states of a calculated rate. 420 plus 25% is 525, and 1000 units at
 * 0.42 still cost 420. The rate for 5000 was based on 1700, but at 0.36 a unit the cost is now
 * 1800, so that cell is stale.
 */
export const sampleAgencyRates = (): StoredAgencyRates => ({
  columns: [
    { id: 'agency-column-1', quantity: 1000 },
    { id: 'agency-column-2', quantity: 5000 },
  ],
  rows: [
    {
      id: 'agency-row-1',
      productId: 'product-1',
      rates: {
        1000: { rate: 525, margin: { pct: 25, cost: 420 } },
        // The cost has risen since.
        5000: { rate: 2040, margin: { pct: 20, cost: 1700 } },
      },
    },
    { id: 'agency-row-2', productId: 'product-4', rates: { 1000: { rate: 780 } } },
    // Without any cost.
    { id: 'agency-row-3', productId: 'product-7', rates: {} },
  ],
});

/** What agencies among the sales agents pay, by product and exact quantity. */
export const agencyRates: Family = (on, store) => {
  const products = store.use(sampleProducts);
  const table = store.use(sampleAgencyRates);

  // Adds without looking for duplicates, so callers check `isListed` first. The new row has no
  // rates, and its cells read as null.
  const addRow = ({ id }: CostTableProduct) => table.rows.push({ id: randomUUID(), productId: id, rates: {} });
  const isListed = ({ id }: CostTableProduct) => table.rows.some(({ productId }) => productId === id);

  // An agent reads the rates, and nothing of what is behind them.
  on('GET', '/cost-table/agency-rates/mine', ({ user }) => ({
    enabled: store.use(sampleSalesAgents).some(({ id, usesAgencyRatesForCommission }) => {
      // Compares with the signed-in user, so somebody who isn't among the sales agents gets false
      // rather than a refusal.
      return id === user.id && usesAgencyRatesForCommission;
    }),
    columns: table.columns,
    rows: table.rows.map((row) => {
      // `showRow` also returns costs, margins and stale marks. Picking the fields by name keeps
      // those from the agent, even if `AgencyRateRow` gains more of them.
      const shown = showRow(row.id, findProduct(products, row.productId), row.rates, table.columns);
      const { id, name, sku, details, cells } = shown;
      return { id, name, sku, details, cells };
    }),
  }));

  on(
    'GET',
    '/cost-table/agency-rates',
    () => ({
      columns: table.columns,
      rows: table.rows.map(({ id, productId, rates }) =>
        showRow(id, findProduct(products, productId), rates, table.columns),
      ),
    }),
    CATALOGUE_KEEPERS,
  );

  on(
    'POST',
    '/cost-table/agency-rates/products/all-with-cost',
    () => {
      // The list is complete before the first row is added, so its length is the number of new
      // rows. A second call in a row adds 0.
      const missing = products.filter((product) => product.costSlabs.length > 0 && !isListed(product));
      missing.forEach(addRow);
      return { added: missing.length };
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'POST',
    '/cost-table/agency-rates/products',
    ({ body }) => {
      // The codes in the catalogue are in capitals, so a code typed in small letters is found too.
      const sku = String(body?.sku ?? '').toUpperCase();
      const product = products.find((candidate) => candidate.sku === sku);
      if (!product) throw new Refusal(404, `There is no product with the code ${sku}.`);
      if (isListed(product)) throw new Refusal(409, `${sku} is already in the table.`);
      addRow(product);
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'DELETE',
    '/cost-table/agency-rates/products/:id',
    ({ params }) => {
      table.rows = table.rows.filter(({ id }) => id !== params.id);
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'POST',
    '/cost-table/agency-rates/columns',
    ({ body }) => {
      const quantity = body?.quantity;
      if (!Number.isInteger(quantity) || quantity < 1) throw new Refusal(400, 'The quantity must be at least 1.');
      if (table.columns.some((column) => column.quantity === quantity)) {
        throw new Refusal(409, `There is already a column for ${quantity}.`);
      }
      // Sorted by quantity, because `showRow` and the answers take the columns in stored order:
      // adding 2000 to 1000 and 5000 puts it between them.
      table.columns = [...table.columns, { id: randomUUID(), quantity }].toSorted((a, b) => a.quantity - b.quantity);
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'DELETE',
    '/cost-table/agency-rates/columns/:id',
    ({ params }) => {
      const column = table.columns.find(({ id }) => id === params.id);
      // Deleting a column that is already gone counts as done, not as an error.
      if (!column) return;
      table.columns = table.columns.filter((candidate) => candidate !== column);
      // Since rates are kept by quantity, they would otherwise stay behind and reappear as soon as
      // a column for the same quantity was added again.
      for (const { rates } of table.rows) delete rates[column.quantity];
    },
    CATALOGUE_KEEPERS,
  );

  on(
    'PUT',
    '/cost-table/agency-rates/cell',
    ({ body }) => {
      const row = table.rows.find(({ productId }) => productId === body?.productId);
      // Both row and column must still exist; otherwise a rate would be stored under a quantity
      // that no column shows.
      if (!row || !table.columns.some(({ quantity }) => quantity === body.quantity)) {
        throw new Refusal(404, 'This cell is no longer in the table.');
      }
      // Refusals are thrown in here, before the row is touched, so a bad value leaves the old rate
      // standing. Null means that the cell was cleared.
      const stored = readRate(body, findProduct(products, row.productId));
      if (stored) row.rates[body.quantity] = stored;
      else delete row.rates[body.quantity];
    },
    CATALOGUE_KEEPERS,
  );
};

function readRate(
  { quantity, rate, marginPct }: { quantity: number; rate: unknown; marginPct?: unknown },
  product: CostTableProduct,
): StoredRate | null {
  // A margin takes precedence: if both are sent, `rate` is ignored.
  if (marginPct !== undefined) {
    const cost = costOf(product, quantity);
    if (cost === null) throw new Refusal(400, `${product.sku} has no cost for a quantity of ${quantity}.`);
    if (typeof marginPct !== 'number' || marginPct < 0) throw new Refusal(400, 'The margin must not be below 0.');
    // The cost is stored beside the percentage so that `showRow` can tell later whether it has
    // changed. A margin of 25 on a cost of 420 gives 525.
    return { rate: toPaise(cost * (1 + marginPct / 100)), margin: { pct: marginPct, cost } };
  }
  // Clearing takes an explicit null; a rate that is left out is refused below.
  if (rate === null) return null;
  if (typeof rate !== 'number' || rate < 0) throw new Refusal(400, 'The rate must not be below 0.');
  return { rate };
}

function showRow(
  id: string,
  product: CostTableProduct,
  rates: Record<number, StoredRate>,
  columns: AgencyRateColumn[],
): AgencyRateRow {
  // Builds one record per kind of value, keyed by the quantities of the present columns, so each
  // column has an entry even where the row has no rate.
  const byQuantity = <Value>(read: (quantity: number, stored: StoredRate | undefined) => Value) =>
    Object.fromEntries(columns.map(({ quantity }) => [quantity, read(quantity, rates[quantity])]));
  const { sku, name, gsm, sizeInches } = product;
  return {
    id,
    productId: product.id,
    sku,
    name,
    details: [sizeInches, gsm && `${gsm} gsm`].filter(Boolean).join(' · '),
    cells: byQuantity((_, stored) => stored?.rate ?? null),
    costs: byQuantity((quantity) => costOf(product, quantity)),
    margins: byQuantity((_, stored) => stored?.margin?.pct ?? null),
    stale: byQuantity(
      (quantity, stored) => Boolean(stored?.margin) && stored?.margin?.cost !== costOf(product, quantity),
    ),
  };
}

/**
 * The cost of the whole quantity, not of one unit, as the rates are for the whole quantity too.
 * Null where no slab holds.
 */
function costOf(product: CostTableProduct, quantity: number): number | null {
  const unitCost = predictUnitCost(product, quantity);
  return unitCost === null ? null : toPaise(unitCost * quantity);
}

/**
 * Rounds to two decimals. Stored and present costs both pass through here, so the stale check,
 * which uses strict inequality, isn't set off by floating-point remainders.
 */
const toPaise = (amount: number) => Math.round(amount * 100) / 100;
