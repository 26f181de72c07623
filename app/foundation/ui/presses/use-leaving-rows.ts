import { useState } from 'react';
import { decide, type Id, isByKeys, lay, useKeptPlaces } from './use-decided-rows.ts';

/**
 * `useDecidedRows` for a list that many ways lead out of: whatever has left it keeps its place. `view` is what the rows
 * were found by; those of another one come at once.
 *
 *     const kept = useLeavingRows(items, search, ({ id }) => id);
 *     {kept.rows.map((item) => <li key={item.id} {...kept.markOf(item.id)}> …)}
 */
export function useLeavingRows<Row>(listed: readonly Row[], view: string, idOf: (row: Row) => Id) {
  const { rows, markOf, decided, setDecided } = useKeptPlaces(listed, idOf);
  const [last, setLast] = useState({ listed, view });
  if (view !== last.view) {
    setLast({ listed, view });
    setDecided([]);
  } else if (listed.length !== last.listed.length || listed.some((row, index) => row !== last.listed[index])) {
    setLast({ listed, view });
    const ids = new Set([...listed, ...decided.map(({ row }) => row)].map(idOf));
    const left = lay(decided, last.listed, idOf).flatMap((row, index) =>
      ids.has(idOf(row)) ? [] : decide(row, idOf(row), index, 'Moved on'),
    );
    if (left.length > 0 && !isByKeys()) setDecided([...decided, ...left]);
  }
  return { rows, markOf };
}
