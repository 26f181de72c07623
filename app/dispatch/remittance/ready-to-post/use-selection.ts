import { useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { tellRefusal } from '#app/dispatch/remittance/remittance-request.ts';
import { readAllRows } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { takeOutOfRun, useReceipts, waitingRows } from './posting-run.ts';

/** The chosen rows by their ids, in the order in which they were chosen, each as it was last seen. */
type Selection = ReadonlyMap<string, RemittanceRecord>;

const NOTHING: Selection = new Map();

export type RowSelection = ReturnType<typeof useSelection>;

/** The rows that are ticked to be posted together, also those of other pages. */
export function useSelection({ list, data = [] }: Rows) {
  const [own, setSelected] = useState(NOTHING);
  const receipts = useReceipts();
  const rows = data.filter(({ id }) => receipts.get(id)?.step !== 'posted');
  // A run that is under way may have begun before the page was left. What is on the page is chosen as it stands there.
  const ticked: Selection = new Map([...byId(waitingRows(receipts)), ...own]);
  const selected: Selection = new Map(
    [...ticked].map(([id, row]) => [id, rows.find((shown) => shown.id === id) ?? row]),
  );
  const { run, isBusy } = useBusy();

  const add = (added: readonly RemittanceRecord[]) => setSelected((before) => new Map([...before, ...byId(added)]));
  const remove = (ids: readonly string[]) =>
    setSelected((before) => new Map([...before].filter(([id]) => !ids.includes(id))));
  /** What is unticked before its turn comes isn't posted. */
  const untick = (ids: readonly string[]) => {
    takeOutOfRun(ids);
    remove(ids);
  };

  const isPageSelected = rows.length > 0 && rows.every(({ id }) => selected.has(id));
  return {
    selected,
    /** For what is done with. */
    remove,
    /** Takes over how the rows stand in their list now. Those that have left it go. */
    follow: (latest: readonly RemittanceRecord[]) => {
      const rowsNow = byId(latest);
      setSelected((before) => new Map([...before].map(([id]) => [id, rowsNow.get(id)] as const).filter(isThere)));
    },
    clear: () => untick([...selected.keys()]),
    toggle: (row: RemittanceRecord) => (selected.has(row.id) ? untick([row.id]) : add([row])),
    isPageSelected,
    togglePage: () => (isPageSelected ? untick(rows.map(({ id }) => id)) : add(rows)),
    selectEverything: () =>
      run('select', async () => {
        if (!list) return;
        const found = await readAllRows(list);
        if (found.ok) setSelected(byId(found.rows));
        else tellRefusal(found, 'Failed to select all entries');
      }),
    isSelecting: isBusy(),
  };
}

function byId(rows: readonly RemittanceRecord[]): Selection {
  return new Map(rows.map((row) => [row.id, row]));
}

function isThere(entry: readonly [string, RemittanceRecord | undefined]): entry is readonly [string, RemittanceRecord] {
  return entry[1] !== undefined;
}
