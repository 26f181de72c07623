/*
 * Shows verified debits as a read-only table, the wide counterpart of the history cards. It sorts
 * and filters nothing: the rows appear in the order in which `debits` comes in. The signatures are
 * shared with the cards, so both looks name the same people in the same way.
 */
import type { Debit } from '#app/accounts/desk/payment-verification/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { CheckedBy, VerifiedBy } from './signatures.tsx';

export function HistoryTable({ debits }: { debits: readonly Debit[] }) {
  // Head and body cells are matched by position, so a column has to be added or moved in both. The
  // description cell joins `w-full` with `max-w-0`: it takes the width that is left, yet its long
  // text is cut instead of stretching the table, and the title holds the full text. Empty values
  // become dashes to keep their cells visible, but an empty commission adds no line under the
  // payee.
  return (
    <TableBox label="Payments">
      <table className="data-table last-two mobile-stack">
        <thead>
          <tr>
            <th>Date</th>
            <th>Description</th>
            <th className="amount">Amount</th>
            <th>Vendor / Expense</th>
            <th>Expense Month</th>
            <th>Payment Description</th>
            <th>Checked</th>
            <th>Verified</th>
          </tr>
        </thead>
        <tbody>
          {debits.map((debit) => (
            <tr key={debit.id}>
              <td className="whitespace-nowrap">{formatDate(debit.txnDate) || '—'}</td>
              <td className="w-full min-w-40 max-w-0 phone:basis-full!">
                <div className="truncate break-words phone:whitespace-normal" title={debit.description}>
                  {debit.description}
                </div>
              </td>
              <td className="amount whitespace-nowrap text-red-700">{formatMoney(-debit.amount)}</td>
              <td className="min-w-28">
                {debit.payee || '—'}
                {debit.commission && <div className="text-slate-500 text-xs">{debit.commission}</div>}
              </td>
              <td>{debit.monthLabel || '—'}</td>
              <td className="min-w-32 break-words">{debit.note || '—'}</td>
              <td>
                <CheckedBy debit={debit} />
              </td>
              <td>
                <VerifiedBy debit={debit} />
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}
