import { BankLineTable } from '#app/accounts/bank-lines/bank-line-table.tsx';
import { useBankLines } from '#app/accounts/bank-lines/use-bank-lines.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { accountDigits, bankSearch, linesOfAccount } from './find-money.ts';

type BankSectionProps = {
  receipt: ReceiptRow;
  accounts: Desk['accounts'];
  busy: boolean;
  onMatch: (line: BankLine, found: Pick<ReturnType<typeof useBankLines>, 'reload' | 'reloadIfOld'>) => void;
  onVerifyByHand: () => void;
};

/** The bank credits that can be the receipt's money. */
export function BankSection({ receipt, accounts, busy, onMatch, onVerifyByHand }: BankSectionProps) {
  const digits = accountDigits(receipt, accounts.data ?? []);
  const { data, error, isLoading, reload, reloadIfOld } = useBankLines(bankSearch(receipt, digits));
  const lines = linesOfAccount(data ?? [], digits);
  const failed = error ?? (accounts.data ? null : accounts.error);
  return (
    <section className="flex flex-col gap-2">
      <h3 className="font-semibold">Bank Statement</h3>
      {isLoading || (!accounts.data && !failed) ? (
        <p className="text-slate-500">Searching bank statement...</p>
      ) : lines.length > 0 ? (
        <BankLineTable
          lines={lines}
          matchedStatus="MATCHED_PAYMENT"
          busy={busy}
          onMatch={(line) => onMatch(line, { reload, reloadIfOld })}
        />
      ) : (
        <div className="flex flex-wrap items-center justify-between gap-3">
          <p className="text-slate-600">
            {failed
              ? `Could not search the bank statement. ${failed.message}`
              : 'No matching entries found in bank statement'}
          </p>
          <Button tone="primary" disabled={busy} onClick={onVerifyByHand}>
            Verify Manually
          </Button>
        </div>
      )}
    </section>
  );
}
