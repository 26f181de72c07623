import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { remittanceRequest, tellRefusal } from '#app/dispatch/remittance/remittance-request.ts';
import { pathOfRows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import type { PagedResult } from '#app/foundation/service/request.ts';

const PAGE_SIZE = 200;

/** The chosen rows, in the order in which they were chosen: their AWB numbers by their ids. */
export type Selection = ReadonlyMap<string, string>;

/** Reads every row of a list, over all its pages; null when that fails, and the person knows. */
export async function selectAllRemittanceRecords(list: string): Promise<Selection | null> {
  const found = new Map<string, string>();
  for (let page = 1; ; page++) {
    const answer = await remittanceRequest<PagedResult<RemittanceRecord> | null>(pathOfRows(list, page, PAGE_SIZE));
    if (!answer.ok) {
      tellRefusal(answer, 'Failed to select all entries');
      return null;
    }
    const rows = readRecords(answer.body?.data);
    const known = found.size;
    for (const { id, awbNumber } of rows) found.set(id, awbNumber);
    const isWhole = rows.length < PAGE_SIZE || found.size >= Number(answer.body?.total);
    if (isWhole || found.size === known) return found;
  }
}
