import { useState } from 'react';
import { mayLeave, useLeaveGuard } from '#app/foundation/ui/use-leave-guard.ts';
import type { DbRow, DbValue } from './records.ts';

/** Only what was changed: everything else may be another by now. */
type RowChanges = Record<string, DbValue>;

/** The one row that is edited in its place. Whatever would drop what was changed in it asks first. */
export function useRowEdit() {
  const [editing, setEditing] = useState<{ id: DbRow['id']; changes: RowChanges } | null>(null);
  const hasChanges = editing !== null && Object.keys(editing.changes).length > 0;
  useLeaveGuard(hasChanges, "What you changed in this row hasn't been saved yet.");
  return {
    /** Null of every other row. */
    changesOf: ({ id }: DbRow) => (editing && editing.id === id ? editing.changes : null),
    open: async ({ id }: DbRow) => {
      if (await mayLeave('Discard')) setEditing({ id, changes: {} });
    },
    change: ({ id }: DbRow, column: string, value: DbValue) =>
      setEditing((latest) =>
        latest && latest.id === id ? { id, changes: { ...latest.changes, [column]: value } } : latest,
      ),
    /** Leaves alone a row that was opened meanwhile. */
    close: ({ id }: DbRow) => setEditing((latest) => (latest?.id === id ? null : latest)),
  };
}

export type RowEdit = ReturnType<typeof useRowEdit>;
