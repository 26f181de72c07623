/*
 * Lists the imported statement files of the chosen account, each with its date, its importer, its
 * row counts and its status. The account comes from the statement, and the list is loaded only for
 * an open tab. Raw sessions are first turned into plain texts and numbers, so the rows can show
 * them without checking for gaps.
 */
import { SearchedRows } from '#app/billing/page/searched-rows.tsx';
import { readAmount, readText } from '#app/foundation/service/read-fields.ts';
import { asList, useServiceData } from '#app/foundation/service/use-service-data.ts';
import { formatDate } from '#app/foundation/text/dates.ts';
import { Badge, type BadgeTone } from '#app/foundation/ui/badge.tsx';
import { OPENS_LOGIN } from './bank-fetch.ts';
import type { ImportSession } from './records.ts';
import type { Statement } from './use-statement.ts';

type ImportHistoryTabProps = { statement: Statement; isOpen: boolean };

/** The statement files that were imported for the account. */
export function ImportHistoryTab({ statement: { accountNumber, imports }, isOpen }: ImportHistoryTabProps) {
  // Null stays null and asks for nothing; an empty number gives an empty query, so the sessions
  // are asked for without naming an account; a number such as '111' gives '?accountNumber=111'.
  const query = accountNumber && `?accountNumber=${encodeURIComponent(accountNumber)}`;
  // The statement's imports are part of the key, which ties the list to them as well as to the
  // account. Earlier rows are kept under the account number, so that one account's files aren't
  // taken for another's.
  const list = useServiceData(accountNumber === null ? null : `/bank-statement/sessions${query}`, {
    ...OPENS_LOGIN,
    accept: readSessions,
    enabled: isOpen,
    key: [imports],
    keepPrevious: accountNumber ?? false,
  });
  return (
    <section className="flex flex-col gap-3">
      <h2 className="font-semibold text-base">Import History</h2>
      <SearchedRows list={list} what="the imports" isEmpty={list.data?.length === 0} empty="No imports yet">
        <ul className="divide-y divide-slate-100 rounded-xl border border-slate-200 bg-white">
          {list.data?.map((session) => (
            <Session key={session.id} session={session} />
          ))}
        </ul>
      </SearchedRows>
    </section>
  );
}

/**
 * The importer is flattened to the full name, and counts that can't be read become 0.
 */
const readSessions = (rows: ImportSession[]) =>
  asList(rows).map((session) => ({
    id: readText(session.id),
    fileName: readText(session.fileName),
    createdAt: readText(session.createdAt),
    importedBy: readText(session.importedBy?.fullName),
    rowsImported: readAmount(session.rowsImported) ?? 0,
    rowsSkipped: readAmount(session.rowsSkipped) ?? 0,
    status: readText(session.status),
  }));

/**
 * A status that isn't named here gets a yellow badge.
 */
const STATUS_TONES: Record<string, BadgeTone> = { COMPLETED: 'green', FAILED: 'red' };

/**
 * Its type is taken from what readSessions returns, so a field added there can be used here at
 * once. An importer without a name shows as a dash.
 */
function Session({ session }: { session: ReturnType<typeof readSessions>[number] }) {
  const { fileName, createdAt, importedBy, rowsImported, rowsSkipped, status } = session;
  return (
    <li className="flex flex-wrap items-center gap-2 px-4 py-3 phone:px-3">
      <div className="min-w-0 flex-1 basis-72 phone:basis-full">
        <p className="truncate font-medium text-slate-900" title={fileName}>
          {fileName}
        </p>
        <p className="text-slate-500 text-xs">
          {`${formatDate(createdAt, 'day month year')} · by ${importedBy || '—'}`}
        </p>
      </div>
      <Badge tone="green">{`${rowsImported} imported`}</Badge>
      <Badge>{`${rowsSkipped} skipped`}</Badge>
      <Badge tone={STATUS_TONES[status] ?? 'yellow'}>{status}</Badge>
    </li>
  );
}
