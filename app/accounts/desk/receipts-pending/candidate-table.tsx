import type { RazorpayPayment } from '#app/accounts/desk/gateway-payments/gateway-payments.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { Button } from '#app/foundation/ui/button.tsx';
import { candidateState, candidateText } from './find-money.ts';

type CandidateTableProps = {
  payments: readonly RazorpayPayment[];
  receiptId: string;
  busy: boolean;
  onMatch: (payment: RazorpayPayment) => void;
};

/** The online payments to choose from. */
export function CandidateTable({ payments, receiptId, busy, onMatch }: CandidateTableProps) {
  return (
    <table className="data-table mobile-stack mobile-stack-grid">
      <thead>
        <tr>
          <th>Date</th>
          <th>Payment</th>
          <th className="amount">Amount</th>
          <th>Status</th>
          <th aria-label="Action" />
        </tr>
      </thead>
      <tbody>
        {payments.map((payment) => {
          const { canMatch, label, tone } = candidateState(payment, receiptId);
          return (
            <tr key={payment.id}>
              <td className="whitespace-nowrap">{formatDate(payment.paidAt, 'day month time') || '—'}</td>
              <td className="mobile-wide w-full break-words">
                <div className="min-w-0 text-xs">
                  <div className="break-all font-mono">{payment.id}</div>
                  <div className="text-slate-500">{candidateText(payment)}</div>
                </div>
              </td>
              <td className="amount">{formatMoney(payment.amount)}</td>
              <td>
                <Badge tone={tone}>{label}</Badge>
              </td>
              <td className="mobile-wide text-right">
                <Button small className="phone:w-full" disabled={busy || !canMatch} onClick={() => onMatch(payment)}>
                  Match
                </Button>
              </td>
            </tr>
          );
        })}
      </tbody>
    </table>
  );
}
