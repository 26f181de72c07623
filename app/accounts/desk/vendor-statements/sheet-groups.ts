import { sumMoney } from '#app/accounts/records/sum-money.ts';
import { groupBy } from '#app/foundation/text/lists.ts';
import type { SheetProduct, VendorStatementEntry } from './records.ts';

/** The work of all vendors on one press sheet, as one row of the statement. */
export type SheetStatementGroup = {
  sheetNo: string;
  vendorName: string;
  sheetGsm: string;
  sheetSize: string;
  totalCost: number;
  allPaid: boolean;
  entries: VendorStatementEntry[];
  /** When the first of it was given out. */
  firstDate: string;
  products: SheetProduct[];
};

/** The sheets of a statement, the newest first, and the job works as they came. */
export function rowsOf(entries: readonly VendorStatementEntry[]) {
  const isJobWork = ({ type }: VendorStatementEntry) => type === 'JOBWORK';
  const sheets = groupBy(
    entries.filter((entry) => !isJobWork(entry)),
    ({ sheetNo, id }) => sheetNo || id,
  );
  const groups = [...sheets].map(([sheetNo, work]) => groupOf(sheetNo, work));
  return { groups: groups.sort((a, b) => compare(b.firstDate, a.firstDate)), jobWorks: entries.filter(isJobWork) };
}

function groupOf(sheetNo: string, entries: VendorStatementEntry[]): SheetStatementGroup {
  const products = new Map<string, SheetProduct>();
  for (const product of entries.flatMap((entry) => entry.products)) {
    const key = JSON.stringify([product.orderNo, product.productName]);
    if (!products.has(key)) products.set(key, product);
  }
  return {
    sheetNo,
    vendorName: entries[0]?.vendorName ?? '',
    sheetGsm: entries[0]?.sheetGsm ?? '',
    sheetSize: entries[0]?.sheetSize ?? '',
    totalCost: sumMoney(entries.map(({ cost }) => cost)),
    allPaid: entries.every(({ isPaid }) => isPaid),
    entries,
    firstDate: entries.map(({ createdAt }) => createdAt).sort(compare)[0] ?? '',
    products: [...products.values()],
  };
}

/** Instants as the service writes them sort as texts, which is much quicker than as dates. */
function compare(a: string, b: string): number {
  return a === b ? 0 : a < b ? -1 : 1;
}

/** What the work costs, and how much of it is paid. */
export function totalsOf(entries: readonly VendorStatementEntry[]) {
  const total = (some: readonly VendorStatementEntry[]) => ({
    count: some.length,
    amount: sumMoney(some.map(({ cost }) => cost)),
  });
  return {
    all: total(entries),
    paid: total(entries.filter(({ isPaid }) => isPaid)),
    unpaid: total(entries.filter(({ isPaid }) => !isPaid)),
  };
}

export type StatementTotals = ReturnType<typeof totalsOf>;
