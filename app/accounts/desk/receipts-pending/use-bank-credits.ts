import { useBankLines } from '#app/accounts/bank-lines/use-bank-lines.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { accountDigits, bankSearch, linesOfAccount } from './find-money.ts';

export type BankCredits = ReturnType<typeof useBankCredits>;

/** The bank credits that can be a receipt's money, in the account that it should be in. */
export function useBankCredits(receipt: ReceiptRow, accounts: Desk['accounts']) {
  const digits = accountDigits(receipt, accounts.data ?? []);
  const { data, error, isLoading, reload, reloadIfOld } = useBankLines(bankSearch(receipt, digits));
  const failed = error ?? (accounts.data ? null : accounts.error);
  return {
    lines: linesOfAccount(data ?? [], digits),
    failed,
    isLoading: isLoading || (!accounts.data && !failed),
    reload,
    reloadIfOld,
  };
}
