import { holdsSent } from '#app/foundation/service/holds-sent.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { useSendOnce, watchGrowth } from '#app/foundation/service/use-send-once.ts';
import { type DbRecord, type DbTablePage, PAGE_SIZE } from './records.ts';

/** Adds records to the table at `path`, each once. */
export function useAddRecord(path: string) {
  return useSendOnce(path, async (record: DbRecord) => ({
    json: record,
    hasArrived: await watchGrowth(() => countAlike(path, record)),
  }));
}

/** How many hold the same, by a search for the first text; undefined where that can't be told. */
async function countAlike(path: string, { passwordHash: _, ...record }: DbRecord): Promise<number | undefined> {
  const text = Object.values(record).find((value) => typeof value === 'string' && value.trim() !== '');
  if (!text) return undefined;
  const query = new URLSearchParams({ page: '1', limit: String(PAGE_SIZE), search: String(text).trim() });
  const answer = await request<DbTablePage | null>(`${path}?${query}`, { on401: 'refuse' });
  if (!answer.ok) return undefined;
  return readRecords(answer.body?.rows).filter((row) => holdsSent(row, record)).length;
}
