/*
 * Shows one of three things: a note while the search runs, the table of bank lines, or, when there
 * are none, the reason and a button to verify by hand. The choice of a line and the press of the
 * button both go to the caller.
 */
import { BankLineTable } from '#app/accounts/bank-lines/bank-line-table.tsx';
import type { BankLine } from '#app/business/money/bank-transactions.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import type { BankCredits } from './use-bank-credits.ts';

type BankSectionProps = {
  credits: BankCredits;
  /**
   * Comes before everything else, so lines from an earlier search aren't shown while a new one
   * runs.
   */
  isSearching: boolean;
  busy: boolean;
  onMatch: (line: BankLine) => void;
  /**
   * Can be reached only when the search has ended without lines.
   */
  onVerifyByHand: () => void;
};

/** The bank credits that can be the receipt's money. */
export function BankSection({ credits, isSearching, busy, onMatch, onVerifyByHand }: BankSectionProps) {
  // `failed` matters only without lines; its message then tells a failed search from one that
  // found nothing.
  const { lines, failed } = credits;
  return (
    <section className="flex flex-col gap-2">
      <h3 className="font-semibold">Bank Statement</h3>
      {isSearching ? (
        <p className="text-slate-500">Searching bank statement...</p>
      ) : lines.length > 0 ? (
        <BankLineTable lines={lines} matchedStatus="MATCHED_PAYMENT" busy={busy} onMatch={onMatch} />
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
