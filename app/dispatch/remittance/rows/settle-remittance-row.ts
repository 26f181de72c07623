import { refusalText } from '#app/dispatch/remittance/remittance-request.ts';
import type { Answer } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/message-box.ts';
import { settleRow } from '#app/foundation/ui/settle-row.ts';
import type { Rows } from './use-rows.ts';

/** Ends a decision about a row; true once the row has left its list. Says why it failed, if so, else `otherwise`. */
export async function settleRemittanceRow(
  answer: Answer<unknown>,
  id: string,
  rows: Rows,
  otherwise: string,
): Promise<boolean> {
  // The person has to sign in anyway.
  if (!answer.ok && answer.status === 401) return false;
  const hasLeft = await settleRow(answer, id, rows, (refusal) => refusalText(refusal, otherwise));
  // Without an answer the list tells whether it was done.
  if (!answer.ok && answer.status === null && !hasLeft) showMessage(refusalText(answer, otherwise));
  return hasLeft;
}
