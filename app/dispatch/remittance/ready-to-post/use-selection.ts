import { useState } from 'react';
import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import type { Rows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { useBusy } from '#app/foundation/service/use-busy.ts';
import { type Selection, selectAllRemittanceRecords } from './select-all.ts';

const NOTHING: Selection = new Map();

/** The rows that are ticked to be posted together, also those of other pages. */
export function useSelection({ list, data: rows = [] }: Rows) {
  const [selected, setSelected] = useState(NOTHING);
  const { run, isBusy } = useBusy();

  const add = (added: readonly RemittanceRecord[]) =>
    setSelected((before) => new Map([...before, ...added.map(({ id, awbNumber }) => [id, awbNumber] as const)]));
  const remove = (ids: readonly string[]) =>
    setSelected((before) => new Map([...before].filter(([id]) => !ids.includes(id))));

  const isPageSelected = rows.length > 0 && rows.every(({ id }) => selected.has(id));
  return {
    selected,
    remove,
    clear: () => setSelected(NOTHING),
    toggle: (row: RemittanceRecord) => (selected.has(row.id) ? remove([row.id]) : add([row])),
    isPageSelected,
    togglePage: () => (isPageSelected ? remove(rows.map(({ id }) => id)) : add(rows)),
    selectEverything: () =>
      run('select', async () => {
        const found = list && (await selectAllRemittanceRecords(list));
        if (found) setSelected(found);
      }),
    isSelecting: isBusy(),
  };
}
