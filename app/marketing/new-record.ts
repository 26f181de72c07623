import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';
import { FIRST_ARRIVED } from '#app/foundation/service/use-send-new.ts';

/** Why what stands in the form isn't stored. */
export function notStoredText(sent: FailedAnswer | { arrived: object }, otherwise: string): string {
  return 'status' in sent ? failureText(sent, otherwise) : FIRST_ARRIVED;
}
