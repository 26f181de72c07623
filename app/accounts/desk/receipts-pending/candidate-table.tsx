/*
 * Turns online payments into the choices of a `MatchTable`, each with its date, text, amount and
 * state. The table knows nothing of payments; each choice carries its own callback.
 */
import { MatchTable } from '#app/accounts/bank-lines/match-table.tsx';
import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { candidateState, candidateText } from './find-money.ts';

type CandidateTableProps = {
  payments: readonly RazorpayPayment[];
  receiptId: string;
  busy: boolean;
  onMatch: (payment: RazorpayPayment) => void;
};

/** The online payments to choose from. */
export function CandidateTable({ payments, receiptId, busy, onMatch }: CandidateTableProps) {
  const choices = payments.map((payment) => {
    // The state depends on the receipt as well as the payment. `canMatch` is split off because the
    // table takes it beside `state`, not within it.
    const { canMatch, ...state } = candidateState(payment, receiptId);
    return {
      id: payment.id,
      date: formatDate(payment.paidAt, 'day month time'),
      text: (
        <div className="text-xs">
          <div className="break-all font-mono">{payment.id}</div>
          <div className="break-words text-slate-500">{candidateText(payment)}</div>
        </div>
      ),
      amount: payment.amount,
      state,
      canMatch,
      // Holds on to the payment, so the caller gets the whole record and needn't look it up by id.
      onMatch: () => onMatch(payment),
    };
  });
  return <MatchTable heading="Payment" choices={choices} busy={busy} />;
}
