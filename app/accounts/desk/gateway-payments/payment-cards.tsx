/*
 * Draws the payments as cards for compact layouts. The wording comes from the helpers that the
 * table uses too, and the colours from two small functions below, one of which the table shares. A
 * missing date or payer gets a dash, while a missing method is simply left out.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { Badge } from '#app/foundation/ui/badge.tsx';
import { matchText, payerText, type RazorpayPayment, statusBadge } from './gateway-payments.ts';

export function PaymentCards({ payments }: { payments: readonly RazorpayPayment[] }) {
  return (
    <ul className="flex flex-col gap-2">
      {payments.map((payment) => {
        const { label, tone } = statusBadge(payment.status);
        return (
          <li key={payment.id} className="flex flex-col gap-1.5 rounded-xl border border-slate-200 bg-white p-3">
            <div className="flex justify-between gap-3">
              <div className="min-w-0">
                <p className="text-slate-500 text-xs">{formatDate(payment.paidAt, 'day month year time') || '—'}</p>
                <p className="break-words">{payerText(payment)}</p>
              </div>
              <p className={amountLook(payment)}>{formatMoney(payment.amount)}</p>
            </div>
            <p className="flex flex-wrap items-center gap-2">
              <Badge tone={tone}>{label}</Badge>
              {payment.method && <span className="text-slate-600 text-xs">{payment.method.toUpperCase()}</span>}
              <span className={matchLook(payment)}>{matchText(payment)}</span>
            </p>
            <p className="break-all font-mono text-slate-500 text-xs">{payment.id}</p>
          </li>
        );
      })}
    </ul>
  );
}

/**
 * Green is for "captured" alone; an authorized payment stays as grey as a failed one.
 */
function amountLook({ status }: RazorpayPayment): string {
  return status === 'captured' ? 'font-semibold text-green-700 tabular-nums' : 'text-slate-600 tabular-nums';
}

/**
 * Looks at the matched id only, as `matchText` does for its "Order" texts, so green and "Order" go
 * together. "Not matched" and the dash are both grey. It is exported for the table's last column.
 */
export function matchLook({ matchedPaymentId }: RazorpayPayment): string {
  return matchedPaymentId ? 'font-medium text-green-700' : 'text-slate-600';
}
