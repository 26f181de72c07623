import { useState } from 'react';
import { hasGone } from '#app/foundation/service/has-gone.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { type FailedAnswer, failureText, request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useServiceData } from '#app/foundation/service/use-service-data.ts';
import { useSettled } from '#app/foundation/ui/lists/use-settled.ts';
import { askQuestion, showMessage } from '#app/foundation/ui/messages/message-box.ts';
import {
  columnsOf,
  type DbRecord,
  type DbRow,
  type DbTablePage,
  friendlyDbError,
  PAGE_SIZE,
  tableLabel,
} from './records.ts';
import { useAddRecord } from './use-add-record.ts';

const readPage = (page: DbTablePage): DbTablePage => {
  if (page === null || typeof page !== 'object') throw new TypeError('This is no page of a table.');
  return { ...page, rows: readRecords(page.rows) };
};

/** `arrived`: an earlier try of a new record has arrived after all. */
type NotStored = FailedAnswer & { arrived?: true };

/** What a refused write says: the database's words made plain, or the whole answer. */
function dbFailure(answer: NotStored, action: string): string {
  if (answer.status === null || answer.arrived) return failureText(answer, '');
  const words = answer.message || (answer.body ? JSON.stringify(answer.body) : 'Unknown error');
  return `${action} failed: ${friendlyDbError(words)}`;
}

/** The records of the chosen table, a page at a time. Those of another table never stay under its name. */
export function useTable(table: string, typed: string) {
  const [search, searchNow] = useSettled(typed, 250);
  const [{ page, of }, setPage] = useState({ page: 1, of: '' });
  const view = `${table} ${search}`;
  const shownPage = of === view ? page : 1;

  const path = `/admin/db/table/${encodeURIComponent(table)}`;
  const query = new URLSearchParams({ page: String(shownPage), limit: String(PAGE_SIZE) });
  if (search.trim()) query.set('search', search.trim());
  const pagePath = `${path}?${query}`;
  const load = useServiceData<DbTablePage, DbTablePage>(pagePath, {
    accept: readPage,
    keepPrevious: table,
    on401: 'refuse',
  });
  const total = load.data?.total ?? 0;
  const pages = Math.max(1, Math.ceil(total / PAGE_SIZE));
  // The last record of the last page has gone.
  if (load.data?.rows?.length === 0 && shownPage > pages) setPage({ page: pages, of: view });
  const { run, isBusy } = useBusy();
  const addRecord = useAddRecord(path);
  const pathOf = (id: DbRow['id']) => `${path}/${encodeURIComponent(String(id))}`;

  /** What follows a write. Tells whether it was stored. */
  const settle = async (answer: NotStored | { ok: true }, action: string) => {
    // What a record collides with may not be shown yet.
    if (answer.ok || answer.isLost || answer.status === 409) await load.reload();
    if (!answer.ok) showMessage(dbFailure(answer, action), { title: tableLabel(table) });
    return answer.ok;
  };

  return {
    load,
    rows: load.data?.rows ?? [],
    columns: columnsOf(table, load.data ?? {}),
    total,
    page: shownPage,
    pages,
    goTo: (wanted: number) => setPage({ page: wanted, of: view }),
    searchNow,
    pagePath,
    pathOf,
    settle,
    isBusy,
    /** Tells whether it was stored. */
    add: async (record: DbRecord) => settle(await addRecord(record), 'Add'),
    remove: (row: DbRow) =>
      run(String(row.id), async () => {
        if (!(await askQuestion('Delete this record?', { yes: 'Delete', danger: true }))) return;
        const wasDone = async () => {
          const { data, isSuccess } = await load.reload();
          return hasGone({ data: data?.rows, isSuccess }, row.id);
        };
        const answer = await request(pathOf(row.id), { method: 'DELETE', on401: 'refuse', wasDone });
        if (!answer.ok) showMessage(failureText(answer, 'Delete failed'), { title: tableLabel(table) });
        await load.reload();
      }),
  };
}

export type OpenTable = ReturnType<typeof useTable>;
