import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { lostText } from '#app/marketing/lost-text.ts';

/** Told of a deletion whose answer got lost, once its list is read anew. */
export const LIST_TELLS = 'The list shows whether it was deleted.';

/**
 * Why an action failed: in the service's words, or else with its status. `ifLost` tells of one without an answer what it
 * may have done all the same, and where that shows.
 */
export function actionFailure(answer: FailedAnswer, action: string, ifLost?: string): string {
  if (answer.isLost && ifLost) return lostText(ifLost);
  return failureText(answer, `${action} failed with status ${answer.status}`);
}
