import { type FailedAnswer, failureText } from '#app/foundation/service/request.ts';

/** Why what stands in the form isn't stored. */
export function notStoredText(sent: FailedAnswer | { arrived: object }, otherwise: string): string {
  if ('status' in sent) return failureText(sent, otherwise);
  return "Your first try has arrived after all. What you have changed since hasn't been sent: send it as another one, or change the first.";
}
