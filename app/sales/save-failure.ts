import { writeFailureText } from '#app/foundation/service/api.ts';
import { type FailedAnswer, settleLostWrite } from '#app/foundation/service/request.ts';

/**
 * What a sheet says of a save that failed: the service's words, or else `otherwise`. Null is an answer that doesn't tell.
 * Nothing here is saved twice, so after a lost answer it may simply be sent again.
 */
export function saveFailure(answer: FailedAnswer | null, otherwise: string): string {
  // The sheet tells of it, and the problem bar needn't stay when the next try has succeeded.
  if (answer?.isLost) settleLostWrite();
  if (!answer?.message) return otherwise;
  return answer.status === 401 ? answer.message : writeFailureText(answer);
}
