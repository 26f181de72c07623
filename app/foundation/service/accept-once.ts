import { replaceEqualDeep } from '@tanstack/react-query';

/** What became of each answer that is still known. A list of thousands is read in one go, not twice. */
const read = new WeakMap<object, { accept: unknown; data: unknown }>();
const accepted = new WeakSet<object>();

/** Turns an answer into what a screen needs. The same function asked again gives the same. */
export function acceptOnce<Body, Data>(body: Body, accept: (body: Body) => Data): Data {
  if (!isObject(body)) return accept(body);
  const known = read.get(body);
  if (known?.accept === accept) return known.data as Data;
  const data = accept(body);
  read.set(body, { accept, data });
  if (isObject(data)) accepted.add(data);
  return data;
}

/**
 * For the rows of a list of thousands, of which single ones change: reads each of them once.
 *
 *     const readRow = rowReader(readLead);
 *     const readLeads = (leads: Lead[]) => asList(leads).map((lead) => readRow(lead));
 */
export function rowReader<Row extends object, Read>(readRow: (row: Row) => Read): (row: Row) => Read {
  const known = new WeakMap<Row, Read>();
  return (row) => {
    if (!known.has(row)) known.set(row, readRow(row));
    return known.get(row) as Read;
  };
}

/**
 * Keeps of the last data what hasn't changed, so that only changed rows are drawn anew. An answer that a screen doesn't
 * show as it came isn't compared.
 */
export function keepUnchanged(before: unknown, data: unknown): unknown {
  return isObject(data) && accepted.has(data) ? keepRows(before, data) : data;
}

/** Rows are told by their id: one that is new at the top changes no other. */
export function keepRows(before: unknown, data: unknown): unknown {
  if (!Array.isArray(before) || !Array.isArray(data) || !isObject(data[0]) || !('id' in data[0])) {
    return replaceEqualDeep(before, data);
  }
  const known = new Map(before.map((row) => [row?.id, row]));
  const rows = data.map((row) => replaceEqualDeep(known.get(row?.id), row));
  return rows.length === before.length && rows.every((row, index) => row === before[index]) ? before : rows;
}

function isObject(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}
