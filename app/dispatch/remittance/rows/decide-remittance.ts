import type { RemittanceMatchStatus, RemittanceRecord } from '#app/dispatch/remittance/records.ts';
import { refusalText } from '#app/dispatch/remittance/remittance-request.ts';
import { amountText, orderNumberText } from '#app/dispatch/remittance/texts.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { decideRow } from '#app/foundation/ui/forms/decide-row.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { hasStatus, readRowsAnew } from './read-all-rows.ts';
import type { Rows } from './use-rows.ts';

/** What is seen of a row when it gets its order, or its receipt. */
export function restsOn({ collectableAmount, matchedOrder, suggestedOrder }: RemittanceRecord) {
  const order = matchedOrder ?? suggestedOrder;
  return {
    'the amount collected': amountText(collectableAmount),
    'the order': orderNumberText(order),
    'its balance due': amountText(order?.balanceDue),
  };
}

type RemittanceDecision = {
  send: () => Promise<Answer<unknown>>;
  /** Keeps the row in its place for a moment, so that the next one doesn't come under the hand. */
  keep: () => void;
  /** Says that it failed, where nothing says why. */
  otherwise: string;
};

/** Decides about a row of this status; true once it has another. */
export async function decideRemittance(
  row: RemittanceRecord,
  status: RemittanceMatchStatus,
  rows: Rows,
  { send, keep, otherwise }: RemittanceDecision,
): Promise<boolean> {
  const list = {
    ...rows,
    reloadIfOld: () => readRowsAnew(rows, [row]),
    // The page may show other rows by now, which tell nothing of this one.
    reload: async () => {
      const [isThere] = await Promise.all([hasStatus(row, status), rows.reload()]);
      return { data: isThere ? [row] : [], isSuccess: isThere !== null };
    },
  };
  const title = `COD remittance ${row.awbNumber}`;
  const { answer, hasLeft } = await decideRow(row, list, {
    title,
    restsOn,
    send,
    onAnswer: ({ ok }) => ok && keep(),
    // The person has to sign in anyway. Without an answer it is told below.
    refused: (refusal) => (refusal.status === 401 || refusal.status === null ? '' : refusalText(refusal, otherwise)),
  });
  // Without an answer the list tells whether it was done.
  if (answer && !answer.ok && answer.status === null && !hasLeft) {
    showMessage(refusalText(answer, otherwise), { title });
  }
  return hasLeft;
}
