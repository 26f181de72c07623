import { chosenItems, textsOn } from '#app/dispatch/desk/card/card.ts';
import { type Sending, sendingFailed, tellOf } from '#app/dispatch/desk/card/sending.ts';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import { request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { codeMessage, findHandOverProblem, writeCodeRequest } from './hand-over.ts';

/** Sends the customer a code. The goods are still to be handed over, so the order stays in the queue. */
export async function sendCode(
  orderId: string,
  { read, change }: Pick<CardActions, 'read' | 'change'>,
): Promise<Sending> {
  const sent = read(orderId);
  if (!sent) return 'not sent';
  const { order, card } = sent;
  const { dispatchType, handOver: form } = card;
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  const problem = findHandOverProblem(dispatchType, form, itemIds);
  if (problem) {
    showMessage(problem);
    return 'not sent';
  }
  const answer = await request<Parameters<typeof codeMessage>[0]>('/dispatch/direct/send-otp', {
    json: writeCodeRequest(orderId, itemIds, dispatchType, form),
  });
  if (!answer.ok) return sendingFailed(order, answer, 'Could not send OTP');
  change(orderId, (latest) => ({ sentTexts: textsOn(latest) }));
  tellOf(order, codeMessage(answer.body));
  return 'not sent';
}

/** The customer has given the code: the goods are there. */
export async function deliver(orderId: string, { read, queue }: Pick<CardActions, 'read' | 'queue'>): Promise<Sending> {
  const sent = read(orderId);
  if (!sent) return 'not sent';
  const { order, card } = sent;
  const { otp } = card.handOver;
  if (!otp.trim()) {
    showMessage('Enter OTP');
    return 'not sent';
  }
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  // The service knows what the code was sent for, and takes it once.
  const answer = await request('/dispatch/direct/verify-otp', {
    json: { orderId, otp },
    wasDone: () => queue.haveLeft(orderId, itemIds),
  });
  if (!answer.ok) return sendingFailed(order, answer, 'OTP verification failed');
  tellOf(order, 'OTP verified. Order marked delivered.');
  return 'sent';
}
