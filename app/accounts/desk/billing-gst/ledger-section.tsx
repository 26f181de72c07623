/*
 * Lists the latest ledger postings, with debit and credit in columns of their own or, in the
 * compact layout, joined to one text by `postingText`. The rows are part of the summary, so they
 * come, fail and reload together with the figures at the top of the tab.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatMoney } from '#app/foundation/text/money.ts';
import { BookSection, EntryHead } from './book-section.tsx';
import { postingText } from './posting-text.ts';
import type { Books } from './use-books.ts';

const COLUMNS = ['Date', 'Account', { figure: 'Debit' }, { figure: 'Credit' }];

/**
 * A side of 0 shows a dash and not ₹0.00, so that a glance tells on which side a posting stands.
 */
export function LedgerSection({ books: { data, loads } }: { books: Books }) {
  return (
    <BookSection
      title="Recent Ledger"
      rows={data?.summary?.recentLedger}
      load={loads.summary}
      columns={COLUMNS}
      cells={({ entryDate, accountName, narration, debitAmount, creditAmount }) => (
        <>
          <td className="whitespace-nowrap">{formatDate(entryDate) || '—'}</td>
          <td>
            {accountName}
            {narration && <div className="break-words text-slate-500 text-xs">{narration}</div>}
          </td>
          <td className="amount">{debitAmount ? formatMoney(debitAmount) : '—'}</td>
          <td className="amount">{creditAmount ? formatMoney(creditAmount) : '—'}</td>
        </>
      )}
      entry={(entry) => (
        <>
          <EntryHead name={formatDate(entry.entryDate) || '—'} party={entry.accountName} amount={postingText(entry)} />
          {entry.narration && <p className="break-words text-slate-500 text-xs">{entry.narration}</p>}
        </>
      )}
    />
  );
}
