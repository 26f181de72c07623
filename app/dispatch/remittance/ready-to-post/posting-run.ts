import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import { listOf, pathOfRows } from '#app/dispatch/remittance/rows/use-rows.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import { readRecords } from '#app/foundation/service/read-fields.ts';
import type { Answer, PagedResult } from '#app/foundation/service/request.ts';
import { postBody } from './receipt-amount.ts';

/** The rows that are to become receipts, by their ids, in the order in which they are sent, with what was typed. */
export type ReceiptRows = ReadonlyMap<string, { row: RemittanceRecord; amount?: string }>;

const NOTHING: ReceiptRows = new Map();

/*
 * A run takes minutes, and goes on when its page is left. So it stands here, where the page finds it again: a second one
 * never runs beside it, and a row can be taken out until its turn comes.
 */
const waiting = lastingState(NOTHING);

/** The rows that are still to be posted, the first of them on its way; none while no run is under way. */
export const useWaitingRows = waiting.useLatest;
export const getWaitingRows = waiting.get;

/** Takes rows out of the run, but for the one on its way. */
export function takeOutOfRun(ids: readonly string[]): void {
  waiting.change((rows) => {
    const [sent] = rows.keys();
    return new Map([...rows].filter(([id]) => id === sent || !ids.includes(id)));
  });
}

/** Holds these rows while `work` checks and posts them. */
export async function runWith(rows: ReceiptRows, work: () => Promise<unknown>): Promise<void> {
  if (waiting.get().size > 0) return;
  waiting.change(() => rows);
  try {
    await work();
  } finally {
    waiting.change(() => NOTHING);
  }
}

/** Makes receipts of the rows of the run, one after another, and gives what came of each. */
export async function* postWaitingRows(): AsyncGenerator<{ row: RemittanceRecord; answer: Answer<unknown> }> {
  for (let [next] = waiting.get().values(); next; [next] = waiting.get().values()) {
    const { row, amount } = next;
    yield { row, answer: await postReceipt(row, amount) };
    waiting.change((rows) => new Map([...rows].filter(([id]) => id !== row.id)));
  }
}

export function postReceipt({ id, awbNumber }: RemittanceRecord, amount: string | undefined): Promise<Answer<unknown>> {
  return remittanceRequest(`/remittance/records/${encodeURIComponent(id)}/post`, {
    json: postBody(amount),
    wasDone: async () => {
      const posted = listOf({ status: 'POSTED', sessionId: '', search: awbNumber });
      const answer = await remittanceRequest<PagedResult<RemittanceRecord> | null>(pathOfRows(posted, 1));
      return answer.ok && readRecords(answer.body?.data).some((row) => row.id === id);
    },
  });
}
