import type { DispatchQueueOrder } from '#app/dispatch/records/queue-orders.ts';
import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { showMessage } from '#app/foundation/ui/messages/message-box.ts';

/**
 * What came of a try to send goods. Unknown: the answer got lost, or the service refused, maybe because someone else has
 * sent them. The queue tells then.
 */
export type Sending = 'sent' | 'not sent' | 'unknown';

/** Says what came of an order, and of which: several can be on their way, each with a code or a number of its own. */
export function tellOf({ orderNo, customerName }: DispatchQueueOrder, text: string): void {
  showMessage(text, { title: `${orderNo} · ${customerName}` });
}

/** Says why goods couldn't be sent, or that they may have been. */
export function sendingFailed(order: DispatchQueueOrder, answer: FailedAnswer, otherwise: string): Sending {
  // The person has to sign in anyway.
  if (answer.status === 401) return 'not sent';
  // Of a service out of reach the problem bar tells.
  if (answer.status === null && !answer.isLost) return 'not sent';
  tellOf(order, failureText(answer, otherwise));
  return 'unknown';
}
