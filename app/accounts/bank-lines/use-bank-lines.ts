import { readBankLines } from '#app/business/money/bank-transactions.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';

/** What GET /bank-statement/transactions narrows the lines by. Days and both amounts are included. */
export type BankLineSearch = Partial<
  Record<'crDr' | 'amountMin' | 'amountMax' | 'fromDate' | 'toDate' | 'limit' | 'accountNumber', string>
>;

/** Money that went out, of exactly one amount and on any day. */
export function debitsOf(amount: number): BankLineSearch {
  return { crDr: 'DR', amountMin: String(amount), amountMax: String(amount), limit: '50' };
}

/** Looks for lines of the imported bank statements, for as long as a dialog is open; null looks for nothing. */
export function useBankLines(search: BankLineSearch | null) {
  return useServiceData(search && `/bank-statement/transactions?${new URLSearchParams(search)}`, {
    on401: 'refuse',
    accept: readBankLines,
  });
}
