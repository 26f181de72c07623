import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { postBody } from './receipt-amount.ts';

/** The rows that are to become receipts, by their ids, in the order in which they are sent. */
export type ReceiptRows = ReadonlyMap<string, { awbNumber: string; amount?: string }>;

type PostedRow = { id: string; awbNumber: string; answer: Answer<unknown> };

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

/** Makes receipts of rows, one after another, and gives what came of each. Whoever stops listening ends the run. */
export async function* postReceipts(rows: ReceiptRows): AsyncGenerator<PostedRow> {
  if (waiting.get().size > 0) return;
  waiting.change(() => rows);
  try {
    for (let [next] = waiting.get(); next; [next] = waiting.get()) {
      const [id, { awbNumber, amount }] = next;
      const path = `/remittance/records/${encodeURIComponent(id)}/post`;
      const answer = await remittanceRequest(path, { json: postBody(amount) });
      yield { id, awbNumber, answer };
      waiting.change((rows) => new Map([...rows].filter(([other]) => other !== id)));
    }
  } finally {
    waiting.change(() => NOTHING);
  }
}
