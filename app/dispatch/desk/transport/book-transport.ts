/*
 * Books the chosen items of one card in a single request. The steps run from cheap to final: read
 * the card, check the form, ask whether the items still wait, then post. The result goes back to
 * the send action of the cards, which reloads the queue on 'sent' or 'unknown'.
 */
import { chosenItems } from '#app/dispatch/desk/card/card.ts';
import { type Sending, sendingFailed, tellOf } from '#app/dispatch/desk/card/sending.ts';
import { isStillWaiting } from '#app/dispatch/desk/card/still-waiting.ts';
import type { CardActions } from '#app/dispatch/desk/queue/use-cards.ts';
import { readText } from '#app/foundation/service/read-fields.ts';
import { request } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';
import { findTransportProblem, writeTransport } from './transport.ts';

/** Sends the chosen items of a card as it then stands. */
export async function bookTransport(
  orderId: string,
  { read, queue }: Pick<CardActions, 'read' | 'queue'>,
): Promise<Sending> {
  const sent = read(orderId);
  if (!sent) return 'not sent';
  const { order, card } = sent;
  const itemIds = chosenItems(order, card).map(({ id }) => id);
  const problem = findTransportProblem(card.transport, itemIds);
  if (problem) {
    showMessage(problem);
    return 'not sent';
  }
  // The card was read before this wait, so what is typed meanwhile isn't in the request.
  if (!(await isStillWaiting(order, itemIds, queue))) return 'not sent';
  const answer = await request<{ shipmentNumber?: string } | null>('/dispatch/book-transport', {
    json: writeTransport(orderId, itemIds, card.transport),
    // True only if a new load succeeds and none of these items is ready any more: with a and b
    // sent and b still there, it is false.
    wasDone: () => queue.haveLeft(orderId, itemIds),
  });
  if (!answer.ok) return sendingFailed(order, answer, 'Transport dispatch failed');
  tellOf(order, `Dispatched by transport. Shipment: ${readText(answer.body?.shipmentNumber) || '—'}`);
  return 'sent';
}
