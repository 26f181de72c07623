/*
 * Lists the imports as a table, one row for each with its files and the counts of its rows. A
 * press on a row hands the import's id to `onOpen`; a row that still has something to review also
 * carries a button that sends a delivered orders report for that import through `attach`. The
 * table keeps no state: the list, the busy marks and the opening of an import all come from its
 * props.
 */
import {
  REMITTANCE_SOURCES,
  REPORT_TYPES,
  type RemittanceSession,
  sourceLabel,
} from '#app/dispatch/remittance/records.ts';
import { dateText, remittanceDateText } from '#app/dispatch/remittance/texts.ts';
import type { Overview } from '#app/dispatch/remittance/use-overview.ts';
import { formatNumber } from '#app/foundation/text/money.ts';
import { CodeBadge } from '#app/foundation/ui/badge.tsx';
import { UploadButton } from '#app/foundation/ui/files/upload-button.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { Boundary } from '#app/foundation/ui/loading/boundary.tsx';
import type { Attach } from './use-attach.ts';

/**
 * Must equal the number of headings in the table below: the empty text and the note in place of a
 * row span the full width with it.
 */
const COLUMNS = 11;

type ImportHistoryTabProps = {
  sessions: Overview['sessions'];
  attach: Attach;
  /** Shows the rows of an import. */
  onOpen: (sessionId: string) => void;
};

/** All imports with what has become of their rows. */
export function ImportHistoryTab({ sessions, attach, onOpen }: ImportHistoryTabProps) {
  // Until there is data nothing is drawn, not even the headings, so "No imports yet" stands only
  // for a list that did arrive and is empty.
  if (!sessions.data) return null;
  // Each import has a `Boundary` of its own, keyed by its id. `around` puts the note into a row
  // and a cell, since a table body can't hold bare text.
  return (
    <TableBox label="Imports">
      <table className="data-table mobile-stack desk:[&_:is(td,th)]:px-2">
        <thead>
          <tr>
            <th>Imported</th>
            <th>Remittance Date</th>
            <th>Channel</th>
            <th>Remittance File</th>
            <th>Delivered Orders File</th>
            <th className="amount">Rows</th>
            <th className="amount">Matched</th>
            <th className="amount">Review</th>
            <th
              className="amount"
              title="Rows skipped because they were already imported before (same file re-uploaded, or overlap with an earlier report) — not lost, just protected against double-posting."
            >
              Duplicate
            </th>
            <th className="amount">Posted</th>
            <th>By</th>
          </tr>
        </thead>
        <tbody>
          {sessions.data.length === 0 && (
            <tr>
              <td colSpan={COLUMNS} className="py-10 text-center text-slate-500">
                No imports yet
              </td>
            </tr>
          )}
          {sessions.data.map((session) => (
            <Boundary
              key={session.id}
              what={session.fileName}
              around={(note) => (
                <tr>
                  <td colSpan={COLUMNS}>{note}</td>
                </tr>
              )}
            >
              <ImportRow session={session} attach={attach} onOpen={() => onOpen(session.id)} />
            </Boundary>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

type ImportRowProps = { session: RemittanceSession; attach: Attach; onOpen: () => void };

/**
 * The whole row is the press target, and the date button has no handler because its click bubbles
 * up to here. The counts decide what can be done: with `rowsNeedReview` at 0 the attach button is
 * left out. A channel without a label in `sourceLabel` shows a dash instead of a badge.
 */
function ImportRow({ session, attach, onOpen }: ImportRowProps) {
  // Tested with `||` below, so an empty name is treated like a missing one: a dash is shown and no
  // title is set.
  const { deliveredFileName } = session;
  // `closest` looks from the pressed element outwards, so a press on anything inside the marked
  // span counts as the button's and doesn't open the import as well.
  return (
    <tr
      // The button in it has a press of its own.
      onClick={({ target }) => !(target as Element).closest('[data-attach]') && onOpen()}
      className="cursor-pointer hover:bg-slate-50"
    >
      <td className="whitespace-nowrap">
        {/* For the keyboard. A press on it reaches the row as any other. */}
        <button type="button" title="Show the rows of this import" className="font-medium">
          {dateText(session.createdAt)}
        </button>
      </td>
      <td>{remittanceDateText(session)}</td>
      <td>{sourceLabel(session.channel) ? <CodeBadge code={session.channel} table={REMITTANCE_SOURCES} /> : '—'}</td>
      <td className="break-words">{session.fileName}</td>
      <td>
        <div className="flex items-center gap-2">
          <span className="max-w-36 truncate" title={deliveredFileName || undefined}>
            {deliveredFileName || '—'}
          </span>
          {session.rowsNeedReview > 0 && <AttachButton session={session} attach={attach} />}
        </div>
      </td>
      <td className="amount">{formatNumber(session.rowsFound)}</td>
      <td className="amount text-blue-700">{formatNumber(session.rowsMatched)}</td>
      <td className="amount text-yellow-700">{formatNumber(session.rowsNeedReview)}</td>
      <td className="amount text-slate-500">{formatNumber(session.rowsDuplicate)}</td>
      <td className="amount text-green-700">{formatNumber(session.rowsPosted)}</td>
      <td>{session.importedBy?.fullName || '—'}</td>
    </tr>
  );
}

/**
 * Sends a report for this import alone, under the session's id. Any running attach that
 * `isAttaching()` reports disables it, while only a run under this id shows it as busy. The label
 * turns to "Re-attach" once the import has a delivered file.
 */
function AttachButton({ session, attach: { attachDeliveredReport, isAttaching } }: Omit<ImportRowProps, 'onOpen'>) {
  // `data-attach` is the mark that the click handler of `ImportRow` looks for. Without it,
  // choosing a file would also open the import.
  return (
    <span data-attach>
      <UploadButton
        small
        className="whitespace-nowrap"
        accept={REPORT_TYPES}
        title="Upload a Delivered Orders Report to fill in receiver name/mobile and re-match the rows still Needs Review for this import"
        disabled={isAttaching()}
        busy={isAttaching(session.id)}
        onPick={([file]) => file && attachDeliveredReport(session.id, file)}
      >
        {session.deliveredFileName ? 'Re-attach' : 'Attach'}
      </UploadButton>
    </span>
  );
}
