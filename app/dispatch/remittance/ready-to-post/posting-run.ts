import type { RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { remittanceRequest } from '#app/dispatch/remittance/remittance-request.ts';
import { hasStatus } from '#app/dispatch/remittance/rows/read-all-rows.ts';
import { lastingState } from '#app/foundation/service/lasting-state.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { holdWindowDuring } from '#app/foundation/ui/unsaved/hold-window.ts';
import { lastingTexts } from '#app/foundation/ui/unsaved/lasting-texts.ts';
import { postBody } from './receipt-amount.ts';

/** A row that a run has to post, or has posted while it is still listed. */
type Receipt = {
  row: RemittanceRecord;
  step: 'waiting' | 'posted';
  /** That it was posted with, if any was typed. */
  amount?: string;
};

/** What was typed in place of what the courier collected, by row. */
export const amounts = lastingTexts('amounts', "The receipt amounts that you typed haven't been posted yet.");

/*
 * A run takes minutes, and goes on when its page is left. So it stands here, where the page finds it again: a second one
 * never runs beside it, and a row can be taken out until its turn comes.
 */
const posting = lastingState(false);
/** By the ids of their rows, in the order in which they are posted. After the run only its list needs them. */
const receipts = lastingState<ReadonlyMap<string, Receipt>>(new Map(), { isOfPage: true });

export const isPosting = posting.get;
export const useIsPosting = posting.useLatest;
export const useReceipts = receipts.useLatest;

/** What a run has still to post, the first of them on its way. */
export function waitingRows(all = receipts.get()): RemittanceRecord[] {
  return [...all.values()].filter(({ step }) => step === 'waiting').map(({ row }) => row);
}

/** For a row that has left its list. */
export function forgetReceipt(id: string): void {
  amounts.write(id);
  drop([id]);
}

/** Takes rows out of the run, but for the one on its way. */
export function takeOutOfRun(ids: readonly string[]): void {
  const [sent] = waitingRows();
  endWaiting(ids.filter((id) => id !== sent?.id));
}

/** Holds these rows while `work` checks and posts them. */
export async function runWith(rows: readonly RemittanceRecord[], work: () => Promise<unknown>): Promise<void> {
  if (posting.get()) return;
  posting.change(() => true);
  drop(rows.map(({ id }) => id));
  receipts.change((all) => new Map([...all, ...rows.map((row) => [row.id, { row, step: 'waiting' }] as const)]));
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

/** The amount of a refused one can be corrected at once, also while its run goes on. */
export async function postReceipt(row: RemittanceRecord): Promise<Answer<unknown>> {
  const amount = amounts.get()[row.id];
  const answer = await remittanceRequest(`/remittance/records/${encodeURIComponent(row.id)}/post`, {
    json: postBody(amount),
    wasDone: async () => (await hasStatus(row, 'POSTED')) === true,
  });
  if (answer.ok) {
    receipts.change((all) => new Map(all).set(row.id, { row, step: 'posted', amount }));
    amounts.write(row.id);
  } else endWaiting([row.id]);
  return answer;
}

function endWaiting(ids: readonly string[]): void {
  drop(ids.filter((id) => receipts.get().get(id)?.step === 'waiting'));
}

function drop(ids: readonly string[]): void {
  receipts.change((all) => new Map([...all].filter(([id]) => !ids.includes(id))));
}
