/*
 * Draws the payments as a table with one row each, for layouts that aren't compact. Badge, payer
 * and match texts come from the same helpers as in the cards, so a change there shows in both.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { matchText, payerText, type RazorpayPayment, statusBadge } from './gateway-payments.ts';
import { matchLook } from './payment-cards.tsx';

/**
 * Rows appear in the order given; nothing is sorted here. Unlike a card, a row can't leave out a
 * missing method, so null, undefined and an empty text all end as a dash.
 */
export function PaymentTable({ payments }: { payments: readonly RazorpayPayment[] }) {
  return (
    <TableBox label="Razorpay payments">
      <table className="data-table">
        <thead>
          <tr>
            <th>Date</th>
            <th className="amount">Amount</th>
            <th>Status</th>
            <th>Method</th>
            <th>Customer</th>
            <th>Razorpay ID</th>
            <th>Matched to</th>
          </tr>
        </thead>
        <tbody>
          {payments.map((payment) => {
            // An unknown status still gets a badge: "authorized" becomes "Authorized" in amber.
            const { label, tone } = statusBadge(payment.status);
            return (
              <tr key={payment.id}>
                <td className="whitespace-nowrap">{formatDate(payment.paidAt, 'day month year time') || '—'}</td>
                <td className="amount font-medium">{formatMoney(payment.amount)}</td>
                <td>
                  <Badge tone={tone}>{label}</Badge>
                </td>
                <td>{payment.method?.toUpperCase() || '—'}</td>
                <td className="break-words">{payerText(payment)}</td>
                <td className="font-mono text-xs">{payment.id}</td>
                <td className={matchLook(payment)}>{matchText(payment)}</td>
              </tr>
            );
          })}
        </tbody>
      </table>
    </TableBox>
  );
}
