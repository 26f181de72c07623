import type { FailedAnswer } from '#app/foundation/service/request.ts';
import { showFailure } from '#app/foundation/ui/show-failure.ts';

/**
 * What came of a try to send goods. Unknown: the answer got lost, or the service refused, maybe because someone else has
 * sent them. The queue tells then.
 */
export type Sending = 'sent' | 'not sent' | 'unknown';

/** Says why goods couldn't be sent, or that they may have been. */
export function sendingFailed(answer: FailedAnswer, otherwise: string): Sending {
  // The person has to sign in anyway.
  if (answer.status === 401) return 'not sent';
  showFailure(answer, otherwise);
  return answer.status === null && !answer.isLost ? 'not sent' : 'unknown';
}
