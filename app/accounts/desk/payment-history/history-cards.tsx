/*
 * Shows verified debits as a list of cards, the narrow counterpart of the history table, with the
 * same `debits` prop. Each card folds payee, commission and month into one line, and the two
 * signatures close it.
 */
import type { Debit } from '#app/accounts/desk/payment-verification/records.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { CheckedBy, VerifiedBy } from './signatures.tsx';

export function HistoryCards({ debits }: { debits: readonly Debit[] }) {
  // The amount is negated for display: a debit stored as 1500 is formatted as -1500. A date that
  // formats to nothing becomes a dash, while an empty note takes no line at all.
  return (
    <ul className="flex flex-col gap-2">
      {debits.map((debit) => (
        <li key={debit.id} className="flex flex-col gap-1 rounded-xl border border-slate-200 bg-white p-3">
          <div className="flex justify-between gap-3">
            <p className="truncate font-medium" title={debit.description}>
              {debit.description}
            </p>
            <p className="shrink-0 font-semibold text-red-700 tabular-nums">{formatMoney(-debit.amount)}</p>
          </div>
          <p className="text-slate-500 text-xs">{formatDate(debit.txnDate) || '—'}</p>
          <p className="break-words">{purposeOf(debit)}</p>
          {debit.note && <p className="break-words text-slate-600">{debit.note}</p>}
          <p className="flex flex-wrap justify-between gap-x-3 border-slate-100 border-t pt-2 text-xs">
            <CheckedBy debit={debit} />
            <VerifiedBy debit={debit} />
          </p>
        </li>
      ))}
    </ul>
  );
}

/** "Commission (Soreli Varnay) · December 2026" */
function purposeOf({ payee, commission, monthLabel }: Debit): string {
  // An empty `commission` or `monthLabel` yields the empty string itself and adds nothing,
  // brackets and dot included. This relies on both being strings, as an undefined one would be
  // printed as a word. With all three empty the result is "—".
  return `${payee || '—'}${commission && ` (${commission})`}${monthLabel && ` · ${monthLabel}`}`;
}
