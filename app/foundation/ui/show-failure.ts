import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { showMessage } from './message-box.ts';

/**
 * Says why a write failed. Of a service out of reach the bars at the edge of the page tell already, but what may have
 * been saved all the same is said here too, and why nothing was sent.
 */
export async function showFailure(answer: FailedAnswer, otherwise: string): Promise<void> {
  if (answer.status !== null || answer.isLost || answer.message) await showMessage(failureText(answer, otherwise));
}
