import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { showMessage } from './message-box.ts';

/**
 * Says why a write failed. Of a service out of reach the bars at the edge of the page tell already, but what may have
 * been saved all the same is said here too, and why nothing was sent.
 */
export async function showFailure(answer: FailedAnswer, otherwise: string): Promise<void> {
  const text = failureBesideBars(answer, otherwise);
  if (text) await showMessage(text);
}

/** The same for a screen with a place of its own for it; empty where the bars tell enough. */
export function failureBesideBars(answer: FailedAnswer, otherwise: string): string {
  const isToldByBars = answer.status === null && !answer.isLost && !answer.message;
  return isToldByBars ? '' : failureText(answer, otherwise);
}
