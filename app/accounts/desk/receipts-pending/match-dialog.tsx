import type { Desk } from '#app/accounts/desk/use-desk.ts';
import type { ReceiptRow } from '#app/business/money/receipts.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { Dialog } from '#app/foundation/ui/dialog.tsx';
import { BankSection } from './bank-section.tsx';
import { GatewaySection } from './gateway-section.tsx';
import type { ReceiptDecisions } from './use-receipt-decisions.ts';

type MatchDialogProps = {
  receipt: ReceiptRow;
  accounts: Desk['accounts'];
  decisions: ReceiptDecisions;
  onVerifyByHand: () => void;
  onClose: () => void;
};

/** Looks for a receipt's money where it can have come in, and verifies the receipt with what is chosen. */
export function MatchDialog({ receipt, accounts, decisions, onVerifyByHand, onClose }: MatchDialogProps) {
  const { orderNo, customerName, amount, paymentDate } = receipt;
  const isBusy = decisions.isBusy(receipt.id);
  return (
    <Dialog
      title="Match with Bank Statement / Razorpay"
      width="large"
      onClose={onClose}
      unsaved={false}
      actions={<Button onClick={onClose}>Close</Button>}
    >
      <p className="text-slate-600">
        {[orderNo, customerName, formatMoney(amount), formatDate(paymentDate)].join(' · ')}
      </p>
      <GatewaySection
        receipt={receipt}
        busy={isBusy}
        onMatch={(chosen, reread) => decisions.matchGatewayPayment({ receipt, chosen, reread, onDone: onClose })}
      />
      <BankSection
        receipt={receipt}
        accounts={accounts}
        busy={isBusy}
        onMatch={(chosen, found) => decisions.matchBankLine({ receipt, chosen, found, onDone: onClose })}
        onVerifyByHand={onVerifyByHand}
      />
    </Dialog>
  );
}
