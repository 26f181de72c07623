import { readAmount, readRecords, readText, readTexts } from '#app/foundation/service/read-fields.ts';

/** A month as the service names it: "2026-05". */
export type MonthKey = string;

/** A sales agent, with the months that there is anything of. */
export type CommissionAgent = {
  id: string;
  name: string;
  /** A code of `SALES_AGENT_CATEGORIES`, or empty. */
  category: string;
  monthsWithData: MonthKey[];
  verifiedMonths: MonthKey[];
  paidMonths: MonthKey[];
};

export type CommissionSummary = { agents?: Partial<CommissionAgent>[] | null };

/** What an agent has earned in one month. The service computes every figure. */
export type CommissionSheet = {
  /** The category that it was computed by. */
  agentCategory: string;
  saleTotal: number;
  commissionPct: number;
  /** With the corrections. */
  commissionTotal: number;
  bonus: number;
  totalPayable: number;
  rows: CommissionRow[];
  verification: CommissionVerification | null;
};

/** One invoiced line. */
export type CommissionRow = {
  /** The line of the order; a correction goes by it. */
  orderItemId: string;
  date: string;
  invoiceNo: string;
  partyName: string;
  itemName: string;
  sizeInches: string;
  gsm: number | null;
  /** "SINGLE_SIDE" or "DOUBLE_SIDE". */
  sides: string;
  orderStatus: string;
  quantity: number;
  amount: number;
  /** The line's sale rate, for all of its pieces. */
  ratePerUnit: number | null;
  discountPct: number;
  cost: number | null;
  grossProfit: number | null;
  marginPct: number | null;
  balanceDue: number;
  /** Without a cost the line earns no commission, and can't be corrected. */
  hasCost: boolean;
  commissionPct: number;
  /** The correction, where there is one. */
  commissionAmt: number;
  /** What the service computed. */
  calculatedCommissionAmt: number;
  isOverridden: boolean;
  overriddenBy: string;
  overriddenAt: string;
};

export type CommissionVerification = {
  verifiedBy: string;
  verifiedAt: string;
  paid: boolean;
  /** The bank lines that paid it. */
  paidTransactions: PayoutLine[];
};

export type PayoutLine = { id: string; description: string; amount: number; txnDate: string };

/** The agents of an answer, whatever it left out. */
export function readAgents(summary: CommissionSummary): CommissionAgent[] {
  return readRecords(summary.agents).map((agent) => ({
    id: readText(agent.id),
    name: readText(agent.name),
    category: readText(agent.category),
    monthsWithData: readMonths(agent.monthsWithData),
    verifiedMonths: readMonths(agent.verifiedMonths),
    paidMonths: readMonths(agent.paidMonths),
  }));
}

function readMonths(months: unknown): MonthKey[] {
  return readTexts(months).filter(Boolean);
}

export function readSheet(sheet: Partial<CommissionSheet>): CommissionSheet {
  const { verification } = sheet;
  return {
    agentCategory: readText(sheet.agentCategory),
    saleTotal: readAmount(sheet.saleTotal) ?? 0,
    commissionPct: readAmount(sheet.commissionPct) ?? 0,
    commissionTotal: readAmount(sheet.commissionTotal) ?? 0,
    bonus: readAmount(sheet.bonus) ?? 0,
    totalPayable: readAmount(sheet.totalPayable) ?? 0,
    rows: readRecords(sheet.rows).map(readRow),
    verification: verification
      ? {
          verifiedBy: readText(verification.verifiedBy),
          verifiedAt: readText(verification.verifiedAt),
          paid: verification.paid === true,
          paidTransactions: readRecords(verification.paidTransactions).map((line) => ({
            id: readText(line.id),
            description: readText(line.description),
            amount: readAmount(line.amount) ?? 0,
            txnDate: readText(line.txnDate),
          })),
        }
      : null,
  };
}

function readRow(row: Partial<CommissionRow>): CommissionRow {
  return {
    orderItemId: readText(row.orderItemId),
    date: readText(row.date),
    invoiceNo: readText(row.invoiceNo),
    partyName: readText(row.partyName),
    itemName: readText(row.itemName),
    sizeInches: readText(row.sizeInches),
    gsm: readAmount(row.gsm),
    sides: readText(row.sides),
    orderStatus: readText(row.orderStatus),
    quantity: readAmount(row.quantity) ?? 0,
    amount: readAmount(row.amount) ?? 0,
    ratePerUnit: readAmount(row.ratePerUnit),
    discountPct: readAmount(row.discountPct) ?? 0,
    cost: readAmount(row.cost),
    grossProfit: readAmount(row.grossProfit),
    marginPct: readAmount(row.marginPct),
    balanceDue: readAmount(row.balanceDue) ?? 0,
    hasCost: row.hasCost === true,
    commissionPct: readAmount(row.commissionPct) ?? 0,
    commissionAmt: readAmount(row.commissionAmt) ?? 0,
    calculatedCommissionAmt: readAmount(row.calculatedCommissionAmt) ?? 0,
    isOverridden: row.isOverridden === true,
    overriddenBy: readText(row.overriddenBy),
    overriddenAt: readText(row.overriddenAt),
  };
}
