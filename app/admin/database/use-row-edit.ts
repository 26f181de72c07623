import { useState } from 'react';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { useEdit } from '#app/foundation/ui/forms/use-edit.ts';
import { mayLeave } from '#app/foundation/ui/unsaved/use-leave-guard.ts';
import { type DbRecord, type DbRow, type DbTablePage, recordOf } from './records.ts';
import type { OpenTable } from './use-table.ts';

/** The one row that is edited in its place. Whatever would drop what was changed in it asks first. */
export function useRowEdit(table: string, { rows, pagePath, pathOf, settle }: OpenTable) {
  const [opened, setOpened] = useState<{ row: DbRow; pagePath: string } | null>(null);
  const id = opened?.row.id;
  // A search may take the row off the screen meanwhile.
  const row = rows.find((other) => other.id === id) ?? opened?.row;
  const { form, change, drop, save } = useEdit<DbTablePage, DbRecord | null>(row ? recordOf(table, row) : null, {
    path: opened?.pagePath ?? '',
    find: (page) => {
      const latest = readRecords(page.rows).find((other) => other.id === id);
      return latest && recordOf(table, latest);
    },
    write: (record) => {
      const { passwordHash, ...others } = record ?? {};
      const json = passwordHash ? record : others;
      return request(pathOf(id), { method: 'PATCH', json, on401: 'refuse' });
    },
    on401: 'refuse',
    unsaved: "What you changed in this row hasn't been saved yet.",
  });
  const { run, isBusy } = useBusy();
  const close = () => {
    drop();
    setOpened(null);
  };
  return {
    /** Null of every other row. */
    formOf: (other: DbRow) => (opened && other.id === id ? form : null),
    open: async (other: DbRow) => {
      if (!(await mayLeave('Discard'))) return;
      drop();
      setOpened({ row: other, pagePath });
    },
    change,
    close,
    /** No other row opens meanwhile: the end of the save closes the one that is open. */
    isSaving: isBusy(),
    save: () =>
      run('save', async () => {
        if (await settle(await save(), 'Save')) close();
      }),
  };
}

export type RowEdit = ReturnType<typeof useRowEdit>;
