import { useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { takeOutOfRun, useWaitingRows } from './posting-run.ts';
import { type Selection, selectAllRemittanceRecords } from './select-all.ts';

const NOTHING: Selection = new Map();

/** The rows that are ticked to be posted together, also those of other pages. */
export function useSelection({ list, data: rows = [] }: Rows) {
  const [own, setSelected] = useState(NOTHING);
  const waiting = useWaitingRows();
  // A run that is under way may have begun before the page was left.
  const selected: Selection = new Map([...[...waiting].map(([id, { awbNumber }]) => [id, awbNumber] as const), ...own]);
  const { run, isBusy } = useBusy();

  const add = (added: readonly RemittanceRecord[]) =>
    setSelected((before) => new Map([...before, ...added.map(({ id, awbNumber }) => [id, awbNumber] as const)]));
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
    clear: () => untick([...selected.keys()]),
    toggle: (row: RemittanceRecord) => (selected.has(row.id) ? untick([row.id]) : add([row])),
    isPageSelected,
    togglePage: () => (isPageSelected ? untick(rows.map(({ id }) => id)) : add(rows)),
    selectEverything: () =>
      run('select', async () => {
        const found = list && (await selectAllRemittanceRecords(list));
        if (found) setSelected(found);
      }),
    isSelecting: isBusy(),
  };
}
