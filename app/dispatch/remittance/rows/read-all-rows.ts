import { readRows } from '#app/dispatch/remittance/read-records.ts';
import type { RemittanceMatchStatus, RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import type { FailedAnswer, PagedResult } from '#app/foundation/service/request.ts';
import { listOf, pathOfRows, type Rows } from './use-rows.ts';

const PAGE_SIZE = 200;

/** Every row of a list, over all its pages. */
export async function readAllRows(list: string): Promise<{ ok: true; rows: RemittanceRecord[] } | FailedAnswer> {
  const found = new Map<string, RemittanceRecord>();
  for (let page = 1; ; page++) {
    const answer = await remittanceRequest<PagedResult<RemittanceRecord>>(pathOfRows(list, page, PAGE_SIZE));
    if (!answer.ok) return answer;
    const known = found.size;
    try {
      for (const row of readRows(answer.body).rows) found.set(row.id, row);
    } catch (failure) {
      return { ...answer, ok: false, message: '', statusText: '', failure, isLost: false };
    }
    const isWhole = found.size < page * PAGE_SIZE || found.size >= Number(answer.body.total);
    if (isWhole || found.size === known) return { ok: true, rows: [...found.values()] };
  }
}

/** Whether the service has a row under this status, whatever list the page shows. Null where it couldn't be asked. */
export async function hasStatus(
  { id, awbNumber }: RemittanceRecord,
  status: RemittanceMatchStatus,
): Promise<boolean | null> {
  const found = await readAllRows(listOf({ status, sessionId: '', search: awbNumber }));
  return found.ok ? found.rows.some((row) => row.id === id) : null;
}

/** The chosen rows as they stand now, among others. They may be on other pages, or an import has moved them there. */
export async function readRowsAnew(
  rows: Rows,
  chosen: readonly RemittanceRecord[],
): Promise<{ data?: readonly RemittanceRecord[]; isSuccess: boolean }> {
  const page = await rows.reloadIfOld();
  if (!page.data || chosen.every(({ id }) => page.data?.some((row) => row.id === id))) return page;
  const all = await readAllRows(rows.list ?? '');
  return all.ok ? { data: all.rows, isSuccess: true } : { isSuccess: false };
}
