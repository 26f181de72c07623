/*
 * Starts two searches for one receipt, among the online payments and among the bank's credits, and
 * shows each in its own section. A choice is handed to `decisions` together with the means to read
 * its source again, because what is on the screen may be old by the time it is pressed. Both ways
 * close the dialog through `onDone`. Where neither search helps, the bank section offers to verify
 * by hand, which the parent carries out.
 */
import { useGatewayStatement, useGatewaySync } from '#app/accounts/desk/gateway-payments/use-gateway-statement.ts';
import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { failureText } from '#app/foundation/service/request.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { Dialog } from '#app/foundation/ui/windows/dialog.tsx';
import { BankSection } from './bank-section.tsx';
import { gatewaySearch } from './find-money.ts';
import { GatewaySection } from './gateway-section.tsx';
import { useBankCredits } from './use-bank-credits.ts';
import type { ReceiptDecisions } from './use-receipt-decisions.ts';

type MatchDialogProps = {
  receipt: ReceiptRow;
  /**
   * Needed to know in which bank account the receipt's money should be.
   */
  accounts: Desk['accounts'];
  decisions: ReceiptDecisions;
  onVerifyByHand: () => void;
  onClose: () => void;
};

/** Looks for a receipt's money where it can have come in, and verifies the receipt with what is chosen. */
export function MatchDialog({ receipt, accounts, decisions, onVerifyByHand, onClose }: MatchDialogProps) {
  const { orderNo, customerName, amount, paymentDate } = receipt;
  // Follows the receipt's amount and day, so a corrected receipt changes the search.
  const statement = useGatewayStatement(gatewaySearch(receipt));
  const credits = useBankCredits(receipt, accounts);
  // Runs with the sync's answer, whether it succeeded or not.
  const syncing = useGatewaySync(async (answer) => {
    if (!answer.ok)
      showMessage(failureText(answer, 'Razorpay sync failed', 'Razorpay sync failed'), { title: 'Razorpay sync' });
    // Also after a failed sync, so the list and the connection's state are read again either way.
    await statement.reload();
  });
  // New payments may move what can be matched, which rests until they have come.
  const isBusy = decisions.isBusy(receipt.id) || syncing.isSyncing;
  // `isBusy` goes to both sections: while a payment is being matched no bank credit can be chosen
  // for the same receipt, and the other way round.
  return (
    <Dialog
      title="Match with Bank Statement / Razorpay"
      width="large"
      steady
      onClose={onClose}
      unsaved={false}
      actions={<Button onClick={onClose}>Close</Button>}
    >
      <p className="text-slate-600">
        {[orderNo, customerName, formatMoney(amount), formatDate(paymentDate)].join(' · ')}
      </p>
      <GatewaySection
        receipt={receipt}
        statement={statement}
        syncing={syncing}
        busy={isBusy}
        onMatch={(chosen) =>
          decisions.matchGatewayPayment({ receipt, chosen, reread: statement.reload, onDone: onClose })
        }
      />
      <BankSection
        credits={credits}
        // What Razorpay has stands above them, and would move their "Match" from under the hand.
        isSearching={statement.isLoading || credits.isLoading}
        busy={isBusy}
        onMatch={(chosen) => decisions.matchBankLine({ receipt, chosen, found: credits, onDone: onClose })}
        onVerifyByHand={onVerifyByHand}
      />
    </Dialog>
  );
}
