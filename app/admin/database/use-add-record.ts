import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import type { Reading } from '#app/foundation/service/send-once.ts';
import { useSendByFigure } from '#app/foundation/service/use-send-by-figure.ts';
import { type DbRecord, type DbTablePage, PAGE_SIZE } from './records.ts';

/** Adds records to the table at `path`, each once. */
export function useAddRecord(path: string) {
  const sendRecord = useSendByFigure<DbRecord>({
    name: 'Records that hold the same',
    read: (record) => countAlike(path, record),
  });
  return (json: DbRecord) => sendRecord(json, () => request(path, { json, on401: 'refuse' }));
}

/** How many hold the same, by a search for the first text. Without any there is nothing to search for. */
async function countAlike(path: string, { passwordHash: _, ...record }: DbRecord): Promise<Reading<number>> {
  const text = Object.values(record).find((value) => typeof value === 'string' && value.trim() !== '');
  if (!text) return { data: null };
  const query = new URLSearchParams({ page: '1', limit: String(PAGE_SIZE), search: String(text).trim() });
  const answer = await request<DbTablePage | null>(`${path}?${query}`, { on401: 'refuse' });
  if (!answer.ok) return { error: answer };
  return { data: readRecords(answer.body?.rows).filter((row) => holdsSent(row, record)).length };
}
