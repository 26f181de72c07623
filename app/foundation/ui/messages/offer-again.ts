import { type Answer, type FailedAnswer, settleLostWrite } from '#app/foundation/service/request.ts';
import { askQuestion } from './message-box.ts';

/**
 * For a press of several requests, of which the first is done and mustn't be sent again: tells that a later one has failed,
 * on whatever page the person is by then, and sends that one again for as long as it is wanted.
 *
 *     const mark = () => request(`/billing/estimates/${id}/converted`, { json: { orderId } });
 *     await offerAgain(await mark(), mark, (why) => `The order is created, but its estimate isn't marked: ${why}`);
 *
 * The text, or a title, names what it is about. True once it is done.
 */
export async function offerAgain(
  answer: Answer<unknown>,
  send: () => Promise<Answer<unknown>>,
  tell: (why: string, failed: FailedAnswer) => string,
  { title, yes = 'Try again' }: { title?: string; yes?: string } = {},
): Promise<boolean> {
  let latest = answer;
  // A refusal doesn't tell what became of an earlier try without an answer.
  let isLost = false;
  while (!latest.ok) {
    if (latest.isLost) settleLostWrite();
    isLost ||= latest.isLost;
    if (!(await askQuestion(tell(reasonOf(latest), { ...latest, isLost }), { title, yes, no: 'Close' }))) return false;
    latest = await send();
  }
  return true;
}

function reasonOf({ message, status, statusText, isLost }: FailedAnswer): string {
  if (isLost) return 'the server gave no answer.';
  return message || (status === null ? "the server couldn't be reached." : statusText);
}
