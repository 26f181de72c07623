/*
 * Gives admins a plain table view of the sandbox's shared records, with paging, search, editing
 * and a small query. Each table pairs the stored array, which changes go into, with a function
 * that makes the rows to show; for most tables the two are the same objects. Typed input passes
 * through readRecord before it is stored, and unknown table names are refused by find.
 */
import { randomUUID } from 'node:crypto';
import type { DbRow } from '#app/admin/database/records.ts';
import { sampleBusiness } from '#sandbox/business/business.ts';
import { sampleCategories, sampleProducts } from '#sandbox/catalog/catalogue.ts';
import { type Family, Refusal } from '#sandbox/service.ts';
import { type SampleUser, sampleUsers } from '#sandbox/users.ts';

/**
 * Rows are made on each request, so they reflect changes from other screens. Where they are
 * copies, as for users, writing to them would be lost; changes must go to records.
 */
type Table = {
  rows: () => DbRow[];
  /** What is added comes to the end of it. */
  records: object[];
};

/** The tables behind every other family: what is changed here, all screens show. */
export const database: Family = (on, store) => {
  const business = store.use(sampleBusiness);
  const users = store.use(sampleUsers);
  const plain = (records: object[]): Table => ({ records, rows: () => records as DbRow[] });

  const tables: Record<string, Table> = {
    // Nobody gets a password to see, not even scrambled.
    user: {
      records: users,
      // The password is taken out of the copy, and only whether there is one remains. Search and
      // columns work on these rows, so they don't see it either.
      rows: () => users.map(({ password, ...user }) => ({ ...user, passwordHash: password ? 'set' : null })),
    },
    customer: plain(business.customers),
    product: plain(store.use(sampleProducts)),
    productCategory: plain(store.use(sampleCategories)),
    paymentAccount: plain(business.paymentAccounts),
    vendor: plain(business.vendors),
    order: { records: business.orders, rows: () => business.orders as unknown as DbRow[] },
    orderItem: {
      records: [],
      // Items are stored inside their orders, so this table is put together from them, and orderId
      // tells where each belongs.
      rows: () =>
        business.orders.flatMap(({ id, items }) => items.map((item) => ({ ...item, orderId: id }) as unknown as DbRow)),
    },
    shipment: plain(business.shipments),
    printSheet: plain(business.sheets),
    godown: plain([]),
  };

  const find = (name: string | undefined): Table => {
    // Looks at own keys only, so a name like "constructor", which every object inherits, counts as
    // unknown.
    const table = Object.hasOwn(tables, name ?? '') ? tables[name ?? ''] : undefined;
    if (!table) throw new Refusal(404, `There is no table "${name}".`);
    return table;
  };
  // Records may differ in their fields, so the columns are gathered from the first 20 rows, in the
  // order they first appear. A field found only further down is not listed.
  const columnsOf = (rows: readonly DbRow[]) => [...new Set(rows.slice(0, 20).flatMap((row) => Object.keys(row)))];

  /** Turns typed texts into what their column holds, and a password into that of its account. */
  const readRecord = (name: string | undefined, body: DbRow): DbRow => {
    const rows = find(name).rows();
    const record: DbRow = {};
    for (const [column, value] of Object.entries(body)) {
      // The first row with a value in this column tells its type. If none has one, the input is
      // stored as it came.
      const stored = rows.find((row) => row[column] !== null && row[column] !== undefined)?.[column];
      if (column === 'passwordHash' && name === 'user') record.password = value;
      else if (typeof stored === 'number' && typeof value === 'string') {
        if (Number.isNaN(Number(value))) throw new Refusal(400, `Invalid value for argument \`${column}\`.`);
        // In a number column "12" becomes 12 and "abc" was refused above. A blank text would count
        // as 0, so it is turned into null instead.
        record[column] = value.trim() === '' ? null : Number(value);
      } else record[column] = value;
    }
    return record;
  };
  const ADMINS_ONLY = { roles: ['ADMIN'] };

  on(
    'GET',
    '/admin/db/tables',
    () => ({
      tables: Object.keys(tables),
      counts: Object.fromEntries(Object.entries(tables).map(([name, { rows }]) => [name, rows().length])),
    }),
    ADMINS_ONLY,
  );

  on(
    'GET',
    '/admin/db/table/:table',
    ({ params, query }) => {
      const all = find(params.table).rows();
      const wanted = query.get('search')?.toLowerCase() ?? '';
      // Matches any text or number directly in the row. Nested objects, lists and booleans are not
      // searched.
      const found = all.filter((row) => !wanted || Object.values(row).some((value) => holds(value, wanted)));
      const limit = Number(query.get('limit') ?? 50);
      // Pages count from 1: page 2 with a limit of 50 starts at index 50. The total counts all
      // matches, not just this page.
      const start = (Number(query.get('page') ?? 1) - 1) * limit;
      const page = { rows: found.slice(start, start + limit), total: found.length };
      // The columns come from the whole table, so they stay when a search finds nothing.
      return all.length > 0 ? { ...page, columns: columnsOf(all) } : page;
    },
    ADMINS_ONLY,
  );

  on(
    'POST',
    '/admin/db/table/:table',
    ({ params, body }) => {
      const { records, rows } = find(params.table);
      const record = readRecord(params.table, body ?? {});
      if (record.sku && rows().some(({ sku }) => sku === record.sku)) {
        throw new Refusal(400, 'Unique constraint failed on the fields: (`sku`)');
      }
      // Blank values come first, the typed ones replace them, and the new id wins over both.
      records.push({ ...blankOf(rows()[0]), ...record, id: randomUUID() });
      return null;
    },
    ADMINS_ONLY,
  );

  on(
    'PATCH',
    '/admin/db/table/:table/:id',
    ({ params, body }) => {
      // Searches records and not rows, so that the assignment reaches the stored object.
      const record = find(params.table).records.find((row) => (row as DbRow).id === params.id);
      if (!record) throw new Refusal(404, 'This record no longer exists.');
      Object.assign(record, readRecord(params.table, body ?? {}));
      return null;
    },
    ADMINS_ONLY,
  );

  on(
    'DELETE',
    '/admin/db/table/:table/:id',
    ({ params }) => {
      const { records } = find(params.table);
      const place = records.findIndex((row) => (row as DbRow).id === params.id);
      if (place < 0) throw new Refusal(404, 'This record no longer exists.');
      records.splice(place, 1);
      return null;
    },
    ADMINS_ONLY,
  );

  on(
    'POST',
    '/admin/db/query',
    ({ body }) => {
      // Takes one form only, such as SELECT * FROM "vendor" LIMIT 5; with keywords in either case.
      // A text that doesn't match leaves the name undefined and gets an error in the answer
      // instead of a refusal.
      const [, name, limit] = /^\s*SELECT \* FROM "?(\w+)"? LIMIT (\d+)\s*;?\s*$/i.exec(body?.sql ?? '') ?? [];
      if (!name || !Object.hasOwn(tables, name)) {
        return { error: 'The sandbox only knows: SELECT * FROM <table> LIMIT <n>' };
      }
      const rows = find(name).rows().slice(0, Number(limit));
      return { rows, columns: columnsOf(rows) };
    },
    ADMINS_ONLY,
  );
};

/**
 * Expects the wanted text in lower case already, since only the value is converted here.
 */
function holds(value: unknown, wanted: string): boolean {
  return (typeof value === 'string' || typeof value === 'number') && String(value).toLowerCase().includes(wanted);
}

/** A record that says nothing but that it is in use, so that other screens find every column. */
function blankOf(sample: DbRow | undefined): Partial<SampleUser> & DbRow {
  // Takes the first row as its model: { name: 'Asha', rate: 5, isActive: false } gives { name: '',
  // rate: null, isActive: true }. Lists become empty lists, and an empty table gives an empty
  // record.
  return Object.fromEntries(
    Object.entries(sample ?? {}).map(([column, value]) => [
      column,
      column === 'isActive' ? true : Array.isArray(value) ? [] : typeof value === 'string' ? '' : null,
    ]),
  );
}
