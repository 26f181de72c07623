/*
 * Lists the credit and debit notes, with the type below the number in the table and beside the
 * amount's heading line in the compact layout.
 */
import { formatMoney } from '#app/foundation/text/money.ts';
import { BookSection, EntryHead } from './book-section.tsx';
import type { Books } from './use-books.ts';

const COLUMNS = ['Note', 'Party', 'Reason', { figure: 'Amount' }];

/**
 * The type is shown without its underscore: "CREDIT_NOTE" reads "CREDIT NOTE". `replace` with a
 * string changes only the first one, which is enough for a type of two words. In an entry, the dot
 * after the party appears only if a reason follows.
 */
export function NoteSection({ books: { data, loads } }: { books: Books }) {
  return (
    <BookSection
      title="Credit / Debit Notes"
      rows={data?.notes}
      load={loads.notes}
      columns={COLUMNS}
      cells={({ noteNumber, noteType, partyName, reason, totalAmount }) => (
        <>
          <td>
            <span className="font-medium">{noteNumber}</span>
            <div className="text-slate-500 text-xs">{noteType.replace('_', ' ')}</div>
          </td>
          <td className="name">{partyName}</td>
          <td className="break-words">{reason}</td>
          <td className="amount">{formatMoney(totalAmount)}</td>
        </>
      )}
      entry={({ noteNumber, noteType, partyName, reason, totalAmount }) => (
        <>
          <EntryHead name={noteNumber} party={noteType.replace('_', ' ')} amount={formatMoney(totalAmount)} />
          <p className="break-words text-slate-600 text-xs">{reason ? `${partyName} · ${reason}` : partyName}</p>
        </>
      )}
    />
  );
}
