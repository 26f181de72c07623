import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import { hasStatus } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { holdWindowDuring } from '#app/foundation/ui/unsaved/hold-window.ts';
import { postBody } from './receipt-amount.ts';

/** A receipt that is begun: its amount was typed, a run has it, or it is made and its row still listed. */
type Receipt = {
  row: RemittanceRecord;
  /** As typed; none for what the courier collected. */
  amount?: string;
  step: 'typed' | 'waiting' | 'posted';
};

/*
 * A run takes minutes, and goes on when its page is left. So it stands here, where the page finds it again: a second one
 * never runs beside it, and a row can be taken out until its turn comes.
 */
const posting = lastingState(false);
/** By the ids of their rows. Those of a run stand in the order in which they are posted. */
const receipts = lastingState<ReadonlyMap<string, Receipt>>(new Map());

export const isPosting = posting.get;
export const useIsPosting = posting.useLatest;
export const useReceipts = receipts.useLatest;

/** What a run has still to post, the first of them on its way. */
export function waitingRows(all = receipts.get()): RemittanceRecord[] {
  return [...all.values()].filter(({ step }) => step === 'waiting').map(({ row }) => row);
}

export function typeAmount(row: RemittanceRecord, amount: string): void {
  receipts.change((all) => new Map(all).set(row.id, { row, amount, step: 'typed' }));
}

export function forgetReceipt(id: string): void {
  receipts.change((all) => new Map([...all].filter(([other]) => other !== id)));
}

/** For who leaves the page. A run goes on with its amounts. */
export function forgetTypedAmounts(): void {
  receipts.change((all) => new Map([...all].filter(([, { step }]) => step !== 'typed')));
}

/** Takes rows out of the run, but for the one on its way. */
export function takeOutOfRun(ids: readonly string[]): void {
  const [sent] = waitingRows();
  endWaiting(ids.filter((id) => id !== sent?.id));
}

/** Holds these rows while `work` checks and posts them. With a load of the page, the amounts typed for them would go. */
export async function runWith(rows: readonly RemittanceRecord[], work: () => Promise<unknown>): Promise<void> {
  if (posting.get()) return;
  posting.change(() => true);
  receipts.change((all) => {
    const next = new Map(all);
    for (const row of rows) {
      next.delete(row.id);
      next.set(row.id, { row, amount: all.get(row.id)?.amount, step: 'waiting' });
    }
    return next;
  });
  try {
    await holdWindowDuring(work);
  } finally {
    endWaiting(rows.map(({ id }) => id));
    posting.change(() => false);
  }
}

/** Makes receipts of the rows of the run, one after another, and gives what came of each. */
export async function* postWaitingRows(): AsyncGenerator<{ row: RemittanceRecord; answer: Answer<unknown> }> {
  for (let [row] = waitingRows(); row; [row] = waitingRows()) {
    yield { row, answer: await postReceipt(row) };
  }
}

/** The amount of a refused one is unsent again at once, also while its run goes on. */
export async function postReceipt(row: RemittanceRecord): Promise<Answer<unknown>> {
  const answer = await remittanceRequest(`/remittance/records/${encodeURIComponent(row.id)}/post`, {
    json: postBody(receipts.get().get(row.id)?.amount),
    wasDone: async () => (await hasStatus(row, 'POSTED')) === true,
  });
  endWaiting([row.id], answer.ok);
  return answer;
}

/** Of what isn't posted only the typed amounts stay. */
function endWaiting(ids: readonly string[], isPosted = false): void {
  const ended = new Set(ids);
  receipts.change((all) => {
    const next = new Map(all);
    for (const [id, receipt] of all) {
      if (receipt.step !== 'waiting' || !ended.has(id)) continue;
      if (isPosted) next.set(id, { ...receipt, step: 'posted' });
      else if (receipt.amount !== undefined) next.set(id, { ...receipt, step: 'typed' });
      else next.delete(id);
    }
    return next;
  });
}
