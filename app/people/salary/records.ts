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
