import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { AT_REST_MS } from './times.ts';

type Id = string | number;

export type DecidedRows<Row extends { id: Id }> = ReturnType<typeof useDecidedRows<Row>>;

/** The attributes of a row's element; for their look see app.css. */
export type RowMark = { inert?: true; 'data-outcome'?: string };

type Decided<Row> = { row: Row; mark: RowMark; index: number };

const OPEN: RowMark = {};

/**
 * For a list in which one decides row after row. A decided row keeps its place, greyed and with its outcome, until the
 * hand has rested for a second: nothing moves under the next press.
 *
 *     const decided = useDecidedRows(orders.data ?? []);
 *     … await decideRow(order, orders, { onAnswer: ({ ok }) => ok && decided.keep(order, 'Approved'), … });
 *     {decided.rows.map((order) => <li key={order.id} {...decided.markOf(order.id)}> …)}
 *
 * Who decides by keys goes on with the next row at once, which then has the focus.
 */
export function useDecidedRows<Row extends { id: Id }>(listed: readonly Row[]) {
  const [decided, setDecided] = useState<readonly Decided<Row>[]>([]);
  const rows = lay(decided, listed);
  const shown = useRef(rows);
  useLayoutEffect(() => {
    shown.current = rows;
  });
  const keep = useCallback((row: Row, outcome: string) => {
    if (document.activeElement?.matches(':focus-visible')) return;
    const index = shown.current.findIndex(({ id }) => id === row.id);
    const mark: RowMark = { inert: true, 'data-outcome': outcome };
    if (index >= 0) setDecided((before) => [...before, { row, mark, index }]);
  }, []);
  useEffect(() => (decided.length > 0 ? whenHandRests(() => setDecided([])) : undefined), [decided]);

  return {
    rows,
    keep,
    /** The same as long as nothing is decided, for rows in `memo`. */
    markOf: (id: Id) => decided.find(({ row }) => row.id === id)?.mark ?? OPEN,
  };
}

/** Each stands where it stood, as it was. */
function lay<Row extends { id: Id }>(decided: readonly Decided<Row>[], listed: readonly Row[]): readonly Row[] {
  if (decided.length === 0) return listed;
  const isKept = new Set(decided.map(({ row }) => row.id));
  const rows = listed.filter(({ id }) => !isKept.has(id));
  for (const { row, index } of decided.toSorted((one, other) => one.index - other.index)) rows.splice(index, 0, row);
  return rows;
}

/** Calls back once nobody has pressed, scrolled or moved the mouse for a second, or goes on by keys or beside the rows. */
function whenHandRests(action: () => void): () => void {
  const listening = new AbortController();
  let timer = setTimeout(action, AT_REST_MS);
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(action, AT_REST_MS);
  };
  const options = { capture: true, passive: true, signal: listening.signal };
  for (const type of ['pointerdown', 'pointermove', 'scroll']) window.addEventListener(type, wait, options);
  window.addEventListener('keydown', action, options);
  // Another page, tab or filter shows other rows. A press on a decided row hits the list that it stands in.
  const leave = ({ target }: Event) => target instanceof Element && !target.closest('ul, table') && action();
  window.addEventListener('click', leave, options);
  return () => {
    clearTimeout(timer);
    listening.abort();
  };
}
