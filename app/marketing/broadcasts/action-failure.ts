import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';

/**
 * Why an action failed: in the service's words, or else with its status. `ifLost` tells of one without an answer what it
 * may have done all the same, and where that shows.
 */
export function actionFailure(answer: FailedAnswer, action: string, ifLost?: string): string {
  if (answer.isLost && ifLost) return `The server gave no answer. ${ifLost}`;
  return failureText(answer, `${action} failed with status ${answer.status}`);
}
