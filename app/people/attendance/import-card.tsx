/*
 * Lets staff upload a report of the attendance machine and choose which earlier upload is final
 * for its month. The card holds the chosen file and the last result; the list of sessions belongs
 * to its parent and is read again from here. The Import button runs `upload`, whose counts go to
 * `Result`, and a button in `SessionTable` runs `mark` for its row. Either may alter the days
 * shown elsewhere, so both have the parent's month read anew through `onChanged`. Failures go to
 * `onError`.
 */
import { Check, ChevronDown, ChevronUp, CircleCheck, History, TriangleAlert, Upload } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { failureText, request } from '#app/foundation/service/request.ts';
import { sendChoice } from '#app/foundation/service/send-choice.ts';
import { type FileFacts, sendFileOnce } from '#app/foundation/service/send-file-once.ts';
import { inList, readIds } from '#app/foundation/service/send-once.ts';
import { useEarlierRun, useLongRuns } from '#app/foundation/service/use-long-runs.ts';
import type { ServiceLoad } from '#app/foundation/service/use-service-data.ts';
import { useTries } from '#app/foundation/service/use-tries.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Button } from '#app/foundation/ui/button.tsx';
import { classNames } from '#app/foundation/ui/class-names.ts';
import { FileChooser } from '#app/foundation/ui/files/file-chooser.tsx';
import { TableBox } from '#app/foundation/ui/lists/table-box.tsx';
import { FailedLoad } from '#app/foundation/ui/loading/failed-load.tsx';
import { type OnError, settleChange } from '#app/people/employees/settle-change.ts';
import type { AttendanceImportResult, AttendanceImportSession } from './records.ts';
import { missingText, unmatchedText } from './rules.ts';

type ImportCardProps = {
  /**
   * The parent's own load, which it also uses to tell whether the chosen month is imported;
   * reloading it here renews that too.
   */
  sessions: ServiceLoad<AttendanceImportSession[]>;
  /** Reads the month anew. */
  onChanged: () => void;
  onError: OnError;
};

export function ImportCard({ sessions, onChanged, onError }: ImportCardProps) {
  const [file, setFile] = useState<File | null>(null);
  // Stays on screen until the next upload begins, also when another file is chosen meanwhile.
  const [result, setResult] = useState<AttendanceImportResult | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  // Runs are kept apart by key: 'import' for the upload, the session's id for marking, so each
  // row's button shows its own work.
  const { run, isBusy } = useLongRuns('attendance');
  useEarlierRun(isBusy('import'), onChanged);
  const tries = useTries();
  const Chevron = isOpen ? ChevronUp : ChevronDown;

  const upload = async () => {
    if (!file) return;
    // Both old messages go first, so that the counts of an earlier file can't stand beside the
    // outcome of this one.
    setResult(null);
    onError(null);
    const form = new FormData();
    form.append('file', file);
    // What is compared to find this upload among the sessions. A session matches by its file name
    // alone, so a report sent earlier under the same name matches too, and the ids have to set the
    // two apart.
    const evidence = inList<FileFacts, AttendanceImportSession>({
      readKnown: () => readIds(sessions.reloadIfOld),
      read: sessions.reload,
      idOf: ({ id }) => id,
      isSent: ({ fileName }, { name }) => fileName === name,
    });
    const answer = await sendFileOnce(tries, '', file, evidence, () =>
      request<AttendanceImportResult | null>('/attendance/import', { form }),
    );
    // The body may be null even on success; then the matching session, if there is one, stands in.
    // It has the same three counts but neither unmatched ids nor missing punches, so the result
    // then shows no warnings.
    if (answer.ok) setResult(answer.body ?? answer.row ?? null);
    else onError(failureText(answer, answer.statusText || 'Import failed'), `Import of ${file.name}`);
    // A failure that isn't lost ends here. After a lost answer the report may have been stored all
    // the same, so the month and the history are read again as after a success.
    if (!answer.ok && !answer.isLost) return;
    onChanged();
    await sessions.reload();
  };
  // `isFinal` is the state as drawn, and the request asks for its opposite: a row with false goes
  // to `finalize`. The path names the wanted state, not a flip, so the request means the same if
  // it is sent twice.
  const mark = async ({ id, fileName, isFinal }: AttendanceImportSession) => {
    const path = `/attendance/import-sessions/${encodeURIComponent(id)}/${isFinal ? 'unfinalize' : 'finalize'}`;
    // Done means that the reloaded list shows this session in the other state: begun at false, it
    // must now be true. Without data, or without the session in it, the change doesn't count as
    // done.
    const wasDone = async () => (await sessions.reload()).data?.some((one) => one.id === id && one.isFinal !== isFinal);
    // The mark decides which sheet the month is taken from, so the month is read again too, once
    // the list is in.
    const reload = async () => {
      await sessions.reload();
      onChanged();
    };
    const answer = await sendChoice(path, { method: 'PUT', json: {}, wasDone });
    await settleChange(answer, { reload, onError, what: `Final sheet: ${fileName}` });
  };

  return (
    <section className="flex flex-col gap-3 rounded-xl border border-slate-200 bg-white p-4 phone:p-3">
      <h2 className="font-semibold text-base">Import machine report</h2>
      <p className="text-slate-600">
        Upload the "Exception Statistic Report" .xls exported from the attendance machine software (the sheet named
        "Exception Stat.").
      </p>
      <div className="flex flex-wrap items-center gap-2">
        <FileChooser file={file} onChange={setFile} accept=".xls,.xlsx" hideName disabled={isBusy('import')} />
        <span className="min-w-0 truncate text-slate-600">{file?.name ?? 'No file chosen'}</span>
        <Button
          tone="primary"
          disabled={!file}
          busy={isBusy('import')}
          onClick={() => run('import', upload)}
          className="phone:ml-auto"
        >
          <Upload className="size-4" aria-hidden /> Import
        </Button>
      </div>
      {result && <Result result={result} />}
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
        className="flex min-h-8 items-center gap-1.5 self-start rounded text-slate-600 hover:text-slate-900 phone:min-h-11"
      >
        <History className="size-4" aria-hidden />
        Import history {sessions.data && `(${sessions.data.length})`}
        <Chevron className="size-4" aria-hidden />
      </button>
      {isOpen && (
        <>
          <p className="text-slate-600 text-xs">
            Mark a sheet Final to make it the one everyone sees for that month — any other upload covering the same
            month is then ignored (your hand-corrected days on the grid still always apply).
          </p>
          <FailedLoad loads={{ 'the import history': sessions }} />
          {sessions.data && (
            <SessionTable sessions={sessions.data} isBusy={isBusy} onMark={(one) => run(one.id, () => mark(one))} />
          )}
        </>
      )}
    </section>
  );
}

/**
 * The warnings hang on their texts: a missing or empty list gives an empty string, which draws
 * nothing. With 31 rows found, 29 imported and 2 skipped it reads "Imported 29 of 31 rows (2
 * skipped)", and the note on hand-corrected days appears because 2 is above 0.
 */
function Result({ result }: { result: AttendanceImportResult }) {
  const { rowsFound, rowsImported, rowsSkipped, missingPunches } = result;
  const unmatched = unmatchedText(result);
  const missing = missingText(result);
  return (
    <div className="flex flex-col gap-1.5 rounded-lg bg-slate-50 p-3 text-sm">
      <p className="flex gap-2 text-green-800">
        <CircleCheck className="mt-0.5 size-4 shrink-0" aria-hidden />
        Imported {rowsImported} of {rowsFound} rows ({rowsSkipped} skipped)
      </p>
      {unmatched && (
        <Warning>
          Unmatched machine IDs (no Employee has this Biometric ID yet — set it on the HR page and re-import):{' '}
          {unmatched}
        </Warning>
      )}
      {missing && (
        <Warning>
          {missingPunches?.length} day(s) have only one punch and count 0 hours until fixed. Enter the missing time on
          the grid, or correct it in the file and upload again: {missing}
        </Warning>
      )}
      {rowsSkipped > 0 && (
        <p className="text-slate-600">
          Days already hand-corrected on the grid are always skipped, so any change to them in the file was not applied.
        </p>
      )}
    </div>
  );
}

function Warning({ children }: { children: ReactNode }) {
  return (
    <p className="flex gap-2 text-amber-900">
      <TriangleAlert className="mt-0.5 size-4 shrink-0" aria-hidden />
      <span className="min-w-0 break-words">{children}</span>
    </p>
  );
}

type SessionTableProps = {
  sessions: readonly AttendanceImportSession[];
  isBusy: (id: string) => boolean;
  onMark: (session: AttendanceImportSession) => void;
};

/**
 * One button serves both ways: on a final row it takes the mark off again. An empty list gets a
 * row across all six columns.
 */
function SessionTable({ sessions, isBusy, onMark }: SessionTableProps) {
  return (
    <TableBox label="Imports">
      <table className="data-table mobile-stack">
        <thead>
          <tr>
            <th>Period covered</th>
            <th>File</th>
            <th>Rows</th>
            <th>Imported by</th>
            <th>When</th>
            <th>Final</th>
          </tr>
        </thead>
        <tbody>
          {sessions.length === 0 && (
            <tr>
              <td colSpan={6} className="text-slate-600">
                No imports yet.
              </td>
            </tr>
          )}
          {sessions.map((session) => (
            <tr key={session.id} className={classNames(session.isFinal && 'bg-green-50')}>
              <td>
                {writeDay(session.periodStart)} – {writeDay(session.periodEnd)}
              </td>
              <td className="break-all">{session.fileName}</td>
              <td>
                {session.rowsImported}/{session.rowsFound} ({session.rowsSkipped} skipped)
              </td>
              <td>{session.importedBy?.fullName || '—'}</td>
              <td>{writeDay(session.createdAt)}</td>
              <td>
                <Button
                  small
                  tone={session.isFinal ? 'own' : 'plain'}
                  busy={isBusy(session.id)}
                  onClick={() => onMark(session)}
                  className={session.isFinal ? 'bg-green-700 text-white hover:bg-green-800' : ''}
                >
                  {session.isFinal && !isBusy(session.id) && <Check className="size-3.5" aria-hidden />}
                  {session.isFinal ? 'Final' : 'Mark Final'}
                </Button>
              </td>
            </tr>
          ))}
        </tbody>
      </table>
    </TableBox>
  );
}

/**
 * A date that formats to nothing shows as a dash, so no cell is left blank.
 */
function writeDay(day: string): string {
  return formatDate(day, 'day month year') || '—';
}
