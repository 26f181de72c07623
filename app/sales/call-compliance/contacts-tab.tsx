/*
 * Lists the contact CSV imports made so far, with an upload button above them. The tab keeps no
 * state of its own: the entries and the upload function come in as props from the page, and a
 * picked file goes straight to uploadContacts. The list then changes when the page passes new
 * imports. Phones get cards and wider screens a table; both draw the same entries in the order
 * given and share the text for an empty list and the day format.
 */
import { formatDate } from '#app/foundation/text/dates.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { usePhoneLayout } from '#app/foundation/ui/page/use-phone-layout.ts';
import { ImportButton } from './import-button.tsx';
import type { ContactsImport } from './records.ts';
import type { useCompliance } from './use-compliance.ts';

/**
 * The compliance type is taken from the hook's return value, so the props follow whatever
 * useCompliance returns. The import is for the type alone, so this tab doesn't run the hook and
 * can't end up with a second copy of its state.
 */
type ContactsTabProps = { imports: ContactsImport[]; compliance: ReturnType<typeof useCompliance> };

/**
 * Shared by the table and the cards, so that both layouts say the same when there is nothing to
 * list.
 */
const NONE = 'No AiSensy contact exports uploaded yet';

export function ContactsTab({ imports, compliance }: ContactsTabProps) {
  const isPhone = usePhoneLayout();
  return (
    <>
      <ImportButton
        label="Upload AiSensy contacts CSV"
        accept=".csv"
        busy={compliance.isUploadingContacts}
        onPick={compliance.uploadContacts}
      >
        The "Export Contacts" CSV from AiSensy. Tags are matched to agents via their AiSensy tag mapping below.
      </ImportButton>
      {isPhone ? <ImportCards imports={imports} /> : <ImportTable imports={imports} />}
    </>
  );
}

/**
 * The header stays even without imports, and the empty text becomes a row of its own. Its colSpan
 * of 6 has to match the number of header cells, so a new column means changing the header, the
 * entry row and that number together.
 */
function ImportTable({ imports }: Pick<ContactsTabProps, 'imports'>) {
  return (
    <TableBox label="Contact exports">
      <table className="data-table">
        <thead>
          <tr>
            <th>File</th>
            <th className="amount">Rows Found</th>
            <th className="amount">New</th>
            <th className="amount">Updated</th>
            <th>Imported By</th>
            <th>Date</th>
          </tr>
        </thead>
        <tbody>
          {imports.length === 0 && (
            <tr>
              <td colSpan={6} className="text-center text-slate-500">
                {NONE}
              </td>
            </tr>
          )}
          {imports.map((entry) => (
            <tr key={entry.id}>
              <td className="break-all font-medium">{entry.fileName}</td>
              <td className="amount">{formatNumber(entry.rowsFound)}</td>
              <td className="amount font-medium text-green-700">{formatNumber(entry.rowsImported)}</td>
              <td className="amount font-medium text-blue-700">{formatNumber(entry.rowsUpdated)}</td>
              <td>{entry.importedBy?.fullName ?? '—'}</td>
              <td>{dayOf(entry)}</td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * An empty list returns before the ul is drawn, so there is no list element without items.
 */
function ImportCards({ imports }: Pick<ContactsTabProps, 'imports'>) {
  if (imports.length === 0) return <p className="py-6 text-center text-slate-500">{NONE}</p>;
  return (
    <ul className="flex flex-col gap-3">
      {imports.map((entry) => (
        <li key={entry.id} className="flex flex-col gap-2 rounded-xl border border-slate-200 bg-white p-3">
          <div>
            <p className="break-all font-semibold">{entry.fileName}</p>
            <p className="text-slate-600 text-xs">
              {dayOf(entry)} · by {entry.importedBy?.fullName ?? '—'}
            </p>
          </div>
          <dl className="grid grid-cols-3 gap-2 text-center">
            <Figure name="Rows found" value={entry.rowsFound} />
            <Figure name="New" value={entry.rowsImported} look="text-green-700" />
            <Figure name="Updated" value={entry.rowsUpdated} look="text-blue-700" />
          </dl>
        </li>
      ))}
    </ul>
  );
}

/**
 * The name stands before its value in the markup, as a dl wants its dt before the dd, while
 * flex-col-reverse shows the value on top. Without a look the class text gets an empty string, not
 * the word "undefined".
 */
function Figure({ name, value, look = '' }: { name: string; value: number; look?: string }) {
  return (
    <div className="flex flex-col-reverse rounded-lg bg-slate-50 p-2">
      <dt className="text-slate-500 text-xs">{name}</dt>
      <dd className={`font-semibold tabular-nums ${look}`}>{formatNumber(value)}</dd>
    </div>
  );
}

/**
 * The || also replaces an empty text from formatDate, which ?? would let through, so the cell
 * doesn't stay blank.
 */
function dayOf({ createdAt }: ContactsImport): string {
  return formatDate(createdAt, 'day month year', 'device') || '—';
}
