import { readPlain, readPlainList } from '#app/foundation/service/read-fields.ts';
import { asList } from '#app/foundation/service/use-service-data.ts';

/** What the service keeps of a login's pay. */
export type SalesAgentSalary = {
  fullName: string;
  role: string;
  /** "A" to "D", or none. */
  salesAgentCategory: string | null;
  baseSalary: number | null;
};

/** A month of commission that accounts has verified. */
export type VerifiedCommissionSheet = {
  year: number;
  month: number;
  saleTotal: number;
  commissionTotal: number;
  bonus: number;
  baseSalary: number;
  grandTotal: number;
  verification: { verifiedBy?: string | null; verifiedAt?: string | null } | null;
  rows: CommissionLine[];
};

type CommissionLine = {
  date: string;
  invoiceNo: string;
  partyName: string;
  itemName: string;
  amount: number;
  commissionPct: number;
  commissionAmt: number;
};

/** What an agency pays for products, by exact quantity. */
export type AgencyRateGrid = {
  enabled: boolean;
  columns: { id: string; quantity: number }[];
  rows: {
    id: string;
    name: string;
    sku: string;
    details?: string | null;
    /** By the quantity's digits. */
    cells: Partial<Record<string, number | null>>;
  }[];
};

/** For `accept`, as the two below: an answer of another kind is a failed load. */
export function asSalary(body: SalesAgentSalary): SalesAgentSalary {
  if (body === null || typeof body !== 'object') throw new TypeError('The answer is no salary.');
  return readPlain(body);
}

export function asSheets(body: VerifiedCommissionSheet[]): VerifiedCommissionSheet[] {
  return asList(body).map((sheet) => readPlain(sheet, { verification: readPlain, rows: readPlainList }));
}

export function asGrid(body: AgencyRateGrid): AgencyRateGrid {
  if (!Array.isArray(body?.rows) || !Array.isArray(body.columns)) throw new TypeError('The answer has no rates.');
  const rows = asList(body.rows).map((row) => readPlain(row, { cells: (cells) => ({ ...cells }) }));
  return { ...body, columns: readPlainList(body.columns), rows };
}
