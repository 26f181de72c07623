/*
 * Lets the user pick the bank debit that settles a payout. The payout and the actions on it come
 * from the sheet decisions, so nothing is kept here: a match passes the payout and the id of the
 * debit on, and closing clears it there.
 */
import { DebitDialog } from '#app/accounts/bank-lines/debit-dialog.tsx';
import { debitsOf } from '#app/accounts/bank-lines/use-bank-lines.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import type { Payout, SheetDecisions } from './use-sheet-decisions.ts';

type PayoutDialogProps = { payout: Payout; decisions: SheetDecisions };

/** Looks for the bank debit that paid an agent's month. */
export function PayoutDialog({ payout, decisions }: PayoutDialogProps) {
  // The one amount feeds the search, the dialog and its message for no result.
  const { agent, month, amount } = payout;
  return (
    <DebitDialog
      title="Match Commission Payout with Bank Statement"
      payee={`${agent.name} · ${month}`}
      amount={amount}
      search={debitsOf(amount)}
      nothingFound={`No debit transactions found for exactly ${formatMoney(amount)}. Import/refresh the bank statement first, or check the exact payout amount.`}
      matchedStatus="MATCHED_COMMISSION"
      busy={decisions.isPaying(payout)}
      onMatch={({ id }) => decisions.markPaid(payout, id)}
      onClose={decisions.closePayout}
    />
  );
}
