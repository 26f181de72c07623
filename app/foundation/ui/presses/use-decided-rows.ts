import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { AT_REST_MS, FINGER_AT_REST_MS } from './times.ts';

export type Id = string | number;

export type DecidedRows<Row extends { id: Id }> = ReturnType<typeof useDecidedRows<Row>>;

/** The attributes of a row's element; for their look see app.css. */
export type RowMark = { inert?: true; 'data-outcome'?: string };

type Decided<Row> = { row: Row; id: Id; mark: RowMark; index: number };

const OPEN: RowMark = {};

/**
 * For a list in which one decides row after row. A decided row keeps its place, greyed and with its outcome, until the
 * hand has rested for a moment: nothing moves under the next press.
 *
 *     const decided = useDecidedRows(orders.data ?? []);
 *     … await decideRow(order, orders, { onAnswer: ({ ok }) => ok && decided.keep(order, 'Approved'), … });
 *     {decided.rows.map((order) => <li key={order.id} {...decided.markOf(order.id)}> …)}
 *
 * Who decides by keys goes on with the next row at once, which then has the focus.
 */
export function useDecidedRows<Row extends { id: Id }>(listed: readonly Row[]) {
  const { rows, markOf, setDecided } = useKeptPlaces(listed, ({ id }) => id);
  const shown = useRef(rows);
  useLayoutEffect(() => {
    shown.current = rows;
  });
  const keep = useCallback(
    (row: Row, outcome: string) => {
      const index = shown.current.findIndex(({ id }) => id === row.id);
      if (index >= 0 && !isByKeys()) setDecided((before) => [...before, decide(row, row.id, index, outcome)]);
    },
    [setDecided],
  );
  return { rows, keep, markOf };
}

/** Rows that stand where they stood until the hand rests, although they have left the list. */
export function useKeptPlaces<Row>(listed: readonly Row[], idOf: (row: Row) => Id) {
  const [decided, setDecided] = useState<readonly Decided<Row>[]>([]);
  useEffect(() => (decided.length > 0 ? whenHandRests(() => setDecided([])) : undefined), [decided]);
  return {
    rows: lay(decided, listed, idOf),
    /** The same as long as nothing is decided, for rows in `memo`. */
    markOf: (id: Id) => decided.find((one) => one.id === id)?.mark ?? OPEN,
    decided,
    setDecided,
  };
}

export function decide<Row>(row: Row, id: Id, index: number, outcome: string): Decided<Row> {
  return { row, id, index, mark: { inert: true, 'data-outcome': outcome } };
}

/** A drop-down looks so under a mouse too. */
export function isByKeys(): boolean {
  return document.activeElement?.matches(':focus-visible:not(select)') ?? false;
}

/** Each stands where it stood, as it was. */
export function lay<Row>(
  decided: readonly Decided<Row>[],
  listed: readonly Row[],
  idOf: (row: Row) => Id,
): readonly Row[] {
  if (decided.length === 0) return listed;
  const isKept = new Set(decided.map(({ id }) => id));
  const rows = listed.filter((row) => !isKept.has(idOf(row)));
  for (const { row, index } of decided.toSorted((one, other) => one.index - other.index)) rows.splice(index, 0, row);
  return rows;
}

/** Calls back once nobody has pressed, scrolled or moved the mouse for a moment, or goes on by keys or beside the rows. */
function whenHandRests(action: () => void): () => void {
  const listening = new AbortController();
  const restMs = window.matchMedia('(pointer: coarse)').matches ? FINGER_AT_REST_MS : AT_REST_MS;
  let timer = setTimeout(action, restMs);
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(action, restMs);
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
