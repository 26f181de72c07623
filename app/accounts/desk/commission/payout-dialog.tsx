import { BankLineTable } from '#app/accounts/bank-lines/bank-line-table.tsx';
import { useBankLines } from '#app/accounts/bank-lines/use-bank-lines.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import type { Payout, SheetDecisions } from './use-sheet-decisions.ts';

type PayoutDialogProps = { payout: Payout; decisions: SheetDecisions };

/** Looks for the bank debit that paid an agent's month. */
export function PayoutDialog({ payout, decisions }: PayoutDialogProps) {
  const { agent, month } = payout;
  const amount = formatMoney(payout.amount);
  const exact = String(payout.amount);
  const { data, error, isLoading } = useBankLines({ crDr: 'DR', amountMin: exact, amountMax: exact, limit: '50' });
  return (
    <Dialog
      title="Match Commission Payout with Bank Statement"
      width="large"
      onClose={decisions.closePayout}
      actions={<Button onClick={decisions.closePayout}>Close</Button>}
    >
      <p className="text-slate-600">
        {`${agent.name} · ${month} · `}
        <strong className="text-slate-900">{amount}</strong>
      </p>
      {isLoading ? (
        <p className="text-slate-500">Searching bank statement...</p>
      ) : data && data.length > 0 ? (
        <BankLineTable
          lines={data}
          matchedStatus="MATCHED_COMMISSION"
          busy={decisions.isPaying(payout)}
          onMatch={({ id }) => decisions.markPaid(payout, id)}
        />
      ) : (
        <p className="text-slate-600">
          {error
            ? `Could not search the bank statement. ${error.message}`
            : `No debit transactions found for exactly ${amount}. Import/refresh the bank statement first, or check the exact payout amount.`}
        </p>
      )}
    </Dialog>
  );
}
